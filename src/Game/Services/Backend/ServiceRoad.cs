namespace ZelqPlatform.Trovane;

/// <summary>
/// The way of a client's calls to its service: post, look for an expired session, an error and an empty reply, read the record.
/// Whatever goes wrong is logged and answered with null; the caller judges the record's "result".
/// </summary>
/// <param name="module">Opens the log lines.</param>
public sealed class ServiceRoad(string module, string? apiRootUrl, float timeOutSec)
{
    public string? ApiRootUrl => apiRootUrl;

    /// <summary>How replies are read.</summary>
    public Json Settings { get; init; } = Json.Default;

    /// <summary>Writes the client's own lines about an exchange, before anything is tested.</summary>
    public Action<RestReply>? LogExchange { get; init; }

    /// <summary>Hears of a reply that passed the tests, before it is read.</summary>
    public Action<RestReply>? LogValid { get; init; }

    /// <summary>Gets the address, and why the reply didn't fit the record.</summary>
    public Action<string, string> ReportUnreadable { get; init; } =
        static (url, problem) => Assertion.Check(false, $"{url}::fail deserialize : {problem}");

    /// <summary>A JSON request to a path below the service's address; a null request has no body.</summary>
    public Task<T?> Call<T>(string path, object? request, string? accessToken) where T : class =>
        Call<T>(
            apiRootUrl + path, request is null ? "" : Json.Default.Write(request), new BackendRequestHeader(accessToken).Headers,
            gzip: false);

    public async Task<T?> Call<T>(string apiUrl, string body, Dictionary<string, string>? headers, bool gzip) where T : class
    {
        var reply = await RestReply.Post(apiUrl, body, timeOutSec, headers, gzip);
        LogExchange?.Invoke(reply);
        if (!Validate(reply))
            return null;

        LogValid?.Invoke(reply);
        if (!reply.TryRead<T>(out var record, out var problem, Settings) && problem is not null)
            ReportUnreadable(apiUrl, problem);
        return record;
    }

    /// <summary>Whether a reply may be read. A refused token ends the session, also under an error status.</summary>
    public bool Validate(RestReply reply)
    {
        if (reply.EndSessionIfExpired())
            return false;
        if (!string.IsNullOrWhiteSpace(reply.Error.text))
            ZelqLogger.Log($"{module} :: Backend :: error.text : {reply.Error.text}");
        else if (string.IsNullOrWhiteSpace(reply.Text))
            ZelqLogger.Log($"{module} :: Backend :: resultStr is null or white space");
        return reply.HasAnswer;
    }
}

/// <summary>How the replies of the services begin.</summary>
public class ServiceReply
{
    public const string Success = "success", Failure = "failure";

    public string? result;
    public string? reason;
}
