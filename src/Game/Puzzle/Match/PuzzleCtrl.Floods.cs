/*
 * Collects the bubbles a hit reaches as a list of steps, so that a pop can spread outwards over
 * time. GetStepMatchBubble floods one colour; GetColorTypeStepMatchBubbles runs it for each colour
 * of its target and merges the floods step by step. While it matches, the two Handle methods write
 * state, matched colour and effect time into the bubbles, where the pop code reads them.
 */
namespace Orbolo;

// Groups of a colour, which pop step by step from where they were hit.
partial class PuzzleCtrl
{
    [FailureValue(Neutral.Empty)]
    public List<List<BubbleHandler>> GetStepMatchBubble(BubbleHandler bubble, int matchColor, float offsetTime, bool isContainIceBubble)
    {
        bubble.effectTime = offsetTime;
        // Under mud, or without a colour type, nothing spreads: the bubble comes back alone as a
        // single step.
        return !IsBlockerCover(grid.GetCover(bubble.bubbleInfo.x, bubble.bubbleInfo.y))
            && IsColorType(bubble.bubbleInfo.t, ignoreMirror: false)
            ? new ColorFlood(this, bubble, matchColor, offsetTime, isContainIceBubble).Run()
            : [[bubble]];
    }

    static bool IsBlockerCover(BubbleHandler? cover) => cover.Live() is { bubbleInfo.Kind: BubbleType.Mud };

    /// <summary>The group of a bubble that a rainbow reached: of both its colours, if it has two.</summary>
    /// <param name="isMatch">False to look only; no bubble changes then.</param>
    [FailureValue(Neutral.Empty)]
    public List<List<BubbleHandler>> GetColorTypeStepMatchBubbles(bool isMatch, BubbleHandler targetBubble,
        BubbleHandler? hitBubble, float offsetTime)
    {
        var isRainbow = hitBubble.Live() is { bubbleInfo.Kind: BubbleType.Rainbow };
        var target = targetBubble.bubbleInfo.c;
        var all = new HashSet<BubbleHandler>();
        var result = new List<List<BubbleHandler>>();
        foreach (var color in target < 10 ? [target] : new[] { DuoColor.Second(target), DuoColor.First(target) })
        {
            var flood = GetStepMatchBubble(targetBubble, color, offsetTime, isMatch);
            for (var i = 0; i < flood.Count; i++)
            {
                // Step i of both floods shares one list, so floods of 2 and 4 steps give 4. A step
                // can stay empty if the first flood had its bubbles already; its index must
                // remain, because the time is worked out from it.
                if (i >= result.Count)
                    result.Add([]);
                foreach (var bubble in flood[i])
                {
                    if (!all.Add(bubble))
                    {
                        HandleAlreadyContained(bubble, color, isMatch);
                        continue;
                    }
                    result[i].Add(bubble);
                    HandleNotContains(bubble, hitBubble, color, matchAniTime * i + offsetTime, isRainbow, isMatch);
                }
            }
        }
        return result;
    }

    ZelqResult HandleNotContains(BubbleHandler bubble, BubbleHandler? hitBubble, int color, float offsetTime, bool isRainbow, bool isMatch)
    {
        if (!isMatch || BubbleGrid.IsReadyBubbleBeforeActive(bubble))
            return ZelqResult.Success;
        if (isRainbow)
            bubble.hitBubble = hitBubble;
        bubble.effectTime = offsetTime;
        // One matching colour leaves a duo at Stay with that colour noted. If the second flood
        // meets it again, HandleAlreadyContained raises it to Match, and both halves count.
        if (bubble.bubbleInfo.c < 10 || HasColor(bubble, color))
        {
            bubble.state = BubbleState.Stay;
            bubble.matchedColor = color;
        }
        return ZelqResult.Success;
    }

    /// <summary>Both colours of a bubble matched.</summary>
    ZelqResult HandleAlreadyContained(BubbleHandler bubble, int color, bool isMatch)
    {
        if (isMatch && bubble.bubbleInfo.c > 9 && HasColor(bubble, color))
        {
            bubble.state = BubbleState.Match;
            bubble.matchedColor = color;
        }
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static bool HasColor(BubbleHandler duo, int color) => DuoColor.Has(duo.bubbleInfo.c, color);
}
