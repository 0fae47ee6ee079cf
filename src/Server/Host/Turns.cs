using System.Net;

namespace Orbolo.Server;

/// <summary>
/// The core does one thing at a time. Of each address only one request at a time waits before it, and who has kept it busy waits longer:
/// so whoever sends a flood delays mostly himself. Nobody who waits here holds a thread.
/// </summary>
sealed class Turns
{
    /// <summary>An address gets one part in so many of the core's time, once it has taken more than a moment.</summary>
    const int Share = 20;

    static readonly TimeSpan moment = TimeSpan.FromMilliseconds(2), longestPause = TimeSpan.FromSeconds(2);

    readonly SemaphoreSlim core = new(1);

    /// <summary>For what must not be done twice at the same time for one address.</summary>
    public AddressGates Gates { get; } = new();

    /// <param name="isOwn">From the server's own machine: a game that carries its server needs no protection from itself.</param>
    public async Task<T> Take<T>(IPAddress network, bool isOwn, Func<T> work, CancellationToken ended)
    {
        var gate = await Gates.Enter(network, ended);
        var pause = TimeSpan.Zero;
        try
        {
            await core.WaitAsync(ended);
            try
            {
                var began = System.Diagnostics.Stopwatch.GetTimestamp();
                var result = work();
                var taken = System.Diagnostics.Stopwatch.GetElapsedTime(began);
                if (!isOwn && taken > moment)
                    pause = taken * Share < longestPause ? taken * Share : longestPause;
                return result;
            }
            finally
            {
                core.Release();
            }
        }
        finally
        {
            gate.LeaveAfter(pause);
        }
    }
}
