/*
 * Runs one tween for width and a slightly later one for height, either back and forth without end
 * or once. Enabling starts them through a coroutine; disabling stops them and restores the scale
 * that was read on creation.
 */
namespace Orbolo;

/// <summary>Wobbles like a pudding: width and height breathe out of step.</summary>
public class PuddingAnimation : Component
{
    internal Vector2 targetScale = new(1.02f, .97f);
    internal float duration = 1.2f;
    internal bool playOnce;
    internal float yDelay = .1f;
    internal Ease ease = Ease.InOutCubic;

    Vector3 originalScale;

    public static ZelqResult Do(GameObject target)
    {
        var pudding = target.GetOrAdd<PuddingAnimation>();
        pudding.StartRoutine(pudding.coAnimate());
        return ZelqResult.Success;
    }

    public IEnumerator coAnimate()
    {
        // Clears earlier tweens on this transform, which would pull at the same scale.
        Tweens.Kill(transform);
        Endless(Tween.ScaleX(transform, targetScale.X, duration / 2));
        yield return Wait.Seconds(yDelay);
        var height = Endless(Tween.ScaleY(transform, targetScale.Y, duration / 2));
        // By default, height ends at .1 + .6 = .7 seconds, after width, so the way back starts
        // when both are done.
        if (playOnce)
            height.OnComplete(TweenScaleToOriginal);
    }

    Tween Endless(Tween tween) => playOnce ? tween.Ease(ease) : tween.Ease(ease).Loops(-1, LoopMode.Yoyo);

    public void TweenScaleToOriginal() => Tween.Scale(transform, originalScale, duration / 2);

    public void Reset()
    {
        // The tweens must go first, or they would overwrite the restored scale.
        Tweens.Kill(transform);
        transform.LocalScale = originalScale;
    }

    protected override void OnCreate() => originalScale = transform.LocalScale;

    protected override void OnEnable() => Do(gameObject);

    protected override void OnDisable() => Reset();
}
