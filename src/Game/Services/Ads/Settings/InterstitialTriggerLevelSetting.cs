/*
 * Gives the interstitial trigger level: the server's number if RemoteNumberSetting has stored one,
 * else a default of 10 or 100 chosen by the pubid.
 */
namespace ZelqPlatform.Promotion.Settings;

public sealed class InterstitialTriggerLevelSetting()
    : RemoteNumberSetting("admanager_interstitial_trigger_level", "Interstitial Trigger Level")
{
    const int DefaultQuennickInterstitialTriggerLevel = 10, DefaultZelqInterstitialTriggerLevel = 100;

    public override int Value =>
        Stored(PlatformContext.ConfigurationTable.pubid == "quennick"
            ? DefaultQuennickInterstitialTriggerLevel
            : DefaultZelqInterstitialTriggerLevel);

    public int ApplyRemote(RemotePromotion remotePromotion) => ApplyRemote(remotePromotion.interstitialTriggerLevel);
}
