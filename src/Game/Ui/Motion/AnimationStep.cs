namespace Orbolo;

public enum JoinMode
{
    /// <summary>After everything before it.</summary>
    Append = 0,

    /// <summary>Together with the step before it.</summary>
    Join = 1,
}

/// <summary>A step and what it moves.</summary>
/// <param name="Target">Null for the object of the animation itself.</param>
public sealed record AnimationStep(TweenStep? Step, Transform? Target = null, JoinMode Join = JoinMode.Append)
{
    public AnimationStep DeepClone() => this with { Step = Step?.Clone() };

    internal static List<AnimationStep?> CloneAll(IEnumerable<AnimationStep?> source) =>
        [.. source.Select(static entry => entry?.DeepClone())];
}

/// <summary>One kind of motion, as data.</summary>
public abstract class TweenStep
{
    public float duration = .3f;
    public float delay;

    /// <summary>How often it plays; 0 for once, -1 without end.</summary>
    public int loopCount;
    public LoopMode loopType = LoopMode.Restart;

    /// <summary>The motion, or one that is over when there is nothing to move.</summary>
    public abstract Tween Build(Transform? target);

    public virtual TweenStep Clone() => (TweenStep)MemberwiseClone();

    protected Tween ApplyCommon(Tween tween)
    {
        if (delay > 0)
            tween.Delay(delay);
        return loopCount == 0 ? tween : tween.Loops(loopCount, loopType);
    }
}
