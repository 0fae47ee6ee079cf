using System.Runtime.CompilerServices;

namespace Orbolo;

/// <summary>For callers that hold a formatter without knowing its record type.</summary>
public interface IDeserializeFormatter
{
    object Deserialize(byte[] bytes);
    byte[] Serialize(object serializableValue);
}

/// <summary>
/// Writes a record as its length in bytes, then its members. A reader takes a member only while the stored length has
/// bytes left and always goes on after the stored end, so records may grow: missing members keep their defaults,
/// unknown ones are skipped.
/// </summary>
[NonTryCatchable]
public class RecordFormatter<TRecord> : FormatterBase<TRecord>, IDeserializeFormatter
    where TRecord : AbstractZeroFormattableBase, new()
{
    public override int Serialize(ref byte[]? bytes, int offset, TRecord value)
    {
        RuntimeHelpers.EnsureSufficientExecutionStack();
        value.OnPreSerialized();
        BinaryRecord.WriteInt(ref bytes, offset, 0);

        var writer = new RecordWriter(bytes!, offset);
        value.WriteMembers(ref writer);
        value.OnPostSerialized();

        bytes = writer.Bytes;
        BinaryRecord.WriteInt(ref bytes, offset, writer.Size);
        return writer.Size;
    }

    public override TRecord Deserialize(byte[] bytes, int offset, ReadTracker tracker, out int byteSize)
    {
        RuntimeHelpers.EnsureSufficientExecutionStack();
        var record = new TRecord();
        record.OnPreDeserialized();

        byteSize = BinaryRecord.ReadInt(bytes, offset);
        if (byteSize < sizeof(int))
            throw new InvalidDataException($"A record can't have {byteSize} bytes.");
        BinaryRecord.Stored(bytes, offset, byteSize);

        var reader = new RecordReader(bytes, offset, byteSize, tracker);
        record.ReadMembers(ref reader);
        if (reader.Consumed > byteSize)
            tracker.Reread(reader.Consumed - byteSize);

        record.OnPostDeserialized();
        return record;
    }

    public object Deserialize(byte[] bytes) => Deserialize(bytes, 0, new ReadTracker(bytes.Length), out _);

    public byte[] Serialize(object serializableValue)
    {
        byte[]? bytes = null;
        var size = Serialize(ref bytes, 0, (TRecord)serializableValue);
        Array.Resize(ref bytes, size);
        return bytes;
    }
}

/// <summary>Puts the members of one record behind each other.</summary>
[NonTryCatchable]
public ref struct RecordWriter(byte[] bytes, int offset)
{
    byte[]? bytes = bytes;

    public readonly byte[]? Bytes => bytes;

    /// <summary>Bytes written so far, the record's own length included.</summary>
    public int Size { get; private set; } = sizeof(int);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Write<T>(T member)
    {
        // Most members are whole numbers; for them the compiler leaves nothing but this line.
        if (typeof(T) == typeof(int))
        {
            BinaryRecord.WriteInt(ref bytes, offset + Size, Unsafe.As<T, int>(ref member));
            Size += sizeof(int);
        }
        else
            Size += FormatterBase<T>.Default.Serialize(ref bytes, offset + Size, member);
    }
}

/// <summary>Takes the members of one record, as far as its stored length has any.</summary>
[NonTryCatchable]
public ref struct RecordReader(byte[] bytes, int offset, int storedSize, ReadTracker tracker)
{
    public int Consumed { get; private set; } = sizeof(int);

    /// <summary>Leaves the member as the constructor set it when the record has ended.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Read<T>(ref T member)
    {
        if (Consumed >= storedSize)
            return;

        if (typeof(T) == typeof(int))
        {
            Unsafe.As<T, int>(ref member) = BinaryRecord.ReadInt(bytes, offset + Consumed);
            Consumed += sizeof(int);
            return;
        }

        member = FormatterBase<T>.Default.Deserialize(bytes, offset + Consumed, tracker, out var size);
        Consumed += size;
    }
}
