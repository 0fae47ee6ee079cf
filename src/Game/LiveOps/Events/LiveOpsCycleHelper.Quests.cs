/*
 * Works out the round of the two daily quest events from the saved quest record, its timer and the
 * schedule. QuestCycle takes the scheduled round as a candidate, then lets the saved season
 * replace it while that season runs or has unclaimed rewards. QuestSeasonKey writes a season key
 * and TryReadQuestWeek reads it back, so their week numbers must change together. The parsed
 * record is kept in static fields next to the text it came from.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Orbolo;

// The seasons of the daily quests are named by their week, such as "v1_Journey_104".
public static partial class LiveOpsCycleHelper
{
    const string Journey = "daily_quest_journey", Rush = "daily_quest_rush";

    /// <summary>
    /// A Wednesday, so the first Journey week begins on Monday 2025-01-06, 5 days later, and the
    /// first Rush week on Monday 2024-12-30, 2 days earlier, as its Friday is what counts.
    /// </summary>
    static readonly DateTime FirstQuestWeek = new(2025, 1, 1);

    static string? knownText;
    static DailyQuestSaveData? knownQuests;

    static string QuestSeasonKey(string eventId, DateTime startUtc)
    {
        var start = LiveOpsContentSchedule.InScheduleTime(LiveOpsContentSchedule.Get(eventId, session: true), startUtc);
        var day = TimeHelper.FirstDayOfWeek(start).AddDays(eventId == Rush ? 4 : 0);
        var week = (int)Math.Floor((day - FirstQuestWeek).TotalDays / 7) + 1;
        // There is no week 0 in a key: week 0 is written as pre1 and week -1 as pre2.
        return $"v1_{QuestTypeName(eventId)}_{(week < 1 ? $"pre{1 - week}" : week)}";
    }

    static string QuestTypeName(string eventId) => eventId == Rush ? nameof(Rush) : nameof(Journey);

    /// <summary>Every look at the settings of the quests comes through here, so the record is read anew only when it has changed.</summary>
    static DailyQuestSaveData? SavedQuests()
    {
        var text = Preferences.GetText("QuestSaveData");
        if (text != knownText)
        {
            // Text that can't be read is remembered as null too, so it isn't parsed again until it
            // changes. Callers share the one object returned here.
            knownQuests = Json.Fields.TryRead<DailyQuestSaveData>(text, out var saved) ? saved : null;
            knownText = text;
        }
        return knownQuests;
    }

    static LiveOpsCycle QuestCycle(string eventId, DateTime nowUtc)
    {
        var candidate = CandidateCycle(eventId, nowUtc);
        if (SavedQuests() is not { } saved
            || !TryQuestWindow(saved.seasonKey, eventId, out var startUtc, out var endUtc, out var schedule))
            return candidate;

        if (LocalTimerManager.TryGetTimer(TimerKeys.QuestSeason, out var timer))
        {
            // The timer's end replaces the one derived from the key, as it is what the player's
            // season really runs on.
            endUtc = Utc(timer.DestTime);
            var hasCaptured = saved.liveOpsRewards is not null || saved.liveOpsGoals is not null;
            // With captured rewards or goals the weeks are compared, not the moments, so a start
            // later in the current week doesn't make the season count as ahead.
            var isAhead = hasCaptured ? endUtc > nowUtc && MondayOf(startUtc) > MondayOf(nowUtc) : startUtc > nowUtc;
            if (isAhead || Utc(timer.StartTime) > nowUtc)
                return candidate;
        }
        else if (startUtc > nowUtc)
        {
            return candidate;
        }

        if (endUtc > nowUtc || DailyQuestManager.HasUnclaimedRewards(saved))
            return new(saved.seasonKey, endUtc, true);
        // A finished season with nothing left to claim isn't offered again under the same key.
        return candidate.Id == saved.seasonKey ? None : candidate;

        DateTime MondayOf(DateTime utc) => TimeHelper.FirstDayOfWeek(LiveOpsContentSchedule.InScheduleTime(schedule, utc));
    }

    /// <summary>The window that a saved season key of this event stands for.</summary>
    public static bool TryQuestWindow(
        string? seasonKey, string eventId, out DateTime startUtc, out DateTime endUtc, [NotNullWhen(true)] out LiveOpsSchedule? schedule)
    {
        startUtc = endUtc = default;
        schedule = null;
        if (!TryReadQuestWeek(seasonKey, eventId, out var week))
            return false;
        // Gives the Monday of the week, in days from FirstQuestWeek. For v1_Journey_104 the week
        // is 103, and 103 * 7 + 5 = 726 days lead to 2026-12-28.
        var days = week * 7 + (eventId == Journey ? 5 : -2);
        // Keeps the dates below, with a week to spare on both sides, inside the range of DateTime.
        if (days < (DateTime.MinValue - FirstQuestWeek).Days + 7 || days > (DateTime.MaxValue - FirstQuestWeek).Days - 14)
            return false;

        if (!LiveOps.TryGetRetainedHostSchedule(eventId, out schedule))
            schedule = (eventId == Journey
                ? DailyQuestLiveOpsConfig.CreateJourneyDefault()
                : DailyQuestLiveOpsConfig.CreateRushDefault()).Schedule;
        // The last tick of the week is probed, so a start on any day of that week has already
        // happened by then.
        var lastMomentUtc = LiveOpsContentSchedule.ToUtc(schedule, FirstQuestWeek.AddDays(days + 7)).AddTicks(-1);
        var probe = LiveOpsContentSchedule.InScheduleTime(schedule, lastMomentUtc);
        var start = DailyQuestLiveOpsConfig.CycleStart(schedule, probe);
        if (start == DateTime.MaxValue)
            return false;
        startUtc = LiveOpsContentSchedule.ToUtc(schedule, start);
        endUtc = LiveOpsContentSchedule.ToUtc(schedule, DailyQuestLiveOpsConfig.CycleEnd(schedule, probe));
        return true;
    }

    /// <param name="week">0 for the first one, negative before it.</param>
    static bool TryReadQuestWeek(string? seasonKey, string eventId, out long week)
    {
        week = 0;
        var parts = seasonKey?.Split('_');
        if (parts is not ([_, _] or ["v1", _, _]) || eventId is not (Journey or Rush) || parts[^2] != QuestTypeName(eventId))
            return false;
        var isEarly = parts[^1].StartsWith("pre", StringComparison.Ordinal);
        // NumberStyles.None refuses signs and spaces, and 0 is refused as well, so the result is
        // week 0 for "1" and -1 for "pre1".
        if (!int.TryParse(parts[^1].AsSpan(isEarly ? 3 : 0), NumberStyles.None, CultureInfo.InvariantCulture, out var number) || number < 1)
            return false;
        week = isEarly ? -number : number - 1;
        return true;
    }
}
