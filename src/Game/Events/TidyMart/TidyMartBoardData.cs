/*
 * Holds a stage's shelves and applies the rules of play. ApplyDrop asks EvaluateDrop, moves the
 * good, brings the source's next row forward and clears a match on the target; Rescue does the
 * like for a stuck board. Both call AdvanceFront after taking goods, so that a front row holds at
 * least one good or the shelf has no rows, and IsStageClear relies on this. The public fields are
 * what JSON stores, and FitsStage checks a board that has been loaded.
 */
using Newtonsoft.Json;

namespace Orbolo.TidyMart;

/// <summary>A row of three slots on a shelf.</summary>
[NonTryCatchable]
public sealed class TidyMartLayer
{
    public int[] slots = [];

    public TidyMartLayer()
    {
    }

    /// <summary>
    /// Keeps the given array itself, so later writes to it show in this row.
    /// </summary>
    public TidyMartLayer(int[] slots) => this.slots = slots;

    [JsonIgnore]
    public bool IsAllEmpty => GoodCount == 0;

    /// <summary>
    /// A loaded row may lack its slots, which counts as no goods. For [4, -1, 4] this gives 3 - 1 =
    /// 2.
    /// </summary>
    [JsonIgnore]
    public int GoodCount => slots == null ? 0 : slots.Length - slots.AsSpan().Count(TidyMartBoardData.Empty);

    /// <summary>The slots that these goods leave over are empty.</summary>
    public static TidyMartLayer Of(IEnumerable<int> goods)
    {
        const int count = TidyMartStageConfig.SlotsPerCell;
        // Adds three empties and keeps the first three values: [7] becomes [7, -1, -1], and a
        // fourth good would be cut off.
        return new([.. goods.Concat(Enumerable.Repeat(TidyMartBoardData.Empty, count)).Take(count)]);
    }
}

/// <summary>A shelf: its rows, the front one first.</summary>
[NonTryCatchable]
public sealed class TidyMartCell
{
    public List<TidyMartLayer> layers = [];

    [JsonIgnore]
    public bool IsEmptyShelf => layers is not { Count: > 0 };

    [JsonIgnore]
    public TidyMartLayer? Front => IsEmptyShelf ? null : layers[0];
}

public readonly record struct TidyMartSlotRef(int CellIndex, int SlotIndex);

public enum TidyMartDropOutcome { NoOp = 0, Invalid = 1, Moved = 2 }

/// <summary>
/// Read MatchedObjectId only when Matched is true, since 0 is also a real object id. A refused drop
/// leaves the counts at 0 without counting the board.
/// </summary>
public record struct TidyMartDropResult(
    TidyMartDropOutcome Outcome, bool Matched = false, int MatchedObjectId = 0, bool StageCleared = false,
    int RemovedObjectCount = 0, int RemainingObjectCount = 0);

/// <param name="PromotedCells">Those of the affected ones in which a row has come forward.</param>
public readonly record struct TidyMartRescueResult(
    bool Rescued, int ObjectId, List<TidyMartSlotRef> RemovedSlots, List<int> AffectedCells, List<int> PromotedCells);

/// <summary>The shelves of a stage. Goods move between their front rows, and three alike in one row are cleared.</summary>
[NonTryCatchable]
public sealed partial class TidyMartBoardData
{
    /// <summary>
    /// Below zero because object ids start at 0.
    /// </summary>
    public const int Empty = -1;

    const int SlotsPerCell = TidyMartStageConfig.SlotsPerCell;

    public List<TidyMartCell> cells = [];

    [JsonIgnore]
    public int CellCount => cells?.Count ?? 0;

    IEnumerable<int> Goods => cells.SelectMany(cell => cell.layers).SelectMany(layer => layer.slots).Where(id => id != Empty);

    public static void AdvanceFront(TidyMartCell cell)
    {
        // Loops because several empty rows may follow one another. A shelf without goods ends with
        // no rows, and its Front is then null.
        while (cell.Front is { IsAllEmpty: true })
            cell.layers.RemoveAt(0);
    }

    public static bool TryMatchFront(TidyMartCell cell, out int matchedObj)
    {
        matchedObj = Empty;
        // The first slot must hold a good and the others must equal it: [5, 5, 5] matches, [5, 5,
        // -1] does not.
        if (cell.Front is not { slots: [not Empty and var first, ..] slots } || slots.AsSpan().ContainsAnyExcept(first))
            return false;
        // Takes away only the matched row. The caller must run AdvanceFront in case the next one
        // is empty.
        cell.layers.RemoveAt(0);
        matchedObj = first;
        return true;
    }

    public bool IsValidCell(int cellIdx) => cellIdx >= 0 && cellIdx < CellCount;

    /// <summary>
    /// Null stands both for an index off the board and for a shelf with no rows.
    /// </summary>
    public TidyMartLayer? FrontOf(int cellIdx) => IsValidCell(cellIdx) ? cells[cellIdx].Front : null;

    public bool CanDragStart(int cellIdx, int slotIdx) => IsSlot(slotIdx) && FrontOf(cellIdx) is { } front && front.slots[slotIdx] != Empty;

    public TidyMartDropOutcome EvaluateDrop(int srcCellIdx, int srcSlotIdx, int dstCellIdx, int dstSlotIdx)
    {
        if (!IsValidCell(srcCellIdx) || !IsValidCell(dstCellIdx))
            return TidyMartDropOutcome.Invalid;
        // Tested before the occupied check, which would otherwise call a good put back in its own
        // slot Invalid.
        if (srcCellIdx == dstCellIdx && srcSlotIdx == dstSlotIdx)
            return TidyMartDropOutcome.NoOp;
        // A slot that nothing can be dragged from is free, and that includes every slot of an
        // empty shelf. The source slot's content is left to ApplyDrop.
        return IsSlot(dstSlotIdx) && !CanDragStart(dstCellIdx, dstSlotIdx) ? TidyMartDropOutcome.Moved : TidyMartDropOutcome.Invalid;
    }

    public TidyMartDropResult ApplyDrop(int srcCellIdx, int srcSlotIdx, int dstCellIdx, int dstSlotIdx)
    {
        var outcome = EvaluateDrop(srcCellIdx, srcSlotIdx, dstCellIdx, dstSlotIdx);
        if (outcome != TidyMartDropOutcome.Moved)
            return new(outcome);
        if (!CanDragStart(srcCellIdx, srcSlotIdx))
            return new(TidyMartDropOutcome.Invalid);

        var source = cells[srcCellIdx];
        var target = cells[dstCellIdx];
        var good = source.Front!.slots[srcSlotIdx];
        source.Front.slots[srcSlotIdx] = Empty;
        // An empty shelf has no row to write to, so it first gets one with three empty slots.
        if (target.IsEmptyShelf)
            target.layers = [TidyMartLayer.Of([])];
        target.Front!.slots[dstSlotIdx] = good;
        // Must come after the good is set down. When a lone good moves within its own shelf, the
        // row is empty for a moment, and advancing then would remove the row it is to land in.
        AdvanceFront(source);

        var result = new TidyMartDropResult(outcome);
        if (TryMatchFront(target, out var matched))
        {
            AdvanceFront(target);
            result = result with { Matched = true, MatchedObjectId = matched, RemovedObjectCount = SlotsPerCell };
        }
        // Both are worked out after the match is cleared, and the count includes goods in the rows
        // behind.
        return result with { StageCleared = IsStageClear(), RemainingObjectCount = CountRemainingObjects() };
    }

    public int CountRemainingObjects() => Goods.Count();

    /// <summary>
    /// TrueForAll holds for an empty list, so the count check keeps a board without shelves from
    /// passing as cleared.
    /// </summary>
    public bool IsStageClear() => CellCount > 0 && cells.TrueForAll(cell => cell.IsEmptyShelf);

    /// <summary>
    /// An empty shelf gives null here, which is not equal to three, so it counts as room to move.
    /// </summary>
    public bool IsStuck() => CellCount > 0 && cells.TrueForAll(cell => cell.Front?.GoodCount == SlotsPerCell);

    public OrderedDictionary<int, List<TidyMartSlotRef>> CollectFrontSlotsByKind()
    {
        // Keeps kinds in the order they are first seen, shelf by shelf, so a seeded pick in Rescue
        // can be repeated.
        OrderedDictionary<int, List<TidyMartSlotRef>> slotsByKind = [];
        foreach (var (cellIdx, cell) in cells.Index())
        {
            foreach (var (slotIdx, kind) in (cell.Front?.slots ?? []).Index().Where(slot => slot.Item != Empty))
            {
                slotsByKind.TryAdd(kind, []);
                slotsByKind[kind].Add(new(cellIdx, slotIdx));
            }
        }
        return slotsByKind;
    }

    /// <summary>Takes one kind of which all three show off a stuck board.</summary>
    public TidyMartRescueResult Rescue(Random? rng = null)
    {
        // The default result has null lists, so callers must look at Rescued before using them.
        if (!IsStuck())
            return default;
        var candidates = CollectFrontSlotsByKind().Where(kind => kind.Value.Count == SlotsPerCell).ToList();
        DebugWrapper.CheckAssert(candidates.Count > 0, static () => "TidyMartBoardData.Rescue - 전면에 3개가 모두 보이는 오브젝트 종류 없음");
        if (candidates.Count == 0)
            return default;

        var (objectId, removed) = candidates[(rng ?? NewRandom()).Next(candidates.Count)];
        foreach (var slot in removed)
            cells[slot.CellIndex].Front!.slots[slot.SlotIndex] = Empty;
        // One shelf may give up two of the three goods but is to be advanced and reported once.
        var affected = removed.Select(slot => slot.CellIndex).Distinct().ToList();
        List<int> promoted = [];
        foreach (var cellIdx in affected)
        {
            var before = FrontOf(cellIdx);
            AdvanceFront(cells[cellIdx]);
            // Compares row objects, not contents. [7, 2, 7] without its 7s is still the same row,
            // so that shelf is affected but not promoted; one left with no rows is not promoted
            // either.
            if (FrontOf(cellIdx) is { } after && after != before)
                promoted.Add(cellIdx);
        }
        return new(true, objectId, removed, affected, promoted);
    }

    /// <summary>Whether a saved board can be one of this stage. Only the last stage stays cleared, while its reward waits.</summary>
    public bool FitsStage(int stageNumber)
    {
        var meta = TidyMartStageConfig.GetStageMeta(stageNumber);
        // CellCount is 0 when the list is null, so such a board fails here before its cells are
        // read, as every stage has shelves.
        if (CellCount != meta.CellCount || !cells.TrueForAll(IsWellFormed))
            return false;
        var kinds = Goods.CountBy(id => id).ToList();
        // Goods leave the board in threes, so a kind in play is there exactly three times. Fewer
        // kinds than the stage began with is fine, as some may be cleared.
        return kinds.Count <= meta.KindCount && (kinds.Count > 0 || stageNumber == TidyMartStageConfig.MaxStageNumber)
            && kinds.TrueForAll(kind => kind is { Key: >= 0, Value: SlotsPerCell } && kind.Key < TidyMartStageConfig.ObjectPoolSize);
    }

    /// <summary>
    /// The pattern also turns down a null cell or null layers. A shelf with no rows passes, but one
    /// whose front row is empty does not.
    /// </summary>
    static bool IsWellFormed(TidyMartCell? cell) => cell is { layers.Count: <= TidyMartStageConfig.MaxLayerPerCell }
        && cell.layers.TrueForAll(layer => layer?.slots?.Length == SlotsPerCell) && cell.Front is not { IsAllEmpty: true };

    static bool IsSlot(int slotIdx) => slotIdx is >= 0 and < SlotsPerCell;
}
