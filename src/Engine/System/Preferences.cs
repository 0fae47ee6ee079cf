namespace Orbolo.Engine;

/// <summary>
/// Small facts kept from run to run: whole numbers, decimals and texts by key. A change is visible at once; it goes to the
/// disk after <see cref="Save"/>, which also runs when the game is paused or quit. However often a frame saves, they are written once.
/// </summary>
public static class Preferences
{
    static Dictionary<string, object> entries = [];
    static bool isChanged, isInFrame, isSaveDue;
    static int openSteps;

    /// <summary>The last try to write them failed. The next save tries again.</summary>
    public static bool CantBeSaved => PreferencesFile.HasFailed;

    public static int GetInt(string key, int fallback = 0) => entries.TryGetValue(key, out var value) && value is int number
        ? number
        : fallback;

    public static float GetFloat(string key, float fallback = 0) => entries.TryGetValue(key, out var value) && value is float number
        ? number
        : fallback;

    public static string GetText(string key, string fallback = "") => entries.TryGetValue(key, out var value) && value is string text
        ? text
        : fallback;

    public static void SetInt(string key, int value) => Set(key, value);

    public static void SetFloat(string key, float value) => Set(key, value);

    /// <summary>A text that is missing is stored as an empty one.</summary>
    public static void SetText(string key, string? value) => Set(key, value ?? "");

    public static IReadOnlyCollection<string> Keys => entries.Keys;

    public static bool Has(string key) => entries.ContainsKey(key);

    public static void Delete(string key) => isChanged |= entries.Remove(key);

    public static void DeleteAll()
    {
        isChanged |= entries.Count > 0;
        entries.Clear();
    }

    /// <summary>Deletes everything for good, also the copy that would serve when the file is damaged.</summary>
    public static void Wipe()
    {
        DeleteAll();
        SaveNow();
        PreferencesFile.DeleteOlder();
    }

    static void Set(string key, object value)
    {
        if (entries.TryGetValue(key, out var old) && old.Equals(value))
            return;
        entries[key] = value;
        isChanged = true;
    }

    /// <summary>Puts every change on the disk, while the game goes on.</summary>
    public static void Save()
    {
        isSaveDue = true;
        if (!isInFrame)
            WriteDue();
    }

    internal static void BeginFrame() => isInFrame = true;

    internal static void EndFrame()
    {
        isInFrame = false;
        if (isSaveDue)
            WriteDue();
    }

    /// <summary>
    /// Makes one step of several changes, so that a kill finds all of them on the disk or none:
    /// <c>using (Preferences.Together()) { mark; grant; }</c>. Saving waits until the step ends, and happens then.
    /// </summary>
    public static IDisposable Together() => new Step();

    sealed class Step : IDisposable
    {
        public Step() => openSteps++;

        public void Dispose()
        {
            openSteps = Math.Max(0, openSteps - 1);
            Save();
        }
    }

    static void WriteDue()
    {
        if (openSteps > 0)
            return;
        isSaveDue = false;
        Write();
    }

    static void Write()
    {
        if (!isChanged && !PreferencesFile.HasFailed)
            return;
        isChanged = false;
        PreferencesFile.Write(entries);
    }

    /// <summary>Comes back when everything is on the disk.</summary>
    public static void SaveNow()
    {
        Write();
        PreferencesFile.Finish();
    }

    internal static void Load()
    {
        entries = PreferencesFile.Read();
        isChanged = isInFrame = isSaveDue = false;
        openSteps = 0;
    }
}
