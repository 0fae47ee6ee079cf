/*
 * Swaps the generic Wipe Up entries in the lobby's popup registry for rows that pair an evaluation
 * with a method that shows the popup. The evaluation decides whether a row is due, and the show
 * method tests the state again when its turn comes, since that may have changed in between. Main
 * and reward popups go through QueueWipeUpAsync, which checks the event timer and redraws the
 * banner once the popup's outcome is known.
 */
namespace Orbolo;

// The popups of Wipe Up.
public partial class LevelSceneHandler
{
    static WipeUpManager WipeUp => WipeUpManager.Instance;

    void AddWipeUpRows(List<PopupRegistration> registry)
    {
        var status = WipeUpSeasonStatus.Instance;
        ReplaceRowWith(registry, nameof(ShowWipeUpClosedClaimPopup),
            Row(WipeUpUnclaimedKey, PopupKind.Reward, _ => ResultSplit.Evaluate(status, true, status.SeasonId), ShowWipeUpUnclaimedAsync));
        ReplaceRowWith(registry, nameof(ShowWipeUpAchievedStepPopup),
            Row(WipeUpStepKey, PopupKind.Progress, _ => EvaluateWipeUpStep(),
                ShowWipeUpStepAsync) with { OnConsumed = WipeUp.ClearPendingForcedViewStep });
        // One old row becomes two: the unlock row is given the start row's key as well, because
        // both end in the same start popup.
        ReplaceRowWith(registry, nameof(ShowWipeUpStartPopup),
            UnlockRow(WipeUpUnlockKey, WipeUpStartKey, _ => status.EvaluateUnlock(), ShowWipeUpUnlockAsync),
            Row(WipeUpStartKey, PopupKind.Start, _ => status.EvaluateStart(), ShowWipeUpStartAsync));
    }

    /// <summary>
    /// The plan notes a floor before its view has come, and passes it over from then on. Wipe Up knows whether the view was seen:
    /// one that was cut short comes again, without a season for which the plan could remember it.
    /// </summary>
    PopupEvaluation EvaluateWipeUpStep()
    {
        var due = WipeUpSeasonStatus.Instance.EvaluateStep();
        // Without a runner the comparison is with null and so false, which leaves the step as it
        // was evaluated. With progress 5 noted, a step at 5 loses its season key, while one at 6
        // keeps it.
        var isNoted = exposureRunner?.Ledger.GetProgress(WipeUpStepKey, due.SeasonKey) >= due.Point;
        return isNoted ? due with { SeasonKey = null } : due;
    }

    [NonTryCatchable]
    static async Task<PopupResult> QueueWipeUpAsync(string popup, object? param, Action? onShown)
    {
        var result = await Scene.QueueWithOutcomeAsync(popup, param, onShown);
        WipeUp.CheckTimer(); // unclaimed rewards may have held up a new season
        CurrentOverlay.Live()?.RedrawWipeUpBanner();
        return result;
    }

    [NonTryCatchable]
    static async Task<PopupResult> ShowWipeUpStartAsync(Action? onShown)
    {
        var result = await QueueIf(WipeUpSeasonStatus.Instance.CanJoinNow, nameof(WipeUpStartPopup), null, onShown);
        // Only a closed popup answered with play leads on to the main popup. The caller still gets
        // the start popup's result, not that of the main popup.
        if (result.IsClosed && IsPlay(result))
            await QueueWipeUpAsync(nameof(WipeUpMainPopup), WipeUpMainPopup.Forced, null);
        return result;
    }

    [NonTryCatchable]
    Task<PopupResult> ShowWipeUpUnlockAsync(Action? onShown)
    {
        var status = WipeUpSeasonStatus.Instance;
        if (!status.IsRoundOpen)
            return Task.FromResult(WipeUpNotShown);
        // A player who is engaged already, or to whom the flow has shown the start popup this
        // season, counts as done and sees nothing.
        return status.IsEngaged(WasStartShownByFlow(WipeUpStartKey, status.SeasonId))
            ? Task.FromResult(UnlockDoneWithoutShowing)
            : ShowWipeUpStartAsync(onShown);
    }

    [NonTryCatchable]
    async Task<PopupResult> ShowWipeUpStepAsync(Action? onShown)
    {
        // A pending step of null or 0 fails the pattern, so step is at least 1 from here on.
        if (WipeUpSeasonStatus.Instance.UnseenPendingStep is not (>= 1 and var step) || exposureSession is not { } session)
            return WipeUpNotShown;
        if (BannerTextBubble.AnyVisible)
        {
            await Wait.Until(() => !BannerTextBubble.AnyVisible || !session.IsAlive);
            // The wait also ends when the session dies, and the player may have moved on
            // meanwhile, so permission to open is asked for after it.
            if (!session.CanAutoOpen(true))
                return WipeUpNotShown;
        }
        // It stays due until it has come.
        return await QueueWipeUpAsync(nameof(WipeUpMainPopup), WipeUpMainPopup.Forced, Marking(() =>
        {
            // Both marks are handed over with the shown callback, so a popup that never appears
            // leaves the step pending.
            WipeUp.ClearPendingForcedViewStep();
            WipeUp.MarkForcedViewShown(step);
        }, onShown));
    }

    [NonTryCatchable]
    static async Task<PopupResult> ShowWipeUpUnclaimedAsync(Action? onShown)
    {
        // The closing view goes before the claim, and this call ends with it. Rewards still
        // unclaimed afterwards are passed to FailedIfOwed along with the result.
        if (WipeUp.NeedClosedForceView)
        {
            var result = await QueueWipeUpAsync(
                nameof(WipeUpMainPopup), WipeUpMainPopup.Forced, Marking(WipeUp.MarkClosedForceViewShown, onShown));
            return FailedIfOwed(result, WipeUp.HasUnclaimedAfterEnd);
        }
        if (!WipeUp.NeedUnclaimedForceView)
            return WipeUpNotShown;
        // The claim is made and saved before the reward popup is queued, so the popup only
        // presents what was claimed. A null or empty claim counts as unfinished.
        return WipeUp.ClaimAllAvailableRewards(saveImmediately: true) is { Length: > 0 } rewards
            ? await QueueWipeUpAsync(
                nameof(RewardChestNewPopup), WipeUpRewardPopup.CommonPopupParam(rewards, WipeUpRewardPopup.Kind.Unclaimed), onShown)
            : WipeUpUnfinished;
    }
}
