using Orbolo.Device.Cloud;
using Orbolo.Device.Purchasing;

namespace Orbolo.Tests;

public class StandInJourney : Journey
{
    /// <summary>
    /// Has to be set before Begin to affect the first start; null leaves the services as they are.
    /// </summary>
    Action? device;

    protected override void BeforeStart() => device?.Invoke();

    static FinalOffer CoinOffer => OfferService.Instance.GetOfferByProductId("coin1")!;

    internal static Task BuyCoins() => PurchaseHelper.Purchase(CoinOffer, "test");

    /// <summary>
    /// Adds up every reward of the offer, so comparing it with the wallet works only while coin1
    /// holds nothing but coins.
    /// </summary>
    static int CoinsOffered => CoinOffer.Rewards.Sum(reward => reward.ItemCount);

    static int Coins => Wallet.GetItemCount("coin");

    /// <summary>
    /// Counts the events of the present run. The arguments are plain objects, so Equals compares
    /// the text where == would compare references.
    /// </summary>
    static int Sent(string name) => FirebaseAnalytics.StandIn.CallsOf("LogEvent").Count(call => name.Equals(call.Arguments[0]));

    [Theory]
    [InlineData(ShopOutcome.Delivers, Manner.Answers, 1)]
    [InlineData(ShopOutcome.Delivers, Manner.Twice, 1)]
    [InlineData(ShopOutcome.Cancels, Manner.Answers, 0)]
    [InlineData(ShopOutcome.Declines, Manner.Answers, 0)]
    [InlineData(ShopOutcome.DeliversAtNextStart, Manner.Answers, 1)]
    [InlineData(ShopOutcome.Defers, Manner.Answers, 1)]
    public void Whatever_the_shop_does_a_purchase_pays_at_most_once(ShopOutcome outcome, Manner manner, int times)
    {
        Begin(new() { Level = 12, Coins = 50 });
        StandInShop.Outcome = outcome;
        StandInShop.StandIn.Manner = manner;
        Await(BuyCoins());
        Seconds(3);
        Assert.False(ScreenLock.IsLock || ScreenMultiLock.IsLock);
        // The wallet is read only after a kill and a restart. That gives late deliveries their
        // chance to arrive, and a second answer or a repeated delivery its chance to pay twice,
        // which would show as more than times offers.
        Kill();
        Seconds(3);
        Restart();
        Assert.Equal(50 + times * CoinsOffered, Coins);
    }

    [Fact]
    public void A_purchase_confirmed_just_before_a_kill_arrives_once()
    {
        Begin(new() { Level = 12, Coins = 50 });
        Restart();
        StandInShop.StandIn.Delay = 5;
        // Not awaited, since the game is killed while the purchase is still under way.
        BuyCoins().Forget();
        WaitUntil(() => World.Questions.Exists(question => question.Kind == QuestionKind.Purchase), "the shop doesn't ask");
        Frame(2);
        // The shop has been asked but has not answered yet, so the coins can come only from the
        // start after the kill.
        Assert.Equal(50, Coins);
        Kill();
        Seconds(3);
        Restart();
        Assert.Equal(50 + CoinsOffered, Coins);
    }

    [Theory]
    [InlineData(Manner.Fails)]
    [InlineData(Manner.Silent)]
    [InlineData(Manner.Twice)]
    public void The_game_starts_while_every_outside_service_misbehaves(Manner manner)
    {
        // Finds the services by reflection: every public static property of type StandIn. A new
        // service is thus covered without a change here, and the count below guards against a
        // search that finds next to nothing.
        var services = typeof(StandIn).Assembly.GetTypes().SelectMany(type => type.GetProperties())
            .Where(property => property.PropertyType == typeof(StandIn) && property.GetMethod!.IsStatic).ToList();
        Assert.True(services.Count > 10);
        // Runs from BeforeStart, so the services misbehave from the first call that the starting
        // game makes.
        device = () => services.ForEach(service => ((StandIn)service.GetValue(null)!).Manner = manner);
        Begin(new() { Level = 12 });
        Seconds(15);
        Forgive("");
        Assert.False(ScreenLock.IsLock);
        Assert.NotNull(Scene.CurrentScene());
    }

    [Fact]
    public void Damaged_files_of_the_device_keep_nobody_from_buying()
    {
        Begin(new() { Level = 12, Coins = 50 });
        Await(BuyCoins());
        Quit();
        // The files are damaged between Quit and Start, when the game neither holds nor rewrites
        // them.
        var files = Directory.GetFiles(Path.Combine(Folder, "services"));
        Assert.NotEmpty(files);
        foreach (var file in files)
            File.WriteAllText(file, "[{ damaged");
        Start();
        Await(BuyCoins());
        // Two offers: the coins of the first purchase survive the damage, and the second one goes
        // through.
        Assert.Equal(50 + 2 * CoinsOffered, Coins);
    }

    [Fact]
    public void A_counter_sends_each_threshold_once_in_the_life_of_an_installation()
    {
        const string key = ZelqPlatform.AnalyticsBase.Constants.AEO_Events.USE_ITEM;
        Begin(new() { Level = 12 });
        // 11 passes the thresholds 5 and 10 in one step, and each is sent once.
        ActionEventManager.AddValue(key, 11);
        Seconds(10);
        Assert.Equal([1, 1, 0], Thresholds());

        Restart();
        // The stored 11 and these 4 make 15. The zeros show that the lower thresholds aren't sent
        // again, though the new run has counted no events yet.
        ActionEventManager.AddValue(key, 4);
        Seconds(10);
        Assert.Equal([0, 0, 1], Thresholds());

        static int[] Thresholds() => [Sent(key + "_5"), Sent(key + "_10"), Sent(key + "_15")];
    }

    [Fact]
    public void Crash_reports_stay_below_a_megabyte_and_keep_the_newest()
    {
        Begin(new() { Level = 12 });
        // Sixty reports of 50,000 characters make three million, well beyond the limit. The lower
        // bound below shows that old reports are dropped without emptying the file.
        for (var number = 0; number < 60; number++)
            Crashlytics.LogException(new IOException($"crash {number} ".PadRight(50_000, 'x')));
        var reports = File.ReadAllText(Path.Combine(Folder, Crashlytics.FileName));
        Assert.InRange(reports.Length, 400_000, 1_000_000);
        Assert.Contains("crash 59 ", reports);
    }

    [Fact]
    public void A_gamepad_alone_signs_in()
    {
        Begin(new() { Level = 12 });
        Outside.World = new Desk();
        Pad(PadButtons.None);
        var answer = Outside.Ask(new(QuestionKind.SignIn, "Sign in", "", ["Sign in", "Cancel"], []));
        // Longer than the 0.2 s in which a sheet slides in.
        Seconds(.5f);
        // The first two stars type a and b, the last six type 888888. A space presses nothing and
        // only lets time pass.
        Press("*>* >>>>>>>vvvv* ^******");
        Picture("sign-in-keys");
        Press("vv*");
        Assert.Equal(new("ab", "888888"), Await(answer).Account);

        // Arrows are the cross, a star is the button that confirms.
        void Press(string presses)
        {
            foreach (var press in presses)
            {
                Vector2 cross = press switch { '>' => new(1, 0), '^' => new(0, 1), 'v' => new(0, -1), _ => default };
                // Each press is held for two frames and then let go. Without the empty pad in
                // between, the six stars in a row would be one long press.
                InputQueue.Pad(new() { Cross = cross, Held = press == '*' ? PadButtons.South : PadButtons.None });
                Frame(2);
                InputQueue.Pad(new());
                Seconds(.2f);
            }
        }
    }

    [Fact]
    public void A_device_sheet_hides_the_keys_from_the_game()
    {
        Begin(new() { Level = 12 });
        Outside.World = new Desk();
        var answer = Outside.Ask(new(QuestionKind.Buttons, "Title", "Message", ["OK", "Cancel"], []));
        Seconds(.5f);
        Key(KeyCode.Escape);
        Seconds(1);
        Assert.True(answer.IsCompleted);
        // Escape has answered the sheet; had the game heard it too, a popup of its own would be
        // open by now.
        Assert.Null(Scene.CurrentPopup);
    }
}
