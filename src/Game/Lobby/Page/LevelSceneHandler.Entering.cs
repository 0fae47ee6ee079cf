namespace Orbolo;

// One entry, from its first step until the popups are through.
partial class LevelSceneHandler
{
    /// <summary>The popups of this entry.</summary>
    ExposureSession? exposureSession;

    /// <summary>Ends them when a level is started or the lobby is entered again.</summary>
    CancellationTokenSource? forcePopupCts;

    /// <summary>Several popups wait for the same refresh.</summary>
    Task leagueStateRefreshTask = Task.CompletedTask;

    /// <summary>The coins on the top bar may be fewer than the wallet holds.</summary>
    bool isBehindWithCoins;

    /// <summary>Since then no popup, lock or flight was on the page.</summary>
    double restingSince;

    bool isClearLobbyFlowActive;
    bool isLobbyUiLocked, isLevelNodeRaycastBlocked, isPlayAreaRaycastBlocked, isBannerIconRaycastBlocked;

    /// <summary>Popups may show on this entry.</summary>
    internal bool isShowPopup = true;

    bool IsOnWayFromLevel => SceneParam is { From: Scene.PlaySceneName, IsForcedSceneTransition: true };

    public override void OnWillEnter(object? param)
    {
        ZelqLogger.Log("LevelSceneHandler.OnWillEnter");
        TryReleaseForcePopupCts();
        forcePopupCts = new();
        Scene.ResetPopupGateSignals();
        ResetClearLobbyFlowState();
        BeginRefreshLeagueStateForThisSession();
        CameraController.SubCamera = subCamera;
        CollectionArtAtlas.EnsureLoaded();

        UpdateCommonDB();
        SyncProfileMirrorIfBehind();
        UpdateMyNameFromTeamDB();
        UpdateMyNameIfNeedAsync().Forget();

        isGetItem = false;
        isShowPopup = true;
        SceneParam = param as Param ?? new(from: null);
        var navigator = LevelNavigatorController.Instance;
        navigator.WillPlayClearedCelebration = IsOnWayFromLevel && navigator.IsNeedToMove;

        leaderboardRoot.Init();
        teamRoot.Init();
        ClearExpiredEventBadges();
        ShowCoinBar();
        overlayHandler.RedrawProfileBanner();
        // The map and the pager go by the sizes that they have in this window.
        Canvas.UpdateAll();
        RefreshScene(
            NeedToShowEpisodeAnimation ? LevelDataManager.Instance.LastUnlockedLevelNumber - 1 : SceneParam.FocusLevelNum,
            isNoRefresh: true);
        HoldCoinsBack();

        scrollPage.MoveTo(HomePage, isOnMoveToAction: false);
        bottomMenu.SetCurrentTab(LevelSceneMenu.TYPE.HOME);
        OpenCount = SessionTime.Date < DateTimeWrapper.Today ? 1 : OpenCount + 1;
        SessionTime = DateTimeWrapper.Now;
        LevelCachingManager.Instance.CachingNextLevelAsync(NeedToFocusOnLeagueScene()).Forget();
        layerManager!.InitializeLayers();
    }

    public override void OnDidEnter(object? param)
    {
        ZelqLogger.Log("LevelSceneHandler.OnDidEnter");
        base.OnDidEnter(param);
        if (DeepLinkLevelHelper.HasLevelParam())
            HandleDeepLinkAsync().Forget();
        else if (!Define.IsMacOSStandalone || !CustomRemoteSolverHelper.DefaultRun())
            DoEnterSceneEvent().Forget();
    }

    public override void OnWillLeave()
    {
        ZelqLogger.Log("LevelSceneHandler.OnWillLeave");
        ClearScene();
        ConnectionStepLogHelper.SendLeaveMainScene();
    }

    /// <summary>The lists of the tabs go back into their pools. The map keeps its rows until the page has faded out.</summary>
    public ZelqResult ClearScene()
    {
        ZelqLogger.Log("LevelSceneHandler.ClearScene");
        overlayHandler.OnClearScene();
        leaderboardRoot.Abandon();
        teamRoot.Abandon();
        return ZelqResult.Success;
    }

    public override void OnDidLeave()
    {
        levelScrollView.OnClearScene();
        CommonOptimizer.Clear();
        SpriteCacheWrapper.RemoveSpriteCacheScriptable(SpriteCacheWrapper.LevelSceneSpriteCacheScriptableName, withUnload: false);
        isFirstEnter = false;
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> DoEnterSceneEvent()
    {
        ZelqLogger.Log("LevelSceneHandler.DoEnterSceneEvent");
        var alive = Alive;
        try
        {
            if (Scene.CurrentPopup != null)
                await Wait.Until(static () => Scene.CurrentPopup == null, alive);
            await RunClearLobbyFlowAsync(alive);
            alive.ThrowIfCancellationRequested();
            if (NeedToMoveToLeagueScene && IsOnStage)
            {
                NeedToMoveToLeagueScene = false;
                await MoveToLeagueScene(2, showTutorial: true);
            }
            RefreshBottomMenuAlert();
            if (overlayHandler != null && !Scene.IsChanging)
                overlayHandler.StartAncientPulseMatchGuide();
        }
        catch (OperationCanceledException)
        {
            // The player has gone on.
        }
        finally
        {
            isGetItem = false;
        }
        return ZelqResult.Success;
    }

    public ZelqResult TryReleaseForcePopupCts()
    {
        ZelqLogger.Log("LevelSceneHandler.TryReleaseForcePopupCts");
        return CtsHelper.TryRelease(ref forcePopupCts);
    }

    /// <summary>Ends what is left of the entry before, and switches all input on.</summary>
    public void ResetClearLobbyFlowState()
    {
        isClearLobbyFlowActive = false;
        overlayHandler.Live()?.StopAncientPulseMatchGuide();
        EndExposureSession(exposureSession);
        forcePopupManager.Live()?.ResetSessionStateOnEnter();
        // The switches pass over what they take to be on already.
        isLobbyUiLocked = isLevelNodeRaycastBlocked = isPlayAreaRaycastBlocked = isBannerIconRaycastBlocked = true;
        SetLobbyUiInteractable(true);
        SetGameplayRaycastEnabled(true);
        scrollPage.Live()?.ResetState();
    }

    public void BeginRefreshLeagueStateForThisSession() =>
        leagueStateRefreshTask = VantrelLeagueHelper.UpdateStateAsync(forceUpdate: false, default);

    /// <summary>The banners set the dots again that are still due.</summary>
    public ZelqResult ClearExpiredEventBadges()
    {
        ZelqLogger.Log("LevelSceneHandler.ClearExpiredEventBadges");
        BadgeManager.Instance.ClearAllBadge(BadgeTypeImpl.RedDot, "EventTab");
        BadgeManager.Instance.UpdateAllBadges();
        return ZelqResult.Success;
    }

    public void SetGameplayRaycastEnabled(bool enabled) => SetGameplayRaycastEnabled(enabled, enabled, enabled);

    [CalledPerFrame]
    static void SetOwnedRaycaster(UiRaycaster? raycaster, ref bool blocked, bool enabled)
    {
        if (blocked == !enabled)
            return;
        blocked = !enabled;
        if (raycaster != null)
            raycaster.Enabled = enabled;
    }

    void ShowCoinBar()
    {
        CoinBar.gameObject.SetActive(true);
        CoinBar.SetInteractable(true);
    }

    /// <summary>
    /// Many popups count the coins that they give on a bar of their own. Once the last one is
    /// gone and nothing flies any more, the page's bar shows them too.
    /// </summary>
    [CalledPerFrame]
    void CatchUpWithCoins()
    {
        const double Rest = .4;
        var isBusy = Scene.CurrentPopup != null || Scene.IsPopupBusy || Scene.IsChanging || ScreenLock.IsLock || ScreenMultiLock.IsLock;
        if (isBusy || CoinBar.IsInFlight)
        {
            isBehindWithCoins = true;
            restingSince = Time.Unscaled;
        }
        if (!isBehindWithCoins || Time.Unscaled - restingSince < Rest)
            return;
        isBehindWithCoins = false;
        if (!NeedToShowEpisodeAnimation)
            CoinBar.Refresh();
    }

    /// <summary>The chest on the marker's way and the collect event have paid already, but the player hasn't seen it yet.</summary>
    void HoldCoinsBack()
    {
        var chest = NeedToShowEpisodeAnimation
            ? EpisodeRewardManager.Instance.TryGetRewards(PlayerInfo.HighestClearedLevelNumber)
            : null;
        var coins = CollectEventManager.Instance.RewardsToShow().Concat(chest ?? [])
            .Where(static reward => reward.ItemId == Common.ITEM_COIN)
            .Sum(static reward => reward.Count);
        CoinBar.SetCoinText(Math.Max(0, Wallet.GetItemCount(Common.ITEM_COIN) - coins));
    }
}
