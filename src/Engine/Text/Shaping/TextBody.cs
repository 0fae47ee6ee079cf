/*
 * Turns a text into a list of glyphs and pictures in reading order, with measures that are parts
 * of the font size. Read drives it all: the tag reader yields plain characters and styles, Bidi
 * gives each character a level, and ChooseFonts gives each a font. The text is then cut into runs
 * that can be shaped together, and every run, picture and line end goes into Letters through Add.
 * FindBreaks comes last because it compares neighbouring letters. The font size comes in only with
 * Break, which can therefore lay out the same letters again at another size. The static working
 * arrays and the buffer are shared by all bodies and overwritten by the next text.
 */
using Buffer = HarfBuzzSharp.Buffer;

namespace Orbolo.Engine;

/// <summary>A glyph or picture of a text. Its measures are parts of its size.</summary>
struct Letter
{
    /// <summary>Index in the text without tags.</summary>
    internal int Char;
    /// <summary>
    /// Index into the tag reader's Styles, from which size, boldness and line height are looked up.
    /// </summary>
    internal ushort Style;
    internal byte Level;
    /// <summary>
    /// EndsLine is set only for a line feed. FindBreaks fills the last two for all letters but the
    /// final one, which keeps false.
    /// </summary>
    internal bool IsSpace, EndsLine, CanBreakAfter, IsInPhrase;
    internal Glyph Glyph;
    internal Sprite? Picture;
    /// <summary>
    /// Multiplied by the style's size when used: an advance of .55 at size 40 takes 22 units,
    /// before letter spacing.
    /// </summary>
    internal float Advance, OffsetX, OffsetY;
}

/// <summary>A text as glyphs, in the order in which it is read, before it has a size. Its memory is used again for the next text.</summary>
sealed partial class TextBody
{
    static readonly Buffer buffer = new();
    /// <summary>
    /// The value 0 turns standard ligatures off, so this feature doesn't join f and i into one
    /// glyph.
    /// </summary>
    static readonly HarfBuzzSharp.Feature[] features = [new(new HarfBuzzSharp.Tag('l', 'i', 'g', 'a'), 0)];
    /// <summary>
    /// Code points already warned about, shared by all texts, so that each is logged once.
    /// </summary>
    static readonly HashSet<int> missing = [];

    // Only needed while a text is read, one after the other.
    static readonly List<FontAsset> fonts = [];
    /// <summary>
    /// Both are indexed by character of the current text and grow together; fontOf holds an index
    /// into fonts.
    /// </summary>
    static byte[] levels = new byte[64], fontOf = new byte[64];

    readonly TagReader tags = new();

    /// <summary>
    /// Often longer than the text; entries from Count on are left over and must not be read.
    /// </summary>
    internal Letter[] Letters = [];

    internal int Count;

    internal TagReader Tags => tags;

    internal float CapHeight { get; private set; } = .7f;

    internal void Read(ReadOnlySpan<char> text, FontAsset font, bool readsTags, bool isRightToLeft, IReadOnlyList<Sprite>? sprites)
    {
        // Must come first, since all that follows works on the characters, count and styles found
        // here.
        tags.Read(text, readsTags);
        Count = 0;
        fonts.Clear();
        fonts.Add(font);
        CapHeight = font.Face?.CapHeight ?? .7f;
        if (levels.Length < tags.Count)
        {
            levels = new byte[tags.Count * 2];
            fontOf = new byte[tags.Count * 2];
        }
        if (Letters.Length < tags.Count)
            Letters = new Letter[RoomFor(tags.Count)];
        var plain = tags.Chars.AsSpan(0, tags.Count);
        Bidi.Resolve(plain, levels.AsSpan(0, tags.Count), isRightToLeft);
        ChooseFonts(plain);
        for (var i = 0; i < plain.Length;)
        {
            if (plain[i] == '\n')
            {
                // A line end is a letter without advance, so that Break can close the line at it.
                Add(new() { Char = i, Style = TagReader.StyleOf[i], EndsLine = true, IsSpace = true, Glyph = Glyph.Empty });
                i++;
                continue;
            }
            if (plain[i] == TagReader.Picture)
            {
                AddPicture(i, sprites);
                i++;
                continue;
            }
            var end = i + 1;
            // A run ends where direction, font or glyph measures change. A mere change of colour
            // doesn't end it, so shaping goes on across it.
            while (end < plain.Length && plain[end] != '\n' && plain[end] != TagReader.Picture
                && levels[end] == levels[i] && fontOf[end] == fontOf[i] && HasSameGlyphs(i, end))
                end++;
            Shape(i, end);
            i = end;
        }
        FindBreaks(plain);
    }

    /// <summary>
    /// Compares just what alters shaping or measures. Shape takes boldness from the first character
    /// of a run, so a new style property that changes widths belongs here too.
    /// </summary>
    bool HasSameGlyphs(int a, int b)
    {
        if (TagReader.StyleOf[a] == TagReader.StyleOf[b])
            return true;
        TextStyle first = tags.Styles[TagReader.StyleOf[a]], second = tags.Styles[TagReader.StyleOf[b]];
        return first.Size == second.Size && first.IsFixedSize == second.IsFixedSize && first.IsBold == second.IsBold;
    }

    /// <summary>In steps, so that counters and the rows of a list seldom need new memory for the next text.</summary>
    internal static int RoomFor(int length)
    {
        const int Step = 16;
        // Always more than the length asked for: 15 gives 16, and 16 gives 32.
        return (length / Step + 1) * Step;
    }

    /// <summary>
    /// The reference points into the present array, so it is stale once a later call enlarges
    /// Letters.
    /// </summary>
    ref Letter Add(in Letter letter)
    {
        // Shaping can yield more glyphs than characters, so the room made in Read may not be
        // enough.
        if (Count == Letters.Length)
            Array.Resize(ref Letters, RoomFor(Count + 1));
        Letters[Count] = letter;
        return ref Letters[Count++];
    }

    void AddPicture(int at, IReadOnlyList<Sprite>? sprites)
    {
        var index = tags.Styles[TagReader.StyleOf[at]].Sprite;
        // An emoji's picture goes first. A label's own list, if given, is used instead of the
        // common table, even when it lacks the index.
        var picture = tags.Styles[TagReader.StyleOf[at]].Emoji
            ?? (sprites is not null ? sprites.ElementAtOrDefault(index)
                : TextTags.Pictures.TryGetValue(index, out var name) ? Sprites.Get(name)
                : null);
        // As high as the line, and as wide as its proportions make it.
        var width = picture is null ? 1 : picture.Size.X / Math.Max(picture.Size.Y, 1e-6f) * PictureHeight;
        // A picture of 64 x 32 gets 2 x 1.1 + .08 = 2.28; a missing one gets 1.08.
        Add(new()
        {
            Char = at,
            Style = TagReader.StyleOf[at],
            Level = levels[at],
            Picture = picture ?? Sprites.Missing,
            Glyph = Glyph.Empty,
            Advance = width + PictureGap,
        });
    }

    /// <summary>The height of a picture in the text, as a part of the font size.</summary>
    internal const float PictureHeight = 1.1f;

    /// <summary>Between a picture and what follows it, as a part of the font size.</summary>
    internal const float PictureGap = .08f;

    /// <summary>The first font that has a whole word shows it, so that a word never mixes two.</summary>
    void ChooseFonts(ReadOnlySpan<char> text)
    {
        // Zero means the first font, so the early return below leaves the whole text with it.
        fontOf.AsSpan(0, text.Length).Clear();
        var font = fonts[0];
        if (font.Face is null || Covers(font.Face, text))
            return;
        font.AddHelpers(fonts);
        for (var start = 0; start < text.Length;)
        {
            var end = start;
            while (end < text.Length && !char.IsWhiteSpace(text[end]))
                end++;
            if (end == start)
            {
                // A blank takes the font of the character before it, so that it doesn't start a
                // new run.
                if (start > 0)
                    fontOf[start] = fontOf[start - 1];
                start++;
                continue;
            }
            var word = text[start..end];
            var chosen = 0;
            while (chosen < fonts.Count && !Covers(fonts[chosen].Face!, word))
                chosen++;
            if (chosen < fonts.Count)
                fontOf.AsSpan(start, word.Length).Fill((byte)chosen);
            else
                ChooseByLetter(text, start, end);
            start = end;
        }
    }

    /// <summary>
    /// For a word that no single font covers. A character that no font has keeps index 0 and
    /// becomes a box in Shape.
    /// </summary>
    void ChooseByLetter(ReadOnlySpan<char> text, int start, int end)
    {
        for (var i = start; i < end; i++)
        {
            var size = char.IsHighSurrogate(text[i]) && i + 1 < end ? 2 : 1;
            for (var k = 0; k < fonts.Count; k++)
                if (Covers(fonts[k].Face!, text.Slice(i, size)))
                {
                    fontOf.AsSpan(i, size).Fill((byte)k);
                    break;
                }
            // Steps over the second half of a surrogate pair, which has to get the same font as
            // the first.
            i += size - 1;
        }
    }

    /// <summary>
    /// Reads surrogate pairs as one code point and passes over unseen characters, so a text of
    /// nothing else counts as covered.
    /// </summary>
    static bool Covers(FontFace face, ReadOnlySpan<char> text)
    {
        for (var i = 0; i < text.Length; i++)
        {
            int code = text[i];
            if (char.IsHighSurrogate(text[i]) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1]))
                code = char.ConvertToUtf32(text[i], text[++i]);
            if (!IsUnseen(code) && !face.HasGlyph(code))
                return false;
        }
        return true;
    }

    /// <summary>Characters that steer others and need no glyph.</summary>
    static bool IsUnseen(int code) =>
        code is < 32 or TagReader.Picture or (>= 0x200B and <= 0x200F) or (>= 0x202A and <= 0x202E)
            or (>= 0x2060 and <= 0x2069) or (>= 0xFE00 and <= 0xFE0F) or 0xFEFF or 0xAD or 0xA0;

    /// <summary>How much wider on each side bold strokes are, as a part of the font size.</summary>
    internal const float BoldGrowth = .015f;

    void Shape(int start, int end)
    {
        var face = fonts[fontOf[start]].Face;
        if (face is null)
        {
            ShapeBoxes(start, end);
            return;
        }
        buffer.ClearContents();
        // The whole text is handed over as context with the run marked in it, so cluster values
        // are indices into the whole text.
        buffer.AddUtf16(tags.Chars.AsSpan(0, tags.Count), start, end - start);
        buffer.GuessSegmentProperties();
        var isBackward = levels[start] == 1;
        // Set after the guess, so that the level from Bidi decides the direction.
        buffer.Direction = isBackward ? HarfBuzzSharp.Direction.RightToLeft : HarfBuzzSharp.Direction.LeftToRight;
        face.Shaper.Shape(buffer, features);
        var glyphs = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        // Bold adds 2 x .015 = .03 to the advance, and half of that as offset keeps the glyph
        // centred in it.
        var widened = tags.Styles[TagReader.StyleOf[start]].IsBold ? 2 * BoldGrowth : 0;
        for (var k = 0; k < glyphs.Length; k++)
        {
            // HarfBuzz returns right-to-left runs in visual order; walking from the end restores
            // reading order.
            var i = isBackward ? glyphs.Length - 1 - k : k;
            var at = (int)glyphs[i].Cluster;
            // After shaping, Codepoint holds a glyph index, and 0 means that the font has none.
            var glyph = glyphs[i].Codepoint == 0 ? MissingAt(at) : face.GlyphOf((int)glyphs[i].Codepoint);
            Add(new()
            {
                Char = at, Style = TagReader.StyleOf[at], Level = levels[at], IsSpace = char.IsWhiteSpace(tags.Chars[at]), Glyph = glyph,
                Advance = ReferenceEquals(glyph, GlyphAtlas.Box) ? .55f : places[i].XAdvance * FontFace.Unit + widened,
                OffsetX = places[i].XOffset * FontFace.Unit + widened / 2, OffsetY = places[i].YOffset * FontFace.Unit,
            });
        }
    }

    Glyph MissingAt(int at)
    {
        int code = tags.Chars[at];
        if (char.IsHighSurrogate(tags.Chars[at]) && at + 1 < tags.Count && char.IsLowSurrogate(tags.Chars[at + 1]))
            code = char.ConvertToUtf32(tags.Chars[at], tags.Chars[at + 1]);
        // Steering characters stay invisible and cause no warning.
        if (IsUnseen(code))
            return Glyph.Empty;
        if (missing.Add(code))
            EngineLog.Warning($"No font has a glyph for U+{code:X4}; a box stands for it. {fonts[0].Name} was asked first.");
        return GlyphAtlas.Box;
    }

    /// <summary>
    /// Without a face nothing can be shaped, so fixed widths stand in and the text still takes up
    /// room and breaks into lines.
    /// </summary>
    void ShapeBoxes(int start, int end)
    {
        for (var i = start; i < end; i++)
        {
            var isSpace = char.IsWhiteSpace(tags.Chars[i]);
            Add(new()
            {
                Char = i,
                Style = TagReader.StyleOf[i],
                Level = levels[i],
                IsSpace = isSpace,
                Glyph = isSpace ? Glyph.Empty : GlyphAtlas.Box,
                Advance = isSpace ? .25f : .55f,
            });
        }
    }
}
