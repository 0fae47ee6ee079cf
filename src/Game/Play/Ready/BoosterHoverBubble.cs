/*
 * Shows a small message over a booster through one tween sequence that fades it in, waits and
 * hides it. Show starts the sequence, OnUpdateTween watches for presses while it runs, and Hide
 * ends it from either side. The handle in appearing doubles as the mark that the bubble is
 * visible.
 */
namespace Orbolo;

/// <summary>Says for two seconds why a booster can't be used. A press anywhere else hides it.</summary>
public class BoosterHoverBubble : CustomUIBehaviour
{
    [Bound] internal Button btn = null!;
    [Bound] internal Transform scaleRoot = null!;
    [Bound] internal Label messageText = null!;
    [Bound] internal CanvasGroup canvasGroup = null!;

    [NotCopied] readonly List<CanvasGraphic> hits = [];
    Tween appearing;

    /// <summary>Its owner's; forgotten when it hides.</summary>
    public object? Data { get; set; }

    /// <summary>
    /// While the bubble is up only the text changes: a message set after 1.5 seconds gets what
    /// remains of the 2.2, not a new run.
    /// </summary>
    public ZelqResult Show(string localizedMessage)
    {
        RtlTextHelper.SetText(messageText, localizedMessage);
        return Show();
    }

    public ZelqResult Show()
    {
        if (appearing.IsActive)
            return ZelqResult.Success;
        SoundWrapper.Play("common_button");
        gameObject.SetActive(true);
        appearing = Tween.Sequence().LinkTo(this)
            .Append(Tween.Scale(scaleRoot.Scaled(0), 1, .2f).Ease(Ease.OutBack))
            .Join(Tween.Alpha(canvasGroup, 1, .2f))
            .Wait(2)
            .OnUpdate(OnUpdateTween)
            .OnComplete(() => Hide());
        return ZelqResult.Success;
    }

    public ZelqResult Hide()
    {
        // Killing the sequence stops the press check too, and lets the next Show pass its guard.
        appearing.Kill();
        Data = null;
        gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    [CalledPerFrame]
    void OnUpdateTween()
    {
        if (!GamepadInput.PointerDown)
            return;
        hits.Clear();
        EventSystem.FindHits(new(GamepadInput.PointerPosition.X, GamepadInput.PointerPosition.Y), hits);
        // The button may lie anywhere among the hits, so a press on the bubble keeps it open even
        // with something above it.
        if (!hits.Exists(hit => hit.gameObject == btn.gameObject))
            Hide();
    }

    /// <summary>Its place is the tip of its tail.</summary>
    internal static BoosterHoverBubble Build(Component parent)
    {
        var bubble = parent.Rect("LockedMessage", 0, 0).Off().Add<BoosterHoverBubble>();
        bubble.canvasGroup = bubble.Add<CanvasGroup>();
        // It has no size and the body sits 42 above it, so scaling up from 0 makes the body grow
        // out of the tail's tip.
        bubble.scaleRoot = bubble.Rect("Scale", 0, 0);
        var body = bubble.scaleRoot.Box("tip", 220, 60).At(0, 42);
        body.Picture("tip_arrow").At(0, 1, ChildAlign.LowerCentre);
        bubble.btn = body.Add<Button>();
        bubble.messageText = body.Label("", TextLook.Body with { Size = 24 }, 196);
        return bubble;
    }
}
