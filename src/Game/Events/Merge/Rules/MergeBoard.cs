/*
 * Holds the cells and carries out the player's actions on them. TryMove merges, swaps or moves;
 * Generate plants, and TapObject draws from a generator or consumes an object. The results tell
 * the caller what happened, and seeds and rewards are left for it to book. Slots lie row by row
 * from the bottom; the rng, the rule version and the waiting queue are shared by these paths. On a
 * board read from a record, Repair comes first, as the other methods rely on sound cells.
 */
using Newtonsoft.Json;

namespace Orbolo.Merge;

/// <summary>The board of six by eight cells, and all that can be done on it. It knows no wallet and no screen.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed partial class MergeBoard
{
    public const int Width = 6, Height = 8, SlotCount = Width * Height;

    [JsonProperty] public MergeSlot[] slots = [];
    /// <summary>
    /// Stays 0 unless set, and MergeRules.Of reads 0 as the first rules, so CreateEmpty and the
    /// layout overload give a board under those.
    /// </summary>
    [JsonProperty] public int ruleVersion;

    Random rng = new(Rng.NewSeed());

    public MergeRules Rules => MergeRules.Of(ruleVersion);

    public int FreeSlotCount => slots.Count(static slot => slot.IsFree);

    public static MergeBoard CreateEmpty(Random? rng = null) => Of([.. Enumerable.Range(0, SlotCount).Select(_ => new MergeSlot())], rng);

    public static MergeBoard CreateInitial(string[] layout, Random? rng = null) => Of(MergeConfig.CreateInitialSlots(layout), rng);

    public static MergeBoard CreateInitial(Random? rng = null) => CreateInitial(MergeRules.Latest, rng);

    public static MergeBoard CreateInitial(int ruleVersion, Random? rng = null)
    {
        var board = CreateInitial(MergeRules.Of(ruleVersion).InitialLayout, rng);
        board.ruleVersion = ruleVersion;
        return board;
    }

    public static bool IsInside(MergePos pos) => pos is { x: >= 0 and < Width, y: >= 0 and < Height };

    /// <summary>
    /// Counts along the rows: (2,3) is 3 * 6 + 2 = 20, and PosOf(20) gives (2,3) back. Check
    /// IsInside first, since (6,0) would give 6, which is the cell (0,1).
    /// </summary>
    public static int Index(MergePos pos) => pos.y * Width + pos.x;

    public static MergePos PosOf(int index) => new(index % Width, index / Width);

    public static bool CanMerge(MergeObjectId a, MergeObjectId b) => a == b && !a.IsMaxTier;

    /// <summary>The neighbours on the board: above, below, left, right.</summary>
    public static List<MergePos> Cross(MergePos at) =>
        new List<MergePos> { new(at.x, at.y + 1), new(at.x, at.y - 1), new(at.x - 1, at.y), new(at.x + 1, at.y) }.FindAll(IsInside);

    public void SetRandom(Random? source) => rng = source ?? new(Rng.NewSeed());

    public MergeSlot Get(MergePos pos) => slots[Index(pos)];

    public MergeSlot Get(int x, int y) => Get(new(x, y));

    public bool CanPick(MergePos pos) => IsInside(pos) && Get(pos) is { state: MergeSlotState.Open, HasObject: true };

    /// <summary>
    /// The dragged object must lie open, but the target may also be in a half crate. The bounds are
    /// tested before Get, which relies on them.
    /// </summary>
    public bool CanMergeInto(MergePos from, MergePos to) => CanPick(from) && IsInside(to) && to != from
        && Get(to) is { state: not MergeSlotState.Locked, obj: { } target } && CanMerge(Get(from).obj!.id, target.id);

    public MergeMoveResult TryMove(MergePos from, MergePos to)
    {
        var result = new MergeMoveResult { From = from, To = to };
        // Merging is tried first, or two equal objects would only swap. A drop that fits neither
        // case, such as one on a locked cell or an unlike half crate, leaves the outcome at
        // Returned and the board as it was.
        if (CanMergeInto(from, to))
        {
            Merge(result);
        }
        else if (CanPick(from) && IsInside(to) && to != from && Get(to).state == MergeSlotState.Open)
        {
            var isSwap = Get(to).HasObject;
            result.Outcome = isSwap ? MergeMoveOutcome.Swapped : MergeMoveOutcome.Moved;
            (Get(from).obj, Get(to).obj) = (Get(to).obj, Get(from).obj);
            MoveWaitingSources(Index(from), Index(to), isSwap);
        }
        return result;
    }

    /// <summary>Plants a seed; the caller takes it from the wallet.</summary>
    public MergeGenerateResult Generate(int seedCount)
    {
        // A full board is reported before a missing seed. Under the first rules a waiting object
        // goes out before any seed and needs none, so Generate(0) can still succeed.
        if (!TryFindFirstFree(out var free))
            return new(MergeGenerateOutcome.BoardFull);
        if (!HasQueued || Rules.NearestPlacement)
            return seedCount < 1 ? new(MergeGenerateOutcome.NoSeed) : new(MergeGenerateOutcome.FromSeed, Put(MergeConfig.A(1), free));
        var waiting = queue[0];
        queue.RemoveAt(0);
        return new(MergeGenerateOutcome.FromQueue, Put(waiting, free));
    }

    public MergeTapResult TapObject(MergePos pos)
    {
        if (!CanPick(pos))
            return default;
        var slot = Get(pos);
        if (slot.obj!.generatorRemaining is { } outputs)
            return TapGenerator(slot, outputs);
        if (Rules.GetConsumeReward(slot.obj.id) is not { } reward)
            return default;
        slot.obj = null;
        return new(MergeTapOutcome.Consumed, Reward: reward, Placed: PlaceWaiting());
    }

    public bool TryFindFirstFree(out MergePos pos)
    {
        var index = Array.FindIndex(slots, static slot => slot.IsFree);
        // A miss yields cell (0,0), which is then not free, so read pos only when the answer is
        // true.
        pos = PosOf(Math.Max(index, 0));
        return index >= 0;
    }

    public bool TryPlaceFirstFree(MergeObjectId id)
    {
        if (!TryFindFirstFree(out var free))
            return false;
        Put(id, free);
        return true;
    }

    public bool HasOpenConsumable() => Array.Exists(slots, IsOpenConsumable);

    /// <summary>
    /// Empties the cells in place and answers in cell order. Waiting objects aren't placed here.
    /// </summary>
    public List<MergeObjectId> TakeOpenConsumables()
    {
        var taken = new List<MergeObjectId>();
        foreach (var slot in slots.Where(IsOpenConsumable))
        {
            taken.Add(slot.obj!.id);
            slot.obj = null;
        }
        return taken;
    }

    /// <summary>Clears the cells and the waiting objects that a damaged record has filled with nonsense. The rest stays.</summary>
    public void Repair()
    {
        for (var i = 0; i < slots.Length; i++)
        {
            // Comes before the check, since a generator whose outputs were all dropped must count
            // as unsound: TapGenerator reads outputs[0]. A null list passes, as ordinary objects
            // have none. A crate without an object fails and becomes a free cell.
            slots[i]?.obj?.generatorRemaining?.RemoveAll(static output => !output.Exists);
            var isSound = slots[i] is { state: >= MergeSlotState.Open and <= MergeSlotState.Locked, obj: { id.Exists: true } thing }
                && thing.generatorRemaining is not [];
            if (!isSound)
                slots[i] = new();
            // One without a list could neither be used nor merged.
            else if (slots[i].obj is { generatorRemaining: null } full && MergeConfig.IsGeneratorObject(full.id))
                slots[i].obj = CreateObject(full.id);
        }
        RepairWaiting();
    }

    static MergeBoard Of(MergeSlot[] slots, Random? rng)
    {
        var board = new MergeBoard { slots = slots };
        if (rng != null)
            board.rng = rng;
        return board;
    }

    bool IsOpenConsumable(MergeSlot slot) => slot is { state: MergeSlotState.Open, obj: { } thing } && Rules.IsConsumable(thing.id);

    MergeTapResult TapGenerator(MergeSlot slot, List<MergeObjectId> outputs)
    {
        if (!TryFindFirstFree(out var free))
            return new(MergeTapOutcome.BoardFull);
        // Put runs while the generator still holds its cell, so the last output lands elsewhere
        // and the emptied cell is left to a waiting object. The list is the object's own, so
        // removing an output here uses it up.
        var created = Put(outputs[0], free);
        outputs.RemoveAt(0);
        if (outputs.Count > 0)
            return new(MergeTapOutcome.Generated, created);
        slot.obj = null;
        return new(MergeTapOutcome.Generated, created, GeneratorExhausted: true, Placed: PlaceWaiting());
    }

    void Merge(MergeMoveResult result)
    {
        var target = Get(result.To);
        result.Outcome = MergeMoveOutcome.Merged;
        // Merged and MergedOnHalf are read before the two cells are overwritten: A(4) onto a half
        // A(4) leaves an open A(5).
        result.Merged = Get(result.From).obj!.id.Next;
        result.MergedOnHalf = target.state == MergeSlotState.Half;
        Get(result.From).obj = null;
        target.state = MergeSlotState.Open;
        target.obj = CreateObject(result.Merged);
        // Only locked neighbours change, and by one step; a crate that is already half opens by a
        // merge into it.
        foreach (var neighbour in Cross(result.To).Where(pos => Get(pos).state == MergeSlotState.Locked))
        {
            Get(neighbour).state = MergeSlotState.Half;
            result.Unlocked.Add(neighbour);
        }

        // From was emptied above, so at least one cell is free. Under nearest placement the call
        // matters even without by-products, as it lets waiting objects in.
        var byProducts = Rules.GetSpawns(result.Merged, rng);
        if (Rules.NearestPlacement)
            SpawnNearby(byProducts, FreeCells(), result);
        else
            SpawnAnywhere(byProducts, FreeCells(), result);
    }

    List<MergePos> FreeCells() => CellsWhere(static slot => slot.IsFree);

    /// <summary>In reading order, from the bottom row up.</summary>
    List<MergePos> CellsWhere(Func<MergeSlot, bool> holds) =>
        [.. Enumerable.Range(0, slots.Length).Where(i => holds(slots[i])).Select(PosOf)];

    /// <summary>
    /// Overwrites what the cell holds and leaves its state alone, so callers pass a free cell.
    /// </summary>
    MergeCreated Put(MergeObjectId id, MergePos pos)
    {
        Get(pos).obj = CreateObject(id);
        return new(id, pos, ByMerge: false);
    }

    MergeObject CreateObject(MergeObjectId id)
    {
        var made = new MergeObject(id);
        if (MergeConfig.IsGeneratorObject(id))
        {
            // The outputs are drawn and shuffled once, at creation, so tapping only takes them in
            // order.
            made.generatorRemaining = [.. Rules.GetGeneratorOutputs(id, rng)];
            made.generatorRemaining.ShuffleInPlace(rng);
        }
        return made;
    }
}
