/*
 * Tells from hashed draws alone, with no state between calls, whether a slot falls in one of a
 * rival's play sessions. IsActive finds the slot's cycle and its position there with CycleSlots,
 * sizes the window with SlotsPerSession, and tests each session's segment. DummyScoreSimulator
 * scales a rival's gain by the answer.
 */
namespace Orbolo;

/// <summary>When a rival plays: a cycle is cut into one segment for each session, which lies at a drawn place in it.</summary>
[NonTryCatchable]
public static class ActiveSlotResolver
{
    /// <summary>
    /// Spaces the draw numbers so that up to 64 sessions of one cycle share none with the next: i =
    /// 2 in cycleIndex 1 draws with 66.
    /// </summary>
    const int DrawsPerCycle = 64;

    public static bool IsActive(
        DummyTypeConfig? type, int cycleHours, int seed, int dummyId, long eventStartSlot, long eventEndSlot, long slot,
        int intervalMinutes)
    {
        if (type is null || slot < eventStartSlot)
            return false;
        var cycle = CycleSlots(cycleHours, eventStartSlot, eventEndSlot, intervalMinutes);
        var sessions = Math.Max(1, type.sessionCount);
        // A cycle of 96 slots with 3 sessions gives segments of 32; a window of 4 then leaves a
        // slack of 28.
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
        // At least 1 on both paths, so IsActive can divide by it.
        return intervalMinutes >= 1 && minutes >= intervalMinutes ? Math.Min(whole, minutes / intervalMinutes) : whole;
    }

    public static int SlotsPerSession(DummyTypeConfig type, int intervalMinutes) =>
        intervalMinutes < 1 ? 1 : Math.Max(1, (int)Math.Round((double)type.playMinutesPerSession / intervalMinutes));
}
