/*
 * Does colour arithmetic on Vector4, whose results turn back into tints through the implicit
 * conversion, and scales byte and hex notations down to parts from 0 to 1.
 */
using System.Globalization;

namespace Orbolo.Engine;

/// <summary>A colour with straight alpha, each part from 0 to 1.</summary>
public readonly record struct Tint(float R, float G, float B, float A = 1)
{
    public static readonly Tint White = new(1, 1, 1);
    public static readonly Tint Black = new(0, 0, 0);
    public static readonly Tint Clear = new(0, 0, 0, 0);

    public static Tint Bytes(int r, int g, int b, int a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    /// <summary>From 0xRRGGBB.</summary>
    public static Tint Hex(uint rgb, float alpha = 1) =>
        Bytes((int)(rgb >> 16 & 255), (int)(rgb >> 8 & 255), (int)(rgb & 255)) with { A = alpha };

    /// <summary>From "#RRGGBB" or "#RRGGBBAA", with or without the sign.</summary>
    public static bool TryParse(string? text, out Tint tint)
    {
        // Text that can't be read, null included, leaves white in the out value beside the false.
        tint = White;
        var digits = text?.TrimStart('#') ?? "";
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var value))
            return false;
        // With eight digits alpha is the lowest byte: FF000080 splits into FF0000 and 128 / 255,
        // about .5.
        tint = digits.Length == 6 ? Hex(value) : Hex(value >> 8, (value & 255) / 255f);
        return true;
    }

    /// <summary>
    /// Nothing clamps t, so values outside 0 to 1 overshoot: from 0 to 1 with t = 2 gives 2.
    /// </summary>
    public static Tint Lerp(Tint from, Tint to, float t) => from.AsVector() * (1 - t) + to.AsVector() * t;

    public static Tint operator *(Tint a, Tint b) => a.AsVector() * b.AsVector();

    public Vector4 AsVector() => new(R, G, B, A);

    public static implicit operator Tint(Vector4 v) => new(v.X, v.Y, v.Z, v.W);
}
