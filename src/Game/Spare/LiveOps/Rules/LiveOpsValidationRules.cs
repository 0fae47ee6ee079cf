/*
 * Turns a live-ops document and a rule set into a flat list of results. EvaluateDocument first
 * makes sure that both inputs can be used, then pairs parsed events with declarations by event id
 * and hands each pair to Evaluate. Evaluate lets DeclarationError judge the declaration before it
 * tries the rules on the schedule through Matches. Input that is refused gives a single failed
 * line in place of the usual list, and no state is kept between calls.
 */
namespace ZelqModule.LiveOps;

/// <summary>Checks a document against a rule set, with one line for each rule.</summary>
public static class LiveOpsValidationRules
{
    public const string WeeklyOnly = "weekly-only";
    public const string RepeatEveryOneWeek = "repeat-every-one-week";
    public const string SingleStartPerCycle = "single-start-per-cycle";
    public const string WithinCalendarWeek = "within-calendar-week";
    public const string FixedTimeBasis = "fixed-time-basis";
    public const string FiniteEndWhenStarted = "finite-end-when-started";
    public const string UnboundedWindowOnly = "unbounded-window-only";

    const string Failed = "failed";

    static readonly string[] known =
        [
            WeeklyOnly, RepeatEveryOneWeek, SingleStartPerCycle, WithinCalendarWeek,
            FixedTimeBasis, FiniteEndWhenStarted, UnboundedWindowOnly,
        ];

    public static List<LiveOpsRuleResult> EvaluateDocument(string? json, LiveOpsRuleSet? rules)
    {
        // The written text is thrown away; only the verdict counts. The code below leans on it:
        // rules is taken as non-null from here on, and ToDictionary throws on a null or repeated
        // event id.
        if (!LiveOpsRuleFile.TryWrite(rules, out _, out var error))
            return [Result(null, "rule-file", "rules", Failed, error)];
        var document = LiveOpsConfigParser.Parse(json);
        if (!LiveOpsConfigValidator.IsAdoptable(document, null, out var reason))
            return [Result(null, "parse", "events", Failed, reason)];

        var declarations = rules!.Events.ToDictionary(entry => entry.EventId!);
        var results = new List<LiveOpsRuleResult>();
        foreach (var model in document.Events)
        {
            // Taking the declaration out does two jobs. A second event with the same id finds
            // nothing left and is reported as unregistered, and what remains after the loop is
            // what the document lacks.
            if (declarations.Remove(model.EventId, out var entry))
                results.AddRange(Evaluate(model, entry));
            else
                results.Add(Result(model.EventId, "registration", "eventId", Failed, "unregistered event"));
        }
        // Ordinal order keeps these lines the same whatever the culture or the order of the
        // declarations.
        foreach (var id in declarations.Keys.Order(StringComparer.Ordinal))
            results.Add(Result(id, "registration", "eventId", Failed, "required event missing"));
        return results;
    }

    public static List<LiveOpsRuleResult> Evaluate(LiveOpsEventModel? model, LiveOpsEventRules? entry)
    {
        var id = entry?.EventId;
        // Has to come first, since the code below uses Rules, AdditionalChecks and their elements
        // without null checks.
        if (DeclarationError(entry) is { } error)
            return [Result(id, "declaration", "rules", Failed, error)];
        if (model?.Schedule is null || model.EventId != id)
            return [Result(id, "input", "schedule", Failed, "parsed event must match declaration")];

        // One line per rule, in declared order; a violated rule doesn't keep the later ones from
        // being tried.
        var results = entry!.Rules!.Select(rule => TryMatch(model.Schedule, rule!) switch
        {
            true => Result(id, rule!.Id, "schedule", "passed", "supported"),
            false => Result(id, rule!.Id, "schedule", Failed, "schedule violates " + rule.Id),
            null => Result(id, rule!.Id, "schedule", Failed, "schedule calculation out of range"),
        }).ToList();
        if (results.Count == 0)
            results.Add(Result(id, "common", "schedule", "not-applicable", "no additional common rules"));
        // These checks are never decided here. They stay pending, with the description as the
        // reason, for a person to settle.
        results.AddRange(entry.AdditionalChecks!.Select(check => Result(id, check!.Id, "params", "pending", check.Description)));
        return results;
    }

    /// <summary>The first thing that is wrong with a declaration, or null.</summary>
    public static string? DeclarationError(LiveOpsEventRules? entry)
    {
        if (entry is not { Rules: { } rules, AdditionalChecks: { } checks } || string.IsNullOrWhiteSpace(entry.EventId))
            return "eventId, rules, additionalChecks are required";

        var ids = new HashSet<string>();
        foreach (var rule in rules)
        {
            // Add returns false for an id that is already in the set, which is how duplicates are
            // found.
            if (rule?.Id is null || !ids.Add(rule.Id))
                return "null or duplicate rule";
            if (!known.Contains(rule.Id))
                return "unknown rule: " + rule.Id;
            if (rule is { Id: FixedTimeBasis, Value: not (LiveOpsConfigParser.TimeModeLocal or LiveOpsConfigParser.TimeModeUtc) })
                return "fixed-time-basis requires local or utc";
            if (rule is { Id: not FixedTimeBasis, Value: not null })
                return "rule does not accept value: " + rule.Id;
        }
        // The rule compares the week of one start with that of one end. Only a weekly schedule
        // with a 7-day cycle and a single start repeats that window unchanged, so the other three
        // rules must be declared with it.
        if (ids.Contains(WithinCalendarWeek) && !ids.IsSupersetOf([WeeklyOnly, RepeatEveryOneWeek, SingleStartPerCycle]))
            return "within-calendar-week requires weekly-only, repeat-every-one-week, single-start-per-cycle";

        // The set is emptied and used again, so a check may share its id with a rule but not with
        // another check.
        ids.Clear();
        var areSound = checks.All(check => !string.IsNullOrWhiteSpace(check?.Id) && ids.Add(check.Id)
            && !string.IsNullOrWhiteSpace(check.Description));
        return areSound ? null : "invalid or duplicate additional check";
    }

    /// <summary>Null after an error.</summary>
    static bool? TryMatch(LiveOpsSchedule schedule, LiveOpsScheduleRule rule) => Matches(schedule, rule);

    [NonTryCatchable]
    public static bool Matches(LiveOpsSchedule schedule, LiveOpsScheduleRule rule)
    {
        // A list passes only if each entry does, so one bad entry fails the whole list.
        if (schedule.Type == LiveOpsScheduleType.List)
            return schedule.Entries!.All(entry => Matches(entry, rule));
        var isWeekly = schedule.Type == LiveOpsScheduleType.Weekly;
        // An anchor of DateTime.MinValue counts as having no start. For the calendar week, a
        // Friday start with a Tuesday end gives two different Mondays and fails; an end at exactly
        // Monday 00:00 already belongs to the new week.
        return rule.Id switch
        {
            WeeklyOnly => isWeekly,
            RepeatEveryOneWeek => isWeekly && schedule.CycleDays == 7,
            SingleStartPerCycle => isWeekly && schedule.StartsPerCycle == 1,
            WithinCalendarWeek => isWeekly && Monday(schedule.Anchor) == Monday(LiveOpsScheduleMath.GetActiveEnd(schedule, 0)),
            FixedTimeBasis =>
                schedule.TimeMode == (rule.Value == LiveOpsConfigParser.TimeModeUtc ? LiveOpsTimeMode.Utc : LiveOpsTimeMode.Local),
            FiniteEndWhenStarted => !schedule.IsOpenEnded || schedule.Anchor == DateTime.MinValue,
            UnboundedWindowOnly => schedule.IsOpenEnded && schedule.Anchor == DateTime.MinValue,
            _ => false,
        };
    }

    /// <summary>
    /// Midnight of the Monday on or before t: Wednesday 14:00 goes back two days, Sunday six, and
    /// Monday stays on its own date.
    /// </summary>
    public static DateTime Monday(DateTime t) => t.Date.AddDays(-LiveOpsWeeklySchedule.DaysSinceMonday(t.DayOfWeek));

    public static LiveOpsRuleResult Result(string? eventId, string? ruleId, string path, string status, string? reason) =>
        new() { EventId = eventId, RuleId = ruleId, Path = path, Status = status, Reason = reason };
}
