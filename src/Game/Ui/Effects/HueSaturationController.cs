/*
 * Keeps three colour offsets and hands them to a copy of the picture's material. The setters store
 * a value and mark the graphic's material as changed; Modify then makes or reuses the copy and
 * writes all three numbers into it. Switching the component on or off marks the material too, and
 * switching off also drops the copy.
 */
namespace Orbolo;

/// <summary>Recolours a picture by turning its hue and changing how strong and how light its colours are.</summary>
public class HueSaturationController : Component, IMaterialModifier
{
    const float Limit = 180;

    [Bound(Optional = true)] internal Graphic? graphic;
    [Bound] internal float hueShift, saturation, lightness;

    [NotCopied] Material? materialInstance;
    [NotCopied] Material? cachedBaseMaterial;

    public float HueShift { get => hueShift; set => SetHue(value); }
    public float Saturation { get => saturation; set => SetSaturation(value); }
    public float Lightness { get => lightness; set => SetLightness(value); }

    Graphic? Target => graphic.Live() ?? (graphic = Get<Graphic>());

    public void SetHue(float value) => Set(ref hueShift, value);

    public void SetSaturation(float value) => Set(ref saturation, value);

    public void SetLightness(float value) => Set(ref lightness, value);

    /// <summary>
    /// Clamps before it compares, so 200 on a field that already holds 180 counts as no change and
    /// marks nothing.
    /// </summary>
    void Set(ref float field, float value)
    {
        value = Math.Clamp(value, -Limit, Limit);
        if (field.Approximately(value))
            return;
        field = value;
        Target.Live()?.MarkMaterialChanged();
    }

    /// <summary>
    /// Marks the material once for all three, and does so even when nothing has changed;
    /// ResetValues looks first for that reason.
    /// </summary>
    public void SetValues(float hue, float sat, float light)
    {
        hueShift = Math.Clamp(hue, -Limit, Limit);
        saturation = Math.Clamp(sat, -Limit, Limit);
        lightness = Math.Clamp(light, -Limit, Limit);
        Target.Live()?.MarkMaterialChanged();
    }

    public void ResetValues()
    {
        if (!hueShift.Approximately(0) || !saturation.Approximately(0) || !lightness.Approximately(0))
            SetValues(0, 0, 0);
    }

    public Material? Modify(Material original)
    {
        // The copy serves as long as the same base comes in. The shader is exchanged on the copy,
        // so the base keeps its own.
        if (!ReferenceEquals(original, cachedBaseMaterial))
        {
            cachedBaseMaterial = original;
            materialInstance = null;
        }
        if (materialInstance is null)
        {
            materialInstance = original.Copy();
            materialInstance.Shader = Shader.Get("hue");
        }
        return materialInstance.Set("_HueShift", hueShift).Set("_Saturation", saturation).Set("_Lightness", lightness);
    }

    protected override void OnEnable() => Target.Live()?.MarkMaterialChanged();

    protected override void OnDisable()
    {
        materialInstance = null;
        cachedBaseMaterial = null;
        Target.Live()?.MarkMaterialChanged();
    }
}
