using Orbolo.Device.Purchasing;

namespace Orbolo.Tests;

public class StoreJourney : Journey
{
    static int Coins => Wallet.GetItemCount(Common.ITEM_COIN);

    [Fact]
    public void Who_lacks_coins_for_a_booster_is_sent_to_the_store_and_comes_back_with_them()
    {
        Begin(new() { Level = 40, Coins = 20 });
        var bombs = Wallet.GetItemCount("fire");
        Scene.ShowPopup(ItemStorePopupHandler.PopupName, "fire");
        WaitFor<ItemStorePopupHandler>();
        Tap("Buy");
        WaitFor<StorePopupHandler>();

        StandInShop.Outcome = ShopOutcome.Cancels;
        Tap("Buy");
        Seconds(2);
        DismissUntil<StorePopupHandler>();
        Assert.Equal(20, Coins);

        StandInShop.Outcome = default;
        Tap("Buy");
        WaitFor<ItemStorePopupHandler>();
        var (coins, withBundle) = (Coins, Wallet.GetItemCount("fire"));
        Assert.True(coins >= 300 && withBundle >= bombs);
        Tap("Buy");
        Kill();
        Start();
        Assert.Equal((coins - 300, withBundle + 3), (Coins, Wallet.GetItemCount("fire")));
    }

    [Fact]
    public void The_piggy_bank_fills_is_bought_and_starts_anew()
    {
        Begin(new() { Level = 20, Coins = 0 });
        StartLevel();
        WinLevel();
        Assert.InRange(PiggyBankManager.GetCoin(), 1, PiggyBankManager.FullCoin - 1);
        PiggyBankManager.SetCoin(PiggyBankManager.FullCoin - 1, dataSync: false);
        StartLevel();
        WinLevel();
        Assert.Equal(PiggyBankManager.FullCoin, PiggyBankManager.GetCoin());

        var before = Coins;
        Tap<PiggyBankIcon>();
        WaitFor<PiggyBankPopupHandler>();
        Tap("Buy");
        Seconds(5);
        Dismiss();
        Restart();
        Assert.Equal((before + PiggyBankManager.FullCoin, 0), (Coins, PiggyBankManager.GetCoin()));
    }

    [Fact]
    public void The_fountain_is_bought_midway_pays_what_was_left_unclaimed_and_returns_a_tier_higher()
    {
        Begin(new() { Level = 60, Coins = 0, Date = "2027-03-13 12:00" });
        CoinDashManager.CheatAddCleared(6);
        var earned = CoinDashManager.GetCumulativeEarnableCoins();
        Tap<CoinDashBanner>();
        WaitFor<CoinDashPopup>();
        Tap("Buy");
        Seconds(4);
        Assert.True(CoinDashManager.HasPurchased);
        Tap("Claim");
        Seconds(3);
        Assert.InRange(Coins, 1, earned - 1);
        Dismiss();

        Pass(days: 7);
        Restart();
        Dismiss();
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
            Assert.Equal(draw, LuckyDrawManager.Instance.NextStep);
            if (Scene.CurrentPopup == null)
                Tap<LuckyDrawBanner>();
            WaitForIdleMachine();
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
        Assert.NotEmpty(LuckyDrawManager.Instance.ClaimAllBonuses()!);
        Assert.False(LuckyDrawManager.Instance.IsAvailable);
    }

    void WaitForIdleMachine() => WaitUntil(() =>
    {
        if (Scene.CurrentPopup is LuckyDrawRewardPopup)
            Leave();
        return Scene.CurrentPopup is LuckyDrawPopup { State: LuckyDrawPopup.PopupState.Idle };
    }, "the machine doesn't come to rest");
}
