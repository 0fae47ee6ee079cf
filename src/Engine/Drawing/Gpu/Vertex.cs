using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Orbolo.Engine;

/// <summary>
/// A corner as the graphics card gets it: where it stands in the world, its place on the texture, a colour multiplied by its
/// alpha, and four numbers for the shader.
/// </summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct Vertex(Vector2 position, Vector2 uv, uint colour, Vector4 effect = default)
{
    public Vector2 Position = position;
    public Vector2 Uv = uv;
    public uint Colour = colour;
    public Vector4 Effect = effect;

    /// <summary>Multiplies by alpha and packs into four bytes.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static uint Pack(Tint tint)
    {
        var alpha = Math.Clamp(tint.A, 0, 1);
        var v = Vector4.Clamp(tint.AsVector() * alpha, Vector4.Zero, new(alpha)) * 255 + new Vector4(.5f);
        return (uint)v.X | (uint)v.Y << 8 | (uint)v.Z << 16 | (uint)(alpha * 255 + .5f) << 24;
    }
}
