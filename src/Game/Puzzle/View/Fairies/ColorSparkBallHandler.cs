/*
 * Shows the charge of a spark ball by its inner sparks, its idle state and a short flash. Init and
 * SetSparkCount both end in ApplySparkCount, which brings the three in line. The count runs from 1
 * to 3 and is turned into an index by taking one off, so 0 or 4 would fall outside the state
 * arrays.
 */
namespace Orbolo;

/// <summary>A coloured bubble that is charged with up to three sparks.</summary>
public class ColorSparkBallHandler() : SpecialFairyHandler("bubble_spark", "SparkPlay")
{
    const string ActiveParticleName = "ColorSparkBallActive";

    static readonly int[] IdleStates = [Animator.Hash("idle_1"), Animator.Hash("idle_2"), Animator.Hash("idle_3")];
    static readonly int[] HitStates = [Animator.Hash("hit_1"), Animator.Hash("hit_2"), Animator.Hash("hit_3")];

    /// <summary>One for each charge.</summary>
    [Bound] internal GameObject[] innerSparkObjs = [];

    public override ZelqResult Init(int count)
    {
        base.Init(count);
        ApplySparkCount(count);
        return ZelqResult.Success;
    }

    public ZelqResult SetSparkCount(int count)
    {
        fairyCount = count;
        // Sized anew together with fairyCount, because code that makes fairies counts up to the
        // one and writes into the other.
        fairyPlayInstances = new FairyPlayHandler?[count];
        ApplySparkCount(count);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    void ApplySparkCount(int count)
    {
        // A count of 2 lights the sparks 0 and 1, puts out the third and plays "idle_2".
        for (var i = 0; i < innerSparkObjs.Length; i++)
            innerSparkObjs[i].SetActive(i < count);
        PlayFairyAnim(IdleStates[count - 1]);
        PlayAssignParticle();
    }

    public ZelqResult PlayAssignParticle()
    {
        // ApplySparkCount ignores the answer, so without a flash the new charge still shows.
        var flash = PoolWrapper.GetItem<CommonEffectHandler>(ActiveParticleName, transform.Parent);
        if (flash.HasError())
            return flash;
        flash.Data.transform.LocalScale = Vector3.One;
        flash.Data.transform.LocalPosition = Vector3.Zero;
        flash.Data.gameObject.SetActive(true);
        return flash.Data.PlayAndAbandon(2);
    }

    public ZelqResult TriggerHit(int count)
    {
        anim.Live()?.SetTrigger(HitStates[count - 1]);
        return ZelqResult.Success;
    }
}
