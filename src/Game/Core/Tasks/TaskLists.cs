namespace Tasks;

/// <summary>One routine with those that it opens, a step at a time. Engine waits in it don't delay it.</summary>
public sealed class SingleTask(IEnumerator? task) : IEnumerable
{
    IEnumerator? _enumerator = task;

    public event Action? onComplete;

    public IEnumerator GetEnumerator()
    {
        var steps = new NestedSteps(_enumerator);
        while (!steps.IsOver)
        {
            steps.Next();
            yield return null;
        }
        _enumerator = null;
        Platform.SafeCallback(onComplete);
    }
}

/// <summary>Its routines run one after the other.</summary>
public sealed class SerialTasks : Tasks
{
    public event Action? onComplete;

    public override IEnumerator GetEnumerator()
    {
        isRunning = true;
        EngineLog.Info($"Serialized Tasks Started, number of tasks: {registeredTasks}");
        while (registeredEnumerators.Count > 0)
        {
            var steps = new NestedSteps(registeredEnumerators[0]);
            while (!steps.IsOver)
            {
                steps.Next();
                yield return null;
            }
            registeredEnumerators.RemoveAt(0);
        }
        isRunning = false;
        EngineLog.Info("All Serialized Tasks Ended");
        Platform.SafeCallback(onComplete);
    }
}

/// <summary>Its routines take turns: each step of the list is a step of one of them.</summary>
public sealed class ParallelTasks : Tasks
{
    readonly List<NestedSteps> listOfStacks = [];

    public event Action? onComplete;

    public override IEnumerator GetEnumerator()
    {
        isRunning = true;
        listOfStacks.Clear();
        listOfStacks.AddRange(registeredEnumerators.Select(task => new NestedSteps(task)));
        registeredEnumerators.Clear();
        EngineLog.Info($"Parallel Tasks Started, number of tasks: {listOfStacks.Count}");
        for (var i = 0; listOfStacks.Count > 0;)
        {
            if (i >= listOfStacks.Count)
                i = 0;
            else if (listOfStacks[i].IsOver)
                listOfStacks.RemoveAt(i);
            else
            {
                listOfStacks[i++].Next();
                yield return null;
            }
        }
        isRunning = false;
        EngineLog.Info("All Parallel Tasks Ended");
        Platform.SafeCallback(onComplete);
    }
}

/// <summary>A routine and, on top of it, what it waits for: another routine, a list of them, or a web request.</summary>
sealed class NestedSteps
{
    readonly Stack<IEnumerator> stack = new();

    public NestedSteps(IEnumerator? task)
    {
        if (task is not null)
            stack.Push(task);
    }

    public bool IsOver => stack.Count == 0;

    /// <summary>Noticing that a routine has ended is a step too.</summary>
    [NonTryCatchable]
    public void Next()
    {
        var top = stack.Peek();
        if (!top.MoveNext())
            stack.Pop();
        else if (top.Current == top)
            return;
        else if (top.Current is IEnumerable several)
            stack.Push(several.GetEnumerator());
        else if (top.Current is IEnumerator other)
            stack.Push(other);
        else if (top.Current is WebRequest request)
            stack.Push(UntilDone(request));
    }

    static IEnumerator UntilDone(WebRequest request)
    {
        while (!request.IsDone)
            yield return request.IsDone;
    }
}
