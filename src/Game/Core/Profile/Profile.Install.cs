using System.Globalization;

namespace ZelqPlatform.Core;

// Who this installation is, and since when.
public static partial class Profile
{
    const string InstallTimeFormat = "yyyy-MM-dd HH:mm:ss 'GMT'";

    static string? _UUID;
    static string? _VID;
    static DateTime? installTime;
    static string? installVersion;
    static string prefix = "";

    /// <summary>The level data of this run were chosen.</summary>
    public static event Action? OnSetPrefix;

    /// <summary>Made once for each installation.</summary>
    public static string UUID => _UUID ??= TextOrFirst("UUID", () => $"{Guid.NewGuid()}_GUID");

    /// <summary>The device's id for this maker; empty when it has none. Asked for once in a run.</summary>
    public static string VID
    {
        get
        {
            if (_VID is not null)
                return _VID;
            _VID = NativeInterface.VendorIdentifier() ?? "";
            if (_VID is "")
                ZelqLogger.LogWarning("Profile.VID not found");
            return _VID;
        }
    }

    public static string CurrentVersion => AppInfo.Version;

    /// <summary>The first version that the player installed.</summary>
    public static string InstallVersion => installVersion ??= TextOrFirst("InstallVersion", () => CurrentVersion);

    /// <summary>The version of the run before this one.</summary>
    public static string OldVersion { get; } = Preferences.Has("CurrentVersion") ? Preferences.GetText("CurrentVersion") : InstallVersion;

    public static bool IsVersionChanged => OldVersion != CurrentVersion;

    /// <summary>After an update, every object that has a method "OnAppVersionChanged" hears the old and the new version.</summary>
    public static int CheckCurrentVersion()
    {
        if (IsVersionChanged)
        {
            ZelqLogger.Log($"Profile.OnAppVersionChanged {OldVersion} => {CurrentVersion}");
            Platform.BroadcastMessage("OnAppVersionChanged", (OldVersion, CurrentVersion));
        }
        Preferences.SetText("CurrentVersion", CurrentVersion);
        return ZelqConstants.Success;
    }

    /// <summary>In UTC.</summary>
    public static DateTime InstallTime
    {
        get
        {
            if (installTime is null)
                InstallTime = StoredInstallTime() ?? Time.UtcNow;
            return installTime!.Value;
        }
        set
        {
            installTime = value;
            ZelqLogger.Log($"Profile.InstallTime is set to {value}");
            Preferences.SetText("InstallTime", InstallTimeStr);
            Preferences.Save();
        }
    }

    static DateTime? StoredInstallTime()
    {
        if (Preferences.GetText("InstallTime") is not { Length: > 0 } stored)
            return null;
        if (DateTime.TryParseExact(Uri.UnescapeDataString(stored.Replace('+', ' ')), InstallTimeFormat,
            CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var time))
            return time;
        ZelqLogger.LogWarning($"Profile.InstallTime parse Error : {stored}");
        return null;
    }

    /// <summary>As it stands in web addresses, such as "2024-01-02+03%3a04%3a05+GMT".</summary>
    public static string InstallTimeStr =>
        InstallTime.ToUniversalTime().ToString(InstallTimeFormat, CultureInfo.InvariantCulture).Replace(' ', '+').Replace(":", "%3a");

    public static short DaysAfterInstall => (short)(Time.UtcNow - InstallTime.ToUniversalTime().Date).TotalDays;

    /// <summary>Which level data this run plays.</summary>
    public static string Prefix => prefix;

    public static string GetPrefix() => prefix;

    public static int SetPrefix(string prefix)
    {
        Profile.prefix = prefix;
        OnSetPrefix?.Invoke();
        return ZelqConstants.Success;
    }

    /// <summary>The level data that the first installed version played last.</summary>
    public static string InstallPrefix
    {
        get
        {
            if (CurrentVersion != InstallVersion)
                return Preferences.GetText("InstallPrefix", prefix);
            Preferences.SetText("InstallPrefix", prefix);
            Preferences.Save();
            return prefix;
        }
    }

    /// <summary>The stored text, or the first one from now on.</summary>
    static string TextOrFirst(string key, Func<string> first)
    {
        if (Preferences.Has(key))
            return Preferences.GetText(key);
        var made = first();
        Preferences.SetText(key, made);
        Preferences.Save();
        return made;
    }
}
