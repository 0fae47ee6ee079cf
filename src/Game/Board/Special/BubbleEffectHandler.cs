namespace Orbolo;

/// <summary>An effect on a struck bubble that goes back to its pool by itself.</summary>
public abstract class BubbleEffectHandler : Component
{
    public virtual ZelqResult Play() => StartAnimation(2, delayNextFrame: true, null, "");

    protected ZelqResult StartAnimation(float delayTime, bool delayNextFrame, string where) =>
        StartAnimation(delayTime, delayNextFrame, null, where);

    /// <param name="where">Who asked, for the log.</param>
    protected ZelqResult StartAnimation(float delayTime, bool delayNextFrame, Action? onComplete, string where)
    {
        StartRoutine(CoStartAnimation(delayTime, delayNextFrame, onComplete, where));
        return ZelqResult.Success;
    }

    IEnumerator CoStartAnimation(float delayTime, bool delayNextFrame, Action? onComplete, string where)
    {
        yield return YieldInstructionContainer.GetWaitForSeconds(delayTime);
        if (delayNextFrame)
            yield return null;
        if (DebugWrapper.CheckAssert(this != null, () => $"BubbleEffectHandler.CoStartAnimation : this is null : (where : {where})"))
            yield break;
        onComplete?.Invoke();
        PoolWrapper.Abandon(gameObject);
    }

    /// <summary>What a bubble shows that is struck by one of this type; null for the usual pop.</summary>
    public static string? GetEffectTemplateName(BubbleType type) => type switch
    {
        BubbleType.Rainbow => "RainbowPang",
        BubbleType.Fog => "FoggyCrash",
        BubbleType.Spark or BubbleType.SparkBall => "SparkHit",
        BubbleType.Fireball => "FireballHit",
        BubbleType.Lava => "LavaBulletHitEffect",
        _ => null,
    };
}
