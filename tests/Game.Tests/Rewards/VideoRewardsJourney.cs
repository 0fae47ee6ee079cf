using Orbolo.Device.Ads;

namespace Orbolo.Tests;

/// <summary>What videos pay.</summary>
public class VideoRewardsJourney : Journey
{
    /// <summary>
    /// The order matters: the tests take Boosters[4..] for the last three, which are the ones they
    /// stock.
    /// </summary>
    static readonly string[] Boosters = ["fire", "rainbow", "lightning", "beam", "magicbomb", "waterballoon", "tripleswap"];

    [Fact]
    public void Five_videos_give_fifty_coins_and_a_booster()
    {
        Begin(new() { Level = 30, Coins = 0 });
        // The kind of booster won is not fixed, so the test compares the sum over all kinds before
        // and after.
        var before = Boosters.Sum(Wallet.GetItemCount);
        Scene.ShowPopup(StorePopupHandler.PopupName);
        var store = WaitFor<StorePopupHandler>();
        Scene.ShowPopup(FreeCoinsPopupHandler.TemplateName, How.ICON_TOUCH);
        var popup = WaitFor<FreeCoinsPopupHandler>();
        for (var seen = 1; seen <= 5; seen++)
        {
            WaitUntil(() => popup.btnWatch.gameObject.ActiveSelf && popup.btnWatch.Interactable, "there is no next video");
            Tap(popup.btnWatch);
            // Compares the whole balance and not the gain, which works because the journey begins
            // with 0 coins: 10 after the first video, 50 after the fifth.
            SeeVideoUntil(() => Wallet.GetItemCount("coin") == seen * 10);
            Seconds(4);
        }
        DismissUntil<StorePopupHandler>();
        Assert.Equal("50", store.coinBar!.GetCountText().Text);
        Assert.Equal((50, before + 1), (Wallet.GetItemCount("coin"), Boosters.Sum(Wallet.GetItemCount)));
    }

    [Fact]
    public void A_video_after_a_lost_level_makes_a_booster_free_for_the_next_try()
    {
        Begin(new() { Level = 41, Items = { ["magicbomb"] = 1, ["waterballoon"] = 1, ["tripleswap"] = 1 } });
        RunOutOfMoves();
        var popup = DismissUntil<FailPopupHandler>();
        Tap("Free");
        SeeVideoUntil(() => popup.readyBoosters.Any(cell => cell.isFreeBooster));
        Assert.Single(popup.readyBoosters, cell => cell.IsSelected);
        Assert.False(popup.btnWatch.gameObject.ActiveSelf);
        Tap("Retry");
        Seconds(2);
        StartLevel();
        // One of each was in the purse at the start. The level has begun with the free booster, so
        // the purse must still hold 3.
        Assert.Equal(3, Boosters[4..].Sum(Wallet.GetItemCount));
    }

    /// <summary>
    /// The words of the first argument steer the test. Both texts with "shot" retry and start the
    /// level, and "given up" leaves it. An unused free booster makes 3 + 1 = 4.
    /// </summary>
    [Theory]
    [InlineData("before the try", 4)]
    [InlineData("before the first shot", 4)]
    [InlineData("after the first shot", 3)]
    [InlineData("after he has given up", 3)]
    public void A_free_booster_comes_to_the_purse_when_the_game_ends_before_its_first_shot(string end, int expected)
    {
        Begin(new() { Level = 41, Items = { ["magicbomb"] = 1, ["waterballoon"] = 1, ["tripleswap"] = 1 } });
        RunOutOfMoves();
        var popup = DismissUntil<FailPopupHandler>();
        Tap("Free");
        SeeVideoUntil(() => popup.readyBoosters.Any(cell => cell.isFreeBooster));
        if (end.Contains("shot"))
        {
            Tap("Retry");
            Seconds(2);
            StartLevel();
        }
        // Matches "after the first shot" but not "after he has given up", which begins with "after
        // he".
        if (end.StartsWith("after the"))
        {
            Shoot(1);
            Seconds(2);
        }
        if (end.Contains("given up"))
            LeaveLevel();
        // The second kill checks that the booster is handed back once and not at each start.
        for (var start = 0; start < 2; start++)
        {
            Kill();
            Assert.Equal(expected, Boosters[4..].Sum(Wallet.GetItemCount));
        }
    }

    [Theory]
    [InlineData(AdTrouble.None, 3, 5)]
    [InlineData(AdTrouble.FailsToLoad, 1, 2)]
    public void Videos_give_moves_be_they_real_or_the_game_s_own(AdTrouble trouble, int videos, int moves)
    {
        Begin(new() { Level = 121 });
        MobileAds.Trouble = trouble;
        // What is loaded already has to be seen first.
        for (var left = 5; trouble == AdTrouble.FailsToLoad && RewardVideoAd.HasRealVideo && left > 0; left--)
        {
            var isSeen = false;
            // The callback only sets a flag and pays nothing. The returned task is not awaited, so
            // the flag is what tells that the video is over.
            RewardVideoAd.ShowVideoAsync("test", _ => Task.FromResult(isSeen = true));
            SeeVideoUntil(() => isSeen);
            Seconds(1);
        }
        Root.Data.userdata.record.isFirstShowContinuePopup = false;
        RunOutOfMoves();
        var popup = WaitFor<ContinuePopupHandler>();
        Assert.Equal(trouble == AdTrouble.FailsToLoad, RewardVideoAd.IsDummyVideoTarget);
        for (var seen = 0; seen < videos; seen++)
        {
            Seconds(3);
            Tap("Watch");
            // A video of the game's own may put its alert on top instead of showing the check mark
            // at once. The dismissal below closes that alert before the next video.
            SeeVideoUntil(() => popup.addBundleChecks[seen].ActiveSelf || Scene.CurrentPopup is AlertDummyRewardPopup);
            DismissUntil<ContinuePopupHandler>();
        }
        Tap("Play on");
        StartLevel();
        // The moves had run out, so the count left is just what the videos gave: 2 for one, 5 for
        // three.
        Assert.Equal(moves, PlayPage.puzzleCtrl.remainCount);
    }

    [Fact]
    public void Closing_the_window_after_a_video_keeps_its_moves()
    {
        Begin(new() { Level = 121 });
        Root.Data.userdata.record.isFirstShowContinuePopup = false;
        RunOutOfMoves();
        var popup = WaitFor<ContinuePopupHandler>();
        Seconds(3);
        Tap("Watch");
        SeeVideoUntil(() => popup.addBundleChecks[0].ActiveSelf);
        // Fetched before the game ends, so that its count can still be read afterwards.
        var puzzle = PlayPage.puzzleCtrl;
        GameLoop.End();
        Assert.Equal(2, puzzle.remainCount);
    }

    [Fact]
    public void A_video_that_fails_pays_nothing_and_leaves_no_lock()
    {
        Begin(new() { Level = 41 });
        RunOutOfMoves();
        var popup = DismissUntil<FailPopupHandler>();
        MobileAds.Trouble = AdTrouble.FailsToShow;
        Tap("Free");
        WaitFor<AlertPopupHandler>();
        DismissUntil<FailPopupHandler>();
        Assert.DoesNotContain(popup.readyBoosters, cell => cell.IsSelected);
    }

    [Fact]
    public void The_coins_for_videos_that_failed_stay_after_a_kill()
    {
        Begin(new() { Level = 121, Coins = 50 });
        Root.Data.userdata.record.isFirstShowContinuePopup = false;
        RunOutOfMoves();
        MobileAds.Trouble = AdTrouble.FailsToShow;
        // The dismissal at the top of the second pass closes the first alert. The second alert is
        // left open, and Claim is tapped with it on screen.
        for (var video = 0; video < 2; video++)
        {
            DismissUntil<ContinuePopupHandler>();
            Seconds(3);
            Tap("Watch");
            WaitFor<AlertPopupHandler>();
        }
        Tap("Claim");
        Kill();
        // The 50 coins from the start and 10 for the failed videos. They must already be saved
        // when the kill comes.
        Assert.Equal(60, Wallet.GetItemCount(Common.ITEM_COIN));
    }

    [Theory]
    [InlineData(Manner.Twice, 0, 3)]
    [InlineData(Manner.Answers, 1, 0)]
    public void A_video_pays_once_and_not_when_it_is_closed_early(Manner manner, int button, int moves)
    {
        Begin(new() { Level = 121 });
        StartLevel();
        var before = PlayPage.puzzleCtrl.remainCount;
        PlayPage.OnClickAddMove();
        var offer = WaitFor<MoreBubblesPopupHandler>();
        MobileAds.StandIn.Manner = manner;
        World.Answers = _ => new(button);
        // Forgets the earlier questions, so that the single ad counted below belongs to this
        // offer.
        World.Questions.Clear();
        offer.OnClickWatch();
        // Comes with no time in between, as a double tap would, and must not open a second ad.
        offer.OnClickWatch();
        Seconds(8);
        Assert.Single(World.Questions, static question => question.Kind == QuestionKind.Ad);
        Assert.Equal((before + moves, false), (PlayPage.puzzleCtrl.remainCount, IsLocked));
    }

    /// <summary>Watches to the end, and closes the video when it asks for it.</summary>
    void SeeVideoUntil(Func<bool> isPaid)
    {
        // Stops in the second in which the payment shows, and gives up after twenty.
        for (var second = 0; second < 20 && !isPaid(); second++)
        {
            Seconds(1);
            // The first four seconds only wait. From the fifth on Escape is pressed once a second,
            // but not after the payment, when it could close the popup that the test needs next.
            if (second > 3 && !isPaid())
                Key(KeyCode.Escape);
        }
        Assert.True(isPaid(), "the video doesn't pay");
    }
}
