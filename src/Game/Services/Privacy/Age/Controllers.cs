/*
 * Runs the age check and keeps its outcome for the rest of the run. AfterSceneLoad prepares the
 * checker and the stored consent; CheckAgeAsync then awaits Ask, which lets PlatformSignalChecker
 * fill PlatformSignal.Model and has Combine turn that into an AgeCheckResult. Once LastResult is
 * set it isn't replaced, and IsMinor and IsRestricted read from it.
 */
namespace ZelqPlatform.AgeSignals;

/// <summary>
/// Asks once in a run whether the player is a supervised minor, and says what is kept from him:
/// <c>Controllers.IsRestricted(Restrictions.Chat)</c>.
/// </summary>
public static partial class Controllers
{
    internal const string eventName = "AgeSignals";

    /// <summary>Raised once, on the main thread.</summary>
    public static event Action<AgeCheckResult>? OnAgeChecked;

    /// <summary>Null until the check has ended.</summary>
    public static AgeCheckResult? LastResult { get; private set; }

    /// <summary>True also while it isn't known.</summary>
    public static bool IsMinor => LastResult?.IsMinor ?? true;

    /// <summary>
    /// With several flags in r, one that is restricted is enough for true. Before the check has
    /// ended the answer is false, although IsMinor is already true then.
    /// </summary>
    public static bool IsRestricted(Restrictions r)
    {
        if (LastResult is null)
            ZelqLogger.LogWarning($"IsRestricted({r}) called before CheckAgeAsync completed. Returning false.");
        return LastResult?.IsRestricted(r) == true;
    }

    [SkipExecTimeCheck]
    public static async Task CheckAgeAsync()
    {
        if (LastResult is not null)
            return;
        var result = await Ask();
        await MainThread.Switch();
        // Two overlapping calls can both get past the first test and ask. The one that comes here
        // second finds a result and leaves, so the event isn't raised twice.
        if (LastResult is not null)
            return;
        // Set before the event, so subscribers can already use IsRestricted.
        LastResult = result;
        Guarded.Run("OnAgeChecked subscriber threw: ", () => OnAgeChecked?.Invoke(result));
    }

    // Entries of an older form of the check, which do nothing.
    public static int Init() => ZelqConstants.Fail;
    public static void CheckAge(int firstThreshold, int secondThreshold, int thirdThreshold) { }
    public static void SetListener(IAgeSignalsListener listener) { }
    public static void SetTargetLocales(List<string> locales) { }

    [Startup(StartupPhase.AfterFirstScene)]
    internal static void AfterSceneLoad() => Guarded.Run("AgeSignals AutoStart failed: ", static () =>
    {
        // The order matters on failure too: if Init throws, the consent isn't loaded and no
        // handler is attached.
        PlatformSignalChecker.Init();
        SignificantChangeConsent.Load();
        // Removing first keeps a repeated start from attaching the handler twice.
        SignificantChangeConsent.OnRequiresChanged -= OnRequiresChanged;
        SignificantChangeConsent.OnRequiresChanged += OnRequiresChanged;
        SignificantChangeConsent.OnResponseReceived -= OnResponseReceived;
        SignificantChangeConsent.OnResponseReceived += OnResponseReceived;
    });

    [SkipExecTimeCheck]
    static async Task<AgeCheckResult> Ask()
    {
        if (!PlatformSignalChecker.IsInit)
        {
            ZelqLogger.LogWarning("Init failed. Falling back.");
            return AgeCheckResult.Fallback();
        }
        try
        {
            await PlatformSignalChecker.CheckAge();
            return Combine();
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning($"CheckAgeAsync failed: {exception}");
            return AgeCheckResult.Fallback();
        }
    }

    /// <summary>
    /// Unknown and Error answers also leave IsSupervised false, so they end as Adult. Fallback is
    /// only for a check that couldn't start or threw.
    /// </summary>
    static AgeCheckResult Combine()
    {
        if (!PlatformSignal.Model.IsSupervised)
            return AgeCheckResult.Adult();
        PlatformSignalChecker.TryGetActiveLaw(out var law);
        return new(IsMinor: true, law.Preset, PlatformSignal.Model.SignificantChange);
    }
}
