using System.Globalization;

namespace ZelqModule.Core;

/// <summary>
/// A recorder over the preferences. The value itself decides how it is stored, not the type argument: whole numbers and
/// switches as numbers, decimals, texts, dates as exact text, and all else as JSON.
/// </summary>
public class PlayerPrefsRecorder : IRecorder
{
    public virtual T? Get<T>(string key, T? defaultValue)
    {
        if (!HasKey(key))
            return defaultValue;

        try
        {
            return defaultValue switch
            {
                int number => As<T>(Preferences.GetInt(key, number)),
                bool flag => As<T>(Preferences.GetInt(key, flag ? 1 : 0) == 1),
                float number => As<T>(Preferences.GetFloat(key, number)),
                string text => As<T>(Preferences.GetText(key, text)),
                DateTime date => As<T>(Preferences.GetText(key, date.ToExactString()).ToExactDateTime()),
                _ => Json.Default.Read<T>(Preferences.GetText(key)),
            };
        }
        catch (Exception)
        {
            Debugger.Verbose($"PlayerPrefsRecorder.Get: Invalid Type. {typeof(T).FullName}");
            return defaultValue;
        }
    }

    public virtual bool Set<T>(string key, T? value)
    {
        try
        {
            switch (value)
            {
                case int number:
                    Preferences.SetInt(key, number);
                    break;
                case bool flag:
                    Preferences.SetInt(key, flag ? 1 : 0);
                    break;
                case float number:
                    Preferences.SetFloat(key, number);
                    break;
                case string text:
                    Preferences.SetText(key, text);
                    break;
                case DateTime date:
                    Preferences.SetText(key, date.ToExactString());
                    break;
                default:
                    Preferences.SetText(key, Json.Default.Write(value));
                    break;
            }
            return true;
        }
        catch (Exception)
        {
            Debugger.Verbose($"PlayerPrefsRecorder.Set: Invalid Type. {typeof(T).FullName}");
            return false;
        }
    }

    public virtual bool HasKey(string key) => Preferences.Has(key);

    public virtual int DeleteKey(string key)
    {
        Preferences.Delete(key);
        return ZelqConstants.Success;
    }

    public virtual int SaveAll()
    {
        Preferences.Save();
        return ZelqConstants.Success;
    }

    /// <summary>Erases every key of the preferences, also those of other features.</summary>
    public virtual int DeleteAll()
    {
        Preferences.DeleteAll();
        return ZelqConstants.Success;
    }

    /// <summary>The value as it is where T allows it, else by the standard conversion.</summary>
    [NonTryCatchable]
    static T As<T>(object value) =>
        value is T same ? same : (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);
}
