namespace Orbolo;

/// <summary>Cuts time into scoring slots. They count from the year 1, so slots of 15 minutes begin on the quarter hours.</summary>
[NonTryCatchable]
public static class EventSlotClock
{
    public static long SlotIndex(DateTime utc, int intervalMinutes) =>
        intervalMinutes == 0 ? 0 : utc.Ticks / (intervalMinutes * TimeSpan.TicksPerMinute);

    public static DateTime SlotStartUtc(long slot, int intervalMinutes) =>
        new(slot * intervalMinutes * TimeSpan.TicksPerMinute, DateTimeKind.Utc);

    /// <summary>From when the rivals score no more.</summary>
    public static DateTime FreezeAtUtc(DateTime eventEndUtc, int freezeBeforeEndMinutes) => eventEndUtc.AddMinutes(-freezeBeforeEndMinutes);
}

/// <summary>The time of boards that are given none.</summary>
public static class LocalDummyClock
{
    public static Func<DateTime> UtcNow = () => ClientTime.GetClientTime(false);

    public static DateTime Now => UtcNow();
}
