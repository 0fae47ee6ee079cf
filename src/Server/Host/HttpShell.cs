using System.Net;
using Microsoft.AspNetCore.Http;

namespace Orbolo.Server;

/// <summary>Turns an HTTP request into one of the core, and its reply into an HTTP answer.</summary>
sealed class HttpShell(ServerCore core, CancellationToken stopping)
{
    /// <summary>The core does one thing at a time. Who waits here holds no thread.</summary>
    readonly SemaphoreSlim turn = new(1);

    public async Task Serve(HttpContext http)
    {
        using var ended = CancellationTokenSource.CreateLinkedTokenSource(http.RequestAborted, stopping);
        try
        {
            var link = http.WebSockets.IsWebSocketRequest ? new WebSocketLink() : null;
            var reply = await Handle(await Read(http, link, ended.Token), ended.Token);
            if (reply.Held is { } held)
                reply = await held.WaitAsync(ended.Token);

            if (link is not null && reply.Socket is { } socket)
                await link.Run(http, socket, ended.Token);
            else
                await Write(http, reply, ended.Token);
        }
        catch (Exception exception) when (exception is OperationCanceledException or IOException)
        {
            http.Abort();
        }
    }

    async Task<Reply> Handle(Request request, CancellationToken ended)
    {
        await turn.WaitAsync(ended);
        try
        {
            return core.Handle(request);
        }
        finally
        {
            turn.Release();
        }
    }

    async Task<Request> Read(HttpContext http, ISocketPeer? socket, CancellationToken ended)
    {
        var path = http.Request.Path.Value ?? "";
        var limit = core.FindRoute(http.Request.Method, path)?.BodyLimit ?? 0;
        var peer = http.Connection.RemoteIpAddress ?? IPAddress.None;
        return new Request(http.Request.Method, path)
        {
            Query = http.Request.QueryString.Value?.TrimStart('?') ?? "",
            Headers = http.Request.Headers.ToDictionary(
                header => header.Key, header => $"{header.Value}", StringComparer.OrdinalIgnoreCase),
            Body = socket is null ? await ReadBeyond(limit, http.Request.Body, ended) : [],
            Peer = peer.IsIPv4MappedToIPv6 ? peer.MapToIPv4() : peer,
            Socket = socket,
        };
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
