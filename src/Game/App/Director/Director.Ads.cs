/*
 * Decides whether ads run and of which kinds, and reports interstitials to the connection log.
 * DecideOnAds chooses between stopping and running by the device and by what the player owns;
 * AdManagerRun then picks the modes and sets how long interstitials are held off. The start and
 * the end of an interstitial go through the same filter, CountsAsInterstitial.
 */
namespace Orbolo;

// Whether ads run, and what is noted about them.
partial class Director
{
    /// <summary>Seconds after a start without an ad between levels; before they unlock, as good as for ever.</summary>
    const float AdFreeSeconds = 540, AdFreeSecondsWhileLocked = 100000;

    [NonTryCatchable]
    static void DecideOnAds()
    {
        // Comes first because the branches below read IsRich. It only ever sets the flag; a
        // missing item doesn't take it back.
        if (Wallet.GetItemCount("adfree") >= 1)
            PlayerInfo.IsRich = true;
        if (LowSpecDeviceHelper.IsModelCrashDevice)
        {
            ZelqLogger.Log("Director.InitAfterInitPlatform::LowSpecDeviceHelper.IsModelCrashDevice is true");
            PopupUtility.IsRunningAD = true;
            AdManagerStop();
        }
        else if (Tillow.IsRich || PlayerInfo.IsRich)
        {
            AdManagerStop();
        }
        else
        {
            AdManagerRun();
        }
    }

    static ZelqResult AdManagerRun()
    {
        ZelqLogger.Log("Director.AdManagerRun");
        var ads = AdManager.Instance!;
        // Returns before SkipInterstitial, as there are no interstitials to hold off in this mode.
        if (PlayerInfo.BlockInterstitial)
        {
            ads.Run(AdManagerMode.Video);
            return ZelqResult.Success;
        }
        ads.Run(AdManagerMode.Video | AdManagerMode.Interstitial);
        ads.SkipInterstitial(PlayerInfo.HasReachedUnlockAdLevel ? AdFreeSeconds : AdFreeSecondsWhileLocked);
        return ZelqResult.Success;
    }

    static ZelqResult AdManagerStop()
    {
        ZelqLogger.Log("Director.AdManagerStop");
        // DecideOnAds may come here before ads have ever run, so Stop is called only on a running
        // manager.
        if (AdManager.Instance!.Running)
            AdManager.Instance.Stop();
        return ZelqResult.Success;
    }

    static void OnShowInterstitial(AdManager.AdType adType)
    {
        ZelqLogger.Log($"Director.OnShowInterstitial::{adType}");
        if (CountsAsInterstitial(adType))
            ConnectionStepLogHelper.SendInterstitialStart();
    }

    static void OnCloseInterstitial(AdManager.AdType adType)
    {
        ZelqLogger.Log($"Director.OnCloseInterstitial::{adType}");
        if (CountsAsInterstitial(adType))
            ConnectionStepLogHelper.SendInterstitialEnd();
    }

    /// <summary>
    /// The type is tested first, so the player's record is read only for interstitials.
    /// </summary>
    static bool CountsAsInterstitial(AdManager.AdType adType) =>
        adType == AdManager.AdType.INTERSTITIAL && !Root.Data.userdata.record.dontShowAdsFree;
}
