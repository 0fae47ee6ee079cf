using System.Net;
using Microsoft.AspNetCore.Http;

namespace Orbolo.Server;

/// <summary>Turns an HTTP request into one of the core, and its reply into an HTTP answer.</summary>
sealed class HttpShell(ServerCore core, CancellationToken stopping)
{
    const int SmallBody = 16 << 10;

    /// <summary>Who is turned away would otherwise ask again at once.</summary>
    static readonly TimeSpan pause = TimeSpan.FromSeconds(1);

    readonly Turns turns = new();

    /// <summary>Larger bodies would fill the memory while they wait, so each sender has one of them at a time.</summary>
    readonly AddressGates uploads = new();

    public async Task Serve(HttpContext http)
    {
        using var ended = CancellationTokenSource.CreateLinkedTokenSource(http.RequestAborted, stopping);
        try
        {
            var link = http.WebSockets.IsWebSocketRequest ? new WebSocketLink() : null;
            var request = Begin(http, link);
            using var speaking = ConnectionLimits.Hear(http, request);
            var reply = speaking is null ? await TurnAway(ended.Token) : await Answer(http, request, ended.Token);
            if (reply.Held is { } held)
                reply = await held.WaitAsync(ended.Token);

            if (link is not null && reply.Socket is { } socket)
                await link.Run(http, text => Take(request, () => socket.Receive(text), ended.Token), socket.Closed, ended.Token);
            else
                await Write(http, reply, ended.Token);
        }
        catch (Exception exception) when (exception is OperationCanceledException or IOException)
        {
            http.Abort();
        }
    }

    Task<T> Take<T>(Request request, Func<T> work, CancellationToken ended) =>
        turns.Take(request.Sender, request.IsFromLoopback, work, ended);

    /// <summary>All but the body.</summary>
    Request Begin(HttpContext http, ISocketPeer? socket) => new(http.Request.Method, http.Request.Path.Value ?? "")
    {
        Query = http.Request.QueryString.Value?.TrimStart('?') ?? "",
        Headers = http.Request.Headers.ToDictionary(
            header => header.Key, header => $"{header.Value}", StringComparer.OrdinalIgnoreCase),
        Peer = Network.Plain(http.Connection.RemoteIpAddress ?? IPAddress.None),
        Proxy = core.Settings.Proxy,
        Socket = socket,
    };

    /// <summary>An error status: a refusal that a game can read would end what it only has to try again.</summary>
    static async Task<Reply> TurnAway(CancellationToken ended)
    {
        await Task.Delay(pause, ended);
        return Reply.Failure("too many requests") with { Status = StatusCodes.Status429TooManyRequests };
    }

    async Task<Reply> Answer(HttpContext http, Request request, CancellationToken ended)
    {
        var limit = core.FindRoute(request.Method, request.Path)?.BodyLimit ?? 0;
        var length = http.Request.Headers.TransferEncoding.Count > 0 ? limit : http.Request.ContentLength;
        using var gate = length > SmallBody ? await uploads.Enter(request.Sender, ended) : null;
        if (request.Socket is null)
            request = request with { Body = await ReadBeyond(limit, http.Request.Body, ended) };
        return await Take(request, () => core.Handle(request), ended);
    }

    /// <summary>Stops soon after the limit: that is enough for the core to refuse it.</summary>
    static async Task<byte[]> ReadBeyond(int limit, Stream body, CancellationToken ended)
    {
        var taken = new MemoryStream();
        var buffer = new byte[8 << 10];
        for (int count; taken.Length <= limit && (count = await body.ReadAsync(buffer, ended)) > 0;)
            taken.Write(buffer, 0, count);
        return taken.ToArray();
    }

    static async Task Write(HttpContext http, Reply reply, CancellationToken ended)
    {
        var bytes = Encoding.UTF8.GetBytes(reply.Text);
        http.Response.StatusCode = reply.Status;
        http.Response.ContentType = reply.ContentType;
        http.Response.ContentLength = bytes.Length;
        foreach (var (name, value) in reply.Headers)
            http.Response.Headers[name] = value;
        if (!HttpMethods.IsHead(http.Request.Method))
            await http.Response.Body.WriteAsync(bytes, ended);
    }
}
