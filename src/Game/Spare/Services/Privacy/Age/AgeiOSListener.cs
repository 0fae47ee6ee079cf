/*
 * Turns JSON messages from iOS into an age state in Model or a report to SignificantChangeConsent.
 * CreateInstance makes the one object that receives them, so it has to run before an answer can
 * arrive. ResponseAgeRange reads the message and gives it to Take, which looks for an error first,
 * then for an invalid reason, and only then passes the bounds to TakeRange.
 */
using static ZelqPlatform.AgeSignals.PlatformSignal;

namespace ZelqPlatform.AgeSignals;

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

    public static AgeiOSListener CreateInstance()
    {
        if (listener == null)
        {
            // The object's name is the address the messages are sent to, so renaming the class
            // changes that address. It is kept across scenes so that an answer arriving after a
            // scene change still finds it.
            listener = new GameObject(nameof(AgeiOSListener)).Add<AgeiOSListener>();
            listener.gameObject.KeepAcrossScenes();
        }
        return listener;
    }

    public void ResponseAgeRange(string? message)
    {
        ZelqLogger.Log($"ResponseAgeRange received: {message}");
        // Only a guarded run that reports true returns early. An empty message and a run that
        // reports false both go on to Unknown, so neither leaves the model without an answer.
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
        // Only the exact text "approval" counts as consent; another status or a missing one is
        // reported as false. An empty message or an error reports nothing at all.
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
            // TryRetry is reached only for the retriable error. If it returns true, the model is
            // left untouched while the question is asked again; if it refuses, the error is
            // recorded like the others.
            if (response.error != RetriableViewControllerError || !PlatformSignalChecker.TryRetry())
                Model.Error(response.error);
        }
        else if (!string.IsNullOrEmpty(response.invalid))
        {
            ZelqLogger.Log($"AgeSignals invalid: {response.invalid}");
            // The names must match exactly, and a reason not listed becomes Unknown, which keeps
            // it apart from the Other used for unreadable messages.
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
        // Verified needs a lower bound at or above the threshold and no upper bound. With a
        // threshold of 18, "18" without an upper bound is verified, while 13 to 15, or no bounds
        // at all (-1 and -1), is supervised.
        if (upper != -1 || lower < PlatformSignalChecker.DefaultIosThreshold)
        {
            Model.SupervisedHere(lower, upper, SignificantChangeStatus.Ok);
            return;
        }
        ZelqLogger.Log("Verified");
        Model.Verified();
    }

    /// <summary>
    /// Null, empty or non-numeric text gives -1, which TakeRange reads as no bound.
    /// </summary>
    static int Bound(string? text) => int.TryParse(text, out var years) ? years : -1;
}
