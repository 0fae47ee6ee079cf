/*
 * Follows the collect event from its banner through gains, rewards and the change of season. Most
 * tests set CollectCountInGame during a level, or add points to the manager directly, and then
 * look at popups, the wallet and the banner. WinWith is the shared way through a level and stops
 * with the gain popup still open, so its callers look first and dismiss afterwards. Goals are read
 * from the running event's steps, where AccumulatedGoal is the total from the start and
 * needQuantity the amount for one step.
 */
using Orbolo.CollectEvent;

namespace Orbolo.Tests.Collecting;

public class CollectEventJourney : Journey
{
    static CollectEventManager Event => CollectEventManager.Instance;

    /// <summary>
    /// The 10th is a Wednesday and the 13th a Saturday, and the two run under different titles. The
    /// zone also goes into the picture names, so the rows don't overwrite each other's pictures.
    /// </summary>
    [Theory]
    [InlineData("2027-03-10 12:00", -8, "Fill with Orange")]
    [InlineData("2027-03-13 12:00", 9, "Spark Frenzy")]
    public void The_ladder_pays_each_step_once_up_to_its_chest_and_the_next_season_starts_afresh(string date, int zone, string title)
    {
        Begin(new() { Level = 27, Date = date, Zone = zone });
        Tap<CollectEventBanner>();
        WaitFor<CollectEventEnterPopup>();
        See(title);
        Picture($"collect-start{zone}");
        Dismiss();

        var steps = Event.collectEventData.stepInfos;
        // The third step's total passes three steps in one level, so the ladder stands at step 4,
        // counted from one.
        WinWith(steps[2].AccumulatedGoal);
        // The ticket is caught while its cell is enlarged to nearly twice its size; at rest it
        // wouldn't match.
        WaitUntil(
            () => Active<RewardDrawer>().Exists(static cell => cell is { ItemId: "doubleTicket", transform.LocalScale.X: > 1.9f }),
            "No ticket flies.");
        Picture($"collect-gain{zone}");
        Dismiss();
        Assert.Equal(4, Event.CurrentStep);
        Assert.Equal(1, Wallet.GetItemCount("doubleTicket"));
        Picture($"collect-lobby{zone}");

        Restart();
        Dismiss();
        // The restart must not pay the ticket a second time.
        Assert.Equal(1, Wallet.GetItemCount("doubleTicket"));
        Tap<CollectEventBanner>();
        WaitFor<CollectEventPopup>();
        Seconds(3);
        Picture($"collect-ladder{zone}");
        See("x3");
        Dismiss();

        var coins = Wallet.GetItemCount("coin");
        // The whole ladder's total comes on top of what he has already, so the last step is passed
        // with points to spare.
        WinWith(steps[^1].AccumulatedGoal);
        Seconds(15);
        WaitFor<RewardChestNewPopup>();
        Picture($"collect-chest{zone}");
        Dismiss();
        See("Completed");
        Assert.True(Wallet.GetItemCount("coin") >= coins + 660);

        var theme = Event.CurrentTheme;
        // Three days lead from Wednesday to Saturday, or from Saturday to Tuesday, and so into the
        // other season in both rows. The points start again at 0.
        Pass(days: 3);
        Restart();
        Assert.NotEqual(theme, Event.CurrentTheme);
        Assert.Equal(0, Event.CollectPoint);
    }

    [Fact]
    public void Its_coins_come_into_the_purse_when_they_are_shown()
    {
        Begin(new() { Level = 27, Coins = 1000 });
        WinWith(Event.collectEventData.stepInfos[0].AccumulatedGoal);
        // While the gain popup is open the purse still shows the old sum. The 20 coins of the
        // first step appear after it is dismissed.
        See("1,000");
        Dismiss();
        Seconds(1);
        See("1,020");
    }

    [Fact]
    public void A_look_at_the_completed_event_takes_its_red_dot_away()
    {
        Begin(new() { Level = 27 });
        Event.AddCollectPointWithDataSync(Event.collectEventData.stepInfos[^1].AccumulatedGoal);
        Restart();
        Assert.True(HasDot());
        Tap<CollectEventBanner>();
        WaitFor<CollectEventEnterPopup>();
        // Opening the popup is enough to remove the dot; nothing has to be claimed.
        Assert.False(HasDot());

        static bool HasDot() => BadgeManager.Instance.HasBadge(BadgeTypeImpl.RedDot, CollectEventManager.BadgePath);
    }

    [Fact]
    public void Below_its_level_the_event_is_only_shown()
    {
        Begin(new() { Level = 12 });
        See("Win Lv.25 to unlock");
        Picture("collect-locked");
        Tap<CollectEventBanner>();
        WaitFor<CollectEventEnterPopup>();
        // A tap on the locked area must leave the popup where it is.
        Tap("Locked area");
        WaitFor<CollectEventEnterPopup>();
        Assert.False(Event.IsRunning());
        Assert.False(Event.IsEnterPopup);
    }

    [Fact]
    public void Who_reaches_its_level_in_the_middle_of_a_season_gets_the_goals_that_an_operator_has_set()
    {
        const string EventId = CollectEventConfig.WeekdayEventId;
        // Every goal of the event becomes 7, so the test needn't know which key belongs to the
        // first step.
        var goals = LiveOpsGoalConfig.Groups(EventId, includeMissions: false).SelectMany(keys => keys).Select(key => $"\"{key}\": 7");
        // With two dollar signs single braces are plain JSON and double ones are filled in.
        var document = $$"""
            { "schemaVersion": 1, "events": [{
              "eventId": "{{EventId}}", "schemaVersion": "2621.1.0", "state": "active", "eligibility": { "minLevel": 25 },
              "schedule": { "type": "weekly", "timeMode": "utc", "startDays": ["Monday"], "startTime": "08:00:00", "activeDays": 4 },
              "params": { "goalOverrides": { {{string.Join(", ", goals)}} } }
            }] }
            """;
        // The document goes where the game keeps its fetched settings, so it is found there
        // without a download. At level 25 the event is still locked, and the win below opens it in
        // mid-season.
        Begin(new()
        {
            Level = 25,
            Saved = () => File.WriteAllText(Storage.PathOf(LiveOpsRemoteConfigSource.CacheFileName), document),
        });
        WinLevel();
        Dismiss();
        Assert.Equal((true, 7), (Event.IsRunning(), Event.collectEventData.stepInfos[0].needQuantity));
    }

    [Fact]
    public void A_token_rises_over_the_board_and_goes_back_to_its_pool()
    {
        Begin(new() { Level = 27 });
        StartLevel();
        var token = PoolWrapper.GetItem<CollectEventObject>(nameof(CollectEventObject), PlayPage.puzzleCtrl.transform).Data;
        token.transform.Position = new(0, 2, 0);
        token.SpriteChange(CollectEventObject.SparkCode);
        // Not awaited, so the test can move time on while the token flies and take its picture
        // after .4 seconds.
        token.Play(3, .5f).Forget();
        Seconds(.4f);
        Picture("collect-token");
        Assert.NotNull(token.sprite.Sprite);
        Assert.True(token.gameObject.ActiveInHierarchy);
        Seconds(2);
        Assert.False(token.gameObject.ActiveInHierarchy);
    }

    [Fact]
    public void A_theme_swaps_moves_and_hides_and_goes_on_past_a_target_that_is_gone()
    {
        Begin(new() { Level = 27 });
        var root = GameObject.Rect("Themed").rect.Off();
        var gone = root.Icon("coin");
        var icon = root.Icon("coin").At(5, 5);
        var drawn = new GameObject("Drawn", root).Add<SpriteView>();
        // Destroyed before it is listed, so the first sprite entry has a dead target and those
        // after it prove that the applier goes on.
        EngineObject.DestroyNow(gone.gameObject);
        root.Add<CollectEventThemeApplier>().themeEntries.Add(new(CollectEventTheme.DozirAzazev)
        {
            sprites = { new(gone, "star"), new(icon, "star") },
            spriteRendererResourcesSprites = { new(drawn, "chest") },
            transforms = { new(icon.Rect, localScale: new(2)) },
            activeObjects = { new(drawn.gameObject, false) },
        });
        root.gameObject.SetActive(true);
        // The entry is for another theme than the current one, so switching the object on changes
        // nothing yet.
        Assert.Equal("coin", icon.Sprite!.Name);

        Event.ApplySessionTheme(CollectEventTheme.DozirAzazev);
        ExpectFailure("CollectEventThemeApplier.ApplySprites: target is null or missing");
        Assert.Equal(("star", "chest", false), (icon.Sprite!.Name, drawn.Sprite!.Name, drawn.gameObject.ActiveSelf));
        // The transform entry names a scale alone, so the position stays at (5, 5).
        Assert.Equal((new Vector2(5), new Vector3(2)), (icon.Rect.AnchoredPosition, icon.Rect.LocalScale));
    }

    [Fact]
    public void The_banner_can_show_a_gain_without_the_popup()
    {
        Begin(new() { Level = 27 });
        // The goal plus 4 passes the first step and leaves 4 for the second, which the banner has
        // to show without the popup.
        Event.CollectCountInGame = Event.collectEventData.stepInfos[0].AccumulatedGoal + 4;
        Event.OnClearStage();
        Await(Find<CollectEventBanner>().UpdateAndRedrawForClear());
        See($"4 / {Event.collectEventData.stepInfos[1].needQuantity}");
        Assert.Equal(0, CollectEventManager.GetOrangeBubbleCount);
    }

    [Fact]
    public void A_finished_ladder_does_not_show_its_last_reward_again_when_nothing_was_gained()
    {
        Begin(new() { Level = 27 });
        Event.AddCollectPointWithDataSync(Event.collectEventData.stepInfos[^1].AccumulatedGoal);
        var banner = Find<CollectEventBanner>();
        // The grand reward is asked for, but with nothing gained no effect may be left pending.
        Await(banner.PlayGainAfterBubbleArrival(showGrandReward: true));
        Assert.Null(banner.PendingLastStepRewardEffect);
        See("Completed");
    }

    void WinWith(int collected)
    {
        StartLevel();
        // Set while the level is running, since the clear is what turns this count into points.
        Event.CollectCountInGame = collected;
        ClearLevel();
        Leave();
        DismissUntil<CollectEventGainPopup>();
    }
}
