/*
 * Fills the frame from Build with one UpdateTutorial: height, localized texts, button text and
 * picture. A tap outside isn't handled and the frame has no close button, so the player leaves
 * through the main button.
 */
namespace Orbolo;

/// <summary>Shows what is new in the game.</summary>
public class TutorialUpdatePopupHandler : BasePopupHandler
{
    [Bound] internal TitleHolder title = null!;
    [Bound] internal RectTransform panel = null!, picture = null!;
    [Bound] internal Label header = null!, description = null!;
    [Bound] internal CustomButton button = null!;

    public override bool HandleClickOutside => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        var news = (TutorialInfo.UpdateTutorial)param!;
        // Zero or less keeps the height the frame was built with; 900 changes the height alone and
        // leaves the width.
        if (news.WindowHeight > 0)
            panel.SizeDelta = panel.SizeDelta with { Y = news.WindowHeight };
        // The title, like the header and description below, is a key to look up, not finished
        // text.
        title.SetTitle(news.Title, needLocalize: true);
        (header.Text, description.Text) = (LocalizationHelper.GetString(news.MessageHeader)!, LocalizationHelper.GetString(news.MessageDescription)!);
        // An empty ButtonText leaves the "Continue" from Build.
        if (news.ButtonText.Length > 0)
            button.GetInChildren<Label>()!.Text = LocalizationHelper.GetString(news.ButtonText)!;
        // If no template is found under the name, the picture area stays empty and the popup still
        // opens.
        Templates.Get(news.PrefabName)?.Create(picture);
        return ZelqResult.Success;
    }

    [Template("TutorialUpdatePopup")]
    static GameObject Build() => PopupFrame.Build<TutorialUpdatePopupHandler>("", new(600, 820), (popup, body) =>
    {
        (popup.panel, popup.title) = ((RectTransform)body.Parent!, body.FrameTitle());
        // This well becomes the parent of the object that OnWillEnter creates from the news.
        popup.picture = body.Well(500, 300).At(0, 150).Rect;
        popup.header = body.Label("", TextLook.Heading, 500).At(0, -40);
        popup.description = body.Label("", TextLook.Body, 480, lines: 3).At(0, -120);
        popup.button = body.MainButton("Continue").At(0, 100, ChildAlign.LowerCentre).OnClick(popup.OnClickClose);
    }, hasClose: false);
}
