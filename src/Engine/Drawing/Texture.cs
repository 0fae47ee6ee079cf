using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Orbolo.Engine;

public enum TextureForm
{
    /// <summary>Red, green, blue, alpha, with the colours multiplied by alpha.</summary>
    Colour,

    /// <summary>One byte a pixel; shaders read it as red.</summary>
    Single,
}

/// <summary>Pixels that can be drawn. Rows run from the top down; a uv of (0, 0) is the upper left corner.</summary>
public sealed class Texture
{
    readonly Func<byte[]>? read;
    Task<byte[][]>? reading;

    // The full picture and, for pictures that may be drawn small, copies in half and in quarter size.
    byte[][]? sizes;

    public Texture(string name, int width, int height, TextureForm form = TextureForm.Colour)
    {
        Name = name;
        Width = width;
        Height = height;
        Form = form;
        sizes = [new byte[width * height * BytesPerPixel]];
    }

    /// <summary>Pixels that are read when they are first needed, or on a worker after <see cref="Prepare"/>.</summary>
    internal Texture(string name, int width, int height, TextureForm form, Func<byte[]> read)
    {
        Name = name;
        Width = width;
        Height = height;
        Form = form;
        this.read = read;
    }

    /// <summary>A texture that is drawn into; its pixels are only on the graphics card.</summary>
    internal Texture(string name, int width, int height, bool isTarget)
    {
        Name = name;
        Width = width;
        Height = height;
        IsTarget = isTarget;
    }

    /// <summary>The graphics card's numbers of textures that nobody knows any more.</summary>
    internal static readonly ConcurrentQueue<uint> Lost = new();

    ~Texture()
    {
        if (Handle != 0) Lost.Enqueue(Handle);
    }

    /// <summary>One white pixel, for plain areas.</summary>
    public static readonly Texture White = OfColours("white", 1, 1, [0xFFFFFFFF]);

    public string Name { get; }

    public int Width { get; }

    public int Height { get; }

    public TextureForm Form { get; }

    /// <summary>Goes on from the other edge where a uv leaves the picture, for pictures that scroll.</summary>
    public bool Repeats { get; init; }

    public int BytesPerPixel => Form == TextureForm.Colour ? 4 : 1;

    public static Texture OfColours(string name, int width, int height, ReadOnlySpan<uint> colours)
    {
        var texture = new Texture(name, width, height);
        MemoryMarshal.AsBytes(colours).CopyTo(texture.Pixels);
        return texture;
    }

    /// <summary>Replaces a part, given row by row without gaps. Several changes in one frame travel together.</summary>
    public void Write(int x, int y, int width, int height, ReadOnlySpan<byte> part)
    {
        var all = Pixels;
        var row = width * BytesPerPixel;
        for (var i = 0; i < height; i++)
            part.Slice(i * row, row).CopyTo(all.AsSpan(((y + i) * Width + x) * BytesPerPixel));
        FirstChanged = Math.Min(FirstChanged, y);
        LastChanged = Math.Max(LastChanged, y + height - 1);
    }

    /// <summary>All pixels as they are drawn, row by row from the top.</summary>
    public ReadOnlySpan<byte> Read() => Pixels;

    internal byte[] Pixels => (sizes ??= reading is null ? WithCopies(read!()) : reading.GetAwaiter().GetResult())[0];

    /// <summary>Begins to read the pixels, because they will soon be drawn.</summary>
    internal void Prepare()
    {
        if (DrawRunner.Gpu is not null && read is not null && sizes is null && Handle == 0) reading ??= Task.Run(() => WithCopies(read()));
    }

    /// <summary>Nobody has to wait for its pixels.</summary>
    internal bool IsRead => sizes is not null || reading?.IsCompleted == true;

    /// <summary>Each size for the graphics card, the full one first.</summary>
    internal byte[][] SizesToSend()
    {
        var full = Pixels;
        return LastChanged < 0 && sizes!.Length > 1 ? sizes : sizes = WithCopies(full);
    }

    byte[][] WithCopies(byte[] full)
    {
        if (!HasSmallerCopies) return [full];
        var half = Halve(full, Width, Height);
        return [full, half, Halve(half, Width / 2, Height / 2)];
    }

    /// <summary>Each new pixel is the mean of four.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static byte[] Halve(byte[] from, int width, int height)
    {
        int newWidth = width / 2, newHeight = height / 2;
        var to = new byte[newWidth * newHeight * 4];
        var old = MemoryMarshal.Cast<byte, uint>(from.AsSpan());
        var made = MemoryMarshal.Cast<byte, uint>(to.AsSpan());
        for (var y = 0; y < newHeight; y++)
        {
            ReadOnlySpan<uint> upper = old.Slice(y * 2 * width, width), lower = old.Slice((y * 2 + 1) * width, width);
            var row = made.Slice(y * newWidth, newWidth);
            for (var x = 0; x < row.Length; x++)
            {
                // Two of the four bytes at a time, with room between them for the sums.
                uint a = upper[x * 2], b = upper[x * 2 + 1], c = lower[x * 2], d = lower[x * 2 + 1];
                var even = (a & Even) + (b & Even) + (c & Even) + (d & Even) + 0x00020002;
                var odd = (a >> 8 & Even) + (b >> 8 & Even) + (c >> 8 & Even) + (d >> 8 & Even) + 0x00020002;
                row[x] = even >> 2 & Even | (odd >> 2 & Even) << 8;
            }
        }
        return to;
    }

    const uint Even = 0x00FF00FF;

    /// <summary>The rows that changed since they last went to the graphics card.</summary>
    internal int FirstChanged { get; set; } = int.MaxValue;

    internal int LastChanged { get; set; } = -1;

    /// <summary>The graphics card's number for it; 0 before the first drawing.</summary>
    internal uint Handle { get; set; }

    /// <summary>The frame in which it was last drawn.</summary>
    internal long DrawnAt { get; set; }

    internal bool CanBeReadAgain => read is not null && Form == TextureForm.Colour;

    internal bool IsTarget { get; }

    /// <summary>Pictures keep copies of half and quarter size, which look better when drawn small.</summary>
    internal bool HasSmallerCopies => Form == TextureForm.Colour && !IsTarget && Width > 4 && Height > 4;

    /// <summary>The graphics card has everything. Pixels that can be read again aren't kept twice.</summary>
    internal void MarkSent()
    {
        (FirstChanged, LastChanged) = (int.MaxValue, -1);
        if (read is not null) (sizes, reading) = (null, null);
    }

    public override string ToString() => $"{Name} ({Width} x {Height})";
}
