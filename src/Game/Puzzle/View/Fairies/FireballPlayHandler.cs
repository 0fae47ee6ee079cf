/*
 * Flies a fireball or a coin along the path of GetFireballPath. Each PlayAndGetDuration calls
 * Prepare, then Fly for the way, and adds its own scaling and ending to the tween that Fly
 * returns. Both flights take the offset plus 0.7 seconds, and the object recycles itself at the
 * end.
 */
namespace Orbolo;

/// <summary>A fireball that takes a run and flies to its target.</summary>
public class FireballPlayHandler : FairyPlayHandler
{
    protected List<Trail> trails = [];

    protected override void OnCreate() => trails = AllInChildren<Trail>(includeInactive: true);

    [FailureValue(0f)]
    public override float PlayAndGetDuration(BubbleHandler hitBubbles, float offset, bool isSpecialBubble)
    {
        Prepare(hitBubbles, isSpecialBubble);
        return Fly(hitBubbles, offset)
            .Insert(offset, Tween.Scale(this, 1, 0.2f).Ease(Ease.OutQuad))
            .OnComplete(() => FinishAndRecycle())
            .Duration;
    }

    /// <summary>The way alone, without a streak from where it was made.</summary>
    [NonTryCatchable]
    protected Tween Fly(BubbleHandler target, float offset)
    {
        // Needs Prepare before it, since start and goal are both read as local positions under the
        // grid.
        var start = transform.LocalPosition with { Z = -5 };
        transform.LocalPosition = start;
        // Only after the move to the start, or the trail would draw the jump there.
        foreach (var trail in trails)
            trail.Clear();
        return Tween.Sequence().LinkTo(this)
            .Insert(offset,
                Tween.Path(this, GetFireballPath(start, target.transform.LocalPosition, upSide: true), MoveDuration, local: true)
                    .Ease(Ease.InQuad));
    }
}

/// <summary>A lucky coin: the same way, with its head in front and a burst at the end.</summary>
public class LuckyPouchBulletPlayHandler : FireballPlayHandler
{
    Vector3 lastPosition;

    [FailureValue(0f)]
    public override float PlayAndGetDuration(BubbleHandler hitBubbles, float offset, bool isSpecialBubble)
    {
        Prepare(hitBubbles, isSpecialBubble);
        var flight = Fly(hitBubbles, offset);
        // Taken after Fly has set the depth, so the first step in TurnAlong doesn't contain that
        // shift.
        lastPosition = transform.Position;
        return flight
            .Insert(offset, Tween.Scale(this, 1.3f, 0.25f).Ease(Ease.OutBack, overshoot: 8))
            .Insert(offset + 0.5f, Tween.Scale(this, 1, 0.2f))
            .OnUpdate(TurnAlong)
            .OnComplete(() =>
            {
                // The place is read before the coin goes back to the pool.
                CrashEffectManager.Instance.Play("LuckyPouchBulletHit", Coordinate.PC.effectContainer, transform.Position);
                FinishAndRecycle();
            })
            .Duration;
    }

    [NonTryCatchable]
    void TurnAlong()
    {
        var way = transform.Position - lastPosition;
        lastPosition = transform.Position;
        // Steps below about 0.03 units leave the angle alone, as during the wait for the offset,
        // when the coin stands still. The last position moves on regardless, so small steps don't
        // add up.
        if (way.LengthSquared() > 0.001f)
            transform.Angle = Angles.FromUp(way);
    }
}
