/*
 * Puts a MemoryRecorder in front of another recorder. Reads try the memory first and fill it from
 * the main recorder; writes and deletions go to both. PlayerPrefsCacheRecorder is the same over
 * the preferences.
 */
namespace ZelqModule.Core;

/// <summary>
/// Keeps in memory what was read from or written to another recorder. Changes that go past it stay unseen.
/// </summary>
public class CachingRecorder(IRecorder mainRecorder) : IRecorder
{
    protected MemoryRecorder CacheRecorder { get; } = new();
    protected IRecorder MainRecorder { get; } = mainRecorder;

    public T? Get<T>(string key, T? defaultValue)
    {
        if (CacheRecorder.HasKey(key))
            return CacheRecorder.Get(key, defaultValue);
        // A missing key isn't remembered, so a value that reaches the main recorder later is still
        // found.
        if (!MainRecorder.HasKey(key))
            return defaultValue;

        var value = MainRecorder.Get(key, defaultValue);
        CacheRecorder.Set(key, value);
        return value;
    }

    /// <summary>
    /// The main recorder goes first: if it refuses, the cache keeps its old value and the caller
    /// gets false.
    /// </summary>
    public bool Set<T>(string key, T? value) => MainRecorder.Set(key, value) && CacheRecorder.Set(key, value);

    public bool HasKey(string key) => CacheRecorder.HasKey(key) || MainRecorder.HasKey(key);

    public int DeleteKey(string key)
    {
        CacheRecorder.DeleteKey(key);
        MainRecorder.DeleteKey(key);
        return ZelqConstants.Success;
    }

    public int SaveAll()
    {
        CacheRecorder.SaveAll();
        MainRecorder.SaveAll();
        return ZelqConstants.Success;
    }

    public int DeleteAll()
    {
        CacheRecorder.DeleteAll();
        MainRecorder.DeleteAll();
        return ZelqConstants.Success;
    }
}

public class PlayerPrefsCacheRecorder() : CachingRecorder(new PlayerPrefsRecorder());
