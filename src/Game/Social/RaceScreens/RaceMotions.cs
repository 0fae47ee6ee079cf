/*
 * Supplies small motions for the race screens: a button that shrinks under a press, a popup that
 * springs open over a curtain, and an endless turn. The parts work independently of one another. A
 * last class, a bubble, opens the info of the team whose id it was given.
 */
using ZelqModule.Gondrel;

namespace ZelqPlatform.VantrelRace.Template;

/// <summary>Shrinks a button while it is held.</summary>
public class VantrelRaceButtonTweener : Component, IPointerDown, IPointerUp, IPointerExit
{
    /// <summary>Without a duration the size changes at once.</summary>
    internal float scaleDownRatio = .94f, duration = .01f;

    /// <summary>
    /// Taken once at creation; a scale set later is replaced by onUpScale on the next press,
    /// release or disable.
    /// </summary>
    Vector3 onDownScale, onUpScale;
    [NotCopied] Tween tween;

    protected override void OnCreate()
    {
        // A button that is about to grow out of nothing rests at its full size.
        onUpScale = transform.LocalScale is { X: >= .1f, Y: >= .1f } scale ? scale : Vector3.One;
        onDownScale = onUpScale * scaleDownRatio;
    }

    protected override void OnDisable()
    {
        // Stops a running tween before restoring the size, so a button disabled in mid-press
        // doesn't come back shrunken.
        Tweens.Kill(transform);
        transform.LocalScale = onUpScale;
    }

    public void OnPointerDown(PointerEvent e) => ButtonDown();

    public void OnPointerUp(PointerEvent e) => ButtonUp();

    /// <summary>
    /// Leaving counts as letting go. Without a press before it, the tween runs from full size to
    /// full size and nothing is seen.
    /// </summary>
    public void OnPointerExit(PointerEvent e) => ButtonUp();

    public ZelqResult ButtonDown()
    {
        // Goes back to full size first, so quick repeated presses all shrink from the same size.
        tween.Kill();
        transform.LocalScale = onUpScale;
        return TweenButton(onDownScale);
    }

    public ZelqResult ButtonUp()
    {
        // Jumps to the end of the shrinking, so even a very short tap grows back from the full
        // press depth.
        tween.Complete(withCallbacks: false);
        return TweenButton(onUpScale);
    }

    ZelqResult TweenButton(Vector3 target)
    {
        // Unscaled, so that buttons still respond while game time is slowed or stopped.
        if (duration > 0)
            tween = Tween.Scale(transform, target, duration).Ease(Ease.Linear).Unscaled();
        else
            transform.LocalScale = target;
        return ZelqResult.Success;
    }
}

/// <summary>A popup that springs open before a darkening curtain.</summary>
public class VantrelRaceCustomScaleAnimation : Component, IPopupAnimation
{
    [Bound] internal Image _curtain = null!;
    [Bound] internal RectTransform _root = null!;
    [Bound] internal float inCurtainAlpha = .75f, inCurtainDuration = .2f, inAfterCurtainDelay, inDuration = .25f, inAmplitude = 10;
    /// <summary>
    /// Durations and delay are 0 unless they are set, so closing then takes no time.
    /// </summary>
    [Bound] internal float outCurtainDuration, outBeforeCurtainDelay, outDuration, outAmplitude = 1;
    [Bound] internal Vector3 inStartScale = new(.98f);
    [Bound] internal Ease inEaseType = Ease.OutBack, outEaseType = Ease.InBack;

    [ErrorCodeReturn]
    public async Task<int> AnimationIn()
    {
        // Keeps the popup all but invisible during the one frame of waiting.
        _root.LocalScale = new(.001f);
        _curtain.Color = Tint.Clear;
        await TaskSelector.NextFrame();
        // The popup may have been destroyed during that frame.
        if (this != null)
            await PlayFadeAnim(inAnim: true);
        return ZelqConstants.Success;
    }

    [ErrorCodeReturn]
    public async Task<int> AnimationOut()
    {
        await PlayFadeAnim(inAnim: false);
        return ZelqConstants.Success;
    }

    async Task<ZelqResult> PlayFadeAnim(bool inAnim)
    {
        // Both tweens sit in one sequence and may overlap. Opening can delay the root, closing can
        // delay the curtain.
        await Tween.Sequence().LinkTo(this)
            .Insert(inAnim ? 0 : outBeforeCurtainDelay, GetCurtainTween(inAnim))
            .Insert(inAnim ? inAfterCurtainDelay : 0, GetRootTween(inAnim));
        // Closing leaves the root at .01, so it is set back to full size here, if it still exists.
        _root.Live()?.LocalScale = Vector3.One;
        return ZelqResult.Success;
    }

    Tween GetCurtainTween(bool inAnim) => inAnim
        ? Tween.Color(_curtain, Tint.Clear, Tint.Black with { A = inCurtainAlpha }, inCurtainDuration)
        : Tween.Color(_curtain, Tint.Clear, outCurtainDuration);

    /// <summary>
    /// Opening starts from inStartScale, .98 by default, and not from the .001 that AnimationIn
    /// set. Closing has no start value and shrinks from the current size.
    /// </summary>
    Tween GetRootTween(bool inAnim) => inAnim
        ? Tween.Scale(_root, inStartScale, Vector3.One, inDuration).Ease(inEaseType, inAmplitude)
        : Tween.Scale(_root, .01f, outDuration).Ease(outEaseType, outAmplitude);
}

/// <summary>Turns its object without end.</summary>
public class VantrelRaceRotate : Component
{
    /// <summary>Degrees a second.</summary>
    [Bound] internal float xSpeed, ySpeed, zSpeed;

    /// <summary>
    /// Scaled by the frame time, so the speed doesn't depend on the frame rate: the star's -24
    /// makes a full turn in 15 seconds.
    /// </summary>
    protected override void OnUpdate() => transform.LocalAngles += new Vector3(xSpeed, ySpeed, zSpeed) * Time.Delta;
}

/// <summary>A bubble that is given the id of a team, and leads to it.</summary>
public class VantrelRaceHoverBubble : RowBubble
{
    protected override void OnChosen(object? data)
    {
        // Null or anything but a string is ignored, and the popup is opened without waiting for
        // it.
        if (data is string teamId)
            TeamInfoPopup.OpenPopup(teamId, "ByLeaderboard", null).Forget();
    }
}
