/*
 * Checks the rules of the team battle by tables of cases, without playing one: who sees the team's
 * prize, which screen a mix of obstacles leads to, which milestone opens its popup and how a
 * notice names its theme. Apart from the first, which builds the popup's top from a template, the
 * tests call static functions with plain values.
 */
using ZelqPlatform.ZoziDedude.Template;
using static ZelqPlatform.ZoziDedude.Template.TeamBattleEventState;
using Shown = ZelqPlatform.ZoziDedude.Template.TeamBattleScreenState;

namespace Orbolo.Tests;

public class TeamBattleRuleTests : GameTest
{
    [Theory]
    [InlineData(false, 0, true)]
    [InlineData(true, 1, true)]
    [InlineData(true, 0, false)]
    public void After_the_battle_the_team_s_prize_is_shown_only_to_who_brought_a_point(bool isOver, int points, bool showsPrize)
    {
        var top = Templates.Create("top_cookoff", GameObject.Rect("Popup").rect)!.Get<TeamBattlePopupTop>()!;
        // The popup's top takes a shown score board as the sign that the battle is over, so this
        // is how the case sets it.
        top.scoreBoardRoot.SetActive(isOver);
        top.SetMyTeamRankAndReward(
            new() { MyTeamInfo = new() { rank = 1 }, MyInfo = new() { point = points }, TeamRewardInfo = new() { [1] = [new()] } },
            isTeamTab: true);
        Assert.Equal(showsPrize, !top.unrankedRewardHolder.ActiveSelf);
    }

    /// <summary>
    /// The facts are words searched for in one text, and an empty text means that nothing is in the
    /// way. Maintenance outweighs the lock, and the lock outweighs being offline. A late date stops
    /// a teamless player but not one who has joined.
    /// </summary>
    [Theory]
    [InlineData(OpenButNotJoined, "", Shown.NotJoined)]
    [InlineData(OpenButNotJoined, "teamless", Shown.NeedTeam)]
    [InlineData(OpenButNotJoined, "few", Shown.NotEnoughMember)]
    [InlineData(OpenButNotJoined, "teamless late", Shown.NoSchedule)]
    [InlineData(OpenAndJoined, "few late", Shown.Participating)]
    [InlineData(OpenAndJoined, "offline", Shown.Offline)]
    [InlineData(OpenAndJoined, "locked offline", Shown.Locked)]
    [InlineData(OpenAndJoined, "locked maintenance", Shown.NoSchedule)]
    [InlineData(NotOpen, "locked", Shown.NoSchedule)]
    [InlineData(HasUnrewardedEvent, "teamless owed", Shown.EndedUnclaimed)]
    [InlineData(HasUnrewardedEvent, "", Shown.EndedClaimed)]
    public void The_weightiest_obstacle_decides_what_is_shown(TeamBattleEventState state, string facts, Shown shown)
    {
        var context = new TeamBattleContext(
            Unlocked: !facts.Contains("locked"), Online: !facts.Contains("offline"), state, HasTeam: !facts.Contains("teamless"),
            HasEnoughMember: !facts.Contains("few"), HasReceivableReward: facts.Contains("owed"), JoinClosed: facts.Contains("late"),
            ServiceUnavailable: facts.Contains("maintenance"));
        Assert.Equal(shown, TeamBattleFsm.Evaluate(context));
    }

    /// <summary>
    /// Stage n is bit n - 1 of the claimed mask. 0b10_0010_0010 has stages 2, 6 and 10 claimed, so
    /// with 10 reached the answer is 9. Stage 1 isn't marked, and 0 means no popup.
    /// </summary>
    [Theory]
    [InlineData(9, 0b00_0010_0010, 9)]
    [InlineData(9, 0b01_0010_0010, 0)]
    [InlineData(10, 0b10_0010_0010, 9)]
    [InlineData(1, 0, 0)]
    public void The_highest_unclaimed_of_the_marked_stages_opens_the_popup(int reached, int claimed, int stage) =>
        Assert.Equal(stage, TeamBattleMilestone.PendingForcePopupStage(reached, claimed));

    /// <summary>
    /// Here 0 is the cookoff, even as text with blanks around it. 1.9 and a missing id both give
    /// the match.
    /// </summary>
    [Theory]
    [InlineData("""{"eventId":0}""", TeamBattleTheme.TeamCookoff)]
    [InlineData("""{"eventId":" 0 "}""", TeamBattleTheme.TeamCookoff)]
    [InlineData("""{"eventId":1.9}""", TeamBattleTheme.TeamMatch)]
    [InlineData("{}", TeamBattleTheme.TeamMatch)]
    public void A_notice_names_its_theme_by_a_code_that_runs_the_other_way(string extra, TeamBattleTheme theme) =>
        Assert.Equal(theme, TeamBattleThemeExtension.ParseExtra(extra));
}
