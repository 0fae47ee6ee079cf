namespace Orbolo.Engine;

enum TweenShape { Line, Path, Jump, Punch, Shake, EvenShake, Call, Sequence }

/// <summary>The parts of a value that a tween moves.</summary>
[Flags]
enum Axes { X = 1, Y = 2, Z = 4, XY = X | Y, XYZ = X | Y | Z, All = 15 }

/// <summary>
/// A running tween. It is used again after its end; <see cref="Use"/> then tells old handles that theirs is over.
/// Here is its time; what it moves and what a sequence holds stand in the other parts.
/// </summary>
sealed partial class TweenState
{
    /// <summary>Far below a frame, so that a tween and a wait of the same length end in the same frame.</summary>
    const double Near = 1e-5;

    internal int Use;
    internal TweenState? Parent;
    internal TweenShape Shape;
    internal double Length, Elapsed;
    internal int Loops, StartFrame;
    internal LoopMode LoopMode;
    internal Ease Ease;
    internal float Overshoot, TimeScale;
    internal Func<float, float>? Curve;
    internal bool IsUnscaled, IsPaused, HasBegun, IsOver;
    internal Action? Started, Updated, Completed, Killed;
    internal object? Id;
    internal EngineObject? Target, Owner;
    int round;
    bool isCompleting;
    Completion? end;
    CancellationToken alive;
    WhenCancelled whenCancelled;

    internal double Total => Loops < 0 ? double.PositiveInfinity : Length * Loops;

    internal void Reset(TweenShape shape, float seconds)
    {
        Shape = shape;
        Length = Math.Max(seconds, 0);
        Elapsed = 0;
        StartFrame = Time.Frame;
        Loops = 1;
        LoopMode = LoopMode.Restart;
        Ease = Tweens.DefaultEase;
        Overshoot = EaseExtensions.StandardOvershoot;
        TimeScale = 1;
        IsUnscaled = false;
        IsPaused = false;
        HasBegun = false;
        IsOver = false;
        isCompleting = false;
        round = 0;
        HasStart = false;
        IsRelative = false;
        Axes = Axes.All;
        Start = default;
        To = default;
        At = 0;
        IsPast = false;
        LastPlace = 0;
    }

    /// <summary>Lets go of everything that belonged to this use.</summary>
    internal void Clear()
    {
        Parent = null;
        Curve = null;
        Id = null;
        Target = null;
        Owner = null;
        Subject = null;
        Channel = null;
        Started = Updated = Completed = Killed = null;
        end = null;
        alive = default;
        children.Clear();
    }

    internal bool Matches(object key) =>
        ReferenceEquals(Target, key) || ReferenceEquals(Subject, key) || (Id is not null && Id.Equals(key));

    /// <summary>One frame.</summary>
    internal void Step()
    {
        if (alive.IsCancellationRequested)
        {
            Cancel();
            if (IsOver)
                return;
        }
        if (IsOrphan || Loops < 0 && HasLostAll)
        {
            End();
            return;
        }
        if (IsPaused)
            return;
        // What started in this frame stands at its beginning, as a wait of the same frame does.
        if (StartFrame != Time.Frame)
            Elapsed += (IsUnscaled ? Time.UnscaledDelta : Time.Delta) * (double)TimeScale * Tweens.TimeScale;
        var isDone = Elapsed >= Total - Near;
        MoveTo(isDone ? Total : Elapsed, silent: false);
        if (IsOver || !isDone)
            return;
        isCompleting = true;
        Call(Completed);
        End();
    }

    bool IsOrphan => Owner is { IsDestroyed: true } || (Channel is not null && !Channel.IsAlive(Subject!));

    /// <summary>Shows the state at a time after the delay.</summary>
    internal void MoveTo(double time, bool silent, bool isBack = false)
    {
        if (time < 0)
            return;
        if (!HasBegun)
        {
            HasBegun = true;
            Begin();
            if (!silent)
                Call(Started);
            if (IsOver)
                return;
        }
        Elapsed = time;
        var (at, part) = RoundAt(time);
        if (Shape == TweenShape.Sequence)
            Play(at, part, silent, isBack);
        else
            Show(Eased(part), (float)part, at);
        if (!silent && !IsOver)
            Call(Updated);
    }

    /// <summary>The round at a time, and the part of it that is done. On the way back it falls from 1 to 0.</summary>
    (int Round, double Part) RoundAt(double time)
    {
        var last = Loops < 0 ? int.MaxValue : Loops - 1;
        if (Length <= 0)
            return (Loops < 0 ? 0 : last, IsBackwards(last) && Loops > 0 ? 0 : 1);
        var rounds = time / Length;
        var at = (int)Math.Min(Math.Floor(rounds + 1e-9), last);
        var part = Math.Clamp(rounds - at, 0, 1);
        return (at, IsBackwards(at) ? 1 - part : part);
    }

    bool IsBackwards(int round) => LoopMode == LoopMode.Yoyo && (round & 1) == 1;

    float Eased(double part) => Curve is { } curve ? curve((float)part) : Ease.At((float)part, Overshoot);

    internal void Complete(bool withCallbacks)
    {
        // A callback may complete all tweens of an object, this one among them.
        if (IsOver || isCompleting)
            return;
        isCompleting = true;
        var use = Use;
        if (!IsOrphan && !IsPast)
        {
            EndLoops();
            try
            {
                MoveTo(Total, silent: !withCallbacks);
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, Target);
            }
            if (withCallbacks && Use == use)
                Call(Completed);
        }
        if (Use == use)
            End();
    }

    /// <summary>Stops in place. From here on the handles say that it is over.</summary>
    internal void End()
    {
        if (IsOver)
            return;
        IsOver = true;
        Use++;
        for (var i = 0; i < children.Count; i++)
            children[i].End();
        Call(Killed);
        end?.TrySetResult();
    }

    internal Task Await(CancellationToken token, WhenCancelled then)
    {
        end ??= new();
        if (!token.CanBeCanceled)
            return end.Task;
        // The first one who waits decides what his cancellation does to the tween; later ones just stop waiting.
        if (alive.CanBeCanceled || then == WhenCancelled.LetRun)
            return end.Task.Until(token);
        alive = token;
        whenCancelled = then;
        return end.Task;
    }

    void Cancel()
    {
        end?.TrySetCanceled(alive);
        alive = default;
        if (whenCancelled == WhenCancelled.Kill)
            End();
        else
            Complete(withCallbacks: whenCancelled == WhenCancelled.Complete);
    }

    void Call(Action? listener)
    {
        try
        {
            listener?.Invoke();
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, Target);
        }
    }
}
