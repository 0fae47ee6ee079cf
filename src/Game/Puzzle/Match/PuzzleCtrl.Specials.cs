namespace Orbolo;

// Bubbles that reach others when they pop.
partial class PuzzleCtrl
{
    const float ShakeTime = 0.75f;

    /// <param name="matchBubbles">What the running match has popped.</param>
    /// <param name="nextMatchBubbles">What it will; the area is added.</param>
    public ZelqResult MatchSpecialBubble(BubbleHandler bubble, int x, int y, List<BubbleHandler> matchBubbles,
        List<BubbleHandler> nextMatchBubbles)
    {
        onPopBubble?.Invoke(GameMode, bubble.bubbleInfo.t, bubble.matchedColor);
        if (NeedRemoveSpecialBubble(bubble) || IsLightningBubbleOnBoard(bubble, x, y))
            grid.Destroy(x, y);

        // A beam scores itself only when nothing else is left to pop.
        var isScore = bubble.bubbleInfo.Kind != BubbleType.Beam || nextMatchBubbles.Count == 0;
        StartRoutine(bubble.CoAnimationSpecialMatch(bubble.effectTime, (x, y), isScore, effectContainer, ScoreAndAbandon, ShakeBoard));

        foreach (var step in GetMatchArea(bubble, -1, GetSpecialBubbleOffsetTime(bubble), isContainIceBubble: true,
            nextMatchBubbles, isFireball: false))
        {
            foreach (var reached in step)
            {
                if (ReferenceEquals(reached, bubble) || nextMatchBubbles.Contains(reached))
                    continue;
                if (matchBubbles.Contains(reached))
                {
                    // It withstood its hit of this match. Marked as one that pops it would fall off the top line.
                    reached.ForceDestroy = false;
                    reached.ComeToRest();
                    continue;
                }
                nextMatchBubbles.Add(reached);
                reached.hitBubble = bubble;
                AddPop(reached);
            }
        }
        return SortingByEffectTime(nextMatchBubbles);
    }

    [NonTryCatchable]
    bool ShakeBoard(BoardShaker.ShakeType type) => grid.Shaker.Live()?.TryShake(type, ShakeTime) == true;

    /// <summary>Balls that strike without taking a place on the board have none to leave.</summary>
    public static bool NeedRemoveSpecialBubble(BubbleHandler bubble) =>
        bubble.bubbleInfo.Kind is not (BubbleType.Lightning or BubbleType.Beam or BubbleType.MiniLightning);

    /// <summary>A shot that strikes another one leaves it there, to go off in its turn.</summary>
    public bool IsLightningBubbleOnBoard(BubbleHandler bubble, int x, int y) =>
        bubble.bubbleInfo.Kind == BubbleType.Lightning && ReferenceEquals(grid.Get(x, y), bubble);

    /// <summary>When the area of a bubble goes off.</summary>
    [FailureValue(0f)]
    public float GetSpecialBubbleOffsetTime(BubbleHandler? bubble)
    {
        if (DebugWrapper.CheckAssert(bubble != null, () => "PuzzleCtrl.GetSpecialBubbleOffsetTime::bubble is null"))
            return 0;
        var isBomb = bubble.bubbleInfo.Kind is BubbleType.MiniBomb or BubbleType.MagicBomb or BubbleType.Lava;
        return isBomb ? bubble.effectTime + 0.1f : bubble.effectTime;
    }

    /// <summary>Their pop sounds later than they are hit.</summary>
    public static bool IsDelayedBoosterType(BubbleType type) => type is BubbleType.Fire or BubbleType.Beam or BubbleType.MagicBomb;
}
