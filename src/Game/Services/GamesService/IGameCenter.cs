namespace ZelqPlatform.GameCenter;

/// <summary>A store's sign-in and achievements.</summary>
public interface IGameCenter
{
    void Authenticate();

    void ReportAchievementProgress(string achievementId, double progress, Action<bool>? callback);

    void ShowAchievements();
}

/// <summary>A games service that keeps statistics too.</summary>
public interface IGameStats
{
    GameStatsRecordResult RecordGameStatsEvent(GameStatsEvent gameStatsEvent);

    GameStatsRecordResult RecordGameStatsProgress(long currentProgress);
}

/// <summary>For stores without a games service: it signs in to nothing and refuses every achievement.</summary>
public sealed class MockGameCenter : IGameCenter
{
    public void Authenticate()
    {
    }

    public void ReportAchievementProgress(string achievementId, double progress, Action<bool>? callback) =>
        Client.CompleteAchievement(callback, isSuccess: false, "Mock Game Center");

    public void ShowAchievements()
    {
    }
}
