/*
 * Lays a dim over the screen for the tutorial and lifts chosen elements above it. Show fades the
 * dim in, and the message, tap prompt, arrow and raised elements are then set separately for each
 * step. ElevateUI notes the sorting and input state of an element before it changes them, and
 * Restore puts that state back. Hide and OnDisable both restore whatever is still raised, so no
 * element keeps the tutorial's sorting after the overlay is gone.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

/// <summary>Where an arrow points.</summary>
public enum GuideArrowDirection { Up = 0, Down = 1, Left = 2, Right = 3 }

/// <summary>The overlay of the tutorial: a dim that takes all input, what is raised above it, a message and an arrow.</summary>
public sealed class AncientPulseTutorialArea : Component
{
    /// <summary>The arrow's lowest place, from the screen's lower edge.</summary>
    const float ArrowFloor = 40;

    [Bound] internal Image dimOverlay = null!;
    [Bound] internal RectTransform messageBox = null!, guideArrow = null!;
    [Bound] internal Label messageText = null!, tapToContinueText = null!;
    [Bound] internal Button tapToContinueRoot = null!;

    /// <summary>
    /// An entry exists only while its element is raised, and holds the values from before the
    /// raising.
    /// </summary>
    [NotCopied] readonly Dictionary<Transform, ElevateState> elevated = [];
    Action? onTap;
    /// <summary>
    /// The box's size as built, taken at the first message shown, before a layout can change it.
    /// </summary>
    Vector2? templateBoxSize;

    /// <summary>How a raised element was before.</summary>
    public sealed record ElevateState(
        Canvas Canvas, UiRaycaster Raycaster, bool CanvasCreated, bool RaycasterCreated,
        bool PrevOverrideSorting, int PrevSortingOrder, bool PrevRaycasterEnabled);

    /// <summary>
    /// The arrow's picture points up at angle 0 and positive angles turn it anticlockwise, so 90
    /// points left.
    /// </summary>
    public static float GetArrowAngle(GuideArrowDirection direction) => direction switch
    {
        GuideArrowDirection.Down => 180,
        GuideArrowDirection.Left => 90,
        GuideArrowDirection.Right => -90,
        _ => 0,
    };

    /// <summary>From the target to the arrow.</summary>
    public static Vector2 GetArrowOffset(GuideArrowDirection direction) => direction switch
    {
        GuideArrowDirection.Down => Vector2.UnitY,
        GuideArrowDirection.Left => Vector2.UnitX,
        GuideArrowDirection.Right => -Vector2.UnitX,
        _ => -Vector2.UnitY,
    };

    /// <summary>
    /// The dim takes input at once, while it is still clear, and the fade starts from 0 even if the
    /// last one was cut short.
    /// </summary>
    public void Show()
    {
        gameObject.SetActive(true);
        SetTapToContinue(false);
        dimOverlay.IsRaycastTarget = true;
        dimOverlay.Alpha = 0;
        SetDim(true);
    }

    /// <summary>
    /// The arrow's bounce loops without end, so it has to be killed here and will not finish by
    /// itself.
    /// </summary>
    public void Hide()
    {
        RestoreAll();
        SetTapToContinue(false);
        Tweens.Kill(dimOverlay);
        Tweens.Kill(guideArrow);
        gameObject.SetActive(false);
    }

    /// <summary>
    /// Changes only the alpha. Whether the dim takes input is left as it was.
    /// </summary>
    public void SetDim(bool visible)
    {
        Tweens.Kill(dimOverlay);
        Tween.Alpha(dimOverlay, visible ? TutorialDimTargetAlpha : 0, TutorialDimFadeDuration);
    }

    /// <param name="message">A key of the texts; an empty one hides the box.</param>
    public void SetMessage(string message, TutorialBoxLayout layout = default)
    {
        messageBox.gameObject.SetActive(message.Length > 0);
        if (message.Length == 0)
            return;
        // Must run before the size is written below, or a layout's own size would become the
        // default for later messages.
        templateBoxSize ??= messageBox.SizeDelta;
        messageBox.AnchoredPosition = layout.position;
        messageBox.SizeDelta = layout.HasSize ? layout.size : templateBoxSize.Value;
        messageText.Write(message);
    }

    /// <param name="handler">Called for one tap only.</param>
    public void SetTapToContinue(bool visible, Action? handler = null)
    {
        // Hiding the prompt also drops the handler, so a handler from an earlier step cannot be
        // called later.
        onTap = visible ? handler : null;
        tapToContinueRoot.gameObject.SetActive(visible);
        if (visible)
            tapToContinueText.Write("Tap to Continue");
    }

    public void SetGuideArrow(
        bool visible, Transform? target = null, GuideArrowDirection direction = default, float distance = 0,
        Vector2 extraOffset = default, float? angleOverride = null)
    {
        // The old bounce would go on writing the position and pull the arrow back to its former
        // target.
        Tweens.Kill(guideArrow);
        guideArrow.gameObject.SetActive(visible);
        // When shown without a target, the arrow appears where it last stood and does not bounce.
        if (!visible || target == null)
            return;

        // Turns the overlay's units into world units, with 1 in place of a scale near zero, which
        // would put the arrow right on the target. At scale 0.5 a distance of 100 becomes 50.
        var scale = transform.WorldScale.Y.Approximately(0) ? 1 : transform.WorldScale.Y;
        // Points opposite to the arrow's own direction, so an arrow pointing down stands above its
        // target.
        var away = GetArrowOffset(direction);
        guideArrow.LocalAngle = angleOverride ?? GetArrowAngle(direction);
        guideArrow.Position = target.Position + new Vector3((extraOffset + away * distance) * scale, 0);
        // Anchored positions count from the middle of the overlay, so half its height is taken
        // off: a height of 1280 gives 40 - 640 = -600.
        var floor = ArrowFloor - gameObject.rect.Size.Y / 2;
        guideArrow.AnchoredPosition = guideArrow.AnchoredPosition with { Y = Math.Max(guideArrow.AnchoredPosition.Y, floor) };
        // Starts from the clamped place, so the floor holds for the bounce's near end as well.
        Tween.MoveAnchored(guideArrow, guideArrow.AnchoredPosition + away * GuideArrowBounceDistance, GuideArrowBounceDuration)
            .Ease(SlotChangedArrowBounceEase).Loops(-1, LoopMode.Yoyo);
    }

    /// <summary>Raises something above the dim, or lowers it again.</summary>
    public void ElevateUI(Transform? target, bool elevate = true, bool interactable = true)
    {
        if (target == null)
            return;
        if (!elevate)
            Restore(target);
        // An element already raised is left alone. Noting it again would store the raised values
        // as its earlier ones. A second call therefore does not change interactable either.
        if (!elevate || elevated.ContainsKey(target))
            return;

        // Both questions come before GetOrAdd, after which the answer would be yes in every case.
        var hadCanvas = target.Get<Canvas>() != null;
        var hadRaycaster = target.Get<UiRaycaster>() != null;
        var canvas = target.gameObject.GetOrAdd<Canvas>();
        var raycaster = target.gameObject.GetOrAdd<UiRaycaster>();
        // Noted before the lines below overwrite these values.
        elevated[target] = new(canvas, raycaster, !hadCanvas, !hadRaycaster, canvas.OverridesSorting, canvas.Order, raycaster.Enabled);
        canvas.OverridesSorting = true;
        canvas.SortingLayer = "Default";
        canvas.Order = TutorialElevatedSortingOrder;
        raycaster.Enabled = interactable;
    }

    /// <summary>A canvas that was added stays, and sorts with its surroundings.</summary>
    public void Restore(Transform target)
    {
        // The entry is removed before the null check, so a destroyed element leaves the dictionary
        // too.
        if (!elevated.Remove(target, out var state) || target == null)
            return;
        state.Canvas.OverridesSorting = !state.CanvasCreated && state.PrevOverrideSorting;
        state.Canvas.Order = state.CanvasCreated ? 0 : state.PrevSortingOrder;
        // An added raycaster ends up enabled, even if the element was raised without being
        // interactable.
        state.Raycaster.Enabled = state.RaycasterCreated || state.PrevRaycasterEnabled;
    }

    public void RestoreAll()
    {
        // Loops over a copy of the keys, because Restore removes entries as it goes.
        foreach (var target in elevated.Keys.ToArray())
            Restore(target);
    }

    internal static AncientPulseTutorialArea Build(Component parent)
    {
        // A negative margin, so the dim reaches 2000 units past each edge of the area.
        const float beyond = -2000;
        var area = parent.Rect("Tutorial").Fill().Off().Add<AncientPulseTutorialArea>();
        area.dimOverlay = area.Rect("Dim").Fill(beyond, beyond, beyond, beyond).Add<Image>().Tinted(Pal.LagoonDark);
        var tap = area.TapAnywhere("", KeyColour.Teal).OnClick(area.OnTapped).Off();
        area.tapToContinueRoot = tap;
        area.tapToContinueText = tap.GetInChildren<Label>(includeInactive: true)!.At(0, 250, ChildAlign.LowerCentre);

        // Above what is raised, and in the way of no tap.
        var guide = area.Rect("Guide").Fill();
        guide.Add<Canvas>();
        guide.Add<AncientPulseSortingLifter>().addSortingOrder = TutorialElevatedSortingOrder;
        area.messageBox = guide.Panel(420, 150).Off().Rect;
        area.messageText = area.messageBox.Label("", TextLook.Body with { Size = 28 }, 370, lines: 3).Fill(24, 22, 24, 12);
        area.guideArrow = guide.Rect("Arrow", 0, 0).Off();
        area.guideArrow.Icon("pulse_arrow_guide", 76).At(0, 14);
        return area;
    }

    /// <summary>
    /// Covers the overlay being switched off without Hide. After Hide there is nothing left to
    /// restore.
    /// </summary>
    protected override void OnDisable() => RestoreAll();

    void OnTapped()
    {
        // Cleared before the call, so a second tap does nothing, and a handler that sets the next
        // prompt does not have its new handler wiped afterwards.
        var handler = onTap;
        onTap = null;
        handler?.Invoke();
    }
}
