namespace Orbolo;

/// <summary>Pulses without end, for what invites a tap. A button on the same object stops it while it is held.</summary>
public class AnimateScaleUpAndDown : ScalePulse
{
    internal bool autoStartOnEnable;

    /// <summary>Pulses in one cycle.</summary>
    internal int repeatsPerCycle = 1;
    internal float delayBetweenCycles;

    /// <summary>Before the pulses of every cycle.</summary>
    internal float startDelay = 2;

    public AnimateScaleUpAndDown() => duration = .45f;

    protected override Tween ScaleUpAndDown()
    {
        var cycle = Tween.Sequence().Loops(-1).LinkTo(gameObject).Wait(startDelay);
        for (var i = 0; i < repeatsPerCycle; i++)
            cycle.Append(Tween.Scale(transform, upScale, duration).Ease(Ease.OutQuad))
                .Append(Tween.Scale(transform, orgScale, duration).Ease(Ease.OutQuad));
        if (delayBetweenCycles > 0)
            cycle.Wait(delayBetweenCycles);
        return cycle;
    }

    protected override void OnEnable()
    {
        if (autoStartOnEnable)
            StartAnimation();
    }
}
