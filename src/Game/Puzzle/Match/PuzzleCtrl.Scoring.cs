namespace Orbolo;

// The score of pops and falls.
partial class PuzzleCtrl
{
    public void AddScore(int score)
    {
        scoreInfo.score += score;
        ShowScore();
    }

    /// <summary>Adds what an area pops to the turn. A bubble counts once.</summary>
    public ZelqResult AddMatchBubblesToScoreInfo(List<List<BubbleHandler>> stepMatchBubbles)
    {
        foreach (var step in stepMatchBubbles)
            foreach (var bubble in step)
                AddPop(bubble);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    void AddPop(BubbleHandler bubble)
    {
        if (!scoreInfo.matchBubbles.Add(bubble))
            return;
        scoreInfo.popScore += bubble.GetPopScore();
        scoreInfo.popComboPositions.Add(bubble.transform.Position);
    }

    /// <summary>A bubble that falls no longer pops.</summary>
    public ZelqResult AddToScore(BubbleHandler? bubbleHandler)
    {
        if (bubbleHandler == null)
            return ZelqResult.Success;
        scoreInfo.matchBubbles.Remove(bubbleHandler);
        scoreInfo.dropScore += bubbleHandler.dropScore;
        return ZelqResult.Success;
    }

    public bool ShowBubbleScore(int dropScore, BubbleHandler handler) => !handler.CreateBubbleScore(dropScore).HasError();

    /// <summary>What a beam adds to the score of a bubble.</summary>
    [FailureValue(0)]
    public int CalcBeamPointScore(BubbleHandler bubble)
    {
        var bonus = bubble.GetPopScore() * scoreInfo.GetPopComboForScore() * BubbleConstants.UseItemScoreFactor;
        if (bonus > 0)
            ShowScoreAt(bubble.transform.Position - 0.75f * Vector3.UnitY, bonus, BubbleScoreUseType.USEITEM);
        return bonus;
    }

    [NonTryCatchable]
    internal ZelqResult ShowScoreAt(Vector3 position, int score, BubbleScoreUseType use)
    {
        if (IsBehindTopBar(position))
            return ZelqResult.Success; // scores lie over the bars, and would cover the goal
        var taken = PoolWrapper.GetItem<BubbleScoreHandler>("BubbleScore", effectContainer);
        if (taken.HasError())
            return taken;
        taken.Data.transform.Position = position;
        return taken.Data.SetData(NumberText.Of(score), use);
    }

    /// <summary>Below the middle of what scored.</summary>
    public Vector3 GetComboPosition(List<Vector3> positions)
    {
        float left = 999, right = -999, bottom = 999;
        foreach (var position in positions)
        {
            left = Math.Min(left, position.X);
            right = Math.Max(right, position.X);
            bottom = Math.Min(bottom, position.Y);
        }
        return new((left + right) / 2, bottom - 1.5f, 0);
    }

    /// <summary>No combo text shows for a while. A further call starts the time anew.</summary>
    public ZelqResult BlockComboText()
    {
        blockComboTextRoutine?.Stop();
        blockComboTextRoutine = StartRoutine(DebounceRoutine());
        return ZelqResult.Success;
    }

    IEnumerator DebounceRoutine()
    {
        yield return YieldInstructionContainer.GetWaitForSeconds(ComboTextBlockDuration);
        blockComboTextRoutine = null;
    }

    /// <summary>A new turn begins.</summary>
    public ZelqResult InitComboScore()
    {
        scoreInfo.popScore = 0;
        scoreInfo.dropScore = 0;
        scoreInfo.popComboPositions.Clear();
        scoreInfo.dropComboPositions.Clear();
        scoreInfo.matchBubbles.Clear();
        return ZelqResult.Success;
    }
}
