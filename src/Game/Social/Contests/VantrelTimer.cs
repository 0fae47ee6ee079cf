namespace ZelqPlatform.VantrelRush.Template;

/// <summary>The countdown of a contest. It ticks once a second, and tells its screen when the time runs out.</summary>
public class VantrelTimer : Component
{
    [Bound] internal Label timerLabel = null!;

    /// <summary>A key of the texts.</summary>
    internal string finishText = "Finished";

    DateTime finishDateTime = DateTimeWrapper.NowUtc;

    /// <summary>The time that was left at the last redraw.</summary>
    TimeSpan cachedTimeSpan;

    bool isTimerLock;
    double? nextTick;

    public Signal onSecondChanged { get; private set; } = new();

    [NotCopied] public Action? OnTimerFinished { get; set; }

    /// <summary>In UTC.</summary>
    public DateTime FinishDateTime => finishDateTime;

    protected override void OnEnable()
    {
        cachedTimeSpan = TimeSpan.Zero;
        if (GetInChildren<TimerRotator>().Live() is { } rotator)
            onSecondChanged.Add(rotator.UpdateRotation);
        StartTicking();
    }

    protected override void OnDisable()
    {
        nextTick = null;
        if (GetInChildren<TimerRotator>(includeInactive: true).Live() is { } rotator)
            onSecondChanged.Remove(rotator.UpdateRotation);
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (Time.Now >= nextTick)
            StartTicking();
    }

    public ZelqResult SetFinishTime(DateTime finishTimeUtc)
    {
        // Another end is written at once, even if as many days are left.
        if (finishTimeUtc != finishDateTime)
            cachedTimeSpan = TimeSpan.Zero;
        finishDateTime = finishTimeUtc;
        StartTicking();
        return ZelqResult.Success;
    }

    /// <summary>Counts down to the end of the player's group, which his record keeps in local time.</summary>
    public ZelqResult SetFinishTime(VantrelMyData myData) => SetFinishTime(DateTimeWrapper.ToUtc(myData.localEndTime, latest: false));

    public ZelqResult SetRemainTime(TimeSpan remainTime)
    {
        finishDateTime = DateTimeWrapper.NowUtc + remainTime;
        return ZelqResult.Success;
    }

    public ZelqResult SetFinishText(string key)
    {
        finishText = key;
        return ZelqResult.Success;
    }

    public ZelqResult SetTimerText(string key)
    {
        timerLabel.SetWords(key);
        return ZelqResult.Success;
    }

    /// <summary>Stops at the finish text.</summary>
    public ZelqResult EndTime()
    {
        nextTick = null;
        cachedTimeSpan = TimeSpan.Zero;
        return SetTimerText(finishText);
    }

    public ZelqResult IsTimerLock(bool isLock)
    {
        isTimerLock = isLock;
        return ZelqResult.Success;
    }

    public ZelqResult TimerOff()
    {
        timerLabel.Text = "--:--:--";
        return ZelqResult.Success;
    }

    /// <summary>One tick. While whole days are left, the label changes only with their number.</summary>
    public ZelqResult UpdateTimerText()
    {
        if (timerLabel == null || isTimerLock)
            return ZelqResult.Success;

        var left = finishDateTime - ClientTime.GetClientTime();
        if (left.Days >= 1 && left.Days == cachedTimeSpan.Days)
        {
            onSecondChanged.Raise();
            return ZelqResult.Success;
        }

        var wasRunning = cachedTimeSpan > TimeSpan.Zero;
        cachedTimeSpan = left;
        if (left > TimeSpan.Zero)
        {
            RtlTextHelper.SetText(timerLabel, LocalTimerManager.ToString(left, TimerFormat.Event));
            onSecondChanged.Raise();
            return ZelqResult.Success;
        }

        SetTimerText(finishText);
        if (wasRunning)
            OnTimerFinished?.Invoke();
        return ZelqResult.Success;
    }

    void StartTicking()
    {
        nextTick = Time.Now + 1;
        UpdateTimerText();
    }
}
