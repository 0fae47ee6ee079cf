namespace Orbolo;

/// <summary>
/// A period by the game's clock, in UTC or in local time, as its end is. One object is shared by all who follow the timer.
/// The hour that daylight saving repeats or leaves out neither ends nor cuts it.
/// </summary>
public class Timer(DateTime startTime, DateTime destTime)
{
    public DateTime StartTime { get; private set; } = startTime;

    /// <summary>The end.</summary>
    public DateTime DestTime { get; private set; } = destTime;

    /// <summary>True also before the start.</summary>
    public bool IsDone
    {
        get
        {
            var start = DateTime.SpecifyKind(StartTime, DestTime.Kind);
            return DateTimeWrapper.NowUtc < DateTimeWrapper.ToUtc(start, latest: false) || Span < TimeSpan.Zero;
        }
    }

    /// <summary>What is left; negative after the end.</summary>
    public TimeSpan Span => DateTimeWrapper.ToUtc(DestTime, latest: true) - DateTimeWrapper.NowUtc;

    public ZelqResult SetTime(DateTime start, DateTime end)
    {
        StartTime = start;
        DestTime = end;
        return ZelqResult.Success;
    }
}
