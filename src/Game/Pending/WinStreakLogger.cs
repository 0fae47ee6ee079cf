/*
 * Accepts the events of a win streak and does nothing with them. The methods have empty bodies
 * apart from Initialize, which reports success without keeping its lists, so calls may come in any
 * order and leave no state. The enums keep explicit numbers for level type and outcome.
 */
namespace Orbolo;

/// <summary>Follows rows of wins; nothing is sent.</summary>
public static class WinStreakLogger
{
    public enum LevelType { Normal = 0, WeeklyEvent = 1, SeasonEvent = 2, ChampionsLeague = 3, Event1 = 4, Event2 = 5, Event3 = 6 }

    public enum StreakStatus { Cancel = -1, Fail = 0, Win = 1 }

    public enum EventType { Accumulative = 0 }

    public static void StartTracking()
    {
    }

    public static void RecordEventTypeActivate(EventType type)
    {
    }

    public static void RecordInfinityItemActivate(string itemId)
    {
    }

    public static void RecordItemGain(string itemId, int count)
    {
    }

    public static void RecordItemUsage(string item, int count)
    {
    }

    public static void SendLog(LevelType levelType, int levelNumber, int coinContinueCount, StreakStatus status, int rewardContinueCount)
    {
    }
    public static int Initialize(string[] items, string[] infiniteItems) => ZelqConstants.Success;
}
