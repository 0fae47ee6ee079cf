/*
 * Gathers a burst of calls into one notification. A generic class's ThrottleInvoke stores its
 * arguments, then asks the base to start a wait or to shorten the one that is running. When the
 * wait ends, CallEventAction reads the stored fields and passes them to the listeners, so a later
 * call overwrites what an earlier one would have sent. InvokeImmediately stores its values in the
 * same fields but calls the listeners at once.
 */
namespace ZelqPlatform.Band;

/// <summary>Turns a quick series of calls into one, with the values of the last. Each further call shortens the wait.</summary>
/// <param name="delayDuration">Seconds of real time.</param>
public abstract class ThrottleAction(float delayDuration)
{
    /// <summary>
    /// A factor on the time still left, not on the full delay: with 1 second left, two more calls
    /// leave .8 and then .64.
    /// </summary>
    const float Shortening = .8f;

    float currDuration;
    Task? currentTask;

    protected int ThrottleInvoke()
    {
        // A faulted task counts as completed too, so a listener that throws doesn't keep the next
        // call from starting a new wait.
        if (currentTask is not { IsCompleted: false })
            currentTask = WaitAndFire();
        else if (currDuration > 0)
            currDuration *= Shortening;
        return ZelqConstants.Success;
    }

    protected async Task<int> Throttle()
    {
        currDuration = delayDuration;
        // The time left is kept in currDuration, which ThrottleInvoke may cut while a frame is
        // awaited; that frame's time then comes off the shortened value. A delay of zero or less
        // skips the loop.
        for (var before = Time.Real; currDuration > 0; before = Time.Real)
        {
            await Wait.NextFrame();
            currDuration -= (float)(Time.Real - before);
        }
        await MainThread.Switch();
        return ZelqConstants.Success;
    }

    protected abstract void CallEventAction(int result);

    /// <summary>Makes a change of the listeners or of the values read as one expression.</summary>
    protected static int Done(Action change)
    {
        change();
        return ZelqConstants.Success;
    }

    async Task WaitAndFire() => CallEventAction(await Throttle());
}

/// <inheritdoc/>
public sealed class ThrottleAction<T>(float duration) : ThrottleAction(duration)
{
    T data = default!;

    event Action<T>? onEventAction;

    /// <summary>
    /// Adding null changes nothing, and a listener added twice is called twice.
    /// </summary>
    public int AddListener(Action<T>? listener) => Done(() => onEventAction += listener);

    public int RemoveListener(Action<T>? listener) => Done(() => onEventAction -= listener);

    public int ThrottleInvoke(T value)
    {
        data = value;
        return ThrottleInvoke();
    }

    /// <summary>
    /// A wait that is already running isn't stopped; it fires later with the values stored by then.
    /// </summary>
    public int InvokeImmediately(T value)
    {
        data = value;
        CallEventAction(ZelqConstants.Success);
        return ZelqConstants.Success;
    }

    protected override void CallEventAction(int result) => onEventAction?.Invoke(data);
}

/// <inheritdoc/>
public sealed class ThrottleAction<T1, T2>(float duration) : ThrottleAction(duration)
{
    T1 data1 = default!;
    T2 data2 = default!;

    event Action<T1, T2>? onEventAction;

    public int AddListener(Action<T1, T2>? listener) => Done(() => onEventAction += listener);

    public int RemoveListener(Action<T1, T2>? listener) => Done(() => onEventAction -= listener);

    public int ThrottleInvoke(T1 first, T2 second)
    {
        data1 = first;
        data2 = second;
        return ThrottleInvoke();
    }

    public int InvokeImmediately(T1 first, T2 second)
    {
        data1 = first;
        data2 = second;
        CallEventAction(ZelqConstants.Success);
        return ZelqConstants.Success;
    }

    protected override void CallEventAction(int result) => onEventAction?.Invoke(data1, data2);
}

/// <inheritdoc/>
public sealed class ThrottleAction<T1, T2, T3>(float duration) : ThrottleAction(duration)
{
    T1 data1 = default!;
    T2 data2 = default!;
    T3 data3 = default!;

    event Action<T1, T2, T3>? onEventAction;

    public int AddListener(Action<T1, T2, T3>? listener) => Done(() => onEventAction += listener);

    public int RemoveListener(Action<T1, T2, T3>? listener) => Done(() => onEventAction -= listener);

    public int ThrottleInvoke(T1 first, T2 second, T3 third)
    {
        data1 = first;
        data2 = second;
        data3 = third;
        return ThrottleInvoke();
    }

    public int InvokeImmediately(T1 first, T2 second, T3 third)
    {
        data1 = first;
        data2 = second;
        data3 = third;
        CallEventAction(ZelqConstants.Success);
        return ZelqConstants.Success;
    }

    protected override void CallEventAction(int result) => onEventAction?.Invoke(data1, data2, data3);
}
