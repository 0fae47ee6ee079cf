using System.Collections.Concurrent;

namespace ZelqModule.LiveOps;

/// <summary>Names a cycle. Tokens are only ever compared; the empty one means that no cycle runs.</summary>
[NonTryCatchable]
readonly record struct CycleIdentity(string Token)
{
    public static CycleIdentity None => new("");

    public bool IsValid => !string.IsNullOrEmpty(Token);

    const string HostMark = "h:";

    /// <summary>By the cycle's id. What is on the screen asks again and again.</summary>
    static readonly ConcurrentDictionary<string, string> hostTokens = new();

    public static CycleIdentity OfHost(LiveOpsCycle cycle) => new(hostTokens.GetOrAdd(cycle.Id ?? "", static id => HostMark + id));

    /// <summary>Whether a token is that of a host's cycle.</summary>
    public static bool IsOfHost(string token, LiveOpsCycle cycle) =>
        token.StartsWith(HostMark, StringComparison.Ordinal) && token.AsSpan(HostMark.Length).SequenceEqual(cycle.Id);

    public static CycleIdentity OfWindow(LiveOpsSchedule schedule, LiveOpsWindow window) =>
        new($"s:{schedule.TimeMode}:{window.Start.Ticks}");

    public static CycleIdentity Of(LiveOpsSchedule schedule, DateTime now)
    {
        if (LiveOpsCalendar.IsCalendar(schedule))
            return LiveOpsCalendar.TryCurrent(schedule, now, out var window) ? OfWindow(schedule, window) : None;
        if (schedule.Type == LiveOpsScheduleType.Absolute)
            return schedule.IsOpenEnded ? None : new($"a:{schedule.Anchor.Ticks}-{schedule.End.Ticks}");

        long index = LiveOpsScheduleMath.GetCycleIndex(schedule, now);
        if (index < 0)
            return None;
        // Weeks count from one fixed Monday, so that a document which only moves "from" names the same cycle.
        var weekday = LiveOpsWeeklySchedule.DaysSinceMonday(schedule.Anchor.DayOfWeek);
        long weeks = (schedule.Anchor.Date - LiveOpsWeeklySchedule.ReferenceMonday.AddDays(weekday)).Days / 7;
        var number = schedule.StartDayOffsets is { } offsets ? weeks * offsets.Length + index : weeks + index * (schedule.CycleDays / 7);
        return new($"w:{number}");
    }
}
