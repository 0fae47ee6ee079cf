/*
 * Stores values of any type in a dictionary and gives them back by the type that the caller asks
 * for. MemoryDocument adds a list of keys and a version that each SaveAll raises by one; neither
 * class writes to a disk.
 */
using System.Globalization;

namespace ZelqModule.Core;

/// <summary>A recorder in memory. An object comes back as the very one that was stored.</summary>
public class MemoryRecorder : IRecorder
{
    protected readonly Dictionary<string, object?> records = [];

    public virtual T? Get<T>(string key, T? defaultValue)
    {
        if (!HasKey(key))
            return defaultValue;

        try
        {
            var value = records[key];
            // A document that went through JSON holds wider numbers than were put in.
            if (defaultValue is int or float)
                value = Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);
            // Other kinds are cast unchanged: a text read with a bool default throws here, and the
            // catch returns the default.
            return (T?)value;
        }
        catch (Exception exception)
        {
            Debugger.Verbose($"MemoryRecorder.Get: Invalid Type: {key}, {exception.Message}");
            return defaultValue;
        }
    }

    public virtual bool Set<T>(string key, T? value)
    {
        records[key] = value;
        return true;
    }

    public virtual bool HasKey(string key) => records.ContainsKey(key);

    public virtual int DeleteKey(string key)
    {
        records.Remove(key);
        return ZelqConstants.Success;
    }

    public virtual int SaveAll() => ZelqConstants.Success;

    public virtual int DeleteAll()
    {
        records.Clear();
        return ZelqConstants.Success;
    }
}

public class MemoryDocument : MemoryRecorder, IDocument
{
    const string versionKey = "MemoryDocument_Version";

    /// <summary>
    /// The version is a record like the others: it shows up in GetKeys, and DeleteAll sets it back
    /// to 0.
    /// </summary>
    public int Version => Get(versionKey, 0);

    /// <summary>
    /// A live view, not a copy; adding a key during a walk through it makes the enumeration throw.
    /// </summary>
    public IEnumerable<string> GetKeys() => records.Keys;

    public override int SaveAll()
    {
        Set(versionKey, Version + 1);
        return ZelqConstants.Success;
    }
}
