namespace ZelqModule.Utility;

/// <summary>Shows one value, and can move it to another over some time.</summary>
public interface IProgressiveUI<T>
{
    T Value { get; set; }

    /// <summary>
    /// Ends when the value has arrived, when another change takes over, or when it is cancelled: the value then stays where it is.
    /// </summary>
    Task ChangeAsync(T value, float dur, Ease easeType = Ease.Linear, float overshoot = 1, CancellationToken cancellationToken = default);

    void ChangeImmediately(T value);

    /// <summary>The motion itself, for settings of one's own.</summary>
    Tween PlayTween(T value, float dur);
}

/// <summary>The base of displays. One shows its value the moment it is set.</summary>
public abstract class ProgressiveUI<T> : Component, IProgressiveUI<T>
{
    [NotCopied] Tween running;

    public abstract T Value { get; set; }

    protected abstract Tween Move(T from, T to, float seconds, Action<T> set);

    public async Task ChangeAsync(T value, float dur, Ease easeType = Ease.Linear, float overshoot = 1,
        CancellationToken cancellationToken = default)
    {
        running.Kill();
        if (dur <= 0)
        {
            Value = value;
            return;
        }
        var move = Start(value, dur, cancellationToken);
        await move.Ease(easeType, overshoot);
    }

    public void ChangeImmediately(T value)
    {
        running.Kill();
        Value = value;
    }

    public Tween PlayTween(T value, float dur)
    {
        running.Kill();
        return Start(value, dur, default);
    }

    Tween Start(T value, float dur, CancellationToken stop)
    {
        running = Move(Value, value, dur, step =>
        {
            if (stop.IsCancellationRequested)
                running.Kill();
            else
                Value = step;
        });
        return running.Id(InstanceId).LinkTo(this);
    }
}

public abstract class ProgressiveFloatUI : ProgressiveUI<float>
{
    protected override Tween Move(float from, float to, float seconds, Action<float> set) => Tween.Value(from, to, seconds, set);
}

public abstract class ProgressiveIntUI : ProgressiveUI<int>
{
    protected override Tween Move(int from, int to, float seconds, Action<int> set) => Tween.Count(from, to, seconds, set);
}

public abstract class ProgressiveVector2UI : ProgressiveUI<Vector2>
{
    protected override Tween Move(Vector2 from, Vector2 to, float seconds, Action<Vector2> set) => Tween.Value(from, to, seconds, set);
}

public abstract class ProgressiveVector3UI : ProgressiveUI<Vector3>
{
    protected override Tween Move(Vector3 from, Vector3 to, float seconds, Action<Vector3> set) => Tween.Value(from, to, seconds, set);
}
