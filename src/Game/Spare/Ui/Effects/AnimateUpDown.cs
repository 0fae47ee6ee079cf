/*
 * Moves the object between its first local position and that position plus offset, while arrow and
 * the optional text fade in. StartAnimation runs the fade and the bobbing side by side. With
 * needToDisable the bobbing ends, the colours fade out and the object is switched off; otherwise
 * it goes on until OnDisable.
 */
namespace Orbolo;

// Endless motion for ornaments. Shown again, each begins where its template has it.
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
        // Four yoyo passes are out, back, out and back, so it ends at orgPosition. With -1 the
        // sequence has no end, and OnComplete isn't reached.
        seq = Tween.Sequence().LinkTo(this).Loops(needToDisable ? 4 : -1, LoopMode.Yoyo)
            .Append(Tween.MoveLocal(transform, orgPosition + offset, duration)).Wait(delay)
            .OnComplete(() => FadeAsync(Tint.White, Tint.Clear, () => gameObject.SetActive(false)).Forget());
        return ZelqResult.Success;
    }

    public async Task<ZelqResult> FadeAsync(Tint start, Tint end, Action? onComplete = null)
    {
        // Not awaited: the arrow's fade alone decides when onComplete runs.
        if (text != null)
            _ = Tween.Value(start, end, FadeSeconds, colour => text.Color = colour).LinkTo(text);
        await Tween.Value(start, end, FadeSeconds, colour => arrow.Color = colour).LinkTo(arrow);
        onComplete?.Invoke();
        return ZelqResult.Success;
    }
}
