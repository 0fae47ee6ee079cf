namespace ZelqPlatform.AgeSignals;

public static partial class Controllers
{
    static bool? lastSignificantChangeRequiresNotified;
    static bool suppressSignificantChangeNotice, canShowNoticeOnNextIosResponse;
    static bool canShowSignificantChangeNoticeInSession = true;

    /// <summary>Gets whether a guardian's consent is missing, whenever that changes.</summary>
    public static event Action<bool>? OnSignificantChangeConsentChanged;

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
        var wasRequired = RequiresSignificantChangeConsent;
        suppressSignificantChangeNotice = true;
        SignificantChangeConsent.Request(changeId, updateDescription);
        suppressSignificantChangeNotice = false;
        canShowNoticeOnNextIosResponse = wasRequired;
        Notify(RequiresSignificantChangeConsent);
    }

    static void OnRequiresChanged(bool isRequired)
    {
        Notify(isRequired);
        if (isRequired && !suppressSignificantChangeNotice)
            ShowNotiPopup();
    }

    static void OnResponseReceived(SignificantChangeStatus status)
    {
        Notify(RequiresSignificantChangeConsent);
        if (canShowNoticeOnNextIosResponse)
            ShowNotiPopup();
        canShowNoticeOnNextIosResponse = false;
    }

    static void Notify(bool isRequired)
    {
        if (lastSignificantChangeRequiresNotified == isRequired)
            return;
        lastSignificantChangeRequiresNotified = isRequired;
        Guarded.Run("OnSignificantChangeConsentChanged subscriber threw: ", () => OnSignificantChangeConsentChanged?.Invoke(isRequired));
    }

    /// <summary>Once in a run.</summary>
    static void ShowNotiPopup()
    {
        const string message = "A significant app change requires parental consent. You can continue once it is approved.";
        if (!RequiresSignificantChangeConsent || !canShowSignificantChangeNoticeInSession)
            return;
        canShowSignificantChangeNoticeInSession = false;
        AnalyticsHelper.LogEvent(eventName, "SignificantChangeGated", SignificantChange.ToString());
        Guarded.Run("SignificantChange notice ShowAlert failed: ", static () => NativeInterface.ShowAlert("Notice", message, "OK", static _ => { }));
    }
}

/// <summary>A guardian's answer on iOS, kept from run to run.</summary>
public static class SignificantChangeConsent
{
    const string CacheKey = "AgeSignals.SignificantChange.Decision";
    const string CacheKeyChangeId = "AgeSignals.SignificantChange.Id";

    static string changeId = "";
    static bool wasBlocked;

    public static event Action<bool>? OnRequiresChanged;

    public static event Action<SignificantChangeStatus>? OnResponseReceived;

    public static SignificantChangeStatus Current { get; private set; }

    public static void Load()
    {
        var stored = (SignificantChangeStatus)Preferences.GetInt(CacheKey);
        Current = Enum.IsDefined(stored) ? stored : SignificantChangeStatus.Ok;
        changeId = Preferences.GetText(CacheKeyChangeId);
        wasBlocked = Current != SignificantChangeStatus.Ok;
    }

    public static void Request(string newChangeId, string updateDescription)
    {
        if (!ApplicationUtil.IsRuntimeIOS)
        {
            ZelqLogger.LogWarning("RequestSignificantChangeConsent is iOS-only; Android/Amazon handle via store console.");
            return;
        }
        if (newChangeId == changeId && Current == SignificantChangeStatus.Ok)
            return;
        changeId = newChangeId;
        Preferences.SetText(CacheKeyChangeId, changeId);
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
        if (isRequired == wasBlocked)
            return;
        wasBlocked = isRequired;
        Guarded.Run("SignificantChangeConsent.OnRequiresChanged subscriber threw: ", () => OnRequiresChanged?.Invoke(isRequired));
    }
}
