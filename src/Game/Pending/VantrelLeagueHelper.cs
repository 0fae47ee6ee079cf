namespace Orbolo;

/// <summary>The player is in no league.</summary>
public static class VantrelLeagueHelper
{
    public static int CurStageNumber => 0;
    public static int CachedSeasonNumber => 0;
    public static bool CurLeagueRetryState { get; set; }

    public static Task<LeaderBoard?> SubmitAsync(int totalPoint) => Task.FromResult<LeaderBoard?>(null);

    public static IVantrelUser User { get; } = new VantrelRaceUser();
}
