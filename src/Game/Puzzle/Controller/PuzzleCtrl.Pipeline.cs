namespace Orbolo;

// Driving the phases of a turn.
partial class PuzzleCtrl
{
    /// <summary>While one of these strikes, or is struck, the match isn't over.</summary>
    static bool MustWaitFor(BubbleType type) => type is
        BubbleType.Lightning or BubbleType.MiniBomb or BubbleType.MagicBomb or BubbleType.ColorPinWheel or BubbleType.Lava
        or BubbleType.ArrowLeftRight or BubbleType.ArrowLeftUp or BubbleType.ArrowRightUp or BubbleType.Capsule or BubbleType.MiniLightning;

    /// <summary>One step of a phase a frame while the level is played. Whoever starts it stops the one before.</summary>
    [SkipExecTimeCheck]
    public IEnumerator CoPump()
    {
        if (enabledPump)
            yield break;
        enabledPump = true;
        while (state != GAMESTATE.OVER)
        {
            yield return null;
            if (state == GAMESTATE.PLAY)
                Pump = pump?.Next() ?? EndBrokenTurn();
            TryFlushSessionCheckpoint();
        }
        enabledPump = false;
    }

    /// <summary>A phase that failed, which is in the log, ends its turn: the player goes on with what is there.</summary>
    GamePump EndBrokenTurn()
    {
        ChangeShooterStateAfterMatch();
        return endPump.GetNextPhaseOfEnd() ?? idlePump;
    }

    public bool IsAllBubbleStable() => scoreInfo.matchBubbles.Count == 0;

    public bool HasNoBubblesToWait()
    {
        foreach (var bubble in scoreInfo.matchBubbles)
            if (bubble.hitBubble.Live() is not { } hit || MustWaitFor(hit.bubbleInfo.Kind)
                || MustWaitFor(bubble.bubbleInfo.Kind))
                return false;
        return true;
    }
}
