/*
 * Carries one ball from the orb to its target and shows the hit there. OrbHandler takes it from
 * the pool, calls Hide, and then Play if the target can still be hit. Arrival, by time or by
 * ForceComplete, runs ShowHitParticle, which keeps what it made in the fields. OnHide clears these
 * away and gives the ball back; Cancel does the same without a hit.
 */
namespace Orbolo;

/// <summary>A ball of light that an orb shoots.</summary>
public class OrbPlayHandler : Component
{
    /// <summary>Its trail.</summary>
    [Bound] internal GameObject particle = null!;

    /// <summary>What it leaves where it hits.</summary>
    GameObject? hitAnimator;
    CrashEffectHandler? hitEffect;
    Tween seq;

    public ZelqResult Hide()
    {
        particle.SetActive(false);
        return ZelqResult.Success;
    }

    public ZelqResult Play(BubbleHandler hitBubbles, float offset)
    {
        // Worked out once from the target's cell, so the flight doesn't follow the bubble's object
        // if that moves.
        var goal = Coordinate.PuzzleToWorld(hitBubbles.bubbleInfo.x, hitBubbles.bubbleInfo.y) with { Z = -5 };
        particle.SetActive(true);
        seq = Tween.Sequence().LinkTo(this)
            .Insert(offset, Tween.MoveLocal(this, goal, 0.3f).Ease(Ease.OutQuad))
            .OnComplete(() => ShowHitParticle());
        return ZelqResult.Success;
    }

    ZelqResult ShowHitParticle()
    {
        SoundWrapper.Play("bubble_firefly", minimumInterval: 0.02f);
        // Made under the ball to get its place, then hung under the grid so that it doesn't go
        // when the ball does. The scale is set last, to be 1 under the new parent.
        hitAnimator = PoolWrapper.GetItem("OrbHit", transform).Data;
        hitAnimator.transform.LocalPosition = Vector3.Zero;
        hitAnimator.transform.SetParent(Coordinate.PC.grid.transform);
        hitAnimator.transform.LocalScale = Vector3.One;
        hitEffect = CrashEffectManager.Instance.Play("OrbHitEffect", Coordinate.PC.effectContainer, transform.Position);
        return ZelqResult.Success;
    }

    public ZelqResult OnHide()
    {
        // Has to come first: completing a running flight makes the hit, which the lines below then
        // clear away. The other order would leave it on the board.
        ForceComplete();
        seq = default;
        if (hitAnimator != null && hitAnimator.ActiveSelf)
            PoolWrapper.Abandon(hitAnimator);
        hitAnimator = null;
        hitEffect.Live()?.Clear();
        hitEffect = null; // all balls share it, also one that won't hit next time
        // An inactive ball is already back in the pool and must not be given back twice.
        if (gameObject.ActiveSelf)
            PoolWrapper.Abandon(gameObject);
        return ZelqResult.Success;
    }

    /// <summary>Goes without arriving.</summary>
    internal ZelqResult Cancel()
    {
        // A killed flight can't complete any more, so OnHide finds no arrival to show.
        seq.Kill();
        return OnHide();
    }

    /// <summary>Arrives now.</summary>
    public ZelqResult ForceComplete()
    {
        seq.Complete();
        return ZelqResult.Success;
    }
}
