/*
 * Makes the holiday bundle's popup and banner wear the look that SeasonHelper gives for the
 * current holiday. HolidayBundlePopupChanger runs after each redraw of its StoreItemBundle, picks
 * polished or classic dressing, and hands the title to HolidayRibbon, which decorates it once.
 * HolidayBundleSpriteChanger works apart from them: it chooses the banner picture when enabled and
 * clears the pointing hand when disabled. With no bundle data the popup keeps the base layout,
 * while the banner can still fall back to its default picture.
 */
namespace Orbolo;

/// <summary>A title ribbon that takes the colour and the decorations of a holiday.</summary>
public class HolidayRibbon : Component
{
    [Bound] internal HueSaturationController hue = null!;
    [Bound] internal Label titleText = null!;
    [Bound] internal Transform ribbonBackTr = null!, ribbonFrontTr = null!;

    /// <summary>
    /// Set by the first polished look, since each redraw reaches Decorate again and would otherwise
    /// stack another set of decorations.
    /// </summary>
    bool isDecorated;

    internal static HolidayRibbon Around(Component owner, TitleHolder ribbon)
    {
        var dressed = owner.Add<HolidayRibbon>();
        var place = (RectTransform)ribbon.transform;
        dressed.hue = ribbon.Add<HueSaturationController>();
        dressed.titleText = ribbon.titleText;
        dressed.ribbonFrontTr = ribbon.Rect("FrontDeco");
        var back = place.Parent!.Rect("BackDeco");
        // The back holder is a sibling of the ribbon, not its child, so it has to copy the anchors
        // and the position measured from them to lie in the same place.
        back.AnchorMin = place.AnchorMin;
        back.AnchorMax = place.AnchorMax;
        back.AnchoredPosition = place.AnchoredPosition;
        // Taking the ribbon's index moves the ribbon one place later, and since siblings are drawn
        // in order these decorations end up behind it.
        back.SiblingIndex = place.SiblingIndex;
        dressed.ribbonBackTr = back;
        return dressed;
    }

    public void Dress(SeasonalBundleData look)
    {
        hue.SetValues(look.titleRibbonHueValue.X, look.titleRibbonHueValue.Y, look.titleRibbonHueValue.Z);
        // When the cache has no material of that name, the title keeps the one it has.
        if (MaterialCacheHelper.Get(SeasonFontMaterial.Name(look.titleFontColor, isThick: true)) is { } letters)
            titleText.Material = letters;
        Decorate(look);
    }

    public void Decorate(SeasonalBundleData look)
    {
        if (!look.isPolished || isDecorated)
            return;

        isDecorated = true;
        CreateTitleDeco(ribbonBackTr, look.titleDecoBack);
        CreateTitleDeco(ribbonFrontTr, look.titleDecoFront);
    }

    static void CreateTitleDeco(Transform parent, string? key)
    {
        if (!string.IsNullOrEmpty(key))
            Templates.Get(key)?.Create(parent);
    }

    [Template("HolidayTitleTwinkles")]
    static GameObject Twinkles()
    {
        var root = GameObject.Rect("HolidayTitleTwinkles").rect;
        root.Twinkles(500, 110, perSecond: 3);
        return root.gameObject;
    }
}

/// <summary>Dresses the view of the holiday's bundle after each redraw.</summary>
public class HolidayBundlePopupChanger : BundleItemLayoutHandler
{
    [Bound] internal Image bg = null!, innerBg = null!;
    [Bound] internal HolidayRibbon ribbon = null!;
    [Bound(Optional = true)] internal HueSaturationController? timerHue;

    /// <summary>The classic view tints its ribbons.</summary>
    [Bound(Optional = true)] internal Image[] ribbons = [];

    /// <summary>For a holiday without a scene of its own.</summary>
    [Bound(Optional = true)] internal GameObject? LegacyBg;

    [Bound(Optional = true)] internal Image? LegacyTreasureImage;

    public override void UpdateLayout(List<RewardInfo> rewards)
    {
        base.UpdateLayout(rewards);
        // The base has already arranged the shelf, so a missing look only skips the colours and
        // pictures.
        if (SeasonHelper.CurrentSeasonalDashData?.bundleData is not { } look)
            return;

        var isPolishedPopup = SeasonHelper.IsSeasonBundlePolishedPopup;
        if (isPolishedPopup)
            DressPolished(look);
        else
            DressClassic(look);

        var (inner, holder) = isPolishedPopup ? (look.innerBgColor2, look.itemHolderColor2) : (look.innerBgColor, look.itemHolderColor);
        innerBg.Color = inner;
        // The coin holder is tinted along with the others. While it is hidden, the holders take
        // the shelf's inner colour instead of a holder colour of their own.
        foreach (var image in itemHolderBgs.Append(coinItemBg.Get<Image>()!))
            image.Color = coinItemBg.ActiveSelf ? holder : inner;
    }

    void DressPolished(SeasonalBundleData look)
    {
        // BundleTitle is null when the look has no bundleName, and then the ribbon keeps its text.
        if (look.BundleTitle is { } title)
            RtlTextHelper.SetText(ribbon.titleText, title);
        StoreItemBundle.Show(bg, look.treasureFullSpriteName);
        ribbon.Dress(look);
        timerHue.Live()?.SetValues(look.timerHueValue.X, look.timerHueValue.Y, look.timerHueValue.Z);
    }

    void DressClassic(SeasonalBundleData look)
    {
        // A polished look tries its picture on the full background first and hides LegacyBg only
        // if that worked. A look that isn't polished, or whose picture could not be shown there,
        // goes on to the separate treasure image.
        if (look.isPolished && StoreItemBundle.Show(bg, look.treasureSpriteName))
            LegacyBg.Live()?.SetActive(false);
        else if (StoreItemBundle.Show(LegacyTreasureImage, look.treasureSpriteName))
            LegacyTreasureImage!.SetNativeSize();

        foreach (var image in ribbons)
            image.Color = look.titleColor;
        ribbon.Decorate(look);
    }
}

/// <summary>Gives the holiday bundle's banner the picture of the holiday that runs.</summary>
public class HolidayBundleSpriteChanger : Component
{
    internal string? spriteNameDefault;
    internal bool setNativeSize;
    internal Vector2 iconOffset = new(0, 4);

    [Bound] internal Image targetImage = null!;
    [Bound(Optional = true)] internal GameObject? defaultBg;

    /// <summary>Holds the pointing hand that some holidays have.</summary>
    [Bound(Optional = true)] internal Transform? decoPos;

    Image? handImage;

    static bool IsMasterDataset => PlayerInfo.Prefix == "MASTER";

    protected override void OnEnable()
    {
        if (!SeasonHelper.IsValidateCurSeason(SeasonHelper.CurrentSeason))
            return;

        var look = SeasonHelper.CurrentSeasonalDashData?.bundleData;
        var own = look?.GetBannerSprite(IsMasterDataset);
        // True only with a look that names a banner, which is why look! is allowed wherever hasOwn
        // was checked first.
        var hasOwn = !string.IsNullOrEmpty(own);
        if (!StoreItemBundle.Show(targetImage, hasOwn ? own : spriteNameDefault))
            return;

        SetDefaultBg();
        decoPos.Live()?.gameObject.SetActive(!string.IsNullOrEmpty(look?.BannerHandSprite));
        handImage = SeasonDecoOverlay.Apply(handImage, decoPos, look?.BannerHandSprite, look?.bundleBannerHandOffset ?? default);
        // The pivot comes from the picture just shown, so it must follow Show; the position set
        // below then places that pivot point.
        targetImage.Rect.Pivot = targetImage.Sprite!.Pivot;
        if (setNativeSize)
            targetImage.SetNativeSize();
        // Only a holiday's own picture is scaled: with isScaleUp and the default factor of .5 it
        // is drawn at half size, while the default picture stays at 1.
        targetImage.Scaled(hasOwn && look!.isScaleUp ? look.isScaleUpOffset : 1);
        targetImage.transform.LocalPosition = new(hasOwn ? look!.offset : iconOffset, 0);
    }

    protected override void OnDisable() => handImage = SeasonDecoOverlay.Clear(handImage);

    void SetDefaultBg() => defaultBg.Live()?.SetActive(!SeasonHelper.IsSeasonRunning(SeasonType.Spring));
}
