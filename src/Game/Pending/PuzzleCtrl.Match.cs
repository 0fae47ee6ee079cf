/*
 * Answers the match, pop, lava and drop calls of a turn with the smallest result that lets a
 * caller go on. Steps report success, coroutines end when they are first advanced, and searches
 * return an empty list or just the bubble that was asked about. The score is the one piece of
 * state that changes here, through AddScore.
 */
namespace Orbolo;

// The rest of the rules of a match, which the rules of single kinds of bubbles build on.
partial class PuzzleCtrl
{
    // Match
    public bool IsMatchable(BubbleHandler bubbleShooter) => false;
    /// <summary>
    /// The outer list holds the steps and the inner lists the bubbles of a step, so this is one
    /// step with one bubble. Colour, offset and the two flags don't change that, and
    /// nextMatchBubbles gets no entries.
    /// </summary>
    public List<List<BubbleHandler>> GetMatchArea(BubbleHandler bubble, int matchColor, float offsetTime, bool isContainIceBubble, List<BubbleHandler> nextMatchBubbles, bool isFireball) => [[bubble]];
    public ZelqResult SortingByEffectTime(List<BubbleHandler> nextMatchBubbles) => ZelqResult.Success;
    /// <summary>
    /// The yield break makes this an iterator, so it has to be advanced once before it ends. It
    /// waits for no frame and leaves both lists as they were.
    /// </summary>
    public IEnumerator CoMatch(List<BubbleHandler> nextMatchBubbles, int soundIndex, float offsetTime, List<BubbleHandler> matchBubbles, bool needForceDestroy) { yield break; }
    public List<List<BubbleHandler>> GetStepMatchBubble(BubbleHandler bubble, int matchColor, float offsetTime, bool isContainIceBubble) => [[bubble]];
    public ZelqResult ApplyTurnEffects(bool isRecyclerInsert) => ZelqResult.Success;
    public IEnumerator CoAnimateRemainCount(int changeCount) { yield break; }

    // Pops
    public ZelqResult MatchSpecialBubble(BubbleHandler bubble, int x, int y, List<BubbleHandler> matchBubbles, List<BubbleHandler> nextMatchBubbles) => ZelqResult.Success;
    public ZelqResult MatchOtherBubble(BubbleHandler bubble, List<BubbleHandler> matchBubbles, List<BubbleHandler> nextMatchBubbles, BubbleHandler? cover, int soundIndex, bool isHitBeam) => ZelqResult.Success;
    public ZelqResult MatchOtherBubbleFinished(BubbleHandler bubble, int score, bool isHitBeam) => ZelqResult.Success;
    /// <summary>
    /// Adds to the total that scoreInfo keeps: 300 and a score of 120 give 420, and a negative
    /// score lowers it.
    /// </summary>
    public void AddScore(int score) => scoreInfo.score += score;
    public ZelqResult OnMatchColorSparkBall(BubbleHandler bubble) => ZelqResult.Success;
    public ZelqResult CollectOrangeBubble(BubbleHandler bubble, int c) => ZelqResult.Success;
    public ZelqResult CollectSparkBubble(BubbleHandler bubble) => ZelqResult.Success;
    public ZelqResult CollectSeasonalBubble(BubbleHandler bubble) => ZelqResult.Success;
    public ZelqResult PlayNeighborBubblesLeavesAnimation(BubbleHandler bubble) => ZelqResult.Success;

    // Lava
    public List<BubbleHandler> GetHitList(BubbleHandler lava, List<BubbleHandler> unlinkBubbles) => [];
    public ZelqResult SetHitBubbleArea(List<BubbleHandler> hitList, BubbleHandler lava, List<List<BubbleHandler>> nextMatchBubbles) => ZelqResult.Success;
    public ZelqResult MatchLavaTargetBubble(List<List<BubbleHandler>> nextMatchBubbles, float offsetTime) => ZelqResult.Success;

    // Drop
    public List<BubbleHandler> GetUnlinkBubbles() => [];
    /// <summary>
    /// Ends at once and leaves returnTime uncalled, so the end of the coroutine is what a caller
    /// can wait for.
    /// </summary>
    public IEnumerator CoDropBubble(List<BubbleSet> dropBubbleSets, Action<float> returnTime, bool restricted) { yield break; }
    public ZelqResult BlockComboText() => ZelqResult.Success;
    public bool ShowBubbleScore(int dropScore, BubbleHandler handler) => false;

    // Bonus moves
    public ZelqResult CheckBonusMoveBubble(BubbleHandler bubble) => ZelqResult.Success;
}
