/*
 * Runs a bubble's time on screen: AnimateShow enlarges it, WaitAndHide counts down, and
 * AnimateHide shrinks it and switches the object off. Meanwhile OnUpdate watches for a closing
 * press, which ends in KillAll. The tweens are kept in fields so that KillAll can stop whichever
 * is running, and busy shuts out presses from the start of leaving until the next AnimateShow.
 */
namespace Orbolo;

// From the first pop to the last.
public partial class TextBubble
{
    /// <summary>It is leaving, and hears nothing any more.</summary>
    bool busy;
    Tween hideSeq, waitSeq, showSeq;
    float waitDelay;

    /// <summary>The press that calls it up doesn't send it away.</summary>
    int shownFrame;

    void AnimateShow(float hideDelay)
    {
        busy = false;
        shownFrame = Time.Frame;
        // A callback makes the delay infinite, so WaitAndHide starts no tween and only a press
        // closes the bubble. The callback must therefore be set before this runs.
        var delay = onButtonClickedCallback is null ? hideDelay : float.PositiveInfinity;
        showSeq = scaleRoot.CustomEnlarge(1).OnComplete(() => WaitAndHide(delay));
        SoundWrapper.Play("common_button");
    }

    void WaitAndHide(float delay)
    {
        waitSeq.Kill();
        waitDelay = delay;
        if (float.IsFinite(delay))
            waitSeq = Tween.Call(delay, AnimateHide).Unscaled().LinkTo(this);
    }

    void AnimateHide()
    {
        busy = true;
        hideSeq = scaleRoot.CustomShrink().OnComplete(() => gameObject.SetActive(false));
    }

    /// <summary>Is gone at once.</summary>
    public ZelqResult KillAll()
    {
        showSeq.Kill();
        waitSeq.Kill();
        hideSeq.Kill();
        busy = true;
        gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (busy || !GamepadInput.ClosesBubbles || shownFrame == Time.Frame)
            return;
        var pointer = GamepadInput.PointerPosition;
        // With a callback, a press on the bubble itself is left to the button in it.
        if (!ScreenContentArea.ContainsScreenPoint(pointer) || onButtonClickedCallback is not null && IsPointerOnSelf(pointer))
            return;
        // A press on an inner button starts the wait over with the full waitDelay.
        if (!IsPressOnInnerButton())
            KillAll();
        else if (waitSeq.IsActive)
            WaitAndHide(waitDelay);
    }

    bool IsPointerOnSelf(Vector2 pointer)
    {
        List<CanvasGraphic> hits = [];
        EventSystem.FindHits(pointer, hits);
        return hits.Exists(hit => hit.transform.IsInside(transform));
    }

    protected virtual bool IsPressOnInnerButton() => false;

    protected override void OnDisable() => KillAll();
}
