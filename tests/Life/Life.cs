/*
 * Plays day after day until the last day or a stop, and reports popups, purchases and memory on
 * the way. A process lives for a week at most: LeaveToNextProcess then writes the LifeNotes and
 * exits with Weeks.GoesOn, and the constructor of the next process reads them and takes up diary,
 * tallies and date. Meanwhile OnMet, OnContinueOffered and the wallet's bookings fill the diary,
 * and RunFrame lets templates and leftovers look at the screen for the later reports.
 */
using Orbolo.Device.Purchasing;

namespace Orbolo.Life;

/// <summary>Months of play with a restart every day, and a report of what the player met, got and spent.</summary>
sealed class Life : Regular
{
    const int DaysAWeek = 7;

    readonly string folder;
    readonly LifeNotes notes;
    readonly SeenTemplates templates;
    readonly Leftovers leftovers = new();
    int popupsInARow, ordersBefore;

    /// <param name="folder">Where the process before has left all that was, if there was one.</param>
    internal Life(Options options, string folder) : base(options)
    {
        const int SeedsAWeek = 1000;
        this.folder = folder;
        notes = LifeNotes.Read(folder);
        templates = new(notes.SeenTemplates);
        // Day 1 plays with the seed itself and day 8 with 1000 more, so a new process doesn't
        // repeat the dice of the week before.
        Dice = new(options.Seed + SeedsAWeek * (notes.Day / DaysAWeek));
        Tried = notes.Tried;
        Faults = notes.Faults;
        if (notes.Date is not null)
            Wake(notes.Day);
    }

    protected override MadePlayer Beginner => Options.Player with { Home = folder, Date = notes.Date ?? Options.Player.Date };

    Diary Diary => notes.Diary;

    bool IsStopped => Options.IsStopped || Weeks.IsStopped(folder);

    /// <summary>Once a week, until he has found something.</summary>
    protected override bool IsOutToBuy => Options.HasMoney && Day % DaysAWeek == 0 && StandInShop.Orders.Items.Count == ordersBefore;

    protected override double BuyingShare => !Options.HasMoney ? 0 : IsOutToBuy ? 1 : base.BuyingShare;

    protected override void BeforeStart()
    {
        WalletInstance.Booked += (item, count, where) => Diary.Book(item, count, where ?? "(unnamed)");
        leftovers.Forget();
    }

    protected override void Wander()
    {
        var days = Options.Count ?? 120;
        while (Day <= days && !IsStopped)
        {
            // IsOutToBuy compares with this: the first order of the day makes the counts differ
            // and ends the search.
            ordersBefore = StandInShop.Orders.Items.Count;
            for (var level = 0; level < LevelsADay; level++)
                Survive(PlayLevel);
            if (Day % DaysAWeek == 0 || Day == days)
                Console.WriteLine($"{Whereabouts}, after {(DateTime.UtcNow - notes.Began).TotalMinutes:F0} min: {Measures()}");
            if (Day % (4 * DaysAWeek) == 0)
                Diary.Print();
            // With 120 days, the process of day 119 still leaves and the next one plays day 120
            // alone; with 119 it stays, so that the diary below is printed. The call doesn't
            // return, which is why the notes get Day + 1 without a Sleep.
            if (Day % DaysAWeek == 0 && Day < days && !IsStopped)
                LeaveToNextProcess();
            Sleep();
        }
        Diary.Print();
        templates.Print(NoteFault);
    }

    /// <summary>This one ends as a player's does: at once.</summary>
    void LeaveToNextProcess()
    {
        GoToBed();
        notes.Write(folder, Day + 1, Time.LocalNow);
        Environment.Exit(Weeks.GoesOn);
    }

    protected override void RunFrame()
    {
        base.RunFrame();
        templates.Look();
        leftovers.Look();
    }

    /// <summary>Now and then something stays open for hours, also past the end of its day.</summary>
    protected override void OnMet(BasePopupHandler popup)
    {
        const double CalledAway = .003;
        Diary.Meet(NameOf(popup), Day, PlayerInfo.HighestClearedLevelNumber + 1);
        // The row grows over the whole time between two levels, as only OnLevelBegun sets it back
        // to zero.
        if (IsInLobby && IsUnasked)
            Diary.NoteRow(++popupsInARow, Whereabouts);
        if (Chance(CalledAway))
            Pass(hours: 14 * Dice.NextDouble());
    }

    protected override void OnContinueOffered(bool canPay, bool pays) => Diary.NoteContinue(canPay, pays);

    protected override void OnLevelBegun() => popupsInARow = 0;

    string Measures()
    {
        const double Megabyte = 1 << 20;
        Workers.Finish();
        // Leftovers holds its screens weakly, so only after a full blocking collection does a
        // destroyed one that is still listed show that something else holds it.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        leftovers.Print(NoteFault);
        var heap = GC.GetTotalMemory(forceFullCollection: false) / Megabyte;
        var objects = SceneTree.AllRoots().Sum(static root => root.AllInChildren<Transform>(includeInactive: true).Count);
        var save = new DirectoryInfo(Folder).GetFiles("*", SearchOption.AllDirectories).Sum(static file => file.Length);
        var coins = Wallet.GetItemCount(Common.ITEM_COIN);
        var (native, unused) = NativeMemory.Bytes();
        var database = Player.HasServer ? SQLitePCL.raw.sqlite3_memory_used() : 0;
        return $"{coins} coins, {objects} objects, save {save / 1024} KB, process {Environment.WorkingSet / Megabyte:F0} MB: "
            + $"heap {heap:F0}, native {native / Megabyte:F0} ({database / Megabyte:F0} of it the server's database), "
            + $"freed but kept {unused / Megabyte:F0}";
    }
}
