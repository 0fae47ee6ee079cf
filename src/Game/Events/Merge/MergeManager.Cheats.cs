/*
 * Puts the game into states that are slow to reach by play: a fresh round, a full board, an
 * expired timer, an unclaimed pass or a prepared scenario. Resets go through ResetEvent and
 * SetTimer as real rounds do, while the other methods mostly write straight to UserData. Changes
 * of the record are followed by a save, and those that touch seeds or passes use SaveWithWallet.
 */
using static Orbolo.Merge.MergeConfig;

namespace Orbolo.Merge;

// For the developers' panel.
public sealed partial class MergeManager
{
    public void CheatReset()
    {
        BadgeWrapper.TryRemoveAndUpdate(OpenBadgePath);
        ResetEvent(dataSync: true);
        // Comes after ResetEvent, which looks at the timer to tell whether the round had ended,
        // and before SetTimer, which does nothing while a timer reaching into this window is kept.
        LocalTimerManager.RemoveTimer(TimerKeys.Merge);
        if (IsInEventPeriod(TimeHelper.Now))
            SetTimer();
    }

    public bool CheatResetWithRuleVersion(int version)
    {
        CheatReset();
        // SetTimer may have started no round, for instance while another mini-game is active; then
        // there is none to give the version to.
        if (!UserData.HasData)
            return false;
        UserData.board = MergeBoard.CreateInitial(version);
        Save();
        return true;
    }

    public void CheatResetAll()
    {
        CheatReset();
        CheatResetTutorial();
    }

    public void CheatResetTutorial()
    {
        UserData.tutorialCompleted = false;
        UserData.tutorialSeedGranted = false;
        Save();
    }

    public void CheatAddSeed(int count)
    {
        UserData.seed += count;
        SaveWithWallet();
    }

    public bool CheatGive(MergeObjectId id)
    {
        if (!id.Exists || !UserData.board.TryFindFirstFree(out var free))
            return false;
        UserData.board.TryPlaceFirstFree(id);
        // The slot was looked up before placing, while it was still free. The discovery goes to a
        // throwaway object, so the record learns of the find but the caller doesn't.
        Discover(new(id, free, ByMerge: false), new());
        Save();
        return true;
    }

    public void CheatFillBoard(MergeObjectId id)
    {
        Fill(UserData.board, id);
        Save();
    }

    public void CheatCompleteCollectionExceptFinal()
    {
        foreach (var index in Enumerable.Range(0, CollectionSlotCount).Where(static i => !MergeUserData.CollectionId(i).IsMaxTier))
        {
            UserData.discovered[index] = true;
            UserData.coinClaimed[index] = true;
            UserData.newItemShown[index] = true;
        }
        Save();
    }

    public void CheatExpire()
    {
        if (IsTimerRunning)
            LocalTimerManager.SetTimer(TimerKeys.Merge, TimeHelper.Now.AddSeconds(-1));
    }

    public void CheatResetPass()
    {
        Array.Clear(UserData.passFreeClaimed);
        Array.Clear(UserData.passPaidClaimed);
        Array.Clear(UserData.passForceShown);
        UserData.passSeenTier = 0;
        UseUpPass("cheat");
        MergeBundleOffer.CheatClearPurchase(MergeBundleOffer.PassProductId);
        SaveWithWallet();
    }

    /// <summary>One of nine boards on which by-products and waiting objects can be tried.</summary>
    public bool CheatSetupScenario(int number)
    {
        if (number is < 1 or > 9 || !UserData.HasData)
            return false;
        UserData.board = ScenarioBoard(number);
        UserData.seed = 0;
        UserData.tutorialCompleted = true;
        UserData.tutorialSeedGranted = true;
        UserData.bannerSeen = true;
        UserData.lastChanceShown = false;
        SaveWithWallet();
        return true;
    }

    static MergeBoard ScenarioBoard(int number)
    {
        (int X, int Y, MergeObjectId Id, MergeObjectId[] Waiting)[] objects = number switch
        {
            1 => [(2, 3, A(9), []), (3, 3, A(9), [])],
            2 or 6 => [(0, 6, A(6), []), (4, 2, A(6), [])],
            3 => [(4, 2, A(7), [C(1), D(1), B(1)])],
            4 => [(0, 5, A(7), [B(1), C(1)]), (5, 0, C(3), [])],
            5 => [(4, 6, A(7), [B(1), C(1), D(1)])],
            7 => [(0, 0, A(2), [B(1), C(1), D(1)])],
            8 => [(0, 6, A(7), [C(1), D(1)]), (5, 1, A(7), [B(1), C(1)])],
            _ => [(0, 6, A(7), [C(1), D(1)]), (2, 7, A(7), [B(1)]), (5, 1, A(7), [C(1)])],
        };
        var board = MergeBoard.CreateEmpty();
        // Scenarios 2 and 6 have the same objects and differ in this version alone.
        board.ruleVersion = number == 6 ? 1 : 2;
        foreach (var (x, y, id, waiting) in objects)
        {
            board.Get(x, y).obj = new(id);
            Array.ForEach(waiting, next => board.AddWaiting(next, MergeBoard.Index(new(x, y))));
        }
        // Runs after the listed objects are in place, so they keep their slots. Scenario 1 leaves
        // the rest of its board empty, 7 is filled with A(2) and the others with A(3).
        if (number != 1)
            Fill(board, A(number == 7 ? 2 : 3));
        if (number == 5)
            Array.ForEach([board.Get(0, 0), board.Get(1, 0), board.Get(5, 7)], static slot => slot.obj = null);
        if (number == 7)
            Array.ForEach(board.slots, static slot => slot.state = MergeSlotState.Locked);
        return board;
    }

    static void Fill(MergeBoard board, MergeObjectId id)
    {
        // The free slots are counted once at the start, so the loop ends even if a placement
        // fails. An id that doesn't exist places nothing.
        for (var free = id.Exists ? board.FreeSlotCount : 0; free > 0; free--)
            board.TryPlaceFirstFree(id);
    }
}
