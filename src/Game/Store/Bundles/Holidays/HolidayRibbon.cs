/*
 * Tints a title ribbon and hangs decorations behind and in front of it. Around builds the
 * component on an owner and wires it to the ribbon, and must come before Dress or Decorate, which
 * use those fields. Dress does the colour and the letters and ends in Decorate, which a caller can
 * also use alone.
 */
namespace Orbolo;

/// <summary>A title ribbon that takes the colour and the decorations of a holiday.</summary>
public class HolidayRibbon : Component
{
    [Bound] internal HueSaturationController hue = null!;
    [Bound] internal Label titleText = null!;
    [Bound] internal Transform ribbonBackTr = null!, ribbonFrontTr = null!;

    bool isDecorated;

    internal static HolidayRibbon Around(Component owner, TitleHolder ribbon)
    {
        var dressed = owner.Add<HolidayRibbon>();
        var place = (RectTransform)ribbon.transform;
        dressed.hue = ribbon.Add<HueSaturationController>();
        dressed.titleText = ribbon.titleText;
        // This holder lies within the ribbon, so it moves with it and is drawn over it.
        dressed.ribbonFrontTr = ribbon.Rect("FrontDeco");
        var back = place.Parent!.Rect("BackDeco");
        back.AnchorMin = place.AnchorMin;
        back.AnchorMax = place.AnchorMax;
        back.AnchoredPosition = place.AnchoredPosition;
        back.SiblingIndex = place.SiblingIndex;
        dressed.ribbonBackTr = back;
        return dressed;
    }

    public void Dress(SeasonalBundleData look)
    {
        hue.SetValues(look.titleRibbonHueValue.X, look.titleRibbonHueValue.Y, look.titleRibbonHueValue.Z);
        if (MaterialCacheHelper.Get(SeasonFontMaterial.Name(look.titleFontColor, isThick: true)) is { } letters)
            titleText.Material = letters;
        Decorate(look);
    }

    public void Decorate(SeasonalBundleData look)
    {
        if (!look.isPolished || isDecorated)
            return;

        // The flag is never reset, so the first polished look decides the decorations for as long
        // as this component lives.
        isDecorated = true;
        CreateTitleDeco(ribbonBackTr, look.titleDecoBack);
        CreateTitleDeco(ribbonFrontTr, look.titleDecoFront);
    }

    static void CreateTitleDeco(Transform parent, string? key)
    {
        // An empty key means no decoration on that side, and a key without a template adds nothing
        // either.
        if (!string.IsNullOrEmpty(key))
            Templates.Get(key)?.Create(parent);
    }

    /// <summary>
    /// Reached by name through Templates, when a look gives this key as its back or front
    /// decoration.
    /// </summary>
    [Template("HolidayTitleTwinkles")]
    static GameObject Twinkles()
    {
        var root = GameObject.Rect("HolidayTitleTwinkles").rect;
        root.Twinkles(500, 110, perSecond: 3);
        return root.gameObject;
    }
}
