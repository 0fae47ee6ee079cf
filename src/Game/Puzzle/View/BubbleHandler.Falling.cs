namespace Orbolo;

// Bubbles that lost their hold.
partial class BubbleHandler
{
    /// <summary>A fall that never gets to its end stops after so many frames.</summary>
    const int LongestFall = 300;

    /// <param name="cover">Falls along.</param>
    /// <param name="destPos">Its height ends the fall.</param>
    /// <param name="distance">The longer the way, the lighter the bubble.</param>
    /// <param name="returnPoint">Gets the cover, then the bubble.</param>
    public IEnumerator CoAnimationDrop(BubbleHandler? cover, float offsetTime, Vector3 destPos, float distance,
        Func<BubbleHandler, ZelqResult>? returnPoint) =>
        WithClosing(Fall(cover, offsetTime, destPos, distance, returnPoint), isSuccess =>
        {
            if (this == null)
                return;
            returnPoint?.Invoke(this);
            CheckSuccess(isSuccess, nameof(CoAnimationDrop));
        });

    [NonTryCatchable]
    IEnumerator Fall(BubbleHandler? cover, float offsetTime, Vector3 destPos, float distance, Func<BubbleHandler, ZelqResult>? returnPoint)
    {
        Tweens.Kill(TweenId);
        yield return Wait.Seconds(offsetTime);

        var following = cover == null ? null : StartRoutine(cover!.CoMoveWith(this));
        AddBody(distance, freezesRotation: true, new(Rng.Range(-0.5f, 0.5f) * 0.5f, (distance * 0.111f + 0.5f) * 0.5f));
        for (var frameCount = 0; frameCount <= LongestFall && destPos.Y < transform.Position.Y; frameCount++)
            yield return null;
        RemoveBody();

        if (following is not null)
        {
            following.Stop();
            cover!.TakeOffParts();
            returnPoint?.Invoke(cover);
        }
        SoundWrapper.Play("bubble_fall", minimumInterval: 0.05f);
        TakeOffParts();
        InitSeasonIconObj();
    }

    /// <summary>What glows and moves on a bubble goes before its picture has faded.</summary>
    [NonTryCatchable]
    void TakeOffParts()
    {
        InitAnimatorObj();
        InitEtcObj();
        fairyHandler.Live()?.DropFairy();
    }

    /// <summary>For the pieces of locks: they fade as they fall, and nobody waits for them.</summary>
    public IEnumerator CoAnimationDropOnly(float dropPositionY, float distance)
    {
        transform.SetParent(Coordinate.PC.dropBubbleContainer);
        transform.Position -= new Vector3(0, 0, 10);
        FadeOut(sprite, 0.6f).Ease(Ease.InSine);
        FadeOut(sprite2, 0.6f).Ease(Ease.InSine);
        AddBody(distance, freezesRotation: false, new(Rng.Range(-0.5f, 0.5f), distance / 9 + 0.5f));
        while (dropPositionY < transform.Position.Y)
            yield return null;
        rigid!.IsStatic = true;
        col!.Enabled = false;
    }

    /// <summary>The parts stay on the object, switched off, for its next fall.</summary>
    [NonTryCatchable]
    void AddBody(float distance, bool freezesRotation, Vector2 impulse)
    {
        rigid = gameObject.GetOrAdd<PhysicsBody>();
        col = gameObject.GetOrAdd<CircleCollider>();
        rigid.Enabled = col.Enabled = true;
        rigid.IsStatic = false;
        rigid.Velocity = Vector2.Zero;
        rigid.GravityScale = Math.Max(1, 4 - distance / 30);
        rigid.Mass = 0.1f;
        rigid.FreezesRotation = freezesRotation;
        rigid.AddImpulse(impulse);
    }

    [NonTryCatchable]
    void RemoveBody()
    {
        if (rigid == null)
            return;
        rigid!.Enabled = col!.Enabled = false;
        rigid = null;
        col = null;
    }
}
