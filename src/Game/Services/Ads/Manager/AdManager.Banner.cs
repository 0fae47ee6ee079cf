/*
 * Runs the banner part of the ad manager through BannerInst. RunBannerAds initializes it and
 * starts a load, and OnBannerLoaded shows it once it is ready and not hidden. Showing, hiding and
 * reloading first refuse on a prohibited device and answer with a Fail or Success code.
 */
namespace ZelqPlatform.Promotion;

public sealed partial class AdManager
{
    const string NoBanner = "Banner Instance is null";

    /// <summary>
    /// Without a helper or a configuration the height is 0, so a layout based on it leaves no room.
    /// </summary>
    [FailureValue(0)]
    public static int GetBannerHeightInPixel() =>
        Assertion.Fails(mediationHelper is not null, "mediationHelper is null") || Config is null
            ? 0
            : mediationHelper.GetBannerHeightInPixel(Config.bannerSize);

    public int ShowBanner()
    {
        ZelqLogger.Log($"{TAG} :: ShowBanner :: Start");
        if (IsProhibited)
            return Refusal.Fail($"{TAG} :: ShowBanner :: Ad is Prohibited in this device.");
        if (BannerInst is null)
            return Refusal.Warn(NoBanner);
        // A call that comes too early fails and isn't queued; OnBannerLoaded makes its own call
        // when the load is done.
        if (!BannerInst.IsLoaded)
            return Refusal.Fail($"{TAG} :: ShowBanner :: The banner hasn't loaded yet!");
        BannerInst.Show();
        return ZelqConstants.Success;
    }

    public int HideBanner()
    {
        ZelqLogger.Log($"{TAG} :: HideBanner :: Start");
        if (IsProhibited)
            return Refusal.Fail($"{TAG} :: HideBanner :: Ad is Prohibited in this device.");
        // With no banner there is nothing to hide, so this counts as success, while ShowBanner
        // fails in the same case.
        if (BannerInst is null)
            return Refusal.Warn(NoBanner, ZelqConstants.Success);
        BannerInst.Hide();
        return ZelqConstants.Success;
    }

    public int BannerReload()
    {
        if (IsProhibited)
            return Refusal.Fail($"{TAG} :: BannerReload :: Ad is Prohibited in this device.");
        if (!Running)
            return Refusal.Fail($"{TAG} :: BannerReload :: Running is false");
        if (BannerInst is null)
            return Refusal.Warn(NoBanner, ZelqConstants.Success);
        BannerInst.Reload();
        return ZelqConstants.Success;
    }

    int RunBannerAds()
    {
        ZelqLogger.Log("AdManager.RunBannerAds");
        if (BannerInst is null)
            return ZelqConstants.Fail;
        BannerInst.Initialize();
        if (BannerInst.IsLoadable)
            BannerInst.Load(OnBannerLoaded);
        // Success means that a banner existed and was initialized, even if it wasn't loadable; the
        // outcome of a load goes to OnBannerLoaded.
        return ZelqConstants.Success;
    }

    void OnBannerLoaded(bool success)
    {
        var isLoaded = BannerInst!.IsLoaded;
        var isHidden = BannerInst.IsHidden;
        ZelqLogger.Log(
            $"BannerInst.Load::Callback from AdManager.RunBannerAds::success:{success},BannerInst.IsLoaded:{isLoaded}, "
                + $"BannerInst.IsHidden:{isHidden}");
        // A banner that reports itself hidden when its load ends stays hidden, even though the
        // load succeeded.
        if (success && isLoaded && !isHidden)
            ShowBanner();
    }

    void DestroyBanner()
    {
        // An exception from the network's Destroy is caught and reported through the assertion,
        // with its message and stack.
        try
        {
            BannerInst?.Destroy();
        }
        catch (Exception exception)
        {
            Assertion.Check(false, $"BannerDestory failed msg:{exception.Message}, stack:{exception.StackTrace}");
        }
    }
}
