/*
 * Builds HEAD, GET and POST requests and gives back a pair of error and body for them. The public
 * methods choose the request and the function that reads its answer, and Await takes over from
 * there: WaitForRequest sends the request and watches it, then Outcome turns the way the wait
 * ended into the pair. A host recorded as unavailable is answered with a 503 without being asked.
 * Await disposes the request as it returns, so the body has to be read before that.
 */
using System.Text;

namespace ZelqModule.Network;

/// <summary>
/// The one HTTP road of all back-end clients. A time-out is in seconds without progress, not in all. Nothing is tried
/// again here.
/// </summary>
public static partial class WebRequestHelper
{
    const string CANCELED = "canceled";
    const string TIME_OUT = "timeout";
    const string CONTENT_TYPE = "Content-Type";
    const string TEXT_PLAIN = "text/plain";
    const string APP_OCTET_STREAM = "application/octet-stream";
    const string SERVICE_UNAVAILABLE = "service unavailable";

    public static Task<(WebRequestError, IReadOnlyDictionary<string, string>?)> Head(string url, float timeout) =>
        Await(new WebRequest("HEAD", url), timeout, HeadersOf);

    public static Task<(WebRequestError, string?)> Get(string url, float timeout) =>
        Await(new WebRequest("GET", url), timeout, TextOf);

    /// <summary>
    /// Null and empty text both become a POST without a body; other text goes out as UTF-8.
    /// </summary>
    public static Task<(WebRequestError, string?)> Post(string url, string? data, float timeout, Dictionary<string, string>? headers) =>
        Post(url, BytesOf(data), timeout, headers);

    /// <summary>Sends the text compressed. The caller's headers have to say so.</summary>
    public static Task<(WebRequestError, string?)> PostForGzip(
        string url, string? uriFormData, float timeout, Dictionary<string, string>? headers) =>
        Post(url, string.IsNullOrEmpty(uriFormData) ? null : GZipCompressor.Compress(uriFormData), timeout, headers);

    /// <summary>
    /// The text/plain type is set just when headers is null. A dictionary from the caller, even an
    /// empty one, is used as it stands and has to name its own content type.
    /// </summary>
    public static Task<(WebRequestError, string?)> Post(string url, byte[]? rawData, float timeout, Dictionary<string, string>? headers) =>
        Await(CreatePostRequest(url, rawData, headers ?? new() { [CONTENT_TYPE] = TEXT_PLAIN }), timeout, TextOf);

    public static Task<(WebRequestError, byte[]?)> Post(string url, byte[]? data, float timeout) =>
        Await(CreatePostRequest(url, data, new() { [CONTENT_TYPE] = APP_OCTET_STREAM }), timeout, DataOf);

    static WebRequest CreatePostRequest(string url, byte[]? data, Dictionary<string, string>? headers)
    {
        var request = new WebRequest("POST", url) { Body = data is null ? null : new ByteArrayContent(data) };
        foreach (var (name, value) in headers ?? [])
            request.SetHeader(name, value);
        return request;
    }

    static byte[]? BytesOf(string? text) => string.IsNullOrEmpty(text) ? null : Encoding.UTF8.GetBytes(text);
    static IReadOnlyDictionary<string, string> HeadersOf(WebRequest request) => request.AnswerHeaders;
    static string TextOf(WebRequest request) => request.Text;
    static byte[] DataOf(WebRequest request) => request.Data;
    static AssetBundle BundleOf(WebRequest request) => new(request.Data);

    /// <summary>
    /// A cancelled wait gives the default pair, so its body is null.
    /// </summary>
    static async Task<(WebRequestError, T?)> Await<T>(WebRequest request, float timeout, Func<WebRequest, T> body) where T : class
    {
        using var released = request;
        var result = await WaitForRequest(new WebResult(request, null), timeout, ++nextReqId);
        if (result.customError != CustomError.Cancel)
            return Outcome(result, body);

        Debugger.Warning("WebRequestHelper :: " + CANCELED);
        return default;
    }

    /// <summary>
    /// The last arm takes requests that ran to their own end, failed ones included: the body is
    /// read whatever the status, so callers look at the error first. A 503 sent by the server comes
    /// out there too; the ServiceUnavailable arm is for requests that were never sent.
    /// </summary>
    static (WebRequestError, T?) Outcome<T>(WebResult result, Func<WebRequest, T> body) where T : class => result switch
    {
        { www: null } => default,
        { customError: CustomError.Cancel } => (new(true, false, CANCELED, 0, null), null),
        { customError: CustomError.TimeOut } => (new(true, false, TIME_OUT, 0, null), null),
        { customError: CustomError.ServiceUnavailable } => (new(false, true, SERVICE_UNAVAILABLE, 503, null), null),
        _ => (new(result.www), body(result.www)),
    };
}
