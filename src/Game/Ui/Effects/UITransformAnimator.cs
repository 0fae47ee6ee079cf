/*
 * Moves a target's scale, angle and place along curves, measured from a pose that is taken when
 * the animation starts. StartAnimation stores that pose and starts Run, which each frame either
 * applies the curves or, while the target can't be seen, puts the pose back. Ending and disabling
 * put it back too. StopAnimation alone leaves the target as it stands.
 */
namespace Orbolo;

/// <summary>Scales, turns and moves something along curves, once or again and again. What can't be seen rests.</summary>
public class UITransformAnimator : Component
{
    const float NearlyClear = .001f;

    [Bound(Optional = true)] internal Transform? tweenRoot;

    /// <summary>Seconds; the curves run over them.</summary>
    [Bound] internal float duration = .45f;

    [Bound] internal bool useScale = true, use3dScale, useRotation, usePosition, loop, playOnEnable, useUnscaledTime,
        pauseWhenHidden = true;

    // Factors of the scale at rest
    [Bound] internal Curve scaleCurve = Rise, scaleCurveX = Rise, scaleCurveY = Rise, scaleCurveZ = Rise;
    [Bound] internal float minScale = 1, maxScale = 1.1f;

    // Degrees and distances from the pose at rest
    [Bound] internal Curve rotationCurve = Level, positionCurveX = Level, positionCurveY = Level;
    [Bound] internal float minRotation, maxRotation = 15, minPositionX, maxPositionX, minPositionY, maxPositionY;

    static Curve Rise => new((0, 0), (.25f, .156f), (.5f, .5f), (.75f, .844f), (1, 1));
    static Curve Level => new((0, 0), (1, 0));

    [NotCopied] Routine? running;
    [NotCopied] Vector3 orgScale, orgPlace, orgLocalEulerAngles;

    public Transform Target => tweenRoot.Live() ?? transform;

    /// <summary>On a canvas from the anchor, which may have moved when the pose at rest comes back.</summary>
    Vector3 Place
    {
        get => Target is RectTransform rect ? new(rect.AnchoredPosition, 0) : Target.LocalPosition;
        set
        {
            if (Target is RectTransform rect)
                rect.AnchoredPosition = new(value.X, value.Y);
            else
                Target.LocalPosition = value;
        }
    }

    protected override void OnCreate() => TakePose();

    protected override void OnEnable()
    {
        if (playOnEnable)
            StartAnimation();
    }

    protected override void OnDisable()
    {
        // The routine is stopped first, so that no later frame overwrites the pose put back here.
        StopAnimation();
        RestoreOriginalTransform();
    }

    void TakePose() => (orgScale, orgPlace, orgLocalEulerAngles) = (Target.LocalScale, Place, Target.LocalAngles);

    public void RestoreOriginalTransform() => (Target.LocalScale, Place, Target.LocalAngles) = (orgScale, orgPlace, orgLocalEulerAngles);

    public void StartAnimation()
    {
        if (!useScale && !useRotation && !usePosition)
            return;
        StopAnimation();
        TakePose();
        running = StartRoutine(Run());
    }

    public void StopAnimation()
    {
        running?.Stop();
        running = null;
    }

    IEnumerator Run()
    {
        // Keeps the length above zero, as a remainder by zero would give NaN for the time of a
        // loop.
        var length = Math.Max(duration, float.Epsilon);
        for (var elapsed = 0f; ;)
        {
            // Time counts only while the animation is allowed, so it goes on later from where it
            // paused. Meanwhile the whole pose is written each frame, also the parts whose
            // switches are off.
            if (IsAnimationAllowed())
            {
                elapsed += useUnscaledTime ? Time.UnscaledDelta : Time.Delta;
                // A single run ends before its last time is applied; the stored pose follows in
                // the same frame.
                if (!loop && elapsed >= length)
                    break;
                // With a length of .45, a loop that has run for 1 second is at .1.
                Apply(Math.Clamp(loop ? elapsed % length : elapsed, 0, length));
            }
            else
                RestoreOriginalTransform();
            yield return null;
        }
        RestoreOriginalTransform();
        running = null;
    }

    void Apply(float time)
    {
        // Each part starts from the stored pose and not from the current one, so frames don't add
        // up.
        if (useScale)
            Target.LocalScale = orgScale * (use3dScale
                ? new Vector3(Value(scaleCurveX, minScale, maxScale), Value(scaleCurveY, minScale, maxScale),
                    Value(scaleCurveZ, minScale, maxScale))
                : new(Value(scaleCurve, minScale, maxScale)));
        if (useRotation)
            Target.LocalAngles = orgLocalEulerAngles + new Vector3(0, 0, Value(rotationCurve, minRotation, maxRotation));
        if (usePosition)
            Place = orgPlace + new Vector3(Value(positionCurveX, minPositionX, maxPositionX),
                Value(positionCurveY, minPositionY, maxPositionY), 0);

        // The limits cut the curve's value and don't stretch it: between 0 and 15, a 7 stays 7 and
        // a 20 becomes 15. They are put in order first because Math.Clamp throws when the lower
        // one is larger.
        float Value(Curve curve, float a, float b) => Math.Clamp(curve.At(time), Math.Min(a, b), Math.Max(a, b));
    }

    [CalledPerFrame, FailureValue(false)]
    bool IsAnimationAllowed()
    {
        if (!pauseWhenHidden)
            return true;
        // Without a canvas group the pattern doesn't match, and only the place on the screen
        // decides.
        if (!IsActiveAndEnabled || CanvasGroup.Of(Target).Live() is { TotalAlpha: <= NearlyClear })
            return false;
        // Targets that aren't on a canvas skip the screen test and count as visible.
        return Target is not RectTransform rect || IsOnScreen(rect);
    }

    static bool IsOnScreen(RectTransform rect)
    {
        Vector2 a = CanvasPoint.ToScreen(rect, rect.Rect.Min), b = CanvasPoint.ToScreen(rect, rect.Rect.Max);
        // Sorts the two corners per axis, since a turned or mirrored rect can swap them. Touching
        // an edge still counts as on screen: a right side at 0 does, one at -1 doesn't.
        var min = Vector2.Min(a, b);
        var max = Vector2.Max(a, b);
        return max is { X: >= 0, Y: >= 0 } && min.X <= Screen.Width && min.Y <= Screen.Height;
    }
}
