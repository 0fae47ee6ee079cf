using Orbolo.Server;
using Request = Orbolo.Server.Request;

namespace Orbolo.Journeys;

/// <summary>A WebSocket between a game and the core, both ends in memory.</summary>
public sealed class TestLine : ISocketLine, ISocketPeer
{
    readonly Queue<string> arrived = new();
    readonly Func<bool> isDown;
    ServerSocket? service;
    bool isEnded;

    public TestLine(ServerCore core, Uri address, Func<bool> isDown)
    {
        this.isDown = isDown;
        if (!isDown())
            service = core.Handle(new Request("GET", address.AbsolutePath) { Query = address.Query.TrimStart('?'), Socket = this }).Socket;
        isEnded = service is null;
    }

    public bool IsClosed => isDown() || isEnded && arrived.Count == 0;

    public void Send(SocketFrame frame)
    {
        if (!IsClosed && service?.Receive(frame.Text!) == false)
            isEnded = true;
    }

    public bool TryReceive(out SocketFrame frame)
    {
        frame = null!;
        if (isDown() || !arrived.TryDequeue(out var text))
            return false;
        frame = new(text);
        return true;
    }

    public void Dispose()
    {
        service?.Closed();
        (service, isEnded) = (null, true);
    }

    void ISocketPeer.Send(string text) => arrived.Enqueue(text);

    void ISocketPeer.Close() => isEnded = true;
}
