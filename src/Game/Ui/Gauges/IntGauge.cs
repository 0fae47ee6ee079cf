/*
 * Shows a whole number as the filled part of an image, at once or in a motion. Each update passes
 * through Begin, which stops the running motion and stores the maximum, and then draws through
 * Show, directly or once per step of the tween that Move starts. Begin has to come first, because
 * Show divides by MaxValue.
 */
namespace Orbolo;

/// <summary>A filled image with a whole maximum. The last update wins; it goes on from what the gauge shows.</summary>
public class IntGauge : GaugeBase
{
    [Bound] internal Image fillImage = null!;

    public bool IsFull => current.Approximately(MaxValue);

    public virtual Task<ZelqResult> UpdateGauge(int value, int maxValue, bool instant, float duration = .45f,
        CancellationToken cancellation = default) =>
        instant
            ? Task.FromResult(UpdateGaugeImmediate(value, maxValue, duration))
            : UpdateGaugeAsync(value, maxValue, duration, cancellation);

    [SkipExecTimeCheck]
    public virtual Task<ZelqResult> UpdateGaugeAsync(int value, int maxValue, float duration, CancellationToken cancellation = default)
    {
        if (!Begin(maxValue))
            return Task.FromResult(ZelqResult.Success);
        return Move(current, value, duration, cancellation);
    }

    /// <summary>Is full at once and then runs empty.</summary>
    [SkipExecTimeCheck]
    public virtual Task<ZelqResult> UpdateGaugeReverseAsync(int maxValue, float duration, CancellationToken cancellation = default)
    {
        if (!Begin(maxValue))
            return Task.FromResult(ZelqResult.Success);
        Show(maxValue);
        return Move(maxValue, 0, duration, cancellation);
    }

    public virtual ZelqResult UpdateGaugeImmediate(int value, int maxValue, float duration = 0)
    {
        if (Begin(maxValue))
            Show(value);
        return ZelqResult.Success;
    }

    /// <summary>False for a maximum of 0, which is shown at once.</summary>
    bool Begin(int maxValue)
    {
        // Motions carry fillImage as their id, so this stops the older one before it can draw over
        // the new update.
        Tweens.Kill(fillImage);
        MaxValue = maxValue;
        if (maxValue != 0)
            return true;
        fillImage.FillAmount = 0;
        UpdateText(0, 0);
        return false;
    }

    /// <summary>
    /// The closing Show(to) lands on the exact whole number, and a cancelled wait still comes back
    /// as Success through Finish.
    /// </summary>
    Task<ZelqResult> Move(float from, int to, float duration, CancellationToken cancellation) =>
        Finish(Tween.Value(from, to, duration, Show).Id(fillImage).LinkTo(this).OnComplete(() => Show(to)), fillImage, cancellation);

    void Show(float value)
    {
        current = value;
        // The value is a float, so 3 of 4 gives .75 and not 0; the text rounds, so 2.6 reads "3 /
        // 4".
        fillImage.FillAmount = value / MaxValue;
        UpdateText();
    }
}
