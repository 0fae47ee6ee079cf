/*
 * Keeps the preferences on disk as one block of bytes that ends in a checksum. Write leaves a copy
 * of the entries in a single slot and queues Finish on a worker; Finish empties the slot under the
 * disk lock, encodes the copy and passes it to Storage. Read takes the newest file that decodes,
 * else the older one, and notes in isWhole whether the newest may later be kept as the older.
 */
using System.Text;

namespace Orbolo.Engine;

/// <summary>Where the preferences lie. The file before the last one is kept and serves when the newest is damaged.</summary>
static class PreferencesFile
{
    const int Mark = 0x4F424C31;
    static readonly Lock disk = new();

    // Only the newest are written when several wait.
    static Dictionary<string, object>? waiting;
    /// <summary>
    /// True once the file at FilePath has decoded or been written in full. Until then a write
    /// leaves the older copy alone, so a damaged file can't replace it.
    /// </summary>
    static bool isWhole;
    static int lastLength;

    static string FilePath => Storage.PathOf("preferences");

    static string OlderPath => FilePath + ".old";

    /// <summary>The last try to write failed.</summary>
    internal static bool HasFailed { get; private set; }

    /// <summary>A disk can take many frames, so a worker gets a copy and waits for it.</summary>
    internal static void Write(Dictionary<string, object> entries)
    {
        // Replaces a copy not yet taken; nothing is lost, as each copy holds all entries.
        Volatile.Write(ref waiting, new(entries));
        Workers.Run(Finish);
    }

    /// <summary>Writes what waits, after what is being written.</summary>
    internal static void Finish()
    {
        lock (disk)
        {
            // After two quick writes the first Finish may take the newer copy, and the second then
            // finds null.
            if (Interlocked.Exchange(ref waiting, null) is not { } entries)
                return;
            HasFailed = !Storage.Write(FilePath, Encode(entries), isWhole ? OlderPath : null);
            isWhole |= !HasFailed;
        }
    }

    /// <summary>
    /// Has to follow the write of the emptied entries, because that write may move the former file
    /// to this path.
    /// </summary>
    internal static void DeleteOlder()
    {
        lock (disk)
            File.Delete(OlderPath);
    }

    internal static Dictionary<string, object> Read()
    {
        HasFailed = false;
        var newest = Storage.Read(FilePath);
        var found = newest is null ? null : Decode(newest);
        isWhole = found is not null;
        if (found is not null)
            return found;
        if (Storage.Read(OlderPath) is { } older && Decode(older) is { } before)
        {
            EngineLog.Warning("The saved preferences are missing or damaged; the copy before them serves.");
            return before;
        }
        // With no newest file either, as on a first run, starting empty is no error.
        if (newest is not null)
            EngineLog.Error("The saved preferences are damaged and there is no copy; the game starts anew.");
        return [];
    }

    static byte[] Encode(Dictionary<string, object> entries)
    {
        const int Room = 4096; // for what has grown since
        var stream = new MemoryStream(lastLength + Room);
        using var writer = new BinaryWriter(stream, Encoding.UTF8);
        writer.Write(Mark);
        writer.Write(entries.Count);
        foreach (var (key, value) in entries)
        {
            writer.Write(key);
            switch (value)
            {
                case int number:
                    writer.Write((byte)0);
                    writer.Write(number);
                    break;
                case float number:
                    writer.Write((byte)1);
                    writer.Write(number);
                    break;
                case string text:
                    writer.Write((byte)2);
                    writer.Write(text);
                    break;
            }
        }
        // The buffer is longer than what was written, so it is cut to the stream's length.
        writer.Write(Checksum(stream.GetBuffer().AsSpan(0, (int)stream.Length)));
        lastLength = (int)stream.Length;
        return stream.ToArray();
    }

    static Dictionary<string, object>? Decode(byte[] bytes)
    {
        // No entries still make 12 bytes: mark, count and checksum, 4 each.
        if (bytes.Length < 12 || Checksum(bytes.AsSpan(..^4)) != BitConverter.ToUInt32(bytes.AsSpan(^4..)))
            return null;
        try
        {
            using var reader = new BinaryReader(new MemoryStream(bytes, 0, bytes.Length - 4), Encoding.UTF8);
            if (reader.ReadInt32() != Mark)
                return null;
            var count = reader.ReadInt32();
            var found = new Dictionary<string, object>();
            for (var i = 0; i < count; i++)
            {
                var key = reader.ReadString();
                // The string arm leaves the switch no common type, so an int stays a boxed int, as
                // GetInt expects, and isn't widened to float.
                found[key] = reader.ReadByte() switch { 0 => reader.ReadInt32(), 1 => reader.ReadSingle(), _ => reader.ReadString() };
            }
            return found;
        }
        catch (Exception exception) when (exception is IOException or FormatException or ArgumentException) { return null; }
    }

    static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        // FNV-1a
        var sum = 2166136261u;
        foreach (var b in bytes)
            sum = (sum ^ b) * 16777619;
        return sum;
    }
}
