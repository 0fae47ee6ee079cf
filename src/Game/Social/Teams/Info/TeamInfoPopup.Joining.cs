/*
 * Joins the team shown in the popup or takes the player out of his own. Joining first checks what
 * is known locally, then waits for the player's own data under a screen lock and asks the service
 * last. Leaving asks for consent, through LeaveTeamWarningPopup or else Confirm, and either way
 * ends in OnClickLeaveAsync. The leaving methods are static and use the service's state, not this
 * popup's.
 */
using static Orbolo.TeamKit;
using static ZelqPlatform.BandChest.BandChestManager;

namespace Orbolo;

// Joining and leaving.
public partial class TeamInfoPopup
{
    const float TabReadyWithinSeconds = 5;

    public void OnClickJoin() => WithName(() => JoinTeamAsync().Forget());

    public void OnClickPending() => Toast(Pending);

    [SkipExecTimeCheck]
    public async Task<ZelqResult> JoinTeamAsync()
    {
        // With a required level of 50, a highest cleared level of 49 is refused and 50 is let
        // through.
        if (PlayerInfo.HighestClearedLevelNumber < teamInfo.MinLevel)
            return Refuse(LevelTooLow);
        // Without a member list the comparison is false, so the team isn't refused as full here.
        if (teamInfo.Members?.Count >= teamInfo.MaxMemberCount)
            return Refuse(TeamIsFull);
        if (await BlockIfServiceUnavailableAsync(nameof(JoinTeamAsync)))
            return ZelqResult.Success;

        // Held until the method returns, so it also covers the wait, the score and the chest
        // check.
        using var locked = LockScreen();
        // The checks below read the player's own data, which may still be loading.
        await WaitForInitMyTeamAsync();
        if (!TeamRoot.isMyInfoValid)
            return Refuse(UnstableNetwork);
        if (!string.IsNullOrEmpty(Service.MyData.TeamId))
            return Refuse("Please leave your team first.");

        // Awaited, so the score update has ended before the join is sent.
        await TeamRoot.UpdateMyScoreAsync();
        var error = (await Service.JoinTeamAsync(teamId, whereOpen)).error;
        // No error doesn't yet mean membership: the team may have become a pending one. That case
        // is turned into PendingJoinRequest, so HandleServerError deals with it like the real
        // errors.
        if (error == DBErrorCode.None && !Service.IsPendingTeamId(teamId))
            Scene.CloseImmediate(JOIN_TYPE.JOIN);
        else
            HandleServerError(error == DBErrorCode.None ? DBErrorCode.PendingJoinRequest : error);
        await ShowEndedChest();
        return ZelqResult.Success;
    }

    /// <summary>
    /// Waits at most 5 seconds and only logs a timeout, so a caller has to check for itself whether
    /// the data is valid.
    /// </summary>
    public static async Task WaitForInitMyTeamAsync()
    {
        if (!await Deadline.Until(static () => !TeamRoot.IsUpdating, TabReadyWithinSeconds))
            ZelqLogger.Log("TeamInfoPopup.UpdatePopupAsync::wait !TeamRoot.IsUpdating timeout");
    }

    public void OnClickLeave()
    {
        var isWarned = LeaveTeamWarningPopup.TryShow(static leaves =>
        {
            if (leaves is true)
                OnClickLeaveAsync().Forget();
        });
        // Asked only if the warning popup wasn't shown, so the player gets one question and not
        // two.
        if (!isWarned)
            Confirm(LocalizationHelper.GetString("Do you really want to leave your team?")!, "Leave", OnClickLeaveAsync);
    }

    public static async Task<ZelqResult> OnClickLeaveAsync()
    {
        if (await BlockIfServiceUnavailableAsync(nameof(OnClickLeaveAsync)))
            return ZelqResult.Success;

        DBResult result;
        using (LockScreen())
        {
            // Fetched before LeaveTeamAsync, so that MakeUserBannedAsync gets the battle that ran
            // while the player was still in the team. It is null if he hasn't seen the leaderboard
            // this season.
            var battle = TeamBattleHelper.HasSeenLeaderboardThisSeason ? TeamBattleHelper.EventDataHandler.RunningBattle : null;
            result = await Service.LeaveTeamAsync();
            if (result.error == DBErrorCode.None)
                await TeamBattleHelper.EventDataHandler.MakeUserBannedAsync(battle, TeamBattleHelper.MyUserId);
        }
        // An earlier try may have taken him out.
        if (result.error != DBErrorCode.None && Service.HasTeam())
        {
            HandleServerError(result.error);
            return ZelqResult.Success;
        }

        // Also reached after an error, provided the player has no team any more.
        BandChestManager.Instance.LastPopupPoint = 0;
        BandChestManager.Instance.IsForcePopup = false;
        Scene.CloseImmediate(JOIN_TYPE.NONE);
        return ZelqResult.Success;
    }

    static async Task ShowEndedChest()
    {
        var chest = BandChestManager.Instance;
        if (await chest.UpdateBandChestManagerState() != BandChestManagerState.EndEvent)
            return;
        chest.IsForcePopup = true;
        // The state is Stable while the chest popup is open; its closing callback sets EndEvent
        // again.
        chest.currentManagerState = BandChestManagerState.Stable;
        Scene.ShowPopup(nameof(BandChestPopup), null, _ => chest.currentManagerState = BandChestManagerState.EndEvent);
    }

    static ZelqResult Refuse(string why)
    {
        Toast(why);
        return ZelqResult.Success;
    }

    /// <summary>The red button does it.</summary>
    /// <param name="message">In the player's language already.</param>
    static void Confirm(string message, string action, Func<Task> act) => CommonTwoButtonPopup.Show(
        LocalizationHelper.GetString("Are you sure?")!, message, action, "Cancel", handleClickOutside: false, needLocalize: false,
        isCancelled =>
        {
            // Only an explicit false acts. A popup closed without an answer counts as a no.
            if (isCancelled is false)
                act().Forget();
        });
}
