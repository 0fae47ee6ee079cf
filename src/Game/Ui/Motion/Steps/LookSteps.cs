/*
 * Builds tweens that change how a target looks: its opacity, tint or filled part.
 * TweenStepAnimation calls Build with the step's own target or its own transform, then appends or
 * joins the result. Each step finds the component it needs on the target at that moment and leaves
 * the rest to ApplyCommon.
 */
namespace Orbolo;

/// <summary>Fades a canvas group.</summary>
public sealed class FadeStep : TweenStep
{
    public float endAlpha = 1;
    public Ease ease = Ease.Linear;
    public bool overrideStart;
    /// <summary>
    /// Counts only with overrideStart; with the defaults that gives a fade from 0 to 1.
    /// </summary>
    public float startAlpha;

    public override Tween Build(Transform? target)
    {
        var tween = Tween.Alpha(target.Live()?.Get<CanvasGroup>(), endAlpha, duration).Ease(ease);
        return ApplyCommon(overrideStart ? tween.From(startAlpha) : tween);
    }
}

/// <summary>Colours a picture or text.</summary>
public sealed class ColorStep : TweenStep
{
    public Tint endColor = Tint.White;
    public Ease ease = Ease.Linear;
    public bool overrideStart;
    public Tint startColor = Tint.White;

    public override Tween Build(Transform? target)
    {
        var tween = Tween.Color(target.Live()?.Get<Graphic>(), endColor, duration).Ease(ease);
        return ApplyCommon(overrideStart ? tween.From(startColor) : tween);
    }
}

/// <summary>Fills an image.</summary>
public sealed class FillAmountStep : TweenStep
{
    public float endFill = 1;
    public Ease ease = Ease.OutQuad;
    public bool overrideStart;
    public float startFill;

    public override Tween Build(Transform? target)
    {
        var tween = Tween.Fill(target.Live()?.Get<Image>(), endFill, duration).Ease(ease);
        return ApplyCommon(overrideStart ? tween.From(startFill) : tween);
    }
}
