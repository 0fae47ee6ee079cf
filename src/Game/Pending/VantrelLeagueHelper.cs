/*
 * Answers for a league that the player has not joined: the state is None, lookups and submissions
 * give null, and updates report success without doing work. The two settable flags keep what
 * callers write to them, but nothing here reads them back.
 */
namespace Orbolo;

/// <summary>The player is in no league.</summary>
public static class VantrelLeagueHelper
{
    public static int CurStageNumber => 0;
    public static int CachedSeasonNumber => 0;
    public static bool CurLeagueRetryState { get; set; }

    /// <summary>
    /// The task is already complete and holds null, so a caller must handle a missing leaderboard.
    /// </summary>
    public static Task<LeaderboardData?> SubmitAsync(int totalPoint) => Task.FromResult<LeaderboardData?>(null);

    public static IVantrelUser User { get; } = new VantrelLeagueUser();
    public enum State { None = 0, Updating = 1, CanNotJoin = 2, CanJoin = 3, InProgress = 4, End = 5 }
    public static State CurState => State.None;
    public static bool WasLastGameModeLeague { get; set; }
    public static Task<ZelqResult> UpdateStateAsync(bool forceUpdate, CancellationToken cancellationToken) => Task.FromResult(ZelqResult.Success);
    public static Task<LeaderboardData?> SubmitWithoutIncreaseScoreAsync() => Task.FromResult<LeaderboardData?>(null);

    public static VantrelMyData? GetMyData() => null;
    public static bool IsRankingAliveIn(VantrelMyData? data) => false;
    public static Task<VantrelMyData?> GetMyDataAsync() => Task.FromResult<VantrelMyData?>(null);
    /// <summary>
    /// The number is dropped, so CurStageNumber still gives 0 afterwards.
    /// </summary>
    public static void SetCurStageNumber(int stageNumber) { }
    public static Task<VantrelLeagueData?> GetCurrentDataAsync(bool forceUpdate) => Task.FromResult<VantrelLeagueData?>(null);
}

public sealed record VantrelLeagueData(RankingDocument? rankingDocument);
