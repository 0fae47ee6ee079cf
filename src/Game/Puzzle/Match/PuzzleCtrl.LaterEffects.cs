/*
 * Takes the hit on bubbles that act after the match itself. Orb, fireball and spark ball get a
 * Ready state and wait on the board in a queue of dropPump. The colour pinwheel leaves the grid at
 * once and paints when its animation ends, and a key is handed to keyLockController.
 */
namespace Orbolo;

// Bubbles whose effect comes later in the turn. Most of them stay on the board until then.
partial class PuzzleCtrl
{
    public ZelqResult OnMatchOrb(BubbleHandler bubble)
    {
        bubble.state = BubbleState.OrbReady;
        // No ScoreAndKeep callback follows for an orb, so it is removed here.
        scoreInfo.matchBubbles.Remove(bubble);
        dropPump.orbBubbles.Add(bubble);
        return bubble.orbHandler.Live()?.HitOrb() ?? ZelqResult.Success;
    }

    public ZelqResult OnMatchFireBall(BubbleHandler bubble)
    {
        bubble.state = BubbleState.FireballReady;
        // Fireballs, spark balls and lucky pouches share this queue; their state tells them apart.
        dropPump.fairies.Add(bubble);
        StartChange(bubble.CoAnimationFireball(bubble.effectTime, 1, true, effectContainer, ScoreAndKeep));
        return ZelqResult.Success;
    }

    public ZelqResult OnMatchSparkBall(BubbleHandler bubble)
    {
        // One spark ball counts as three sparks.
        for (var i = 0; i < 3; i++)
            CollectSparkBubble(bubble);
        bubble.state = BubbleState.SparkReady;
        dropPump.fairies.Add(bubble);
        StartChange(bubble.CoAnimationSparkBall(bubble.effectTime, 1, true, effectContainer, ScoreAndKeep));
        return ZelqResult.Success;
    }

    /// <summary>It paints what is around it when its animation ends.</summary>
    public ZelqResult OnMatchColorPinWheel(BubbleHandler bubble)
    {
        var cell = CellOf(bubble);
        grid.Destroy(cell);
        StartRoutine(bubble.CoAnimationColorPinWheel(cell, bubble.effectTime, 1, true, effectContainer, (wheel, score) =>
        {
            // The view goes back to its pool first, so the painting relies on the cell remembered
            // from before.
            ScoreAndAbandon(wheel, score);
            return ActiveColorPinWheel(cell.X, cell.Y);
        }));
        return ZelqResult.Success;
    }

    public ZelqResult ActiveColorPinWheel(int x, int y)
    {
        // One colour for the whole ring. The grid is read now, at the end of the animation, so
        // bubbles that have gone or are no longer at rest are passed over.
        var hasColor = TrySelectValidatedChangeColor(out var color);
        foreach (var point in Coordinate.GetNeighborsByCount((x, y), 2))
            if (grid.Get(point).Live() is { state: BubbleState.Stay } bubble && IsChangeColorWithBubble(bubble.bubbleInfo.Kind))
                StartChange(bubble.CoChangeColorPinWheelBubble(effectContainer, 0, hasColor ? color : bubble.bubbleInfo.c));
        return ZelqResult.Success;
    }

    /// <summary>It flies to its lock.</summary>
    public void OnMatchKey(BubbleHandler key)
    {
        keyLockController.AnimateMatchKey(this, key, null);
        scoreInfo.matchBubbles.Remove(key);
    }
}
