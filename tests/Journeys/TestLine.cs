using Orbolo.Server;
using Request = Orbolo.Server.Request;

namespace Orbolo.Journeys;

/// <summary>A WebSocket between a game and the core, both ends in memory.</summary>
public sealed class TestLine : ISocketLine, ISocketPeer
{
    readonly Queue<string> arrived = new();
    readonly TestServer server;
    ServerSocket? service;
    bool isEnded;

    public TestLine(TestServer server, Uri address)
    {
        this.server = server;
        var request = new Request("GET", address.AbsolutePath) { Query = address.Query.TrimStart('?'), Socket = this };
        if (!server.IsDown)
            using (server.OwnTurn())
                service = server.Core.Handle(request).Socket;
        isEnded = service is null;
    }

    public bool IsClosed => server.IsDown || isEnded && arrived.Count == 0;

    public void Send(SocketFrame frame)
    {
        if (IsClosed)
            return;
        using (server.OwnTurn())
            if (service?.Receive(frame.Text!) == false)
                isEnded = true;
    }

    public bool TryReceive(out SocketFrame frame)
    {
        frame = null!;
        if (server.IsDown || !arrived.TryDequeue(out var text))
            return false;
        frame = new(text);
        return true;
    }

    public void Dispose()
    {
        service?.Closed();
        service = null;
        isEnded = true;
    }

    void ISocketPeer.Send(string text) => arrived.Enqueue(text);

    void ISocketPeer.Close() => isEnded = true;
}
