namespace Orbolo;

// Fairies: what was matched and carries them sends each to a bubble, which goes with all that it takes along. A colour
// splash paints instead.
partial class PuzzleCtrl
{
    /// <summary>Seconds by which the others let colour splashes go first.</summary>
    const float AfterSplash = 0.4f;

    /// <summary>From now on the fairies of this turn don't move with the board.</summary>
    public ZelqResult MoveFairyTransforms()
    {
        foreach (var bubble in dropPump.fairies.ToArray())
        {
            if (bubble.fairyHandler.Live() is not { } fairy)
                continue;
            fairy.transform.SetParent(transform);
            fairy.SetChildPos();
            bubble.state = BubbleState.FairyMatch;
        }
        return ZelqResult.Success;
    }

    /// <param name="dropBubble">Bubbles that are about to fall, which are no targets.</param>
    /// <param name="returnTime">Gets the seconds until all targets have popped.</param>
    public ZelqResult ActivateFairies(Dictionary<BubbleHandler, List<BubbleHandler>> dropBubble, Action<float> returnTime)
    {
        List<BubbleHandler> fairies = [.. dropPump.fairies.OrderBy(static fairy => IsColorSplash(fairy) ? 0 : 1)];
        var nextMatchBubbles = new List<List<BubbleHandler>>();
        var baseHighY = GetFairyTargetBaseHighY(fairies);
        var waitsForSplash = fairies.Count > 0 && IsColorSplash(fairies[0]);
        if (Define.IsShowFairyRate && Scene.IsInPlayScene)
            BubbleStrikeInfo.StartStrikeSequenceForDebug();

        var hasTarget = false;
        var time = 0f;
        var longestFlight = 0f;
        foreach (var fairy in fairies)
        {
            fairy.SetNewChild();
            var hits = new List<BubbleHandler>();
            var count = fairy.GetFairyCount();
            for (var i = 0; i < count; i++)
            {
                var candidates = grid.GetEnableFairyBubbles(dropBubble, baseHighY);
                RemoveTargetBubble(candidates, fairy);
                hasTarget |= candidates.Count > 0;
                if (AlreadyContainAll(nextMatchBubbles, candidates))
                    DestroyFairyBubbles(fairy, i);
                else if (CheckHitBubble(fairy, candidates, nextMatchBubbles, baseHighY).Live() is { } hit)
                {
                    Hit(hit, fairy, nextMatchBubbles, ref time);
                    hits.Add(hit);
                }
            }
            var offset = waitsForSplash && !IsColorSplash(fairy) ? AfterSplash : 0;
            longestFlight = Math.Max(longestFlight, MatchFairyBubble(hits, fairy, nextMatchBubbles, offset));
        }
        returnTime(hasTarget ? longestFlight + time : 0);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static bool IsColorSplash(BubbleHandler bubble) => bubble.bubbleInfo.Kind == BubbleType.ColorSplash;

    [NonTryCatchable]
    static bool IsSpark(BubbleHandler bubble) =>
        bubble.bubbleInfo.Kind is BubbleType.Spark or BubbleType.SparkBall || IsColorSparkBall(bubble.bubbleInfo.Kind);

    /// <summary>Marks a target and all that goes with it.</summary>
    void Hit(BubbleHandler hit, BubbleHandler fairy, List<List<BubbleHandler>> nextMatchBubbles, ref float time)
    {
        if (IsColorSplash(fairy))
        {
            ChangeColorWithColorSplash(hit, isChangeWithEffct: false);
            hit.state = BubbleState.Stay;
            return;
        }
        hit.state = BubbleState.FairyMatch;
        var hitColor = GetHitColor(hit, fairy);
        ReArrangeNextMatchBubbles(grid.GetCover(CellOf(hit)), hit, fairy, nextMatchBubbles, hitColor);
        hit.hitBubble = fairy;
        SetBubbleHitColor(hit, hitColor);
        hit.ForceDestroy = true;
        time = GetTimeCount(nextMatchBubbles, time);
    }
}
