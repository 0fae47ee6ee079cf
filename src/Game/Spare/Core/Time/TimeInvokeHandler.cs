/*
 * Keeps for each interval a set of invokers and one routine, which waits for the interval and then
 * calls the whole set. Adding to an interval starts its routine if none is running, and removing
 * the last invoker ends it. RealtimeInvokeHandler changes only the wait. TimeInvokerManager holds
 * one handler of each kind and passes calls on to them; until its Init has run, its calls log an
 * error and give Fail.
 */
namespace ZelqModule.TimeUtility;

/// <summary>Called again and again, with the interval that it was added for.</summary>
public interface ITimeInvoker
{
    /// <summary>
    /// The handler ignores the returned value; only a failure in the call ends the interval.
    /// </summary>
    int OnInvoke(int milliSeconds);
}

public interface ITimeInvokeHandler
{
    int AddInvoker(int milliSeconds, ITimeInvoker timeInvoker);
    int RemoveInvoker(int milliSeconds, ITimeInvoker timeInvoker);
    int ClearAllInvokers();
    int ClearInvoker(int milliSeconds);
}

/// <summary>Calls at intervals of game time. All that share an interval are called together.</summary>
public class TimeInvokeHandler : Component, ITimeInvokeHandler
{
    /// <summary>
    /// Keyed by milliseconds. As the group is a set, an invoker added twice for one interval is
    /// called once a round, but it may stand in several intervals.
    /// </summary>
    readonly Dictionary<int, HashSet<ITimeInvoker>> invokersGroup = [];
    readonly Dictionary<int, Routine> invokeRoutines = [];
    /// <summary>
    /// One list serves all intervals of this handler. That works because a round fills it and goes
    /// through it without yielding in between.
    /// </summary>
    readonly List<ITimeInvoker> invokersToRun = [];

    public virtual int AddInvoker(int milliSeconds, ITimeInvoker timeInvoker)
    {
        if (!AreValid(milliSeconds, timeInvoker, "TimeInvokeHandler.AddTimeInvoker"))
            return ZelqConstants.Fail;

        if (!invokersGroup.TryGetValue(milliSeconds, out var invokers))
            invokersGroup[milliSeconds] = invokers = [];
        // A newcomer joins the running beat and doesn't get one of its own: added 700 ms into a
        // wait of 1000 ms, it is first called after about 300 ms.
        invokers.Add(timeInvoker);
        // One that ended because an invoker failed starts anew.
        if (!invokeRoutines.TryGetValue(milliSeconds, out var routine) || !routine.IsRunning)
            invokeRoutines[milliSeconds] = StartRoutine(CoInvokeLoop(milliSeconds));
        return ZelqConstants.Success;
    }

    public virtual int RemoveInvoker(int milliSeconds, ITimeInvoker timeInvoker)
    {
        if (!AreValid(milliSeconds, timeInvoker, "TimeInvokeHandler.RemoveInvoker"))
            return ZelqConstants.Fail;
        // Removing an invoker that isn't there still counts as success. The routine ends only when
        // this call emptied the group.
        if (invokersGroup.TryGetValue(milliSeconds, out var invokers) && invokers.Remove(timeInvoker) && invokers.Count == 0)
            End(milliSeconds);
        return ZelqConstants.Success;
    }

    public virtual int ClearAllInvokers()
    {
        // The keys are copied first, because End takes entries out of the dictionary that is being
        // walked.
        foreach (var milliSeconds in invokersGroup.Keys.ToArray())
            End(milliSeconds);
        return ZelqConstants.Success;
    }

    public virtual int ClearInvoker(int milliSeconds)
    {
        if (!IsValid(milliSeconds, "TimeInvokeHandler.ClearInvoker"))
            return ZelqConstants.Fail;
        End(milliSeconds);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Drops the group together with its routine, so that a later AddInvoker begins with an empty
    /// set and a full wait. An unknown interval does nothing.
    /// </summary>
    void End(int milliSeconds)
    {
        invokersGroup.Remove(milliSeconds);
        if (invokeRoutines.Remove(milliSeconds, out var routine))
            routine.Stop();
    }

    /// <summary>
    /// The wait comes first, so nothing is called at the moment of adding. An override has to keep
    /// this shape and stop when TryInvoke gives false.
    /// </summary>
    protected virtual IEnumerator CoInvokeLoop(int milliSeconds)
    {
        do
            yield return WaitObjectManager.GetTime(milliSeconds);
        while (TryInvoke(milliSeconds));
    }

    /// <summary>False when one of them failed, which ends the interval.</summary>
    [FailureValue(false)]
    protected bool TryInvoke(int milliSeconds)
    {
        if (!IsValid(milliSeconds, "TimeInvokeHandler.TryInvoke"))
            return false;
        // The round runs over a copy, so OnInvoke may add or remove invokers without upsetting the
        // loop. One that is removed during the round is still called in it, and one that is added
        // waits for the next.
        invokersToRun.Clear();
        if (invokersGroup.TryGetValue(milliSeconds, out var invokers))
            invokersToRun.AddRange(invokers);
        for (var i = 0; i < invokersToRun.Count; i++)
            invokersToRun[i].Live()?.OnInvoke(milliSeconds);
        return true;
    }

    /// <summary>
    /// The interval is checked first, so a call with two bad arguments logs only the interval.
    /// </summary>
    static bool AreValid(int milliSeconds, ITimeInvoker? timeInvoker, string operation)
    {
        if (!IsValid(milliSeconds, operation))
            return false;
        if (timeInvoker is null)
            ZelqLogger.LogError($"{operation} : timeInvoker is null");
        return timeInvoker is not null;
    }

    /// <summary>
    /// The shortest interval is 1 ms; zero and negative values are logged and refused.
    /// </summary>
    static bool IsValid(int milliSeconds, string operation)
    {
        if (milliSeconds < 1)
            ZelqLogger.LogError($"{operation} : milliSeconds {milliSeconds} is invalid");
        return milliSeconds >= 1;
    }
}

/// <summary>Calls at intervals of real time, also while the game stands still.</summary>
public sealed class RealtimeInvokeHandler : TimeInvokeHandler
{
    /// <summary>
    /// The groups and the calling come from the base class, but as a component of its own it has
    /// its own sets: an invoker in game time isn't known here.
    /// </summary>
    protected override IEnumerator CoInvokeLoop(int milliSeconds)
    {
        do
            yield return WaitObjectManager.GetRealtime(milliSeconds);
        while (TryInvoke(milliSeconds));
    }
}

/// <summary>Calls objects at fixed intervals.</summary>
public sealed class TimeInvokerManager : SingletonComponent<TimeInvokerManager>
{
    /// <summary>
    /// Both are null until Init has added them to this object.
    /// </summary>
    ITimeInvokeHandler? timeInvokeHandler;
    ITimeInvokeHandler? realtimeInvokeHandler;

    public override void Init()
    {
        timeInvokeHandler = Add<TimeInvokeHandler>();
        realtimeInvokeHandler = Add<RealtimeInvokeHandler>();
    }

    public int AddTimeInvoker(int milliSeconds, ITimeInvoker timeInvoker) =>
        Ask(timeInvokeHandler, "AddInvoker")?.AddInvoker(milliSeconds, timeInvoker) ?? ZelqConstants.Fail;
    public int AddRealtimeInvoker(int milliSeconds, ITimeInvoker timeInvoker) =>
        Ask(realtimeInvokeHandler, "AddInvoker")?.AddInvoker(milliSeconds, timeInvoker) ?? ZelqConstants.Fail;
    public int RemoveTimeInvoker(int milliSeconds, ITimeInvoker timeInvoker) =>
        Ask(timeInvokeHandler, "RemoveInvoker")?.RemoveInvoker(milliSeconds, timeInvoker) ?? ZelqConstants.Fail;
    public int RemoveRealtimeInvoker(int milliSeconds, ITimeInvoker timeInvoker) =>
        Ask(realtimeInvokeHandler, "RemoveInvoker")?.RemoveInvoker(milliSeconds, timeInvoker) ?? ZelqConstants.Fail;
    public int ClearAllTimeInvokers() => Ask(timeInvokeHandler, "ClearAllInvokers")?.ClearAllInvokers() ?? ZelqConstants.Fail;
    public int ClearAllRealtimeInvokers() => Ask(realtimeInvokeHandler, "ClearAllInvokers")?.ClearAllInvokers() ?? ZelqConstants.Fail;
    public int ClearTimeInvoker(int milliSeconds) =>
        Ask(timeInvokeHandler, "ClearInvoker")?.ClearInvoker(milliSeconds) ?? ZelqConstants.Fail;
    public int ClearRealtimeInvoker(int milliSeconds) =>
        Ask(realtimeInvokeHandler, "ClearInvoker")?.ClearInvoker(milliSeconds) ?? ZelqConstants.Fail;

    /// <summary>
    /// Logs the missing handler and gives null, which the callers turn into Fail through their ??
    /// operator.
    /// </summary>
    static ITimeInvokeHandler? Ask(ITimeInvokeHandler? handler, string operation)
    {
        if (handler.Live() is null)
            ZelqLogger.LogError($"TimeInvokerManager.{operation} : invokeHandler is null");
        return handler.Live();
    }
}
