using System.Buffers;
using System.Runtime.InteropServices;

namespace Orbolo.PlaySessionRestore;

/// <summary>Numbers take as many bytes as they need, seven bits in each, the lowest first.</summary>
[NonTryCatchable]
sealed class SnapshotWriter : ISnapshotTransfer
{
    readonly ArrayBufferWriter<byte> buffer = new(4096);

    public ReadOnlySpan<byte> Written => buffer.WrittenSpan;

    /// <summary>Small negative numbers are short too: 0, -1, 1, -2 become 0, 1, 2, 3.</summary>
    public void Number(ref int value) => Varint((uint)(value << 1 ^ value >> 31));

    public void Natural(ref int value) => Varint((ulong)(long)value);

    public void Flag(ref bool value) => Byte(value ? (byte)1 : (byte)0);

    public void List<T>(ref List<T> list, SnapshotElement<T> element)
    {
        var items = CollectionsMarshal.AsSpan(list);
        Varint((ulong)items.Length);
        foreach (ref var item in items)
            element(this, ref item);
    }

    void Varint(ulong value)
    {
        for (; value >= 0x80; value >>= 7)
            Byte((byte)(value | 0x80));
        Byte((byte)value);
    }

    void Byte(byte value)
    {
        buffer.GetSpan(1)[0] = value;
        buffer.Advance(1);
    }

    // What the game itself writes isn't checked.
    public void CheckShooter(SnapshotShooter shooter) { }
    public void CheckCell(int x, int y) { }
    public void CheckBubble(int type, int color) { }
}
