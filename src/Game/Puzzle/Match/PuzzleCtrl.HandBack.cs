namespace Orbolo;

// What pop animations call at their end, with the view and its score.
partial class PuzzleCtrl
{
    /// <summary>The view's part in this turn is over, and it goes back to its pool.</summary>
    [NonTryCatchable]
    internal ZelqResult ScoreAndAbandon(BubbleHandler bubble, int score)
    {
        ScoreAndKeep(bubble, score);
        return BubblePoolManager.Instance.Abandon(bubble);
    }

    /// <summary>The view stays on the board.</summary>
    [NonTryCatchable]
    ZelqResult ScoreAndKeep(BubbleHandler bubble, int score)
    {
        scoreInfo.matchBubbles.Remove(bubble);
        return ScoreOnly(bubble, score);
    }

    [NonTryCatchable]
    ZelqResult ScoreCover(BubbleHandler cover, int score)
    {
        AddScore(score);
        return BubblePoolManager.Instance.Abandon(cover);
    }

    [NonTryCatchable]
    ZelqResult ScoreOnly(BubbleHandler bubble, int score)
    {
        AddScore(score);
        return ZelqResult.Success;
    }

    public ZelqResult MatchOtherBubbleFinished(BubbleHandler bubble, int score, bool isHitBeam) =>
        IsMissing(bubble) ? ZelqResult.Failure : ScoreAndAbandon(bubble, isHitBeam ? score + CalcBeamPointScore(bubble) : score);

    public ZelqResult MatchDuoBubbleFinished(BubbleHandler bubble, int score, bool isHitBeam) =>
        IsMissing(bubble) ? ZelqResult.Failure : ScoreAndKeep(bubble, score);

    /// <summary>Without its score.</summary>
    public static ZelqResult SimpleAbandon(BubbleHandler bubble, int score, bool isHitBeam) =>
        IsMissing(bubble) ? ZelqResult.Failure : BubblePoolManager.Instance.Abandon(bubble);

    [NonTryCatchable]
    static bool IsMissing(BubbleHandler? bubble)
    {
        if (bubble != null)
            return false;
        DebugWrapper.LogError("bubble for abandon is not null!");
        return true;
    }
}
