/*
 * Builds one record per level from counts gathered while the level is played. Initialize has to
 * set the tracked ids first; StartTracking then empties the counts and notes what the wallet
 * holds, the Record methods add to the counts, and SendLog joins and sends it all before emptying
 * them again. The counts are static and last until they are cleared, while the streak is kept in
 * the preferences and so outlasts a run.
 */
using static ZelqModule.CommonLog.Sending.LogHelper;

namespace ZelqModule.CommonLog;

/// <summary>Counts the levels won in a row, and tells at the end of each what became of the player's boosters in it.</summary>
public static class WinStreakLogger
{
    /// <summary>
    /// Goes into the record by member name, not by number, so renaming a member changes what is
    /// sent.
    /// </summary>
    public enum LevelType
    {
        Normal = 0,
        WeeklyEvent = 1,
        SeasonEvent = 2,
        ChampionsLeague = 3,
        Event1 = 4,
        Event2 = 5,
        Event3 = 6,
    }

    /// <summary>
    /// Goes into the record as its number. Cancel ends a streak just as Fail does.
    /// </summary>
    public enum StreakStatus { Cancel = -1, Fail = 0, Win = 1 }

    public enum WinStreakEventType { Consecutive = 0, Accumulative = 1 }

    const string EventName = "WinStreak";
    const string CurrentStreakKey = "WinStreakLoggerCurrentStreakKey";

    static readonly Dictionary<string, int> usedItemCounts = [], earnedItemCounts = [];
    static readonly HashSet<string> activateInfinityItems = [];
    static readonly HashSet<WinStreakEventType> eventTypeActivationStatus = [];
    /// <summary>
    /// Enum.GetValues sorts by value, which fixes the order of the flags in the record:
    /// Consecutive, then Accumulative.
    /// </summary>
    static readonly WinStreakEventType[] eventTypes = Enum.GetValues<WinStreakEventType>();
    static List<string> trackedItemIds = [], trackedInfinityItemIds = [];
    static string initialItemCountsSerialized = "";

    public static int CurrentStreak { get => Preferences.GetInt(CurrentStreakKey); set => Preferences.SetInt(CurrentStreakKey, value); }

    /// <summary>The lists give the order of the numbers in the record.</summary>
    public static int Initialize(IEnumerable<string> targetItemList, IEnumerable<string> targetInfinityItemList)
    {
        trackedItemIds = [.. targetItemList];
        trackedInfinityItemIds = [.. targetInfinityItemList];
        return ZelqConstants.Success;
    }

    public static int ClearTrackedData()
    {
        usedItemCounts.Clear();
        activateInfinityItems.Clear();
        earnedItemCounts.Clear();
        eventTypeActivationStatus.Clear();
        initialItemCountsSerialized = "";
        return ZelqConstants.Success;
    }

    public static int StartTracking()
    {
        // This drops recorded event types too, so RecordEventTypeActivate has to come after
        // StartTracking to count for the level.
        ClearTrackedData();
        initialItemCountsSerialized = SerializeCurrentItemState();
        return ZelqConstants.Success;
    }

    public static int RecordItemUsage(string? itemId, int addCount = 1) => Count(usedItemCounts, itemId, addCount);

    public static int RecordItemGain(string? itemId, int addCount = 1) => Count(earnedItemCounts, itemId, addCount);

    public static int RecordInfinityItemActivate(string? itemId)
    {
        if (string.IsNullOrEmpty(itemId))
            return ZelqConstants.Fail;
        if (trackedInfinityItemIds.Contains(itemId))
            activateInfinityItems.Add(itemId);
        return ZelqConstants.Success;
    }

    public static int RecordEventTypeActivate(WinStreakEventType eventType)
    {
        eventTypeActivationStatus.Add(eventType);
        return ZelqConstants.Success;
    }

    public static int SendLog(
        LevelType levelType, int levelNumber, int coinContinueCount, StreakStatus streakStatus, int rewardContinueCount)
    {
        // CurrentStreak is read here before it changes below, so the record holds the wins before
        // this level: with 3 stored, a win sends 3 and stores 4, while a fail or a cancel sends 3
        // and stores 0.
        string[] values =
        [
            levelType.ToString(), levelNumber.Text(), coinContinueCount.Text(), ((int)streakStatus).Text(), CurrentStreak.Text(),
            SerializeTrackedItemData(), initialItemCountsSerialized, SerializeCurrentItemState(), SerializeEarnedItemCount(),
            SerializeEventTypeActivate(), rewardContinueCount.Text(),
        ];
        Log(EventName, values);
        Debugger.Verbose($"WinStreakLogger.SendLog : WinStreak,{string.Join(", ", values)}");
        CurrentStreak = streakStatus == StreakStatus.Win ? CurrentStreak + 1 : 0;
        return ClearTrackedData();
    }

    /// <summary>
    /// An id that isn't tracked is dropped and still returns Success; Fail means a null or empty
    /// id. A missing entry counts as 0, so adding 2 and then 1 gives 3.
    /// </summary>
    static int Count(Dictionary<string, int> counts, string? itemId, int addCount)
    {
        if (string.IsNullOrEmpty(itemId))
            return ZelqConstants.Fail;
        if (trackedItemIds.Contains(itemId))
            counts[itemId] = counts.GetValueOrDefault(itemId) + addCount;
        return ZelqConstants.Success;
    }

    static string SerializeCurrentItemState() => Items(trackedItemIds.Select(Wallet.GetItemCount));

    static string SerializeEarnedItemCount() => Items(trackedItemIds.Select(id => earnedItemCounts.GetValueOrDefault(id)));

    /// <summary>
    /// Used counts come first, then a 1 or 0 for each infinity item. Two items used 2 and 0 times
    /// and one activated infinity item give 2:0:1.
    /// </summary>
    static string SerializeTrackedItemData() =>
        Items(trackedItemIds.Select(id => usedItemCounts.GetValueOrDefault(id))
            .Concat(trackedInfinityItemIds.Select(id => activateInfinityItems.Contains(id) ? 1 : 0)));

    static string SerializeEventTypeActivate() =>
        string.Join(':', eventTypes.Select(type => eventTypeActivationStatus.Contains(type) ? 1 : 0));

    /// <summary>
    /// The numbers are lazy: until Tillow is initialized the result is empty and the queries, the
    /// wallet's among them, don't run.
    /// </summary>
    [FailureValue(Neutral.Empty)]
    static string Items(IEnumerable<int> numbers) => Tillow.IsInitialized ? string.Join(':', numbers.Select(number => number.Text())) : "";
}
