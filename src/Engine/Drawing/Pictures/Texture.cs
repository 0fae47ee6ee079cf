using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Orbolo.Engine;

public enum TextureForm
{
    /// <summary>Red, green, blue, alpha, with the colours multiplied by alpha.</summary>
    Colour,

    /// <summary>One byte a pixel; shaders read it as red.</summary>
    Single,
}

/// <summary>Fills in all colours of a picture, row by row from the top.</summary>
delegate void PixelReader(Span<uint> colours);

/// <summary>Pixels that can be drawn. Rows run from the top down; a uv of (0, 0) is the upper left corner.</summary>
public sealed class Texture
{
    readonly PixelReader? read;
    Task<PagePixels>? reading;
    byte[]? pixels;
    bool wasSentFine;

    public Texture(string name, int width, int height, TextureForm form = TextureForm.Colour)
    {
        Name = name;
        Width = width;
        Height = height;
        Form = form;
        pixels = new byte[width * height * BytesPerPixel];
    }

    /// <summary>Colours that are read when they are first needed, or on a worker after <see cref="Prepare"/>.</summary>
    internal Texture(string name, int width, int height, PixelReader read)
    {
        Name = name;
        Width = width;
        Height = height;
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
        if (Handle != 0)
            Lost.Enqueue(Handle);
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

    internal byte[] Pixels => pixels ??= ReadAll();

    byte[] ReadAll()
    {
        var all = GC.AllocateUninitializedArray<byte>(Width * Height * BytesPerPixel);
        read!(MemoryMarshal.Cast<byte, uint>(all.AsSpan()));
        return all;
    }

    /// <summary>
    /// Begins to read the pixels, because they will soon be drawn. False when there is nothing to read, or when it isn't seen yet
    /// and enough others wait already.
    /// </summary>
    internal bool Prepare(bool isSeen = true)
    {
        if (DrawRunner.Gpu is null || read is null || pixels is not null || reading is not null || Handle != 0 && !IsTooCoarse
            || !HasSmallerCopies || !isSeen && PagesInWaiting.IsFull)
            return false;
        IsFine |= !DrawRunner.Gpu.IsSoftware;
        reading = Task.Run(ToSizes);
        PagesInWaiting.Add(this);
        return true;
    }

    /// <summary>Nobody has to wait for its pixels.</summary>
    internal bool IsRead => pixels is not null || reading?.IsCompleted == true;

    PagePixels ToSizes()
    {
        var sizes = new PagePixels(Width, Height);
        if (pixels is null)
            read!(sizes[0]);
        else
            MemoryMarshal.Cast<byte, uint>(pixels.AsSpan()).CopyTo(sizes[0]);
        sizes.Shrink();
        if (!IsFine)
            sizes.DropFullSize();
        return sizes;
    }

    /// <summary>All sizes for the graphics card. Whoever takes them frees them.</summary>
    internal PagePixels TakeSizes()
    {
        var sizes = reading?.GetAwaiter().GetResult();
        reading = null;
        if (sizes is not null && (sizes.HasFullSize || !IsFine))
            return sizes;
        // Nobody has read it, or its full size wasn't needed then.
        sizes?.Dispose();
        return ToSizes();
    }

    /// <summary>Waits for a worker that reads it.</summary>
    internal void Await() => reading?.Wait();

    /// <summary>Whether pixels lie ready that nothing has drawn yet.</summary>
    internal bool IsWaiting => reading is not null;

    /// <summary>Frees what was read in vain; it is read again when it is drawn after all. False while it is still being read.</summary>
    internal bool Forget()
    {
        if (reading is { IsCompleted: false })
            return false;
        if (reading is { IsCompletedSuccessfully: true })
            reading.Result.Dispose();
        reading = null;
        return true;
    }

    /// <summary>The rows that changed since they last went to the graphics card.</summary>
    internal int FirstChanged { get; set; } = int.MaxValue;

    internal int LastChanged { get; set; } = -1;

    /// <summary>The graphics card's number for it; 0 before the first drawing.</summary>
    internal uint Handle { get; set; }

    /// <summary>Its full size is to be seen. Until then, half of it is enough: see <see cref="FineSize"/>.</summary>
    internal bool IsFine { get; set; }

    /// <summary>The frames between which it was seen large.</summary>
    internal (long Since, long Last) SeenLarge { get; set; }

    /// <summary>The graphics card only has half the size, and that is no longer enough.</summary>
    internal bool IsTooCoarse => IsFine && !wasSentFine && Handle != 0;

    /// <summary>What the graphics card holds of it, with the smaller copies.</summary>
    internal int SentPixels => Width * Height * (!HasSmallerCopies ? 16 : wasSentFine ? 21 : 5) / 16;

    /// <summary>The frame in which it was last drawn.</summary>
    internal long DrawnAt { get; set; }

    internal bool CanBeReadAgain => read is not null && Form == TextureForm.Colour;

    internal bool IsTarget { get; }

    /// <summary>Pictures keep copies of half and quarter size, which look better when drawn small.</summary>
    internal bool HasSmallerCopies => Form == TextureForm.Colour && !IsTarget && Width > 4 && Height > 4;

    /// <summary>The graphics card has everything. Pixels that can be read again aren't kept twice.</summary>
    internal void MarkSent()
    {
        FirstChanged = int.MaxValue;
        LastChanged = -1;
        if (read is not null)
            pixels = null;
        wasSentFine = IsFine;
    }

    public override string ToString() => $"{Name} ({Width} x {Height})";
}
