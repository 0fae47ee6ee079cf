/*
 * Handles the neighbours of a shot that has just landed. AddNeighborBubblesToMatchList goes
 * through them by priority, adds those that react to mere touch to the next matches and, if the
 * shot made no group, lets ProcessSpecialBubbleEffects decide whether one destroys it. The shot's
 * state is the lock: once it is no longer Stay, later neighbours can't destroy it again. The
 * routines at the end take the shot off the grid at once and let its view finish afterwards.
 * Leaves are stripped here as well, for a landing and for a pop.
 */
namespace Orbolo;

// What the bubbles beside a shot that landed do: react to the touch, or destroy it.
partial class PuzzleCtrl
{
    /// <summary>Bombs beside the shot go off before all else.</summary>
    const float BeforeAll = -0.1f;

    /// <param name="isMatchable">The shot made a group of its colour, so nothing can destroy it.</param>
    public ZelqResult AddNeighborBubblesToMatchList(BubbleHandler moveShooter, List<BubbleHandler> nextMatchBubbles,
        ScoreInfo scoreInfo, bool isMatchable)
    {
        // The order matters, because the first neighbour able to destroy the shot decides how it
        // goes. Sorting also buffers the neighbours, so changes to the grid within the loop don't
        // disturb it.
        foreach (var neighbor in grid.GetNeighborBubbles(moveShooter).OrderBy(static bubble => bubble.GetMatchPriority()))
        {
            var x = neighbor.bubbleInfo.x;
            var y = neighbor.bubbleInfo.y;
            var cover = grid.GetCover(x, y);
            // A cover that can't be destroyed shields its bubble from the touch and the shot from
            // the bubble.
            if (cover != null && !IsDestroyType(cover.bubbleInfo.Kind))
                continue;
            if (cover != null && cover.bubbleInfo.Kind == BubbleType.Leaves)
                StripLeaves(cover, 0);
            if (IsMatchableWithoutColor(neighbor.bubbleInfo, moveShooter))
                Touch(neighbor, cover, moveShooter, nextMatchBubbles, scoreInfo);
            // A touched neighbour can still destroy the shot, as the two checks are independent.
            if (!isMatchable)
                ProcessSpecialBubbleEffects(neighbor, moveShooter);
        }
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static void Touch(BubbleHandler neighbor, BubbleHandler? cover, BubbleHandler shot, List<BubbleHandler> nextMatchBubbles,
        ScoreInfo scoreInfo)
    {
        if (neighbor.bubbleInfo.Kind is BubbleType.MiniBomb or BubbleType.MagicBomb or BubbleType.Lava)
            neighbor.effectTime = BeforeAll;
        nextMatchBubbles.Add(neighbor);
        neighbor.hitBubble = shot;
        // The order of the tests counts. Under mud with c at 1 the neighbour isn't added to
        // matchBubbles at all, and one that is already in there earns no second pop score.
        if (cover.Live() is { bubbleInfo: { Kind: BubbleType.Mud, c: 1 } } || !scoreInfo.matchBubbles.Add(neighbor)
            || !neighbor.CanAddPopScore())
            return;
        scoreInfo.popScore += neighbor.GetPopScore();
        scoreInfo.popComboPositions.Add(neighbor.transform.Position);
    }

    /// <summary>
    /// Lets one neighbour destroy the shot. The first one that does changes the shot's state, and the others leave it alone.
    /// </summary>
    public ZelqResult ProcessSpecialBubbleEffects(BubbleHandler bubble, BubbleHandler? moveShooter)
    {
        // Stops when there is no shot or when an earlier neighbour has already dealt with it.
        if (moveShooter.Live() is not { state: BubbleState.Stay } shot)
            return ZelqResult.Success;

        var type = bubble.bubbleInfo.Kind;
        if (IsSpikeBubble(type))
        {
            // The state changes before the routine starts, so that no other neighbour claims the
            // shot.
            shot.state = BubbleState.Spike;
            StartRoutine(CoSpikeBubble(bubble));
        }
        else if (IsLifeBubble(type) || (type == BubbleType.Jar ? bubble.bubbleInfo.c == shot.bubbleInfo.c : IsUnderHat(bubble)))
        {
            // A spark ball isn't broken but set off, and keeps its sparks for the drop phase.
            if (IsColorSparkBall(shot.bubbleInfo.Kind))
                return OnMatchColorSparkBall(shot);
            shot.state = BubbleState.Spike;
            StartRoutine(CoDestroyMoveBubble());
        }
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    bool IsUnderHat(BubbleHandler bubble) =>
        grid.GetCover(bubble.bubbleInfo.x, bubble.bubbleInfo.y).Live() is { bubbleInfo.Kind: BubbleType.MysteryHat };

    /// <summary>The shot flies into a black hole.</summary>
    public IEnumerator CoSpikeBubble(BubbleHandler spikeBubble)
    {
        // Reads the field, while the callers work on a parameter of the same name, so both must be
        // the same bubble.
        var shot = moveShooter!;
        grid.Destroy(shot.bubbleInfo.x, shot.bubbleInfo.y);
        Tween.Move(shot, spikeBubble.transform.Position - Vector3.UnitZ, 0.3f);
        Tween.Scale(shot, 0.5f, 0.3f);
        shot.StartTail(BubbleType.Normal);
        // As long as the two tweens, so the view reaches the hole before the pool takes it.
        yield return YieldInstructionContainer.GetWaitForSeconds(0.3f);
        BubblePoolManager.Instance.Abandon(shot);
    }

    /// <summary>The shot breaks.</summary>
    public IEnumerator CoDestroyMoveBubble()
    {
        var shot = moveShooter!;
        grid.Destroy(shot.bubbleInfo.x, shot.bubbleInfo.y);
        // Breaks without a score, since the player gains nothing from a lost shot.
        yield return shot.CoAnimationMatch(new(
            HitType: shot.bubbleInfo.Kind, SoundIndex: 1, IsScore: false, MatchColor: shot.bubbleInfo.c, Intensity: 1,
            effectContainer, SimpleAbandon, OffsetTime: 0, IsHitBeam: false, IsColorSplash: false, ShakeBoard: null));
    }

    /// <summary>Its sparks fly when the fairies do.</summary>
    public ZelqResult OnMatchColorSparkBall(BubbleHandler bubble)
    {
        // The number of sparks comes from the type: ColorSparkBall1 gives 1, and a type two values
        // higher gives 3.
        var sparks = bubble.bubbleInfo.t - (int)BubbleType.ColorSparkBall1 + 1;
        for (var i = 0; i < sparks; i++)
            CollectSparkBubble(bubble);
        if (bubble.fairyHandler.Live() is ColorSparkBallHandler view)
            view.TriggerHit(sparks);
        bubble.state = BubbleState.SparkReady;
        dropPump.fairies.Add(bubble);
        StartChange(bubble.CoAnimationSparkBall(bubble.effectTime, 1, true, effectContainer, ScoreAndKeep));
        return ZelqResult.Success;
    }

    /// <summary>Leaves around a bubble that pops fall just before it does.</summary>
    public ZelqResult PlayNeighborBubblesLeavesAnimation(BubbleHandler bubble)
    {
        // A bubble that pops at 0.5 seconds drops the leaves around it at 0.4.
        foreach (var neighbor in grid.GetNeighborBubbles(bubble))
            if (grid.GetCover(neighbor.bubbleInfo.x, neighbor.bubbleInfo.y).Live() is { bubbleInfo.Kind: BubbleType.Leaves } leaves)
                StripLeaves(leaves, bubble.effectTime - 0.1f);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    void StripLeaves(BubbleHandler leaves, float delay)
    {
        // The cover leaves the grid at once and only its animation waits, so a second hit doesn't
        // find it again.
        grid.DestroyCover(leaves.bubbleInfo.x, leaves.bubbleInfo.y);
        StartRoutine(leaves.CoAnimationLeaves(delay, 1, effectContainer, static (cover, _) => BubblePoolManager.Instance.Abandon(cover)));
    }
}
