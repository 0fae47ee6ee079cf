namespace Orbolo;

/// <summary>Pulses without end, for what invites a tap. A button on the same object stops it while it is held.</summary>
public class AnimateScaleUpAndDown : Component
{
    internal Vector3 upScale = new(1.1f, 1.1f, 1);
    internal float duration = .45f;
    internal bool autoStartOnEnable;

    /// <summary>Pulses in one cycle.</summary>
    internal int repeatsPerCycle = 1;
    internal float delayBetweenCycles;

    /// <summary>Before the pulses of every cycle.</summary>
    internal float startDelay = 2;

    Tween seq;
    Vector3 orgScale;

    public ZelqResult StartAnimation()
    {
        seq.Kill();
        transform.LocalScale = orgScale;
        ScaleUpAndDown();
        return ZelqResult.Success;
    }

    /// <summary>The object stays as large as it is.</summary>
    public ZelqResult StopAnimation()
    {
        seq.Kill();
        return ZelqResult.Success;
    }

    void ScaleUpAndDown()
    {
        seq = Tween.Sequence().Loops(-1).LinkTo(gameObject).Wait(startDelay);
        for (var i = 0; i < repeatsPerCycle; i++)
            seq.Append(Tween.Scale(transform, upScale, duration).Ease(Ease.OutQuad)).Append(Tween.Scale(transform, orgScale, duration).Ease(Ease.OutQuad));
        if (delayBetweenCycles > 0)
            seq.Wait(delayBetweenCycles);
    }

    protected override void OnCreate() => orgScale = transform.LocalScale;

    protected override void OnEnable()
    {
        if (autoStartOnEnable)
            StartAnimation();
    }
}
