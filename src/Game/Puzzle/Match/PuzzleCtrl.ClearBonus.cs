/*
 * Runs the end of a won level. CoClearAnimation drops what is left on the board, then launches the
 * pending recycler bonuses and after them one bubble for each remaining move, at intervals of
 * ClearBubbleInterval. StartClearBubble scores each by its place in the row, and CoClearRoutine
 * keeps the running animations with their scores. The last bubble calls EndGame when its animation
 * completes, and if none was marked as last, CoClearAnimation calls it directly.
 */
namespace Orbolo;

// The bonus of a cleared level: what is left falls, and each move left becomes a bubble that scores.
partial class PuzzleCtrl
{
    const float ClearBubbleInterval = 0.1f;

    public ZelqResult EndGame()
    {
        // The end can be reached by more than one way, and only the first call starts the routine.
        if (isEndGameAlreadyCalled)
            return ZelqResult.Success;
        isEndGameAlreadyCalled = true;
        StartRoutine(CoEndGame());
        return ZelqResult.Success;
    }

    public IEnumerator CoClearAnimation()
    {
        clearRoutines.Clear();
        clearRoutineScores.Clear();
        var left = grid.GetAllDropBubbleSets();
        var dropTime = 0f;
        onClearAnimation?.Invoke();
        // CoDropBubble hands back the length of the fall through the callback, and the bonus waits
        // that long before it starts.
        yield return CoDropBubble(left, seconds => dropTime = seconds, restricted: true);
        yield return YieldInstructionContainer.GetWaitForSeconds(ClearBubbleInterval);
        yield return Wait.Seconds(dropTime);

        var isEndQueued = false;
        while (PendingRecyclerClearBonusUnits > 0 && TakeRecyclerClearBonusBubble(out var units).Live() is { } bonus)
        {
            MakeClearBubble(bonus);
            // A recycler bonus is the last one only if no units are pending and no move is left to
            // follow it.
            isEndQueued = remainCount == 0 && PendingRecyclerClearBonusUnits == 0;
            StartClearBubble(bonus, units, isEndQueued);
            yield return YieldInstructionContainer.GetWaitForSeconds(ClearBubbleInterval);
        }

        while (remainCount > 0)
        {
            // When no bubble can be had, the remaining moves are given up and the check after the
            // loop ends the level.
            if (TakeClearBubble().Live() is not { } bubble)
                break;
            MakeClearBubble(bubble);
            onClearRemainCount?.Invoke(remainCount - 1);
            // Compared before the count goes down: with three moves left the listeners hear 2, 1,
            // 0, and the third bubble is the last.
            isEndQueued = remainCount == 1;
            StartClearBubble(bubble, 1, isEndQueued);
            remainCount--;
            yield return YieldInstructionContainer.GetWaitForSeconds(ClearBubbleInterval);
        }
        // Reached with no bonus at all, or when the bubbles ran out early. Without this call the
        // level would not end.
        if (!isEndQueued)
            EndGame();
    }

    /// <summary>From the launcher, and a new one when that is empty.</summary>
    BubbleHandler? TakeClearBubble()
    {
        // Each slot is emptied as its bubble is taken, so the next call moves on to the next slot.
        BubbleHandler? bubble;
        if (shooter != null)
        {
            bubble = shooter;
            shooter = null;
        }
        else if (nextShooter != null)
        {
            bubble = nextShooter;
            nextShooter = null;
        }
        else if (thirdShooter != null)
        {
            bubble = thirdShooter;
            thirdShooter = null;
        }
        else
            return MakeMoveBubble();
        bubble.transform.SetParent(transform);
        return bubble;
    }

    [NonTryCatchable]
    BubbleHandler? MakeMoveBubble()
    {
        if (BubblePoolManager.Instance.GetItem(transform).Live() is not { } bubble)
            return null;
        var colors = currentLevel.boardCondition.color;
        // The cell 0, 0 is only a filler, since the bubble isn't placed on the grid here.
        bubble.SetData(new((int)BubbleType.Normal, 0, 0, colors[Rng.Range(0, colors.Length)]), BubbleState.Stay,
            isSuper: false, isShooter: false);
        bubble.transform.Position = nextPosition.Position;
        return bubble;
    }

    [NonTryCatchable]
    void MakeClearBubble(BubbleHandler bubble)
    {
        bubble.Name = "clearbubble";
        bubble.transform.LocalScale = new(Coordinate.sizeX);
        clearBubbles.Add(bubble);
    }

    /// <param name="units">Places in the bonus that it stands for.</param>
    /// <param name="isLast">The level ends with it.</param>
    public ZelqResult StartClearBubble(BubbleHandler bubble, int units, bool isLast)
    {
        // The score needs the index before it moves on. A bubble of 3 units at index 4 uses 4, and
        // the next one starts at 7.
        var score = bubble.GetClearScore(nextClearIndex, units);
        Func<BubbleHandler, int, ZelqResult> complete = isLast ? OnClearAnimationCompleteWithEndGame : OnClearAnimationComplete;
        var clearRoutine = StartRoutine(bubble.CoClearAnimation(0, nextClearIndex, effectContainer, complete, units));
        nextClearIndex += units;
        StartRoutine(CoClearRoutine(clearRoutine, bubble, score));
        return ZelqResult.Success;
    }

    /// <summary>Keeps it where a skip finds it.</summary>
    public IEnumerator CoClearRoutine(Routine clearRoutine, BubbleHandler bubble, int score)
    {
        // Both tables use the same key and must be filled and emptied together, or a running
        // animation loses its score.
        clearRoutines.Add(clearRoutine, bubble);
        clearRoutineScores.Add(clearRoutine, score);
        yield return clearRoutine;
        clearRoutines.Remove(clearRoutine);
        clearRoutineScores.Remove(clearRoutine);
    }

    public ZelqResult OnClearAnimationComplete(BubbleHandler handler, int score)
    {
        // In another state the score is left out, but the bubble still goes back to the pool.
        if (state == GAMESTATE.FINAL)
            AddScore(score);
        return BubblePoolManager.Instance.Abandon(handler);
    }

    public ZelqResult OnClearAnimationCompleteWithEndGame(BubbleHandler handler, int score)
    {
        // Scores first, so the last bubble is counted before the end routine starts.
        OnClearAnimationComplete(handler, score);
        return EndGame();
    }
}
