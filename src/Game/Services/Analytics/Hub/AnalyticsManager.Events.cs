/*
 * Builds the events that have a fixed shape (items, virtual currency, stages and account deletion)
 * and passes them to LogEvent. Stages are a small state machine: StartStageEvent opens one,
 * EndStageEvent closes it, and loggingStageEvent refuses a second start or an end without a start.
 * Events for one service go straight to LogEvent with its type, while item and funnel events go
 * through AnalyticsHelper, which adds the default type and packs the positional values.
 */
using System.Globalization;

namespace ZelqPlatform.AnalyticsBase;

public sealed partial class AnalyticsManager
{
    /// <summary>For callers that count stages by their path.</summary>
    const int AnyLevel = int.MaxValue;

    /// <summary>
    /// Used only for the elapsed time in the log line of EndStageEvent.
    /// </summary>
    float startTime;
    bool loggingStageEvent;
    int lastPlayedLevel = AnyLevel;

    /// <summary>
    /// Two events go out, the currency one to Firebase senders and the item one with the default
    /// type. The answer is that of the item event alone.
    /// </summary>
    internal bool LogItemUse(string item, int count, int total, string? where, float unitPrice)
    {
        LogCurrency(Constants.FirRecommendEvents.SPEND_VIRTUAL_CURRENCY, item, count);
        return LogItem(Constants.IAP_Events.USE, item, count, total, where, unitPrice);
    }

    internal bool LogItemBuy(string item, int count, int total, string? where, float unitPrice) =>
        LogItem(Constants.IAP_Events.BUY, item, count, total, where, unitPrice);

    internal bool LogItemEarn(string item, int count, int total, string? where, float unitPrice)
    {
        LogCurrency(Constants.FirRecommendEvents.EARN_VIRTUAL_CURRENCY, item, count);
        return LogItem(Constants.IAP_Events.EARN, item, count, total, where, unitPrice);
    }

    void LogCurrency(string eventName, string item, int count) =>
        LogEvent(eventName, ANALYTICS_TYPE.FIREBASE, new EventParameters().Add("virtual_currency_name", item).Add("value", (double)count));

    /// <summary>
    /// The values are positional, so changing their order changes what senders report. The counts
    /// are written in the invariant culture to read the same on every device.
    /// </summary>
    static bool LogItem(string eventName, string item, int count, int total, string? where, float unitPrice) => AnalyticsHelper.LogEvent(
        eventName, item, count.ToString(CultureInfo.InvariantCulture), total.ToString(CultureInfo.InvariantCulture), Profile.LastStageName,
        where, unitPrice);

    internal bool StartStageEvent(string? stage, int level)
    {
        ZelqLogger.Log($"AnalyticsManager.StartStageEvent: {stage} T: {Time.Now}");
        if (loggingStageEvent)
        {
            var message = $"stageEvent can only one at a time! : Profile.LastStageName : {Profile.LastStageName},  stage : {stage}";
            ZelqLogger.LogWarning("AnalyticsManager.StartStageEvent: exception " + message);
            return false;
        }
        // Set only after the check above, so a refused start leaves the running stage, its time
        // and its level untouched.
        loggingStageEvent = true;
        startTime = (float)Time.Now;
        lastPlayedLevel = level;
        LogFunnel(Constants.ENTER_LEVEL, level);
        LogStage(Constants.FirRecommendEvents.LEVEL_START, stage);
        return true;
    }

    internal bool EndStageEvent(bool state, int level)
    {
        ZelqLogger.Log($"AnalyticsManager.EndStageEvent: {Profile.LastStageName} T: {Time.Now} elapsed: {Time.Now - startTime}");
        if (!loggingStageEvent)
            return RefuseEnd("First, you should call startStageEvent", "loggingStageEvent is null");

        // Cleared before the level is compared, so a mismatch still closes the stage. Start with 5
        // and end with 6: the end is refused and LEVEL_END isn't sent, but the next start is
        // accepted.
        loggingStageEvent = false;
        if (level != AnyLevel && level != lastPlayedLevel)
            return RefuseEnd($"level:{level} Should be lastPlayedLevel:{lastPlayedLevel}!!!", "lastPlayedLevel is NOT equal to level");

        if (state)
            LogFunnel(Constants.CLEARED_LEVEL, level);
        LogStage(Constants.FirRecommendEvents.LEVEL_END, Profile.LastStageName);
        return true;
    }

    static bool RefuseEnd(string warning, string reason)
    {
        ZelqLogger.LogWarning("AnalyticsManager.EndStageEvent:: " + warning);
        Assertion.Check(false, "AnalyticsManager.EndStageEvent: exception " + reason);
        return false;
    }

    static void LogFunnel(string prefix, int level)
    {
        // Levels below 1 or above MAX_FUNNEL_LEVEL send nothing. For level 7 the event's name is
        // the prefix followed by 7, and its only value is 1.
        if (level is >= 1 and <= Constants.MAX_FUNNEL_LEVEL)
            AnalyticsHelper.LogEvent(prefix + level, 1);
    }

    void LogStage(string eventName, string? stage) =>
        LogEvent(eventName, ANALYTICS_TYPE.FIREBASE, new EventParameters().Add("level_name", stage ?? ""));

    /// <summary>Three parts are sent, no more and no fewer.</summary>
    internal bool LogAccountDeletionWithTokens(string status, string[] parts)
    {
        // Three empty texts at the end make indexes 0 to 2 valid even for an empty array. With
        // four parts, the fourth is dropped.
        string[] padded = [.. parts, "", "", ""];
        var parameters = new EventParameters().Add("v1", status).Add("v2", padded[0]).Add("v3", padded[1]).Add("v4", padded[2]);
        return LogEvent(Constants.ACCOUNT_DELETION, ANALYTICS_TYPE.FIREBASE, parameters);
    }
}
