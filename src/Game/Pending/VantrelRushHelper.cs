namespace Orbolo;

public static class VantrelRushHelper
{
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

    public static Task<LeaderBoard?> SubmitAsync() => Task.FromResult<LeaderBoard?>(null);

    public static void SetTryLevelHistory(int levelNumber)
    {
    }

    public static IVantrelUser User { get; } = new VantrelRaceUser();
    public static Task<LeaderBoard?> SubmitWithoutIncreaseScoreAsync() => Task.FromResult<LeaderBoard?>(null);
}
