/*
 * Takes the zones that suit the player's country out of a remote promotion and hands them to the
 * current Configuration, which stores them and tells its listeners. Select makes the choice, and
 * ApplyRemote acts on its outcome: null changes nothing, an empty list drops the server's zones,
 * and a filled one replaces them.
 */
using static ZelqPlatform.Promotion.Settings.PromotionSettings;

namespace ZelqPlatform.Promotion.Settings;

/// <summary>Picks the server's zones for this country.</summary>
public sealed class InterstitialZoneSetting(Func<Configuration?>? getConfiguration, Func<string?>? getCurrentCountry)
{
    const string Prefix = LogPrefix + "Interstitial Zones ";

    public int ApplyRemote(RemotePromotion remotePromotion)
    {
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
            // Without a known country no key can match; otherwise kr finds the key KR.
            if (country is "" || !key.Equals(country, StringComparison.OrdinalIgnoreCase))
                continue;
            ZelqLogger.Log($"{Prefix}selected by country: {country}");
            return zones ?? [];
        }
        if (promotion.interstitialZones is null)
            ZelqLogger.Log($"{Prefix}fallback to local config for country: {country}");
        // Once a table by country is there, the result is never null: with no match and no general
        // list, the empty list takes back zones stored earlier.
        return promotion.interstitialZones ?? [];
    }
}
