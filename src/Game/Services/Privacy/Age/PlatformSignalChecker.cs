/*
 * Asks the Android store for the player's age signal through a native object, and waits a limited
 * time for the answer. Init makes that object and sets IsInit, so it has to run before CheckAge,
 * which otherwise returns at once. CallAPI sends the question with a callback that writes the
 * answer into PlatformSignal.Model, and CheckAge watches the model instead of a return value.
 */
namespace ZelqPlatform.AgeSignals;

/// <summary>Sends the question to the store, and waits five seconds for its answer.</summary>
public static class PlatformSignalChecker
{
    internal const int DefaultIosThreshold = 18;
    const int AndroidNativeTimeoutSeconds = 5, MaxRetryCount = 3;
    const float RetryDelaySeconds = 1;
    const string amazonAuthority = "amzn_appstore", amazonPath = "/getUserAgeData";

    /// <summary>
    /// One callback serves the first call and the retries, so a late answer to an earlier call
    /// still reaches the same model.
    /// </summary>
    static readonly ProxyCallback AndroidCallback = new();
    static NativeObject? ageSignals;
    static int _retryCount;

    public static bool IsInit { get; private set; }

    static string NativeMethod => ApplicationUtil.IsAmazonStore ? "checkAgeSignalsAmazon" : "checkAgeSignalsAndroid";

    public static bool Init()
    {
        try
        {
            ageSignals = NativeObject.New("com.quennick.agesignals.AgeSignals", NativeClasses.CurrentActivity);
            // The name looked for depends on the store. If this block throws earlier, IsInit keeps
            // its value, which is false on a first run.
            IsInit = ageSignals.Has(NativeMethod);
            if (!IsInit)
                ZelqLogger.LogWarning("AgeSignals native method not found");
        }
        catch (Exception)
        {
            ZelqLogger.LogWarning("AgeSignalControllers Init failed");
        }
        return IsInit;
    }

    /// <summary>The country has a law for minors.</summary>
    public static bool IsTarget() => TryGetActiveLaw(out _);

    public static bool TryGetActiveLaw(out StoreApiLaw law) =>
        RestrictionPresets.StoreApiRegulations.TryGetValue(RegionHelper.CurrentLocale() ?? "", out law);

    [SkipExecTimeCheck]
    public static async Task CheckAge()
    {
        if (!IsInit || PlatformSignal.Model.IsAgeCheckCompleted)
            return;
        CallAPI();
        // Retries don't move this deadline. Passing it only logs a warning: the model is left as
        // it is, and an answer can still come later.
        var deadline = Time.Now + AndroidNativeTimeoutSeconds;
        await Wait.Until(() => PlatformSignal.Model.IsAgeCheckCompleted || Time.Now >= deadline);
        if (!PlatformSignal.Model.IsAgeCheckCompleted)
            ZelqLogger.LogWarning($"PlatformSignal native timeout({AndroidNativeTimeoutSeconds}s). Treating as adult.");
    }

    /// <summary>False when the tries of this run are used up.</summary>
    public static bool TryRetry()
    {
        // The first call isn't counted and the count is never reset: after 3 retries the next try
        // is refused.
        if (_retryCount >= MaxRetryCount)
        {
            ZelqLogger.Log($"PlatformSignal retry limit reached({MaxRetryCount}). Committing failure.");
            return false;
        }
        _retryCount++;
        ZelqLogger.Log($"PlatformSignal retry {_retryCount}/{MaxRetryCount} after {RetryDelaySeconds}s.");
        TaskManager.DoSecondsAfter(CallAPI, RetryDelaySeconds);
        return true;
    }

    /// <summary>The stores that this device knows ask the guardian themselves.</summary>
    public static void RequestSignificantChangeConsent(string updateDescription)
    {
    }

    static void CallAPI()
    {
        try
        {
            ageSignals!.Call(
                NativeMethod, ApplicationUtil.IsAmazonStore ? [AndroidCallback, amazonPath, amazonAuthority] : [AndroidCallback]);
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning(exception.ToString());
            // An exception becomes an error in the model, as in onError, so it doesn't reach
            // CheckAge or the task manager.
            PlatformSignal.Model.Error(exception.Message);
        }
    }
}
