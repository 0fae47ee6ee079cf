/*
 * Decides from three version strings whether a player has to see PrivacyPolicyPopup. BeginAsync is
 * the way in: it asks IsTargetUser, then the stored answer, and only then opens the popup. The
 * answer is kept in Preferences under one key, as the version that was accepted, so raising
 * TargetVersion asks again.
 */
namespace Orbolo;

/// <summary>Tells players who installed before the privacy policy changed of that change, once.</summary>
public static class PrivacyPolicyConsentHelper
{
    internal const string TargetVersion = "2617.0.0";
    const string AcceptedVersionKey = "PrivacyPolicyAcceptedVersion";

    static string AcceptedVersion
    {
        get => Preferences.GetText(AcceptedVersionKey);
        set
        {
            Preferences.SetText(AcceptedVersionKey, value);
            Preferences.Save();
        }
    }

    [SkipExecTimeCheck]
    public static async Task<ZelqResult> BeginAsync()
    {
        // Only true from the popup counts. After any other result nothing is stored, so a later
        // call shows it again; BeginAsync still returns Success, since the answer doesn't decide
        // whether loading goes on.
        if (IsTargetUser() && AcceptedVersion != TargetVersion && await Scene.ShowAsync(nameof(PrivacyPolicyPopup)) is true)
            AcceptedVersion = TargetVersion;
        return ZelqResult.Success;
    }

    static bool IsTargetUser()
    {
        if (!Version.TryParse(TargetVersion, out var target))
        {
            DebugWrapper.LogError($"PrivacyPolicyConsentHelper.IsTargetUser::invalid TargetVersion({TargetVersion})");
            return false;
        }
        if (!Version.TryParse(Profile.InstallVersion, out var installed))
        {
            DebugWrapper.LogWarning($"PrivacyPolicyConsentHelper.IsTargetUser::invalid InstallVersion({Profile.InstallVersion})");
            return false;
        }
        if (!Version.TryParse(Profile.CurrentVersion, out var current))
        {
            DebugWrapper.LogWarning($"PrivacyPolicyConsentHelper.IsTargetUser::invalid CurrentVersion({Profile.CurrentVersion})");
            return false;
        }
        // An install of 2616.5.0 that now runs 2617.0.0 qualifies. One first installed at 2617.0.0
        // doesn't, because installed < target is false.
        return installed < target && current >= target;
    }
}
