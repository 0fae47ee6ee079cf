/*
 * Puts a cache in front of a getter and a setter that work on one key. The first read of Value
 * asks the getter, later ones are answered from memory until ClearCache. Writes through Value are
 * dropped when the cached value is equal, while Store passes all of them on. The typed classes at
 * the end only supply the pair of functions for their type, except that dates also need their own
 * reset.
 */
namespace Orbolo;

/// <summary>One preference, kept in memory after its first use. It doesn't notice what others write under its key.</summary>
public class CachedPref<T>(string key, T defaultValue, Func<string, T, T> getter, Action<string, T> setter)
{
    /// <summary>
    /// A flag of its own, since 0, false or null can be a proper cached value.
    /// </summary>
    bool isCached;
    T? cachedValue;

    public T Value
    {
        get
        {
            if (!isCached)
            {
                cachedValue = getter(key, defaultValue);
                isCached = true;
            }
            return cachedValue!;
        }
        set
        {
            // Without a cached value nothing is known of what is stored, so the write goes
            // through.
            if (!isCached || !EqualityComparer<T>.Default.Equals(cachedValue, value))
                Store(value);
        }
    }

    /// <summary>Writes in any case, also a value that is already there.</summary>
    internal void Store(T value)
    {
        cachedValue = value;
        isCached = true;
        setter(key, value);
    }

    public void ClearCache() => isCached = false;

    public virtual void ResetToDefault()
    {
        // The next read then asks the getter, which finds no key and gives the default.
        ClearCache();
        Preferences.Delete(key);
    }
}

public class IntPref(string key, int defaultValue) : CachedPref<int>(key, defaultValue, Preferences.GetInt, Preferences.SetInt);

public class FloatPref(string key, float defaultValue) : CachedPref<float>(key, defaultValue, Preferences.GetFloat, Preferences.SetFloat);

public class StringPref(string key, string defaultValue) : CachedPref<string>(key, defaultValue, Preferences.GetText, Preferences.SetText);

public class BoolPref(string key, bool defaultValue)
    : CachedPref<bool>(key, defaultValue, PlayerPrefsHelper.GetBool, PlayerPrefsHelper.SetBool);

public class DateTimePref(string key, DateTime defaultValue)
    : CachedPref<DateTime>(
        key, defaultValue, PlayerPrefsHelper.GetDateTime, static (key, value) => PlayerPrefsHelper.SetDateTime(key, value))
{
    readonly string key = key;

    /// <summary>A date lies under two keys.</summary>
    public override void ResetToDefault()
    {
        base.ResetToDefault();
        // Dates are written only under the key with these endings, so deleting the bare key
        // wouldn't remove them.
        Preferences.Delete(key + PlayerPrefsHelper.LowBits);
        Preferences.Delete(key + PlayerPrefsHelper.HighBits);
    }
}
