namespace Orbolo.Server;

/// <summary>Moments as the database keeps them: milliseconds since 1970, in UTC.</summary>
public static class UnixTime
{
    public static long Of(DateTime moment) => (moment - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;

    public static DateTime ToDate(long milliseconds) => DateTime.UnixEpoch.AddTicks(milliseconds * TimeSpan.TicksPerMillisecond);
}
