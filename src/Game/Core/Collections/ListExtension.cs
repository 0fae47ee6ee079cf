/*
 * Finds the element next to a given one by its index in the list. Each method first asks PlaceOf
 * for the index of the item and then handles the end in its own way: throw, default or wrap
 * around. An item that isn't in the list throws in all of them, so the default stands only for a
 * missing neighbour.
 */
namespace ZelqModule.Utility;

/// <summary>The neighbours of an element's first place in a list, with three ways to treat the ends.</summary>
public static class ListExtension
{
    const string IsLast = "마지막 아이템입니다.";
    const string IsFirst = "첫 번째 아이템입니다.";

    public static T NextOf<T>(this IList<T> list, T item) =>
        PlaceOf(list, item) + 1 is var next && next < list.Count ? list[next] : throw new ArgumentException(IsLast);

    public static T? NextOrDefault<T>(this IList<T> list, T item) =>
        PlaceOf(list, item) + 1 is var next && next < list.Count ? list[next] : default;

    public static T NextOrFirst<T>(this IList<T> list, T item) => list[(PlaceOf(list, item) + 1) % list.Count];

    public static T PrevOf<T>(this IList<T> list, T item) =>
        PlaceOf(list, item) is > 0 and var place ? list[place - 1] : throw new ArgumentException(IsFirst);

    public static T? PrevOrDefault<T>(this IList<T> list, T item) =>
        PlaceOf(list, item) is > 0 and var place ? list[place - 1] : default;

    public static T PrevOrLast<T>(this IList<T> list, T item) =>
        PlaceOf(list, item) is > 0 and var place ? list[place - 1] : list[^1];

    /// <summary>
    /// The first match counts: in [a, b, a, c] the next of a is b. An empty list throws here,
    /// before NextOrFirst divides by its count.
    /// </summary>
    [NonTryCatchable]
    static int PlaceOf<T>(IList<T> list, T item) =>
        list.IndexOf(item) is >= 0 and var place ? place : throw new ArgumentException("포함된 아이템이 아닙니다.");
}
