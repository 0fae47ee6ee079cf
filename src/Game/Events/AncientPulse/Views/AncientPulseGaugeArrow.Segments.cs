/*
 * Keeps the numbers on the gauge's segments in step with their scores, lights the segment that was
 * hit, and scales a number while energy is drawn from it. Build lays out the labels, lights,
 * sparkle and pointer that the rest works on. Segments are told apart by index from the left, and
 * an index without a label counts as no segment. Number animations that go through Begin replace
 * one another. GatherSegmentAsync leaves its number at the firing scale until ReleaseSegment
 * brings it back to 1.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

// The segments: their numbers, and the light on the one that was hit.
public sealed partial class AncientPulseGaugeArrow
{
    public const int NoSegment = -1;
    const float HighlightFadeOutDuration = .35f;

    [Bound] internal Label[] segmentValueTexts = null!;
    [Bound] internal Image[] segmentHighlights = null!;
    [Bound] internal GameObject segmentSparkle = null!;

    /// <summary>
    /// Stops a fade still running first, or it would go on dimming a light that has just been
    /// switched on. A light that is already off is left alone, and one that fades stays active
    /// until its alpha reaches 0.
    /// </summary>
    public static void SetHighlightVisible(Image highlight, bool visible)
    {
        Tweens.Kill(highlight);
        if (visible)
        {
            highlight.gameObject.SetActive(true);
            highlight.Alpha = 1;
        }
        else if (highlight.gameObject.ActiveSelf)
        {
            Tween.Alpha(highlight, 0, HighlightFadeOutDuration).Ease(Ease.OutSine).OnComplete(() => highlight.Off());
        }
    }

    public static void PunchSegmentValue(Transform target)
    {
        // The way down takes what the way up leaves, so both together last
        // GaugeValueChangeDuration whatever the ratio.
        var up = GaugeValueChangeDuration * GaugeValueChangeUpRatio;
        Begin(target)
            .Append(Tween.Scale(target, GaugeValueChangePunch, up).Ease(GaugeValueChangeUpEase))
            .Append(Tween.Scale(target, 1, GaugeValueChangeDuration - up).Ease(GaugeValueChangeDownEase));
    }

    /// <summary>
    /// NoSegment matches no index, so it fades all the lights and leaves the sparkle off.
    /// </summary>
    public void Highlight(int segmentIndex)
    {
        foreach (var (index, highlight) in segmentHighlights.Index())
            SetHighlightVisible(highlight, index == segmentIndex);
        // Off and on again, because the sparkle's AncientPulseEffectReplayer restarts its
        // particles only when enabled. A second hit on the same segment would otherwise show
        // nothing new.
        segmentSparkle.SetActive(false);
        if (!HasSegment(segmentIndex))
            return;
        segmentSparkle.transform.Position = GetSegmentAnchor(segmentIndex).Position;
        segmentSparkle.SetActive(true);
    }

    /// <summary>
    /// Waits out the fade only if some light was active, and otherwise ends at once.
    /// </summary>
    public async Task FadeHighlightAsync()
    {
        var wasShown = segmentHighlights.Any(static highlight => highlight.gameObject.ActiveSelf);
        Highlight(NoSegment);
        if (wasShown)
            await Wait.Seconds(HighlightFadeOutDuration, Alive);
    }

    /// <summary>Each segment says what a stop on it would bring.</summary>
    public void RefreshSegmentValues(int spendPerHit)
    {
        // Each number is the spend times the score: a spend of 2 turns 15, 20, 25 into 30, 40, 50.
        // A number that stays the same isn't punched, and labels or scores beyond the shorter list
        // are skipped.
        foreach (var (label, score) in segmentValueTexts.Zip(segmentScores))
        {
            var value = $"{spendPerHit * score}";
            if (label.Text == value)
                continue;
            label.Text = value;
            PunchSegmentValue(label.transform);
        }
    }

    /// <summary>The gauge itself for a segment that it doesn't have.</summary>
    public Transform GetSegmentAnchor(int segmentIndex) => HasSegment(segmentIndex) ? segmentValueTexts[segmentIndex].transform : transform;

    /// <summary>The number gathers itself before the energy leaves it.</summary>
    public async Task GatherSegmentAsync(int segmentIndex)
    {
        if (!HasSegment(segmentIndex))
            return;
        var label = GetSegmentAnchor(segmentIndex);
        // A negative ratio counts as 0, so the pop is never smaller than the settled scale. A
        // settled scale of .8 with a ratio of .25 pops to 1.
        var popped = ShotSegmentBounceSettleScale * (1 + Math.Max(0, ShotSegmentBouncePopRatio));
        await Begin(label)
            .Append(Tween.Scale(label, ShotSegmentBounceScale, ShotSegmentBounceUp).Ease(ShotSegmentBounceEase))
            .Append(Tween.Scale(label, ShotSegmentBounceSettleScale, ShotSegmentBounceSettle).Ease(Ease.InOutSine))
            .Wait(Math.Max(0, ShotSegmentBounceHold))
            .Append(Tween.Scale(label, popped, ShotSegmentBouncePop).Ease(Ease.OutQuad))
            .Append(Tween.Scale(label, ShotSegmentBounceFireScale, ShotSegmentBounceFire).Ease(ShotSegmentBounceReturnEase))
            .Await(Alive);
    }

    public void ReleaseSegment(int segmentIndex)
    {
        // Doesn't use Begin, which would put the scale at 1 at once and leave nothing to ease.
        if (HasSegment(segmentIndex))
            Tween.Scale(GetSegmentAnchor(segmentIndex), 1, ShotSegmentBounceDown).Ease(ShotSegmentBounceReturnEase);
    }

    /// <summary>Its middle is that of the arch.</summary>
    internal static AncientPulseGaugeArrow Build(Component parent, bool isBonus)
    {
        const float archRadius = 424, labelRadius = 428;
        KeyColour[] lines = isBonus
            ? [KeyColour.Grape, KeyColour.Grape, KeyColour.Honey, KeyColour.Grape, KeyColour.Grape]
            : [KeyColour.Sky, KeyColour.Teal, KeyColour.Honey, KeyColour.Teal, KeyColour.Sky];

        var gauge = parent.Rect(isBonus ? "Bonus gauge" : "Gauge", 560, 200).Add<AncientPulseGaugeArrow>();
        // Puts ArcCenter archRadius below the middle: with an arcRadius of 344 the pointer rests
        // at -80, and -80 - 344 is -424.
        gauge.restPosition = new(0, gauge.arcRadius - archRadius);
        gauge.Picture(isBonus ? "pulse_gauge_bonus" : "pulse_gauge");
        gauge.segmentHighlights = [.. lines.Select((_, index) => gauge.Picture($"pulse_gauge_light_{index}").Off())];

        // Five segments need six edges. With the field values they are -32, -18.7, -5.5, 5.5, 18.7
        // and 32, so the labels stand at -25.35, -12.1, 0, 12.1 and 25.35 degrees. There must be
        // as many segments as line colours.
        float[] edges = [-gauge.halfAngle, .. gauge.segmentBounds, gauge.halfAngle];
        gauge.segmentValueTexts = [.. lines.Select((line, index) =>
        {
            var angle = (edges[index] + edges[index + 1]) / 2;
            var place = gauge.ArcCenter + Towards(angle) * labelRadius;
            var label = gauge.Words("", 38, line, index == gauge.CenterSegmentIndex ? 80 : 90).At(place.X, place.Y);
            label.transform.LocalAngle = -angle;
            return label;
        })];
        gauge.segmentSparkle = gauge.Burst("Sparkle", 70, Pal.White).gameObject;
        gauge.arrow = gauge.Picture("pulse_pointer").At(0, gauge.restPosition.Y).Rect;
        return gauge;
    }

    static Tween Begin(Transform label)
    {
        // A sequence cut short may leave any scale behind, so each starts from 1. It takes the
        // label as its id, by which the next Kill finds it.
        Tweens.Kill(label);
        label.LocalScale = Vector3.One;
        return Tween.Sequence().Id(label).LinkTo(label);
    }

    bool HasSegment(int segmentIndex) => segmentIndex >= 0 && segmentIndex < segmentValueTexts.Length;
}
