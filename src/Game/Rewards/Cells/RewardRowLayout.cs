namespace Orbolo;

/// <summary>Where the cells of a reward popup stand: in which rows, and how large.</summary>
[NonTryCatchable]
public static class RewardRowLayout
{
    public const int MaxColumns = 4;
    const int FewRewardsMaxCount = 3, EmphasisRowMaxCount = 10;

    /// <param name="position">From the middle of the group.</param>
    public readonly record struct Slot(Vector2 position, float scale, bool glow);

    /// <param name="largeRowSpacingX">Large cells stand closer together by this factor.</param>
    public readonly record struct Sizes(float large, float largeEmphasis, float small, float smallEmphasis, float largeRowSpacingX);

    /// <summary>The rows for 1 reward, for 2 and so on, from the top.</summary>
    static readonly int[][] Table =
    [
        [1], [2], [3], [4], [1, 4], [3, 3], [3, 4], [3, 3, 2], [3, 3, 3], [4, 4, 2], [4, 4, 3], [4, 4, 4],
        [4, 3, 3, 3], [4, 4, 3, 3], [4, 4, 4, 3], [4, 4, 4, 4], [4, 4, 3, 3, 3],
    ];

    public static int TableMaxCount => Table.Length;

    public static int[]? FromTable(int count) => count >= 1 && count <= TableMaxCount ? [.. Table[count - 1]] : null;

    public static int[] Split(int count) => FromTable(count) ?? FillFromTop(count);

    public static int[] FillFromTop(int count) => [.. Enumerable.Range(0, Math.Max(count, 0)).Chunk(MaxColumns).Select(row => row.Length)];

    /// <summary>No cell stands alone in the last row.</summary>
    public static int[] FillBalanced(int count)
    {
        var rows = FillFromTop(count);
        if (rows is [.., _, 1])
        {
            rows[^2] = rows[^2] - 1;
            rows[^1] = 2;
        }
        return rows;
    }

    /// <summary>A slot for each reward, in their order. Emphasised ones at the head of the list may get a row of their own.</summary>
    public static Slot[] Compute(IReadOnlyList<bool> emphasized, Vector2 cellSpacing, Sizes sizes, float emphasisRowGap)
    {
        var count = emphasized.Count;
        var leading = emphasized.TakeWhile(static isEmphasized => isEmphasized).Count();
        var isMedium = count is > FewRewardsMaxCount and <= EmphasisRowMaxCount;
        var hasEmphasisRow = isMedium && leading >= 1 && leading < count;
        var furtherRows = FillBalanced(hasEmphasisRow ? count - leading : count);
        var anyFull = furtherRows.Contains(MaxColumns);
        int[] rows = hasEmphasisRow ? [leading, .. furtherRows] : furtherRows;
        float[] scales = [.. emphasized.Select(ScaleOf)];

        var slots = new Slot[count];
        var first = 0;
        var depth = 0f;
        foreach (var cells in rows)
        {
            var rowScale = scales[first..(first + cells)].Max();
            var height = cellSpacing.Y * rowScale;
            var step = cellSpacing.X * rowScale * (rowScale.Approximately(sizes.large) ? sizes.largeRowSpacingX : 1);
            for (var i = 0; i < cells; i++)
                slots[first + i] = new(new(step * (i - (cells - 1) / 2f), -depth - height / 2), scales[first + i], emphasized[first + i]);
            depth += height + (hasEmphasisRow && first == 0 ? emphasisRowGap : 0);
            first += cells;
        }
        return [.. slots.Select(slot => slot with { position = slot.position + new Vector2(0, depth / 2) })];

        float ScaleOf(bool isEmphasized) =>
            !isMedium ? count <= FewRewardsMaxCount ? sizes.large : sizes.small
            : anyFull ? isEmphasized ? sizes.smallEmphasis : sizes.small
            : isEmphasized ? sizes.largeEmphasis : sizes.large;
    }

    /// <summary>For each item the first source of its kind that no other has taken, or -1.</summary>
    public static int[] PairSameItems(IReadOnlyList<string> itemIds, IReadOnlyList<string> sourceItemIds)
    {
        List<string?> free = [.. sourceItemIds];
        var pairs = new int[itemIds.Count];
        for (var i = 0; i < pairs.Length; i++)
        {
            pairs[i] = free.IndexOf(itemIds[i]);
            if (pairs[i] >= 0)
                free[pairs[i]] = null;
        }
        return pairs;
    }

    /// <summary>The slot of each reward, so that those that fly into like slots of one row don't cross.</summary>
    /// <param name="sourceX">Null for a reward that doesn't fly.</param>
    public static int[] KeepLeftToRight(IReadOnlyList<Slot> slots, IReadOnlyList<float?> sourceX)
    {
        int[] targets = [.. Enumerable.Range(0, slots.Count)];
        var flying = targets.Where(i => sourceX[i].HasValue).ToList();
        while (flying.Count > 0)
        {
            var model = slots[flying[0]];
            var group = flying.FindAll(i => AreAlike(slots[i], model));
            foreach (var (reward, slot) in group.OrderBy(i => sourceX[i]).Zip(group.OrderBy(i => slots[i].position.X)))
                targets[reward] = slot;
            flying.RemoveAll(group.Contains);
        }
        return targets;

        static bool AreAlike(Slot a, Slot b) =>
            MathF.Round(a.position.Y) == MathF.Round(b.position.Y) && a.scale.Approximately(b.scale) && a.glow == b.glow;
    }
}
