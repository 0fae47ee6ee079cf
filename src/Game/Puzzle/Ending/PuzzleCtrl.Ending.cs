/*
 * Ends a level, either by turning the moves left into score or by going over to GAMESTATE.OVER.
 * ExecuteBonusTime starts the clear animation, or goes straight to Skip while the solver runs.
 * Skip stops what is still moving, adds up the scores that StopDrops and StopClearBubbles cut
 * short, adds the bonus from nextClearIndex on and then calls EndGame.
 */
namespace Orbolo;

// What follows a cleared or failed level.
partial class PuzzleCtrl
{
    /// <summary>Turns the moves left into score.</summary>
    public ZelqResult ExecuteBonusTime()
    {
        HideAim();
        // Keeps the number of moves from before the bonus, since Skip sets remainCount to 0.
        clearRemainCount = remainCount;
        nextClearIndex = 1;
        if (isSolverRunning)
            return Skip(fromEditor: false);
        StartRoutine(CoClearAnimation());
        return ZelqResult.Success;
    }

    /// <summary>Ends the clear bonus at once and gives what is left of it.</summary>
    /// <param name="fromEditor">Only the animations end.</param>
    public ZelqResult Skip(bool fromEditor)
    {
        StopRoutine(nameof(CoClearAnimation));
        // In the editor this sum is dropped: score, remainCount and listeners stay untouched, and
        // EndGame isn't called.
        var score = StopDrops() + StopClearBubbles();
        if (fromEditor)
            return ZelqResult.Success;

        score += BubbleHandler.GetClearBonusScore(nextClearIndex, remainCount + TakePendingRecyclerClearBonusUnits());
        scoreInfo.score += score;
        scoreText.Text = scoreInfo.score.ToString("#,##0");
        scoreProgress.SetProgress(scoreInfo);
        // Must come after the bonus above, which is counted from it.
        remainCount = 0;
        if (onClearRemainCount is not null)
        {
            ZelqLogger.Log("Skip() -> OnClearRemainCount");
            onClearRemainCount(0);
        }
        return EndGame();
    }

    /// <summary>Answers with the score of what fell.</summary>
    [NonTryCatchable]
    int StopDrops()
    {
        var score = 0;
        // Walks a copy, so that a change to dropRoutines while a routine stops can't break the
        // loop.
        foreach (var (routine, bubbles) in dropRoutines.ToArray())
        {
            routine.Stop();
            foreach (var bubble in new[] { bubbles.Rizuzi, bubbles.Cover })
            {
                // Either half of the pair may be missing.
                if (bubble == null)
                    continue;
                score += bubble.dropScore;
                bubble.StopAllRoutines();
                Tweens.Kill(bubble.transform);
                BubblePoolManager.Instance.Abandon(bubble);
            }
        }
        dropRoutines.Clear();
        return score;
    }

    [NonTryCatchable]
    int StopClearBubbles()
    {
        var score = 0;
        foreach (var (routine, bubble) in clearRoutines.ToArray())
        {
            // One that has just ended is still listed, and has scored.
            if (bubble == null || !routine.IsRunning)
                continue;
            Tweens.Kill(bubble.transform);
            routine.Stop();
            // A routine without an entry adds 0.
            score += clearRoutineScores.GetValueOrDefault(routine);
            BubblePoolManager.Instance.Abandon(bubble);
        }
        clearRoutines.Clear();
        clearRoutineScores.Clear();
        return score;
    }

    /// <summary>
    /// Answers Success whether or not the level is over, so the result doesn't tell which.
    /// </summary>
    public ZelqResult ExecuteFail()
    {
        HideAim();
        if (!IsOverMove())
            return ZelqResult.Success;
        state = GAMESTATE.OVER;
        onPuzzleFail?.Invoke();
        return ZelqResult.Success;
    }
}
