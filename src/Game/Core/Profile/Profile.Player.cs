/*
 * Holds the player's country, the attribution texts and the last stage in the preferences, and the
 * education code in memory only. Init is the start-up path: it applies the stored flag word,
 * starts the country lookup without waiting for it, runs the version check and sets both time
 * marks of the sessions. A lookup ends in SetUserCountry, which changes what UserCountry reads.
 */
namespace ZelqPlatform.Core;

// Where the player comes from.
public static partial class Profile
{
    const string DEFAULT_COUNTRY = "ZZ";
    const string CountryKey = "Profile.country";

    /// <summary>
    /// Lives for one run only; empty means that no code was accepted yet.
    /// </summary>
    static string eduUserCode = "";

    public static event Action? OnSetEduUserCode;

    /// <summary>A lookup is under way.</summary>
    public static bool IsCountryDataDownloading { get; private set; }

    /// <summary>Who tells the country, a setting; without it nobody is asked.</summary>
    static string GeoLookupUrl => Configuration.Get("GeoLookupUrl", "");

    /// <summary>As a server saw it; "ZZ" while that isn't known.</summary>
    public static string UserCountry => Preferences.GetText(CountryKey, DEFAULT_COUNTRY);

    /// <summary>
    /// A missing country is stored as "ZZ" and replaces one known before. Nothing is saved to the
    /// disk here, unlike in Store.
    /// </summary>
    public static int SetUserCountry(string? userCountry)
    {
        if (string.IsNullOrEmpty(userCountry))
        {
            ZelqLogger.Log("Profile.SetUserCountry: country is null or empty");
            userCountry = DEFAULT_COUNTRY;
        }
        Preferences.SetText(CountryKey, userCountry);
        ZelqLogger.Log($"Profile.SetUserCountry: {userCountry}");
        return ZelqConstants.Success;
    }

    [SkipExecTimeCheck]
    public static async Task<int> GetUserCountry()
    {
        // Success comes back also when nobody was asked, so the result doesn't tell whether a
        // country was found.
        if (!Reachability.IsOnline || GeoLookupUrl is "")
            return ZelqConstants.Success;
        if (IsCountryDataDownloading)
        {
            ZelqLogger.Log("ControlCenter.GetControlCenterInfo::isDataDownLoading");
            return ZelqConstants.Success;
        }

        // The flag must fall again however the method is left, also by an exception; if it stayed
        // up, later calls would all return at the check above.
        using var _ = new DisposeGuard(static () => IsCountryDataDownloading = true, static () => IsCountryDataDownloading = false);
        var reply = await QuennickRequest.GetAsyncWithoutEncrypt(GeoLookupUrl);
        // The reply has to be a JSON object whose values are texts. An empty reply, or one without
        // "country", leaves the stored country alone, whereas an empty "country" goes on to
        // SetUserCountry and becomes "ZZ".
        if (!string.IsNullOrEmpty(reply) && Json.Default.Read<Dictionary<string, string>>(reply)!.TryGetValue("country", out var country))
        {
            ZelqLogger.Log($"Core :: Profile :: GetUserCountry :: User Country: {country}");
            SetUserCountry(country);
        }
        return ZelqConstants.Success;
    }

    // Attribution: which campaign brought the player.
    public static string Campaign { get => Preferences.GetText("Campaign"); set => Store("Campaign", value); }
    public static string AFSiteID { get => Preferences.GetText("AFSiteID"); set => Store("AFSiteID", value); }
    public static string MediaSource { get => Preferences.GetText("MediaSource"); set => Store("MediaSource", value); }
    public static string AFKeywords { get => Preferences.GetText("AFKeywords"); set => Store("AFKeywords", value); }

    /// <summary>
    /// Reads "initial" until a first stage is stored.
    /// </summary>
    public static string LastStageName
    {
        get => Preferences.GetText("PLURRIN.LastStage", "initial");
        set => Store("PLURRIN.LastStage", value);
    }

    /// <summary>
    /// Saves at once, so each assignment to one of the properties above costs a write of the
    /// preferences.
    /// </summary>
    static void Store(string key, string value)
    {
        Preferences.SetText(key, value);
        Preferences.Save();
    }

    public static bool IsEduUser => eduUserCode is not "";
    public static string EduUserCode => eduUserCode;

    /// <summary>
    /// A refused code returns Fail, raises no event and leaves an earlier code in force. Handlers
    /// of OnSetEduUserCode already read the new one.
    /// </summary>
    public static int AuthorizeEduUser(string? userCode)
    {
        if (string.IsNullOrEmpty(userCode))
        {
            ZelqLogger.LogWarning("Profile.AuthorizeEduUser::Null or Empty userCode");
            return ZelqConstants.Fail;
        }
        eduUserCode = userCode;
        OnSetEduUserCode?.Invoke();
        return ZelqConstants.Success;
    }

    /// <summary>A step of the platform's start-up.</summary>
    public static Task Init(IProgress<float>? progress = null)
    {
        // Goes through SetUserLv rather than setting the field, so that a stored word gets the
        // range check and the log switches follow it. On a first run the field's own default is
        // passed and thereby stored.
        SetUserLv(Preferences.GetInt(UserLvKey, userLv));
        // Not awaited: Init can finish while UserCountry still gives the country of an earlier
        // run, or "ZZ".
        GetUserCountry().Forget();
        CheckCurrentVersion();
        // Both marks start at the same moment, so the daily total and the session's length count
        // from here.
        UpdateSessionStartTime();
        UpdateExtraDailySessionTime();
        progress?.Report(1);
        return Task.CompletedTask;
    }
}
