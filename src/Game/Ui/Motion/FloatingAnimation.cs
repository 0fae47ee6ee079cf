/*
 * Moves its object between its resting place and moveDistance above it for as long as it is
 * enabled. OnEnable notes the resting place and calls Play; OnDisable calls Stop, which puts the
 * object back, so that the next OnEnable doesn't take a point on the way for the resting place.
 */
namespace Orbolo;

/// <summary>Lets something float up and down.</summary>
public class FloatingAnimation : Component
{
    internal float moveDistance = 10;

    /// <summary>Seconds of each way.</summary>
    internal float duration = 1.5f;
    internal Ease ease = Ease.InOutSine;
    internal float startDelay;

    /// <summary>Begins somewhere on its way, so that several of them don't move in step.</summary>
    internal bool randomStartPhase;
    internal bool ignoreTimeScale = true;

    Vector3 basePosition;
    Tween floatTween, delayTween;

    public void Play()
    {
        floatTween = Tween.MoveLocalY(transform, basePosition.Y + moveDistance, duration)
            .Ease(ease).Loops(-1, LoopMode.Yoyo).Unscaled(ignoreTimeScale).LinkTo(gameObject);
        // A full round is up and down, hence twice the duration: with 1.5 seconds, a start between
        // 0 and 3.
        if (randomStartPhase)
            floatTween.StartAt(Rng.Range(0, duration * 2));
        if (startDelay <= 0)
            return;
        // Held at its starting point until the delayed call resumes it; Stop kills that call too.
        floatTween.Pause();
        delayTween = Tween.Call(startDelay, ResumeFloat).Unscaled(ignoreTimeScale).LinkTo(gameObject);
    }

    public void ResumeFloat()
    {
        delayTween = default;
        floatTween.Play();
    }

    public void Stop()
    {
        delayTween.Kill();
        floatTween.Kill();
        transform.LocalPosition = basePosition;
    }

    protected override void OnEnable()
    {
        basePosition = transform.LocalPosition;
        Play();
    }

    protected override void OnDisable() => Stop();
}
