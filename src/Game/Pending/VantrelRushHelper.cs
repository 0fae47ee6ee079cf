/*
 * Answers for a seasonal rush that is disconnected and locked, with null for rankings and
 * leaderboards. Callers can still write the token count and the flags, which live in static
 * members and so last as long as the process. ResetScore clears the token count but leaves the
 * flags alone.
 */
namespace Orbolo;

public static class VantrelRushHelper
{
    /// <summary>
    /// The numbers differ from those of VantrelRaceState: Enter is 2 here and 1 there, so a cast
    /// between the two changes the meaning.
    /// </summary>
    public enum State
    {
        Disconnected = -1,
        Stable = 0,
        CanJoin = 1,
        Enter = 2,
        NoEvent = 3,
        EndEvent = 4,
        LowLevel = 5,
        LowVersion = 6,
        CanNotJoin = 7,
        UnknownError = 8,
    }

    public static int SeasonalTokenCount;

    public static State curState => State.Disconnected;
    public static bool IsShownSeasonalRushTutorialPopup { get; set; }

    public static int IsSeasonalCollectEventPlayLevel { get; set; }

    public static ZelqResult ResetScore()
    {
        SeasonalTokenCount = 0;
        return ZelqResult.Success;
    }

    public static Task<LeaderboardData?> SubmitAsync() => Task.FromResult<LeaderboardData?>(null);

    public static void SetTryLevelHistory(int levelNumber)
    {
    }

    public static IVantrelUser User { get; } = new VantrelRushUser();
    public static Task<LeaderboardData?> SubmitWithoutIncreaseScoreAsync() => Task.FromResult<LeaderboardData?>(null);

    public static int CurrentSeasonalRushRoundCount => 0;
    public static bool ShowBannerGainAnim { get; set; }
    public static bool isReachTopRank { get; set; }
    public static Task<VantrelMyData?> GetMyDataAsync() => Task.FromResult<VantrelMyData?>(null);
    public static Task UpdateStateAsync() => Task.CompletedTask;
    public static bool IsUnlock => false;
    public static int IsSeasonalCollectEventPlayFirstTime => 0;
    public static VantrelMyData? GetMyData() => null;
    public static bool IsRankingAliveIn(VantrelMyData? data) => false;

    /// <summary>
    /// Together with IsUnlock being false, this keeps the rush out of reach at every level.
    /// </summary>
    public static int UnlockLevel => int.MaxValue;
    public static DateTime SeasonalRushNextRoundStartLocal => DateTime.MinValue;
}
