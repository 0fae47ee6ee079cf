/*
 * Handles the popups of one event: a past season's result and rewards, the unlock, and the start.
 * Rows are judged by the season status, and the steps check it or the manager again before they
 * open anything. The unlock step ends in the start step unless the player already knows the
 * season. A result whose reward is still pending answers as failed, which puts it first in line
 * next time.
 */
namespace Orbolo;

// The popups of Ancient Pulse.
public partial class LevelSceneHandler
{
    static AncientPulseManager Pulse => AncientPulseManager.Instance;

    static AncientPulseSeasonStatus PulseStatus => AncientPulseSeasonStatus.Instance;

    static bool IsPulsePlay(PopupResult result) => IsPlay(result);

    void AddPulseRows(List<PopupRegistration> registry)
    {
        // One old row becomes two with the same step, so that a result with a reward can stand in
        // the reward lane and one without in the result lane.
        ReplaceRowWith(registry, nameof(ShowAncientPulseSeasonResult),
            Row(PulseResultRewardKey, PopupKind.Reward, _ => PulseStatus.EvaluateReward(), ShowPulseResultAsync),
            Row(PulseResultKey, PopupKind.Result, _ => PulseStatus.EvaluateResult(), ShowPulseResultAsync));
        RemoveRows(registry, nameof(ShowAncientPulseUnclaimedPopup));
        ReplaceRowWith(registry, nameof(ShowAncientPulseStartPopup),
            UnlockRow(PulseUnlockKey, PulseStartKey, _ => PulseStatus.EvaluateUnlock(), ShowPulseUnlockAsync, IsPulsePlay),
            Row(PulseStartKey, PopupKind.Start, _ => PulseStatus.EvaluateStart(), ShowPulseStartAsync, IsPulsePlay));
    }

    /// <summary>An unseen result is shown on the event's page; after a seen one only the rewards that were left.</summary>
    [NonTryCatchable]
    static async Task<PopupResult> ShowPulseResultAsync(Action? onShown)
    {
        if (PulseStatus.HasUnseenPreviousResult)
        {
            var seen = await Scene.QueueWithOutcomeAsync(nameof(AncientPulsePopup), null, onShown);
            return seen.IsClosed && Pulse.HasPendingReward ? PulseGrantFailed : seen;
        }
        if (!Pulse.NeedUnclaimedRewardPopup)
            return PulseNotShown;

        // The rewards are granted before the popup opens, which only shows the payout. With
        // nothing granted no popup comes, but the season is settled all the same.
        var result = AncientPulseUnclaimedFlow.GrantAll() is { } payout
            ? await AncientPulseUnclaimedFlow.QueuePopupAsync(payout, onShown)
            : PulseNotShown;
        AncientPulseUnclaimedFlow.SettleSeason();
        // Asked after granting and settling, so it tells what is owed now and not what was owed on
        // entry.
        return Pulse.HasPendingReward ? PulseGrantFailed : result;
    }

    [NonTryCatchable]
    static async Task<PopupResult> ShowPulseStartAsync(Action? onShown)
    {
        if (!PulseStatus.CanJoinNow)
            return PulseNotShown;
        var result = await Scene.QueueWithOutcomeAsync(nameof(AncientPulseStartPopup), true, onShown);
        // Play leads on to the event's page, whose result replaces that of the start popup. It
        // gets no onShown, because the plan has already heard of this step.
        if (IsPulsePlay(result))
            result = await Scene.QueueWithOutcomeAsync(nameof(AncientPulsePopup), true);
        CurrentOverlay.Live()?.RedrawAncientPulseBanner();
        return result;
    }

    /// <summary>
    /// A player who has joined or seen the start needs no unlock popup, so the row completes
    /// without one.
    /// </summary>
    [NonTryCatchable]
    Task<PopupResult> ShowPulseUnlockAsync(Action? onShown) =>
        IsPulseCarnivalMoonUnlockDone(
            PulseStatus.HasJoined, PulseStatus.HasSeenStartPopup, WasStartShownByFlow(PulseStartKey, PulseStatus.SeasonKey))
            ? Task.FromResult(UnlockDoneWithoutShowing)
            : ShowPulseStartAsync(onShown);
}
