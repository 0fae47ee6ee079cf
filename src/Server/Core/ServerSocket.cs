namespace Orbolo.Server;

/// <summary>The client's end of a WebSocket. Neither call waits; a service makes them in <see cref="ServerCore.AfterCommit"/>.</summary>
public interface ISocketPeer
{
    void Send(string text);

    void Close();
}

/// <summary>A service's end of a WebSocket. Each message is a transaction, like a request.</summary>
public sealed class ServerSocket(ServerCore server, Action<string> received, Action closed)
{
    /// <summary>False when the service refused the message or failed: the connection is to be closed then.</summary>
    public bool Receive(string text) => server.Guard("A socket's message", () => received(text));

    /// <summary>Called once, whichever side ended the connection.</summary>
    public void Closed() => server.Guard("The end of a socket", closed);
}
