/*
 * Pins down the binary format of BinaryRecord: its exact bytes, its tolerance of added members and
 * its behaviour on damaged input. The record classes are declared here with numbered items, and
 * the constructor registers a formatter for them in the static FormatterBase defaults before each
 * test. Tests then serialize a record and compare, or hand crafted bytes to Deserialize. The
 * hostile cases also bound memory and stack use, so a length or count read from the bytes must be
 * checked before it is relied on.
 */
namespace Orbolo.Tests;

public class BinaryRecordTests : GameTest
{
    class Pair : ZeroFormattableBase<Pair, int, int>;

    class Sheet : ZeroFormattableBase<Sheet, int, string?, List<Pair>>;

    class OldSheet : ZeroFormattableBase<OldSheet, int, string?>;

    /// <summary>
    /// Everything and Nested contain each other, which gives the random test a recursive structure
    /// to damage.
    /// </summary>
    class Everything : ZeroFormattableBase<Everything, float, bool, int[]?, Dictionary<string, int>, Nested>;

    class Nested : ZeroFormattableBase<Nested, List<Everything>, string?>;

    public BinaryRecordTests()
    {
        FormatterBase<Pair>.Default = new Pair.ZeroFormattableFormatter();
        FormatterBase<Sheet>.Default = new Sheet.ZeroFormattableFormatter();
        FormatterBase<OldSheet>.Default = new OldSheet.ZeroFormattableFormatter();
        FormatterBase<Everything>.Default = new Everything.ZeroFormattableFormatter();
        FormatterBase<Nested>.Default = new Nested.ZeroFormattableFormatter();
        FormatterBase<List<Pair>>.Default = new ListFormatter<Pair>();
        FormatterBase<List<Everything>>.Default = new ListFormatter<Everything>();
        FormatterBase<Dictionary<string, int>>.Default = new DictionaryFormatter<string, int>();
    }

    static Sheet Example => new() { item0 = 7, item1 = "abc", item2 = [new Pair { item0 = 1, item1 = 2 }] };

    [Fact]
    public void The_bytes_of_a_record_are_fixed()
    {
        var absentText = Example;
        absentText.item1 = null;
        var absentList = Example;
        absentList.item2 = null!;

        // A record starts with its total length, which counts the length field itself: 4 + 4 for
        // the number + 4 + 3 for the text + 4 for the list's count + 12 for the pair = 31, or 1F.
        // Numbers are little-endian.
        Assert.Equal("1F000000" + "07000000" + "03000000616263" + "01000000" + "0C0000000100000002000000", Hex(Example));
        // An absent text is written as length -1 without bytes, so the total falls by 3 to 28, or
        // 1C. An absent list is written as count 0, just as an empty one would be.
        Assert.Equal("1C000000" + "07000000" + "FFFFFFFF" + "01000000" + "0C0000000100000002000000", Hex(absentText));
        Assert.Equal("13000000" + "07000000" + "03000000616263" + "00000000", Hex(absentList));

        static string Hex(Sheet sheet) => Convert.ToHexString(BinaryRecord.Serialize(sheet));
    }

    [Fact]
    public void Every_kind_of_member_comes_back()
    {
        var read = Copy(new Everything
        {
            item0 = -1.5f,
            item1 = true,
            item2 = [1, -2],
            item3 = new() { ["a"] = 1 },
            item4 = new Nested { item0 = [], item1 = "" },
        });

        // The empty text must come back as empty and not as null, which has its own length of -1.
        Assert.Equal((-1.5f, true, ""), (read.item0, read.item1, read.item4.item1));
        Assert.Equal([1, -2], read.item2!);
        Assert.Equal(1, read.item3["a"]);
        Assert.Empty(read.item4.item0);
    }

    [Fact]
    public void Records_may_grow()
    {
        var formatter = FormatterBase<OldSheet>.Default;
        // OldSheet knows nothing of the list, yet the size is the full 31 bytes: it comes from the
        // record's own length, so a reader skips members it doesn't know and lands on whatever
        // follows.
        var old = formatter.Deserialize(BinaryRecord.Serialize(Example), 0, new ReadTracker(100), out var size);
        Assert.Equal((7, "abc", 31), (old.item0, old.item1, size));

        var newer = BinaryRecord.Deserialize<Sheet>(BinaryRecord.Serialize(old));
        Assert.Equal((7, "abc"), (newer.item0, newer.item1));
        // In the other direction the record ends before the list, and the missing member stays
        // null instead of becoming an empty list.
        Assert.Null(newer.item2);
    }

    [Fact]
    public void An_absent_record_fails_the_whole_write()
    {
        var sheet = Example;
        sheet.item2.Add(null!);
        Assert.Throws<NullReferenceException>(() => BinaryRecord.Serialize(sheet));
    }

    /// <summary>
    /// In each row the first four bytes are the claimed total length. The row with -2 matters
    /// because -1 is a valid text length meaning null, so a check for negative lengths has to tell
    /// the two apart.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("03000000")]                                     // shorter than its own length
    [InlineData("FFFFFFFF")]
    [InlineData("1F00000007000000")]                             // cut short
    [InlineData("10000000" + "07000000" + "FEFFFFFF00000000")]   // a text of -2 bytes
    [InlineData("10000000" + "07000000" + "FFFFFF7F00000000")]   // a text longer than the rest
    [InlineData("10000000" + "07000000" + "FFFFFFFF" + "FFFFFF7F")] // more elements than the rest can hold
    public void Damaged_records_fail_clearly(string bytes) =>
        Assert.Throws<InvalidDataException>(() => BinaryRecord.Deserialize<Sheet>(Convert.FromHexString(bytes)));

    [Fact]
    public void Random_bytes_neither_crash_nor_cost_more_than_their_size()
    {
        // The fixed seed makes a failing round repeatable. Even rounds use up to 199 random bytes,
        // odd rounds a copy of a valid record; both then get up to three bytes overwritten with
        // values from 0 to 7.
        var random = new Random(1);
        var model = BinaryRecord.Serialize(Deep(3));
        for (var i = 0; i < 20_000; i++)
        {
            var bytes = i % 2 == 0 ? new byte[random.Next(200)] : [.. model];
            if (i % 2 == 0)
                random.NextBytes(bytes);
            for (var changes = random.Next(4); changes > 0 && bytes.Length > 0; changes--)
                bytes[random.Next(bytes.Length)] = (byte)random.Next(8);

            var failure = Record.Exception(() => BinaryRecord.Deserialize<Nested>(bytes));
            // Null is allowed because some altered bytes still form a readable record.
            Assert.True(failure is null or InvalidDataException or ArgumentException, $"{failure}");

            // The second time, since the runtime allocates much for the first exception of a kind.
            var before = GC.GetAllocatedBytesForCurrentThread();
            Record.Exception(() => BinaryRecord.Deserialize<Nested>(bytes));
            var allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            // The limit is a fixed allowance plus 50 bytes for each input byte, so 200 bytes may
            // cost under 110,000. A count taken from the input and used to size an array unchecked
            // would exceed it.
            Assert.True(allocated < 100_000 + 50 * bytes.Length, $"{allocated} bytes for {bytes.Length}: {failure}");
        }
    }

    [Fact]
    public void Deep_nesting_fails_instead_of_exhausting_the_stack()
    {
        // Each record holds a list with one record, which holds the next.
        const int depth = 200_000, perLevel = 8;
        var bytes = new byte[depth * perLevel];
        for (var level = 0; level < depth; level++)
        {
            // Each level takes 8 bytes, a length and a count of 1. The length reaches to the end
            // of the array because a record includes the ones nested in it: 1,600,000 for the
            // outermost, 8 for the innermost.
            BitConverter.TryWriteBytes(bytes.AsSpan(level * perLevel), bytes.Length - level * perLevel);
            BitConverter.TryWriteBytes(bytes.AsSpan(level * perLevel + 4), 1);
        }
        FormatterBase<List<Chain>>.Default = new ListFormatter<Chain>();
        FormatterBase<Chain>.Default = new Chain.ZeroFormattableFormatter();
        // A real stack overflow would end the whole test process, so the reader has to notice in
        // time and throw this exception, which can be caught.
        Assert.Throws<InsufficientExecutionStackException>(() => BinaryRecord.Deserialize<Chain>(bytes));
    }

    [Fact]
    public void Records_that_claim_less_than_they_hold_are_not_read_over_and_over()
    {
        // Each record claims 5 bytes, but its array takes 5,000 of those that follow.
        const int count = 100_000;
        var bytes = new byte[8 + 5 * count + 10_000];
        // Rows start every 5 bytes with the length 5. A row's array count is read from the four
        // bytes after that, which overlap the next row: 00 05 00 00, or 1,280 numbers taking 5,120
        // bytes. The 10,000 spare bytes at the end leave room for the last rows' arrays.
        for (var i = 8; i < bytes.Length; i += 5)
            bytes[i] = 5;
        BitConverter.TryWriteBytes(bytes, bytes.Length);
        BitConverter.TryWriteBytes(bytes.AsSpan(4), count);
        FormatterBase<List<Row>>.Default = new ListFormatter<Row>();
        FormatterBase<Row>.Default = new Row.ZeroFormattableFormatter();
        FormatterBase<Table>.Default = new Table.ZeroFormattableFormatter();

        var before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Throws<InvalidDataException>(() => BinaryRecord.Deserialize<Table>(bytes));
        // Reading all 100,000 rows would allocate about 512 MB. The limit is about 5.1 MB, so the
        // reader must give up before it has built a thousand such arrays.
        Assert.True(GC.GetAllocatedBytesForCurrentThread() - before < 10 * bytes.Length);
    }

    class Row : ZeroFormattableBase<Row, int[]?>;

    class Table : ZeroFormattableBase<Table, List<Row>>;

    class Chain : ZeroFormattableBase<Chain, List<Chain>>;

    /// <summary>
    /// Two branches at each level, down to an empty list at level 0; Deep(3) therefore holds 2 + 4
    /// + 8 = 14 Everything records.
    /// </summary>
    static Nested Deep(int levels) => new()
    {
        item0 = levels == 0 ? [] :
        [
            .. Enumerable.Range(0, 2).Select(i => new Everything { item2 = [i], item3 = new() { ["k"] = i }, item4 = Deep(levels - 1) }),
        ],
        item1 = "text",
    };

    static T Copy<T>(T record) => BinaryRecord.Deserialize<T>(BinaryRecord.Serialize(record));
}
