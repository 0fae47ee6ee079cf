/*
 * Turns the player's input in the lobby into page moves and popups: back key, tabs, drags of the
 * pager, coin bar and buttons. A tab click only asks the pager to move; the work for the new page
 * is done in OnMoved, which selects the tab, holds back or releases waiting popups, and goes on to
 * EnterTab and EnterTeamTab. During a drag OnDrag prepares the page ahead, compared with the
 * resting place that OnStable records. The way into the store and the last page are kept in fields
 * between calls, so OnMoved has to use them before it overwrites them.
 */
namespace Orbolo;

// The back key, the tabs and the buttons of the top bar.
partial class LevelSceneHandler : ICoinStatusBarClickListener, IBandChestClickJoinListener, ISeasonPassBannerClickListener
{
    /// <summary>
    /// Set by a click on the coin bar, read by EnterTab for the store log, and cleared by OnMoved
    /// whichever tab was entered.
    /// </summary>
    bool isStoreTabEnterByCoinBar;
    /// <summary>
    /// Starts at -1, which is no page, so that a first move to the store counts as an entry and is
    /// logged.
    /// </summary>
    int lastMovedPageIndex = -1;

    /// <summary>Where the pager came to rest last.</summary>
    int _cachedPageIndex;

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        RefreshLobbyUiLockForFlow();
        CatchUpWithCoins();
        if (Keyboard.Down(KeyCode.Escape))
            HandleEscapeKey();
    }

    /// <summary>
    /// The first match takes the key: a collection guide swallows it, an open popup handles it
    /// itself, a popup or page in transition swallows it, and only an idle lobby asks whether to
    /// quit.
    /// </summary>
    public ZelqResult HandleEscapeKey()
    {
        if (CollectionTabGuide.IsShowing)
            return ZelqResult.Success;
        if (Scene.CurrentPopup.Live() is { } popup)
        {
            popup.TakeBackKey();
            return ZelqResult.Success;
        }
        // A press that was meant for a popup which is just coming or going doesn't ask to quit.
        return Scene.IsPopupBusy || Scene.IsChanging ? ZelqResult.Success : Scene.ShowPopup("ExitPopup", null, QuitIfConfirmed);
    }

    /// <summary>
    /// Only a boxed true quits. Null or any other answer leaves the game running.
    /// </summary>
    static void QuitIfConfirmed(object? answer)
    {
        if (answer is true)
            GameLoop.Quit();
    }

    public void OnClickMenuItem(LevelSceneMenu.TYPE type)
    {
        ZelqLogger.Log("LevelSceneHandler.OnClickMenuItem");
        // The values of TYPE double as page indices, here and in the cast back in OnMoved, so the
        // enum and the pager's pages must keep the same order.
        scrollPage.MoveTo((int)type, isOnMoveToAction: true);
    }

    void OnMoved(int index, bool instant)
    {
        ZelqLogger.Log("LevelSceneHandler.OnMoved");
        var tab = (LevelSceneMenu.TYPE)index;
        bottomMenu.Select(tab, instant);
        // Leaving home holds the popups of a session back, and coming home releases them. Without
        // a session there is nothing to release.
        if (index != HomePage)
            CancelPendingForcePopups();
        else if (exposureSession is not null)
            Scene.ReleaseForcedPopups();
        // OnUpdate does this too, but here the lock follows the new page at once.
        RefreshLobbyUiLockForFlow();
        BannerTextBubble.HideAllImmediate();

        // EnterTab reads both fields below, so they may change only after it. If the pager reports
        // the store twice in a row, lastMovedPageIndex already equals StorePage the second time
        // and no second entry is logged.
        EnterTab(tab);
        isStoreTabEnterByCoinBar = false;
        lastMovedPageIndex = index;
        // Runs on a move to any other tab, whether or not the collection was open before, so
        // OnExitTab has to bear a call without an entry.
        if (tab != LevelSceneMenu.TYPE.COLLECTION)
            collectionTab.Live()?.OnExitTab();
        // While the team service isn't open this stays false even on the team tab;
        // OnTeamServiceConnected sets the flag later if the player is still there.
        var isOnTeamTab = tab == LevelSceneMenu.TYPE.TEAM && TeamDBController.Instance.IsOpen;
        if (isOnTeamTab)
            EnterTeamTab();
        teamRoot.isOnTeamTab = isOnTeamTab;
        overlayHandler.profileBanner.Redraw();
    }

    /// <summary>The popups of a session wait for the player's return; others are given up.</summary>
    void CancelPendingForcePopups()
    {
        // Comes before the branches, so the ready popup is switched off even when there is nothing
        // to hold or clear. The entrance delay is reset only when one of the first two branches
        // was taken.
        ForcePopupManager.IsReadyPopupEnabled = false;
        if (exposureSession is not null)
            Scene.HoldForcedPopups();
        else if (forcePopupManager != null && forcePopupManager.IsSessionActive)
            Scene.ClearPopupQueue();
        else
            return;
        Scene.PendingPopupEntranceDelayMs = 0;
    }

    void EnterTab(LevelSceneMenu.TYPE tab)
    {
        switch (tab)
        {
            case LevelSceneMenu.TYPE.STORE:
                storeTab.LoadStore();
                storeTab.SetContentPosToZero();
                if (lastMovedPageIndex != StorePage)
                    StoreEnterLog.Send(isStoreTabEnterByCoinBar ? "coin" : "main");
                break;
            case LevelSceneMenu.TYPE.LEADERBOARD:
                // Not awaited: the leaderboard refreshes right away while the team data is still
                // loading.
                if (!TeamRoot.isMyInfoValid)
                    RefreshTeamTabAsync(withScreenLock: true, onlyData: false).Forget();
                leaderboardRoot.Refresh(true);
                break;
            case LevelSceneMenu.TYPE.HOME:
                overlayHandler.RefreshAllBanners();
                break;
            case LevelSceneMenu.TYPE.COLLECTION:
                collectionTab.Live()?.OnEnterTab(scrollPage);
                break;
        }
    }

    void EnterTeamTab()
    {
        if (TeamRoot.isMyInfoValid)
            teamRoot.Redraw();
        else
            RefreshTeamTabAsync(withScreenLock: true, onlyData: false).Forget();
        // Counts as seen on the first visit, even if the list is still loading, and the badge is
        // updated after the key because the key has to be set by then.
        PlayerPrefsHelper.SetBool(TeamRoot.TutorialSeenKey, true);
        teamRoot.UpdateTutorialBadge();
    }

    /// <param name="index">The page that the drag would end on.</param>
    void OnDrag(int index)
    {
        BannerTextBubble.HideAllImmediate();
        // Nothing to prepare when the drag would end at home or on the page it started from.
        // Otherwise the ready popup is switched off and the store loaded before the page arrives,
        // not first in OnMoved.
        if (index == HomePage || index == _cachedPageIndex)
            return;
        ForcePopupManager.IsReadyPopupEnabled = false;
        RefreshLobbyUiLockForFlow();
        if (index == StorePage)
            storeTab.LoadStore();
    }

    void OnEndDrag(int index)
    {
        ZelqLogger.Log("LevelSceneHandler.OnEndDrag");
        // Silent only if the drag ends on the page where the pager last rested and the pager is
        // there as well, as after a short pull that springs back.
        if (index != _cachedPageIndex || index != scrollPage.CurrentIndex)
            SoundWrapper.Play("common_button");
    }

    void OnStable() => _cachedPageIndex = scrollPage.CurrentIndex;

    void ICoinStatusBarClickListener.OnClick()
    {
        ZelqLogger.Log("LevelSceneHandler.ICoinStatusBarClickListener.OnClick");
        // With a popup open the store comes as a popup too, and is given that popup's name. On the
        // store tab the list just returns to its top.
        if (Scene.CurrentPopup.Live() is { } popup)
        {
            StoreEnterLog.Send("coin");
            Scene.ShowPopup("StorePopup", popup.GetName());
        }
        else if (IsStoreTab)
        {
            storeTab.SetContentPosToZero();
        }
        else
        {
            // Has to be set before the move, because OnMoved uses it up.
            isStoreTabEnterByCoinBar = true;
            OnClickMenuItem(LevelSceneMenu.TYPE.STORE);
        }
    }

    void IBandChestClickJoinListener.OnClick()
    {
        ZelqLogger.Log("LevelSceneHandler.IBandChestClickJoinListener.OnClick");
        OnClickMenuItem(LevelSceneMenu.TYPE.TEAM);
        Scene.CloseByNamePopup(nameof(BandChestTutorialPopup), true);
    }

    public void OnClickSettingButton()
    {
        ZelqLogger.Log("LevelSceneHandler.OnClickSettingButton");
        Scene.ShowPopup("SettingPopup");
    }

    public void OnClickDictionaryButton()
    {
        ZelqLogger.Log("LevelSceneHandler.OnClickDictionaryButton");
        Scene.ShowPopup("DictionaryPopup");
    }

    public ZelqResult OnClickSeasonPassBanner()
    {
        ZelqLogger.Log("LevelSceneHandler.OnClickSeasonPassBanner");
        if (!SeasonPassManager.Instance.IsAvailableLevel)
            return ZelqResult.Success;
        // The banner can outlast its season. Then no popup opens for the old one and the state is
        // brought up to date instead; the same check runs when the popup closes, as the timer may
        // run out while it is open.
        if (!LocalTimerManager.IsRunning(TimerKeys.SeasonPass))
            return CheckSeasonPassStateChanged();
        return Scene.ShowPopup(
            nameof(SeasonPassPopup), new SeasonPassPopup.Param { from = "levelscene_banner_click" }, _ => CheckSeasonPassStateChanged());
    }

    /// <summary>Begins the next season when this one is over.</summary>
    ZelqResult CheckSeasonPassStateChanged()
    {
        if (LocalTimerManager.IsRunning(TimerKeys.SeasonPass))
            return ZelqResult.Success;
        // Goes first, so that the banner and the queued popup come after the season's state has
        // been checked.
        SeasonPassManager.Instance.CheckTimer();
        overlayHandler.RefreshSeasonPassBanner();
        QueueSeasonPassPopup(false).Forget();
        return ZelqResult.Success;
    }

    /// <summary>Shows how keys that are left from a season are spent.</summary>
    [HotKey("ShowUpdatePopup", KeyCode.U)]
    public void ShowUpdatePopup() =>
        Scene.QueueAsync(nameof(EndlessBonusPopup), new EndlessBonusPopup.Param { IsUnclaimedBonus = true, UnclaimedKeys = 100 }).Forget();
}
