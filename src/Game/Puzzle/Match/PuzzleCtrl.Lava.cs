/*
 * Lets each lava bubble that is visible, attached and not blocked by a cover drip on what lies
 * below. ActivateLavaBubbles finds the hits of one lava after the other, and SetHitBubbleArea
 * turns them into steps of bubbles marked LavaPop. The steps of all lavas gather in one list,
 * which MatchLavaTargetBubble pops together once the drops have arrived. The time that this takes
 * is reported through returnTime, with 0 if no lava was active.
 */
namespace Orbolo;

// Lava drips on what is below it, and destroys it.
partial class PuzzleCtrl
{
    public ZelqResult ActivateLavaBubbles(Action<float> returnTime)
    {
        var lavaBubbles = grid.GetLavaBubbles();
        if (lavaBubbles.Count == 0)
        {
            returnTime(0);
            return ZelqResult.Success;
        }

        // Taken once, before anything is hit. Bubbles in it neither drip nor get hit.
        var unlinkBubbles = grid.GetUnLinkBubble(parkingStateInfo.destPoint.Y);
        var nextMatchBubbles = new List<List<BubbleHandler>>();
        var longest = 0f;
        var activated = 0;
        foreach (var lava in lavaBubbles)
        {
            if (lava.bubbleInfo.y < grid.GetLowYInScreen() || unlinkBubbles.Contains(lava) || !CanActivateLavaWithCover(lava))
                continue;
            activated++;
            var hitList = GetHitList(lava, unlinkBubbles);
            // The search ends at the first occupied line and falling bubbles are filtered out
            // afterwards, so a falling bubble shields what is below it. Such a lava still counts
            // as active.
            if (hitList.Count == 0)
            {
                StartRoutine(lava.CoChangeLavaBubble(2, true));
                continue;
            }
            SetHitBubbleArea(hitList, lava, nextMatchBubbles);
            // The list holds the steps of the earlier lavas too, so the time covers what has been
            // gathered so far.
            var (count, time) = GetTimeList(nextMatchBubbles);
            if (count >= 2)
                longest = Math.Max(longest, time);
            StartRoutine(lava.CoChangeLavaBubble(hitList[0].bubbleInfo.y - lava.bubbleInfo.y, false));
        }

        if (activated > 0)
            MatchLavaTargetBubble(nextMatchBubbles, BubbleHandler.LavaPreDelay);
        // Even if nothing was hit, the phase lasts as long as the drip animation's two delays.
        returnTime(activated > 0 ? Math.Max(longest, BubbleHandler.LavaPreDelay + BubbleHandler.LavaPostDelay) : 0);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Shares its list of covers with the aiming guide, so a cover added there stops lava as well.
    /// </summary>
    public bool CanActivateLavaWithCover(BubbleHandler candle) => HasGuideDisplayableCover(candle.bubbleInfo.x, candle.bubbleInfo.y);

    /// <summary>What a drop that falls straight down meets first: one bubble, or two side by side.</summary>
    [FailureValue(Neutral.Empty)]
    public List<BubbleHandler> GetLavaMatchArea(Data.Rizuzi lava)
    {
        var found = new List<BubbleHandler>();
        var x = lava.x;
        var y = lava.y;
        var beside = (y & 1) != 0 ? x + 1 : x - 1;
        for (var line = y + 1; line <= grid.GetHighY() && found.Count == 0; line++)
        {
            AddBubbleIfExists(found, x, line);
            if ((line - y & 1) != 0)
                AddBubbleIfExists(found, beside, line);
        }
        return found;
    }

    ZelqResult AddBubbleIfExists(List<BubbleHandler> bubbles, int x, int y)
    {
        if (grid.Get(x, y).Live() is { } bubble)
            bubbles.Add(bubble);
        return ZelqResult.Success;
    }

    /// <summary>Without those that are about to fall.</summary>
    [FailureValue(Neutral.Empty)]
    public List<BubbleHandler> GetHitList(BubbleHandler lava, List<BubbleHandler> unlinkBubbles) =>
        GetLavaMatchArea(lava.bubbleInfo).FindAll(bubble => !unlinkBubbles.Contains(bubble));

    public ZelqResult SetHitBubbleArea(List<BubbleHandler> hitList, BubbleHandler lava, List<List<BubbleHandler>> nextMatchBubbles)
    {
        foreach (var hit in hitList)
        {
            var hitColor = hit.bubbleInfo.c;
            // A mirror takes the colour of the bubble being shot, or else of the one in the
            // shooter, and keeps its own if there is neither.
            if (hit.bubbleInfo.Kind == BubbleType.Mirror)
                hitColor = (moveShooter.Live() ?? shooter).Live()?.bubbleInfo.c ?? hitColor;
            else if (IsDuo(hit))
            {
                hit.matchedColor = -1;
                hitColor = 0;
            }

            // Mud, or a kind that needs no colour, is hit alone as a step of its own. Otherwise
            // the whole group of the colour goes.
            if (IsBlockerCover(grid.GetCover(CellOf(hit))) || IsMatchableWithoutColor(hit.bubbleInfo, lava))
                SetTempNextMatchBubbles(hit, lava, nextMatchBubbles);
            else
                nextMatchBubbles.AddRange(GetTempListMatchColor(hit, lava, hitColor));
        }
        return ZelqResult.Success;
    }

    /// <summary>
    /// The kind has to be checked as well, since c can hold a hit count for other kinds.
    /// </summary>
    [NonTryCatchable]
    static bool IsDuo(BubbleHandler bubble) => bubble.bubbleInfo is { Kind: BubbleType.Normal, c: >= 10 };

    ZelqResult SetTempNextMatchBubbles(BubbleHandler hitBubble, BubbleHandler lava, List<List<BubbleHandler>> nextMatchBubbles)
    {
        hitBubble.hitBubble = lava;
        hitBubble.state = BubbleState.LavaPop;
        nextMatchBubbles.Add([hitBubble]);
        return ZelqResult.Success;
    }

    [FailureValue(Neutral.Empty)]
    List<List<BubbleHandler>> GetTempListMatchColor(BubbleHandler hitBubble, BubbleHandler lava, int hitColor)
    {
        var area = GetMatchArea(hitBubble, hitColor, 0, isContainIceBubble: false, [], isFireball: true);
        foreach (var step in area)
        {
            foreach (var bubble in step)
            {
                if (IsDuo(bubble))
                    bubble.matchedColor = hitColor;
                // The group is marked as hit by the lava, not by the shot, before the match
                // starts.
                bubble.hitBubble = lava;
                bubble.state = BubbleState.LavaPop;
            }
        }
        return area;
    }

    /// <param name="offsetTime">Until the drops arrive.</param>
    public ZelqResult MatchLavaTargetBubble(List<List<BubbleHandler>> nextMatchBubbles, float offsetTime)
    {
        if (nextMatchBubbles.Count == 0)
            return ZelqResult.Success;
        // Once for all drops together. It isn't awaited, so the matches below start without delay.
        ShakeHand(offsetTime).Forget();
        foreach (var step in nextMatchBubbles)
            StartRoutine(CoMatch(step, 0, offsetTime, [], needForceDestroy: true));
        return ZelqResult.Success;
    }

    async Task<ZelqResult> ShakeHand(float offsetTime)
    {
        await Wait.Seconds(offsetTime, Alive);
        HapticHelper.TryPlayHaptic(HapticType.Light);
        return ZelqResult.Success;
    }
}
