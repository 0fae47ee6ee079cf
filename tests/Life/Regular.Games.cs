/*
 * Makes one move in the mini-game that is in front and tells whether it did. Answer asks TryMoveIn
 * near the end of its chain of cases; on false he explores the popup's controls or leaves. Games
 * played with buttons go through TryUse, while merging and sorting choose a pair of places first
 * and then move between them. The small chances of refusing let him turn away from a board that
 * still has moves.
 */
using Orbolo.AncientPulse.UI;
using Orbolo.CarnivalMidway;
using Orbolo.Merge;
using Orbolo.TidyMart;

namespace Orbolo.Life;

// How he plays the mini-games.
partial class Regular
{
    /// <summary>False where there is no move to make.</summary>
    bool TryMoveIn(BasePopupHandler popup) => popup switch
    {
        MergePopup board => TryMerge(board) || TryGrow(board),
        GemDigPopup dig => TryDig(dig),
        AncientPulsePopup ruins => Chance(Wallet.GetItemCount("energyball") > 0 ? .97 : .3)
            && (TryUse([ruins.btnShoot]) || TryUse(ruins.slotItems.Select(static slot => slot.btnEnter), .7)
                || TryUse([ruins.btnGrandPrizePreview, ruins.btnChest], .1)),
        CarnivalMidwayMainPopup => TryUse(Active<CarnivalMidwayBalloon>().Select(static balloon => balloon.button)),
        _ when NameOf(popup) is "LuckyBoxPopup" => TryUse(Controls().Where(static control => control.gameObject.Name == "Touch"), .7),
        TidyMartPopup mart => TrySort(mart),
        _ => false,
    };

    /// <summary>
    /// False means that nothing is within reach or that the roll went against it, so callers can
    /// chain the next choice with ||.
    /// </summary>
    bool TryUse(IEnumerable<Component> controls, double share = 1)
    {
        var free = controls.Where(static control => control.gameObject.ActiveInHierarchy && Hindrance(control.transform) is null).ToList();
        if (free.Count == 0 || !Chance(share))
            return false;
        Use(OneOf(free));
        return true;
    }

    /// <summary>
    /// A tile's index is also its place in the revealed list; the count is checked first, so
    /// surplus tiles are never looked up.
    /// </summary>
    bool TryDig(GemDigPopup dig) =>
        GemDigManager.Instance.UserData is { tileRevealed: { } revealed } dug && (dug.pickaxes > 0 || Chance(.1))
        && TryUse(dig.Tiles.Where((_, i) => i < revealed.Count() && !revealed[i]).Select(static tile => tile.GetButton()));

    /// <summary>Plants a seed, or taps something twice to take what it gives.</summary>
    bool TryGrow(MergePopup board)
    {
        if (Chance(.1))
            return false;
        if (Chance(Wallet.GetItemCount("seed") > 0 ? .7 : .05))
            return TryUse([board.btnGenerator]);
        if (board.AllInChildren<MergeObjectView>().FindAll(static view => view.IsPickable) is not [_, ..] objects)
            return false;
        var chosen = OneOf(objects);
        // The second call checks the reach again, since the first tap may have covered or removed
        // the object.
        return TryUse([chosen]) && TryUse([chosen]);
    }

    bool TryMerge(MergePopup board)
    {
        var objects = board.AllInChildren<MergeObjectView>().FindAll(static view => view.State != MergeSlotState.Locked);
        // Only the dragged object must be pickable and within reach; the partner just mustn't be
        // locked. Three equal objects that can all be dragged give six pairs, one for each
        // direction.
        var pairs = (from taken in objects
                     where taken.IsPickable && Hindrance(taken.transform) is null
                     from partner in objects
                     where partner != taken && partner.Id.Equals(taken.Id)
                     select (taken, partner)).ToList();
        if (pairs.Count == 0 || Chance(.05))
            return false;
        var (one, other) = OneOf(pairs);
        Trace($"merges {one.Id}");
        Drag(one, onto: other);
        return true;
    }

    bool TrySort(TidyMartPopup mart)
    {
        if (TidyMartManager.Instance.UserData is not { board: { } board } record || record.IsCurrentStageClear() || mart.isBusy)
            return false;
        // With tokens he passes up 2 turns in 100, without them 90.
        if (Chance(record.tokens > 0 ? .02 : .9))
            return false;
        var (from, to) = BestMove(board, Dice);
        Trace("moves a good");
        // The move is worked out on the record's board, so the cell on screen must show a good
        // there before he drags it.
        if (mart.GetCellView(from.CellIndex).Live()?.Slots[from.SlotIndex].Good == null)
            return false;
        MoveGood(mart, from, to);
        return true;
    }
}
