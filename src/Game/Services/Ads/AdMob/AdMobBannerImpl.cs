/*
 * Wraps one network banner view and keeps its progress in a status field, which decides what Show
 * and Hide may do. Initialize builds the view, Load requests an ad, and the view's loaded event
 * moves the status on so that Show can work. Destroy drops the view, and Initialize has to run
 * again before the next Load, Show or Hide. Load and Reload go through AdMobMediationHelper, which
 * holds them until the SDK has started; load results reach the caller through
 * MobileAds.ExecuteInUpdate.
 */
using Orbolo.Device.Ads;
using BannerView = Orbolo.Device.Ads.BannerView;

namespace ZelqPlatform.Promotion.AdMob;

/// <summary>The banner of the ad network.</summary>
public sealed class AdMobBannerImpl : Banner
{
    public enum Status { None = 0, Init = 1, Loading = 2, Loaded = 3, Show = 4, Hide = 5 }

    const string TAG = "AdMobBannerImpl] ";

    readonly bool onBottom;
    readonly string adMobId;
    readonly string? networkInConfig;
    readonly AdSize bannerSize;
    /// <summary>
    /// Null before Initialize and after Destroy, so a deferred event handler can find it gone and
    /// has to check.
    /// </summary>
    BannerView? admob;
    Status status;

    /// <summary>
    /// Passes a null network, so networkAdapterName reads as LoadedAd.Unknown for a banner made
    /// this way.
    /// </summary>
    public AdMobBannerImpl(bool bannerOnBottom, string adMobId) : this(null, bannerOnBottom, adMobId, AdSize.None)
    {
    }

    public AdMobBannerImpl(string? network, bool bannerOnBottom, string adMobId, AdSize bannerSize)
    {
        Assertion.Check(!string.IsNullOrWhiteSpace(adMobId), TAG + "Constructor : adMobId is null, empty or whitespace");
        networkInConfig = network;
        onBottom = bannerOnBottom;
        this.adMobId = adMobId;
        this.bannerSize = bannerSize;
    }

    public string? networkAdapterName { get => string.IsNullOrEmpty(field) ? LoadedAd.Unknown : field; private set; }

    /// <summary>
    /// Swaps the view for a new one and loads it. Destroy has to come first, because Initialize
    /// keeps a view that exists. Without a view there is nothing to renew, and it only logs.
    /// </summary>
    public override int Reload() => AdMobMediationHelper.DoWithInitSafety(() =>
    {
        if (admob is null)
        {
            ZelqLogger.Log(TAG + "Reload() : admob instance is null");
            return;
        }
        Destroy();
        Initialize();
        Load(null);
    });

    public override int Initialize()
    {
        // An existing view is kept, so its handlers aren't attached twice; the status goes back to
        // None either way.
        admob ??= MakeView();
        status = Status.None;
        return ZelqConstants.Success;
    }

    public override int Load(Action<bool>? callback) => AdMobMediationHelper.DoWithInitSafety(() =>
    {
        if (Assertion.Fails(admob is not null, TAG + "Load : admob is null"))
        {
            ZelqLogger.Log(TAG + "Load : Banner Instance is null");
            return;
        }
        // A null callback keeps the earlier one, which is how Reload still reports to whoever
        // called Load before.
        admanagerCallback.OnAdLoad = callback ?? admanagerCallback.OnAdLoad;
        status = Status.Loading;
        admob.LoadAd(AdMobMediationHelper.CreateAdRequest());
        LogStatus("Load");
    });

    [FailureValue(0)]
    public override int GetBannerHeightInPixel()
    {
        var height = AdManager.GetBannerHeightInPixel();
        ZelqLogger.Log($"{TAG}GetBannerHeightInPixelImpl :{height}");
        return height;
    }

    /// <summary>
    /// Fail means only that there is no view. A banner that isn't loaded is left alone, and the
    /// logger's result is returned just as after a real show.
    /// </summary>
    public override int Show()
    {
        if (Assertion.Fails(admob is not null, TAG + "Show : admob is null"))
            return ZelqConstants.Fail;
        ZelqLogger.Log(TAG + "Banner.Show");
        if (IsLoaded)
        {
            admob.Show();
            status = Status.Show;
        }
        return LogStatus("Show");
    }

    public override int Hide()
    {
        if (Assertion.Fails(admob is not null, TAG + "Hide : admob is null"))
            return ZelqConstants.Fail;
        ZelqLogger.Log(TAG + "OnHide");
        if (IsVisible)
        {
            admob.Hide();
            status = Status.Hide;
        }
        return LogStatus("Hide");
    }

    public override int Destroy()
    {
        ZelqLogger.Log(TAG + "Destroy()");
        if (admob is null)
            return ZelqConstants.Fail;
        // Needs the view, so it runs before the view is destroyed; it does something only while
        // the banner is visible.
        Hide();
        admob.Destroy();
        admob = null;
        status = Status.Init;
        return ZelqConstants.Success;
    }

    protected override bool IsVisibleImpl() => admob is not null && status == Status.Show;

    /// <summary>
    /// The two statuses form one pattern, so the null check covers both: after Destroy the status
    /// is Init, yet nothing can be loaded until Initialize has made a view.
    /// </summary>
    protected override bool IsLoadableImpl() => admob is not null && status is Status.None or Status.Init;

    /// <summary>
    /// A hidden banner still counts as loaded, so Loaded, Show, Hide, Show works without a second
    /// request.
    /// </summary>
    protected override bool IsLoadedImpl() => admob is not null && status is Status.Loaded or Status.Show or Status.Hide;

    protected override bool IsHiddenImpl() => admob is not null && status == Status.Hide;

    BannerView MakeView()
    {
        var view = new BannerView(
            adMobId, AdSizeUtil.ConvertPromotionAdSizeToGoogleAdSize(bannerSize), onBottom ? AdPosition.Bottom : AdPosition.Top);
        view.OnAdClicked += static () => LogLater("Banner.Click");
        view.OnBannerAdLoaded += () => MobileAds.ExecuteInUpdate(OnBannerAdLoaded);
        view.OnBannerAdLoadFailed += OnBannerAdLoadFailed;
        view.OnAdFullScreenContentOpened += static () => ZelqLogger.Log(TAG + "OnAdFullScreenContentOpened");
        view.OnAdFullScreenContentClosed += static () => LogLater("OnAdFullScreenContentClosed");
        view.OnAdImpressionRecorded += static () => LogLater("OnAdImpressionRecorded");
        // The response info is read when the deferred call runs, so it is null if the banner was
        // destroyed in between; AdRevenue.Report accepts that.
        view.OnAdPaid += value =>
            MobileAds.ExecuteInUpdate(() =>
                AdRevenue.Report(nameof(AdMobBannerImpl), TAG + "OnAdPaid", AdType, admob?.GetResponseInfo(), value));
        return view;
    }

    /// <summary>A banner that the network renews stays shown or hidden.</summary>
    void OnBannerAdLoaded()
    {
        // The event was deferred, and Destroy may have run since.
        if (admob is null)
            return;
        // For "admob" the response names the adapter that filled the ad; another configured name
        // is reported as it stands.
        networkAdapterName = networkInConfig == "admob" ? admob.GetResponseInfo()?.MediationAdapterClassName : networkInConfig;
        // Loading becomes Loaded. If a renewal did the same to a shown banner, IsVisible would
        // turn false and Hide would no longer act.
        if (!IsLoaded)
            status = Status.Loaded;
        LogStatus("OnBannerAdLoaded");
        ZelqLogger.Log(TAG + "Banner.LResult : success");
        ZelqLogger.Log($"{TAG}adapterName : {networkAdapterName}");
        admanagerCallback.OnAdLoad?.Invoke(true);
    }

    void OnBannerAdLoadFailed(AdError? error)
    {
        ZelqLogger.Log($"{TAG}OnBannerAdLoadFailed Reason : {error?.Message}");
        MobileAds.ExecuteInUpdate(() =>
        {
            ZelqLogger.Log(TAG + "OnBannerAdLoadFailed");
            admanagerCallback.OnAdLoad?.Invoke(false);
        });
    }

    int LogStatus(string step) => ZelqLogger.Log($"{TAG}{step}::this.status : {status}");

    static void LogLater(string text) => MobileAds.ExecuteInUpdate(() => ZelqLogger.Log(TAG + text));
}
