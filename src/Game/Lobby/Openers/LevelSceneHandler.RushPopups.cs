/*
 * Registers the lobby rows of the seasonal rush and shows the popups behind them. AddRushRows
 * swaps two existing rows for result, unlock and start rows, pairing an evaluation of the current
 * state with a show method that checks that state again when its turn comes. The show methods that
 * ask the server look once more, after the await, whether the lobby may still open a popup. They
 * pass on the PopupResult, whose CloseParam tells whether the player joined, pressed Play or
 * reached the end of the season. The round result and the podium both finish in
 * ShowRushSeasonEndAfter.
 */
using RushStatus = ZelqPlatform.VantrelRush.Template.SeasonalRushSeasonStatus;

namespace Orbolo;

// The seasonal rush: the result of a round, the offer of the next, and a climb onto the podium.
public partial class LevelSceneHandler
{
    /// <summary>The player hasn't gone on to a level.</summary>
    static bool IsStillInLobby => !Scene.IsInPlayScene && !Scene.IsChanging;

    static RushStatus Rush => RushStatus.Instance;

    void AddRushRows(List<PopupRegistration> registry)
    {
        // Both result rows share one show delegate, and isRewardRow only decides whether an
        // unsettled prize is checked afterwards. The round key is a lambda, so it isn't read while
        // the registry is being built.
        ReplaceRowWith(registry, nameof(ShowSeasonalRushEndPopup), ResultRows(
            RushResultRewardKey, RushResultKey, Rush, static () => Rush.PreviousRoundKey,
            (isRewardRow, onShown) => isRewardRow ? ShowRushResultRewardAsync(onShown) : ShowRushResultAsync(onShown),
            IsRushPlay, serverBacked: true));
        ReplaceRowWith(registry, nameof(ShowSeasonalRushStartPopup),
            UnlockRow(RushUnlockKey, RushStartKey, EvaluateRushUnlock, ShowRushUnlockAsync, IsRushPlay) with { ServerBacked = true },
            Row(RushStartKey, PopupKind.Start, EvaluateRushStart, ShowRushStartAsync, IsRushPlay) with { ServerBacked = true });
    }

    /// <summary>
    /// Takes the inputs of the start evaluation plus the join record, because a player who has
    /// already joined needs a different answer for the unlock than for the start.
    /// </summary>
    static PopupEvaluation EvaluateRushUnlock(EntryContext context) => RushStatus.EvaluateUnlock(
        Rush.HasJoinRecord, Rush.CanJoinNow, context.DayKey, VantrelRushHelper.LastTargetRanking,
        Rush.CurrentPeriodEndUtcTicks, RushStatus.StartOpenedSeasonKey);

    static PopupEvaluation EvaluateRushStart(EntryContext context) => RushStatus.EvaluateStart(
        Rush.CanJoinNow, context.DayKey, VantrelRushHelper.LastTargetRanking, Rush.CurrentPeriodEndUtcTicks,
        RushStatus.StartOpenedSeasonKey);

    /// <summary>
    /// Only the progress popup can return this value. That is why the start flow replaces its own
    /// result with that of the progress popup it opens after a join.
    /// </summary>
    static bool IsRushPlay(PopupResult result) => result.CloseParam is SeasonalRushProgressPopup.ReturnValue.PressedPlay;

    /// <summary>A prize that was left lying stays due.</summary>
    internal static PopupResult RushRewardOutcome(PopupResult result, bool isSettled) =>
        FailedIfOwed(result, !isSettled && !IsRushPlay(result));

    /// <summary>
    /// The await is the first argument, so DidConfirmSeason is read after the popup is done. If it
    /// isn't 1 by then and the player didn't press Play, the result is passed on as owed; with Play
    /// it isn't, even while unsettled.
    /// </summary>
    [NonTryCatchable]
    async Task<PopupResult> ShowRushResultRewardAsync(Action? onShown) =>
        RushRewardOutcome(await ShowRushResultAsync(onShown), VantrelRushHelper.DidConfirmSeason == 1);

    [NonTryCatchable]
    async Task<PopupResult> ShowRushResultAsync(Action? onShown)
    {
        if (!Rush.HasUnseenPreviousResult)
            return RushNotShown;
        // The popup needs both the ranking document and the player's own data. If either is null,
        // or the lobby may no longer open popups once the answer is in, the row ends as not shown.
        var data = await AskServer(static () => VantrelRushHelper.GetCurrentVantrelRushData());
        return MayStillOpen && data is { rankingDocument: not null, myData: not null }
            ? await ShowRushRoundEndAsync(data, onShown)
            : RushNotShown;
    }

    [NonTryCatchable]
    Task<PopupResult> ShowRushUnlockAsync(Action? onShown)
    {
        // Without an exposure plan there is no day key, so the season key stays null and the
        // decision below has to work without it.
        var seasonKey = exposureRunner is { } plan
            ? RushStatus.StartSeasonKey(plan.Context.DayKey, VantrelRushHelper.LastTargetRanking)
            : null;
        var wasShownByFlow = WasStartShownByFlow(RushStartKey, seasonKey);
        return RushStatus.ShouldEndUnlockWithoutShowing(Rush.HasJoinRecord, seasonKey, RushStatus.StartOpenedSeasonKey, wasShownByFlow)
            ? Task.FromResult(UnlockDoneWithoutShowing)
            : ShowRushStartAsync(onShown);
    }

    [NonTryCatchable]
    async Task<PopupResult> ShowRushStartAsync(Action? onShown)
    {
        // The order matters: a player who can't join costs no server call, and MayStillOpen comes
        // last because the lobby may have moved on during the await.
        if (!Rush.CanJoinNow || await VantrelRushHelper.GetTargetRankingAsync() is not { } ranking || !MayStillOpen)
            return RushNotShown;

        // The flag is set from the shown callback and not here, so a popup that is still queued
        // doesn't yet count as shown.
        var shown = Marking(static () => VantrelRushHelper.SetShowStartPopup = 1, onShown);
        var result = await Scene.QueueWithOutcomeAsync(nameof(SeasonalRushPopup), SeasonalRushPopup.Param.ToJoin(ranking), shown);
        if (result.CloseParam is SeasonalRushPopup.ReturnValue.Join)
        {
            ForcePopupManager.IsReadyPopupEnabled = false;
            var data = await VantrelRushHelper.GetCurrentVantrelRushData();
            // The ranking fetched before the popup stands in when the server gives no document, so
            // the event starts after a join even if this second request comes back empty.
            VantrelRushHelper.StartEventAfterJoin(data?.rankingDocument ?? ranking);
            if (data?.myData is null || !MayStillOpen)
                return result;
            // From here the result is the progress popup's, which lets a press of Play there reach
            // IsRushPlay.
            result = await Scene.ShowWithOutcomeAsync(nameof(SeasonalRushProgressPopup), new SeasonalRushProgressPopup.Param(data));
        }
        RushRefreshBanner();
        return result;
    }

    /// <summary>After a level that took the player onto the podium, or that outlasted its round.</summary>
    [NonTryCatchable]
    static async Task<PopupResult> ShowRushTopRankAsync(Action? onShown)
    {
        // The && binds tighter than the ||. It stops without own data, or when the top rank wasn't
        // reached and the ranking is still alive; a ranking that is over passes even without the
        // top rank.
        if (VantrelRushHelper.GetMyData() is not { } mine || !VantrelRushHelper.isReachTopRank && VantrelRushHelper.IsRankingAliveIn(mine))
            return ExposureNotShown;
        if (await VantrelRushHelper.GetCurrentVantrelRushData() is not { rankingDocument: not null, myData: not null } data
            || !IsStillInLobby)
            return ExposureNotShown;

        var result = await Scene.ShowWithOutcomeAsync(
            nameof(SeasonalRushProgressPopup), new SeasonalRushProgressPopup.Param(data), onShown);
        await ShowRushSeasonEndAfter(result);
        return result;
    }

    [NonTryCatchable]
    async Task<PopupResult> ShowRushRoundEndAsync(VantrelRushData data, Action? onShown)
    {
        var result = await Scene.QueueWithOutcomeAsync(
            nameof(SeasonalRushProgressPopup), new SeasonalRushProgressPopup.Param(data), onShown);
        // The popup may have led into a level. Then the closing popup and the banner are skipped,
        // as both belong to the lobby.
        if (!IsStillInLobby)
            return result;
        await ShowRushSeasonEndAfter(result);
        RushRefreshBanner();
        return result;
    }

    /// <summary>
    /// Anything but End gives a completed task, so callers can await this without a check. They
    /// return the ranking's result, and the outcome of the closing popup is dropped.
    /// </summary>
    static Task ShowRushSeasonEndAfter(PopupResult ranking) => ranking.CloseParam is SeasonalRushProgressPopup.ReturnValue.End
        ? Scene.ShowWithOutcomeAsync(nameof(SeasonalRushPopup), SeasonalRushPopup.Param.AtEnd())
        : Task.CompletedTask;

    void RushRefreshBanner() => this.Live()?.overlayHandler.Live()?.UpdateSeasonalRushBanner();
}
