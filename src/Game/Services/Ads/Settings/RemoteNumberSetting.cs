/*
 * Keeps a number from the server in the preferences under the key of the derived class:
 * ApplyRemote writes it unless it is zero, and the derived Value reads it through Stored with a
 * fallback of its own.
 */
using static ZelqPlatform.Promotion.Settings.PromotionSettings;

namespace ZelqPlatform.Promotion.Settings;

/// <summary>A number that the server can change for good.</summary>
public abstract class RemoteNumberSetting(string key, string title)
{
    public abstract int Value { get; }

    public int ApplyRemote(int value)
    {
        if (value == 0)
            return ZelqLogger.Log($"{LogPrefix}{title} not Changed by Remote Config: {Value}");

        ZelqLogger.Log($"{LogPrefix}{title} Changed by Remote Config: {value}");
        Preferences.SetInt(key, value);
        Preferences.Save();
        return ZelqConstants.Success;
    }

    protected int Stored(int fallback) => Preferences.GetInt(key, fallback);
}
