/*
 * Works out a simulated partner's points from his seed, the stored progress and the times that the
 * caller passes in. RegisterContribution turns each gain of the player into a queue of owed
 * points, and UpdateDummyScore replays the syncs that have fallen due, each moving one step from
 * the queue to DummyFollowEP. ResolveDummyEP then compares that figure with the passive points,
 * which are computed afresh from the time and not stored. Progress is a struct passed by value, so
 * the caller must store what the methods return.
 */
using static Orbolo.AncientPulse.AncientPulseConfig;

namespace Orbolo.AncientPulse;

/// <summary>
/// A partner's points are the larger of two: passive ones, which grow with time, and those with which he follows the player.
/// Nothing here reads a clock. Products are of single precision and halves round to even, as saved games expect.
/// </summary>
[NonTryCatchable]
public static class DummyScoreUpdater
{
    public const int MaxCatchUpIterations = 4000;

    public static DummyProgress UpdateDummyScore(
        DummyPlayerData? dummy, DummyProgress progress, int slotIndex, int userSlotEP, int goal, DateTime seasonEndUtc, DateTime nowUtc)
    {
        if (dummy is not { IsMatched: true })
            return progress;
        var target = ClampTime(nowUtc, dummy.CreatedTimeUtc, seasonEndUtc);
        // Without a stored sync time the intervals are counted from the match.
        if (progress.LastFollowSyncUtcTicks < 1)
            progress.LastFollowSyncTimeUtc = dummy.CreatedTimeUtc;
        progress = MigrateLegacyBase(dummy, progress, slotIndex, userSlotEP, goal);

        // Syncs beyond this limit are not lost: the last sync time and the count are kept in the
        // progress, so the next call goes on from there.
        for (var i = 0; i < MaxCatchUpIterations; i++)
        {
            var interval = TimeSpan.FromMinutes(progress.NextFollowSyncDelayMinutes(dummy, slotIndex));
            // An interval of zero or less would never move the time on, so it ends the loop. If
            // the clock was set back, the difference is negative and nothing happens.
            if (interval <= TimeSpan.Zero || interval > target - progress.LastFollowSyncTimeUtc)
                break;
            progress.LastFollowSyncTimeUtc += interval;
            progress = ApplyOneSync(dummy, progress, slotIndex);
            // The count seeds the draws for both the interval and the step, so it may rise only
            // after both are made. It rises even when nothing was pending.
            progress.FollowSyncCount++;
        }
        progress.DummyFollowEP = Within(progress.DummyFollowEP, goal);
        return progress;
    }

    public static DummyProgress RegisterContribution(DummyPlayerData? dummy, DummyProgress progress, int slotIndex, int gainedEP)
    {
        if (dummy is not { IsMatched: true } || gainedEP < 1)
            return progress;
        // The carry can be negative, because queueing rounds to the nearest unit. With a unit of
        // 10 and a minimum step of 20, an owed 27 queues 30 and carries -3, which the next gain
        // pays back; an owed 17 queues nothing and carries 17.
        var owed = (int)MathF.Floor(dummy.GetFollowRatio(slotIndex, progress.FollowSyncCount) * gainedEP) + progress.FollowCarryEP;
        var queued = TakeReflectable(owed);
        progress.FollowCarryEP = owed - queued;
        if (queued > 0)
            progress.FollowBaseEP = progress.FollowPendingEP = Math.Max(0, progress.FollowPendingEP + queued);
        return progress;
    }

    public static int ResolveDummyEP(
        DummyPlayerData? dummy, DummyProgress progress, int slotIndex, int goal, DateTime seasonEndUtc, DateTime nowUtc) =>
        dummy is { IsMatched: true }
            ? Within(Math.Max(CalcReflectedPassiveEP(dummy, slotIndex, goal, seasonEndUtc, nowUtc), progress.DummyFollowEP), goal)
            : 0;

    /// <summary>What both will have then, if the player shoots no more.</summary>
    public static int ProjectCombinedEP(
        DummyPlayerData? dummy, DummyProgress progress, int slotIndex, int userSlotEP, int goal, DateTime seasonEndUtc, DateTime atUtc)
    {
        // This advances a copy, so a projection leaves the caller's progress as it was.
        var then = UpdateDummyScore(dummy, progress, slotIndex, userSlotEP, goal, seasonEndUtc, atUtc);
        return (int)Math.Min((long)userSlotEP + ResolveDummyEP(dummy, then, slotIndex, goal, seasonEndUtc, atUtc), goal);
    }

    public static int CalcReflectedPassiveEP(DummyPlayerData? dummy, int slotIndex, int goal, DateTime seasonEndUtc, DateTime nowUtc) =>
        dummy is { IsMatched: true }
            ? ReflectPassive(CalcPassiveEP(dummy, slotIndex, goal, seasonEndUtc, nowUtc), CalcPassiveCap(dummy, slotIndex, goal))
            : 0;

    public static int CalcPassiveEP(DummyPlayerData? dummy, int slotIndex, int goal, DateTime seasonEndUtc, DateTime nowUtc)
    {
        if (dummy is not { IsMatched: true })
            return 0;
        var reach = GetPassiveReachUtc(dummy, slotIndex, seasonEndUtc);
        return PassiveAt(CalcPassiveCap(dummy, slotIndex, goal), dummy.CreatedTimeUtc, reach, seasonEndUtc, nowUtc);
    }

    public static int CalcPassiveCap(DummyPlayerData dummy, int slotIndex, int goal) => Round(dummy.GetPassiveCapRatio(slotIndex) * goal);

    public static DateTime GetPassiveReachUtc(DummyPlayerData dummy, int slotIndex, DateTime seasonEndUtc)
    {
        var created = dummy.CreatedTimeUtc.Ticks;
        return AncientPulseSeason.UtcOf(created + (long)((seasonEndUtc.Ticks - created) * dummy.GetPassiveReachRatio(slotIndex)));
    }

    /// <summary>Grows evenly from the match until the cap is reached.</summary>
    public static int PassiveAt(int cap, DateTime createdUtc, DateTime reachUtc, DateTime seasonEndUtc, DateTime atUtc)
    {
        if (cap < 1 || seasonEndUtc <= createdUtc)
            return 0;
        if (reachUtc <= createdUtc)
            return cap;
        // A cap of 200 reached 10 hours after the match gives 80 points after 4 hours. Time stops
        // at the season's end, so a later reach time would leave the cap unfilled.
        var part = (ClampTime(atUtc, createdUtc, seasonEndUtc) - createdUtc).TotalSeconds / (reachUtc - createdUtc).TotalSeconds;
        return Within(Round(Math.Clamp((float)part, 0, 1) * cap), cap);
    }

    /// <summary>Passive points show in steps that shots could have made.</summary>
    public static int ReflectPassive(int raw, int cap)
    {
        if (cap <= 0 || raw <= 0)
            return 0;
        var top = FloorToFollowUnit(cap);
        var shown = raw / DummyFollowMinStep * DummyFollowMinStep;
        // The last step is merged into the one before when it would be too small. With a unit of
        // 10, a minimum step of 20 and a cap of 95, top is 90: raw 75 shows 60, but raw 85 jumps
        // from 80 to 90. A cap below one unit shows nothing.
        return raw >= cap || shown > 0 && top - shown < DummyFollowMinStep ? top : shown;
    }

    /// <summary>A record from before partners queued their answer gets the queue that it would have.</summary>
    public static DummyProgress MigrateLegacyBase(DummyPlayerData dummy, DummyProgress progress, int slotIndex, int userSlotEP, int goal)
    {
        // FollowBaseEP stays positive after the queue has drained, and that keeps a finished
        // record from being filled a second time.
        if (progress is not { FollowBaseEP: <= 0, FollowPendingEP: <= 0, FollowCarryEP: 0 })
            return progress;
        var expected = Within(Round(dummy.GetFollowRatio(slotIndex, progress.FollowSyncCount) * userSlotEP), goal);
        if (TakeReflectable(expected - progress.DummyFollowEP) is > 0 and var owed)
            progress.FollowBaseEP = progress.FollowPendingEP = owed;
        return progress;
    }

    public static DummyProgress ApplyOneSync(DummyPlayerData dummy, DummyProgress progress, int slotIndex)
    {
        if (progress.FollowPendingEP <= 0)
            return progress;
        var step = CalcFollowStep(
            progress.FollowBaseEP, progress.FollowPendingEP, dummy.GetFollowStepRatio(slotIndex, progress.FollowSyncCount));
        progress.FollowPendingEP -= step;
        progress.DummyFollowEP += step;
        return progress;
    }

    /// <summary>It leaves nothing behind that would be too little for another step.</summary>
    public static int CalcFollowStep(int baseEP, int pendingEP, float stepRatio)
    {
        if (pendingEP < 1)
            return 0;
        var wanted = Math.Min(Math.Max(Round(baseEP * stepRatio), DummyFollowMinStep), pendingEP);
        // With a unit of 10, a minimum step of 20, a base of 100 and a ratio of .33 each time, a
        // queue of 100 goes out as 30, 30 and 40: at the third step 33 would leave only 7, so the
        // whole rest is taken.
        var step = RoundToFollowUnit(pendingEP - wanted >= DummyFollowMinStep ? wanted : pendingEP);
        if (step > pendingEP)
            step = FloorToFollowUnit(pendingEP);
        // A queue smaller than the minimum step gives 0 and waits until another gain enlarges it.
        return step < DummyFollowMinStep ? 0 : step;
    }

    /// <summary>
    /// If max lies before min, min wins, so a partner matched after the season's end gets his match
    /// time and no sync falls due.
    /// </summary>
    public static DateTime ClampTime(DateTime time, DateTime min, DateTime max) => max < min || time < min ? min : time > max ? max : time;

    /// <summary>
    /// Halves go up here, unlike in Round: with a unit of 10, 25 becomes 30.
    /// </summary>
    public static int RoundToFollowUnit(int value) => value < 1 ? 0 : FloorToFollowUnit(value + DummyFollowUnit / 2);

    public static int FloorToFollowUnit(int value) => value < 1 ? 0 : value / DummyFollowUnit * DummyFollowUnit;

    /// <summary>
    /// The minimum is tested before rounding, so a value just below it is not rounded up into a
    /// step.
    /// </summary>
    public static int TakeReflectable(int value) => value < DummyFollowMinStep ? 0 : RoundToFollowUnit(value);

    static int Round(float value) => (int)MathF.Round(value);

    static int Within(int points, int most) => Math.Max(0, Math.Min(points, most));
}
