/*
 * Gathers the ad settings that the server can change and spreads new values over them.
 * ApplyConfiguration hands the game's own ad table to the settings that take defaults from it,
 * while the delegates in RemotePromotionApplyHandlers each take their part of a RemotePromotion.
 * Handlers return a result code, and UntilFailure goes through such codes in order up to the first
 * failure. The screen lock types at the end stand apart from this.
 */
namespace ZelqPlatform.Promotion.Settings;

public delegate int ConfigurationApplyHandler(Configuration configuration);

public delegate int RemotePromotionApplyHandler(RemotePromotion remotePromotion);

/// <summary>The remote value "promotion". A zero or a missing list changes nothing.</summary>
public sealed class RemotePromotion
{
    /// <summary>
    /// Zero is also what a missing number reads as, so neither value can be set to 0 from the
    /// server.
    /// </summary>
    public int interstitialTriggerLevel, rewardDailyLimit;
    public List<string>? interstitialBlockedCountries;
    public List<InterstitialZone>? interstitialZones;
    /// <summary>
    /// Null under a country means the shipped zones; when the whole table is null,
    /// interstitialZones counts for all countries.
    /// </summary>
    public Dictionary<string, List<InterstitialZone>?>? interstitialZonesByCountry;

    public override string ToString() => Json.Default.Write(this);
}

/// <summary>The four settings of the ads that the server can change.</summary>
public sealed class PromotionSettings
{
    internal const string LogPrefix = AdManager.TAG + " :: GetRemotePromotion :: ";

    readonly InterstitialTriggerLevelSetting interstitialTriggerLevelSetting = new();
    readonly RewardDailyLimitSetting rewardDailyLimitSetting = new();
    readonly InterstitialBlockedCountriesSetting interstitialBlockedCountriesSetting = new();
    readonly ConfigurationApplyHandler[] configurationApplyHandlers;

    public PromotionSettings(Func<Configuration?>? getConfiguration, Func<string?>? getCurrentCountry)
    {
        var interstitialZoneSetting = new InterstitialZoneSetting(getConfiguration, getCurrentCountry);
        RemotePromotionApplyHandlers =
        [
            interstitialTriggerLevelSetting.ApplyRemote, rewardDailyLimitSetting.ApplyRemote,
            interstitialBlockedCountriesSetting.ApplyRemote, interstitialZoneSetting.ApplyRemote,
        ];
        // Only these two settings take defaults from the ad table; the trigger level has its own,
        // and Configuration loads the zones itself.
        configurationApplyHandlers = [rewardDailyLimitSetting.ApplyConfiguration, interstitialBlockedCountriesSetting.ApplyConfiguration];
    }

    public int InterstitialTriggerLevel => interstitialTriggerLevelSetting.Value;

    public int RewardDailyLimit => rewardDailyLimitSetting.Value;

    public List<string> InterstitialBlockedCountries => interstitialBlockedCountriesSetting.Value;

    public IReadOnlyList<RemotePromotionApplyHandler> RemotePromotionApplyHandlers { get; }

    /// <summary>
    /// Select is lazy, so a handler runs only when UntilFailure asks for its code; making a list of
    /// the codes first would run the second handler even after a failure. A null configuration
    /// leaves the former defaults in place.
    /// </summary>
    public int ApplyConfiguration(Configuration? configuration) =>
        configuration is null ? ZelqConstants.Fail : UntilFailure(configurationApplyHandlers.Select(handler => handler(configuration)));

    /// <summary>Takes no step after the first that fails.</summary>
    internal static int UntilFailure(IEnumerable<int> steps) =>
        steps.FirstOrDefault(code => code != ZelqConstants.Success, ZelqConstants.Success);
}

/// <summary>What keeps the player from the game while an ad shows.</summary>
public interface IScreenLock
{
    void Lock(string displayMessage);

    void Unlock();
}

public sealed class DefaultScreenLock : IScreenLock
{
    public void Lock(string displayMessage) => ScreenLock.Lock(displayMessage);

    public void Unlock() => ScreenLock.Unlock();
}
