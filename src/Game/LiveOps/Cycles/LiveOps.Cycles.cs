/*
 * Decides which configuration an event runs with and names its running cycle. Both public lookups
 * take the document's event and the stored snapshot, then try the host's cycle, the calendar and
 * the plain schedule in that order. TryGetEventForCycle may pin a new snapshot through Capture and
 * Keep, whereas GetCurrentCycleToken pins nothing. IsScheduleAvailable asks the former first, so
 * it can pin as well.
 */
using System.Diagnostics.CodeAnalysis;

namespace ZelqModule.LiveOps;

// Which cycle of an event runs, and which configuration it is pinned to.
public static partial class LiveOps
{
    const string UnsupportedToken = "unsupported-snapshot";

    /// <summary>The event as it was when its running cycle began. The first question in a new cycle pins it.</summary>
    public static bool TryGetEventForCycle(string? eventId, [NotNullWhen(true)] out LiveOpsEventModel? model)
    {
        model = null;
        if (!IsInitialized || string.IsNullOrEmpty(eventId))
            return false;
        TryGetEvent(eventId, out var live);
        var snapshot = FindSnapshot(eventId);
        // This check has to follow FindSnapshot, which loads the stored text and only then marks
        // it as unsupported.
        if (_unsupportedSnapshots.Contains(eventId))
            return false;
        // The call may set snapshot to null when a host's round is over; the lines below then
        // treat the event as unpinned.
        if (UsesHostCycle(eventId, live, ref snapshot))
            return TryGetHostEventForCycle(eventId, live, snapshot, out model);
        if (FollowsCalendar(live, snapshot))
            return TryGetCalendarEventForCycle(eventId, live, snapshot, out model);

        // A pin whose schedule hasn't started by the present clock is ignored, so the document's
        // event is used if there is one.
        if (snapshot is not null && !HasStarted(snapshot.Model.Schedule))
            snapshot = null;
        // Without a live event the pin is served even after its cycle, and with neither the answer
        // is false.
        if (live is null || snapshot is not null && IsSameCycle(snapshot, live))
        {
            model = snapshot?.Model;
            return model is not null;
        }
        var identity = CycleIdentity.Of(live.Schedule, NowFor(live.Schedule));
        // Only a started cycle with a token is pinned. Before that the live event is returned as
        // it is, so it still follows the document.
        model = identity.IsValid && HasStarted(live.Schedule) ? Keep(eventId, Capture(live, identity.Token)) : live;
        return true;
    }

    /// <summary>Changes when another cycle begins; empty while none runs.</summary>
    [FailureValue("")]
    public static string GetCurrentCycleToken(string? eventId)
    {
        if (string.IsNullOrEmpty(eventId))
            return "";
        TryGetEvent(eventId, out var live);
        var snapshot = FindSnapshot(eventId);
        if (_unsupportedSnapshots.Contains(eventId))
            return UnsupportedToken;
        if (UsesHostCycle(eventId, live, ref snapshot))
            return HostToken(eventId, snapshot);
        // During protection the pinned token stands, so a changed document can't seem to begin
        // another cycle.
        if (FollowsCalendar(live, snapshot))
            return IsProtected(snapshot) ? snapshot.Identity : CandidateToken(CalendarCandidate(live, snapshot));

        if ((snapshot?.Model ?? live) is not { } model)
            return "";
        if (model.Schedule.Type != LiveOpsScheduleType.Absolute)
            return CycleIdentity.Of(model.Schedule, NowFor(model.Schedule)).Token;
        // An absolute schedule is named by its start and end alone, so the time passed is ignored.
        // An open pin keeps its name; once it closes, the document's dates name the next one.
        return CycleIdentity.Of((IsOpen(model) ? model : live ?? model).Schedule, DateTime.MinValue).Token;
    }

    /// <summary>True also for an event without a configuration, which follows its own calendar.</summary>
    [NonTryCatchable]
    public static bool IsScheduleAvailable(string eventId)
    {
        // No model also means an unreadable snapshot or a host's round on built-in values, and
        // these count as available too.
        if (!TryGetEventForCycle(eventId, out var model))
            return true;
        TryGetEvent(eventId, out var live);
        var snapshot = FindSnapshot(eventId);
        if (UsesHostCycle(eventId, live, ref snapshot))
        {
            // A round that the player takes part in stays available even after the document's
            // schedule closes.
            var cycle = AskHost(eventId);
            if (cycle.IsParticipating || OutlastsSilence(snapshot, cycle))
                return true;
        }
        return IsOpen(model);
    }

    static bool HasStarted(LiveOpsSchedule schedule) => NowFor(schedule) >= schedule.Anchor;

    /// <summary>
    /// False for a missing snapshot or end as well, since comparing null gives false. The end
    /// itself is no longer protected.
    /// </summary>
    static bool IsProtected([NotNullWhen(true)] CycleSnapshot? snapshot) => snapshot?.ProtectUntilUtc > UtcNow;

    /// <summary>
    /// An open absolute pin is the same cycle whatever the document says; after it closes, the live
    /// dates must still give its token. Other schedules compare the pin's own present token with
    /// the stored one, so an edit of the live schedule doesn't end the cycle.
    /// </summary>
    static bool IsSameCycle(CycleSnapshot snapshot, LiveOpsEventModel? live)
    {
        var schedule = snapshot.Model.Schedule;
        var isAbsolute = schedule.Type == LiveOpsScheduleType.Absolute;
        if (isAbsolute && (live is null || IsOpen(snapshot.Model)))
            return true;
        var identity = isAbsolute ? CycleIdentity.Of(live!.Schedule, DateTime.MinValue) : CycleIdentity.Of(schedule, NowFor(schedule));
        return identity.IsValid && identity.Token == snapshot.Identity;
    }

    /// <summary>
    /// The snapshot's flag keeps an event on this path when the document drops it or changes its
    /// type in mid-cycle.
    /// </summary>
    static bool FollowsCalendar(LiveOpsEventModel? live, CycleSnapshot? snapshot) =>
        LiveOpsCalendar.IsCalendar(live?.Schedule) || snapshot?.CalendarCycle == true;

    /// <summary>
    /// A protected pin wins, and it also serves when the document lacks the event. Otherwise the
    /// candidate is pinned if a window runs now, or returned unpinned between windows.
    /// </summary>
    static bool TryGetCalendarEventForCycle(
        string eventId, LiveOpsEventModel? live, CycleSnapshot? snapshot, [NotNullWhen(true)] out LiveOpsEventModel? model)
    {
        if (IsProtected(snapshot) || CalendarCandidate(live, snapshot) is not { } candidate)
        {
            model = snapshot?.Model;
            return model is not null;
        }
        model = CandidateToken(candidate) is { Length: > 0 } token ? Keep(eventId, Capture(candidate, token)) : candidate;
        return true;
    }

    /// <summary>The document's event without the windows that began while the last cycle still ran.</summary>
    static LiveOpsEventModel? CalendarCandidate(LiveOpsEventModel? live, CycleSnapshot? snapshot)
    {
        if (live is null || snapshot?.ProtectUntilUtc is not { } until)
            return live;
        // MinimumStart is set on a copy, since the live schedule belongs to the document's event.
        // The UTC end is first turned into the schedule's own clock.
        var schedule = live.Schedule.Copy();
        schedule.MinimumStart = FromUtc(until, schedule.TimeMode);
        return live.WithSchedule(schedule);
    }

    /// <summary>
    /// The cycle is named at its window's start and not at the present time, so each call within
    /// one window gives the same token.
    /// </summary>
    [FailureValue("")]
    static string CandidateToken(LiveOpsEventModel? candidate) =>
        candidate is not null && LiveOpsCalendar.TryCurrent(candidate.Schedule, NowFor(candidate.Schedule), out var window)
            ? CycleIdentity.Of(candidate.Schedule, window.Start).Token
            : "";
}
