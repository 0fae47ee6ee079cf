/*
 * Guards the binary format of a saved level: a header of 72 bytes with two checksums, then a body
 * of packed numbers. Filled makes a snapshot with a value in each simple field, Encode and
 * TryDecode carry it there and back, and ReasonOf tells why a file was refused. Some tests damage
 * a file as it is, while others recompute the sums with Signed so that the damage reaches the
 * checks behind them. The offsets used here are those of the format and have to change with it.
 */
using System.Buffers.Binary;
using System.Reflection;
using static Orbolo.PlaySessionRestore.SnapshotRejectReason;

namespace Orbolo.Tests;

/// <summary>The file of a level in progress, and what becomes of it when it is damaged or no longer fits.</summary>
public class SnapshotTests : GameTest
{
    /// <summary>
    /// Goes over the public fields by reflection, so a new number or flag is tested without a
    /// change here. A new list or object has to be filled by hand below.
    /// </summary>
    static PlaySessionSnapshot Filled()
    {
        var snapshot = new PlaySessionSnapshot();
        var number = 0;
        foreach (var field in typeof(PlaySessionSnapshot).GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            number++;
            // Mixes short and long numbers, as their length in the file varies: the third field
            // gets 3 << 20 = 3145728, its neighbours just their count.
            if (field.FieldType == typeof(int))
                field.SetValue(snapshot, number % 3 == 0 ? number << 20 : number);
            else if (field.FieldType == typeof(bool))
                field.SetValue(snapshot, number % 2 == 0);
            else if (field.FieldType == typeof(long))
                field.SetValue(snapshot, -5_000_000_000L * number);
            else if (field.FieldType == typeof(ulong))
                field.SetValue(snapshot, ulong.MaxValue - (ulong)number);
        }
        // Comes after the loop on purpose: the decoder checks these values, and the counted ones
        // would be refused.
        snapshot.lifecycle = PlaySessionLifecycle.InProgress;
        snapshot.gameMode = 1;
        snapshot.popCombo = -1;
        snapshot.shooter = new() { color = 3, bubbleType = 0 };
        snapshot.nextShooter = new() { color = -1, bubbleType = -1 };
        snapshot.bubbles = [new() { x = 10, y = 109, color = 23 }, new() { x = 0, y = 0, color = 900, bubbleType = 1500 }];
        snapshot.covers = [new() { x = 1, y = 2, color = 1, bubbleType = 1501 }];
        snapshot.bonusMoves = [new() { x = 3, y = 4, addMoveValue = 5, isOnScreen = true }];
        snapshot.seasonalIcons = [new() { x = 5, y = 6 }];
        return snapshot;
    }

    /// <summary>
    /// Equals on two lists compares references, so they are compared as joined text instead.
    /// </summary>
    static object? Plain(object? value) =>
        value is System.Collections.IEnumerable list and not string ? string.Join(';', list.Cast<object>()) : value;

    static SnapshotRejectReason ReasonOf(byte[] file) => PlaySessionSnapshotCodec.TryDecode(file, out _, out var reason) ? None : reason;

    /// <summary>Makes the sums right again after a change.</summary>
    static byte[] Signed(byte[] file)
    {
        // The body's sum goes first because it lies in the header, whose own sum covers it.
        BinaryPrimitives.WriteUInt32LittleEndian(file.AsSpan(68), PlaySessionSnapshotCodec.Crc32(file, 72, file.Length - 72));
        BinaryPrimitives.WriteUInt32LittleEndian(file.AsSpan(8), PlaySessionSnapshotCodec.HeaderCrc(file));
        return file;
    }

    [Fact]
    public void What_is_read_is_what_was_written()
    {
        var before = Filled();
        Assert.True(
            PlaySessionSnapshotCodec.TryDecode(PlaySessionSnapshotCodec.Encode(before), out var after, out var reason), $"{reason}");
        foreach (var field in typeof(PlaySessionSnapshot).GetFields(BindingFlags.Instance | BindingFlags.Public))
            Assert.True(Equals(Plain(field.GetValue(before)), Plain(field.GetValue(after))), field.Name);
    }

    /// <summary>Files of earlier versions must stay readable, so these bytes may never change.</summary>
    [Fact]
    public void The_bytes_are_those_of_the_format()
    {
        // These five are set by hand because the body has to consist of zeros alone.
        var zero =
            new PlaySessionSnapshot { popCombo = 0, boosterPopCombo = 0, dropCombo = 0, leagueStageNumber = 0, leagueSeasonNumber = 0 };
        var file = PlaySessionSnapshotCodec.Encode(zero)!;
        // After the four letters come two 16-bit numbers, low byte first: the format, 16, and the
        // header's length, 72, which is the letter H. The other 59 bytes are the body.
        Assert.Equal((131, "ORSS\u0010\0H\0"), (file.Length, System.Text.Encoding.Latin1.GetString(file, 0, 8)));
        Assert.All(file[72..], value => Assert.Equal(0, value));
        // Its sums are right, yet the values are no playable state and are refused for that.
        Assert.Equal(InvalidMoveState, ReasonOf(file));

        zero.levelBubbleCount = 300;
        zero.levelCoverCount = -300;
        zero.levelMoveCount = -2;
        zero.levelColorCount = int.MinValue;
        // Signs are folded in and seven bits go into each byte. 300 becomes 600, written D8 04;
        // -300 becomes 599, D7 04; -2 becomes 3; and int.MinValue needs all five bytes,
        // FFFFFFFF0F.
        Assert.Equal("D804D70403FFFFFFFF0F", Convert.ToHexString(PlaySessionSnapshotCodec.Encode(zero)!, 72, 10));
        // The usual check value of CRC-32; the line below has the 64-bit FNV-1a hash of "a".
        Assert.Equal(0xCBF43926, PlaySessionSnapshotCodec.Crc32("123456789"u8.ToArray(), 0, 9));
        Assert.Equal(0xAF63DC4C8601EC8C, PlaySessionSnapshotCodec.StableHash64("a"));
    }

    [Fact]
    public void A_file_of_an_earlier_format_lacks_only_what_came_later()
    {
        var snapshot = Filled();
        snapshot.coinContinueCount = 1;
        snapshot.rewardContinueCount = 2;
        snapshot.recyclerCharge = 3;
        // The three numbers above are small enough for one byte each and stand last, so cutting
        // three bytes removes just them.
        var file = PlaySessionSnapshotCodec.Encode(snapshot)![..^3];
        // Format and body length are changed to match the shorter file, and Signed then has to
        // renew the sums. What is missing reads as 0.
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(4), 14);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(64), file.Length - 72);
        Assert.True(PlaySessionSnapshotCodec.TryDecode(Signed(file), out var read, out _));
        Assert.Equal((snapshot.score, 0, 0), (read!.score, read.coinContinueCount, read.recyclerCharge));
    }

    [Fact]
    public void Every_changed_byte_and_every_cut_is_noticed()
    {
        var file = PlaySessionSnapshotCodec.Encode(Filled())!;
        for (var i = 0; i < file.Length; i++)
        {
            var changed = (byte[])file.Clone();
            changed[i] ^= 0x40;
            // Which check notices it depends on the place: the letters, the format, the rest of
            // the header, or the body.
            Assert.Equal(i < 4 ? BadMagic : i < 6 ? UnsupportedFormat : i < 72 ? HeaderCrcMismatch : BodyCrcMismatch, ReasonOf(changed));
            // A cut within the header leaves too little to read; a later one contradicts the
            // length in the header.
            Assert.Equal(i < 72 ? TooSmall : BodyLengthMismatch, ReasonOf(file[..i]));
        }
    }

    /// <summary>Sums that are right don't make a file right.</summary>
    [Fact]
    public void Signed_nonsense_is_refused_without_harm()
    {
        var random = new Random(3);
        var file = PlaySessionSnapshotCodec.Encode(Filled())!;
        var reasons = new HashSet<SnapshotRejectReason>();
        for (var i = 0; i < 4000; i++)
        {
            var changed = (byte[])file.Clone();
            // Changes one to three bytes of the body. Signing them afterwards gets the file past
            // the sums, so the decoder has to cope with the nonsense itself.
            for (var n = random.Next(1, 4); n > 0; n--)
                changed[random.Next(72, changed.Length)] = (byte)random.Next(256);
            reasons.Add(ReasonOf(Signed(changed)));
        }
        // Each reason listed must turn up at least once, and others may. None is among them
        // because some changes still give an acceptable snapshot.
        Assert.Superset(
            new HashSet<SnapshotRejectReason>
            {
                None, BodyMalformed, InvalidCoordinate, InvalidBubbleType, InvalidColor, BodyLengthMismatch,
            },
            reasons);
        ExpectFailure("");
    }

    /// <summary>
    /// A plain bubble can't have colour 8, and 28 fails where 23 passes, so the digits of a double
    /// number count too. 99 is allowed as an exception, and Metal isn't bound by the rule.
    /// </summary>
    [Theory]
    [InlineData(BubbleType.Normal, 8, false)]
    [InlineData(BubbleType.Normal, 99, true)]
    [InlineData(BubbleType.Normal, 23, true)]
    [InlineData(BubbleType.Normal, 28, false)]
    [InlineData(BubbleType.Metal, 8, true)]
    public void Plain_bubbles_need_a_real_colour(BubbleType type, int color, bool isSafe) =>
        Assert.Equal(isSafe, PlaySessionSnapshotCodec.IsSafeColor((int)type, color));
}
