/*
 * Holds the event's settings: the level gate, the schedule and the coin pots at 3, 10 and 20 wins.
 * ToTheMoonLegacyDefaults supplies the built-in values, and Resolve lays the live-ops document
 * over them. Pots from the document are taken as a full set or not at all, so the code that pays
 * them finds the same win counts either way.
 */
using System.Diagnostics.CodeAnalysis;

namespace Orbolo;

public class ToTheMoonSettings() : LiveOpsRoundSettings(ToTheMoonLegacyDefaults.UnlockLevel, ToTheMoonLegacyDefaults.CreateSchedule())
{
    /// <summary>The pot that is shared at a number of wins.</summary>
    public IReadOnlyDictionary<int, int> MilestoneCoins = ToTheMoonLegacyDefaults.CreateMilestoneCoins();
}

/// <summary>The event's params in the live-ops document.</summary>
public class ToTheMoonLiveOpsParams
{
    public class MilestoneParams
    {
        public int winCount;
        public List<LiveOpsRewardItem>? rewards;
    }

    public List<MilestoneParams?>? milestones;
}

/// <summary>What holds when the document says nothing: from Friday to Monday, 08:00 UTC.</summary>
public static class ToTheMoonLegacyDefaults
{
    public const int UnlockLevel = 65, WinningStreak = 20, CycleDays = 7, ActiveDays = 3;

    /// <summary>
    /// This day was a Friday. Three active days from it reach Monday 08:00, and the next period
    /// opens seven days after the anchor.
    /// </summary>
    public static readonly DateTime AnchorDate = new(2000, 1, 7, 8, 0, 0);

    public static LiveOpsSchedule CreateSchedule() => LiveOpsSchedule.InCycles(AnchorDate, CycleDays, ActiveDays);

    public static Dictionary<int, int> CreateMilestoneCoins() => new() { [3] = 1000, [10] = 1500, [WinningStreak] = 2000 };
}

/// <summary>The settings of Cloud Climb, which the live-ops document may override from its next cycle on.</summary>
public static class ToTheMoonConfig
{
    public const string EventId = "to_the_moon";

    public static readonly LiveOpsEvent<ToTheMoonLiveOpsParams, ToTheMoonSettings> Event =
        new(EventId, LiveOpsAdoptionPolicy.NextCycle, CreateDefault, Resolve);

    public static ToTheMoonSettings Current => Event.Value;

    public static LiveOpsScheduleView Schedule => Event.Schedule;

    public static ToTheMoonSettings CreateDefault() => new();

    /// <summary>
    /// Changes the settings it is given and returns the same object. Gate and schedule are taken
    /// separately from the pots, so unusable pots leave the built-in ones standing without undoing
    /// the rest.
    /// </summary>
    public static ToTheMoonSettings Resolve(LiveOpsSnapshot<ToTheMoonLiveOpsParams> snapshot, ToTheMoonSettings settings)
    {
        settings.TakeGateAndSchedule(snapshot);
        if (snapshot.ParamsStatus == LiveOpsParamsStatus.Deserialized && TryConvertMilestones(snapshot.Params, out var milestones))
            settings.MilestoneCoins = milestones;
        return settings;
    }

    /// <summary>All three pots, or none.</summary>
    public static bool TryConvertMilestones(ToTheMoonLiveOpsParams? eventParams, [NotNullWhen(true)] out Dictionary<int, int>? milestones)
    {
        milestones = null;
        var builtIn = ToTheMoonLegacyDefaults.CreateMilestoneCoins();
        // The count must match the built-in three. As unknown and repeated win counts are refused
        // below, three accepted entries must be exactly 3, 10 and 20.
        if (eventParams?.milestones is not { } given || given.Count != builtIn.Count)
            return false;

        Dictionary<int, int> pots = new(builtIn.Count);
        foreach (var entry in given)
        {
            if (entry is null || !builtIn.ContainsKey(entry.winCount)
                || !LiveOpsRewardValidator.TryGetSupported(entry.rewards, out var rewards, out _))
                return false;
            if (!TryGetCoinAmount(rewards, out var coins) || !pots.TryAdd(entry.winCount, coins))
                return false;
        }
        // Handed out after the last entry has passed, so a failure halfway leaves null and no
        // partial set.
        milestones = pots;
        return true;
    }

    public static bool TryGetCoinAmount(IReadOnlyList<LiveOpsRewardItem> rewards, out int amount)
    {
        // One coin item gives its count, and an empty list is a valid pot of 0. Two items, or one
        // of another kind, give 0 and false.
        amount = rewards is [{ Item: "coin" } coins] ? coins.Count : 0;
        return rewards is [] or [{ Item: "coin" }];
    }
}
