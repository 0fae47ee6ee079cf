using System.Diagnostics;

namespace Orbolo.Engine;

/// <summary>
/// All clocks of the game. Within a frame each of them stands still. Game time can be slowed down or stopped by
/// <see cref="Scale"/>; unscaled time can't.
/// </summary>
public static class Time
{
    /// <summary>A frame never moves game time by more than this, so that a hitch doesn't make things jump.</summary>
    public const float LongestFrame = 1f / 3;

    /// <summary>Game seconds since the start.</summary>
    public static double Now { get; private set; }

    public static float Delta { get; private set; }

    /// <summary>Seconds since the start, whatever the time scale is.</summary>
    public static double Unscaled { get; private set; }

    public static float UnscaledDelta { get; private set; }

    public static float Scale { get; set; } = 1;

    /// <summary>Counts from 1; 0 before the first frame.</summary>
    public static int Frame { get; private set; }

    /// <summary>Seconds since the start at this very moment, also within a frame and on any thread.</summary>
    public static double Real => Clock.Elapsed;

    /// <summary>The system's date and time.</summary>
    public static DateTime UtcNow => Clock.UtcNow;

    public static DateTime LocalNow => TimeZoneInfo.ConvertTimeFromUtc(Clock.UtcNow, Clock.Zone);

    public static TimeZoneInfo Zone => Clock.Zone;

    public static IClock Clock { get; private set; } = new SystemClock();

    internal static void Reset(IClock clock)
    {
        Clock = clock;
        Now = 0;
        Unscaled = 0;
        Delta = 0;
        UnscaledDelta = 0;
        Scale = 1;
        Frame = 0;
    }

    internal static void Advance(float seconds)
    {
        Frame++;
        UnscaledDelta = seconds;
        Unscaled += seconds;
        Delta = Math.Min(seconds, LongestFrame) * Scale;
        Now += Delta;
    }
}

/// <summary>Where the engine gets its time from. A test brings its own.</summary>
public interface IClock
{
    double Elapsed { get; }
    DateTime UtcNow { get; }
    TimeZoneInfo Zone { get; }
}

public sealed class SystemClock : IClock
{
    readonly long start = Stopwatch.GetTimestamp();

    public double Elapsed => Stopwatch.GetElapsedTime(start).TotalSeconds;
    public DateTime UtcNow => DateTime.UtcNow;
    public TimeZoneInfo Zone => TimeZoneInfo.Local;
}

/// <summary>Moves only when a frame is stepped or when it is told to.</summary>
public sealed class StepClock(DateTime start, TimeZoneInfo? zone = null) : IClock
{
    public double Elapsed { get; private set; }
    public DateTime UtcNow { get; set; } = DateTime.SpecifyKind(start, DateTimeKind.Utc);
    public TimeZoneInfo Zone { get; set; } = zone ?? TimeZoneInfo.Utc;

    /// <summary>For what lives beside the game and goes by the same time.</summary>
    public event Action? Advanced;

    public void Advance(double seconds)
    {
        Elapsed += seconds;
        UtcNow = UtcNow.AddSeconds(seconds);
        Advanced?.Invoke();
    }
}
