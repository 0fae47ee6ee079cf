namespace Tasks;

/// <summary>Something that is done once and then says so.</summary>
public interface ITask
{
    event Action? onComplete;
    bool isDone { get; }
    int Execute();
}

public sealed class FuncTask(Action func) : ITask
{
    public event Action? onComplete;
    public bool isDone { get; private set; }

    public int Execute()
    {
        func();
        isDone = true;
        onComplete?.Invoke();
        return ZelqConstants.Success;
    }
}

/// <summary>Runs a task as a routine, which ends when the task is done. A task that failed won't be, so it ends too.</summary>
public sealed class EnumerableTask(ITask task) : IEnumerable
{
    public IEnumerator GetEnumerator()
    {
        if (task.Execute() == ZelqConstants.Fail)
            yield break;
        while (!task.isDone)
            yield return null;
    }

    public override string? ToString() => task.ToString();
}

/// <summary>A list of routines that runs as one routine, once.</summary>
public abstract class Tasks : IEnumerable
{
    protected List<IEnumerator> registeredEnumerators { get; } = [];

    public bool isRunning { get; protected set; }
    public int registeredTasks => registeredEnumerators.Count;

    public int Add(ITask task)
    {
        ArgumentNullException.ThrowIfNull(task);
        return Add(new EnumerableTask(task));
    }

    public int Add(IEnumerable tasks)
    {
        ArgumentNullException.ThrowIfNull(tasks);
        if (tasks is Tasks { registeredTasks: 0 })
            EngineLog.Error("Avoid to Register zero size tasks");
        return Add(tasks.GetEnumerator());
    }

    public int Add(IEnumerator task)
    {
        ArgumentNullException.ThrowIfNull(task);
        registeredEnumerators.Add(task);
        return ZelqConstants.Success;
    }

    public abstract IEnumerator GetEnumerator();
}
