namespace Orbolo;

/// <summary>A hand or an arrow that points at something, from some distance and any direction.</summary>
public partial class UITutorialHand : Component
{
    [Bound] internal GameObject hand = null!;
    [Bound] internal GameObject arrow = null!;

    RectTransform? angleTf;

    public RectTransform AngleTf => angleTf.Live() ?? (angleTf = (RectTransform)transform.FindChild("angle")!);

    public RectTransform RectTf => (RectTransform)transform;

    /// <param name="r">The distance from the middle.</param>
    /// <param name="angle">Clockwise, from below.</param>
    public ZelqResult SetTransform(float r, float angle)
    {
        AngleTf.LocalAngles = new(0, 0, -angle);
        arrow.rect.AnchoredPosition = hand.rect.AnchoredPosition = new(0, -r);
        return ZelqResult.Success;
    }

    public ZelqResult SetRectTransformPosition(float y)
    {
        RectTf.AnchoredPosition += new Vector2(0, y);
        return ZelqResult.Success;
    }

    public ZelqResult SetArrow() => Show(isHand: false);

    public ZelqResult SetHand() => Show(isHand: true);

    ZelqResult Show(bool isHand)
    {
        hand.SetActive(isHand);
        arrow.SetActive(!isHand);
        return ZelqResult.Success;
    }

    public ZelqResult SetHandAngle(float angle)
    {
        hand.transform.LocalAngles = new(0, 0, angle);
        return ZelqResult.Success;
    }

    /// <summary>-1 mirrors the hand.</summary>
    public ZelqResult SetHandScale(float scale)
    {
        hand.transform.LocalScale *= new Vector3(scale, 1, 1);
        return ZelqResult.Success;
    }
}
