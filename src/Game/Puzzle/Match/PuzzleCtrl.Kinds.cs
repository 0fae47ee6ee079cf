/*
 * Handles a hit on kinds that don't simply pop. A bubble that goes leaves the grid at once, while
 * its animation runs on through StartRoutine and ends in ScoreAndAbandon. One that stays is
 * animated through StartChange, or gets its new data directly by SetData. Whichever way it takes,
 * it must also leave scoreInfo.matchBubbles, either here or in the callback at the end of the
 * animation. MatchIceBubble and MatchDuoBubble tell their caller through isDestroy whether the
 * bubble still has to be destroyed.
 */
namespace Orbolo;

// Bubbles that survive a hit, change into others, or change their neighbours.
partial class PuzzleCtrl
{
    /// <summary>Lines in which colours are looked for that bubbles may take.</summary>
    const int PaintLines = 10;

    /// <summary>Each neighbour takes a colour of its own.</summary>
    public ZelqResult MatchPaintBubble(BubbleHandler bubble)
    {
        // Looked up once, so that the neighbours choose from the same list.
        var colors = grid.GetRemainColor(PaintLines);
        SoundWrapper.Play("paint");
        foreach (var point in NeighborCells.Around(bubble.bubbleInfo.x, bubble.bubbleInfo.y))
            if (grid.Get(point).Live() is { state: BubbleState.Stay } neighbor
                && IsChangeColorWithBubble(neighbor.bubbleInfo.Kind))
                StartChange(neighbor.CoChangePaintBubble(bubble.effectTime, colors, effectContainer));
        return ZelqResult.Success;
    }

    /// <summary>
    /// Wood goes with its last hit and otherwise loses one. The cell is freed at once, so the
    /// animation is given the coordinates and the view outlives its place on the grid.
    /// </summary>
    public ZelqResult MatchWoodBubble(BubbleHandler bubble, int remainCount)
    {
        var x = bubble.bubbleInfo.x;
        var y = bubble.bubbleInfo.y;
        if (IsLastHit(bubble, remainCount))
        {
            StartRoutine(bubble.CoAnimationWood(bubble.effectTime, (x, y), 1, true, effectContainer, ScoreAndAbandon));
            return grid.Destroy(x, y);
        }
        LoseHit(bubble, BubbleState.Wood);
        bubble.AnimationWoodCrash(effectContainer);
        return SoundWrapper.Play("wood", 0.04f);
    }

    /// <summary>
    /// Same course as wood, but the crash animation is also told how many hits remain.
    /// </summary>
    public ZelqResult MatchBulbBubble(BubbleHandler bubble, int remainCount)
    {
        var x = bubble.bubbleInfo.x;
        var y = bubble.bubbleInfo.y;
        if (IsLastHit(bubble, remainCount))
        {
            StartRoutine(bubble.CoAnimationBulb(bubble.effectTime, (x, y), 1, true, effectContainer, ScoreAndAbandon));
            return grid.Destroy(x, y);
        }
        LoseHit(bubble, BubbleState.Bulb);
        return bubble.AnimationBulbCrash(effectContainer, Math.Max(remainCount, 0));
    }

    /// <summary>After its last hit the pouch stays until its fairies have flown.</summary>
    public ZelqResult MatchLuckyPouchBubble(BubbleHandler bubble, int remainCount)
    {
        bubble.AnimationLuckyPouchCrash(effectContainer);
        if (!IsLastHit(bubble, remainCount))
        {
            // A pouch that survives shares the Wood state.
            LoseHit(bubble, BubbleState.Wood);
            return ZelqResult.Success;
        }
        bubble.state = BubbleState.LuckyPouchReady;
        // The queue is worked off later in the turn. Until then the pouch keeps its cell, so its
        // callback is ScoreAndKeep and the grid isn't touched.
        dropPump.fairies.Add(bubble);
        bubble.PlayAnimation("ready", true);
        StartChange(bubble.CoAnimationLuckyPouch(bubble.effectTime, CellOf(bubble), 1, true, effectContainer, ScoreAndKeep));
        return ZelqResult.Success;
    }

    /// <summary>
    /// hitsLeft is what remains after this hit: 0 is the last one, 1 survives. ForceDestroy ends it
    /// even with 3 left.
    /// </summary>
    [NonTryCatchable]
    static bool IsLastHit(BubbleHandler bubble, int hitsLeft) => hitsLeft < 1 || bubble.ForceDestroy;

    /// <summary>
    /// For these kinds bubbleInfo.c counts hits instead of naming a colour, so 3 becomes 2. The
    /// bubble is taken out of matchBubbles here because no score callback follows a hit that it
    /// survives.
    /// </summary>
    [NonTryCatchable]
    void LoseHit(BubbleHandler bubble, BubbleState state)
    {
        bubble.bubbleInfo.c--;
        scoreInfo.matchBubbles.Remove(bubble);
        bubble.SetData(bubble.bubbleInfo, state, isSuper: false, isShooter: false);
    }

    public ZelqResult MatchBalloonBubble(BubbleHandler bubble)
    {
        var cell = CellOf(bubble);
        StartRoutine(bubble.CoAnimationBalloon(bubble.effectTime, cell, 1, true, effectContainer, ScoreAndAbandon));
        return grid.Destroy(cell);
    }

    public ZelqResult MatchCloudBubble(BubbleHandler bubble)
    {
        var cell = CellOf(bubble);
        // A cloud has to be removed from the grid as a cloud and also from its cell.
        grid.RemoveCloud(bubble);
        grid.Destroy(cell);
        StartRoutine(bubble.CoAnimationCloud(bubble.effectTime, cell, 1, true, effectContainer, ScoreAndAbandon));
        return ZelqResult.Success;
    }

    public ZelqResult MatchBonusMoveBubble(BubbleHandler bubble)
    {
        var cell = CellOf(bubble);
        StartRoutine(bubble.CoAnimationBonusMove(bubble.effectTime, cell, 1, true, ScoreAndAbandon));
        return grid.Destroy(cell);
    }

    /// <summary>Only the ice breaks, unless the hit goes through it.</summary>
    public ZelqResult MatchIceBubble(BubbleHandler bubble, List<BubbleHandler> matchBubbles, out bool isDestroy)
    {
        // Stands for the early return below: a spark, ForceDestroy or a state outside the three
        // listed destroys the bubble together with its ice.
        isDestroy = true;
        scoreInfo.matchBubbles.Remove(bubble);
        if (bubble.hitBubble.Live() is { bubbleInfo.Kind: BubbleType.Spark } || bubble.ForceDestroy
            || bubble.state is not (BubbleState.Stay or BubbleState.Match or BubbleState.FairyMatch))
            return ZelqResult.Success;

        matchBubbles.Remove(bubble); // it may be hit once more in the same match
        SetIceBubble(bubble);
        isDestroy = false;
        return ZelqResult.Success;
    }

    ZelqResult SetIceBubble(BubbleHandler bubble)
    {
        // Only the kind changes. The colour in c is kept, so what comes out of the ice can be
        // matched by it.
        bubble.bubbleInfo.Kind = BubbleType.Normal;
        bubble.SetData(bubble.bubbleInfo, BubbleState.Ice, isSuper: false, isShooter: false);
        return bubble.AnimationIceCrash(effectContainer);
    }

    /// <summary>The chain breaks, the bubble stays.</summary>
    public ZelqResult MatchChainBubble(BubbleHandler bubble)
    {
        var cell = CellOf(bubble);
        // State and kind change before the animation starts, so whatever looks at the bubble
        // meanwhile finds a plain one at rest.
        bubble.state = BubbleState.Stay;
        bubble.bubbleInfo.Kind = BubbleType.Normal;
        StartChange(bubble.CoAnimationChain(bubble.effectTime, cell, 1, true, effectContainer, (freed, score) =>
        {
            // The score counts in either case. The view is reset only if its cell is still
            // occupied, as the board may have changed during the animation.
            ScoreAndKeep(freed, score);
            return grid.Get(cell) == null
                ? ZelqResult.Success
                : freed.SetData(freed.bubbleInfo, BubbleState.Stay, isSuper: false, isShooter: false);
        }));
        return ZelqResult.Success;
    }

    /// <summary>Paints what it splashes in one colour.</summary>
    public ZelqResult MatchWaterballoonBubble(BubbleHandler bubble, List<BubbleHandler> nextMatchBubbles)
    {
        var cell = CellOf(bubble);
        grid.Destroy(cell);
        StartRoutine(bubble.CoAnimationWaterBalloon(bubble.effectTime, cell, true, effectContainer, ScoreAndAbandon));
        // With no colour left on the board the balloon still bursts, but it paints nothing.
        if (grid.GetRemainColor(PaintLines).Count == 0)
            return ZelqResult.Success;

        // Chosen once, before the loop, so that the whole splash gets the same colour. If none can
        // be chosen, each bubble is given its own colour again.
        var hasColor = TrySelectValidatedChangeColor(out var color);
        foreach (var step in GetMatchArea(bubble, -1, bubble.effectTime + 0.1f, isContainIceBubble: true,
            nextMatchBubbles, isFireball: false))
        {
            foreach (var splashed in step)
            {
                // Other water balloons in the area are not painted.
                if (splashed.bubbleInfo.Kind != BubbleType.WaterBalloon)
                    splashed.ChangeWaterballoonBubble(hasColor ? color : splashed.bubbleInfo.c, effectContainer);
                // It is at rest again, or it would fall off the top line.
                if (!nextMatchBubbles.Contains(splashed))
                    splashed.ComeToRest();
            }
        }
        return ZelqResult.Success;
    }

    /// <summary>Whether a bubble of two colours was hit by one of them.</summary>
    public bool IsDuoMatch(BubbleHandler bubble, BubbleType type, int color) =>
        type == BubbleType.Normal && color >= 10 && !IsSpecialBubble(HitTypeOf(bubble));

    /// <summary>
    /// None stands for a bubble without a live hitter.
    /// </summary>
    [NonTryCatchable]
    static BubbleType HitTypeOf(BubbleHandler bubble) => bubble.hitBubble.Live()?.bubbleInfo.Kind ?? BubbleType.None;

    /// <summary>It loses the half that matched. The pop animation leaves it with the other one.</summary>
    public ZelqResult MatchDuoBubble(BubbleHandler bubble, BubbleType type, int soundIndex, out bool isDestroy)
    {
        // Stays true for a rainbow, a magic match or ForceDestroy, which take both halves at once.
        isDestroy = true;
        var hitType = HitTypeOf(bubble);
        if (hitType == BubbleType.Rainbow || bubble.state == BubbleState.MagicMatch || bubble.ForceDestroy)
            return ZelqResult.Success;

        bubble.state = BubbleState.Stay;
        // -1 means that no flood has noted a colour, so the hitter's colour decides. Whoever
        // leaves -1 here must have set hitBubble.
        if (bubble.matchedColor == -1)
            bubble.matchedColor = bubble.hitBubble!.bubbleInfo.c;
        StartChange(bubble.CoAnimationMatch(new(
            hitType, soundIndex, IsScore: true, bubble.matchedColor, Intensity: 1, effectContainer, MatchDuoBubbleFinished,
            bubble.effectTime, IsHitBeam: false, IsColorSplash: false, ShakeBoard: null)));
        // The half that goes is reported and collected now, although the bubble itself stays on
        // the board.
        onPopBubble?.Invoke(GameMode, (int)type, bubble.matchedColor);
        CollectEventOrange(bubble, bubble.matchedColor);
        isDestroy = false;
        return ZelqResult.Success;
    }
}
