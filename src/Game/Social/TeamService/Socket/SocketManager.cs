/*
 * Keeps a connection going from Open until Close. KeepConnected makes a new SocketSession for each
 * attempt and calls Step on it until it fails or runs out of time, then pauses and tries again.
 * Step has the parser read each frame, and Deliver answers the protocol's own packets or raises
 * events on the Socket of their namespace. The Sockets outlive the sessions, so subscriptions hold
 * across reconnects.
 */
namespace Orbolo.Sockets;

public enum SocketState { Closed, Connecting, Open }

/// <summary>
/// A Socket.IO connection that comes back by itself when it is lost. It lives on the main thread and by the engine's clock.
/// </summary>
public sealed class SocketManager(string url, IPacketParser parser)
{
    const float FirstPause = 1, LongestPause = 5, PauseSpread = .5f;

    readonly Dictionary<string, Socket> sockets = [];
    readonly Random chance = new(Time.Frame);
    SocketSession? session;
    CancellationTokenSource? running;
    double giveUpAt;

    public IPacketParser Parser => parser;
    public SocketState State { get; private set; }

    /// <summary>Seconds that the server may take for each of its two answers until the connection is open.</summary>
    public float Timeout { get; init; } = 20;

    /// <summary>Asked at each attempt for what goes along with the packet that connects.</summary>
    public Func<object?>? Auth { get; init; }

    public Socket Socket => GetSocket("/");

    public Socket GetSocket(string space) => sockets.TryGetValue(space, out var socket) ? socket : sockets[space] = new(this, space);

    public void Open()
    {
        if (State != SocketState.Closed)
            return;
        State = SocketState.Connecting;
        running = new();
        KeepConnected(running.Token).Forget();
    }

    public void Close()
    {
        // The token is cancelled before EndSession raises the disconnect event. A handler that
        // calls Open again then finds the state Closed and starts a loop with a token of its own.
        running?.Cancel();
        EndSession(SocketState.Closed);
    }

    /// <summary>
    /// Without a session the packet is dropped, not kept for the next one.
    /// </summary>
    internal void Send(OutgoingPacket packet) => session?.Send(packet);

    [SkipExecTimeCheck]
    async Task KeepConnected(CancellationToken alive)
    {
        for (var failures = 0; !alive.IsCancellationRequested; failures++)
        {
            var current = session = new SocketSession(url, Timeout);
            giveUpAt = Time.Real + Timeout;
            await Wait.Until(() => !Step(current), alive);
            if (State == SocketState.Open)
                failures = 0;
            // The session has no failure of its own when the deadline ended it, hence "timeout".
            // This is raised while State still has its old value; the disconnect event follows
            // from EndSession.
            Socket.Raise(Socket.Error, [new SocketError(current.Failure ?? "timeout")]);
            EndSession(SocketState.Connecting);

            // The spread applies before the cap. With 0 failures the pause is 0.5 to 1.5 seconds,
            // with 1 it is 1 to 3, with 2 it is 2 to 5, and from 4 on it is 5.
            var pause = FirstPause * MathF.Pow(2, Math.Min(failures, 8)) * (1 + PauseSpread * (2 * chance.NextSingle() - 1));
            await Wait.UnscaledSeconds(Math.Min(pause, LongestPause), alive);
        }
    }

    /// <summary>Delivers what has arrived. False when the session is over.</summary>
    bool Step(SocketSession current)
    {
        current.Update();
        // A handler may close or reopen the connection during delivery, and the old session's
        // remaining frames are then left alone.
        while (session == current && current.TryReceive(out var frame))
            Deliver(current, frame.Text is { } text ? parser.Parse(this, text) : parser.Parse(this, frame.Bytes!, TransportEvent.Message));
        return current.Failure is null && (State == SocketState.Open || Time.Real < giveUpAt);
    }

    void Deliver(SocketSession current, IncomingPacket packet)
    {
        // What couldn't be read has no namespace.
        if (packet.Namespace is null)
            return;

        switch (packet.TransportEvent)
        {
            case TransportEvent.Open:
                // The deadline starts afresh for the second answer, so with 20 seconds each,
                // opening may take about 40.
                giveUpAt = Time.Real + Timeout;
                current.Begin(packet.DecodedArg as string);
                Send(parser.CreateOutgoing(Socket, SocketIOEvent.Connect, -1, null, Auth?.Invoke()));
                break;
            case TransportEvent.Ping:
                Send(parser.CreateOutgoing(TransportEvent.Pong, packet.DecodedArg as string));
                break;
            case TransportEvent.Close:
            case TransportEvent.Message when packet.SocketIOEvent == SocketIOEvent.Disconnect:
                current.Fail("closed by the server");
                break;
            case TransportEvent.Message:
                if (packet.SocketIOEvent == SocketIOEvent.Connect)
                    State = SocketState.Open;
                GetSocket(packet.Namespace).Raise(packet.EventName, packet.DecodedArgs ?? [packet.DecodedArg]);
                break;
        }
    }

    void EndSession(SocketState next)
    {
        // The new state is set before the event is raised, so handlers see it. An attempt that
        // never opened raises no disconnect.
        var wasOpen = State == SocketState.Open;
        session?.End();
        session = null;
        State = next;
        if (wasOpen)
            Socket.Raise(Socket.Disconnect, []);
    }
}
