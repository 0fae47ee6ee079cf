/*
 * Dresses a title in the look of the current season. OnEnable reads the theme and sets text,
 * pictures, decorations and positions, or just text and colour if isOnlyChangeColor is set. The
 * decorations are borrowed from a pool and given back in OnDisable, so they are held only while
 * the ribbon is enabled. AddTo wires the component to a title when a template is built, and
 * UpdateRoundNumber fills the round's text afterwards.
 */
namespace ZelqPlatform.VantrelRush.Template;

/// <summary>The title of the rush in the season's theme, with the round below it if wished.</summary>
public class SeasonalRushRibbon : Component
{
    [Bound] internal Image[] images = [];
    [Bound] internal Label title = null!;
    [Bound(Optional = true)] internal Image? roundObjImg;
    [Bound(Optional = true)] internal RectTransform? roundObjectRect, titleTextRect, imgGroupRect;
    [Bound(Optional = true)] internal Label? roundText;
    [Bound(Optional = true)] internal Transform? decoFrontTr, decoBackTr;

    internal bool isOnlyChangeColor = false;

    /// <summary>The plain ribbon, which takes the theme's colour.</summary>
    internal string ribbonSpriteName = "bg_title_ribbon_w";

    [NotCopied] GameObject? decoFront, decoBack;
    [NotCopied] SeasonalRushThemeData themeData = null!;

    protected override void OnEnable()
    {
        // An unwired ribbon or a missing theme leaves the title as it is.
        if (images.Length == 0 || title == null || SeasonalRushThemeHandler.ValidTheme is not { } theme)
            return;

        themeData = theme;
        title.Get<TemplateText>().Live()?.SetKey(theme.eventTitle);
        title.Write(theme.eventTitle);
        if (isOnlyChangeColor)
        {
            Array.ForEach(images, image => image.Color = theme.ribbonColor);
            return;
        }
        title.Material = theme.Key.Letters;
        SetSpriteOnTitle();
        SetTitleDeco();
        SetUIPos();
    }

    protected override void OnDisable()
    {
        GiveBack(ref decoFront);
        GiveBack(ref decoBack);
    }

    public ZelqResult UpdateRoundNumber(string roundNum)
    {
        // A ribbon built without a round has no text here; the call then does nothing and still
        // succeeds.
        roundText.Live()?.Write("Round {0}", roundNum);
        return ZelqResult.Success;
    }

    ZelqResult SetSpriteOnTitle()
    {
        // An empty name or a picture that cannot be found falls back to the plain ribbon in the
        // theme's colour.
        if (themeData.titleSpriteName.Length == 0 || SpriteCacheHelper.Get(themeData.titleSpriteName) is not { } sprite)
            return SetRibbon();
        foreach (var image in images)
        {
            image.Sprite = sprite;
            // A ribbon that stretches keeps the width that its title needs.
            if (image.Mode != ImageMode.Sliced)
                image.SetNativeSize();
        }
        return ZelqResult.Success;
    }

    ZelqResult SetRibbon()
    {
        foreach (var image in images)
            image.Tinted(themeData.ribbonColor).Sprite = SpriteCacheHelper.Get(ribbonSpriteName);
        return ZelqResult.Success;
    }

    ZelqResult SetTitleDeco()
    {
        Decorate(ref decoFront, decoFrontTr, themeData.mainPopupRibbonDecoFront);
        Decorate(ref decoBack, decoBackTr, themeData.mainPopupRibbonDecoBack);
        return ZelqResult.Success;
    }

    ZelqResult SetUIPos()
    {
        title.FontSizeMax = themeData.titleFontSize;
        // These parts are optional, so a missing one is skipped and the others still move.
        roundObjectRect.Live()?.AnchoredPosition = new(0, themeData.roundObjectPosY);
        titleTextRect.Live()?.AnchoredPosition = new(0, themeData.titleTextPosY);
        imgGroupRect.Live()?.AnchoredPosition = new(0, themeData.imgGroupdPosY);
        roundObjImg.Live()?.Color = themeData.roundBGColor;
        return ZelqResult.Success;
    }

    static void Decorate(ref GameObject? deco, Transform? parent, string template)
    {
        // Returns before giving anything back, so a decoration already held stays. AddTo sets no
        // back parent, so its ribbons get just the front decoration.
        if (parent == null || template.Length == 0)
            return;
        GiveBack(ref deco);
        deco = PoolWrapper.GetItem(template, parent).Data;
        // A pooled object may still have the place and size of its last use, so both are reset.
        deco.Live()?.rect.At(0, 0).Scaled(1);
    }

    static void GiveBack(ref GameObject? deco)
    {
        if (deco != null)
            PoolWrapper.Abandon(deco);
        // Clearing the caller's field keeps a second call from handing the same object back twice.
        deco = null;
    }

    /// <summary>For templates: lets a title of the kit follow the season.</summary>
    internal static SeasonalRushRibbon AddTo(TitleHolder holder, bool hasRound = false)
    {
        var ribbon = holder.Add<SeasonalRushRibbon>();
        ribbon.images = [holder.Get<Image>()!];
        ribbon.title = holder.titleText;
        ribbon.titleTextRect = holder.titleText.Rect;
        ribbon.decoFrontTr = holder.Rect("Decoration", 0, 0);
        // The round's fields stay null here, which the methods above allow for.
        if (!hasRound)
            return ribbon;

        ribbon.roundObjImg = holder.Box("rush_round_pill", 150, 38).Named("Round");
        ribbon.roundObjectRect = ribbon.roundObjImg.Rect;
        ribbon.roundText = ribbon.roundObjImg.Label("", new(22, Pal.White), 130);
        return ribbon;
    }
}
