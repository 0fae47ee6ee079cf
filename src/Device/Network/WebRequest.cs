using System.Net;
using System.Text;

namespace Orbolo.Device;

public enum WebOutcome { InProgress, Success, NoConnection, ErrorStatus, BadData }

/// <summary>
/// One HTTP request. It runs on workers; the game looks from frame to frame whether it is done. Disposing it ends a
/// transfer that still runs.
/// </summary>
public sealed class WebRequest(string method, string url) : IDisposable
{
    /// <summary>Bytes of a reply that are taken in; nothing that the game asks for comes near.</summary>
    public const int LargestReply = 64 << 20;

    static HttpMessageInvoker client = Connect(null);

    readonly CancellationTokenSource released = new();
    readonly Dictionary<string, string> headers = [];
    volatile bool isDone;
    volatile float progress;

    /// <summary>Sends all requests through something else, as tests do; null for the network.</summary>
    public static void SendThrough(HttpMessageHandler? handler) => client = Connect(handler);

    static HttpMessageInvoker Connect(HttpMessageHandler? handler) => new(handler ?? new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        UseCookies = false,
    });

    public string Url => url;

    /// <summary>What is sent; null for nothing.</summary>
    public byte[]? Body { get; init; }

    public bool IsDone => isDone;
    public WebOutcome Outcome { get; private set; }

    /// <summary>What went wrong, for people; null when nothing did.</summary>
    public string? Error { get; private set; }

    /// <summary>The HTTP status; 0 while there is none.</summary>
    public int Status { get; private set; }

    public Dictionary<string, string> ReplyHeaders { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>From 0 to 1. It grows whenever something arrives, also when the length isn't known beforehand.</summary>
    public float Progress => progress;

    public byte[] Data { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Data).TrimStart('\uFEFF');

    public void SetHeader(string name, string value) => headers[name] = value;

    /// <summary>Starts the request. Even finding the server's address happens on a worker.</summary>
    public void Send() => Task.Run(Run);

    async Task Run()
    {
        try
        {
            using var reply = await client.SendAsync(Build(), released.Token);
            Status = (int)reply.StatusCode;
            foreach (var (name, values) in reply.Headers.Concat(reply.Content.Headers)) ReplyHeaders[name] = string.Join(",", values);
            Data = await Read(reply.Content);
            progress = 1;
            (Outcome, Error) = reply.IsSuccessStatusCode ? (WebOutcome.Success, null) : (WebOutcome.ErrorStatus, $"HTTP/1.1 {Status} {reply.ReasonPhrase}");
        }
        catch (InvalidDataException exception) { (Outcome, Error) = (WebOutcome.BadData, exception.Message); }
        catch (Exception exception) { (Outcome, Error) = (WebOutcome.NoConnection, exception.Message); }
        isDone = true;
    }

    HttpRequestMessage Build()
    {
        var request = new HttpRequestMessage(new HttpMethod(method), url);
        if (Body is not null) request.Content = new ByteArrayContent(Body);
        foreach (var (name, value) in headers)
            if (!request.Headers.TryAddWithoutValidation(name, value)) request.Content?.Headers.TryAddWithoutValidation(name, value);
        return request;
    }

    async Task<byte[]> Read(HttpContent content)
    {
        var length = content.Headers.ContentLength;
        using var stream = await content.ReadAsStreamAsync(released.Token);
        var data = new MemoryStream();
        var part = new byte[16384];
        for (int count; (count = await stream.ReadAsync(part, released.Token)) > 0;)
        {
            data.Write(part, 0, count);
            if (data.Length > LargestReply) throw new InvalidDataException($"The reply is longer than {LargestReply >> 20} MB.");
            progress = Math.Min(0.999f, (float)(data.Length / (double)(length ?? data.Length + (1 << 16))));
        }
        return data.ToArray();
    }

    public void Dispose() => released.Cancel();
}
