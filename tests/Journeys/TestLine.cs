using System.Text;
using System.Text.Json.Nodes;
using Orbolo.Server;
using Reply = Orbolo.Server.Reply;
using Request = Orbolo.Server.Request;

namespace Orbolo.Journeys;

/// <summary>A WebSocket between a game and the core, both ends in memory. What is on its way is lost when it breaks.</summary>
public sealed class TestLine : ISocketLine, ISocketPeer
{
    const string Event = "42";

    readonly Queue<(string Text, double Arrival)> arriving = new();
    readonly TestServer server;
    readonly string path;
    ServerSocket? service;
    bool isEnded;

    /// <summary>Of what the server says while it hears an event.</summary>
    double answerArrival;

    public TestLine(TestServer server, Uri address)
    {
        this.server = server;
        path = address.AbsolutePath;
        var request = new Request("GET", path) { Query = address.Query.TrimStart('?'), Socket = this };
        if (!server.IsDown)
            using (server.OwnTurn())
                service = server.Core.Handle(request).Socket;
        isEnded = service is null;
    }

    public bool IsClosed => server.IsDown || isEnded && arriving.Count == 0;

    public void Send(SocketFrame frame)
    {
        if (IsClosed)
            return;
        var request = ReadEvent(frame.Text!);
        if (request is not null && server.LosesRequest(request))
        {
            Break();
            return;
        }
        answerArrival = request is null ? 0 : server.ArrivalOf(request);
        using (server.OwnTurn())
            if (service?.Receive(frame.Text!) == false)
                isEnded = true;
        answerArrival = 0;
        if (request is null)
            return;
        lock (server.Exchanges)
            server.Exchanges.Add((request, Reply.Plain("")));
        if (server.LosesReply(request))
            Break();
    }

    public bool TryReceive(out SocketFrame frame)
    {
        frame = null!;
        if (server.IsDown || !arriving.TryPeek(out var next) || !server.HasArrived(next.Arrival))
            return false;
        frame = new(arriving.Dequeue().Text);
        return true;
    }

    public void Dispose()
    {
        service?.Closed();
        service = null;
        isEnded = true;
    }

    void ISocketPeer.Send(string text) => arriving.Enqueue((text, Math.Max(answerArrival, server.ArrivalOf())));

    void ISocketPeer.Close() => isEnded = true;

    void Break()
    {
        Dispose();
        arriving.Clear();
    }

    /// <summary>An event as if it were a request to a route of its name; null for what only keeps the connection.</summary>
    Request? ReadEvent(string frame) => frame.StartsWith(Event, StringComparison.Ordinal)
        ? new("POST", $"{path[..path.IndexOf("/socket", StringComparison.Ordinal)]}/{JsonNode.Parse(frame[Event.Length..])![0]}")
        {
            Body = Encoding.UTF8.GetBytes(frame),
        }
        : null;
}
