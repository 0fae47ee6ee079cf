/*
 * Turns the callbacks of the Android stores into calls on PlatformSignal.Model, and maps the
 * stores' texts to the game's enums. PlatformSignalChecker passes one instance with each request
 * and watches the model for the outcome. Texts that aren't known get a fallback value instead of
 * being refused.
 */
using Orbolo.Device.Consent;
using static ZelqPlatform.AgeSignals.PlatformSignal;

namespace ZelqPlatform.AgeSignals;

/// <summary>
/// The member names are matched letter for letter with the store's text, so renaming one breaks the
/// match.
/// </summary>
public enum UserStatus
{
    SUPERVISED = 0,
    SUPERVISED_APPROVAL_PENDING = 1,
    SUPERVISED_APPROVAL_DENIED = 2,
    CONSENT_NOT_GRANTED = 3,
    UNKNOWN = 4,
}

/// <summary>Takes the answers of the Android stores.</summary>
sealed class ProxyCallback : IAgeSignalsCallBack
{
    public void onVerified()
    {
        ZelqLogger.Log("onVerified");
        Model.Verified();
    }

    public void onUnknown(string? reason)
    {
        // The match is exact: both 4 and UNKNOWN give Unknown, while null or a lower-case unknown
        // gives Other.
        var mapped = reason switch
        {
            "4" or "UNKNOWN" => AgeSignalUnknownReason.Unknown,
            "5" or "DECLARED" => AgeSignalUnknownReason.Declared,
            "NOT_ELIGIBLE" => AgeSignalUnknownReason.NotEligible,
            _ => AgeSignalUnknownReason.Other,
        };
        ZelqLogger.Log($"onUnknown: reason={reason} → {mapped}");
        Model.Unknown(mapped);
    }

    public void onError(string? errorMessage)
    {
        errorMessage ??= "Unknown Error";
        ZelqLogger.Log($"onError: {errorMessage}");
        Model.Error(errorMessage);
    }

    public void onSupervised(int ageLower, int ageUpper, string? userStatus, string? id, string? mostRecentApprovalDate)
    {
        var isTaken = Guarded.Run("", () =>
        {
            // Without the explicit fallback, a null or unmatched text would give the enum's zero
            // value, SUPERVISED, and the log would show that. In the mapping below, UNKNOWN ends
            // as Ok just like SUPERVISED, while SUPERVISED_APPROVAL_DENIED ends as Denied.
            var status = Enum.GetValues<UserStatus>().FirstOrDefault(known => known.ToString() == userStatus, UserStatus.UNKNOWN);
            ZelqLogger.Log(
                $"onSupervised: ageLower={ageLower}, ageUpper={ageUpper}, user status is {status}, "
                    + $"id is {id}, mostRecentApprovalDate: {mostRecentApprovalDate}");
            if (string.IsNullOrEmpty(id))
                AnalyticsHelper.LogEvent(Controllers.eventName, "test", id, mostRecentApprovalDate);
            ZelqLogger.Log($"onSupervised: locale={RegionHelper.CurrentLocale()}, isTarget={PlatformSignalChecker.IsTarget()}");
            Model.SupervisedHere(ageLower, ageUpper, status switch
            {
                UserStatus.SUPERVISED_APPROVAL_PENDING => SignificantChangeStatus.Pending,
                UserStatus.SUPERVISED_APPROVAL_DENIED => SignificantChangeStatus.Denied,
                UserStatus.CONSENT_NOT_GRANTED => SignificantChangeStatus.NotGranted,
                _ => SignificantChangeStatus.Ok,
            });
        });
        // When Guarded.Run returns false, the model is still told something, so the callback
        // doesn't end in silence.
        if (!isTaken)
            Model.Unknown(AgeSignalUnknownReason.Other);
    }
}

/// <summary>How an age became known on iOS.</summary>
public enum AgeRangeDeclaration
{
    SelfDeclared, PaymentChecked, GovernmentIDChecked, CheckedByOtherMethod, GuardianDeclared, GuardianPaymentChecked,
    GuardianGovernmentIDChecked, GuardianCheckedByOtherMethod, Unknown,
}
