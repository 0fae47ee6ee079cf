/*
 * Plays through offers that open by themselves and through rewards that come without a purchase,
 * by tapping the game as a player would. Begin sets up the saved game, time is moved with Pass,
 * and Restart or Kill starts the game anew to show what was really stored. The bundle tests find
 * their popup through ShownBundle and finish in BuyShown, which checks the coins paid out.
 */
using Orbolo.Device.Purchasing;
using ZelqPlatform.Trovane;

namespace Orbolo.Tests;

/// <summary>Offers that come by themselves, and what is given without a purchase.</summary>
public class OfferJourney : Journey
{
    static int Coins => Wallet.GetItemCount(Common.ITEM_COIN);

    /// <summary>
    /// Null when another popup or none is on top, so it can be polled while popups come and go.
    /// </summary>
    static string? ShownBundle => (Scene.CurrentPopup as BundlePopup)?.ItemId;

    [Fact]
    public void Who_gives_up_is_offered_a_bundle()
    {
        Begin(new() { Level = 45, Coins = 0 });
        RunOutOfMoves();
        DismissUntil(static () => ShownBundle == "dontGiveUpBundle", "no bundle is offered");
        BuyShown("dontGiveUpBundle");
    }

    [Fact]
    public void A_hard_level_that_was_lost_begins_with_its_bundle()
    {
        Begin(new() { Level = 45, Coins = 0 });
        // Levels are won until a hard one has been started. The loop leaves that level open, ready
        // to be lost.
        for (StartLevel(); PlayPage.Currentlevel.difficultyType != Common.DifficultyType.Hard; StartLevel())
            WinLevel();
        LoseLevel();
        Dismiss();
        Pass(hours: 1);
        Dismiss();
        Tap("Play");
        DismissUntil(() =>
        {
            // This condition acts as well as checks: on the Ready popup it taps Play, so that the
            // level goes on to where its bundle is offered instead of the popup being dismissed.
            if (Scene.CurrentPopup.Live()?.GetName()?.Contains("Ready") == true)
            {
                Tap("Play");
                Settle();
            }
            return ShownBundle == "hardLevelBundle";
        }, "no bundle is offered");
        Assert.All(Active<TimeRibbon>(), static ribbon => Assert.True(ribbon.time.gameObject.ActiveSelf));
        BuyShown("hardLevelBundle");
    }

    [Theory]
    [InlineData("weekendSale", "2027-01-09 12:00")]
    [InlineData("seasonSale", "2027-03-10 12:00")]
    [InlineData("3ChoicesDeal", "2027-01-12 12:00")]
    public void The_lobby_opens_the_sale_of_the_day(string product, string date)
    {
        Begin(new() { Level = 120, Coins = 0, Date = date, KeepsPopups = true });
        // The lobby may open other popups first, so up to eight visits are made half an hour
        // apart. In each, popups are closed until the wanted sale is on top or none is left.
        for (var visit = 0; visit < 8 && !IsShown(); visit++)
        {
            Pass(minutes: 30);
            Restart();
            for (Seconds(2); Scene.CurrentPopup != null && !IsShown(); Seconds(2))
                Leave();
        }
        Assert.True(IsShown());
        // The three-choices sale has a popup of its own kind, so here it is only checked to open.
        if (Scene.CurrentPopup is BundlePopup)
            BuyShown(product);
        if (product == "seasonSale")
        {
            DismissUntil<RewardChestNewPopup>();
            See("You've unlocked\na new avatar reward!");
            // The season sale gives an avatar besides its coins, and it must be in the wallet
            // exactly once.
            Assert.Equal(1, Wallet.GetItemCount(StoreInfo.HolidayBundleInfo.AvatarItemId));
        }

        bool IsShown() => product == "3ChoicesDeal" ? Scene.CurrentPopup is ThreeChoicesDealPopup : ShownBundle == product;
    }

    [Fact]
    public void Coins_from_store_points_arrive_once()
    {
        Begin(new() { Level = 25, Coins = 0 });
        // The shop grants the coins outside any purchase in the game, so they are picked up at the
        // next start. The start after Kill must not add them again, hence exactly 150.
        StandInShop.Grant("150coins");
        Restart();
        Dismiss();
        Kill();
        Dismiss();
        Assert.Equal(150, Coins);
    }

    [Fact]
    public void The_reward_for_an_update_is_paid_once_though_the_game_dies_in_its_flight()
    {
        Begin(new() { Level = 25, Coins = 0, KeepsPopups = true });
        StoreUpdateRewardPopup.MarkPending();
        Restart();
        DismissUntil<StoreUpdateRewardPopup>();
        var before = Coins;
        Tap("Claim");
        // Five frames after the tap the game is killed in the middle of the reward's flight. Both
        // the 100 coins and the cleared mark must already be stored, or the reward would be lost
        // or paid twice.
        Frame(5);
        Kill();
        Assert.Equal((before + 100, false), (Coins, StoreUpdateRewardPopup.IsPending));
    }

    [Fact]
    public void Who_is_banned_from_purchases_is_told_so_and_gets_nothing()
    {
        Begin(new() { Level = 25, Coins = 0 });
        // The ban needs the user's id, which exists after login. The restart that follows lets the
        // game meet the ban.
        WaitUntil(static () => TrovaneHelper.IsReady, "no login");
        Server.Operate("ban", TrovaneHelper.UserId!, "purchases");
        Restart();
        Dismiss();
        Scene.ShowPopup(StorePopupHandler.PopupName, new StorePopupHandler.Param("journey", 0));
        WaitFor<StorePopupHandler>();
        Tap("Buy");
        WaitFor<ServiceRestrictionPopup>();
        Assert.Equal(0, Coins);
    }

    [Fact]
    public void An_ended_Lucky_Draw_still_pays_the_bonuses_that_were_reached()
    {
        Begin(new() { Level = 95, Date = "2027-02-26 12:00" });
        var manager = LuckyDrawManager.Instance;
        foreach (var slot in LuckyDrawBoard.Slots)
            manager.GetSlotManually(slot);
        // All slots are filled but no bonus is claimed, so the mask holds every bonus that is
        // owed. It is taken before the event ends, to be compared with what was paid.
        var owed = LuckyDrawManager.ClaimableBonusMask(manager.CurrentSeason, manager.Data);
        Assert.NotEqual(0, owed);

        Pass(days: 2);
        // Two days later no draw is possible, but the popup must still open for claiming.
        Assert.True(manager.IsClaimOnly);
        Assert.True(LuckyDrawPopup.TryOpen(How.ICON_TOUCH, "journey", null));
        WaitUntil(static () => Scene.CurrentPopup is LuckyDrawPopup { State: LuckyDrawPopup.PopupState.Idle }, "the machine doesn't rest");
        Tap("Close");
        Dismiss();
        // Closing the popup pays the bonuses: the stored mask equals the owed one, and with
        // nothing left the event is gone.
        Assert.Equal((owed, false), (manager.Data.BonusMask, manager.IsAvailable));
    }

    void BuyShown(string product)
    {
        // The offer is looked up without the validity check, and the expected coins are worked out
        // before the tap because the purchase changes both wallet and offers. A bundle without
        // coins adds 0.
        var offer = OfferService.Instance.GetOfferByProductId(product, checkValidity: false)!;
        var expected = Coins + offer.Rewards.Where(static reward => reward.ItemId == Common.ITEM_COIN)
            .Sum(static reward => reward.ItemCount);
        Settle();
        Tap("Buy");
        Seconds(4);
        Assert.True(OfferService.Instance.PlayerProfile!.CumulativePurchaseAmount > 0);
        Assert.Equal(expected, Coins);
    }
}
