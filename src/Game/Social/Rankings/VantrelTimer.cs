namespace Orbolo;

/// <summary>The countdown to the end of a ranking.</summary>
public class VantrelTimer : Component
{
    /// <summary>Called once, when the time runs out before the player's eyes.</summary>
    [NotCopied] public Action? OnTimerFinished;

    [Bound] internal Label timerLabel = null!;

    /// <summary>A key of the texts.</summary>
    internal string finishText = "Finished";

    DateTime finishDateTime = Time.UtcNow;

    /// <summary>What was left when the text was last written.</summary>
    TimeSpan cachedTimeSpan;

    bool isTimerLock;
    TimerRotator? rotator;

    public Signal onSecondChanged { get; private set; } = new();

    /// <summary>While whole days are left, its text changes once a day, though it tells the hours too.</summary>
    protected virtual bool ChangesByTheDay => true;

    /// <summary>In UTC.</summary>
    public DateTime FinishDateTime => finishDateTime;

    protected override void OnEnable()
    {
        cachedTimeSpan = TimeSpan.Zero;
        rotator = onSecondChanged.HasListeners ? null : GetInChildren<TimerRotator>();
        if (rotator != null)
            onSecondChanged.Add(rotator.UpdateRotation);
        StartRoutine(Tick());
    }

    protected override void OnDisable()
    {
        if (rotator != null)
            onSecondChanged.Remove(rotator.UpdateRotation);
    }

    public ZelqResult SetFinishTime(DateTime finishTime)
    {
        // Another end is written at once, even if as many days are left.
        if (finishTime != finishDateTime)
            cachedTimeSpan = TimeSpan.Zero;
        finishDateTime = finishTime;
        StopAllRoutines();
        if (IsActiveAndEnabled)
            StartRoutine(Tick());
        return ZelqResult.Success;
    }

    /// <summary>Counts down to the end of the player's group, which his record keeps in local time.</summary>
    public ZelqResult SetFinishTime(VantrelMyData myData) => SetFinishTime(DateTimeWrapper.ToUtc(myData.localEndTime, latest: false));

    public ZelqResult SetRemainTime(TimeSpan remainTime)
    {
        finishDateTime = Time.UtcNow + remainTime;
        return ZelqResult.Success;
    }

    public ZelqResult SetFinishText(string key)
    {
        finishText = key;
        return ZelqResult.Success;
    }

    public ZelqResult SetTimerText(string key)
    {
        timerLabel.Write(key);
        return ZelqResult.Success;
    }

    public ZelqResult EndTime()
    {
        StopAllRoutines();
        cachedTimeSpan = TimeSpan.Zero;
        return SetTimerText(finishText);
    }

    /// <summary>While it is locked, the ticks leave the text alone.</summary>
    public ZelqResult IsTimerLock(bool isLocked)
    {
        isTimerLock = isLocked;
        return ZelqResult.Success;
    }

    public ZelqResult TimerOff()
    {
        timerLabel.Text = "--:--:--";
        return ZelqResult.Success;
    }

    public ZelqResult UpdateTimerText()
    {
        if (timerLabel == null || isTimerLock)
            return ZelqResult.Success;
        var left = finishDateTime - ClientTime.GetClientTime();
        var before = cachedTimeSpan;
        if (left <= TimeSpan.Zero)
        {
            cachedTimeSpan = left;
            SetTimerText(finishText);
            if (before > TimeSpan.Zero)
                OnTimerFinished?.Invoke();
            return ZelqResult.Success;
        }
        if (!ChangesByTheDay || left.Days == 0 || left.Days != before.Days)
        {
            cachedTimeSpan = left;
            LocalTimerManager.Show(timerLabel, left, TimerFormat.Event);
        }
        onSecondChanged.Raise();
        return ZelqResult.Success;
    }

    IEnumerator Tick()
    {
        while (true)
        {
            UpdateTimerText();
            yield return Wait.Seconds(1);
        }
    }
}
