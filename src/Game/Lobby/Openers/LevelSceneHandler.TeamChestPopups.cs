/*
 * Sets up the team chest's rows and runs the popups behind them, on state held by
 * BandChestManager, TeamChestStatus and a static flag of the play scene. The result flow fetches
 * the finished event's progress, records whether a reward is left, and opens the chest only for
 * the row that matches. Unlock and start lead to the same start popup, while a player whose
 * manager isn't Stable gets the tutorial instead. TeamStartRule and EvaluateTeamResult also serve
 * the team battle, so a change to them affects both events.
 */
using ZelqPlatform.BandChest;
using static ZelqPlatform.BandChest.BandChestManager;

namespace Orbolo;

// The team chest: its unlock, the start of a week, a goal that was reached, and the result.
public partial class LevelSceneHandler
{
    /// <summary>The chest's start and the battle's form one group.</summary>
    static LaneRule TeamStartRule => (LaneRule)PopupKind.Start with { Group = TeamStartGroup };

    static BandChestManager TeamChest => BandChestManager.Instance;
    static TeamChestSeasonStatus TeamChestStatus => TeamChestSeasonStatus.Instance;

    void AddTeamChestRows(List<PopupRegistration> registry)
    {
        ReplaceRowWith(registry, nameof(ShowBandChestEndPopup),
            TeamChestResultRow(TeamChestResultRewardKey, PopupKind.Reward, isRewardRow: true),
            TeamChestResultRow(TeamChestResultKey, PopupKind.Result, isRewardRow: false));
        ReplaceRowWith(registry, "ShowBandChestStartPopup@first",
            OnServer(UnlockRow(TeamChestUnlockKey, TeamChestStartKey, _ => EvaluateTeamChestUnlock(), ShowTeamChestUnlockAsync, IsPlay)));
        // The last delegate clears the flag without showing the popup. ShowTeamChestStepAsync
        // clears it itself when it does show one.
        Rebuild(registry, nameof(ShowBandChestRewardPopup), static () =>
            PlaySceneHandler.NeedToShowBandChestPopup, ShowTeamChestStepAsync, IsPlay,
            static () => PlaySceneHandler.NeedToShowBandChestPopup = false);

        ReplaceRowWith(registry, "ShowBandChestStartPopup@queue",
            OnServer(Row(TeamChestStartKey, TeamStartRule, _ => EvaluateTeamChestStart(), ShowTeamChestStartAsync, IsPlay)));
    }

    PopupRegistration TeamChestResultRow(string key, PopupKind lane, bool isRewardRow) => OnServer(Row(
        key, lane,
        _ => EvaluateTeamResult(TeamChestStatus, TeamChestStatus.IsKnown, isRewardRow, TeamChestStatus.EventId),
        onShown => ShowTeamChestResultAsync(isRewardRow, onShown), IsPlay));

    /// <summary>
    /// An unknown status gives Unknown and not None, so data that hasn't arrived isn't taken for a
    /// result that doesn't exist.
    /// </summary>
    static PopupEvaluation EvaluateTeamResult(IEventSeasonStatus status, bool isKnown, bool isRewardRow, string? seasonKey) =>
        isKnown ? ResultSplit.Evaluate(status, isRewardRow, seasonKey) : PopupEvaluation.Unknown;

    static PopupEvaluation EvaluateTeamChestUnlock() =>
        TeamChestStatus.IsKnown
            ? PopupEvaluation.ReadyIf(TeamChestStatus.IsCurrentSeasonActive, TeamChestStatus.EventId)
            : PopupEvaluation.Unknown;

    static PopupEvaluation EvaluateTeamChestStart() =>
        PopupEvaluation.ReadyIf(IsTeamChestStartDue, TeamChestStatus.EventId, 0, TeamChestStatus.CurrentPeriodEndUtcTicks);

    static bool IsTeamChestStartDue => TeamChestStatus.CanJoinNow && TeamChest.NeedToShowSeasonOpenBadge();

    /// <summary>
    /// The ids must match, because Progress may hold another event whose rewards say nothing about
    /// this one.
    /// </summary>
    static bool HasTeamChestRewardLeft(string? eventId) => TeamChest.Progress.EventId == eventId && TeamChest.Progress.HasClaimableReward();

    static void MarkFirstBandChestShown()
    {
        Preferences.SetInt(FirstBandChestShownKey, 1);
        Preferences.Save();
    }

    [NonTryCatchable]
    async Task<PopupResult> ShowTeamChestResultAsync(bool isRewardRow, Action? onShown)
    {
        // Held for the whole method, as the awaits below leave time for the status to move on to a
        // new event.
        var finishEventId = TeamChestStatus.EventId;
        if (!TeamChestStatus.HasUnseenPreviousResult || !await TeamChest.SetTeamChestProgress(finishEventId) || !MayStillOpen)
            return TeamNotShown;
        // The fetch can succeed and still leave the progress of a different event, which mustn't
        // be shown as this result.
        if (TeamChest.Progress.EventId != finishEventId)
            return TeamNotShown;
        var isRewardLeft = HasTeamChestRewardLeft(finishEventId);
        // Recorded before the popup, so the evaluations can tell the reward row from the plain
        // one. If the reward row runs and nothing is left, QueueIf opens nothing here and the
        // result falls to the other row.
        TeamChestStatus.RecordReward(finishEventId, isRewardLeft);

        var result = await QueueIf(isRewardLeft == isRewardRow, nameof(BandChestPopup), null, onShown);
        if (!result.IsClosed)
            return result;
        // Runs only after a closed popup, and before the check at the end: what it manages to
        // claim is no longer owed, and what remains makes the reward row fail.
        await TeamChest.TryFinalizeUnclaimedRewardAsync();
        CurrentOverlay.Live()?.UpdateBandChestBanner();
        TeamChest.PreEventID = TeamChest.State.EventId;
        return FailedIfOwed(result, isRewardRow && HasTeamChestRewardLeft(finishEventId));
    }

    [NonTryCatchable]
    static async Task<PopupResult> ShowTeamChestStepAsync(Action? onShown)
    {
        if (!TeamChestSeasonStatus.IsReachable || !PlaySceneHandler.NeedToShowBandChestPopup)
            return TeamNotShown;
        // Cleared before the queue, so the same step can't ask for the popup a second time while
        // this one waits.
        PlaySceneHandler.NeedToShowBandChestPopup = false;
        var result = await Scene.QueueWithOutcomeAsync(nameof(BandChestPopup), null, onShown);
        CurrentOverlay.Live()?.UpdateBandChestBanner();
        return result;
    }

    [NonTryCatchable]
    async Task<PopupResult> ShowTeamChestUnlockAsync(Action? onShown)
    {
        if (!TeamChestStatus.IsCurrentSeasonActive)
            return TeamNotShown;
        // The badge may be gone because the start row has shown the popup in this very flow; the
        // unlock then still shows its own.
        var isDue = TeamChest.NeedToShowSeasonOpenBadge() || WasStartShownByFlow(TeamChestStartKey, TeamChestStatus.EventId);
        var result = isDue ? await ShowTeamChestUnlockPopupAsync(onShown) : UnlockDoneWithoutShowing;
        if (result.IsClosed)
            MarkFirstBandChestShown();
        return result;
    }

    /// <summary>The chest itself for a player in a team, and the invitation for one without.</summary>
    [NonTryCatchable]
    static async Task<PopupResult> ShowTeamChestUnlockPopupAsync(Action? onShown)
    {
        if (!TeamChestSeasonStatus.IsReachable)
            return TeamNotShown;
        if (TeamChest.managerState == BandChestManagerState.Stable)
            return await ShowTeamChestStartPopupAsync(onShown);
        var result = await Scene.QueueWithOutcomeAsync(nameof(BandChestTutorialPopup), null, onShown);
        // Accepting the tutorial turns the ready popup off. The close value is then dropped, so
        // that the row's IsPlay doesn't see this true.
        if (result.CloseParam is true)
            ForcePopupManager.IsReadyPopupEnabled = false;
        return new(result.Outcome, null);
    }

    [NonTryCatchable]
    static Task<PopupResult> ShowTeamChestStartAsync(Action? onShown) =>
        IsTeamChestStartDue ? ShowTeamChestStartPopupAsync(onShown) : Task.FromResult(TeamNotShown);

    [NonTryCatchable]
    static Task<PopupResult> ShowTeamChestStartPopupAsync(Action? onShown) =>
        Scene.QueueWithOutcomeAsync(nameof(BandChestPopup), new BandChestPopup.Param(ForceOpenWithStart: true), onShown);

    /// <summary>
    /// False for a missing member list, for a player who isn't in it, and for 0 points; a single
    /// point is enough.
    /// </summary>
    static bool HasGivenToTeamChest =>
        TeamChest.Progress.Members?.Find(static member =>
            member.UserId == TeamDBController.Instance.MyData.UId) is { ContributedPointCount: >= 1 };
}
