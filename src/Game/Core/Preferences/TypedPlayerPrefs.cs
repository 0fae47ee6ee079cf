namespace ZelqModule.Core;

// Each binds one key of the preferences to one type. None of them saves to the disk.

public class IntPlayerPrefs(string key)
{
    public int Get(int defaultValue = 0) => Preferences.GetInt(key, defaultValue);

    public int Set(int value)
    {
        Preferences.SetInt(key, value);
        return ZelqConstants.Success;
    }
}

public class FloatPlayerPrefs(string key)
{
    public float Get(float defaultValue = 0f) => Preferences.GetFloat(key, defaultValue);

    public int Set(float value)
    {
        Preferences.SetFloat(key, value);
        return ZelqConstants.Success;
    }
}

public class StringPlayerPrefs(string key)
{
    public string Get(string defaultValue = "") => Preferences.GetText(key, defaultValue);

    public int Set(string value)
    {
        Preferences.SetText(key, value);
        return ZelqConstants.Success;
    }
}

/// <summary>A date with whole seconds and without a time zone.</summary>
public class DateTimePlayerPrefs(string key, DateTime defaultValue)
{
    public DateTime Get() => GeneralDateText.Parse(Preferences.GetText(key)) ?? defaultValue;

    public int Set(DateTime date)
    {
        Preferences.SetText(key, GeneralDateText.Of(date));
        return ZelqConstants.Success;
    }

    /// <summary>The device's local time.</summary>
    public int SetNow() => Set(Time.LocalNow);
}

/// <summary>A whole object. It is read once; from then on every read gives the same object, whatever the store holds.</summary>
public class JsonPlayerPrefs<T>(string key) where T : class
{
    T? cache;

    public T? Get(T? defaultValue = null)
    {
        if (cache is not null)
            return cache;

        var text = Preferences.GetText(key);
        return text == "" ? defaultValue : cache = Json.Fields.Read<T>(text);
    }

    public int Set(T value)
    {
        Preferences.SetText(key, Json.Fields.Write(value));
        cache = value;
        return ZelqConstants.Success;
    }
}
