/*
 * Posts one request to the account service and sorts what comes back into a Result. CallRestApi
 * writes the body, sends it, and lets FindFailure look for trouble with the transport or the
 * session; a reply that passes goes to Read, which parses it and checks the service's own verdict.
 * CheckNetwork stands apart and asks just for the headers of the login address. An expired session
 * also changes state outside this class, through TrovaneHelper.
 */
namespace ZelqPlatform.Trovane.KestromCommon;

/// <summary>The road that tells every outcome of a call apart: one request, one <see cref="Result{T}"/>, no retry.</summary>
public sealed class KestromBackend
{
    public const string SuccessResult = "success";

    readonly InternalLogger logger;
    readonly Json setting;
    readonly float timeoutSec;

    public KestromBackend(string name, float timeoutSec, Json? settings = null)
    {
        logger = new(name);
        // The same settings write the request and read the reply.
        setting = settings ?? Json.Default;
        this.timeoutSec = timeoutSec;
        logger.Log($"KestromBackend::Initialized/timeoutSec:{timeoutSec}");
    }

    /// <summary>
    /// The comparison is exact, so "Success" or a null response doesn't count.
    /// </summary>
    public static bool IsSuccess(KestromResponse? response) => response?.result == SuccessResult;

    /// <param name="request">Null or an empty text for a call without a body.</param>
    /// <param name="accessToken">Empty for the account's own.</param>
    public async Task<Result<T>> CallRestApi<T>(string apiUrl, object? request, string? accessToken) where T : KestromResponse, new()
    {
        logger.Log($"CallRestApi::Called/url:{apiUrl}");
        var body = request is null or "" ? "" : setting.Write(request);
        RestReply reply;
        try
        {
            // An exception that the filter accepts becomes InternalError with its message, so the
            // caller has one kind of outcome to handle.
            reply = await RestReply.Post(apiUrl, body, timeoutSec, new BackendRequestHeader(accessToken).Headers);
        }
        catch (Exception exception) when (Boundary.Stops(exception))
        {
            logger.LogError($"CallRestApi::Exception/error:{exception.Message}");
            return new(ErrorCode.InternalError, exception.Message, null);
        }

        logger.Log($"CallRestApi::Respond/url:{apiUrl}");
        return FindFailure(reply) is { } failure ? new(failure) : Read<T>(reply);
    }

    /// <summary>Whether the login service answers. An error status is no error of the result: its data is false.</summary>
    public static async Task<Result<bool>> CheckNetwork(float timeoutSec)
    {
        if (string.IsNullOrEmpty(TrovaneConfig.LoginUrl))
            return new(ErrorCode.InvalidInput, "login url is empty", false);
        var (error, _) = await WebRequestHelper.Head(TrovaneConfig.LoginUrl, timeoutSec);
        if (error.isServiceUnavailable)
            return new(ErrorCode.ServiceUnavailable, "service unavailable", false);
        // A status such as 404 gives false without an error code.
        return new(!error.isNetworkError && !error.isHttpError && string.IsNullOrEmpty(error.text));
    }

    /// <summary>
    /// Null means that the reply can be read. The first match wins, so an unavailable service isn't
    /// reported as a plain network error, even if the reply has an error text too.
    /// </summary>
    [NonTryCatchable]
    Result? FindFailure(RestReply reply)
    {
        if (reply.Error.isServiceUnavailable)
        {
            logger.Log($"CallRestApi::ServiceUnavailable/url:{reply.Url}");
            return new(ErrorCode.ServiceUnavailable, "service unavailable");
        }
        if (!string.IsNullOrEmpty(reply.Error.text))
        {
            logger.LogError($"CallRestApi::NetworkError/error:{reply.Error.text}/resultStr:{Secrets.Redact(reply.Text)}");
            return new(ErrorCode.NetworkError, reply.Error.text);
        }
        if (string.IsNullOrEmpty(reply.Text))
        {
            logger.LogError("CallRestApi::NetworkError/error:result is empty");
            return new(ErrorCode.NetworkError, "result is empty");
        }
        if (!reply.SaysSessionExpired)
            return null;

        logger.LogError("CallRestApi::SessionExpired/error:session expired");
        // Marks the session as expired for the rest of the game, besides telling this caller.
        TrovaneHelper.SetSessionExpire();
        return new(ErrorCode.SessionExpired, "session expired");
    }

    Result<T> Read<T>(RestReply reply) where T : KestromResponse, new()
    {
        if (reply.TryRead<T>(out var record, out var problem, setting))
        {
            // Valid JSON can still yield null; an empty record takes its place, so that result and
            // reason can be read.
            record ??= new();
            // A reply with result "fail" and reason "x" becomes ServerError with the text "x", and
            // the record goes along for callers that need its other fields.
            return IsSuccess(record) ? new(record) : new(ErrorCode.ServerError, record.reason, record);
        }
        // Without a problem text nothing is logged, and the caller gets "json is invalid".
        if (problem is not null)
            logger.LogError($"CallRestApi::DeserializeFailed/error:{problem}", alert: true);
        return new(ErrorCode.DeserializeFailed, problem ?? "json is invalid", null);
    }
}
