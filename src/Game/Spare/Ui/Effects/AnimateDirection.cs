/*
 * Swells the object to nextScale and back without end while it is enabled. The scale found in
 * OnCreate is the resting size that each start and each second half returns to.
 */
namespace Orbolo;

// Endless motion for ornaments. Shown again, each begins where its template has it.
/// <summary>Beats.</summary>
public class AnimateDirection : Component
{
    [Bound] internal Vector3 nextScale = new(1.1f, 1.1f, 1);
    [Bound] internal float duration = .5f;

    [NotCopied] Tween seq;
    Vector3 orgScale;

    protected override void OnCreate() => orgScale = transform.LocalScale;

    protected override void OnEnable() => ScaleUpAndDown();

    protected override void OnDisable() => seq.Kill();

    public ZelqResult ScaleUpAndDown()
    {
        seq.Kill();
        // The killed tween may have stopped halfway, so the resting size is put back first.
        transform.LocalScale = orgScale;
        seq = Tween.Sequence().LinkTo(this).Loops(-1)
            .Append(Tween.Scale(transform, nextScale, duration).Ease(Ease.OutQuad))
            .Append(Tween.Scale(transform, orgScale, duration).Ease(Ease.OutQuad));
        return ZelqResult.Success;
    }
}
