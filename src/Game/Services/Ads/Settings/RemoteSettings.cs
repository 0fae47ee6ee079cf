/*
 * Implements the ad settings that the server can override. Each has an ApplyRemote that takes its
 * own part of a RemotePromotion and changes nothing when that part is missing. The numbers and the
 * blocked countries are stored here in the preferences and beat the defaults; the zones are passed
 * on to Configuration, which stores them itself. Until ApplyConfiguration has brought the ad
 * table's defaults, and with nothing stored, the reward limit is 999 and no country is blocked.
 */
using static ZelqPlatform.Promotion.Settings.PromotionSettings;

namespace ZelqPlatform.Promotion.Settings;

/// <summary>A number that the server can change for good.</summary>
public abstract class RemoteNumberSetting(string key, string title)
{
    public abstract int Value { get; }

    public int ApplyRemote(int value)
    {
        // A missing number arrives as 0, so 0 means no news and isn't stored; a negative number
        // is.
        if (value == 0)
            return ZelqLogger.Log($"{LogPrefix}{title} not Changed by Remote Config: {Value}");

        ZelqLogger.Log($"{LogPrefix}{title} Changed by Remote Config: {value}");
        Preferences.SetInt(key, value);
        Preferences.Save();
        return ZelqConstants.Success;
    }

    protected int Stored(int fallback) => Preferences.GetInt(key, fallback);
}

public sealed class InterstitialTriggerLevelSetting()
    : RemoteNumberSetting("admanager_interstitial_trigger_level", "Interstitial Trigger Level")
{
    const int DefaultQuennickInterstitialTriggerLevel = 10, DefaultZelqInterstitialTriggerLevel = 100;

    /// <summary>
    /// The stored number comes first; 10 or 100 counts only until the server has sent one.
    /// </summary>
    public override int Value =>
        Stored(PlatformContext.ConfigurationTable.pubid == "quennick"
            ? DefaultQuennickInterstitialTriggerLevel
            : DefaultZelqInterstitialTriggerLevel);

    public int ApplyRemote(RemotePromotion remotePromotion) => ApplyRemote(remotePromotion.interstitialTriggerLevel);
}

public sealed class RewardDailyLimitSetting() : RemoteNumberSetting("admanager_reward_daily_limit", "Reward Daily Limit")
{
    /// <summary>
    /// NotStored marks the absence of a number in the preferences, so a stored -1 reads as none and
    /// the table's limit counts.
    /// </summary>
    const int DefaultValue = 999, NotStored = -1;

    int adConfigRewardDailyLimit = DefaultValue;

    /// <summary>
    /// With 5 stored the result is 5 whatever the table says; with nothing stored, a table limit of
    /// 20 gives 20.
    /// </summary>
    public override int Value => Stored(NotStored) is var stored and not NotStored ? stored : adConfigRewardDailyLimit;

    public int ApplyConfiguration(Configuration configuration)
    {
        // A table without a limit keeps the present one, 999 at first.
        adConfigRewardDailyLimit = configuration.RewardDailyLimit ?? adConfigRewardDailyLimit;
        return ZelqConstants.Success;
    }

    public int ApplyRemote(RemotePromotion remotePromotion) => ApplyRemote(remotePromotion.rewardDailyLimit);
}

public sealed class InterstitialBlockedCountriesSetting
{
    const string Key = "admanager_interstitial_blocked_countries";

    List<string> adConfigInterstitialBlockedCountries = [];

    public List<string> Value
    {
        get
        {
            if (!Preferences.Has(Key))
                return adConfigInterstitialBlockedCountries;
            if (Json.Default.TryRead<List<string>>(Preferences.GetText(Key, "[]"), out var stored))
                return stored ?? [];

            ZelqLogger.LogWarning($"{Key} is damaged and was dropped.");
            // With the key gone, later reads take the table's list and don't warn again.
            Preferences.Delete(Key);
            return adConfigInterstitialBlockedCountries;
        }
        private set
        {
            Preferences.SetText(Key, Json.Default.Write(value));
            Preferences.Save();
        }
    }

    public int ApplyConfiguration(Configuration configuration)
    {
        adConfigInterstitialBlockedCountries = configuration.InterstitialBlockedCountries ?? [];
        return ZelqConstants.Success;
    }

    public int ApplyRemote(RemotePromotion remotePromotion)
    {
        // An empty list isn't null, so it is stored, and from then on no country is blocked even
        // if the table names some.
        if (remotePromotion.interstitialBlockedCountries is not { } countries)
            return ZelqLogger.Log($"{LogPrefix}Blocked Countries not Changed: {string.Join(',', Value)}");

        ZelqLogger.Log($"{LogPrefix}Blocked Countries Changed: {string.Join(',', countries)}");
        Value = countries;
        return ZelqConstants.Success;
    }
}

/// <summary>Picks the server's zones for this country.</summary>
public sealed class InterstitialZoneSetting(Func<Configuration?>? getConfiguration, Func<string?>? getCurrentCountry)
{
    const string Prefix = LogPrefix + "Interstitial Zones ";

    public int ApplyRemote(RemotePromotion remotePromotion)
    {
        // Checked before the configuration is asked for, so a promotion without zones gives no
        // warning when no configuration is loaded.
        if (Select(remotePromotion) is not { } zones)
            return ZelqLogger.Log(Prefix + "not Changed by Remote Config");
        if (getConfiguration?.Invoke() is not { } configuration)
            return Refusal.Warn(Prefix + "skipped because Config is null");

        var result = configuration.ApplyRemoteZones(zones);
        return result == ZelqConstants.Success
            ? ZelqLogger.Log($"{Prefix}Changed by Remote Config: {zones.Count}")
            : Refusal.Warn(Prefix + "failed to apply", result);
    }

    /// <summary>An empty list brings the shipped zones back.</summary>
    List<InterstitialZone>? Select(RemotePromotion promotion)
    {
        if (promotion.interstitialZonesByCountry is null)
            return promotion.interstitialZones;

        var country = getCurrentCountry?.Invoke() ?? "";
        foreach (var (key, zones) in promotion.interstitialZonesByCountry)
        {
            if (country is "" || !key.Equals(country, StringComparison.OrdinalIgnoreCase))
                continue;
            ZelqLogger.Log($"{Prefix}selected by country: {country}");
            // Null under a matching key counts as an empty list and ends the search; the general
            // list isn't tried.
            return zones ?? [];
        }
        if (promotion.interstitialZones is null)
            ZelqLogger.Log($"{Prefix}fallback to local config for country: {country}");
        return promotion.interstitialZones ?? [];
    }
}
