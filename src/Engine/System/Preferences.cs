using System.Text;

namespace Orbolo.Engine;

/// <summary>
/// Small facts kept from run to run: whole numbers, decimals and texts by key. A change is visible at once and on the
/// disk after <see cref="Save"/>, which also runs when the game is paused or quit. The file before the last one is kept
/// and serves when the newest is damaged.
/// </summary>
public static class Preferences
{
    const int Mark = 0x4F424C31;
    static readonly Dictionary<string, object> entries = [];
    static bool isChanged;

    static string FilePath => Storage.PathOf("preferences");

    public static int GetInt(string key, int fallback = 0) => entries.TryGetValue(key, out var value) && value is int number ? number : fallback;

    public static float GetFloat(string key, float fallback = 0) => entries.TryGetValue(key, out var value) && value is float number ? number : fallback;

    public static string GetText(string key, string fallback = "") => entries.TryGetValue(key, out var value) && value is string text ? text : fallback;

    public static void SetInt(string key, int value) => Set(key, value);

    public static void SetFloat(string key, float value) => Set(key, value);

    public static void SetText(string key, string value) => Set(key, value);

    public static bool Has(string key) => entries.ContainsKey(key);

    public static void Delete(string key) => isChanged |= entries.Remove(key);

    public static void DeleteAll()
    {
        isChanged |= entries.Count > 0;
        entries.Clear();
    }

    static void Set(string key, object value)
    {
        if (entries.TryGetValue(key, out var old) && old.Equals(value)) return;
        entries[key] = value;
        isChanged = true;
    }

    /// <summary>Puts every change on the disk. False when that failed; the changes are tried again with the next call.</summary>
    public static bool Save()
    {
        if (!isChanged) return true;
        var bytes = Write();
        if (Storage.Read(FilePath) is { } old && Read(old) is not null) Storage.Write(FilePath + ".old", old);
        if (!Storage.Write(FilePath, bytes)) return false;
        isChanged = false;
        return true;
    }

    internal static void Load()
    {
        entries.Clear();
        isChanged = false;
        var newest = Storage.Read(FilePath);
        var found = newest is null ? null : Read(newest);
        if (found is null && Storage.Read(FilePath + ".old") is { } older && (found = Read(older)) is not null)
            EngineLog.Warning("The saved preferences are damaged; the copy before them serves.");
        else if (found is null && newest is not null)
            EngineLog.Error("The saved preferences are damaged and there is no copy; the game starts anew.");
        foreach (var (key, value) in found ?? []) entries[key] = value;
    }

    static byte[] Write()
    {
        var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream, Encoding.UTF8);
        writer.Write(Mark);
        writer.Write(entries.Count);
        foreach (var (key, value) in entries)
        {
            writer.Write(key);
            switch (value)
            {
                case int number: writer.Write((byte)0); writer.Write(number); break;
                case float number: writer.Write((byte)1); writer.Write(number); break;
                case string text: writer.Write((byte)2); writer.Write(text); break;
            }
        }
        writer.Write(Checksum(stream.GetBuffer().AsSpan(0, (int)stream.Length)));
        return stream.ToArray();
    }

    static Dictionary<string, object>? Read(byte[] bytes)
    {
        if (bytes.Length < 12 || Checksum(bytes.AsSpan(..^4)) != BitConverter.ToUInt32(bytes.AsSpan(^4..))) return null;
        try
        {
            using var reader = new BinaryReader(new MemoryStream(bytes, 0, bytes.Length - 4), Encoding.UTF8);
            if (reader.ReadInt32() != Mark) return null;
            var count = reader.ReadInt32();
            var found = new Dictionary<string, object>();
            for (var i = 0; i < count; i++)
            {
                var key = reader.ReadString();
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
        foreach (var b in bytes) sum = (sum ^ b) * 16777619;
        return sum;
    }
}
