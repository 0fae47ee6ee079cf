/*
 * Buys on one of two computers that share an account, disturbs the sync around the purchase, and
 * checks that the goods are neither lost nor doubled. A scenario mostly runs in the same way:
 * BeginOnBoth, a purchase at an awkward time, then visits to both computers with Sync, and a sum
 * of coins at the end. Small gains of one or two coins make the copies differ and show which one
 * was kept. Folder says which computer is in use, so the game is quit before it is set by hand.
 * Other tests sign a second person in on the same computer, or delete the preference
 * PURCHASES_IN_COPY to act out the first start of a version that keeps a list.
 */
using System.Text.RegularExpressions;
using Orbolo.Device.Purchasing;
using ZelqPlatform.Sorvanic;
using ZelqPlatform.Trovane;

namespace Orbolo.Tests;

/// <summary>What a player with two computers buys is there once on both, whenever he buys it.</summary>
public class PurchasedOnceJourney : AccountJourney
{
    const string Saturday = "2027-03-13 12:00";

    /// <summary>
    /// The order matters: the test compares with BeforeClosing. Earlier moments sync after the
    /// purchase, later ones wait five seconds, and BeforeClosing itself does neither. A new moment
    /// must be placed accordingly.
    /// </summary>
    public enum Moment
    {
        BeforeSync,
        WhileCopyComes,
        DuringQuestion,
        AfterEscape,
        BeforeClosing,
        InOutage,
        Sent,
    }

    static FinalOffer Pack => OfferService.Instance.GetOfferByProductId("coin1")!;

    /// <summary>
    /// Needs a current tier, so tests that buy it begin on a date when a fountain runs.
    /// </summary>
    static FinalOffer Fountain =>
        OfferService.Instance.GetOfferByProductId(CoinDashManager.GetCurrentTierConfig()!.productId, checkValidity: false)!;

    /// <param name="lost">The reply to the first such request after he has come back to his first computer.</param>
    /// <param name="here">His answer on the computer on which he buys.</param>
    /// <param name="there">His answer on the other one, afterwards.</param>
    [Theory]
    [InlineData(Moment.BeforeSync, null, KeepServer, KeepServer)]
    [InlineData(Moment.BeforeSync, "/ReplaceDataIfNotEqual", KeepCurrent, KeepServer)]
    [InlineData(Moment.WhileCopyComes, null, KeepServer, KeepCurrent)]
    [InlineData(Moment.WhileCopyComes, "/UpdateDeviceId", KeepCurrent, KeepServer)]
    [InlineData(Moment.DuringQuestion, "/UpdateData", KeepServer, KeepServer)]
    [InlineData(Moment.DuringQuestion, null, KeepCurrent, KeepCurrent)]
    [InlineData(Moment.AfterEscape, null, KeepServer, KeepServer)]
    [InlineData(Moment.AfterEscape, "/ReplaceDataIfNotEqual", KeepCurrent, KeepServer)]
    [InlineData(Moment.BeforeClosing, null, KeepServer, KeepServer)]
    [InlineData(Moment.BeforeClosing, "/LoadDataIfNotEqual", KeepServer, KeepCurrent)]
    [InlineData(Moment.InOutage, null, KeepServer, KeepServer)]
    [InlineData(Moment.Sent, null, KeepServer, KeepCurrent)]
    [InlineData(Moment.Sent, "/UpdateData", KeepServer, KeepServer)]
    public void A_purchase_is_there_once_on_both_computers(Moment moment, string? lost, string here, string there)
    {
        BeginOnBoth(level: 60, date: Saturday);
        // Makes the uploaded copy differ from the one on the first computer, so that there is
        // something to ask about there.
        Gain(1);
        Upload();
        // Set after the upload, so that it strikes a request of the first computer and not this
        // one.
        if (lost is not null)
            Server.LoseNextReply(lost);
        // Slow replies leave time to buy while a copy is still under way.
        Server.DelaySeconds = 1;
        GoTo(first);
        if (moment != Moment.BeforeSync)
            ComeTo(moment, here);
        // Only after ComeTo, which needs the server to finish its sync.
        Server.IsDown = moment == Moment.InOutage;
        Buy();
        // The question was escaped, so a new start has to ask it again before Sync can answer.
        if (moment == Moment.AfterEscape)
            GoTo(first);
        if (moment < Moment.BeforeClosing)
            Sync(here);
        if (moment > Moment.BeforeClosing)
            Seconds(5);
        Quit();
        Server.IsDown = false;
        Server.DelaySeconds = 0;
        Forgive("Sorvanic"); // what is said of a lost reply

        Folder = second;
        StartUndisturbed();
        Sync(there);
        // The second computer now has news of its own, and the rounds below must carry both
        // computers' changes without repeating the purchase.
        Gain(2);
        Seconds(3);
        for (var start = 0; start < 2; start++)
            foreach (var computer in (string[])[first, second])
            {
                GoTo(computer);
                Sync(KeepServer);
                Seconds(3);
            }
        // The loop ends on the second computer, so this checks the second and the lines below the
        // first.
        AssertBoughtOnce();
        GoTo(first);
        Sync(KeepServer);
        AssertBoughtOnce();
    }

    /// <summary>An older version of the game knows of no list, and writes none.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_purchase_is_there_once_though_an_older_version_has_written_meanwhile(bool wasSent)
    {
        BeginOnBoth(level: 60, date: Saturday);
        // A bare client that writes to the same account, with his id and token, as the older
        // version would.
        var older = Server.NewPlayer();
        (older.UserId, older.Token) = (TrovaneHelper.UserId!, TrovaneHelper.AccessToken);
        // Taken before the purchase. If nothing was sent, the older version writes this wallet
        // without the pack, and the game must add it; if it was sent, the wallet has the pack but
        // no list, and the game mustn't add it again.
        var before = OlderWallet();
        Buy();
        if (wasSent)
            Seconds(5);
        var wallet = wasSent ? OlderWallet() : before;
        Quit();
        // The older device is announced first, and the upload then names the same device.
        older.Do("/saves/UpdateDeviceId", new { deviceId = "older" });
        Assert.Equal("success", (string?)older.PostForm("/saves/UpdateData", ("deviceId", "older"), ("maps[wallet]", wallet))["result"]);
        // The second start shows that nothing is added again.
        for (var start = 0; start < 2; start++)
        {
            StartUndisturbed();
            Sync(KeepServer);
            Seconds(3);
            AssertBoughtOnce();
            Quit();
        }

        // Cuts the list out of the wallet's JSON: {"coin":701,"purchase_ids":"a"} becomes
        // {"coin":701}. The pattern wants a comma in front, so a list that came first would stay.
        static string OlderWallet() => Regex.Replace(CopyWith(Level, Coins + 1)["wallet"], ",\"purchase_ids\":\"[^\"]*\"", "");
    }

    [Fact]
    public void What_an_older_version_has_noted_comes_into_the_newer_copy_too()
    {
        BeginOnBoth();
        Gain(1);
        Upload();
        Quit();
        Folder = first;
        Player = Player with { KeepsPopups = true };
        Launch(static () =>
        {
            Preferences.Delete("PURCHASES_IN_COPY");
            PendingConsumables.Write("BOUGHT_MEANWHILE", [new() { ProductId = "coin1", RewardItems = [new("coin", 200)] }]);
        });
        Sync(KeepServer);
        // Another start of the same computer, at which the noted purchase mustn't be added again.
        GoTo(first);
        Sync(KeepServer);
        // 700 to begin with, 1 gained before the upload and 200 from the noted purchase.
        Assert.Equal(901, Coins);
    }

    /// <summary>The older version there knows of no list. He was last online with it just after the purchase, or just before.</summary>
    [Theory]
    [InlineData(true, KeepCurrent)]
    [InlineData(true, KeepServer)]
    [InlineData(false, KeepCurrent)]
    [InlineData(false, KeepServer)]
    public void A_purchase_is_there_once_though_the_other_computer_is_updated_later(bool isThereBefore, string choice)
    {
        BeginOnBoth();
        GoTo(first);
        Sync();
        Server.DelaySeconds = 1;
        Await(OfferService.Instance.PurchaseOffer(Pack));
        Seconds(2); // the server has just confirmed it
        if (isThereBefore)
        {
            Server.LoseNextRequest("/UpdateData"); // the copy there stays the one that came with the purchase
            GoTo(second);
            Sync(KeepServer);
            GoTo(first);
            Sync(KeepServer);
        }
        Gain(1);
        Seconds(5);
        Quit();
        UpdateOther(choice);
        // The gain tells whose copy won: 2 coins were gained on the other computer, 1 on this one.
        // With a pack of 200 that is 902 or 901, whether or not the other computer had seen the
        // pack before.
        var expected = 700 + Pack.Rewards.Single().ItemCount + (choice == KeepCurrent ? 2 : 1);
        foreach (var computer in (string[])[first, second, first])
        {
            GoTo(computer);
            Sync(KeepServer);
            Seconds(5);
            Assert.Equal(expected, Coins);
        }
    }

    /// <summary>It arrives just after he has come from there.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_arrives_at_a_later_start_is_there_once_though_the_other_computer_is_updated_later(bool isGift)
    {
        BeginOnBoth();
        GoTo(first);
        Sync();
        StandInShop.Outcome = ShopOutcome.DeliversAtNextStart;
        if (isGift)
            StandInShop.Grant("150coins");
        else
            Await(OfferService.Instance.PurchaseOffer(Pack));
        GoTo(second);
        Sync(KeepServer);
        Gain(1);
        Seconds(5);
        GoTo(first);
        Sync(KeepServer);
        Seconds(5);
        // Read once the goods have arrived; the 2 are those that UpdateOther gains on the second
        // computer, whose copy is then kept.
        var expected = Coins + 2;
        // Without the goods there would be 701 coins, and the comparison below would prove
        // nothing.
        Assert.True(expected > 800);
        Quit();
        UpdateOther(KeepCurrent);
        foreach (var computer in (string[])[first, second])
        {
            GoTo(computer);
            Sync(KeepServer);
            Seconds(5);
            Assert.Equal(expected, Coins);
        }
    }

    [Theory]
    [InlineData(true, ShopOutcome.Delivers)]
    [InlineData(false, ShopOutcome.Delivers)]
    [InlineData(false, ShopOutcome.DeliversAtNextStart)]
    [InlineData(false, ShopOutcome.DeliversAtNextStart, true)]
    public void A_sister_who_signs_in_gets_nothing_of_it_and_he_finds_it_again(bool wasSent, ShopOutcome outcome, bool isLate = false)
    {
        Begin(new() { Level = 20, Coins = 50 });
        SignInFirst(FriendsAccount);
        BeginOnAnotherDevice(new() { Level = 60, Coins = 700, Date = Saturday });
        SignInFirst();
        Upload();
        // The request never arrives, so at the sign-out the purchase is known on this computer
        // alone.
        if (!wasSent)
            Server.LoseNextRequest("/UpdateData");
        StandInShop.Outcome = outcome;
        Await(OfferService.Instance.PurchaseOffer(Pack));
        if (isLate)
            ComeBackLateWithoutShop();
        Await(LoginManager.SignOut());
        SignIn(FriendsAccount);
        Choose(KeepServer);
        Restart();
        // Level counts the cleared levels, so a player who begins at level 20 has 19. Checked
        // after a restart, when a waiting purchase could still reach the wrong account.
        Assert.Equal((19, 50), (Level, Coins));

        Await(LoginManager.SignOut());
        FindThePackInHisAccount();
    }

    /// <summary>It came when no fountain ran, so his next one begins as bought.</summary>
    [Fact]
    public void A_sister_doesn_t_get_the_fountain_that_waits_for_him()
    {
        Begin(new() { Level = 60, Coins = 50 });
        SignInFirst(FriendsAccount);
        BeginOnAnotherDevice(new() { Level = 60, Coins = 700 });
        SignInFirst();
        CoinDashManager.TakePurchase();
        Upload();
        Await(LoginManager.SignOut());
        SignIn(FriendsAccount);
        Choose(KeepServer);
        // Brings a day on which a fountain runs.
        Clock.Advance(TimeSpan.FromDays(3).TotalSeconds);
        Restart();
        // The first value makes sure that a fountain runs for her; otherwise the second would be
        // false for the wrong reason.
        Assert.Equal((true, false), (CoinDashManager.IsAvailable(), CoinDashManager.HasPurchased));
        Await(LoginManager.SignOut());
        SignIn();
        Choose(KeepServer);
        Assert.True(CoinDashManager.HasPurchased);
    }

    [Fact]
    public void What_a_guest_has_bought_comes_with_him_into_his_account()
    {
        Begin(new() { Level = 60, Coins = 700 });
        SignInFirst();
        Upload();
        BeginOnAnotherDevice(new() { Level = 5, Coins = 10 });
        Await(OfferService.Instance.PurchaseOffer(Pack));
        // His account's level 60 and 700 coins replace the guest's level 5 and 10 coins, yet the
        // pack must be added to them.
        FindThePackInHisAccount();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_earlier_purchase_comes_into_the_copy_of_a_new_computer(bool isUpdatedFirst)
    {
        Begin(new() { Level = 60, Coins = 700 });
        SignInFirst();
        Await(OfferService.Instance.PurchaseOffer(Pack));
        Upload();
        // Noted before the next computer begins, to be able to come back to this one.
        first = Folder;
        BeginOnAnotherDevice(new() { Level = 5, Coins = 10 });
        if (isUpdatedFirst)
        {
            Quit();
            Update();
            Seconds(10);
            Dismiss();
        }
        SignIn();
        Choose(KeepCurrent);
        GoTo(first);
        Sync(KeepServer);
        // The new computer's copy was kept, so its level and 10 coins stand on the first computer
        // too, with the pack added.
        Assert.Equal((4, 10 + Pack.Rewards.Single().ItemCount), (Level, Coins));
    }

    [Fact]
    public void Coins_from_store_points_are_not_lost_with_an_older_copy()
    {
        BeginOnBoth();
        StandInShop.Grant("150coins");
        GoTo(second);
        WaitUntil(static () => Coins == 850, "no coins come");
        GoTo(first);
        Sync(KeepServer);
        Gain(1);
        Upload();
        GoTo(second);
        Sync(KeepServer);
        // 700, the 150 granted and the 1 gained on the first computer.
        Assert.Equal(851, Coins);
    }

    /// <summary>It is bought before the first sync, which fails.</summary>
    [Fact]
    public void A_paid_draw_keeps_its_place_on_the_other_computer()
    {
        BeginOnBoth(level: 95, date: "2027-02-22 12:00");
        Assert.NotNull(LuckyDrawManager.Instance.DrawFree());
        Upload();
        Server.LoseNextReply("/LoadDataIfNotEqual");
        // Together with the lost reply, this holds the sync back until the draw is paid for; the
        // check of IsSyncInitialized below confirms it.
        Server.DelaySeconds = 5;
        GoTo(second);
        Assert.Equal(LuckyDrawPurchaseBlock.None, LuckyDrawManager.Instance.CheckNextPurchase(out var offer, out _));
        // The draw is prepared before the payment and committed only if the payment succeeds.
        Assert.True(Await(Draw(offer!, LuckyDrawManager.Instance.PreparePaidDraw()!)));
        Assert.False(SorvanicHelper.IsSyncInitialized);
        var board = LuckyDrawManager.Instance.Data.OwnedMask;
        Sync();
        Server.DelaySeconds = 0;
        Gain(1);
        Upload();
        GoTo(first);
        Sync(KeepServer);
        Assert.Equal(board, LuckyDrawManager.Instance.Data.OwnedMask);

        static async Task<bool> Draw(FinalOffer offer, LuckyDrawPreparedDraw draw) =>
            await PurchaseHelper.Purchase(offer, "journey") is { ok: true } && LuckyDrawManager.Instance.CommitPrepared(draw) is not null;
    }

    /// <summary>The first start of a version that keeps a list.</summary>
    void Update() => Launch(static () => Preferences.Delete("PURCHASES_IN_COPY"));

    /// <summary>After an evening there without a network.</summary>
    void UpdateOther(string choice)
    {
        // Down before the start, so that the 2 coins stay on this computer and the server hears of
        // them only after the update. The game must have been quit by the caller.
        Server.IsDown = true;
        Folder = second;
        StartUndisturbed();
        Gain(2);
        Quit();
        Server.IsDown = false;
        Update();
        Sync(choice);
        Seconds(5);
    }

    /// <summary>So late that the purchase has left the journal.</summary>
    void ComeBackLateWithoutShop()
    {
        Quit();
        Launch(static () =>
        {
            var journal = PendingConsumables.GetPendingData();
            // Single also checks that exactly one purchase is waiting.
            journal.Single().CreatedAt -= TimeSpan.FromDays(100);
            PendingConsumables.SavePendingData(journal);
        });
        // With the shop failing, it can't deliver the purchase a second time; what he finds later
        // has to come from elsewhere.
        StandInShop.StandIn.Manner = Manner.Fails;
        Sync();
        Assert.Empty(PendingConsumables.GetPendingData());
    }

    /// <summary>In this start and in the next.</summary>
    void FindThePackInHisAccount()
    {
        SignIn();
        Choose(KeepServer);
        // The second pass follows a restart and shows that the pack isn't added twice.
        for (var start = 0; start < 2; start++)
        {
            Assert.Equal((59, 700 + Pack.Rewards.Single().ItemCount), (Level, Coins));
            Restart();
        }
    }

    /// <summary>What he does before he buys.</summary>
    void ComeTo(Moment moment, string answer)
    {
        if (moment >= Moment.BeforeClosing)
        {
            Sync(answer);
            return;
        }
        WaitForSync();
        // Either there is no question to answer, or the purchase is to be made while it stands
        // open.
        if (SorvanicHelper.IsSyncInitialized || moment == Moment.DuringQuestion)
            return;
        WaitFor<SyncInProgressPopupHandler>();
        if (moment == Moment.AfterEscape)
        {
            Key(KeyCode.Escape);
            WaitUntil(static () => Active<SyncInProgressPopupHandler>().Count == 0, "the question stays");
            return;
        }
        Tap(answer);
        Tap("Confirm");
        // Half a second is less than the one second that replies take, so the purchase falls while
        // the copy is on its way.
        Seconds(.5f);
    }

    void Buy()
    {
        Assert.True(Await(OfferService.Instance.PurchaseOffer(Pack))!.ok);
        Assert.True(Await(OfferService.Instance.PurchaseOffer(Fountain))!.ok);
        CoinDashManager.OnPurchaseSuccess();
    }

    /// <summary>The copies differ by a few coins. A fountain that came twice would make the next one a gift.</summary>
    static void AssertBoughtOnce()
    {
        var pack = Pack.Rewards.Single().ItemCount;
        // The tests gain at most 3 coins beside the pack. With a pack of 200 the range is 900 to
        // 910, and a second pack would give at least 1100.
        Assert.InRange(Coins, 700 + pack, 710 + pack);
        Assert.Equal((true, false), (CoinDashManager.HasPurchased, Preferences.Has("COINDASH_OWED_PURCHASE")));
    }
}
