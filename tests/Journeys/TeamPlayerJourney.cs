namespace Orbolo.Journeys;

/// <summary>The ways of a player among the teams.</summary>
public abstract class TeamPlayerJourney : Journey
{
    /// <summary>Noons on which the chest runs, and a battle of each theme.</summary>
    protected const string ChestDay = "2027-03-10 12:00", MatchDay = "2027-03-13 12:00", CookoffDay = "2027-03-20 12:00";

    protected static int Count(string item) => RewardManager.GetItemCount(item);

    protected void OpenTab()
    {
        Tap(Find<LevelSceneMenu>().Team);
        Seconds(1);
    }

    protected void JoinShownTeam(string name = "Mira")
    {
        Tap(WaitFor<TeamInfoPopup>().joinBtn);
        TakeName(name);
        Find<TeamChatUI>();
        Settle();
    }

    protected void JoinTeamOf(TestChatter founder, string name = "Mira")
    {
        OpenTab();
        Tap<TeamListItem>(row => row.teamId == founder.TeamId);
        JoinShownTeam(name);
    }

    /// <summary>The button "Found" sends it.</summary>
    protected void FillTeamForm(string team = "Night Shift", bool isClosed = false)
    {
        OpenTab();
        Tap(Find<SoloTeamTopNodeHandler>().createButton);
        Tap("Name field");
        Type(team);
        if (isClosed)
            Tap("Team type up");
    }

    protected void FoundTeam(bool isClosed = false, string name = "Mira")
    {
        FillTeamForm(isClosed: isClosed);
        Tap("Found");
        TakeName(name);
    }

    /// <summary>He has joined the first team of the list, and stands in the lobby.</summary>
    protected void BeginInTeam(string date)
    {
        Begin(new() { Level = 31, Date = date });
        OpenTab();
        Tap<TeamListItem>();
        JoinShownTeam();
        ComeBack();
    }

    /// <summary>Another player has founded the team that he joins, and listens in its chat.</summary>
    protected TestChatter JoinBob(MadePlayer player)
    {
        Begin(player);
        var bob = new TestChatter(Server.Core, Server.NewPlayer(), "Bob");
        bob.Found("Night Shift");
        JoinTeamOf(bob);
        bob.Connect();
        return bob;
    }

    /// <summary>Starts the game anew after some days, and closes what it has to tell.</summary>
    protected void ComeBack(double days = 0)
    {
        Quit();
        Clock.Advance(TimeSpan.FromDays(days).TotalSeconds);
        Start();
        Dismiss();
    }
}
