/*
 * Takes and gives back what trails behind one bubble: tailParticle in flight, dropTailParticle on
 * the way to the gauge. Each field holds at most one pooled object, and a start call takes a new
 * one only while its field is null. Both kinds pass through PlaceAnew, because a pooled object may
 * still carry the place and scale of its last use.
 */
namespace Orbolo;

// What trails behind a moving bubble.
partial class BubbleHandler
{
    const string PlainTail = "Tail";

    /// <summary>
    /// Covers at z -1 stand in front of bubbles at 0, so a positive z puts the tail behind.
    /// </summary>
    static readonly Vector3 Behind = new(0, 0, 0.1f);

    /// <summary>One that is there already stays, whatever the type.</summary>
    public ZelqResult StartTail(BubbleType type)
    {
        if (tailParticle == null)
        {
            var taken = PoolWrapper.GetItem(GetTailName(type), transform);
            if (taken.HasError())
                return taken;
            tailParticle = taken.Data;
            PlaceAnew(tailParticle);
            // Goes by name, not type, because every type that GetTailName doesn't list gets the
            // plain tail too.
            if (GetTailName(type) == PlainTail)
                tailParticle.Get<TailParticleHandler>().Live()?.TakeColour(PuzzleCtrl.GetDropTailColor(bubbleInfo));
        }
        // Outside the null check, so a normal start also clears a tail that was kept.
        if (type == BubbleType.Normal)
            tailParticle.Get<TailParticleHandler>().Live()?.Clear();
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    public static string GetTailName(BubbleType type) => type switch
    {
        BubbleType.Lightning => "TailLightning",
        BubbleType.Fire => "TailBomb",
        BubbleType.Rainbow => "TailRainbow",
        BubbleType.MiniLightning => "TailLightningMini",
        _ => PlainTail,
    };

    public bool HasTail() => tailParticle != null;

    public ZelqResult StopTail()
    {
        GiveBack(ref tailParticle);
        return ZelqResult.Success;
    }

    /// <summary>For the way to the fire gauge.</summary>
    public ZelqResult StartDropTailEffect()
    {
        if (dropTailParticle != null)
            return ZelqResult.Success;
        var taken = PoolWrapper.GetItem<DropTailHandler>("DropTail", transform);
        if (taken.HasError())
            return taken;
        dropTailParticle = taken.Data;
        PlaceAnew(dropTailParticle.gameObject);
        Tween.Scale(dropTailParticle, 2, 0.5f);
        return dropTailParticle.Initialize(PuzzleCtrl.GetDropTailColor(bubbleInfo));
    }

    public ZelqResult ReleaseDropTail()
    {
        if (dropTailParticle != null)
        {
            // The half-second growth may still be running; unless it stops first, it would go on
            // scaling an object that is back in the pool.
            Tweens.Kill(dropTailParticle);
            PoolWrapper.Abandon(dropTailParticle.gameObject);
        }
        dropTailParticle = null;
        return ZelqResult.Success;
    }

    /// <summary>Off and on again, so that its particles begin at the bubble.</summary>
    [NonTryCatchable]
    static void PlaceAnew(GameObject tail)
    {
        tail.SetActive(false);
        tail.transform.LocalPosition = Behind;
        tail.transform.LocalScale = Vector3.One;
        tail.SetActive(true);
    }

    public ZelqResult PlaySmoke()
    {
        // Each puff is its own copy, so several can overlap, and it is destroyed once its longest
        // particles are done.
        var smoke = smokeParticle.gameObject.Copy(transform);
        smoke.transform.LocalPosition = new(0, 0, -5);
        smoke.SetActive(true);
        smoke.Get<Particles>()!.Play();
        Destroy(smoke, smokeParticle.LongestSeconds);
        return ZelqResult.Success;
    }
}
