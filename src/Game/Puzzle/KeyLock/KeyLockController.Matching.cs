namespace Orbolo;

// Keys and locks that were hit.
partial class KeyLockController
{
    const float CHASE_LOCK_SECOND = 1;
    const float MATCH_KEY_SECOND = 0.6f;
    const float ANIMATE_KEY_SCALE = 2;

    /// <param name="coverOnKey">What lay over a key that fell.</param>
    public ZelqResult AnimateMatchKey(PuzzleCtrl pc, BubbleHandler key, BubbleHandler? coverOnKey)
    {
        if (DebugWrapper.CheckAssert(key != null && key.animator != null,
            () => $"KeyLockController.AnimateMatchKey::invalid parameter:{key}/{key.Live()?.animator}"))
            return ZelqResult.Failure;

        var animator = key.animator;
        animator.Play("fly");
        CrashEffectManager.Instance.Play("KeyBubbleCrash", pc.effectContainer, key.transform.Position);
        if (GetLockBubble(pc, key.bubbleInfo.c).Live() is not { } lockBubble)
        {
            pc.StartRoutine(CoAnimateDestroyKey(pc, key, 0, coverOnKey));
            return ZelqResult.Success;
        }

        HapticHelper.TryPlayHaptic(HapticType.Light);
        DestroyKeyBubble(pc, key, coverOnKey);
        var scale = GetDirectionScale(key, lockBubble);
        Tweens.Kill(animator);
        animator.transform.LocalPosition -= new Vector3(0, 0, 50);
        animator.transform.LocalScale = scale;
        return AddMatched(key, 0, Tween.Scale(animator, scale * ANIMATE_KEY_SCALE, MATCH_KEY_SECOND).Ease(Ease.OutBounce));
    }

    /// <param name="tweener">Its effect starts when this has ended.</param>
    public ZelqResult AddMatched(BubbleHandler bubble, float delay, Tween? tweener)
    {
        bubble.state = BubbleState.Match;
        matched.Enqueue(new() { bubble = bubble, delay = delay, tweener = tweener, info = bubble.bubbleInfo });
        return ZelqResult.Success;
    }

    /// <summary>
    /// Starts the effects of all that wait, also of what they hit in turn. Answers how many seconds the board has to wait.
    /// </summary>
    [FailureValue(0f)]
    public float CheckMatched(PuzzleCtrl pc)
    {
        var delay = 0f;
        while (matched.TryDequeue(out var hit))
        {
            delay = hit.delay + (hit.tweener is { } tween ? tween.Duration - tween.Elapsed : 0);
            switch (hit.info.Kind)
            {
                case BubbleType.Key:
                    DestroyLockByGroup(pc, hit.bubble, delay);
                    break;
                case BubbleType.Lock:
                    DestroyChainByGroup(pc, hit.bubble, delay);
                    DestroyKeyByGroup(pc, hit.info.c, delay);
                    break;
            }
        }
        return delay;
    }

    public ZelqResult Reset()
    {
        matched.Clear();
        return ZelqResult.Success;
    }

    ZelqResult DestroyLockByGroup(PuzzleCtrl pc, BubbleHandler key, float delay)
    {
        if (GetLockBubble(pc, key.bubbleInfo.c).Live() is not { } lockBubble)
        {
            pc.StartRoutine(CoAnimateDestroyKey(pc, key, delay, coverOnKey: null));
            return ZelqResult.Success;
        }
        AddMatched(lockBubble, delay + CHASE_LOCK_SECOND, null);
        pc.StartRoutine(CoAnimateMoveKeyToLock(pc, key, lockBubble, delay));
        return ZelqResult.Success;
    }

    ZelqResult DestroyChainByGroup(PuzzleCtrl pc, BubbleHandler lockBubble, float delay)
    {
        foreach (var chain in lockToChainsMap.GetValueOrDefault(lockBubble) ?? [])
            if (chain.Live() is { state: BubbleState.Stay, bubbleInfo: { Kind: BubbleType.LockPlate } info }
                && ReferenceEquals(pc.grid.GetCover(info.x, info.y), chain))
                pc.StartRoutine(CoAnimateDestroyChain(pc, chain, delay));
        return ZelqResult.Success;
    }

    /// <summary>One other key of the lock's group goes with it.</summary>
    ZelqResult DestroyKeyByGroup(PuzzleCtrl pc, int group, float delay)
    {
        if (FindByColumn(pc.grid.Grid, BubbleType.Key, group).Live() is { } key)
            pc.StartRoutine(CoAnimateDestroyKey(pc, key, delay, coverOnKey: null));
        return ZelqResult.Success;
    }

    static BubbleHandler? GetLockBubble(PuzzleCtrl pc, int group) => FindByColumn(pc.grid.GridCover, BubbleType.Lock, group);

    /// <summary>The first one at rest; column by column from the left, and from the top in each.</summary>
    [NonTryCatchable]
    static BubbleHandler? FindByColumn(BubbleHandler?[,] layer, BubbleType type, int group)
    {
        // The array runs through its last index first, which is the line.
        foreach (var view in layer)
            if (view.Live() is { state: BubbleState.Stay, bubbleInfo: { } info } found && info.t == (int)type && info.c == group)
                return found;
        return null;
    }
}
