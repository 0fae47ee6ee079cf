/*
 * Answers each question about the dash with a fixed value and keeps no state, so the calls can
 * come in any order and change nothing.
 */
namespace Orbolo;

/// <summary>Closed.</summary>
public static class SeasonalDash
{
    public static ZelqResult IncrementClearedLevelCount() => ZelqResult.Success;

    /// <summary>
    /// DateTime.MinValue is the earliest possible time, so a comparison with a season's start finds
    /// the join before it.
    /// </summary>
    public static DateTime GetJoinTime() => DateTime.MinValue;
    public static ZelqResult CheckSeasonalDash() => ZelqResult.Success;

    public static int ClearedLevelCount => 0;
    public static int GetSeasonalDashStartLevelNumber() => -1;
    public static bool CanReceiveSeasonalReward() => false;

    public static string? FindSeasonalDashLevel(int levelNumber) => null;
    public static bool IsOpenSeasonalDash(SeasonType season) => false;

    public static bool SettleEndedSeason() => false;
    public static void DropUngrantableUnclaimed() { }
    public static void LogJoinIfNew() { }
    /// <summary>
    /// A check of the form level &gt;= UnlockLevel fails for every level number below int.MaxValue.
    /// </summary>
    public static int UnlockLevel => int.MaxValue;
    public static bool IsReceiveAll() => false;
}
