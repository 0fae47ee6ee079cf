/*
 * Holds single-call openers for the lobby's events, most of which test whether a popup is due,
 * record that it was shown and then queue it. The records are kept on the event managers, in
 * Preferences or in fields, and some are also read by the newer rows, such as IsEndPopup of the
 * collect event. Several openers return false whatever the player does; others pass on an answer
 * from the popup or from QueueLegacyIf. Where a season must be synced or recorded, that happens
 * before or after a read on purpose, so the order matters.
 */
using static Orbolo.CollectEvent.CollectEventEnterPopup;

namespace Orbolo;

// The older popup methods of the other events. The registry takes its keys from their names, and runs steps in their place.
public partial class LevelSceneHandler
{
    [SkipExecTimeCheck]
    public async Task<bool> ShowCarnivalMidwayStartPopup(bool isFirst)
    {
        LogOpener();
        if (!CarnivalMidwaySeasonStatus.Instance.CanJoinNow || CarnivalMidwayManager.Instance.IsEnterPopup)
            return false;
        MarkCarnivalStartShown();
        await Scene.ShowAsync(nameof(CarnivalMidwayStartPopup), null, _ => CurrentOverlay.Live()?.RefreshCarnivalMidwayBanner());
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowCollectEventFirstPopup(bool isFirst)
    {
        LogOpener();
        if (!Collecting.CheckSeason() || Collecting.IsAllStepClear() || !Collecting.NeedFirstShow)
            return false;
        // Both flags change before the popup is awaited, so a call made while it is open finds
        // NeedFirstShow already false.
        Collecting.IsEnterPopup = true;
        Collecting.NeedFirstShow = false;
        // A null answer or one that isn't a bool counts as a refusal too.
        if (await Scene.QueueAsync(nameof(CollectEventEnterPopup), CollectEventEnterType.START) is not true)
        {
            ForcePopupManager.IsReadyPopupEnabled = false;
            return false;
        }
        await Scene.QueueAsync(nameof(CollectEventPopup));
        return true;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowCollectEventEndPopup(bool isFirst)
    {
        LogOpener();
        if (!Collecting.CheckSeason() || !Collecting.IsAllStepClear() || Collecting.IsEndPopup)
            return false;
        // The newer completion row tests this same flag, so either path keeps the other from
        // showing the end again.
        Collecting.IsEndPopup = true;
        return await Scene.QueueAsync(nameof(CollectEventEnterPopup), CollectEventEnterType.END) is true;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowCollectionSetRewardPopup(bool isFirst)
    {
        LogOpener();
        foreach (var setIndex in CollectionSetRewardFlow.Pending(Album))
            await Scene.QueueAsync(nameof(CollectionSetCompletePopup), setIndex);
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowCollectionRoundRewardPopup(bool isFirst)
    {
        LogOpener();
        // The claim is handed over as a callback, and the chest is built even if no reward is
        // pending; the condition below decides whether it is queued.
        var chest = CollectionRoundRewardPresentation.CreateParam(Album.round, CollectionRoundRewardFlow.Claim);
        return await QueueLegacyIf(CollectionRoundRewardFlow.IsPending(Album), nameof(RewardChestNewPopup), chest);
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowCollectionRebornPopup(bool isFirst)
    {
        LogOpener();
        // Synced first, so that the reborn check reads the album as the current time leaves it.
        CollectionSeasonFlow.Sync(TimeHelper.NowUtc);
        await CollectionRebornAsync(null);
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowCollectionEndPopup(bool isFirst)
    {
        LogOpener();
        // The sync must come before IsPending and Read, which both look at the album's end notice.
        CollectionSeasonFlow.Sync(TimeHelper.NowUtc);
        return await QueueLegacyIf(CollectionEndNotice.IsPending(Album), nameof(CollectionEndPopup), CollectionEndNotice.Read(Album));
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowCollectionStartPopup(bool isFirst)
    {
        LogOpener();
        if (CollectionSeasonFlow.Sync(out var season) == CollectionSeasonNotice.Start)
            await ShowCollectionStartAsync(season, baseDepth: 0, onShown: null);
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowToTheMoonStartPopup(bool isFirst)
    {
        LogOpener();
        var moon = ToTheMoonManager.Instance;
        var level = PlayerInfo.HighestClearedLevelNumber;
        if (level < moon.UnlockLevel || ToTheMoonManager.isRunningFail)
            return false;

        // Without a try today, only the third entry of the day counts, so entry 3 gives true and
        // entry 4 false. After a try, the daily entry limit decides instead.
        var isItsEntry = moon.TodayToTheMoonTryCount == 0
            ? ForcePopupManager.LevelSceneEnterCountToday == 3
            : ForcePopupManager.HasReachedEnterCountLimitToday;
        var needToForceOpen = isItsEntry && moon.CanShowEnterPopup;
        // The first-time call goes on once, and only at exactly the unlock level: if that were 30,
        // a player at 31 would be turned away here.
        if (isFirst)
        {
            if (moon.ShowFirstToTheMoon || level != moon.UnlockLevel)
                return false;
            moon.ShowFirstToTheMoon = true;
            Preferences.Save();
        }
        // An earlier showing blocks the popup unless this entry forces it open.
        if (moon.IsEnterPopup && !needToForceOpen)
            return false;

        moon.IsEnterPopup = true;
        // Unclaimed rewards are dealt with before the start popup opens.
        await moon.ShowToTheMoonUnClaimedReward();
        var answer = await moon.ShowToTheMoonStartPopupAsync(needToForceOpen);
        NoteMoonStart(answer);
        return answer is ToTheMoonStartPopup.ReturnParam { didPressPlay: true };
    }

    /// <summary>Opens nothing: it only closes the run of an old installation.</summary>
    [FailureText("[LevelSceneHandler] ShowToTheMoonUpdatePopup failed: {0}")]
    public Task<bool> ShowToTheMoonUpdatePopup(bool isFirst)
    {
        ToTheMoonManager.Instance.MigrateUpdateUserOnEntry();
        return Task.FromResult(false);
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowToTheMoonPrevSeasonResultPopup(bool isFirst)
    {
        LogOpener();
        await ToTheMoonManager.Instance.ShowPrevSeasonResultPopup();
        return false;
    }

    [SkipExecTimeCheck]
    public Task<bool> ShowAncientPulseSeasonResult(bool isFirst) =>
        QueueLegacyIf(PulseStatus.HasUnseenPreviousResult, nameof(AncientPulsePopup));

    /// <summary>
    /// The chain stops at the first failure: the main popup opens only if the start popup answered
    /// true, and the result is true only if both did.
    /// </summary>
    [SkipExecTimeCheck]
    public async Task<bool> ShowAncientPulseStartPopup(bool isFirst) =>
        Pulse is { IsEventAvailable: true, IsTimerRunning: true, UserData.isStartPopupShown: false }
        && await Scene.QueueAsync(nameof(AncientPulseStartPopup), true) is true
        && await Scene.QueueAsync(nameof(AncientPulsePopup), true) is true;

    [SkipExecTimeCheck]
    public async Task<bool> ShowAncientPulseUnclaimedPopup(bool isFirst)
    {
        if (Pulse.NeedUnclaimedRewardPopup)
            await AncientPulseUnclaimedFlow.ShowAsync(AncientPulseUnclaimedFlow.GrantAll());
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowDailyQuestRewardOrFirstPopup(bool isFirst)
    {
        LogOpener();
        if (!DailyQuestManager.ShouldForceShowMainPopup())
            return false;
        DailyQuestManager.MarkMainPopupShown();
        await ShowQuestUnlockNoticeAsync(onShown: null);
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowDailyQuestUnclaimedPopup(bool isFirst)
    {
        LogOpener();
        if (!DailyQuestManager.IsInitialized || !DailyQuestManager.HasPendingSettlement())
            return false;
        // A settlement with nothing to show is still granted and finalized, just without a popup.
        if (HasQuestUnclaimed())
            await ShowQuestUnclaimedAsync(onShown: null);
        else
            DailyQuestManager.GrantAndFinalizePendingSettlement();
        return false;
    }

    public Task<bool> ShowSeasonalDashRewardPopup(bool isFirst)
    {
        LogOpener();
        return QueueLegacyIf(SeasonalDash.IsRewardWaiting, SeasonalDashProgressPopupHandler.TemplateName,
            onClosed: static _ => CurrentOverlay.Live()?.RefreshSeasonalDashBanner());
    }

    public Task<bool> ShowSeasonalDashStartPopup(bool isFirst)
    {
        LogOpener();
        // Due from the day's second entry on, and not once the end popup has set
        // isShowSeasonalEndPopup.
        var isDue = SeasonalDash.CheckEnableSeasonalDash() && ForcePopupManager.LevelSceneEnterCountToday >= 2 && !isShowSeasonalEndPopup
            && SeasonalDash.HasJoined && Preferences.GetInt(SeasonalDash.SEASONALDASH_OPEN_POPUP) == 0
            && SeasonalDash.NeedToShowSeasonOpenBadge();
        var start = new SeasonalDashPopupParam(SeasonalDashPopupEnterType.START, SeasonalDash.Season, isNoticeOnly: false);
        // The preference and the season are written in the callback, not here, so a call that
        // isn't due doesn't use up the popup.
        return QueueLegacyIf(isDue, nameof(SeasonalDashPopup), start, static () =>
        {
            Preferences.SetInt(SeasonalDash.SEASONALDASH_OPEN_POPUP, 1);
            SeasonalDash.RecordSeason();
        });
    }

    public Task<bool> ShowSeasonalDashEndPopup(bool isFirst)
    {
        LogOpener();
        // Read before RecordSeason, which would otherwise replace the season to compare with. The
        // default of -1 means that none was stored.
        var previous = (SeasonType)Preferences.GetInt(SeasonalDash.SEASONALDASH_PREV, -1);
        SeasonalDash.RecordSeason();
        // A stored 1 with a current 2 goes on; a stored 2 with a current 2, or -1, ends here.
        if ((int)previous == -1 || previous == SeasonalDash.Season)
            return Task.FromResult(false);

        SeasonalDash.IsAllReceived = false;
        var hadJoined = SeasonHelper.ManagedSeasons.Contains(previous) && SeasonalDash.HasJoined;
        // A player who hadn't joined gets no end popup, so the window is closed directly.
        if (!hadJoined)
            SeasonalDash.CloseWindow();
        var end = new SeasonalDashPopupParam(SeasonalDashPopupEnterType.END, previous, isNoticeOnly: false);
        return QueueLegacyIf(hadJoined, nameof(SeasonalDashPopup), end, () => isShowSeasonalEndPopup = true);
    }

    public Task<bool> ShowShowdownLiveStartPopup(bool isFirst)
    {
        LogOpener();
        return ShowRivalRacePopup(ShowdownLiveManager.Instance);
    }

    public Task<bool> ShowMoonlitHarvestStartPopup(bool isFirst)
    {
        LogOpener();
        return ShowRivalRacePopup(MoonlitHarvestManager.Instance);
    }

    [NonTryCatchable]
    static Task<bool> ShowRivalRacePopup(RivalRaceManager race)
    {
        // TryJoinForStartPopup runs as an argument, so the join is tried before the start popup is
        // considered.
        if (race.ResolveOpenAction() != RivalRaceOpenAction.MainPopup)
            return QueueLegacyIf(TryJoinForStartPopup(race), race.StartPopupName, mark: race.MarkStartPopupShown);
        // And binds tighter than or: completed rewards open the main popup even offline, while a
        // finished season needs IsOnline as well.
        return QueueLegacyIf(race.HasCompletedAllProgressRewards || race.IsOnline && race.IsSeasonFinished, race.MainPopupName);
    }
}
