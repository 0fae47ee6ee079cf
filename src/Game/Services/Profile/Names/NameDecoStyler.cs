/*
 * Dresses a label in a decoration's font material, icon and colours, and can return it to its
 * earlier look. Initialize must come first, since it remembers the label and its plain look;
 * SetDisplay then switches between the two looks, and Uninitialize forgets the label. The
 * templates at the end build one styler for each prize decoration, with materials registered at
 * startup under the same names.
 */
namespace Orbolo;

/// <summary>Gives a name the letters, colours and icon of one decoration, and takes them back.</summary>
public class NameDecoStyler : Component
{
    const string JourneyLetters = "NameDeco_Journey", HolidayLetters = "NameDeco_Holiday";

    /// <summary>Empty leaves the label its own.</summary>
    [Bound] internal string materialName = "";

    [Bound(Optional = true)] internal TextVertexColorChanger? colorChanger;

    /// <summary>The first picture follows the name.</summary>
    [Bound(Optional = true)] internal Sprite[]? iconAsset;

    Label? targetText;
    Material? normalFontMaterial;
    IReadOnlyList<Sprite>? normalSpriteAsset;
    Tint normalColor = Tint.White;
    bool isInitialized;

    public bool HasIcon => iconAsset is not null;

    public ZelqResult Initialize(Label? target)
    {
        // A second call succeeds but keeps the first label, even if another is given. Call
        // Uninitialize before moving to a new one.
        if (isInitialized)
            return ZelqResult.Success;
        if (DebugWrapper.CheckAssert(target != null, static () => "NameDecoStyler.Initialize::target is null"))
            return ZelqResult.Failure;
        targetText = target;
        // Remembered while the label is still plain; SetDisplay(false) has no other source for the
        // old look.
        normalFontMaterial = targetText.Material;
        normalSpriteAsset = targetText.Sprites;
        normalColor = targetText.Color;
        isInitialized = true;
        return ZelqResult.Success;
    }

    public ZelqResult SetDisplay(bool isOn)
    {
        if (DebugWrapper.CheckAssert(isInitialized && targetText != null, static () => "NameDecoStyler.SetDisplay::not initialized"))
            return ZelqResult.Failure;
        if (isOn)
            return Dress(targetText);

        colorChanger.Live()?.Enabled = false;
        targetText.Material = normalFontMaterial;
        targetText.Sprites = normalSpriteAsset;
        targetText.Color = normalColor;
        return ZelqResult.Success;
    }

    /// <summary>
    /// Only forgets; it doesn't undress the label. SetDisplay(false) has to come before it, because
    /// the plain look is lost here and SetDisplay fails afterwards.
    /// </summary>
    public ZelqResult Uninitialize()
    {
        if (!isInitialized)
            return ZelqResult.Success;
        colorChanger.Live()?.SetTarget(null);
        targetText = null;
        normalFontMaterial = null;
        normalSpriteAsset = null;
        isInitialized = false;
        return ZelqResult.Success;
    }

    public ZelqResult Refresh()
    {
        // The colours are refreshed only while the changer is active, so an undressed label isn't
        // touched.
        if (colorChanger != null && colorChanger.IsActiveAndEnabled)
            colorChanger.RefreshColors();
        return ZelqResult.Success;
    }

    ZelqResult Dress(Label label)
    {
        if (HasIcon)
            label.Sprites = iconAsset;
        // An empty name skips the lookup and leaves the label's material alone; a name that finds
        // nothing ends in Failure.
        if (materialName.Length > 0)
        {
            var material = MaterialCacheHelper.Get(materialName);
            if (material is null)
                return TellMissing(materialName);
            label.Material = material;
        }
        // Replaces the label's own colour, which normalColor holds for the way back.
        label.Color = Tint.White;
        // The changer gets its label before it is enabled, so it never starts here without one.
        colorChanger.Live()?.SetTarget(label);
        colorChanger.Live()?.Enabled = true;
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static ZelqResult TellMissing(string material)
    {
        DebugWrapper.CheckAssert(false, () => $"NameDecoStyler.SetDisplay::material not found {material}");
        return ZelqResult.Failure;
    }

    [Startup(StartupPhase.SubsystemRegistration)]
    internal static void RegisterLetters()
    {
        // The key is the same constant that Build puts in materialName, so Dress finds the
        // material by it. A new decoration with its own letters needs a definition here too.
        Materials.Define(JourneyLetters, static () => FontMaterial.Outlined(JourneyLetters, Pal.LagoonDark));
        Materials.Define(HolidayLetters, static () => FontMaterial.Outlined(HolidayLetters, Tint.Hex(0x5A1430)));
    }

    /// <summary>Jade and sandstone, as the temple has them.</summary>
    [Template("NameDecoJOURNEY1")]
    static GameObject Journey() =>
        Build(JourneyLetters, "namedeco_icon_journey1", Tint.Hex(0x7CF0C4), Tint.Hex(0xB9F58E), Tint.Hex(0xFFE58A));

    /// <summary>Striped like a candy cane.</summary>
    [Template("NameDecoHOLIDAY1")]
    static GameObject Holiday() =>
        Build(HolidayLetters, "namedeco_icon_holiday1", Tint.Hex(0xFF7A70), Tint.White, Tint.Hex(0x9DEE70), Tint.White);

    static GameObject Build(string letters, string icon, params Tint[] colours)
    {
        var styler = GameObject.Rect(letters).Add<NameDecoStyler>();
        styler.materialName = letters;
        styler.iconAsset = [Sprites.Get(icon)];
        styler.colorChanger = styler.Add<TextVertexColorChanger>();
        styler.colorChanger.colors = colours;
        // Starts off because it has no label yet; Dress gives it one and enables it.
        styler.colorChanger.Enabled = false;
        return styler.gameObject;
    }
}
