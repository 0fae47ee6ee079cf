/*
 * Turns a board into short strings and back. EncodeBoard writes the cells, generators, queue,
 * sources and rule version; DecodeBoard reads that form when s is present and the older integer
 * form otherwise. Both decoders fill the cells before the generators, since LoadGenerator needs an
 * object to attach the outputs to. Cells of the wrong number give a null board, while bad digits
 * pass through for Repair to clear.
 */
namespace Orbolo.Merge;

// The board in base64url digits: two for a cell, its state and its object. Nonsense is read as it comes; the manager repairs it.
public sealed partial class MergeCompactData
{
    /// <summary>
    /// A digit's value is its place here, so a new order would change the meaning of stored
    /// records.
    /// </summary>
    public const string Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_";

    /// <summary>
    /// Digit 0 would be tier 0 of kind A, which doesn't exist, so it is free to mean an empty cell.
    /// </summary>
    const char Nothing = 'A';

    /// <summary>
    /// Takes 32 steps per kind: B(3) is 35, and DecodeId gets kind 1 from 35 &gt;&gt; 5 and tier 3
    /// from the low five bits.
    /// </summary>
    public static int EncodeId(MergeObjectId id) => (int)id.kind * 32 + id.tier;

    public static MergeObjectId DecodeId(int value) => new((MergeKind)(value >> 5), value & 31);

    /// <summary>
    /// Sixteen steps per kind keep an id within one digit, so tiers must stay below 16. B(3) is 16
    /// + 3 = 19, the letter T.
    /// </summary>
    public static char IdChar(MergeObjectId id) => Digit((int)id.kind * 16 + id.tier);

    public static MergeObjectId CharId(char digit) => new((MergeKind)(ValueOf(digit) / 16), ValueOf(digit) % 16);

    public static void EncodeBoard(MergeBoard board, MergeCompactData into)
    {
        var cells = new char[board.slots.Length * 2];
        var generators = new List<string>();
        for (var i = 0; i < board.slots.Length; i++)
        {
            var slot = board.slots[i] ?? new();
            cells[2 * i] = Digit((int)slot.state);
            cells[2 * i + 1] = slot.obj == null ? Nothing : IdChar(slot.obj.id);
            if (slot.obj?.generatorRemaining is { } outputs)
                generators.Add(Digit(i) + string.Concat(outputs.Select(IdChar)));
        }
        into.s = new(cells);
        into.n = generators.Count > 0 ? string.Join(',', generators) : null;
        into.rv = board.ruleVersion;
        into.wf = board.waitingFrom.Count > 0 ? string.Concat(board.waitingFrom.Select(Digit)) : null;
        into.w = board.HasQueued ? string.Concat(board.queue.Select(IdChar)) : null;
    }

    public static MergeBoard? DecodeBoard(MergeCompactData from)
    {
        var board = from.s != null ? DecodeBoardV2(from) : DecodeBoardV1(from);
        board?.ruleVersion = from.rv;
        board?.waitingFrom.AddRange((from.wf ?? "").Select(ValueOf));
        return board;
    }

    public static MergeBoard? DecodeBoardV2(MergeCompactData from)
    {
        if (from.s is not { Length: MergeBoard.SlotCount * 2 } cells)
            return null;
        var board = MergeBoard.CreateEmpty();
        for (var i = 0; i < MergeBoard.SlotCount; i++)
        {
            board.slots[i].state = (MergeSlotState)ValueOf(cells[2 * i]);
            board.slots[i].obj = cells[2 * i + 1] == Nothing ? null : new(CharId(cells[2 * i + 1]));
        }
        foreach (var entry in (from.n ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries))
            LoadGenerator(board, ValueOf(entry[0]), entry.Skip(1).Select(CharId));
        board.queue.AddRange((from.w ?? "").Select(CharId));
        return board;
    }

    public static MergeBoard? DecodeBoardV1(MergeCompactData from)
    {
        if (from.b is not { Length: MergeBoard.SlotCount } cells)
            return null;
        var board = MergeBoard.CreateEmpty();
        for (var i = 0; i < MergeBoard.SlotCount; i++)
        {
            // The state sits above the low byte: 547 is 2 * 256 + 35, a locked B(3). Zero keeps
            // the empty open cell.
            if (cells[i] != 0)
                board.slots[i] = new() { state = (MergeSlotState)(cells[i] >> 8), obj = new(DecodeId(cells[i] & 255)) };
        }
        foreach (var entry in from.g ?? [])
        {
            if (entry is [var index, .. var outputs])
                LoadGenerator(board, index, outputs.Select(DecodeId));
        }
        board.queue.AddRange((from.q ?? []).Select(DecodeId));
        return board;
    }

    /// <summary>
    /// An index off the board, or a cell without an object, is passed over.
    /// </summary>
    static void LoadGenerator(MergeBoard board, int index, IEnumerable<MergeObjectId> outputs) =>
        board.slots.ElementAtOrDefault(index)?.obj?.generatorRemaining = [.. outputs];

    /// <summary>
    /// A value out of range, such as the -1 of an object without a source, becomes a dot, which
    /// ValueOf reads back as -1.
    /// </summary>
    static char Digit(int value) => value is >= 0 and < 64 ? Alphabet[value] : '.';

    static int ValueOf(char digit) => Alphabet.IndexOf(digit);
}
