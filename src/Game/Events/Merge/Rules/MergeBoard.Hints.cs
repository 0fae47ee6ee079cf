/*
 * Answers whether a pair can be merged and picks the cells to point the player at. FindHint asks
 * FindBestPair first, then falls back to planting a seed and last to the generators on the board.
 * The cells stay as they are, but choosing and shuffling draw from the board's shared rng.
 */
namespace Orbolo.Merge;

// What the player could do next.
public sealed partial class MergeBoard
{
    public bool HasMergeablePair() => FindBestPair(choose: false, out _, out _);

    /// <summary>Looks for the pairs of the highest tier; among them the rarer chains come before the crops.</summary>
    /// <param name="choose">Draws one of them and tells its cells.</param>
    public bool FindBestPair(bool choose, out List<MergePos>? open, out List<MergePos>? half)
    {
        open = null;
        half = null;
        // A pair needs at least one open cell, since only an open object can be picked up; its
        // partner may sit in a half crate. Two half crates alone don't count.
        var candidates = slots
            .Where(static slot => slot is { state: MergeSlotState.Open, obj.id.IsMaxTier: false })
            .Select(static slot => slot.obj!.id).Distinct()
            .Where(id => slots.Count(slot => slot.state != MergeSlotState.Locked && slot.obj?.id == id) >= 2).ToList();
        if (!choose || candidates.Count == 0)
            return candidates.Count > 0;

        var bestTier = candidates.Max(static id => id.tier);
        candidates.RemoveAll(id => id.tier < bestTier);
        if (candidates.Exists(static id => id.kind != MergeKind.A))
            candidates.RemoveAll(static id => id.kind == MergeKind.A);
        var chosen = candidates[rng.Next(candidates.Count)];
        open = CellsWhere(slot => slot.state == MergeSlotState.Open && slot.obj?.id == chosen);
        half = CellsWhere(slot => slot.state == MergeSlotState.Half && slot.obj?.id == chosen);
        return true;
    }

    public MergeHint FindHint(int seedCount)
    {
        if (FindBestPair(choose: true, out var open, out var half))
        {
            // Open cells go first, so the first position can be dragged onto the second: one open
            // and two half cells give the open one and a random half.
            open!.ShuffleInPlace(rng);
            half!.ShuffleInPlace(rng);
            return new(MergeHintType.Merge, [.. open!.Concat(half!).Take(2)]);
        }
        if (seedCount >= 1)
            return new(MergeHintType.Generator, []);
        var generators = CellsWhere(static slot => slot is { state: MergeSlotState.Open, obj.IsGenerator: true });
        return new(generators.Count > 0 ? MergeHintType.GeneratorObject : MergeHintType.None, generators);
    }
}
