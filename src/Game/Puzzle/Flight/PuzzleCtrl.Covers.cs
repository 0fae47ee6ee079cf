/*
 * Decides whether a hit bubble pops in spite of its cover: true lets it pop, false keeps it.
 * MatchCover sorts by the kind of cover and ends in Protect, in DestroyCover or in a handler for
 * that kind.
 */
namespace Orbolo;

// What covers do for the bubble under them.
partial class PuzzleCtrl
{
    /// <summary>Whether a bubble that is hit may pop. Its cover may protect it, and may go itself.</summary>
    public bool MatchCover(BubbleHandler bubble, int x, int y)
    {
        if (grid.GetCover(x, y).Live() is not { } cover || IsRemoteCover(cover.bubbleInfo.t))
            return true;

        // Without a live hitter the type is None.
        var hitType = bubble.hitBubble.Live()?.bubbleInfo.Kind ?? BubbleType.None;
        switch (cover.bubbleInfo.Kind)
        {
            case BubbleType.SpiderWeb:
                return HandleSpiderWebMatch(bubble, cover, hitType, x, y);
            case BubbleType.MysteryHat:
                HandleMysteryHatMatch(bubble, cover, x, y);
                return false;
            case BubbleType.Mud:
                return HandleMudMatch(bubble, cover, hitType, x, y);
            case BubbleType.Lock:
                // Only a forced bubble, such as the target of an orb, gets through a lock.
                if (!bubble.ForceDestroy)
                    return Protect(bubble);
                keyLockController.AddMatched(cover, 0, null);
                return DestroyCover(bubble, cover, x, y);
        }

        if (!IsDestroyType(cover.bubbleInfo.Kind) && !bubble.ForceDestroy)
            return Protect(bubble);
        // The bubble pops either way, since DestroyCover returns true. What is decided here is
        // whether the cover goes too.
        return !(IsSpecialBubble(hitType) || hitType == BubbleType.Rainbow || IsDeleteCover(cover, bubble))
            || DestroyCover(bubble, cover, x, y);
    }

    [NonTryCatchable]
    bool Protect(BubbleHandler bubble)
    {
        // A protected bubble no longer counts among the matched ones.
        scoreInfo.matchBubbles.Remove(bubble);
        return false;
    }

    [NonTryCatchable]
    bool DestroyCover(BubbleHandler bubble, BubbleHandler cover, int x, int y)
    {
        grid.DestroyCover(x, y);
        AnimationMatchCoverToScoreUpdate(bubble, cover);
        return true;
    }
}
