/*
 * Gives a tab's label its press animation and click sound. The label's scale is remembered once on
 * creation, and each animation starts from that value.
 */
namespace Orbolo;

/// <summary>Shrinks the label of a tab while the tab is held, and sounds its click.</summary>
public class ProfileTabPressScale : Component, IPointerDown, IPointerUp, IPointerExit, IPointerClick
{
    const float PressedScale = .9f, Seconds = .1f;

    [Bound] internal Transform label = null!;

    [NotCopied] Tween tween;
    Vector3 restScale;
    bool initialized;

    bool IsUsable => Get<Button>().Live()?.IsInteractable == true;

    protected override void OnCreate()
    {
        initialized = label != null;
        if (initialized)
            restScale = label!.LocalScale;
    }

    protected override void OnDisable()
    {
        // A tab switched off while held would otherwise come back with a shrunken label.
        tween.Kill();
        if (initialized)
            label.Live()?.LocalScale = restScale;
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (IsUsable)
            Animate(PressedScale);
    }

    /// <summary>
    /// Doesn't ask IsUsable, so the label recovers even if the button was disabled meanwhile.
    /// </summary>
    public void OnPointerUp(PointerEvent e) => Animate(1);

    public void OnPointerExit(PointerEvent e) => Animate(1);

    public void OnPointerClick(PointerEvent e)
    {
        if (e.IsPrimary && IsUsable)
            SoundWrapper.Play("common_button");
    }

    void Animate(float ratio)
    {
        if (!initialized || label == null)
            return;
        tween.Kill();
        // Scales from restScale, not the present scale, so quick presses don't add up.
        tween = Tween.Scale(label, restScale * ratio, Seconds).Ease(Ease.OutQuad);
    }
}
