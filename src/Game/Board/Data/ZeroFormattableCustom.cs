/*
 * Keeps sixteen members of freely chosen types in public fields and hands them to a writer or
 * reader one after another, from item0 to item15. WriteMembers and ReadMembers have to list the
 * fields in the same order, since nothing but the position of a call ties a value to its field. A
 * record derives from this class with itself as Base, which gives the nested formatter its
 * concrete type.
 */
namespace Orbolo.Data;

/// <summary>The record base for sixteen members, which the level record needs.</summary>
[NonTryCatchable]
public abstract class ZeroFormattableCustom<Base, T0, T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14,
    T15> : AbstractZeroFormattableBase
    where Base : ZeroFormattableCustom<Base, T0, T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15>, new()
{
    /// <summary>
    /// Members of a reference type start as null whatever their declared type says, as default!
    /// only quiets the compiler.
    /// </summary>
    public T0 item0 = default!;
    public T1 item1 = default!;
    public T2 item2 = default!;
    public T3 item3 = default!;
    public T4 item4 = default!;
    public T5 item5 = default!;
    public T6 item6 = default!;
    public T7 item7 = default!;
    public T8 item8 = default!;
    public T9 item9 = default!;
    public T10 item10 = default!;
    public T11 item11 = default!;
    public T12 item12 = default!;
    public T13 item13 = default!;
    public T14 item14 = default!;
    public T15 item15 = default!;

    protected internal override void WriteMembers(ref RecordWriter writer)
    {
        writer.Write(item0);
        writer.Write(item1);
        writer.Write(item2);
        writer.Write(item3);
        writer.Write(item4);
        writer.Write(item5);
        writer.Write(item6);
        writer.Write(item7);
        writer.Write(item8);
        writer.Write(item9);
        writer.Write(item10);
        writer.Write(item11);
        writer.Write(item12);
        writer.Write(item13);
        writer.Write(item14);
        writer.Write(item15);
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
        // Fields go in by ref, so the reader can set them in place. A call moved here has to move
        // in WriteMembers too.
        reader.Read(ref item0);
        reader.Read(ref item1);
        reader.Read(ref item2);
        reader.Read(ref item3);
        reader.Read(ref item4);
        reader.Read(ref item5);
        reader.Read(ref item6);
        reader.Read(ref item7);
        reader.Read(ref item8);
        reader.Read(ref item9);
        reader.Read(ref item10);
        reader.Read(ref item11);
        reader.Read(ref item12);
        reader.Read(ref item13);
        reader.Read(ref item14);
        reader.Read(ref item15);
    }

    public class ZeroFormattableFormatter : RecordFormatter<Base>;
}
