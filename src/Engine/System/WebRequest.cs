using System.Net.Http.Headers;
using System.Text;

namespace Orbolo.Engine;

public enum WebOutcome
{
    InProgress,
    Success,

    /// <summary>There was no answer.</summary>
    ConnectionError,

    /// <summary>The server answered with an error status.</summary>
    ProtocolError,

    /// <summary>The answer couldn't be taken in.</summary>
    DataError,
}

/// <summary>
/// One HTTP request. It runs beside the game; await <see cref="Send"/>, or look at <see cref="IsDone"/> each frame.
/// It never throws: what went wrong stands in <see cref="Outcome"/> and <see cref="Error"/>.
/// </summary>
public sealed class WebRequest(string method, string url) : IDisposable
{
    /// <summary>No answer that the game expects comes near this.</summary>
    const int LargestAnswer = 64 << 20;

    static HttpClient client = NewClient(null);
    static INearbyServer? nearby;

    readonly CancellationTokenSource stop = new();
    readonly List<(string Name, string Value)> headers = [];
    Task<WebRequest>? sending;

    /// <summary>What is sent along; null for nothing.</summary>
    public HttpContent? Body { get; set; }

    /// <summary>Seconds until the request gives up; 0 for never.</summary>
    public float Timeout { get; set; }

    public string Url => url;
    public WebOutcome Outcome { get; private set; }
    public bool IsDone => Outcome != WebOutcome.InProgress;

    /// <summary>For people; null when all went well.</summary>
    public string? Error { get; private set; }

    /// <summary>The HTTP status; 0 without an answer.</summary>
    public int Status { get; private set; }

    public IReadOnlyDictionary<string, string> AnswerHeaders { get; private set; } = new Dictionary<string, string>();
    public byte[] Data { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Data);

    /// <summary>Bytes of the answer so far, and their number when the server has said it.</summary>
    public long Received { get; private set; }
    public long? Expected { get; private set; }

    public void SetHeader(string name, string value) => headers.Add((name, value));

    public void SetBody(byte[] bytes, string contentType)
    {
        Body = new ByteArrayContent(bytes);
        Body.Headers.ContentType = MediaTypeHeaderValue.Parse(contentType);
    }

    /// <summary>Starts the request; more calls wait for the same one.</summary>
    public Task<WebRequest> Send() => sending ??= Run();

    public void Abort() => stop.Cancel();

    public void Dispose()
    {
        Abort();
        Body?.Dispose();
    }

    async Task<WebRequest> Run()
    {
        var (outcome, error) = await (nearby is { } server ? Exchange(request => WaitFor(server.Take(request))) : ExchangeOnWorker());
        Error = error;
        Outcome = outcome;
        return this;
    }

    Task<(WebOutcome, string?)> ExchangeOnWorker()
    {
        if (Timeout > 0)
            stop.CancelAfter(TimeSpan.FromSeconds(Timeout));
        var sender = client; // a request belongs to the run that made it
        return Task.Run(() => Exchange(request => sender.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop.Token)));
    }

    /// <summary>Looks once a frame, and counts the time-out by the engine's clock.</summary>
    async Task<HttpResponseMessage> WaitFor(Func<HttpResponseMessage?> look)
    {
        var began = Time.Real;
        while (true)
        {
            if (stop.IsCancellationRequested || Timeout > 0 && Time.Real - began > Timeout)
                throw new OperationCanceledException();
            if (look() is { } answer)
                return answer;
            await Wait.NextFrame();
        }
    }

    async Task<(WebOutcome, string?)> Exchange(Func<HttpRequestMessage, Task<HttpResponseMessage>> send)
    {
        try
        {
            using var request = new HttpRequestMessage(new HttpMethod(method), url) { Content = Body };
            foreach (var (name, value) in headers)
                if (!request.Headers.TryAddWithoutValidation(name, value) && Body is { } body)
                {
                    body.Headers.Remove(name);
                    body.Headers.TryAddWithoutValidation(name, value);
                }

            using var answer = await send(request);
            Status = (int)answer.StatusCode;
            AnswerHeaders = answer.Headers.Concat(answer.Content.Headers)
                .GroupBy(header => header.Key, StringComparer.OrdinalIgnoreCase)
                .ToDictionary(group => group.Key, group => string.Join(", ", group.SelectMany(header => header.Value)),
                    StringComparer.OrdinalIgnoreCase);
            if (!await Take(answer.Content))
                return (WebOutcome.DataError, $"The answer is larger than {LargestAnswer} bytes.");
            return answer.IsSuccessStatusCode
                ? (WebOutcome.Success, null)
                : (WebOutcome.ProtocolError, $"HTTP/{answer.Version} {Status} {answer.ReasonPhrase}");
        }
        catch (OperationCanceledException)
        {
            return (WebOutcome.ConnectionError, "The request was aborted or took too long.");
        }
        catch (Exception exception) when (exception is HttpRequestException or IOException or UriFormatException
            or InvalidOperationException or FormatException or ArgumentException or NotSupportedException)
        {
            return (WebOutcome.ConnectionError, exception.Message);
        }
    }

    async Task<bool> Take(HttpContent content)
    {
        Expected = content.Headers.ContentLength;
        if (Expected > LargestAnswer)
            return false;

        await using var stream = await content.ReadAsStreamAsync(stop.Token);
        var taken = new MemoryStream((int)(Expected ?? 0));
        var buffer = new byte[16 << 10];
        for (int count; (count = await stream.ReadAsync(buffer, stop.Token)) > 0;)
        {
            taken.Write(buffer, 0, count);
            if ((Received = taken.Length) > LargestAnswer)
                return false;
        }
        Data = taken.ToArray();
        return true;
    }

    /// <summary>A test answers the requests itself; null for the real network.</summary>
    public static void AnswerWith(HttpMessageHandler? handler)
    {
        client = NewClient(handler);
        nearby = null;
    }

    /// <summary>All requests go to a server in this process, without a thread; null for the real network.</summary>
    public static void AnswerNearby(INearbyServer? server) => nearby = server;

    static HttpClient NewClient(HttpMessageHandler? handler)
    {
        handler ??= new SocketsHttpHandler { ConnectTimeout = TimeSpan.FromSeconds(30), Proxy = new ProxyBeyondLoopback() };
        return new(handler) { Timeout = System.Threading.Timeout.InfiniteTimeSpan };
    }
}

/// <summary>Answers requests inside the call, so that a test takes the same frames in every run.</summary>
public interface INearbyServer
{
    /// <returns>Asked at once and then every frame, until it gives the answer or throws an <see cref="HttpRequestException"/>.</returns>
    Func<HttpResponseMessage?> Take(HttpRequestMessage request);
}
