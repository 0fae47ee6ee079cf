/*
 * Opens the shop, its side events and its offers in a started game. Open shows a popup by its name
 * and Offer shows a product in the bundle popup; both begin the game, run an optional preparation
 * and then wait for the popup to settle. Longer journeys begin the same way and then tap, scroll
 * or buy their way on, some starting from another screen's method. Pictures on the way are named,
 * and ScreenDrawer takes the last one where the method returns.
 */
using ZelqPlatform.RemoteConfig;

namespace Orbolo.Screens;

sealed class StoreScreens : Journey
{
    /// <summary>
    /// A Saturday in March, and the Monday eight days after Valentine's Day, which the lucky draw
    /// screens use.
    /// </summary>
    const string Saturday = "2027-03-13 12:00", AfterValentine = "2027-02-22 12:00";

    [Screen("store", InAllShapes = true)]
    internal void Store() => Open(StorePopupHandler.PopupName, new StorePopupHandler.Param("screens", 0));

    [Screen("store-booster")]
    internal void Booster() => Open(ItemStorePopupHandler.PopupName, "fire");

    /// <summary>
    /// The bank is filled by the preparation, after Begin and before the popup opens, so the popup
    /// finds it ready with 420 coins.
    /// </summary>
    [Screen("store-piggy-bank")]
    internal void PiggyBank() => Open(PiggyBankPopupHandler.PopupName, How.ICON_TOUCH, before: static () =>
    {
        PiggyBankManager.State = PIGGYBANK_STATE.READY;
        PiggyBankManager.SetCoin(420, dataSync: false);
    });

    [Screen("store-piggy-bank-help")]
    internal void PiggyBankHelp() => Open(nameof(PiggyBankTutorialPopup), null);

    [Screen("store-fountain")]
    internal void Fountain() => Open(nameof(CoinDashPopup), null, before: static () => CoinDashManager.CheatAddCleared(4));

    [Screen("store-lucky-draw")]
    internal void LuckyDraw() => Open("LuckyDrawPopup_Arcade", new LuckyDrawPopup.Param(How.ICON_TOUCH, "screens"), AfterValentine);

    [Screen("store-lobby")]
    internal void Lobby() => Begin(new() { Level = 95, Date = Saturday });

    [Screen("offer-level-clear")]
    internal void LevelClear() => Offer("levelClearBundle");

    [Screen("offer-weekend")]
    internal void Weekend() => Offer("weekendSale");

    [Screen("offer-holiday")]
    internal void Holiday() => Offer("seasonSale", "2026-12-24 12:00");

    [Screen("offer-mega-sale")]
    internal void MegaSale() => Offer("megaSale");

    [Screen("offer-dont-give-up")]
    internal void DontGiveUp() => Offer("dontGiveUpBundle");

    [Screen("offer-hard-level")]
    internal void HardLevel() => Offer("hardLevelBundle");

    [Screen("offer-trio")]
    internal void Trio()
    {
        Begin(new() { Level = 120 });
        // Asked for without the validity check, so that the bundle comes whether or not it would
        // be on offer at this moment.
        var trio = OfferService.Instance.GetFinalPackageBundle("3ChoicesDeal", checkValidity: false)!;
        Scene.ShowPopup(nameof(ThreeChoicesDealPopup), new ThreeChoicesDealPopup.Param(trio, How.ICON_TOUCH, "screens"));
        Seconds(4);
    }

    [Screen("store-lucky-draw-played")]
    internal void LuckyDrawPlayed() =>
        Open("LuckyDrawPopup_Arcade", new LuckyDrawPopup.Param(How.ICON_TOUCH, "screens"), AfterValentine, static () =>
        {
            // Takes four slots directly, without playing the draws, so the popup opens on a board
            // already begun.
            foreach (var slot in (int[])[4, 0, 8, 2])
                LuckyDrawManager.Instance.GetSlotManually(slot);
        });

    [Screen("offer-debug")]
    internal void DebugWindow()
    {
        Begin(new() { Level = 120, Date = Saturday, IsDeveloper = true });
        // The debug window has to be created before Find can return it.
        OfferDebugGUI.Initialize();
        Find<OfferDebugGUI>().ShowOfferAsPopup(OfferService.Instance.GetOfferByProductId("weekendSale")!, isAutomatic: false);
        Seconds(1);
    }

    [Screen("store-continue-fountain")]
    internal void FountainAtContinue()
    {
        Begin(new() { Level = 95, Date = Saturday });
        CoinDashManager.CheatAddCleared(8);
        // Runs out of moves twice: the first time uses the free continue that the cleared levels
        // brought, and the picture shows what the second one offers.
        RunOutOfMoves();
        Tap("Play on for free");
        RunOutOfMoves();
        Seconds(2);
    }

    [Screen("store-lucky-draw-odds")]
    internal void LuckyDrawOdds()
    {
        Begin(new() { Level = 95, Date = AfterValentine });
        Scene.ShowPopup(nameof(LuckyDrawProbabilityPopup), LuckyDrawManager.Instance.CurrentSeason);
        Seconds(2);
    }

    [Screen("store-tab")]
    internal void Tab()
    {
        Begin(new() { Level = 95, Date = Saturday });
        Tap(Find<LevelSceneMenu>().Shop);
        Seconds(2);
    }

    [Screen("store-all")]
    internal void AllRows()
    {
        Open(StorePopupHandler.PopupName, new StorePopupHandler.Param("screens", 0), level: 120);
        var list = Scene.CurrentPopup!.GetInChildren<ScrollView>()!;
        // Position 0 is the end of the list, where the button for more rows is; 1 is its top.
        ScrollTo(0);
        Tap("Show more");
        Seconds(1);
        for (var page = 0; page < 5; page++)
        {
            // Five steps from the top: 1, .8, .6, .4 and .2. The end itself, 0, is left for the
            // last picture.
            ScrollTo(1 - page / 5f);
            Picture($"store-all-{page + 1}");
        }
        // The lock lasts for this block only, so its curtain and indicator are gone again before
        // the last scroll.
        using (new ScreenMultiLock(PurchaseHelper.PurchaseIndicatorName, enableCurtain: true, message: "", enableIndicator: true))
        {
            Seconds(2);
            Picture("store-purchasing");
        }
        ScrollTo(0);

        void ScrollTo(float position)
        {
            list.VerticalPosition = position;
            Seconds(1);
        }
    }

    [Screen("store-lobby-drawers")]
    internal void Drawers()
    {
        Begin(new() { Level = 120, Date = Saturday });
        Tap("Arrow");
        Seconds(1);
    }

    [Screen("store-restricted")]
    internal void Restricted() => Open(nameof(ServiceRestrictionPopup), "2027-04-01T12:00:00Z");

    [Screen("store-update")]
    internal void Update() => Open(nameof(StoreUpdatePopup), new StoreUpdate("99.0", true, null, null, null, null));

    [Screen("store-update-reward")]
    internal void UpdateReward() => Open(nameof(StoreUpdateRewardPopup), null);

    [Screen("offer-black-friday")]
    internal void BlackFriday() => Open("BlackFridaySalePopup", null);

    [Screen("offer-holiday-classic")]
    internal void ClassicHoliday() =>
        Offer("seasonSale", before: static () => SeasonHelper.CurrentSeasonalDashData!.bundleData!.isUsePolishedPopup = false);

    [Screen("offer-sizes")]
    internal void Sizes()
    {
        Begin(new() { Level = 120, Date = Saturday });
        var offer = OfferService.Instance.GetOfferByProductId("weekendSale")!;
        var goods = OfferService.Instance.GetOfferByProductId("bundle5")!.Rewards;
        for (var count = 1; count <= 7; count++)
        {
            // Closes the popup of the round before; at the top of the loop, so the seventh stays
            // open for the last picture.
            Dismiss();
            // Puts the first one to seven rewards of another product into the same offer, so the
            // pictures differ only in their number. That product needs at least seven rewards, or
            // the slice throws.
            offer.Rewards = goods[..count];
            Scene.ShowPopup(nameof(BundlePopup), new BundlePopup.Param(offer, How.ICON_TOUCH, "screens", Common.DifficultyType.Normal));
            Seconds(3);
            Picture($"offer-sizes-{count}");
        }
    }

    [Screen("offer-holiday-avatar")]
    internal void HolidayAvatar()
    {
        Holiday();
        Tap("Buy");
        // Goes on from the open holiday offer, and closes whatever the purchase brings up until
        // the chest with the rewards appears.
        DismissUntil<RewardChestNewPopup>();
        Seconds(2);
    }

    [Screen("store-fountain-locked")]
    internal void FountainLocked() => Open(nameof(CoinDashRewardLockedPopup), new CoinDashRewardLockedPopup.Param("¤2.99", null, null));

    [Screen("store-fountain-unclaimed")]
    internal void FountainUnclaimed() => Open(nameof(CoinDashUnclaimedPopup), new CoinDashUnclaimedPopup.Param(RewardInfo.Coin(650), 120));

    [Screen("store-fountain-last-chance")]
    internal void FountainLastChance() => Open(nameof(CoinDashPopup), new CoinDashPopup.Param { isLastChance = true }, before: () =>
    {
        CoinDashManager.CheatAddCleared(8);
        // Four days on, the 13th becomes the 17th. Initialize then lets the manager take in the
        // new date, with the eight cleared levels still unspent.
        Pass(days: 4);
        CoinDashManager.Initialize();
    });

    [Screen("store-lucky-draw-bonuses")]
    internal void LuckyDrawBonuses()
    {
        LuckyDrawPlayed();
        Tap("Bonus badge");
        Seconds(1);
        // Index 1 is the second milestone; its chest is tapped to open its bubble.
        Tap(Find<LuckyDrawBonusProgress>().milestones[1].ChestButton);
        Seconds(1);
    }

    [Screen("store-lucky-draw-bingo")]
    internal void LuckyDrawBingo()
    {
        Open("LuckyDrawPopup_Arcade", new LuckyDrawPopup.Param(How.ICON_TOUCH, "screens"), AfterValentine, static () =>
        {
            // Takes eight of the slots 0 to 8 and leaves out 8, so that the one draw below can
            // fill the board.
            foreach (var slot in (int[])[4, 0, 1, 2, 3, 5, 6, 7])
                LuckyDrawManager.Instance.GetSlotManually(slot);
        });
        Tap("Draw");
        DismissUntil<RewardChestNewPopup>();
        Leave();
        // The bingo comes only after the reward chest has been left, so this waits for its screen
        // instead of a fixed time.
        WaitUntil(() => Find<LuckyDrawPopup>().bingoScreen.gameObject.ActiveSelf, "no bingo");
        Seconds(.6f);
    }

    [Screen("store-lucky-draw-reward")]
    internal void LuckyDrawReward() =>
        Open(nameof(LuckyDrawRewardPopup), new LuckyDrawRewardPopup.Param([RewardInfo.Coin(1500), RewardInfo.Fire()], "Arcade"),
            AfterValentine);

    [Screen("store-lucky-draw-banner")]
    internal void LuckyDrawInLobby() => Begin(new() { Level = 95, Date = AfterValentine });

    /// <summary>
    /// The product is fetched without the validity check, so most offers can share one date and
    /// level. It still has to exist, or the popup fails on null.
    /// </summary>
    void Offer(string product, string date = Saturday, Action? before = null)
    {
        Begin(new() { Level = 120, Date = date });
        before?.Invoke();
        var offer = OfferService.Instance.GetOfferByProductId(product, checkValidity: false)!;
        Scene.ShowPopup(nameof(BundlePopup), new BundlePopup.Param(offer, How.ICON_TOUCH, "screens", Common.DifficultyType.Hard));
        Seconds(4);
    }

    /// <summary>
    /// The parameter is made by the caller before Begin runs, so it must not depend on the started
    /// game; whatever does belongs in the preparation, which runs between Begin and the popup.
    /// </summary>
    void Open(string popup, object? param, string date = Saturday, Action? before = null, int level = 95)
    {
        Begin(new() { Level = level, Coins = 120, Date = date });
        before?.Invoke();
        Scene.ShowPopup(popup, param);
        Seconds(6);
    }
}
