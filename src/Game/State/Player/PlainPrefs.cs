using System.Globalization;

namespace Orbolo;

/// <summary>A whole number in the preferences, read anew each time.</summary>
public class IntPlayerPrefs(string key)
{
    [FailureValue(0)]
    public int Get(int defaultValue) => Preferences.GetInt(key, defaultValue);

    public ZelqResult Set(int value)
    {
        Preferences.SetInt(key, value);
        return ZelqResult.Success;
    }
}

/// <summary>A date in the preferences as a text, read anew each time.</summary>
public class DateTimePlayerPrefs(string key, DateTime defaultValue)
{
    public DateTime Get() =>
        DateTime.TryParse(Preferences.GetText(key), CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : defaultValue;

    /// <summary>To the second.</summary>
    public ZelqResult Set(DateTime value)
    {
        Preferences.SetText(key, value.ToString("G", CultureInfo.InvariantCulture));
        return ZelqResult.Success;
    }

    public ZelqResult SetNow() => Set(DateTimeWrapper.Now);
}
