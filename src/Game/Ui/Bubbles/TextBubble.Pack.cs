/*
 * Shows a bubble that counts the badges of a pack and carries an info button, which opens
 * CollectionPackInfoPopup and closes the bubble. The button is built on first use and found again
 * by name afterwards.
 */
namespace Orbolo;

// What is in a pack of badges, with a button that tells more.
public partial class TextBubble
{
    const float PackInfoEdgeInset = 4, PackInfoTouchSize = 58, PackInfoIconSize = 36;

    public ZelqResult ShowPackDescription(int badgeCount)
    {
        var button = PackInfoButton();
        // The button outlives one showing, so without clearing, each further showing would add
        // another OnClickPackInfo.
        button.Clicked.Clear();
        button.Clicked.Add(OnClickPackInfo);
        gameObject.GetOrAdd<UiRaycaster>();

        // 58 + 2 * 4 = 66 units stay free of text on the right. Taking the larger margin keeps
        // repeated showings from widening it.
        var room = PackInfoTouchSize + PackInfoEdgeInset * 2;
        messageText.Margin = messageText.Margin with { Right = Math.Max(messageText.Margin.Right, room) };
        var result = Show(LocalizedStringFormatter.Format("This pack contains {0} badges!", badgeCount) ?? "", DefaultDelay, static _ =>
            CollectionPackInfoPopup.Show(), autoFit: true);
        // Has to follow Show, whose ApplySize would overwrite it; a short text still leaves 66 by
        // 66 for the button.
        if (ScaleRect.Live() is { } rect)
            rect.SetSize(Vector2.Max(rect.Size, new(room)));
        return result;
    }

    void OnClickPackInfo() => OnClickButton(0);

    /// <summary>In the upper right corner; larger to the finger than to the eye.</summary>
    Button PackInfoButton()
    {
        if (scaleRoot.FindChild("PackInfoButton").Live()?.Get<Button>().Live() is { } known)
            return known;
        var corner = -(PackInfoTouchSize / 2 + PackInfoEdgeInset);
        var area = scaleRoot.Rect("PackInfoButton", PackInfoTouchSize, PackInfoTouchSize)
            .At(corner, corner, ChildAlign.UpperRight).Add<Image>();
        area.Color = Tint.Clear;
        area.Icon("btn_info", PackInfoIconSize).Named("Icon");
        var button = area.Add<Button>();
        button.Look = ControlLook.None;
        return button;
    }
}
