/*
 * Signs the player in to a social network and ties that sign-in to the account on the server.
 * SocialLogin checks the preconditions, lets the bridge sign in, asks the server who owns the
 * social id, and then links it, accepts it or hands over to the conflict handling. Failures and
 * plain successes end in EndSocialLogin, which stores the reason and raises OnCompleteSocialLogin.
 * The stored sign-in is checked during the login of a start by the GetSocialIdInfo that takes only
 * a bridge.
 */
using ZelqPlatform.Trovane.DTO;
using ZelqPlatform.Trovane.KestromCommon;

namespace ZelqPlatform.Trovane;

// Ties the account to a social network's sign-in, and unties it.
public static partial class TrovaneHelper
{
    /// <summary>Hand the result to the cloud save afterwards.</summary>
    [SkipExecTimeCheck]
    public static async Task<LoginResult> SocialLogin(LoginBridge.TYPE type)
    {
        // The pattern names the result only when it isn't Success; by then the listeners have been
        // told.
        if (ValidateSocialLoginPrerequisites(type) is not LoginResult.Success and var refusal)
            return refusal;

        // The lookup can't miss, because the validation has just found a bridge for this type.
        var bridge = loginBridges[type];
        if (!await AttemptBridgeLogin(bridge))
            return ReportSocialLoginFailure("SocialLogin fail bridge login", LoginResult.NativeLoginFail, type);

        var (failed, result, reply) = await GetSocialIdInfo(bridge, type);
        // When failed is false the reply is never null, as GetSocialIdInfo turns a null reply into
        // a failure.
        return failed ? result : await ProcessSocialIdResponse(reply!, bridge, type);
    }

    /// <summary>On this device only: the server keeps the link, and the device its account.</summary>
    public static async Task<int> SocialLogout()
    {
        ZelqLogger.Log("TrovaneHelper :: SocialLogout");
        // Null when nobody is signed in or the stored type has no bridge. The type is cleared and
        // the event raised even so; only the returned Fail tells the difference.
        var bridge = GetLoginBridge(LoggedInType);
        if (bridge is not null)
        {
            // The bridge may still be starting up, as this also runs within the first login, so
            // its logout waits until it is ready.
            await Patience.Whenever(() => bridge.IsReady);
            bridge.Logout();
        }
        LoggedInType = LoginBridge.TYPE.NONE;
        if (bridge is not null)
            ZelqLogger.Log("TrovaneHelper :: success SocialLogout .. ?");
        OnCompleteSocialLogout?.Invoke();
        return bridge is null ? ZelqConstants.Fail : ZelqConstants.Success;
    }

    /// <summary>Removes the link on the server too.</summary>
    public static async Task<bool> DisconnectSocialLogin()
    {
        ZelqLogger.Log("TrovaneHelper :: DisconnectSocialLogin");
        // IsReady also makes sure that there is an access token, which the request below needs.
        if (!IsReady)
        {
            ZelqLogger.Log("TrovaneHelper :: fail DisconnectSocialLogin : IsReady is false");
            return false;
        }

        var bridge = loginBridges[LoggedInType];
        var (error, message, _) = await Backend.UnlinkSocialId(AccessToken, new UnlinkSocialIdParam(bridge.SocialType, bridge.UniqueId));
        // The server goes first: if it refuses, the device stays signed in and both sides still
        // agree on the link.
        if (error.HasError())
        {
            ZelqLogger.Log($"TrovaneHelper::DisconnectSocialLogin fail. reason : {error} / {message}");
            return false;
        }
        ZelqLogger.Log($"TrovaneHelper::Logout {LoggedInType}");
        bridge.Logout();
        LoggedInType = LoginBridge.TYPE.NONE;
        return true;
    }

    public static async Task<List<string>> GetFriends()
    {
        if (!IsSocialLoggedIn)
            return [];
        try
        {
            // Turns the bridge's callback into a task that can be awaited.
            var friends = new Completion<List<string>>();
            loginBridges[LoggedInType].GetFriends(list => friends.TrySetResult(list));
            return await friends.Task;
        }
        catch (Exception exception) when (Boundary.Stops(exception))
        {
            // An error gives the same empty list as a player who isn't signed in, so callers can't
            // tell the two apart.
            ZelqLogger.Log($"LoginHelper::{exception.Message}");
            return [];
        }
    }

    /// <summary>A failure has been reported already.</summary>
    public static LoginResult ValidateSocialLoginPrerequisites(LoginBridge.TYPE type)
    {
        // NONE ends here as well, since GetLoginBridge has no bridge for it.
        if (GetLoginBridge(type) is null)
            return EndSocialLogin(LoginResult.NotSupportedSocial, type, "Not Supported Social");
        // Asks only about the login and social servers; maintenance known for another address
        // doesn't stop the sign-in.
        if (WebRequestHelper.IsServiceUnavailable(TrovaneConfig.LoginUrl) || WebRequestHelper.IsServiceUnavailable(TrovaneConfig.SocialUrl))
            return ReportSocialLoginFailure("service unavailable", LoginResult.ServiceUnavailable, type);
        // The token is needed before the bridge is opened, because looking up and linking the
        // social id both send it.
        return string.IsNullOrEmpty(AccessToken) ? FailSocialLogin("AccessToken is null", type) : LoginResult.Success;
    }

    /// <summary>
    /// Completes only when the bridge calls back, so a bridge has to answer on failure and on
    /// cancelling too.
    /// </summary>
    [NonTryCatchable]
    public static Task<bool> AttemptBridgeLogin(LoginBridge bridge)
    {
        var answer = new Completion<bool>();
        bridge.Login(success => answer.TrySetResult(success));
        return answer.Task;
    }

    /// <summary>
    /// Returns the result it was given, so that a caller can report and return in one statement.
    /// </summary>
    public static LoginResult ReportSocialLoginFailure(string reason, LoginResult result, LoginBridge.TYPE type)
    {
        ZelqLogger.Log($"TrovaneHelper :: SocialLogin : {reason}");
        return EndSocialLogin(result, type, reason);
    }

    /// <summary>Lets the listeners act as after a social login: the device has another account now.</summary>
    internal static void AnnounceAccountChange() => OnCompleteSocialLogin?.Invoke(LoginResult.Success, LoggedInType);

    static LoginResult FailSocialLogin(string reason, LoginBridge.TYPE type) =>
        ReportSocialLoginFailure(reason, LoginResult.ZelqLoginFail, type);

    /// <summary>
    /// The type is stored only when there is no reason for failure, so a failed attempt leaves an
    /// earlier sign-in as it was. It is stored before the event, so listeners that read
    /// IsSocialLoggedIn get the new answer.
    /// </summary>
    [NonTryCatchable]
    static LoginResult EndSocialLogin(LoginResult result, LoginBridge.TYPE type, string? failReason = null)
    {
        if (failReason is null)
            LoggedInType = type;
        OnCompleteSocialLoginFailReason = failReason;
        OnCompleteSocialLogin?.Invoke(result, type);
        return result;
    }

    /// <summary>Who owns the social id of a sign-in that the player has just made. "not found" is an answer, not a failure.</summary>
    [NonTryCatchable]
    static async Task<(bool failed, LoginResult result, GetSocialIdResponse? reply)> GetSocialIdInfo(
        LoginBridge bridge, LoginBridge.TYPE type)
    {
        ZelqLogger.Log($"TrovaneBase :: SocialLogin :: getSocialParam : {bridge.SocialType} / {Secrets.Mask}");
        var (error, message, reply) = await Backend.GetSocialId(AccessToken, new GetSocialIdParam(bridge.SocialType, bridge.UniqueId));
        ZelqLogger.Log($"TrovaneBase :: SocialLogin :: socialId : {Secrets.Mask}");
        if (error == ErrorCode.ServiceUnavailable)
        {
            const string reason = "SocialLogin GetSocialId service unavailable";
            return (true, ReportSocialLoginFailure(reason, LoginResult.ServiceUnavailable, type), null);
        }
        // Comes before the error check, so without a reply the reason names the missing response
        // and not the error code.
        if (reply is null)
            return (true, FailSocialLogin("SocialLogin GetSocialId response is null", type), null);

        ZelqLogger.Log($"TrovaneBase :: SocialLogin :: getSocialIdResponse result : {reply.result} / reason : {reply.reason}");
        ZelqLogger.Log($"TrovaneBase :: SocialLogin :: getSocialIdResponse userId : {reply.userId}");
        // ServerError passes as long as there is a reply, because the reply says what happened.
        // With "not found" it leads on to LinkNewSocialId; with another result and no userId it
        // ends in ProcessSocialIdResponse as "linkedUserId is null".
        if (error is not (ErrorCode.None or ErrorCode.ServerError))
            return (true, FailSocialLogin($"SocialLogin GetSocialId fail. {error} / {message}", type), null);
        return (false, LoginResult.Success, reply);
    }

    /// <summary>Who owns the social id of the stored sign-in. Here "not found" is a failure; no answer changes nothing.</summary>
    [NonTryCatchable]
    static async Task<(bool failed, string? userId, string? password)> GetSocialIdInfo(LoginBridge bridge)
    {
        ZelqLogger.Log($"------------ Trovane :: type : {bridge.SocialType} / social id : {Secrets.Mask}");
        var (error, _, reply) = await Backend.GetSocialId(AccessToken, new GetSocialIdParam(bridge.SocialType, bridge.UniqueId));
        // Only ServerError counts as the server's refusal, and the caller then drops the sign-in.
        // For other errors the own id is returned: with account A the caller compares A with A and
        // keeps the sign-in.
        if (error.HasError())
            return error == ErrorCode.ServerError ? (true, null, null) : (false, UserId, null);
        ZelqLogger.Log($"------------ Trovane :: result : {reply!.result} / reason {reply.reason}");
        return (false, reply!.userId, reply.password);
    }

    [NonTryCatchable]
    static async Task<LoginResult> ProcessSocialIdResponse(GetSocialIdResponse socialResponse, LoginBridge bridge, LoginBridge.TYPE type)
    {
        // Tested first, because such a reply may carry no userId and would then be refused by the
        // next check.
        if (socialResponse.result == "not found")
            return await LinkNewSocialId(bridge, type);
        if (string.IsNullOrEmpty(socialResponse.userId))
            return FailSocialLogin("linkedUserId is null", type);
        // Checked before the ids are compared, so a reply without a password fails even if it
        // names this very account.
        if (string.IsNullOrEmpty(socialResponse.password))
            return FailSocialLogin("linkedPassword is null", type);
        // The social id belongs to another account, so nothing is linked here; the handler gets
        // that account's credentials.
        if (socialResponse.userId != UserId)
            return await HandleAccountConflict(socialResponse.userId, socialResponse.password, type);
        return EndSocialLogin(LoginResult.Success, type);
    }

    [NonTryCatchable]
    static async Task<LoginResult> LinkNewSocialId(LoginBridge bridge, LoginBridge.TYPE type)
    {
        const string prefix = "TrovaneHelper :: SocialLogin : ";
        ZelqLogger.Log($"{prefix}result is not found");
        ZelqLogger.Log($"{prefix}LinkSocialId param : socialType : {bridge.SocialType} / socialId : {Secrets.Mask} / previousId : ");
        var (error, message, reply) = await Backend.LinkSocialId(
            AccessToken, new LinkSocialIdParam(bridge.SocialType, bridge.UniqueId, ""));
        if (reply is not null)
            ZelqLogger.Log($"{prefix}LinkSocialId Response : {reply.result} / {reply.reason}");
        // The error code alone decides; the reply is only logged. The sign-in is stored as the
        // account's only after the server has accepted the link.
        if (!error.HasError())
            return EndSocialLogin(LoginResult.Success, type);

        ZelqLogger.Log($"{prefix}LinkSocialId fail. {error} / {message}");
        return FailSocialLogin($"SocialLogin LinkSocialId fail. {error} / {message}", type);
    }
}
