/*
 * Runs the chain of lessons, offers and event popups that follows the popup's entry.
 * ShowForcePopupsAsync awaits them one by one: booster lesson, super beam lesson, restore offer,
 * and the double ticket offer if none of these came up. Race and event popups follow unless the
 * popup stands in the level scene. The awaits of the chain are bound to Alive, because the popup
 * can be closed in the middle of it.
 */
namespace Orbolo;

// The popups that come over it unasked, one after the other. The player may press Play between any two.
partial class ReadyPopup
{
    const float RestoreOfferDelaySec = 1.5f, ForceShowBuyDoubleTicketDelaySec = 1;

    Task<ZelqResult> ShowForcePopupsAsync() => Quietly.Run(async () =>
    {
        var showedTutorial = await TryShowBoosterTutorialAsync().Until(Alive);
        // Kept in a variable because NeedFirstShow is cleared below, while the double ticket check
        // still needs the answer.
        var isSuperBoosterOpenTime = PlayerInfo.HighestClearedLevelNumber == Booster.UnlockLevel && Booster.NeedFirstShow;
        if (isSuperBoosterOpenTime)
        {
            // Cleared ahead of the lesson, so a lesson that is broken off doesn't come again.
            Booster.NeedFirstShow = false;
            await ShowSuperBeamTutorial().Until(Alive);
        }
        var showedRestorePopup = isShowSuperbeamRestoreChance && !Booster.SuperBoosterActive && Booster.NeedShowRestorePopup;
        if (showedRestorePopup)
        {
            using (new ScreenMultiLock(enableCurtain: false))
                await Wait.Seconds(RestoreOfferDelaySec, Alive);
            await OfferRestoreAsync().Until(Alive);
        }
        if (!showedTutorial && !isSuperBoosterOpenTime && !showedRestorePopup)
            await TryForceShowBuyDoubleTicketPopupAsync().Until(Alive);
        if (Scene.IsInLevelScene)
            return;

        // What the lobby would show, for a player who goes from level to level without it.
        await ShowRaceForcePopupAsync().Until(Alive);
        await ShowEventPopupsAsync().Until(Alive);
        // The scene is asked again, as it may have changed during the awaits. After a booster
        // lesson the refresh below is skipped, since Initialize would undo the choice made there.
        if (Scene.IsInLevelScene || showedTutorial)
            return;
        // The events may have given boosters.
        foreach (var cell in readyBoosters.Where(cell => cell.IsValid))
            cell.Initialize();
    });

    /// <summary>The level that unlocks a booster gives one, once.</summary>
    [SkipExecTimeCheck]
    async Task<bool> TryShowBoosterTutorialAsync()
    {
        // Level 19 finds magicbomb. A level that unlocks nothing, or a lesson that was already
        // taught, ends here.
        if (!ReadyBooster.TryGetBoosterUnlockingAt(level.levelNumber, out var type) || ReadyBooster.HasFinishedTutorial(type))
            return false;
        // Marked before the timer check, so a booster that is unlimited just now uses up its
        // lesson without a gift.
        ReadyBooster.SetFinishedTutorial(type);
        // Needs readyBoosters ordered by type, as BuildRow returns them.
        var cell = readyBoosters[(int)type];
        var id = ReadyBooster.GetItemId(type)!;
        if (cell.IsInfBoosterRunning())
            return false;

        Wallet.Gain(id, 1, null);
        Wallet.Save(false);
        TillowLogger.InventoryLog(TillowStatus.EARN, "initial", id, 1);
        // The wallet has to be filled before this, as Initialize reads the count from it. Select
        // follows because Initialize unselects.
        cell.Initialize();
        cell.Select();
        await WaitUntilStill();
        await Scene.ShowAsync(nameof(ReadyBoosterTutorialPopup),
            new ReadyBoosterTutorialPopup.Param(readyBoosters, tutoMasktransform.Position, type));
        return true;
    }

    /// <summary>Lessons point at places, which the popup has only when it has come in.</summary>
    [NonTryCatchable]
    async Task WaitUntilStill()
    {
        // The lock is held for .35 seconds and released on leaving the block, also when the wait
        // throws.
        using (new ScreenMultiLock(enableCurtain: false))
            await Wait.Seconds(.35f, Alive);
    }

    [SkipExecTimeCheck]
    async Task ShowSuperBeamTutorial()
    {
        await WaitUntilStill();
        var headline = LocalizationHelper.GetString("Super Beam Unlocked!");
        var explanation = LocalizationHelper.GetString("Win 10 levels to charge up\nthis ultimate booster!");
        // The lesson's own button takes the place of the banner's, which is switched off for the
        // time of the lesson and comes back at the end.
        superBoosterBanner.ToggleButton(false);
        superBoosterTutoBtn.Shown(true);
        await Scene.ShowAsync(nameof(PlayTutorialPopup), new PlayTutorialPopup.Param
        {
            message = $"<material=MikadoBold_Normal_Blue_Outline_Shadow_Thin><color=#ffffff>{headline}</color></material>\n{explanation}",
            btn = superBoosterTutoBtn,
            targetObjs = [superBoosterBanner.gameObject],
            messageBoxTransform = superBoosterTutoBubble,
            isHideIndicator = true,
            isUseLocalization = false,
            isUseBgScaleUp = true,
        }).Until(Alive);
        // Not awaited: the buttons change back at once while the info popup opens.
        Scene.ShowPopup(nameof(SuperBoosterInfoPopup));
        superBoosterTutoBtn.Shown(false);
        superBoosterBanner.ToggleButton(true);
    }

    [SkipExecTimeCheck]
    async Task TryForceShowBuyDoubleTicketPopupAsync()
    {
        if (!Scene.IsInLevelScene || !DoubleTicketPopupPolicy.CanForceShowOnReadyPopup())
            return;
        using (new ScreenMultiLock(enableCurtain: false))
            await Wait.Seconds(ForceShowBuyDoubleTicketDelaySec, Alive);
        // Asked again because the scene may have changed during the second of waiting.
        if (!Scene.IsInLevelScene)
            return;
        DoubleTicketPopupPolicy.MarkForceShown();
        await doubleTicketIcon.ShowAsyncBuyDoubleTicketPopup();
    }

    [SkipExecTimeCheck]
    async Task ShowRaceForcePopupAsync()
    {
        // None yields no banner, so nothing is shown. The request is cleared after the popup,
        // whether or not there was a banner for it.
        if (RaceBanner(PlaySceneHandler.NeedToShowRaceProgressPopup).Live() is { } running)
            await running.OnClickProgressAsync();
        PlaySceneHandler.NeedToShowRaceProgressPopup = Common.EventType.None;
        if (RaceBanner(PlaySceneHandler.NeedToShowRaceStartPopup).Live() is { } starting)
            await starting.OnClickStartAsync();
        PlaySceneHandler.NeedToShowRaceStartPopup = Common.EventType.None;
    }

    [SkipExecTimeCheck]
    async Task ShowEventPopupsAsync()
    {
        var moon = ToTheMoonManager.Instance;
        // Comes from the third level scene entry of the day on, and after at least one try.
        if (moon.CanShowEnterPopup && moon.TodayToTheMoonTryCount >= 1 && ForcePopupManager.LevelSceneEnterCountToday >= 3)
            await moon.ShowToTheMoonStartPopupAsync(isForce: true);

        // The timer alone isn't enough: the dash must be open for the current season, and a reward
        // must be waiting.
        var isDashing = LocalTimerManager.IsRunning(TimerKeys.SeasonalDash) && SeasonalDash.IsOpenSeasonalDash(SeasonHelper.CurrentSeason);
        if (isDashing && SeasonalDash.CanReceiveSeasonalReward())
            await Scene.ShowAsync("SeasonalDashProgressPopup");
    }
}
