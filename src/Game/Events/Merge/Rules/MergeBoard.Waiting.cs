/*
 * Keeps the objects that found no cell and puts them on the board once one is free. Two parallel
 * lists hold them: queue has the ids, waitingFrom the cell index each came from. After a merge,
 * SpawnNearby or SpawnAnywhere spreads the by-products, depending on the rules. Under nearest
 * placement the sources follow their object when it moves, and PlaceWaiting serves the front of
 * the queue first.
 */
using Newtonsoft.Json;

namespace Orbolo.Merge;

// Where by-products land, and the objects that wait for a free cell.
public sealed partial class MergeBoard
{
    const int NoSource = -1;

    [JsonProperty] public List<MergeObjectId> queue = [];

    /// <summary>The cell that each waiting object came from. It may be shorter than the queue.</summary>
    [JsonProperty] public List<int> waitingFrom = [];

    public bool HasQueued => queue.Count > 0;

    public MergeObjectId? NextQueued => HasQueued ? queue[0] : null;

    public MergePos? WaitingFromPos(int entry) =>
        entry < waitingFrom.Count && waitingFrom[entry] is >= 0 and < SlotCount and var index ? PosOf(index) : null;

    /// <summary>Null when nothing waits, and under the first rules.</summary>
    public List<MergeCreated>? PlaceWaiting()
    {
        if (!Rules.NearestPlacement || !HasQueued)
            return null;
        var placed = new List<MergeCreated>();
        PlaceWaiting(FreeCells(), placed);
        return placed;
    }

    /// <summary>Takes objects from outside into the queue, and answers how many of them were mere seeds.</summary>
    public int ReceiveExternal(IReadOnlyList<MergeObjectId> ids)
    {
        var seed = MergeConfig.A(1);
        // Higher tiers enter the queue first and so get cells first. They stay there until
        // PlaceWaiting runs.
        foreach (var id in ids.Where(id => id != seed).OrderByDescending(id => id.tier))
            AddWaiting(id, NoSource);
        return ids.Count(id => id == seed);
    }

    public void AddWaiting(MergeObjectId id, int source)
    {
        PadSources();
        queue.Add(id);
        waitingFrom.Add(source);
    }

    /// <summary>
    /// Compares squared distances; on a tie the earlier cell in the list wins. The list must not be
    /// empty, as MinBy would throw.
    /// </summary>
    static MergePos TakeNearest(List<MergePos> free, MergePos origin) =>
        Take(free, free.MinBy(pos => (pos.x - origin.x) * (pos.x - origin.x) + (pos.y - origin.y) * (pos.y - origin.y)));

    static MergePos Take(List<MergePos> free, MergePos pos)
    {
        free.Remove(pos);
        return pos;
    }

    void SpawnNearby(MergeObjectId[] byProducts, List<MergePos> free, MergeMoveResult result)
    {
        // The object at From has gone into the one at To, so what waited there now waits at To.
        // Older entries get their cells before the new by-products, which take what is left.
        MoveWaitingSources(Index(result.From), Index(result.To), isSwap: false);
        GroupWaitingBySource();
        PlaceWaiting(free, result.Placed);
        byProducts.ShuffleInPlace(rng);
        foreach (var id in byProducts)
        {
            if (free.Count == 0)
                AddWaiting(id, Index(result.To));
            else
                result.Spawned.Add(Put(id, TakeNearest(free, result.To)));
        }
        GroupWaitingBySource();
    }

    void SpawnAnywhere(MergeObjectId[] byProducts, List<MergePos> free, MergeMoveResult result)
    {
        foreach (var id in byProducts)
        {
            if (free.Count > 0)
            {
                result.Spawned.Add(Put(id, Take(free, free[rng.Next(free.Count)])));
                continue;
            }
            queue.Add(id);
            result.QueuedCount++;
        }
    }

    void PlaceWaiting(List<MergePos> free, List<MergeCreated> placed)
    {
        while (HasQueued && free.Count > 0)
        {
            var id = queue[0];
            var source = WaitingFromPos(0);
            queue.RemoveAt(0);
            if (waitingFrom.Count > 0)
                waitingFrom.RemoveAt(0);
            // Without a source the first free cell serves, and From equals the target, so the
            // flight covers no distance.
            var target = source is { } origin ? TakeNearest(free, origin) : Take(free, free[0]);
            placed.Add(Put(id, target) with { From = source ?? target });
        }
    }

    /// <summary>What waits at an object follows it.</summary>
    void MoveWaitingSources(int from, int to, bool isSwap)
    {
        for (var i = 0; i < waitingFrom.Count; i++)
        {
            // The else keeps a swapped entry from being turned back: swapping 3 and 9 makes
            // sources 3, 9 into 9, 3, while a plain move from 3 to 9 leaves both at 9.
            if (waitingFrom[i] == from)
                waitingFrom[i] = to;
            else if (isSwap && waitingFrom[i] == to)
                waitingFrom[i] = from;
        }
    }

    void GroupWaitingBySource()
    {
        // Zip stops at the shorter list, so without padding the objects lacking a source would be
        // lost. Groups keep their order of first appearance: sources 9, -1, 9 become 9, 9, -1.
        PadSources();
        if (waitingFrom.Distinct().Count() < 2)
            return;
        var grouped = queue.Zip(waitingFrom).GroupBy(entry => entry.Second).SelectMany(group => group).ToList();
        queue = grouped.ConvertAll(entry => entry.First);
        waitingFrom = grouped.ConvertAll(entry => entry.Second);
    }

    void PadSources()
    {
        while (waitingFrom.Count < queue.Count)
            waitingFrom.Add(NoSource);
    }

    void RepairWaiting()
    {
        queue ??= [];
        waitingFrom ??= [];
        // Runs backwards so that a removal doesn't shift entries still to be checked.
        for (var i = queue.Count - 1; i >= 0; i--)
        {
            if (queue[i].Exists)
                continue;
            queue.RemoveAt(i);
            if (i < waitingFrom.Count)
                waitingFrom.RemoveAt(i);
        }
    }
}
