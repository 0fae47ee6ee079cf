namespace ZelqPlatform.Core;

/// <summary>Runs things later, frame by frame, or on the main thread.</summary>
public static class TaskManager
{
    /// <summary>Runs it so many frames later; within this call for none.</summary>
    public static int DoNextFrame(Action act, int yieldCount = 1)
    {
        TaskRunner.Instance.Run(yieldThenAction(act, yieldCount));
        return ZelqConstants.Success;
    }

    /// <summary>In seconds of game time.</summary>
    public static int DoSecondsAfter(Action act, float sec)
    {
        TaskRunner.Instance.Run(waitThenAction(act, sec));
        return ZelqConstants.Success;
    }

    public static Routine? StartRoutine(IEnumerator routine) => TaskRunner.Instance.Run(routine);

    /// <summary>At once when this is the main thread, else in the next frame. Any thread may call it.</summary>
    public static int ExecuteOnMainThread(Action? act)
    {
        TaskRunner.ExecuteOnMainThread(act);
        return ZelqConstants.Success;
    }

    static IEnumerator yieldThenAction(Action act, int yieldCount)
    {
        for (var i = 0; i < yieldCount; i++)
            yield return null;
        Platform.SafeCallback(act);
    }

    static IEnumerator waitThenAction(Action act, float waitSec)
    {
        yield return Wait.Seconds(waitSec);
        Platform.SafeCallback(act);
    }
}
