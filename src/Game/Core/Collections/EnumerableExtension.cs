using System.Globalization;
using System.Text;

namespace ZelqModule.Utility;

public static class EnumerableExtension
{
    const string NoItems = "리스트가 null이거나 인자가 없습니다.";

    public static int ForEach<T>(this IEnumerable<T> source, Action<T>? action)
    {
        foreach (var item in source)
            action?.Invoke(item);
        return ZelqConstants.Success;
    }

    public static string Join<T>(this IEnumerable<T> arr, char separator) => arr.Join(separator.ToString());

    /// <summary>An empty sequence has no text: it fails, unless the separator is empty.</summary>
    public static string Join<T>(this IEnumerable<T> arr, string separator)
    {
        var text = new StringBuilder();
        foreach (var item in arr)
            text.Append(TextOf(item)).Append(separator);
        text.Length -= separator.Length;
        return text.ToString();
    }

    // Saved keys are joined with this, so the device's language must not show in them.
    static string? TextOf<T>(T item) =>
        item is IFormattable number ? number.ToString(null, CultureInfo.InvariantCulture) : item!.ToString();

    public static T PickRandom<T>(this IEnumerable<T> arr)
    {
        if (!arr.HasItems())
            throw new ArgumentException(NoItems);
        return arr.ElementAt(Rng.Range(0, arr.Count()));
    }

    public static T? PickRandomOrDefault<T>(this IEnumerable<T> arr) => arr.HasItems() ? arr.PickRandom() : default;

    /// <summary>Distinct places of the sequence. Each enumeration of the result picks anew.</summary>
    [NonTryCatchable]
    public static IEnumerable<T> PickRandom<T>(this IEnumerable<T> arr, int count)
    {
        if (!arr.HasItems())
            throw new ArgumentException(NoItems);
        return CollectionExtension.Shuffle(arr).Take(count);
    }

    static bool HasItems<T>(this IEnumerable<T>? items) => items is not null && items.Any();

    /// <summary>True when every element of <paramref name="other"/> is in <paramref name="target"/>, however often.</summary>
    public static bool ContainsRange<T>(this IEnumerable<T> target, IEnumerable<T> other) => other.All(target.Contains);

    public static bool IsSubsetOf<T>(this IEnumerable<T> target, IEnumerable<T> other) => other.ContainsRange(target);

    /// <summary>Starts over at the end of each pass; ends after a pass without any element.</summary>
    [NonTryCatchable]
    public static IEnumerable<T> RepeatInfinitely<T>(this IEnumerable<T> target)
    {
        bool any;
        do
        {
            any = false;
            foreach (var item in target)
            {
                any = true;
                yield return item;
            }
        }
        while (any);
    }

    /// <summary>Asks the validator once for each element, after taking it.</summary>
    [NonTryCatchable]
    public static IEnumerable<T> RepeatWhile<T>(this IEnumerable<T> target, Func<bool> continueValidator) =>
        target.RepeatInfinitely().TakeWhile(_ => continueValidator());

    [NonTryCatchable]
    public static IEnumerable<T> RepeatUntil<T>(this IEnumerable<T> target, Func<bool> continueValidator) =>
        target.RepeatInfinitely().TakeWhile(_ => !continueValidator());

    // The two are no extension methods, since the language's own library has some of these names and signatures.

    /// <summary>The first element with the greatest key.</summary>
    public static T MaxBy<T, TKey>(IEnumerable<T> source, Func<T, TKey> keySelector) =>
        source.OrderByDescending(keySelector).First();

    /// <summary>The first element with the least key.</summary>
    public static T MinBy<T, TKey>(IEnumerable<T> source, Func<T, TKey> keySelector) =>
        source.OrderBy(keySelector).First();
}
