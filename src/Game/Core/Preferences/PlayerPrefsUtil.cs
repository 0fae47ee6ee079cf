/*
 * Stores types that the preferences don't hold themselves, by turning them into numbers or text.
 * Each setter has a getter that reverses its conversion, and the overloads with a default first
 * ask whether the key exists. Everything goes straight to Preferences, so a value that
 * PlayerPrefsCacher already holds isn't refreshed by a write here.
 */
namespace ZelqPlatform.Core;

/// <summary>Switches, dates and objects in the preferences. Nothing here puts them on the disk.</summary>
public static class PlayerPrefsUtil
{
    public static int SetBool(string key, bool value)
    {
        CheckKey(key, nameof(SetBool));
        Preferences.SetInt(key, value ? 1 : 0);
        return ZelqConstants.Success;
    }

    public static bool GetBool(string key)
    {
        CheckKey(key, nameof(GetBool));
        // Any number other than 0 counts as true, not just the 1 that SetBool writes.
        return Preferences.GetInt(key) != 0;
    }

    public static bool GetBool(string key, bool defaultValue)
    {
        CheckKey(key, nameof(GetBool));
        // Asking for the key first keeps a stored false apart from a missing value, which alone
        // gives the default.
        return Preferences.Has(key) ? GetBool(key) : defaultValue;
    }

    /// <summary>Without fractions of a second, and without saying whether it was local time.</summary>
    public static int SetDateTime(string key, DateTime dateTime)
    {
        CheckKey(key, nameof(SetDateTime));
        Preferences.SetText(key, SafeConvertUtil.DateTimeToString(dateTime));
        return ZelqConstants.Success;
    }

    public static DateTime GetDateTime(string key)
    {
        CheckKey(key, "GedDateTime");
        return SafeConvertUtil.StringToDateTime(Preferences.GetText(key));
    }

    public static DateTime GetDateTime(string key, DateTime defaultValue)
    {
        CheckKey(key, "GedDateTime");
        // The default covers both a missing key and text that isn't a readable date.
        return Preferences.Has(key) && SafeConvertUtil.TryStringToDateTime(Preferences.GetText(key), out var date) ? date : defaultValue;
    }

    /// <summary>As JSON.</summary>
    public static int SetObject(string key, object? obj)
    {
        CheckKey(key, nameof(SetObject));
        Assertion.Check(obj is not null, "PlayerPrefsUtil.SetObject obj instance is null");
        Preferences.SetText(key, Json.Default.Write(obj));
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Missing or empty text gives the type's default value without reaching the JSON reader.
    /// </summary>
    public static T? GetObject<T>(string key) => Preferences.GetText(key) is { Length: > 0 } text ? Json.Default.Read<T>(text) : default;

    /// <summary>
    /// The given default is only for a missing key; a key with empty text still yields the type's
    /// own default.
    /// </summary>
    public static T? GetObject<T>(string key, T? defaultValue) => Preferences.Has(key) ? GetObject<T>(key) : defaultValue;

    static int CheckKey(string? key, string operation) =>
        Assertion.Check(!string.IsNullOrEmpty(key), $"PlayerPrefsUtil.{operation} key instance is null or empty");
}
