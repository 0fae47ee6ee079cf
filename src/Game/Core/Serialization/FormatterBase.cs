using System.Runtime.CompilerServices;

namespace Orbolo;

/// <summary>
/// Writes and reads values of one type in the system's binary form. A formatter holds no state.
/// Errors reach the caller of the outermost read or write.
/// </summary>
[NonTryCatchable]
public abstract class FormatterBase<T>
{
    static FormatterBase<T>? registered;

    /// <summary>The formatter that members of this type are written with. Record and list types register theirs at start-up.</summary>
    public static FormatterBase<T> Default
    {
        get => registered ??= PrimitiveFormatters.Find<T>();
        set => registered = value;
    }

    /// <summary>The size that every value has, or nothing when it depends on the value.</summary>
    public virtual int? GetLength() => null;

    /// <param name="bytes">Grows as needed, and may end up longer than what was written.</param>
    /// <returns>The number of bytes written.</returns>
    public abstract int Serialize(ref byte[]? bytes, int offset, T value);

    /// <param name="byteSize">The number of bytes after which the next value begins.</param>
    public abstract T Deserialize(byte[] bytes, int offset, ReadTracker tracker, out int byteSize);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int SerializePrimitive<TValue>(ref byte[]? bytes, int offset, TValue value) =>
        FormatterBase<TValue>.Default.Serialize(ref bytes, offset, value);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public TValue DeserializePrimitive<TValue>(byte[] bytes, int offset, ReadTracker tracker, out int byteSize) =>
        FormatterBase<TValue>.Default.Deserialize(bytes, offset, tracker, out byteSize);
}
