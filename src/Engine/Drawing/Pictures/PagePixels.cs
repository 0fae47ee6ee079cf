using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Orbolo.Engine;

/// <summary>
/// The pixels of a picture on their way to the graphics card, with copies of half and quarter size, which look better when drawn small.
/// Their memory goes back to the system at once, and the collector never sees it.
/// </summary>
sealed unsafe class PagePixels : IDisposable
{
    internal const int Sizes = 3;

    const uint Even = 0x00FF00FF;

    readonly int width, height;
    readonly uint*[] starts = new uint*[Sizes];

    internal PagePixels(int width, int height)
    {
        this.width = width;
        this.height = height;
        for (var size = 0; size < Sizes; size++)
            starts[size] = (uint*)NativeMemory.Alloc((nuint)CountOf(size), sizeof(uint));
    }

    ~PagePixels() => Free();

    /// <summary>The colours of one size, 0 for the full one, row by row from the top.</summary>
    internal Span<uint> this[int size]
    {
        get
        {
            ObjectDisposedException.ThrowIf(starts[size] == null, this);
            return new(starts[size], CountOf(size));
        }
    }

    int CountOf(int size) => (width >> size) * (height >> size);

    internal bool HasFullSize => starts[0] != null;

    /// <summary>Gives back most of the memory, where half the size is enough.</summary>
    internal void DropFullSize() => Free(0);

    /// <summary>Makes the smaller copies of the full size.</summary>
    internal void Shrink()
    {
        for (var size = 1; size < Sizes; size++)
            Halve(this[size - 1], width >> (size - 1), this[size], width >> size);
    }

    /// <summary>Each new pixel is the mean of four.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Halve(ReadOnlySpan<uint> from, int width, Span<uint> to, int newWidth)
    {
        for (var y = 0; y < to.Length / newWidth; y++)
        {
            ReadOnlySpan<uint> upper = from.Slice(y * 2 * width, width), lower = from.Slice((y * 2 + 1) * width, width);
            var row = to.Slice(y * newWidth, newWidth);
            for (var x = 0; x < row.Length; x++)
            {
                // Two of the four bytes at a time, with room between them for the sums.
                uint a = upper[x * 2], b = upper[x * 2 + 1], c = lower[x * 2], d = lower[x * 2 + 1];
                var even = (a & Even) + (b & Even) + (c & Even) + (d & Even) + 0x00020002;
                var odd = (a >> 8 & Even) + (b >> 8 & Even) + (c >> 8 & Even) + (d >> 8 & Even) + 0x00020002;
                row[x] = even >> 2 & Even | (odd >> 2 & Even) << 8;
            }
        }
    }

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    void Free()
    {
        for (var size = 0; size < Sizes; size++)
            Free(size);
    }

    void Free(int size)
    {
        NativeMemory.Free(starts[size]);
        starts[size] = null;
    }
}
