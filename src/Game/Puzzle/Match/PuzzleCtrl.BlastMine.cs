/*
 * Lists what a fire ball destroyed and plays a pooled token with event points at the place of each
 * such bubble. ShowBlastMineCollectEffect does nothing unless the event is scoring, the level
 * qualifies and the points come to at least one.
 */
namespace Orbolo;

// What a fire ball earns for the Blast Mine event.
partial class PuzzleCtrl
{
    /// <summary>The event's picture on a collected token.</summary>
    const int BlastMinePoint = 9;

    /// <summary>All that the ball reached, without itself.</summary>
    [FailureValue(Neutral.Empty)]
    public static List<BubbleHandler> GetBombDestroyedBubbles(List<List<BubbleHandler>> stepMatchBubbles, BubbleHandler bomb) =>
        stepMatchBubbles is [var first, ..] ? first.FindAll(bubble => !ReferenceEquals(bubble, bomb)) : [];

    /// <summary>
    /// The points are worked out once, so all tokens of a ball play with the same number.
    /// </summary>
    public async Task<ZelqResult> ShowBlastMineCollectEffect(List<BubbleHandler> destroyedBubbles)
    {
        if (destroyedBubbles.Count == 0 || !BlastMineManager.IsScoringActive
            || !Common.IsUnclearedOrLeague(currentLevel.levelNumber, GameMode))
            return ZelqResult.Success;
        var points = BlastMineScoreCalculator.Compute(1, BlastMineScoreCalculator.FromEngineDifficulty(currentLevel.difficultyType),
            hasDoubleBuff: false);
        if (points < 1)
            return ZelqResult.Success;

        // Positions are read before the wait, so whatever happens to the bubbles meanwhile can't
        // move the tokens.
        var positions = destroyedBubbles.FindAll(static bubble => bubble != null).ConvertAll(static bubble => bubble.transform.Position);
        await Wait.Seconds(0.3f, Alive);
        foreach (var position in positions)
        {
            // A token that the pool can't give is skipped, and the others still play.
            var taken = PoolWrapper.GetItem<CollectEventObject>("CollectEventObject", effectContainer);
            if (taken.HasError())
                continue;
            taken.Data.transform.Position = position;
            taken.Data.SpriteChange(BlastMinePoint, 0);
            taken.Data.Play(points, 0.75f, null).Forget();
        }
        return ZelqResult.Success;
    }
}
