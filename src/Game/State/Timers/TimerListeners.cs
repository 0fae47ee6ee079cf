namespace Orbolo;

/// <summary>Follows the timer of a key. What it hears depends on the interfaces that it has besides this one.</summary>
public interface ITimerListener
{
    string? TimerKey { get; }
}

public interface ITimerRunningListener : ITimerListener
{
    /// <summary>Called three times a second while the timer runs.</summary>
    void OnTimerRunning(Timer timer);
}

public interface ITimerAddListener : ITimerListener
{
    /// <summary>The timer was started or changed.</summary>
    void OnTimerAdded(Timer timer);
}

public interface ITimerEndListener : ITimerListener
{
    /// <summary>The end was told.</summary>
    bool IsEventInvoked { get; set; }

    /// <summary>Called once.</summary>
    /// <param name="timer">Null when the timer was removed.</param>
    void OnTimerEnd(Timer? timer);
}
