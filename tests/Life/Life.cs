using System.Diagnostics;
using Orbolo.Device.Purchasing;

namespace Orbolo.Life;

/// <summary>Months of play with a restart every day, and a report of what the player met, got and spent.</summary>
sealed class Life(Options options) : Regular(options)
{
    const int DaysAWeek = 7;

    readonly Diary diary = new();
    readonly SeenTemplates templates = new();
    int popupsInARow, ordersBefore;

    /// <summary>Once a week, until he has found something.</summary>
    protected override bool IsOutToBuy => Options.HasMoney && Day % DaysAWeek == 0 && StandInShop.Orders.Items.Count == ordersBefore;

    protected override double BuyingShare => !Options.HasMoney ? 0 : IsOutToBuy ? 1 : base.BuyingShare;

    protected override void BeforeStart() =>
        WalletInstance.Booked += (item, count, where) => diary.Book(item, count, where ?? "(unnamed)");

    protected override void Wander()
    {
        var days = Options.Count ?? 120;
        var watch = Stopwatch.StartNew();
        while (Day <= days && !Options.IsStopped)
        {
            ordersBefore = StandInShop.Orders.Items.Count;
            for (var level = 0; level < LevelsADay; level++)
                Survive(PlayLevel);
            if (Day % DaysAWeek == 0 || Day == days)
                Console.WriteLine($"{Whereabouts}, after {watch.Elapsed.TotalMinutes:F0} min: {Measures()}");
            if (Day % (4 * DaysAWeek) == 0)
                diary.Print();
            Sleep();
        }
        diary.Print();
        templates.Print(NoteFault);
    }

    protected override void RunFrame()
    {
        base.RunFrame();
        templates.Look();
    }

    /// <summary>Now and then something stays open for hours, also past the end of its day.</summary>
    protected override void OnMet(BasePopupHandler popup)
    {
        const double CalledAway = .003;
        diary.Meet(NameOf(popup), Day, PlayerInfo.HighestClearedLevelNumber + 1);
        if (IsInLobby && IsUnasked)
            diary.NoteRow(++popupsInARow, Whereabouts);
        if (Chance(CalledAway))
            Pass(hours: 14 * Dice.NextDouble());
    }

    protected override void OnContinueOffered(bool canPay, bool pays) => diary.NoteContinue(canPay, pays);

    protected override void OnLevelBegun() => popupsInARow = 0;

    string Measures()
    {
        const double Megabyte = 1 << 20;
        Workers.Finish();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        var heap = GC.GetTotalMemory(forceFullCollection: false) / Megabyte;
        var objects = SceneTree.AllRoots().Sum(static root => root.AllInChildren<Transform>(includeInactive: true).Count);
        var save = new DirectoryInfo(Folder).GetFiles("*", SearchOption.AllDirectories).Sum(static file => file.Length);
        var coins = Wallet.GetItemCount(Common.ITEM_COIN);
        var (native, unused) = NativeMemory.Bytes();
        var database = Player.HasServer ? SQLitePCL.raw.sqlite3_memory_used() : 0;
        return $"{coins} coins, {objects} objects, save {save / 1024} KB, process {Environment.WorkingSet / Megabyte:F0} MB: heap {heap:F0}, "
            + $"native {native / Megabyte:F0} ({database / Megabyte:F0} of it the server's database), freed but kept {unused / Megabyte:F0}";
    }
}
