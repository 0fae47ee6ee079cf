namespace ZelqModule.Utility;

/// <summary>
/// Reads each preference once and serves it from memory from then on, a missing one as the first default asked for.
/// What other code writes to the store isn't seen until <see cref="Clear"/>.
/// </summary>
public static class PlayerPrefsCacher
{
    static readonly Dictionary<string, int> CachedInts = [];
    static readonly Dictionary<string, float> CachedFloats = [];
    static readonly Dictionary<string, string> CachedStrings = [];

    public static int GetInt(string key, int defaultValue = 0) =>
        CachedInts.TryGetValue(key, out var cached) ? cached : CachedInts[key] = Preferences.GetInt(key, defaultValue);

    public static float GetFloat(string key, float defaultValue = 0f) =>
        CachedFloats.TryGetValue(key, out var cached) ? cached : CachedFloats[key] = Preferences.GetFloat(key, defaultValue);

    public static string GetString(string key, string defaultValue = "") =>
        CachedStrings.TryGetValue(key, out var cached) ? cached : CachedStrings[key] = Preferences.GetText(key, defaultValue);

    public static int SetInt(string key, int value)
    {
        Preferences.SetInt(key, CachedInts[key] = value);
        return ZelqConstants.Success;
    }

    public static int SetFloat(string key, float value)
    {
        Preferences.SetFloat(key, CachedFloats[key] = value);
        return ZelqConstants.Success;
    }

    public static int SetString(string key, string value)
    {
        Preferences.SetText(key, CachedStrings[key] = value);
        return ZelqConstants.Success;
    }

    /// <summary>Forgets what is in memory; the store keeps its values.</summary>
    public static int Clear()
    {
        CachedInts.Clear();
        CachedFloats.Clear();
        CachedStrings.Clear();
        return ZelqConstants.Success;
    }
}
