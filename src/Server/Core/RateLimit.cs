using System.Net;

namespace Orbolo.Server;

/// <summary>How often, or how much, one address may do in a span of time. Limits of one name count together.</summary>
public sealed record RateLimit(string Name, int Count, TimeSpan Span);

/// <summary>The uses of the current span. It forgets all addresses when the span is over.</summary>
sealed class RateWindow(RateLimit limit)
{
    /// <summary>The server's own machine may be running many games, or a load test.</summary>
    const int LoopbackFactor = 100;

    readonly Dictionary<IPAddress, int> uses = [];
    DateTime began;

    public bool Allows(Request request, DateTime now, int amount)
    {
        if ((now - began).Duration() >= limit.Span)
        {
            uses.Clear();
            began = now;
        }
        var count = uses[request.Sender] = uses.GetValueOrDefault(request.Sender) + amount;
        return count <= limit.Count * (request.IsFromLoopback ? LoopbackFactor : 1);
    }
}
