/*
 * Holds the one consent form that has been registered and lets callers show it without knowing who
 * implements it. SetUmpConsent must come first; until then each request answers NoInstance instead
 * of throwing. The two consent requests go through Ask, which also tells OnChangeConsent. The
 * privacy options need the registered object to implement IUmpPrivacyOptions as well, and their
 * result goes to the caller alone.
 */
namespace ZelqPlatform.Ump;

public enum UmpStatusType
{
    NoInstance = 0, BeforeLoad = 1, UpdateError = 2, LoadError = 3, ShowError = 4,
    NotRequired = 5, Obtained = 6, ReadyToShow = 7, Agreed = 8, Rejected = 9,
}

public sealed record UmpResult(UmpStatusType status, string? message);

/// <summary>The form that asks whether ads may be personal.</summary>
public interface IUmpConsent
{
    /// <summary>Only if the player still has to be asked.</summary>
    Task<UmpResult?> Show();

    Task<UmpResult?> ShowAgain();
}

/// <summary>The form with which a player in the US opts out.</summary>
public interface IUmpPrivacyOptions
{
    bool IsUsPrivacyOptionsRequired { get; }

    Task<UmpResult?> ShowPrivacyOptionsAsync();
}

/// <summary>The way to the consent forms, whoever shows them.</summary>
public static class UmpHelper
{
    public static Action<UmpResult>? OnChangeConsent;

    static IUmpConsent? umpConsent;

    public static bool UmpImplemented => umpConsent is not null;

    public static bool IsUsPrivacyOptionsRequired => umpConsent is IUmpPrivacyOptions { IsUsPrivacyOptionsRequired: true };

    public static int SetUmpConsent(IUmpConsent? consent)
    {
        // A null is refused before the assignment, so a form registered earlier stays in use.
        if (Assertion.Fails(consent is not null, "UmpHelper.SetUmpConsent consent is null"))
            return ZelqConstants.Fail;
        umpConsent = consent;
        return ZelqConstants.Success;
    }

    public static Task<UmpResult?> ShowConsent() => Ask(static consent => consent.Show(), "umpConsent.Show() result is null");

    public static Task<UmpResult?> ShowConsentAgain() =>
        Ask(static consent => consent.ShowAgain(), "umpConsent.ShowAgain() result is null");

    [SkipExecTimeCheck]
    public static async Task<UmpResult> ShowPrivacyOptionsAsync()
    {
        if (umpConsent is not IUmpPrivacyOptions privacyOptions)
            return new(UmpStatusType.NoInstance, "IUmpPrivacyOptions impl does not exist");
        try
        {
            return await privacyOptions.ShowPrivacyOptionsAsync()
                ?? new(UmpStatusType.ShowError, "privacyOptions.ShowPrivacyOptionsAsync() result is null");
        }
        catch (Exception exception)
        {
            // A failure in the form becomes a ShowError result with its message, so the caller
            // gets an answer instead of an exception.
            ZelqLogger.LogError(exception);
            return new(UmpStatusType.ShowError, exception.Message);
        }
    }

    [SkipExecTimeCheck]
    static async Task<UmpResult?> Ask(Func<IUmpConsent, Task<UmpResult?>> show, string noAnswer)
    {
        if (umpConsent is null)
            return new(UmpStatusType.NoInstance, "IUmpConsent impl does not exist");
        // A null answer becomes ShowError with the text for that request, so subscribers and
        // caller get the same non-null result. The NoInstance return above raises no event.
        var result = await show(umpConsent) ?? new(UmpStatusType.ShowError, noAnswer);
        OnChangeConsent?.Invoke(result);
        return result;
    }
}
