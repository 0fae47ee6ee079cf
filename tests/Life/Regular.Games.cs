using Orbolo.Merge;
using Orbolo.TidyMart;

namespace Orbolo.Life;

// The moves that no tap makes.
partial class Regular
{
    /// <summary>False where there is nothing to drag.</summary>
    bool TryMoveIn(BasePopupHandler popup) => popup switch
    {
        MergePopup board => TryMerge(board),
        TidyMartPopup mart => TrySort(mart),
        _ => false,
    };

    bool TryMerge(MergePopup board)
    {
        var objects = board.AllInChildren<MergeObjectView>().FindAll(static view => view.State != MergeSlotState.Locked);
        var pairs = (from taken in objects
                     where taken.IsPickable && Hindrance(taken.transform) is null
                     from partner in objects
                     where partner != taken && partner.Id.Equals(taken.Id)
                     select (taken, partner)).ToList();
        if (pairs.Count == 0 || Chance(.2))
            return false;
        var (one, other) = OneOf(pairs);
        Trace($"merges {one.Id}");
        Drag(one, onto: other);
        return true;
    }

    bool TrySort(TidyMartPopup mart)
    {
        if (TidyMartManager.Instance.UserData is not { tokens: > 0, board: { } board } record || record.IsCurrentStageClear() || mart.isBusy)
            return false;
        if (Chance(.1))
            return false;
        var (from, to) = BestMove(board, Dice);
        Trace("moves a good");
        if (mart.GetCellView(from.CellIndex).Live()?.Slots[from.SlotIndex].Good == null)
            return false;
        MoveGood(mart, from, to);
        return true;
    }
}
