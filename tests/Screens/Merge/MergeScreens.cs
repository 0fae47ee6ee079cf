/*
 * Shows the merge game's board and popups with a prepared record. Show needs only the bare UI: it
 * initializes the manager, sets the season timer and the record, and opens the popup last, so that
 * the popup finds them in place. ShowWithStore begins a whole game instead, for the two popups
 * that sell something. Both can call FillBoard, which changes the record they hand it and gives
 * items through the shared manager.
 */
using Orbolo.Merge;
using static Orbolo.Merge.MergeConfig;

namespace Orbolo.Screens;

/// <summary>The merge game's board in its three looks, and its popups.</summary>
sealed class MergeScreens : Journey
{
    static MergeManager Manager => MergeManager.Instance;

    [Screen("merge-board", Seconds = 1, InAllShapes = true)]
    internal static void Board() => Show(nameof(MergePopup));

    [Screen("merge-board-halloween", Seconds = 1)]
    internal static void Halloween() => Show(nameof(MergePopup), theme: MergeSeasonSchedule.Halloween, isFull: true);

    [Screen("merge-board-thanksgiving", Seconds = 1)]
    internal static void Thanksgiving() => Show(nameof(MergePopup), theme: MergeSeasonSchedule.Thanksgiving, isFull: true);

    [Screen("merge-board-full", Seconds = 1)]
    internal static void Full() => Show(nameof(MergePopup), isFull: true);

    [Screen("merge-start", Seconds = 1)]
    internal static void StartCard() => Show(nameof(MergeStartPopup), theme: MergeSeasonSchedule.Halloween);

    [Screen("merge-help", Seconds = 3)]
    internal static void Help() => Show(nameof(MergeTutorialPopup));

    [Screen("merge-use", Seconds = 1)]
    internal static void Use() => Show(nameof(MergeUsePopup), new MergeUsePopup.Param(D(5), RewardInfo.DoubleTicket(5)));

    [Screen("merge-new-item", Seconds = 2)]
    internal static void NewItem() => Show(nameof(MergeNewItemPopup), new MergeNewItemPopup.Param(A(9)));

    [Screen("merge-no-left", Seconds = 1)]
    internal static void NoLeft() => Show(nameof(MergeNoLeftPopup));

    [Screen("merge-bundle", Seconds = 1)]
    internal void Bundle() => ShowWithStore(nameof(MergeBundlePopup));

    [Screen("merge-pass", Seconds = 3)]
    internal void Pass() => ShowWithStore(nameof(MergePassPopup));

    [Screen("merge-collection", Seconds = 1)]
    internal static void Collection() => Show(nameof(MergeCollectionPopup), isFull: true);

    [Screen("merge-quit", Seconds = 1)]
    internal static void QuitQuestion() => Show(nameof(MergeQuitConfirmPopup));

    [Screen("merge-reward", Seconds = 1)]
    internal static void Reward() =>
        Show(nameof(MergeRewardPopup), new MergeRewardPopup.Param([RewardInfo.Coin(120), .. GetPassRewards(10, paid: true)]));

    /// <summary>Only the whole game has offers, and so prices.</summary>
    void ShowWithStore(string popup)
    {
        // This way sets no season, theme or seed of its own, unlike Show. The board is filled
        // every time.
        Begin(new() { Level = 95, Date = "2027-03-16 12:00" });
        FillBoard(Manager.UserData);
        Scene.ShowPopup(popup, null);
        Seconds(3);
    }

    static void Show(string popup, object? param = null, string theme = "", bool isFull = false)
    {
        UiScreens.Begin();
        Manager.Initialize();
        // The 103.5 hours count from the current time, so the time left is the same whenever the
        // picture is taken.
        LocalTimerManager.SetTimer(TimerKeys.Merge, TimeHelper.Now.AddHours(103.5));
        var record = Manager.UserData;
        record.seasonKey = "20270315";
        record.themeKey = theme;
        record.tutorialCompleted = true;
        // A fixed seed, set before the popup opens, in place of whatever the record held.
        record.seed = 14;
        if (isFull)
            FillBoard(record);
        Scene.ShowPopup(popup, param);
    }

    /// <summary>Every object there is, none of them news.</summary>
    static void FillBoard(MergeUserData record)
    {
        // Replaces the board before anything is given, so items from the record's earlier board
        // don't take up room.
        record.board = MergeBoard.CreateEmpty();
        // Kinds A, B and C are listed a second time, so each of their tiers is given twice and the
        // tiers of other kinds once. A kind with 3 tiers gives tiers 1, 2 and 3, as the upper
        // bound is included.
        foreach (var kind in Enum.GetValues<MergeKind>().Concat([MergeKind.A, MergeKind.B, MergeKind.C]))
        {
            for (var tier = 1; tier <= GetMaxTier(kind); tier++)
                Manager.CheatGive(new(kind, tier));
        }
        // Marks only entries 0 to 8 as claimed and leaves later ones as they were. An array
        // shorter than nine would throw.
        Array.Fill(record.coinClaimed, true, 0, 9);
        // Set after the items are given, so the flags end up true whatever the giving did to them.
        Array.Fill(record.newItemShown, true);
        Array.Fill(record.passForceShown, true);
        record.finalRewardAClaimed = true;
        record.finalRewardBClaimed = true;
    }
}
