namespace Orbolo.Engine;

/// <summary>Values between keys, joined by straight lines. Before the first key and after the last one it stays level.</summary>
public sealed class Curve(params ReadOnlySpan<(float Time, float Value)> keys)
{
    readonly (float Time, float Value)[] keys = keys.ToArray();

    public float At(float time)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time)
            next++;
        if (next == 0)
            return keys.Length > 0 ? keys[0].Value : 1;
        if (next == keys.Length)
            return keys[^1].Value;
        var from = keys[next - 1];
        var to = keys[next];
        return float.Lerp(from.Value, to.Value, (time - from.Time) / (to.Time - from.Time));
    }
}

/// <summary>Colours between keys. Alpha can have keys of its own, which multiply that of the colours.</summary>
public sealed class Gradient(params ReadOnlySpan<(float Time, Tint Color)> colors)
{
    readonly (float Time, Tint Color)[] colors = colors.ToArray();
    Curve? alpha;

    /// <summary>The same colours with another course of alpha.</summary>
    public Gradient WithAlpha(params ReadOnlySpan<(float Time, float Alpha)> keys) => new(colors) { alpha = new(keys) };

    public Tint At(float time)
    {
        var color = ColorAt(time);
        return alpha is null ? color : color with { A = color.A * alpha.At(time) };
    }

    Tint ColorAt(float time)
    {
        var next = 0;
        while (next < colors.Length && colors[next].Time <= time)
            next++;
        if (next == 0)
            return colors.Length > 0 ? colors[0].Color : Tint.White;
        if (next == colors.Length)
            return colors[^1].Color;
        ref readonly var from = ref colors[next - 1];
        ref readonly var to = ref colors[next];
        return Tint.Lerp(from.Color, to.Color, (time - from.Time) / (to.Time - from.Time));
    }
}
