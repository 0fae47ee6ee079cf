/*
 * Creates the labels that stand among the bubbles and shares their outlined materials. Outlined
 * makes a material the first time a tint is asked for and keeps it, so labels with the same
 * outline colour use the same one.
 */
namespace Orbolo;

/// <summary>Texts among the bubbles. Sizes are layout units, 64 to a cell.</summary>
[NonTryCatchable]
static class TextKit
{
    static readonly Dictionary<Tint, Material> outlined = [];

    /// <summary>White with an outline.</summary>
    public static Label Text(this Transform parent, string name, float size, Tint line)
    {
        var node = GameObject.Rect(name, parent);
        // Size 32 gives a box of 128 by 64, two cells by one.
        node.rect.SizeDelta = new(4 * size, 2 * size);
        var label = node.Add<Label>();
        label.Font = Assets.Load<FontAsset>("Localization/MikadoBold_Normal");
        label.Material = Outlined(line);
        label.FontSize = size;
        label.Wraps = false;
        label.IsRaycastTarget = false;
        return label;
    }

    static Material Outlined(Tint line)
    {
        if (!outlined.TryGetValue(line, out var material))
            outlined[line] = material = FontMaterial.Outlined($"bubble text {line}", line, outline: 0.08f, drop: 0.05f);
        return material;
    }
}
