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
}
