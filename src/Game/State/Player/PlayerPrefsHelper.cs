using ZelqModule.TimeUtility;

namespace Orbolo;

/// <summary>Facts that the preferences have no form for: yes or no, long numbers and dates.</summary>
public static partial class PlayerPrefsHelper
{
    internal const string LowBits = "_lowBits", HighBits = "_highBits";

    [FailureValue(false)]
    public static bool GetBool(string key, bool defaultValue = false) => Preferences.GetInt(key, defaultValue ? 1 : 0) == 1;

    public static void SetBool(string key, bool value) => Preferences.SetInt(key, value ? 1 : 0);

    [FailureValue(Neutral.Zero)]
    public static long GetLong(string key, long defaultValue)
    {
        BitUtility.GetBitsByTimeStamp(defaultValue, out var low, out var high);
        return BitUtility.GetTimeStampByBits(Preferences.GetInt(key + LowBits, low), Preferences.GetInt(key + HighBits, high));
    }

    public static ZelqResult SetLong(string key, long value)
    {
        BitUtility.GetBitsByTimeStamp(value, out var low, out var high);
        Preferences.SetInt(key + LowBits, low);
        Preferences.SetInt(key + HighBits, high);
        return ZelqResult.Success;
    }

    /// <summary>The date as it was read from the clock; whether that was local time or UTC is for the caller to know.</summary>
    public static DateTime GetDateTime(string key, DateTime defaultValue)
    {
        var timestamp = GetLong(key, 0);
        return timestamp < 1 ? defaultValue : timestamp.ToDateTime();
    }

    public static DateTime GetDateTime(string key) => GetDateTime(key, DateTimeWrapper.MinValue);

    /// <summary>1970 and all before it count as absent.</summary>
    public static ZelqResult SetDateTime(string key, DateTime value) => SetLong(key, value.ToTimestamp());
}
