/*
 * Flies a spark along a path to the hit bubble and answers how long the whole sequence takes,
 * offset included. With an offset of 0.2 it swells from 0.2 to 0.45, flies from 0.3 to 0.9 and
 * takes its final scale from 0.7 to 0.9, after which it is recycled.
 */
namespace Orbolo;

/// <summary>A spark that flies to its target.</summary>
public class SparkPlayHandler : FairyPlayHandler
{
    const float StartMovePosition = 0.1f;

    [FailureValue(0f)]
    public override float PlayAndGetDuration(BubbleHandler hitBubbles, float offset, bool isSpecialBubble)
    {
        Prepare(hitBubbles, isSpecialBubble);
        var start = transform.LocalPosition with { Z = -5 };
        transform.LocalPosition = start;
        return Tween.Sequence().LinkTo(this)
            .Insert(offset, Tween.Scale(this, 1.3f, 0.25f).Ease(Ease.OutBack, overshoot: 8))
            .Insert(offset + StartMovePosition, Tween.Path(this, GetFairyPath(start, hitBubbles.transform.LocalPosition), 0.6f, local: true)
                .Ease(Ease.OutQuad))
            .Insert(offset + 0.5f, Tween.Scale(this, isSpecialBubble ? 0.4f : 1, 0.2f))
            .OnComplete(() => FinishAndRecycle())
            .Duration;
    }
}
