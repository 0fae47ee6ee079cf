namespace Orbolo;

using Goods = ItemCountHandler.Type;

/// <summary>The parts of screens that sell something.</summary>
public static class OfferKit
{
    internal static readonly Goods[]
        PlayBoosters = [Goods.Fire, Goods.Rainbow, Goods.Lightning, Goods.Beam],
        ReadyBoosters = [Goods.Tripleswap, Goods.Magicbomb, Goods.Waterballoon],
        EndlessBoosters = [Goods.Inf_Tripleswap, Goods.Inf_Magicbomb, Goods.Inf_Waterballoon];

    /// <summary>A scalloped seal with a word or two. It rocks a little.</summary>
    public static RectTransform Seal(this Component parent, string text, string picture = "img_badge_red_l")
    {
        var seal = parent.Rect("Seal");
        var face = seal.Picture(picture).Named("Face");
        face.Add<Animator>().State("rock", Clip.Loop(3).Angle((0, 12), (1.5f, 4), (3, 12)));
        var size = face.Rect.SizeDelta.X;
        var outline = picture == "img_badge_megasale" ? Tone.Purple : Tone.Red;
        face.Label(text, new(size * .3f, Pal.White, Outline: outline), size * .8f, lines: 2)
            .Sized(size * .8f, size * .7f).LineSpacing = -.35f;
        seal.GetInChildren<Label>(includeInactive: true)!.FontSizeMin = 14;
        return seal;
    }

    /// <summary>A seal that says what an offer is worth, once it has been shown one.</summary>
    public static OfferValueBadge ValueSeal(this Component parent, OfferValueBadge.Kind kind, string picture = "img_badge_red_l")
    {
        var seal = parent.Seal("", picture);
        var badge = seal.Add<OfferValueBadge>();
        var size = Sprites.Get(picture)!.LayoutSize.X;
        badge.kind = kind;
        badge.label = seal.GetInChildren<Label>(includeInactive: true)!;
        badge.label.FontSizeMax = size * .215f;
        badge.label.Rect.SizeDelta = OfferValueBadge.LabelSizeFor(kind, size * 1.2f);
        badge.valueUpEffect = seal.Twinkles(size, size, perSecond: 14).Off().gameObject;
        return badge;
    }

    /// <summary>The same for a screen that writes the <see cref="OfferValueBadge.PercentText"/> itself.</summary>
    public static Label PercentSeal(this Component parent, float x, float y, float scale = 1) =>
        parent.ValueSeal(OfferValueBadge.Kind.Sale).At(x, y).Scaled(scale).label!;

    /// <summary>The slanted line through a price that holds no more.</summary>
    public static RectTransform StrikeLine(this Component parent, float width, float thickness = 5)
    {
        var line = parent.Rect("Line", width, thickness).Add<RoundBox>().Tinted(KeyColour.Coral.Base);
        line.IsRaycastTarget = false;
        line.transform.LocalAngle = 14;
        return line.Rect;
    }

    /// <summary>A number of coins in golden letters.</summary>
    internal static Label CoinNumber(this Component parent, float size, float width)
    {
        var number = parent.Label("", new(size, Pal.White, Outline: Tone.Yellow), width).Named("Coins");
        number.Gradient = new(Pal.White, Tint.Lerp(KeyColour.Honey.Light, Pal.White, .4f));
        return number;
    }

    /// <summary>Makes a number and a picture the coins of a bundle.</summary>
    internal static GameObject AsCoinCount(this Component holder, Label number, Component icon)
    {
        var count = holder.Add<ItemCountHandler>();
        count.type = Goods.Coin;
        count.countText = number;
        count.iconTransform = icon.transform;
        return holder.gameObject;
    }

    /// <summary>Items in two columns; those that a bundle lacks leave no gap.</summary>
    internal static CenterGridLayoutGroup ItemGrid(this Component parent, float size, params Goods[] items)
    {
        var grid = parent.Rect("Items").Fill().Add<CenterGridLayoutGroup>();
        grid.CellSize = new(size * (items == EndlessBoosters ? 1.48f : 1.12f), size * 1.3f);
        grid.Spacing = new(2, 6);
        grid.Limit = GridLimit.Columns;
        grid.LimitCount = 2;
        grid.Align = ChildAlign.Middle;
        foreach (var item in items)
            grid.ItemCount(item, size);
        return grid;
    }

    /// <summary>Lets a room around these items grow with what they leave free of it.</summary>
    internal static CenterGridLayoutGroup GrowingIn(this CenterGridLayoutGroup grid, FitsParent room, float largest)
    {
        // The widest thing in a cell is its count, or the ribbon with its duration.
        var label = grid.GetInChildren<Label>(includeInactive: true)!;
        room.items = grid.transform;
        room.needed = new(Math.Max(label.Rect.SizeDelta.X, grid.CellSize.X) + 4, grid.CellSize.Y + 12);
        room.largest = largest;
        return grid;
    }

    /// <summary>Things side by side that share the whole width.</summary>
    internal static RowLayout Shelf(this Component parent, float width, float height, float spacing)
    {
        var shelf = parent.Row(spacing, width, height).Named("Shelf");
        shelf.SetsWidths = shelf.SetsHeights = shelf.ExpandsWidths = shelf.ExpandsHeights = true;
        return shelf;
    }

    /// <summary>One of the places of a shelf.</summary>
    /// <param name="size">How many of the usual places it takes.</param>
    internal static T Share<T>(this T part, float size = 1) where T : Component
    {
        var element = part.Add<LayoutElement>();
        element.MinWidth = 0;
        element.PreferredWidth = 0;
        element.FlexibleWidth = size;
        return part;
    }

    /// <summary>A panel with a scene in its upper part.</summary>
    /// <returns>The scene. What stands in it is cut at its edge.</returns>
    internal static Image OfferScene(this Component panel, string picture, float top = 12)
    {
        var scene = panel.Picture(picture).Named("Scene");
        scene.Add<ClipBox>();
        return scene.FromTop(0, top + scene.Rect.SizeDelta.Y / 2);
    }

    internal static TitleHolder OfferRibbon(this Component panel, string title, KeyColour key, float width = 410)
    {
        var ribbon = panel.Ribbon(title, width: width).FromTop(0, 10);
        ribbon.Get<Image>()!.Sprite = Sprites.Get("ribbon_" + key.Name);
        ribbon.titleText.Material = key.Letters;
        return ribbon;
    }

    internal static CustomButton OfferClose(this Component panel)
    {
        var close = panel.RoundButton("close", size: 68).At(-16, -10, ChildAlign.UpperRight).Named("Close");
        close.Add<PopupCloseButton>();
        return close;
    }

    /// <summary>The player's coins above a popup that sells.</summary>
    internal static CoinStatusBarHandler OfferCoins(this Component root) => root.CoinCounter().OverPageCoins();
}
