/*
 * Plays purchases, claims and draws through mishaps and checks that what was paid for arrives
 * once. A test begins a player at a chosen level and date, spends through the offers, the coin
 * dash or the lucky draw, then ends the game with Kill, Quit or Restart, and reads the wallet and
 * the managers of the next run. StandInShop.Outcome decides whether a purchase is delivered at
 * once or at a later start, so it has to be set before the buying.
 */
using Orbolo.Device.Purchasing;

namespace Orbolo.Tests;

/// <summary>Kills, damaged data and clocks that are put back cost nothing that was paid for.</summary>
public class StoreMishapJourney : Journey
{
    const string Saturday = "2027-03-13 12:00", InLuckyDraw = "2027-02-22 12:00";

    static int Coins => Wallet.GetItemCount(Common.ITEM_COIN);

    /// <summary>
    /// Looked up anew at each use, so after a restart it is the offer of the new run and not one
    /// held over from the dead one.
    /// </summary>
    static FinalOffer CoinPack => OfferService.Instance.GetOfferByProductId("coin1")!;

    [Fact]
    public void A_purchase_pays_once_in_whichever_frame_the_game_dies()
    {
        Begin(new() { Level = 25, Coins = 0 });
        var pack = CoinPack.Rewards.Single().ItemCount;
        var paid = 0;
        foreach (var frames in (int[])[0, 1, 2, 3, 5, 10, 30, 90])
        {
            var before = Coins;
            // Left without an await, because the kill has to fall while the purchase may still be
            // on its way.
            var purchase = OfferService.Instance.PurchaseOffer(CoinPack);
            Frame(frames);
            // Must be read before the kill, since it records whether the dying game had already
            // reported an end to the buyer.
            var wasTold = purchase.IsCompleted;
            Kill();
            Seconds(2);
            var gained = Coins - before;
            // A full pack is fine in whatever frame the game died. Nothing at all is fine just
            // when the purchase had not been reported as done, and a part of a pack or two packs
            // fail.
            Assert.True(gained == pack || gained == 0 && !wasTold, $"{gained} coins after a kill in frame {frames}");
            paid += gained;
        }
        Restart();
        // Without this, a run in which no purchase ever paid would pass with 0 equal to 0.
        Assert.True(paid > 0);
        // The one restart after the loop shows that no purchase is delivered late or a second
        // time, as the total must still be the sum of the gains.
        Assert.Equal(paid, Coins);
    }

    [Fact]
    public void A_claim_and_a_draw_pay_once_though_the_game_dies_while_they_are_shown()
    {
        Begin(new() { Level = 95, Coins = 0, Date = "2027-02-20 12:00" });
        CoinDashManager.CheatAddCleared(1);
        CoinDashManager.CheatPurchase();
        // Taken before the claim, as the popup's button empties it. The player began with 0 coins,
        // so this is also the balance expected after the kill.
        var earned = CoinDashManager.GetCumulativeEarnableCoins();
        Scene.ShowPopup(nameof(CoinDashPopup));
        WaitFor<CoinDashPopup>();
        Tap("Claim");
        Frame(10);
        Kill();
        Assert.Equal((earned, false), (Coins, CoinDashManager.HasClaimableStep()));

        var prize = LuckyDrawManager.Instance.CurrentSeason!.FreeTile.Slot;
        var goods = LuckyDrawManager.Instance.TileRewards(LuckyDrawManager.Instance.CurrentSeason!, prize).ToList();
        // What he holds now plus what the tile gives, item by item and in the order of goods, so
        // that the last check can compare the two lists place by place.
        var expected = goods.ConvertAll(static reward => Wallet.GetItemCount(reward.ItemId) + reward.Count);
        Tap<LuckyDrawBanner>();
        // The draw is tapped once the machine is idle. Ten frames later the game dies, while the
        // prize is still being shown.
        WaitUntil(static () => Scene.CurrentPopup is LuckyDrawPopup { State: LuckyDrawPopup.PopupState.Idle }, "the machine doesn't rest");
        Tap("Draw");
        Frame(10);
        Kill();
        // The free draw has to be spent as well as paid, or the next start would give the prize
        // again.
        Assert.False(LuckyDrawManager.Instance.IsFreeDrawAvailable);
        Assert.Equal(expected, goods.Select(static reward => Wallet.GetItemCount(reward.ItemId)));
    }

    [Fact]
    public void What_was_bought_follows_the_player_to_another_computer()
    {
        Begin(new() { Level = 95, Date = "2027-02-20 12:00" });
        Await(OfferService.Instance.PurchaseOffer(CoinPack));
        PiggyBankManager.State = PIGGYBANK_STATE.READY;
        PiggyBankManager.SetCoin(420, dataSync: true);
        CoinDashManager.CheatAddCleared(3);
        CoinDashManager.CheatPurchase();
        LuckyDrawManager.Instance.DrawFree();
        // Kept from the first device before the sign-in, to be held against the second device
        // later.
        var first = Records();
        SignInFirst();

        BeginOnAnotherDevice(new() { Level = 4, Date = "2027-02-20 12:10" });
        // The new device must differ at first, or the equality at the end would prove nothing
        // about the server's data.
        Assert.NotEqual(first, Records());
        SignIn();
        Choose(KeepServer);
        Assert.Equal(first, Records());

        // The tuple is boxed as an object but still compares by value, so one check covers the
        // piggy bank, the coin dash, the draw board and the sum spent.
        static object Records() => (
            PiggyBankManager.GetCoin(), CoinDashManager.HasPurchased, CoinDashManager.ClearedCount,
            LuckyDrawManager.Instance.Data.OwnedMask, OfferService.Instance.PlayerProfile!.CumulativePurchaseAmount);
    }

    [Fact]
    public void A_paid_purchase_arrives_though_its_journal_is_damaged()
    {
        Begin(new() { Level = 25, Coins = 0 });
        var pack = CoinPack.Rewards.Single().ItemCount;
        StandInShop.Outcome = ShopOutcome.DeliversAtNextStart;
        Await(OfferService.Instance.PurchaseOffer(CoinPack));
        // Spoilt after the purchase has written its journal and before the start that delivers, so
        // the delivery has to manage without it.
        Preferences.SetText("ForPending", "torn");
        Restart();
        Forgive("GetPendingData Failed");
        // One more start before the count, so a second payment for the same purchase would show as
        // two packs.
        Restart();
        Assert.Equal(pack, Coins);
    }

    /// <summary>Many offers are sold as the shop's "offer1", so only the journal tells what he bought.</summary>
    [Theory]
    [InlineData(89)]
    [InlineData(90)]
    [InlineData(91)]
    [InlineData(200)]
    public void A_paid_purchase_arrives_once_however_late_he_comes_back(int days)
    {
        Begin(new() { Level = 120, Coins = 0 });
        // Read while the sale runs, because the clock is then moved by up to 200 days and the
        // holiday may be another one.
        var avatar = StoreInfo.HolidayBundleInfo.AvatarItemId;
        StandInShop.Outcome = ShopOutcome.DeliversAtNextStart;
        Await(OfferService.Instance.PurchaseOffer(OfferService.Instance.GetOfferByProductId("seasonSale")));
        Quit();
        // The clock jumps while the game is closed, so the next launch is the first to see the new
        // date. The days tried lie just before, on and just after 90, and far beyond.
        Clock.UtcNow += TimeSpan.FromDays(days);
        Launch();
        Frame();
        // Killed one frame after the launch, in the midst of the delivery. The loop then counts
        // after the kill and again after a clean restart, and both times one of each item is
        // right.
        Kill();
        for (var start = 0; start < 2; start++)
        {
            Assert.Equal((1, 1), (Wallet.GetItemCount("rainbow"), Wallet.GetItemCount(avatar)));
            Restart();
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_moves_of_a_weekend_sale_are_there_though_the_game_ends_during_its_show(bool isKilled)
    {
        Begin(new() { Level = 95, Date = Saturday });
        Root.Data.userdata.record.isFirstShowContinuePopup = false;
        RunOutOfMoves();
        // Inactive children are searched too, so the banner is found even when it isn't shown. Its
        // handler is called directly for the same reason, and Single fails if there are none or
        // several.
        var banner = Scene.CurrentPopup!.AllInChildren<WeekendSaleBanner>(includeInactive: true).Single();
        banner.OnClickBtn();
        WaitFor<BundlePopup>();
        Tap("Buy");
        // The payer flag is the sign that the purchase is booked. One frame later the game ends,
        // before the show of the goods can finish.
        WaitUntil(static () => PlayerInfo.IsRich, "nothing is bought");
        Frame();
        if (isKilled)
            Kill();
        else
            Restart();
        WaitUntil(static () => MayShoot, "the level doesn't go on");
        Assert.Equal(5, PlayPage.puzzleCtrl.remainCount);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_offer_to_sign_in_comes_once_after_bundles_and_never_over_a_level(bool isInLevel)
    {
        Begin(new() { Level = 120, Date = Saturday });
        if (isInLevel)
        {
            // Here a first bundle is bought after a cleared level and a second one follows below,
            // so two purchases must still lead to a single offer to sign in.
            ClearLevel();
            Leave();
            Buy("levelClearBundle");
        }
        var offer = OfferService.Instance.GetOfferByProductId("weekendSale")!;
        Scene.ShowPopup(nameof(BundlePopup), new BundlePopup.Param(offer, How.ICON_TOUCH, "journey", Common.DifficultyType.Normal));
        Buy("weekendSale");
        List<string?> offered = [];
        // The condition does a second job: while popups are dismissed it notes the scene in which
        // the sign-in offer stood. It ends in the lobby with no popup and nothing busy.
        DismissUntil(() =>
        {
            if (Scene.CurrentPopup is SaveYourProgressPopupHandler)
                offered.Add(Scene.CurrentSceneName);
            return Scene.IsInLevelScene && Scene.CurrentPopup == null && !IsLobbyBusy;
        }, "popups keep coming");
        // The lobby is the scene called the level scene here. One entry with its name proves both
        // that the offer came once and that it didn't come over a puzzle.
        Assert.Equal([Scene.LevelSceneName], offered);

        void Buy(string bundle)
        {
            Settle();
            Tap("Buy");
            WaitUntil(() => ShopItemHelper.GetLifetimeBuyCount(bundle) == 1, "nothing is bought");
            Settle();
        }
    }

    [Fact]
    public void A_purchase_that_arrives_at_a_later_start_makes_a_payer_once()
    {
        Begin(new() { Level = 95 });
        StandInShop.Outcome = ShopOutcome.DeliversAtNextStart;
        Await(OfferService.Instance.PurchaseOffer(CoinPack));
        // The purchase has been awaited, yet nothing may count before the shop delivers it: no
        // payer, no first purchase, a count of 0 and no jackpot.
        Assert.Equal((false, false, 0, false), Payer());
        Restart();
        Assert.Equal((true, true, 1, true), Payer());
        Restart();
        // The second restart must leave the count at 1, so the delivery isn't booked again.
        Assert.Equal((true, true, 1, true), Payer());

        static (bool, bool, int, bool) Payer() => (
            PlayerInfo.IsRich, FirstPurchaseManager.Instance.HasFirstPurchase("coin1"), ShopItemHelper.GetLifetimeBuyCount("coin1"),
            ToTheMoonManager.Instance.UserData.NeedToApplyFirstPurchaseJackpot);
    }

    [Theory]
    [InlineData(ShopOutcome.Delivers, false)]
    [InlineData(ShopOutcome.DeliversAtNextStart, false)]
    [InlineData(ShopOutcome.Delivers, true)]
    [InlineData(ShopOutcome.DeliversAtNextStart, true)]
    public void A_holidays_avatar_arrives_though_the_holiday_ends_before_the_purchase_does(ShopOutcome outcome, bool isBoughtLate)
    {
        Begin(new() { Level = 120, Date = "2027-03-10 12:00" });
        var avatar = StoreInfo.HolidayBundleInfo.AvatarItemId;
        var offer = OfferService.Instance.GetOfferByProductId("seasonSale")!;
        // The popup is opened during the holiday and stays open while 60 days pass. The late buyer
        // therefore taps a button for a sale whose holiday is gone.
        Scene.ShowPopup(nameof(BundlePopup), new BundlePopup.Param(offer, How.ICON_TOUCH, "journey", Common.DifficultyType.Normal));
        Settle();
        StandInShop.Outcome = outcome;
        StandInShop.StandIn.Delay = 5;
        if (!isBoughtLate)
            Tap("Buy");
        Pass(days: 60);
        Assert.Null(SeasonHelper.CurrentSeasonalDashData);
        if (isBoughtLate)
            Tap("Buy");
        // One second more than the shop's delay of 5, so the purchase can end before the restart.
        Seconds(6);
        Restart();
        Assert.Equal(1, Wallet.GetItemCount(avatar));
    }

    /// <summary>
    /// The first text can't be parsed at all. The second is valid JSON but holds no rows, and must
    /// not empty the shop either.
    /// </summary>
    [Theory]
    [InlineData("{ torn")]
    [InlineData("[]")]
    public void Damaged_remote_tables_leave_the_offers_of_the_game(string table)
    {
        Begin(new() { Level = 25 });
        var pack = CoinPack.Rewards;
        Server.Configure("DM_Offers", table);
        Server.Configure("DM_OfferRewards", table);
        Restart();
        Restart();
        Assert.Equal(pack, CoinPack.Rewards);
    }

    [Fact]
    public void A_damaged_profile_and_board_begin_anew()
    {
        Begin(new() { Level = 95, Coins = 0, Date = InLuckyDraw });
        Quit();
        // The damaged texts are written after Quit, so the closing game can't save whole ones over
        // them.
        Launch(static () =>
        {
            Preferences.SetText(OfferPlayerProfile.PlayerProfileKey, "{ torn");
            Preferences.SetText(LuckyDrawConfig.SaveKey, "{ torn");
        });
        WaitUntil(static () => Scene.CurrentScene() is LevelSceneHandler, "no lobby");
        ExpectFailure("corrupted user data");
        ExpectFailure("LoadPlayerProfile");
        Dismiss();
        // A free draw shows that the board is new, and a purchase that goes through shows that the
        // profile can be used again.
        Assert.True(LuckyDrawManager.Instance.IsFreeDrawAvailable);
        Assert.True(Await(OfferService.Instance.PurchaseOffer(CoinPack))!.ok);
    }

    [Fact]
    public void A_bought_fountain_waits_for_a_clock_that_was_put_back()
    {
        Begin(new() { Level = 60, Coins = 0, Date = Saturday });
        CoinDashManager.CheatAddCleared(6);
        CoinDashManager.CheatPurchase();
        // A week before the purchase the event isn't available, but its state has to be kept. Back
        // at the first date the tier, the purchase and the 6 cleared levels are there again.
        RestartAfter(days: -7);
        Assert.False(CoinDashManager.IsAvailable());
        RestartAfter(days: 7);
        Assert.Equal((1, true, 6), (CoinDashManager.GetCurrentTier(), CoinDashManager.HasPurchased, CoinDashManager.ClearedCount));
    }

    [Fact]
    public void An_earlier_season_does_not_take_the_begun_board()
    {
        Begin(new() { Level = 95, Date = InLuckyDraw });
        var earlier = LuckyDrawManager.Instance.CurrentSeason!;
        // The distance between the two starts, so the jump lands as deep in the later season as
        // today is in the earlier one. Three days in stays three days in.
        var days = (LuckyDrawData.Current.Seasons.First(season => season.Start > earlier.End).Start - earlier.Start).TotalDays;
        RestartAfter(days);
        Assert.NotNull(LuckyDrawManager.Instance.DrawFree());
        var board = LuckyDrawManager.Instance.Data.ToJson();
        RestartAfter(-days);
        // The board now belongs to the later season. Back in the earlier one there is no season at
        // all, rather than a fresh board written over the begun one.
        Assert.Null(LuckyDrawManager.Instance.CurrentSeason);
        RestartAfter(days);
        Assert.Equal(board, LuckyDrawManager.Instance.Data.ToJson());
    }

    [Fact]
    public void A_full_wallet_does_not_overflow_and_an_unreadable_one_is_kept_for_support()
    {
        Begin(new() { Level = 25, Coins = 100 });
        // 100 + (int.MaxValue - 50) is 50 above the largest int and would wrap round to a negative
        // balance. The wallet has to stop at int.MaxValue - 1 and still hold that after a restart.
        Wallet.Gain(Common.ITEM_COIN, int.MaxValue - 50);
        Wallet.Save();
        Restart();
        Assert.Equal(int.MaxValue - 1, Coins);

        Quit();
        Launch(static () => Preferences.SetText("wallet_inventory", "torn"));
        WaitUntil(static () => Scene.CurrentScene() is LevelSceneHandler, "no lobby");
        // The damaged text is put aside under its own key unchanged, so that it can still be
        // looked into.
        Assert.Equal("torn", Preferences.GetText(WalletInstance.UnreadableKey));
    }

    /// <summary>
    /// Moves the clock while the game is closed, so the new run meets the new date at its start.
    /// Negative days put it back, and the popups of the start are dismissed.
    /// </summary>
    void RestartAfter(double days)
    {
        Quit();
        Clock.UtcNow += TimeSpan.FromDays(days);
        Start();
        Dismiss();
    }
}
