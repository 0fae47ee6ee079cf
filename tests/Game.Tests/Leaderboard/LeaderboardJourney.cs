/*
 * Plays the leaderboard from both ends: through the lobby's tab as a player sees it, and through
 * the test server's routes and call counts. Tests open the tab with OpenTab, pick a list with
 * ChooseTab and read the visible rows from Rows. Several switch the server off, slow it down or
 * lose a reply, then check what is uploaded, cached or shown. The order of those switches and of
 * Quit, Start and Restart decides what each test proves.
 */
using Orbolo.Leaderboard;
using ZelqPlatform.Marquel;
using ZelqPlatform.Sorvanic;
using ZelqPlatform.Trovane;

namespace Orbolo.Tests;

public class LeaderboardJourney : Journey
{
    const string Upload = "/boards/players/update";

    /// <summary>
    /// Takes active items inside a table view, in order of rank, so the first is the best rank on
    /// screen and not necessarily rank 1. The player's pinned row is looked up apart from these,
    /// under myRankItemRoot.
    /// </summary>
    static List<LeaderboardItem> Rows =>
        [.. Active<LeaderboardItem>().Where(row => row.GetInParents<TableView>() != null).OrderBy(row => row.Data!.Rank)];

    LeaderboardTableView List => Find<LeaderboardTableView>();

    [Fact]
    public void A_player_finds_himself_pinned_and_looks_at_another()
    {
        Begin(new() { Level = 20 });
        WinLevel();
        DismissUntil<ReadyPopup>();
        Dismiss();
        OpenTab();
        Picture("leaderboard-weekly");
        ChooseTab("Players");
        Picture("leaderboard-players");

        var pinned = List.myRankItemRoot.GetInChildren<LeaderboardPlayerItem>()!;
        // Winning level 20 makes 21 the next level, and that is the score listed.
        Assert.Equal(21, ((MarquelPlayerItemData)pinned.Data!).Score1);
        Assert.True(List.myRankItemMask.ActiveSelf);
        Tap(pinned);
        Seconds(1.2f);
        // The tap scrolls the list to the player's own row: the same data object now shows among
        // the rows, and the pinned copy is hidden.
        Assert.Contains(Rows, row => row.Data == pinned.Data);
        Assert.False(List.myRankItemMask.ActiveSelf);

        var other = Rows[3];
        Tap(other);
        Seconds(.3f);
        Picture("leaderboard-bubble");
        Tap("View Profile");
        WaitFor<ProfilePopup>();
        Dismiss();

        ChooseTab("Local");
        Assert.Single(Rows.Select(row => ((MarquelPlayerItemData)row.Data!).Country).Distinct());
        ChooseTab("Players");
        // Local was chosen before the last tap on Players, and that choice must still stand.
        Assert.True(Find<LeaderboardGroupButtonHandler>().btnLocal.on.ActiveSelf);
        ChooseTab("Teams");
        Picture("leaderboard-teams");
        Assert.All(Rows, row => Assert.NotNull(((LeaderboardTeamItem)row).teamBadge!.Sprite));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_level_that_was_won_without_the_server_reaches_the_list_without_another_win(bool restarts)
    {
        Begin(new() { Level = 20 });
        // Counted before the server goes down, so that the uploads made by Begin don't satisfy the
        // wait below.
        var uploads = Server.Calls(Upload);
        Server.IsDown = true;
        if (restarts)
            Restart();
        WinLevel();
        Dismiss();
        Server.IsDown = false;
        // In this case the win is known only from what was saved: the game ends before it could
        // reach the server and starts again with the server back.
        if (restarts)
            Restart();
        WaitUntil(() => Server.Calls(Upload) > uploads, "the list doesn't hear of it", 90);
        var rows = Server.NewPlayer().Do("/boards/players/list", new { })["global"]!.AsArray();
        Assert.Equal(21, (int)rows.Single(static row => (string?)row!["userId"] == TrovaneHelper.UserId)!["score1"]!);
    }

    [Fact]
    public void What_the_list_lacks_waits_until_it_is_known_which_save_stays()
    {
        Begin(new() { Level = 20 });
        SorvanicHelper.UseAlwaysSync = true;
        Restart();
        Server.IsDown = true;
        WinLevel();
        Quit();
        Server.IsDown = false;
        var uploads = Server.Calls(Upload);
        // The game starts with a win the server hasn't seen, and the reply that would settle which
        // save stays is lost. For thirty seconds the upload count must not move; the next restart
        // gets its reply and the upload follows.
        Server.LoseNextReply("/LoadDataIfNotEqual");
        Start();
        Seconds(30);
        Assert.Equal(uploads, Server.Calls(Upload));

        Restart();
        WaitUntil(() => Server.Calls(Upload) > uploads, "the list doesn't hear of it");
    }

    [Fact]
    public void A_press_beside_the_bubble_swallows_its_own_click_and_no_other()
    {
        Begin(new() { Level = 20 });
        var rival = Server.NewPlayer();
        // The name holds markup and a backslash and must appear letter for letter. The high score
        // puts the rival in the first row.
        rival.Do("/boards/players/update", new { userId = rival.UserId, name = @"<b>Rival\", score1 = 99999, score2 = 412 });
        OpenTab();
        ChooseTab("Players");
        Picture("leaderboard-rival");
        Assert.Equal(@"<b>Rival\", ((LeaderboardPlayerItem)Rows[0]).userName!.Text);
        var bubble = List.showTeamBubble.gameObject;

        TapAndWait(Rows[0]);
        Assert.True(bubble.ActiveSelf);
        // With the bubble open, this press only closes it; it must not open one for the fourth
        // row.
        TapAndWait(Rows[3]);
        Assert.False(bubble.ActiveSelf);

        TapAndWait(Rows[0]);
        // Closes the bubble by a press on a button instead of a row. The next tap on a row must
        // open a bubble again, so no swallowed click may be left over from here.
        TapAndWait(Find<LeaderboardGroupButtonHandler>().btnGlobal);
        TapAndWait(Rows[3]);
        Assert.True(bubble.ActiveSelf);
    }

    [Fact]
    public void The_last_lists_show_during_a_maintenance_also_after_a_restart()
    {
        Begin(new() { Level = 20 });
        OpenTab();
        ChooseTab("Players");
        // Visiting both tabs stores both lists. The players' file is then overwritten with bytes
        // that are no list, and the teams' list has to survive that.
        ChooseTab("Teams");
        var teams = ((LeaderboardTeamItem)Rows[0]).capacityText.Text;
        File.WriteAllBytes(MarquelCacheStorage.PlayersFile.Settings.FullPath, new byte[100]);
        Quit();
        Server.Operate("maintenance", "60");

        Start();
        Dismiss();
        OpenTab();
        ChooseTab("Teams");
        Picture("leaderboard-maintenance");

        Assert.True(Find<LeaderboardRoot>().serviceUnavailableNotice!.ActiveSelf);
        Assert.Equal(teams, ((LeaderboardTeamItem)Rows[0]).capacityText.Text);
        // The spoilt file is removed, while the teams still show the same capacity as before the
        // restart.
        Assert.False(MarquelCacheStorage.PlayersFile.Exists());
    }

    [Fact]
    public void Without_the_server_the_tab_says_so_and_fast_clicks_end_on_the_last_list()
    {
        Begin(new() { Level = 20 });
        Server.IsDown = true;
        OpenTab();
        Tap("Players");
        See("Can't connect right now");
        Picture("leaderboard-disconnected");
        // An upload without a server ends without an error in its result.
        Assert.False(Await(LeaderboardDataHelper.UploadPlayerDataAsync(null)).HasError());

        Server.IsDown = false;
        // Each reply now takes two seconds, so the quick taps below leave several requests under
        // way at once.
        Server.DelaySeconds = 2;
        Tap("Teams");
        Tap("Players");
        Picture("leaderboard-loading");
        Tap("Weekly");
        ChooseTab("Teams");
        // Longer than the delay, so late replies for the tabs left earlier have arrived. Rows of
        // another kind would mean that one of them replaced the teams.
        Seconds(3);

        Assert.All(Rows, row => Assert.IsType<LeaderboardTeamItem>(row));
    }

    [Fact]
    public void A_list_without_anybody_says_so()
    {
        Begin(new() { Level = 20, Residents = 0 });
        OpenTab();
        foreach (var tab in (string[])["Players", "Local", "Teams"])
        {
            // Tapped directly, since ChooseTab waits for a row and would never finish on an empty
            // list.
            Tap(tab);
            See("Nobody is here yet.");
        }
        Picture("leaderboard-empty");
        Tap(Find<LevelSceneMenu>().Home);
        Settle();
        // The win puts the player himself on the list, so the note has to go.
        WinLevel();
        Dismiss();
        OpenTab();
        ChooseTab("Players");
        Assert.False(Find<LeaderboardRoot>().emptyNote.ActiveSelf);
    }

    [Theory]
    [InlineData("Players")]
    [InlineData("Teams")]
    public void Scrolling_takes_no_memory_and_the_jump_buttons_lead_to_both_ends(string tab)
    {
        Begin(new() { Level = 20 });
        OpenTab();
        ChooseTab(tab);

        // The first ten measurements are left out as warm-up. At least twenty must remain, so that
        // a list too short to scroll can't pass, and together they must come to zero bytes.
        var bytes = ScrollThrough(List.tableView, step: 109).Skip(10).ToList();
        Assert.True(bytes.Count >= 20 && bytes.Sum() == 0, string.Join(' ', bytes));

        var last = Rows[^1].Data!.Rank;
        Tap(List.btnGoTop);
        Seconds(1.2f);
        Assert.Equal(1, Rows[0].Data!.Rank);
        Tap(List.btnGoBottom);
        Seconds(1.2f);
        // The jump may end one rank further down than the scrolling did.
        Assert.InRange(Rows[^1].Data!.Rank, last, last + 1);
    }

    [Fact]
    public void Two_games_on_one_server_see_each_other()
    {
        Begin(new() { Level = 20 });
        WinLevel();
        Dismiss();
        var first = TrovaneHelper.UserId;
        // Kept so that the first game can be started again from its own save after the second has
        // played.
        var firstFolder = Folder;
        BeginOnAnotherDevice(new() { Level = 22 });
        WinLevel();
        Dismiss();
        var second = TrovaneHelper.UserId;
        Assert.NotEqual(first, second);
        Assert.Equal(21, LevelOf(first));

        Quit();
        // Changed between Quit and Start, so that the second game is closed before the first one's
        // folder is used.
        Folder = firstFolder;
        Start();
        Assert.Equal(23, LevelOf(second));

        // Asks through the running game's own helper, so each game is seen to read the other's
        // score. Single fails if the user is missing or listed twice.
        int LevelOf(string? userId) => Await(LeaderboardDataHelper.GetLeaderboardData(Group.Players, SubGroup.Global, new()))!
            .Cast<MarquelPlayerItemData>().Single(player => player.UserId == userId).Score1;
    }

    void OpenTab()
    {
        Tap(Find<LevelSceneMenu>().Leaderboard);
        Seconds(1);
    }

    void ChooseTab(string tab)
    {
        Tap(tab);
        // Rows of the former tab may still be there right after the tap, so the loading sign must
        // be off as well.
        WaitUntil(() => Rows.Count > 0 && !Find<LeaderboardRoot>().stateIndicator.loading.ActiveSelf, $"{tab} stays empty");
        Seconds(.6f);
    }

    void TapAndWait(Component part)
    {
        Tap(part);
        Seconds(.5f);
    }
}
