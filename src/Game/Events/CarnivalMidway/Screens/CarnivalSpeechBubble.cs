/*
 * Fades a hint in, holds it and fades it out again, as one sequence kept in _seq. Show and Hide
 * both go through Fade, which kills the sequence that still runs, so the later call wins. _showing
 * is true only from the end of a fade-in to the next Fade, and OnUpdate heeds taps only in that
 * span.
 */
namespace Orbolo.CarnivalMidway;

/// <summary>A hint that stays for three seconds, or until the player taps. Its place is the tip of its tail.</summary>
public class CarnivalSpeechBubble : Component
{
    const float FadeSeconds = .2f, StaySeconds = 3;

    [Bound] internal RectTransform scaleRoot = null!;
    [Bound] internal Label messageText = null!;
    [Bound] internal CanvasGroup _canvasGroup = null!;

    readonly List<CanvasGraphic> _raycastResults = [];
    Tween _seq;
    bool _showing;

    /// <param name="message">Null keeps what it says.</param>
    public void Show(string? message = null)
    {
        if (message is not null)
            RtlTextHelper.SetText(messageText, message);
        _canvasGroup.Alpha = 0;
        gameObject.SetActive(true);
        // A step of no length sets the flag after the fade, so the tap that opened the hint can't
        // close it at once.
        Fade(1, punch: .05f).Append(Tween.Call(0, () => _showing = true))
            .Append(Tween.Call(StaySeconds, static () => { }))
            .OnComplete(Hide);
    }

    public void Hide()
    {
        // An inactive bubble has nothing to fade, so a late or repeated Hide does nothing.
        if (gameObject.ActiveSelf)
            Fade(0, punch: .1f).OnComplete(() => gameObject.SetActive(false));
    }

    protected override void OnUpdate()
    {
        if (!_showing || !GamepadInput.PointerDown)
            return;
        _raycastResults.Clear();
        EventSystem.FindHits(GamepadInput.PointerPosition, _raycastResults);
        if (!_raycastResults.Any(hit => hit.transform.IsInside(transform)))
            Hide();
    }

    /// <param name="isBelow">It hangs below what it speaks of.</param>
    internal static T Build<T>(Component parent, string message, bool isBelow = false) where T : CarnivalSpeechBubble, new()
    {
        var bubble = parent.Rect("Hint", 0, 0).Add<T>();
        // With isBelow the side is -1: the arrow sits at -15, turned by 180 degrees, and the body
        // at -62 instead of 62.
        var side = isBelow ? -1 : 1;
        bubble._canvasGroup = bubble.Add<CanvasGroup>();
        bubble.scaleRoot = bubble.Rect("Scale", 0, 0);
        bubble.scaleRoot.Picture("tip_arrow").At(0, side * 15).transform.LocalAngles = new(0, 0, isBelow ? 180 : 0);
        var body = bubble.scaleRoot.Box("tip", 300, 96).At(0, side * 62);
        body.IsRaycastTarget = true;
        bubble.messageText = body.Label(message, TextLook.Body with { Size = 24 }, 268, lines: 2).At(0, 2);
        return bubble.Off();
    }

    Tween Fade(float alpha, float punch)
    {
        _showing = false;
        _seq.Kill();
        // A punch that was killed halfway would otherwise leave its scale behind.
        scaleRoot.LocalScale = Vector3.One;
        return _seq = Tween.Sequence().Append(Tween.PunchScale(scaleRoot, punch, FadeSeconds, vibrato: 1))
            .Join(Tween.Alpha(_canvasGroup, alpha, FadeSeconds)).Unscaled().LinkTo(this);
    }
}
