/*
 * Translates the game's banner sizes into those of the ad library and measures a banner in pixels.
 * The converted size is what the measuring method takes; on the Google store build it asks Java
 * code for the height. In the other cases the height is a fixed 60.
 */
using Orbolo.Device.Ads;

namespace ZelqPlatform.Promotion.AdMob;

public static class AdSizeUtil
{
    public static AdSize GetDefaultAdSize() => ApplicationUtil.IsRuntimeAppleStore ? AdSize.SmartBanner : AdSize.AdaptiveBanner;

    public static BannerSize? ConvertPromotionAdSizeToGoogleAdSize(AdSize adSize)
    {
        // None is replaced before the switch, so it never reaches the null arm: outside the Apple
        // store it becomes AdaptiveBanner and ends as an anchored banner of full width.
        var size = (adSize == AdSize.None ? GetDefaultAdSize() : adSize) switch
        {
            AdSize.Banner => BannerSize.Banner,
            AdSize.MediumRectangle => BannerSize.MediumRectangle,
            AdSize.IABBanner => BannerSize.IABBanner,
            AdSize.Leaderboard => BannerSize.Leaderboard,
            AdSize.SmartBanner => BannerSize.SmartBanner,
            AdSize.AdaptiveBanner => BannerSize.AnchoredAdaptive(BannerSize.FullWidth),
            _ => null,
        };
        // The message names the size as it was passed in, before None was replaced.
        Assertion.Check(size is not null, $"AdMobMediationHelper::GetBannerHeightInPixel _ Not support AdSize : {adSize}");
        return size;
    }
}

/// <summary>Has the device measure a banner.</summary>
public static class Native
{
    const int DefaultHeight = 60;

    [FailureValue(DefaultHeight)]
    public static int GetBannerHeightInPixel(BannerSize? size)
    {
        if (DeviceInfo.IsEditor)
        {
            ZelqLogger.Log("PromotionAdMob::Native Editor");
        }
        else if (ApplicationUtil.IsRuntimeGoogleStore)
        {
            ZelqLogger.Log("PromotionAdMob::Native Google");
            return NativeObject.Class("com.quennick.externallibwrapper.AdMobHelper").Call<int>("GetBannerHeightInPixel", size);
        }
        else if (ApplicationUtil.IsRuntimeAppleStore)
        {
            ZelqLogger.LogWarning("PromotionAdMob::Native reports the Apple store, but this is no iOS build");
        }
        else
        {
            ZelqLogger.Log("PromotionAdMob::Native Unknown Supported Platform");
        }
        return DefaultHeight;
    }
}
