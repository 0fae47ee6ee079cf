/*
 * Starts motion on an object when it is switched on, mostly by tweens that are linked to it. The
 * beating, fading and bobbing classes remember their first scale or place in OnCreate, put it back
 * before each start and stop their sequence in OnDisable. AnimateShine turns in a routine instead,
 * and DestroyParticles just sets a time for the object's end.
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

    /// <summary>
    /// Read once, before a tween has touched it. Read in OnEnable, it could take in a half-grown
    /// size, since OnDisable stops the beat wherever it is.
    /// </summary>
    protected override void OnCreate() => orgScale = transform.LocalScale;

    protected override void OnEnable() => ScaleUpAndDown();

    protected override void OnDisable() => seq.Kill();

    public ZelqResult ScaleUpAndDown()
    {
        // Without this a second call would leave two endless sequences pulling at the same scale.
        seq.Kill();
        transform.LocalScale = orgScale;
        // A beat goes up and back in duration each, 1 second by default, and ends at the scale
        // where it began, so the loop shows no jump.
        seq = Tween.Sequence().LinkTo(this).Loops(-1)
            .Append(Tween.Scale(transform, nextScale, duration).Ease(Ease.OutQuad))
            .Append(Tween.Scale(transform, orgScale, duration).Ease(Ease.OutQuad));
        return ZelqResult.Success;
    }
}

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
        // Comes before the reset, because a kill that completes may still write a last scale, and
        // orgScale has to win.
        StopAnimation();
        transform.LocalScale = orgScale;
        return FadeScale();
    }

    public ZelqResult StopAnimation()
    {
        seq.Kill(complete: true);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Neither ends a running sequence nor resets the scale; StartAnimation does both before it
    /// calls this.
    /// </summary>
    public ZelqResult FadeScale()
    {
        // Brings the alpha back to full, as an earlier run may have left it faded.
        Get<Image>()!.Color = Tint.White;
        seq = Tween.Sequence().LinkTo(this).Loops(-1, loopType)
            .Append(Tween.Scale(transform, scale, duration)).Join(Tween.Alpha(Get<Image>(), color, duration));
        return ZelqResult.Success;
    }
}

/// <summary>Turns slowly, as rays do.</summary>
public class AnimateShine : Component
{
    /// <summary>Seconds for a quarter of a turn.</summary>
    [Bound] internal float animateSec = 8;

    protected override void OnEnable() => StartRoutine(CoAnimateShine());

    public IEnumerator CoAnimateShine()
    {
        // Each round adds 90 degrees to the angle it finds, at even speed, so the rounds join
        // without a jolt; at 8 seconds each, a full turn takes 32.
        while (gameObject.ActiveInHierarchy)
            yield return Tween.Rotate(transform, new Vector3(0, 0, 90), animateSec, RotateMode.LocalAxisAdd).Ease(Ease.Linear).LinkTo(this);
    }
}

/// <summary>A pointer that bobs; if wished only twice, and then it fades away.</summary>
public class AnimateUpDown : Component
{
    const float FadeSeconds = .2f;

    [Bound] internal Image arrow = null!;
    [Bound(Optional = true)] internal Label? text;
    [Bound] internal bool needToDisable;
    [Bound] internal Vector3 offset = new(0, .15f, 0);
    [Bound] internal float duration = 1, delay;

    [NotCopied] Tween seq;
    Vector3 orgPosition;

    protected override void OnCreate() => orgPosition = transform.LocalPosition;

    protected override void OnEnable() => StartAnimation();

    protected override void OnDisable() => StopAnimation();

    public ZelqResult StartAnimation()
    {
        seq.Kill();
        transform.LocalPosition = orgPosition;
        FadeAsync(Tint.Clear, Tint.White).Forget();
        return UpDown();
    }

    public ZelqResult StopAnimation()
    {
        seq.Kill();
        return ZelqResult.Success;
    }

    public ZelqResult UpDown()
    {
        // Yoyo counts each way as a loop, so 4 loops are two trips out and back, and the fade
        // begins at orgPosition. Endless loops don't reach OnComplete. The wait follows the move,
        // so the pointer rests at the far end.
        seq = Tween.Sequence().LinkTo(this).Loops(needToDisable ? 4 : -1, LoopMode.Yoyo)
            .Append(Tween.MoveLocal(transform, orgPosition + offset, duration)).Wait(delay)
            .OnComplete(() => FadeAsync(Tint.White, Tint.Clear, () => gameObject.SetActive(false)).Forget());
        return ZelqResult.Success;
    }

    public async Task<ZelqResult> FadeAsync(Tint start, Tint end, Action? onComplete = null)
    {
        // Not awaited: it takes as long as the arrow's fade below, and onComplete goes by the
        // arrow.
        if (text != null)
            _ = Tween.Value(start, end, FadeSeconds, colour => text.Color = colour).LinkTo(text);
        await Tween.Value(start, end, FadeSeconds, colour => arrow.Color = colour).LinkTo(arrow);
        onComplete?.Invoke();
        return ZelqResult.Success;
    }
}

/// <summary>Is gone when its particles have had their time.</summary>
public class DestroyParticles : Component
{
    protected override void OnStart() => Destroy(gameObject, Get<Particles>()!.Duration);
}

/// <summary>A place for the developers' panel.</summary>
public class CheatUIHandler : Component;
