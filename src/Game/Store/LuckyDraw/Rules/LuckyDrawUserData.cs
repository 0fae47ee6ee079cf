using System.Globalization;

namespace Orbolo;

public sealed class LuckyDrawDrawRecord
{
    public int Step, Slot, ItemNo;
    public decimal PriceUsd;
    public string? ConfirmedUtc;

    /// <summary>Its purchase was finished in a later run.</summary>
    public bool Recovered;

    /// <summary>Badge packs could be received, so the tile's were granted.</summary>
    public bool PackUsable;
}

/// <summary>The player's board in one season.</summary>
public sealed class LuckyDrawUserData
{
    public const int MaxDraws = 9;

    /// <summary>Empty before the first season.</summary>
    public string SeasonKey = "";

    public int OwnedMask;

    /// <summary>The bonuses that are claimed, and those of them whose badge packs were granted.</summary>
    public int BonusMask, BonusPackMask;

    public bool TvOnShown;
    public List<LuckyDrawDrawRecord> Draws = [];

    /// <summary>The name of its table; null until that is decided.</summary>
    public string? Table;

    public static LuckyDrawUserData Empty(string? seasonKey) => new() { SeasonKey = seasonKey ?? "" };

    public static bool TryParse(string? json, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out LuckyDrawUserData? data) =>
        Json.Default.TryRead(json, out data) && data is not null && data.IsValid();

    public static string NowUtcString(DateTime utcNow) => utcNow.ToString("yyyy-MM-dd'T'HH:mm:ss'Z'", CultureInfo.InvariantCulture);

    public string ToJson() => Json.Default.Write(this);

    /// <summary>A copy that shares nothing with this board, its draws included.</summary>
    public LuckyDrawUserData Clone() => Json.Default.Read<LuckyDrawUserData>(ToJson())!;

    public bool IsValid() => SeasonKey is not null
        && OwnedMask is >= 0 and <= LuckyDrawBoard.FullMask
        && BonusMask >= 0 && (BonusPackMask & ~BonusMask) == 0
        && Draws is { Count: <= MaxDraws } && Draws.All(static draw => draw is { Slot: >= 0 and < LuckyDrawBoard.SlotCount });

    public LuckyDrawTable ResolveTable() => LuckyDrawConfig.TryParseTable(Table, out var table) ? table : LuckyDrawTable.Normal;

    public bool IsTableUndecided() => string.IsNullOrEmpty(Table) && OwnedMask == 0 && Draws.Count == 0;

    public bool Owns(int slot) => LuckyDrawBoard.Has(OwnedMask, slot);

    public LuckyDrawDrawRecord? FindDrawBySlot(int slot) => Draws.FindLast(draw => draw.Slot == slot);

    public bool IsBonusClaimed(int bonusIndex) => LuckyDrawBoard.Has(BonusMask, bonusIndex);

    /// <returns>Null for a bonus that isn't claimed.</returns>
    public bool? ClaimedPackUsable(int bonusIndex) => IsBonusClaimed(bonusIndex) ? LuckyDrawBoard.Has(BonusPackMask, bonusIndex) : null;
}
