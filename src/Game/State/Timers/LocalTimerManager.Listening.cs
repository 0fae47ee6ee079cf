namespace Orbolo;

// Who follows a timer hears of it three times a second. Listeners come and go only between two rounds, so one that is
// called may add and remove others, and set timers.
public static partial class LocalTimerManager
{
    const float PollSeconds = 0.333f;

    static readonly Dictionary<string, HashSet<ITimerListener>> Listeners = [], WillAddedListeners = [], WillRemovedListeners = [];

    /// <summary>Starts the rounds. Called once, after the platform's start.</summary>
    public static ZelqResult Initialize()
    {
        Poll().Forget();
        return ZelqResult.Success;
    }

    /// <summary>One whose timer isn't running hears only of the next one's end.</summary>
    public static ZelqResult AddListenerIfNotAdded(ITimerListener listener)
    {
        if (listener.TimerKey is not { } key || string.IsNullOrWhiteSpace(key))
            return ZelqResult.Success;
        if (listener is ITimerEndListener atEnd)
            atEnd.IsEventInvoked = !IsRunning(key);
        Put(WillAddedListeners, key, listener);
        return ZelqResult.Success;
    }

    public static ZelqResult RemoveListenerIfExists(ITimerListener listener)
    {
        if (listener.TimerKey is not { } key || string.IsNullOrWhiteSpace(key))
            return ZelqResult.Success;
        WillAddedListeners.GetValueOrDefault(key)?.Remove(listener);
        Put(WillRemovedListeners, key, listener);
        return ZelqResult.Success;
    }

    static void Put(Dictionary<string, HashSet<ITimerListener>> into, string key, ITimerListener listener)
    {
        if (!into.TryGetValue(key, out var listeners))
            into[key] = listeners = [];
        listeners.Add(listener);
    }

    [SkipExecTimeCheck]
    static async Task Poll()
    {
        StartDay();
        AddListenerIfNotAdded(new TomorrowTimerListener());
        while (true)
        {
            ApplyRemovals();
            UpdateListeners();
            ApplyAdditions();
            await Wait.Seconds(PollSeconds);
        }
    }

    static void ApplyRemovals()
    {
        foreach (var (key, leaving) in WillRemovedListeners)
            Listeners.GetValueOrDefault(key)?.ExceptWith(leaving);
        WillRemovedListeners.Clear();
    }

    static void ApplyAdditions()
    {
        foreach (var (key, coming) in WillAddedListeners)
            foreach (var listener in coming)
                Put(Listeners, key, listener);
        WillAddedListeners.Clear();
    }

    static void UpdateListeners()
    {
        foreach (var (key, listeners) in Listeners)
        {
            TryGetTimer(key, out var timer);
            var isRunning = timer is { IsDone: false };
            foreach (var listener in listeners)
            {
                if (isRunning && listener is ITimerRunningListener atRunning)
                    atRunning.OnTimerRunning(timer!);
                if (listener is not ITimerEndListener atEnd)
                    continue;
                if (!isRunning)
                    TellEnd(atEnd, timer);
                else if (atEnd.IsEventInvoked)
                    atEnd.IsEventInvoked = false; // the clock had been wrong: the true end is still to come
            }
        }
    }

    static void TellChange(string key, Timer timer)
    {
        if (!Listeners.TryGetValue(key, out var listeners))
            return;
        var isDone = timer.IsDone;
        foreach (var listener in listeners)
        {
            if (!isDone && listener is ITimerAddListener atStart)
                atStart.OnTimerAdded(timer);
            if (listener is not ITimerEndListener atEnd)
                continue;
            if (isDone)
                TellEnd(atEnd, timer);
            else
                atEnd.IsEventInvoked = false;
        }
    }

    static void TellEnd(ITimerEndListener listener, Timer? timer)
    {
        if (listener.IsEventInvoked)
            return;
        listener.IsEventInvoked = true;
        listener.OnTimerEnd(timer);
    }

    /// <summary>The timer of the day ends at midnight.</summary>
    static void StartDay() => SetTimer(TimerKeys.Tomorrow, DateTimeWrapper.Today, DateTimeWrapper.Tomorrow);

    /// <summary>Starts the next day. All who listen for the end of a day hear it once.</summary>
    public sealed class TomorrowTimerListener : ITimerEndListener
    {
        public string TimerKey => TimerKeys.Tomorrow;
        public bool IsEventInvoked { get; set; }

        public void OnTimerEnd(Timer? timer) => StartDay();
    }
}
