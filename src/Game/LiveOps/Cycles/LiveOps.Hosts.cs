/*
 * Lets the game's own rounds, told by CycleProvider, take the place of the document's schedule.
 * UsesHostCycle picks between the two; TryGetHostEventForCycle then pins a configuration to the
 * round, and HostToken names it. A snapshot with HostEndUtc belongs to a host's round, one without
 * it to a cycle of the document. When the provider gives no id, a pinned round holds until its
 * stored end.
 */
using System.Diagnostics.CodeAnalysis;

namespace ZelqModule.LiveOps;

// Events whose rounds the game runs itself, as their host.
public static partial class LiveOps
{
    /// <summary>The schedule that a host's round began with, while that round lasts.</summary>
    public static bool TryGetRetainedHostSchedule(string? eventId, [NotNullWhen(true)] out LiveOpsSchedule? schedule)
    {
        // Rounds on built-in values are left out, as their snapshot's schedule isn't the one they
        // began with.
        var snapshot = IsInitialized && !string.IsNullOrEmpty(eventId) ? FindSnapshot(eventId) : null;
        schedule = snapshot is { UseHostDefaults: false } && snapshot.HostEndUtc > UtcNow ? snapshot.Model.Schedule : null;
        return schedule is not null;
    }

    /// <param name="snapshot">Becomes null when it belongs to a host's round that is over.</param>
    static bool UsesHostCycle(string eventId, LiveOpsEventModel? live, ref CycleSnapshot? snapshot)
    {
        if (_options?.HostCycleEventIds?.Contains(eventId) == true)
            return true;
        var isScheduleless = live?.Schedule.IsOpenEnded == true;
        if (snapshot is { HostEndUtc: null })
        {
            // A pinned document cycle runs to its end before the host can take over, and then only
            // if the schedule is open-ended. Without a protected end, its own schedule tells
            // whether it still runs.
            var stillRuns = snapshot.ProtectUntilUtc is null
                ? HasStarted(snapshot.Model.Schedule) && IsSameCycle(snapshot, live)
                : IsProtected(snapshot);
            return isScheduleless && !stillRuns;
        }
        if (isScheduleless)
            return true;

        var cycle = AskHost(eventId);
        // A scheduled event with no pin goes to the host only if the player is already in a round
        // with a real end, since that end is what the snapshot will hold.
        if (snapshot is null)
            return cycle.IsParticipating && IsCurrent(cycle) && cycle.EndUtc > DateTime.MinValue && cycle.EndUtc < DateTime.MaxValue;
        if (BelongsTo(snapshot, cycle))
            return true;
        // The host's round is over, so the caller must not serve its configuration for the
        // document's cycle.
        snapshot = null;
        return false;
    }

    static bool TryGetHostEventForCycle(
        string eventId, LiveOpsEventModel? live, CycleSnapshot? snapshot, [NotNullWhen(true)] out LiveOpsEventModel? model)
    {
        var cycle = AskHost(eventId);
        if (snapshot is null || !BelongsTo(snapshot, cycle))
        {
            // With no current round there is nothing to pin to, so the live event is served
            // unpinned.
            if (live is null || !IsCurrent(cycle))
            {
                model = live;
                return model is not null;
            }
            // If the player is already in a round and nothing was pinned before it, the round
            // began without this document: it is stored, but the method returns false so that
            // built-in values apply. A later round replaces an older snapshot and takes the
            // document's values.
            var isFirst = snapshot is null;
            snapshot = Capture(live, CycleIdentity.OfHost(cycle).Token);
            snapshot.HostEndUtc = cycle.EndUtc;
            snapshot.UseHostDefaults = isFirst && cycle.IsParticipating;
            // Keep writes to the store, so the host's end and the flag have to be set before it.
            Keep(eventId, snapshot);
        }
        model = snapshot.Model;
        return !snapshot.UseHostDefaults;
    }

    [FailureValue("")]
    static string HostToken(string eventId, CycleSnapshot? snapshot)
    {
        var cycle = AskHost(eventId);
        if (IsCurrent(cycle))
            return snapshot is not null && CycleIdentity.IsOfHost(snapshot.Identity, cycle)
                ? snapshot.Identity
                : CycleIdentity.OfHost(cycle).Token;
        return OutlastsSilence(snapshot, cycle) ? snapshot.Identity : "";
    }

    /// <summary>
    /// Without a provider or an answer this is the default cycle, whose Id is null. OutlastsSilence
    /// takes only null as silence; an empty Id means that no round runs.
    /// </summary>
    static LiveOpsCycle AskHost(string eventId) => _options?.CycleProvider?.Invoke(eventId) ?? default;

    /// <summary>
    /// Taking part is enough, even past the end. Otherwise the end must lie ahead and not be
    /// DateTime.MaxValue.
    /// </summary>
    static bool IsCurrent(LiveOpsCycle cycle) =>
        !string.IsNullOrEmpty(cycle.Id) && (cycle.IsParticipating || cycle.EndUtc > UtcNow && cycle.EndUtc != DateTime.MaxValue);

    static bool BelongsTo(CycleSnapshot snapshot, LiveOpsCycle cycle) =>
        IsCurrent(cycle) && CycleIdentity.IsOfHost(snapshot.Identity, cycle) || OutlastsSilence(snapshot, cycle);

    /// <summary>The host can't tell its round, and the pinned one isn't over.</summary>
    static bool OutlastsSilence([NotNullWhen(true)] CycleSnapshot? snapshot, LiveOpsCycle cycle) =>
        cycle.Id is null && snapshot?.HostEndUtc > UtcNow;
}
