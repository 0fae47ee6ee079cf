namespace Orbolo.Engine;

/// <summary>A number, or any number between two: <c>0.5f</c> or <c>(0.2f, 0.7f)</c>.</summary>
public readonly record struct FloatRange(float Min, float Max)
{
    public static implicit operator FloatRange(float value) => new(value, value);

    public static implicit operator FloatRange((float Min, float Max) range) => new(range.Min, range.Max);

    public float At(float part) => Min + (Max - Min) * part;
}

/// <summary>A colour, any colour between two, or any of a gradient's.</summary>
public readonly record struct ColorRange(Tint Min, Tint Max, Gradient? Gradient = null)
{
    public static implicit operator ColorRange(Tint color) => new(color, color);

    public static implicit operator ColorRange((Tint Min, Tint Max) range) => new(range.Min, range.Max);

    public static implicit operator ColorRange(Gradient gradient) => new(gradient.At(0), gradient.At(1), gradient);

    public Tint At(float part) => Gradient?.At(part) ?? Tint.Lerp(Min, Max, part);
}
