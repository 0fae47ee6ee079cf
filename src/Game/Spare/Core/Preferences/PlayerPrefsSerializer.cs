/*
 * Turns an object into JSON, then UTF-8 bytes, then Base64 text, and stores that under a
 * preference key. Load and Decode undo the steps in reverse.
 */
using System.Text;

namespace ZelqPlatform.Core;

/// <summary>Keeps whole objects in the preferences, with all their fields, as Base64 text.</summary>
public static class PlayerPrefsSerializer
{
    public static int Save(string prefKey, object? serializableObject)
    {
        Assertion.Check(serializableObject is not null, "PlayerPrefsSerializer.Save SerializableObject instance is null");
        Preferences.SetText(prefKey, Encode(serializableObject));
        return ZelqConstants.Success;
    }

    public static string? Encode(object? serializableObject) =>
        Convert.ToBase64String(Encoding.UTF8.GetBytes(Json.Fields.Write(serializableObject)));

    /// <summary>
    /// A missing key gives the default, null for a class, without decoding anything.
    /// </summary>
    public static T? Load<T>(string prefKey) => Preferences.Has(prefKey) ? Decode<T>(Preferences.GetText(prefKey)) : default;

    /// <summary>
    /// Text that isn't valid Base64 throws a FormatException.
    /// </summary>
    public static T? Decode<T>(string serialized) => Json.Fields.Read<T>(Encoding.UTF8.GetString(Convert.FromBase64String(serialized)));
}
