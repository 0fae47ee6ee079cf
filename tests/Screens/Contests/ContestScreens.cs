/*
 * Plays whole contests, from the invitation to the prize, and takes pictures on the way. Time is
 * moved with Pass and scores are sent through the game's own helpers, each awaited before the next
 * step, because the pages show what has come back. ShowRace and ShowRush hold the course that
 * contests of one kind share; the screen methods supply names, dates and ways to score. Shot waits
 * and takes a picture, and Popup wraps it in opening and closing a popup.
 */
using Orbolo.VantrelWeekly;
using ZelqPlatform.VantrelRace.Template;
using ZelqPlatform.VantrelRush.Template;
using ZelqPlatform.VantrelRush.Template.League;
using Card = ZelqPlatform.VantrelRace.Template.BaseRaceEnterPopup.VantrelEnterType;

namespace Orbolo.Screens;

/// <summary>The two races, the derby, the rush and the league, with the groups that the server fills.</summary>
sealed class ContestScreens : Journey
{
    /// <summary>
    /// Two Fridays a week apart, one for each race.
    /// </summary>
    const string RaceFriday = "2026-03-13 09:00", StarFriday = "2026-03-06 09:00";

    static WeeklyDerbyManager Derby => WeeklyDerbyManager.Instance;

    [Screen("race")]
    internal void Race() =>
        ShowRace("race", RaceFriday, "VantrelRace", new VantrelRaceAdapter(), static () => VantrelRaceHelper.SubmitAsync());

    [Screen("star-race")]
    internal void StarRace() =>
        ShowRace("star-race", StarFriday, "StarRace", new StarRaceAdapter(), static () => StarRaceHelper.SubmitAsync(starCount: 1));

    [Screen("race-chest")]
    internal void RaceChest()
    {
        Begin(new() { Level = 60 });
        // The chest is built from its template straight on the root canvas, without the race
        // around it. Initialize must give it its rewards before it opens.
        var chest =
            Templates.Get(nameof(VantrelRaceChest))!.Create<VantrelRaceChest>(Canvas.Of(Find<LevelSceneMenu>().transform)!.Root.transform);
        chest.Initialize(0, [RewardInfo.Coin(200), new("fire", 1)]);
        Await(chest.OpenChest());
    }

    [Screen("derby")]
    internal void WeeklyDerby()
    {
        Begin(new() { Level = 45 });
        Tap(Find<LevelSceneMenu>().Leaderboard);
        Shot("derby-invitation");
        Tap("Join");
        Seconds(1);
        ScoreInDerby(6);
        Pass(days: 1);
        // Time has jumped a day, so the state is fetched in full again before the picture.
        Await(Derby.RefreshStateAsync(forceFull: true));
        Shot("derby-running");
        Popup("derby-help", nameof(WeeklyDerbyTutorialPopup));
        ScoreInDerby(900);
        // With the day above this makes five days since joining, after which the derby is expected
        // to be over.
        Pass(days: 4);
        Await(Derby.RefreshStateAsync(forceFull: true));
        Dismiss();
        Shot("derby-ended");
        Tap("Claim");
        WaitFor<RewardChestNewPopup>();
        Shot("derby-chest");
        Dismiss();
        Seconds(3);
    }

    [Screen("derby-clear")]
    internal void DerbyUnderClear()
    {
        Begin(new() { Level = 45 });
        ClearLevel();
        Shot("derby-clear-invitation", seconds: 3);
        Tap("Join");
        Seconds(2);
    }

    [Screen("derby-locked")]
    internal void LockedDerby()
    {
        Begin(new() { Level = 35 });
        Tap(Find<LevelSceneMenu>().Leaderboard);
        Seconds(1);
        Tap("Weekly");
        Seconds(2);
    }

    [Screen("derby-strip")]
    internal void DerbyStrip()
    {
        Begin(new() { Level = 45 });
        ClearLevel();
        Shot("derby-strip-invitation");
        Tap("Join");
        Seconds(2);
    }

    /// <summary>
    /// The seasonal screens differ only in name and date; the look of the rush follows from the
    /// date. Each date is a Tuesday, as ShowRush expects.
    /// </summary>
    [Screen("rush-saint-patrick")]
    internal void SaintPatrick() => ShowRush("rush-saint-patrick", "2027-03-23");

    [Screen("rush-spring")]
    internal void Spring() => ShowRush("rush-spring", "2027-04-20");

    [Screen("rush-summer")]
    internal void Summer() => ShowRush("rush-summer", "2027-07-20");

    [Screen("rush-music")]
    internal void Music() => ShowRush("rush-music", "2027-09-21");

    [Screen("rush-halloween")]
    internal void Halloween() => ShowRush("rush-halloween", "2027-10-19");

    [Screen("rush-christmas")]
    internal void Christmas() => ShowRush("rush-christmas", "2027-12-14");

    [Screen("rush-chest")]
    internal void RushLevelAndChest()
    {
        ShowRush("rush", "2027-03-23");
        Tap("Play");
        WaitFor<ReadyPopup>();
        Shot("rush-ready");
        StartLevel();
        Shot("rush-level");
        WinLevel();
        Await(VantrelRushHelper.SubmitInternalAsync(5000));
        // From Tuesday noon, 37 hours lead to one o'clock on Thursday morning, when the banner is
        // to open the ended rush. The score has to be sent before that.
        Pass(hours: 37);
        Dismiss();
        Tap<SeasonalRushBanner>();
        Shot("rush-ended");
        Tap("Continue");
        Seconds(4);
    }

    /// <summary>What a hard level multiplies.</summary>
    [Screen("ready-multiplier")]
    internal void Multiplier()
    {
        Begin(new() { Level = 39, Date = "2026-12-27 12:00" });
        Tap("Play");
        WaitFor<ReadyPopup>();
        Seconds(2);
        Tap("Multiplier");
        Seconds(.6f);
    }

    [Screen("league")]
    internal void League()
    {
        // Popups are kept here because the invitation has to come up by itself.
        Begin(new() { Level = 1001, KeepsPopups = true });
        var invitation = DismissUntil<LeagueJoinPopup>();
        Shot("league-start");
        Tap(invitation.bottomButton);
        GiveName();
        Seconds(4);
        Dismiss();
        Await(VantrelLeagueHelper.SubmitAsync(40));
        Pass(days: 1);
        Dismiss();
        Shot("league-lobby");
        Popup("league-help", LeagueLook.RulesPopup);
        Popup("league-track-help", LeagueLook.TrackRulesPopup);
        // The data is fetched before the popup opens, since it is the popup's parameter.
        Popup("league-track", nameof(LeagueCollectionPopup), Await(VantrelLeagueHelper.GetCurrentDataAsync(forceUpdate: true)));
        Tap<LeagueBanner>();
        Shot("league-page");
        Dismiss();
        Await(VantrelLeagueHelper.SubmitAsync(100_000));
        // Fifteen days have now passed since joining. The large score is sent before this jump so
        // that it still counts for the running league.
        Pass(days: 14);
        Dismiss();
        Tap<LeagueBanner>();
        DismissUntil<RewardChestNewPopup>();
        Seconds(3);
    }

    /// <param name="race">What the names of its popups begin with.</param>
    void ShowRace(string name, string date, string race, IRaceHelper helper, Func<Task> score)
    {
        Begin(new() { Level = 60, Date = date });
        Shot(name + "-lobby");
        // The number of the card goes into the picture's name, while the race text picks the
        // popup, as in StarRaceEnterPopup.
        foreach (var card in (Card[])[Card.START, Card.FINISH_NO_GET_REWARD, Card.END_POPUP])
            Popup($"{name}-card-{(int)card}", race + "EnterPopup", card);
        Dismiss();
        Popup(name + "-help", race + "TutorialPopup");
        Tap<BaseRaceSceneBanner>();
        Tap("Start");
        GiveName();
        WaitFor<BaseRaceProgressPopup>();
        Dismiss();
        Pass(hours: 10);
        Score(6);
        Shot(name + "-lanes", seconds: 3);
        Tap("Play");
        Shot(name + "-strip");
        Dismiss();
        // Six points were scored before, so this brings the total exactly to the maximum and
        // finishes the race.
        Score(helper.MaxScore - 6);
        Shot(name + "-finished", seconds: 1);
        WaitFor<RewardChestNewPopup>();
        Shot(name + "-prize");
        DismissUntil<BaseRaceEnterPopup>();
        Seconds(1);

        // Sends the score one call at a time, each taken as one point, and then taps the banner to
        // open the race page with the new standing.
        void Score(int points)
        {
            for (var i = 0; i < points; i++)
                Await(score());
            Tap<BaseRaceSceneBanner>();
        }
    }

    void ShowRush(string name, string tuesday)
    {
        Begin(new() { Level = 200, Date = tuesday + " 12:00" });
        Tap<SeasonalRushBanner>();
        Shot(name + "-start");
        Tap(WaitFor<SeasonalRushPopup>().btnPlay);
        GiveName();
        WaitFor<SeasonalRushTutorialPopup>();
        Shot(name + "-help");
        Dismiss();
        Await(VantrelRushHelper.SubmitInternalAsync(90));
        Tap<SeasonalRushBanner>();
        Seconds(3);
    }

    /// <summary>
    /// Goes through the cache for offline scores and then flushes it. The player must have joined
    /// already: without a current derby and its ranking data this throws.
    /// </summary>
    void ScoreInDerby(int points)
    {
        WeeklyDerbyScoreCache.Add(Derby.Current!.rankingData!.rankingId, points);
        Await(Derby.FlushOfflineScoreAsync());
    }

    void Popup(string picture, string popup, object? param = null)
    {
        Scene.ShowPopup(popup, param);
        Shot(picture, seconds: 3);
        // Closed by name so that other popups stay as they are.
        Scene.CloseByNamePopup(popup);
        Seconds(1);
    }

    void Shot(string picture, float seconds = 2)
    {
        Seconds(seconds);
        Picture(picture);
    }
}
