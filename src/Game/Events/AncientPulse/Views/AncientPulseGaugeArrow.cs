namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

/// <summary>The timing gauge: a pointer swings evenly along an arc of scored segments. Angles are degrees, positive to the right.</summary>
public sealed partial class AncientPulseGaugeArrow : Component
{
    [Bound] internal RectTransform arrow = null!;

    /// <summary>Where the pointer stands at the top of its arc.</summary>
    [Bound] internal Vector2 restPosition;

    internal float arcRadius = 344, halfAngle = 32, cycleDuration = 1.4f;
    internal float[] segmentBounds = [-18.7f, -5.5f, 5.5f, 18.7f];
    internal int[] segmentScores = [15, 20, 25, 20, 15];
    internal float bonusCenterAngle = -.05f, bonusHalfAngle = .85f;
    internal bool playOnEnable = false;

    /// <summary>The values above stay as the template has them.</summary>
    internal bool tuningOverridden = false;

    float elapsed;

    /// <summary>What was on the screen one frame before <see cref="CurrentAngle"/>.</summary>
    float angleBefore;

    public readonly record struct GaugeHit(int SegmentIndex, int Score, bool IsBonus);

    /// <summary>Events come before updates, so at a release this is the angle on the screen.</summary>
    public float CurrentAngle { get; private set; }

    public bool IsSwinging { get; private set; }
    public RectTransform ArrowTransform => arrow;
    public int SegmentCount => segmentScores.Length;
    public int CenterSegmentIndex => SegmentCount / 2;
    public Vector2 ArcCenter => restPosition - new Vector2(0, arcRadius);
    public float HalfCycle => cycleDuration / 2;

    /// <summary>0 and 2 at the left end, 1 at the right.</summary>
    public float Phase => HalfCycle > 0 ? Repeat(elapsed / HalfCycle) : 0;

    public static float AngleAtPhase(float phase, float halfAngle) => halfAngle * 2 * (1 - Math.Abs(Repeat(phase) - 1)) - halfAngle;

    public void StartSwing(float phase)
    {
        if (arrow == null || cycleDuration <= 0)
        {
            DebugWrapper.LogError("AncientPulseGaugeArrow: arrow 미할당이거나 cycleDuration 이 0 이하입니다.");
            return;
        }
        if (!IsSwinging)
            SoundWrapper.PlayLooping(Sound.GaugeSwingLoop);
        IsSwinging = true;
        Highlight(NoSegment);
        SetPhase(phase);
    }

    public GaugeHit StopSwing()
    {
        // A gamepad is read among the updates, so its release arrives when the pointer has made one more step.
        if (IsSwinging && GamepadInput.IsActive)
            ApplyAngle(angleBefore);
        EndSwing();
        return Evaluate(CurrentAngle);
    }

    public void EndSwing()
    {
        if (IsSwinging)
            SoundWrapper.StopLooping(Sound.GaugeSwingLoop);
        IsSwinging = false;
    }

    /// <summary>An angle on a bound belongs to the segment above it.</summary>
    public GaugeHit Evaluate(float angle)
    {
        if (segmentScores.Length != segmentBounds.Length + 1)
        {
            DebugWrapper.LogError("AncientPulseGaugeArrow: segmentScores 는 segmentBounds 보다 정확히 1개 많아야 합니다.");
            return default;
        }
        var index = segmentBounds.TakeWhile(bound => bound <= angle).Count();
        return new(index, segmentScores[index], index == CenterSegmentIndex && Math.Abs(angle - bonusCenterAngle) <= bonusHalfAngle);
    }

    public void SetPhase(float phase)
    {
        elapsed = Repeat(phase) * HalfCycle;
        ApplyAngle(AngleAtPhase(Phase, halfAngle));
    }

    public void ApplyAngle(float angle)
    {
        angleBefore = CurrentAngle = angle;
        arrow.AnchoredPosition = ArcCenter + Towards(angle) * arcRadius;
        arrow.LocalAngle = -angle;
    }

    public void ApplyTuning()
    {
        if (tuningOverridden)
            return;
        arcRadius = GaugeArcRadius;
        halfAngle = GaugeHalfAngle;
        cycleDuration = GaugeCycleDuration;
        bonusCenterAngle = GaugeBonusCenterAngle;
        bonusHalfAngle = GaugeBonusHalfAngle;
        if (GaugeSegmentBounds is { Length: > 0 } bounds)
            segmentBounds = [.. bounds];
        if (GaugeSegmentScores is { Length: > 0 } scores)
            segmentScores = [.. scores];
    }

    protected override void OnCreate() => ApplyTuning();

    protected override void OnEnable()
    {
        if (playOnEnable)
            StartSwing(0);
    }

    protected override void OnDisable() => EndSwing();

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (!IsSwinging)
            return;
        var shown = CurrentAngle;
        elapsed += Time.Delta;
        ApplyAngle(AngleAtPhase(Phase, halfAngle));
        angleBefore = shown;
    }

    static float Repeat(float phase) => Math.Clamp(phase - MathF.Floor(phase / 2) * 2, 0, 2);

    static Vector2 Towards(float angle) => new(MathF.Sin(float.DegreesToRadians(angle)), MathF.Cos(float.DegreesToRadians(angle)));
}
