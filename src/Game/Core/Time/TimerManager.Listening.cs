namespace ZelqModule.TimeUtility;

public sealed class TimerListener(int key, TimerEventType eventType, Action<DateTime, DateTime> callback)
{
    public readonly int key = key;
    public readonly TimerEventType eventType = eventType;

    /// <summary>Gets the timer's start and end.</summary>
    public readonly Action<DateTime, DateTime> callback = callback;

    /// <summary>The end was told since the timer was last started or changed.</summary>
    public bool isEventInvoked;
}

// Who listens is told by a look at all timers three times a second. Listeners come and go only between two looks, so a
// listener may add and remove others.
public sealed partial class TimerManager
{
    const float PollSeconds = 0.333f;

    readonly Dictionary<int, List<TimerListener>> listenersDict = [];
    readonly List<(int type, TimerListener listener)> willAddListeners = [];
    readonly List<(int type, int key)> willRemoveListeners = [];
    int listenerKey;

    public int Initialize(ITimerDataSource dataSource)
    {
        this.dataSource = dataSource;
        Poll().Forget();
        return ZelqConstants.Success;
    }

    /// <summary>The answer is the key to remove the listener with.</summary>
    public int AddListener(TimerType type, TimerEventType eventType, Action<DateTime, DateTime> callback)
    {
        willAddListeners.Add(((int)type, new(++listenerKey, eventType, callback)));
        return listenerKey;
    }

    public int RemoveListener(TimerType type, int key)
    {
        willRemoveListeners.Add(((int)type, key));
        return ZelqConstants.Success;
    }

    [SkipExecTimeCheck]
    async Task Poll()
    {
        while (true)
        {
            RemoveListeners();
            var now = Now;
            foreach (var (type, listeners) in listenersDict)
                if (dataSource.GetTimer(type, out var start, out var end))
                    foreach (var listener in listeners)
                        Tell(listener, now, start, end);
            AddListeners();
            await Wait.Seconds(PollSeconds);
        }
    }

    static void Tell(TimerListener listener, DateTime now, DateTime start, DateTime end)
    {
        if (listener.eventType == TimerEventType.TimerRunning && start <= now && now <= end)
            listener.callback(start, end);
        else if (listener.eventType == TimerEventType.TimerEnd && !listener.isEventInvoked && end < now)
        {
            listener.isEventInvoked = true;
            listener.callback(start, end);
        }
    }

    void RemoveListeners()
    {
        foreach (var (type, key) in willRemoveListeners)
        {
            listenersDict.GetValueOrDefault(type)?.RemoveAll(listener => listener.key == key);
            willAddListeners.RemoveAll(added => added.type == type && added.listener.key == key);
        }
        willRemoveListeners.Clear();
    }

    void AddListeners()
    {
        foreach (var (type, listener) in willAddListeners)
        {
            if (!listenersDict.TryGetValue(type, out var listeners))
                listenersDict[type] = listeners = [];
            listeners.Add(listener);
        }
        willAddListeners.Clear();
    }
}
