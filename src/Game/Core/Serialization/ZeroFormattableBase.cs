namespace Orbolo;

// One class for each number of members. A record derives from it with itself as the first type argument and gives
// the members names through properties over the fields.

[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0> : AbstractZeroFormattableBase
    where Base : ZeroFormattableBase<Base, T0>, new()
{
    public T0 item0 = default!;

    protected internal override void WriteMembers(ref RecordWriter writer)
    {
        writer.Write(item0);
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
        reader.Read(ref item0);
    }

    public class ZeroFormattableFormatter : RecordFormatter<Base>;
}

[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0, T1> : AbstractZeroFormattableBase
    where Base : ZeroFormattableBase<Base, T0, T1>, new()
{
    public T0 item0 = default!;
    public T1 item1 = default!;

    protected internal override void WriteMembers(ref RecordWriter writer)
    {
        writer.Write(item0);
        writer.Write(item1);
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
        reader.Read(ref item0);
        reader.Read(ref item1);
    }

    public class ZeroFormattableFormatter : RecordFormatter<Base>;
}

[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0, T1, T2> : AbstractZeroFormattableBase
    where Base : ZeroFormattableBase<Base, T0, T1, T2>, new()
{
    public T0 item0 = default!;
    public T1 item1 = default!;
    public T2 item2 = default!;

    protected internal override void WriteMembers(ref RecordWriter writer)
    {
        writer.Write(item0);
        writer.Write(item1);
        writer.Write(item2);
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
        reader.Read(ref item0);
        reader.Read(ref item1);
        reader.Read(ref item2);
    }

    public class ZeroFormattableFormatter : RecordFormatter<Base>;
}

[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0, T1, T2, T3> : AbstractZeroFormattableBase
    where Base : ZeroFormattableBase<Base, T0, T1, T2, T3>, new()
{
    public T0 item0 = default!;
    public T1 item1 = default!;
    public T2 item2 = default!;
    public T3 item3 = default!;

    protected internal override void WriteMembers(ref RecordWriter writer)
    {
        writer.Write(item0);
        writer.Write(item1);
        writer.Write(item2);
        writer.Write(item3);
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
        reader.Read(ref item0);
        reader.Read(ref item1);
        reader.Read(ref item2);
        reader.Read(ref item3);
    }

    public class ZeroFormattableFormatter : RecordFormatter<Base>;
}

[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0, T1, T2, T3, T4> : AbstractZeroFormattableBase
    where Base : ZeroFormattableBase<Base, T0, T1, T2, T3, T4>, new()
{
    public T0 item0 = default!;
    public T1 item1 = default!;
    public T2 item2 = default!;
    public T3 item3 = default!;
    public T4 item4 = default!;

    protected internal override void WriteMembers(ref RecordWriter writer)
    {
        writer.Write(item0);
        writer.Write(item1);
        writer.Write(item2);
        writer.Write(item3);
        writer.Write(item4);
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
        reader.Read(ref item0);
        reader.Read(ref item1);
        reader.Read(ref item2);
        reader.Read(ref item3);
        reader.Read(ref item4);
    }

    public class ZeroFormattableFormatter : RecordFormatter<Base>;
}

[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0, T1, T2, T3, T4, T5> : AbstractZeroFormattableBase
    where Base : ZeroFormattableBase<Base, T0, T1, T2, T3, T4, T5>, new()
{
    public T0 item0 = default!;
    public T1 item1 = default!;
    public T2 item2 = default!;
    public T3 item3 = default!;
    public T4 item4 = default!;
    public T5 item5 = default!;

    protected internal override void WriteMembers(ref RecordWriter writer)
    {
        writer.Write(item0);
        writer.Write(item1);
        writer.Write(item2);
        writer.Write(item3);
        writer.Write(item4);
        writer.Write(item5);
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
        reader.Read(ref item0);
        reader.Read(ref item1);
        reader.Read(ref item2);
        reader.Read(ref item3);
        reader.Read(ref item4);
        reader.Read(ref item5);
    }

    public class ZeroFormattableFormatter : RecordFormatter<Base>;
}

[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0, T1, T2, T3, T4, T5, T6> : AbstractZeroFormattableBase
    where Base : ZeroFormattableBase<Base, T0, T1, T2, T3, T4, T5, T6>, new()
{
    public T0 item0 = default!;
    public T1 item1 = default!;
    public T2 item2 = default!;
    public T3 item3 = default!;
    public T4 item4 = default!;
    public T5 item5 = default!;
    public T6 item6 = default!;

    protected internal override void WriteMembers(ref RecordWriter writer)
    {
        writer.Write(item0);
        writer.Write(item1);
        writer.Write(item2);
        writer.Write(item3);
        writer.Write(item4);
        writer.Write(item5);
        writer.Write(item6);
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
        reader.Read(ref item0);
        reader.Read(ref item1);
        reader.Read(ref item2);
        reader.Read(ref item3);
        reader.Read(ref item4);
        reader.Read(ref item5);
        reader.Read(ref item6);
    }

    public class ZeroFormattableFormatter : RecordFormatter<Base>;
}

[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0, T1, T2, T3, T4, T5, T6, T7> : AbstractZeroFormattableBase
    where Base : ZeroFormattableBase<Base, T0, T1, T2, T3, T4, T5, T6, T7>, new()
{
    public T0 item0 = default!;
    public T1 item1 = default!;
    public T2 item2 = default!;
    public T3 item3 = default!;
    public T4 item4 = default!;
    public T5 item5 = default!;
    public T6 item6 = default!;
    public T7 item7 = default!;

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
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
        reader.Read(ref item0);
        reader.Read(ref item1);
        reader.Read(ref item2);
        reader.Read(ref item3);
        reader.Read(ref item4);
        reader.Read(ref item5);
        reader.Read(ref item6);
        reader.Read(ref item7);
    }

    public class ZeroFormattableFormatter : RecordFormatter<Base>;
}

[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0, T1, T2, T3, T4, T5, T6, T7, T8> : AbstractZeroFormattableBase
    where Base : ZeroFormattableBase<Base, T0, T1, T2, T3, T4, T5, T6, T7, T8>, new()
{
    public T0 item0 = default!;
    public T1 item1 = default!;
    public T2 item2 = default!;
    public T3 item3 = default!;
    public T4 item4 = default!;
    public T5 item5 = default!;
    public T6 item6 = default!;
    public T7 item7 = default!;
    public T8 item8 = default!;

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
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
        reader.Read(ref item0);
        reader.Read(ref item1);
        reader.Read(ref item2);
        reader.Read(ref item3);
        reader.Read(ref item4);
        reader.Read(ref item5);
        reader.Read(ref item6);
        reader.Read(ref item7);
        reader.Read(ref item8);
    }

    public class ZeroFormattableFormatter : RecordFormatter<Base>;
}

[NonTryCatchable]
public abstract class ZeroFormattableBase<Base, T0, T1, T2, T3, T4, T5, T6, T7, T8, T9> : AbstractZeroFormattableBase
    where Base : ZeroFormattableBase<Base, T0, T1, T2, T3, T4, T5, T6, T7, T8, T9>, new()
{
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
    }

    protected internal override void ReadMembers(ref RecordReader reader)
    {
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
    }

    public class ZeroFormattableFormatter : RecordFormatter<Base>;
}
