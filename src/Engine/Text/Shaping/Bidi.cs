namespace Orbolo.Engine;

/// <summary>Finds out which way each character runs: odd levels run to the left, even ones to the right.</summary>
public static class Bidi
{
    /// <summary>Before a text, these unseen characters tell which way it runs, whatever its first letter is.</summary>
    public const char RightMark = '\u200E', LeftMark = '\u200F';

    const int Right = 0, Left = 1, Number = 2, Neutral = -1;

    public static bool IsRightToLeft(char c) =>
        c is >= '\u0590' and <= '\u08FF' and not (>= '\u0660' and <= '\u0669' or >= '\u06F0' and <= '\u06F9')
            or >= '\uFB1D' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC' or LeftMark;

    internal static void Resolve(ReadOnlySpan<char> text, Span<byte> levels, bool isRightToLeft)
    {
        levels.Clear();
        // A label that showed such a text before may still say so when it gets a "+3".
        var mixed = false;
        for (var i = 0; i < text.Length && !mixed; i++)
            mixed = text[i] >= '\u0590' && IsRightToLeft(text[i]);
        if (!mixed)
            return;
        isRightToLeft |= BeginsToTheLeft(text);
        int whole = isRightToLeft ? Left : Right, last = whole;
        for (var i = 0; i < text.Length;)
        {
            if (text[i] == '\n')
            {
                levels[i++] = (byte)whole;
                last = whole;
                continue;
            }
            var direction = DirectionOf(text[i]);
            if (direction == Neutral)
            {
                // Between two of one direction it takes that direction, else that of the whole text.
                var end = i + 1;
                while (end < text.Length && text[end] != '\n' && DirectionOf(text[end]) == Neutral)
                    end++;
                var next = end < text.Length && text[end] != '\n' ? DirectionOf(text[end]) : whole;
                var joins = next == Number && i > 0 && levels[i - 1] == Number && end == i + 1
                    && text[i] is '.' or ',' or ':' or '/' or '-';
                if (next == Number)
                    next = last;
                levels[i..end].Fill((byte)(joins ? Number : next == last ? last : whole));
                i = end;
                continue;
            }
            // A number runs to the right, but belongs to the words before it.
            if (direction == Number)
                levels[i++] = (byte)(last == Right ? Right : Number);
            else
                levels[i++] = (byte)(last = direction);
        }
        // Inside a text that runs to the left, everything else is one level deeper.
        if (isRightToLeft)
            levels.Replace((byte)Right, (byte)Number);
    }

    /// <summary>The first letter or mark gives a text its direction, also where nobody has told the label.</summary>
    public static bool BeginsToTheLeft(ReadOnlySpan<char> text)
    {
        foreach (var c in text)
            if (char.IsLetter(c) || c is RightMark or LeftMark)
                return IsRightToLeft(c);
        return false;
    }

    static int DirectionOf(char c) =>
        IsRightToLeft(c) ? Left
        : char.IsDigit(c) ? Number
        : char.IsLetter(c) || char.IsSurrogate(c) || c == RightMark ? Right
        : Neutral;
}
