using System.Collections;

namespace Orbolo.Engine;

/// <summary>
/// Work that proceeds frame by frame: an <see cref="IEnumerator"/> that yields what it waits for, or null for the next frame.
/// </summary>
public sealed class Routine : IYieldable
{
    readonly Stack<IEnumerator> calls = new();
    readonly Component owner;
    object? waitsFor;
    int lastFrame;
    bool isInStep, isStopped;

    internal Routine(Component owner, IEnumerator work)
    {
        this.owner = owner;
        Name = NameOf(work);
        calls.Push(work);
    }

    /// <summary>The name of the method that the routine came from.</summary>
    public string Name { get; }

    public bool IsRunning { get; private set; } = true;

    bool IYieldable.IsDone => !IsRunning;

    internal Component Owner => owner;

    internal FrameStep Step => waitsFor is FrameWait wait ? wait.Step : FrameStep.Tasks;

    internal bool IsReady => waitsFor switch
    {
        null => Time.Frame > lastFrame,
        FrameWait wait => wait.IsDone,
        _ when Time.Frame <= lastFrame => false,
        IYieldable other => other.IsDone,
        Task task => task.IsCompleted,
        _ => true,
    };

    internal void Proceed()
    {
        lastFrame = Time.Frame;
        (waitsFor as FrameWait)?.Release();
        waitsFor = null;
        isInStep = true;
        try
        {
            TakeStep();
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, owner);
            Stop();
        }
        isInStep = false;
        if (isStopped)
            Close();
    }

    void TakeStep()
    {
        while (calls.TryPeek(out var call))
        {
            var hasMore = call.MoveNext();
            if (!IsRunning)
                return;
            if (!hasMore)
            {
                calls.Pop();
                (call as IDisposable)?.Dispose();
                continue;
            }
            if (call.Current is IEnumerator inner)
            {
                calls.Push(inner);
                continue;
            }
            waitsFor = call.Current is KeptWait kept ? kept.Begin() : call.Current;
            return;
        }
        IsRunning = false;
    }

    /// <summary>
    /// Ends the routine. Its closing steps, such as <c>finally</c> blocks, run: at once, or at its next yield when it stops itself.
    /// </summary>
    public void Stop()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        isStopped = true;
        if (!isInStep)
            Close();
    }

    /// <summary>Ends the routine as if it had never been: no closing step runs.</summary>
    public void Abandon() => IsRunning = false;

    void Close()
    {
        while (calls.TryPop(out var call))
        {
            try
            {
                (call as IDisposable)?.Dispose();
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, owner);
            }
        }
    }

    /// <summary>The compiler calls the class behind an iterator "&lt;Method&gt;d__7".</summary>
    static string NameOf(IEnumerator work)
    {
        var name = work.GetType().Name;
        var end = name.IndexOf('>');
        return name.StartsWith('<') && end > 1 ? name[1..end] : name;
    }
}

/// <summary>The steps of a frame in which waits can end.</summary>
enum FrameStep { Fixed, Tasks, EndOfFrame }

/// <summary>All running routines, in the order in which they started.</summary>
static class Routines
{
    static readonly List<Routine> running = [];

    internal static Routine Start(Component owner, IEnumerator work)
    {
        var routine = new Routine(owner, work);
        running.Add(routine);
        routine.Proceed();
        return routine;
    }

    internal static void Step(FrameStep step)
    {
        var end = running.Count;
        for (var i = 0; i < end; i++)
        {
            var routine = running[i];
            if (routine.IsRunning && routine.Step == step && IsReady(routine))
                routine.Proceed();
        }
        running.RemoveAll(static routine => !routine.IsRunning);
    }

    static bool IsReady(Routine routine)
    {
        try
        {
            return routine.IsReady;
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, routine.Owner);
            routine.Stop();
            return false;
        }
    }

    internal static void StopOf(Component owner, string? name = null)
    {
        for (var i = 0; i < running.Count; i++)
            if (ReferenceEquals(running[i].Owner, owner) && (name is null || running[i].Name == name))
                running[i].Stop();
    }

    internal static void StopOf(GameObject target)
    {
        for (var i = 0; i < running.Count; i++)
            if (ReferenceEquals(running[i].Owner.gameObject, target))
                running[i].Stop();
    }

    internal static void Reset()
    {
        foreach (var routine in running.ToArray())
            routine.Abandon();
        running.Clear();
    }
}

public abstract partial class Component
{
    /// <summary>Runs the first step at once and one more each frame. Ends when the object is switched off or destroyed.</summary>
    public Routine StartRoutine(IEnumerator work)
    {
        if (IsDestroyed || !gameObject.ActiveInHierarchy)
            throw new InvalidOperationException($"{Name} is switched off and can't run a routine.");
        return Routines.Start(this, work);
    }

    /// <summary>Stops this component's routines that came from the method of this name.</summary>
    public void StopRoutine(string method) => Routines.StopOf(this, method);

    public void StopAllRoutines() => Routines.StopOf(this);
}
