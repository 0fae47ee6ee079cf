/*
 * Holds the members of a record as typed fields and passes them to the writer and reader in a
 * fixed order. RecordFormatter calls WriteMembers or ReadMembers on the record; each class lets
 * its base go first and then handles its own field, so the members run from item0 upwards. Neither
 * names nor types are stored, which makes this order, together with the member types, the whole
 * format. A new member therefore belongs at the end, and both methods of a class have to keep the
 * same order.
 */
namespace Orbolo;

// One class for each number of members, each with one member more than the one before. A record derives from it with
// itself as the first type argument and gives the members names through properties over the fields.

[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0> : AbstractZeroFormattableBase
    where Base : AbstractZeroFormattableBase, new()
{
    /// <summary>
    /// The constructor of a record may put another default here. RecordFormatter runs it before
    /// reading, so that value remains when the stored record has no such member.
    /// </summary>
    public T0 item0 = default!;

    /// <summary>
    /// The writer is a struct that counts its bytes and holds the buffer, so it goes by ref through
    /// all the classes; with a copy, the next member would be written over this one.
    /// </summary>
    protected internal override void WriteMembers(ref RecordWriter writer) => writer.Write(item0);
    /// <summary>
    /// The reader assigns through the ref, which needs a field; a property over it couldn't be
    /// passed.
    /// </summary>
    protected internal override void ReadMembers(ref RecordReader reader) => reader.Read(ref item0);

    /// <summary>
    /// Derived classes inherit this name, so it can be reached through the record's own type. It
    /// also serves records with more members, because RecordFormatter calls the virtual methods of
    /// Base.
    /// </summary>
    public class ZeroFormattableFormatter : RecordFormatter<Base>;
}

[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0, T1> : ZeroFormattableBase<Base, T0>
    where Base : AbstractZeroFormattableBase, new()
{
    public T1 item1 = default!;

    protected internal override void WriteMembers(ref RecordWriter writer)
    {
        // Without this call item0 would be missing from the bytes, and item1 would be read back in
        // its place.
        base.WriteMembers(ref writer);
        writer.Write(item1);
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
        base.ReadMembers(ref reader);
        // When the stored record ends before this member, Read returns without touching it. With
        // two ints, item1 is at bytes 8 to 11 of the record, after the length and item0.
        reader.Read(ref item1);
    }
}

[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0, T1, T2> : ZeroFormattableBase<Base, T0, T1>
    where Base : AbstractZeroFormattableBase, new()
{
    public T2 item2 = default!;

    protected internal override void WriteMembers(ref RecordWriter writer)
    {
        base.WriteMembers(ref writer);
        writer.Write(item2);
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
        // Consumed moves on with each member read here, and that is how item2 finds its place. If
        // an older record stored only two ints, its length is 12 and Consumed is 12 after item1,
        // so item2 keeps its default.
        base.ReadMembers(ref reader);
        reader.Read(ref item2);
    }
}

[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0, T1, T2, T3> : ZeroFormattableBase<Base, T0, T1, T2>
    where Base : AbstractZeroFormattableBase, new()
{
    public T3 item3 = default!;

    protected internal override void WriteMembers(ref RecordWriter writer)
    {
        base.WriteMembers(ref writer);
        writer.Write(item3);
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
        base.ReadMembers(ref reader);
        reader.Read(ref item3);
    }
}

[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0, T1, T2, T3, T4> : ZeroFormattableBase<Base, T0, T1, T2, T3>
    where Base : AbstractZeroFormattableBase, new()
{
    /// <summary>
    /// Changing the type of a member breaks stored records: if an int became a bool, the read would
    /// take 1 byte instead of 4, and the members after it would start 3 bytes too early.
    /// </summary>
    public T4 item4 = default!;

    protected internal override void WriteMembers(ref RecordWriter writer)
    {
        base.WriteMembers(ref writer);
        writer.Write(item4);
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
        base.ReadMembers(ref reader);
        reader.Read(ref item4);
    }
}

[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0, T1, T2, T3, T4, T5> : ZeroFormattableBase<Base, T0, T1, T2, T3, T4>
    where Base : AbstractZeroFormattableBase, new()
{
    public T5 item5 = default!;

    protected internal override void WriteMembers(ref RecordWriter writer)
    {
        base.WriteMembers(ref writer);
        writer.Write(item5);
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
        base.ReadMembers(ref reader);
        reader.Read(ref item5);
    }
}

[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0, T1, T2, T3, T4, T5, T6> : ZeroFormattableBase<Base, T0, T1, T2, T3, T4, T5>
    where Base : AbstractZeroFormattableBase, new()
{
    /// <summary>
    /// For a reference type the default is null, and the member's formatter has to be able to write
    /// that; StringFormatter does so with a count of -1.
    /// </summary>
    public T6 item6 = default!;

    protected internal override void WriteMembers(ref RecordWriter writer)
    {
        base.WriteMembers(ref writer);
        writer.Write(item6);
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
        base.ReadMembers(ref reader);
        reader.Read(ref item6);
    }
}

[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0, T1, T2, T3, T4, T5, T6, T7> : ZeroFormattableBase<Base, T0, T1, T2, T3, T4, T5, T6>
    where Base : AbstractZeroFormattableBase, new()
{
    public T7 item7 = default!;

    protected internal override void WriteMembers(ref RecordWriter writer)
    {
        base.WriteMembers(ref writer);
        writer.Write(item7);
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
        base.ReadMembers(ref reader);
        reader.Read(ref item7);
    }
}

[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0, T1, T2, T3, T4, T5, T6, T7, T8> : ZeroFormattableBase<Base,
    T0, T1, T2, T3, T4, T5, T6, T7>
    where Base : AbstractZeroFormattableBase, new()
{
    public T8 item8 = default!;

    protected internal override void WriteMembers(ref RecordWriter writer)
    {
        base.WriteMembers(ref writer);
        writer.Write(item8);
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
        base.ReadMembers(ref reader);
        reader.Read(ref item8);
    }
}

/// <summary>
/// A write goes down through nine base calls to item0 and stores the members on the way back up.
/// Ten int members make a record of 4 + 10 * 4 = 44 bytes, with item9 in the last four.
/// </summary>
[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0, T1, T2, T3, T4, T5, T6, T7, T8, T9> : ZeroFormattableBase<Base,
    T0, T1, T2, T3, T4, T5, T6, T7, T8>
    where Base : AbstractZeroFormattableBase, new()
{
    public T9 item9 = default!;

    protected internal override void WriteMembers(ref RecordWriter writer)
    {
        base.WriteMembers(ref writer);
        writer.Write(item9);
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
        base.ReadMembers(ref reader);
        reader.Read(ref item9);
    }
}
