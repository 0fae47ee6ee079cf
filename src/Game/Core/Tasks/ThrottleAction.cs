namespace Orbolo;

/// <summary>Calls its listeners once when nobody has asked for it for a while, however often it was asked before.</summary>
/// <param name="duration">Seconds of quiet.</param>
public class ThrottleAction(float duration)
{
    readonly float delayDuration = duration;
    float currDuration;
    Task? currentTask;

    event Action? Action;

    public ZelqResult AddListener(Action listener)
    {
        Action += listener;
        return ZelqResult.Success;
    }

    public ZelqResult RemoveListener(Action listener)
    {
        Action -= listener;
        return ZelqResult.Success;
    }

    public ZelqResult ThrottleInvoke()
    {
        if (currentTask is { IsCompleted: false })
            currDuration = delayDuration;
        else
            (currentTask = CallWhenQuiet()).Forget();
        return ZelqResult.Success;
    }

    /// <summary>Calls now. A call that is already due still comes.</summary>
    public ZelqResult InvokeImmediate()
    {
        Action?.Invoke();
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    async Task CallWhenQuiet()
    {
        await Throttle();
        Action?.Invoke();
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> Throttle()
    {
        currDuration = delayDuration;
        var lastCheck = Time.Real;
        while (currDuration > 0)
        {
            await Wait.NextFrame();
            var now = Time.Real;
            currDuration -= (float)(now - lastCheck);
            lastCheck = now;
        }
        await MainThread.Switch();
        return ZelqResult.Success;
    }
}
