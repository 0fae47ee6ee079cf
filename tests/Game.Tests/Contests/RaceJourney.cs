/*
 * Plays the two kinds of race, one won by levels and one by stars, from the invitation over the
 * lanes to the prize. Tests either go through the screens or call the race helpers directly when
 * many points are needed; 15 points win. Much of the rest is about trouble: lost or late answers,
 * outages, kills, an update, and servers that were put back to an earlier state. Coins are read
 * before a prize and compared afterwards, so that a missing or double payment shows. Join and
 * Race, at the end, bring a player into a race and give him points.
 */
using ZelqPlatform.Vantrel;

namespace Orbolo.Tests;

/// <summary>The two races, through their screens and against the real server.</summary>
public class RaceJourney : ContestJourney
{
    /// <summary>
    /// The date decides which race is on: these are Fridays of two successive weeks.
    /// </summary>
    const string RaceFriday = "2026-03-13 09:00", StarFriday = "2026-03-06 09:00";

    [Fact]
    public void A_race_is_joined_won_and_paid_once()
    {
        Join<VantrelRaceSceneBanner, VantrelRaceProgressPopup>(RaceFriday, "race");
        StartLevel();
        WinLevel();
        DismissUntil<ReadyPopup>();
        Dismiss();
        Tap<VantrelRaceSceneBanner>();
        WaitFor<VantrelRaceProgressPopup>();
        Seconds(3);
        // The player's own racer runs in the lane named "Lane 1", with the one point from the
        // level he won.
        Assert.Equal(1, Active<VantrelRaceUserInfo>().Single(racer => racer.gameObject.Name == "Lane 1").CurrentProgressLevel);
        Tap("Play");
        WaitFor<ReadyPopup>();
        See("1/15");
        Seconds(2);
        Picture("race-strip");
        Dismiss();

        var coins = Coins;
        // Starts at 1 because the level has already given a point: 1 + 14 = 15.
        for (var i = 1; i < 15; i++)
            Await(VantrelRaceHelper.SubmitAsync());
        Tap<VantrelRaceSceneBanner>();
        WaitFor<VantrelRaceProgressPopup>();
        Seconds(2.2f);
        Picture("race-won");
        // Nothing is tapped here: the lanes lead to the prize by themselves.
        WaitFor<RewardChestNewPopup>();
        Assert.Equal(coins + Prizes.OfContest("orbolo-race"), Coins);
        DismissUntil<VantrelRaceEnterPopup>();
        See("1st");

        // A restart finds no reward left to hand out, so the coins stay the same.
        Kill();
        Assert.Equal(coins + Prizes.OfContest("orbolo-race"), Coins);
        Assert.False(VantrelRaceHelper.HasReward());
    }

    [Theory]
    [InlineData(RaceFriday, false), InlineData("2036-03-14 09:00", false)]
    [InlineData(StarFriday, true), InlineData("2036-03-07 09:00", true)]
    public void From_the_ready_popup_he_joins_moves_up_wins_and_races_again(string date, bool isStarRace)
    {
        // The adapter lets the same steps read the standings of either race.
        IRaceHelper race = isStarRace ? new StarRaceAdapter() : new VantrelRaceAdapter();
        // Without residents the group holds only the friends who join below, so his rank can be
        // foreseen.
        Begin(new() { Level = 60, Date = date, Residents = 0 });
        WinLevel();
        DismissUntil<ReadyPopup>();
        Tap("Join");
        WaitFor<BaseRaceEnterPopup>();
        Tap("Start");
        WaitFor<BaseRaceProgressPopup>();
        Dismiss();

        // Two different friends join, as each call makes a new player.
        LetFriendJoin("race", score: 3);
        LetFriendJoin("race", score: 6);
        OpenReadyPopup();
        See("0/15");
        Dismiss();
        // Four points take him past the friend with 3 but not past the one with 6, which is enough
        // for the message about his rank.
        Score(4);
        OpenReadyPopup();
        See("Rank Up!");
        Dismiss();

        var coins = Coins;
        // 4 + 11 = 15, the goal.
        Score(11);
        Tap<BaseRaceSceneBanner>();
        WaitFor<RewardChestNewPopup>();
        Assert.Equal(coins + Prizes.OfContest("orbolo-race"), Coins);
        DismissUntil<BaseRaceEnterPopup>();
        Tap("Start");
        WaitFor<BaseRaceProgressPopup>();
        // Reads the standings without adding a point. The zeros show that he is in a new group,
        // without the friends and their scores from the last one.
        Assert.All(Await(race.SubmitWithoutIncreaseScoreAsync())!.itemDatas, static racer => Assert.Equal(0, racer.Score));
        Dismiss();

        // The same season pays again for another group.
        Score(15);
        Tap<BaseRaceSceneBanner>();
        WaitFor<RewardChestNewPopup>();
        Assert.Equal(coins + 2 * Prizes.OfContest("orbolo-race"), Coins);

        void Score(int points)
        {
            // One star at a time makes a submission worth one point in both races.
            for (var i = 0; i < points; i++)
                Await(isStarRace ? StarRaceHelper.SubmitAsync(starCount: 1) : VantrelRaceHelper.SubmitAsync());
        }

        void OpenReadyPopup()
        {
            Tap<BaseRaceSceneBanner>();
            WaitFor<BaseRaceProgressPopup>();
            Tap("Play");
            WaitFor<ReadyPopup>();
        }
    }

    [Theory]
    [InlineData(RaceFriday, "race"), InlineData(StarFriday, "stars")]
    public void Without_residents_a_friend_takes_the_next_lane_a_day_later(string friday, string picture)
    {
        Join<BaseRaceSceneBanner, BaseRaceProgressPopup>(friday, picture + "-alone", residents: 0);
        // The race is still running on Saturday, and the friend must come into the group that was
        // formed a day before.
        Pass(hours: 24);
        LetFriendJoin("race", score: 4);
        Tap<BaseRaceSceneBanner>();
        WaitFor<BaseRaceProgressPopup>();
        See("Bob");
        Seconds(3);
        Picture(picture + "-friend");
    }

    [Fact]
    public void A_prize_whose_receipt_got_no_answer_is_paid_once_after_a_kill()
    {
        Join<VantrelRaceSceneBanner, VantrelRaceProgressPopup>(RaceFriday, "race");
        var coins = Coins;
        for (var i = 0; i < 15; i++)
            Await(VantrelRaceHelper.SubmitAsync());
        // The server confirms the race but the game gets no answer, so it must not pay yet.
        Server.LoseNextReply("/races/Confirm");
        Tap<VantrelRaceSceneBanner>();
        WaitFor<VantrelRaceProgressPopup>();
        // The lanes close by themselves when the confirmation fails.
        WaitUntil(static () => Active<VantrelRaceProgressPopup>().Count == 0, "the lanes stay");
        Assert.Equal(coins, Coins);

        // The first restart has to make up for the missing payment; the second must not pay once
        // more.
        Kill();
        WaitUntil(() => Coins > coins, "the prize is lost");
        Kill();
        Dismiss();
        Assert.Equal(coins + Prizes.OfContest("orbolo-race"), Coins);
    }

    [Theory]
    [InlineData("/races/Submit"), InlineData("/races/GetRankingDocuments")]
    public void A_late_answer_of_the_last_race_gives_no_point_in_the_next(string route)
    {
        Join<VantrelRaceSceneBanner, VantrelRaceProgressPopup>(RaceFriday, "race");
        for (var i = 0; i < 15; i++)
            Await(VantrelRaceHelper.SubmitAsync());
        // The answer is held back for 5 seconds, long enough to confirm the old race and join the
        // next in between.
        Server.DelayNextReply(route, 5);
        // Not awaited here, as the request has to be under way while the race changes.
        Task late = route == "/races/Submit" ? VantrelRaceHelper.SubmitWithoutIncreaseScoreAsync() : VantrelHelper.Instance.UpdateAll();
        Assert.True(Await(VantrelRaceHelper.ConfirmAsync()));
        Assert.True(Await(VantrelRaceHelper.JoinAsync()).IsJoined());
        // If the answer were already there, the test would prove nothing.
        Assert.False(late.IsCompleted);
        Await(late);

        var racers = Await(VantrelRaceHelper.SubmitAsync())!.itemDatas.Cast<VantrelRaceItemData>();
        // The one point comes from the submission above. A late answer that was taken for the new
        // race would bring in the 15 points of the old one.
        Assert.Equal(1, racers.Single(static racer => racer.IsMe).Score);
    }

    [Fact]
    public void The_last_point_of_each_race_gets_through_a_short_failure()
    {
        Begin(new() { Level = 60, Date = RaceFriday });
        // The second round shows that a race settled this way leaves nothing behind that stops the
        // next.
        for (var race = 0; race < 2; race++)
        {
            Assert.True(Await(VantrelRaceHelper.JoinAsync()).IsJoined());
            for (var i = 1; i < 15; i++)
                Await(VantrelRaceHelper.SubmitAsync());
            // The 15th point is sent while the server is away.
            Server.IsDown = true;
            Await(VantrelRaceHelper.SubmitAsync());
            Server.IsDown = false;
            // Between the server's return and the confirmation there is only this update, so it
            // has to find the race finished.
            Assert.Equal(VantrelRaceHelperState.ReEnter, Await(VantrelRaceHelper.UpdateVantrelRaceState()));
            Assert.True(Await(VantrelRaceHelper.ConfirmAsync()));
        }
    }

    [Fact]
    public void An_invitation_that_shows_for_want_of_an_answer_leaves_him_the_race_that_he_is_in()
    {
        Join<VantrelRaceSceneBanner, VantrelRaceProgressPopup>(RaceFriday, "race");
        Seconds(31); // the racers have to be read anew
        // From here on no answer comes at all, so the submission below can't be awaited.
        Server.DelaySeconds = double.PositiveInfinity;
        VantrelRaceHelper.SubmitAsync().Forget();
        Tap<VantrelRaceSceneBanner>();
        WaitFor<VantrelRaceEnterPopup>();
        Tap("Start");
        Settle();
        Assert.True(Sees(Contests.NeedsInternetText));
        // The failed start must not replace the race he is in: his point is still in the local
        // record.
        Assert.Equal(1, VantrelHelper.Instance.GetMyData(VantrelRaceHelper.User)?.score);
    }

    [Fact]
    public void An_invitation_from_a_computer_that_wakes_up_lets_him_join()
    {
        Begin(new() { Level = 60, Date = RaceFriday });
        Seconds(2); // the list of races has to be read anew
        // He taps Start after about 6 of the 14 seconds, while the list is still on its way. The
        // join has to wait for it instead of giving up.
        Server.DelayNextReply("/races/GetRankings", 14);
        Tap<VantrelRaceSceneBanner>();
        WaitFor<VantrelRaceEnterPopup>();
        Seconds(6);
        Tap("Start");
        GiveName();
        WaitFor<VantrelRaceProgressPopup>();
    }

    /// <summary>
    /// Two days after Friday morning the race still runs; after three it is over.
    /// </summary>
    [Theory]
    [InlineData(2, true), InlineData(3, false)]
    public void During_a_maintenance_a_race_offers_Play_only_while_it_runs(int days, bool isRunning)
    {
        Join<VantrelRaceSceneBanner, VantrelRaceProgressPopup>(RaceFriday, "race");
        Pass(days: days);
        Server.Operate("maintenance", "60");
        Await(VantrelRaceHelper.UpdateVantrelRaceState());
        Tap<VantrelRaceSceneBanner>();
        var popup = WaitFor<VantrelRaceProgressPopup>();
        Seconds(1);
        Picture($"race-maintenance-{days}");
        // Exactly one of the two buttons shows: Play in a running race, Continue after its end.
        Assert.Equal((isRunning, !isRunning), (popup.playButton.gameObject.ActiveSelf, popup.continueButton.gameObject.ActiveSelf));
    }

    [Fact]
    public void A_race_that_runs_over_an_update_goes_on_with_all_its_points()
    {
        Join<VantrelRaceSceneBanner, VantrelRaceProgressPopup>(RaceFriday, "race");
        Await(VantrelRaceHelper.SubmitAsync());
        Server.IsDown = true;
        Await(VantrelRaceHelper.SubmitAsync());
        // He quits while the server is still away, so the second point exists in the save alone.
        Quit();
        Server.IsDown = false;
        Launch(SavedStandings.ForgetGroups);
        // Both numbers have to be 2: score shows that the point was kept, lastSubmittedScore that
        // it was sent.
        WaitUntil(
            static () => VantrelHelper.Instance.GetMyData(VantrelRaceHelper.User) is { score: 2, lastSubmittedScore: 2 },
            "the point that waited is lost");
    }

    /// <summary>The operator has put a backup back, or he visits a friend: either way the server doesn't know the race before.</summary>
    /// <param name="pointsBefore">With some, the backup brings the same race back.</param>
    [Theory]
    [InlineData(0), InlineData(2)]
    public void A_prize_is_paid_also_on_a_server_that_has_forgotten_the_one_before(int pointsBefore)
    {
        Begin(new() { Level = 60, Date = RaceFriday });
        var coins = Coins;
        if (pointsBefore > 0)
            Race(pointsBefore);
        // Taken before the race is won, so this copy of the server knows nothing of the first
        // prize, while the game does.
        var backup = BackUp();
        WinPrize();
        Assert.Equal(coins + Prizes.OfContest("orbolo-race"), Coins);

        GoToServer(backup);
        // On the restored server he needs the same number of points again. With 2 points in the
        // backup that is 13, with none 15.
        WinPrize();
        Assert.Equal(coins + 2 * Prizes.OfContest("orbolo-race"), Coins);

        void WinPrize()
        {
            Race(15 - pointsBefore);
            Tap<VantrelRaceSceneBanner>();
            Tap("Claim");
            WaitFor<RewardChestNewPopup>();
            Dismiss();
        }
    }

    [Fact]
    public void Points_from_a_friend_s_server_do_not_count_at_home()
    {
        Begin(new() { Level = 60, Date = RaceFriday });
        // This copy is made before he races and serves as the friend's server; the one for home is
        // made after his 2 points.
        var friends = BackUp();
        Race(points: 2);
        var home = BackUp();
        GoToServer(friends);
        Race(points: 5);
        GoToServer(home);
        WaitUntil(static () => VantrelHelper.Instance.CurrentState == VantrelState.Ready, "the races don't come");
        var racers = Await(VantrelRaceHelper.SubmitWithoutIncreaseScoreAsync())!.itemDatas.Cast<VantrelRaceItemData>();
        // The 5 points from the other server must neither replace the 2 at home nor be added to
        // them.
        Assert.Equal(2, racers.Single(static racer => racer.IsMe).Score);
    }

    [Theory]
    [InlineData(StarFriday), InlineData("2036-03-07 09:00")]
    public void A_star_race_that_was_lost_by_time_is_settled_when_he_comes_back(string friday)
    {
        Join<StarRaceSceneBanner, StarRaceProgressPopup>(friday, "stars");
        Await(StarRaceHelper.SubmitAsync(starCount: 3));
        Pass(hours: 2);
        Tap<StarRaceSceneBanner>();
        WaitFor<StarRaceProgressPopup>();
        Seconds(3);
        Picture("stars-later");
        var coins = Coins;

        Pass(days: 5);
        // Three entries, because the lobby tells such results on the third.
        ComeBack(times: 3);

        // The lost race has to be cleared away without his opening it, and it pays nothing.
        Assert.False(StarRaceHelper.HasLocalJoinRecord);
        Assert.Equal(coins, Coins);
    }

    [Fact]
    public void Who_leaves_just_before_the_leaders_prize_is_shown_sees_it_the_next_time()
    {
        Begin(new() { Level = 60, Date = RaceFriday });
        Tap<VantrelRaceSceneBanner>();
        WaitFor<VantrelRaceEnterPopup>();
        Tap("Start");
        GiveName();
        WaitFor<VantrelRaceProgressPopup>();
        // Short enough that the bubble with the prize hasn't come up yet.
        Seconds(0.6f);
        Back();
        // Makes sure that he leaves while the popup is still closing and not yet gone.
        Assert.True(PopupUtility.IsClosingPopup);
        Dismiss();

        Tap<VantrelRaceSceneBanner>();
        WaitFor<VantrelRaceProgressPopup>();
        Seconds(1);
        // The early exit must not count as having seen the prize, so the bubble comes on the
        // second visit.
        Assert.Single(Active<RewardBubble>());
    }

    [Fact]
    public void When_the_time_is_up_no_prize_stays_beside_a_racer_who_is_still_on_the_way()
    {
        Join<VantrelRaceSceneBanner, VantrelRaceProgressPopup>(RaceFriday, "race");
        Await(VantrelRaceHelper.SubmitAsync());
        Tap<VantrelRaceSceneBanner>();
        WaitFor<VantrelRaceProgressPopup>();
        // While the race runs, the prize beside his lane shows. This makes the check after the end
        // meaningful.
        Assert.True(OwnPrize().gameObject.ActiveInHierarchy);
        Dismiss();

        // Four days later the race is over, and he has 1 point of 15.
        Pass(days: 4);
        Tap<VantrelRaceSceneBanner>();
        WaitFor<VantrelRaceProgressPopup>();
        See("Continue");
        Assert.False(OwnPrize().gameObject.ActiveInHierarchy);

        static Image OwnPrize() => Active<VantrelRaceUserInfo>().Single(static racer => racer.gameObject.Name == "Lane 1").rank;
    }

    [Fact]
    public void The_result_of_a_race_leaves_room_for_the_strip_of_the_next_event()
    {
        Join<VantrelRaceSceneBanner, VantrelRaceProgressPopup>(RaceFriday, "race");
        Await(VantrelRaceHelper.SubmitAsync());
        // On Monday the finished race still has a result to tell while the next event has begun,
        // so the ready popup carries two strips.
        Pass(days: 3);
        Tap<PlayButton>();
        WaitFor<ReadyPopup>();
        See("1/15");
        Seconds(1);
        Picture("two-strips");
        // The lower strip must not reach below the edge of the popup's canvas.
        Assert.True(LowerEdge(Find<BlastMinePopupBanner>()) >= LowerEdge(Find<ReadyPopup>().GetInChildren<Canvas>()!));

        static float LowerEdge(Component part)
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            ((RectTransform)part.transform).GetWorldCorners(corners);
            // The first corner is the bottom left one, and Y grows upwards.
            return corners[0].Y;
        }
    }

    [Fact]
    public void The_end_of_a_race_that_the_strip_has_told_is_not_told_again_by_the_lobby()
    {
        Join<StarRaceSceneBanner, StarRaceProgressPopup>(StarFriday, "stars");
        Await(StarRaceHelper.SubmitAsync(starCount: 1));
        Pass(days: 3);
        Restart();
        Tap<PlayButton>();
        WaitFor<ReadyPopup>();
        Tap<StarRacePopupBanner>();
        WaitFor<StarRaceProgressPopup>();
        // The end is told here, from the strip of the ready popup, and he acknowledges it twice.
        Tap("Continue");
        WaitFor<StarRaceEnterPopup>();
        Tap("Continue");
        Dismiss();
        // With the race settled, its banner must be gone from the lobby.
        Assert.Empty(Active<StarRaceSceneBanner>());
    }

    [Fact]
    public void A_join_without_an_answer_says_so_and_leaves_the_screen_free()
    {
        Begin(new() { Level = 60, Date = RaceFriday });
        Tap<VantrelRaceSceneBanner>();
        WaitFor<VantrelRaceEnterPopup>();
        // The server registers him, but the game doesn't learn of it and has to treat the join as
        // failed.
        Server.LoseNextReply("/races/Register");
        Tap("Start");
        GiveName();

        // The invitation has to close without a tap; otherwise it would cover the message and
        // block the screen.
        WaitUntil(static () => Active<VantrelRaceEnterPopup>().Count == 0, "the invitation stays");
        Settle();
        Assert.True(Sees(Contests.NeedsInternetText));
        Assert.Empty(Active<VantrelRaceProgressPopup>());
    }

    [Fact]
    public void A_join_that_fails_leaves_the_invitation_under_the_ready_popup()
    {
        Begin(new() { Level = 60, Date = RaceFriday });
        Tap<PlayButton>();
        WaitFor<ReadyPopup>();
        Server.LoseNextReply("/races/Register");
        Tap("Join");
        WaitFor<VantrelRaceEnterPopup>();
        Tap("Start");
        GiveName();
        // The failed join must lead back to the ready popup, with its Join button still working.
        DismissUntil<ReadyPopup>();
        Tap("Join");
        WaitFor<VantrelRaceEnterPopup>();
        // No name is asked for this time. The server may already know him from the first try, and
        // must let him in all the same.
        Tap("Start");
        WaitFor<VantrelRaceProgressPopup>();
    }

    /// <summary>
    /// A lost reply was handled by the server, a lost request never reached it, and slow replies
    /// affect all routes instead of just this one.
    /// </summary>
    [Theory]
    [InlineData("lost reply"), InlineData("lost request"), InlineData("slow replies")]
    public void Trouble_at_the_start_hides_the_races_only_for_a_moment(string trouble)
    {
        const string Route = "/races/UpdateDeviceId";
        Begin(new() { Level = 60, Date = RaceFriday });
        if (trouble == "lost reply")
            Server.LoseNextReply(Route);
        else if (trouble == "lost request")
            Server.LoseNextRequest(Route);
        else
            Server.DelaySeconds = 5;
        Restart();
        // He does nothing after the restart, so the game has to get over the trouble by itself.
        WaitUntil(static () => Active<VantrelRaceSceneBanner>().Count == 1, "the race stays hidden");
    }

    [Fact]
    public void What_springs_open_or_is_pressed_comes_to_rest_at_its_own_size()
    {
        Begin(new() { Level = 60 });
        var window = Find<LevelSceneMenu>().Card(200, 200);
        var curtain = window.Card(10, 10);
        var opening = window.With<VantrelRaceCustomScaleAnimation>(motion => (motion._root, motion._curtain) = (window.Rect, curtain));
        // Opening ends with the curtain at three quarters of full opacity. Closing takes it to 0
        // and must leave the window at scale 1, ready to be shown again.
        Assert.Equal((ZelqConstants.Success, .75f), (Await(opening.AnimationIn()), curtain.Color.A));
        Assert.Equal((ZelqConstants.Success, 0f, 1f), (Await(opening.AnimationOut()), curtain.Color.A, window.transform.LocalScale.X));

        var press = curtain.Scaled(2).Add<VantrelRaceButtonTweener>();
        press.ButtonDown();
        Frame(2);
        // The press shrinks the button in proportion to its own scale: 2 × 0.94 = 1.88.
        Assert.Equal(1.88f, curtain.transform.LocalScale.X, .001f);
        curtain.SetShown(false);
        // Hiding it in the middle of a press has to bring back 2, not 1, or it would reappear at
        // the wrong size.
        Assert.Equal(2, curtain.transform.LocalScale.X);
    }

    /// <summary>
    /// Joins only if there is no local record of a race, so successive calls add points to the same
    /// race.
    /// </summary>
    void Race(int points)
    {
        if (!VantrelRaceHelper.HasLocalJoinRecord)
            Assert.True(Await(VantrelRaceHelper.JoinAsync()).IsJoined());
        for (var i = 0; i < points; i++)
            Await(VantrelRaceHelper.SubmitAsync());
    }

    /// <summary>
    /// Leaves the player in the race and back in the lobby, with the popups dismissed. It waits for
    /// the base type of the invitation, which serves both races, and takes pictures under names
    /// that begin with the given one.
    /// </summary>
    void Join<TBanner, TLanes>(string date, string picture, int residents = 900) where TBanner : Component where TLanes : BasePopupHandler
    {
        Begin(new() { Level = 60, Date = date, Residents = residents });
        Picture(picture + "-lobby");
        Tap<TBanner>();
        WaitFor<BaseRaceEnterPopup>();
        Picture(picture + "-start");
        Tap("Start");
        GiveName();
        WaitFor<TLanes>();
        Seconds(1.2f);
        Picture(picture + "-lanes");
        Dismiss();
    }
}
