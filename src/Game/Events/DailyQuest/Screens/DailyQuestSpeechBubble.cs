/*
 * Grows a small message above a marker and shrinks it away again. Show and Hide both go through
 * Turn, which replaces the running sequence, so only one of them is in progress at a time.
 * OnUpdate watches for a tap, but only while the showing flag is set.
 */
namespace Orbolo;

/// <summary>Says something for three seconds, or until the next tap.</summary>
public class DailyQuestSpeechBubble : Component
{
    const float showDuration = 3;

    [Bound] internal RectTransform scaleRoot = null!;
    [Bound] internal Label messageText = null!;
    [Bound] internal CanvasGroup canvasGroup = null!;

    Tween seq;
    /// <summary>
    /// True only once the bubble has fully grown, so the tap that opened it cannot also close it.
    /// </summary>
    bool showing;

    public ZelqResult Show(string message)
    {
        RtlTextHelper.SetText(messageText, message);
        // Starting from nothing makes a repeated Show grow afresh, even in the middle of a hide.
        canvasGroup.Alpha = 0;
        scaleRoot.LocalScale = Vector3.Zero;
        gameObject.SetActive(true);
        Turn(to: 1, .2f, Ease.OutBack).Call(() => showing = true).Wait(showDuration).OnComplete(Hide);
        return ZelqResult.Success;
    }

    public void Hide()
    {
        // Hide is also reached from a finished sequence, so an object that is destroyed or already
        // off is left alone.
        if (this != null && gameObject.ActiveSelf)
            Turn(to: 0, .15f, Ease.InBack).Call(() => gameObject.SetActive(false));
    }

    internal static DailyQuestSpeechBubble Build(Component marker)
    {
        var bubble = marker.Rect("Speech", 0, 0).At(0, 48).Off().Add<DailyQuestSpeechBubble>();
        bubble.canvasGroup = bubble.Add<CanvasGroup>();
        bubble.canvasGroup.BlocksInput = false;
        bubble.scaleRoot = bubble.Rect("Scale", 0, 0);
        bubble.scaleRoot.Picture("tip_arrow");
        bubble.messageText = bubble.scaleRoot.Box("tip", 280, 84).At(96, 42).Label("", TextLook.Body with { Size = 22 }, 250, lines: 2);
        return bubble;
    }

    protected override void OnUpdate() => CheckClickToHide();

    void CheckClickToHide()
    {
        if (showing && GamepadInput.PointerDown)
            Hide();
    }

    Tween Turn(float to, float seconds, Ease ease)
    {
        // Cleared first, so that a tap during the shrinking does not start it over.
        showing = false;
        seq.Kill();
        return seq = Tween.Sequence().LinkTo(this).Unscaled()
            .Append(Tween.Scale(scaleRoot, to, seconds).Ease(ease))
            .Join(Tween.Alpha(canvasGroup, to, seconds));
    }
}
