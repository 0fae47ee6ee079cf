using System.Runtime.CompilerServices;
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
        var isHandled = race.IsPresentedIn(exposureSession)
            || exposureRunner?.Ledger.TryGetSeasonMark(race.ResultKey, round, out _) == true;
        return isHandled ? PopupEvaluation.None : RaceSeasonStatus.EvaluateComplete(race.Status, round);
    }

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
        var session = exposureSession;
        var reward = status.PreviousReward;
        if (race.IsPresentedIn(session) || !status.HasUnseenPreviousResult || reward == RewardPresence.Unknown
            || (expected ?? reward) != reward)
            return RaceNotShown;

        var data = helper.VantrelRaceData;
        var lanes = await Scene.QueueWithOutcomeAsync(race.ProgressPopup, data, Marking(() => race.MarkPresented(session), onShown));
        if (!lanes.IsClosed)
            return lanes;
        if (TrovaneHelper.IsServiceUnavailable && lanes.CloseParam is not BaseRaceProgressPopup.ReturnParam { rewardClaimed: true }
            || RaceFlows.CardAfter(helper, data, lanes.CloseParam) is not { } card)
            return RaceFailed;

        if (card == EnterType.FINISH_NO_GET_REWARD)
        {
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
        return result.IsClosed ? result : RaceClosed;
    }

    [NonTryCatchable]
    static async Task<PopupResult> RaceShowUnlockAsync(RaceExposureSet race, Action? onShown)
    {
        var helper = race.Status.Helper;
        if (RaceIsEngaged(race))
        {
            RaceMarkFirstShown(race);
            return UnlockDoneWithoutShowing;
        }
        if (!race.Status.CanJoinNow || RaceFlows.YieldsItsPlace(helper.VantrelRaceData?.RankingDocument))
            return RaceNotShown;

        var result = await Scene.QueueWithOutcomeAsync(race.EnterPopup, EnterType.START, onShown);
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

    static ZelqResult UpdateRaceBanner(IRaceHelper raceHelper)
    {
        if (CurrentOverlay.Live() is not { } overlay)
            return ZelqResult.Success;
        return raceHelper is VantrelRaceAdapter ? overlay.UpdateVantrelRaceBanner() : overlay.UpdateStarRaceBanner();
    }

    public Task<bool> ShowVantrelRaceStartPopup(bool isFirst) => ShowRaceStartPopup(raceVantrelSet, isFirst);
    public Task<bool> ShowStarRaceStartPopup(bool isFirst) => ShowRaceStartPopup(raceStarSet, isFirst);
    public Task<bool> ShowVantrelRaceEndPopup(bool isFirst) => ShowRaceEndPopup(raceVantrelSet);
    public Task<bool> ShowStarRaceEndPopup(bool isFirst) => ShowRaceEndPopup(raceStarSet);
    public Task<bool> ShowVantrelRaceProgressForGain(bool isFirst) => ShowRaceProgressForGainAsync(Common.EventType.WeekendRace);
    public Task<bool> ShowStarRaceProgressForGain(bool isFirst) => ShowRaceProgressForGainAsync(Common.EventType.StarRace);

    /// <summary>The lanes of a race that the last level has finished.</summary>
    [SkipExecTimeCheck]
    async Task<bool> ShowRaceProgressForGainAsync(Common.EventType raceType)
    {
        if (raceType != PlaySceneHandler.NeedToShowRaceProgressPopup)
            return false;
        PlaySceneHandler.NeedToShowRaceProgressPopup = Common.EventType.None;
        await overlayHandler.ShowRaceProgressPopupAsync(isVantrel: raceType == Common.EventType.WeekendRace);
        return false;
    }

    [SkipExecTimeCheck]
    static async Task<bool> ShowRaceStartPopup(RaceExposureSet race, bool isFirst, [CallerMemberName] string opener = "")
    {
        LogOpener(opener);
        var helper = race.Status.Helper;
        if (LevelDataManager.Instance.LastUnlockedLevelNumber - 1 < helper.UnlockLevel || !Reachability.IsOnline || !TrovaneHelper.IsReady
            || helper.VantrelRaceData?.RankingDocument is { } ranking && RaceFlows.YieldsItsPlace(ranking))
            return false;

        if (isFirst)
        {
            if (Preferences.GetInt(race.FirstShowKey) == 1 || PlayerInfo.HighestClearedLevelNumber != helper.UnlockLevel)
                return false;
            RaceMarkFirstShown(race);
        }
        else if (helper.VantrelState == VantrelRaceHelperState.ReEnter)
        {
            var card = helper.HasReward() ? EnterType.FINISH_GET_REWARD : EnterType.FINISH_NO_GET_REWARD;
            await Scene.QueueAsync(race.ProgressPopup, helper.VantrelRaceData);
            return await ShowRaceCardAsync(race, card);
        }

        if (helper.VantrelState != VantrelRaceHelperState.Enter || helper.IsVantrelEnterPopup || !helper.NeedToShowSeasonOpenBadge())
            return false;
        var pressedPlay = await ShowRaceCardAsync(race, EnterType.START);
        helper.IsVantrelEnterPopup = true;
        return pressedPlay;
    }

    [SkipExecTimeCheck]
    async Task<bool> ShowRaceEndPopup(RaceExposureSet race, [CallerMemberName] string opener = "")
    {
        LogOpener(opener);
        var helper = race.Status.Helper;
        var patience = exposureSession is null ? float.PositiveInfinity : RaceInitWaitSec;
        if (!helper.IsInitialized && !await BoundedWait.UntilAsync(() => helper.IsInitialized, patience, default))
            return false;
        if (!CanOpenAfterServerWait() || helper.VantrelState != VantrelRaceHelperState.EndEvent)
            return false;

        if (helper.VantrelRaceData is { } data)
            await Scene.QueueAsync(race.ProgressPopup, data);
        return await ShowRaceCardAsync(race, EnterType.END_POPUP);
    }

    /// <summary>Answers whether the player pressed Play.</summary>
    [NonTryCatchable]
    static async Task<bool> ShowRaceCardAsync(RaceExposureSet race, EnterType card)
    {
        var answer = await Scene.QueueAsync(race.EnterPopup, card);
        UpdateRaceBanner(race.Status.Helper);
        return answer is true;
    }
}
