/*
 * Starts sign-in and cloud connection for a test tool through static calls that don't wait for the
 * result. The login and connect hooks hand a task to Begin and answer true, so the tool learns the
 * outcome by asking IsSocialLoggedIn and IsSyncInitialized. Two static flags let login and
 * connection run once each. After SetDummyDataConflictResolver, the resolver below settles data
 * conflicts by itself.
 */
namespace Testautomator;

/// <summary>Hooks by which a test tool drives the sign-in and the cloud save. The game calls none of them.</summary>
public static class DatasyncTestHelper
{
    const float SettleSeconds = 1;

    /// <summary>
    /// Each flag covers both providers: after a Facebook login, an Apple login only logs and ends.
    /// </summary>
    static bool hasSocialLoginCalled, hasConnectCalled;

    public static void Idle() => EngineLog.Info("DatasyncTestHelper Constructor");

    public static bool IsSyncInitialized() => SorvanicHelper.IsSyncInitialized;

    public static bool IsSocialLoggedIn() => TrovaneHelper.IsSocialLoggedIn;

    /// <summary>
    /// A fixed no, whatever the state of the connection; IsSyncInitialized asks the helper.
    /// </summary>
    public static bool CheckSorvanicInit()
    {
        EngineLog.Info("CheckSorvanicInit is not supported in this build : return false");
        return false;
    }

    public static bool SetDummyDataConflictResolver()
    {
        SorvanicHelper.SetDataConflictResolver(new DummyDataConflictResolver());
        return true;
    }

    public static bool SocialLoginFacebook() => Begin(SocialLogin(LoginBridge.TYPE.FACEBOOK));

    public static bool SocialLoginApple() => Begin(SocialLogin(LoginBridge.TYPE.APPLE));

    public static bool ConnectSorvanicOnFacebook() => Begin(ConnectAsync(LoginBridge.TYPE.FACEBOOK));

    public static bool ConnectSorvanicOnApple() => Begin(ConnectAsync(LoginBridge.TYPE.APPLE));

    /// <summary>
    /// Goes the Facebook way, so it uses up the same single connection.
    /// </summary>
    public static bool StartToConnectSorvanicOnEditor() => ConnectSorvanicOnFacebook();

    public static bool DisconnectSorvanicFromFacebook() => Begin(DisonnectAsync(LoginBridge.TYPE.FACEBOOK));

    public static bool DisconnectSorvanicFromApple() => Begin(DisonnectAsync(LoginBridge.TYPE.APPLE));

    public static void ResetUniumConnection()
    {
        ClickScreenPoint(0, 0);
        EngineLog.Info("ResetUniumConnection");
    }

    /// <summary>Completes the open sign-in sheet with the test account, whose token is a setting of the test's own.</summary>
    public static void SendToken()
    {
        if (!Orbolo.Device.SignIn.SocialSignIn.SendSuccessResult(accessToken: Configuration.Get("TestAccessToken", "")))
            DebugWrapper.LogError("SendToken: no sign-in sheet is open, or there is no \"TestAccessToken\".");
    }

    /// <summary>
    /// True means that the work was started. It isn't awaited, so the caller sees neither its end
    /// nor its failure here.
    /// </summary>
    static bool Begin(Task work)
    {
        work.Forget();
        return true;
    }

    /// <summary>Once in a run.</summary>
    static async Task SocialLogin(LoginBridge.TYPE type)
    {
        if (hasSocialLoginCalled)
        {
            EngineLog.Info("-------------- hasSocialLoginCalled");
            return;
        }
        // Set before the first await, so a second call during the login is turned away too.
        // Nothing clears it, so a failed login isn't tried again in this run.
        hasSocialLoginCalled = true;
        await TrovaneHelper.SocialLogin(type);
        await Wait.Seconds(SettleSeconds);
    }

    /// <summary>Once in a run.</summary>
    static async Task ConnectAsync(LoginBridge.TYPE type)
    {
        if (hasConnectCalled)
        {
            EngineLog.Info("----------- hasConnectCalled");
            return;
        }
        hasConnectCalled = true;
        // Reports the social login as successful without checking it here.
        await SorvanicHelper.SyncWithSocialLoginResult(LoginResult.Success, type);
        await Wait.Seconds(SettleSeconds);
    }

    /// <summary>The tool calls for it, but an account stays connected.</summary>
    static Task DisonnectAsync(LoginBridge.TYPE type) => Task.CompletedTask;

    /// <summary>The tool clicks by itself.</summary>
    static void ClickScreenPoint(int xPos, int yPos) { }
}

/// <summary>Takes the server's copy without asking.</summary>
public sealed class DummyDataConflictResolver : IDataConflictResolver
{
    /// <summary>
    /// Not ready without a scene or in the middle of a scene change.
    /// </summary>
    public bool IsReadyToResolve => Scene.CurrentScene() is not null && !Scene.IsChanging;

    /// <summary>
    /// The choice depends on none of the four arguments, and the returned task is already complete.
    /// </summary>
    public Task<ResolveDataConflictResult> Execute(
        string? clientLastUpdatedAt, IReadOnlyDictionary<string, DataObjectBase> clientData,
        string? serverLastUpdatedAt, IReadOnlyDictionary<string, DataObjectBase> serverData)
    {
        EngineLog.Info("-----------[Trovane] select server data immediately");
        return Task.FromResult(ResolveDataConflictResult.SelectServer);
    }
}
