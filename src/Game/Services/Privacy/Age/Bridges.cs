/*
 * Turns the answers of the device's age check into calls on PlatformSignal.Model, which keeps the
 * last one. ProxyCallback gets the Android answers as method calls, while AgeiOSListener gets JSON
 * messages and reads them into the two DTOs. Both hand a supervised age range to
 * Model.SupervisedHere, which looks at the country before it counts. An answer that can't be
 * handled ends as Unknown with the reason Other, so that the model is still decided. The iOS
 * answer about a significant change goes to SignificantChangeConsent instead.
 */
using Orbolo.Device.Consent;
using static ZelqPlatform.AgeSignals.PlatformSignal;

namespace ZelqPlatform.AgeSignals;

/// <summary>
/// The names are compared letter for letter with the store's text in onSupervised, so a renamed
/// member no longer matches.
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

    /// <summary>
    /// The reason may come as a number or as a name. Null and any text not listed become Other.
    /// </summary>
    public void onUnknown(string? reason)
    {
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
        // If a step throws, even after the status was read, the answer is taken as Unknown below,
        // so the model doesn't stay undecided.
        var isTaken = Guarded.Run("", () =>
        {
            // The match is exact: null, "supervised" in small letters or a new status all become
            // UNKNOWN. The player still counts as supervised then, with the change status Ok from
            // the last arm of the switch.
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

/// <summary>
/// Take looks at error first, then at invalid, and reads the bounds only when both are empty. The
/// bounds are text.
/// </summary>
public sealed class AgeSignalResponseDTO
{
    public string? error, invalid, lowerBound, upperBound, ageRangeDeclaration;
}

public sealed class SignificantChangeResponseDTO
{
    public string? status, error;
}

/// <summary>Takes the answers of iOS, which come as messages to an object of this name.</summary>
public sealed class AgeiOSListener : Component
{
    /// <summary>The question came before the game's window was there.</summary>
    public const string RetriableViewControllerError = "NoRootViewController";

    static AgeiOSListener? listener;

    /// <summary>
    /// Later calls get the same component, which is kept across scenes so that an answer arriving
    /// after a scene change still finds it.
    /// </summary>
    public static AgeiOSListener CreateInstance()
    {
        if (listener == null)
        {
            listener = new GameObject(nameof(AgeiOSListener)).Add<AgeiOSListener>();
            listener.gameObject.KeepAcrossScenes();
        }
        return listener;
    }

    public void ResponseAgeRange(string? message)
    {
        ZelqLogger.Log($"ResponseAgeRange received: {message}");
        // Only a message that Take handled to its end returns here. An empty one, broken JSON or a
        // throw inside Take falls through to Unknown.
        if (string.IsNullOrEmpty(message))
            ZelqLogger.LogError("Received empty message from iOS");
        else if (Guarded.Run("", () => Take(Json.Fields.Read<AgeSignalResponseDTO>(message)!)))
            return;
        Model.Unknown(AgeSignalUnknownReason.Other);
    }

    public void ResponseSignificantChange(string? message) => Guarded.Run("", () =>
    {
        if (string.IsNullOrEmpty(message))
        {
            ZelqLogger.LogWarning("Received empty ResponseSignificantChange from iOS");
            return;
        }
        var response = Json.Fields.Read<SignificantChangeResponseDTO>(message)!;
        // Only the exact status "approval" is consent; any other, or none at all, is reported as a
        // denial. An empty message or an error leaves the stored decision as it was.
        if (string.IsNullOrEmpty(response.error))
            SignificantChangeConsent.Report(response.status == "approval");
        else
            ZelqLogger.LogWarning("SignificantChange error: " + response.error);
    });

    [NonTryCatchable]
    static void Take(AgeSignalResponseDTO response)
    {
        if (!string.IsNullOrEmpty(response.error))
        {
            ZelqLogger.Log($"ResponseAgeRange error: {response.error}");
            // When TryRetry accepts, the model is left alone, since the question is to be asked
            // again. Any other error, or a refused retry, is final.
            if (response.error != RetriableViewControllerError || !PlatformSignalChecker.TryRetry())
                Model.Error(response.error);
        }
        else if (!string.IsNullOrEmpty(response.invalid))
        {
            ZelqLogger.Log($"AgeSignals invalid: {response.invalid}");
            Model.Unknown(response.invalid switch
            {
                "NotEligible" => AgeSignalUnknownReason.NotEligible,
                "DeclinedSharing" => AgeSignalUnknownReason.DeclinedSharing,
                _ => AgeSignalUnknownReason.Unknown,
            });
        }
        else
        {
            TakeRange(Bound(response.lowerBound), Bound(response.upperBound), response.ageRangeDeclaration);
        }
    }

    static void TakeRange(int lower, int upper, string? declaration)
    {
        var locale = RegionHelper.CurrentLocale();
        var isTarget = PlatformSignalChecker.IsTarget();
        ZelqLogger.Log(
            $"ResponseAgeRange parsed. lower={lower}, upper={upper}, declaration={declaration}, locale={locale}, isTarget={isTarget}");
        // Verified needs both an open upper end and a lower bound that reaches the threshold. So
        // 13 to 17 is supervised whatever the threshold, because an upper bound was named, while
        // 18 without one is verified if the threshold is 18 or less. The declaration is only
        // logged.
        if (upper != -1 || lower < PlatformSignalChecker.DefaultIosThreshold)
        {
            Model.SupervisedHere(lower, upper, SignificantChangeStatus.Ok);
            return;
        }
        ZelqLogger.Log("Verified");
        Model.Verified();
    }

    /// <summary>
    /// -1 stands for a bound that is missing or isn't a whole number; TakeRange reads it in upper
    /// as "no upper end".
    /// </summary>
    static int Bound(string? text) => int.TryParse(text, out var years) ? years : -1;
}
