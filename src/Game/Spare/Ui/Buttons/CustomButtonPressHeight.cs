/*
 * Lowers a rectangle while the button is held. OnPointerDown stores the height and sets isPressed,
 * and RestoreHeight undoes that press once, on release or when the button is disabled.
 */
namespace Orbolo;

/// <summary>Gets lower instead of larger while it is held, like a key.</summary>
public class CustomButtonPressHeight : CustomButton
{
    [Bound(Optional = true)] internal RectTransform? heightTarget;
    internal float pressedHeightDelta = 10;
    internal string normalFontMaterialName = "";

    float originalHeight;
    bool isPressed;

    public RectTransform Target => heightTarget.Live() ?? RectTf;

    public float PressedHeightDelta => pressedHeightDelta;

    protected override string NormalFontMaterialName => normalFontMaterialName;

    /// <summary>
    /// Does nothing, so that the button doesn't change its scale when pressed.
    /// </summary>
    protected override ZelqResult TweenButton(Vector3 targetScale) => ZelqResult.Success;

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        // A second press while held would store the lowered height as the original.
        if (isPressed || !e.IsPrimary || !IsInteractable)
            return;
        originalHeight = Target.Size.Y;
        // With the default of 10 a height of 60 becomes 50, and one of 6 stops at 0.
        Target.SetHeight(Math.Max(originalHeight - PressedHeightDelta, 0));
        isPressed = true;
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        RestoreHeight();
    }

    void RestoreHeight()
    {
        if (!isPressed)
            return;
        isPressed = false;
        Target.SetHeight(originalHeight);
    }

    protected override void OnDisable()
    {
        RestoreHeight();
        base.OnDisable();
    }
}
