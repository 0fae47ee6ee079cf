namespace ZelqPlatform.VantrelRace.Template;

/// <summary>Shrinks a button while it is held.</summary>
public class VantrelRaceButtonTweener : Component, IPointerDown, IPointerUp, IPointerExit
{
    /// <summary>Without a duration the size changes at once.</summary>
    internal float scaleDownRatio = .94f, duration = .01f;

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
        Tweens.Kill(transform);
        transform.LocalScale = onUpScale;
    }

    public void OnPointerDown(PointerEvent e) => ButtonDown();

    public void OnPointerUp(PointerEvent e) => ButtonUp();

    public void OnPointerExit(PointerEvent e) => ButtonUp();

    public ZelqResult ButtonDown()
    {
        tween.Kill();
        transform.LocalScale = onUpScale;
        return TweenButton(onDownScale);
    }

    public ZelqResult ButtonUp()
    {
        tween.Complete(withCallbacks: false);
        return TweenButton(onUpScale);
    }

    ZelqResult TweenButton(Vector3 target)
    {
        if (duration > 0)
            tween = Tween.Scale(transform, target, duration).Ease(Ease.Linear).Unscaled();
        else
            transform.LocalScale = target;
        return ZelqResult.Success;
    }
}
