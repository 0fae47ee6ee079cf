/*
 * Plays a regular player's days, cuts them off by an exception from within the frame loop, and
 * checks what the next start still has. Wander takes turns between PlayUntilKilled, during which
 * RunFrame counts framesToLive down, and KillAndCheck. The ledger gathers bookings and resting
 * moments. It has to hear of the kill before Kill() and compare after it, so that bookings of the
 * new start aren't taken for old ones.
 */
namespace Orbolo.Life;

/// <summary>A regular player's game is killed at random frames. It has to start again with nothing lost and nothing paid twice.</summary>
sealed class Kills(Options options) : Regular(options)
{
    sealed class KilledException : Exception;

    const int MostFramesBetween = 1500, FramesOfTurn = 60, KillsADay = 15;

    Ledger ledger = null!;
    int kills, framesToLive = int.MaxValue;

    protected override double BuyingShare => .3;

    protected override string Whereabouts => $"kill {kills}, {base.Whereabouts}";

    protected override void BeforeStart()
    {
        // One ledger outlives the starts, as it has to remember what was there before a kill.
        ledger ??= new(NoteFault);
        WalletInstance.Booked += Book;
    }

    protected override void Wander()
    {
        while (kills < (Options.Count ?? 1000) && !Options.IsStopped)
        {
            PlayUntilKilled();
            Survive(KillAndCheck);
            if (++kills % KillsADay == 0)
                Sleep();
        }
        Console.WriteLine(
            $"{Whereabouts}: {LevelsPlayed} levels, {ledger.Purchases} bought goods, {ledger.KeptRewards} rewards watched over a kill, "
                + $"{ledger.ReturnedBoosters} boosters came back");
    }

    protected override void RunFrame()
    {
        if (--framesToLive == 0)
            throw new KilledException();
        base.RunFrame();
        if (RestingLevel.Moment is { } moment)
            ledger.Rest(moment);
    }

    protected override void OnLevelBegun() => ledger.BeginLevel();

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
            // Without this the countdown would run on into the restart and throw outside of this
            // catch.
            framesToLive = int.MaxValue;
        }
    }

    void KillAndCheck()
    {
        ledger.Clear(PlayerInfo.HighestClearedLevelNumber);
        ledger.Kill();
        Trace($"killed in {Front.Live()?.GetName() ?? Scene.CurrentSceneName}");
        Kill();
        if (!Comes(Ledger.AreOrdersDelivered, seconds: 20))
            NoteFault(Ledger.Undelivered);
        ledger.Compare(PlayerInfo.HighestClearedLevelNumber, Wallet.GetItemCount);
    }

    void Book(string item, int count, string? where)
    {
        // A use draws the end nearer in half of the cases: with 900 frames left to at most 59,
        // with 20 left never beyond 20.
        if (count > 0)
            Trace($"gets {count} {item} from {where}");
        else if (framesToLive <= MostFramesBetween && Chance(.5))
            framesToLive = Math.Min(framesToLive, Dice.Next(1, FramesOfTurn)); // something is used, and its turn isn't over
        ledger.Book(Ledger.Booking.Of(item, count, where), Wallet.GetItemCount(item));
    }
}
