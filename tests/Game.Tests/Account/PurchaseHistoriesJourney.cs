/*
 * Plays twenty random deeds from a seed (purchases, lost replies, outages, waits, changes of
 * computer) and then checks that each computer holds the same sum of coins. Do picks the deed, Buy
 * counts what was paid for in bought, and Answer deals with the question about the two copies.
 * Each deed that bears on the outcome is noted in history, which the failure message prints. The
 * line is mended before the final rounds, since the sum holds only once the computers have synced.
 */
using Orbolo.Device.Purchasing;
using ZelqPlatform.Sorvanic;

namespace Orbolo.Tests;

/// <summary>A player buys at any moment, on three computers and over a bad line. In the end each has all that he paid for, once.</summary>
public class PurchaseHistoriesJourney : AccountJourney
{
    static readonly string[] calls = ["/LoadDataIfNotEqual", "/UpdateDeviceId", "/ReplaceDataIfNotEqual", "/UpdateData"];

    readonly List<string> history = [];
    string[] computers = [];
    Random dice = new();
    int bought;

    static FinalOffer Pack => OfferService.Instance.GetOfferByProductId("coin1")!;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void All_that_was_paid_for_is_there_once(int seed)
    {
        const int Steps = 20;
        // Set before the first draw, so that a seed repeats the same deeds.
        dice = new(seed);
        BeginOnBoth();
        BeginOnAnotherDevice(new() { Level = 2, Coins = 10 });
        SignIn();
        // Keeping the server's copy drops the 10 coins of this third computer, so 700 is the base
        // on all three.
        Choose(KeepServer);
        computers = [first, second, Folder];
        for (var step = 0; step < Steps; step++)
            Do(dice.Next(10));

        Server.IsDown = false;
        Server.DelaySeconds = 0;
        // Several rounds, because what the last computer sends reaches the first one only in the
        // next round.
        for (var start = 0; start < 3; start++)
            Array.ForEach(computers, ComeTo);
        foreach (var computer in computers)
        {
            ComeTo(computer);
            var pack = Pack.Rewards.Single().ItemCount;
            // With a pack of 200 coins, say, three purchases must give 1300: 1100 means one was
            // lost, 1500 that one came twice.
            Assert.True(Coins == 700 + bought * pack, $"{Coins} coins after {bought} purchases: {string.Join(", ", history)}");
        }
        Forgive("Sorvanic"); // what is said of lost replies

        void ComeTo(string computer)
        {
            GoTo(computer);
            Sync(KeepServer);
            Seconds(3);
        }
    }

    void Do(int deed)
    {
        switch (deed)
        {
            case 0 or 1 or 2:
                Buy(ShopOutcome.Delivers);
                break;
            case 3:
                Buy(ShopOutcome.DeliversAtNextStart);
                break;
            case 4:
                var call = calls[dice.Next(calls.Length)];
                history.Add($"the reply to {call} is lost");
                Server.LoseNextReply(call);
                break;
            case 5:
                // Down in one case of three; otherwise replies take 0 to 3 seconds.
                Server.IsDown = dice.Next(3) == 0;
                Server.DelaySeconds = dice.Next(4);
                history.Add(Server.IsDown ? "no line" : $"replies take {Server.DelaySeconds} s");
                break;
            case 6:
                Seconds(dice.Next(6));
                break;
            default:
                var computer = dice.Next(computers.Length);
                history.Add($"on {computer}");
                GoTo(computers[computer]);
                Answer();
                break;
        }
    }

    void Buy(ShopOutcome outcome)
    {
        history.Add($"buys, and the shop {outcome}");
        StandInShop.Outcome = outcome;
        Await(OfferService.Instance.PurchaseOffer(Pack));
        // Counts a purchase that arrives at the next start too, as the final rounds start each
        // computer several times.
        bought++;
    }

    /// <summary>Or he goes on before he is asked, or while he is.</summary>
    void Answer()
    {
        if (dice.Next(4) == 0)
            return;
        WaitForSync();
        // Drawn before it is known whether a question comes. The empty choice leaves an open
        // question unanswered.
        var choice = ((string[])[KeepServer, KeepCurrent, "Close", ""])[dice.Next(4)];
        if (SorvanicHelper.IsSyncInitialized || choice is "")
            return;
        history.Add(choice);
        WaitFor<SyncInProgressPopupHandler>();
        Tap(choice);
        if (choice != "Close")
            Tap("Confirm");
        Seconds(dice.Next(6));
    }
}
