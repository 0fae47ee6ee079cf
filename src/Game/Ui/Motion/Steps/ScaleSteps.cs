/*
 * Builds tweens that scale a target, either in one go or in two parts that run one after the
 * other, for TweenStepAnimation to place in its sequence.
 */
namespace Orbolo;

public sealed class ScaleStep : TweenStep
{
    public Vector3 endValue = Vector3.One;
    public Ease ease = Ease.OutQuad;
    public bool overrideStart;
    public Vector3 startValue;

    public override Tween Build(Transform? target)
    {
        var tween = Tween.Scale(target, endValue, duration).Ease(ease);
        return ApplyCommon(overrideStart ? tween.From(startValue) : tween);
    }
}

/// <summary>Grows beyond its size and settles.</summary>
public sealed class BounceScaleStep : TweenStep
{
    public Vector3 peakScale = new(1.2f, 1.2f, 1);
    public Vector3 settleScale = Vector3.One;

    /// <summary>The part of the time in which it grows.</summary>
    public float growRatio = .5f;

    public override Tween Build(Transform? target)
    {
        // The default tween is not active, so BuildSequence skips this step.
        if (!target.IsAlive())
            return default;
        // Settling gets the remainder, so both parts add up to duration: .4 with a ratio of .25
        // gives .1 and .3.
        var growing = duration * growRatio;
        return ApplyCommon(Tween.Sequence()
            .Append(Tween.Scale(target, peakScale, growing).Ease(Ease.OutQuad))
            .Append(Tween.Scale(target, settleScale, duration - growing).Ease(Ease.OutBack)));
    }
}
