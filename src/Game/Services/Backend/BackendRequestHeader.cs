/*
 * Builds a dictionary of HTTP headers that starts with the JSON content type and gains the user id
 * and a bearer token in the constructor. SetHeader adds to it, and Headers hands out the result,
 * so entries must be set before the copy is taken.
 */
namespace ZelqPlatform.Trovane;

/// <summary>The headers that every back-end request carries: who asks, and with which token.</summary>
public sealed class BackendRequestHeader
{
    public const string CONTENT_TYPE = "Content-Type";
    public const string CONTENT_ENCODING = "Content-Encoding";
    public const string USER_ID = "userId";
    public const string AUTHORIZATION = "Authorization";

    readonly Dictionary<string, string> headers = new() { [CONTENT_TYPE] = "application/json" };

    /// <param name="accessToken">Empty for the account's own.</param>
    public BackendRequestHeader(string? accessToken)
    {
        headers[USER_ID] = TrovaneHelper.UserId ?? Profile.VID;
        // A passed token wins over the account's. When both are empty, the Authorization header is
        // left out.
        var token = string.IsNullOrEmpty(accessToken) ? TrovaneHelper.AccessToken : accessToken;
        if (!string.IsNullOrEmpty(token))
            headers[AUTHORIZATION] = "Bearer " + token;
    }

    /// <summary>A copy.</summary>
    public Dictionary<string, string> Headers => new(headers);

    public int SetHeader(string key, string? value)
    {
        Assertion.Check(!string.IsNullOrEmpty(key), "Trovane :: BackendRequestHeader :: SetHeader : key is null or empty");
        Assertion.Check(!string.IsNullOrEmpty(value), "Trovane :: BackendRequestHeader :: SetHeader : value is null or empty");
        // The indexer overwrites, so this can also replace what the constructor has set.
        headers[key] = value ?? "";
        return ZelqConstants.Success;
    }

    public bool ContainsKey(string key)
    {
        Assertion.Check(!string.IsNullOrEmpty(key), "Trovane :: BackendRequestHeader :: ContainsKey : key is null or empty");
        return headers.ContainsKey(key);
    }
}

public static class ResponseMessages
{
    /// <summary>Anywhere in a reply it says that the token is refused.</summary>
    public const string SessionExpired = "Invalid authentication credentials";
}
