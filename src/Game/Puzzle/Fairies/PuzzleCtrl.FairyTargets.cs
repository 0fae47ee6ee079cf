/*
 * Picks the target of a fairy from the bubbles that the grid offers. ActivateFairies gets the base
 * line once, before anything is hit; then for each flight it strips the candidates with
 * RemoveTargetBubble, asks AlreadyContainAll whether any is still free, and lets CheckHitBubble
 * choose. The hits gathered in nextMatchBubbles steer later choices, so fairies must be handled
 * one after another.
 */
namespace Orbolo;

// Which bubble a fairy flies to.
partial class PuzzleCtrl
{
    /// <summary>So near its end a board lets sparks look for butterflies first.</summary>
    const int ButterflyLines = 8;

    /// <summary>The lowest line, from which fairies reach upward. Bubbles that send fairies don't count: they are going.</summary>
    public int GetFairyTargetBaseHighY(List<BubbleHandler> fairies) => grid.GetHighY(GetFairyHighYIgnoredBubbles(fairies));

    /// <summary>
    /// A sender whose cover is remote is left out of this list and so still counts for the lowest
    /// line.
    /// </summary>
    [FailureValue(Neutral.Empty)]
    public List<BubbleHandler> GetFairyHighYIgnoredBubbles(List<BubbleHandler> fairies) =>
        fairies.FindAll(static fairy => fairy.Live()?.bubbleInfo is { } info && !IsRemoteCover(info.t));

    /// <summary>
    /// Edits the list in place: neither the sender nor the bubble in flight may be a target.
    /// </summary>
    public ZelqResult RemoveTargetBubble(List<BubbleHandler> candidates, BubbleHandler fairyBubble)
    {
        candidates.Remove(fairyBubble);
        if (moveShooter != null)
            candidates.Remove(moveShooter);
        return ZelqResult.Success;
    }

    /// <summary>True also when there is none.</summary>
    public bool AlreadyContainAll(List<List<BubbleHandler>> nextMatchBubbles, List<BubbleHandler> candidates) =>
        candidates.TrueForAll(bubble => CheckAlreadyContain(bubble, nextMatchBubbles));

    public bool CheckAlreadyContain(BubbleHandler bubble, List<List<BubbleHandler>> nextMatchBubbles) =>
        nextMatchBubbles.Exists(step => step.Contains(bubble));

    public BubbleHandler? CheckHitBubble(BubbleHandler fairyBubble, List<BubbleHandler> candidates,
        List<List<BubbleHandler>> nextMatchBubbles, int baseHighY)
    {
        BubbleHandler? hit = null;
        var type = fairyBubble.bubbleInfo.Kind;
        if (IsSpark(fairyBubble))
        {
            // Butterflies get the first try; if that gives no live target, all candidates are
            // tried.
            if (GetForcedButterflyTargets(candidates, baseHighY) is { } butterflies)
                hit = Strike(BubbleType.Spark, butterflies);
            hit = hit.Live() ?? Strike(BubbleType.Spark, candidates);
        }
        else if (type is BubbleType.LuckyPouch or BubbleType.ColorSplash or BubbleType.Fireball)
            hit = Strike(type, candidates);
        if (hit != null)
            return hit;

        // Reached by other kinds and when a strike finds nothing: any candidate not yet taken, by
        // chance. Null when none is left, and then this flight adds no hit.
        var free = candidates.FindAll(bubble => !CheckAlreadyContain(bubble, nextMatchBubbles));
        return free.Count == 0 ? null : free[Rng.Range(0, free.Count)];

        BubbleHandler? Strike(BubbleType strike, List<BubbleHandler> among) =>
            BubbleStrikeInfo.GetStrikeBubble(strike, among, nextMatchBubbles, grid, fairyBubble.bubbleInfo.y, CheckAlreadyContain);
    }

    /// <summary>The butterflies among the candidates when sparks have to fly to them; else null.</summary>
    public List<BubbleHandler>? GetForcedButterflyTargets(List<BubbleHandler>? candidates, int baseHighY)
    {
        if (currentLevel is not { butterflyCount: > 0 } || baseHighY is < 0 or > ButterflyLines || candidates is not { Count: > 0 })
            return null;
        // One list is refilled on each call, so a result holds only until the next call and must
        // not be kept.
        sparkButterflyTargets.Clear();
        sparkButterflyTargets.AddRange(candidates.FindAll(static bubble => bubble.bubbleInfo.Kind == BubbleType.Butterfly));
        return sparkButterflyTargets.Count > 0 ? sparkButterflyTargets : null;
    }
}
