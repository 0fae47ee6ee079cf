namespace Orbolo.Merge;

/// <summary>The curtain, the message and the hand of the lesson. The hand also gives hints by itself.</summary>
public class MergeTutorialArea : Component
{
    const float DimFadeDuration = .3f, DimTargetAlpha = .8f, MessagePopDuration = .4f;
    const float HandTravelDuration = .9f, HandHoldDuration = .45f, HandStartDelay = .15f;
    const int TextSortingOrder = 30050, HandSortingOrder = 30100;

    [Bound] internal Image dimOverlay = null!;
    [Bound] internal CustomButton tapAnywhereBlocker = null!;
    [Bound] internal GameObject messageBox = null!, tapToContinue = null!;
    [Bound] internal Label messageText = null!;
    [Bound] internal RectTransform handIcon = null!;

    Tween handTween;

    /// <summary>Draws a part by an order of its own, in the layer of its popup.</summary>
    public static void SetSorting(GameObject part, int order)
    {
        var canvas = part.GetOrAdd<Canvas>();
        canvas.OverridesSorting = true;
        canvas.SortingLayer = canvas.Root.SortingLayer;
        canvas.Order = order;
    }

    public ZelqResult Show(string? message)
    {
        gameObject.SetActive(true);
        RaiseText();
        ShowDim();
        SetMessage(message);
        SetTapToContinue(false);
        return ZelqResult.Success;
    }

    public void Hide()
    {
        StopHand();
        gameObject.SetActive(false);
    }

    public void RaiseText()
    {
        SetSorting(messageBox, TextSortingOrder);
        SetSorting(tapToContinue, TextSortingOrder);
    }

    public void ShowDim()
    {
        Tweens.Kill(dimOverlay);
        dimOverlay.Tinted(Tint.Clear).Switch(true);
        Tween.Alpha(dimOverlay, DimTargetAlpha, DimFadeDuration);
    }

    public void HideDim() => dimOverlay.Switch(false);

    public void SetMessage(string? message)
    {
        messageBox.SetActive(!string.IsNullOrEmpty(message));
        if (messageBox.ActiveSelf)
            messageBox.transform.PopIn(MessagePopDuration);
        RtlTextHelper.SetText(messageText, message ?? "");
    }

    public void SetMessageBoxPosition(Transform anchor) => messageBox.transform.Position = anchor.Position;

    public void SetTapToContinue(bool visible)
    {
        tapToContinue.SetActive(visible);
        tapAnywhereBlocker.Switch(visible);
    }

    public void AddTapListener(Action listener) => tapAnywhereBlocker.OnClick(listener);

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
        PutHand(point + new Vector3(0, 10 * transform.WorldScale.Y, 0), .85f);
        handTween = Tween.Sequence().LinkTo(handIcon).Delay(HandStartDelay).Loops(-1)
            .Append(Tween.Scale(handIcon, .7f, .25f).Ease(Ease.OutQuad))
            .Append(Tween.Scale(handIcon, .85f, .25f).Ease(Ease.InQuad))
            .Wait(2);
    }

    public void StartHandDragLoop(Vector3 from, Vector3 to)
    {
        BeginHand();
        PutHand(from, 1);
        handTween = Tween.Sequence().LinkTo(handIcon).Loops(-1)
            .Wait(HandStartDelay)
            .Append(Tween.Scale(handIcon, .85f, .12f))
            .Append(Tween.Move(handIcon, to, HandTravelDuration).Ease(Ease.InOutSine))
            .Wait(HandHoldDuration)
            .Call(() => PutHand(from, 1));
    }

    public void BeginHand()
    {
        handTween.Kill();
        handIcon.Switch(true);
        SetSorting(handIcon.gameObject, HandSortingOrder);
    }

    public void StopHand()
    {
        handTween.Kill();
        handIcon.Switch(false);
    }

    internal static MergeTutorialArea Build(Component parent)
    {
        var area = parent.Rect("Lesson").Fill().Off().Add<MergeTutorialArea>();
        area.dimOverlay = area.Rect("Dim").Fill(-20, -20, -20, -20).Add<Image>().Tinted(Tint.Clear);
        area.tapAnywhereBlocker = area.TapAnywhere("Tap to continue", KeyColour.Leaf);
        area.tapToContinue = area.tapAnywhereBlocker.GetInChildren<Label>(includeInactive: true)!
            .At(0, 260, ChildAlign.LowerCentre).gameObject;
        var box = area.Card(580, 140);
        box.IsRaycastTarget = false;
        area.messageBox = box.gameObject;
        area.messageText = box.Label("", TextLook.Body with { Size = 29 }, 520, lines: 3).At(0, 3);
        area.handIcon = area.Rect("Hand", 0, 0).Off();
        area.handIcon.Icon("icon_tap", 120).Pivot(.36f, .9f).Rect.LocalAngle = 24;
        return area;
    }

    void PutHand(Vector3 point, float scale)
    {
        handIcon.Position = point;
        handIcon.LocalScale = new(scale);
    }
}
