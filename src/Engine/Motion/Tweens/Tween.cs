namespace Orbolo.Engine;

/// <summary>What comes after the first round of a tween.</summary>
public enum LoopMode
{
    /// <summary>The same again.</summary>
    Restart,

    /// <summary>Back and forth.</summary>
    Yoyo,

    /// <summary>On from where the last round ended.</summary>
    Incremental,
}

/// <summary>What a cancelled wait does with the tween it waited for.</summary>
public enum WhenCancelled { Kill, Complete, CompleteSilently, LetRun }

/// <summary>
/// A motion that runs by itself from the moment it is made: <c>Tween.Scale(star, 1.2f, 0.3f).Ease(Ease.OutBack)</c>.
/// <para>This is a handle: keep it to stop the motion or to ask about it. After the end it stays safe to use and does
/// nothing. Motion starts in the tween step of the frame, and reads its start value then.</para>
/// </summary>
public readonly partial struct Tween : IYieldable, IEquatable<Tween>
{
    readonly TweenState? state;
    readonly int use;

    internal Tween(TweenState state) => (this.state, use) = (state, state.Use);

    /// <summary>The motion itself, or null after its end.</summary>
    internal TweenState? Running => state is not null && state.Use == use ? state : null;

    /// <summary>True until it ends, also while it waits or is paused.</summary>
    public bool IsActive => Running is not null;

    public bool IsPlaying => Running is { IsPaused: false };

    bool IYieldable.IsDone => !IsActive;

    /// <summary>Seconds of one round, without the delay.</summary>
    public float Duration => (float)(Running?.Length ?? 0);

    /// <summary>Seconds since the end of the delay; negative before it.</summary>
    public float Elapsed => (float)(Running?.Elapsed ?? 0);

    // How it moves

    public Tween Ease(Ease ease, float overshoot = EaseExtensions.StandardOvershoot)
    {
        if (Running is { } tween)
        {
            tween.Ease = ease;
            tween.Overshoot = overshoot;
            tween.Curve = null;
        }
        return this;
    }

    /// <summary>A course of one's own: from the part of the time to the part of the way.</summary>
    public Tween Ease(Func<float, float> curve)
    {
        if (Running is { } tween)
            tween.Curve = curve;
        return this;
    }

    public Tween Delay(float seconds)
    {
        if (Running is { HasBegun: false, Parent: null } tween)
            tween.Elapsed = -seconds;
        return this;
    }

    /// <summary>Begins this far into its time.</summary>
    public Tween StartAt(float seconds) => Delay(-seconds);

    /// <summary>How many rounds in all; -1 for without end.</summary>
    public Tween Loops(int count, LoopMode mode = LoopMode.Restart)
    {
        if (Running is { } tween)
        {
            tween.Loops = count == 0 ? 1 : count;
            tween.LoopMode = mode;
        }
        return this;
    }

    /// <summary>Takes the target value as a distance from the start value.</summary>
    public Tween Relative()
    {
        if (Running is { } tween)
            tween.IsRelative = true;
        return this;
    }

    /// <summary>Sets the start value, at once. One number counts for all parts of the value.</summary>
    public Tween From(float value) => From(new Vector4(value));

    public Tween From(Vector2 value) => From(new Vector4(value, 0, 0));

    public Tween From(Vector3 value) => From(new Vector4(value, 0));

    public Tween From(Tint value) => From(value.AsVector());

    Tween From(Vector4 value)
    {
        Running?.StartFrom(value);
        return this;
    }

    /// <summary>Goes on while the game's time is slowed down or stopped.</summary>
    public Tween Unscaled(bool isUnscaled = true)
    {
        if (Running is { } tween)
            tween.IsUnscaled = isUnscaled;
        return this;
    }

    /// <summary>The speed, 1 for normal. It may change while the tween runs; inside a sequence that of the sequence counts.</summary>
    public float TimeScale
    {
        get => Running?.TimeScale ?? 1;
        set
        {
            if (Running is { } tween)
                tween.TimeScale = value;
        }
    }

    public Tween Speed(float timeScale)
    {
        if (Running is { } tween)
            tween.TimeScale = timeScale;
        return this;
    }

    // Whose it is

    /// <summary>A number, a text or an object by which <see cref="Tweens"/> finds it, next to the object that it moves.</summary>
    public Tween Id(object? id)
    {
        if (Running is { } tween)
            tween.Id = id;
        return this;
    }

    /// <summary>Ends with this object, or, if wished, already when it is switched off.</summary>
    public Tween LinkTo(EngineObject owner, bool endsWhenOff = false)
    {
        if (Running is { } tween)
            TweenRunner.Link(tween, owner, endsWhenOff);
        return this;
    }

    // What it calls. Several calls of one kind run one after another.

    public Tween OnStart(Action call)
    {
        if (Running is { } tween)
            tween.Started += call;
        return this;
    }

    public Tween OnUpdate(Action call)
    {
        if (Running is { } tween)
            tween.Updated += call;
        return this;
    }

    /// <summary>When it reached its end, and not when it was killed.</summary>
    public Tween OnComplete(Action call)
    {
        if (Running is { } tween)
            tween.Completed += call;
        return this;
    }

    /// <summary>When it is over, be it complete or killed.</summary>
    public Tween OnKill(Action call)
    {
        if (Running is { } tween)
            tween.Killed += call;
        return this;
    }

    // Stopping

    public void Pause()
    {
        if (Running is { } tween)
            tween.IsPaused = true;
    }

    public void Play()
    {
        if (Running is { } tween)
            tween.IsPaused = false;
    }

    /// <summary>
    /// Stops in place; only the kill callback runs. With <paramref name="complete"/> it first goes to its end, with all callbacks.
    /// </summary>
    public void Kill(bool complete = false)
    {
        if (complete)
            Complete();
        else
            Running?.End();
    }

    /// <summary>
    /// Jumps to the end. An endless one goes to the end of its first round, or back to its start when it goes back and forth.
    /// </summary>
    public void Complete(bool withCallbacks = true) => Running?.Complete(withCallbacks);

    // Waiting. A routine can also yield the tween itself.

    /// <summary>Waits until it is complete or killed.</summary>
    public Task Await(CancellationToken alive = default, WhenCancelled then = WhenCancelled.Kill) =>
        Running is { } tween ? tween.Await(alive, then) : alive.IsCancellationRequested ? Task.FromCanceled(alive) : Task.CompletedTask;

    public System.Runtime.CompilerServices.TaskAwaiter GetAwaiter() => Await().GetAwaiter();

    public bool Equals(Tween other) => ReferenceEquals(state, other.state) && use == other.use;

    public override bool Equals(object? other) => other is Tween tween && Equals(tween);

    public override int GetHashCode() => HashCode.Combine(state, use);

    public static bool operator ==(Tween a, Tween b) => a.Equals(b);

    public static bool operator !=(Tween a, Tween b) => !a.Equals(b);
}
