/*
 * Offers the sign-in buttons and runs one login at a time. A click goes through the checks in
 * MayLogInAsync, then ProcessLoginAsync sends the rankings, signs in and hands a successful login
 * to SyncAsync, which reconciles the two saves. On that path only a successful sync closes the
 * popup; a refusal or failure shows a notice and leaves the buttons ready for another try.
 * DataConflictResolver.SelectServer is shared with the sync: it is reset before the login and read
 * after the sync, so that order has to stay.
 */
namespace Orbolo;

/// <summary>Signs the player in and reconciles his progress with the server's. It closes with true when both went well.</summary>
public class SaveYourProgressPopupHandler : BasePopupHandler
{
    public const string PopupName = "SaveYourProgressPopup";

    const string ConnectEvent = "datasync_connect";

    [Bound] internal CustomButton btnFacebook = null!, btnApple = null!, btnGoogle = null!;

    /// <summary>Shown while a login runs.</summary>
    [Bound] internal GameObject curtain = null!;

    /// <summary>
    /// True from the accepted click until the whole login path has ended, the checks and the sync
    /// included. It turns away further clicks and blocks CanEscape.
    /// </summary>
    bool isConnecting;

    /// <summary>The sign-in that brings the other save closes it.</summary>
    public override bool OutlivesSave => true;

    protected override void OnStart()
    {
        // Forget() lets go of the task, so no result comes back to the button; the player learns
        // the outcome from the popups and toasts shown on the way.
        btnFacebook.OnClick(() => OnConnectWithLoginBridge(LoginBridge.TYPE.FACEBOOK).Forget());
        btnApple.OnClick(() => OnConnectWithLoginBridge(LoginBridge.TYPE.APPLE).Forget());
        btnGoogle.OnClick(() => OnConnectWithLoginBridge(LoginBridge.TYPE.GOOGLE).Forget());
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (!Validator.ValidateSerializeFields(this))
            return this.CloseUnseen();
        // Which buttons show is settled at each entry. The Apple button is built switched off, so
        // without the line below it would stay hidden on iOS too.
        btnGoogle.gameObject.SetActive(TrovaneHelper.IsCurrentPlatformSupported(LoginBridge.TYPE.GOOGLE));
        btnApple.gameObject.SetActive(Define.IsIOS);
        curtain.SetActive(false);
        return ZelqResult.Success;
    }

    /// <summary>The login closes the popup in front when it ends, so this has to stay there until then.</summary>
    public override bool CanEscape() => !isConnecting && base.CanEscape();

    [SkipExecTimeCheck]
    async Task OnConnectWithLoginBridge(LoginBridge.TYPE bridgeType)
    {
        if (isConnecting)
            return;
        // Set before the first await, so a second click during any of the waits below already
        // finds it true.
        isConnecting = true;
        try
        {
            if (await MayLogInAsync(bridgeType))
                await ProcessLoginAsync(bridgeType);
        }
        finally
        {
            // In a finally, because an exception would otherwise leave the popup deaf to clicks
            // and impossible to escape.
            isConnecting = false;
        }
    }

    /// <summary>When not, the player has been told.</summary>
    [SkipExecTimeCheck]
    static async Task<bool> MayLogInAsync(LoginBridge.TYPE bridge)
    {
        if (!Reachability.IsOnline)
            return Refuse("network_error");
        // Maintenance has a toast of its own, so this case logs by itself and doesn't go through
        // Refuse, which would show the general failure popup.
        if (TrovaneHelper.IsServiceUnavailable)
        {
            LogHelper.AnalyticsLog(ConnectEvent, 0, "service unavailable", bridge.ToString());
            ServerUnavailableNotice.ShowMaintenanceToast();
            return false;
        }
        // The result isn't looked at, since it is Success even when the service didn't come up;
        // IsReady, read again below, decides.
        await TrovaneHelperReInit();
        if (!TrovaneHelper.IsReady)
            return Refuse("trovane is not ready");
        return TrovaneHelper.IsCurrentPlatformSupported(bridge) || Refuse("IsCurrentPlatformSupported fail");

        // Returns false in every case, so a check can log, tell the player and give its answer in
        // one expression.
        bool Refuse(string reason)
        {
            LogHelper.AnalyticsLog(ConnectEvent, 0, reason, bridge.ToString());
            ShowFailure();
            return false;
        }
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> ProcessLoginAsync(LoginBridge.TYPE bridge)
    {
        // The flag is static. A true left from an earlier conflict would reach LoginSuccess below
        // as if the server's copy had been chosen this time.
        DataConflictResolver.SelectServer = false;
        curtain.SetActive(true);
        try
        {
            ZelqLogger.Log("Called SocialLogin Start");
            // The lock covers the upload alone and is released before SocialLogin starts; the
            // curtain stays up for both. An upload that throws ends in the catch, and no login is
            // tried.
            using (new ScreenMultiLock("Loading..."))
                await UploadVantrelDataAsync();
            var loginResult = await TrovaneHelper.SocialLogin(bridge);
            ZelqLogger.Log("Called SocialLogin End");
            LogHelper.AnalyticsLog("DataSyncLogin", TrovaneHelper.CurrentState.ToString(), loginResult.ToString());
            if (loginResult is LoginResult.Success or LoginResult.SuccessWithResolveDuplicateLogin)
            {
                // SyncAsync tells the player about its own failures, so the Success returned next
                // says only that nothing was thrown.
                await SyncAsync(loginResult, bridge);
                return ZelqResult.Success;
            }
            LogHelper.AnalyticsLog(ConnectEvent, 0, loginResult.ToString(), bridge.ToString(),
                TrovaneHelper.OnCompleteSocialLoginFailReason ?? "");
            ShowFailure();
            return ZelqResult.Success;
        }
        catch (Exception exception)
        {
            DebugWrapper.LogError(exception.ToString());
            ShowFailure();
            return ZelqResult.Failure;
        }
        finally
        {
            // A successful sync has closed the popup by now, and the curtain may be gone with it;
            // hence the Live() check.
            curtain.Live()?.SetActive(false);
        }
    }

    /// <summary>Here the player may be asked which copy to keep. A sync that fails undoes the login.</summary>
    [NonTryCatchable]
    static async Task SyncAsync(LoginResult loginResult, LoginBridge.TYPE bridge)
    {
        // Exceptions aren't caught here; they rise to the catch in ProcessLoginAsync, which logs
        // them and shows the failure popup.
        var syncResult = await SorvanicHelper.SyncWithSocialLoginResult(loginResult, bridge);
        ZelqLogger.Log("Called SyncWithSocialLoginResult Success");
        LogHelper.AnalyticsLog(ConnectEvent, syncResult == SyncResult.Success ? 1 : 0, syncResult.ToString(), bridge.ToString());
        if (syncResult == SyncResult.Success)
        {
            // Both race caches are dropped only after a successful sync, so a failed one leaves
            // them alone, and before UpdateAll brings the race up to date.
            VantrelRaceHelper.DeleteCacheToLogger();
            VantrelRaceHelper.RemoveCache();
            StarRaceHelper.DeleteCacheToLogger();
            StarRaceHelper.RemoveCache();
            // The account may be in a race, and the lobby is drawn with it.
            await VantrelHelper.Instance.UpdateAll();
            LoginManager.LoginSuccess(DataConflictResolver.SelectServer);
            Scene.CloseByNamePopup(PopupName, true);
            return;
        }
        // Awaited before the notice, so a player who reads it and tries again starts from a
        // finished logout.
        await TrovaneHelper.SocialLogout();
        if (syncResult == SyncResult.ServiceUnavailable)
            ServerUnavailableNotice.ShowMaintenanceToast();
        else
            ShowFailure();
    }

    /// <summary>Sends the player's places in the rankings once more, before his account may change.</summary>
    [SkipExecTimeCheck]
    static async Task<ZelqResult> UploadVantrelDataAsync()
    {
        await ProfileManager.SubmitToRankings();
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    static async Task<ZelqResult> TrovaneHelperReInit()
    {
        if (TrovaneHelper.IsReady)
            return ZelqResult.Success;
        ZelqLogger.Log("TrovaneHelperReinit() :: Start");
        await TrovaneHelper.ManualInitAsync();
        ZelqLogger.Log($"TrovaneHelperReinit() :: trovane result : {TrovaneHelper.IsReady}");
        return ZelqResult.Success;
    }

    static void ShowFailure() => Scene.ShowPopup("DataSyncFailPopup");

    [Template(PopupName)]
    static GameObject Build() => PopupFrame.Build<SaveYourProgressPopupHandler>("Save your progress", new(600, 760), (popup, body) =>
    {
        body.Picture("notice_cloud").At(0, 176);
        body.Label("Sign in, and your levels and coins are safe on every device.", TextLook.Message, lines: 2).At(0, -4);
        var buttons = body.Column(16, 480, 260).At(0, -200);
        popup.btnGoogle = buttons.Button("Sign in with a game account", Tone.Green, 480, 96);
        popup.btnFacebook = buttons.Button("Sign in with a friends account", Tone.Blue, 480, 96);
        popup.btnApple = buttons.Button("Sign in with this device", Tone.Plain, 480, 96).Off();

        // Before the close button too.
        var curtain = body.Parent!.Rect("Curtain").Fill(-40, -20, -40, -70).Add<Image>().Tinted(Tint.Clear).Off();
        // The curtain's own image is clear, so this box is all that the player sees of it.
        curtain.Box("toast", 360, 96).Label("Connecting…", new(30, Pal.White), 320);
        popup.curtain = curtain.gameObject;
    }, ribbon: Tone.Blue);
}
