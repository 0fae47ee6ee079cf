namespace Orbolo;

/// <summary>Lets a booster's icon move while it is free or full.</summary>
public class PlayBoosterAnimation : Component
{
    const string IdleAnimationName = "idle";
    const string MoveAnimationName = "move";

    [Bound(Optional = true)] internal GameObject? itemUnlimit;
    [Bound(Optional = true)] internal GameObject? gaugeFullObj;

    Animator? animator;

    /// <summary>While it shows, the icon moves.</summary>
    GameObject? target;

    protected override void OnCreate()
    {
        animator = Get<Animator>();
        if (!DebugWrapper.CheckAssert(animator != null, static () => "Item.Awake::can not find Animator component"))
            animator.Enabled = false;
        target = Get<ComboProgress>() != null ? gaugeFullObj : itemUnlimit;
    }

    protected override void OnEnable()
    {
        if (target != null && target.ActiveSelf)
            PlayMove();
        else
            PlayIdle();
    }

    public ZelqResult PlayMove()
    {
        if (animator == null)
            return ZelqResult.Success;
        animator.Enabled = true;
        animator.Play(MoveAnimationName);
        return ZelqResult.Success;
    }

    /// <summary>Only after it moved once; before that the icon stays still.</summary>
    public ZelqResult PlayIdle()
    {
        if (animator != null && animator.Enabled && gameObject.ActiveInHierarchy)
            animator.Play(IdleAnimationName);
        return ZelqResult.Success;
    }
}
