namespace Orbolo;

/// <summary>Waits that are over at once where no game runs, as in tools.</summary>
public static class TaskSelector
{
    /// <summary>Game time.</summary>
    public static Task Delay(int milliseconds, CancellationToken cancellationToken = default) =>
        GameLoop.IsRunning ? Wait.Seconds(milliseconds / 1000f, cancellationToken).AsTask() : Task.CompletedTask;

    public static Task Yield() => NextFrame();

    public static Task NextFrame() => GameLoop.IsRunning ? Wait.NextFrame().AsTask() : Task.CompletedTask;
}
