/*
 * Runs the timed coroutines that pop a bubble for bonus score, grow it in or shrink it away, along
 * with plain fades and hiding. The public Co methods wrap a private routine in WithClosing, whose
 * closing action learns whether the routine succeeded, hands control back to the caller and then
 * reports a failure. The routines wait for fixed times instead of for the tweens themselves, so
 * the length of a tween and the wait beside it have to change together.
 */
namespace Orbolo;

// The bonus after a win, and bubbles that come and go.
partial class BubbleHandler
{
    /// <summary>Sounds of the bonus, one of them at random.</summary>
    static readonly string[] clearSounds = ["clear_bubbles1", "clear_bubbles2", "clear_bubbles3", "clear_bubbles4",
        "clear_bubbles5", "clear_bubbles6"];

    /// <param name="soundIndex">Of no use here.</param>
    /// <param name="clearIndex">Its place in the bonus: later ones earn more.</param>
    /// <param name="indexSpan">The places that it stands for.</param>
    public IEnumerator CoClearAnimation(int soundIndex, int clearIndex, Transform effectContainer,
        Func<BubbleHandler, int, ZelqResult>? returnPoint, int indexSpan = 1) =>
        WithClosing(Clear(clearIndex, effectContainer, indexSpan), isSuccess =>
        {
            // Runs after a failure too, and before the report, so a caller that counts bubbles
            // still gets this one with its score.
            returnPoint?.Invoke(this, GetClearScore(clearIndex, indexSpan));
            if (!isSuccess)
                ReportFailure(
                    $"[Coroutine]BubbleHandler.CoClearAnimation::ExceptionOccured/{GetBubbleInfoForAssertLog()}/{sprite}/{sprite2}");
        });

    [NonTryCatchable]
    IEnumerator Clear(int clearIndex, Transform effectContainer, int indexSpan)
    {
        // Brings a tween that is still running to its end without its callbacks, so the hop starts
        // from a settled place and no old follow-up fires.
        Tweens.Complete(TweenId, withCallbacks: false);
        Tween.Sequence().Id(TweenId).LinkTo(this)
            .Insert(0, Tween.MoveLocal(this, new(Rng.Range(-5f, 5f), Rng.Range(4f, 7f), -7), 0.7f));
        yield return Wait.Seconds(0.7f);

        // Odd places alone give a haptic: of the places 0 to 3, those are 1 and 3.
        if ((clearIndex & 1) != 0)
            HapticHelper.TryPlayHaptic(HapticType.Heavy);
        shadow.SetActive(false);
        TakeOffParts();
        FadeOut(sprite, 0.1f);
        FadeOut(sprite2, 0.1f);
        SoundWrapper.Play(clearSounds[Rng.Range(0, clearSounds.Length)]);
        // The burst is optional. Without a live handler the score and the waits still follow.
        if (CrashEffectManager.Instance.GetEffectHandler<MatchAnimationHandler>("MatchAnimation", effectContainer).Live() is { } burst)
        {
            burst.StartAnimation(bubbleInfo.c);
            burst.Play(transform.Position);
        }
        yield return Wait.Seconds(0.15f);

        // Uses the same arguments as the closing action, so the score on show matches the one the
        // caller gets.
        CreateBubbleScore(GetClearScore(clearIndex, indexSpan), BubbleScoreUseType.CLEAR);
        // With this wait the whole routine takes 0.7 + 0.15 + 0.35 = 1.2 seconds, and then runs to
        // the end of the frame.
        yield return Wait.Seconds(0.35f);
        yield return Wait.EndOfFrame();
    }

    public IEnumerator CoAppearBubble(Action? callback, float scale = 1) =>
        WithClosing(ScaleFrom(0.1f, Coordinate.sizeX * scale, Ease.OutBack), isSuccess =>
        {
            callback?.Invoke();
            CheckSuccess(isSuccess, nameof(CoAppearBubble));
        });

    public IEnumerator CoDisappearBubble(Action? callback) =>
        WithClosing(ScaleFrom(null, 0.1f, Tweens.DefaultEase), isSuccess =>
        {
            callback?.Invoke();
            CheckSuccess(isSuccess, nameof(CoDisappearBubble));
        });

    /// <summary>
    /// A null start keeps the present scale, as disappearing needs. Appearing jumps to 0.1 first
    /// and grows from there.
    /// </summary>
    [NonTryCatchable]
    IEnumerator ScaleFrom(float? from, float to, Ease ease)
    {
        const float seconds = 0.3f;
        if (from is { } start)
            transform.LocalScale = new(start);
        Tween.Scale(this, to, seconds).Ease(ease);
        yield return Wait.Seconds(seconds);
    }

    public ZelqResult FadeOut()
    {
        shadow.SetActive(false);
        FadeOut(sprite, 0.3f);
        FadeOut(bubbleIn, 0.3f);
        FadeOut(sprite2, 0.3f);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Tweens the whole tint and not just the alpha, so a tinted picture also turns white on its
    /// way out. The tween is returned for callers that set an ease.
    /// </summary>
    public Tween FadeOut(SpriteView sprite, float duration) => Tween.Color(sprite, Tint.White with { A = 0 }, duration);

    /// <summary>While its fairies fly off.</summary>
    public ZelqResult HideBubble()
    {
        fairyHandler.Live()?.HideIdle(isForceHide: true);
        spriteGo!.SetActive(false);
        return ZelqResult.Success;
    }
}
