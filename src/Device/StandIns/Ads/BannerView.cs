/*
 * Behaves like a banner ad towards the game without drawing anything. LoadAd leaves the choice
 * between success and failure to MobileAds.Load, keeps the result for GetResponseInfo and raises
 * the matching event. Show raises the impression and the payment, and the click events only when
 * MobileAds.Trouble asks for them.
 */
namespace Orbolo.Device.Ads;

/// <summary>In points of 1/160 inch.</summary>
public sealed record BannerSize(int Width, int Height)
{
    public const int FullWidth = -1;

    public static readonly BannerSize
        Banner = new(320, 50), MediumRectangle = new(300, 250), IABBanner = new(468, 60), Leaderboard = new(728, 90),
        SmartBanner = new(FullWidth, 50);

    public static BannerSize AnchoredAdaptive(int width) => new(width, 56);
}

public enum AdPosition { Top, Bottom }

/// <summary>A banner along an edge. It loads and reports like one, but nothing is drawn: the game runs none.</summary>
public sealed class BannerView(string adUnitId, BannerSize? size, AdPosition position)
{
    ResponseInfo? response;
    bool isDestroyed;

    public event Action? OnBannerAdLoaded, OnAdClicked, OnAdFullScreenContentOpened, OnAdFullScreenContentClosed, OnAdImpressionRecorded;

    public event Action<AdError?>? OnBannerAdLoadFailed;

    public event Action<AdValue?>? OnAdPaid;

    public ResponseInfo? GetResponseInfo() => response;

    public void LoadAd(AdRequest? request) => MobileAds.Load("LoadBanner", adUnitId, request, (loaded, error) =>
    {
        // Checked when the answer runs, not when the load is asked for, so a Destroy in between
        // silences the load and leaves response as it was.
        if (isDestroyed)
            return;
        // Set before the events, so a handler can already read it through GetResponseInfo. A
        // failed load sets it to null.
        response = loaded;
        if (loaded is null)
            OnBannerAdLoadFailed?.Invoke(error);
        else
            OnBannerAdLoaded?.Invoke();
    });

    public void Show()
    {
        MobileAds.StandIn.Record("ShowBanner", size, position);
        // Trouble is read when the answer runs. A click opens and closes its page at once, in that
        // order, after impression and payment.
        MobileAds.StandIn.Answer(() =>
        {
            OnAdImpressionRecorded?.Invoke();
            OnAdPaid?.Invoke(MobileAds.Earning);
            if (MobileAds.Trouble != AdTrouble.IsClicked)
                return;
            OnAdClicked?.Invoke();
            OnAdFullScreenContentOpened?.Invoke();
            OnAdFullScreenContentClosed?.Invoke();
        });
    }

    public void Hide() => MobileAds.StandIn.Record("HideBanner");

    public void Destroy() => isDestroyed = true;
}

/// <summary>The game's helper on the phone that measures banners; called by name.</summary>
public static class BannerMeasure
{
    /// <summary>
    /// Turns points into pixels and cuts off the fraction: a height of 50 gives 100 at a density of
    /// 320, and 131 instead of 131.25 at 420.
    /// </summary>
    public static int GetBannerHeightInPixel(BannerSize size) => (int)(size.Height * DeviceInfo.Density / 160);
}
