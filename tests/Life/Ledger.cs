using System.Diagnostics;
using System.Text.RegularExpressions;
using Orbolo.Device.Purchasing;

namespace Orbolo.Life;

/// <summary>
/// What a player knows that he has. A kill may take no clear and no purchase from him, and until he plays on, nothing that he still
/// has may be paid again. What he used in a level comes back exactly when the board from before comes back.
/// </summary>
sealed class Ledger(Action<string> noteFault)
{
    /// <param name="Where">The wallet's place.</param>
    /// <param name="Payment">All that was paid with it, and by whom.</param>
    internal sealed record Booking(string Item, int Count, string Where, string Payment)
    {
        /// <summary>From inside of the wallet's own note.</summary>
        internal static Booking Of(string item, int count, string? where)
        {
            var together = RewardManager.Payment?.Rewards.Select(static reward => $"{reward.Count} {reward.ItemId}") ?? [];
            return new(item, count, where ?? "", $"{RewardManager.Payment?.Where} {string.Join('+', together)} by {Payer()}");
        }

        /// <summary>The operation of a feature that has the mark of the payment, as "ClaimPendingResult".</summary>
        static string? Payer()
        {
            Type[] givers = [typeof(RewardManager), typeof(Wallet), typeof(WalletInstance)];
            return new StackTrace().GetFrames().Select(static frame => frame.GetMethod())
                .SkipWhile(method => !givers.Contains(method?.DeclaringType))
                .FirstOrDefault(method => method is { IsPublic: true, DeclaringType.Assembly: var home } && home == typeof(Wallet).Assembly
                    && !givers.Contains(method.DeclaringType))?.Name;
        }

        /// <summary>It can rightly be had again at once.</summary>
        internal bool IsBought => Where == "iap";

        /// <summary>So can the coins for a video, several times a day.</summary>
        internal bool IsRepeated => Payment.StartsWith("daily_freecoins ", StringComparison.Ordinal);

        /// <summary>He had used it in a turn that wasn't kept.</summary>
        internal bool IsReturned => Where == PlaySessionRestore.LevelNote.Returned;

        /// <summary>Endless boosters don't: they become minutes of a timer.</summary>
        internal bool StaysInWallet => !Item.StartsWith("inf_", StringComparison.Ordinal);
    }

    internal const string Undelivered = "A purchase that was paid for isn't delivered.";

    /// <summary>Since the last level began.</summary>
    readonly List<Booking> gains = [];

    /// <summary>What he got before the kill and still has.</summary>
    readonly List<Booking> kept = [];

    /// <summary>What the wallet went through since the kill, by item.</summary>
    readonly Dictionary<string, int> bookedSinceKill = [];

    readonly Dictionary<string, int> counts = [];

    /// <summary>What the player takes into a level or shoots.</summary>
    static readonly string[] boosters = ["fire", "beam", "rainbow", "lightning", "magicbomb", "waterballoon", "tripleswap"];

    /// <summary>The boosters that he had used in this level whenever it stood still.</summary>
    readonly Dictionary<string, Dictionary<string, int>> usedByMoment = [];

    readonly Dictionary<string, int> used = [];

    /// <summary>What the kill brought back, until the level stands.</summary>
    Dictionary<string, int>? returned;

    List<Booking> gainsBefore = [];
    Dictionary<string, int> countsBefore = [];
    bool isCompared = true;
    int cleared;

    internal int KeptRewards { get; private set; }

    internal int ReturnedBoosters { get; private set; }

    internal int Purchases { get; private set; }

    /// <param name="left">How many he has now.</param>
    internal void Book(Booking booking, int left)
    {
        counts[booking.Item] = left;
        if (booking.IsReturned)
            return;
        if (booking.Count < 0)
            used[booking.Item] = used.GetValueOrDefault(booking.Item) - booking.Count;
        bookedSinceKill[booking.Item] = bookedSinceKill.GetValueOrDefault(booking.Item) + booking.Count;
        if (booking.Count <= 0)
            return;
        Purchases += booking.IsBought ? 1 : 0;
        gains.Add(booking);
        CheckRepetition(booking);
    }

    internal void BeginLevel()
    {
        gains.Clear();
        kept.Clear();
    }

    /// <summary>The level stands still, or there is none.</summary>
    /// <param name="moment">Its board and launcher; empty without a level that is kept.</param>
    internal void Rest(string moment)
    {
        if (!isCompared)
            return;
        if (returned is { } back)
            CheckReturned(back, moment);
        if (returned is not null || moment == "")
        {
            returned = null;
            usedByMoment.Clear();
            used.Clear();
        }
        usedByMoment[moment] = new(used);
    }

    void CheckReturned(Dictionary<string, int> back, string moment)
    {
        // A level that had been kept is over when there is none now. Before its first shot it was never kept.
        var isUntouched = usedByMoment.Keys.Where(static known => known != "").Select(WithoutLauncher).Distinct().Count() <= 1;
        var isKnown = usedByMoment.TryGetValue(moment, out var usedBefore) && (moment != "" || isUntouched);
        foreach (var booster in boosters)
        {
            ReturnedBoosters += back.GetValueOrDefault(booster);
            var due = isKnown ? used.GetValueOrDefault(booster) - usedBefore!.GetValueOrDefault(booster) : 0;
            if (back.GetValueOrDefault(booster) is var came && came != due)
                noteFault($"After a kill {due} {booster} should be back, not {came}.\n\n\n{moment}");
        }
    }

    /// <summary>Its bubbles may be swapped without a shot.</summary>
    static string WithoutLauncher(string moment) => Regex.Replace(moment, "launcher .*", "");

    internal void Clear(int level) => cleared = Math.Max(cleared, level);

    /// <summary>
    /// The game was killed. If the start before didn't even get to its first page, what was known before it still counts.
    /// </summary>
    internal void Kill()
    {
        if (isCompared)
        {
            gainsBefore = [.. gains];
            countsBefore = new(counts);
        }
        isCompared = false;
        bookedSinceKill.Clear();
        BeginLevel();
    }

    /// <summary>The first page stands after a kill.</summary>
    internal void Compare(int clearedNow, Func<string, int> countNow)
    {
        isCompared = true;
        if (clearedNow < cleared)
            noteFault($"The clear of level {cleared} is lost.");
        cleared = clearedNow;
        // Killed before the frame was saved, he has neither the goods nor paid for them.
        var isPaidBack = countNow(Common.ITEM_COIN) > countsBefore.GetValueOrDefault(Common.ITEM_COIN, int.MaxValue);
        foreach (var gain in gainsBefore)
        {
            var before = countsBefore[gain.Item];
            var now = countNow(gain.Item);
            if (!gain.IsBought && !gain.IsRepeated && now - bookedSinceKill.GetValueOrDefault(gain.Item) >= before)
                kept.Add(gain);
            else if (gain.IsBought && gain.StaysInWallet && now < before && !isPaidBack)
                noteFault($"A purchase of {gain.Count} {gain.Item} is lost.");
        }
        var unseen = returned;
        returned = boosters.Where(countsBefore.ContainsKey).ToDictionary(static booster => booster, booster =>
            Math.Max(countNow(booster) - bookedSinceKill.GetValueOrDefault(booster) - countsBefore[booster], 0)
                + (unseen?.GetValueOrDefault(booster) ?? 0));
        foreach (var booster in returned.Keys)
            counts[booster] = countNow(booster); // a use that was killed before it was saved has never been
        KeptRewards += kept.Count;
        gains.ForEach(CheckRepetition);
    }

    /// <summary>The shop confirms an order when its goods are in the wallet.</summary>
    internal static bool AreOrdersDelivered() => StandInShop.Orders.Items.TrueForAll(static order => order.IsConfirmed);

    void CheckRepetition(Booking gain)
    {
        if (kept.Remove(gain))
            noteFault($"\"{gain.Where}\" pays again after a kill.\n\n\n{gain.Count} {gain.Item} of {gain.Payment}");
    }
}
