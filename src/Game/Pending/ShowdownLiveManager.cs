/*
 * Answers for a race that isn't open: level results, import and reset report success without
 * storing anything, and AddedScore alone keeps what is written to it. The round windows, here and
 * in ShowdownLiveSchedule, all come from LiveOpsContentSchedule.TryReadSavedWindow with the same
 * two zeros, so the season key has no influence.
 */
namespace Orbolo;

/// <summary>A race against others; closed.</summary>
public class ShowdownLiveManager : BaseEventManager
{
    public override int UnlockLevel => int.MaxValue;
    public static ShowdownLiveManager Instance { get; } = new();

    public ZelqResult OnLevelCleared(ShowdownLiveDifficulty difficulty, bool hasDoubleBuff) => ZelqResult.Success;
    public ZelqResult OnLevelFailed() => ZelqResult.Success;

    public string? CurrentSeasonKey => null;
    /// <summary>
    /// The key isn't read; the reader's result and both times are passed on unchanged.
    /// </summary>
    public bool TryGetStoredRoundWindow(string key, out DateTime startUtc, out DateTime endUtc) => LiveOpsContentSchedule.TryReadSavedWindow(0, 0, out startUtc, out endUtc);
    public ZelqResult CheckTimer() => ZelqResult.Success;

    public int AddedScore { get; set; }
    /// <summary>
    /// Valid JSON without fields, so a parser accepts it.
    /// </summary>
    public string ExportUserDataJson() => "{}";
    public ZelqResult ResetLocalData() => ZelqResult.Success;
    public ZelqResult ImportUserDataJson(string json) => ZelqResult.Success;

    public bool IsScoringActive => false;
    public bool WillBreakStreakOnFail => false;
    public int CurrentWinStreak => 0;
    public bool HasJoinedSeason => false;
    public int CurrentScore => 0;
    /// <summary>
    /// The same read as TryGetStoredRoundWindow with the start discarded, so both take the end from
    /// one source.
    /// </summary>
    public bool TryGetRoundEndUtc(out DateTime endUtc) => LiveOpsContentSchedule.TryReadSavedWindow(0, 0, out _, out endUtc);
}

public enum ShowdownLiveDifficulty { Normal = 0, Hard = 1, SuperHard = 2 }

public static class ShowdownLiveSchedule
{
    public static bool TryParseWindow(string? seasonKey, out DateTime startUtc, out DateTime endUtc) =>
        LiveOpsContentSchedule.TryReadSavedWindow(0, 0, out startUtc, out endUtc);
}
