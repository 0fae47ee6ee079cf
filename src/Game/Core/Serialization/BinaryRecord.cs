using System.Buffers.Binary;
using System.Runtime.CompilerServices;

namespace Orbolo;

/// <summary>The binary serialiser: whole values to byte arrays and back, and the steps that formatters share.</summary>
[NonTryCatchable]
public static class BinaryRecord
{
    const int LargestKeptBuffer = 1 << 20;

    [ThreadStatic] static byte[]? keptBuffer;

    public static byte[] Serialize<T>(T value)
    {
        // Taken while in use, since a record's hooks may serialise too.
        var bytes = keptBuffer;
        keptBuffer = null;

        var size = FormatterBase<T>.Default.Serialize(ref bytes, 0, value);
        var result = bytes.AsSpan(0, size).ToArray();

        if (bytes!.Length <= LargestKeptBuffer)
            keptBuffer = bytes;
        return result;
    }

    public static T Deserialize<T>(byte[] bytes) =>
        FormatterBase<T>.Default.Deserialize(bytes, 0, new ReadTracker(bytes.Length), out _);

    /// <summary>The place for <paramref name="count"/> bytes at the offset; the buffer grows when they don't fit.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static Span<byte> Room(ref byte[]? bytes, int offset, int count)
    {
        if (bytes is null || bytes.Length - offset < count)
            Grow(ref bytes, checked(offset + count));
        return bytes.AsSpan(offset, count);
    }

    static void Grow(ref byte[]? bytes, int needed)
    {
        var doubled = (int)Math.Min(Array.MaxLength, 2L * (bytes?.Length ?? 0));
        Array.Resize(ref bytes, Math.Max(Math.Max(needed, doubled), 256));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static void WriteInt(ref byte[]? bytes, int offset, int value) =>
        BinaryPrimitives.WriteInt32LittleEndian(Room(ref bytes, offset, sizeof(int)), value);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static int ReadInt(byte[] bytes, int offset) =>
        BinaryPrimitives.ReadInt32LittleEndian(Stored(bytes, offset, sizeof(int)));

    /// <summary>The stored bytes; fails when they run past the end of the data.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static ReadOnlySpan<byte> Stored(byte[] bytes, int offset, int count)
    {
        if ((uint)offset > (uint)bytes.Length || (uint)count > (uint)(bytes.Length - offset))
            throw PastTheEnd(offset, count, bytes.Length);
        return new ReadOnlySpan<byte>(bytes, offset, count);
    }

    static InvalidDataException PastTheEnd(int offset, int count, int length) =>
        new($"The data end at byte {length}, but {count} bytes are expected at {offset}.");
}
