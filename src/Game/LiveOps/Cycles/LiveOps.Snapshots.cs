/*
 * Keeps each event's pinned configuration in memory and in the CycleStore, so that a cycle
 * survives a restart unchanged. Capture builds a snapshot from the live event, Keep puts it in
 * memory and stores it, and FindSnapshot brings it back on first need through LoadSnapshot. What
 * is stored is the event's source JSON with the cycle's window and ends, and loading parses it
 * again. An event whose text can't be parsed is marked unsupported and is not written over.
 */
namespace ZelqModule.LiveOps;

// A snapshot is an event's configuration as it stood when a cycle began.
public static partial class LiveOps
{
    static readonly Dictionary<string, CycleSnapshot> _snapshots = [];

    /// <summary>Events whose stored snapshot this build can't read. They stay off, and what is stored stays for a build that can.</summary>
    static readonly HashSet<string> _unsupportedSnapshots = [];

    sealed class CycleSnapshot
    {
        public LiveOpsEventModel Model = null!;
        /// <summary>
        /// By the schedule's own clock, unlike the fields that end in Utc.
        /// </summary>
        public DateTime? WindowStart, WindowEnd;

        /// <summary>Until then it is served, whatever the document says.</summary>
        public DateTime? ProtectUntilUtc;

        public bool EndInclusive;
        public bool CalendarCycle;
        /// <summary>
        /// Set only for a host's round; null marks a cycle of the document, and UsesHostCycle tells
        /// them apart by it.
        /// </summary>
        public DateTime? HostEndUtc;

        /// <summary>The round began before anything was pinned: it goes on with the built-in values.</summary>
        public bool UseHostDefaults;

        /// <summary>The token of its cycle.</summary>
        public string Identity = "";
    }

    /// <summary>
    /// The stored form of a CycleSnapshot. The model goes in as sourceJson; its state is stored
    /// beside it, because the live state is what counted at capture.
    /// </summary>
    sealed class CycleStorePayload
    {
        public string? sourceJson;
        public DateTime? windowStart, windowEnd, protectUntilUtc;
        public bool endInclusive, calendarCycle;
        public string? identity;
        public LiveOpsEventState? state;
        public DateTime? hostEndUtc;
        public bool useHostDefaults;
    }

    /// <summary>
    /// Loads the stored text if nobody has asked for it yet, as only a load can find it
    /// unsupported. It doesn't put the loaded snapshot in memory.
    /// </summary>
    public static bool HasUnsupportedCycleSnapshot(string? eventId)
    {
        if (string.IsNullOrEmpty(eventId))
            return false;
        if (!_snapshots.ContainsKey(eventId) && !_unsupportedSnapshots.Contains(eventId))
            LoadSnapshot(eventId);
        return _unsupportedSnapshots.Contains(eventId);
    }

    /// <summary>
    /// An unsupported event gives null without another load. An event with nothing stored isn't
    /// remembered, so the store is asked again each time until Keep adds a snapshot.
    /// </summary>
    static CycleSnapshot? FindSnapshot(string eventId)
    {
        if (_snapshots.TryGetValue(eventId, out var snapshot) || _unsupportedSnapshots.Contains(eventId))
            return snapshot;
        snapshot = LoadSnapshot(eventId);
        if (snapshot is not null)
            _snapshots[eventId] = snapshot;
        return snapshot;
    }

    static CycleSnapshot? LoadSnapshot(string eventId)
    {
        // Missing text or an empty source means that nothing is pinned, and a new cycle may be
        // stored over it.
        if (_options?.CycleStore?.Load(eventId) is not { Length: > 0 } text
            || Json.Default.Read<CycleStorePayload>(text) is not { sourceJson.Length: > 0 } stored)
            return null;
        // A source that parses to another event id is treated like one that can't be read.
        if (!LiveOpsConfigParser.TryParseSingleEvent(stored.sourceJson, out var model, SchemaSupport) || model.EventId != eventId)
        {
            _unsupportedSnapshots.Add(eventId);
            ZelqLogger.LogError("LiveOps stored cycle unreadable; preserved without replacement. eventId:" + eventId);
            return null;
        }

        model.State = stored.state ?? model.State;
        // The source JSON still holds the whole calendar, so the schedule is narrowed to the
        // pinned window again.
        if (stored is { calendarCycle: true, windowStart: { } start, windowEnd: { } end })
            model.Schedule = PinnedWindow(model.Schedule, start, end, stored.endInclusive);
        return new()
        {
            Model = model,
            WindowStart = stored.windowStart,
            WindowEnd = stored.windowEnd,
            ProtectUntilUtc = stored.protectUntilUtc,
            EndInclusive = stored.endInclusive,
            CalendarCycle = stored.calendarCycle,
            HostEndUtc = stored.hostEndUtc,
            UseHostDefaults = stored.useHostDefaults,
            Identity = stored.identity ?? "",
        };
    }

    static void SaveSnapshot(string eventId, CycleSnapshot snapshot)
    {
        // Without source JSON a snapshot couldn't be restored, so it lives in memory only.
        if (_unsupportedSnapshots.Contains(eventId) || string.IsNullOrEmpty(snapshot.Model.SourceJson))
            return;
        _options?.CycleStore?.Save(eventId, Json.Default.Write(new CycleStorePayload
        {
            sourceJson = snapshot.Model.SourceJson,
            windowStart = snapshot.WindowStart,
            windowEnd = snapshot.WindowEnd,
            protectUntilUtc = snapshot.ProtectUntilUtc,
            endInclusive = snapshot.EndInclusive,
            calendarCycle = snapshot.CalendarCycle,
            identity = snapshot.Identity,
            state = snapshot.Model.State,
            hostEndUtc = snapshot.HostEndUtc,
            useHostDefaults = snapshot.UseHostDefaults,
        }));
    }

    [NonTryCatchable]
    static LiveOpsEventModel Keep(string eventId, CycleSnapshot snapshot)
    {
        // Memory is set first, so the pin holds for this run even when SaveSnapshot has nothing it
        // can store.
        _snapshots[eventId] = snapshot;
        SaveSnapshot(eventId, snapshot);
        return snapshot.Model;
    }

    [NonTryCatchable]
    static CycleSnapshot Capture(LiveOpsEventModel live, string token)
    {
        // Parsing the source again gives a model of its own, so that pinning its window leaves the
        // document's event as it is.
        var model = LiveOpsConfigParser.TryParseSingleEvent(live.SourceJson, out var copy) ? copy : live;
        model.State = live.State;
        var snapshot = new CycleSnapshot { Model = model, Identity = token };
        var schedule = live.Schedule;
        var now = NowFor(schedule);
        // Without a window the snapshot has no protected end, and its schedule alone decides how
        // long it lasts.
        if (!LiveOpsCalendar.TryPrevious(schedule, now, out var window))
            return snapshot;

        snapshot.WindowStart = window.Start;
        snapshot.WindowEnd = window.End;
        snapshot.EndInclusive = window.EndInclusive;
        snapshot.CalendarCycle = LiveOpsCalendar.IsCalendar(schedule);
        var isWeekly = schedule.Type == LiveOpsScheduleType.Weekly && !snapshot.CalendarCycle;
        // A weekly cycle is held until the next one starts, not just until its window closes: if
        // the window ends on Friday and the next cycle starts on Monday, the weekend still belongs
        // to the old one. Others are held to the window's end.
        var until = isWeekly ? LiveOpsScheduleMath.NextCycleStart(schedule, now) : window.EndExclusive;
        // DateTime.MaxValue stands for no end, so no protection is set.
        if (until != DateTime.MaxValue)
            snapshot.ProtectUntilUtc = ToUtc(until, schedule.TimeMode);
        if (snapshot.CalendarCycle)
            model.Schedule = PinnedWindow(model.Schedule, window.Start, window.End, window.EndInclusive);
        return snapshot;
    }

    /// <summary>A copy of a schedule that has this one window.</summary>
    [NonTryCatchable]
    static LiveOpsSchedule PinnedWindow(LiveOpsSchedule source, DateTime start, DateTime end, bool inclusive)
    {
        // Select picks the schedule that holds at the window's start, and the copy keeps the
        // source unchanged. MinimumStart is cleared because the pinned start and end now fix the
        // window by themselves.
        var pinned = LiveOpsCalendar.Select(source, start).Copy();
        pinned.MinimumStart = null;
        pinned.PinnedStart = start;
        pinned.PinnedEnd = end;
        pinned.WindowEndInclusive = inclusive;
        return pinned;
    }
}
