using System.Globalization;

namespace Orbolo.Device.Android;

/// <summary>The phone's own preferences, in which the consent form leaves its answers. Asking for the wrong type throws.</summary>
public sealed class SharedPreferences
{
    sealed record Entry(string Key, string Value);

    static readonly DeviceFile<Entry> file = new("preferences");

    public static void Put(string key, string value)
    {
        file.Items.RemoveAll(entry => entry.Key == key);
        file.Items.Add(new(key, value));
        file.Save();
    }

    public string? getString(string key, string? fallback) => file.Items.Find(entry => entry.Key == key)?.Value ?? fallback;

    public int getInt(string key, int fallback) => getString(key, null) is { } text
        ? int.Parse(text, CultureInfo.InvariantCulture)
        : fallback;

    public float getFloat(string key, float fallback) => getString(key, null) is { } text
        ? float.Parse(text, CultureInfo.InvariantCulture)
        : fallback;
}
