/*
 * Shows, hides and turns one optional transform that serves as the guide line; while guideLineTr
 * is unset, both methods change nothing and answer Failure, so a caller can learn that there is no
 * line.
 */
namespace Orbolo;

/// <summary>The guide line of an item ball.</summary>
public class ShooterGuideEffectHandler : Component
{
    [Bound(Optional = true)] internal Transform? guideLineTr;

    public ZelqResult ToggleGuideLine(bool flag)
    {
        if (guideLineTr == null)
            return ZelqResult.Failure;
        guideLineTr.gameObject.SetActive(flag);
        return ZelqResult.Success;
    }

    /// <summary>The line's upper end points there.</summary>
    [CalledPerFrame]
    public ZelqResult SetGuideDirection(Vector3 direction)
    {
        if (guideLineTr == null)
            return ZelqResult.Failure;
        guideLineTr.Angle = Angles.FromUp(direction);
        return ZelqResult.Success;
    }
}
