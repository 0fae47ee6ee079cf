/*
 * Runs the menu that opens when the player taps another member in the team popup. A tap hands the
 * member to leaderMenu, and the buttons get him back through TakeChosen, which closes the menu
 * too. The profile opens at once, while kick, promote and demote ask first and then send their
 * request through Act. Act stops during a maintenance, locks the screen for the call, reports an
 * error and, after a success, starts a refresh that redraws the popup from the service's data.
 */
using static Orbolo.TeamKit;

namespace Orbolo;

// What the menu beside a member does.
public partial class TeamInfoPopup
{
    public void OnClickTeamMember(TeamMemberListItem row)
    {
        var member = row.MemberData;
        // A tap on the player's own row opens no menu.
        if (member.UserId == Service.MyData.UId)
            return;
        // A row in the upper half gets the menu below it, at viewLowerPos, and a row in the lower
        // half gets it above.
        var opensDown = teamMemberList.tableView.IsInUpperHalf(row.transform.Position);
        leaderMenu.Show(
            (opensDown ? row.viewLowerPos : row.viewUpperPos).Position, opensDown, member, member.TeamId != Service.MyData.TeamId);
    }

    public void OnClickViewProfile()
    {
        if (TakeChosen() is { } member)
            ShowProfile(member);
    }

    public void OnClickKick()
    {
        if (TakeChosen() is not { } member)
            return;
        var question = Question("Do you really want to kick {0} out?", member);
        var warning = Common.HighLight(
            "\n" + LocalizationHelper.GetString("The kicked user can not join your team again!"), isHardMode: false);
        Confirm($"<line-height=90%>{question}\n<line-height=70%><size=75%>{warning}</size>", "Kick!", () => OnClickKickAsync(member));
    }

    public void OnClickMakeCoLeader()
    {
        if (TakeChosen() is { } member)
            Confirm(Question("Do you really want to promote {0} to Co-leader?", member), "Promote", () => OnClickMakeCoLeaderAsync(member));
    }

    public void OnClickDemoteCoLeader()
    {
        if (TakeChosen() is { } member)
            Confirm(
                Question("Do you really want to demote {0} from Co-leader?", member), "Demote", () => OnClickDemoteCoLeaderAsync(member));
    }

    public Task<ZelqResult> OnClickKickAsync(TeamMember teamMember) => Act(nameof(OnClickKickAsync), async () =>
    {
        // Read before the request, so the ban goes to the battle that was running when the kick
        // began, whatever changes during the wait.
        var battle = TeamBattleHelper.EventDataHandler.RunningBattle;
        var result = await Service.KickMemberAsync(teamMember.UserId, teamMember.UserName);
        if (result.error == DBErrorCode.None)
            await TeamBattleHelper.EventDataHandler.MakeUserBannedAsync(battle, teamMember.UserId);
        return result;
    });

    public Task<ZelqResult> OnClickMakeCoLeaderAsync(TeamMember teamMember) =>
        Act(nameof(OnClickMakeCoLeaderAsync), () => Service.PromoteMemberAsync(teamMember.UserId));

    public Task<ZelqResult> OnClickDemoteCoLeaderAsync(TeamMember teamMember) =>
        Act(nameof(OnClickDemoteCoLeaderAsync), () => Service.DemoteMemberAsync(teamMember.UserId));

    public async Task<ZelqResult> UpdateTeamDataAndUpdateUIAsync()
    {
        // The new data must be in before ShowOwnTeam, which only copies what the service holds.
        using (LockScreen())
            await Service.UpdateMyInfoAsync().Until(Alive);
        return ShowOwnTeam();
    }

    /// <summary>A name that would just break the line is written smaller. It can't open a tag.</summary>
    public static string GetNicknameStyleString(string str)
    {
        // A name of 12 characters gets 90%, one of 13 or 14 gets 80%, and both shorter and longer
        // names keep 100%.
        var size = str.Length switch { 12 => 90, 13 or 14 => 80, _ => 100 };
        return Common.HighLight($"<size={size}%>{str.Replace('<', '‹')}</size>", isHardMode: false);
    }

    public static string GetWarningStyleString(string str) => $"<style=RedWarning>{str}</style>";

    internal static void ShowProfile(TeamMember member)
    {
        if (ProfileManager.Instance.GetUserProfileInfo(member.Common, member.UserName, member.TeamId, null, 0, member.Level) is { } profile)
            Scene.ShowPopup(nameof(ProfilePopup), new ProfilePopup.Param(profile, isMe: false));
    }

    static string Question(string key, TeamMember member) => LocalizedStringFormatter.Format(key, GetNicknameStyleString(member.UserName));

    /// <summary>Closes the menu, and answers whom it was open for.</summary>
    TeamMember? TakeChosen()
    {
        // Taken before the menu is hidden. A blank user id counts as nobody chosen, and the button
        // then does nothing more.
        var member = leaderMenu.Member;
        leaderMenu.Hide();
        return string.IsNullOrWhiteSpace(member.UserId) ? null : member;
    }

    async Task<ZelqResult> Act(string name, Func<Task<DBResult>> call)
    {
        if (await BlockIfServiceUnavailableAsync(name))
            return ZelqResult.Success;

        DBResult result;
        // The lock covers the request alone; the refresh below takes its own.
        using (LockScreen())
            result = await call();
        HandleServerError(result.error);
        // The popup may have been destroyed during the request. The refresh isn't awaited, so the
        // caller's task ends before the new data is shown.
        if (result.error == DBErrorCode.None && this != null)
            UpdateTeamDataAndUpdateUIAsync().Forget();
        return ZelqResult.Success;
    }
}
