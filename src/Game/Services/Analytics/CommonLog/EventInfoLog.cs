/*
 * Offers two ways to record live events. EventInfoLog.Send fills gaps with fixed words, so its
 * texts are never empty, while EventInfoLogHelper passes nulls on and carries a rank and a score.
 * The helper's overloads turn enum values into their names and end in the one that takes strings,
 * which shortens the level info and sends.
 */
using static ZelqModule.CommonLog.Sending.LogHelper;

namespace ZelqModule.CommonLog;

/// <summary>The one record that all live events share: who did what in which season.</summary>
public static class EventInfoLog
{
    public const string UNKNOWN = "unknown";

    public const string
        ACTION_OPEN = "open", ACTION_EXIT = "exit", ACTION_JOIN = "join", ACTION_ENTER = "enter", ACTION_FAIL = "fail",
        ACTION_COMPLETE = "complete", ACTION_CLAIM = "claim", ACTION_END = "end";

    public const string ENTRY_ICON = "icon", ENTRY_TAB = "tab", ENTRY_BANNER = "banner", ENTRY_POPUP = "popup", ENTRY_AUTO = "auto";

    /// <summary>
    /// Send("race", "", "join", null, -1, null) records race, unknown, join, auto, 0, unknown. The
    /// entry point has its own fallback, and a negative stage becomes 0.
    /// </summary>
    public static int Send(string? contentName, string? seasonId, string? action, string? entryPoint, int eventStage, string? levelInfo) =>
        Log("EventInfo", Or(contentName), Or(seasonId), Or(action), Or(entryPoint, ENTRY_AUTO), Math.Max(0, eventStage).Text(),
            Or(levelInfo));

    /// <summary>
    /// A text of blanks isn't empty and goes through as it is.
    /// </summary>
    static string Or(string? text, string fallback = UNKNOWN) => string.IsNullOrEmpty(text) ? fallback : text;
}

/// <summary>
/// EventInfoLogHelper sends the name and not the number, so renaming a member changes the records.
/// </summary>
public enum EventInfoStatus { Join = 1, Progress = 2, End = 3 }

/// <summary>
/// The names are sent in lower case, TEAMCHEST as "teamchest". Their spelling is part of the
/// record, so correcting one starts a new event name there.
/// </summary>
public enum EventLogName
{
    TEAMCHEST, TEAMBATTLE, RACE, RUSH, DAILYPUZZLE, TIMEATTACK, WEEKLYLEARDERBOARD, COLLECTEVENT, ENDCONTENT, SEASONEVENT, WEEKLYEVENT,
    WEEKENDEVENT, DAILYREWARD, FREESPIN, LAVAQUEST, TREASUREHUNT, COINEVENT, HIDDENTREASURE, DAILYQUEST, PREMIUMPASS, WEEKLYCOLLECT,
    WEEKENDCOLLECT, FORTUNEDICE, WEEKENDTIMEATTACK, STARCOLLECT, WEEKLYQUEST, MYSTERYCAVERN,
}

/// <summary>A live event's own record, with its status, rank and score.</summary>
public static class EventInfoLogHelper
{
    const int LongestLevelInfo = 255;

    static readonly Sending.AnalyticsHelper logger = new();

    public static int SendLog(string name, string? info, string? status, string? rank, int score, string? levelInfo)
    {
        // With null the comparison is false, so null goes on unchanged; a text of 255 characters
        // stays whole.
        if (levelInfo?.Length > LongestLevelInfo)
            levelInfo = levelInfo[..LongestLevelInfo];
        return logger.LogEvent("Event", name.ToLowerInvariant(), info, status, rank, score.Text(), levelInfo);
    }

    public static int SendLog(string name, string? info, EventInfoStatus status, string? rank, int score, string? levelInfo) =>
        SendLog(name, info, status.ToString(), rank, score, levelInfo);

    public static int SendLog(EventLogName name, string? info, EventInfoStatus status, string? rank, int score, string? levelInfo) =>
        SendLog(name.ToString(), info, status.ToString(), rank, score, levelInfo);

    public static int SendLog(EventLogName name, string? info, string? customStatus, string? rank, int score, string? levelInfo) =>
        SendLog(name.ToString(), info, customStatus, rank, score, levelInfo);
}
