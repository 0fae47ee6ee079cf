/*
 * Handles the gains that a cleared level leaves waiting in LobbyBannerGainPlayer.Context.Pending.
 * They are either played banner by banner or committed without a show, and both ways go through
 * TakePendingGains, which empties the slot so that the same context isn't taken twice. The
 * remaining methods lower the managers' own marks, so that a gain passed over isn't announced
 * later.
 */
namespace Orbolo;

// What a cleared level has brought the events is shown once, or passed over when the player hurries on.
partial class LevelSceneOverlayHandler
{
    [SkipExecTimeCheck]
    public async Task<ZelqResult> UpdateCollectEventBanner()
    {
        CollectEventManager.Instance.IsNeedToUpdate = false;
        suppressCoinBarAutoUpdate = true;
        // This only looks at the pending context and leaves it in place. It has to run before
        // TakePendingGains, or the multiplier falls back to 0.
        var multiplier = LobbyBannerGainPlayer.Context.Pending?.AnimMultiplier ?? 0;
        // The ticket effect needs a living play button as its target; without one the banner is
        // updated with no target and no effect.
        if (playButton.Live()?.Get<PlayButton>().Live() is { } button)
            await collectEventBanner.UpdateAndRedraw(button.DoubleTicketTf, () => button.PlayDoubleTicketGainEffect(), multiplier);
        else
            await collectEventBanner.UpdateAndRedraw(null, null, multiplier);
        return ZelqResult.Success;
    }

    /// <param name="waitWhilePaused">Awaited before each banner's gain.</param>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowSequentialBannerGainAsync(
        CancellationToken token, Func<CancellationToken, Task>? waitWhilePaused, bool didWin)
    {
        ZelqLogger.Log("LevelSceneOverlayHandler.ShowSequentialBannerGainAsync");
        ToTheMoonManager.Instance.isNeedToUpdate = false;
        var player = TakePendingGains();
        // Quest notices are asked for with false before the banners play and with true after them;
        // a cancelled run never reaches the second call.
        DailyQuestFloatingHelper.ShowPending(false);
        try
        {
            await player.PlaySequentialAsync(token, waitWhilePaused);
            // Cancellation may come without the player throwing, so the token is tested before the
            // last wait and the guidance.
            token.ThrowIfCancellationRequested();
            if (waitWhilePaused is not null)
                await waitWhilePaused(token);
        }
        catch (OperationCanceledException)
        {
            // Being cancelled is a normal end here, as the player has moved on. The streak
            // guidance is left out and the caller still gets Success.
            return ZelqResult.Success;
        }
        ShowStreakGuidanceBanners(didWin);
        DailyQuestFloatingHelper.ShowPending(true);
        return ZelqResult.Success;
    }

    /// <summary>Commits what hasn't been shown, before the next level begins.</summary>
    public async Task<ZelqResult> ResetPendingClearGain()
    {
        ZelqLogger.Log("LevelSceneOverlayHandler.ResetPendingClearGain");
        CollectEventManager.orangeBubbleAnimCount = 0;
        CollectEventManager.Instance.IsNeedToUpdate = false;
        var moon = ToTheMoonManager.Instance;
        // The streak marks of the finished round go before the next one starts; otherwise its
        // guidance could speak of an older level.
        moon.StreakWonThisRound = moon.StreakFailedThisRound = moon.isNeedToUpdate = false;
        var carnival = CarnivalMidwayManager.Instance;
        carnival.StreakWonThisRound = carnival.StreakFailedThisRound = false;
        ShowdownLiveManager.Instance.StreakFailedThisRound = false;
        WipeUpManager.Instance.RopeBreakScore = WipeUpManager.NoRopeBreak;
        // The flush is awaited, so a caller that awaits this method begins the next level only
        // after the commits.
        await TakePendingGains().FlushAllCommitsAsync();
        return ZelqResult.Success;
    }

    LobbyBannerGainPlayer TakePendingGains()
    {
        var context = LobbyBannerGainPlayer.Context.Pending;
        // Cleared before the player is built, so a second call gets a null context rather than the
        // same gains.
        LobbyBannerGainPlayer.Context.Pending = null;
        return new(
            context, leftBannerTf, rightBannerTf, seasonPassBanner, leagueBanner, piggyBankBanner, seasonalRushBanner, starRaceBanner,
            vantrelRaceBanner, carnivalMidwayBanner, seasonalDashBanner, bandChestBanner, teamBattleBanner, gemDigBanner, tidyMartBanner,
            coinDashBanner, showdownLiveBanner, blastMineBanner, moonlitHarvestBanner, ancientPulseBanner, wipeUpBanner, mergeBanner);
    }

    /// <summary>Drops the marks of gains that wait, when no popup is open. Nothing is shown.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowEnterSceneGetItemAnims()
    {
        // With none of these marks set the method returns at once and doesn't wait for popups.
        var hasAny = BandChestManager.Instance.ShowBannerGainAnim || VantrelRaceHelper.ShowVantrelBannerGainAnim
            || SeasonPassManager.Instance.IsNeedToUpdate || SuperBoosterManager.Instance.IsNeedToUpdate
            || ToTheMoonManager.Instance.isNeedToUpdate;
        if (!hasAny)
            return ZelqResult.Success;
        // The managers' states may change during this wait, so each method below tests its own
        // state when it is called.
        await Wait.Until(static () => Scene.CurrentPopup == null, Alive);
        ShowBandChestGetKeyAnim();
        ShowVantrelRaceGetKeyAnim();
        ShowStarRaceGetKeyAnim();
        ShowSeasonPassGetKeyAnim();
        ShowToTheMoonBannerGetKeyAnim();
        return ZelqResult.Success;
    }

    public ZelqResult ShowBandChestGetKeyAnim()
    {
        // The mark is lowered only in the stable state; in another state it stays up for a later
        // call. The two races below follow the same rule.
        if (BandChestManager.Instance.managerState == BandChestManager.BandChestManagerState.Stable)
            BandChestManager.Instance.ShowBannerGainAnim = false;
        return ZelqResult.Success;
    }

    public ZelqResult ShowVantrelRaceGetKeyAnim()
    {
        if (VantrelRaceHelper.VantrelState == VantrelRaceHelperState.Stable)
            VantrelRaceHelper.ShowVantrelBannerGainAnim = false;
        return ZelqResult.Success;
    }

    public ZelqResult ShowStarRaceGetKeyAnim()
    {
        if (StarRaceHelper.VantrelState == VantrelRaceHelperState.Stable)
            StarRaceHelper.ShowVantrelBannerGainAnim = false;
        return ZelqResult.Success;
    }

    public ZelqResult ShowToTheMoonBannerGetKeyAnim()
    {
        if (ToTheMoonManager.isRunning)
            ToTheMoonManager.Instance.isNeedToUpdate = false;
        return ZelqResult.Success;
    }

    public ZelqResult ShowSeasonPassGetKeyAnim()
    {
        // The season pass must be open by both day and level, otherwise its mark is kept.
        if (SeasonPassManager.Instance is { IsAvailableDay: true, IsAvailableLevel: true } pass)
            pass.IsNeedToUpdate = false;
        return ZelqResult.Success;
    }
}
