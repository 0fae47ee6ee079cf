namespace ZelqModule.Network;

/// <summary>How a request ended. Without any failure all members keep their default values, except the status.</summary>
public readonly struct WebRequestError(bool isNetworkError, bool isHttpError,
    string? text, long responseCode, IReadOnlyDictionary<string, string>? responseHeaders)
{
    /// <summary>No answer came from the server, or none that could be taken in; running out of time counts as that.</summary>
    public readonly bool isNetworkError = isNetworkError;

    /// <summary>The server answered with an error status.</summary>
    public readonly bool isHttpError = isHttpError;

    public readonly string? text = text;
    public readonly long responseCode = responseCode;

    /// <summary>Only after an error status.</summary>
    public readonly IReadOnlyDictionary<string, string>? responseHeaders = responseHeaders;

    internal WebRequestError(WebRequest request) : this(
        request.Outcome is WebOutcome.ConnectionError or WebOutcome.DataError, request.Outcome == WebOutcome.ProtocolError, request.Error,
        request.Status,
        request.Outcome == WebOutcome.ProtocolError ? request.AnswerHeaders : null)
    {
    }

    public bool isServiceUnavailable => responseCode == 503;

    public bool TryGetResponseHeader(string name, out string? value)
    {
        value = null;
        foreach (var (header, content) in responseHeaders ?? new Dictionary<string, string>())
        {
            if (!string.Equals(header, name, StringComparison.OrdinalIgnoreCase))
                continue;
            value = content;
            return true;
        }
        return false;
    }
}
