namespace Orbolo;

/// <summary>
/// Writes a long presentation from top to bottom: each tween starts at a place in time that moves on with every delay.
/// </summary>
public class InsertSequenceHelper
{
    readonly Tween sequence = Tween.Sequence();
    float position;

    public float TimeScale
    {
        get => sequence.TimeScale;
        set => sequence.Speed(value);
    }

    public ZelqResult Insert(Tween t)
    {
        sequence.Insert(position, t);
        return ZelqResult.Success;
    }

    public ZelqResult InsertCallback(Action callback)
    {
        sequence.InsertCall(position, callback);
        return ZelqResult.Success;
    }

    public ZelqResult Delay(float seconds)
    {
        position += seconds;
        return ZelqResult.Success;
    }

    /// <summary>Also lengthens the sequence.</summary>
    public ZelqResult DelayAtLast(float seconds)
    {
        sequence.Wait(seconds);
        return Delay(seconds);
    }

    public ZelqResult Play()
    {
        sequence.Play();
        return ZelqResult.Success;
    }

    public ZelqResult Kill()
    {
        sequence.Kill();
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> AsyncWaitForCompletion()
    {
        await sequence;
        return ZelqResult.Success;
    }
}
