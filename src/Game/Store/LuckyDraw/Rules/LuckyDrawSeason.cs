namespace Orbolo;

public sealed record LuckyDrawItem(string ItemId, int Count);

/// <summary>One cell of the board.</summary>
/// <param name="Slot">From 0 to 8, row by row.</param>
/// <param name="IsFree">The first draw takes it, for nothing.</param>
public sealed record LuckyDrawTile(
    string ItemId, int ItemNo, int Slot, string Grade, decimal Weight, bool IsFree, IReadOnlyList<LuckyDrawItem> Items,
    LuckyDrawTable Table);

/// <summary>The reward for so many complete lines.</summary>
public sealed record LuckyDrawBonus(string BonusId, int BonusNo, int BingoCount, IReadOnlyList<LuckyDrawItem> Items, LuckyDrawTable Table);

/// <summary>The prizes and prices of one table.</summary>
/// <param name="Tiles">By slot.</param>
/// <param name="Prices">By step, from 1.</param>
/// <param name="Bonuses">The one for the fewest lines first.</param>
public sealed record LuckyDrawPrizes(
    IReadOnlyList<LuckyDrawTile> Tiles, IReadOnlyList<decimal> Prices, IReadOnlyList<LuckyDrawBonus> Bonuses);

/// <summary>A season, seen with one of its tables.</summary>
/// <param name="Start">In local time, as the end; both belong to it.</param>
/// <param name="Theme">Chooses its popup and its banner.</param>
public sealed record LuckyDrawSeason(
    string Key, DateTime Start, DateTime End, string TitleKey, string Theme, LuckyDrawPrizes Normal, LuckyDrawPrizes? Pu,
    LuckyDrawTable Table = LuckyDrawTable.Normal)
{
    public const int StepCount = 9;

    public bool HasPuTable => Pu is not null;

    public IReadOnlyList<LuckyDrawTile> Tiles => Prizes.Tiles;

    public IReadOnlyList<LuckyDrawBonus> Bonuses => Prizes.Bonuses;

    public LuckyDrawTile FreeTile => Tiles.First(static tile => tile.IsFree);

    LuckyDrawPrizes Prizes => Table == LuckyDrawTable.Pu ? Pu! : Normal;

    /// <summary>The normal one for a table that it hasn't.</summary>
    public LuckyDrawSeason ForTable(LuckyDrawTable table) => this with { Table = HasPuTable ? table : LuckyDrawTable.Normal };

    public bool Contains(DateTime localNow) => Start <= localNow && localNow <= End;

    /// <param name="itemNo">The number in its id, from 1 to 9.</param>
    public LuckyDrawTile? FindTileByItemNo(int itemNo) => Tiles.FirstOrDefault(tile => tile.ItemNo == itemNo);

    public decimal PriceOf(int step) => step is >= 1 and <= StepCount ? Prizes.Prices[step] : 0;
}

public enum LuckyDrawPriceCheck { Pass = 0, Fail = 1, Unknown = 2 }

/// <summary>All seasons. One whose prices aren't those of the store is never found as running.</summary>
public sealed class LuckyDrawDataSet(
    IEnumerable<LuckyDrawSeason> seasons, Action<string>? logError = null, Action<string>? logWarning = null)
{
    public static readonly LuckyDrawDataSet Empty = new([]);

    /// <summary>By key. A check that couldn't be made yet was reported, and is made again.</summary>
    readonly Dictionary<string, LuckyDrawPriceCheck> checks = [];

    /// <summary>The earliest first.</summary>
    public IReadOnlyList<LuckyDrawSeason> Seasons { get; } = [.. seasons.OrderBy(static season => season.Start)];

    public LuckyDrawSeason? FindByKey(string? key) => Seasons.FirstOrDefault(season => season.Key == key);

    public LuckyDrawSeason? FindByTime(DateTime localTime) => Seasons.FirstOrDefault(season => season.Contains(localTime));

    /// <param name="priceOf">What the store asks for a step; null while it doesn't know.</param>
    public LuckyDrawSeason? FindSeason(DateTime localNow, Func<LuckyDrawTable, int, decimal?>? priceOf)
    {
        if (FindByTime(localNow) is not { } season)
            return null;

        var wasChecked = checks.TryGetValue(season.Key, out var check);
        if (!wasChecked || check == LuckyDrawPriceCheck.Unknown)
        {
            check = checks[season.Key] = LuckyDrawData.ValidatePrices(season, priceOf, out var error);
            if (check == LuckyDrawPriceCheck.Fail)
                logError?.Invoke($"LuckyDrawData.FindSeason::price mismatch/season:{season.Key}/{error}");
            else if (check == LuckyDrawPriceCheck.Unknown && !wasChecked)
                logWarning?.Invoke($"LuckyDrawData.FindSeason::price check pending/season:{season.Key}/{error}");
        }
        return check == LuckyDrawPriceCheck.Pass ? season : null;
    }
}
