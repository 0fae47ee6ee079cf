namespace Orbolo;

/// <summary>Shows what is left of a timer in a text, and says when it is over.</summary>
public partial class TimerHolder : Component, ITimerRunningListener, ITimerEndListener
{
    [Bound(Optional = true)] internal Label? timerText;
    [Bound(Optional = true)] internal TimerFormat format;

    /// <summary>The name of a constant of <see cref="TimerKeys"/>.</summary>
    [Bound(Optional = true)] internal string? timerType;

    /// <summary>A key of the texts.</summary>
    [Bound(Optional = true)] internal string? finishedText = "Finished!";
    [Bound(Optional = true)] internal bool isUsePrefix;
    [Bound(Optional = true)] internal string? prefix;

    string? timerKey;
    int lastSecond = -1;

    public Signal onTimerEnd { get; private set; } = new();
    public Signal onSecondChanged { get; private set; } = new();

    /// <summary>Others write the text.</summary>
    public bool IsTextPaused { get; set; }

    public virtual bool IsEventInvoked { get; set; }

    /// <summary>The key that code has set, or the one that the template names.</summary>
    public virtual string? TimerKey => timerKey ?? (string.IsNullOrEmpty(timerType) ? null : timerKey = FindKey(timerType));

    string FindKey(string name)
    {
        if (typeof(TimerKeys).GetField(name) is { } constant)
            return (string?)constant.GetValue(null) ?? "";
        DebugWrapper.LogError($"TimerHolder::unknown timerType '{name}' on {gameObject.Name}");
        return "";
    }

    protected override void OnEnable()
    {
        if (string.IsNullOrWhiteSpace(TimerKey))
            return;
        RefreshImmediate();
        LocalTimerManager.AddListenerIfNotAdded(this);
    }

    protected override void OnDisable() => StopTimer();

    protected override void OnDestroy() => StopTimer();

    /// <summary>A key that code has set is forgotten.</summary>
    public ZelqResult StopTimer()
    {
        if (!string.IsNullOrEmpty(TimerKey))
            LocalTimerManager.RemoveListenerIfExists(this);
        timerKey = null;
        return ZelqResult.Success;
    }

    /// <summary>Follows the timer of another key.</summary>
    public ZelqResult SetTimer(string key)
    {
        if (!string.IsNullOrEmpty(TimerKey))
            LocalTimerManager.RemoveListenerIfExists(this);
        timerKey = key;
        RefreshImmediate();
        return LocalTimerManager.AddListenerIfNotAdded(this);
    }

    /// <summary>Starts a timer and follows it. One that is over, or none, hides the object.</summary>
    public ZelqResult SetTimer(string key, DateTime? expiry)
    {
        var isRunning = expiry is { } end && DateTimeWrapper.ToUtc(end, latest: true) > DateTimeWrapper.NowUtc;
        gameObject.SetActive(isRunning);
        if (isRunning)
            LocalTimerManager.SetTimer(key, expiry!.Value);
        else
            LocalTimerManager.RemoveTimer(key);
        return SetTimer(key);
    }

    public virtual void OnTimerRunning(Timer timer)
    {
        if (IsTextPaused)
            return;
        var left = timer.Span;
        ShowTime(left);

        var second = left.Seconds;
        if (second == lastSecond)
            return;
        lastSecond = second;
        onSecondChanged.Raise();
    }

    public virtual void OnTimerEnd(Timer? timer)
    {
        SetTimerFinished();
        lastSecond = -1;
        onTimerEnd.Raise();
    }
}
