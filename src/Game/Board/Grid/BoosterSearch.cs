namespace Orbolo;

/// <summary>
/// Looks for cells that keep a distance from each other. A set near a bubble that counts wins; else the first one that fits.
/// </summary>
/// <param name="totalPoints">The cells, the best first.</param>
/// <param name="isNear">For each of them whether it is near such a bubble.</param>
/// <param name="molds">Cells that are taken already.</param>
sealed class BoosterSearch(List<Cell> totalPoints, List<bool> isNear, List<Cell> molds, int count)
{
    readonly int lastNear = isNear.LastIndexOf(true);
    readonly List<Cell> selected = [];
    List<Cell>? candidate;
    List<Cell>? bestResult;

    public List<Cell>? Find(int range)
    {
        selected.Clear();
        selected.AddRange(molds);
        GetCombinationRecursive(range, selectedIdx: -1, hasNear: false);
        return bestResult ?? candidate;
    }

    void GetCombinationRecursive(int curRange, int selectedIdx, bool hasNear)
    {
        if (selected.Count == molds.Count + count)
        {
            candidate ??= selected[molds.Count..];
            if (hasNear)
                bestResult = candidate = selected[molds.Count..];
            return;
        }

        for (var i = selectedIdx + 1; i < totalPoints.Count && bestResult is null; i++)
        {
            // With one set at hand only sets near a bubble matter, and no later cell can make one.
            if (candidate is not null && !hasNear && i > lastNear)
                return;
            var isLast = selected.Count + 1 == molds.Count + count;
            if (candidate is not null && !hasNear && isLast && !isNear[i] || !IsFarEnoughFromAll(selected, totalPoints[i], curRange))
                continue;
            selected.Add(totalPoints[i]);
            GetCombinationRecursive(curRange, i, hasNear || isNear[i]);
            selected.RemoveAt(selected.Count - 1);
        }
    }

    static bool IsFarEnoughFromAll(List<Cell> curPositions, Cell target, int curRange)
    {
        foreach (var (x, y) in curPositions)
            if (Math.Abs(x - target.X) + Math.Abs(y - target.Y) < curRange)
                return false;
        return true;
    }
}
