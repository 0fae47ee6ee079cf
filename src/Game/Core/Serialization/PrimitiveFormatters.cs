/*
 * Turns ints, floats, bools, texts, int arrays and int-based enumerations into bytes and back.
 * Find picks the formatter for a type; a formatter writes at the offset it is given and returns
 * the bytes it used, then reads the same layout back and reports the size through byteSize.
 * RecordWriter and RecordReader add up these sizes to find where the next member starts, so both
 * directions have to agree to the byte. The buffer goes by ref because it may still be null when
 * writing starts. The tracker stays unused here, since none of these values holds a nested record.
 */
using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Orbolo;

/// <summary>The types that the serialiser knows by itself.</summary>
[NonTryCatchable]
static class PrimitiveFormatters
{
    /// <summary>
    /// The cast goes through object because the compiler can't know that T is int in the arm that
    /// makes an IntFormatter. An enumeration passes only when it is based on int; one based on byte
    /// ends in the exception, and so does a type such as long.
    /// </summary>
    public static FormatterBase<T> Find<T>() => (FormatterBase<T>)(object)(typeof(T) switch
    {
        var type when type == typeof(int) => new IntFormatter(),
        var type when type == typeof(float) => new FloatFormatter(),
        var type when type == typeof(bool) => new BoolFormatter(),
        var type when type == typeof(string) => new StringFormatter(),
        var type when type == typeof(int[]) => new IntArrayFormatter(),
        { IsEnum: true } type when type.GetEnumUnderlyingType() == typeof(int) => new EnumFormatter<T>(),
        var type => throw new NotSupportedException($"No formatter is registered for {type}."),
    });
}

[NonTryCatchable]
sealed class IntFormatter : FormatterBase<int>
{
    public override int? GetLength() => sizeof(int);

    /// <summary>
    /// RecordWriter and RecordReader handle int members themselves and don't come here, so a change
    /// to this layout has to be made there as well.
    /// </summary>
    public override int Serialize(ref byte[]? bytes, int offset, int value)
    {
        BinaryRecord.WriteInt(ref bytes, offset, value);
        return sizeof(int);
    }

    public override int Deserialize(byte[] bytes, int offset, ReadTracker tracker, out int byteSize)
    {
        byteSize = sizeof(int);
        return BinaryRecord.ReadInt(bytes, offset);
    }
}

/// <summary>Enumerations are stored as their numbers.</summary>
[NonTryCatchable]
sealed class EnumFormatter<T> : FormatterBase<T>
{
    public override int? GetLength() => sizeof(int);

    public override int Serialize(ref byte[]? bytes, int offset, T value)
    {
        // Takes the four bytes of the value as an int without boxing it. This works only because
        // Find admits no enumeration of another size; a narrower one would be read past its end.
        BinaryRecord.WriteInt(ref bytes, offset, Unsafe.As<T, int>(ref value));
        return sizeof(int);
    }

    public override T Deserialize(byte[] bytes, int offset, ReadTracker tracker, out int byteSize)
    {
        byteSize = sizeof(int);
        var number = BinaryRecord.ReadInt(bytes, offset);
        // A number for which the enumeration has no name comes back unchanged, without an
        // exception.
        return Unsafe.As<int, T>(ref number);
    }
}

[NonTryCatchable]
sealed class FloatFormatter : FormatterBase<float>
{
    public override int? GetLength() => sizeof(float);

    public override int Serialize(ref byte[]? bytes, int offset, float value)
    {
        BinaryPrimitives.WriteSingleLittleEndian(BinaryRecord.Room(ref bytes, offset, sizeof(float)), value);
        return sizeof(float);
    }

    public override float Deserialize(byte[] bytes, int offset, ReadTracker tracker, out int byteSize)
    {
        byteSize = sizeof(float);
        return BinaryPrimitives.ReadSingleLittleEndian(BinaryRecord.Stored(bytes, offset, sizeof(float)));
    }
}

[NonTryCatchable]
sealed class BoolFormatter : FormatterBase<bool>
{
    public override int? GetLength() => 1;

    public override int Serialize(ref byte[]? bytes, int offset, bool value)
    {
        BinaryRecord.Room(ref bytes, offset, 1)[0] = value ? (byte)1 : (byte)0;
        return 1;
    }

    public override bool Deserialize(byte[] bytes, int offset, ReadTracker tracker, out int byteSize)
    {
        byteSize = 1;
        // Writing stores only 0 or 1, but a read takes every byte other than 0 as true.
        return BinaryRecord.Stored(bytes, offset, 1)[0] != 0;
    }
}

/// <summary>A byte count and UTF-8; a count of -1 is an absent text.</summary>
[NonTryCatchable]
sealed class StringFormatter : FormatterBase<string?>
{
    public override int Serialize(ref byte[]? bytes, int offset, string? value)
    {
        // Counts bytes, not characters: "né" has two characters but a count of 3, so the method
        // returns 4 + 3 = 7.
        var count = value is null ? -1 : Encoding.UTF8.GetByteCount(value);
        BinaryRecord.WriteInt(ref bytes, offset, count);
        // Null (-1) and the empty text (0) are complete with the count, which is all that tells
        // them apart on reading.
        if (count <= 0)
            return sizeof(int);

        Encoding.UTF8.GetBytes(value, BinaryRecord.Room(ref bytes, offset + sizeof(int), count));
        return sizeof(int) + count;
    }

    public override string? Deserialize(byte[] bytes, int offset, ReadTracker tracker, out int byteSize)
    {
        var count = BinaryRecord.ReadInt(bytes, offset);
        byteSize = sizeof(int);
        if (count == -1)
            return null;

        var text = Encoding.UTF8.GetString(BinaryRecord.Stored(bytes, offset + sizeof(int), count));
        byteSize += count;
        return text;
    }
}

/// <summary>
/// An element count and the elements, copied as one block (every machine that .NET 10 runs the game on is little-endian);
/// a count of -1 is an absent array.
/// </summary>
[NonTryCatchable]
sealed class IntArrayFormatter : FormatterBase<int[]?>
{
    /// <summary>
    /// Bounds what a read accepts: 67,108,864 / 4 = 16,777,216 elements.
    /// </summary>
    const int LargestByteSize = 67_108_864;

    public override int Serialize(ref byte[]? bytes, int offset, int[]? value)
    {
        BinaryRecord.WriteInt(ref bytes, offset, value?.Length ?? -1);
        if (value is null)
            return sizeof(int);

        // Above 536,870,911 elements the byte size no longer fits an int, and this throws an
        // OverflowException instead of wrapping round. For three elements it is 12, and the method
        // returns 16.
        var size = checked(value.Length * sizeof(int));
        MemoryMarshal.AsBytes(value.AsSpan()).CopyTo(BinaryRecord.Room(ref bytes, offset + sizeof(int), size));
        return sizeof(int) + size;
    }

    public override int[]? Deserialize(byte[] bytes, int offset, ReadTracker tracker, out int byteSize)
    {
        var count = BinaryRecord.ReadInt(bytes, offset);
        byteSize = sizeof(int);
        if (count == -1)
            return null;
        // Has to come before the multiplications below, which can't overflow once the count is
        // within the limit. It also turns away negative counts other than -1.
        if (count is < 0 or > LargestByteSize / sizeof(int))
            throw new InvalidDataException($"An array can't have {count} elements.");

        var stored = MemoryMarshal.Cast<byte, int>(BinaryRecord.Stored(bytes, offset + sizeof(int), count * sizeof(int)));
        byteSize += count * sizeof(int);
        // The cast only views the input's bytes; the copy gives the caller an array that doesn't
        // change with them.
        return stored.ToArray();
    }
}
