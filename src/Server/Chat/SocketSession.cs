namespace Orbolo.Server;

/// <summary>
/// One Engine.IO session. What it has to say waits for the client's next poll, or goes over a WebSocket once there is one.
/// </summary>
public sealed class SocketSession(string id, DateTime now)
{
    internal const char Separator = '\u001e';

    /// <summary>In bytes. A full chat with the longest messages takes half of it.</summary>
    internal const int MostUnsent = 768 << 10;

    readonly List<string> unsent = [];
    readonly List<ISocketPeer> peers = [];
    TaskCompletionSource<Reply>? poll;
    ISocketPeer? peer;
    int unsentLength;

    public string Id => id;

    /// <summary>Whom its token named; null before it has connected.</summary>
    public string? UserId { get; internal set; }

    internal string Token { get; set; } = "";

    public HashSet<string> Rooms { get; } = [];

    internal DateTime LastPong { get; set; } = now;
    internal bool OwesPong { get; set; }

    /// <summary>A WebSocket is about to take over, so no poll is held.</summary>
    internal bool IsUpgrading { get; set; }

    internal bool IsUpgraded => peer is not null;

    /// <summary>Its client reads too slowly. What comes from now on is dropped, and the session ends.</summary>
    internal bool IsOverrun { get; private set; }

    /// <summary>The server knows no player of its token, and hears nothing more from it.</summary>
    internal bool IsRefused { get; set; }

    internal void Send(string frame)
    {
        IsOverrun |= unsentLength + frame.Length > MostUnsent;
        if (IsOverrun)
            return;
        unsent.Add(frame);
        unsentLength += frame.Length;
        Flush();
    }

    /// <summary>A WebSocket that may take over. It is closed with the session, whether it has or not.</summary>
    internal void Attach(ISocketPeer newPeer) => peers.Add(newPeer);

    internal void Detach(ISocketPeer oldPeer) => peers.Remove(oldPeer);

    internal Task<Reply> Poll()
    {
        ReleasePoll();
        var waiting = poll = new(TaskCreationOptions.RunContinuationsAsynchronously);
        Flush();
        if (IsUpgrading)
            ReleasePoll();
        return waiting.Task;
    }

    /// <summary>Ends a held poll with a frame that says nothing.</summary>
    internal void ReleasePoll()
    {
        poll?.SetResult(Reply.Plain("6"));
        poll = null;
    }

    internal void Upgrade(ISocketPeer to)
    {
        ReleasePoll();
        peer = to;
        Flush();
    }

    internal void Close()
    {
        Send("1");
        peers.ForEach(static open => open.Close());
        ReleasePoll();
    }

    void Flush()
    {
        if (unsent.Count == 0 || peer is null && poll is null)
            return;
        if (peer is not null)
            unsent.ForEach(peer.Send);
        else
            poll!.SetResult(Reply.Plain(string.Join(Separator, unsent)));
        poll = null;
        unsent.Clear();
        unsentLength = 0;
    }
}
