namespace Orbolo;

/// <summary>The game's one clock. It follows the server's time, and the device's until a server has answered.</summary>
public static class DateTimeWrapper
{
    /// <summary>The empty date: never.</summary>
    public static readonly DateTime MinValue = new(1970, 1, 1);

    static bool serverTimeSeenThisSession;

    public static DateTime NowUtc => DateTime.SpecifyKind(ClientTime.GetClientTime(), DateTimeKind.Utc);

    /// <summary>In the device's time zone.</summary>
    public static DateTime Now => ToLocal(NowUtc);

    /// <summary>Local midnight, when the game's day begins.</summary>
    public static DateTime Today => Now.Date;

    public static DateTime Tomorrow => Today.AddDays(1);
    public static DateTime TodayUtc => NowUtc.Date;
    public static DateTime TomorrowUtc => TodayUtc.AddDays(1);

    public static bool IsValidServerTime => ServerTime.Instance.IsValidServerTime;

    /// <summary>The server's time was known at some moment of this run.</summary>
    public static bool HasEverReceivedServerTime => serverTimeSeenThisSession |= IsValidServerTime;

    /// <summary>A date lies further ahead than it ever can: it was noted while the clock was wrong, and counts as none.</summary>
    /// <param name="longest">The most that it can lie ahead.</param>
    [NonTryCatchable]
    public static bool IsTooFarAhead(DateTime date, TimeSpan longest) => ToUtc(date, latest: false) - NowUtc > longest;

    [NonTryCatchable]
    internal static DateTime ToLocal(DateTime utc) =>
        DateTime.SpecifyKind(TimeZoneInfo.ConvertTimeFromUtc(utc, Time.Zone), DateTimeKind.Local);

    /// <summary>
    /// The moment at which clocks show this date. In the hour that daylight saving repeats there are two of them:
    /// <paramref name="latest"/> chooses.
    /// </summary>
    [NonTryCatchable]
    internal static DateTime ToUtc(DateTime date, bool latest)
    {
        if (date.Kind == DateTimeKind.Utc)
            return date;
        var reading = DateTime.SpecifyKind(date, DateTimeKind.Unspecified);
        var offset = Time.Zone.GetUtcOffset(reading);
        if (Time.Zone.IsAmbiguousTime(reading))
        {
            var offsets = Time.Zone.GetAmbiguousTimeOffsets(reading);
            offset = latest ? offsets.Min() : offsets.Max();
        }
        var ticks = Math.Clamp(reading.Ticks - offset.Ticks, DateTime.MinValue.Ticks, DateTime.MaxValue.Ticks);
        return new(ticks, DateTimeKind.Utc);
    }
}
