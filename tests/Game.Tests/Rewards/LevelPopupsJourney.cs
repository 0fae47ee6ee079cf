/*
 * Walks through the popups before, during and after a level: boosters, milestones, offers to go
 * on, losses, the beam, tickets, bundles and daily gifts. Each test sets up a player with Begin,
 * plays through the inherited helpers and then compares coins, items and progress. Many of them
 * click twice, kill the game or restart it in between, because a gift or price must count once
 * regardless. Some set saved flags or the beam's gauge directly to reach a state without playing
 * up to it.
 */
using Orbolo.DoubleTicket;
using Orbolo.SuperBooster;

namespace Orbolo.Tests;

/// <summary>What a player chooses before a level, and what he gets or loses after it.</summary>
public class LevelPopupsJourney : Journey
{
    static SuperBoosterManager Beam => SuperBoosterManager.Instance;
    /// <summary>
    /// Read anew from the wallet at each use, so a test that needs an earlier amount has to store
    /// it first.
    /// </summary>
    static int Coins => Wallet.GetItemCount("coin");

    [Fact]
    public void The_first_milestone_pays_once_also_when_the_game_is_killed()
    {
        Begin(new() { Level = 4, Coins = 0 });
        Shoot(1);
        ClearLevel();
        See("1st");
        Seconds(1);
        Picture("milestone");
        Kill();
        Dismiss();
        // The game is killed while the milestone is still on the screen. The level must count as
        // cleared and the 200 coins be there once; a second payment would make 400.
        Assert.Equal((4, 200), (PlayerInfo.HighestClearedLevelNumber, Coins));
    }

    [Fact]
    public void The_coins_of_the_first_chest_are_on_the_lobbys_bar_as_soon_as_it_closes()
    {
        Begin(new() { Level = 4, Coins = 0 });
        WinLevel();
        var chest = WaitFor<RewardChestNewPopup>();
        Seconds(3);
        Leave();
        WaitUntil(() => chest == null, "the chest stays");
        // Reads the text on the bar, not the wallet, because the wallet could be right while the
        // bar still shows the old amount.
        Assert.Equal("200", ((LevelSceneHandler)Scene.CurrentScene()!).CoinBar.countText.Text);
    }

    [Theory]
    [InlineData(19, "magicbomb", "Magic Bomb")]
    [InlineData(29, "waterballoon", "Water Balloon")]
    [InlineData(33, "tripleswap", "Triple Swap")]
    public void A_new_booster_is_given_once_and_goes_into_the_level(int level, string item, string name)
    {
        // The booster starts at 0, so the 1 seen below can only be the gift, and the 0 after the
        // start shows that it went into the level.
        Begin(new() { Level = level, Items = { [item] = 0 } });
        Tap("Play");
        WaitFor<ReadyBoosterTutorialPopup>();
        See(name);
        Assert.Equal(1, Wallet.GetItemCount(item));
        DismissUntil<ReadyPopup>();
        Tap("Play");
        StartLevel();
        Assert.Equal(0, Wallet.GetItemCount(item));

        LoseLevel();
        Dismiss();
        Tap("Play");
        WaitFor<ReadyPopup>();
        Seconds(1);
        // On the second try the ready popup comes without the tutorial and without another gift.
        Assert.Equal((0, true), (Wallet.GetItemCount(item), Scene.CurrentPopup is ReadyPopup));
    }

    [Fact]
    public void Going_on_is_free_once_then_costs_more_each_time_and_waits_for_who_is_short_of_coins()
    {
        // After the free one the offers cost 100, 200 and 300: 899 becomes 799, 599 and 299, which
        // is too little for the fourth.
        Begin(new() { Level = 10, Coins = 899 });
        RunOutOfMoves();
        Tap("Play on for free");
        foreach (var left in (int[])[799, 599, 299])
        {
            RunOutOfMoves();
            var offer = WaitFor<ContinuePopupHandler>();
            offer.OnClickPlayOn();
            // The second click comes before the popup can leave, and must not pay again.
            offer.OnClickPlayOn();
            Assert.Equal(left, Coins);
        }
        RunOutOfMoves();
        var last = WaitFor<ContinuePopupHandler>();
        Tap("Play on");
        WaitFor<StorePopupHandler>();
        // The store opens above the offer, which has to stay in the stack so that the player can
        // return to it.
        Assert.Equal((299, true), (Coins, PopupUtility.GetPopupStack().Contains(last)));
    }

    [Fact]
    public void Giving_up_shows_the_loss_and_a_booster_chosen_for_the_next_try_is_used()
    {
        Begin(new() { Level = 22, Items = { ["magicbomb"] = 2 } });
        Shoot(1);
        RunOutOfMoves();
        Tap("Close");
        See("You will lose");
        DismissUntil<FailPopupHandler>();
        Tap("Magic Bomb");
        Tap("Retry");
        // One of the two boosters is spent by the retry; choosing it alone isn't enough.
        WaitUntil(static () => Wallet.GetItemCount("magicbomb") == 1, "the booster isn't used");
    }

    [Fact]
    public void Leaving_from_the_pause_menu_asks_once_for_each_page_of_losses()
    {
        Begin(new() { Level = 46 });
        // Full gauge and active beam are set by hand in place of ten wins, so that there is a beam
        // to lose.
        Beam.SuperBoosterGauge = 10;
        Beam.SuperBoosterActive = true;
        Shoot(1);
        PlayPage.ShowPausePopup();
        WaitFor<PausePopupHandler>().OnClickQuit();
        WaitFor<PlayExitPopup>();
        See("Super Beam</color>");
        Tap("Quit");
        See("your keys earn");
        // The number of pages isn't fixed here, only limited to five more. The beam must stay
        // active before each tap, since the player can still turn back until the last page is
        // confirmed.
        for (var page = 0; page < 5 && Scene.CurrentPopup.Live() is PlayExitPopup; page++)
        {
            Assert.True(Beam.SuperBoosterActive);
            Tap("Quit");
            Seconds(1);
        }
        if (Scene.IsInPlayScene)
            LeaveLevel();
        Assert.False(Beam.SuperBoosterActive);
    }

    [Fact]
    public void Trying_again_from_the_pause_menu_tells_the_losses_and_begins_the_level_anew()
    {
        Begin(new() { Level = 46 });
        Beam.SuperBoosterGauge = 10;
        Beam.SuperBoosterActive = true;
        Shoot(1);
        var moves = PlayPage.puzzleCtrl.remainCount;
        PlayPage.ShowPausePopup();
        WaitFor<PausePopupHandler>();
        Tap("Try again");
        WaitFor<PlayRetryPopup>();
        See("Super Beam</color>");
        Picture("retry");
        for (var page = 0; page < 5 && Scene.CurrentPopup.Live() is PlayRetryPopup; page++)
        {
            Tap("Retry");
            Seconds(1);
        }
        DismissUntil<FailPopupHandler>();
        Tap("Retry");
        // One shot was made before moves was read, so a fresh level has one more. Going on with
        // the old one would leave the count as it was.
        WaitUntil(() => MayShoot && PlayPage.puzzleCtrl.remainCount == moves + 1, "the level doesn't begin anew");
        Assert.False(Beam.SuperBoosterActive);
    }

    [Fact]
    public void The_strip_of_bundles_turns_its_pages_by_itself()
    {
        Begin(new() { Level = 96, Coins = 0, Date = "2027-03-13 12:00" });
        // With this flag off the offer isn't free, so a player without coins sees the bundles.
        Root.Data.userdata.record.isFirstShowContinuePopup = false;
        StartLevel();
        // Only players of this set have the banner for who is short of coins, beside the weekend's.
        PlayerInfo.Prefix = "B";
        RunOutOfMoves();
        var strip = Find<ContinueBannerHandler>();
        Assert.True(strip.pages[0].IsChecked);
        Seconds(1);
        Picture("strip");
        WaitUntil(() => strip.pages[1].IsChecked, "the page doesn't turn", seconds: 6);
        var places = new HashSet<int>();
        // Collects the whole-number positions of 60 frames. A page that jumps would give two of
        // them, a sliding one gives more than five.
        for (var i = 0; i < 60; i++)
        {
            places.Add((int)strip.scrollRect.Content!.AnchoredPosition.X);
            Frame();
        }
        Assert.True(places.Count > 5, string.Join(' ', places));
        Picture("strip-turned");

        var page = strip.scrollRect.Content!.AnchoredPosition;
        // The pointer has to lie on the strip before the wheel turns, or the wheel would not
        // concern it and the check would prove nothing.
        InputQueue.Move(PlaceOf(strip.transform));
        InputQueue.Wheel(new(0, -5));
        Frame(2);
        Assert.Equal(page, strip.scrollRect.Content.AnchoredPosition);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_tenth_win_charges_the_beam_a_loss_breaks_it_and_the_next_win_restores_it(bool isClosedAtTheOffer)
    {
        Begin(new() { Level = 45 });
        // One win away from the full gauge: 9 becomes 10 and the beam is active.
        Beam.SuperBoosterGauge = 9;
        ClearLevel();
        Assert.True(Beam.SuperBoosterActive);
        DismissUntil<SuperBoosterApplyPopup>();
        LeaveLevel();

        Dismiss();
        Shoot(1);
        RunOutOfMoves();
        DismissUntil<SuperBoosterRestorePopup>();
        Assert.Equal((false, 0), (Beam.SuperBoosterActive, Beam.SuperBoosterGauge));
        // One case takes the offer right after the loss, the other restarts first and must find it
        // again behind "Play". The way into the level differs too, hence the two button names
        // below.
        if (isClosedAtTheOffer)
        {
            Restart();
            Tap("Play");
            WaitFor<SuperBoosterRestorePopup>();
        }
        Tap(Find<SuperBoosterRestorePopup>().btnRetry);
        WaitFor<LevelEntryPopup>();
        Tap(isClosedAtTheOffer ? "Play" : "Retry");
        Seconds(2);
        Shoot(1);
        ClearLevel();
        // The win gives back the full gauge of 10, not a first step of 1, and uses up the chance
        // to restore.
        Assert.Equal((true, 10, false), (Beam.SuperBoosterActive, Beam.SuperBoosterGauge, Beam.HasGetRestoreChance));
    }

    [Fact]
    public void Tickets_are_bought_for_coins_and_the_first_shot_spends_one()
    {
        Begin(new() { Level = 39, Coins = 1000 });
        Tap("Play");
        WaitFor<ReadyPopup>();
        See("x5");
        Picture("tag");
        Tap("Ticket button");
        Tap("Buy");
        // Takes one coin between the choice and the confirmation. 999 is short of the price of
        // 1000, so no tickets may come and no coins go; with the coin returned, the same steps
        // give 50 tickets.
        Wallet.Use("coin");
        Tap("Continue");
        Seconds(1);
        Assert.Equal((999, 0), (Coins, DoubleTicketBuffManager.Instance.TicketCount));
        Wallet.Gain("coin", 1, "");
        Tap("Buy");
        Tap("Continue");
        WaitFor<ReadyPopup>();
        Assert.Equal((0, 50), (Coins, DoubleTicketBuffManager.Instance.TicketCount));
        var ticket = Find<DoubleTicketIcon>().transformAnimator.transform;
        WaitUntil(() => ticket.LocalScale.X > 1.05f, "the ticket doesn't beat");

        Tap("Play");
        Shoot(2);
        // Two shots spend one ticket, 50 to 49, because it is paid for the level and not for the
        // shot. After the kill the level resumes with its multiplier, so 49 has to stay.
        Assert.Equal((10, 49), (PlayPage.puzzleCtrl.CurRewardMultiplier, DoubleTicketBuffManager.Instance.TicketCount));
        Kill();
        Shoot(1);
        Assert.Equal((10, 49), (PlayPage.puzzleCtrl.CurRewardMultiplier, DoubleTicketBuffManager.Instance.TicketCount));
    }

    [Fact]
    public void Seven_days_give_seven_gifts_and_the_eighth_gives_none()
    {
        Begin(new() { Level = 12, Coins = 0, Items = { ["beam"] = 0 }, KeepsPopups = true });
        // Nine days pass, which with the first makes ten visits to the lobby. Only seven may give
        // something, in coins 20 + 30 + 50 = 100.
        for (var day = 0; day < 9; day++)
        {
            Dismiss();
            Pass(days: 1);
            Restart();
        }
        Dismiss();
        Assert.Equal((20 + 30 + 50, 1), (Coins, Wallet.GetItemCount("beam")));
    }

    [Fact]
    public void A_return_after_eight_days_brings_a_gift_and_seven_more_moves()
    {
        Begin(new() { Level = 41, KeepsPopups = true });
        WinLevel();
        Dismiss();
        // Quit needs a Start after it, and the clock is moved in between; the kill below goes on
        // without one.
        Quit();
        Clock.Advance(TimeSpan.FromDays(8.1).TotalSeconds);
        Start();
        DismissUntil<WelcomeBackPopup>();
        var minutes = LocalTimerManager.GetInfiniteItemTimerMin("waterballoon");
        Kill();
        DismissUntil<WelcomeBackPopup>();
        // The time left may only run down from what the first gift gave. More than that would mean
        // the kill brought the gift a second time.
        Assert.InRange(LocalTimerManager.GetInfiniteItemTimerMin("waterballoon"), 1, minutes);
        StartLevel();
        Assert.Equal(7, PuzzleCtrl.ExtraMovesInPlay);
    }

    [Fact]
    public void A_kill_brings_the_same_offer_back_and_no_coins()
    {
        Begin(new() { Level = 10, Coins = 1000 });
        Shoot(1);
        RunOutOfMoves();
        Kill();
        DismissUntil<ContinuePopupHandler>();
        Tap("Play on for free");
        RunOutOfMoves();
        Kill();
        // The free offer was used before the kill, so the one that returns must be the paid one.
        Assert.False(DismissUntil<ContinuePopupHandler>().playOnFree.gameObject.ActiveSelf);
        Tap("Play on");
        StartLevel();
        Kill();
        StartLevel();
        // 1000 less one payment of 100 is 900. The second kill neither charges again nor loses the
        // five moves that were bought.
        Assert.Equal((900, 5), (Coins, PlayPage.puzzleCtrl.remainCount));
    }

    /// <summary>
    /// A paid offer after two retries gives 15 moves, while a free one gives 5 even then. For two
    /// retries the loop below adds one, and running out of moves adds the other.
    /// </summary>
    [Theory]
    [InlineData(2, true, "+5", 5)]
    [InlineData(2, false, "+15", 15)]
    [InlineData(0, false, "+5", 5)]
    public void The_offer_shows_what_it_gives(int retries, bool isFree, string shown, int moves)
    {
        // Before the boosters of the dearer offers begin.
        const int level = 6;
        Begin(new() { Level = level, Coins = 1000 });
        Root.Data.userdata.record.isFirstShowContinuePopup = isFree;
        // Running out of moves counts as one.
        for (var retry = 1; retry < retries; retry++)
            UserLevelData.AddReTryCount(level);
        // A free offer exists once, a paid one is taken twice to see that its moves stay the same
        // while the price rises; 1000 coins are enough for both.
        for (var offers = isFree ? 1 : 2; offers > 0; offers--)
        {
            RunOutOfMoves();
            var offer = WaitFor<ContinuePopupHandler>();
            Assert.Equal(shown, offer.moveCountText.Text);
            Assert.DoesNotContain(offer.continueItems, static icons => icons.gameObject.ActiveSelf);
            Tap(isFree ? offer.playOnFree : offer.playOn);
            StartLevel();
            // The moves had run out, so what remains is exactly what the offer gave.
            Assert.Equal(moves, PlayPage.puzzleCtrl.remainCount);
        }
    }

    [Fact]
    public void Two_clicks_in_one_frame_begin_one_try_and_use_one_booster()
    {
        Begin(new() { Level = 22, Items = { ["magicbomb"] = 5 } });
        Tap("Play");
        var ready = DismissUntil<ReadyPopup>();
        Tap("Magic Bomb");
        ready.OnClickPlay();
        // A second try begun by this click would take another booster: 5 would become 3 instead of
        // 4. The retry button of the fail popup gets the same test below, from 4 to 3.
        ready.OnClickPlay();
        Seconds(2);
        RunOutOfMoves();
        Assert.Equal(4, Wallet.GetItemCount("magicbomb"));

        var failed = DismissUntil<FailPopupHandler>();
        Tap("Magic Bomb");
        failed.OnClickRetry();
        failed.OnClickRetry();
        Seconds(2);
        StartLevel();
        Assert.Equal(3, Wallet.GetItemCount("magicbomb"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_buys_the_last_bundle_keeps_the_offer_and_can_pay_for_it(bool isFromBanner)
    {
        Begin(new() { Level = 22, Coins = 0 });
        Root.Data.userdata.record.isFirstShowContinuePopup = false;
        StartLevel();
        PlayerInfo.Prefix = "B";
        RunOutOfMoves();
        Seconds(2);
        // The same bundle can be bought from the banner on the offer or from the popup; both ways
        // must lead back to the offer.
        if (isFromBanner)
            Tap(Find<DontGiveUpBanner>().btn);
        else
        {
            DismissUntil<BundlePopup>();
            Tap("Buy");
        }
        WaitUntil(static () => Coins >= 100, "the bundle brings no coins");
        // Lets everything from the bundle arrive before the amount is stored, as the price of 100
        // is checked against it.
        Seconds(3);
        var bought = Coins;
        DismissUntil<ContinuePopupHandler>();
        Tap("Play on");
        StartLevel();
        Assert.Equal((bought - 100, 5), (Coins, PlayPage.puzzleCtrl.remainCount));
    }

    [Fact]
    public void The_coins_of_a_daily_gift_are_counted_as_they_arrive()
    {
        Begin(new() { Level = 30, Coins = 100, KeepsPopups = true });
        DismissUntil<DailyPopupHandler>();
        Tap("Claim");
        // The gift adds 20 to 100 coins. The bounds leave out both ends, so only a number seen on
        // the way, such as 107, passes; a bar that jumps to 120 fails.
        WaitUntil(static () => Scene.CurrentPopup is RewardAnimationPopup { coinStatusBarHandler: var bar }
            && int.TryParse(bar.GetCountText().Text, out var shown) && shown is > 100 and < 120, "nothing counts up");
    }

    [Fact]
    public void A_daily_gift_comes_once_whatever_happens_to_the_clicks_the_game_and_the_clock()
    {
        // The saved text has only two entries. The game has to cope with it and end with seven,
        // the first of them marked as taken.
        Begin(new()
        {
            Level = 12,
            Coins = 0,
            Items = { ["fire"] = 0 },
            KeepsPopups = true,
            Saved = static () => Preferences.SetText("REWARD", "0,0"),
        });
        var gift = DismissUntil<DailyPopupHandler>();
        gift.OnClickClaim();
        gift.OnClickClaim();
        Kill();
        Dismiss();
        Quit();
        // Two days back, the claimed gift must not be offered again, so the coins stay at 20.
        Clock.UtcNow -= TimeSpan.FromDays(2);
        Start();
        Dismiss();
        Assert.Equal((20, 0, "1,0,0,0,0,0,0"), (Coins, Wallet.GetItemCount("fire"), Preferences.GetText("REWARD")));
    }
}
