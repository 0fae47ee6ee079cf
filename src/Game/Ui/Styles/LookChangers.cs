/*
 * Changes colour, hue, picture or letter material when a level's difficulty is applied. Each class
 * chooses one of three values, mostly through Pick, and writes it to components on its own object,
 * not on children. Nothing is remembered, so going back to normal means calling Change again with
 * that difficulty.
 */
namespace Orbolo;

/// <summary>Colours everything that is drawn on its object.</summary>
public class ColorChanger : StyleChanger
{
    /// <summary>One for each difficulty.</summary>
    public static readonly IReadOnlyList<Tint> Presets = [Tint.Bytes(0, 54, 116), Tint.Bytes(35, 0, 99), Tint.Bytes(88, 0, 0)];

    internal Tint normalColor32 = Tint.White, hardColor32 = Tint.White, superHardColor32 = Tint.White;
    internal bool usePreset;

    public override ZelqResult Change(Common.DifficultyType type, object? param)
    {
        // A preset is found by the enum's number, which must be 0, 1 or 2; any other throws,
        // whereas Pick would take the normal colour.
        var colour = usePreset ? Presets[(int)type] : Pick(type, normalColor32, hardColor32, superHardColor32);
        foreach (var component in gameObject.Components)
            if (component is Graphic graphic)
                graphic.Color = colour;
        return ZelqResult.Success;
    }
}

/// <summary>Turns the hue of its picture; each value is (hue, saturation, lightness).</summary>
public class HueChanger : StyleChanger
{
    internal Vector3 normalHsl, hardHsl, superHardHsl;

    public override ZelqResult Change(Common.DifficultyType type, object? param)
    {
        var hsl = Pick(type, normalHsl, hardHsl, superHardHsl);
        // The controller is required here: without one on the object this throws.
        Get<HueSaturationController>()!.SetValues(hsl.X, hsl.Y, hsl.Z);
        return ZelqResult.Success;
    }
}

public class SpriteChanger : StyleChanger
{
    [Bound(Optional = true)] internal Sprite? normalSprite, hardSprite, superHardSprite;

    public override ZelqResult Change(Common.DifficultyType type, object? param)
    {
        var sprite = Pick(type, normalSprite, hardSprite, superHardSprite);
        // The object may carry either kind of picture, or both. A sprite left unset is written as
        // null and does not fall back to the normal one.
        Get<Image>().Live()?.Sprite = sprite;
        Get<SpriteView>().Live()?.Sprite = sprite;
        return ZelqResult.Success;
    }
}

/// <summary>Changes the letters of the text on its object.</summary>
public class TextMaterialChanger : StyleChanger
{
    [Bound(Optional = true)] internal Material? normalTextMaterial, hardTextMaterial, superHardTextMaterial;

    public override ZelqResult Change(Common.DifficultyType type, object? param)
    {
        // Without a label nothing happens; an unset material is passed on as null.
        Get<Label>().Live()?.Material = Pick(type, normalTextMaterial, hardTextMaterial, superHardTextMaterial);
        return ZelqResult.Success;
    }
}
