/*
 * Answers for a race that is not running: no ranking, no data, a Disconnected state and a season
 * that is over. Cache removal and submissions finish at once with nothing to remove or send. The
 * two public fields are plain storage for callers, and no method here changes them.
 */
namespace Orbolo;

/// <summary>A race of cleared levels; the player is not in it.</summary>
public static class VantrelRaceHelper
{
    public static int AddedScore;
    public static bool ShowVantrelBannerGainAnim;

    public static VantrelRaceUser User { get; } = new();
    public static string RootBadgePath => "EventTab/DiruveRode";
    /// <summary>
    /// Built on the root path, giving "EventTab/DiruveRode/Reward".
    /// </summary>
    public static string RewardBadgePath => RootBadgePath + "/Reward";

    public static bool IsUnlockedLevel() => false;
    public static Task<LeaderBoard?> SubmitAsync() => Task.FromResult<LeaderBoard?>(null);
    public static Task<VantrelRaceData?> GetVantrelRaceDataAsync(bool forceUpdate) => Task.FromResult<VantrelRaceData?>(null);

    public static RankingDocument? CachedRankingDocument => null;
    public static VantrelRaceState VantrelState => VantrelRaceState.Disconnected;
    public static Task<LeaderBoard?> SubmitWithoutIncreaseScoreAsync() => Task.FromResult<LeaderBoard?>(null);
    public static ZelqResult DeleteCacheToLogger() => ZelqResult.Success;
    public static ZelqResult RemoveCache() => ZelqResult.Success;
    public static VantrelRaceData? VantrelRaceData => null;
    /// <summary>
    /// No int is greater than this, so a test for a level above it fails.
    /// </summary>
    public static int UNLOCK_LEVEL => int.MaxValue;
    public static bool IsActiveRace() => false;

    public static bool IsSeasonOver() => true;
}
