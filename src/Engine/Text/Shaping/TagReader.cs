/*
 * Splits a marked-up text into plain characters, a list of styles, and for each character the
 * index of its style. Read walks through the text once and carries the current style index along;
 * Take judges what stands between angle brackets, Open and Close move to another style, and Keep
 * stores each new combination. The list of open tags and StyleOf are shared by all readers, so
 * StyleOf must be used before any reader reads again, while Chars, Styles and Links stay with
 * their own reader.
 */
using System.Globalization;

namespace Orbolo.Engine;

/// <summary>
/// Takes the tags out of a text and notes what they say. A tag that nobody opened is left out, one that nobody closed
/// holds to the end, and what is no tag at all stays in the text.
/// </summary>
sealed class TagReader
{
    /// <summary>
    /// None makes a tag stay in the text as it was written. Ignored tags are known and taken out,
    /// but change nothing.
    /// </summary>
    enum Kind { None, Colour, Size, Bold, Underline, Material, Link, LineHeight, NoParse, Ignored }

    /// <summary>Only needed while a text is read, one after the other.</summary>
    static readonly List<(Kind Kind, int Before)> open = [];

    /// <summary>The text without its tags; a picture is one character.</summary>
    internal char[] Chars = [];

    /// <summary>Index of each character's style, until the next text is read.</summary>
    internal static ushort[] StyleOf { get; private set; } = new ushort[64];

    /// <summary>
    /// How much of Chars is in use; beyond it may stand remains of a longer text.
    /// </summary>
    internal int Count;

    /// <summary>Nearly all texts have only one.</summary>
    internal readonly List<TextStyle> Styles = new(1);

    /// <summary>
    /// A style's Link is an index into this list.
    /// </summary>
    internal readonly List<string> Links = [];

    /// <summary>The stand-in for a picture.</summary>
    internal const char Picture = '\uFFFC';

    internal void Read(ReadOnlySpan<char> text, bool readsTags)
    {
        Count = 0;
        open.Clear();
        Links.Clear();
        Styles.Clear();
        Styles.Add(TextStyle.Plain);
        // The result is never longer than the text, as a tag or an emoji leaves one character at
        // most. So Add needs no check of its own.
        if (Chars.Length < text.Length)
            Chars = new char[TextBody.RoomFor(text.Length)];
        if (StyleOf.Length < text.Length)
            StyleOf = new ushort[text.Length * 2];
        ushort style = 0;
        var isLiteral = false;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '<' && readsTags)
            {
                // At least one character must stand between the brackets, which Take relies on
                // when it looks at the first. If Take refuses, only the opening bracket is kept as
                // text and reading goes on right after it, so a real tag further on is still
                // found.
                var length = text[i..].IndexOf('>');
                if (length > 1 && Take(text.Slice(i + 1, length - 1), ref style, ref isLiteral))
                {
                    i += length;
                    continue;
                }
            }
            // Emoji become pictures even where tags are not read. Other surrogate pairs are added
            // one half at a time, and carriage returns are dropped, so that a Windows line end
            // counts as one break.
            System.Text.Rune.DecodeFromUtf16(text[i..], out var sign, out var size);
            if (TextTags.PictureOfEmoji(sign.Value) is { } emoji)
            {
                // The new style is for this one character; the current index stays as it was.
                Add(Picture, Keep(Styles[style] with { Emoji = emoji }));
                i += size - 1;
            }
            else if (text[i] != '\r')
                Add(text[i], style);
        }
    }

    void Add(char character, ushort style)
    {
        Chars[Count] = character;
        StyleOf[Count++] = style;
    }

    /// <summary>False when this is no tag.</summary>
    bool Take(ReadOnlySpan<char> tag, ref ushort style, ref bool isLiteral)
    {
        // Until noparse is closed, all other tags are refused and so stay visible.
        if (isLiteral)
        {
            if (!Is(tag, "/noparse"))
                return false;
            isLiteral = false;
            return true;
        }
        if (tag[0] == '/')
        {
            var closed = KindOf(tag[1..]);
            if (closed == Kind.None)
                return false;
            Close(closed, ref style);
            return true;
        }
        // A bare #FF0000 is short for color=#FF0000, and is closed by /color.
        if (tag[0] == '#')
            return Open("color", tag, ref style);

        // Spaces around the equals sign and quotes around the value do not matter: color = "red"
        // gives color and red.
        var equals = tag.IndexOf('=');
        var name = equals < 0 ? tag : tag[..equals].TrimEnd();
        var value = equals < 0 ? default : tag[(equals + 1)..].Trim().Trim('"');
        if (Is(name, "br"))
        {
            Add('\n', style);
            return true;
        }
        if (Is(name, "noparse"))
            return isLiteral = true;
        // The name is all that stands before the equals sign, so sprite name="coin" arrives here
        // as two words.
        if (Is(name, "sprite name"))
            return AddSprite(value, style);
        if (Is(name, "sprite"))
            return AddSprite(tag, value, style);
        return Open(name, value, ref style);
    }

    /// <summary>Changes the style until the tag is closed. False when it means nothing.</summary>
    bool Open(ReadOnlySpan<char> name, ReadOnlySpan<char> value, ref ushort style)
    {
        var kind = KindOf(name);
        var now = Styles[style];
        switch (kind)
        {
            case Kind.None:
                return false;
            case Kind.Colour when TryColour(value, out var colour):
                now.Colour = colour;
                break;
            case Kind.Colour when !Is(name, "color") && TextTags.Colours.TryGetValue(value.ToString(), out var named):
                now.Colour = named;
                break;
            case Kind.LineHeight when value is [.. var digits, '%'] && float.TryParse(digits, CultureInfo.InvariantCulture, out var part):
                now.LineHeight = Math.Clamp(part / 100, .1f, 10);
                break;
            case Kind.Size when TrySize(value, ref now):
                break;
            // Reached when the value could not be read by the cases above; the tag then stays in
            // the text.
            case Kind.Colour or Kind.Size or Kind.LineHeight:
                return false;
            case Kind.Bold:
                now.IsBold = true;
                break;
            case Kind.Underline:
                now.IsUnderlined = true;
                break;
            case Kind.Material:
                now.Material = Assets.Load<Material>(value.ToString()) ?? now.Material;
                break;
            case Kind.Link:
                now.Link = Links.Count;
                Links.Add(value.ToString());
                break;
        }
        // Remembers the style from before the tag, where Close finds the value to give back.
        open.Add((kind, style));
        style = Keep(now);
        return true;
    }

    /// <summary>Gives back what the tag had changed, whatever other tags are open.</summary>
    void Close(Kind kind, ref ushort style)
    {
        // The last opened tag of the kind is closed, and only its own property goes back. After
        // color=red, b and /color, the text is still bold but has its former colour; a later /b
        // takes just the boldness away. If none is open, nothing changes, and Take still removes
        // the tag.
        for (var i = open.Count - 1; i >= 0; i--)
        {
            if (open[i].Kind != kind)
                continue;
            TextStyle before = Styles[open[i].Before], now = Styles[style];
            open.RemoveAt(i);
            style = Keep(kind switch
            {
                Kind.Colour => now with { Colour = before.Colour },
                Kind.Size => now with { Size = before.Size, IsFixedSize = before.IsFixedSize },
                Kind.Bold => now with { IsBold = before.IsBold },
                Kind.Underline => now with { IsUnderlined = before.IsUnderlined },
                Kind.Material => now with { Material = before.Material },
                Kind.Link => now with { Link = before.Link },
                Kind.LineHeight => now with { LineHeight = before.LineHeight },
                _ => now,
            });
            return;
        }
    }

    ushort Keep(in TextStyle style)
    {
        // Indices are ushort. Once 65535 styles are stored, any further one is dropped and the
        // last stored, 65534, is used in its place.
        if (Styles.Count == ushort.MaxValue)
            return ushort.MaxValue - 1;
        Styles.Add(style);
        return (ushort)(Styles.Count - 1);
    }

    /// <summary>
    /// Finds a picture by its name, ignoring case; an unknown name leaves the tag in the text.
    /// </summary>
    bool AddSprite(ReadOnlySpan<char> name, ushort style)
    {
        foreach (var (index, picture) in TextTags.Pictures)
        {
            if (!Is(name, picture))
                continue;
            Add(Picture, Keep(Styles[style] with { Sprite = index }));
            return true;
        }
        return false;
    }

    bool AddSprite(ReadOnlySpan<char> tag, ReadOnlySpan<char> value, ushort style)
    {
        // In sprite="sheet" index=3 the number after index= counts, not the first value. Only
        // plain digits are taken, and whether such a picture exists is not checked here.
        var inner = tag.IndexOf("index=");
        if (inner > 0)
            value = tag[(inner + 6)..].Trim('"');
        if (!int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var index))
            return false;
        Add(Picture, Keep(Styles[style] with { Sprite = index }));
        return true;
    }

    static bool TrySize(ReadOnlySpan<char> value, ref TextStyle style)
    {
        var isPart = value.EndsWith("%");
        if (isPart)
            value = value[..^1];
        if (!float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var size) || !float.IsFinite(size))
            return false;
        // Steps such as +5 are refused. The first character can be read without a check, as an
        // empty value has already failed to parse.
        if (!isPart && value[0] is '+' or '-')
            return false;
        // 150% is stored as 1.5 with IsFixedSize false, 30 as a fixed size of 30.
        style.Size = Math.Clamp(isPart ? size / 100 : size, 0, isPart ? 20 : 1000);
        style.IsFixedSize = !isPart;
        return true;
    }

    static bool TryColour(ReadOnlySpan<char> value, out Tint colour)
    {
        colour = Tint.White;
        if (value.Length > 0 && value[0] == '#')
        {
            if (value.Length is not (4 or 7 or 9)
                || !uint.TryParse(value[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var digits))
                return false;
            // Three digits are doubled, so #F80 becomes FF8800. With eight, the last two are the
            // opacity: #FF000080 is red at 128/255.
            colour = value.Length switch
            {
                4 => Tint.Hex((digits >> 8) * 0x110000 | (digits >> 4 & 15) * 0x1100 | (digits & 15) * 0x11),
                7 => Tint.Hex(digits),
                _ => Tint.Hex(digits >> 8, (digits & 255) / 255f),
            };
            return true;
        }
        foreach (var (name, known) in names)
            if (Is(value, name))
            {
                colour = known;
                return true;
            }
        return false;
    }

    /// <summary>
    /// Here green is the darker 008000, and lime is the full 00FF00.
    /// </summary>
    static readonly (string Name, Tint Colour)[] names =
    [
        ("white", Tint.White), ("black", Tint.Black), ("red", Tint.Hex(0xFF0000)), ("green", Tint.Hex(0x008000)),
        ("blue", Tint.Hex(0x0000FF)), ("yellow", Tint.Hex(0xFFFF00)), ("orange", Tint.Hex(0xFF8000)), ("purple", Tint.Hex(0xA020F0)),
        ("cyan", Tint.Hex(0x00FFFF)), ("magenta", Tint.Hex(0xFF00FF)), ("lime", Tint.Hex(0x00FF00)),
        ("grey", Tint.Hex(0x808080)), ("gray", Tint.Hex(0x808080)), ("lightblue", Tint.Hex(0xADD8E6)),
    ];

    /// <summary>
    /// Names of one kind close each other: /color also ends a style or gradient. Since br and
    /// sprite are handled in Take and are missing here, their closing forms stay in the text.
    /// </summary>
    static readonly (string Name, Kind Kind)[] kinds =
    [
        ("color", Kind.Colour), ("style", Kind.Colour), ("gradient", Kind.Colour), ("size", Kind.Size), ("line-height", Kind.LineHeight),
        ("b", Kind.Bold), ("u", Kind.Underline), ("material", Kind.Material), ("link", Kind.Link), ("noparse", Kind.NoParse),
        ("i", Kind.Ignored), ("s", Kind.Ignored), ("nobr", Kind.Ignored), ("align", Kind.Ignored), ("font", Kind.Ignored),
    ];

    static Kind KindOf(ReadOnlySpan<char> name)
    {
        foreach (var (known, kind) in kinds)
            if (Is(name, known))
                return kind;
        return Kind.None;
    }

    static bool Is(ReadOnlySpan<char> a, string b) => a.Equals(b, StringComparison.OrdinalIgnoreCase);
}
