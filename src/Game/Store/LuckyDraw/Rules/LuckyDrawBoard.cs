using System.Globalization;

namespace Orbolo;

/// <summary>The arithmetic of a board of three by three. A mask has one bit for each slot, row by row.</summary>
public static class LuckyDrawBoard
{
    public const int GridSize = 3, SlotCount = GridSize * GridSize, FullMask = (1 << SlotCount) - 1;

    const int PercentDecimals = 3;

    /// <summary>Rows, columns and the two diagonals.</summary>
    public static readonly IReadOnlyList<int[]> Lines =
        [[0, 1, 2], [3, 4, 5], [6, 7, 8], [0, 3, 6], [1, 4, 7], [2, 5, 8], [0, 4, 8], [2, 4, 6]];

    public static IEnumerable<int> Slots => Enumerable.Range(0, SlotCount);

    public static int Bit(int slot) => 1 << slot;

    public static bool Has(int mask, int slot) => (mask & Bit(slot)) != 0;

    public static IEnumerable<int> SlotsOf(int mask) => Slots.Where(slot => Has(mask, slot));

    public static int CountOwned(int mask) => BitOperations.PopCount((uint)(mask & FullMask));

    public static int LineMask(int line) => Lines[line].Sum(Bit);

    public static int SlotsMask(IEnumerable<int> lines) => lines.Aggregate(0, static (mask, line) => mask | LineMask(line));

    public static int CountBingos(int mask) => CompleteLines(mask).Count();

    public static List<int> CompletedLines(int before, int after) => [.. CompleteLines(after).Except(CompleteLines(before))];

    /// <summary>The slots that lie on a complete line.</summary>
    public static int BingoSlotsMask(int mask) => SlotsMask(CompleteLines(mask));

    public static bool IsDrawable(LuckyDrawSeason season, int mask, int slot) =>
        season.Tiles[slot] is { IsFree: false, Weight: > 0 } && !Has(mask, slot);

    public static bool HasDrawable(LuckyDrawSeason season, int mask) => Slots.Any(slot => IsDrawable(season, mask, slot));

    /// <summary>The chance of each slot at the next paid draw, as it is shown and rolled: together they make exactly 100.</summary>
    public static decimal?[] Percents(LuckyDrawSeason season, int mask)
    {
        var percents = new decimal?[SlotCount];
        var drawable = season.Tiles.Where(tile => IsDrawable(season, mask, tile.Slot)).ToList();
        var total = drawable.Sum(static tile => tile.Weight);
        foreach (var tile in drawable)
            percents[tile.Slot] = Rounded(tile.Weight * 100 / total);
        if (drawable.MaxBy(static tile => tile.Weight) is { } likeliest)
            percents[likeliest.Slot] += 100 - percents.Sum();
        return percents;
    }

    /// <param name="r01">From 0 to 1.</param>
    /// <returns>-1 when nothing can be drawn.</returns>
    public static int Roll(LuckyDrawSeason season, int mask, double r01)
    {
        var left = (decimal)Math.Clamp(r01, 0, .999999999) * 100;
        var drawn = -1;
        foreach (var (slot, percent) in Percents(season, mask).Index())
            if (percent is { } share && left >= 0)
            {
                left -= share;
                drawn = slot;
            }
        return drawn;
    }

    /// <summary>In rings: a neighbour across a corner is as near as one beside.</summary>
    public static int DistanceBetween(int slotA, int slotB) =>
        Math.Max(Math.Abs(slotA / GridSize - slotB / GridSize), Math.Abs(slotA % GridSize - slotB % GridSize));

    /// <summary>One bit for each bonus that is reached and not claimed.</summary>
    public static int ClaimableBonusMask(IReadOnlyList<LuckyDrawBonus>? bonuses, int ownedMask, int claimedMask) =>
        (bonuses ?? []).Select((bonus, index) => bonus.BingoCount <= CountBingos(ownedMask) ? Bit(index) : 0).Sum() & ~claimedMask;

    public static bool ReachesBonusPoint(IReadOnlyList<LuckyDrawBonus>? bonuses, int from, int to) =>
        (bonuses ?? []).Any(bonus => from < bonus.BingoCount && bonus.BingoCount <= to);

    public static string FormatPercent(decimal percent) => Rounded(percent).ToString("0.###", CultureInfo.InvariantCulture) + "%";

    static decimal Rounded(decimal percent) => Math.Round(percent, PercentDecimals, MidpointRounding.AwayFromZero);

    static IEnumerable<int> CompleteLines(int mask) =>
        Enumerable.Range(0, Lines.Count).Where(line => (mask & LineMask(line)) == LineMask(line));
}
