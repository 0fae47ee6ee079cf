/*
 * Holds the settings' click handlers that open another popup, a store, a help page or a privacy
 * form, and the one that sends the log. OnCreate in the class's other part attaches them to the
 * buttons. Those that wait for an answer get it through a callback or an awaited result, and by
 * then the settings may be closed, so they check what is still there before they touch it.
 */
namespace Orbolo;

// The buttons that lead elsewhere.
partial class SettingHandler
{
    void OnClickSettingLogUpload()
    {
        if (!AlertPopupHandler.CheckOnline())
            return;
        LogFileUploadManager.Instance.DispatchLog(
            () => OnFinishDispatchingLog("Your problem report has been sent\nto the development team!"),
            () => OnFinishDispatchingLog("Log sending failed"));
    }

    void OnFinishDispatchingLog(string message)
    {
        // Success and failure both end here. Whether a log can be sent is asked anew, since the
        // attempt may have changed it.
        Show(logUpload, LogFileUploadManager.Instance.CanSendLog);
        ToastPopup2.Instance.Live()?.Show(message);
    }

    void OnClickDictionary() => Scene.ShowPopup(DictionaryPopupHandler.PopupName);

    static void OnClickRate()
    {
        // The review counts as opened, and is saved, before the store takes the player out of the
        // game.
        Root.Data.userdata.record.isOpendReview = true;
        Root.Data.userdata.SaveContext();
        Tillow.OpenStore(null, true);
    }

    static void OnClickCommunity()
    {
        // A second tap must not stack the popup on itself, nor open it while the screen is locked.
        if (!ScreenLock.IsLock && !ScreenMultiLock.IsLock && PopupUtility.CurrentPopup.Live() is not CommunityPopupHandler)
            Scene.ShowPopup("CommunityPopup");
    }

    static void OnClickContact() => HelpShiftWrapper.ShowHelp();

    static void OnClickConnect() => Scene.ShowPopup(SaveYourProgressPopupHandler.PopupName, null, static result =>
    {
        // With another save the settings are gone already.
        if (result is true && PopupUtility.CurrentPopup.Live() is SettingHandler)
            Scene.CloseImmediate();
    });

    static void OnClickDisconnect()
    {
        var (message, action) = TrovaneHelper.LoggedInType == LoginBridge.TYPE.FACEBOOK
            ? ("Are you sure you want to disconnect? Your progress will be no longer saved.", "Disconnect")
            : ("Are you sure you want to sign out? Your progress will be no longer saved.", "Sign out");
        CommonTwoButtonPopup.Show("Disconnect", message, action, "Cancel", callback: static result =>
        {
            // The red button answers false.
            if (result is not false)
                return;
            // Nobody waits for the sign-out here; the buttons change when LoginManager raises
            // onSuccessLogout, which calls Redraw.
            LoginManager.SignOut().Forget();
            ToastPopup.Instance.Live()?.Show("Successfully Disconnected.");
        });
    }

    static void OnClickPrivacyPolice()
    {
        if (UmpHelper.IsUsPrivacyOptionsRequired)
            ShowUsPrivacyOptionsAsync().Forget();
        else
            QNConsentHelper.ShowOptOutAdsSetting(null);
    }

    [SkipExecTimeCheck]
    static async Task ShowUsPrivacyOptionsAsync()
    {
        if (ScreenLock.IsLock)
            return;
        // The lock lasts until the method ends, also when the form throws, and the test above
        // keeps a second tap from opening another form.
        using var screenLock = new ScreenLock();
        var result = await UmpHelper.ShowPrivacyOptionsAsync();
        if (result.status is UmpStatusType.NoInstance or UmpStatusType.UpdateError or UmpStatusType.ShowError)
            DebugWrapper.LogError($"Privacy options failed: {result.status}: {result.message}");
    }

    static void OnClickDeleteAccount() => DeleteAccountHelper.ShowDeleteAccountPopup().Forget();
}
