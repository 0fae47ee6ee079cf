/*
 * Works out which bubbles pop along with one that a fairy hits, and marks them. Hit first asks
 * GetHitColor, then lets ReArrangeNextMatchBubbles add steps to nextMatchBubbles, and at last gets
 * the popping time from GetTimeCount. That list is shared by all fairies of the turn: target
 * choice reads it to see what is taken, and CoMatchFairyBubble pops it step by step.
 */
namespace Orbolo;

// What goes with the bubble that a fairy hits.
partial class PuzzleCtrl
{
    /// <summary>The colour that the hit counts as. Two colours count as one only for sparks.</summary>
    [FailureValue(0)]
    public int GetHitColor(BubbleHandler hitBubble, BubbleHandler fairyBubble)
    {
        if (IsDuo(hitBubble))
        {
            // Asking for the colour also writes it to the duo. A fairy that is no spark leaves -1
            // there, while the caller gets 0.
            hitBubble.matchedColor = IsSpark(fairyBubble) ? DuoColor.First(hitBubble.bubbleInfo.c) : -1;
            return Math.Max(hitBubble.matchedColor, 0);
        }
        if (hitBubble.bubbleInfo.Kind != BubbleType.Mirror)
            return hitBubble.bubbleInfo.c;
        if (IsColorSparkBall(fairyBubble.bubbleInfo.Kind))
            return fairyBubble.bubbleInfo.c;
        // A mirror takes the colour of the bubble in flight, else of the one in the launcher, and
        // falls back on its own if neither is live.
        return (moveShooter.Live() ?? shooter).Live()?.bubbleInfo.c ?? hitBubble.bubbleInfo.c;
    }

    /// <summary>
    /// Hit calls this after the area is built, so for a duo it replaces what GetHitColor stored.
    /// Other bubbles keep their matchedColor.
    /// </summary>
    public ZelqResult SetBubbleHitColor(BubbleHandler bubble, int hitColor)
    {
        if (IsDuo(bubble))
            bubble.matchedColor = hitColor;
        return ZelqResult.Success;
    }

    /// <summary>Adds the hit and what it takes along, by the kind of fairy. Mud lets nothing through.</summary>
    public List<List<BubbleHandler>> ReArrangeNextMatchBubbles(
        BubbleHandler? cover, BubbleHandler hitBubble, BubbleHandler fairyBubble, List<List<BubbleHandler>> nextMatchBubbles, int hitColor)
    {
        // Tested before the kind of fairy, so under mud even a spark or a fireball takes just the
        // hit bubble.
        if (cover.Live() is { bubbleInfo.Kind: BubbleType.Mud })
            return AddNextBubblesTemp(hitBubble, nextMatchBubbles);
        if (IsSpark(fairyBubble))
            return AddNextMatchBubbles(hitBubble, nextMatchBubbles, hitColor, isContainIceBubble: true, isFireball: false, fairyBubble);
        switch (fairyBubble.bubbleInfo.Kind)
        {
            case BubbleType.Fireball:
                return AddNextMatchBubbles(hitBubble, nextMatchBubbles, hitColor, isContainIceBubble: false, isFireball: true, fairyBubble);
            case BubbleType.LuckyPouch:
                MatchLuckyPouchBullet(hitBubble, hitColor, fairyBubble, nextMatchBubbles);
                break;
        }
        // Kinds not named above add nothing, not even the hit. Colour splashes don't get here, as
        // Hit returns before.
        return nextMatchBubbles;
    }

    /// <summary>
    /// Changes the list it is given and returns that same list, so callers may ignore the answer.
    /// </summary>
    public List<List<BubbleHandler>> AddNextBubblesTemp(BubbleHandler bubble, List<List<BubbleHandler>> nextMatchBubbles)
    {
        nextMatchBubbles.Add([bubble]);
        return nextMatchBubbles;
    }

    public List<List<BubbleHandler>> AddNextMatchBubbles(
        BubbleHandler hitBubble, List<List<BubbleHandler>> nextMatchBubbles, int hitColor, bool isContainIceBubble, bool isFireball,
        BubbleHandler fairyBubble)
    {
        // Such a bubble has no area of one colour to spread through, so it goes alone.
        if (IsMatchableWithoutColor(hitBubble.bubbleInfo, fairyBubble))
            return AddNextBubblesTemp(hitBubble, nextMatchBubbles);

        var area = GetMatchArea(hitBubble, hitColor, 0, isContainIceBubble, [], isFireball);
        foreach (var step in area)
        {
            foreach (var bubble in step)
            {
                // The test looks at the hit, not at the bubble in the loop: a duo passes its
                // chosen colour on to the whole area.
                if (IsDuo(hitBubble))
                    bubble.matchedColor = hitColor;
                bubble.state = BubbleState.FairyMatch;
                // A fireball counts as the hitter of the whole area. With a spark the others name
                // the hit bubble as theirs, and Hit sets the fairy on that one afterwards.
                if (isFireball)
                    bubble.hitBubble = fairyBubble;
                else if (bubble != hitBubble)
                    bubble.hitBubble = hitBubble;
            }
        }
        nextMatchBubbles.AddRange(area);
        return nextMatchBubbles;
    }

    /// <summary>It takes the settled bubbles around the hit along, whatever they are.</summary>
    public ZelqResult MatchLuckyPouchBullet(BubbleHandler hitBubble, int hitColor, BubbleHandler fairyBubble,
        List<List<BubbleHandler>> nextMatchBubbles)
    {
        var step = new List<BubbleHandler> { hitBubble };
        foreach (var neighbor in grid.GetNeighborBubbles(hitBubble))
        {
            // Bubbles already marked, say by an earlier fairy, are not Stay and so aren't taken
            // twice.
            if (neighbor.state != BubbleState.Stay)
                continue;
            if (IsDuo(hitBubble))
                neighbor.matchedColor = hitColor;
            neighbor.hitBubble = fairyBubble;
            neighbor.state = BubbleState.FairyMatch;
            // Lets MatchCover open even a lock. For the hit itself, Hit sets this.
            neighbor.ForceDestroy = true;
            step.Add(neighbor);
        }
        nextMatchBubbles.Add(step);
        return ZelqResult.Success;
    }

    /// <summary>How many bubbles wait to pop, and when the last one does.</summary>
    public (int Count, float Time) GetTimeList(List<List<BubbleHandler>> nextMatchBubbles)
    {
        var count = 0;
        var latest = 0f;
        foreach (var step in nextMatchBubbles)
        {
            count += step.Count;
            foreach (var bubble in step)
                latest = Math.Max(latest, bubble.effectTime);
        }
        return (count, latest);
    }

    [FailureValue(Member = nameof(time))]
    public float GetTimeCount(List<List<BubbleHandler>> nextMatchBubbles, float time)
    {
        var (count, latest) = GetTimeList(nextMatchBubbles);
        // A lone bubble doesn't lengthen the wait. From a time of 0.3, two bubbles at 0.2 and 0.5
        // give 0.5, but a single one at 0.5 leaves 0.3.
        return count >= 2 ? Math.Max(time, latest) : time;
    }
}
