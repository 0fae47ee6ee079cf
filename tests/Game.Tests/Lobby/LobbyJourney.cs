/*
 * Tests the lobby's map and tabs: the marker, level buttons, popups, swiping, the back key and the
 * memory that an idle lobby takes. Most tests act through taps and drags; some call the scene
 * handler directly where timing within a frame or a jump to a level matters. MarkedLevel reads the
 * marker's place from the screen and not from saved progress.
 */
namespace Orbolo.Tests;

public class LobbyJourney : Journey
{
    static LevelSceneHandler Lobby => (LevelSceneHandler)Scene.CurrentScene()!;

    /// <summary>
    /// The level whose button is nearest to a point half a unit below the marker. Only active
    /// buttons are compared, so the marked level has to be on the visible part of the map.
    /// </summary>
    static int MarkedLevel => Active<LevelButton>()
        .MinBy(button =>
            Vector3.Distance(
                button.transform.Position, Active<LevelMapNavigator>().Single().transform.Position + new Vector3(0, -.5f, 0)))!.LevelNumber;

    [Fact]
    public void After_a_win_the_marker_moves_on_and_the_next_level_is_offered()
    {
        Begin(new() { Level = 47 });
        Picture("lobby");
        Assert.Equal(47, MarkedLevel);
        ClearLevel().OnClickNext();
        DismissUntil(static () => Scene.IsInLevelScene, "the lobby doesn't come");
        DismissUntil<ReadyPopup>();
        See("48");
        Leave();
        Picture("after-win");
        Assert.Equal(48, MarkedLevel);
        // Time must run at normal speed again once the way back from the level is over.
        Assert.Equal(1, Tweens.TimeScale);
    }

    [Fact]
    public void An_old_level_is_played_again_and_a_locked_one_is_not()
    {
        Begin(new() { Level = 13 });
        Tap<LevelButton>(button => button.LevelNumber == 14);
        Settle();
        // Level 14 is still locked for this player, so the tap opens nothing.
        Assert.True(Scene.CurrentPopup == null);

        Tap<LevelButton>(button => button.LevelNumber == 12);
        WaitFor<ReadyPopup>();
        Tap("Play");
        WaitUntil(static () => Scene.IsInPlayScene && !Scene.IsChanging, "the level doesn't begin");
        Assert.Equal(12, PlayPage.Currentlevel.levelNumber);
    }

    /// <summary>
    /// The chest of level 8 is the same in both cases, but the player's level moves the map. At
    /// level 6 its bubble must be below the chest, at level 8 above it.
    /// </summary>
    [Theory]
    [InlineData(6, false)]
    [InlineData(8, true)]
    public void A_chest_near_the_top_speaks_below_itself_where_no_banner_hides_it(int level, bool isAbove)
    {
        Begin(new() { Level = level });
        var chest = Active<ChestLevelButton>().Single(static button => button.LevelNumber == 8);
        Tap(chest);
        Seconds(.5f);
        See("claim this reward!");
        Assert.Equal(isAbove, chest.textBubble.BodyRect!.Position.Y > chest.transform.Position.Y);
    }

    [Fact]
    public void Two_clicks_in_one_frame_open_one_ready_popup()
    {
        Begin(new() { Level = 13 });
        Lobby.OnClickLevelButton(5, GameMode.Normal, isForceForCheat: false);
        // No frame runs between the two calls. If both opened a popup, the single Leave below
        // would leave one on the stack.
        Lobby.OnClickLevelButton(5, GameMode.Normal, isForceForCheat: false);
        WaitFor<ReadyPopup>();
        Leave();
        Settle();
        Assert.Equal(0, PopupUtility.GetPopupStackCount());

        // The guard against a second click must not outlast the popup: a new one can be opened.
        Tap("Play");
        WaitFor<ReadyPopup>();
    }

    [Fact]
    public void Swipes_lead_through_the_tabs_and_stop_at_the_ends()
    {
        Begin(new() { Level = 40 });
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        var reach = new Vector2(Screen.Width * .35f, 0);
        // Pairs of direction and expected tab. The lobby starts on tab 2; a drag to the right
        // leads to a lower index. The repeated 0 and 4 are swipes beyond the ends.
        foreach (var (way, expected) in new[] { (1, 1), (1, 0), (1, 0), (-1, 1), (-1, 2), (-1, 3), (-1, 4), (-1, 4) })
        {
            Drag(middle - way * reach, middle + way * reach);
            Seconds(1);
            // Closes whatever popup the tab brought up, so the next drag reaches the page.
            Dismiss();
            Assert.Equal(expected, Lobby.scrollPage.CurrentIndex);
        }
        Picture("last-tab");
    }

    [Fact]
    public void The_name_that_a_player_was_given_is_whole_beside_thousands_of_stars()
    {
        Begin(new() { Level = 960 });
        ProfileManager.Instance.CachedName = "Player00000";
        var plate = Active<PlayerPlate>().Single();
        plate.Redraw();
        // Lays out the text at once, since the letters are read without a frame in between. An
        // index below zero counts as a letter that is missing from the plate.
        Canvas.UpdateAll();
        Assert.DoesNotContain(Enumerable.Range(0, plate.nameText.LetterCount), i => plate.nameText.LetterAt(i).Index < 0);
    }

    [Fact]
    public void Rows_that_scroll_by_are_used_again_and_the_marker_is_back_on_its_level()
    {
        Begin(new() { Level = 47 });
        var counts = new List<int>();
        for (var round = 0; round < 3; round++)
        {
            foreach (var level in new[] { 1, 90, 20, 47 })
            {
                Lobby.RefreshTableView(level, focusOnLeague: false);
                Frame(2);
            }
            Assert.Equal(47, MarkedLevel);
            // Inactive objects count too, so rows kept for later use are included. The first round
            // may still create rows; from the second to the third the number must not grow.
            counts.Add(Lobby.AllInChildren<Transform>(includeInactive: true).Count);
        }
        Assert.Equal(counts[1], counts[2]);
    }

    [Fact]
    public void An_idle_lobby_allocates_nothing()
    {
        Begin(new() { Level = 120, HasServer = false });
        Seconds(30); // what is sent after the start is tried a few times
        // Made before the measuring starts, so that storing the results takes no memory in the
        // frames being measured.
        var bytes = new long[240];
        for (var i = 0; i < bytes.Length; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Frame();
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.True(bytes.Sum() == 0, string.Join(' ', bytes));
    }

    [Fact]
    public void The_back_key_asks_before_it_quits()
    {
        Begin(new() { Level = 13 });
        Back();
        Settle();
        Assert.Equal("ExitPopup", Scene.CurrentPopup!.GetName());
        // A second press closes the question and quits nothing; only the Quit button sets the
        // flag.
        Back();
        Settle();
        Assert.True(Scene.CurrentPopup == null && Lobby.IsLobbyIdle && !GameLoop.QuitRequested);

        Back();
        Tap("Quit");
        WaitUntil(static () => GameLoop.QuitRequested, "the game doesn't quit");
    }
}
