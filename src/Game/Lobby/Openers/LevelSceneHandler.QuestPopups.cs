/*
 * Shows the daily quests' popups and acts on what the player chose there. The row for an ended
 * season serves two cases: a notice of rewards already settled, which goes first, and rewards
 * still to be claimed. The row for the first achievement opens the main quest popup, whose close
 * value then leads the player on to a mission's event or refreshes the banner.
 */
namespace Orbolo;

// The daily quests: their first popup, a season's first achievement, and what an ended season still owes.
public partial class LevelSceneHandler
{
    [NonTryCatchable]
    void AddQuestRows(List<PopupRegistration> registry)
    {
        Rebuild(registry, nameof(ShowDailyQuestUnclaimedPopup), static () => DailyQuestManager.HasSettledNotice || HasQuestUnclaimed(),
            ShowQuestUnclaimedAsync);
        InsertAfter(registry, nameof(ShowCoinDashAchievedStepPopup), Row(QuestFirstAchievementKey, new LaneRule(
            PopupKind.Progress, HoldIfEarly: true),
            static () => DailyQuestManager.HasUnshownFirstAchievement, ShowQuestFirstAchievementAsync));
    }

    /// <summary>
    /// The order matters: the season and its rewards are asked about only once the manager is
    /// initialized.
    /// </summary>
    static bool HasQuestUnclaimed() =>
        DailyQuestManager.IsInitialized && DailyQuestManager.IsCurrentSeasonExpired()
            && DailyQuestManager.GetPendingSettlementRewards().Count > 0;

    [NonTryCatchable]
    async Task<PopupResult> ShowQuestUnclaimedAsync(Action? onShown)
    {
        // One run shows either the notice or the claim. If both are due, the claim waits for a
        // later run.
        if (DailyQuestManager.HasSettledNotice)
            return await ShowQuestSettledNoticeAsync(onShown);
        if (!HasQuestUnclaimed())
            return ExposureNotShown;

        // Rewards and coins are read before the popup opens, because claiming changes both, and
        // the flight afterwards needs the old values.
        var rewards = DailyQuestManager.GetPendingSettlementRewards();
        var coinsBefore = Wallet.GetItemCount(Common.ITEM_COIN);
        // The second argument is evaluated after the await, so it tells whether anything is still
        // owed once the popup has ended. If so, a closed result turns into a failed one, and the
        // flight below is skipped.
        var result = FailedIfOwed(
            await Scene.QueueWithOutcomeAsync(nameof(DailyQuestUnclaimedPopup), rewards, onShown), HasQuestUnclaimed());
        if (result.IsClosed)
            await DailyQuestUnclaimedPopup.FlyRewardsAsync(result.CloseParam, rewards, coinsBefore);
        return result;
    }

    [NonTryCatchable]
    async Task<PopupResult> ShowQuestSettledNoticeAsync(Action? onShown)
    {
        if (!DailyQuestManager.TryGetSettledNotice(out var rewards, out var seasonType))
            return ExposureNotShown;
        // The notice is cleared when the popup appears, so one that never came is kept for the
        // next entry.
        var result = await Scene.QueueWithOutcomeAsync(nameof(DailyQuestUnclaimedPopup), new DailyQuestUnclaimedPopup.NoticeParam(
            rewards, seasonType),
            Marking(DailyQuestManager.ClearSettledNotice, onShown));
        if (result.IsClosed)
            await DailyQuestUnclaimedPopup.FlyRewardsAsync(result.CloseParam, rewards, coinsBefore: -1);
        return result;
    }

    [NonTryCatchable]
    Task<PopupResult> ShowQuestFirstAchievementAsync(Action? onShown)
    {
        if (!DailyQuestManager.HasUnshownFirstAchievement)
            return Task.FromResult(ExposureNotShown);
        DailyQuestManager.MarkFirstAchievementShown();
        return ShowQuestUnlockNoticeAsync(onShown);
    }

    [NonTryCatchable]
    async Task<PopupResult> ShowQuestUnlockNoticeAsync(Action? onShown)
    {
        var result = await Scene.QueueWithOutcomeAsync(nameof(DailyQuestMainPopup), null, onShown);
        // Only a closed popup counts as shown and carries a choice to follow.
        if (result.IsClosed)
        {
            DailyQuestManager.MarkMainPopupShown();
            await HandleDailyQuestMainPopupResultAsync(result.CloseParam);
        }
        return result;
    }

    /// <summary>Takes the player to where the mission that he tapped is played.</summary>
    [SkipExecTimeCheck]
    public async Task HandleDailyQuestMainPopupResultAsync(object? closeResult)
    {
        // An event may end while the popup is open. Its guard then fails, no case matches and the
        // player stays in the lobby, as he does after a null or unknown value.
        switch (closeResult)
        {
            case DailyQuestMainPopup.ReturnValue.ShowReady:
                await ResolveAndOpenReadyPopupAsync();
                break;
            case DailyQuestMainPopup.ReturnValue.ShowGemDig when GemDigManager.Instance.IsEventAvailable:
                await OpenDigForQuestAsync();
                break;
            case DailyQuestMainPopup.ReturnValue.ShowTidyMart when TidyMartManager.Instance.IsEventAvailable:
                await OpenMartForQuestAsync();
                break;
            case DailyQuestMainPopup.ReturnValue.Complete:
                CurrentOverlay.Live()?.RefreshDailyQuestBanner();
                break;
        }
    }
}
