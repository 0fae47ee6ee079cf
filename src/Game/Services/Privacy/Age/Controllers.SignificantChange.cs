/*
 * Tracks whether a guardian's consent to a large change of the game is missing, tells subscribers
 * when that changes, and shows the player at most one notice in a run. On iOS the decision lives
 * in SignificantChangeConsent, which stores it and raises two events that Controllers handles; on
 * Android it is part of the last age check. Load has to run before the stored decision can be
 * read, and the handlers are attached right after it at startup. Notify drops repeats, so several
 * paths may report the same state.
 */
namespace ZelqPlatform.AgeSignals;

public static partial class Controllers
{
    /// <summary>
    /// Null until the first Notify, so that the first state is passed on even when it is false.
    /// </summary>
    static bool? _lastSignificantChangeRequiresNotified;
    /// <summary>
    /// The first flag holds the notice back while ReportIosChange is making its request. The second
    /// lets the next iOS answer show it.
    /// </summary>
    static bool _suppressSignificantChangeNotice, _canShowNoticeOnNextIosResponse;
    static bool _canShowSignificantChangeNoticeInSession = true;

    /// <summary>Gets whether a guardian's consent is missing, whenever that changes.</summary>
    public static event Action<bool>? OnSignificantChangeConsentChanged;

    /// <summary>
    /// On Android this is Ok until the age check has ended, because LastResult is still null.
    /// </summary>
    public static SignificantChangeStatus SignificantChange =>
        ApplicationUtil.IsRuntimeIOS ? SignificantChangeConsent.Current
        : ApplicationUtil.IsRuntimeAndroid ? LastResult?.SignificantChange ?? SignificantChangeStatus.Ok
        : SignificantChangeStatus.Ok;

    public static bool RequiresSignificantChangeConsent => SignificantChange != SignificantChangeStatus.Ok;

    /// <summary>The game has changed so much that a guardian has to approve.</summary>
    public static void ReportChange(string changeId, string updateDescription) => Guarded.Run("ReportChange failed: ", () =>
    {
        if (ApplicationUtil.IsRuntimeIOS)
        {
            Guarded.Run("ReportIosChange failed: ", () => ReportIosChange(changeId, updateDescription));
            return;
        }
        Notify(RequiresSignificantChangeConsent);
        ShowNotiPopup();
    });

    [NonTryCatchable]
    static void ReportIosChange(string changeId, string updateDescription)
    {
        // Has to be read before Request, which may set the state to Pending and so make it true.
        var wasRequired = RequiresSignificantChangeConsent;
        // Request can raise OnRequiresChanged before it returns. Without this flag the notice
        // would appear at once, before the guardian could answer.
        _suppressSignificantChangeNotice = true;
        SignificantChangeConsent.Request(changeId, updateDescription);
        _suppressSignificantChangeNotice = false;
        // If consent was already missing, a further denial changes nothing in OnRequiresChanged,
        // so the answer itself has to bring up the notice.
        _canShowNoticeOnNextIosResponse = wasRequired;
        Notify(RequiresSignificantChangeConsent);
    }

    static void OnRequiresChanged(bool isRequired)
    {
        Notify(isRequired);
        if (isRequired && !_suppressSignificantChangeNotice)
            ShowNotiPopup();
    }

    /// <summary>
    /// Runs after the new status is stored and after OnRequiresChanged, so an approval finds
    /// nothing required here and ShowNotiPopup does nothing.
    /// </summary>
    static void OnResponseReceived(SignificantChangeStatus status)
    {
        Notify(RequiresSignificantChangeConsent);
        if (_canShowNoticeOnNextIosResponse)
            ShowNotiPopup();
        _canShowNoticeOnNextIosResponse = false;
    }

    static void Notify(bool isRequired)
    {
        if (_lastSignificantChangeRequiresNotified == isRequired)
            return;
        // Set before the event, so that a subscriber who leads back here with the same value
        // doesn't raise it again.
        _lastSignificantChangeRequiresNotified = isRequired;
        Guarded.Run("OnSignificantChangeConsentChanged subscriber threw: ", () => OnSignificantChangeConsentChanged?.Invoke(isRequired));
    }

    /// <summary>Once in a run.</summary>
    static void ShowNotiPopup()
    {
        const string message = "A significant app change requires parental consent. You can continue once it is approved.";
        // A call while nothing is required returns before the flag is cleared, so it doesn't use
        // up the one notice.
        if (!RequiresSignificantChangeConsent || !_canShowSignificantChangeNoticeInSession)
            return;
        _canShowSignificantChangeNoticeInSession = false;
        AnalyticsHelper.LogEvent(eventName, "SignificantChangeGated", SignificantChange.ToString());
        Guarded.Run(
            "SignificantChange notice ShowAlert failed: ",
            static () => NativeInterface.ShowAlert("Notice", message, "OK", static _ => { }));
    }
}

/// <summary>A guardian's answer on iOS, kept from run to run.</summary>
public static class SignificantChangeConsent
{
    const string CacheKey = "AgeSignals.SignificantChange.Decision";
    const string CacheKeyChangeId = "AgeSignals.SignificantChange.Id";

    static string _changeId = "";
    /// <summary>
    /// Whether consent was missing at the last look; SetCurrent compares with it to raise
    /// OnRequiresChanged only on a real switch.
    /// </summary>
    static bool _wasBlocked;

    public static event Action<bool>? OnRequiresChanged;

    public static event Action<SignificantChangeStatus>? OnResponseReceived;

    public static SignificantChangeStatus Current { get; private set; }

    public static void Load()
    {
        // A stored number outside the enum, such as 7, is read as Ok. Loading raises no event; a
        // stored 2 gives Denied and marks the state as blocked, so a later approval is seen as a
        // switch.
        var stored = (SignificantChangeStatus)Preferences.GetInt(CacheKey);
        Current = Enum.IsDefined(stored) ? stored : SignificantChangeStatus.Ok;
        _changeId = Preferences.GetText(CacheKeyChangeId);
        _wasBlocked = Current != SignificantChangeStatus.Ok;
    }

    public static void Request(string newChangeId, string updateDescription)
    {
        if (!ApplicationUtil.IsRuntimeIOS)
        {
            ZelqLogger.LogWarning("RequestSignificantChangeConsent is iOS-only; Android/Amazon handle via store console.");
            return;
        }
        // A change that was already approved isn't asked again. The same id while Pending or
        // Denied goes on and is set to Pending once more.
        if (newChangeId == _changeId && Current == SignificantChangeStatus.Ok)
            return;
        _changeId = newChangeId;
        // Written before SetCurrent, whose Save then covers the id and the decision together.
        Preferences.SetText(CacheKeyChangeId, _changeId);
        SetCurrent(SignificantChangeStatus.Pending);
    }

    public static void Report(bool approved) => Guarded.Run("SignificantChangeConsent.Report failed: ", () =>
    {
        ZelqLogger.Log($"RESPONSE received → approved={approved}");
        SetCurrent(approved ? SignificantChangeStatus.Ok : SignificantChangeStatus.Denied);
        OnResponseReceived?.Invoke(Current);
    });

    static void SetCurrent(SignificantChangeStatus status)
    {
        Current = status;
        Preferences.SetInt(CacheKey, (int)status);
        Preferences.Save();
        var isRequired = status != SignificantChangeStatus.Ok;
        // Pending to Denied is stored but raises nothing, since consent is missing in both;
        // Pending to Ok raises false.
        if (isRequired == _wasBlocked)
            return;
        _wasBlocked = isRequired;
        Guarded.Run("SignificantChangeConsent.OnRequiresChanged subscriber threw: ", () => OnRequiresChanged?.Invoke(isRequired));
    }
}
