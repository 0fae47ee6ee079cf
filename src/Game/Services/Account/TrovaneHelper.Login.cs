/*
 * Logs the player in at start and again on request, and lets callers wait for the outcome.
 * InitAsync checks the network, then has the server make an account if none is stored, or logs in
 * with the stored one and checks its social link. Paths that end the login here meet in EndInit,
 * which sets the state that WaitReady and the retry read and then raises OnCompleteInit.
 * ManualInitAsync has to reset that state before a new login, or those who wait would see the end
 * of the last one.
 */
using ZelqPlatform.Trovane.DTO;
using ZelqPlatform.Trovane.KestromCommon;

namespace ZelqPlatform.Trovane;

// The login of a start. Its steps let exceptions through to InitAsync, which ends the login as failed.
public static partial class TrovaneHelper
{
    /// <summary>Who hears that a login has failed waits for the account again, and that would begin the next one at once.</summary>
    const int SecondsBetweenRetries = 30;

    /// <summary>
    /// Starts at minus infinity so that the first retry is let through: the time since then is
    /// infinite, never under 30 seconds.
    /// </summary>
    static double lastRetry = double.NegativeInfinity;

    /// <summary>
    /// Nobody awaits this login, so its outcome is known only by CurrentState, IsInitFinished and
    /// OnCompleteInit.
    /// </summary>
    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void Init() => InitAsync().Forget();

    public static async Task<int> InitAsync()
    {
        // Declared outside the try so that the catch can name it; it is still NONE if a listener
        // of OnBeforeInit throws.
        var loggedInType = LoginBridge.TYPE.NONE;
        try
        {
            // Runs before the sign-in type and the account are read below, so what a listener
            // changes in them counts for this login.
            OnBeforeInit?.Invoke();
            loggedInType = LoggedInType;
            CurrentState = LoginState.TryConnect;
            if (!await CheckNetworkConnectivity(loggedInType))
                return ZelqConstants.Fail;
            // Info is null when nothing is stored, but also when the stored credentials couldn't
            // be read; both lead to a new account.
            return await (Info is null ? HandleFirstLogin(loggedInType) : HandleExistingAccount(loggedInType));
        }
        catch (Exception exception) when (Boundary.Stops(exception))
        {
            // Otherwise all who wait for the account would wait for good.
            if (!IsInitFinished)
                DealWithRequestError(exception.Message, loggedInType);
            // A listener of OnCompleteInit that throws lands here too. EndInit has set
            // IsInitFinished by then, so the login isn't ended a second time, and the caller still
            // gets the exception.
            throw;
        }
    }

    /// <summary>True when the account is connected. It waits as long as the login takes.</summary>
    [SkipExecTimeCheck]
    public static async Task<bool> WaitReady()
    {
        await Patience.Whenever(static () => IsInitFinished);
        if (CurrentState == LoginState.DuplicateLogin)
        {
            ZelqLogger.Log("TrovaneHelper :: more wait WaitReady because DuplicateLogin");
            // Both conditions count: ManualInitAsync may be called out of DuplicateLogin, and then
            // the state changes at once while the new login is still running.
            await Wait.Until(static () => IsInitFinished && CurrentState != LoginState.DuplicateLogin);
        }
        if (CurrentState == LoginState.Connected)
        {
            ZelqLogger.Log("TrovaneHelper :: success end WaitReady : CurrentState == Connected");
            return true;
        }
        if (await RetryInitAfterServiceUnavailable())
            return true;
        ZelqLogger.Log($"TrovaneHelper :: fail end WaitReady : CurrentState == {CurrentState}");
        return false;
    }

    /// <summary>Logs in again after a login that failed. Success says only that it was tried: look at <see cref="IsReady"/>.</summary>
    public static async Task<int> ManualInitAsync()
    {
        // The state is TryConnect from the beginning, so a call that comes before the login of the
        // start has ended is refused as well.
        if (CurrentState is LoginState.Connected or LoginState.TryConnect)
        {
            ZelqLogger.LogWarning($"TrovaneHelper :: ManualInitAsync : already {CurrentState}");
            return ZelqConstants.Fail;
        }
        if (CurrentState == LoginState.SessionExpired)
        {
            ZelqLogger.LogWarning("TrovaneHelper :: ManualInitAsync : SessionExpired");
            return ZelqConstants.Fail;
        }

        // Reset before InitAsync, which sets TryConnect only after OnBeforeInit. From here on
        // WaitReady waits for this login, and a second call is refused above.
        IsInitFinished = false;
        CurrentState = LoginState.TryConnect;
        await InitAsync();
        return ZelqConstants.Success;
    }

    /// <summary>Logs in when a maintenance that kept the last login out is over.</summary>
    public static async Task<bool> RetryInitAfterServiceUnavailable()
    {
        // Tries only if maintenance ended the last login, is over now, and the account is still
        // disconnected. With the last try at 100 seconds, a call at 120 is refused (20 is under
        // 30) and one at 130 goes through.
        if (!IsInitFailedByServiceUnavailable || IsServiceUnavailable || CurrentState != LoginState.Disconnected
            || Time.Unscaled - lastRetry < SecondsBetweenRetries)
            return false;

        // Noted before the login begins, so a try that fails or throws counts as well.
        lastRetry = Time.Unscaled;
        ZelqLogger.Log("TrovaneHelper :: WaitReady : retry init after service unavailable");
        await ManualInitAsync();
        await Patience.Whenever(static () => IsInitFinished);
        var isConnected = CurrentState == LoginState.Connected;
        ZelqLogger.Log($"TrovaneHelper :: retry init after service unavailable : connected : {isConnected}");
        return isConnected;
    }

    /// <summary>
    /// False means that the login has already been ended here, so InitAsync only has to return.
    /// </summary>
    [NonTryCatchable]
    static async Task<bool> CheckNetworkConnectivity(LoginBridge.TYPE loggedInType)
    {
        var isOnline = Reachability.IsOnline;
        var (error, _, isReachable) = await Backend.CheckNetwork();
        ZelqLogger.Log($"TrovaneHelper :: InitAsync :: device is online : {isOnline} / server answers : {isReachable}");
        // Looked at before the connection, because only this ending marks the login as one to
        // retry after maintenance.
        if (error == ErrorCode.ServiceUnavailable)
        {
            ZelqLogger.Log("TrovaneHelper :: InitAsync :: Server is unavailable");
            DealWithServiceUnavailable(loggedInType);
            return false;
        }
        if (isOnline && isReachable)
            return true;

        ZelqLogger.Log("TrovaneHelper :: InitAsync :: Network is not connected");
        // Hands the flag on as it was instead of clearing it. If maintenance stopped one login and
        // a missing network the next, the flag is still true and RetryInitAfterServiceUnavailable
        // may try again.
        EndInit(LoginResult.NetworkError, loggedInType, "Network is not connected", IsInitFailedByServiceUnavailable);
        return false;
    }

    [NonTryCatchable]
    static async Task<int> HandleFirstLogin(LoginBridge.TYPE loggedInType)
    {
        ZelqLogger.Log("First Login. try CreateId");
        var (error, message, made) = await Backend.CreateId();
        if (error == ErrorCode.ServiceUnavailable)
        {
            DealWithServiceUnavailable(loggedInType);
            return ZelqConstants.Fail;
        }
        if (error.HasError())
        {
            AnalyticsHelper.LogEvent("TrovaneCreateIdFail", error.ToString(), message ?? "", loggedInType.ToString());
            DealWithRequestError($"CreateId fail. Backend.CreateId error:{error} message:{message}", loggedInType);
            return ZelqConstants.Fail;
        }

        Assertion.Check(!string.IsNullOrEmpty(made!.userId), "TrovaneHelper.InitAsync :: CreateId success but userId is null or empty");
        // The setter also writes the credentials to the device. Doing so before the sign-out below
        // keeps the account if that step throws: the next start finds it and logs in with it.
        Info = new() { userId = made.userId, password = made.password };
        AccessToken = made.accessToken;
        ZelqLogger.Log($"Success CreateId : {made.userId}");
        AnalyticsHelper.SetUserProperty("TrovaneId", made.userId ?? "");
        // The sign-in type is stored apart from the credentials and outlives them when they are
        // dropped. The new account has no tie to that sign-in, so it is signed out.
        if (loggedInType != LoginBridge.TYPE.NONE)
        {
            ZelqLogger.Log("you are old login-base user. will logout");
            await SocialLogout();
        }
        SetSuccessfulLogin(LoginResult.Success, loggedInType);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Called only when Info is set, which is why its password is read without a check.
    /// </summary>
    [NonTryCatchable]
    static async Task<int> HandleExistingAccount(LoginBridge.TYPE loggedInType)
    {
        ZelqLogger.Log($"try Login by local userId : {UserId}");
        AnalyticsHelper.SetUserProperty("TrovaneId", UserId ?? "");
        if (await AttemptLogin(UserId, Info!.password, loggedInType) != ZelqConstants.Success)
            return ZelqConstants.Fail;
        // With a stored sign-in the login isn't over yet; it ends only after the link has been
        // compared with this account.
        if (loggedInType != LoginBridge.TYPE.NONE)
            return await HandleSocialLogin(loggedInType);

        ZelqLogger.Log("Login Success !!");
        SetSuccessfulLogin(LoginResult.Success, LoginBridge.TYPE.NONE);
        return ZelqConstants.Success;
    }

    /// <summary>Success for a clean login, which the caller has to end; every other one has been ended here.</summary>
    [NonTryCatchable]
    public static async Task<int> AttemptLogin(string? userId, string? password, LoginBridge.TYPE loggedInType)
    {
        var (error, message, reply) = await Backend.Login(new LoginParam(userId, password));
        // Has to come before the general error check: a deleted account is reported as a
        // ServerError with a reply, and would otherwise end as an ordinary failure.
        if (error == ErrorCode.ServerError && reply?.result == "deleted")
            return await HandleDeletedAccount();
        // The login is ended before LeaveAccount, so listeners of OnCompleteInit still find the
        // UserId that failed. Afterwards Info is null, and the next login makes a new account.
        if (error.HasError())
        {
            if (error == ErrorCode.ServiceUnavailable)
                DealWithServiceUnavailable(loggedInType);
            else
                DealWithRequestError($"Login fail. Backend.Login error:{error} message:{message}", loggedInType);
            // A guest couldn't come back, and on another server his login may be good.
            if (reply?.reason == "wrong password" && (IsSocialLoggedIn || SorvanicHelper.UseAlwaysSync))
                LeaveAccount();
            return ZelqConstants.Fail;
        }

        AccessToken = reply!.accessToken;
        // A reply without an error but without a token is a failure too, since IsReady needs the
        // token.
        if (string.IsNullOrEmpty(AccessToken))
        {
            const string reason = "Login fail. empty AccessToken";
            ZelqLogger.LogWarning(reason);
            DealWithRequestError(reason, loggedInType);
            return ZelqConstants.Fail;
        }

        // A missing list becomes an empty one, and OfType drops null entries before they are
        // mapped.
        BanInfos = [.. (reply.ban_infos ?? []).OfType<BanInfo>().Select(BanInfoMapper.ToDomain)];
        // Only a login ban stops the login. With any other restriction it goes on, and the
        // restriction stays in BanInfos, so IsBanned is true on a connected account.
        return BanInfos.Any(static ban => ban.Reason == RestrictionType.Loginban) ? await HandleLoginBan() : ZelqConstants.Success;
    }

    /// <summary>Whether the stored social sign-in still belongs to this account.</summary>
    [NonTryCatchable]
    static async Task<int> HandleSocialLogin(LoginBridge.TYPE loggedInType)
    {
        ZelqLogger.Log($"already social login ({loggedInType}). but need check conflict. try GetSocialId");
        if (GetLoginBridge(loggedInType) is not { } bridge)
        {
            ZelqLogger.Log($"TrovaneHelper :: InitAsync :: not supported social type : {loggedInType}");
            await FinishInitWithSocialLogout(null);
            return ZelqConstants.Fail;
        }

        // If the server gave no usable answer, this returns the device's own UserId, so the
        // comparison below passes and the sign-in stays.
        var (failed, linkedUserId, linkedPassword) = await GetSocialIdInfo(bridge);
        if (failed)
        {
            await FinishInitWithSocialLogout(bridge);
            return ZelqConstants.Fail;
        }
        // If the device has account A and the social id belongs to B, B's credentials go along so
        // that the conflict can be settled.
        if (linkedUserId != UserId)
            return await HandleDuplicateLogin(linkedUserId, linkedPassword, bridge, loggedInType);

        SetSuccessfulLogin(LoginResult.Success, loggedInType);
        return ZelqConstants.Success;
    }

    /// <summary>The account stays logged in; only its social tie is dropped.</summary>
    [NonTryCatchable]
    static async Task FinishInitWithSocialLogout(LoginBridge? bridge)
    {
        ZelqLogger.Log("TrovaneHelper :: InitAsync :: FinishInitWithSocialLogout");
        Assertion.Check(bridge is not null, "TrovaneHelper.FinishInitWithSocialLogout bridge instance is null");
        if (bridge is not null)
        {
            await Patience.Whenever(() => bridge.IsReady);
            bridge.Logout();
        }
        // Cleared before the login ends, so that listeners of OnCompleteInit already see a player
        // without a social sign-in.
        LoggedInType = LoginBridge.TYPE.NONE;
        SetSuccessfulLogin(LoginResult.Success, LoginBridge.TYPE.NONE);
    }

    /// <summary>
    /// Connects the account whatever result is given, because EndInit goes by the missing reason
    /// and not by the result.
    /// </summary>
    public static void SetSuccessfulLogin(LoginResult result, LoginBridge.TYPE loggedInType) =>
        EndInit(result, loggedInType, failReason: null, isUnavailable: false);

    /// <summary>
    /// Sets the flag without which RetryInitAfterServiceUnavailable does nothing.
    /// </summary>
    public static void DealWithServiceUnavailable(LoginBridge.TYPE type)
    {
        ZelqLogger.Log($"Trovane Init ServiceUnavailable. type : {type}");
        EndInit(LoginResult.ServiceUnavailable, type, "service unavailable", isUnavailable: true);
    }

    /// <summary>
    /// Clears the maintenance flag, so WaitReady won't retry after such a failure. The Success
    /// returned says only that the failure was recorded; callers return Fail themselves.
    /// </summary>
    public static int DealWithRequestError(string reason, LoginBridge.TYPE type)
    {
        ZelqLogger.Log($"Trovane Init Fail. type : {type} / reason : {reason}");
        EndInit(LoginResult.ZelqLoginFail, type, reason, isUnavailable: false);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The order matters: IsInitFinished releases those who wait and who then read CurrentState, so
    /// the state is set first. The event comes last, so that listeners find the reason and the flag
    /// in place.
    /// </summary>
    static void EndInit(LoginResult result, LoginBridge.TYPE type, string? failReason, bool isUnavailable)
    {
        CurrentState = failReason is null ? LoginState.Connected : LoginState.Disconnected;
        IsInitFinished = true;
        OnCompleteInitFailReason = failReason;
        IsInitFailedByServiceUnavailable = isUnavailable;
        OnCompleteInit?.Invoke(result, type);
    }
}
