/*
 * Supplies the schedule an event falls back on, and judges whether an event model from outside can
 * be run. DefaultDocument gives the built-in settings as a document, mostly built by Weekly, and
 * WithDefault turns them into a LiveOpsSchedule when the given one is missing or open-ended. The
 * lookups of rounds go through WithDefault, so they need no null check of their own. IsSupported
 * looks at the model's own schedule, before any default is put in its place.
 */
namespace Orbolo;

// The schedules that events have without a document, and those that they can run.
public static partial class LiveOpsContentSchedule
{
    const string EventHour = "08:00:00";

    /// <summary>Events whose rounds the game tells itself; see <see cref="LiveOpsCycleHelper"/>.</summary>
    public static readonly string[] HostCycleEventIds =
    [
        "blast_mine", "moonlit_harvest", "showdown_live", "wipe_up", "season_pass", "seasonal_dash", "vantrel_race", "star_race", "league",
        "seasonal_rush", "weekly_derby", "team_battle", "team_chest", "badge_collection", "ancient_pulse", "gem_dig", "tidy_mart",
        "coin_dash",
        "collect_event_weekday", "collect_event_weekend", "daily_quest_journey", "daily_quest_rush", "merge",
    ];

    /// <summary>
    /// An event without an arm here gets an "always" document in local time. In the weekly arms the
    /// numbers are active days, active minutes and the step in weeks: moonlit_harvest starts on
    /// Fridays at 08:00 UTC for 3 days, every second week counted from 2026-11-09.
    /// </summary>
    public static LiveOpsScheduleDto DefaultDocument(string eventId) => eventId switch
    {
        "blast_mine" => Weekly(LiveOpsTimeMode.Utc, ["Monday"], EventHour, 4),
        "moonlit_harvest" => Weekly(LiveOpsTimeMode.Utc, ["Friday"], EventHour, 3, 0, 2, "2026-11-09"),
        "showdown_live" => Weekly(LiveOpsTimeMode.Utc, ["Friday", "Saturday", "Sunday"], EventHour, 0, 1440, 2, "2026-11-02"),
        "wipe_up" => Weekly(LiveOpsTimeMode.Utc, ["Monday"], EventHour, 4, 0, 2, "2026-10-26"),
        "merge" => Weekly(LiveOpsTimeMode.Utc, ["Monday"], EventHour, 7, 0, 2, "2026-10-26"),
        "ancient_pulse" => AncientPulseLiveOps.DefaultSchedule(),
        _ => new() { type = LiveOpsConfigParser.ScheduleTypeAlways, timeMode = LiveOpsConfigParser.TimeModeLocal },
    };

    /// <summary>Showdown Live with the weekly rounds that it had before it became fortnightly.</summary>
    public static LiveOpsScheduleDto[] ShowdownDocuments()
    {
        // 1439 minutes from 00:01 reach exactly to midnight, so the rounds of neighbouring days
        // don't overlap.
        var weekly = Weekly(LiveOpsTimeMode.Utc, ["Friday", "Saturday", "Sunday"], "00:01:00", 0, 1439, 1, "2000-01-03");
        // The weekly rounds stop on the date from which the fortnightly default counts, so the two
        // documents follow each other without a shared day.
        weekly.end = "2026-11-02T00:00:00";
        return [weekly, DefaultDocument("showdown_live")];
    }

    public static LiveOpsScheduleDto Weekly(
        LiveOpsTimeMode mode, string[] days, string time, int activeDays, int activeMinutes = 0, int everyWeeks = 1,
        string? from = null) => new()
    {
        type = LiveOpsConfigParser.ScheduleTypeWeekly,
        timeMode = mode == LiveOpsTimeMode.Utc ? LiveOpsConfigParser.TimeModeUtc : LiveOpsConfigParser.TimeModeLocal,
        startDays = days,
        startTime = time,
        activeDays = activeDays,
        activeMinutes = activeMinutes,
        everyWeeks = everyWeeks,
        from = from,
    };

    /// <summary>The schedule itself, or the event's built-in one when there is none or it has no end.</summary>
    public static LiveOpsSchedule WithDefault(string eventId, LiveOpsSchedule? schedule)
    {
        // The given instance itself is returned, not a copy, so a change to the result also
        // changes the caller's schedule.
        if (schedule is { IsOpenEnded: false })
            return schedule;

        var document = DefaultDocument(eventId);
        var ownMode = document.timeMode == LiveOpsConfigParser.TimeModeUtc ? LiveOpsTimeMode.Utc : LiveOpsTimeMode.Local;
        // An open-ended schedule still passes on its time mode, and the default's hours are then
        // read in it: 08:00 becomes 08:00 local time if that mode is Local.
        var made = new LiveOpsSchedule { Type = LiveOpsScheduleType.Absolute, TimeMode = schedule?.TimeMode ?? ownMode };
        if (document.type == LiveOpsConfigParser.ScheduleTypeAbsolute)
        {
            LiveOpsConfigParser.TryParseDateTime(document.anchor, out made.Anchor);
            LiveOpsConfigParser.TryParseDateTime(document.end, out made.End);
        }
        else if (document.type != LiveOpsConfigParser.ScheduleTypeAlways)
        {
            LiveOpsWeeklySchedule.TryResolveStart(document, out made.Anchor, out made.StartDayOffsets, out _);
            made.Type = LiveOpsScheduleType.Weekly;
            // The cycle is counted in days, so a fortnightly event gets 2 * 7 = 14.
            made.CycleDays = document.everyWeeks * 7;
            made.ActiveDays = document.activeDays;
            made.ActiveMinutes = document.activeMinutes;
        }
        return made;
    }

    /// <summary>Whether the game can run an event as it comes from outside.</summary>
    public static bool IsSupported(LiveOpsEventModel? model)
    {
        if (model is null || !LiveOpsGoalConfig.IsSupported(model))
            return false;
        var schedule = model.Schedule;
        var startsOnceAWeek = schedule is { Type: LiveOpsScheduleType.Weekly, StartDayOffsets: null };
        // The order of the arms matters. A list is taken apart before the rules by event, because
        // gem_dig and its like demand a weekly type and would refuse the list as a whole. Where an
        // open-ended schedule is allowed only without an anchor, the reason is that WithDefault
        // would drop that anchor.
        return model.EventId switch
        {
            "ancient_pulse" => AncientPulseLiveOps.IsSupported(model),
            "badge_collection" => CollectionLiveOps.IsSupported(model),
            _ when schedule.Type == LiveOpsScheduleType.List => schedule.Entries!.All(entry => IsSupported(model.WithSchedule(entry))),
            "wipe_up" or "blast_mine" or "moonlit_harvest" or "showdown_live" =>
                !schedule.IsOpenEnded || schedule.Anchor == DateTime.MinValue,
            "gem_dig" or "tidy_mart" or "merge" => startsOnceAWeek,
            "coin_dash" or "daily_quest_journey" or "daily_quest_rush" => startsOnceAWeek && schedule.CycleDays == 7,
            _ => true,
        };
    }
}
