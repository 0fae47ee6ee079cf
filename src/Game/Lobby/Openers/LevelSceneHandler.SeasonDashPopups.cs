/*
 * Adds the seasonal dash rows to the lobby's popup registry and carries them out. The reward and
 * end rows are rebuilt in place, the start row is dropped, and a new row hands out rewards left
 * from an ended season. Evaluations and show methods read the same SeasonalDash state, so a popup
 * whose reason has gone by its turn isn't opened. Unclaimed rewards are granted from the shown
 * callback, and the outcome is corrected afterwards if that grant failed.
 */
namespace Orbolo;

// The seasonal dash: stages that were reached, what an ended season still owes, and its goodbye.
public partial class LevelSceneHandler
{
    bool isShowSeasonalEndPopup;

    [NonTryCatchable]
    void AddSeasonDashRows(List<PopupRegistration> registry)
    {
        RemoveRows(registry, nameof(ShowSeasonalDashStartPopup));
        InsertAfter(registry, "ShowDailyQuestUnclaimedPopup",
            Row(SeasonDashUnclaimedKey, PopupKind.Reward, static () => SeasonalDash.UnclaimedRewards().Count > 0,
                SeasonDashUnclaimedAsync));
        Rebuild(registry, nameof(ShowSeasonalDashRewardPopup), static _ => SeasonDashEvaluateStep(), SeasonDashStepAsync);
        Rebuild(registry, nameof(ShowSeasonalDashEndPopup), static _ => SeasonDashEvaluateEnd(), SeasonDashEndAsync);
    }

    /// <summary>
    /// The number of reached stages goes along with the season key: with three stages reached the
    /// row is Ready(key, 3), and a fourth changes the number under the same key.
    /// </summary>
    static PopupEvaluation SeasonDashEvaluateStep() => SeasonalDash.IsRewardWaiting
        ? PopupEvaluation.Ready(SeasonalDash.SeasonKeyOf(SeasonalDash.Season), SeasonalDash.ReachedStageCount())
        : PopupEvaluation.None;

    static PopupEvaluation SeasonDashEvaluateEnd() => PopupEvaluation.ReadyIf(SeasonalDash.TryGetEndedNotice(out var key, out _), key);

    /// <summary>
    /// Only a closed popup without a grant becomes a failure. A popup that didn't close keeps its
    /// own result, since nothing was promised to the player yet.
    /// </summary>
    static PopupResult SeasonDashResolveUnclaimed(PopupResult result, bool isGranted) =>
        result.IsClosed && !isGranted ? SeasonDashFailed : result;

    [NonTryCatchable]
    static async Task<PopupResult> SeasonDashStepAsync(Action? onShown)
    {
        if (!SeasonDashEvaluateStep().IsReady)
            return SeasonDashNotShown;
        var param = new SeasonalDashProgressPopupHandler.Param { mergeReachedRewards = true };
        var result = await Scene.QueueWithOutcomeAsync(SeasonalDashProgressPopupHandler.TemplateName, param, onShown);
        CurrentOverlay.Live()?.RefreshSeasonalDashBanner();
        return result;
    }

    [NonTryCatchable]
    static Task<PopupResult> SeasonDashEndAsync(Action? onShown) => QueueIf(
        SeasonalDash.TryGetEndedNotice(out _, out var season), nameof(SeasonalDashPopup),
        new SeasonalDashPopupParam(SeasonalDashPopupEnterType.END, season, isNoticeOnly: true), onShown);

    [NonTryCatchable]
    static async Task<PopupResult> SeasonDashUnclaimedAsync(Action? onShown)
    {
        // The list is read once and used for both the popup and the grant, so the player gets
        // exactly what was displayed.
        var rewards = SeasonalDash.UnclaimedRewards();
        if (rewards.Count == 0)
            return SeasonDashNotShown;
        var param = SeasonalDashProgressPopupHandler.GridRewardPopupParam(
            rewards, SeasonalDash.UnclaimedSeasonData(), "Here are your unclaimed rewards!", RewardManager.GetItemCount(Common.ITEM_COIN));
        // The shown callback sets this while the popup is up, so it has its final value when the
        // await below returns.
        var isGranted = false;
        var result = await Scene.QueueWithOutcomeAsync(
            nameof(RewardChestNewPopup), param, Marking(() => isGranted = GrantUnclaimedDash(rewards), onShown));
        return SeasonDashResolveUnclaimed(result, isGranted);
    }

    static bool GrantUnclaimedDash(List<RewardInfo> rewards)
    {
        // Stays open until the method returns, so the grant and the clearing of the unclaimed
        // rewards fall into one group of preference writes.
        using var _ = Preferences.Together();
        // On a refusal nothing is cleared, so the rewards remain unclaimed and the row stays due.
        if (!RewardManager.TryGiveRewards(TillowStatus.EARN, SeasonalDash.RewardPlace, SeasonalDash.RewardPlace, [.. rewards]))
            return false;
        // Takes no reward list, so it has to run before the unclaimed state is cleared.
        SeasonalDash.SendUnclaimedClaimLogs();
        SeasonalDash.ClearUnclaimed();
        return true;
    }
}
