/*
 * Brings the platform up in a fixed order: calendar, consents, back-end event, modules, profile,
 * completion listeners. InitAsync hands the steps to AsyncUtility.RunActions, which awaits each
 * one and, once LongTaskTime is exceeded, lets a new frame begin before the next. The consent and
 * completion steps send their listener lists through RunActions as well, so the same limit holds
 * between listeners. A listener has to be subscribed before its step begins to be called by it.
 */
using System.Globalization;

namespace ZelqPlatform.Core;

// The start-up: six steps, one after the other. A step that fails is logged and holds nothing up.
public static partial class Platform
{
    /// <summary>Seconds that the start-up may hold a frame.</summary>
    internal const float LongTaskTime = 0.1f;

    /// <summary>True once the six steps have run.</summary>
    public static bool IsInitialized { get; private set; }

    public static int Init() => ZelqConstants.Success;

    public static async Task<int> InitAsync(IProgress<float>? progress = null)
    {
        (string Name, Func<IProgress<float>?, Task> Run)[] steps =
        [
            ("Platform.PreventInvalidCalendarException", PreventInvalidCalendarException),
            ("Platform.InitConsentAsync", InitConsentAsync),
            ("Platform.InvokeInitBass", InvokeInitBass),
            ("Module.InitAsync", Module.InitAsync),
            ("Profile.Init", Profile.Init),
            ("Platform.InvokeOnCompleteInitializeAsync", InvokeOnCompleteInitializeAsync),
        ];

        await AsyncUtility.RunActions("InitAsync", steps.Length, i =>
        {
            ZelqLogger.Log($"RunActions: Platform.InitAsync Called: {steps[i].Name}");
            // Maps a step's own 0 to 1 onto its share of the whole: the step at index 1 of 6, half
            // done, reports (1 + 0.5) / 6 = 0.25.
            return steps[i].Run(ProgressReporter.Part(progress, done => (i + done) / steps.Length));
        }, LongTaskTime);

        IsInitialized = true;
        return ZelqConstants.Success;
    }

    /// <summary>Under some cultures the first date fails unless their calendar was made before.</summary>
    static Task PreventInvalidCalendarException(IProgress<float>? progress)
    {
        // Only the construction matters; the calendar itself is thrown away. Other cultures create
        // nothing.
        _ = CultureInfo.CurrentCulture.Name switch
        {
            "ar-SA" or "ar" => new UmAlQuraCalendar(),
            "th-TH" or "th" => new ThaiBuddhistCalendar(),
            "ps-AF" or "ps" => new HijriCalendar(),
            _ => (Calendar?)null,
        };
        progress?.Report(1);
        return Task.CompletedTask;
    }

    /// <summary>Tells analytics and attribution what the player agreed to, so that they start with the right settings.</summary>
    static async Task InitConsentAsync(IProgress<float>? progress)
    {
        // Reading this can also write: an agreement under an older key is carried over to the
        // newer one and saved before the listeners are told.
        var isTOSAgreed = IsTOSAgreed;
        EngineLog.Info($"Quennick.GDPR.Promotion.GDPRAgreeAdvertisement::IsTOSAgreed: {isTOSAgreed}");
        await InvokeOnChangeConsentAgreeAsync(CONSENT.TOS_Agreed, isTOSAgreed, ProgressReporter.Part(progress, done => done / 2));

        // Outside the listed countries, listeners get no call about targeted ads during the
        // start-up, not even one with false.
        if (IsNeedTargetingAdsAgree())
        {
            var isAgreed = IsTargetingAdsAgreed;
            EngineLog.Info($"Quennick.GDPR.Promotion.GDPRAgreeAdvertisement::IsTargetingAdsAgreed: {isAgreed}");
            await InvokeOnChangeConsentAgreeAsync(CONSENT.Targeting_Ads_Agreed, isAgreed,
                ProgressReporter.Part(progress, done => (1 + done) / 2));
        }
        // Completes the step when the second half was skipped or there are no listeners to report
        // anything.
        progress?.Report(1);
    }

    /// <summary>
    /// InvokeOnChangeConsentAgree calls the listeners in one go; this one can spread them over
    /// several frames.
    /// </summary>
    static async Task<int> InvokeOnChangeConsentAgreeAsync(CONSENT type, bool isAgree, IProgress<float>? progress)
    {
        // Taken once, so a listener added during the run doesn't lengthen it or shift the
        // progress.
        var count = consentListeners.Count;
        await AsyncUtility.RunActions("InvokeOnChangeConsentAgreeAsync", count, k => Module.Done(() =>
        {
            ZelqLogger.Log($"RunActions: Platform.InvokeOnChangeConsentAgreeAsync: Called {k}: {NameOf(consentListeners[k])}");
            consentListeners[k]?.Invoke(type, isAgree);
            progress?.Report((k + 1f) / count);
        }), LongTaskTime);
        return ZelqConstants.Success;
    }

    static Task InvokeInitBass(IProgress<float>? progress)
    {
        InitBAAS?.Invoke();
        progress?.Report(1);
        return Task.CompletedTask;
    }

    static async Task InvokeOnCompleteInitializeAsync(IProgress<float>? progress)
    {
        var count = completionListeners.Count;
        await AsyncUtility.RunActions("InvokeOnCompleteInitializeAsync", count, k =>
        {
            // A null entry counts as done at once and reports no progress.
            if (completionListeners[k] is not { } listener)
                return Task.CompletedTask;
            ZelqLogger.Log($"RunActions: Platform.InvokeOnCompleteInitializeAsync: Called {k}: {NameOf(listener)}");
            // With 4 listeners, the one at index 1, half done, reports (1 + 0.5) / 4 = 0.375.
            return listener(ProgressReporter.Part(progress, done => (k + done) / count));
        }, LongTaskTime);
    }

    /// <summary>
    /// For the log only; a null listener gives just the dot.
    /// </summary>
    static string NameOf(Delegate? listener) => $"{listener?.Method.DeclaringType?.Name}.{listener?.Method.Name}";
}
