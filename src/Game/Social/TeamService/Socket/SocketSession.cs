/*
 * Carries frames for one connection, which SocketManager drives by calling Update and then
 * TryReceive. Until Begin has the session id, only the first poll runs, and what is sent waits in
 * a queue. Then polling goes on while a WebSocket is probed; once the probe is answered, the open
 * requests run out and everything moves to the line. The first failure ends the session for good,
 * and a reconnect takes a new object.
 */
using System.Text;

namespace Orbolo.Sockets;

/// <summary>One Engine.IO session: it begins with long polling, and moves to a WebSocket if one can be had.</summary>
sealed class SocketSession
{
    const char Separator = '\u001e';
    /// <summary>
    /// The leading digits are packet kinds, numbered as in TransportEvent: 2 is Ping, 3 is Pong and
    /// 5 is Upgrade.
    /// </summary>
    const string Probe = "2probe", ProbeAnswer = "3probe", Upgrade = "5";

    sealed record Handshake(string? sid, string[]? upgrades, int pingInterval, int pingTimeout);

    /// <summary>
    /// The order counts, since stages are compared: from Pausing on, no new poll or post is
    /// started.
    /// </summary>
    enum Stage { Polling, Probing, Pausing, Upgraded }

    readonly string url;
    readonly Queue<SocketFrame> arrived = new(), unsent = new();
    WebRequest? poll, post;
    ISocketLine? line;
    Stage stage;
    string? sid;

    /// <summary>The server speaks at least this often.</summary>
    double longestSilence;

    double lastHeard = Time.Real;

    public SocketSession(string url, float timeout)
    {
        this.url = url;
        longestSilence = timeout;
        poll = Start(new("GET", Address("polling")));
    }

    /// <summary>Why it is over; null while it lasts.</summary>
    public string? Failure { get; private set; }

    /// <param name="handshake">What the server's first frame says.</param>
    public void Begin(string? handshake)
    {
        if (!Json.Default.TryRead<Handshake>(handshake, out var terms) || terms!.sid is null)
        {
            Fail("unreadable handshake");
            return;
        }
        sid = terms.sid;
        // The terms are in milliseconds: 25000 and 20000 give 45 seconds.
        longestSilence = (terms.pingInterval + terms.pingTimeout) / 1000.0;
        if (terms.upgrades?.Contains("websocket") != true)
            return;

        line = SocketLine.Open("ws" + Address("websocket")["http".Length..]);
        line.Send(new(Probe));
        stage = Stage.Probing;
    }

    public void Send(OutgoingPacket packet)
    {
        if (packet.Payload is null)
            return;
        unsent.Enqueue(new(packet.Payload));
        foreach (var bytes in packet.Attachments ?? [])
            unsent.Enqueue(new(null, bytes));
        Flush();
    }

    public bool TryReceive(out SocketFrame frame) => arrived.TryDequeue(out frame!);

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        TakeAnswers();
        if (line is not null)
            ReadLine(line);
        // The switch waits for both requests, so that frames still under way by polling aren't
        // lost or overtaken. Pausing implies a line, as ReadLine goes back to Polling when it
        // drops one.
        if (stage == Stage.Pausing && poll is null && post is null)
        {
            line!.Send(new(Upgrade));
            stage = Stage.Upgraded;
        }

        if (arrived.Count > 0)
            lastHeard = Time.Real;
        else if (Time.Real - lastHeard > longestSilence)
            Fail("ping timeout");
        if (Failure is null && sid is not null && stage < Stage.Pausing)
            poll ??= Start(new("GET", Address("polling")));
        Flush();
    }

    /// <summary>
    /// The first reason stays, so the "closed" from End doesn't hide what went wrong.
    /// </summary>
    public void Fail(string why) => Failure ??= why;

    public void End()
    {
        Fail("closed");
        poll?.Dispose();
        post?.Dispose();
        line?.Dispose();
    }

    void TakeAnswers()
    {
        // One body may hold several frames, and a leading "b" marks base64: "bAQI=" becomes the
        // bytes 1 and 2.
        if (Finished(ref poll) is { } text)
            foreach (var part in text.Split(Separator, StringSplitOptions.RemoveEmptyEntries))
                arrived.Enqueue(part[0] == 'b' ? new(null, Convert.FromBase64String(part[1..])) : new(part));
        Finished(ref post);
    }

    /// <summary>The answer, once it is there.</summary>
    string? Finished(ref WebRequest? request)
    {
        if (request is not { IsDone: true })
            return null;
        using var done = request;
        // Clearing the field lets Update or Flush start the next request.
        request = null;
        if (done.Error is null)
            return done.Text;
        Fail(done.Error);
        return null;
    }

    void ReadLine(ISocketLine open)
    {
        while (open.TryReceive(out var frame))
        {
            if (stage == Stage.Upgraded)
                arrived.Enqueue(frame);
            else if (frame.Text == ProbeAnswer)
                stage = Stage.Pausing;
        }
        // Waiting frames are read before this check. A line lost before the upgrade only means
        // staying with polling; after it, there is nothing to fall back on.
        if (!open.IsClosed)
            return;

        open.Dispose();
        line = null;
        if (stage == Stage.Upgraded)
            Fail("the connection broke");
        else
            stage = Stage.Polling;
    }

    void Flush()
    {
        if (Failure is not null || sid is null)
            return;
        while (stage == Stage.Upgraded && unsent.TryDequeue(out var frame))
            line!.Send(frame);
        // Only one post is open at a time, and later frames wait for it, which keeps their order.
        // While Pausing they stay queued for the line.
        if (stage >= Stage.Pausing || post is not null || unsent.Count == 0)
            return;

        var text = string.Join(Separator, unsent.Select(frame => frame.Text ?? "b" + Convert.ToBase64String(frame.Bytes!)));
        unsent.Clear();
        post = new("POST", Address("polling"));
        post.SetBody(Encoding.UTF8.GetBytes(text), "text/plain; charset=utf-8");
        Start(post);
    }

    string Address(string transport) => $"{url}?EIO=4&transport={transport}{(sid is null ? "" : "&sid=" + Uri.EscapeDataString(sid))}";

    static WebRequest Start(WebRequest request)
    {
        request.Send().Forget();
        return request;
    }
}
