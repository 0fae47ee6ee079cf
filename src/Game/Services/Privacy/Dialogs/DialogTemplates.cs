namespace ZelqModule.QNConsent;

[NonTryCatchable]
static class DialogTemplates
{
    const float RowStep = 148;

    [Template("QNConsent")]
    static GameObject ConsentRoot() => Dialogs.Root<QNConsentBehaviour>("QNConsent");

    [Template("ConsentWorld")]
    static GameObject World() => Terms("Terms", null, false);

    [Template("ConsentEU_Portrait")]
    static GameObject Europe() => Terms("Terms", null, true);

    [Template("ConsentKR_Portrait")]
    static GameObject Korea() => Terms("TermsKR", "PrivacyKR", true);

    static GameObject Terms(string terms, string? privacy, bool asksAboutAds)
    {
        var height = 250 + RowStep * (1 + (privacy is null ? 0 : 1) + (asksAboutAds ? 1 : 0));
        return Dialogs.Window<ConsentTerms>("Welcome!", height, (window, panel) =>
        {
            var y = height / 2 - 6;
            window.termsOfServiceToggle = Row(terms);
            window.privacyPolicyToggle = privacy is null ? null : Row(privacy);
            window.targetingAdsToggle = asksAboutAds ? Row("TargetingAds") : null;
            window.startButton = panel.Button("Start", width: 320).At(0, 90 - height / 2).OnClick(window.OnClickStartPlayingButton);

            Toggle Row(string key)
            {
                y -= RowStep;
                var toggle = panel.LinkedChoice(y, key);
                toggle.Changed.Add(window.CheckToggleStatus);
                return toggle;
            }
        });
    }

    [Template("ConsentTargetingAds")]
    static GameObject TargetingAds() => Dialogs.Window<ConsentTargetingAds>("Your Ads", 400, (window, panel) =>
    {
        window.targetingAdsToggle = panel.LinkedChoice(46, "TargetingAds");
        window.targetingAdsToggle.Changed.Add(window.OnClickTargetingAdsToggle);
        panel.Button("Save", width: 320).At(0, -110).OnClick(window.OnClickSaveButton);
    });

    /// <summary>Its text comes from the dialogs' own table.</summary>
    static Toggle LinkedChoice(this Image panel, float y, string key)
    {
        var toggle = panel.Choice(y, key + " switch", "...", out var label);
        label.Named(key).IsRaycastTarget = true;
        label.Add<TMPTextLinker>();
        return toggle;
    }

    [Template("AccountDeletion/AccountDeletionConsentRoot")]
    static GameObject DeletionRoot() => Dialogs.Root<AccountDeletionRootPopup>("AccountDeletionConsentRoot");

    [Template("AccountDeletion/AccountDeletionConsent.portrait")]
    static GameObject DeletionNotice() => Dialogs.Window<AccountDeletionConsentPopup>("Delete Account", 660, (popup, panel) =>
    {
        panel.Label("This can't be undone. Please confirm:", TextLook.Body, lines: 2).At(0, 205);
        popup.dataNoticeToggle = panel.Choice(90, "Data switch", "My levels, coins, boosters and team will be gone for good.", out _);
        popup.subscribeNoticeToggle = panel.Choice(90 - RowStep, "Purchases switch", "My purchases and passes end with my account.", out _);
        popup.dataNoticeToggle.Changed.Add(popup.CheckToggleStatus);
        popup.subscribeNoticeToggle.Changed.Add(popup.CheckToggleStatus);
        popup.agreeBtn = panel.Button("Continue", Tone.Red, 320).At(0, -230).OnClick(popup.OnClickAgreeButton);
        panel.Close().OnClick(popup.OnClickCloseButton);
    }, Tone.Red);

    [Template("AccountDeletion/AccountDeletionConfirm")]
    static GameObject DeletionConfirm() => Dialogs.Window<AccountDeletionConfirmPopup>("Delete Account", 660, (popup, panel) =>
    {
        panel.Label("To delete your account, type this word:", TextLook.Body, lines: 2).At(0, 170);
        // The same in every language: the field takes only the letters from A to Z.
        popup.confirmAnswer = panel.Label("", TextLook.Heading).At(0, 80).Named("Answer");
        popup.inputField = panel.TextField("", 360, 16).At(0, -25);
        popup.inputField.Changed.Add(popup.OnInputValueChanged);
        popup.agreeBtn = panel.Button("Delete", Tone.Red, 320).At(0, -230).OnClick(popup.OnClickAgreeButton);
        panel.Close().OnClick(popup.OnClickCloseButton);
    }, Tone.Red);

    [Template("AccountDeletion/AccountDeletionFail")]
    static GameObject DeletionFail() => Message<AccountDeletionOkPopup>(
        "Delete Account", "Your account could not be deleted. Please try again later.", static popup => popup.OnClickOkButton);

    [Template("AccountDeletion/AccountDeletionComplete")]
    static GameObject DeletionComplete() => Message<AccountDeletionOkPopup>(
        "Delete Account", "Your account has been deleted. The game will now close.", static popup => popup.OnClickOkButton);

    [Template("SessionExpired/SessionExpiredRoot")]
    static GameObject SessionRoot() => Dialogs.Root<SessionExpiredRootPopup>("SessionExpiredRoot");

    [Template("SessionExpired/SessionExpiredQuit")]
    static GameObject SessionQuit() => Message<SessionExpiredQuitPopup>(
        "Signed Out", "Your session has expired. The game will close; please start it again.", static popup => popup.OnClickOkButton);

    static GameObject Message<T>(string title, string text, Func<T, Action> ok) where T : Component, new() =>
        Dialogs.Window<T>(title, 400, (popup, panel) =>
        {
            panel.Label(text, TextLook.Body, lines: 4).At(0, 45);
            panel.Button("OK", width: 320).At(0, -110).OnClick(ok(popup));
        });
}
