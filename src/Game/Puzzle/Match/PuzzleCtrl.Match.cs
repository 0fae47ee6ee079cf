/*
 * Resolves a shot that landed: Match gathers the bubbles it hits, StartMatch sorts them by
 * effectTime and tells the caller how long to wait, and CoMatch pops them. Two lists carry the
 * state: nextMatchBubbles holds what is still to pop, matchBubbles what the routine has taken on.
 * Pop hands each bubble to MatchSpecialBubble, which may put further bubbles in the queue and sort
 * it again, or to MatchOtherBubble. The pop score of an area is booked in scoreInfo when the area
 * is found, before its bubbles pop.
 */
namespace Orbolo;

// What a shot that landed sets off.
partial class PuzzleCtrl
{
    /// <summary>A match of so many bubbles shakes the board.</summary>
    const int ShakingMatch = 11;

    /// <summary>The match of a turn.</summary>
    /// <param name="returnTime">Gets the seconds that the pops take.</param>
    public ZelqResult Match(Action<float> returnTime)
    {
        if (isRecyclerInsertTurn)
        {
            isRecyclerInsertTurn = false;
            return ApplyTurnEffects(isRecyclerInsert: true);
        }
        // Without a live shot the turn effects are skipped too, and returnTime is not called.
        if (moveShooter.Live() is not { } shot)
            return ZelqResult.Success;

        var movesBefore = remainCount;
        var nextMatchBubbles = new List<BubbleHandler>();
        var isMatchable = IsMatchable(shot);
        var area = isMatchable || IsMatchableWithoutColor(shot.bubbleInfo, shot) ? HitWith(shot, isMatchable, nextMatchBubbles) : [];
        AddNeighborBubblesToMatchList(shot, nextMatchBubbles, scoreInfo, isMatchable);
        foreach (var step in area)
        {
            foreach (var bubble in step)
            {
                // MatchOtherBubble plays a pop only for a bubble with a live hitBubble; without
                // one it just gives the view back.
                bubble.hitBubble = shot;
                nextMatchBubbles.Add(bubble);
            }
        }

        // With nothing to pop, returnTime is never called, so a caller can't rely on it.
        if (nextMatchBubbles.Count > 0)
            StartMatch(nextMatchBubbles, returnTime);
        else
            ZelqLogger.Log("Called User Match bubble_RedrawRemainBubbleCount");

        // AddMoveIfNeeded changes remainCount while bubbles pop, so this sees only what popped
        // before StartMatch returned. One Plus and two Minus give 2 - 2 - 2 = -2.
        if (remainCount != movesBefore)
        {
            ZelqLogger.Log("Called User Match bubble_CoAnimateRemainCount");
            AnimateRemainCount(remainCount - movesBefore);
        }
        return ApplyTurnEffects(isRecyclerInsert: false);
    }

    [NonTryCatchable]
    List<List<BubbleHandler>> HitWith(BubbleHandler shot, bool isMatchable, List<BubbleHandler> nextMatchBubbles)
    {
        var area = GetMatchArea(shot, shot.bubbleInfo.c, 0, isContainIceBubble: true, nextMatchBubbles, isFireball: false);
        AddMatchBubblesToScoreInfo(area);
        // A shot that merely reacts to touch, without a colour group, charges nothing.
        if (isMatchable)
            ChargeRecyclerByMatch(shot, area);
        if (shot.bubbleInfo.Kind == BubbleType.Fire)
        {
            var destroyed = GetBombDestroyedBubbles(area, shot);
            sessionBombDestroyCount += destroyed.Count;
            if (BlastMineManager.IsScoringActive)
                PlaySessionRestoreManager.Note(LevelNote.Blasted, destroyed.Count);
            ShowBlastMineCollectEffect(destroyed).Forget();
        }
        return area;
    }

    [NonTryCatchable]
    void StartMatch(List<BubbleHandler> nextMatchBubbles, Action<float> returnTime)
    {
        // Must come first: TimeBeforeLast compares neighbours in the list, and CoMatch takes from
        // its front.
        SortingByEffectTime(nextMatchBubbles);
        if (nextMatchBubbles.Count >= ShakingMatch && itemShooter == null)
            grid.Shaker.Live()?.TryShake(BoardShaker.ShakeType.Heavy, 0.3f);
        returnTime(TimeBeforeLast(nextMatchBubbles));
        ZelqLogger.Log("Called User Match bubble_CoMath_start");
        StartRoutine(CoMatch(nextMatchBubbles, soundIndex: 0, offsetTime: 0, matchBubbles: [], needForceDestroy: false));
    }

    /// <summary>When the last but one group pops: the next phase may begin while the last one still does.</summary>
    [NonTryCatchable]
    static float TimeBeforeLast(List<BubbleHandler> sorted)
    {
        // Walks back to the last change of time. Sorted times 0, 0.1, 0.1, 0.2 give 0.1; a single
        // group or an empty list gives 0.
        for (var i = sorted.Count - 1; i > 0; i--)
            if (sorted[i - 1].effectTime != sorted[i].effectTime)
                return sorted[i - 1].effectTime;
        return 0;
    }

    public ZelqResult SortingByEffectTime(List<BubbleHandler> nextMatchBubbles)
    {
        nextMatchBubbles.Sort(static (a, b) => a.effectTime.CompareTo(b.effectTime));
        return ZelqResult.Success;
    }

    /// <summary>Pops bubbles in one frame. The list is a queue: what a bubble sets off is added to it meanwhile.</summary>
    /// <param name="matchBubbles">Those that this routine has popped; none is popped twice.</param>
    public IEnumerator CoMatch(List<BubbleHandler> nextMatchBubbles, int soundIndex, float offsetTime, List<BubbleHandler> matchBubbles,
        bool needForceDestroy)
    {
        // Noted before the loop, which empties the list.
        var hasWaited = nextMatchBubbles.Count > 0 && offsetTime > 0;
        if (hasWaited)
            yield return YieldInstructionContainer.GetWaitForSeconds(offsetTime);

        var isBeamShown = false;
        while (nextMatchBubbles.Count > 0)
        {
            var bubble = nextMatchBubbles[0];
            // Taken out before Pop, which may add to the list and reorder it.
            nextMatchBubbles.RemoveAt(0);
            // Another routine may have taken it off the board before. Only a shot doesn't have to stand there.
            if (matchBubbles.Contains(bubble)
                || !ReferenceEquals(grid.Get(CellOf(bubble)), bubble) && !ReferenceEquals(bubble, moveShooter))
                continue;
            if (needForceDestroy)
                bubble.ForceDestroy = true;
            sessionMatchedBubbles++;
            // Must precede Pop: MatchSpecialBubble doesn't queue again what is in here, and
            // MatchOtherBubble takes a bubble out again if it withstands the hit.
            matchBubbles.Add(bubble);
            Pop(bubble, nextMatchBubbles, matchBubbles, soundIndex + 1, ref isBeamShown);
        }
        if (hasWaited)
            CreateAllCollectObjects();
        yield return null;
    }

    /// <param name="isBeamShown">Only one pop of a routine shows the beam's bonus.</param>
    ZelqResult Pop(BubbleHandler bubble, List<BubbleHandler> nextMatchBubbles, List<BubbleHandler> matchBubbles, int soundIndex,
        ref bool isBeamShown)
    {
        var x = bubble.bubbleInfo.x;
        var y = bubble.bubbleInfo.y;
        BubbleHandler? cover = null;
        if (bubble.state != BubbleState.Lightning)
        {
            // Fetched before MatchCover runs, as MatchOtherBubble still needs it to set off a
            // cover that strikes others.
            cover = grid.GetCover(x, y);
            if (!MatchCover(bubble, x, y))
                return ZelqResult.Success;
        }
        PlayNeighborBubblesLeavesAnimation(bubble);
        if (IsSpecialBubble(bubble.bubbleInfo.Kind))
            return MatchSpecialBubble(bubble, x, y, matchBubbles, nextMatchBubbles);

        var isHitBeam = !isBeamShown && bubble.hitBubble.Live() is { } hit && IsBeamBubble(hit.bubbleInfo.Kind);
        // Stays set for the rest of the routine through the ref parameter.
        isBeamShown |= isHitBeam;
        return MatchOtherBubble(bubble, matchBubbles, nextMatchBubbles, cover, soundIndex, isHitBeam);
    }
}
