using System.Collections.Concurrent;
using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Server.Kestrel.Core;

namespace Orbolo.Server;

/// <summary>How many connections the server holds. Each is an open file, and a process that may open no more ends.</summary>
sealed class ConnectionLimits(ServerSettings settings)
{
    const int Most = 5000, Least = 16, UsualFiles = 1024;

    /// <summary>WebSockets are counted apart, and the rest is left for the database, the logs and the runtime.</summary>
    static readonly int most = Math.Clamp(OpenFiles() / 4, Least, Most);

    /// <summary>Of one network.</summary>
    static readonly int mostOfOne = Math.Max(Least, most / 5);

    readonly ConcurrentDictionary<IPAddress, int> counts = [];

    public void Set(KestrelServerOptions kestrel, ListenOptions listen)
    {
        kestrel.Limits.MaxConcurrentConnections = most;
        kestrel.Limits.MaxConcurrentUpgradedConnections = most;
        listen.Use(next => connection => Serve(connection, next));
    }

    /// <summary>Behind a proxy's address stand all players.</summary>
    async Task Serve(ConnectionContext connection, ConnectionDelegate next)
    {
        var peer = Network.Plain((connection.RemoteEndPoint as IPEndPoint)?.Address ?? IPAddress.None);
        if (IPAddress.IsLoopback(peer) || peer.Equals(settings.Proxy))
        {
            await next(connection);
            return;
        }
        var network = Network.Of(peer);
        try
        {
            if (counts.AddOrUpdate(network, 1, static (_, count) => count + 1) <= mostOfOne)
                await next(connection);
            else
                connection.Abort();
        }
        finally
        {
            if (counts.AddOrUpdate(network, 0, static (_, count) => count - 1) == 0)
                counts.TryRemove(new(network, 0));
        }
    }

    /// <summary>What the system grants this process. The runtime has raised it as far as it may by now.</summary>
    static int OpenFiles()
    {
        if (!OperatingSystem.IsLinux())
            return OperatingSystem.IsWindows() ? int.MaxValue : UsualFiles;
        const string name = "Max open files";
        var line = File.ReadLines("/proc/self/limits").FirstOrDefault(static line => line.StartsWith(name, StringComparison.Ordinal));
        return int.TryParse(line?[name.Length..].Split(' ', StringSplitOptions.RemoveEmptyEntries)[0], out var limit) ? limit : UsualFiles;
    }
}
