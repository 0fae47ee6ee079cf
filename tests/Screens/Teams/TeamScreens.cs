/*
 * Follows a player through the team tab, from the locked tab to a team's chat. Most screens
 * continue an earlier one: Info and Founding start from List, Badges and Edit from Founding, and
 * Requests from Edit, so a broken early step fails the later ones too. Chat instead begins as a
 * member and comes back five days later.
 */
namespace Orbolo.Screens;

sealed class TeamScreens : TeamPlayerJourney
{
    [Screen("team-locked")]
    internal void Locked() => Open(level: 15);

    [Screen("team-find", InAllShapes = true)]
    internal void List() => Open(level: 31);

    [Screen("team-info")]
    internal void Info()
    {
        List();
        Tap<TeamListItem>();
        WaitFor<TeamInfoPopup>();
    }

    [Screen("team-found")]
    internal void Founding()
    {
        List();
        FillTeamForm();
    }

    [Screen("team-badge-choice")]
    internal void Badges()
    {
        Founding();
        Tap("Team badge");
        WaitFor<SelectBadgePopup>();
    }

    [Screen("team-edit")]
    internal void Edit()
    {
        Founding();
        Tap("Found");
        TakeName();
        Find<TeamChatUI>();
        Tap("Team info");
        Tap(WaitFor<TeamInfoPopup>().editBtn);
        WaitFor<TeamEditPopup>();
    }

    [Screen("team-requests")]
    internal void Requests()
    {
        // The changed team type has to be saved before time passes, as the request with its Accept
        // button is awaited only after those 15 minutes.
        Edit();
        Tap("Team type up");
        Tap("Save");
        WaitFor<TeamInfoPopup>();
        Leave();
        Pass(minutes: 15);
        Dismiss();
        See("Accept");
    }

    [Screen("team-chat", InAllShapes = true)]
    internal void Chat()
    {
        BeginInTeam(ChestDay);
        ComeBack(days: 5);
        OpenTab();
        Tap("Message field");
        Type("Good game, all!");
        Tap("Send message");
        Seconds(1);
    }

    void Open(int level)
    {
        Begin(new() { Level = level, Coins = 100 });
        OpenTab();
    }
}
