/*
 * Places ready boosters, at once through ShowReadyBooster or later through a stored wish.
 * SetPendingReadyBooster keeps the wish, and TryPlacePendingReadyBooster looks for room, waits for
 * the board to rest and then calls ShowReadyBooster. Waiting takes many frames, so both async
 * methods note readyBoosterAttemptVersion beforehand and compare it afterwards; a changed number
 * makes the attempt fail.
 */
namespace Orbolo;

// Magic bombs and water balloons that were chosen before the level. Two of a kind replace bubbles of the board.
partial class PuzzleCtrl
{
    /// <summary>Seconds after which the board's movement counts as stuck.</summary>
    const double LongestBoardMove = 3;

    /// <param name="count">Kinds of boosters, 1 or 2.</param>
    public bool CanReadyBooster(int count, out List<BubbleHandler>? bottomBubbles, out List<BubbleHandler>? bubbles)
    {
        (bottomBubbles, bubbles) = grid.GetCanReadyBoosterBubbles();
        // Each kind needs two bubbles, and at most one of them all comes from the lowest line. So
        // two bottom and two middle bubbles are enough for one kind but not for two, although they
        // add up to four. The lists are handed out even when the answer is no.
        var all = bottomBubbles.Count + bubbles.Count;
        return count switch
        {
            1 => bubbles.Count >= 1 && all >= 2,
            2 => bubbles.Count >= 3 && all >= 4,
            _ => false,
        };
    }

    public async Task<ZelqResult> ShowReadyBooster(
        bool isMagicBomb, bool isWaterBalloon, List<BubbleHandler> bottomBubbles, List<BubbleHandler> bubbles, bool consumeMagicBomb,
        bool consumeWaterBalloon)
    {
        if (!isMagicBomb && !isWaterBalloon)
            return ZelqResult.Success;
        // Above zero it keeps CanRefreshScreenLayout false, so the page doesn't refit itself under
        // flying boosters. Raised before the try, it is lowered exactly once in the finally.
        readyBoosterLayoutLocks++;
        // Both lists live outside the try, so that the finally can clear up a flight that broke
        // off halfway.
        var flying = new List<BubbleHandler>();
        var placed = new List<BubbleHandler>();
        try
        {
            var version = readyBoosterAttemptVersion;
            if (ShineForBoosters(isMagicBomb && isWaterBalloon).HasError())
                return ZelqResult.Failure;
            flying.AddRange(CreateBoosters(isMagicBomb, isWaterBalloon));
            await FlyBoosters(flying, ChooseTargets(flying.Count, bottomBubbles, bubbles), placed);
            if (!IsReadyBoosterPlacementComplete(version, placed.Count, isMagicBomb, isWaterBalloon))
                return ZelqResult.Failure;

            // Reached with a complete set only. After a failure the event stays silent, and its
            // listeners don't hear the consume flags.
            IsReadyBoosterPlaced = true;
            onReadyBoosterApplied?.Invoke(isMagicBomb, isWaterBalloon, consumeMagicBomb, consumeWaterBalloon);
            return ZelqResult.Success;
        }
        catch (OperationCanceledException)
        {
            // Cancellation becomes an ordinary failure; other exceptions pass to the caller once
            // the finally has run.
            ZelqLogger.Log("readyBooster Anim Canceled");
            return ZelqResult.Failure;
        }
        finally
        {
            readyBoosterLayoutLocks--;
            // Needed after success too: placed boosters return to the board's drawing order, the
            // others to the pool.
            LandBoosters(flying, placed);
        }
    }

    /// <summary>One booster goes to the lowest line if it can, the others to the middle.</summary>
    [NonTryCatchable]
    static List<BubbleHandler> ChooseTargets(int count, List<BubbleHandler> bottomBubbles, List<BubbleHandler> bubbles)
    {
        if (bottomBubbles.Count == 0)
            return ReadyBoosterTargets.Draw(bubbles, count, fewest: count == 2 ? 3 : 4);
        // One random bubble of the lowest line; for four boosters the other three come from the
        // middle.
        var bottom = bottomBubbles[ReadyBoosterTargets.GetRandomIndices(bottomBubbles.Count, 1)[0]];
        return [bottom, .. ReadyBoosterTargets.Draw(bubbles, count - 1, fewest: 3)];
    }

    public bool IsReadyBoosterPlacementComplete(int attemptVersion, int placedCount, bool isMagicBomb, bool isWaterBalloon)
    {
        if (attemptVersion != readyBoosterAttemptVersion)
            return false;
        // Both kinds make 4. Three placed is a failure with a warning, none placed a failure
        // without one.
        var expected = 2 * CountBoosters(isMagicBomb, isWaterBalloon);
        if (placedCount == expected)
            return true;
        if (placedCount > 0)
            DebugWrapper.LogWarning(
                $"Ready booster placement incomplete: level={currentLevel.levelNumber}, placed={placedCount}/{expected}");
        return false;
    }

    static int CountBoosters(bool isMagicBomb, bool isWaterBalloon) => (isMagicBomb ? 1 : 0) + (isWaterBalloon ? 1 : 0);

    /// <summary>Keeps boosters until there is room for them.</summary>
    public ZelqResult SetPendingReadyBooster(bool isMagicBomb, bool isWaterBalloon, bool consumeMagicBomb, bool consumeWaterBalloon)
    {
        // A new call replaces the earlier wish, and one with neither kind cancels it.
        needToPlaceReadyBooster = isMagicBomb || isWaterBalloon;
        pendingReadyBoosterInfo = (isMagicBomb, isWaterBalloon, consumeMagicBomb, consumeWaterBalloon);
        return ZelqResult.Success;
    }

    /// <summary>Tried at the end of each turn. Nobody can shoot while the boosters fly.</summary>
    public async Task<ZelqResult> TryPlacePendingReadyBooster()
    {
        if (!needToPlaceReadyBooster)
            return ZelqResult.Success;
        var wanted = pendingReadyBoosterInfo;
        var count = CountBoosters(wanted.IsMagicBomb, wanted.IsWaterBalloon);
        var isFeasible = CanReadyBooster(count, out var bottomBubbles, out var bubbles);
        // Without room the wish stays stored, and the next call tries again.
        if (count > 0 && !isFeasible)
            return ZelqResult.Success;
        // Cleared before the first await, so that a call during the flight doesn't start a second
        // one. A failed flight isn't repeated by itself either.
        needToPlaceReadyBooster = false;
        pendingReadyBoosterInfo = default;
        if (count == 0)
            return ZelqResult.Success;

        var version = readyBoosterAttemptVersion;
        var stateBefore = state;
        state = GAMESTATE.PENDING;
        try
        {
            await WaitForBoard();
            // If the number changed during the wait, the bubbles chosen above belong to an attempt
            // that is over.
            return version != readyBoosterAttemptVersion
                ? ZelqResult.Failure
                : await ShowReadyBooster(wanted.IsMagicBomb, wanted.IsWaterBalloon,
                    bottomBubbles!, bubbles!, wanted.ConsumeMagicBomb, wanted.ConsumeWaterBalloon);
        }
        finally
        {
            // Who left the level meanwhile stays out of it.
            if (version == readyBoosterAttemptVersion && state == GAMESTATE.PENDING)
                state = stateBefore;
        }
    }

    async Task WaitForBoard()
    {
        // A board at rest passes without losing a frame. One still moving after 3 seconds throws,
        // and the caller's finally gives the state back.
        for (var end = Time.Now + LongestBoardMove; !IsBoardMoveEnd; await Wait.NextFrame(Alive))
            if (Time.Now > end)
                throw new TimeoutException("The board didn't come to rest for the boosters.");
    }

    /// <summary>Ends a movement of the board that doesn't end by itself.</summary>
    public ZelqResult ForceClearBoardTween()
    {
        // Completing puts the board and its cells at their end positions instead of leaving them
        // midway.
        _boardMoveTween?.Kill(complete: true);
        gridMoveTween?.Kill(complete: true);
        _boardMoveTween = gridMoveTween = null;
        return ZelqResult.Success;
    }
}
