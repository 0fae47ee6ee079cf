namespace Orbolo;

/// <summary>A phase of a turn. It is asked once a frame what comes next, and answers with itself while it waits.</summary>
public abstract partial class GamePump
{
    protected const float StuckThreshold = 5;

    /// <summary>Handed to operations that tell how many seconds their animations take. One object for all turns.</summary>
    protected readonly Action<float> cachedAdapterCallback;

    protected GamePump() => cachedAdapterCallback = OnCallbackAdapter;

    protected static PuzzleCtrl PC => Coordinate.PC;

    public abstract PUMP_STATE State { get; }

    public abstract GamePump Next();

    void OnCallbackAdapter(float seconds) => OnCallback(seconds);

    public virtual void OnCallback(float seconds)
    {
    }

    public virtual ZelqResult ResetPump() => ZelqResult.Success;

    [NonTryCatchable]
    protected static GamePump Begin(GamePump next)
    {
        next.ResetPump();
        return next;
    }

    /// <summary>True while there is time left; this frame's is taken off.</summary>
    [NonTryCatchable]
    protected static bool CountDown(ref float seconds)
    {
        if (seconds <= 0)
            return false;
        seconds -= Time.Delta;
        return true;
    }

    /// <summary>The same, but a time of 0 still takes a frame.</summary>
    [NonTryCatchable]
    protected static bool CountDownBelowZero(ref float seconds)
    {
        if (seconds < 0)
            return false;
        seconds -= Time.Delta;
        return true;
    }
}
