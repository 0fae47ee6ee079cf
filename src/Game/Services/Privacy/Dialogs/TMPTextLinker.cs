/*
 * Turns a click on a linked word into the matching address from the consent settings and opens it
 * without waiting for the result.
 */
namespace ZelqModule.QNConsent;

/// <summary>Opens the page behind a link in one of the labels below it.</summary>
public sealed class TMPTextLinker : Component, IPointerClick
{
    [NonTryCatchable]
    public void OnPointerClick(PointerEvent e)
    {
        // The first label with a link at that point wins; a click beside every link does nothing.
        if (AllInChildren<Label>().Select(label => label.LinkAt(e.Position)).FirstOrDefault(link => link is not null) is not { } id)
            return;
        // Read at the click, so the settings must be in place by then, but not when the window is
        // built.
        var setting = QNConsentBehaviour.Instance.Setting;
        Outside.OpenUrl(id switch
        {
            "TOS" => setting.termsOfServiceURL,
            "PrivacyPolicy" => setting.privacyPolicyURL,
            "Ads" => setting.advertisingPartnersURL,
            "TOS_KR" => setting.termsOfServiceKRURL,
            "PrivacyPolicy_KR" => setting.privacyPolicyKRURL,
            _ => throw new ArgumentOutOfRangeException(nameof(e), id, "A link that leads nowhere."),
        }).Forget();
    }
}
