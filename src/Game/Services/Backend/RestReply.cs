namespace ZelqPlatform.Trovane;

/// <summary>One POST to a back-end service and what came of it. Every client's road begins here.</summary>
[NonTryCatchable]
public sealed record RestReply(string Url, string Body, WebRequestError Error, string? Text)
{
    public bool SaysSessionExpired => Text?.Contains(ResponseMessages.SessionExpired, StringComparison.Ordinal) == true;

    /// <summary>Whether the service answered without an error.</summary>
    public bool HasAnswer => string.IsNullOrWhiteSpace(Error.text) && !string.IsNullOrWhiteSpace(Text);

    public static async Task<RestReply> Post(
        string url, string body, float timeOutSec, Dictionary<string, string>? headers, bool gzip = false)
    {
        var (error, text) = gzip
            ? await WebRequestHelper.PostForGzip(url, body, timeOutSec, headers)
            : await WebRequestHelper.Post(url, body, timeOutSec, headers);
        return new(url, body, error, text);
    }

    /// <summary>True when the service no longer knows the session; the account has then been told.</summary>
    public bool EndSessionIfExpired()
    {
        if (!SaysSessionExpired)
            return false;
        ZelqLogger.Log("Session Expired !!");
        TrovaneHelper.SetSessionExpire();
        return true;
    }

    /// <summary>Whether there is a record to read. If not, the session has ended, or warnings say what came instead.</summary>
    public bool IsReadable(string logPrefix)
    {
        if (EndSessionIfExpired())
            return false;
        if (HasAnswer)
            return true;
        ZelqLogger.LogWarning($"{logPrefix}, error.text : {Error.text}");
        ZelqLogger.LogWarning($"{logPrefix}, resultString : {Text}");
        return false;
    }

    /// <summary>The record in the reply.</summary>
    /// <param name="problem">Why JSON didn't fit the record; null when the reply wasn't JSON at all.</param>
    public bool TryRead<T>(out T? record, out string? problem, Json? settings = null)
    {
        record = default;
        problem = null;
        if (!JsonValidator.Validate(Text))
            return false;
        try
        {
            record = (settings ?? Json.Default).Read<T>(Text!);
            return true;
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            problem = exception.Message;
            return false;
        }
    }
}
