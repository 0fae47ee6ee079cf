/*
 * Builds the windows for consent, account deletion and an expired session, each under the template
 * name by which Dialogs.Create asks for it. Roots carry the canvas; the other windows are panels
 * made to be put below one. The consent windows share Terms, which works out the height, places a
 * switch for each text key and binds the switches to the window's fields. Plain notices share
 * Message. Labels get their final words from FindAndLocalizeAllText, which Dialogs.Window adds.
 */
namespace ZelqModule.QNConsent;

/// <summary>The windows that ask the player for his consent.</summary>
[NonTryCatchable]
static class DialogTemplates
{
    [Template("QNConsent")]
    static GameObject ConsentRoot() => Dialogs.Root<QNConsentBehaviour>("QNConsent");

    /// <summary>
    /// EventSystemStarter does the work when it is enabled, so making this object is enough to
    /// switch clicks on.
    /// </summary>
    [Template(nameof(EventSystem))]
    static GameObject Dispatcher() => new GameObject(nameof(EventSystem)).Add<EventSystemStarter>().gameObject;

    /// <summary>
    /// The terms are the one switch here and Terms binds the first itself, so nothing is left to
    /// bind.
    /// </summary>
    [Template("ConsentWorld")]
    static GameObject World() => Terms<ConsentWorld>(Dialogs.Width, ["Terms"], static (_, _) => { });

    [Template("ConsentEU_Portrait")]
    static GameObject EuropeUpright() => Europe(Dialogs.Width);

    [Template("ConsentEU_Landscape")]
    static GameObject EuropeAcross() => Europe(Dialogs.WideWidth);

    [Template("ConsentKR_Portrait")]
    static GameObject KoreaUpright() => Korea(Dialogs.Width);

    [Template("ConsentKR_Landscape")]
    static GameObject KoreaAcross() => Korea(Dialogs.WideWidth);

    /// <summary>
    /// The indexes in the binding follow the order of the keys: 0 is the terms, 1 the ads.
    /// </summary>
    static GameObject Europe(float width) =>
        Terms<ConsentEU>(width, ["Terms", "TargetingAds"], static (window, toggles) => window.targetingAdsToggle = toggles[1]);

    /// <summary>
    /// Three keys, so privacy is 1 and ads 2. Reordering the keys without the indexes would tie a
    /// switch to the wrong consent.
    /// </summary>
    static GameObject Korea(float width) => Terms<ConsentKR>(width, ["TermsKR", "PrivacyKR", "TargetingAds"],
        static (window, toggles) => (window.privacyPolicyToggle, window.targetingAdsToggle) = (toggles[1], toggles[2]));

    /// <param name="keys">A switch for each of these texts; the first is for the terms.</param>
    static GameObject Terms<T>(float width, string[] keys, Action<T, Toggle[]> bind) where T : ConsentTerms, new()
    {
        // A wide panel has a step of 108 instead of 148, so three switches need 250 + 444 = 694
        // upright, but 250 + 324 = 574 across.
        var step = Dialogs.RowStep(width);
        var height = 250 + step * keys.Length;
        return Dialogs.Window<T>("Welcome!", height, (window, panel) =>
        {
            // Centres each switch in its row, counted from the top. With three rows upright,
            // height / 2 is 347, so they stand at 193, 45 and -103.
            Toggle[] toggles = [.. keys.Select((key, row) => panel.LinkedChoice(height / 2 - 80 - step * (row + .5f), key))];
            // Hooked up before the fields are set, which is fine as long as no switch changes
            // while the window is being built.
            foreach (var toggle in toggles)
                toggle.Changed.Add(window.CheckToggleStatus);
            window.termsOfServiceToggle = toggles[0];
            bind(window, toggles);
            // Measured from the lower edge, so the button stays 90 above it whatever the number of
            // rows.
            window.startButton = panel.Button("Start", width: 320).At(0, 90 - height / 2).OnClick(window.OnClickStartPlayingButton);
        }, width: width);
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
        // The dots only hold the place, but they mustn't be blank: FindAndLocalizeAllText passes
        // over blank labels, and the text would never be filled in.
        var toggle = panel.Choice(y, key + " switch", "...", out var label);
        // The object's name is the key by which the text is looked up. The label has to take
        // raycasts, or a click on a link in it wouldn't reach TMPTextLinker.
        label.Named(key).IsRaycastTarget = true;
        label.Add<TMPTextLinker>();
        return toggle;
    }

    [Template("AccountDeletion/AccountDeletionConsentRoot")]
    static GameObject DeletionRoot() => Dialogs.Root<AccountDeletionRootPopup>("AccountDeletionConsentRoot");

    [Template("AccountDeletion/AccountDeletionConsent.portrait")]
    static GameObject DeletionNoticeUpright() => DeletionNotice(Dialogs.Width);

    [Template("AccountDeletion/AccountDeletionConsent.landscape")]
    static GameObject DeletionNoticeAcross() => DeletionNotice(Dialogs.WideWidth);

    /// <summary>
    /// Both ways up share this. The two rows make it 364 + 296 = 660 high upright and 364 + 216 =
    /// 580 across.
    /// </summary>
    static GameObject DeletionNotice(float width)
    {
        var step = Dialogs.RowStep(width);
        var height = 364 + 2 * step;
        return Dialogs.Window<AccountDeletionConsentPopup>("Delete Account", height, (popup, panel) =>
        {
            // The rows lie evenly about 16: upright at 90 and -58, across at 70 and -38.
            var y = 16 + step / 2;
            panel.Label("This can't be undone. Please confirm:", TextLook.Body, lines: 2).At(0, height / 2 - 125);
            popup.dataNoticeToggle = panel.Choice(y, "Data switch", "My levels, coins, boosters and team will be gone for good.", out _);
            popup.subscribeNoticeToggle = panel.Choice(y - step, "Purchases switch", "My purchases and passes end with my account.", out _);
            // Either switch makes the popup weigh both again, so the order in which they are
            // ticked doesn't matter.
            popup.dataNoticeToggle.Changed.Add(popup.CheckToggleStatus);
            popup.subscribeNoticeToggle.Changed.Add(popup.CheckToggleStatus);
            popup.agreeBtn = panel.Button("Continue", Tone.Red, 320).At(0, 100 - height / 2).OnClick(popup.OnClickAgreeButton);
            panel.Close().OnClick(popup.OnClickCloseButton);
        }, Tone.Red, width);
    }

    /// <summary>Low enough for a screen that lies across.</summary>
    [Template("AccountDeletion/AccountDeletionConfirm")]
    static GameObject DeletionConfirm() => Dialogs.Window<AccountDeletionConfirmPopup>("Delete Account", 580, (popup, panel) =>
    {
        panel.Label("To delete your account, type this word:", TextLook.Body, lines: 2).At(0, 160);
        // The same in every language: the field takes only the letters from A to Z.
        popup.confirmAnswer = panel.Label("", TextLook.Heading).At(0, 70).Named("Answer");
        popup.inputField = panel.TextField("", 360, 16).At(0, -35);
        popup.inputField.Changed.Add(popup.OnInputValueChanged);
        popup.agreeBtn = panel.Button("Delete", Tone.Red, 320).At(0, -190).OnClick(popup.OnClickAgreeButton);
        panel.Close().OnClick(popup.OnClickCloseButton);
    }, Tone.Red);

    [Template("AccountDeletion/AccountDeletionFail")]
    static GameObject DeletionFail() => Message<AccountDeletionFailPopup>(
        "Delete Account", "Your account could not be deleted. Please try again later.", static popup => popup.OnClickOkButton);

    [Template("AccountDeletion/AccountDeletionComplete")]
    static GameObject DeletionComplete() => Message<AccountDeletionCompletePopup>(
        "Delete Account", "Your account has been deleted. The game will now close.", static popup => popup.OnClickOkButton);

    [Template("SessionExpired/SessionExpiredRoot")]
    static GameObject SessionRoot() => Dialogs.Root<SessionExpiredRootPopup>("SessionExpiredRoot");

    [Template("SessionExpired/SessionExpiredQuit")]
    static GameObject SessionQuit() => Message<SessionExpiredQuitPopup>(
        "Signed Out", "Your session has expired. The game will close; please start it again.", static popup => popup.OnClickOkButton);

    /// <summary>
    /// The handler is given as a function of the popup, because the popup exists only once
    /// Dialogs.Window runs the filling.
    /// </summary>
    static GameObject Message<T>(string title, string text, Func<T, Action> ok) where T : Component, new() =>
        Dialogs.Window<T>(title, 400, (popup, panel) =>
        {
            panel.Label(text, TextLook.Body, lines: 4).At(0, 45);
            panel.Button("OK", width: 320).At(0, -110).OnClick(ok(popup));
        });
}
