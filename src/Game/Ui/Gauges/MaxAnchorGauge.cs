/*
 * Shows a value by moving the right anchor of the filling, at once or in a motion. The motion
 * starts where the filling stands now, and Show works the number back out of the anchor at each
 * step, so bar and text move together.
 */
namespace Orbolo;

/// <summary>The progress bar of many events.</summary>
public class MaxAnchorGauge : AnchorGauge
{
    public virtual ZelqResult UpdateGaugeImmediate(int value, int maxValue)
    {
        Tweens.Kill(fillRect);
        MaxValue = maxValue;
        current = value;
        SetFill(maxValue == 0 ? startAnchorX : AnchorOf((float)value / maxValue));
        return maxValue == 0 ? UpdateText(0, 0) : UpdateText(value, maxValue);
    }

    [SkipExecTimeCheck]
    public virtual Task<ZelqResult> UpdateGaugeAsync(int value, int maxValue, float duration, CancellationToken cancellation = default)
    {
        // Leaves before the division below; the immediate update empties the bar, and no sound
        // plays.
        if (maxValue == 0)
            return Task.FromResult(UpdateGaugeImmediate(0, 0));
        Tweens.Kill(fillRect);
        MaxValue = maxValue;
        var target = AnchorOf((float)value / maxValue);
        var motion = Tween.Value(fillRect.AnchorMax.X, target, duration, Show).Id(fillRect).LinkTo(this).OnComplete(() =>
        {
            // AnchorOf clamps, so 130 of 120 counts up to 120 with a full bar; this step then puts
            // in the real 130.
            current = value;
            SetFill(target);
            UpdateText(value, maxValue);
        });
        SoundWrapper.Play(ProgressSound);
        return Finish(motion, fillRect, cancellation);
    }

    /// <summary>A goal of this gauge has to be marked, so one without a check mark is a fault.</summary>
    public override ZelqResult ActiveCheckImage(bool isActive, float duration) => checkImage == null
        ? throw new InvalidOperationException($"{gameObject.Name} has no check mark.")
        : base.ActiveCheckImage(isActive, duration);

    void Show(float anchorX)
    {
        SetFill(anchorX);
        current = FillOfAnchor(anchorX) * MaxValue;
        UpdateText();
    }
}
