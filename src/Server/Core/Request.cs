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

    /// <summary>A machine that may name somebody else as the sender, beside this one.</summary>
    public IPAddress? Proxy { get; init; }

    /// <summary>Set when the client asks for a WebSocket.</summary>
    public ISocketPeer? Socket { get; init; }

    /// <summary>Who sent it, as the limits count him. Only a proxy that the server knows is believed when it names somebody else.</summary>
    public IPAddress Sender => Network.Of(
        (IPAddress.IsLoopback(Peer) || Peer.Equals(Proxy))
        && IPAddress.TryParse(Header("X-Forwarded-For")?.Split(',')[^1].Trim(), out var sender) ? sender : Peer);

    public bool IsFromLoopback => IPAddress.IsLoopback(Peer) && Header("X-Forwarded-For") is null && Header("Forwarded") is null;

    /// <summary>A page in a browser on this machine can be led here by any name, and the browser would let it read the answer.</summary>
    public bool IsForLoopback => !Uri.TryCreate($"http://{Header("Host")}", UriKind.Absolute, out var address) || address.IsLoopback;

    public string? Header(string name) => Headers.GetValueOrDefault(name);
}
