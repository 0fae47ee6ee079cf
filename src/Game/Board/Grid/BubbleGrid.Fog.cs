namespace Orbolo;

// Fog, which a shot pops as it flies past.
partial class BubbleGrid
{
    /// <summary>The fog along the path of the shot.</summary>
    public readonly List<BubbleHandler> foggyBubbles = [];

    /// <param name="movePaths">The shot's way through the world.</param>
    public ZelqResult AddFoggyBubbles(List<Vector3> movePaths)
    {
        foggyBubbles.Clear();
        var radius = CollisionRadius;
        foreach (var position in movePaths)
        {
            var (x, y) = Coordinate.WorldToPuzzle(transform.ToLocal(position));
            foreach (var point in NeighborCells.Around(x, y))
                AddFog(point, position, radius);
            AddFog((x, y), position, radius);
        }
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    void AddFog(Cell point, Vector3 position, float radius)
    {
        if (Get(point).Live() is { bubbleInfo.Kind: BubbleType.Fog, state: BubbleState.Stay or BubbleState.Fly } fog
            && Vector3.Distance(position with { Z = 0 }, fog.transform.Position) <= radius
            && GetCover(point).Live() is not { bubbleInfo.Kind: BubbleType.ShutterClose }
            && !foggyBubbles.Contains(fog))
            foggyBubbles.Add(fog);
    }

    /// <summary>Pops the fog beside one straight piece of the flight when the shot comes by.</summary>
    /// <param name="interval">The speed of the shot.</param>
    public ZelqResult TryDestroyFoggyBubbles(Vector3 from, Vector3 to, float interval)
    {
        foreach (var fog in foggyBubbles)
        {
            if (Get(fog.bubbleInfo.x, fog.bubbleInfo.y).Live() is not { } bubble)
                continue;
            var position = bubble.transform.Position;
            if (from.Y <= position.Y && position.Y <= to.Y)
                StartRoutine(CoAnimationMatchAfterWait(fog, Vector3.Distance(from, position) / interval));
        }
        return ZelqResult.Success;
    }

    IEnumerator CoAnimationMatchAfterWait(BubbleHandler bubble, float waitTime)
    {
        ZelqLogger.Log("BubbleGrid.CoAnimationMatchAfterWait");
        yield return YieldInstructionContainer.GetWaitForSeconds(waitTime);

        var x = bubble.bubbleInfo.x;
        var y = bubble.bubbleInfo.y;
        // The shot that has landed meanwhile pops the fog around it.
        if (Get(x, y) != bubble)
            yield break;
        bubble.hitBubble = Coordinate.PC.moveShooter;
        Coordinate.PC.MatchCover(bubble, x, y);
        if (bubble.bubbleInfo.Kind == BubbleType.Fog)
            Destroy(x, y);
        StartRoutine(bubble.CoAnimationMatch(QuietPop(bubble)));
    }

    /// <summary>A pop without score, after which the view goes back to the pool.</summary>
    AnimationMatchParams QuietPop(BubbleHandler bubble) => new(
        HitType: bubble.bubbleInfo.Kind, SoundIndex: 1, IsScore: false, MatchColor: bubble.bubbleInfo.c, Intensity: 1,
        EffectContainer: transform, ReturnPoint: PuzzleCtrl.SimpleAbandon, OffsetTime: 0, IsHitBeam: false,
            IsColorSplash: false, ShakeBoard: null);
}
