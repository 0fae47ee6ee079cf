namespace Orbolo.Engine;

/// <summary>Letters that stand in one line.</summary>
struct TextLine
{
    internal int Start, End;

    /// <summary>Without the spaces at its end.</summary>
    internal float Width;

    /// <summary>The largest type in it.</summary>
    internal float Size;

    /// <summary>The room that it takes.</summary>
    internal float Height;

    /// <summary>Whether the text itself ends here, rather than the room.</summary>
    internal bool EndsParagraph;
}

sealed partial class TextBody
{
    /// <summary>The distance of lines, as a part of the font size. The capitals stand in the middle of it.</summary>
    internal const float LineHeight = 1.2f;

    internal TextLine[] Lines = new TextLine[1];

    internal int LineCount;

    /// <summary>Whether a word had to be cut to fit.</summary>
    internal bool CutsWords { get; private set; }

    internal bool IsJapanese { get; private set; }

    internal float Width { get; private set; }

    internal float Height { get; private set; }

    internal float AdvanceOf(in Letter letter, float fontSize, float letterSpacing) =>
        (letter.Advance + letterSpacing) * tags.Styles[letter.Style].SizeAt(fontSize);

    /// <summary>Breaks the text into lines no wider than this.</summary>
    internal void Break(float room, float fontSize, float letterSpacing, float lineSpacing, bool keepsPhrases = false)
    {
        LineCount = 0;
        CutsWords = false;
        int start = 0, breakAt = -1;
        float x = 0, inked = 0, inkedAtBreak = 0;
        for (var i = 0; i < Count; i++)
        {
            ref var letter = ref Letters[i];
            if (letter.EndsLine)
            {
                AddLine(start, i + 1, inked, fontSize, endsParagraph: true);
                start = i + 1;
                breakAt = -1;
                x = 0;
                inked = 0;
                continue;
            }
            x += AdvanceOf(letter, fontSize, letterSpacing);
            if (!letter.IsSpace)
            {
                if (x > room + .01f && i > start)
                {
                    if (breakAt < 0)
                    {
                        breakAt = StartOfCluster(i, start);
                        inkedAtBreak = inked;
                        CutsWords = true;
                    }
                    if (breakAt > start)
                    {
                        AddLine(start, breakAt, inkedAtBreak, fontSize, endsParagraph: false);
                        // Goes back to what moved to the next line.
                        i = breakAt - 1;
                        start = breakAt;
                        breakAt = -1;
                        x = 0;
                        inked = 0;
                        continue;
                    }
                }
                inked = x;
            }
            if (letter.CanBreakAfter && !(keepsPhrases && letter.IsInPhrase))
            {
                breakAt = i + 1;
                inkedAtBreak = inked;
            }
        }
        if (start < Count || Count == 0 || Letters[Count - 1].EndsLine)
            AddLine(start, Count, inked, fontSize, endsParagraph: true);
        Measure(lineSpacing * fontSize);
    }

    void Measure(float spacing)
    {
        Width = 0;
        Height = spacing * (LineCount - 1);
        for (var i = 0; i < LineCount; i++)
        {
            Width = Math.Max(Width, Lines[i].Width);
            Height += Lines[i].Height;
        }
    }

    int StartOfCluster(int at, int start)
    {
        while (at > start + 1 && Letters[at].Char == Letters[at - 1].Char)
            at--;
        return at;
    }

    void AddLine(int start, int end, float width, float fontSize, bool endsParagraph)
    {
        if (LineCount == Lines.Length)
            Array.Resize(ref Lines, LineCount * 2);
        var size = 0f;
        for (var i = start; i < end; i++)
            if (!Letters[i].EndsLine)
                size = Math.Max(size, tags.Styles[Letters[i].Style].SizeAt(fontSize));
        if (size == 0)
            size = fontSize;
        var height = size * LineHeight * (end > start ? tags.Styles[Letters[end - 1].Style].LineHeight : 1);
        Lines[LineCount++] = new() { Start = start, End = end, Width = width, Size = size, Height = height, EndsParagraph = endsParagraph };
    }

    /// <summary>
    /// Notes where a line may end: after spaces, after hyphens except in "3-ba", and between signs of scripts without spaces.
    /// </summary>
    void FindBreaks(ReadOnlySpan<char> text)
    {
        IsJapanese = false;
        foreach (var c in text)
            IsJapanese |= c is >= 'ぁ' and <= 'ヺ';
        for (var i = 0; i + 1 < Count; i++)
        {
            char c = text[Letters[i].Char], next = text[Letters[i + 1].Char];
            Letters[i].CanBreakAfter = c == '\u200B' || c != '\u00A0' && Letters[i].IsSpace && !Letters[i + 1].IsSpace
                || c is '-' or '\u2013' && char.IsLetter(next) && !(i > 0 && char.IsDigit(text[Letters[i - 1].Char]))
                || (IsIdeograph(c) || IsIdeograph(next)) && !Letters[i + 1].IsSpace
                    && Letters[i].Char != Letters[i + 1].Char && !MustStayWithLast(next) && !MustStayWithNext(c);
            Letters[i].IsInPhrase = IsJapanese && !EndsPhrase(c, next);
        }
    }

    /// <summary>
    /// Japanese has no blanks. Its phrases end in a mark, in を, or in hiragana before another script; お and ご begin a word.
    /// </summary>
    static bool EndsPhrase(char c, char next) =>
        !char.IsLetterOrDigit(c) || c == 'を' || IsHiragana(c) && c is not ('お' or 'ご') && !IsHiragana(next);

    static bool IsHiragana(char c) => c is >= 'ぁ' and <= 'ゖ';

    static bool IsIdeograph(char c) => c is >= '\u2E80' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFF60';

    static bool MustStayWithLast(char c) => "、。，．！？：；）」』】〉》〕］｝ーぁぃぅぇぉっゃゅょァィゥェォッャュョ々…,.!?:;)]}%\"'".Contains(c);

    static bool MustStayWithNext(char c) => "（「『【〈《〔［｛([{$¥\"'".Contains(c);
}
