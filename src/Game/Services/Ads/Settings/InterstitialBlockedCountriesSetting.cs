/*
 * Answers in which countries interstitials are blocked: the server's list if one is stored in the
 * preferences, else the list that ApplyConfiguration took from the ad table. ApplyRemote stores a
 * new server list, which from then on beats the table's, also after later calls of
 * ApplyConfiguration.
 */
using static ZelqPlatform.Promotion.Settings.PromotionSettings;

namespace ZelqPlatform.Promotion.Settings;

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
            // A stored JSON null means no countries; text that can't be read is deleted, so the
            // next call goes straight to the table's list.
            if (Json.Default.TryRead<List<string>>(Preferences.GetText(Key, "[]"), out var stored))
                return stored ?? [];

            ZelqLogger.LogWarning($"{Key} is damaged and was dropped.");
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
        // Only null means no change: an empty list is stored and so lifts the table's blocks.
        if (remotePromotion.interstitialBlockedCountries is not { } countries)
            return ZelqLogger.Log($"{LogPrefix}Blocked Countries not Changed: {string.Join(',', Value)}");

        ZelqLogger.Log($"{LogPrefix}Blocked Countries Changed: {string.Join(',', countries)}");
        Value = countries;
        return ZelqConstants.Success;
    }
}
