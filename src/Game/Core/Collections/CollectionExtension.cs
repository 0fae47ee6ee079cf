/*
 * Adds shuffling, reversing, permutations and small queries to sequences and lists. Shuffle,
 * Except and Reversed do their work only when the result is enumerated, while ShuffleInPlace
 * changes the caller's list at once. GetPermutations copies its source when called, then produces
 * the orders one by one by swapping inside that copy.
 */
namespace ZelqModule.Utility;

[NonTryCatchable]
public static class CollectionExtension
{
    static Random? randomCache;

    static Random RandomCache => randomCache ??= new Random(Rng.NewSeed());

    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> collection) => collection.Shuffle(null);

    /// <summary>A random order; each enumeration of the result draws a new one.</summary>
    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> collection, Random? random)
    {
        random ??= RandomCache;
        return collection.OrderBy(_ => random.Next());
    }

    public static void ShuffleInPlace<T>(this IList<T> list, Random random)
    {
        for (var i = list.Count - 1; i > 0; i--)
        {
            // The bound i + 1 lets an element stay where it is; three elements have 3 * 2 = 6
            // equally likely outcomes.
            var j = random.Next(i + 1);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }

    public static bool IsEmpty<T>(this IEnumerable<T> collection) => !collection.Any();

    public static IEnumerable<T> Except<T>(this IEnumerable<T> collection, T item) =>
        collection.Where(other => !EqualityComparer<T>.Default.Equals(other, item));

    /// <summary>Reads the source anew, completely, at the start of every enumeration.</summary>
    public static IEnumerable<T> Reversed<T>(this IEnumerable<T> source)
    {
        ArgumentNullException.ThrowIfNull(source);
        foreach (var item in new Stack<T>(source))
            yield return item;
    }

    /// <summary>Every order of the elements, each in an array of its own; none for an empty sequence.</summary>
    public static IEnumerable<IEnumerable<T>> GetPermutations<T>(this IEnumerable<T> source) => GetPermutations(source.ToArray(), 0);

    static IEnumerable<T[]> GetPermutations<T>(T[] collection, int start)
    {
        if (collection.Length == start + 1)
        {
            // Copied because later swaps go on changing the shared array.
            yield return [.. collection];
            yield break;
        }

        for (var i = start; i < collection.Length; i++)
        {
            (collection[start], collection[i]) = (collection[i], collection[start]);
            // The swap after this loop undoes the one before it, so each i starts from the same
            // order: [1,2,3] with i = 1 becomes [2,1,3], yields 213 and 231, then is restored.
            foreach (var permutation in GetPermutations(collection, start + 1))
                yield return permutation;
            (collection[start], collection[i]) = (collection[i], collection[start]);
        }
    }
}
