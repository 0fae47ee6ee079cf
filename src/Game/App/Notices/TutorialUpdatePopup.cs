/*
 * Fills one popup frame from a TutorialInfo.UpdateTutorial: title, two texts, button word, window
 * height and a picture made from a template. OnWillEnter does this in one pass, with
 * ApplyButtonText and ApplyWindowHeight for the parts that have a default. The button and the
 * window are optional, and their steps are skipped when they are unset.
 */
namespace Orbolo;

/// <summary>Shows a rule of the levels that is new or has changed.</summary>
public class TutorialUpdatePopup : BasePopupHandler
{
    [Bound] internal Label titleText = null!, messageHeaderText = null!, messageDescriptionText = null!;
    [Bound] internal Transform templateRoot = null!;
    [Bound(Optional = true)] internal Label? buttonText;
    [Bound(Optional = true)] internal RectTransform? window;

    /// <summary>Negative until it is first needed.</summary>
    float defaultWindowHeight = -1;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not TutorialInfo.UpdateTutorial news)
            return ZelqResult.Failure;
        titleText.Write(news.Title);
        messageHeaderText.Write(news.MessageHeader);
        messageDescriptionText.Write(news.MessageDescription);
        ApplyButtonText(news.ButtonText);
        ApplyWindowHeight(news.WindowHeight);
        // An unknown template leaves the picture window empty, and the popup opens all the same.
        // What is created becomes a child of templateRoot.
        Templates.Get(news.PrefabName)?.Create(templateRoot);
        return ZelqResult.Success;
    }

    /// <summary>Without a key the template's own word stays.</summary>
    void ApplyButtonText(string? key)
    {
        if (buttonText == null)
            return;
        // The label's own LocalizationText is on only while no key is given. With a key it is
        // switched off first, so that the two don't both set the text.
        if (buttonText.Get<LocalizationText>().Live() is { } own)
            own.Enabled = string.IsNullOrEmpty(key);
        if (!string.IsNullOrEmpty(key))
            buttonText.Write(key);
    }

    void ApplyWindowHeight(float height)
    {
        if (window == null)
            return;
        // Measured before the first SetHeight, since afterwards the template's height would be
        // lost.
        if (defaultWindowHeight < 0)
            defaultWindowHeight = window.Size.Y;
        // Zero or less stands for the default. If 820 was measured, a height of 900 gives 900, and
        // a later 0 gives 820 again, not 900.
        window.SetHeight(height > 0 ? height : defaultWindowHeight);
    }

    [Template(nameof(TutorialUpdatePopup))]
    static GameObject Build() => PopupFrame.Build<TutorialUpdatePopup>("", new(600, 820), (popup, body) =>
    {
        // The body's parent is the window itself. Changing its height moves the body's edges too,
        // because the body is made to fill it at the end.
        popup.window = (RectTransform)body.Parent!;
        popup.titleText = body.FrameTitle().titleText;
        popup.templateRoot = body.SkyWindow(552, 340).At(0, -224, ChildAlign.UpperCentre).Rect("News").At(0, -16);
        popup.messageHeaderText = body.Label("", TextLook.Heading, 500).At(0, 370, ChildAlign.LowerCentre);
        popup.messageDescriptionText = body.Label("", TextLook.Message, 480, lines: 3).At(0, 270, ChildAlign.LowerCentre);
        popup.buttonText = body.NoticeButton("Continue").OnClick(popup.OnClickClose).GetButtonText();
        // Its parts keep to the edges of a window of another height.
        body.Fill();
    }, hasClose: false);
}
