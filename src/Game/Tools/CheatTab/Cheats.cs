/*
 * Shared actions on the wallet, the lobby, the rankings and the account. Whatever touches the
 * lobby goes through Lobby, a cast that gives null elsewhere, so those steps are skipped on other
 * pages. Race and league submissions are started without being awaited, so a button returns at
 * once.
 */
namespace Orbolo;

/// <summary>What the "Cheat" tab and the panels do alike.</summary>
static class Cheats
{
    /// <summary>Null on any other page.</summary>
    public static LevelSceneHandler? Lobby => Scene.CurrentScene() as LevelSceneHandler;

    public static void RefreshLobby() => Lobby.Live()?.RefreshScene(LevelDataManager.Instance.LastUnlockedLevelNumber, isNoRefresh: false);

    public static void Gain(string itemId, int count)
    {
        Wallet.Gain(itemId, count);
        Wallet.Save();
    }

    /// <summary>Over the pad, which would hide it.</summary>
    public static void Toast(string message)
    {
        if (ToastPopup2.Instance.Live() is not { } toast)
            return;
        // Hidden children are searched too, as the toast may be inactive until Show. It must have
        // a canvas.
        toast.GetInChildren<Canvas>(includeInactive: true)!.Order = Flat.KeyListOrder;
        toast.Show(message, needLocalize: false);
    }

    public static void AddRacePoint()
    {
        // Relies on the order of the enum: any state after Stable submits nothing.
        if (VantrelRaceHelper.VantrelState <= VantrelRaceHelperState.Stable)
            VantrelRaceHelper.SubmitAsync().Forget();
    }

    public static void AddStarRacePoint()
    {
        if (StarRaceHelper.VantrelState <= VantrelRaceHelperState.Stable)
            StarRaceHelper.SubmitAsync(starCount: 1).Forget();
    }

    /// <summary>The submission itself is worth one point more.</summary>
    public static void SubmitLeaguePoint(int point)
    {
        // Without own league data nothing is scored, submitted or collected.
        if (VantrelLeagueHelper.GetMyData() is not { } mine)
            return;
        mine.score += point;
        SubmitLeagueStage().Forget();
        LeagueCollectionManager.Instance.TryCollectAndReceiveRewards(point + 1);
    }

    /// <summary>The device is wiped at the next start, whatever the back end answers.</summary>
    [SkipExecTimeCheck]
    public static async Task DeleteAccountAndQuit()
    {
        Preferences.SetInt(DeleteAccountHelper.AccountDeletedKey, 1);
        // Written out before the request, so the mark survives if the game ends while waiting.
        Preferences.SaveNow();
        PlaySessionLogger.SendDiscard(PlaySessionLogger.CauseAccountDeleted);
        PlaySessionSnapshotStore.Default.Delete();
        // The lock lasts as long as the request and is released before the game quits.
        using (new ScreenMultiLock())
            await TrovaneHelper.DeleteUser();
        GameLoop.Quit();
    }

    static async Task SubmitLeagueStage()
    {
        await VantrelLeagueHelper.SubmitAsync(1);
        // Checked after the wait, as the player may have left the lobby meanwhile.
        if (Lobby.Live() is { PlayButtonState: PlayButton.State.League } lobby)
            lobby.SetPlayButton(isLeagueScene: true, isForce: true);
    }
}
