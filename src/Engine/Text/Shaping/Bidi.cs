namespace Orbolo.Engine;

/// <summary>Finds out which way each character runs: 0 and 2 to the right, 1 to the left.</summary>
static class Bidi
{
    internal static bool IsRightToLeft(char c) =>
        c is >= '\u0590' and <= '\u08FF' and not (>= '\u0660' and <= '\u0669' or >= '\u06F0' and <= '\u06F9') or >= '\uFB1D' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC' or '\u200F';

    /// <summary>Fills in the levels; false when all of it runs to the right.</summary>
    internal static bool Resolve(ReadOnlySpan<char> text, Span<byte> levels, bool isRightToLeft)
    {
        var mixed = isRightToLeft;
        foreach (var c in text)
            if (c >= '\u0590' && IsRightToLeft(c)) { mixed = true; break; }
        if (!mixed) { levels.Clear(); return false; }
        var whole = (byte)(isRightToLeft ? 1 : 0);
        for (var i = 0; i < text.Length;)
        {
            if (text[i] == '\n') { levels[i++] = whole; continue; }
            var strong = DirectionOf(text[i]);
            if (strong >= 0) { levels[i++] = (byte)strong; continue; }
            var end = i + 1;
            while (end < text.Length && text[end] != '\n' && DirectionOf(text[end]) < 0) end++;
            Neutral(text, levels, i, end, whole);
            i = end;
        }
        // Inside a text that runs to the left, everything else is one level deeper.
        if (isRightToLeft) levels.Replace((byte)0, (byte)2);
        return true;
    }

    /// <summary>1 to the left, 0 to the right, 2 for a number, -1 for what follows its neighbours.</summary>
    static int DirectionOf(char c)
    {
        if (IsRightToLeft(c)) return 1;
        if (char.IsDigit(c)) return 2;
        return char.IsLetter(c) || char.IsSurrogate(c) || c == TagReader.Picture ? 0 : -1;
    }

    /// <summary>Between two of one direction it takes that direction, else that of the whole text. A sign inside a number belongs to it.</summary>
    static void Neutral(ReadOnlySpan<char> text, Span<byte> levels, int start, int end, byte whole)
    {
        int before = start > 0 && text[start - 1] != '\n' ? levels[start - 1] : whole, after = end < text.Length && text[end] != '\n' ? DirectionOf(text[end]) : whole;
        byte level;
        if (before == 2 && after == 2 && end - start == 1 && text[start] is '.' or ',' or ':' or '/' or '-') level = 2;
        else
        {
            // Numbers count as part of the text that they stand in.
            if (before == 2) before = LastStrong(text, levels, start, whole);
            if (after == 2) after = whole == 1 || before == 1 ? 1 : 0;
            level = before == after ? (byte)before : whole;
        }
        levels[start..end].Fill(level);
    }

    static int LastStrong(ReadOnlySpan<char> text, ReadOnlySpan<byte> levels, int at, byte whole)
    {
        while (--at >= 0 && text[at] != '\n')
            if (levels[at] != 2) return levels[at];
        return whole;
    }
}
