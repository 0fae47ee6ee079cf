/*
 * Shows a rewarded video and decides whether the player has earned the reward. ShowAdMobVideo
 * saves the sound state, clears what the last show left and starts the ad; reward and payment
 * events then mark the show complete. The close event waits a moment before it reads that mark,
 * and close, failure and the close resolver all end in EndShow, which reports the result and loads
 * the next video. The times of close, reward and payment are collected on the way for one
 * analytics event.
 */
using System.Globalization;
using Orbolo.Device.Ads;

namespace ZelqPlatform.Promotion.AdMob;

public sealed partial class AdMobVideoImpl
{
    /// <summary>A reward that comes so long after the close still counts.</summary>
    const float FinishSeconds = 0.5f;

    /// <summary>
    /// Set by the reward or the payment, whichever comes first, and read when the delay after the
    /// close is over.
    /// </summary>
    bool isCompleteShow;

    /// <summary>Whether the sound was paused before the video.</summary>
    bool alBak;

    /// <summary>Seconds after the start of the show; null until they have come.</summary>
    float? onAdRewardedTime, onAdClosedTime, onAdPaidTime;

    public override int Show(string zone, Action? adManagerShownCallback, Action<Result>? adManagerRewardedCallback)
    {
        ZelqLogger.Log($"{TAG}] Video.Show");
        details.LogChance(zone);
        ZelqLogger.Log($"{TAG}] name = {networkInConfig}, networkAdapterName : {details.networkAdapterName}");
        // A null callback keeps the earlier one. EndShow clears OnRewarded, so after a finished
        // show no old reward handler is left to be kept here.
        admanagerCallback.OnAdShown = adManagerShownCallback ?? admanagerCallback.OnAdShown;
        admanagerCallback.OnRewarded = adManagerRewardedCallback ?? admanagerCallback.OnRewarded;
        // A close that never comes has to bring the sound back and load the next video too.
        RegisterClosedCallbackSafeResolver(result => EndShow(result), Result.COMPLETE_SHOW, LoadedAd.CloseDelaySeconds);
        if (!Reloads)
            return ZelqConstants.Success;

        Assertion.Check(admob is not null, $"{TAG}] Show() : admob is null{status}");
        // Asks the ad itself whether it can be shown, not the status field.
        if (IsAvailable)
            return ShowAdMobVideo(zone);
        Assertion.Check(false, $"{TAG}] Show() : admob is not loaded");
        // Put off by a frame, so the caller has its return value before the failure arrives.
        return TaskManager.DoNextFrame(() => admanagerCallback.OnRewarded?.Invoke(Result.SHOW_FAILED));
    }

    int ShowAdMobVideo(string zone)
    {
        // Has to be read before the sound is paused two lines on, or EndShow would restore the
        // pause.
        alBak = SoundOutput.IsPaused;
        status = Status.Show;
        SoundOutput.IsPaused = true;
        AdManager.Instance!.VideoAdShown = true;
        details.BeginShow(zone);
        // Old times would mix with the new show and let LogVideoEventSequence log before all three
        // events have come.
        onAdRewardedTime = onAdClosedTime = onAdPaidTime = null;
        isCompleteShow = false;
        admob!.Show(OnAdRewarded);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Called once for each loaded ad, before it is reported as loaded, so the handlers are in
    /// place for its show.
    /// </summary>
    void Listen(RewardedAd ad)
    {
        ad.OnAdClicked += () => MobileAds.ExecuteInUpdate(() => ZelqLogger.Log($"{TAG}] OnAdClicked"));
        ad.OnAdFullScreenContentOpened += () => MobileAds.ExecuteInUpdate(OnAdFullScreenContentOpened);
        ad.OnAdFullScreenContentClosed += () => MobileAds.ExecuteInUpdate(OnAdFullScreenContentClosed);
        ad.OnAdFullScreenContentFailed += OnAdFullScreenContentFailed;
        ad.OnAdImpressionRecorded += OnAdImpressionRecorded;
        ad.OnAdPaid += value => MobileAds.ExecuteInUpdate(() => OnAdPaid(value));
    }

    void OnAdFullScreenContentOpened()
    {
        ZelqLogger.Log($"{TAG}] OnAdFullScreenContentOpened");
        details.LogOpened();
        Platform.SetRecoverPoint("rewardvideoads");
        admanagerCallback.OnAdShown?.Invoke();
    }

    void OnAdImpressionRecorded() => ZelqLogger.Log(
        $"{TAG}] OnAdImpressionRecorded :: networkAdapterName = {details.networkAdapterName} | "
            + $"responseId = {details.responseId} | adSourceId = {details.adSourceId}");

    void OnAdRewarded()
    {
        ZelqLogger.Log($"{TAG}] OnAdRewarded");
        isCompleteShow = true;
        onAdRewardedTime = details.SinceShow;
        LogVideoEventSequence();
    }

    /// <summary>A video that was paid for was watched, also when no reward comes.</summary>
    void OnAdPaid(AdValue? value)
    {
        isCompleteShow = true;
        onAdPaidTime = details.SinceShow;
        LogVideoEventSequence();
        AdRevenue.Report(nameof(AdMobVideoImpl), $"{TAG}] OnAdPaid", AdType, admob?.GetResponseInfo(), value);
    }

    void OnAdFullScreenContentClosed()
    {
        ZelqLogger.Log($"{TAG}] AdMobVideoImpl] OnAdFullScreenContentClosed");
        onAdClosedTime = details.SinceShow;
        LogVideoEventSequence();
        // The mark is read when the delay ends, not at the close. With a close at 30.0 and a
        // reward at 30.3 seconds, the check at 30.5 finds it set and gives COMPLETE_SHOW; without
        // reward or payment it gives USER_CANCELED.
        TaskManager.DoSecondsAfter(() => EndShow(isCompleteShow ? Result.COMPLETE_SHOW : Result.USER_CANCELED), FinishSeconds);
    }

    void OnAdFullScreenContentFailed(AdError? error)
    {
        if (error is not null)
            ZelqLogger.Log($"[Promotion] OnAdFullScreenContentFailed with error: {error}");
        MobileAds.ExecuteInUpdate(() =>
        {
            ZelqLogger.Log($"{TAG}] OnAdFullScreenContentFailed");
            EndShow(Result.SHOW_FAILED);
        });
    }

    /// <summary>Only the first end of a show counts.</summary>
    void EndShow(Result result)
    {
        if (status != Status.Show)
            return;
        details.LogEnd(result == Result.COMPLETE_SHOW);
        // Leaves Show before the callback runs, so a later end, say from the resolver, returns at
        // the check above.
        status = Status.Init;
        SoundOutput.IsPaused = alBak;
        var onRewarded = admanagerCallback.OnRewarded;
        // Cleared before the call, so the reward can't be given twice through this handler, and a
        // new handler that the callback sets isn't wiped afterwards.
        admanagerCallback.OnRewarded = null;
        Platform.SafeCallback(onRewarded, result);
        if (admob is not null)
            Destroy();
        if (Reloads)
            Load(null);
    }

    /// <summary>
    /// Called after each of the three events, in whatever order they come, and logs nothing until
    /// the last one has arrived.
    /// </summary>
    void LogVideoEventSequence()
    {
        if ((onAdClosedTime, onAdRewardedTime, onAdPaidTime) is not ({ } closed, { } rewarded, { } paid))
            return;
        // A close at 30.2 and a reward at 29.9 give REWARDED_BEFORE_CLOSED with the texts 30.200
        // and 29.900; equal times count as after.
        var order = rewarded < closed ? "REWARDED_BEFORE_CLOSED" : "REWARDED_AFTER_CLOSED";
        AnalyticsHelper.LogEvent("ad_callback_timing", ANALYTICS_TYPE.QUILLON, order, Text(closed), Text(rewarded), Text(paid));

        // The invariant culture keeps the decimal point, whatever the language of the device.
        static string Text(float seconds) => seconds.ToString("F3", CultureInfo.InvariantCulture);
    }
}
