namespace Orbolo;

/// <summary>What the game's screens need of the social login.</summary>
public static class LoginManager
{
    /// <summary>Tells whether the server's copy has replaced the progress on this device.</summary>
    public static event Action<bool, SyncResult>? onSuccessLogin;

    public static event Action? onSuccessLogout;

    public static bool IsLoggedIn() => TrovaneHelper.IsSocialLoggedIn;

    /// <summary>Progress, wallet and options stay on the device.</summary>
    public static async Task<ZelqResult> SignOut()
    {
        await TrovaneHelper.SocialLogout();
        onSuccessLogout?.Invoke();
        return ZelqResult.Success;
    }

    public static ZelqResult LoginSuccess(bool didOverwriteFromServer)
    {
        TellLoggedIn(didOverwriteFromServer);
        ToastPopup.Instance.Live()?.Show("Successfully Connected.");
        return ZelqResult.Success;
    }

    /// <summary>Without a word to the player, as after the login at a start.</summary>
    [NonTryCatchable]
    internal static void TellLoggedIn(bool didOverwriteFromServer)
    {
        GameStatsReporter.ReportProgress(PlayerInfo.HighestClearedLevelNumber);
        onSuccessLogin?.Invoke(didOverwriteFromServer, SyncResult.Success);
    }
}
