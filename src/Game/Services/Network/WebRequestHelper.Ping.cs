using System.Net;
using System.Net.Sockets;

namespace ZelqModule.Network;

public static partial class WebRequestHelper
{
    /// <summary>Milliseconds there and back, or -1 without an answer in time.</summary>
    [SkipExecTimeCheck]
    public static async Task<int> CheckPing(string hostName, float timeout)
    {
        var address = await AddressOf(hostName);
        if (string.IsNullOrWhiteSpace(address))
            return -1;

        using var ping = new PingProbe(address);
        for (var start = Time.Real; Time.Real - start <= timeout; await Wait.NextFrame())
            if (ping.IsDone)
                return ping.Time;
        return -1;
    }

    [FailureValue]
    static async Task<string?> AddressOf(string hostName) =>
        (await Dns.GetHostAddressesAsync(hostName, AddressFamily.InterNetwork)).FirstOrDefault()?.ToString();
}
