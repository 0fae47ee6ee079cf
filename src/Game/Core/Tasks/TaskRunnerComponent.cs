namespace ZelqPlatform.Core;

/// <summary>Runs the managed routines, and what other threads hand over to the main one.</summary>
public sealed class TaskRunnerComponent : Component
{
    // Both outlive every runner: what is handed over while there is none waits for the next.
    static readonly Queue<Action?> executeOnMainThreadQueue = new();
    static readonly Lock lockingObject = new();

    readonly List<IEnumerator> _enumerators = [];

    /// <summary>Holds the managed routines, and nothing else.</summary>
    public bool paused { get; set; }

    public int StartRoutineManaged(IEnumerator task)
    {
        _enumerators.Add(new Tasks.SingleTask(task).GetEnumerator());
        return ZelqConstants.Success;
    }

    public static int ExecuteOnMainThread(Action? action)
    {
        if (Environment.CurrentManagedThreadId == ZelqLogger.mainThreadId)
        {
            action?.Invoke();
            return ZelqConstants.Success;
        }

        lock (lockingObject)
        {
            executeOnMainThreadQueue.Enqueue(action);
            ZelqLogger.Log($"{nameof(TaskRunnerComponent)} an action was registered: {executeOnMainThreadQueue.Count}");
        }
        return ZelqConstants.Success;
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (executeOnMainThreadQueue.Count == 0)
            return;

        lock (lockingObject)
            while (executeOnMainThreadQueue.Count > 0)
            {
                ZelqLogger.Log($"{nameof(TaskRunnerComponent)} an action is tried: {executeOnMainThreadQueue.Count}");
                Execute(executeOnMainThreadQueue.Dequeue());
            }
    }

    /// <summary>One action that fails doesn't hold up the others.</summary>
    [NonTryCatchable]
    static void Execute(Action? action)
    {
        try
        {
            action?.Invoke();
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning($"{nameof(TaskRunnerComponent)} update exception {exception}");
        }
    }

    protected override void OnFixedUpdate()
    {
        if (!paused)
            _enumerators.RemoveAll(static task => !task.MoveNext());
    }
}
