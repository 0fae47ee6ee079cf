using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;

namespace Orbolo.Engine;

/// <summary>
/// Ways to wait, for routines and for tasks: <c>yield return Wait.Seconds(0.1f);</c> or <c>await Wait.Seconds(0.1f, Alive);</c>.
/// Every wait but those for a step of the frame lasts at least until the next frame. A cancelled one ends the waiting task
/// in the next step in which it could have ended.
/// </summary>
public static class Wait
{
    public static FrameWait NextFrame(CancellationToken alive = default) => FrameWait.Take(FrameWait.Kind.Frames, 1, null, alive);

    public static FrameWait Frames(int count, CancellationToken alive = default) =>
        FrameWait.Take(FrameWait.Kind.Frames, Math.Max(count, 1), null, alive);

    /// <summary>Seconds of game time; ends in the first frame after them.</summary>
    public static FrameWait Seconds(float seconds, CancellationToken alive = default) =>
        FrameWait.Take(FrameWait.Kind.Seconds, seconds, null, alive);

    /// <summary>Seconds that go on while the game is slowed down or stopped.</summary>
    public static FrameWait UnscaledSeconds(float seconds, CancellationToken alive = default) =>
        FrameWait.Take(FrameWait.Kind.UnscaledSeconds, seconds, null, alive);

    /// <summary>Asked once a frame. What the condition throws reaches who waits.</summary>
    public static FrameWait Until(Func<bool> condition, CancellationToken alive = default) =>
        FrameWait.Take(FrameWait.Kind.Until, 0, condition, alive);

    /// <summary>Until this frame has been drawn.</summary>
    public static FrameWait EndOfFrame(CancellationToken alive = default) => FrameWait.Take(FrameWait.Kind.EndOfFrame, 0, null, alive);

    /// <summary>Until the next step of the physics.</summary>
    public static FrameWait FixedStep(CancellationToken alive = default) => FrameWait.Take(FrameWait.Kind.FixedStep, 0, null, alive);

    /// <summary>Goes on in the frame in which the last of them ends, which <see cref="Task.WhenAll(Task[])"/> doesn't promise.</summary>
    public static Task All(params IEnumerable<Task> tasks) => Task.WhenAll(tasks.Select(TaskExtensions.InFrame));

    /// <inheritdoc cref="All(IEnumerable{Task})"/>
    public static Task<T[]> All<T>(IEnumerable<Task<T>> tasks) => Task.WhenAll(tasks.Select(TaskExtensions.InFrame));
}

/// <summary>Something a routine can wait for by yielding it.</summary>
public interface IYieldable
{
    bool IsDone { get; }
}

/// <summary>A wait that routines may keep and yield any number of times, also several at once.</summary>
public sealed class KeptWait(Func<FrameWait> begin)
{
    internal FrameWait Begin() => begin();
}

/// <summary>One wait. It is used again after it ended, so it is awaited or yielded at once, and once only.</summary>
public sealed class FrameWait : IYieldable
{
    internal enum Kind { Frames, Seconds, UnscaledSeconds, Until, EndOfFrame, FixedStep }

    static readonly Stack<FrameWait> spare = new();
    static readonly List<FrameWait?> awaited = [];
    Kind kind;
    double due;
    int earliestFrame;
    Func<bool>? condition;
    Exception? failure;
    CancellationToken alive;
    Action? continuation;

    internal static FrameWait Take(Kind kind, double amount, Func<bool>? condition, CancellationToken alive)
    {
        FrameWait? wait;
        lock (spare)
            if (!spare.TryPop(out wait))
                wait = new();
        wait.kind = kind;
        wait.condition = condition;
        wait.alive = alive;
        wait.earliestFrame = kind is Kind.EndOfFrame or Kind.FixedStep ? Time.Frame : Time.Frame + 1;
        wait.due = kind switch
        {
            Kind.Frames => Time.Frame + amount,
            Kind.Seconds => Time.Now + amount,
            Kind.UnscaledSeconds => Time.Unscaled + amount,
            _ => 0,
        };
        return wait;
    }

    internal void Release()
    {
        condition = null;
        failure = null;
        continuation = null;
        alive = default;
        lock (spare)
            spare.Push(this);
    }

    internal FrameStep Step =>
        kind switch { Kind.EndOfFrame => FrameStep.EndOfFrame, Kind.FixedStep => FrameStep.Fixed, _ => FrameStep.Tasks };

    public bool IsDone
    {
        get
        {
            if (alive.IsCancellationRequested)
                return true;
            if (Time.Frame < earliestFrame)
                return false;
            // A tolerance far below a frame, so that sums of frame times that are meant to be equal are.
            const double near = 1e-5;
            return kind switch
            {
                Kind.Frames => Time.Frame >= due,
                // Turned round, so that a time that is no number ends too.
                Kind.Seconds => !(Time.Now < due - near),
                Kind.UnscaledSeconds => !(Time.Unscaled < due - near),
                Kind.Until => condition!(),
                _ => true,
            };
        }
    }

    public Awaiter GetAwaiter() => new(this);

    /// <summary>For <see cref="Task.WhenAny(Task[])"/> and its like.</summary>
    public async Task AsTask() => await this;

    /// <summary>Goes on with the tasks whose wait is over.</summary>
    internal static void StepAwaited(FrameStep step)
    {
        var end = awaited.Count;
        for (var i = 0; i < end; i++)
        {
            if (awaited[i] is not { continuation: { } goOn } wait || wait.Step != step || !wait.IsOver())
                continue;
            // Off the list first: the next wait of the same task is likely to be this object again.
            awaited[i] = null;
            wait.continuation = null;
            try
            {
                goOn();
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, null);
            }
        }
        awaited.RemoveAll(static wait => wait is null);
    }

    bool IsOver()
    {
        try
        {
            return IsDone;
        }
        catch (Exception exception)
        {
            // A condition that fails would fail in every frame to come. The waiting task gets to know.
            failure = exception;
            return true;
        }
    }

    internal static void Reset() => awaited.Clear();

    public readonly struct Awaiter(FrameWait wait) : ICriticalNotifyCompletion
    {
        public bool IsCompleted => wait.alive.IsCancellationRequested;

        public void GetResult()
        {
            var alive = wait.alive;
            var failure = wait.failure;
            wait.Release();
            alive.ThrowIfCancellationRequested();
            if (failure is not null)
                ExceptionDispatchInfo.Throw(failure);
        }

        public void OnCompleted(Action continuation) => UnsafeOnCompleted(continuation);

        public void UnsafeOnCompleted(Action continuation)
        {
            MainThread.Demand();
            wait.continuation = continuation;
            awaited.Add(wait);
        }
    }
}
