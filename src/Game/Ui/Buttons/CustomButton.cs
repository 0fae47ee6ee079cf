namespace Orbolo;

/// <summary>
/// The button of nearly every screen: it moves under the finger, sounds, greys its picture and labels when it can't be
/// used, and can be lent to a tutorial. Screens use one of its kinds.
/// </summary>
public abstract partial class CustomButton : Button
{
    const float TweenDuration = .1f;

    /// <summary>How large it is while it is held.</summary>
    internal float downScale = 1.1f;

    /// <summary>What changes its size; the button itself unless set.</summary>
    [Bound(Optional = true)] internal Transform? tweenRoot;
    internal bool playSound = true, playHaptic = true;

    /// <summary>What lies on the picture's face and sinks with it, and how far.</summary>
    [Bound(Optional = true)] internal RectTransform? face;
    internal float faceSinks;

    Vector2 faceRests;
    Vector3 onDownScale, onUpScale;
    Tween transitionTweener;
    bool down;
    AnimateScaleUpAndDown? idleAnimator;

    public bool TweenWhenNotInteractable { get; set; }

    /// <summary>Raised by a click while it can't be used, to say why.</summary>
    public Signal onClickNotInteractable { get; private set; } = new();

    public RectTransform RectTf => (RectTransform)transform;

    /// <summary>The click.</summary>
    public void Press()
    {
        if (!IsActiveAndEnabled)
            return;
        ZelqLogger.Log("CustomButton.Press(): FullPath=" + transform.GetFullName());
        if (TryPressForTutorial())
            return;
        if (!IsInteractable)
        {
            onClickNotInteractable.Raise();
            return;
        }
        PlayClick();
        Clicked.Raise();
    }

    void PlayClick()
    {
        if (playSound)
            SoundWrapper.Play("common_button", playHaptic: playHaptic);
    }

    [NonTryCatchable]
    public override void OnPointerClick(PointerEvent e)
    {
        if (e.IsPrimary)
            Press();
    }

    [NonTryCatchable]
    public override void OnSubmit() => Press();

    protected virtual ZelqResult TweenButton(Vector3 targetScale)
    {
        transitionTweener = Tween.Scale(tweenRoot, targetScale, TweenDuration);
        return ZelqResult.Success;
    }

    void TweenTo(Vector3 scale)
    {
        transitionTweener.Complete();
        TweenButton(SignPreserving(scale));
    }

    /// <summary>A mirrored button stays mirrored.</summary>
    Vector3 SignPreserving(Vector3 scale)
    {
        var now = tweenRoot!.LocalScale;
        return new(MathF.CopySign(scale.X, now.X), MathF.CopySign(scale.Y, now.Y), MathF.CopySign(scale.Z, now.Z));
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!e.IsPrimary || !IsInteractable && !TweenWhenNotInteractable)
            return;
        idleAnimator.Live()?.StopAnimation();
        TweenTo(onDownScale);
        down = true;
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        if (!e.IsPrimary)
            return;
        idleAnimator.Live()?.StartAnimation();
        TweenTo(onUpScale);
        down = false;
    }

    public override void OnPointerExit(PointerEvent e)
    {
        base.OnPointerExit(e);
        if (down)
            TweenTo(onUpScale);
    }

    public override void OnPointerEnter(PointerEvent e)
    {
        base.OnPointerEnter(e);
        if (down)
            TweenTo(onDownScale);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        tweenRoot = tweenRoot.Live() ?? transform;
        onUpScale = tweenRoot.LocalScale;
        onDownScale = onUpScale * downScale;
        idleAnimator = Get<AnimateScaleUpAndDown>();
        faceRests = face.Live()?.AnchoredPosition ?? default;
    }

    protected override void OnDestroy()
    {
        transitionTweener.Kill();
        base.OnDestroy();
    }
}
