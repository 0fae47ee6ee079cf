/*
 * Plays one sequence of growing, floating and fading on a toast, then destroys its object. Play
 * starts it without waiting, so the caller keeps nothing to clean up, and each toast serves for
 * one showing.
 */
namespace Orbolo;

/// <summary>"Jackpot!" pops up, floats away and removes itself.</summary>
public class ToastJackpot : Component
{
    const float StartScale = 0, TargetScale = 1.5f, ScaleDuration = .28f;
    const float FloatStartDelay = .08f, FloatUpDistance = 100, FloatDuration = .8f;
    /// <summary>
    /// The fade in ends at .12, before the fade out starts at .35, so the two never pull at the
    /// alpha together. The fade out ends last, at .9 seconds, just after the float at .88.
    /// </summary>
    const float FadeInDuration = .12f, FadeOutStartDelay = .35f, FadeOutDuration = .55f;

    [Bound] internal Image img = null!;

    public void Play() => PlayAsync().Forget();

    [SkipExecTimeCheck]
    async Task PlayAsync()
    {
        try
        {
            // The word on the picture is a text, which fades with it.
            var rect = img.Rect;
            var fading = img.gameObject.GetOrAdd<CanvasGroup>();
            Tweens.Kill(rect);
            rect.LocalScale = new(StartScale);
            fading.Alpha = 0;
            await Tween.Sequence().Id(rect).LinkTo(this)
                .Insert(0, Tween.Alpha(fading, 1, FadeInDuration).Ease(Ease.OutQuad))
                .Insert(0, Tween.Scale(rect, TargetScale, ScaleDuration).Ease(Ease.OutCubic))
                .Insert(FloatStartDelay, Tween.MoveAnchoredY(rect, rect.AnchoredPosition.Y + FloatUpDistance, FloatDuration)
                    .Ease(Ease.OutCubic))
                .Insert(FadeOutStartDelay, Tween.Alpha(fading, 0, FadeOutDuration).Ease(Ease.InQuad))
                .Await(Alive);
        }
        finally
        {
            // Reached after a cancelled wait too, when the toast may already be destroyed.
            if (this != null)
                Destroy(gameObject);
        }
    }

    [Template(nameof(ToastJackpot))]
    static GameObject Build()
    {
        var toast = GameObject.Rect(nameof(ToastJackpot)).Add<ToastJackpot>();
        toast.img = toast.Box("ribbon_honey", 220, 92).Scaled(StartScale);
        // Touches go through the picture to what lies below it.
        toast.img.IsRaycastTarget = false;
        toast.img.Label("Jackpot!", TextLook.Title with { Outline = Tone.Yellow }, 200).At(0, 4);
        return toast.gameObject;
    }
}
