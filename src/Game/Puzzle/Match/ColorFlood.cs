namespace Orbolo;

/// <summary>Spreads a colour match from a bubble to its neighbours, and from each of those that match on to theirs.</summary>
/// <param name="isContainIceBubble">Ice beside the group joins it, but leads no further.</param>
sealed class ColorFlood(PuzzleCtrl puzzle, BubbleHandler start, int matchColor, float offsetTime, bool isContainIceBubble)
{
    readonly HashSet<BubbleHandler> visited = [start];
    readonly List<List<BubbleHandler>> steps = [[start]];

    /// <summary>The bubbles by their distance from the start, whose neighbours still count as 0.</summary>
    public List<List<BubbleHandler>> Run()
    {
        List<BubbleHandler> frontier = [start];
        for (var step = 0; frontier.Count > 0; step++)
        {
            var next = new List<BubbleHandler>();
            foreach (var bubble in frontier)
                SetStepMatchTargetBubbles(bubble, step, next);
            frontier = next;
        }
        return steps;
    }

    ZelqResult SetStepMatchTargetBubbles(BubbleHandler from, int step, List<BubbleHandler> next)
    {
        foreach (var bubble in puzzle.grid.GetNeighborBubbles(from))
        {
            if (visited.Contains(bubble) || !puzzle.IsOpenToColor((bubble.bubbleInfo.x, bubble.bubbleInfo.y)))
                continue;
            var goesOn = GoesOn(bubble);
            if (!goesOn && !(isContainIceBubble && bubble.bubbleInfo.Kind == BubbleType.Ice))
                continue;

            if (goesOn)
                next.Add(bubble);
            else
                bubble.bubbleInfo.c = start.bubbleInfo.c;
            if (step >= steps.Count)
                steps.Add([]);
            steps[step].Add(bubble);
            visited.Add(bubble);
            bubble.effectTime = puzzle.matchAniTime * step + offsetTime;
        }
        return ZelqResult.Success;
    }

    bool GoesOn(BubbleHandler bubble)
    {
        var type = bubble.bubbleInfo.Kind;
        return PuzzleCtrl.IsColorType((int)type, ignoreMirror: false) && puzzle.IsMatchTarget(bubble, matchColor)
            && (PuzzleCtrl.IsDestroyType(type) || type == BubbleType.GhostDisable && puzzle.IsShooterRainbowBubble());
    }
}
