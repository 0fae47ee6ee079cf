namespace Orbolo;

/// <summary>Waits that give up after some seconds of game time.</summary>
[NonTryCatchable]
public static class Deadline
{
    /// <summary>Asks at once and then every frame. False when the time ran out.</summary>
    public static async Task<bool> Until(Func<bool> condition, float seconds, CancellationToken alive = default)
    {
        for (var end = Time.Now + seconds; !condition(); await Wait.NextFrame(alive))
            if (Time.Now >= end)
                return false;
        return true;
    }

    /// <summary>The task's result. The task goes on when the time has run out.</summary>
    /// <exception cref="TimeoutException"/>
    public static async Task<T> AtMost<T>(this Task<T> task, float seconds, CancellationToken alive = default) =>
        await Until(() => task.IsCompleted, seconds, alive) ? await task : throw new TimeoutException($"No answer within {seconds} s.");
}
