namespace Orbolo;

/// <summary>One pulse each time the object is switched on.</summary>
public class AnimateScaleUpAndDownOnce : ScalePulse
{
    // Null for the usual ease of tweens.
    internal Ease? upEase, downEase;

    public AnimateScaleUpAndDownOnce() => duration = .3f;

    protected override Tween ScaleUpAndDown() => Tween.Sequence()
        .Insert(0, Tween.Scale(transform, upScale, duration).Ease(upEase ?? Tweens.DefaultEase))
        .Insert(duration, Tween.Scale(transform, orgScale, duration).Ease(downEase ?? Tweens.DefaultEase));

    protected override void OnEnable() => StartAnimation();
}
