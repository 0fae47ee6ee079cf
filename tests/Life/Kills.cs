using Orbolo.Device.Purchasing;

namespace Orbolo.Life;

/// <summary>A regular player's game is killed at random frames. It has to start again with nothing lost and nothing paid twice.</summary>
sealed class Kills(Options options) : Regular(options)
{
    sealed class KilledException : Exception;

    sealed record Booking(string Item, int Count, string Where);

    const int MostFramesBetween = 1500, KillsADay = 15;

    /// <summary>What can rightly be had again at once, for the same.</summary>
    static readonly string[] repeatable = ["iap"];

    /// <summary>Since the last level began.</summary>
    readonly List<Booking> gains = [];

    /// <summary>What he got before the kill and still has; none of it may come again before he has played on.</summary>
    readonly List<Booking> kept = [];

    /// <summary>What the wallet went through since the game started, by item.</summary>
    readonly Dictionary<string, long> bookedSinceStart = [];

    int kills, framesToLive = int.MaxValue, keptRewards, purchases;

    protected override double BuyingShare => .3;

    protected override string Whereabouts => $"kill {kills}, {base.Whereabouts}";

    protected override void BeforeStart()
    {
        bookedSinceStart.Clear();
        WalletInstance.Booked += Book;
    }

    protected override void Wander()
    {
        while (kills < (Options.Count ?? 1000))
        {
            PlayUntilKilled();
            Survive(KillAndCheck);
            if (++kills % KillsADay == 0)
                Sleep();
        }
        Console.WriteLine($"{Whereabouts}: {LevelsPlayed} levels, {purchases} bought goods, {keptRewards} rewards watched over a kill");
    }

    protected override void RunFrame()
    {
        if (--framesToLive == 0)
            throw new KilledException();
        base.RunFrame();
    }

    protected override void OnLevelBegun()
    {
        gains.Clear();
        kept.Clear();
    }

    void PlayUntilKilled()
    {
        framesToLive = Dice.Next(1, MostFramesBetween);
        try
        {
            while (true)
                Survive(PlayLevel);
        }
        catch (KilledException)
        {
            framesToLive = int.MaxValue;
        }
    }

    void KillAndCheck()
    {
        var cleared = PlayerInfo.HighestClearedLevelNumber;
        var before = gains.Select(static gain => gain.Item).Distinct().ToDictionary(static item => item, Wallet.GetItemCount);
        List<Booking> recent = [.. gains];
        gains.Clear();
        kept.Clear();
        Trace($"killed in {Front.Live()?.GetName() ?? Scene.CurrentSceneName}");
        Kill();
        if (PlayerInfo.HighestClearedLevelNumber < cleared)
            NoteFault($"The clear of level {cleared} is lost.");
        foreach (var gain in recent)
        {
            var onDisk = Wallet.GetItemCount(gain.Item) - bookedSinceStart.GetValueOrDefault(gain.Item);
            if (onDisk >= before[gain.Item] && !repeatable.Contains(gain.Where))
                kept.Add(gain);
            else if (gain.Where == "iap" && Wallet.GetItemCount(gain.Item) < before[gain.Item])
                NoteFault($"A purchase of {gain.Count} {gain.Item} is lost.");
        }
        keptRewards += kept.Count;
        gains.ForEach(CheckRepetition);
        if (StandInShop.Orders.Items.Exists(static order => !order.IsConfirmed) && !Comes(AreOrdersDelivered, seconds: 20))
            NoteFault("A purchase that was paid for isn't delivered.");
    }

    static bool AreOrdersDelivered() => StandInShop.Orders.Items.TrueForAll(static order => order.IsConfirmed);

    void Book(string item, int count, string? where)
    {
        bookedSinceStart[item] = bookedSinceStart.GetValueOrDefault(item) + count;
        if (count <= 0)
            return;
        Trace($"gets {count} {item} from {where}");
        purchases += where == "iap" ? 1 : 0;
        gains.Add(new(item, count, where ?? ""));
        CheckRepetition(gains[^1]);
    }

    void CheckRepetition(Booking gain)
    {
        if (kept.Remove(gain))
            NoteFault($"\"{gain.Where}\" pays again after a kill.\n\n\n{gain.Count} {gain.Item}");
    }
}
