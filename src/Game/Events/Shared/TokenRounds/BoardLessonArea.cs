/*
 * Darkens a board and shows a lesson's message over it, while chosen parts can be lifted above the
 * curtain. Build leaves the layer inactive; Show activates it, fades the curtain in and pops the
 * message, with the tap layer off until SetTapToContinue turns it on. Lifting works by sorting
 * order: Raise puts a part at 30000 unless told otherwise, under the message at 31000. Hide only
 * deactivates the layer, so parts that were raised stay so until Lower is called for them.
 */
namespace Orbolo;

/// <summary>The curtain and the message of a lesson on a mini-game's board.</summary>
public class BoardLessonArea : Component
{
    public const float DimFadeDuration = .3f, DimTargetAlpha = .8f, MessagePopDuration = .4f;
    public const int RaisedOrder = 30000;

    /// <summary>The message is read also where it meets what is raised.</summary>
    const int MessageOrder = 31000;

    [Bound] internal Image dimOverlay = null!;
    [Bound] internal CustomButton tapAnywhereBlocker = null!;
    [Bound] internal RectTransform messageBox = null!;
    [Bound] internal Label messageText = null!, tapToContinue = null!;

    /// <summary>
    /// Null until SetMessageBoxOffsetY is first called, which stores the template's Y here.
    /// </summary>
    float? originalMessageBoxY;

    public ZelqResult Show(string? message)
    {
        gameObject.SetActive(true);
        ShowDim();
        SetMessage(message);
        SetTapToContinue(false);
        return ZelqResult.Success;
    }

    public virtual void Hide() => gameObject.SetActive(false);

    public void ShowDim()
    {
        dimOverlay.gameObject.SetActive(true);
        Tween.Alpha(dimOverlay, 0, DimTargetAlpha, DimFadeDuration);
    }

    public void HideDim() => dimOverlay.gameObject.SetActive(false);

    public void SetMessage(string? message)
    {
        // A null or empty message hides the box. Any other pops up from scale 0 again, even if the
        // box was already showing.
        messageBox.gameObject.SetActive(!string.IsNullOrEmpty(message));
        RtlTextHelper.SetText(messageText, message ?? "");
        Tween.Scale(messageBox, 0, 1, MessagePopDuration).Ease(Ease.OutBack);
    }

    public void SetTapToContinue(bool visible) => tapAnywhereBlocker.gameObject.SetActive(visible);

    /// <param name="offset">From where the template has it.</param>
    public void SetMessageBoxOffsetY(float offset)
    {
        // Offsets don't add up, because each counts from the stored Y. From 200, an offset of 50
        // gives 250 and a following -30 gives 170; 0 brings the box back.
        originalMessageBoxY ??= messageBox.AnchoredPosition.Y;
        messageBox.AnchoredPosition = messageBox.AnchoredPosition with { Y = originalMessageBoxY.Value + offset };
    }

    public void AddTapListener(Action listener) => tapAnywhereBlocker.OnClick(listener);

    /// <summary>Draws a part by an order of its own.</summary>
    public static void SetSorting(GameObject part, int order)
    {
        var canvas = part.GetOrAdd<Canvas>();
        // A nested canvas follows its parent's order unless this is set, and the order below would
        // have no effect.
        canvas.OverridesSorting = true;
        canvas.SortingLayer = "Default";
        canvas.Order = order;
    }

    /// <summary>Gives a part a canvas of its own, above the curtain.</summary>
    public static void Raise(Component part, int order = RaisedOrder, bool interactable = false)
    {
        // Meant for parts without a canvas of their own: an existing one would be reused here, and
        // Lower destroys it.
        SetSorting(part.gameObject, order);
        // A part on its own canvas needs its own raycaster to receive taps; without one it is only
        // seen.
        if (interactable)
            part.gameObject.GetOrAdd<UiRaycaster>();
    }

    public static void Lower(Component? part)
    {
        // The raycaster goes before the canvas that it relies on.
        Destroy(part.Live()?.Get<UiRaycaster>());
        Destroy(part.Live()?.Get<Canvas>());
    }

    internal static T Build<T>(Component parent, KeyColour key, float messageY) where T : BoardLessonArea, new()
    {
        var area = parent.Rect("Lesson").Fill().Off().Add<T>();
        area.dimOverlay = area.Rect("Dim").Fill().Add<Image>().Tinted(Pal.LagoonDark with { A = 0 });
        area.messageBox = area.Card(580, 150).At(0, messageY).Rect;
        SetSorting(area.messageBox.gameObject, MessageOrder);
        area.messageText = area.messageBox.Label("", TextLook.Message, 520, lines: 3).At(0, 3);
        area.tapAnywhereBlocker = area.TapAnywhere("Tap to continue", key);
        // Picks up the hint that TapAnywhere has just made and moves it from 56 up to 180. The
        // area is still inactive, hence includeInactive.
        area.tapToContinue = area.tapAnywhereBlocker.GetInChildren<Label>(includeInactive: true)!.At(0, 180, ChildAlign.LowerCentre);
        return area;
    }
}
