/*
 * Plays what a cleared level has earned, step by step. PlayClearedNodeCelebrationAsync and
 * MoveNavigatorToNextAsync deal with the map, and PlayGainSequenceAsync then lets the banners
 * count up. The gains stop between steps while IsClearFlowPaused holds, that is, while the player
 * is on another page or a popup is in the way. During the gains WatchTapToSpeedUpAsync runs
 * alongside and changes the global Tweens.TimeScale, which the sequence must set back to 1 at its
 * end.
 */
namespace Orbolo;

// Back from a cleared level: its node celebrates, the marker moves on and the gains fly. The popup session calls these steps in turn.
partial class LevelSceneHandler
{
    const float HurriedSpeed = 2;

    /// <summary>The gains are playing.</summary>
    bool isGetItem;

    /// <summary>The player looks elsewhere.</summary>
    public bool IsClearFlowPaused => scrollPage.DestinationIndex != HomePage || Scene.IsPopupBusy || CollectionPackInbox.IsWaitingToShow;

    /// <summary>There is a chest on the marker's way.</summary>
    public bool NeedToShowEpisodeAnimation =>
        LevelNavigatorController.Instance is { IsNeedToMove: true } navigator
            && EpisodeRewardManager.Instance.IsRewardLevel(navigator.InitialLevelNumber);

    /// <summary>
    /// Without a token source no entry is under way, so there is no flow to run.
    /// </summary>
    [NonTryCatchable]
    public Task RunClearLobbyFlowAsync(CancellationToken token) => forcePopupCts is null ? Task.CompletedTask : RunExposureFlowAsync(token);

    [NonTryCatchable]
    public async Task WaitWhileClearFlowPausedAsync(CancellationToken token)
    {
        if (IsClearFlowPaused)
            await Wait.Until(() => !IsClearFlowPaused, token);
    }

    public async Task PlayClearedNodeCelebrationAsync()
    {
        var navigator = LevelNavigatorController.Instance;
        // Celebrates only on the way back from a level that moves the marker on, and only if its
        // button still exists.
        if (IsOnWayFromLevel && navigator.IsNeedToMove && navigator.JustClearedButton.Live() is { } button)
            await button.PlayClearedCelebrationAsync();
    }

    [SkipExecTimeCheck]
    public async Task MoveNavigatorToNextAsync()
    {
        var navigator = LevelNavigatorController.Instance;
        // Without a chest on the way the marker simply moves. The rest is for the chest, where the
        // map scrolls along.
        if (!NeedToShowEpisodeAnimation)
        {
            await navigator.MoveToCurrentAsync();
            return;
        }
        // The scrolling event is off while the animation itself moves the map, and on again before
        // the player can scroll on.
        levelScrollView.RemoveOnScrollingEvent();
        await navigator.PlayRewardAnimationAsync(seconds => levelScrollView.ScrollToNormalScene(seconds));
        levelScrollView.AddOnScrollingEvent();
        // HoldCoinsBack left the chest's coins out and CatchUpWithCoins passes over the bar while
        // the chest is due. With 500 in the wallet and 50 from the chest, the bar reads 450 until
        // this line.
        CoinBar.Refresh();
    }

    [NonTryCatchable]
    public async Task PlayGainSequenceAsync(CancellationToken token)
    {
        // Level taps check this flag, and the finally block clears it on success, cancellation and
        // error alike.
        isGetItem = true;
        DailyQuestManager.SetSuppressCoinFloatAutoShow(true);
        // Linked, so the tap watcher ends with the caller's token as well as with this sequence.
        using var speedUpCts = CancellationTokenSource.CreateLinkedTokenSource(token);
        try
        {
            WatchTapToSpeedUpAsync(speedUpCts.Token).Forget();
            await WaitWhileClearFlowPausedAsync(token);
            // Read before the banner update, so that the choice below goes by what was there
            // beforehand.
            var hadCollectEventGain = CollectEventManager.GetOrangeBubbleCount > 0;
            await overlayHandler.UpdateCollectEventBanner();
            token.ThrowIfCancellationRequested();
            if (hadCollectEventGain)
                CollectionPackInbox.OpenPendingAsync("reward").Forget();
            // Gets the pause as a function, so that it can wait between one banner and the next.
            await overlayHandler.ShowSequentialBannerGainAsync(token, WaitWhileClearFlowPausedAsync, SceneParam?.DidWin == true);
            token.ThrowIfCancellationRequested();
        }
        finally
        {
            // Cancelled before the speed is reset: the watcher checks its token at the top of each
            // round, so it won't set 2 again afterwards.
            speedUpCts.Cancel();
            Tweens.TimeScale = 1;
            isGetItem = false;
            DailyQuestManager.SetSuppressCoinFloatAutoShow(false);
        }
    }

    [SkipExecTimeCheck]
    async Task WatchTapToSpeedUpAsync(CancellationToken token)
    {
        // One tap is enough: the double speed stays on until a pause sets it back to 1, and after
        // that it takes a new tap. Taps outside the content area don't count.
        while (!token.IsCancellationRequested)
        {
            if (IsClearFlowPaused)
                Tweens.TimeScale = 1;
            else if (GamepadInput.PointerDown && ScreenContentArea.ContainsScreenPoint(GamepadInput.PointerPosition))
                Tweens.TimeScale = HurriedSpeed;
            await Wait.NextFrame();
        }
    }

    /// <summary>Whether a popup follows the gain of this banner.</summary>
    public bool WillShowBannerPostGain(BannerPostGainKind kind) => kind switch
    {
        BannerPostGainKind.SeasonPass =>
            SeasonPassManager.Instance.HasClearedRewardChestTier() || SeasonPassManager.Instance.HasReachedEndlessBonusMilestone(),
        BannerPostGainKind.CoinDash => CoinDashManager.PendingAchievedStep >= 0 && !CoinDashManager.SkipIntroPopupOnce,
        BannerPostGainKind.SeasonalDash => LocalTimerManager.IsRunning(TimerKeys.SeasonalDash)
            && SeasonalDash.IsOpenSeasonalDash(SeasonHelper.CurrentSeason) && SeasonalDash.CanReceiveSeasonalReward(),
        BannerPostGainKind.BandChest => Reachability.IsOnline && TrovaneHelper.IsReady && PlaySceneHandler.NeedToShowBandChestPopup,
        BannerPostGainKind.VantrelRace => PlaySceneHandler.NeedToShowRaceProgressPopup == Common.EventType.WeekendRace,
        BannerPostGainKind.StarRace => PlaySceneHandler.NeedToShowRaceProgressPopup == Common.EventType.StarRace,
        BannerPostGainKind.League => LeagueCollectionManager.Instance.NeedToShowPopup,
        BannerPostGainKind.SeasonalRush => VantrelRushHelper.isReachTopRank,
        _ => false,
    };

    static void RefreshEventStatesForNextSession() => VantrelRushHelper.UpdateStateAsync().Forget();
}
