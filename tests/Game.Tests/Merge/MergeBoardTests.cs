/*
 * Checks the merge board's rules and its saved forms without playing through the popup. The board
 * tests build a MergeBoard, move objects on it and read the result of each move. The record tests
 * turn a MergeUserData into text and back, by way of MergeCompactData or the manager, and feed it
 * older, damaged and randomly changed text. Full and Text are the shared helpers: one fills a
 * board to the last cell, the other writes a record in its compact form.
 */
using Orbolo.Merge;
using static Orbolo.Merge.MergeConfig;

namespace Orbolo.Tests.Merging;

public class MergeBoardTests : UiTest
{
    /// <summary>
    /// The cells of a new board, two characters for each of the 48 slots, so cutting off the first
    /// ten characters drops five slots.
    /// </summary>
    const string FreshCells = "CBBBAAAABBCBCECFBBBCCCCFCGCECGCGCECGCGCGCGCGCFCGCECGCECECGCECGCFCGCFCFCGCGCICFCFCICGCJCHCkCkCHCJ";

    static MergeManager Manager => MergeManager.Instance;

    [Fact]
    public void A_merge_into_a_crate_opens_it_and_cracks_its_neighbours()
    {
        var board = MergeBoard.CreateInitial();
        Assert.Equal(MergeGenerateOutcome.NoSeed, board.Generate(0).Outcome);
        // The calls run from left to right on the same board, so the first object lands on (2,0)
        // and the second on (3,0).
        Assert.Equal([new(2, 0), new MergePos(3, 0)], [board.Generate(1).Created.Pos, board.Generate(1).Created.Pos]);
        // The same call gave NoSeed above. A full board is thus reported before missing seeds.
        Assert.Equal(MergeGenerateOutcome.BoardFull, board.Generate(0).Outcome);
        // Each try starts from (2,0) again, so a returned move must leave its object there.
        // Dropping it on its own cell counts as a return too.
        Assert.All((MergePos[])[new(2, 0), new(0, 0), new(3, 1), new(6, 0)], to =>
            Assert.Equal(MergeMoveOutcome.Returned, board.TryMove(new(2, 0), to).Outcome));

        var result = board.TryMove(new(2, 0), new(1, 0));
        Assert.Equal((A(2), true, MergeSlotState.Open), (result.Merged, result.MergedOnHalf, board.Get(1, 0).state));
        Assert.Equal([new(1, 1), new(0, 0)], result.Unlocked);
    }

    [Theory]
    [InlineData(1, 1, null)]
    [InlineData(2, 0, 1)]
    public void By_products_without_a_cell_wait_as_their_rules_say(int version, int inSack, int? source)
    {
        var board = Full(A(3), A(6), A(6));
        board.ruleVersion = version;
        // Merging two A(6) yields two by-products but frees one cell, (0,0). One lands there and
        // the other has to wait.
        var result = board.TryMove(new(0, 0), new(1, 0));
        // The first rules count it as queued and know no source; the second count none and
        // remember the merged cell, x = 1.
        Assert.Equal((inSack, source), (result.QueuedCount, board.WaitingFromPos(0)?.x));
        // Either by-product may be the one that found the cell, so both are sorted by kind before
        // comparing. The waiting one is in the queue under both rules.
        Assert.Equal([B(1), C(1)], new[] { board.Get(0, 0).obj!.id, Assert.Single(board.queue) }.OrderBy(id => id.kind));

        // This merge frees a cell. Version 2 fills it at once, so the board is full again; version
        // 1 leaves it free until the generator is tapped, and then the waiting object comes
        // without a seed.
        result = board.TryMove(new(5, 7), new(4, 7));
        Assert.Equal(version == 2 ? 1 : 0, result.Placed.Count);
        Assert.Equal(version == 2 ? MergeGenerateOutcome.BoardFull : MergeGenerateOutcome.FromQueue, board.Generate(0).Outcome);
    }

    [Fact]
    public void What_waits_follows_its_source_and_lands_beside_it()
    {
        var board = Full(A(3), A(12), A(12));
        board.AddWaiting(B(1), 0);
        board.AddWaiting(C(1), 1);
        // Two A(12) can't merge, so they swap although they are equal. The sources swap with them:
        // B(1) now belongs to (1,0) and C(1) to (0,0), and each lands in the freed cell beside its
        // own.
        Assert.Equal(MergeMoveOutcome.Swapped, board.TryMove(new(0, 0), new(1, 0)).Outcome);
        board.Get(0, 1).obj = null;
        board.Get(2, 0).obj = null;
        Assert.Equal(["B1 (1,0)>(2,0)", "C1 (0,0)>(0,1)"], board.PlaceWaiting()!.Select(made => $"{made.Id} {made.From}>{made.Pos}"));
        Assert.Equal(2, board.ReceiveExternal([A(1), B(2), A(1), C(3)]));
        // The board is full again, so B(2) and C(3) queue, the later C(3) in front. The two A(1)
        // don't enter the queue.
        Assert.Equal([C(3), B(2)], board.queue);
    }

    /// <summary>
    /// The cases give the order of choice: a merge of A goes before one of C, but one of B before
    /// A. A(12) and C(5) have no merge left, and the generator is hinted at when there is a seed
    /// for it.
    /// </summary>
    [Theory]
    [InlineData("A3 A3 C2 C2", 0, MergeHintType.Merge, "A3")]
    [InlineData("A3 A3 B3 B3", 0, MergeHintType.Merge, "B3")]
    [InlineData("A3 A12 A12", 1, MergeHintType.Generator, "")]
    [InlineData("A3 B6", 0, MergeHintType.GeneratorObject, "B6")]
    [InlineData("A3 C5 C5", 0, MergeHintType.None, "")]
    public void The_hint_shows_the_best_step(string objects, int seeds, MergeHintType type, string hinted)
    {
        var board = MergeBoard.CreateEmpty();
        // The letter gives the kind and the rest the tier, so "A12" becomes kind 0, tier 12.
        foreach (var name in objects.Split(' '))
            board.TryPlaceFirstFree(new((MergeKind)(name[0] - 'A'), int.Parse(name[1..])));
        var hint = board.FindHint(seeds);
        // A merge hint names two cells with the same object, which Distinct folds into one name.
        Assert.Equal((type, hinted), (hint.Type, string.Concat(hint.Positions.Select(pos => board.Get(pos).obj!.id).Distinct())));
    }

    [Fact]
    public void The_compact_form_holds_to_the_character()
    {
        var record =
            new MergeUserData { board = MergeBoard.CreateInitial(), seasonKey = "20270301", tutorialCompleted = true, joinLogged = true };
        // Discoveries are stored as bits, so index 17 gives the 131072 (2 to the 17th) of "dc"
        // below.
        record.discovered[17] = true;
        var head = """{"v":2,"sk":"20270301","ht":0,"pv":0,"dc":131072,"cc":0,"ni":0,"pf":0,"pp":0,"ps":0,"tm":0,"f":288,"bs":0,"s":""";
        // Generators, waiting objects and their sources are left out of the text while there are
        // none.
        Assert.Equal($$"""{{head}}"{{FreshCells}}","rv":2}""", Text(record));

        record.board.slots[7].obj!.generatorRemaining = [D(1), D(2)];
        record.board.AddWaiting(C(1), -1);
        record.board.AddWaiting(B(6), 47);
        // "n" gives the slot and then what its generator still holds. "w" and "wf" run side by
        // side, one sign per waiting object and one for its source, where the dot stands for the
        // source -1.
        Assert.EndsWith("""
            "n":"Hxy","w":"hW","rv":2,"wf":".v"}
            """, Text(record));
        // Both the compact text and the full serialized record must load to the same content.
        Assert.Equal(Text(record), Text(MergeUserData.FromJson(Text(record))!));
        Assert.Equal(Text(record), Text(MergeUserData.FromJson(JsonWrapper.Serialize(record))!));
    }

    [Fact]
    public void The_older_integer_form_is_read_under_the_first_rules()
    {
        // In this form an object is 32 times its kind plus its tier, and the state comes in steps
        // of 256. So 512 + 64 + 4 is state 2 with C(4), and the 33 in the queue is B(1).
        int[] cells = [12, 256 + 2, 512 + 64 + 4, .. new int[45]];
        // The entry for the empty slot 9, the empty one and the null must be passed over without
        // harm to the first.
        var board =
            MergeUserData.FromJson($$"""{"v":1,"b":[{{string.Join(',', cells)}}],"g":[[0,65,66],[9,65],[],null],"q":[33]}""")!.board;
        Assert.Equal([C(1), C(2)], board.slots[0].obj!.generatorRemaining);
        Assert.Equal((MergeSlotState.Locked, C(4), B(1)), (board.slots[2].state, board.slots[2].obj!.id, board.NextQueued));
        Assert.Same(MergeRules.V1, board.Rules);
    }

    [Fact]
    public void Nonsense_in_a_record_costs_its_own_cell_and_no_more()
    {
        var cells = "A!" + "DB" + "AN" + "BA" + "AM" + FreshCells[10..];
        Manager.UpdateFromServer($$"""{"v":2,"rv":2,"s":"{{cells}}","n":"E","w":"!h9B","wf":"BCDE"}""");
        var stored = MergeCompactData.FromUserData(Manager.UserData);
        // The five spoiled cells become empty and the rest stay. Of the four waiting signs the
        // second and fourth survive, and their sources C and E must go with them, or objects would
        // land beside the wrong cell.
        Assert.Equal(("AAAAAAAAAA" + FreshCells[10..], null, "hB", "CE"), (stored.s, stored.n, stored.w, stored.wf));
    }

    /// <summary>ORBOLO_MUTATIONS asks for a longer run.</summary>
    [Fact]
    public void Mutated_records_load_to_a_board_that_can_be_played()
    {
        // The signs of JSON are among them, so changes hit the structure of the text as well as
        // its values.
        const string Signs = MergeCompactData.Alphabet + "0123456789-.,![]{}\"";
        var record = new MergeUserData { board = Full(C(2), A(12), B(6)) };
        record.board.AddWaiting(B(1), 3);
        var older = $$"""{"v":1,"b":[{{string.Join(',', Enumerable.Repeat(12, 48))}}],"g":[[0,65]],"q":[33]}""";
        string[] forms = [Text(record), JsonWrapper.Serialize(record), older];
        // The fixed seed makes each run draw the same changes, so a failing round can be repeated.
        var chance = new Random(1);
        var rounds = int.Parse(Environment.GetEnvironmentVariable("ORBOLO_MUTATIONS") ?? "3000");
        for (var round = 0; round < rounds; round++)
        {
            var text = forms[round % forms.Length].ToCharArray();
            // The upper bound is exclusive, so a text gets one to four changes.
            for (var changes = chance.Next(1, 5); changes > 0; changes--)
                text[chance.Next(text.Length)] = Signs[chance.Next(Signs.Length)];
            Preferences.SetText(MergeUserData.PlayerPrefsKey, new(text));
            Manager.Initialize();

            var board = Manager.UserData.board;
            // Whatever was loaded, the board keeps its 48 slots, and each is free or holds an
            // existing object in a defined state.
            Assert.True(board.slots.Length == 48
                && board.slots.All(slot => slot.IsFree || slot.obj!.id.Exists && Enum.IsDefined(slot.state)));
            Assert.True(board.queue.TrueForAll(id => id.Exists));
            // An object of a generator kind must also work as one, or it would sit on the board
            // with nothing to give.
            Assert.True(board.slots.All(slot => slot.IsFree || slot.obj!.IsGenerator || !MergeConfig.IsGeneratorObject(slot.obj.id)));
            // The results don't matter here. The steps must merely run through on whatever board
            // came out.
            board.TapObject(new(2, 0));
            board.TapObject(new(0, 0));
            board.TryMove(new(5, 7), new(4, 7));
        }
    }

    /// <summary>
    /// The same 19 October lies outside the season in 2026 and inside it in 2027, so the limits
    /// move with the year.
    /// </summary>
    [Theory]
    [InlineData("2026-10-19", "")]
    [InlineData("2026-11-01 23:00", "halloween")]
    [InlineData("2026-11-22", "")]
    [InlineData("2026-11-29", "thanksgiving")]
    [InlineData("2027-10-19", "halloween")]
    [InlineData("2031-11-02", "")]
    [InlineData("2031-11-16", "thanksgiving")]
    public void Seasonal_looks_come_every_year_and_borrow_what_they_lack(string day, string key)
    {
        Assert.Equal(key, MergeSeasonSchedule.FindKey(DateTime.Parse(day)));
        var theme = MergeTheme.Load(key)!;
        Assert.False(theme.HasMissing());
        // Without a season the key is empty, and trimming turns "merge_a2_" into "merge_a2", the
        // plain picture's name.
        Assert.Equal(("merge_a2_" + key).TrimEnd('_'), theme.GetSprite(A(2))!.Name);
    }

    /// <summary>A text that is no JSON any more is reported, and rightly.</summary>
    protected override void Failed(string message)
    {
        // The message is matched by its text, so other errors during a load still fail the test.
        if (!message.Contains("MergeUserData.Load exception"))
            base.Failed(message);
    }

    static string Text(MergeUserData record) => JsonWrapper.Serialize(MergeCompactData.FromUserData(record));

    static MergeBoard Full(MergeObjectId rest, params MergeObjectId[] first)
    {
        var board = MergeBoard.CreateEmpty();
        board.ruleVersion = 2;
        // There are more objects than cells. Those in "first" take the first slots in order,
        // "rest" fills the others, and what is left over finds no place.
        foreach (var id in first.Concat(Enumerable.Repeat(rest, 48)))
            board.TryPlaceFirstFree(id);
        return board;
    }
}
