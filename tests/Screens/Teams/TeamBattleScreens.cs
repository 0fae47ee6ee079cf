/*
 * Takes the team battle event through its popups on two event dates, MatchDay and CookoffDay, one
 * screen at a time. The methods with a Screen attribute mostly just pair a date with a private
 * helper; Leaving alone adds steps of its own. The helpers build on one another: Claim runs
 * OpenResult, while OpenResult and Press both run Open, so a change to Open reaches nearly all the
 * screens. Invite stands apart, beginning a player at level 31 without BeginInTeam.
 */
using ZelqPlatform.ZoziDedude.Template;

namespace Orbolo.Screens;

sealed class TeamBattleScreens : TeamPlayerJourney
{
    [Screen("team-match-invitation")] internal void MatchInvitation() => Invite(MatchDay);
    [Screen("team-cookoff-invitation")] internal void CookoffInvitation() => Invite(CookoffDay);
    [Screen("team-match", InAllShapes = true)] internal void Match() => Open(MatchDay);
    [Screen("team-cookoff", InAllShapes = true)] internal void Cookoff() => Open(CookoffDay);
    [Screen("team-match-members")] internal void MatchMembers() => Press(MatchDay, "Members");
    [Screen("team-cookoff-members")] internal void CookoffMembers() => Press(CookoffDay, "Members");
    [Screen("team-match-rules")] internal void MatchRules() => Press(MatchDay, "Info");
    [Screen("team-cookoff-rules")] internal void CookoffRules() => Press(CookoffDay, "Info");
    [Screen("team-match-milestones")] internal void Milestones() => Press(MatchDay, "All stages");
    [Screen("team-match-result")] internal void MatchResult() => OpenResult(MatchDay);
    [Screen("team-cookoff-result")] internal void CookoffResult() => OpenResult(CookoffDay);
    [Screen("team-match-reward")] internal void MatchReward() => Claim(MatchDay);
    [Screen("team-cookoff-reward")] internal void CookoffReward() => Claim(CookoffDay);

    [Screen("team-match-leaving")]
    internal void Leaving()
    {
        Open(MatchDay);
        Dismiss();
        LeaveTeamWarningPopup.TryShow(static _ => { });
        WaitFor<LeaveTeamWarningPopup>();
    }

    void Invite(string date)
    {
        Begin(new() { Level = 31, Date = date });
        Tap<TeamBattleBanner>();
        WaitFor<TeamBattleInfoPopup>();
    }

    void Open(string date)
    {
        BeginInTeam(date);
        Tap<TeamBattleBanner>();
        DismissUntil<TeamBattlePopup>();
    }

    void Press(string date, string button)
    {
        Open(date);
        Tap(button);
        Seconds(2);
    }

    /// <summary>
    /// Scores 300 points and opens the popup once while the event runs, then lets two days pass and
    /// updates the event data before the banner is tapped again. The points must come before the
    /// two days, and the update before the last tap, which opens the popup that Claim needs for its
    /// mainBtn.
    /// </summary>
    TeamBattlePopup OpenResult(string date)
    {
        Open(date);
        Dismiss();
        Await(TeamBattleHelper.EventDataHandler.AddPointAsync(300));
        Tap<TeamBattleBanner>();
        Seconds(3);
        Dismiss();
        Pass(days: 2);
        Await(TeamBattleHelper.EventDataHandler.UpdateAsync());
        Tap<TeamBattleBanner>();
        return WaitFor<TeamBattlePopup>();
    }

    void Claim(string date)
    {
        Tap(OpenResult(date).mainBtn);
        WaitFor<RewardChestNewPopup>();
        Seconds(2);
    }
}
