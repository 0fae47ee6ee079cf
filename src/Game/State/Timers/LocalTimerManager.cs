using System.Diagnostics.CodeAnalysis;

namespace Orbolo;

/// <summary>
/// The game's timers by name: <c>LocalTimerManager.SetTimer(TimerKeys.GemDig, end)</c>. They are kept in the preferences and
/// go on while the game is closed.
/// </summary>
public static partial class LocalTimerManager
{
    /// <summary>A timer that seems to have ended longer ago than this may only see a wrong clock.</summary>
    static readonly TimeSpan longestAbsence = TimeSpan.FromDays(365);

    /// <summary>Their features ask for them after the end too.</summary>
    static readonly HashSet<string> keptKeys =
        [TimerKeys.GemDig, TimerKeys.TidyMart, TimerKeys.CoinDash, TimerKeys.QuestSeason, TimerKeys.Merge];

    static readonly Dictionary<string, Timer> CachedTimers = [];

    public static bool TryGetTimer(string? key, [NotNullWhen(true)] out Timer? timer)
    {
        timer = null;
        if (DebugWrapper.CheckAssert(
            !string.IsNullOrWhiteSpace(key), static () => "LocalTimerManager.TryGetTimer::parameter key cannot be null or empty"))
            return false;
        if (CachedTimers.TryGetValue(key, out timer))
            return true;
        if ((timer = LoadTimer(key)) is null)
            return false;
        CachedTimers.Add(key, timer);
        return true;
    }

    /// <summary>Drops a timer that is over.</summary>
    public static bool IsRunning(string? key)
    {
        if (!TryGetTimer(key, out var timer))
            return false;
        if (!timer.IsDone)
            return true;
        if (IsOver(timer) && !keptKeys.Contains(key!))
            RemoveTimer(key!);
        return false;
    }

    /// <summary>For certain, whatever a device's clock says that was set wrong for a while.</summary>
    static bool IsOver(Timer timer) => DateTimeWrapper.IsValidServerTime && timer.Span < TimeSpan.Zero && timer.Span > -longestAbsence;

    public static ZelqResult SetTimer(string? key, DateTime start, DateTime end)
    {
        if (DebugWrapper.CheckAssert(
            !string.IsNullOrWhiteSpace(key), static () => "LocalTimerManager.SetTimer::parameter key cannot be null or empty"))
            return new(ZelqResultType.Fail, "Unnecessary Handling");

        if (TryGetTimer(key, out var timer))
            timer.SetTime(start, end);
        else
            CachedTimers[key] = timer = new(start, end);
        TellChange(key, timer);
        return SaveTimer(key, timer);
    }

    /// <summary>A timer that runs already.</summary>
    public static ZelqResult SetTimer(string? key, DateTime end) => SetTimer(key, DateTimeWrapper.MinValue, end);

    public static ZelqResult RemoveTimer(string key)
    {
        CachedTimers.Remove(key);
        Preferences.Delete(key);
        return ZelqResult.Success;
    }

    /// <summary>Drops a timer that a wrong clock has set.</summary>
    /// <param name="longest">No timer of this key ever runs longer.</param>
    public static ZelqResult RemoveIfTooFarAhead(string key, TimeSpan longest) =>
        TryGetTimer(key, out var timer) && DateTimeWrapper.IsTooFarAhead(timer.DestTime, longest) ? RemoveTimer(key) : ZelqResult.Success;

    /// <summary>What is left of it; nothing without a timer.</summary>
    public static TimeSpan GetSpan(string key) => TryGetTimer(key, out var timer) ? timer.Span : TimeSpan.Zero;

    public static DateTime GetStartTime(string key) => TryGetTimer(key, out var timer) ? timer.StartTime : DateTimeWrapper.MinValue;

    public static DateTime GetEndTime(string key) => TryGetTimer(key, out var timer) ? timer.DestTime : DateTimeWrapper.MinValue;

    /// <summary>Makes a running timer longer, or starts one.</summary>
    public static ZelqResult AddTimerSecond(string key, double seconds, DateTimeKind kind)
    {
        if (TryGetTimer(key, out var timer) && !timer.IsDone)
            return SetTimer(key, timer.StartTime, timer.DestTime.AddSeconds(seconds));
        var end = DateTimeWrapper.NowUtc.AddSeconds(seconds);
        return SetTimer(key, kind == DateTimeKind.Utc ? end : DateTimeWrapper.ToLocal(end));
    }

    public static ZelqResult AddTimerMinutes(string key, int minutes, DateTimeKind kind) => AddTimerSecond(key, minutes * 60, kind);

    public static ZelqResult AddTimerHour(string key, int hours, DateTimeKind kind) => AddTimerMinutes(key, hours * 60, kind);
}
