/*
 * Answers the consent questions with fixed values: no privacy options are required, setting a
 * consent reports success, and asking for the options completes at once with NotRequired.
 */
namespace Orbolo;

/// <summary>No consent form is needed.</summary>
public static class UmpHelper
{
    public static bool IsUsPrivacyOptionsRequired => false;
    public static int SetUmpConsent(AdMobUmpConsent consent) => ZelqConstants.Success;
    public static Task<UmpResult> ShowPrivacyOptionsAsync() => Task.FromResult(new UmpResult(UmpStatusType.NotRequired, ""));
}

public sealed class AdMobUmpConsent;

public sealed record UmpResult(UmpStatusType status, string message);

public enum UmpStatusType { NoInstance, BeforeLoad, UpdateError, LoadError, ShowError, NotRequired }
