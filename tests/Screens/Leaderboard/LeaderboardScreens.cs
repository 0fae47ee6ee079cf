/*
 * Drives the leaderboard tab of a running game against a server that can be slowed, cut off or put
 * into maintenance. Each screen starts with OpenTab, which uploads the player's data before it
 * taps the tab, and then moves between lists with Choose, which can take a picture after each.
 */
using Orbolo.Leaderboard;

namespace Orbolo.Screens;

/// <summary>The leaderboard tab in each of its states.</summary>
sealed class LeaderboardScreens : Journey
{
    [Screen("leaderboard")]
    internal void Lists()
    {
        OpenTab();
        Picture("leaderboard-weekly");
        // Choose takes its picture after 1.2 seconds, before the 2 second answer is in, so the
        // list is still loading. The 3 seconds that follow let it arrive.
        Server.DelaySeconds = 2;
        Choose("Players", "leaderboard-loading");
        Server.DelaySeconds = 0;
        Seconds(3);
        Picture("leaderboard-players");
        Choose("Local", "leaderboard-local");
        Choose("Teams", "leaderboard-teams");
        Choose("Players", null);
        var table = Find<LeaderboardTableView>().tableView;
        table.FocusItem(20, 0, .3f);
        Seconds(.6f);
        Tap(table.GetListItem(22)!);
        Seconds(.4f);
    }

    [Screen("leaderboard-disconnected")]
    internal void Disconnected()
    {
        OpenTab();
        // Cut off only after OpenTab, whose upload needs the server.
        Server.IsDown = true;
        Choose("Players", null);
    }

    [Screen("leaderboard-maintenance")]
    internal void Maintenance()
    {
        OpenTab();
        Choose("Players", null);
        Server.Operate("maintenance", "60");
        Choose("Teams", null);
        Choose("Players", null);
    }

    void OpenTab()
    {
        Begin(new() { Level = 20 });
        Await(LeaderboardDataHelper.UploadPlayerDataAsync(null));
        Tap(Find<LevelSceneMenu>().Leaderboard);
        Seconds(1);
    }

    void Choose(string tab, string? picture)
    {
        Tap(tab);
        Seconds(1.2f);
        if (picture is not null)
            Picture(picture);
    }
}
