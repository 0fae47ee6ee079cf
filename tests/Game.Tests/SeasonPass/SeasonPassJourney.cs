namespace Orbolo.Tests;

public class SeasonPassJourney : Journey
{
    static SeasonPassManager Manager => SeasonPassManager.Instance;
    static int Coins => Wallet.GetItemCount(Common.ITEM_COIN);

    [Fact]
    public void A_new_player_is_shown_the_pass_and_claims_its_first_tier()
    {
        Begin(new() { Level = 30, Coins = 0 });
        Manager.ShowFirstSeasonpass = false;
        WinLevel();
        DismissUntil<SeasonPassPlayTutorialPopup>();
        Seconds(1);
        Tap<SeasonPassBanner>();
        Seconds(5);
        See("Welcome to Premium Pass! Claim your 1st reward!");
        Picture("pass-lesson");
        var before = Coins;
        Tap(Cell(0, isPremium: false).btnMain);
        Seconds(2);
        Assert.Equal(before + 10, Coins);
        Dismiss();
        Assert.True(Manager.ShowFirstSeasonpass);
    }

    [Theory]
    [InlineData(-8)]
    [InlineData(9)]
    public void Keys_open_tiers_the_pass_is_bought_and_the_season_pays_what_was_left(int zone)
    {
        Begin(new() { Level = 42, Coins = 0, Zone = zone });
        WinLevel();
        Dismiss();
        // The next level offers itself when the keys have flown.
        Seconds(6);
        Dismiss();
        Assert.True(Manager.UserData.progress > 0);
        Manager.GainTierProgress(9 - Manager.UserData.progress, showBannerGainAnimation: false);
        Picture("pass-lobby");
        OpenPass();
        Picture("pass-ladder");
        Tap("Activate");
        WaitFor<BuyPremiumPassPopup>();
        Picture("pass-buy");
        Tap("Buy");
        Seconds(5);
        Assert.True(Manager.IsPremium);

        var before = Coins;
        var chest = PlaceOf(Cell(4, isPremium: true).transform);
        TapAt(chest);
        TapAt(chest);
        Kill();
        Start();
        Assert.Equal(before + 100, Coins);

        Pass(days: 14);
        Restart();
        Restart();
        Restart();
        Assert.Equal((before + 210, false, false, 0), (Coins, Manager.IsPremium, SeasonPassManager.HasUnclaimedRewards, Manager.UserData.progress));
    }

    [Fact]
    public void Keys_beyond_the_last_tier_buy_rewards()
    {
        Begin(new() { Level = 35 });
        Wallet.Gain("premiumpass", 1);
        Manager.GainTierProgress(Manager.MaxTierAccumulatedGoal, showBannerGainAnimation: false);
        OpenPass();
        Manager.GainTierProgress(13, showBannerGainAnimation: false);
        Picture("pass-end");
        Tap("Open");
        var bomb = WaitFor<EndlessBonusPopup>().popupItems[3].btnBuy;
        var before = Wallet.GetItemCount("fire");
        Tap(bomb);
        Tap(bomb);
        Picture("pass-endless");
        Assert.Equal((before + 1, 1), (Wallet.GetItemCount("fire"), Manager.UserData.endlessBonusKeys));
    }

    [Fact]
    public void Every_year_has_themed_passes_with_their_frames_and_a_season_with_a_sale()
    {
        Begin(new() { Level = 35 });
        for (var year = 2025; year < 2037; year++)
        {
            var names = Enumerable.Range(0, 365).Select(day => SeasonPassManager.TableNameAt(new DateTime(year, 1, 1).AddDays(day))).ToHashSet();
            Assert.Contains("SeasonPassTable_Christmas2", names);
            Assert.True(names.Count > 10);
            foreach (var table in names.Select(static name => SeasonPassTable.Load(name)!))
            {
                Assert.NotNull(Sprites.Get(table.scene));
                Assert.True(RewardManifest.IsGrantable(table.rewards[0].premiumRewards.Single(static reward => reward.IsProfileFrame).ItemId));
            }
        }
    }

    void OpenPass()
    {
        Tap<SeasonPassBanner>();
        Seconds(8);
        WaitFor<SeasonPassPopup>();
    }

    SeasonPassRewardHolder Cell(int index, bool isPremium) =>
        Active<SeasonPassRewardHolder>().Single(cell => cell.RewardData.Index == index && cell.IsPremium == isPremium);
}
