/*
 * Plays through purchases as a player makes them: boosters, bundles, the trio, the piggy bank, the
 * coin fountain and Lucky Draw. StandInShop decides how a payment ends, and its Outcome stays set
 * until it is changed, so it has to be chosen before the tap that buys. Kill, Start and Restart
 * separate what is stored from what is just shown, and rewards are compared with the wallet
 * afterwards to find goods that are lost or given twice. Expected amounts are taken from the
 * offers themselves wherever possible.
 */
using Orbolo.Device.Purchasing;

namespace Orbolo.Tests;

public class StoreJourney : Journey
{
    static int Coins => Wallet.GetItemCount(Common.ITEM_COIN);

    [Fact]
    public void Who_lacks_coins_for_a_booster_is_sent_to_the_store_and_comes_back_with_them()
    {
        // A booster costs 300 coins, so with 20 the Buy button leads to the store instead.
        Begin(new() { Level = 40, Coins = 20 });
        var bombs = Wallet.GetItemCount("fire");
        Scene.ShowPopup(ItemStorePopupHandler.PopupName, "fire");
        WaitFor<ItemStorePopupHandler>();
        Tap("Buy");
        WaitFor<StorePopupHandler>();

        StandInShop.Outcome = ShopOutcome.Cancels;
        Tap("Buy");
        Seconds(2);
        // A cancelled payment must leave the coins alone and the store within reach for the second
        // try.
        DismissUntil<StorePopupHandler>();
        Assert.Equal(20, Coins);

        StandInShop.Outcome = default;
        Tap("Buy");
        WaitFor<ItemStorePopupHandler>();
        // Both counts are taken after the store purchase, since its goods may hold coins and
        // boosters alike. The next check then covers the booster purchase alone.
        var coins = Coins;
        var withBundle = Wallet.GetItemCount("fire");
        Assert.True(coins >= 300 && withBundle >= bombs);
        Tap("Buy");
        // The kill comes right after the tap: the price of 300 and the three boosters must be
        // stored together by then.
        Kill();
        Start();
        Assert.Equal((coins - 300, withBundle + 3), (Coins, Wallet.GetItemCount("fire")));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_coins_over_the_store_lie_on_its_own(bool isInLevel)
    {
        Begin(new() { Level = 40 });
        if (isInLevel)
            StartLevel();
        Scene.ShowPopup(StorePopupHandler.PopupName);
        var store = WaitFor<StorePopupHandler>();
        Settle();
        Picture($"store-{isInLevel}");
        Scene.ShowPopup(FreeCoinsPopupHandler.TemplateName);
        var coins = WaitFor<FreeCoinsPopupHandler>().coinBar;
        Settle();
        Picture($"store-free-coins-{isInLevel}");
        // The free-coins popup draws its own coin bar over the store's. Unless both lie at the
        // same place, the player sees two bars, in the lobby or in a level.
        Assert.Equal(PlaceOf(store.coinBar!.transform), PlaceOf(coins.transform));
    }

    /// <summary>
    /// The number is how often the goods must arrive: once when paid, even if the shop delivers at
    /// the next start, and never when declined.
    /// </summary>
    [Theory]
    [InlineData(ShopOutcome.Delivers, 1)]
    [InlineData(ShopOutcome.DeliversAtNextStart, 1)]
    [InlineData(ShopOutcome.Declines, 0)]
    public void Goods_arrive_once_if_paid_however_often_the_game_is_killed(ShopOutcome outcome, int times)
    {
        Begin(new() { Level = 25, Coins = 0 });
        var offer = OfferService.Instance.GetOfferByProductId("bundle2")!;
        var goods = offer.Rewards.Where(static reward => !reward.ItemId.StartsWith("inf_")).ToList();
        // ConvertAll reads the wallet now, before the purchase. A lazy Select would read it during
        // the check and count the delivered goods twice.
        var expected = goods.ConvertAll(reward => Wallet.GetItemCount(reward.ItemId) + times * reward.ItemCount);
        StandInShop.Outcome = outcome;
        Await(OfferService.Instance.PurchaseOffer(offer));
        // A late delivery comes with the first start. The second start catches goods that are
        // delivered again.
        for (var start = 0; start < 2; start++)
        {
            Kill();
            Start();
            Assert.Equal(expected, goods.Select(static reward => Wallet.GetItemCount(reward.ItemId)));
        }
    }

    [Theory]
    [InlineData("levelClearBundle", 20)]
    [InlineData("megaSale", 31)]
    [InlineData("levelClearBundle", 60)]
    public void An_offer_opens_after_its_level_and_pays_its_coins(string product, int level)
    {
        Begin(new() { Level = level, Coins = 0 });
        ClearLevel();
        DismissUntil<BundlePopup>();
        Settle();
        Picture("offer-after-" + level);
        Assert.Empty(Active<VantrelWeekly.WeeklyDerbyClearBanner>());
        var before = Coins;
        // The offer is fetched before the tap because it is gone once bought, as the last
        // assertion shows.
        var offer = OfferService.Instance.GetOfferByProductId(product)!;
        Tap("Buy");
        Seconds(4);
        Assert.Equal(before + offer.Rewards.Single(static reward => reward.ItemId == Common.ITEM_COIN).ItemCount, Coins);
        Assert.Null(OfferService.Instance.GetOfferByProductId(product));
    }

    [Fact]
    public void The_whole_trio_pays_all_three_deals_once_on_a_double_click()
    {
        Begin(new() { Level = 45, Coins = 0 });
        var trio = OfferService.Instance.GetFinalPackageBundle("3ChoicesDeal", checkValidity: false)!;
        Scene.ShowPopup(nameof(ThreeChoicesDealPopup), new ThreeChoicesDealPopup.Param(trio, How.ICON_TOUCH, "journey"));
        var buyAll = WaitFor<ThreeChoicesDealPopup>().AllInChildren<CustomButton>()
            .Single(static button => button.gameObject.Name == "Buy all");
        var goods = trio.IndividualItems.SelectMany(static deal => deal.Rewards);
        var coins = goods.Where(static reward => reward.ItemId == Common.ITEM_COIN).Sum(static reward => reward.ItemCount);
        See($"{coins}");
        // The place is remembered so that the second tap hits the same spot even if the button has
        // gone by then.
        var place = PlaceOf(buyAll.transform);
        TapAt(place);
        TapAt(place);
        WaitUntil(static () => Active<ThreeChoicesDealPopup>().Count == 0, "the trio stays");
        // The bar must show the full sum as soon as the popup is gone. The wallet is checked
        // seconds later, when a second payment from the double click would have arrived.
        Assert.Equal($"{coins:N0}", Find<LevelSceneHandler>().CoinBar.GetCountText().Text);
        Seconds(4);
        Assert.Equal(coins, Coins);
    }

    [Fact]
    public void Offers_are_dearer_after_a_dear_purchase_and_a_restart_and_cheaper_two_weeks_later()
    {
        // Reads the price tier without the validity check, so it works at times when the bundle
        // isn't on offer.
        static int Tier() => OfferService.Instance.GetOfferByProductId("dontGiveUpBundle", checkValidity: false)!.AppliedTier;
        Begin(new() { Level = 25 });
        var first = Tier();
        Assert.True(Await(OfferService.Instance.PurchaseOffer(OfferService.Instance.GetOfferByProductId("coin6")))!.ok);
        // The purchase leaves the tier alone while the game runs; it rises at the next start.
        Assert.Equal(first, Tier());
        Restart();
        var raised = Tier();
        Assert.True(raised > first);
        Pass(days: 14, hours: 1);
        Restart();
        // After 14 days and an hour the tier falls by a single step from the raised one, not
        // necessarily back to the first.
        Assert.Equal(raised - 1, Tier());
    }

    /// <summary>A Saturday.</summary>
    [Fact]
    public void The_full_list_of_the_store_holds_the_sales_of_the_day_and_leads_to_the_bank()
    {
        Begin(new() { Level = 120, Coins = 0, Date = "2027-01-09 12:00" });
        WinLevel();
        Dismiss();
        Tap(Find<LevelSceneMenu>().Shop);
        Seconds(1);
        var store = Active<StorePopupHandler>()[0];
        // Scrolling through the whole table brings up each row, before and after the list is
        // extended.
        ScrollThrough(store.tableView, step: 100);
        Tap("Show more");
        Seconds(1);
        Picture("store-full");
        string[] rows = [ModuleContextHelper.weekendSaleId, ModuleContextHelper.threeChoicesDealId, StoreInfo.PiggyBankInfo.itemId];
        // Except leaves the wanted rows that are missing, so other rows in the store don't disturb
        // the check.
        Assert.Empty(rows.Except(store.DisplayItemInfos.Select(static info => info.itemId)));
        ScrollThrough(store.tableView, step: 100);
        See("Show less");
        // The bank's row is brought into view first so that its cell can be tapped.
        store.tableView.FocusItem(store.DisplayItemInfos.ToList().IndexOf(StoreInfo.PiggyBankInfo));
        Seconds(1);
        Tap<StoreItemPiggyBank>();
        WaitFor<PiggyBankPopupHandler>();
    }

    [Fact]
    public void The_piggy_bank_fills_is_bought_and_starts_anew()
    {
        // The game begins at the unlock level: the first win introduces the bank with its popup,
        // and the next one puts coins in.
        Begin(new() { Level = PiggyBankManager.UnlockLevel, Coins = 0 });
        WinLevel();
        DismissUntil<PiggyBankPopupHandler>();
        Dismiss();
        WinLevel();
        Dismiss();
        Assert.InRange(PiggyBankManager.GetCoin(), 1, PiggyBankManager.FullCoin - 1);
        // One coin short of full, the next win brings more than fits, so the bank must stop
        // exactly at FullCoin.
        PiggyBankManager.SetCoin(PiggyBankManager.FullCoin - 1, dataSync: false);
        WinLevel();
        Dismiss();
        Assert.Equal(PiggyBankManager.FullCoin, PiggyBankManager.GetCoin());

        // A full bank opens by itself.
        DismissUntil(static () => Scene.CurrentScene() is LevelSceneHandler { HasExposureSession: false }, "the plan doesn't end");
        Dismiss();
        var before = Coins;
        Tap<PiggyBankIcon>();
        WaitFor<PiggyBankPopupHandler>();
        Tap("Buy");
        Seconds(5);
        Dismiss();
        Restart();
        // The restart shows that payment and emptying were both stored: the wallet has gained a
        // full bank and the bank is at 0.
        Assert.Equal((before + PiggyBankManager.FullCoin, 0), (Coins, PiggyBankManager.GetCoin()));
    }

    [Fact]
    public void The_fountain_is_bought_midway_pays_what_was_left_unclaimed_and_returns_a_tier_higher()
    {
        Begin(new() { Level = 60, Coins = 0, Date = "2027-03-13 12:00" });
        CoinDashManager.CheatAddCleared(6);
        // What six cleared levels have earned is noted before the purchase and serves as the total
        // that must be paid in the end.
        var earned = CoinDashManager.GetCumulativeEarnableCoins();
        Tap<CoinDashBanner>();
        WaitFor<CoinDashPopup>();
        Tap("Buy");
        Seconds(4);
        Assert.True(CoinDashManager.HasPurchased);
        Tap("Claim");
        Seconds(3);
        // Claiming pays a part at once; some coins stay unclaimed, and those are what the next
        // round has to hand over.
        Assert.InRange(Coins, 1, earned - 1);
        Dismiss();

        Pass(days: 7);
        Restart();
        // A week later a new round has begun, one tier higher because the last one was bought, and
        // it has to be bought anew.
        Assert.Equal((2, false), (CoinDashManager.GetCurrentTier(), CoinDashManager.HasPurchased));
        // The lobby keeps rewards for a later visit of the day.
        Restart();
        Restart();
        Assert.Equal(earned, Coins);
    }

    [Fact]
    public void The_fountains_page_that_stays_open_past_its_end_sells_the_last_chance_once()
    {
        Begin(new() { Level = 60, Coins = 0, Date = "2027-03-14 23:50" });
        CoinDashManager.CheatAddCleared(1);
        var earned = CoinDashManager.GetCumulativeEarnableCoins();
        Tap<CoinDashBanner>();
        WaitFor<CoinDashPopup>();
        // The clock goes from 23:50 past midnight, so the round ends while its page is open and
        // the page must turn to the last chance.
        Pass(minutes: 20);
        See("Last Chance!");
        Picture("fountain-last-chance");
        Tap("Buy");
        Seconds(4);
        Tap("Claim");
        Seconds(3);
        Dismiss();
        Pass(days: 5);
        Restart();
        // The late purchase pays the earned coins once, even after a restart in the next round,
        // and still raises the tier.
        Assert.Equal((earned, 2, false), (Coins, CoinDashManager.GetCurrentTier(), CoinDashManager.HasPurchased));
    }

    [Theory]
    [InlineData(2027)]
    [InlineData(2035)]
    public void Lucky_Draw_is_played_to_a_full_board_though_the_game_dies_in_a_purchase(int year)
    {
        Begin(new() { Level = 95, Date = $"{year}-02-22 12:00" });
        for (var draw = 1; draw <= 9; draw++)
        {
            // The next step equals the loop's count, so the fifth round also proves that the draw
            // interrupted in the fourth was counted once.
            Assert.Equal(draw, LuckyDrawManager.Instance.NextStep);
            // The popup stays open between draws. The banner is needed at the beginning and after
            // the kill in the fourth draw.
            if (Scene.CurrentPopup == null)
                Tap<LuckyDrawBanner>();
            WaitForIdleMachine();
            // The fourth payment is delivered at the next start, so the kill falls between paying
            // and receiving the tile.
            StandInShop.Outcome = draw == 4 ? ShopOutcome.DeliversAtNextStart : default;
            Tap("Draw");
            Seconds(1);
            if (draw == 4)
            {
                Kill();
                StandInShop.Outcome = default;
                Start();
                Dismiss();
            }
            else
                WaitForIdleMachine();
        }
        Assert.True(LuckyDrawManager.Instance.IsComplete);
        var bonuses = LuckyDrawManager.Instance.CurrentSeason!.Bonuses.Count();
        for (var bonus = 0; bonus < bonuses; bonus++)
        {
            Seconds(2);
            // The bonus bubble may already be open, so the badge is tapped only when it isn't.
            if (!Active<LuckyDrawBonusProgress>().Exists(static bubble => bubble.IsOpen))
                Tap("Bonus badge");
            Seconds(1);
            Tap("Claim");
            // Bonuses are claimed in order and each sets the next bit: the mask is 1 after the
            // first, 3 after the second, 7 after the third.
            Assert.Equal((2 << bonus) - 1, LuckyDrawManager.Instance.Data.BonusMask);
            Seconds(1);
            if (bonus < bonuses - 1)
                WaitForIdleMachine();
        }
        Dismiss();
        // With a full board and all bonuses claimed, the event is no longer on offer.
        Assert.False(LuckyDrawManager.Instance.IsAvailable);
    }

    [Fact]
    public void Counting_an_item_allocates_nothing()
    {
        Begin(new() { Level = 25, Coins = 7 });
        // The first reading is made before measuring, so that one-time work isn't counted. It also
        // adds the first 7 of the sum: 7 + 99 × 7 = 700.
        var sum = Coins;
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 99; i++)
            sum += Coins;
        var allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        Assert.Equal((700, 0L), (sum, allocated));
    }

    /// <summary>
    /// Closes reward popups while it waits, since they would otherwise cover the machine and the
    /// condition would never hold.
    /// </summary>
    void WaitForIdleMachine() => WaitUntil(() =>
    {
        if (Scene.CurrentPopup is LuckyDrawRewardPopup or RewardChestNewPopup)
            Leave();
        return Scene.CurrentPopup is LuckyDrawPopup { State: LuckyDrawPopup.PopupState.Idle };
    }, "the machine doesn't come to rest");
}
