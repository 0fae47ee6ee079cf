namespace Orbolo;

/// <summary>The view of an orb: it shoots a ball of light at each of its targets.</summary>
public class OrbHandler : Component
{
    static readonly int Hit = Animator.Hash("hit");
    static readonly int Off = Animator.Hash("off");

    [Bound(Optional = true)] internal Animator? animator;

    /// <summary>One for each target, in the same order.</summary>
    OrbPlayHandler?[]? orbPlayInstances;
    BubbleHandler[]? targets;
    bool isPlaying;

    /// <summary>Under it they fly.</summary>
    Transform? playParentTr;

    public bool IsPlaying => isPlaying;

    protected override void OnCreate()
    {
        if (animator == null)
            animator = Get<Animator>();
    }

    /// <summary>Its level was left while it shot: nothing arrives any more, and the next level's orb has to shoot.</summary>
    protected override void OnDisable()
    {
        foreach (var ball in orbPlayInstances ?? [])
            ball.Live()?.Cancel();
        targets = null;
        orbPlayInstances = null;
        isPlaying = false;
    }

    [NonTryCatchable]
    public int GetTargets() => targets?.Length ?? 0;

    /// <summary>Not while it shoots.</summary>
    public ZelqResult SetTargets(List<BubbleHandler> targetList)
    {
        if (!isPlaying)
            targets = [.. targetList];
        return ZelqResult.Success;
    }

    public ZelqResult SetPlayInstanceTr(Transform parentTr)
    {
        playParentTr = parentTr;
        return ZelqResult.Success;
    }

    public ZelqResult HitOrb()
    {
        SoundWrapper.Play("bubble_discoball");
        animator!.SetTrigger(Hit);
        return ZelqResult.Success;
    }

    public ZelqResult CreateChild(int count)
    {
        foreach (var ball in orbPlayInstances ?? [])
            ball.Live()?.OnHide();

        orbPlayInstances = new OrbPlayHandler?[count];
        for (var i = 0; i < count; i++)
        {
            var ball = PoolWrapper.GetItem<OrbPlayHandler>("OrbBall", transform.Parent).Data;
            ball.transform.LocalPosition = Vector3.Zero;
            ball.transform.SetParent(playParentTr);
            ball.transform.LocalScale = Vector3.One;
            ball.Hide();
            orbPlayInstances[i] = ball;
        }
        return ZelqResult.Success;
    }

    /// <param name="isTest">Leaves the balls where they are told to fly.</param>
    public ZelqResult OrbPlay(bool isTest)
    {
        if (isPlaying)
            return ZelqResult.Success;
        isPlaying = true;
        if (targets is not { Length: > 0 })
            return ZelqResult.Success;

        if (!isTest)
            playParentTr = Coordinate.PC.grid.transform;
        CreateChild(targets.Length);
        for (var i = 0; i < targets.Length; i++)
            if (targets[i].Live() is { state: BubbleState.OrbMatch, gameObject.ActiveInHierarchy: true } target)
                orbPlayInstances![i].Live()?.Play(target, 0.1f + 0.01f * i);
        return ZelqResult.Success;
    }

    /// <param name="force">Lets all balls arrive now.</param>
    public ZelqResult EndPlayOrb(bool force)
    {
        if (force && orbPlayInstances is not null)
        {
            foreach (var ball in orbPlayInstances)
                ball.Live()?.ForceComplete();
            return CleanupAfterProjectiles();
        }
        isPlaying = false;
        animator!.SetTrigger(Off);
        return ZelqResult.Success;
    }

    public ZelqResult CleanupAfterProjectiles()
    {
        animator!.SetTrigger(Off);
        foreach (var ball in orbPlayInstances ?? [])
            ball.Live()?.OnHide();
        targets = null;
        orbPlayInstances = null;
        isPlaying = false;
        return ZelqResult.Success;
    }
}
