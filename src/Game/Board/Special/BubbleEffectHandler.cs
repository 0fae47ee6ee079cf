namespace Orbolo;

/// <summary>The base of pooled effects that go back by themselves.</summary>
public abstract class BubbleEffectHandler : Component
{
    public virtual ZelqResult Play() => StartAnimation(delayTime: 2, delayNextFrame: true, onComplete: null, where: "");

    protected ZelqResult StartAnimation(float delayTime, bool delayNextFrame, string where) => StartAnimation(delayTime, delayNextFrame, null, where);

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
        if (DebugWrapper.CheckAssert(!IsDestroyed, () => $"BubbleEffectHandler.CoStartAnimation : this is null : (where : {where})"))
            yield break;
        onComplete?.Invoke();
        PoolWrapper.Abandon(gameObject);
    }

    protected override void OnDisable() => StopAllRoutines();

    /// <summary>The effect on a bubble that is struck by one of this type; none for most.</summary>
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
