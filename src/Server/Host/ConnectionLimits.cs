using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Connections.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;

namespace Orbolo.Server;

/// <summary>
/// How many connections the server holds. Each is an open file, and a process that may open no more ends. When there are too many, the one
/// goes that has been silent the longest.
/// </summary>
sealed class ConnectionLimits(ServerSettings settings)
{
    const int Most = 10_000, Least = 32, UsualFiles = 1024;

    /// <summary>The other half is left for the database, the logs, the runtime, and connections that are just being refused.</summary>
    static readonly int most = Math.Clamp(OpenFiles() / 2, Least, Most);

    /// <summary>Of one line. Of one behind a proxy, its requests and sockets under way: the connections are the proxy's.</summary>
    static readonly int mostOfOne = Math.Max(Least, most / 10);

    readonly IPAddress? proxy = settings.Proxy;
    readonly Lock access = new();
    readonly Dictionary<IPAddress, int> counts = [];

    /// <summary>They have no request under way.</summary>
    readonly LinkedList<ConnectionContext> silent = [];

    int open;

    public void Set(KestrelServerOptions kestrel, ListenOptions listen)
    {
        kestrel.Limits.MaxConcurrentUpgradedConnections = most / 2;
        listen.Use(next => connection => Serve(connection, next));
    }

    /// <summary>The request is under way on its connection until the answer is disposed. Null when its sender has too many.</summary>
    public static IDisposable? Hear(HttpContext http, Request request) =>
        ((Visit)http.Features.GetRequiredFeature<IConnectionItemsFeature>().Items[typeof(Visit)]!).Speak(request);

    async Task Serve(ConnectionContext connection, ConnectionDelegate next)
    {
        using var visit = new Visit(this, connection);
        connection.Items[typeof(Visit)] = visit;
        if (visit.IsWelcome)
            await next(connection);
        else
            connection.Abort();
    }

    sealed class Visit : IDisposable
    {
        readonly ConnectionLimits limits;
        readonly LinkedListNode<ConnectionContext> node;

        /// <summary>Null behind a proxy's address, where all players may stand.</summary>
        readonly IPAddress? line;

        public Visit(ConnectionLimits limits, ConnectionContext connection)
        {
            this.limits = limits;
            node = new(connection);
            var peer = Network.Plain((connection.RemoteEndPoint as IPEndPoint)?.Address ?? IPAddress.None);
            line = IPAddress.IsLoopback(peer) || peer.Equals(limits.proxy) ? null : Network.LineOf(peer);
            ConnectionContext? oldest = null;
            lock (limits.access)
            {
                IsWelcome = Count(line, 1) <= mostOfOne;
                limits.silent.AddLast(node);
                if (++limits.open > most)
                {
                    oldest = limits.silent.First!.Value;
                    limits.silent.RemoveFirst();
                }
            }
            oldest?.Abort();
        }

        public bool IsWelcome { get; }

        public IDisposable? Speak(Request request)
        {
            var sender = line is null && !request.IsFromLoopback ? Network.LineOf(request.Sender) : null;
            lock (limits.access)
            {
                if (node.List is not null)
                    limits.silent.Remove(node);
                if (Count(sender, 1) <= mostOfOne)
                    return new Speech(this, sender);

                Count(sender, -1);
                limits.silent.AddFirst(node); // the first to go
                return null;
            }
        }

        public void Dispose()
        {
            lock (limits.access)
            {
                Count(line, -1);
                limits.open--;
                if (node.List is not null)
                    limits.silent.Remove(node);
            }
        }

        void Fall(IPAddress? sender)
        {
            lock (limits.access)
            {
                Count(sender, -1);
                if (node.List is null)
                    limits.silent.AddLast(node);
            }
        }

        /// <summary>Answers how many there are of them now.</summary>
        int Count(IPAddress? sender, int change)
        {
            if (sender is null)
                return 0;
            var count = limits.counts.GetValueOrDefault(sender) + change;
            if (count == 0)
                limits.counts.Remove(sender);
            else
                limits.counts[sender] = count;
            return count;
        }

        sealed class Speech(Visit visit, IPAddress? sender) : IDisposable
        {
            public void Dispose() => visit.Fall(sender);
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
