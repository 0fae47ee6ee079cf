/*
 * Brings the shared profile, the player's name and the team data into line with what the device
 * knows. On entering the lobby the profile is written if it is missing, the shared figures are
 * raised, and the name is first taken from the team and then, if still due, sent to the service.
 * RefreshTeamTabAsync loads the team for the tabs and for OnTeamServiceConnected, with
 * TeamRoot.isMyInfoValid telling them all whether that has succeeded.
 */
namespace Orbolo;

// Keeps what other players see of the player in step with the device.
partial class LevelSceneHandler
{
    const string ProfileSavedKey = "PROFILE_UPDATE_FORCE", NameCopiedKey = "PROFILE_UPDATE_NAME";

    /// <summary>Writes the profile into a shared document that lacks it.</summary>
    public ZelqResult UpdateCommonDB()
    {
        ZelqLogger.Log("LevelSceneHandler.UpdateCommonDB");
        // Skips when the document isn't ready, or when the profile was saved before and the avatar
        // key is still there. A document without that key is written again despite the mark on the
        // device.
        if (!CommonDBPrefs.IsReady || Preferences.GetInt(ProfileSavedKey) == 1 && CommonDBPrefs.HasKey(ProfileManager.AvatarKey))
            return ZelqResult.Success;
        ProfileManager.Instance.SaveData();
        Preferences.SetInt(ProfileSavedKey, 1);
        Preferences.Save();
        return ZelqResult.Success;
    }

    /// <summary>The shared figures only grow.</summary>
    public ZelqResult SyncProfileMirrorIfBehind()
    {
        if (!CommonDBPrefs.IsReady)
            return ZelqResult.Success;
        // One above the highest cleared level: with 41 cleared, 42 is shared.
        var hasChanged = RaiseShared(ProfileManager.LevelKey, PlayerInfo.HighestClearedLevelNumber + 1, absent: 0);
        // The |= evaluates its right side even when hasChanged is already true, so no figure is
        // skipped. A || would stop at the first one raised.
        hasChanged |= RaiseShared(ProfileManager.CollectStarKey, PlayerInfo.TotalStarCount, absent: 0);
        // Absent counts as -1 here, so a count of 0 is written too. With absent as 0, as for the
        // other figures, a 0 never gets stored.
        hasChanged |= RaiseShared(UserLevelData.FirstTryCountKey, UserLevelData.CountClearedOnFirstTry(), absent: -1);
        hasChanged |= RaiseShared(UserLevelData.LeagueFirstTryCountKey, UserLevelData.LeagueFirstTryCount, absent: 0);
        hasChanged |= RaiseShared(ProfileManager.LeagueTotalMedalKey, PlayerInfo.LeagueTotalMedalCount, absent: 0);
        hasChanged |= RaiseShared(ProfileManager.LeagueWonKey, PlayerInfo.LeagueWonCount, absent: 0);
        hasChanged |= RaiseShared(ProfileStreak.BestKey, ProfileStreak.Best, absent: 0);
        if (hasChanged)
            CommonDBPrefs.Save();
        return ZelqResult.Success;
    }

    static bool RaiseShared(string key, int value, int absent)
    {
        // An equal value counts as up to date, so an entry without progress writes and saves
        // nothing.
        if (CommonDBPrefs.GetInt(key, absent) >= value)
            return false;
        CommonDBPrefs.SetInt(key, value);
        return true;
    }

    /// <summary>A player without a name takes the one that the team knows. It is tried once.</summary>
    public ZelqResult UpdateMyNameFromTeamDB()
    {
        ZelqLogger.Log("LevelSceneHandler.UpdateMyNameFromTeamDB");
        if (Preferences.GetInt(NameCopiedKey) == 1)
            return ZelqResult.Success;
        // Marked before the name is looked at, so the one try is used up even if the team data
        // isn't there yet.
        Preferences.SetInt(NameCopiedKey, 1);
        Preferences.Save();
        if (string.IsNullOrWhiteSpace(ProfileManager.Instance.CachedName) && TeamDBController.Instance.MyData is { Name: { } name })
            ProfileManager.Instance.CachedName = name;
        return ZelqResult.Success;
    }

    /// <summary>Sends a name that hasn't reached the team service yet, once the player's team is known.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> UpdateMyNameIfNeedAsync()
    {
        ZelqLogger.Log("LevelSceneHandler.UpdateMyNameIfNeedAsync");
        var profile = ProfileManager.Instance;
        // Returning here leaves IsNeedUpdateNameLater as it is, so the next entry can try again.
        if (!profile.IsNeedUpdateNameLater || !Reachability.IsOnline || TrovaneHelper.IsServiceUnavailable)
            return ZelqResult.Success;
        // Also ends when the team service isn't open, since the team's data would then not arrive.
        // Alive ends the wait with the page.
        await Wait.Until(static () => TeamRoot.isMyInfoValid || !TeamDBController.Instance.IsOpen, Alive);
        await profile.ChangeMyNameAsync(profile.CachedName);
        return ZelqResult.Success;
    }

    public async Task<ZelqResult> RegisterName(string name)
    {
        ZelqLogger.Log("LevelSceneHandler.RegisterName");
        await ProfileManager.Instance.ChangeMyNameAsync(name);
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> RefreshTeamTabAsync(bool withScreenLock, bool onlyData)
    {
        ZelqLogger.Log("LevelSceneHandler.RefreshTeamTabAsync");
        // Taken before the first await, so that the finally block can tell whether the page has
        // gone in the meantime.
        var alive = Alive;
        try
        {
            if (TrovaneHelper.IsServiceUnavailable)
            {
                ZelqLogger.Log("LevelSceneHandler.RefreshTeamTabAsync : service unavailable");
                return ZelqResult.Success;
            }
            // A using on null does nothing, so without the lock the refresh just runs in the
            // background.
            using (withScreenLock ? new ScreenMultiLock("Loading...") : null)
                await teamRoot.RefreshAsync(onlyData, () => overlayHandler.Live()?.UpdateBandChestBanner());
            return ZelqResult.Success;
        }
        finally
        {
            // Runs after the early return and after an exception too: if there is still no valid
            // team info, the tab shows that it is disconnected. A page that has ended is left
            // alone.
            var wasCancelled = alive.IsCancellationRequested;
            if (!wasCancelled && !TeamRoot.isMyInfoValid)
                teamRoot.SetUIDisconnect();
        }
    }

    /// <summary>The lobby can be there before the team service is, and has then read no team.</summary>
    void OnTeamServiceConnected(bool connected)
    {
        if (!connected)
            return;
        var isOpen = TeamDBController.Instance.IsOpen;
        teamRoot.ActiveOneOfLockUIAndUnlockUI(!isOpen);
        // Whoever has gone there meanwhile waits for the list.
        teamRoot.isOnTeamTab |= isOpen && scrollPage.CurrentIndex == (int)LevelSceneMenu.TYPE.TEAM;
        // Loads only the data, without a lock, because the player may be busy elsewhere. A refresh
        // that is already running isn't doubled.
        if (!TeamRoot.isMyInfoValid && !TeamRoot.IsUpdating)
            RefreshTeamTabAsync(withScreenLock: false, onlyData: true).Forget();
    }
}
