using System.Diagnostics;
using System.Net;

namespace Orbolo.Server;

/// <summary>
/// The core does one thing at a time. Of each sender one request waits before it, and who has kept it busy the least comes first: so a
/// flood delays mostly the one who sends it. A request that is under way can't be pushed aside, so senders of long ones take turns among
/// themselves, with rests. Nobody who waits here holds a thread.
/// </summary>
sealed class Turns
{
    /// <summary>So many times as long as usual is long.</summary>
    const int Long = 4;

    /// <summary>The core is free of long requests for so many times as long as the last one took.</summary>
    const int Rest = 3;

    static readonly TimeSpan memory = TimeSpan.FromSeconds(10);

    readonly AddressGates senders = new();
    readonly Lock access = new();
    readonly PriorityQueue<TaskCompletionSource, (TimeSpan Taken, long Order)> waiting = new();

    /// <summary>The core's time, since the last time that all was forgotten.</summary>
    readonly Dictionary<IPAddress, TimeSpan> taken = [];

    /// <summary>Their last request was a long one.</summary>
    readonly HashSet<IPAddress> slow = [];

    readonly SemaphoreSlim slowLane = new(1);

    /// <summary>As long as about half of all requests take at most.</summary>
    TimeSpan usual = TimeSpan.FromMilliseconds(1);

    long began = Stopwatch.GetTimestamp(), order;
    bool isBusy;

    /// <param name="isOwn">From a game on the server's own machine, which may ask for as much as it likes.</param>
    public async Task<T> Take<T>(IPAddress sender, bool isOwn, Func<T> work, CancellationToken ended)
    {
        using var gate = await senders.Enter(sender, ended);
        if (isOwn || !IsSlow(sender))
            return (await Work(sender, work, ended)).Result;

        await slowLane.WaitAsync(ended);
        var rest = TimeSpan.Zero;
        try
        {
            var (result, time) = await Work(sender, work, ended);
            rest = time * Rest;
            return result;
        }
        finally
        {
            _ = Task.Delay(rest, CancellationToken.None).ContinueWith(_ => slowLane.Release(), TaskScheduler.Default);
        }
    }

    async Task<(T Result, TimeSpan Time)> Work<T>(IPAddress sender, Func<T> work, CancellationToken ended)
    {
        await Wait(sender, ended);
        var start = Stopwatch.GetTimestamp();
        var time = TimeSpan.Zero;
        try
        {
            var result = work();
            time = Stopwatch.GetElapsedTime(start);
            return (result, time);
        }
        finally
        {
            Pass(sender, time);
        }
    }

    bool IsSlow(IPAddress sender)
    {
        lock (access)
            return slow.Contains(sender);
    }

    async Task Wait(IPAddress sender, CancellationToken ended)
    {
        var turn = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        lock (access)
        {
            if (!isBusy)
            {
                isBusy = true;
                return;
            }
            waiting.Enqueue(turn, (taken.GetValueOrDefault(sender), ++order));
        }
        await using (ended.Register(() => turn.TrySetCanceled(ended)))
            await turn.Task;
    }

    void Pass(IPAddress sender, TimeSpan time)
    {
        lock (access)
        {
            if (Stopwatch.GetElapsedTime(began) > memory)
            {
                taken.Clear();
                slow.Clear();
                began = Stopwatch.GetTimestamp();
            }
            taken[sender] = taken.GetValueOrDefault(sender) + time;
            if (time > usual * Long)
                slow.Add(sender);
            else
                slow.Remove(sender);
            usual *= time > usual ? 1.02 : .98;
            while (waiting.TryDequeue(out var next, out _))
                if (next.TrySetResult())
                    return; // who has gone away meanwhile is passed over
            isBusy = false;
        }
    }
}
