/*
 * Redraws the home tab and offers parts of that work on their own. RefreshScene goes from the
 * season to the welcome bubble and the overlay, then settles once whether the league or the level
 * list is in focus, and uses that answer for both the play button and the scroll view. The badges
 * come last. The remaining methods are smaller entry points, some of which only pass the call on
 * to the overlay or the bottom menu.
 */
namespace Orbolo;

// The home tab is drawn anew.
partial class LevelSceneHandler
{
    const int MilestoneFrameLevel = 10_000;
    const string MilestoneFrame = "frame_milestone10000";

    /// <param name="isNoRefresh">The season has just been worked out.</param>
    public ZelqResult RefreshScene(int focusLevelNumber, bool isNoRefresh)
    {
        ZelqLogger.Log("LevelSceneHandler.RefreshScene");
        // Comes before all drawing, so that the steps below work with the current season.
        if (!isNoRefresh)
            SeasonHelper.InitOrRefresh();
        CheckWelcomeback();
        BootEventInitializer.Run();
        // True only for a player who comes from the play page with a win; without a scene
        // parameter it is false.
        overlayHandler.Redraw(didWin: SceneParam is { From: Scene.PlaySceneName, DidWin: true });

        var isLeague = NeedToFocusOnLeagueScene();
        SetPlayButton(isLeague, isForce: true);
        RefreshTableView(focusLevelNumber, isLeague);
        overlayHandler.UpdateLeagueBanner(needHandlingToLoadScene: true);
        // Not awaited: the team data may arrive after this method has returned, and a failure
        // there doesn't change its result.
        RefreshTeamTabAsync(withScreenLock: false, onlyData: true).Forget();
        GainMilestoneFrameIfEligible();

        ZelqLogger.Log("LevelSceneHandler.RefreshScene::Called BadgeManager.Instance.UpdateAllBadges");
        BadgeManager.Instance.UpdateAllBadges();
        return ZelqResult.Success;
    }

    /// <param name="isForce">Draws it also when it has that look already.</param>
    public ZelqResult SetPlayButton(bool isLeagueScene, bool isForce)
    {
        // Without isForce the button is touched only when the look has to change. Asking for the
        // normal look while the state is already something other than League does nothing.
        if (isLeagueScene && (isForce || PlayButtonState != PlayButton.State.League))
            playButton.SetLeague();
        else if (!isLeagueScene && (isForce || PlayButtonState == PlayButton.State.League))
            playButton.Set();
        return ZelqResult.Success;
    }

    /// <summary>
    /// On the first entry the league is chosen if the player has reached the last level, later if
    /// the last game was a league one. If the league part isn't loaded, neither counts.
    /// </summary>
    public bool NeedToFocusOnLeagueScene() =>
        levelScrollView.IsLeagueSceneLoaded && (isFirstEnter ? PlayerInfo.IsMaxLevel : VantrelLeagueHelper.WasLastGameModeLeague);

    public ZelqResult RefreshTableView(int levelNumber, bool focusOnLeague)
    {
        ZelqLogger.Log("LevelSceneHandler.GoToLevel");
        return focusOnLeague ? levelScrollView.RefreshTableViewFocusOnLeague() : levelScrollView.RefreshTableView(levelNumber);
    }

    /// <summary>Shows the extra moves of a player who was away, once the popup has told of them.</summary>
    public ZelqResult CheckWelcomeback()
    {
        ZelqLogger.Log("LevelSceneHandler.CheckWelcomeback");
        if (Define.IsCheatBuild && Preferences.GetInt("IGNOREWELCOMEBACKCHEAT") == 1)
            WelcomeBackHelper.NotConnectedDay = 0;
        var days = WelcomeBackHelper.NotConnectedDay;
        var isShown = days >= 1 && WelcomeBackHelper.ShowPopup == 0;
        // Called for both outcomes, so a bubble left from an earlier refresh is hidden again. With
        // 3 days away and ShowPopup at 0 it appears and reads "+3".
        overlayHandler.WelcomebackBubble.SetActive(isShown);
        if (!isShown)
            return ZelqResult.Success;
        overlayHandler.WelcomebackBubbleCount.Text = $"+{days}";
        return overlayHandler.SetLocationWelcomebackBubble();
    }

    public ZelqResult GainMilestoneFrameIfEligible()
    {
        // Owning the frame already ends the method, which makes it harmless to call on every
        // refresh: the reward is given once.
        if (PlayerInfo.HighestClearedLevelNumber < MilestoneFrameLevel || Wallet.GetItemCount(MilestoneFrame) >= 1)
            return ZelqResult.Success;
        RewardManager.GiveRewards(TillowStatus.EARN, "levelScene", "episodeReward", new RewardInfo(MilestoneFrame, 1));
        ProfileManager.SetRedDotForGetFrame();
        return ZelqResult.Success;
    }

    public ZelqResult HideOverlay(bool withBottom)
    {
        ZelqLogger.Log("LevelSceneHandler.HideOverlay");
        return overlayHandler.HideOverlay(withBottom);
    }

    public void RefreshBottomMenuAlert()
    {
        ZelqLogger.Log("LevelSceneHandler.RefreshBottomMenuAlert");
        // Ignored on the play page and during a scene change, so callers needn't check for these
        // themselves.
        if (!Scene.IsInPlayScene && !Scene.IsChanging)
            bottomMenu.RefreshBottomMenuAlert();
    }

    /// <summary>
    /// Redraws the bundle banners alone, without the season and list work of RefreshScene.
    /// </summary>
    public ZelqResult RightBundleBanners()
    {
        ZelqLogger.Log("LevelSceneHandler.RightBundleBanners");
        return overlayHandler.RedrawBundleBanners();
    }
}
