/*
 * Dims the screen, shows a message and takes a tap anywhere for a lesson on the board, and also
 * defines the help popup with the rules. The area knows nothing of steps: its caller shows it,
 * changes the message, turns the tap catcher on and off, and hides it at the end. Build leaves it
 * switched off until Show.
 */
namespace Orbolo;

/// <summary>The curtain and the message of the lesson on the board.</summary>
public class GemDigTutorialArea : Component
{
    const float MessageY = 130;

    [Bound] internal Image dimOverlay = null!;
    [Bound] internal CustomButton tapAnywhereBlocker = null!;
    [Bound] internal RectTransform messageBox = null!;
    [Bound] internal Label messageText = null!;

    public void Show(string? message)
    {
        gameObject.SetActive(true);
        ShowDim();
        SetMessage(message);
        // A lesson opens without the tap catcher, which would otherwise lie ready before the
        // caller wants a tap.
        SetTapToContinue(false);
    }

    public void Hide() => gameObject.SetActive(false);

    public void ShowDim()
    {
        dimOverlay.gameObject.SetActive(true);
        // Fades from clear to .8 on each call, so calling it again while dimmed starts the fade
        // over.
        Tween.Alpha(dimOverlay, 0, .8f, .3f);
    }

    public void HideDim() => dimOverlay.gameObject.SetActive(false);

    public void SetMessage(string? message)
    {
        // Null or empty text hides the box, which is how a caller removes the message but keeps
        // the area.
        messageBox.gameObject.SetActive(!string.IsNullOrEmpty(message));
        RtlTextHelper.SetText(messageText, message ?? "");
        Tween.Scale(messageBox, 0, 1, .4f).Ease(Ease.OutBack);
    }

    public void SetTapToContinue(bool show) => tapAnywhereBlocker.gameObject.SetActive(show);

    /// <summary>
    /// Measured from the usual height and not from the last one: -300 puts the box at -170, and 0
    /// brings it back to 130.
    /// </summary>
    public void SetMessageBoxOffsetY(float offsetY) => messageBox.At(0, MessageY + offsetY);

    public void AddTapListener(Action action) => tapAnywhereBlocker.OnClick(action);

    internal static GemDigTutorialArea Build(Component parent)
    {
        var area = parent.Rect("Lesson").Fill().Off().Add<GemDigTutorialArea>();
        area.dimOverlay = area.Rect("Dim").Fill().Add<Image>().Tinted(Tint.Clear);
        area.messageBox = area.Card(580, 150).At(0, MessageY).Rect;
        area.messageText = area.messageBox.Label("", TextLook.Body, 520, lines: 3).At(0, 3);
        area.tapAnywhereBlocker = area.TapAnywhere("Tap to continue", KeyColour.Sky);
        // The area is already switched off here, so the search must include inactive objects to
        // find the label.
        area.tapAnywhereBlocker.GetInChildren<Label>(includeInactive: true)!.At(0, 200, ChildAlign.LowerCentre);
        return area;
    }
}

/// <summary>The rules, behind the page's info button.</summary>
public class GemDigTutorialPopup : SimpleTutorialPopup
{
    /// <summary>
    /// Takes its colours and title from the page's Look, so the two stay alike.
    /// </summary>
    [Template(nameof(GemDigTutorialPopup))]
    static GameObject Build() => EventFrame.Help<GemDigTutorialPopup>(GemDigPopup.Look,
    [
        new("icon_pickaxe", "Clear levels to earn pickaxes!"),
        new("dig_hero", "Use pickaxes to break the ice and find hidden treasures!"),
        new("dig_chest_grand", "Complete expedition cases and win amazing rewards!"),
    ]);
}
