/*
 * Reads the body of a snapshot from a byte array, moving position on with each value.
 * SnapshotBody.Transfer decides what is read next, and the Check methods stop it with a
 * SnapshotRejectedException that carries the reason. Bytes that run out end in an
 * IndexOutOfRangeException and an endless varint in a FormatException, so a caller has to expect
 * all three.
 */
namespace Orbolo.PlaySessionRestore;

/// <summary>What a <see cref="SnapshotWriter"/> wrote, or anything else: it throws at the first thing that can't be.</summary>
[NonTryCatchable]
sealed class SnapshotReader(byte[] bytes, int position) : ISnapshotTransfer
{
    const int LongestVarint = 10;

    public int Position => position;

    public void Number(ref int value)
    {
        var number = (uint)Varint();
        // The lowest bit holds the sign: 1 gives -1, 2 gives 1 and 3 gives -2.
        value = (int)(number >> 1) ^ -(int)(number & 1);
    }

    public void Natural(ref int value) => value = (int)(uint)Varint();

    public void Flag(ref bool value) => value = bytes[position++] != 0;

    public void List<T>(ref List<T> list, SnapshotElement<T> element)
    {
        var count = (uint)Varint();
        // Comes before the list is made, so a damaged count can't ask for a huge amount of memory.
        Check(count <= PlaySessionSnapshotCodec.MaxCellCount, SnapshotRejectReason.BodyMalformed);
        list = new((int)count);
        for (var i = 0; i < count; i++)
        {
            T item = default!;
            element(this, ref item);
            list.Add(item);
        }
    }

    ulong Varint()
    {
        var value = 0ul;
        for (var i = 0; i < LongestVarint; i++)
        {
            var next = bytes[position++];
            // Seven bits a byte, lowest first: AC 02 gives 44 + (2 << 7) = 300.
            value |= (ulong)(next & 0x7F) << 7 * i;
            if (next < 0x80)
                return value;
        }
        throw new FormatException("varint 가 너무 길다");
    }

    public void CheckShooter(SnapshotShooter shooter) => Check(PlaySessionSnapshotCodec.IsValidShooter(shooter, out var reason), reason);

    /// <summary>
    /// As uint a negative number becomes huge, so one comparison covers both ends.
    /// </summary>
    public void CheckCell(int x, int y) =>
        Check((uint)x < PlaySessionSnapshotCodec.MaxX && (uint)y < PlaySessionSnapshotCodec.MaxY, SnapshotRejectReason.InvalidCoordinate);

    public void CheckBubble(int type, int color)
    {
        Check(type != (int)BubbleType.None && PlaySessionSnapshotCodec.IsDefinedBubbleType(type), SnapshotRejectReason.InvalidBubbleType);
        Check(PlaySessionSnapshotCodec.IsSafeColor(type, color), SnapshotRejectReason.InvalidColor);
    }

    static void Check(bool holds, SnapshotRejectReason reason)
    {
        if (!holds)
            throw new SnapshotRejectedException(reason);
    }
}

sealed class SnapshotRejectedException(SnapshotRejectReason reason) : Exception(reason.ToString())
{
    public SnapshotRejectReason Reason => reason;
}
