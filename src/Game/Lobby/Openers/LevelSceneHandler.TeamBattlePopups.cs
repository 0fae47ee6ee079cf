/*
 * Places the team battle's rows in the lobby's popup registry and shows their popups. The
 * evaluations read TeamBattleStatus and answer Unknown, where they can, until it is known; the
 * show methods test the same conditions again before they open anything. Unlock and start share
 * ShowTeamBattleInfoAsync, which brackets the popup with a begin and an end call. The result may
 * need fresh server data first, and waits for the claims to run out before it judges whether a
 * reward is still owed.
 */
using ZelqPlatform.ZoziDedude.Template;

namespace Orbolo;

// The team battle: its unlock, the start of a weekend, a milestone that was reached, and the result.
public partial class LevelSceneHandler
{
    static TeamBattleSeasonStatus TeamBattleStatus => TeamBattleSeasonStatus.Instance;

    void AddTeamBattleRows(List<PopupRegistration> registry)
    {
        ReplaceRowWith(registry, nameof(ShowTeamBattleResultPopup),
            ResultRow(TeamBattleResultRewardKey, PopupKind.Reward, isRewardRow: true),
            ResultRow(TeamBattleResultKey, PopupKind.Result, isRewardRow: false));
        // Goes in by the team chest's unlock key, so the team chest rows must already be in the
        // registry.
        InsertAfter(registry, TeamChestUnlockKey,
            OnServer(UnlockRow(TeamBattleUnlockKey, TeamBattleStartKey, _ => EvaluateTeamBattleUnlock(), ShowTeamBattleUnlockAsync)));
        ReplaceRowWith(registry, nameof(ShowTeamBattleMilestonePopup),
            OnServer(
                Row(TeamBattleMilestoneKey, PopupKind.Progress, _ => EvaluateTeamBattleMilestone(TeamBattleStatus),
                    ShowTeamBattleMilestoneAsync)));
        ReplaceRowWith(registry, nameof(ShowTeamBattleStartPopup),
            OnServer(Row(TeamBattleStartKey, TeamStartRule, _ => EvaluateTeamBattleStart(TeamBattleStatus), ShowTeamBattleStartAsync)));

        // One maker for both result rows: the flag selects the half of the result in the
        // evaluation and again when the popup is shown, so the two places can't disagree.
        PopupRegistration ResultRow(string key, PopupKind lane, bool isRewardRow) => OnServer(Row(
            key, lane, _ => EvaluateTeamResult(TeamBattleStatus, TeamBattleStatus.IsKnown, isRewardRow, TeamBattleStatus.EventId),
            onShown => ShowTeamBattleResultAsync(isRewardRow, onShown)));
    }

    /// <summary>Only the start of an event has a season, so only it stands in for that season's start row.</summary>
    static PopupEvaluation EvaluateTeamBattleUnlock() => TeamBattleStatus.ScreenState switch
    {
        _ when !TeamBattleStatus.IsKnown => PopupEvaluation.Unknown,
        TeamBattleScreenState.NeedTeam or TeamBattleScreenState.NotEnoughMember => PopupEvaluation.ReadyIf(true),
        var state => PopupEvaluation.ReadyIf(TeamBattleSeasonStatus.IntroTypeOf(state) is not null, TeamBattleStatus.EventId),
    };

    static PopupEvaluation EvaluateTeamBattleStart(TeamBattleSeasonStatus status) =>
        PopupEvaluation.ReadyIf(IsTeamBattleStartDue(status), status.EventId, 0, status.CurrentPeriodEndUtcTicks);

    static PopupEvaluation EvaluateTeamBattleMilestone(TeamBattleSeasonStatus status)
    {
        // Stage 0 means that nothing is due. A stage of 2 gives a ready row with the event id and
        // 2, so the next stage is told apart from it within the same event.
        var stage = DueTeamBattleStage(status);
        return status.IsKnown ? PopupEvaluation.ReadyIf(stage > 0, status.EventId, stage) : PopupEvaluation.Unknown;
    }

    static bool IsTeamBattleStartDue(TeamBattleSeasonStatus status) =>
        status.CanJoinNow && TeamBattleHelper.CanForceShowStartPopup(status.EventId);

    /// <summary>
    /// Stages count only while the player takes part, so a pending stage isn't even looked at in
    /// other screen states.
    /// </summary>
    static int DueTeamBattleStage(TeamBattleSeasonStatus status) =>
        status is { IsKnown: true, ScreenState: TeamBattleScreenState.Participating }
            ? TeamBattleMilestone.PeekPendingForcePopupStage()
            : 0;

    /// <summary>
    /// The reward row needs Yes and the plain row No, so one result can't be due in both.
    /// </summary>
    static bool IsTeamBattleResultDue(bool isRewardRow) =>
        TeamBattleStatus.HasUnseenPreviousResult
            && TeamBattleStatus.PreviousReward == (isRewardRow ? RewardPresence.Yes : RewardPresence.No);

    [NonTryCatchable]
    async Task<PopupResult> ShowTeamBattleUnlockAsync(Action? onShown)
    {
        var status = TeamBattleStatus;
        // The evaluation reports this state as ready, yet there is no popup for it here. The
        // unlock is ended so that it doesn't hold up the flow.
        if (status is { IsKnown: true, ScreenState: TeamBattleScreenState.NotEnoughMember })
            return UnlockDoneWithoutShowing;
        if (!status.IsKnown || TeamBattleSeasonStatus.IntroTypeOf(status.ScreenState) is not { } intro)
            return TeamNotShown;
        // The invitation to find a team and the start of the event have separate seen flags, so
        // having seen one doesn't suppress the other.
        var isSeen = intro == TeamBattleInfoPopupType.NeedTeam ? status.HasSeenNeedTeamThisSeason : status.HasSeenStartThisSeason;
        // A popup already seen is shown again only if this flow was what showed it, as the start
        // row of the same event.
        return !isSeen || WasStartShownByFlow(TeamBattleStartKey, status.EventId)
            ? await ShowTeamBattleInfoAsync(intro, status.EventId, onShown)
            : UnlockDoneWithoutShowing;
    }

    [NonTryCatchable]
    static Task<PopupResult> ShowTeamBattleStartAsync(Action? onShown) => IsTeamBattleStartDue(TeamBattleStatus)
        ? ShowTeamBattleInfoAsync(TeamBattleInfoPopupType.EventStart, TeamBattleStatus.EventId, onShown)
        : Task.FromResult(TeamNotShown);

    [NonTryCatchable]
    static async Task<PopupResult> ShowTeamBattleInfoAsync(TeamBattleInfoPopupType type, string eventId, Action? onShown)
    {
        // Starts as not shown, so the finally block passes false to the end call if the queue
        // throws.
        var result = TeamNotShown;
        TeamBattleHelper.BeginForceStartPopup(eventId);
        try
        {
            // The assignment inside the return matters: the finally block runs after it and reads
            // IsClosed from the real result.
            return result = await Scene.QueueWithOutcomeAsync(
                nameof(TeamBattleInfoPopup), new TeamBattleInfoPopupParam(type, null, false), onShown);
        }
        finally
        {
            TeamBattleHelper.EndForceStartPopup(eventId, result.IsClosed);
        }
    }

    [NonTryCatchable]
    static Task<PopupResult> ShowTeamBattleMilestoneAsync(Action? onShown) =>
        QueueIf(DueTeamBattleStage(TeamBattleStatus) > 0, nameof(TeamBattlePopup), TeamBattleHelper.EventDataHandler, onShown);

    [NonTryCatchable]
    async Task<PopupResult> ShowTeamBattleResultAsync(bool isRewardRow, Action? onShown)
    {
        var handler = TeamBattleHelper.EventDataHandler;
        // Only missing team data is fetched. With the data there, the popup opens without waiting
        // for the server.
        if (TeamBattleStatus.HasUnseenPreviousResult && handler.EventData.MyTeamInfo is null)
        {
            await handler.UpdateAsync(Alive);
            if (!MayStillOpen || handler.EventData.MyTeamInfo is null)
                return TeamNotShown;
        }
        // Asked after the update, because the update can change whether there is a reward and so
        // which of the two rows is due.
        if (!IsTeamBattleResultDue(isRewardRow))
            return TeamNotShown;
        // Kept from before the popup: if a new event has taken over by the time it closes, its
        // state mustn't count as a reward owed from this one.
        var eventId = TeamBattleStatus.EventId;
        var result = await Scene.QueueWithOutcomeAsync(nameof(TeamBattlePopup), handler, onShown);
        // Without this wait a claim still on its way would look like a reward left behind, and the
        // row would be reported as failed.
        await WaitForTeamBattleClaims();
        return FailedIfOwed(result, isRewardRow && TeamBattleStatus.EventId == eventId && IsTeamBattleResultDue(isRewardRow: true));
    }

    /// <summary>
    /// Closing the result claims what is left in it, and shows it. The lobby doesn't wait for a slow server: that goes on behind it.
    /// </summary>
    [NonTryCatchable]
    async Task WaitForTeamBattleClaims()
    {
        const float LongestSilence = 1;
        // An open popup restarts the clock, so the limit applies to the time with nothing on
        // screen. If the last popup was seen at 10.4, the wait ends at 11.4 at the latest, or as
        // soon as the claims stop running.
        for (var since = Time.Now; TeamBattleRewardClaimSequence.IsRunning && Time.Now - since < LongestSilence;)
        {
            await Wait.NextFrame();
            // The lobby object can be destroyed during the frame that was awaited, and then there
            // is nothing left to wait for.
            if (this == null)
                return;
            if (Scene.CurrentPopup != null)
                since = Time.Now;
        }
    }
}
