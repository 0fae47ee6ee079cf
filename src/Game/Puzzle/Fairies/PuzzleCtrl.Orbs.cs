/*
 * Aims the orbs of a turn and pops what they strike. ActivateOrb passes them one by one to
 * HandleOrb, which marks targets and adds them to a common nextMatchBubbles, or removes an orb
 * that has none. A single routine then waits for the longest delay and lets MatchOrbBubble pop
 * orbs and targets together. An orb stays in dropPump.orbBubbles until it pops or is removed.
 */
namespace Orbolo;

// Orbs: each strikes all bubbles of one colour that show.
partial class PuzzleCtrl
{
    /// <param name="returnTime">Gets the seconds until the struck bubbles have popped.</param>
    public ZelqResult ActivateOrb(Action<float> returnTime)
    {
        // A copy, because RemoveInvalidOrb takes orbs out of the pump's list during the loop.
        List<BubbleHandler> orbs = [.. dropPump.orbBubbles];
        var nextMatchBubbles = new List<List<BubbleHandler>>();
        // Stays null as long as no orb strikes, and then no routine starts.
        float? delay = null;
        foreach (var orb in orbs)
        {
            var targets = new List<BubbleHandler>();
            // Grows with the number of targets: if FixedSeconds were 0.02, 10 targets would give
            // 0.2 + 0.5 = 0.7 seconds. The longest delay counts for all orbs.
            if (HandleOrb(orb, nextMatchBubbles, targets))
                delay = Math.Max(delay ?? 0, GameLoop.FixedSeconds * targets.Count + 0.3f + 0.2f);
        }
        if (delay is not { } wait)
        {
            returnTime(0);
            return ZelqResult.Success;
        }
        StartRoutine(CoMatchAfterDelay(wait, orbs, nextMatchBubbles));
        // Half a second more than the wait, for the popping that starts after it.
        returnTime(wait + 0.5f);
        return ZelqResult.Success;
    }

    /// <summary>Aims one orb. False when it doesn't strike.</summary>
    /// <param name="targets">Gets what it strikes.</param>
    public bool HandleOrb(BubbleHandler orb, List<List<BubbleHandler>> nextMatchBubbles, List<BubbleHandler> targets)
    {
        var candidates = grid.GetRemainBubblesWithColor(GetOrbColor(orb), out var color);
        // Also true when earlier orbs have taken all bubbles of this colour, so a second orb of
        // one colour can vanish.
        if (AlreadyContainAll(nextMatchBubbles, candidates))
        {
            RemoveInvalidOrb(orb);
            return false;
        }
        // An orb already under way isn't aimed again and adds nothing to the delay.
        if (orb.orbHandler.Live() is { IsPlaying: true })
            return false;

        orb.state = BubbleState.Orb;
        // Set before ApplyMatchToTargets, which copies it to the targets as their matchedColor.
        orb.bubbleInfo.c = color;
        orb.orbHandler.Live()?.SetTargets(candidates);
        ApplyMatchToTargets(candidates, orb, nextMatchBubbles, targets);
        orb.orbHandler.Live()?.OrbPlay(isTest: false);
        return true;
    }

    /// <summary>That of the bubble that hit it; -1 for the most frequent one.</summary>
    [NonTryCatchable]
    static int GetOrbColor(BubbleHandler orb) =>
        orb.hitBubble.Live()?.bubbleInfo is { } hit && IsRecyclableShooter(hit.Kind) ? hit.c : -1;

    /// <summary>
    /// Makes each target a step of its own and forces it, so that MatchCover doesn't let a lock
    /// protect it.
    /// </summary>
    public ZelqResult ApplyMatchToTargets(List<BubbleHandler> candidates, BubbleHandler orb,
        List<List<BubbleHandler>> nextMatchBubbles, List<BubbleHandler> targets)
    {
        foreach (var target in candidates)
        {
            AddNextBubblesTemp(target, nextMatchBubbles);
            target.hitBubble = orb;
            target.state = BubbleState.OrbMatch;
            target.matchedColor = orb.bubbleInfo.c;
            target.ForceDestroy = true;
            targets.Add(target);
        }
        return ZelqResult.Success;
    }

    /// <summary>An orb without a target vanishes and scores nothing.</summary>
    public ZelqResult RemoveInvalidOrb(BubbleHandler orb)
    {
        orb.orbHandler.Live()?.EndPlayOrb(true);
        dropPump.orbBubbles.Remove(orb);
        grid.Destroy(CellOf(orb));
        return BubblePoolManager.Instance.Abandon(orb);
    }

    public IEnumerator CoMatchAfterDelay(float delay, List<BubbleHandler> orbs, List<List<BubbleHandler>> nextMatchBubbles)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        MatchOrbBubble(orbs, nextMatchBubbles);
    }

    public ZelqResult MatchOrbBubble(List<BubbleHandler> orbs, List<List<BubbleHandler>> nextMatchBubbles)
    {
        foreach (var orb in orbs)
        {
            // Removal doubles as the test: an orb that has vanished is no longer listed, so it is
            // neither animated nor scored.
            if (!dropPump.orbBubbles.Remove(orb))
                continue;
            orb.orbHandler.Live()?.CleanupAfterProjectiles();
            // The cell is free at once, while the orb itself lives on until its animation hands it
            // to ScoreAndAbandon.
            grid.Destroy(CellOf(orb));
            StartRoutine(orb.CoAnimationOrb(orb.effectTime, 1, true, ScoreAndAbandon));
        }
        foreach (var step in nextMatchBubbles)
            StartRoutine(CoMatch(step, soundIndex: 0, offsetTime: 0, matchBubbles: [], needForceDestroy: false));
        return ZelqResult.Success;
    }
}
