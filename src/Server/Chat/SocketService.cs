/*
 * Runs Socket.IO sessions for the services that derive from it. A GET without a session id opens
 * one, later GETs hold a poll or start a WebSocket, and POSTs bring frames. Both ways lead to
 * Receive, which first admits the player by his token and then hands his events to OnEvent. What
 * is said in answer passes through Say, which waits for the commit. Tick pings quiet sessions and
 * ends those that are silent too long, overrun or caught by maintenance; End alone takes a session
 * out of the shared dictionary.
 */
namespace Orbolo.Server;

/// <summary>
/// A service that speaks Socket.IO 5 over Engine.IO 4: long polling, the move to a WebSocket, heartbeats. The packet that
/// connects carries the player's token, which names him for all that follows.
/// </summary>
public abstract class SocketService(ServerCore server) : Service(server), ITicking
{
    /// <summary>
    /// The longer codes are an Engine.IO message, 4, followed by the Socket.IO packet type. Ping
    /// and Pong belong to Engine.IO itself.
    /// </summary>
    const string Ping = "2", Pong = "3", Connect = "40", Disconnect = "41", Event = "42", Refused = "44";

    /// <summary>In one request. A game joins what it has queued while its last request was under way.</summary>
    const int MostFrames = 20;

    static readonly TimeSpan pingInterval = TimeSpan.FromSeconds(25), pingTimeout = TimeSpan.FromSeconds(20);
    static readonly RateLimit handshakes = new("handshakes", 120, TimeSpan.FromMinutes(1));

    sealed record Credentials(string Token);

    readonly Dictionary<string, SocketSession> sessions = [];

    public override IEnumerable<Route> Routes =>
    [
        Get("/socket", Listen) with { Access = Access.Open },
        Post("/socket", Speak) with { Access = Access.Open },
    ];

    protected IEnumerable<SocketSession> Sessions => sessions.Values;

    public void Tick()
    {
        var isInMaintenance = Server.Get<Maintenance>().Notice() is not null;
        // A copy, because End removes sessions from the dictionary during the walk.
        foreach (var session in sessions.Values.ToArray())
        {
            // After 25 seconds of silence one ping goes out, and after more than 45 the session
            // ends. Duration drops the sign, so a clock that was set back can't keep a session
            // alive for long. A client that hasn't connected is measured from its handshake, as
            // its pongs don't count.
            var silence = (Now - session.LastPong).Duration();
            if (isInMaintenance || silence > pingInterval + pingTimeout || session.IsOverrun)
                End(session);
            else if (silence >= pingInterval && !session.OwesPong)
            {
                // Keeps the next ticks from pinging again until a pong clears it.
                session.OwesPong = true;
                session.Send(Ping);
            }
        }
    }

    public override void Forget(string userId)
    {
        foreach (var session in sessions.Values.Where(session => session.UserId == userId).ToArray())
            End(session);
    }

    protected abstract void OnConnected(SocketSession session);

    /// <summary>Several events may share a transaction: refuse before anything is written.</summary>
    protected abstract void OnEvent(SocketSession session, string name, string json);

    protected void Emit(SocketSession session, string name, object value) => Say(session, Event + Wire.Write(new[] { name, value }));

    /// <summary>
    /// Held back until the commit, so that a client doesn't hear of a change that was then rolled
    /// back.
    /// </summary>
    void Say(SocketSession session, string frame) => Server.AfterCommit(() => session.Send(frame));

    Reply Listen(Call call)
    {
        if (call.Query("EIO") != "4")
            return Fault(5, "Unsupported protocol version");
        if (call.Query("sid") is not { } id)
            return call.Query("transport") == "polling" ? Handshake(call) : Fault(0, "Transport unknown");
        // Once a WebSocket has taken over, frames leave only through it, so a further poll or a
        // second upgrade is turned away as if the id were unknown.
        if (!sessions.TryGetValue(id, out var session) || session.IsUpgraded)
            return Fault(1, "Session ID unknown");
        return call.Request.Socket is { } peer ? Upgrade(session, peer) : Reply.Later(session.Poll());
    }

    Reply Speak(Call call)
    {
        if (!sessions.TryGetValue(call.Query("sid") ?? "", out var session))
            return Fault(1, "Session ID unknown");
        // Splitting stops at 21 pieces, enough to tell that there are too many. Such a body is
        // refused before any of its frames is handled.
        var frames = Encoding.UTF8.GetString(call.Bytes()).Split(SocketSession.Separator, MostFrames + 1);
        if (frames.Length > MostFrames)
            return Fault(3, "Bad request");
        foreach (var frame in frames)
            Receive(session, frame);
        return Reply.Plain("ok");
    }

    Reply Handshake(Call call)
    {
        // Comes before the session is made, so a refused handshake leaves nothing in the
        // dictionary.
        Server.Limit(call.Request, handshakes);
        var session = new SocketSession(Server.NewSecret(), Now);
        sessions.Add(session.Id, session);
        // The leading 0 is Engine.IO's open packet. The client gets the same times that Tick uses,
        // in milliseconds: 25000 and 20000.
        return Reply.Plain("0" + Wire.Write(new
        {
            sid = session.Id,
            upgrades = (string[])["websocket"],
            pingInterval = (int)pingInterval.TotalMilliseconds,
            pingTimeout = (int)pingTimeout.TotalMilliseconds,
            maxPayload = Limits.Body,
        }));
    }

    Reply Upgrade(SocketSession session, ISocketPeer peer)
    {
        // Belongs to this one socket, whereas IsUpgraded belongs to the session. If two sockets
        // try, the first "5" wins and the other's is refused.
        var hasTakenOver = false;
        session.Attach(peer);
        return Reply.Upgrade(new ServerSocket(Server, Received, Closed));

        void Received(string frame)
        {
            if (hasTakenOver)
                Receive(session, frame);
            else if (frame == "2probe")
            {
                // The client lets its poll finish before it sends "5". So the held poll is
                // released here, and IsUpgrading makes a poll that still comes return at once.
                peer.Send("3probe");
                session.IsUpgrading = true;
                session.ReleasePoll();
            }
            else
            {
                Refusal.Unless(frame == "5" && !session.IsUpgraded, "no upgrade");
                hasTakenOver = true;
                session.Upgrade(peer);
            }
        }

        void Closed()
        {
            // A socket that closes before it took over only ends the attempt, and polling goes on.
            // One that had taken over ends the session with it.
            session.Detach(peer);
            session.IsUpgrading = false;
            if (hasTakenOver)
                End(session);
        }
    }

    void Receive(SocketSession session, string frame)
    {
        if (session.IsRefused)
            return;
        try
        {
            // Who has shown no token doesn't keep his session alive.
            if (frame == Pong && session.UserId is not null)
            {
                session.LastPong = Now;
                session.OwesPong = false;
            }
            else if (frame is "1" or Disconnect)
                End(session);
            else if (frame.StartsWith(Connect, StringComparison.Ordinal) && session.UserId is null)
                Admit(session, frame[Connect.Length..]);
            else if (frame.StartsWith(Event, StringComparison.Ordinal) && session.UserId is not null)
                Dispatch(session, frame[Event.Length..]);
        }
        catch (Refusal refusal) when (session.UserId is null)
        {
            // The session isn't ended here, so that the client can still fetch the refusal. Its
            // later frames are ignored, and Tick removes it once it has been silent too long.
            session.IsRefused = true;
            Say(session, Refused + Wire.Write(new { message = refusal.Reason }));
        }
        catch (Refusal)
        {
            // An event that has no answer of its own is dropped.
        }
    }

    void Admit(SocketSession session, string json)
    {
        var token = Wire.Read<Credentials>(json).Token;
        var userId = Server.Get<Accounts>().OwnerOfToken(token);
        Refusal.Unless(userId is not null && !Server.Get<Bans>().IsInForce(userId, Bans.Login), "not authorized");
        session.UserId = userId;
        session.Token = token;
        // Queued before OnConnected runs, so the client learns that it is connected before it gets
        // anything that OnConnected emits.
        Say(session, Connect + Wire.Write(new { sid = Server.NewSecret() }));
        OnConnected(session);
    }

    /// <summary>
    /// Passes on only an array of exactly two elements that starts with a string, such as ["chat",
    /// {...}]. Other shapes are dropped without an answer.
    /// </summary>
    void Dispatch(SocketSession session, string json)
    {
        // A ban may have come since he connected, or his token may have been withdrawn.
        if (Server.Get<Accounts>().OwnerOfToken(session.Token) != session.UserId
            || Server.Get<Bans>().IsInForce(session.UserId!, Bans.Login))
            End(session);
        else if (Wire.Read<JsonElement[]>(json) is [{ ValueKind: JsonValueKind.String } name, var argument])
            OnEvent(session, name.GetString()!, argument.GetRawText());
    }

    void End(SocketSession session)
    {
        // Remove succeeds once, so Close runs once, even if closing the socket leads back here
        // through Closed.
        if (sessions.Remove(session.Id))
            Server.AfterCommit(session.Close);
    }

    static Reply Fault(int code, string message) => Reply.Json(new { code, message }) with { Status = 400 };
}
