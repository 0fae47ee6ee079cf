/*
 * Runs one full-screen ad at a time through load, show and end, with a status field as the guard
 * between the steps. LoadInternal requests an ad, OnLoadDone takes it and attaches its events, and
 * OnAdLoaded marks it ready. Show hands the ad to the network, and its close, its failure or the
 * close resolver all lead to EndShow, which restores the sound, tells the caller, destroys the ad
 * and loads the next. Event handlers that change state go through MobileAds.ExecuteInUpdate.
 */
using Orbolo.Device.Ads;

namespace ZelqPlatform.Promotion.AdMob;

/// <summary>The interstitial of the ad network. After every show, and a while after a failed load, it asks for the next.</summary>
public sealed class AdMobInterstitialImpl : Interstitial
{
    const string TAG = "AdMobInterstitialImpl] ", networkInConfig = "admob";
    const float RetrySeconds = 30;

    readonly string interstitialKey;
    readonly LoadedAd details = new(AdManager.AdType.INTERSTITIAL);
    BreakAd? admob;
    Status status;
    /// <summary>
    /// Set by a click and cleared when an ad has loaded; an ad is destroyed after its show, so it
    /// covers a single show.
    /// </summary>
    bool didClicked;

    /// <summary>Whether the sound was paused before the ad.</summary>
    bool alBak;

    public AdMobInterstitialImpl(string key, string[]? placementID)
    {
        Assertion.Check(!string.IsNullOrWhiteSpace(key), TAG + "Constructor : key is null,empty or whitespace");
        interstitialKey = key;
    }

    /// <summary>
    /// Gates the show itself as well as the follow-up loads. It is read afresh at each use, so a
    /// changed setting counts from the next step on.
    /// </summary>
    static bool Reloads => AdManager.AdAllowedStatus == AdManager.AdAllowedType.ALL;

    public override string? GetNetworkAdapterName() => details.networkAdapterName;

    /// <summary>
    /// Only logs; Load doesn't depend on it.
    /// </summary>
    public override int Initialize() => ZelqLogger.Log(TAG + "OnInit()");

    public override int Load(Action<bool>? adManagerLoadCallback) =>
        AdMobMediationHelper.DoWithInitSafety(() => LoadInternal(adManagerLoadCallback));

    public override int Show(string zone, Action? adManagerShownCallback, Action<Result>? adManagerCloseCallback)
    {
        ZelqLogger.Log(TAG + "Show");
        // Counted before the checks below, so a chance is logged even if no ad can be shown.
        details.LogChance(zone);
        ZelqLogger.Log($"name = {networkInConfig}, networkAdapterName : {details.networkAdapterName}");
        admanagerCallback.OnAdShown = adManagerShownCallback;
        admanagerCallback.OnAdClosed = adManagerCloseCallback;
        // A close that never comes has to bring the sound back and load the next ad too.
        RegisterClosedCallbackSafeResolver(result => EndShow(result), Result.CLOSED, LoadedAd.CloseDelaySeconds);
        if (!Reloads)
            return ZelqConstants.Success;

        Assertion.Check(admob is not null, $"{TAG}OnShow() : admob is null{status}");
        // With no ad ready, the caller hears NOT_LOADED one frame later, after Show has returned,
        // and the status stays as it was.
        return admob?.CanShowAd() == true
            ? ShowAdMobInterstitial(zone)
            : TaskManager.DoNextFrame(() => admanagerCallback.OnAdClosed?.Invoke(Result.NOT_LOADED));
    }

    public override int Destroy()
    {
        ZelqLogger.Log(TAG + "Destroy()");
        if (admob is not null)
        {
            admob.Destroy();
            ZelqLogger.Log(TAG + "admob object Destroyed");
        }
        // The reset also happens when no ad is held, which OnAdFailedToLoad relies on to leave
        // Loading.
        admob = null;
        status = Status.Init;
        return ZelqConstants.Success;
    }

    protected override bool IsLoadedImpl(string zone) => admob is not null && status == Status.Loaded;

    protected override bool IsLoadableImpl() => status is Status.None or Status.Init;

    void LoadInternal(Action<bool>? adManagerLoadCallback)
    {
        // An ad still held is given up, and Destroy sets Init, so calling Load on a loaded ad
        // requests a new one. With a request still running no ad is held, the status is Loading,
        // and the check below turns the call away.
        if (admob is not null)
            Destroy();
        if (!IsLoadable)
        {
            EngineLog.Warning($"{TAG}Load(). Not loadable status : {status}");
            return;
        }
        admanagerCallback.OnAdLoad = adManagerLoadCallback ?? admanagerCallback.OnAdLoad;
        status = Status.Loading;
        BreakAd.Load(interstitialKey, AdMobMediationHelper.CreateAdRequest(), OnLoadDone);
    }

    void OnLoadDone(BreakAd? ad, AdError? error)
    {
        if (ad is null || error is not null)
        {
            ZelqLogger.Log($"Interstitial ad failed to load an ad with error : {error?.Message ?? "Unexpected Error"}");
            MobileAds.ExecuteInUpdate(OnAdFailedToLoad);
            return;
        }
        // The ad is held from here on, but the status stays Loading until OnAdLoaded runs, so
        // IsLoadedImpl tests both.
        admob = ad;
        ad.OnAdClicked += () => MobileAds.ExecuteInUpdate(OnAdClicked);
        ad.OnAdFullScreenContentOpened += () => MobileAds.ExecuteInUpdate(OnAdFullScreenContentOpened);
        ad.OnAdFullScreenContentClosed += () => MobileAds.ExecuteInUpdate(OnAdFullScreenContentClosed);
        ad.OnAdFullScreenContentFailed += failure => MobileAds.ExecuteInUpdate(() => OnAdFullScreenContentFailed(failure));
        ad.OnAdImpressionRecorded += static () => ZelqLogger.Log(TAG + "(OnAdImpressionRecorded)");
        ad.OnAdPaid += value => MobileAds.ExecuteInUpdate(() => OnAdPaid(value));
        details.Capture(ad.GetResponseInfo());
        MobileAds.ExecuteInUpdate(OnAdLoaded);
    }

    void OnAdLoaded()
    {
        ZelqLogger.Log($"{TAG}OnAdLoaded [AdMob] : {details}");
        didClicked = false;
        status = Status.Loaded;
        admanagerCallback.OnAdLoad?.Invoke(true);
    }

    void OnAdFailedToLoad()
    {
        ZelqLogger.Log(TAG + "OnAdFailedToLoad");
        // Back to Init before the callback, so a caller that reacts to the failure finds a
        // loadable status.
        Destroy();
        admanagerCallback.OnAdLoad?.Invoke(false);
        if (Reloads)
            TaskManager.DoSecondsAfter(Retry, RetrySeconds);
    }

    /// <summary>
    /// Passes no callback, so the stored one hears each attempt: with loads that keep failing it
    /// gets false about every 30 seconds.
    /// </summary>
    void Retry()
    {
        status = Status.Init;
        Load(null);
    }

    int ShowAdMobInterstitial(string zone)
    {
        // Has to be set before the ad is shown, because EndShow ignores an end that arrives in any
        // other status.
        status = Status.Show;
        // Taken before OnAdFullScreenContentOpened pauses the sound; read later, it would leave
        // the game silent after the ad.
        alBak = SoundOutput.IsPaused;
        details.BeginShow(zone);
        admob!.Show();
        return ZelqConstants.Success;
    }

    void OnAdFullScreenContentOpened()
    {
        ZelqLogger.Log(TAG + "OnAdFullScreenContentOpened");
        details.LogOpened();
        SoundOutput.IsPaused = true;
        admanagerCallback.OnAdShown?.Invoke();
    }

    void OnAdClicked()
    {
        ZelqLogger.Log(TAG + "OnAdClicked");
        didClicked = true;
    }

    void OnAdPaid(AdValue? value) =>
        AdRevenue.Report(nameof(AdMobInterstitialImpl), TAG + "OnAdPaidEvent", AdType, admob?.GetResponseInfo(), value);

    void OnAdFullScreenContentClosed()
    {
        ZelqLogger.Log(TAG + "OnAdFullScreenContentClosed");
        ZelqLogger.Log($"{TAG}Interstitial.Close clicked : {didClicked}");
        EndShow(didClicked ? Result.CLICKED : Result.CLOSED);
    }

    void OnAdFullScreenContentFailed(AdError? error)
    {
        ZelqLogger.Log($"{TAG}OnAdFullScreenContentFailed Reason : {error?.Message}");
        EndShow(Result.SHOW_FAILED);
    }

    /// <summary>Only the first end of a show counts.</summary>
    void EndShow(Result result)
    {
        if (status != Status.Show)
            return;
        details.LogEnd(result == Result.CLICKED);
        // Changed before the callback runs, so a second end, such as the resolver after a normal
        // close, stops at the check above.
        status = Status.Init;
        SoundOutput.IsPaused = alBak;
        Platform.SafeCallback(admanagerCallback.OnAdClosed, result);
        // The callback may have called Load itself. That destroyed this ad and set Loading, so
        // admob is null here; destroying regardless would reset the status and let the Load below
        // send a second request.
        if (admob is not null)
            Destroy();
        if (Reloads)
            Load(null);
    }
}
