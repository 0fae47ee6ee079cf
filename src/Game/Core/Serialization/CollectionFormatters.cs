namespace Orbolo;

/// <summary>An element count, then the elements. An absent list is written as an empty one and never read back as absent.</summary>
[NonTryCatchable]
public class ListFormatter<T> : FormatterBase<List<T>>
{
    public override int Serialize(ref byte[]? bytes, int offset, List<T>? value)
    {
        var element = FormatterBase<T>.Default;
        BinaryRecord.WriteInt(ref bytes, offset, value?.Count ?? 0);
        var position = offset + sizeof(int);
        for (var i = 0; i < value?.Count; i++)
            position += element.Serialize(ref bytes, position, value[i]);
        return position - offset;
    }

    public override List<T> Deserialize(byte[] bytes, int offset, ReadTracker tracker, out int byteSize)
    {
        var element = FormatterBase<T>.Default;
        var count = CollectionCount.Read(bytes, offset, element.GetLength());
        var position = offset + sizeof(int);
        var list = new List<T>(count);
        for (; count > 0; count--)
        {
            list.Add(element.Deserialize(bytes, position, tracker, out var size));
            position += size;
        }
        byteSize = position - offset;
        return list;
    }
}

/// <summary>An entry count, then key and value of each entry.</summary>
[NonTryCatchable]
public class DictionaryFormatter<T, V> : FormatterBase<Dictionary<T, V>> where T : notnull
{
    public override int Serialize(ref byte[]? bytes, int offset, Dictionary<T, V>? value)
    {
        BinaryRecord.WriteInt(ref bytes, offset, value?.Count ?? 0);
        var position = offset + sizeof(int);
        foreach (var (key, item) in value ?? [])
        {
            position += SerializePrimitive(ref bytes, position, key);
            position += SerializePrimitive(ref bytes, position, item);
        }
        return position - offset;
    }

    public override Dictionary<T, V> Deserialize(byte[] bytes, int offset, ReadTracker tracker, out int byteSize)
    {
        var count = CollectionCount.Read(bytes, offset, FormatterBase<T>.Default.GetLength());
        var position = offset + sizeof(int);
        var map = new Dictionary<T, V>();
        for (; count > 0; count--)
        {
            var key = DeserializePrimitive<T>(bytes, position, tracker, out var keySize);
            map.Add(key, DeserializePrimitive<V>(bytes, position + keySize, tracker, out var valueSize));
            position += keySize + valueSize;
        }
        byteSize = position - offset;
        return map;
    }
}

[NonTryCatchable]
static class CollectionCount
{
    /// <summary>
    /// A negative count is an empty collection; one that the rest of the data can't hold is refused before anything is made.
    /// </summary>
    public static int Read(byte[] bytes, int offset, int? elementSize)
    {
        var count = Math.Max(0, BinaryRecord.ReadInt(bytes, offset));
        // Everything without a fixed size begins with a length or a count.
        var room = (bytes.Length - offset - sizeof(int)) / (elementSize ?? sizeof(int));
        return count <= room ? count : throw new InvalidDataException($"The data hold no {count} elements.");
    }
}
