namespace Orbolo.Server;

/// <summary>
/// One Engine.IO session. What it has to say waits for the client's next poll, or goes over a WebSocket once there is one.
/// </summary>
public sealed class SocketSession(string id, DateTime now)
{
    internal const char Separator = '\u001e';

    const int MostUnsent = 1000;

    readonly List<string> unsent = [];
    TaskCompletionSource<Reply>? poll;
    ISocketPeer? peer;

    public string Id => id;

    /// <summary>Whom its token named; null before it has connected.</summary>
    public string? UserId { get; internal set; }

    public HashSet<string> Rooms { get; } = [];

    internal DateTime LastPong { get; set; } = now;
    internal bool OwesPong { get; set; }

    /// <summary>A WebSocket is about to take over, so no poll is held.</summary>
    internal bool IsUpgrading { get; set; }

    internal bool IsUpgraded => peer is not null;
    internal bool IsOverrun => unsent.Count > MostUnsent;

    internal void Send(string frame)
    {
        unsent.Add(frame);
        Flush();
    }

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
        peer?.Close();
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
    }
}
