/*
 * Follows the game from launch to its first level or lobby, through servers that fail, far-off
 * clocks, damaged saves and sudden ends. Make prepares the player and the world without starting,
 * so a test can change server, answers or flags before Launch; Begin is used where the start
 * itself needs no change. WaitUntil then runs the game until a condition holds and fails with the
 * given words otherwise. Several tests gather bar values, texts or log lines along the way and
 * judge them afterwards.
 */
namespace Orbolo.Tests;

/// <summary>From the first scene to the first page.</summary>
public class StartUpJourney : Journey
{
    [Fact]
    public void The_title_covers_the_window_and_its_bar_never_moves_back_until_level_1_stands()
    {
        Make(new());
        Launch();
        Screen.Resize(1600, 900);
        Frame();
        var filled = new List<float>();
        WaitUntil(() =>
        {
            filled.AddRange(Active<LoadingHandler>().Select(static loading => loading.progress.FillAmount));
            var isThere = Scene.IsInPlayScene && !Scene.IsChanging;
            // Both sides go on with the picture.
            Assert.True(isThere || Active<Image>().Count(static image => image.Sprite?.Name == "bg_title") >= 3);
            return isThere;
        }, "level 1 doesn't come");

        // A list that equals its sorted self never falls. Equal neighbours are allowed, so the bar
        // may rest.
        Assert.Equal(filled.Order(), filled);
        Assert.Contains(.5f, filled);
        Assert.Equal(1, PlayPage.Currentlevel.levelNumber);
        Assert.Equal(["Play"], SceneTree.Loaded.Select(static scene => scene.Name));
        Seconds(1);
        Assert.Empty(Active<TitleCover>());
    }

    [Fact]
    public void A_new_player_takes_the_seven_connection_steps_in_their_order()
    {
        // With local logging every event is echoed; a server would take that back.
        Make(new() { HasServer = false });
        Launch();
        // Set after Launch and before the steps are logged, as the echo of the events depends on
        // this flag.
        Profile.SetUserLv(Profile.DEFAULT_USER_LV | Profile.LOG_LOCAL);
        var steps = new List<string>();
        EngineLog.Received += (_, line, _) =>
        {
            if (line.Contains("event_name=connection_step"))
                steps.Add(line.Split(", ")[1]);
        };
        WaitUntil(static () => Scene.IsInPlayScene, "level 1 doesn't come");

        string[] expected = ["session_start", "tos_agreed_start", "tos_agreed_end", "cmp_end", "att_end", "noti_start", "loadcompletetime"];
        // Other steps are filtered out, but a repeated, missing or misplaced one of the seven
        // still breaks the equality.
        Assert.Equal(expected, steps.Where(expected.Contains));
    }

    /// <summary>
    /// The server answers, doesn't exist, refuses connections or stays silent. Silence alone has a
    /// lower bound, which shows that the game does wait for a reply before it gives up.
    /// </summary>
    [Theory]
    [InlineData("own", 0, 1.5)]
    [InlineData("none", 0, 1.5)]
    [InlineData("down", 0, 6.5)]
    [InlineData("silent", 8, 45)]
    public void The_start_waits_no_longer_than_the_server_makes_it(string server, double least, double most)
    {
        Make(new() { Level = 12, HasServer = server != "none" });
        if (server == "down")
            Server.IsDown = true;
        if (server == "silent")
            Server.DelaySeconds = double.PositiveInfinity;
        Launch();
        var texts = new HashSet<string>();
        WaitUntil(() =>
        {
            texts.UnionWith(Active<TextSwitchHandler>().Select(static text => text.textComponent.Text));
            return Scene.IsInLevelScene;
        }, "the lobby doesn't come", seconds: 60);

        Assert.InRange(Time.Unscaled, least, most);
        // Asks for one new text per two seconds of the least wait: 8 / 2 = 4 for the silent
        // server. With 0 it holds by itself.
        Assert.True(texts.Count >= least / 2, "the text changes while the game waits");
        Assert.True(Director.IsDirectorInit);
        if (server == "own")
            Assert.DoesNotContain(Warnings, static warning => warning.Contains("timeout"));
    }

    [Theory]
    [InlineData("2001-02-03 04:05")]
    [InlineData("2099-12-31 23:59")]
    public void A_clock_far_off_still_leads_to_the_lobby(string date)
    {
        Begin(new() { Level = 200, Date = date });
        Assert.True(Director.IsDirectorInit && Scene.IsInLevelScene);
    }

    [Fact]
    public void A_kill_at_any_step_of_the_first_start_leaves_a_game_that_starts()
    {
        // Kills after 2, 5, 8 and so on up to 29 frames, each time with a freshly made player.
        // Kill also brings the game up again, which the assertion then looks at.
        for (var frames = 2; frames < 30; frames += 3)
        {
            Make(new());
            Launch();
            Frame(frames);
            Kill();
            Assert.True(Director.IsDirectorInit && Scene.IsInPlayScene, $"killed after {frames} frames");
        }
    }

    [Fact]
    public void A_kept_level_that_was_damaged_leads_to_the_lobby()
    {
        Begin(new() { Level = 12 });
        Shoot(1);
        Quit();
        var file = PlaySessionSnapshotStore.Default.FilePath;
        // One shot and a proper end leave a kept level; without its last 20 bytes it can't be
        // restored whole, and the lobby must come instead of the level.
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..^20]);
        Start();
        Assert.True(Scene.IsInLevelScene);
    }

    [Fact]
    public void A_failure_of_the_loading_is_said_and_ends_the_game()
    {
        Make(new());
        Launch();
        // Stops as soon as the scene exists, so that it can be taken away from under the loading.
        // The first condition keeps the wait from running on if loading is already over.
        WaitUntil(static () => Director.IsDirectorInit || SceneTree.Find("Play") is not null, "the pages' scene doesn't come");
        SceneTree.Unload(SceneTree.Find("Play")!);
        WaitUntil(static () => GameLoop.QuitRequested, "the game stays on its loading screen");

        Assert.Equal(1, GameLoop.ExitCode);
        Assert.Contains("can't start", World.Questions[^1].Message);
        Forgive("LoadingStart");
    }

    [Fact]
    public void A_failure_while_the_terms_are_asked_is_logged_and_the_loading_goes_on()
    {
        Make(new());
        World.Answers = static _ => throw new InvalidOperationException("no alert");
        Launch();
        WaitUntil(static () => Scene.IsInPlayScene, "the game stays on its loading screen");
        ExpectFailure("no alert");
    }

    /// <summary>
    /// The two days with the window open must not count. Counted from the start, 3.9 days would be
    /// 5.9, longer than the 4.9 that already give an absence of 3.
    /// </summary>
    [Theory]
    [InlineData(3.9, 0)]
    [InlineData(4.9, 3)]
    public void Absence_counts_from_the_closing_of_the_window(double daysAway, int absent)
    {
        Begin(new() { Level = 12, KeepsPopups = true });
        Clock.Advance(TimeSpan.FromDays(2).TotalSeconds);
        GameLoop.End();
        // Lets background work end before the clock moves, so that nothing from the closing is
        // done at the later time.
        Workers.Finish();
        Clock.Advance(TimeSpan.FromDays(daysAway).TotalSeconds);
        Launch();
        WaitUntil(static () => Director.IsDirectorInit, "the director doesn't start");
        // Math.Sign turns the days into the popup's mark: 0 stays 0, and 3 becomes 1.
        Assert.Equal((absent, Math.Sign(absent)), (WelcomeBackHelper.NotConnectedDay, WelcomeBackHelper.ShowPopup));
    }

    [Fact]
    public void A_level_that_outlasted_the_absence_takes_nothing_off_the_welcome()
    {
        const int Away = 6;
        Begin(new() { Level = 72 });
        Shoot(1);
        Quit();
        // 7.1 days away count as 6, just as 4.9 count as 3 in the test of the closed window.
        Clock.Advance(TimeSpan.FromDays(Away + 1.1).TotalSeconds);
        Start();
        Assert.True(Scene.IsInPlayScene);
        WinLevel();
        Assert.Equal(Away, WelcomeBackHelper.NotConnectedDay);
        // The first win ended the level kept from before the absence and took nothing off. This
        // one belongs to a level begun after the return, so 6 becomes 5.
        WinLevel();
        Assert.Equal(Away - 1, WelcomeBackHelper.NotConnectedDay);
    }

    [Fact]
    public void Who_installed_before_the_new_privacy_policy_is_told_once()
    {
        Make(new() { Level = 12, Saved = static () => Preferences.SetText("InstallVersion", "2616.1.0") });
        Launch();
        WaitFor<PrivacyPolicyPopup>();
        // Back must not close the popup, since its buttons are tapped next.
        Back();
        Tap("View Privacy Policy");
        Tap("Got it!");
        WaitUntil(static () => Scene.IsInLevelScene, "the loading doesn't go on");
        Assert.EndsWith("privacy", Assert.Single(World.Pages));
        Restart();
    }

    /// <summary>
    /// The seasonal picture needs level 51, so 50 keeps the plain title on the same spring day.
    /// Winter lasts through the end of 1 January and is gone at midnight.
    /// </summary>
    [Theory]
    [InlineData(50, "2031-03-25 12:00", "bg_title")]
    [InlineData(51, "2031-03-25 12:00", "loading_spring")]
    [InlineData(51, "2032-01-01 23:59", "loading_winter")]
    [InlineData(51, "2032-01-02 00:00", "bg_title")]
    public void The_loading_screen_dresses_for_the_season_in_every_year(int level, string date, string picture)
    {
        Make(new() { Level = level, Date = date });
        Launch();
        Assert.Equal(picture, Find<LoadingThemeHandler>().bg.Sprite!.Name);
        WaitUntil(static () => Scene.IsInLevelScene, "the lobby doesn't come");
    }
}
