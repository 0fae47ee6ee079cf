/*
 * Runs both races through one set of methods, with a RaceExposureSet supplying each race's keys,
 * popups and status. A finished round can be presented by a reward, a result or a progress row,
 * which share one step; the first to show it marks the session, and the others then find nothing
 * to do. That step shows the lanes, confirms with the server where needed, and ends with a card.
 * The invitation has its own row and step.
 */
using EnterType = ZelqPlatform.VantrelRace.Template.BaseRaceEnterPopup.VantrelEnterType;

namespace Orbolo;

// The two races: the result of a round, by one of three rows, and the first invitation.
public partial class LevelSceneHandler
{
    void AddRaceRows(List<PopupRegistration> registry)
    {
        RaceAddRowsFor(
            registry, raceVantrelSet, nameof(ShowVantrelRaceEndPopup), nameof(ShowVantrelRaceStartPopup),
            nameof(ShowVantrelRaceProgressForGain));
        RaceAddRowsFor(
            registry, raceStarSet, nameof(ShowStarRaceEndPopup), nameof(ShowStarRaceStartPopup), nameof(ShowStarRaceProgressForGain));
    }

    void RaceAddRowsFor(List<PopupRegistration> registry, RaceExposureSet race, string endPopup, string startPopup, string progressForGain)
    {
        // The two rows split rounds by reward: Yes for the reward lane, No for the result lane.
        // The progress row below passes null and takes either.
        ReplaceRowWith(registry, endPopup,
            ResultRow(race.RewardKey, PopupKind.Reward, _ => RaceEvaluateResult(race, isRewardRow: true), RewardPresence.Yes),
            ResultRow(race.ResultKey, PopupKind.Result, _ => RaceEvaluateResult(race, isRewardRow: false), RewardPresence.No));
        ReplaceRowWith(registry, progressForGain,
            ResultRow(
                race.CompleteKey, PopupKind.Progress, _ => RaceEvaluateComplete(race), null) with { OnConsumed = race.LowerProgressFlag });
        RemoveRows(registry, startPopup + "@queue");
        ReplaceRowWith(registry, startPopup + "@first",
            UnlockRow(race.UnlockKey, null, _ => RaceEvaluateUnlock(race), onShown => RaceShowUnlockAsync(race, onShown), RaceIsPlay)
                with { ServerBacked = true });

        PopupRegistration ResultRow(string key, PopupKind lane, Func<EntryContext, PopupEvaluation> evaluate, RewardPresence? expected) =>
            Row(key, lane, evaluate, onShown => RaceShowResultAsync(race, expected, onShown), RaceIsPlay) with { ServerBacked = true };
    }

    PopupEvaluation RaceEvaluateResult(RaceExposureSet race, bool isRewardRow) =>
        race.IsPresentedIn(exposureSession) ? PopupEvaluation.None : ResultSplit.Evaluate(race.Status, isRewardRow, race.Status.RoundKey);

    PopupEvaluation RaceEvaluateComplete(RaceExposureSet race)
    {
        var round = race.Status.RoundKey;
        // A round is also handled when the ledger holds its mark under the result key. Without a
        // runner the comparison with true gives false, so a missing ledger doesn't block the row.
        var isHandled = race.IsPresentedIn(exposureSession)
            || exposureRunner?.Ledger.TryGetSeasonMark(race.ResultKey, round, out _) == true;
        return isHandled ? PopupEvaluation.None : RaceSeasonStatus.EvaluateComplete(race.Status, round);
    }

    /// <summary>
    /// And binds tighter than or: a player who has already found the race makes the row ready even
    /// while its banner is suppressed. The step then completes the row without a popup.
    /// </summary>
    static PopupEvaluation RaceEvaluateUnlock(RaceExposureSet race) => PopupEvaluation.ReadyIf(
        RaceIsEngaged(race)
            || race.Status.CanJoinNow && !EventBannerExclusivityHelper.ShouldSuppress(EventBannerExclusivityHelper.Key.Race));

    /// <summary>The player has found the race by himself.</summary>
    static bool RaceIsEngaged(RaceExposureSet race) => race.Status.HasSeenStartThisRound || race.Status.Helper.HasLocalJoinRecord;

    static bool RaceIsPlay(PopupResult result) => IsPlay(result);

    /// <param name="expected">Whether the row is for a round with a reward; null for either.</param>
    [NonTryCatchable]
    async Task<PopupResult> RaceShowResultAsync(RaceExposureSet race, RewardPresence? expected, Action? onShown)
    {
        var status = race.Status;
        var helper = race.Status.Helper;
        // Kept in a local, so that the mark goes to the session in which this step began, even if
        // the field changes during a wait.
        var session = exposureSession;
        var reward = status.PreviousReward;
        // An unknown reward stops every row. Otherwise a null expectation takes the reward's own
        // value and so always matches, while a row expecting Yes leaves a round with No to its
        // neighbour.
        if (race.IsPresentedIn(session) || !status.HasUnseenPreviousResult || reward == RewardPresence.Unknown
            || (expected ?? reward) != reward)
            return RaceNotShown;

        var data = helper.VantrelRaceData;
        var lanes = await Scene.QueueWithOutcomeAsync(race.ProgressPopup, data, Marking(() => race.MarkPresented(session), onShown));
        if (!lanes.IsClosed)
            return lanes;
        // Fails when the service is unavailable and the popup didn't report a claimed reward, or
        // when no card follows from the result. The row then comes first on the next entry.
        if (TrovaneHelper.IsServiceUnavailable && lanes.CloseParam is not BaseRaceProgressPopup.ReturnParam { rewardClaimed: true }
            || RaceFlows.CardAfter(helper, data, lanes.CloseParam) is not { } card)
            return RaceFailed;

        if (card == EnterType.FINISH_NO_GET_REWARD)
        {
            // A round without a reward has to be confirmed before its card shows. If the player
            // has moved on meanwhile, no popup opens, not even the error notice, and the answer
            // rests on the confirmation alone.
            var isConfirmed = await helper.ConfirmAsync(default);
            if (!CanOpenAfterServerWait())
                return isConfirmed ? RaceClosed : RaceFailed;
            if (!isConfirmed)
            {
                await ServerUnavailableNotice.ShowRequestFailedAsync();
                return RaceFailed;
            }
        }
        var result = await Scene.QueueWithOutcomeAsync(race.EnterPopup, card);
        UpdateRaceBanner(helper);
        // The result has been seen by now, so the row completes even if its card never came.
        return result.IsClosed ? result : RaceClosed;
    }

    [NonTryCatchable]
    static async Task<PopupResult> RaceShowUnlockAsync(RaceExposureSet race, Action? onShown)
    {
        var helper = race.Status.Helper;
        if (RaceIsEngaged(race))
        {
            // The mark is written without a popup, since an invitation would tell this player
            // nothing new.
            RaceMarkFirstShown(race);
            return UnlockDoneWithoutShowing;
        }
        if (!race.Status.CanJoinNow || RaceFlows.YieldsItsPlace(helper.VantrelRaceData?.RankingDocument))
            return RaceNotShown;

        var result = await Scene.QueueWithOutcomeAsync(race.EnterPopup, EnterType.START, onShown);
        // An invitation that didn't close writes no mark, so it can come again.
        if (result.IsClosed)
        {
            RaceMarkFirstShown(race);
            helper.IsVantrelEnterPopup = true;
            UpdateRaceBanner(helper);
        }
        return result;
    }

    static void RaceMarkFirstShown(RaceExposureSet race)
    {
        Preferences.SetInt(race.FirstShowKey, 1);
        Preferences.Save();
    }

    internal static ZelqResult UpdateRaceBanner(IRaceHelper raceHelper)
    {
        // Without a live lobby there is no banner to redraw, which counts as success.
        if (CurrentOverlay.Live() is not { } overlay)
            return ZelqResult.Success;
        return raceHelper is VantrelRaceAdapter ? overlay.UpdateVantrelRaceBanner() : overlay.UpdateStarRaceBanner();
    }
}
