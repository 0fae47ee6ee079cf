/*
 * Sends finished levels, used boosters and the player's progress to the statistics under fixed
 * event names. The first two go through Record, which fills a builder and hands the built event to
 * Client. Progress goes to Client as a number, because the service builds that event itself.
 * LogResult sees the answers of all three and returns them unchanged.
 */
using ZelqPlatform.GameCenter;

namespace Orbolo;

/// <summary>The three events that the game sends to the player's statistics.</summary>
public static class GameStatsReporter
{
    [FailureValue(GameStatsRecordResult.FailedToRecord)]
    public static GameStatsRecordResult ReportLevelCompleted(
        int levelNumber, int score, int starCount, bool usedContinue, bool usedPaidItem, bool isFirstAttempt) =>
        Record("levelCompleted", builder => builder
            .AddProperty("levelNumber", levelNumber)
            .AddProperty("score", score)
            .AddProperty("starCount", starCount)
            .AddProperty("usedContinue", usedContinue)
            .AddProperty("usedPaidItem", usedPaidItem)
            .AddProperty("isFirstAttempt", isFirstAttempt));

    /// <summary>
    /// The type is put in lower case without regard to the device's language, so "Hammer" and
    /// "HAMMER" are counted as one booster.
    /// </summary>
    [FailureValue(GameStatsRecordResult.FailedToRecord)]
    public static GameStatsRecordResult ReportBoosterUsed(int levelNumber, string boosterType, bool isPaid) =>
        Record("boosterUsed", builder => builder
            .AddProperty("levelNumber", levelNumber)
            .AddProperty("boosterType", boosterType.ToLowerInvariant())
            .AddProperty("isPaid", isPaid));

    [FailureValue(GameStatsRecordResult.FailedToRecord)]
    public static GameStatsRecordResult ReportProgress(int highestClearedLevel) =>
        LogResult(Client.RecordGameStatsProgress(highestClearedLevel), GameStatsEvent.ProgressUpdateEventName);

    /// <summary>
    /// If a property is refused, Build gives null, and Client answers that with InvalidEvent; so no
    /// check is needed here.
    /// </summary>
    [NonTryCatchable]
    static GameStatsRecordResult Record(string eventName, Func<GameStatsEvent.Builder, GameStatsEvent.Builder> fill) =>
        LogResult(Client.RecordGameStatsEvent(fill(new(eventName)).Build()), eventName);

    static GameStatsRecordResult LogResult(GameStatsRecordResult result, string eventName)
    {
        // Only lost events are worth a warning. Waiting in a queue is normal, and Client has
        // already logged an unsupported store.
        if (result is GameStatsRecordResult.InvalidEvent or GameStatsRecordResult.QueueFull or GameStatsRecordResult.FailedToRecord)
            ZelqLogger.LogWarning($"Game Stats {eventName}: {result}");
        return result;
    }
}
