/*
 * Leads the player through deleting his account: online and service checks, confirmation, the
 * server's deletion, then a closing popup and the end of the game. ProcessDeleteAccount leaves a
 * flag in the preferences, and WipeIfDeleted finds it at the next start and clears the device.
 */
namespace Orbolo;

/// <summary>Deletes the account on the back end and ends the game; the next start wipes what is left on the device.</summary>
public static class DeleteAccountHelper
{
    internal const string AccountDeletedKey = "ACCOUNT_DELETED";

    /// <summary>
    /// Success comes back on each path, also when the player declines or the deletion fails, so a
    /// caller can't tell from it whether the account is gone.
    /// </summary>
    [SkipExecTimeCheck]
    public static async Task<ZelqResult> ShowDeleteAccountPopup()
    {
        if (!AlertPopupHandler.CheckOnline())
            return ZelqResult.Success;
        if (TrovaneHelper.IsServiceUnavailable)
        {
            ZelqLogger.Log("DeleteAccountHelper.ShowDeleteAccountPopup : service unavailable");
            ServerUnavailableNotice.ShowMaintenanceToast();
            return ZelqResult.Success;
        }
        if (!await AccountDeletionHelper.Show())
            return ZelqResult.Success;

        ErrorReason outcome;
        // The lock spans only the server call and is released before either popup opens.
        using (new ScreenMultiLock("Loading..."))
            outcome = await ProcessDeleteAccount();
        if (!outcome.isOk)
        {
            await AccountDeletionHelper.ShowFailPopup(outcome);
            return ZelqResult.Success;
        }
        await AccountDeletionHelper.ShowCompleteAndQuitPopup();
        GameLoop.Quit();
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public static async Task<ErrorReason> ProcessDeleteAccount()
    {
        if (!TrovaneHelper.IsReady)
            return new(false, "trovane not connected");
        // A refusal returns before anything local is touched, so progress on the device stays as
        // it was.
        if (await TrovaneHelper.DeleteUser() is { isOk: false } refusal)
            return refusal;

        // Set only once the server has agreed, and saved at once, so the wipe still happens if the
        // game ends before the closing popup.
        Preferences.SetInt(AccountDeletedKey, 1);
        Preferences.SaveNow();
        PlaySessionLogger.SendDiscard(PlaySessionLogger.CauseAccountDeleted);
        PlaySessionSnapshotStore.Default.Delete();
        // Only an Apple login hands over a token, null if it has no bridge; other logins give an
        // empty string.
        var token = TrovaneHelper.LoggedInType == LoginBridge.TYPE.APPLE
            ? TrovaneHelper.GetLoginBridge(LoginBridge.TYPE.APPLE)?.GetAccessToken()
            : "";
        AnalyticsHelper.LogAccountDeleteSucceed(token);
        return ErrorReason.Ok;
    }

    /// <summary>Before anything reads the preferences.</summary>
    [Startup(StartupPhase.SubsystemRegistration)]
    internal static void WipeIfDeleted() => CheckAccountDeletion();

    public static ZelqResult CheckAccountDeletion()
    {
        if (Preferences.GetInt(AccountDeletedKey) != 0)
            WipeDevice();
        return ZelqResult.Success;
    }

    /// <summary>Nothing of the old player stays, nor do his notifications come.</summary>
    internal static void WipeDevice()
    {
        Alarm.AllUnregister();
        // This also clears the store that holds the deletion flag.
        Preferences.Wipe();
        PlaySessionSnapshotStore.Default.Delete();
    }
}
