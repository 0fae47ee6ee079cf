/*
 * Lays out the lesson's curtain, message box and hand, and moves the hand in an endless tapping
 * loop. Build leaves the area switched off. ShowHandOnly switches it on for a hint, without
 * curtain or text, and hands over to StartHandTapLoop.
 */
namespace Orbolo.Merge;

/// <summary>The curtain, the message and the hand of the lesson. The hand also gives hints by itself.</summary>
public class MergeTutorialArea : HandLessonArea
{
    const int TextSortingOrder = 30050;

    protected override void OnCreate() => RaiseText();

    public void RaiseText()
    {
        // Both texts get a sorting order of their own, apart from the rest of the area.
        SetSorting(messageBox.gameObject, TextSortingOrder);
        SetSorting(tapToContinue.gameObject, TextSortingOrder);
    }

    public void SetMessageBoxPosition(Transform anchor) => messageBox.Position = anchor.Position;

    public void ShowHandOnly(Vector3 point)
    {
        gameObject.SetActive(true);
        HideDim();
        SetMessage(null);
        SetTapToContinue(false);
        StartHandTapLoop(point);
    }

    public void StartHandTapLoop(Vector3 point)
    {
        BeginHand();
        // The lift of 10 is multiplied by the world scale, so it looks the same at any canvas
        // size. The hand starts at .85, the scale at which each tap also ends, so the loop doesn't
        // jump.
        handIcon.Scaled(.85f).Position = point + new Vector3(0, 10 * transform.WorldScale.Y, 0);
        handTween = Tween.Sequence().LinkTo(handIcon).Delay(.15f).Loops(-1)
            .Append(Tween.Scale(handIcon, .7f, .25f).Ease(Ease.OutQuad))
            .Append(Tween.Scale(handIcon, .85f, .25f).Ease(Ease.InQuad))
            .Wait(2);
    }

    internal static MergeTutorialArea Build(Component parent)
    {
        var area = parent.Rect("Lesson").Fill().Off().Add<MergeTutorialArea>();
        area.dimOverlay = area.Rect("Dim").Fill(-20, -20, -20, -20).Add<Image>().Tinted(Tint.Clear);
        area.tapAnywhereBlocker = area.TapAnywhere("Tap to continue", KeyColour.Leaf);
        // The label sits inside the blocker and may be switched off, hence includeInactive.
        area.tapToContinue = area.tapAnywhereBlocker.GetInChildren<Label>(includeInactive: true)!.At(0, 260, ChildAlign.LowerCentre);
        var box = area.Card(580, 140);
        box.IsRaycastTarget = false;
        area.messageBox = box.Rect;
        area.messageText = box.Label("", TextLook.Body with { Size = 29 }, 520, lines: 3).At(0, 3);
        area.handIcon = area.Rect("Hand", 0, 0).Off();
        // The picture's pivot lies on a parent without size, so the hand tilts and shrinks about
        // that point.
        area.handIcon.Icon("icon_tap", 120).Pivot(.36f, .9f).Rect.LocalAngle = 24;
        return area;
    }
}
