/*
 * Plays the season pass through its screens: the first lesson, earning and claiming tiers, buying
 * the pass on its page or in the store, the bonus past the last tier, the themes of the year and
 * the change of season. The tests mix taps a player would make with direct calls on the manager,
 * which put progress where a test needs it. Most then compare coins, items and the pass's own
 * state. Three helpers at the end open the pass, buy it in the store and find one reward in the
 * ladder.
 */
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
        See("Welcome!");
        Picture("pass-lesson");
        // Read just before the tap, so that the ten coins can only be those of the first tier and
        // not of the level won earlier.
        var before = Coins;
        Tap(Cell(0, isPremium: false).BGbtn);
        Seconds(2);
        Assert.Equal(before + 10, Coins);
        See("collect keys for more rewards!");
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
        // Winning has already brought some keys. Giving only the difference puts progress at
        // exactly 9: with 1 from the win, 8 are added.
        Manager.GainTierProgress(9 - Manager.UserData.progress, showBannerGainAnimation: false);
        Picture("pass-lobby");
        OpenPass();
        Picture("pass-ladder");
        Tap("Activate");
        WaitFor<BuyPremiumPassPopup>();
        Picture("pass-buy");
        Tap("Buy");
        See("Premium Pass activated!");
        Seconds(.5f);
        Picture("pass-bought");
        Assert.False(Sees("Connect to the internet"));
        Seconds(5);
        Assert.True(Manager.IsPremium);

        var before = Coins;
        var chest = PlaceOf(Cell(4, isPremium: true).ClaimBtn.transform);
        // Two taps on the same spot and then a kill: the chest must pay its 100 coins once, and
        // the payment must already be stored when the game dies.
        TapAt(chest);
        TapAt(chest);
        Kill();
        Start();
        Assert.Equal(before + 100, Coins);

        Pass(days: 14);
        // The start after the season pays what was left, and the two further starts must not pay
        // it again. Of the 210 coins, 100 are those of the chest above, so 110 come from the
        // rewards not claimed.
        Restart();
        Restart();
        Restart();
        Assert.Equal(
            (before + 210, false, false, 0), (Coins, Manager.IsPremium, SeasonPassManager.HasUnclaimedRewards, Manager.UserData.progress));
    }

    [Fact]
    public void Keys_beyond_the_last_tier_buy_rewards()
    {
        Begin(new() { Level = 35 });
        Wallet.Gain("premiumpass", 1);
        Manager.GainTierProgress(Manager.MaxTierAccumulatedGoal, showBannerGainAnimation: false);
        OpenPass();
        // The thirteen keys come on top of a finished ladder. The two taps on the bomb must buy it
        // once: one more item and one key left show that it cost twelve, too many for a second.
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
        OpenPass();
        var scene = Find<SeasonPassSpriteChanger>();
        for (var year = 2025; year < 2037; year++)
        {
            // The set reduces the 365 days to the different tables of that year, so each table is
            // loaded and checked once a year.
            var names = Enumerable.Range(0, 365)
                .Select(day => SeasonPassManager.TableNameAt(new DateTime(year, 1, 1).AddDays(day)))
                .ToHashSet();
            Assert.Contains("SeasonPassTable_Christmas2", names);
            Assert.True(names.Count > 10);
            foreach (var table in names.Select(static name => SeasonPassTable.Load(name)!))
            {
                // Both sides must agree: the normal season has the plain scene, and a themed table
                // must not fall back to it.
                Assert.Equal(table.name == SeasonPassManager.NormalSeasonTableName, scene.SpriteNameFor(table.name) == "pass_scene");
                Assert.NotNull(Sprites.Find(scene.SpriteNameFor(table.name)));
                // Single also demands that the first premium tier holds exactly one profile frame.
                Assert.True(
                    RewardManifest.IsGrantable(table.rewards[0].premiumRewards.Single(static reward => reward.IsProfileFrame).ItemId));
            }
        }
    }

    [Fact]
    public void The_first_premium_tier_brings_a_frame_to_wear_and_a_chest_tells_and_pays_its_rewards()
    {
        Begin(new() { Level = 35, Coins = 0 });
        Wallet.Gain("premiumpass", 1);
        OpenPass();
        // Read from the running table, as the frame depends on the season.
        var frame = Manager.Table!.rewards[0].premiumRewards.Single(static reward => reward.IsProfileFrame).ItemId;
        Tap(Cell(0, isPremium: true).btnMain);
        See("a new profile reward!");
        Seconds(2);
        Tap("Claim");
        Seconds(4);
        DismissUntil<SeasonPassPopup>();
        Seconds(1);
        Assert.Equal((100, 1, true), (Coins, Wallet.GetItemCount(frame), Cell(0, isPremium: true).checkIcon.ActiveSelf));
        // Claiming must also put the frame on, not just add it to the wallet.
        Assert.Equal(ProfileManager.GetFrameTypeByItemId(frame), (ProfileManager.FrameType)ProfileManager.Instance.MyFrameIdx);
        Dismiss();

        Manager.GainTierProgress(9, showBannerGainAnimation: false);
        OpenPass();
        var chest = Cell(4, isPremium: true);
        Tap(chest.rewardDrawer.btnChest);
        Seconds(.5f);
        Picture("pass-bubble");
        // The bubble must be drawn at the same scale as the chest, and looking into the chest must
        // pay nothing: the coins are still the 100 from the first tier.
        Assert.Equal((chest.transform.WorldScale.X, 100), (Find<RewardBubble>().transform.WorldScale.X, Coins));
        Seconds(5);
        Tap(chest.ClaimBtn);
        Seconds(.8f);
        Picture("pass-flight");
        Seconds(4);
        DismissUntil<SeasonPassPopup>();
        Assert.Equal((200, true), (Coins, chest.checkIcon.ActiveSelf));
        // The bars must have caught up with the wallet once the coins have flown.
        Assert.All(Active<CoinStatusBarHandler>(), static bar => Assert.Equal("200", bar.countText.Text));
        Assert.DoesNotContain(chest.transform.Children, static child => child.Get<RewardDrawer>() != null);
    }

    [Fact]
    public void Without_the_pass_the_endless_bonus_leads_to_its_purchase()
    {
        Begin(new() { Level = 35 });
        Manager.GainTierProgress(Manager.MaxTierAccumulatedGoal, showBannerGainAnimation: false);
        OpenPass();
        Tap("Open");
        Tap(WaitFor<EndlessBonusPopup>().popupItems[4].btnBuy);
        See("Unlock with Premium Pass!");
        Seconds(1);
        Picture("pass-endless-locked");
        // The button inside the bubble is the way from the locked bonus to the purchase.
        Tap(Find<TextBubble>().GetInChildren<CustomButton>()!);
        WaitFor<BuyPremiumPassPopup>();
        Tap("Buy");
        Seconds(5);
        Assert.True(Manager.IsPremium);
        Assert.Empty(Active<EndlessBonusPopup>());
    }

    [Fact]
    public void The_popups_of_a_box_and_of_a_profile_reward_show_without_granting()
    {
        Begin(new() { Level = 35, Coins = 0 });
        // The popup is opened directly with a reward of the table, without a claim behind it, so
        // its button must close it and leave the coins at 0.
        Scene.ShowPopup(
            nameof(SeasonPassRewardPopup),
            new SeasonPassRewardPopup.Param(Manager.Table!.rewards[14], true, null, "SeasonPassTable_Easter"));
        Tap("Claim");
        Seconds(3);
        Assert.Equal((0, 0), (Active<SeasonPassRewardPopup>().Count, Coins));

        var tries = 0;
        Scene.Lock();
        Scene.ShowPopup(nameof(ProfileRewardPopup), new ProfileRewardPopup.Param([new("frame_easter", 1)], true, true, null, null, Claim));
        Tap("Claim");
        WaitUntil(() => !Find<SeasonPassProfileRewardChest>().RewardTr.gameObject.ActiveSelf, "The frame doesn't arrive.");
        Seconds(2);
        // One tap, but two tries: Claim refuses the first time without reaching the reward manager
        // and grants the second time, so the popup has to ask again by itself.
        Assert.Equal(
            (2, ProfileManager.GetFrameTypeByItemId("frame_easter")),
            (tries, (ProfileManager.FrameType)ProfileManager.Instance.MyFrameIdx));
        Find<ProfileRewardPopup>().ClosePopup(completed: true);

        bool Claim() =>
            ++tries > 1 && RewardManager.TryGiveProfileRewards(TillowStatus.EARN, "test", "test", 1, new RewardInfo("frame_easter", 1));
    }

    [Fact]
    public void Keys_that_come_between_two_seasons_count_for_the_next()
    {
        Begin(new() { Level = 35, Date = "2027-03-12 22:50" });
        Manager.GainTierProgress(2, showBannerGainAnimation: false);
        Pass(minutes: 30);
        Manager.GainTierProgress(3, showBannerGainAnimation: false);
        Assert.Equal(SeasonPassState.None, Manager.State);
        Restart();
        Manager.GainTierProgress(4, showBannerGainAnimation: false);
        Pass(hours: 1);
        Restart();
        // The 2 keys belong to the season that ended at 23:00. The 3 that came at 23:20 and the 4
        // after the restart fell into the gap, and 3 + 4 = 7 must be there once the next season
        // runs at 00:20.
        Assert.Equal((SeasonPassState.Running, 7), (Manager.State, Manager.UserData.progress));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)] // its sale ends while the store is open
    public void The_pass_costs_in_the_store_what_its_row_says_and_shows_its_ladder(int days)
    {
        Begin(new() { Level = 35, Date = "2026-12-29 12:00" });
        Tap(Find<LevelSceneMenu>().Shop);
        Seconds(1);
        Pass(days);
        // Read from the row after the time has passed and before buying. This player buys nothing
        // else, so the sum of purchases must equal the price shown.
        var price = Find<StoreItemPremiumPass>().GetInChildren<CustomButton>()!.GetInChildren<Label>()!.Text;
        BuyInStore(Find<StorePopupHandler>());
        WaitFor<SeasonPassPopup>();
        Assert.Equal(price, $"¤{OfferService.Instance.PlayerProfile!.CumulativePurchaseAmount:0.00}");
    }

    [Fact]
    public void The_pass_bought_in_the_store_is_not_offered_again_with_more_moves()
    {
        Begin(new() { Level = 35, Coins = 0 });
        WinLevel();
        LoseLevel();
        RunOutOfMoves();
        // Makes sure the offer stood there before the purchase; without it the last assertion
        // would prove nothing.
        Find<PremiumPassBanner>();
        Scene.ShowPopup(StorePopupHandler.PopupName, new StorePopupHandler.Param("journey", 0));
        BuyInStore(WaitFor<StorePopupHandler>());
        DismissUntil<StorePopupHandler>();
        Leave();
        WaitFor<ContinuePopupHandler>();
        Assert.Empty(Active<PremiumPassBanner>());
    }

    /// <summary>
    /// Scrolls the store's list to the row of the pass before tapping it, and returns only when the
    /// pass has arrived, so callers may rely on IsPremium.
    /// </summary>
    void BuyInStore(StorePopupHandler store)
    {
        store.tableView.FocusItem(store.DisplayItemInfos.ToList().FindIndex(static info => info is StorePremiumPassInfo));
        Seconds(1);
        Tap<StoreItemPremiumPass>();
        WaitFor<BuyPremiumPassPopup>();
        Tap("Buy");
        WaitUntil(() => Manager.IsPremium, "the pass doesn't arrive");
    }

    void OpenPass()
    {
        Tap<SeasonPassBanner>();
        Seconds(8);
        WaitFor<SeasonPassPopup>();
    }

    /// <summary>
    /// The index counts from 0, so 4 is the fifth tier. The ladder must be on screen: Single throws
    /// if the cell isn't there or is there twice.
    /// </summary>
    SeasonPassRewardHolder Cell(int index, bool isPremium) =>
        Active<SeasonPassRewardHolder>().Single(cell => cell.RewardData.Index == index && cell.IsPremium == isPremium);
}
