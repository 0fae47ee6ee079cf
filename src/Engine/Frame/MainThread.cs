using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Orbolo.Engine;

/// <summary>
/// The thread of the game. What awaits there goes on there, in the task step of a frame; that step runs until nothing is
/// left, so a chain of awaits costs no extra frame.
/// </summary>
public static class MainThread
{
    // Code that awaits remembers the context it ran in and goes on inside the completing call only when that is the
    // current one. Two of them, one for the task step and one for all others, keep calls from outside that step apart.
    // The third stands in while an object ends, so that nobody who waited for it goes on in the middle of that.
    // Each run has its own: what a task of an ended run still has to say stays unheard.
    static FrameContext inTasks = new(), outside = new(), ending = new();
    static readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> queue = new();
    static int threadId;

    public static bool IsCurrent => Environment.CurrentManagedThreadId == threadId;

    /// <summary>Hears of failures of tasks that nobody waits for, in place of the engine's log.</summary>
    public static Action<Exception>? Unobserved { get; set; }

    /// <summary>Runs in the next task step; may be called on any thread.</summary>
    public static void Post(Action action) => queue.Enqueue((static state => ((Action)state!)(), action));

    /// <summary>Await this to go on on the main thread, at once when already there.</summary>
    public static SwitchToMain Switch() => default;

    internal static void Claim()
    {
        threadId = Environment.CurrentManagedThreadId;
        inTasks = new();
        outside = new();
        ending = new();
        SynchronizationContext.SetSynchronizationContext(outside);
        queue.Clear();
        Unobserved = null;
    }

    internal static void Demand()
    {
        if (!IsCurrent)
            throw new InvalidOperationException("This wait works on the main thread only. Await MainThread.Switch() first.");
    }

    /// <summary>Cancels; those who wait hear of it in the task step.</summary>
    internal static void Cancel(CancellationTokenSource source, EngineObject owner)
    {
        var current = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(ending);
        try
        {
            source.Cancel();
        }
        catch (AggregateException exception)
        {
            EngineLog.Exception(exception, owner);
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(current);
        }
    }

    internal static void RunTasks()
    {
        SynchronizationContext.SetSynchronizationContext(inTasks);
        Routines.Step(FrameStep.Tasks);
        FrameWait.StepAwaited(FrameStep.Tasks);
        Drain();
        SynchronizationContext.SetSynchronizationContext(outside);
    }

    internal static void Drain()
    {
        // A bound, so that two tasks that keep waking each other can't hold up the frame for ever.
        for (var left = 1_000_000; left > 0 && queue.TryDequeue(out var next); left--)
        {
            try
            {
                next.Call(next.State);
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, null);
            }
        }
    }

    sealed class FrameContext : SynchronizationContext
    {
        public override void Post(SendOrPostCallback d, object? state)
        {
            if (this == inTasks || this == outside || this == ending)
                queue.Enqueue((d, state));
        }

        public override void Send(SendOrPostCallback d, object? state)
        {
            if (IsCurrent)
            {
                d(state);
                return;
            }
            using var done = new ManualResetEventSlim();
            queue.Enqueue((s =>
            {
                try
                {
                    d(s);
                }
                finally
                {
                    done.Set();
                }
            }, state));
            done.Wait();
        }

        public override SynchronizationContext CreateCopy() => this;
    }
}

public readonly struct SwitchToMain : ICriticalNotifyCompletion
{
    public SwitchToMain GetAwaiter() => this;
    public bool IsCompleted => MainThread.IsCurrent;
    public void GetResult() { }
    public void OnCompleted(Action continuation) => MainThread.Post(continuation);
    public void UnsafeOnCompleted(Action continuation) => MainThread.Post(continuation);
}

/// <summary>
/// A task that somebody completes by hand. Those who await it go on in the task step, never inside the call that completes it.
/// </summary>
public sealed class Completion<T>() : TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);

/// <inheritdoc cref="Completion{T}"/>
public sealed class Completion() : TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);

public static class TaskExtensions
{
    /// <summary>Starts a task without waiting for it. A failure is logged; a cancellation isn't one.</summary>
    public static async void Forget(this Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException) { }
        catch (Exception exception) when (MainThread.Unobserved is { } listener)
        {
            listener(exception);
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, null);
        }
    }

    /// <summary>Waits for a task no longer than its caller lives.</summary>
    public static Task<T> Until<T>(this Task<T> task, CancellationToken alive) => task.IsCompleted ? task : InFrame(task).WaitAsync(alive);

    /// <inheritdoc cref="Until{T}"/>
    public static Task Until(this Task task, CancellationToken alive) => task.IsCompleted ? task : InFrame(task).WaitAsync(alive);

    /// <summary>
    /// What the framework chains to a <see cref="Completion"/> runs on some other thread, at some later time.
    /// Chained to this task instead, it runs in the frame.
    /// </summary>
    internal static async Task InFrame(Task task) => await task;

    /// <inheritdoc cref="InFrame(Task)"/>
    internal static async Task<T> InFrame<T>(Task<T> task) => await task;
}
