namespace ZelqPlatform.Core;

/// <summary>Owns the object on which routines without an owner run.</summary>
public sealed class TaskRunner
{
    const string Name = "TaskRunner";

    static TaskRunner? _instance;

    readonly TaskRunnerComponent _runner;

    TaskRunner()
    {
        var holder = GameObject.Find(Name).Live() ?? new GameObject(Name);
        holder.KeepAcrossScenes();
        _runner = holder.Add<TaskRunnerComponent>();
    }

    public static TaskRunner Instance => _instance ??= new();

    bool IsUsable => _runner.IsAlive() && _runner.Enabled;

    /// <summary>One step now and one more each frame.</summary>
    public Routine? Run(IEnumerator routine)
    {
        if (!IsUsable)
        {
            ZelqLogger.LogWarning($"TaskRunner._runner is null?. Run Failed : {routine}");
            return null;
        }
        _runner.gameObject.SetActive(true);
        return _runner.StartRoutine(routine);
    }

    public Routine? Run(IEnumerable tasks) => Run(tasks.GetEnumerator());

    /// <summary>All steps at once, whatever they wait for.</summary>
    public int RunSync(IEnumerator routine)
    {
        while (routine.MoveNext())
        {
        }
        return ZelqConstants.Success;
    }

    public int RunSync(IEnumerable tasks) => RunSync(tasks.GetEnumerator());

    /// <summary>One step with each step of the physics, until <see cref="PauseManaged"/>.</summary>
    public int RunManaged(IEnumerator routine)
    {
        if (!IsUsable)
            return ZelqConstants.Success;
        _runner.gameObject.SetActive(true);
        _runner.StartRoutineManaged(routine);
        return ZelqConstants.Success;
    }

    public int RunManaged(IEnumerable tasks) => RunManaged(tasks.GetEnumerator());

    public int PauseManaged() => SetPaused(true);
    public int ResumeManaged() => SetPaused(false);

    int SetPaused(bool paused)
    {
        _runner.paused = paused;
        return ZelqConstants.Success;
    }

    /// <summary>Ends what <see cref="Run(IEnumerator)"/> has started.</summary>
    public int Stop()
    {
        if (_runner.IsAlive())
            _runner.StopAllRoutines();
        return ZelqConstants.Success;
    }

    /// <summary>The next use makes a new runner. What waits for the main thread stays.</summary>
    public int Destroy()
    {
        Stop();
        if (_runner.IsAlive())
            EngineObject.Destroy(_runner.gameObject);
        _instance = null;
        return ZelqConstants.Success;
    }

    public static int ExecuteOnMainThread(Action? act)
    {
        TaskRunnerComponent.ExecuteOnMainThread(act);
        return ZelqConstants.Success;
    }
}
