namespace ZelqModule.LiveOps;

public enum LiveOpsTimeMode { Local = 0, Utc = 1 }

public enum LiveOpsScheduleType { Weekly = 0, Absolute = 1, Monthly = 2, List = 3 }

/// <summary>When an event is open. Its dates are readings of the clock that <see cref="TimeMode"/> names.</summary>
public class LiveOpsSchedule
{
    /// <summary>Of a list, by their anchors.</summary>
    public LiveOpsSchedule[]? Entries;

    /// <summary>Monthly: 2 for the second <see cref="MonthlyDay"/> of the month, at <see cref="StartTime"/>.</summary>
    public int StartOccurrence;

    public DayOfWeek MonthlyDay;
    public TimeSpan StartTime;

    /// <summary>No window starts earlier.</summary>
    public DateTime? MinimumStart;

    public bool WindowEndInclusive;

    /// <summary>The only window of a pinned copy.</summary>
    public DateTime? PinnedStart, PinnedEnd;

    /// <summary>The first start; of a monthly schedule the first day on which it may start.</summary>
    public DateTime Anchor;

    public DateTime End = DateTime.MaxValue;
    public int CycleDays;
    public int ActiveDays;
    public int ActiveMinutes;

    /// <summary>Days from a cycle's first start to each of its starts; null when it has only one.</summary>
    public int[]? StartDayOffsets;

    public LiveOpsTimeMode TimeMode;
    public LiveOpsScheduleType Type;

    /// <summary>One window that never closes, as "always" is.</summary>
    public bool IsOpenEnded => Type == LiveOpsScheduleType.Absolute && End == DateTime.MaxValue;

    public int StartsPerCycle => StartDayOffsets is { Length: > 0 } offsets ? offsets.Length : 1;

    /// <summary>Open for some days of each cycle, from the hour of the anchor.</summary>
    public static LiveOpsSchedule InCycles(DateTime anchorUtc, int cycleDays, int activeDays) => new()
    {
        Type = LiveOpsScheduleType.Weekly,
        TimeMode = LiveOpsTimeMode.Utc,
        Anchor = anchorUtc,
        CycleDays = cycleDays,
        ActiveDays = activeDays,
    };

    public LiveOpsSchedule Copy() => (LiveOpsSchedule)MemberwiseClone();
}

/// <summary>One stretch of time in which an event is open.</summary>
/// <param name="Schedule">What it came from; of a list, the entry.</param>
public readonly record struct LiveOpsWindow(LiveOpsSchedule Schedule, DateTime Start, DateTime End, bool EndInclusive)
{
    public DateTime EndExclusive => EndInclusive && End <= DateTime.MaxValue.AddSeconds(-1) ? End.AddSeconds(1) : End;

    public bool Contains(DateTime t) => t >= Start && (EndInclusive ? t <= End : t < End);
}

/// <summary>An event's times: the running cycle keeps the schedule that it began with, the next start follows the document.</summary>
public readonly struct LiveOpsScheduleView(LiveOpsSchedule? pinned, LiveOpsSchedule? live, Func<LiveOpsSchedule?, DateTime> now)
{
    readonly LiveOpsSchedule? _pinned = pinned, _live = live;
    readonly Func<LiveOpsSchedule?, DateTime> _now = now;

    public bool HasSchedule => _pinned is not null || _live is not null;

    public bool IsActive() => _pinned is not null && LiveOpsScheduleMath.IsActivePeriod(_pinned, _now(_pinned));

    public bool TryGetCurrentEnd(out DateTime end)
    {
        end = default;
        return _pinned is not null && LiveOpsScheduleMath.TryGetCurrentEnd(_pinned, _now(_pinned), out end);
    }

    public bool TryGetNextStart(out DateTime start)
    {
        start = default;
        return _live is not null && LiveOpsScheduleMath.TryGetNextStart(_live, _now(_live), out start);
    }
}
