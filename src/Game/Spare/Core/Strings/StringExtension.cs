/*
 * Helpers for text and time spans: a hash, the wrapping of log texts, a reader for lists of
 * numbers and ranges, and a short display of a span. The reader takes each piece between commas as
 * a number first and as a range second.
 */
using System.Globalization;

namespace ZelqModule.Utility;

public static class StringExtension
{
    /// <summary>
    /// Each step is the hash times 33 plus the character, wrapping at 64 bits: "a" gives 5381 * 33
    /// + 97 = 177670. Unlike GetHashCode of a string, it gives the same value in each run.
    /// </summary>
    public static ulong Hash(this string text)
    {
        var hash = 5381UL;
        foreach (var c in text)
            hash = unchecked(hash * 33 + c);
        return hash;
    }

    /// <summary>This console shows no colours.</summary>
    public static string Color(this string text, DebugColor color) => text;

    public static string WrapLog(this string text, bool clearFixes = false)
    {
        var wrapped = GlobalLogWrapper.Prefix + text + GlobalLogWrapper.Postfix;
        // The reset comes after the text was put together, so this text still gets the prefix and
        // postfix.
        if (clearFixes)
            GlobalLogWrapper.Reset();
        return wrapped;
    }

    /// <summary>
    /// "1,3,5-7" gives 1, 3, 5, 6, 7. A range may leave out an end. What can't be read is said in the console and gives nothing.
    /// </summary>
    [NonTryCatchable]
    public static IEnumerable<int> QueryToIndices(this string query, int min = 0, int max = int.MaxValue - 1)
    {
        // As an iterator this does nothing until the caller walks it, and it reads and logs anew
        // on each walk. A range is counted in long, so that one ending at int.MaxValue stops
        // instead of wrapping round.
        foreach (var piece in query.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (TryParse(piece, out var index))
                yield return index;
            else if (ReadRange(piece, min, max) is var (low, high))
                for (var i = (long)low; i <= high; i++)
                    yield return (int)i;
            else
                EngineLog.Info(piece + "은 변환할 수 없습니다.");
        }
    }

    [NonTryCatchable]
    static (int Low, int High)? ReadRange(string piece, int min, int max)
    {
        // There must be exactly one hyphen, so "abc" and "1-2-3" are both refused.
        if (piece.Split('-') is not [var left, var right])
            return Refuse("나눠진 부분이 하이픈으로 연결되어 있지 않습니다: " + piece);

        // The limits only fill in for a missing end and don't clamp a written one: with a max of
        // 8, "5-" gives 5 to 8.
        var low = min;
        var high = max;
        if (left != "" && !TryParse(left, out low))
            return Refuse($"하이픈 앞을 숫자로 변환할 수 없습니다: {piece} -> {left}");
        if (right != "" && !TryParse(right, out high))
            return Refuse($"하이픈 뒤를 숫자로 변환할 수 없습니다: {piece} -> {right}");
        return low <= high ? (low, high) : Refuse("시작 숫자가 뒤 숫자보다 큽니다. " + piece);
    }

    [NonTryCatchable]
    static (int, int)? Refuse(string reason)
    {
        EngineLog.Info(reason);
        return null;
    }

    [NonTryCatchable]
    static bool TryParse(string text, out int number) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}

/// <summary>
/// Whole days only are shown, so 60 hours give "2 days". Exactly 24 hours still count as hours and
/// give "24:00:00".
/// </summary>
public static class TimeSpanExtension
{
    /// <summary>"3 days" for more than a day, else "23:59:59".</summary>
    public static string ToPrettyString(this TimeSpan span) =>
        span > TimeSpan.FromDays(1) ? $"{span.Days} days" : $"{(int)span.TotalHours:D2}:{span.Minutes:D2}:{span.Seconds:D2}";
}
