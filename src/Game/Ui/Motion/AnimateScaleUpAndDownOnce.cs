/*
 * Swells its object to upScale and back to its own scale whenever it is enabled or StartAnimation
 * is called, which first ends a running pulse and restores the scale.
 */
namespace Orbolo;

/// <summary>One pulse each time the object is switched on.</summary>
public class AnimateScaleUpAndDownOnce : Component
{
    internal Vector3 upScale = new(1.1f, 1.1f, 1);
    internal float duration = .3f;

    // Null for the usual ease of tweens.
    internal Ease? upEase, downEase;

    Tween seq;
    Vector3 orgScale;

    public ZelqResult StartAnimation()
    {
        seq.Kill();
        transform.LocalScale = orgScale;
        ScaleUpAndDown();
        return ZelqResult.Success;
    }

    public ZelqResult StopAnimation()
    {
        seq.Kill();
        return ZelqResult.Success;
    }

    /// <summary>
    /// The way back is inserted where the way up ends: with .3 seconds each, up until .3 and down
    /// until .6.
    /// </summary>
    void ScaleUpAndDown() => seq = Tween.Sequence()
        .Insert(0, Tween.Scale(transform, upScale, duration).Ease(upEase ?? Tweens.DefaultEase))
        .Insert(duration, Tween.Scale(transform, orgScale, duration).Ease(downEase ?? Tweens.DefaultEase));

    protected override void OnCreate() => orgScale = transform.LocalScale;

    protected override void OnEnable() => StartAnimation();
}
