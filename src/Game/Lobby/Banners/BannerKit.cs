namespace Orbolo;

/// <summary>The outline of a banner tells its family.</summary>
public enum BannerShape
{
    /// <summary>A goal; its ring can fill.</summary>
    Disc,

    /// <summary>A contest, with the rank.</summary>
    Shield,

    /// <summary>A game, with the tokens to spend.</summary>
    Tile,

    /// <summary>An offer.</summary>
    Seal,
}

/// <param name="Hero">The name of a picture; it is shown 70 across.</param>
/// <param name="HasRing">The rim is a gauge; for discs.</param>
public sealed record BannerLook(BannerShape Shape, KeyColour Key, string Hero, bool HasRing = false);

/// <summary>The column of a banner; what it says slides out towards the map.</summary>
public enum BannerSide { Left = 1, Right = -1 }

/// <summary>
/// Builds the banners of the lobby, all alike. The lobby asks for the template that is named like the banner's class.
/// <code>
/// [Template(nameof(GemDigBanner))]
/// static GameObject Build() => BannerKit.Build&lt;GemDigBanner>(new(BannerShape.Tile, KeyColour.Sky, "gemdig_hero"), (banner, view) =>
/// {
///     (banner.view, banner.btn, banner.timer) = (view, view.Button, view.Timer);
///     view.RedDot&lt;GemDigBadgeInitializer>();
///     banner.lockHint = view.LockHint(BannerSide.Right);
/// });
/// </code>
/// </summary>
public static class BannerKit
{
    public const float Width = 104, Height = 114;

    /// <summary>Where rank, count, dot and padlock stand.</summary>
    static readonly Vector2 corner = new(33, 28);

    public static GameObject Build<T>(BannerLook look, Action<T, BannerView> fill) where T : Component, new()
    {
        var root = GameObject.Rect(typeof(T).Name).rect.Sized(Width, Height);
        fill(root.Add<T>(), root.Banner(look));
        return root.gameObject;
    }

    /// <summary>The face of a banner alone, in the middle of anything.</summary>
    public static BannerView Banner(this Component parent, BannerLook look)
    {
        var area = parent.Rect("View", Width, Height).Off().Add<Image>().Tinted(Tint.Clear);
        var view = area.Add<BannerView>();
        view.Button = area.AsButton();
        var body = view.Body = area.Rect("Body", 82, 82).At(0, 8);
        var name = "banner_" + look.Shape.ToString().ToLowerInvariant();
        body.Picture(name + "_edge");
        view.plate = body.Picture(name + "_plate");
        view.sheen = body.Picture(name + "_sheen");
        view.Ring = body.Picture("banner_ring");
        view.Ring.Mode = ImageMode.Filled;
        view.Ring.FillMode = FillMode.Radial360;
        view.Ring.FillFrom = FillFrom.Bottom;
        view.Ring.FillAmount = 0;
        view.face = body.Picture(name + "_face").Scaled(look.HasRing ? .91f : 1);
        view.Hero = body.Icon(look.Hero, look.HasRing ? 58 : 70).At(0, look.HasRing ? 3 : 6).Named("Hero");

        view.Pill = body.Picture("banner_pill_edge").At(0, -44.5f).Named("Pill").Rect;
        view.pillFace = view.Pill.Picture("banner_pill");
        view.Caption = view.Pill.Label("", new(19, Pal.White), 82);
        view.Caption.FontSizeMin = 14;
        view.Timer = view.Pill.Add<TimerHolder>();
        view.Timer.timerText = view.Caption;
        view.Timer.format = TimerFormat.Event;
        view.Timer.finishedText = "Finished";

        view.dots = body.Rect("Dots", 0, 0).At(corner.X + 4, corner.Y + 4);
        view.RankText = Corner(body, "badge_sky");
        view.CountText = Corner(body, "badge_alert");
        view.LockIcon = body.Picture("banner_lock").At(corner.X, corner.Y).Off().Rect;
        view.SetLook(look);
        // Only now: on a page that shows, its parts would wake before they are bound.
        area.gameObject.SetActive(true);
        return view;
    }

    static Label Corner(RectTransform body, string picture)
    {
        var disc = body.Box(picture, 32, 32).At(corner.X, corner.Y).Off();
        disc.IsRaycastTarget = false;
        return disc.Label("", new(19, Pal.White), 60);
    }

    /// <summary>The rank has the right corner. A count of two digits still fits between the banner and the edge of the screen.</summary>
    public static void PutDotsLeft(this BannerView view) => view.dots.At(4 - corner.X, corner.Y + 4);

    /// <summary>A red dot on the banner while the path of that class waits for the player.</summary>
    public static Badge RedDot<T>(this BannerView view) where T : BadgeInitializer, new() => view.dots.RedDotFor<T>();

    /// <summary>The same on the upper right corner of anything.</summary>
    public static Badge RedDotFor<T>(this Component part) where T : BadgeInitializer, new()
    {
        var badge = part.Rect("Red dot").Fill().Add<Badge>();
        badge.Add<T>();
        return badge;
    }

    /// <summary>A card that slides out from behind the banner.</summary>
    /// <param name="room">For what it says.</param>
    public static BannerTextBubble SpeechBubble(
        this BannerView view, BannerSide side, out RectTransform room, float width = 220, float height = 72)
    {
        const float Tucked = 40;
        var way = (int)side;
        var window = view.transform.Parent!.Rect("Bubble", width + Tucked + 30, height + 30);
        window.At(way * window.SizeDelta.X / 2, 8).SetAsFirstSibling();
        window.Add<ClipBox>();
        var card = window.Card(width + Tucked, height);
        card.IsRaycastTarget = false;
        room = card.Rect("Room", width - 24, height - 14).At(way * (Tucked / 2 + 2), 2);

        var bubble = window.Add<BannerTextBubble>();
        bubble.moveRoot = card.Rect;
        bubble.shownPositionX = -way * 15;
        bubble.hiddenPositionX = -way * (width + Tucked + 30);
        return bubble.Off();
    }

    /// <summary>The bubble that says why it can't be opened yet.</summary>
    public static BannerLockHintBubble LockHint(this BannerView view, BannerSide side)
    {
        var hint = view.Add<BannerLockHintBubble>();
        hint.bubble = view.SpeechBubble(side, out var room, 170);
        hint.messageText = room.Label("", TextLook.Small, 146, lines: 2);
        return hint;
    }

    /// <summary>The bubble that says how many of a token there are.</summary>
    public static EventCurrencyTextBubble CountBubble(this BannerView view, BannerSide side, string token)
    {
        var count = view.Add<EventCurrencyTextBubble>();
        count.bubble = view.SpeechBubble(side, out var room, 140, 60);
        room.Icon(token, 42).At(-34, 0);
        count.countText = room.Label("", TextLook.Heading with { Size = 28 }, 70).At(24, 0);
        return count;
    }

    /// <summary>Shows a picture in its own size; one that can't be found changes nothing.</summary>
    public static bool TryShow(this Image image, string spriteName)
    {
        var found = SpriteCacheWrapper.Get(spriteName);
        if (found.HasError())
            return false;
        image.Sprite = found.Data;
        image.SetNativeSize();
        return true;
    }
}
