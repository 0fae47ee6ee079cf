/*
 * Keeps a binary heap in one list: the children of index i stand at 2i + 1 and 2i + 2, and no
 * element is less than its children. Enqueue appends an element and lets it climb; Dequeue moves
 * the last one to the root and lets it sink. Both rely on that order, so an element's rank must
 * not change while it is queued.
 */
namespace ZelqModule.Utility;

/// <summary>Hands out the greatest element first. Of equal ones any may come first.</summary>
public class PriorityQueue<T> : IEnumerable<T>
{
    readonly List<T> heap = [];

    Comparison<T> Comparision { get; }

    public PriorityQueue(IComparer<T>? comparer = null) => Comparision = (comparer ?? Comparer<T>.Default).Compare;

    public PriorityQueue(Comparison<T> comparison) =>
        Comparision = comparison ?? throw new ArgumentNullException(nameof(comparison));

    public int Count => heap.Count;

    public int Enqueue(T data)
    {
        heap.Add(data);
        for (var i = heap.Count - 1; i > 0;)
        {
            var parent = (i - 1) / 2;
            // Only a lesser element stops here, so one that equals its parent climbs past it.
            if (Comparision(heap[i], heap[parent]) < 0)
                break;
            Swap(i, parent);
            i = parent;
        }
        return ZelqConstants.Success;
    }

    public T Dequeue()
    {
        // An empty queue throws here, before anything has changed.
        var greatest = heap[0];
        heap[0] = heap[^1];
        heap.RemoveAt(heap.Count - 1);

        for (var parent = 0; ;)
        {
            // With [9, 7, 8], 8 replaces 9 at the root and stays there, as 7 isn't greater.
            var best = Greater(Greater(parent, 2 * parent + 1), 2 * parent + 2);
            if (best == parent)
                return greatest;
            Swap(parent, best);
            parent = best;
        }
    }

    [NonTryCatchable]
    public T Peek() => heap[0];

    /// <summary>A new list, greatest first.</summary>
    public List<T> GetSortedList()
    {
        var sorted = new List<T>(heap);
        sorted.Sort((a, b) => Comparision(b, a));
        return sorted;
    }

    /// <summary>In the order of the heap, which isn't sorted.</summary>
    [NonTryCatchable]
    public IEnumerator<T> GetEnumerator() => heap.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// An index past the end loses, so leaves need no check of their own.
    /// </summary>
    [NonTryCatchable]
    int Greater(int best, int child) => child < heap.Count && Comparision(heap[best], heap[child]) < 0 ? child : best;

    void Swap(int a, int b) => (heap[a], heap[b]) = (heap[b], heap[a]);
}
