using System.Buffers;
using System.IO.MemoryMappedFiles;
using HarfBuzzSharp;
using SkiaSharp;

namespace Orbolo.Engine;

/// <summary>
/// An opened typeface: HarfBuzz chooses and places its glyphs, and their
/// fields come from the content build or are made when first needed.
/// </summary>
sealed class FontFace
{
    /// <summary>HarfBuzz counts in this part of the font size.</summary>
    internal const float Unit = 1f / 65536;

    /// <summary>A file stays open: an engine that starts over takes the same.</summary>
    static readonly System.Collections.Concurrent.ConcurrentDictionary<string, Face> faces = new();

    readonly string path, folder;
    readonly FontFile? baked;
    readonly Dictionary<int, FontGlyph> bakedGlyphs = [];
    readonly HashSet<AtlasPage> unreadable = [];
    readonly Glyph?[] glyphs;
    SKFont? drawn;

    internal FontFace(string path, FontFile? baked, string folder)
    {
        this.path = path;
        this.baked = baked;
        this.folder = folder;
        if (!File.Exists(path))
            throw new FileNotFoundException($"The typeface {path} is missing.");
        var face = faces.GetOrAdd(path, Read);
        Shaper = new Font(face);
        Shaper.SetScale(65536, 65536);
        Shaper.SetFunctionsOpenType();
        glyphs = new Glyph?[face.GlyphCount];
        foreach (var glyph in baked?.Glyphs ?? [])
            bakedGlyphs[glyph.Id] = glyph;
        CapHeight = Shaper.TryGetGlyph('H', out var capital) && Shaper.TryGetGlyphExtents(capital, out var extents)
            ? extents.YBearing * Unit
            : .7f;
    }

    internal Font Shaper { get; }

    /// <summary>As a part of the font size.</summary>
    internal float CapHeight { get; }

    internal bool HasGlyph(int character) => Shaper.TryGetGlyph((uint)character, out var glyph) && glyph != 0;

    /// <summary>Where the glyph lies in the atlas.</summary>
    internal Glyph GlyphOf(int id)
    {
        if ((uint)id >= (uint)glyphs.Length)
            return Glyph.Empty;
        return glyphs[id] ??= (bakedGlyphs.TryGetValue(id, out var known) ? Take(known) : null) ?? Make(id);
    }

    static Face Read(string path)
    {
        using var blob = Map(path);
        blob.MakeImmutable();
        var face = new Face(blob, 0);
        return face.GlyphCount > 0 ? face : throw new InvalidDataException($"{path} isn't a typeface.");
    }

    /// <summary>
    /// Only what is used of the file takes memory: a typeface for Chinese has megabytes, of which most texts need nothing.
    /// </summary>
    static unsafe Blob Map(string path)
    {
        var length = new FileInfo(path).Length;
        if (length == 0)
            throw new InvalidDataException($"{path} is empty.");
        var file = MemoryMappedFile.CreateFromFile(path, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
        var view = file.CreateViewAccessor(0, length, MemoryMappedFileAccess.Read);
        byte* start = null;
        view.SafeMemoryMappedViewHandle.AcquirePointer(ref start);
        return new((nint)start, checked((int)length), MemoryMode.ReadOnly, () =>
        {
            view.SafeMemoryMappedViewHandle.ReleasePointer();
            view.Dispose();
            file.Dispose();
        });
    }

    /// <summary>Null when the page can't be read; then the glyph is made like those that aren't on any.</summary>
    Glyph? Take(FontGlyph known)
    {
        var page = baked!.Pages[known.Page];
        if (unreadable.Contains(page))
            return null;
        // Only the rows that it lies in: a whole page is a million bytes, too much to read in the middle of a frame.
        var rows = ArrayPool<byte>.Shared.Rent(known.Height * page.Width);
        if (!Read(page, known.Y, rows.AsSpan(0, known.Height * page.Width)))
            return null;
        var field = new byte[known.Width * known.Height];
        for (var row = 0; row < known.Height; row++)
            rows.AsSpan(row * page.Width + known.X, known.Width).CopyTo(field.AsSpan(row * known.Width));
        ArrayPool<byte>.Shared.Return(rows);
        return GlyphAtlas.Add(field, known.Width, known.Height, known.Left, known.Top);
    }

    /// <summary>The file isn't kept open, because the content may be built while the game runs.</summary>
    bool Read(AtlasPage page, int firstRow, Span<byte> rows)
    {
        var path = Path.Combine(folder, page.File);
        try
        {
            using var file = File.OpenHandle(path);
            if (RandomAccess.Read(file, rows, firstRow * page.Width) == rows.Length)
                return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { }
        unreadable.Add(page);
        EngineLog.Error($"The letters in {path} can't be read, so texts appear more slowly. Build the content again.");
        return false;
    }

    Glyph Make(int id)
    {
        if (drawn is null)
        {
            var face = SKTypeface.FromFile(path) ?? throw new InvalidDataException($"The typeface {path} can't be drawn.");
            drawn = GlyphField.Font(face);
        }
        var outline = drawn.GetGlyphPath((ushort)id);
        return outline is null || outline.IsEmpty ? Glyph.Empty : GlyphWork.Add(outline);
    }
}
