using System.Net;
using System.Net.NetworkInformation;

namespace Orbolo.Device;

/// <summary>One echo request to an address, looked at from frame to frame.</summary>
public sealed class PingProbe : IDisposable
{
    readonly Ping ping = new();
    readonly Task<PingReply> reply;

    public PingProbe(string address) => reply = ping.SendPingAsync(IPAddress.Parse(address), 60_000);

    /// <summary>An echo that failed never gets done; who asks has a time limit.</summary>
    public bool IsDone => reply is { IsCompletedSuccessfully: true, Result.Status: IPStatus.Success };

    /// <summary>There and back, in milliseconds.</summary>
    public int Time => (int)reply.Result.RoundtripTime;

    public void Dispose()
    {
        _ = reply.Exception; // seen
        ping.Dispose();
    }
}
