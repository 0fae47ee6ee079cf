/*
 * Offers an update and either lets the player put it off or holds him there, depending on one
 * flag. OnWillEnter passes the StoreUpdate to InitPopup, which sets the flag and fills the
 * controls that Build made. The close request and Escape both end in OnClickClose, which checks
 * the flag again before it closes with the state of the skip box.
 */
namespace Orbolo;

/// <summary>Asks the player to update the game. Only an optional update can be put off; it closes with true to skip that version.</summary>
public class StoreUpdatePopup : BasePopupHandler
{
    [Bound] internal GameObject goCloseButton = null!;
    [Bound] internal Label textTitle = null!, textMessage = null!, textButton = null!;
    [Bound] internal Toggle toggle = null!;

    /// <summary>
    /// False until InitPopup has run, so a new popup that gets no StoreUpdate can't be put off.
    /// </summary>
    bool isOptionalUpdate;

    public override bool HandleEscapeKey => isOptionalUpdate;

    public override bool HandleClickOutside => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is StoreUpdate update)
        {
            InitPopup(update);
            AnalyticsHelper.LogEvent("storeupdate", update.Version ?? "", Profile.CurrentVersion);
        }
        return ZelqResult.Success;
    }

    public override void OnClickClose()
    {
        if (isOptionalUpdate)
            Scene.CloseImmediate(toggle.IsChecked);
    }

    public override void OnClickEscape()
    {
        if (CanEscape())
            OnClickClose();
    }

    /// <summary>
    /// Opens the store but leaves the popup up, so a required update is still asked for when the
    /// player comes back.
    /// </summary>
    public void OnClickButton() => Tillow.OpenStore();

    /// <param name="sourceText">A text for each language, or a key.</param>
    [FailureValue(Member = nameof(sourceText))]
    static string? GetLocalizedString(string sourceText) =>
        StoreUpdateHelper.ParseLocalizedText(sourceText)?.GetValueOrDefault(LocalizationHelper.GetLanguage())
        ?? LocalizationHelper.GetString(sourceText, sourceText);

    void InitPopup(StoreUpdate update)
    {
        isOptionalUpdate = update.IsOptionalUpdate;
        DynamicFontHelper.ApplyTo(textTitle, textMessage, textButton);
        goCloseButton.SetActive(isOptionalUpdate);
        Write(textTitle, update.Title, "Update Available!");
        Write(textMessage, update.Message, "A new version of Orbolo is ready! Update now for a better experience!");
        Write(textButton, update.Button, "Update");
        // The box sits in the Skip row, so switching off its parent hides the caption as well.
        toggle.transform.Parent!.gameObject.SetActive(isOptionalUpdate);
        toggle.SetWithoutEvent(false);

        // A missing text falls back to the usual one, looked up as a key. A given text is first
        // read as a table by language; without an entry for the current language, the text itself
        // becomes the key.
        static void Write(Label label, string? text, string usual) =>
            RtlTextHelper.SetText(label, string.IsNullOrEmpty(text) ? LocalizationHelper.GetString(usual) : GetLocalizedString(text));
    }

    [Template(nameof(StoreUpdatePopup))]
    static GameObject Build() => NoticeFrame.Build<StoreUpdatePopup>("", "notice_party", (popup, body) =>
    {
        popup.textTitle = body.FrameTitle().titleText;
        popup.goCloseButton = body.FrameClose().gameObject;
        popup.textMessage = body.NoticeText("");
        var skip = body.Rect("Skip", 500, 56).FromTop(0, 526);
        popup.toggle = skip.Toggle().At(-160, 0);
        skip.Label("Skip this version", TextLook.Body, 330).At(66, 0).Aligned(TextAlign.Left);
        popup.textButton = body.NoticeButton("").Named("Update").OnClick(popup.OnClickButton).GetInChildren<Label>(includeInactive: true)!;
    }, Tone.Blue, more: 60);
}
