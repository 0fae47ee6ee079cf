/*
 * Decides what a hit does to the cover over a bubble. Webs and mud absorb it: TakeHit removes the
 * cover and puts the bubble back to rest, unless BreaksThrough lets the hit go on to the bubble. A
 * mystery hat hands its bubble to the drop pump instead. IsDeleteCover answers for ordinary
 * covers, and AnimationMatchCoverToScoreUpdate plays their end.
 */
namespace Orbolo;

// Covers that are hit. The answer is whether the bubble under them pops too.
partial class PuzzleCtrl
{
    public bool HandleSpiderWebMatch(BubbleHandler bubble, BubbleHandler cover, BubbleType hitType, int x, int y)
    {
        // The cover goes in either case, and only the returned answer tells the caller whether the
        // bubble follows.
        MatchSpiderWebCover(cover, bubble, x, y);
        return BreaksThrough(bubble, hitType);
    }

    ZelqResult MatchSpiderWebCover(BubbleHandler cover, BubbleHandler bubble, int x, int y)
    {
        TakeHit(bubble, x, y);
        StartRoutine(cover.CoAnimationSpiderWeb(bubble.effectTime, 1, effectContainer, ScoreCover));
        return ZelqResult.Success;
    }

    public bool HandleMudMatch(BubbleHandler bubble, BubbleHandler cover, BubbleType hitType, int x, int y)
    {
        HandleMudCoverDestroyed(bubble, cover, x, y);
        return BreaksThrough(bubble, hitType);
    }

    ZelqResult HandleMudCoverDestroyed(BubbleHandler bubble, BubbleHandler cover, int x, int y)
    {
        TakeHit(bubble, x, y);
        return AnimationMudToScoreUpdate(bubble, cover);
    }

    ZelqResult AnimationMudToScoreUpdate(BubbleHandler bubble, BubbleHandler cover)
    {
        // Uses the bubble's effect time, so the mud breaks when the hit arrives and not at once.
        StartRoutine(cover.CoAnimationMud(bubble.effectTime, effectContainer, ScoreCover));
        return ZelqResult.Success;
    }

    /// <summary>The cover goes, and the bubble stays for now.</summary>
    [NonTryCatchable]
    void TakeHit(BubbleHandler bubble, int x, int y)
    {
        grid.DestroyCover(x, y);
        // Back in Stay and out of matchBubbles, the bubble is no longer part of this match and can
        // be hit again later.
        bubble.state = BubbleState.Stay;
        scoreInfo.matchBubbles.Remove(bubble);
    }

    /// <summary>
    /// True for a rainbow hit or a bubble marked for forced destruction, so one hit then takes both
    /// cover and bubble.
    /// </summary>
    [NonTryCatchable]
    static bool BreaksThrough(BubbleHandler bubble, BubbleType hitType) => hitType == BubbleType.Rainbow || bubble.ForceDestroy;

    /// <summary>The hat throws its bubble onto another one later in the turn.</summary>
    public bool HandleMysteryHatMatch(BubbleHandler bubble, BubbleHandler cover, int x, int y)
    {
        // The pair is stored before both cells are emptied, as the grid no longer knows them
        // afterwards.
        dropPump.generatorSets.Add(new(bubble, cover));
        grid.Destroy(x, y);
        grid.DestroyCover(x, y);
        // Out of Stay, it is passed over by searches that look for resting bubbles.
        bubble.state = BubbleState.Jump;
        scoreInfo.matchBubbles.Remove(bubble);
        StartChange(cover.CoAnimationMysteryHat(bubble.effectTime, 1, ScoreOnly));
        return false;
    }

    /// <summary>Whether an ordinary hit takes a cover away.</summary>
    public bool IsDeleteCover(BubbleHandler cover, BubbleHandler bubble)
    {
        // These four kinds take off any cover. With another hit, a wing over a bubble whose c is
        // 30 stays, while one over c 3 goes, and ForceDestroy removes it in both cases.
        if (bubble.hitBubble.Live() is { } hit
            && hit.bubbleInfo.Kind is BubbleType.Spark or BubbleType.Orb or BubbleType.Fireball or BubbleType.SparkBall)
            return true;
        // These stay over a bubble that keeps one of its colours.
        return cover.bubbleInfo.Kind is not (BubbleType.ShutterOpen or BubbleType.Wing) || bubble.bubbleInfo.c <= 9
            || bubble.ForceDestroy;
    }

    public ZelqResult AnimationMatchCoverToScoreUpdate(BubbleHandler bubble, BubbleHandler cover)
    {
        // Starts with the bubble's effect time, so cover and hit stay in step.
        StartRoutine(cover.CoAnimationCoverMatch(bubble.effectTime, true, ScoreAndAbandon));
        return ZelqResult.Success;
    }
}
