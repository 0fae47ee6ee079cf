/*
 * Presents the policy notice with one button that accepts and one that opens the policy. Build
 * lays out the labels and hooks up the buttons; OnWillEnter then writes the localized texts into
 * them. OnClickOk closes with true, the value that PrivacyPolicyConsentHelper waits for before it
 * stores the accepted version.
 */
namespace Orbolo;

/// <summary>Says that the privacy policy has changed. Only its own button closes it, with true.</summary>
public class PrivacyPolicyPopup : BasePopupHandler
{
    const string TitleKey = "Privacy Policy Update";
    const string HeadingKey = "We've updated our Privacy Policy";
    const string MessageKey =
        "We refreshed how we protect your data to meet the latest regulations. By continuing to play, you agree to the updated policy.";
    const string OkButtonKey = "Got it!";
    const string PolicyButtonKey = "View Privacy Policy";

    [Bound(Optional = true)] internal Label? textTitle, textHeading, textMessage, textOkButton, textPolicyButton;

    /// <summary>
    /// The configuration can replace each address on its own, under the property's name. Without an
    /// entry both lead to the same page.
    /// </summary>
    static string PolicyUrlKR => Configuration.Get(nameof(PolicyUrlKR), Pages.AddressOf("privacy"));

    static string PolicyUrlGlobal => Configuration.Get(nameof(PolicyUrlGlobal), Pages.AddressOf("privacy"));

    public override bool HandleEscapeKey => false;

    public override bool HandleClickOutside => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        Write(textTitle, TitleKey);
        Write(textHeading, HeadingKey);
        Write(textMessage, MessageKey);
        Write(textOkButton, OkButtonKey);
        Write(textPolicyButton, PolicyButtonKey);
        return ZelqResult.Success;
    }

    static void Write(Label? label, string key)
    {
        // A missing label is skipped, and so is an empty translation, which leaves the text that
        // Build put there.
        if (label != null && LocalizationHelper.GetString(key) is { Length: > 0 } text)
            RtlTextHelper.SetText(label, text);
    }

    void OnClickOk()
    {
        SoundWrapper.Play("common_button");
        Scene.CloseImmediate(true);
    }

    /// <summary>
    /// The popup stays open, so reading the policy doesn't count as agreeing to it.
    /// </summary>
    void OnClickViewPolicy()
    {
        SoundWrapper.Play("common_button");
        Outside.OpenUrl(LocalizationHelper.GetLanguage() == SystemLanguage.Korean ? PolicyUrlKR : PolicyUrlGlobal).Forget();
    }

    [Template(nameof(PrivacyPolicyPopup))]
    static GameObject Build() => NoticeFrame.Build<PrivacyPolicyPopup>(TitleKey, "notice_shield", (popup, body) =>
    {
        popup.textTitle = body.FrameTitle().titleText;
        // Size and place override those of NoticeHeading, to make room for two lines.
        popup.textHeading = body.NoticeHeading(HeadingKey, lines: 2).Sized(540, 74).At(0, -368, ChildAlign.UpperCentre);
        // Moved down by the 74 that the heading takes. With four lines NoticeText puts it at -88 -
        // 340 + 22 - 74 = -480, with a height of 4 * 33 = 132.
        popup.textMessage = body.NoticeText(MessageKey, down: 74);
        popup.textOkButton = body.NoticeButton(OkButtonKey).OnClick(popup.OnClickOk).GetButtonText();
        // It stands above the main button, at 216 from the foot against 100. The additional height
        // of 154 makes room for it and the heading.
        var policy = body.Button(PolicyButtonKey, Tone.Plain, 400, 72).At(0, 216, ChildAlign.LowerCentre);
        popup.textPolicyButton = policy.OnClick(popup.OnClickViewPolicy).GetButtonText();
    }, Tone.Blue, hasClose: false, more: 154);
}
