/*
 * Wraps single preference keys in small typed objects, so that callers needn't repeat the key. The
 * wrappers hold no value of their own: reads and writes go to PlayerPrefsCacher, which keeps
 * values in memory and writes each change through to the store. Dates travel as text.
 */
using System.Runtime.CompilerServices;

namespace ZelqModule.Utility;

// One key each of PlayerPrefsCacher. Two of them with the same key share the value in memory.

public class CachedIntPlayerPrefs(string key)
{
    /// <summary>
    /// The first default asked for sticks: if the key is missing, Get(5) followed by Get(7) gives 5
    /// both times, until Set or a clearing of the cache.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public int Get(int defaultValue = 0) => PlayerPrefsCacher.GetInt(key, defaultValue);

    public int Set(int value)
    {
        PlayerPrefsCacher.SetInt(key, value);
        return ZelqConstants.Success;
    }
}

public class CachedFloatPlayerPrefs(string key)
{
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Get(float defaultValue = 0f) => PlayerPrefsCacher.GetFloat(key, defaultValue);

    public int Set(float value)
    {
        PlayerPrefsCacher.SetFloat(key, value);
        return ZelqConstants.Success;
    }
}

public class CachedStringPlayerPrefs(string key)
{
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public string Get(string defaultValue = "") => PlayerPrefsCacher.GetString(key, defaultValue);

    public int Set(string value)
    {
        PlayerPrefsCacher.SetString(key, value);
        return ZelqConstants.Success;
    }
}

public class CachedDateTimePlayerPrefs(string key, DateTime defaultValue)
{
    /// <summary>
    /// The default is applied after parsing, whenever the text yields no date, and is neither
    /// cached nor stored.
    /// </summary>
    public DateTime Get() => GeneralDateText.Parse(PlayerPrefsCacher.GetString(key)) ?? defaultValue;

    /// <summary>
    /// Get parses the same text format, so the two must change together.
    /// </summary>
    public int Set(DateTime date)
    {
        PlayerPrefsCacher.SetString(key, GeneralDateText.Of(date));
        return ZelqConstants.Success;
    }

    /// <summary>The device's local time.</summary>
    public int SetNow() => Set(Time.LocalNow);
}
