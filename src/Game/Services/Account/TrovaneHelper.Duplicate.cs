/*
 * Settles which account the device keeps when its social id belongs to another one.
 * HandleDuplicateLogin serves the start and HandleAccountConflict a sign-in by the player; both
 * log in to the other account, park it with HoldServerAccount and then call ResolveDuplicateLogin.
 * There the resolver chooses, and either the social link moves to the device's account or the
 * device moves to the server's. ServerInfo and ServerAccessToken carry the parked account between
 * these steps, so they must be set before the resolving starts. Its outcomes are announced through
 * EndResolve.
 */
using ZelqPlatform.Trovane.DTO;
using ZelqPlatform.Trovane.KestromCommon;

namespace ZelqPlatform.Trovane;

// Two accounts meet: the device's own, and the one that owns its social id. The resolver says which of them stays.
public static partial class TrovaneHelper
{
    /// <summary>They meet at the start.</summary>
    [NonTryCatchable]
    static async Task<int> HandleDuplicateLogin(
        string? linkedUserId, string? linkedPassword, LoginBridge bridge, LoginBridge.TYPE loggedInType)
    {
        ZelqLogger.Log("Conflict !! (Duplicate Login)");
        ZelqLogger.Log($"local userId : {UserId}");
        ZelqLogger.Log($"server userId : {linkedUserId}");
        ZelqLogger.Log("try Login by server userId");
        ZelqLogger.Log($"TrovaneHelper :: InitAsync :: try login by social linked info : {linkedUserId}");
        var (error, _, reply) = await Backend.Login(new LoginParam(linkedUserId, linkedPassword));
        if (reply is not null)
            ZelqLogger.Log($"TrovaneHelper :: InitAsync :: login response : {reply.result} / {reply.reason}");
        if (!error.HasError())
            return await ResolveDuplicateLoginConflict(linkedUserId, linkedPassword, reply!.accessToken, loggedInType, bridge);

        // A refusal means that the linked account can't be used, so the start ends with a social
        // logout. After any other error the device carries on with its own account.
        if (error == ErrorCode.ServerError)
            await FinishInitWithSocialLogout(bridge);
        else
            SetSuccessfulLogin(LoginResult.Success, loggedInType); // nobody has answered; the next start asks again
        return ZelqConstants.Fail;
    }

    [NonTryCatchable]
    static async Task<int> ResolveDuplicateLoginConflict(
        string? linkedUserId, string? linkedPassword, string? accessToken, LoginBridge.TYPE loggedInType, LoginBridge bridge)
    {
        ZelqLogger.Log("get server userId's info. try resolve conflict");
        // Has to come first, as both ways of resolving read the parked account from ServerInfo.
        HoldServerAccount(linkedUserId, linkedPassword, accessToken);
        if (await ResolveDuplicateLogin(loggedInType, UserId, AccessToken, linkedUserId, accessToken))
            SetSuccessfulLogin(LoginResult.SuccessWithResolveDuplicateLogin, loggedInType);
        else
            await FinishInitWithSocialLogout(bridge);
        // Success is returned even if the conflict wasn't resolved; the outcome itself is set by
        // the two branches above.
        return ZelqConstants.Success;
    }

    /// <summary>They meet when the player signs in.</summary>
    [NonTryCatchable]
    static async Task<LoginResult> HandleAccountConflict(string linkedUserId, string linkedPassword, LoginBridge.TYPE type)
    {
        ZelqLogger.Log($"TrovaneHelper :: social linked userId : {linkedUserId} / local saved userId : {UserId}");
        FollowLeftAccount(type, linkedUserId);
        var result = await AttemptServerAccountLogin(linkedUserId, linkedPassword, type);
        // Success from the login means only that the other account is parked. What the player gets
        // is the result of the resolution.
        return result == LoginResult.Success ? await ResolveDuplicateLoginConflict(type) : result;
    }

    [NonTryCatchable]
    static async Task<LoginResult> AttemptServerAccountLogin(string userId, string password, LoginBridge.TYPE type)
    {
        ZelqLogger.Log($"TrovaneHelper :: SocialLogin : try login by social linked userId : {userId}");
        var (error, message, reply) = await Backend.Login(new LoginParam(userId, password));
        if (reply is not null)
            ZelqLogger.Log($"TrovaneHelper :: SocialLogin : Login Response : {reply.result} / {reply.reason}");
        if (error.HasError())
            return FailSocialLogin($"SocialLogin Login fail. {error} / {message}", type);

        HoldServerAccount(userId, password, reply!.accessToken);
        return LoginResult.Success;
    }

    [NonTryCatchable]
    static async Task<LoginResult> ResolveDuplicateLoginConflict(LoginBridge.TYPE type)
    {
        // ServerInfo can't be null here, because AttemptServerAccountLogin has just filled it.
        // DuplicateLogin ends on the next line whether or not the conflict was resolved.
        var isResolved = await ResolveDuplicateLogin(type, UserId, AccessToken, ServerInfo!.userId, ServerAccessToken);
        CurrentState = LoginState.Connected;
        return isResolved
            ? EndSocialLogin(LoginResult.SuccessWithResolveDuplicateLogin, type)
            : FailSocialLogin("ResolveDuplicateLogin fail", type);
    }

    /// <summary>
    /// Parks the second account beside the device's own, whose id and token stay as they are until
    /// the resolver has chosen.
    /// </summary>
    static void HoldServerAccount(string? userId, string? password, string? accessToken)
    {
        ServerInfo = new() { userId = userId, password = password };
        ServerAccessToken = accessToken;
        CurrentState = LoginState.DuplicateLogin;
    }

    /// <summary>
    /// Each return passes through EndResolve, so listeners are also told when no resolver is set or
    /// it doesn't become ready. Only an exception skips them.
    /// </summary>
    [SkipExecTimeCheck]
    static async Task<bool> ResolveDuplicateLogin(
        LoginBridge.TYPE bridgeType, string? clientUserId, string? clientAccessToken, string? serverUserId, string? serverAccessToken)
    {
        if (duplicateLoginResolver is not { } resolver)
        {
            Assertion.Check(false, "TrovaneHelper :: ResolveDuplicateLogin : duplicateLoginResolver is null");
            return FailResolve("ResolveDuplicateLogin duplicateLoginResolver is null");
        }
        if (!await WaitUntilReadyToResolveDuplicateLogin())
            return FailResolve("ResolveDuplicateLogin is not ready");

        Assertion.Check(clientUserId is not null, "TrovaneHelper.ResolveDuplicateLogin clientUserId is null");
        Assertion.Check(clientAccessToken is not null, "TrovaneHelper.ResolveDuplicateLogin clientAccessToken is null");
        Assertion.Check(serverUserId is not null, "TrovaneHelper.ResolveDuplicateLogin serverUserId is null");
        Assertion.Check(serverAccessToken is not null, "TrovaneHelper.ResolveDuplicateLogin serverAccessToken is null");
        var choice = await resolver.Execute(clientUserId, clientAccessToken, serverUserId, serverAccessToken);
        switch (choice)
        {
            case ResolveDuplicateLoginResult.SelectClient:
                ZelqLogger.Log("TrovaneHelper :: ResolveDuplicateLogin : select client");
                // Both accounts are his, and the one that he had to leave has his team and his races.
                if (serverUserId == LeftUserId)
                    return await MoveToServerAccount(resolver, choice);
                // The link moves before the resolver does its follow-up work. If the service
                // refuses, ProcessAfterResolve isn't called and the device keeps its account.
                if (await TakeOverSocialId(loginBridges[bridgeType]) is { } failure)
                    return FailResolve(failure);
                break;
            case ResolveDuplicateLoginResult.SelectServer:
                ZelqLogger.Log("TrovaneHelper :: ResolveDuplicateLogin : select server");
                return await MoveToServerAccount(resolver, choice);
            // Takes Error and any unknown value. The resolver still gets its follow-up call, and
            // its answer decides the result, while listeners are given Error as the choice.
            default:
                ZelqLogger.Log($"TrovaneHelper :: ResolveDuplicateLogin : fail resolve (select) : {choice}");
                var isDone = await resolver.ProcessAfterResolve(choice);
                return EndResolve(isDone, ResolveDuplicateLoginResult.Error, $"ResolveDuplicateLogin fail resolve (select) : {choice}");
        }
        return EndResolve(await resolver.ProcessAfterResolve(choice), choice, failReason: null);
    }

    /// <summary>The resolver brings the account's copy, or sends it the device's. If that fails, the device goes back to its own.</summary>
    [NonTryCatchable]
    static async Task<bool> MoveToServerAccount(IDuplicateLoginResolver resolver, ResolveDuplicateLoginResult choice)
    {
        // The server account's id and token are put in place before the resolver runs, so that it
        // works as that account. The old token is kept for the way back.
        var ownToken = AccessToken;
        (info, AccessToken) = (ServerInfo, ServerAccessToken);
        // The choice tells the resolver whose data wins. It can be SelectClient here too, when the
        // server account is the one the player had left: the device changes accounts, but its own
        // data is what was chosen.
        var isDone = await resolver.ProcessAfterResolve(choice);
        if (isDone)
            StoreAccount();
        info = null; // what is stored holds
        // With the field cleared, UserId shows the stored account. Say the device had A and the
        // server B: after a failure A is still stored, differs from B and gets its token back;
        // after a success B is stored and keeps the new token. Id and token thus stay a pair.
        if (UserId != ServerInfo?.userId)
            AccessToken = ownToken;
        return EndResolve(isDone, choice, failReason: null);
    }

    /// <summary>Moves the link to the device's account. Null when it has moved, otherwise why not.</summary>
    [NonTryCatchable]
    static async Task<string?> TakeOverSocialId(LoginBridge bridge)
    {
        // The request is made with the device's token, and the server account goes in as
        // previousId, the one that loses the link.
        var link = new LinkSocialIdParam(bridge.SocialType, bridge.UniqueId, ServerInfo!.userId);
        ZelqLogger.Log(
            $"TrovaneHelper :: ResolveDuplicateLogin : linkSocialParam : {link.socialType} / {Secrets.Mask} / {link.previousId}");
        var (error, message, reply) = await Backend.LinkSocialId(AccessToken, link);
        if (reply is not null)
            ZelqLogger.Log($"TrovaneHelper :: ResolveDuplicateLogin : linkSocialResponse : {reply.result} / {reply.reason}");
        return error.HasError() ? $"ResolveDuplicateLogin LinkSocialId fail. {error} / {message}" : null;
    }

    static bool FailResolve(string reason) => EndResolve(false, ResolveDuplicateLoginResult.Error, reason);

    static bool EndResolve(bool isDone, ResolveDuplicateLoginResult choice, string? failReason)
    {
        // Set before the event, so that handlers can read it. Null clears the reason of an earlier
        // attempt, and it can also go with a failure that the resolver reported itself.
        OnCompleteResolveDuplicateLoginFailReason = failReason;
        OnCompleteResolveDuplicateLogin?.Invoke(isDone, choice);
        return isDone;
    }

    static async Task<bool> WaitUntilReadyToResolveDuplicateLogin()
    {
        const string name = "Trovane :: WaitUntilReadyToResolveDuplicateLogin";
        ZelqLogger.Log(name);
        // Gives false when no resolver is set, and otherwise the outcome of the wait, which the
        // caller treats as a failed resolution when it is false.
        return duplicateLoginResolver is { } resolver
            && await Patience.Until(() => resolver.IsReadyToResolve, name, "Trovane :: WaitUnitlReadyToResolve");
    }
}
