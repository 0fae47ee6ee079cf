namespace Orbolo;

// The flight of fairies and what happens when they arrive.
partial class PuzzleCtrl
{
    /// <summary>A fairy without a target vanishes. The others of its bubble fly on.</summary>
    public ZelqResult DestroyFairyBubbles(BubbleHandler fairyBubble, int fairyIndex) => fairyBubble.DestroyFairyChild(fairyIndex);

    /// <summary>Lets the fairies of one bubble fly. Answers how many seconds they take.</summary>
    [FailureValue(0)]
    public float MatchFairyBubble(List<BubbleHandler> hits, BubbleHandler fairyBubble,
        List<List<BubbleHandler>> nextMatchBubbles, float offset)
    {
        if (hits.Count == 0)
        {
            dropPump.fairies.Remove(fairyBubble);
            GiveBackFairyBubble(fairyBubble);
            return 0;
        }
        var duration = fairyBubble.PlayFairyAndGetDuration(hits, offset);
        StartRoutine(CoMatchFairyBubble(fairyBubble, hits, nextMatchBubbles, duration));
        return duration;
    }

    /// <summary>The first one to arrive pops the targets of all, so that they pop together.</summary>
    public IEnumerator CoMatchFairyBubble(BubbleHandler fairyBubble, List<BubbleHandler> hits,
        List<List<BubbleHandler>> nextMatchBubbles, float moveDuration)
    {
        if (fairyBubble.fairyHandler.Live() is { IsSpecialBubble: true })
            fairyBubble.HideBubble();
        yield return Wait.Seconds(moveDuration);

        dropPump.fairies.Remove(fairyBubble);
        HapticHelper.TryPlayHaptic(HapticType.Light);
        if (IsColorSplash(fairyBubble))
            ChangeColorWithColorSplash(hits[0], isChangeWithEffct: true);
        else
        {
            foreach (var step in nextMatchBubbles)
            {
                RemoveBubblesAlreadyGoneFromGrid(step);
                StartRoutine(CoMatch(step, soundIndex: 0, offsetTime: 0, matchBubbles: [], needForceDestroy: false));
            }
        }
        GiveBackFairyBubble(fairyBubble);
    }

    /// <summary>Takes it off its cell and back to the pool.</summary>
    void GiveBackFairyBubble(BubbleHandler fairyBubble)
    {
        TakeOffBoard(fairyBubble);
        fairyBubble.DestroyFairy();
        BubblePoolManager.Instance.Abandon(fairyBubble);
    }

    /// <summary>What fell or popped while the fairies flew is no target any more.</summary>
    public void RemoveBubblesAlreadyGoneFromGrid(List<BubbleHandler> bubbles) =>
        bubbles.RemoveAll(bubble => bubble.Live()?.bubbleInfo is null || grid.Get(CellOf(bubble)) != bubble);
}
