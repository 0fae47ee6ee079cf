namespace Orbolo.Engine;

/// <summary>Short work beside the game, such as reading a file. Who steps frames faster than real time can wait for all of it.</summary>
public static class Workers
{
    static readonly List<Task> started = [];

    public static Task<T> Run<T>(Func<T> work) => Begin(new Task<T>(work));

    public static Task Run(Action work) => Begin(new Task(work));

    /// <summary>Comes back when everything that was started has ended, however it ended, and who waited for it has been told.</summary>
    public static void Finish()
    {
        Task[] running;
        lock (started)
        {
            running = [.. started];
            started.Clear();
        }
        foreach (var task in running)
            Task.WaitAny(task);
    }

    /// <summary>A task ends before it tells who waits for it. What runs it ends afterwards.</summary>
    static TTask Begin<TTask>(TTask work) where TTask : Task
    {
        lock (started)
        {
            started.RemoveAll(static earlier => earlier.IsCompleted);
            started.Add(Task.Run(work.RunSynchronously));
        }
        return work;
    }
}
