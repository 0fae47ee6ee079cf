namespace Orbolo;

/// <summary>When a rival plays: a cycle is cut into one segment for each session, which lies at a drawn place in it.</summary>
[NonTryCatchable]
public static class ActiveSlotResolver
{
    const int DrawsPerCycle = 64;

    public static bool IsActive(
        DummyTypeConfig? type, int cycleHours, int seed, int dummyId, long eventStartSlot, long eventEndSlot, long slot,
        int intervalMinutes)
    {
        if (type is null || slot < eventStartSlot)
            return false;
        var cycle = CycleSlots(cycleHours, eventStartSlot, eventEndSlot, intervalMinutes);
        var sessions = Math.Max(1, type.sessionCount);
        var segment = Math.Max(1, cycle / sessions);
        var window = Math.Min(segment, SlotsPerSession(type, intervalMinutes));
        var slack = segment - window;
        var (cycleIndex, position) = Math.DivRem(slot - eventStartSlot, cycle);
        for (var i = 0; i < sessions; i++)
        {
            var start = segment * i;
            if (slack >= 1 && !(type.fixFirstSession && cycleIndex == 0 && i == 0))
                start += (long)(SeedHash.Unit(seed, dummyId, cycleIndex * DrawsPerCycle + i, SeedHash.SaltSession) * (slack + 1));
            if (start <= position && position < start + window)
                return true;
        }
        return false;
    }

    /// <summary>A cycle is no longer than the event.</summary>
    public static long CycleSlots(int cycleHours, long eventStartSlot, long eventEndSlot, int intervalMinutes)
    {
        var whole = Math.Max(1, eventEndSlot - eventStartSlot);
        var minutes = cycleHours * 60L;
        return intervalMinutes >= 1 && minutes >= intervalMinutes ? Math.Min(whole, minutes / intervalMinutes) : whole;
    }

    public static int SlotsPerSession(DummyTypeConfig type, int intervalMinutes) =>
        intervalMinutes < 1 ? 1 : Math.Max(1, (int)Math.Round((double)type.playMinutesPerSession / intervalMinutes));
}

/// <summary>The factor by which a rival's pace bends, by the player's rank and his distance from the tenth place.</summary>
[NonTryCatchable]
public static class RubberBandResolver
{
    public static float Resolve(
        RubberBandConfig? cfg, DummyType dummyType, int playerRank, int playerScore, int rank10Score, int rank11Score, bool offline)
    {
        foreach (var band in cfg?.bands ?? [])
        {
            if (band is null || playerRank < band.rankMinInclusive || playerRank > band.rankMaxInclusive || !band.Matches(dummyType))
                continue;
            var gap = ReferenceGap(band.reference, playerScore, rank10Score, rank11Score);
            foreach (var step in band.steps ?? [])
                if (step.Covers(gap))
                    return offline ? step.offline : step.online;
            break;
        }
        return 1;
    }

    static int ReferenceGap(RubberRef reference, int playerScore, int rank10Score, int rank11Score) => reference switch
    {
        RubberRef.BehindRank10 => rank10Score - playerScore,
        RubberRef.AheadOfRank11 => playerScore - rank11Score,
        _ => 0,
    };
}

/// <summary>A rival whose gain in a slot would carry it past the player.</summary>
[NonTryCatchable]
public class OvertakeCandidate
{
    public int dummyId, preScore, delta;
    public bool blocked, active;

    /// <summary>The part of its gain that it needs to reach the player.</summary>
    public double CrossingKey(int playerScore) => delta < 1 ? double.MaxValue : (double)(playerScore - preScore) / delta;
}

[NonTryCatchable]
public static class OvertakeResolver
{
    /// <summary>Lets those pass who reach the player first. The others gain nothing in this slot.</summary>
    public static void Apply(List<OvertakeCandidate>? candidates, int allowed, int playerScore)
    {
        if (candidates is null || allowed >= candidates.Count)
            return;
        candidates.Sort((a, b) => a.CrossingKey(playerScore).CompareTo(b.CrossingKey(playerScore)) is not 0 and var order
            ? order
            : a.dummyId - b.dummyId);
        for (var i = Math.Max(0, allowed); i < candidates.Count; i++)
            candidates[i].blocked = true;
    }
}
