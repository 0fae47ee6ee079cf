/*
 * Picks a strike target at random among the matchable bubbles that are not taken yet. The type,
 * the grid and the fairy height have no influence.
 */
namespace Orbolo;

/// <summary>Chooses which bubble another one strikes. Without its weights all are equal.</summary>
public static class BubbleStrikeInfo
{
    public static ZelqResult StartStrikeSequenceForDebug() => ZelqResult.Success;

    public static BubbleHandler? GetStrikeBubble(
        BubbleType type, List<BubbleHandler> matchableBubbles, List<List<BubbleHandler>> nextMatchBubbles, BubbleGrid grid, int fairyBubbleHeight,
        Func<BubbleHandler, List<List<BubbleHandler>>, bool> checkAlreadyContain)
    {
        // The caller's check decides what counts as taken: with 4 matchable bubbles and 1
        // rejected, the draw is among 3.
        var free = matchableBubbles.FindAll(bubble => !checkAlreadyContain(bubble, nextMatchBubbles));
        // Null when nothing is left, so the caller must handle it; the test also keeps the draw
        // from an empty list.
        return free.Count == 0 ? null : free[Rng.Range(0, free.Count)];
    }
}
