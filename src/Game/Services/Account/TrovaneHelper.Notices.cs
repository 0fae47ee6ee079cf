/*
 * Builds the maintenance texts in the player's language and time zone, and passes the account id
 * on to outside services when a login ends. The text methods read the current maintenance state at
 * each call and keep nothing. ReportLogins subscribes one handler to both login events.
 */
using System.Globalization;

namespace ZelqPlatform.Trovane;

// What the player is told of a maintenance, and outside services of a login.
public static partial class TrovaneHelper
{
    /// <summary>
    /// Has to run before the first login ends, since the events aren't raised again for a late
    /// subscriber.
    /// </summary>
    [Startup(StartupPhase.AfterAssemblies)]
    internal static void ReportLogins()
    {
        OnCompleteInit += SetUserPropertyWhenCompleteInit;
        OnCompleteSocialLogin += SetUserPropertyWhenCompleteInit;
    }

    public static string GetLocalizedTimeFormat() => MaintenanceTexts.Current.TimeFormat;

    /// <summary>Empty when no server has named an end.</summary>
    [FailureValue("")]
    public static string GetServiceUnavailableUntilLocalString() => ServiceUnavailableUntilUtc is { } until
        ? TimeZoneInfo.ConvertTimeFromUtc(until, Time.Zone).ToString(GetLocalizedTimeFormat(), CultureInfo.InvariantCulture)
        : "";

    /// <summary>
    /// Takes the end as finished text, so the caller decides on its format; the texts are read once
    /// so that all three parts match.
    /// </summary>
    public static (string title, string message, string button) GetLocalizedServiceUnavailableText(string? untilText)
    {
        var texts = MaintenanceTexts.Current;
        return (texts.Title, texts.Message.Until(untilText), texts.Button);
    }

    public static string GetLocalizedServiceUnavailableCachedDataText(string? untilText) =>
        MaintenanceTexts.Current.CachedData.Until(untilText);

    /// <summary>Empty while the service is there.</summary>
    [FailureValue("")]
    public static string GetServiceUnavailableMessage() =>
        IsServiceUnavailable ? GetLocalizedServiceUnavailableText(GetServiceUnavailableUntilLocalString()).message : "";

    /// <inheritdoc cref="GetServiceUnavailableMessage"/>
    [FailureValue("")]
    public static string GetServiceUnavailableCachedDataMessage() =>
        IsServiceUnavailable ? GetLocalizedServiceUnavailableCachedDataText(GetServiceUnavailableUntilLocalString()) : "";

    /// <summary>
    /// Doesn't ask whether there is maintenance, unlike the message getters; that is up to the
    /// caller.
    /// </summary>
    public static Task<int> ShowServiceUnavailableAlert()
    {
        var (title, message, button) = GetLocalizedServiceUnavailableText(GetServiceUnavailableUntilLocalString());
        return ShowAlert(title, message, button);
    }

    static void SetUserPropertyWhenCompleteInit(LoginResult result, LoginBridge.TYPE type)
    {
        const string refusal = "TrovaneHelper :: could not set userId to user property. because ";
        // A login that ended by settling a duplicate counts as a success too.
        if (result is not (LoginResult.Success or LoginResult.SuccessWithResolveDuplicateLogin))
        {
            ZelqLogger.Log($"{refusal}login result : {result} / bridge : {type}");
            // A first login that failed has no id to report. With a stored account the id goes
            // under a key of its own, apart from those of successful logins.
            if (UserId is null)
                return;
            ZelqLogger.Log("$TrovaneHelper :: but have a UserId");
            Help.SetCustomMetaData(TROVANE_FAIL_USER_ID_KEY, UserId);
        }
        else if (UserId is { } userId)
        {
            FirebaseInitializer.SetUserPropertyWithInitSafety(TROVANE_USER_ID_KEY, userId);
            Help.SetCustomMetaData(TROVANE_USER_ID_KEY, userId);
        }
        else
        {
            ZelqLogger.Log($"{refusal}userId is null");
            Assertion.Check(false, "TrovaneHelper : userId is null");
        }
    }
}
