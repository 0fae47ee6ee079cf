namespace ZelqPlatform.Trovane;

public enum LoginState
{
    Connected = 0,

    /// <summary>A second account is logged in beside the device's, until it is decided which one stays.</summary>
    DuplicateLogin = 1,
    Disconnected = 2,
    TryConnect = 3,

    /// <summary>The token was refused. Nothing leads out of this state.</summary>
    SessionExpired = 4,
}

public enum LoginResult
{
    Success = 0,
    SuccessWithResolveDuplicateLogin = 1,
    NotSupportedSocial = 2,

    /// <summary>The social network's own sign-in failed.</summary>
    NativeLoginFail = 3,

    /// <summary>The account service refused, or the request failed.</summary>
    ZelqLoginFail = 4,
    NetworkError = 5,
    ServiceUnavailable = 6,
}

/// <summary>Which account stays: the device's, or the one that owns the social id on the server.</summary>
public enum ResolveDuplicateLoginResult
{
    SelectClient = 0,
    SelectServer = 1,
    Error = 2,
}

/// <summary>Decides between two accounts that meet on one device.</summary>
public interface IDuplicateLoginResolver
{
    /// <summary>Of several resolvers the lowest one counts.</summary>
    int executeOrder { get; }

    bool IsReadyToResolve { get; }

    Task<ResolveDuplicateLoginResult> Execute(
        string? clientUserId, string? clientAccessToken, string? serverUserId, string? serverAccessToken);

    /// <summary>After the choice was applied to the account. Its answer is that of the whole resolution.</summary>
    Task<bool> ProcessAfterResolve(ResolveDuplicateLoginResult result);
}
