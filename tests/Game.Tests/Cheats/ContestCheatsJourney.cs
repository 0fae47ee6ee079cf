/*
 * Enters each contest as a player would, adds points with the cheat panel and looks for them after
 * a restart. Every test goes through PressAndRestart, which gives each press time to be sent
 * before the game starts anew. A contest has to be joined first where it asks for a name or a
 * start.
 */
namespace Orbolo.Tests;

/// <summary>The points of the contests' cheats reach the server: they are read back after a restart.</summary>
public class ContestCheatsJourney : DeveloperJourney
{
    [Fact]
    public void Derby_points_join_the_week_and_add_up()
    {
        Begin(new() { IsDeveloper = true, Level = 45 });
        OpenPanel("위클리더비");
        Enter(Row("ScoreToUpload"), "7");
        PressAndRestart("스코어 업로드", "스코어 업로드");
        Await(WeeklyDerbyManager.Instance.RefreshAsync());
        // The 7 typed once is uploaded by two presses, and 7 + 7 = 14 shows that the second adds
        // to the first instead of replacing it.
        Assert.Equal(14, WeeklyDerbyManager.MyScoreOf(WeeklyDerbyManager.Instance.Current));
    }

    [Fact]
    public void Rush_points()
    {
        Begin(new() { IsDeveloper = true, Level = 200, Date = "2027-03-24 12:00" });
        Tap<SeasonalRushBanner>();
        Tap(WaitFor<SeasonalRushPopup>().btnPlay);
        GiveName();
        Seconds(3);
        Dismiss();
        OpenPanel("서버이벤트");
        PressAndRestart("시즈널러시 +100");
        Assert.Equal(100, VantrelRushHelper.GetMyData()!.score);
    }

    [Fact]
    public void League_points()
    {
        Begin(new() { IsDeveloper = true, Level = 1000 });
        WinLevel();
        // The milestone chest of level 1000 comes before the league's popup, so it is waited for
        // and claimed first.
        DismissUntil(() => Sees("You cleared 1000 levels!"), "no milestone chest");
        Seconds(2);
        Tap("Claim");
        Tap(DismissUntil<LeagueJoinPopup>().bottomButton);
        Seconds(4);
        Dismiss();
        // The player may have points already, so the gain is measured from here and not from zero.
        var before = VantrelLeagueHelper.GetMyData()!.score;
        OpenPanel("서버이벤트");
        PressAndRestart("챔피언스리그 +100");
        Assert.Equal(before + 100, VantrelLeagueHelper.GetMyData()!.score);
    }

    [Fact]
    public void Race_points()
    {
        Begin(new() { IsDeveloper = true, Level = 60, Date = "2026-03-13 09:00" });
        Tap<VantrelRaceSceneBanner>();
        WaitFor<BaseRaceEnterPopup>();
        Tap("Start");
        GiveName();
        Seconds(3);
        Dismiss();
        OpenPanel("서버이벤트");
        PressAndRestart("주말레이스 +1", "주말레이스 +1");
        Tap<VantrelRaceSceneBanner>();
        WaitFor<VantrelRaceProgressPopup>();
        Seconds(3);
        // Two presses of +1 must show as progress 2 on the first lane.
        Assert.Equal(2, Active<VantrelRaceUserInfo>().Single(static racer => racer.gameObject.Name == "Lane 1").CurrentProgressLevel);
    }

    /// <summary>
    /// Presses the buttons in turn; naming one twice presses it twice. What opens after the restart
    /// is dismissed, so the caller finds the lobby free.
    /// </summary>
    void PressAndRestart(params string[] buttons)
    {
        foreach (var button in buttons)
        {
            Tap(button);
            Seconds(3);
        }
        Restart();
        Seconds(3);
        Dismiss();
    }
}
