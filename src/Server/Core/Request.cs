using System.Net;

namespace Orbolo.Server;

/// <summary>What came over the wire, unchecked.</summary>
public sealed record Request(string Method, string Path)
{
    /// <summary>Still escaped, without the question mark.</summary>
    public string Query { get; init; } = "";

    public Dictionary<string, string> Headers { get; init; } = new(StringComparer.OrdinalIgnoreCase);
    public byte[] Body { get; init; } = [];

    /// <summary>The other end of the connection.</summary>
    public IPAddress Peer { get; init; } = IPAddress.Loopback;

    /// <summary>Set when the client asks for a WebSocket.</summary>
    public ISocketPeer? Socket { get; init; }

    /// <summary>Who sent it. Only a proxy on this machine is believed when it names somebody else.</summary>
    public IPAddress Address =>
        IPAddress.IsLoopback(Peer) && IPAddress.TryParse(Header("X-Forwarded-For")?.Split(',')[^1].Trim(), out var sender) ? sender : Peer;

    public bool IsFromLoopback => IPAddress.IsLoopback(Peer) && Header("X-Forwarded-For") is null && Header("Forwarded") is null;

    public string? Header(string name) => Headers.GetValueOrDefault(name);
}
