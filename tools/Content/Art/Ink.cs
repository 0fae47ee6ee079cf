namespace Orbolo.Content.Art;

/// <summary>What a shape is filled or drawn with: a colour or a gradient.</summary>
readonly record struct Ink(SKColor Color, SKShader? Shader)
{
    public static implicit operator Ink(SKColor color) => new(color, null);
    public static implicit operator Ink(SKShader shader) => new(SKColors.Black, shader);

    /// <summary>From top to bottom, in even steps.</summary>
    public static Ink Down(float top, float bottom, params SKColor[] colors) =>
        SKShader.CreateLinearGradient(new(0, top), new(0, bottom), colors, SKShaderTileMode.Clamp);

    public static Ink Down(float top, float bottom, params (float At, SKColor Color)[] stops) =>
        SKShader.CreateLinearGradient(new(0, top), new(0, bottom), Colors(stops), Places(stops), SKShaderTileMode.Clamp);

    public static Ink Across(float left, float right, params SKColor[] colors) =>
        SKShader.CreateLinearGradient(new(left, 0), new(right, 0), colors, SKShaderTileMode.Clamp);

    /// <summary>From a centre outwards.</summary>
    public static Ink Out(float x, float y, float radius, params (float At, SKColor Color)[] stops) =>
        SKShader.CreateRadialGradient(new(x, y), radius, Colors(stops), Places(stops), SKShaderTileMode.Clamp);

    /// <summary>Light on a ball: from a focus to the rim of the unit circle, or of a smaller one.</summary>
    public static Ink Ball(float focusX, float focusY, float radius, params (float At, SKColor Color)[] stops) =>
        SKShader.CreateTwoPointConicalGradient(new(focusX, focusY), 0, new(0, 0), radius, Colors(stops), Places(stops),
            SKShaderTileMode.Clamp);

    /// <summary>Round the centre, starting at the right.</summary>
    public static Ink Around(float x, float y, params SKColor[] colors) => SKShader.CreateSweepGradient(new(x, y), colors, null);

    static SKColor[] Colors((float At, SKColor Color)[] stops) => [.. stops.Select(stop => stop.Color)];
    static float[] Places((float At, SKColor Color)[] stops) => [.. stops.Select(stop => stop.At)];

    public SKPaint ToPaint() => new() { IsAntialias = true, Color = Color, Shader = Shader };
}
