using System.Diagnostics;
using System.Net;

namespace Orbolo.Server;

/// <summary>
/// The core does one thing at a time. Of each sender one request waits before it, and who has kept it busy the least comes first: so a
/// flood delays mostly the one who sends it. Nobody who waits here holds a thread.
/// </summary>
sealed class Turns
{
    static readonly TimeSpan memory = TimeSpan.FromSeconds(10);

    readonly AddressGates senders = new();
    readonly Lock access = new();
    readonly PriorityQueue<TaskCompletionSource, (TimeSpan Taken, long Order)> waiting = new();

    /// <summary>The core's time, since the last time that all was forgotten.</summary>
    readonly Dictionary<IPAddress, TimeSpan> taken = [];

    long began = Stopwatch.GetTimestamp(), order;
    bool isBusy;

    public async Task<T> Take<T>(IPAddress sender, Func<T> work, CancellationToken ended)
    {
        using var gate = await senders.Enter(sender, ended);
        await Wait(sender, ended);
        var start = Stopwatch.GetTimestamp();
        try
        {
            return work();
        }
        finally
        {
            Pass(sender, Stopwatch.GetElapsedTime(start));
        }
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
                began = Stopwatch.GetTimestamp();
            }
            taken[sender] = taken.GetValueOrDefault(sender) + time;
            while (waiting.TryDequeue(out var next, out _))
                if (next.TrySetResult())
                    return; // who has gone away meanwhile is passed over
            isBusy = false;
        }
    }
}
