namespace Orbolo;

// Endless motion for ornaments. Shown again, each begins where its template has it.
/// <summary>Grows and fades away.</summary>
public class AnimateFadeScale : Component
{
    [Bound] internal Vector3 scale = new(2);

    /// <summary>The alpha that it fades to.</summary>
    [Bound] internal float color;

    [Bound] internal float duration = .3f;
    [Bound] internal LoopMode loopType;

    [NotCopied] Tween seq;
    Vector3 orgScale;

    protected override void OnCreate() => orgScale = transform.LocalScale;

    protected override void OnEnable() => StartAnimation();

    protected override void OnDisable() => StopAnimation();

    public ZelqResult StartAnimation()
    {
        StopAnimation();
        transform.LocalScale = orgScale;
        return FadeScale();
    }

    public ZelqResult StopAnimation()
    {
        seq.Kill(complete: true);
        return ZelqResult.Success;
    }

    public ZelqResult FadeScale()
    {
        Get<Image>()!.Color = Tint.White;
        seq = Tween.Sequence().LinkTo(this).Loops(-1, loopType)
            .Append(Tween.Scale(transform, scale, duration)).Join(Tween.Alpha(Get<Image>(), color, duration));
        return ZelqResult.Success;
    }
}
