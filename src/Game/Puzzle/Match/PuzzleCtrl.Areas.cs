/*
 * Works out which bubbles an effect reaches and writes the outcome onto the bubbles themselves, as
 * a state and the time at which each pops. A GetMatchArea method marks its source through
 * StartArea, collects cells by its own shape, and passes most targets through Reach, which drops
 * those that must not be hit again. The rainbow also adds the colour groups of its neighbours as
 * further steps, while the water balloon marks its targets by itself. Since these calls change the
 * bubbles, and the fire area also uses up isSuperBomb, they are not mere queries; GetBeamArea and
 * the two Calculate methods just list cells.
 */
namespace Orbolo;

// What items, boosters and bombs reach, and when each of it pops. Covers don't matter here. The bubble that was hit comes
// first; where its own cell belongs to the area it stands in it twice.
partial class PuzzleCtrl
{
    /// <summary>Grows outward, ring by ring.</summary>
    public List<List<BubbleHandler>> GetMatchAreaFire(BubbleHandler bubble, float offsetTime)
    {
        var area = StartArea(bubble, BubbleState.Fire, offsetTime);
        // The super bomb counts for one explosion: the flag is read and cleared at once, so the
        // next fire reaches 2 again.
        var reach = isSuperBomb ? 3 : 2;
        isSuperBomb = false;
        var center = new Cell(bubble.bubbleInfo.x, bubble.bubbleInfo.y);
        foreach (var (point, distance) in Coordinate.GetNeighborsByCountWithDistance(center, reach))
            if (point != center)
                Reach(area, grid.Get(point), BubbleState.FireMatch, distance * BubbleEffectTimeOffset + offsetTime);
        // The centre is left out of the loop and handled here, so it pops at offsetTime and is
        // added once, whether or not the neighbour list holds it. If the source stands there, its
        // state goes from Fire to FireMatch.
        Reach(area, grid.Get(center), BubbleState.FireMatch, offsetTime);
        return [area];
    }

    /// <summary>Climbs from the lowest line.</summary>
    public List<List<BubbleHandler>> GetMatchAreaBeam(BubbleHandler bubble, float offsetTime)
    {
        var area = StartArea(bubble, BubbleState.Beam, offsetTime);
        var cells = GetBeamArea(isSuperBeam);
        // Max throws on an empty list, so a beam that meets nothing ends here with the source
        // alone.
        if (cells.Count == 0)
            return [area];
        var lowest = cells.Max(static cell => cell.Y);
        foreach (var cell in cells)
            Reach(area, grid.Get(cell), BubbleState.BeamMatch, (lowest - cell.Y) * BubbleEffectTimeOffset + offsetTime);
        return [area];
    }

    /// <summary>The bubbles on screen along the line that is aimed.</summary>
    public List<Cell> GetBeamArea(bool isSuper)
    {
        var cells = new List<Cell>();
        var from = currentPosition.Position;
        var to = from + shooterDirection * 20;
        var reach = isSuper ? BubbleConstants.BeamRangeSuper : BubbleConstants.BeamRangeNormal;
        // A bubble counts by its position, not its edge: one that the beam merely grazes stays out
        // when its position is further off than the reach.
        foreach (var bubble in grid.AllBubbles(isInScreen: true))
            if (CalcDistance(from, to, bubble.transform.Position) <= reach)
                cells.Add((bubble.bubbleInfo.x, bubble.bubbleInfo.y));
        return cells;
    }

    /// <summary>A line, or a part of one, at once.</summary>
    public List<List<BubbleHandler>> GetMatchAreaLightning(BubbleHandler bubble, float offsetTime)
    {
        var area = StartArea(bubble, BubbleState.Lightning, offsetTime);
        var cells = new List<Cell>();
        if (bubble.bubbleInfo.Kind == BubbleType.MiniLightning)
            CalculateMiniLightningArea((bubble.bubbleInfo.x, bubble.bubbleInfo.y), cells);
        else
            CalculateLightningArea(bubble.bubbleInfo.y, cells);
        // The cells may include empty ones or the one beside the board; where the grid answers
        // null, Reach drops it.
        foreach (var cell in cells)
            Reach(area, grid.Get(cell), BubbleState.LightningMatch, offsetTime);
        return [area];
    }

    /// <summary>From one cell beside the board, which is drawn too.</summary>
    public static ZelqResult CalculateLightningArea(int y, List<Cell> points)
    {
        for (var x = -1; x < Coordinate.width; x++)
            points.Add((x, y));
        return ZelqResult.Success;
    }

    public static ZelqResult CalculateMiniLightningArea(Cell center, List<Cell> points)
    {
        // Two cells to each side, cut at the edges; odd lines are one column shorter. With a width
        // of 11 and the centre at (9, 3), that leaves 7, 8 and 9.
        for (var x = center.X - 2; x <= center.X + 2; x++)
            if (x >= 0 && x < Coordinate.width - (center.Y & 1))
                points.Add((x, center.Y));
        return ZelqResult.Success;
    }

    /// <summary>The neighbours, and the colour groups they belong to.</summary>
    public List<List<BubbleHandler>> GetMatchAreaRainbow(BubbleHandler bubble, float offsetTime)
    {
        var area = StartArea(bubble, BubbleState.Rainbow, offsetTime);
        List<List<BubbleHandler>> steps = [area];
        foreach (var point in NeighborCells.Around(bubble.bubbleInfo.x, bubble.bubbleInfo.y))
        {
            if (grid.Get(point).Live() is not { } neighbor)
                continue;
            if (IsColorType(neighbor.bubbleInfo.t, ignoreMirror: false))
            {
                // Coloured neighbours don't pass through Reach, so the flag is set here before
                // each starts its own group.
                neighbor.ForceDestroy = true;
                steps.AddRange(GetColorTypeStepMatchBubbles(isMatch: true, neighbor, bubble, offsetTime));
            }
            else
                Reach(area, neighbor, BubbleState.RainbowMatch, offsetTime);
        }
        return steps;
    }

    /// <param name="nextMatchBubbles">They pop anyway, and keep their time.</param>
    public List<List<BubbleHandler>> GetBombBubbleMatchArea(BubbleHandler bubble, float offsetTime,
        List<BubbleHandler> nextMatchBubbles, int range)
    {
        var area = StartArea(bubble, BubbleState.Magic, offsetTime);
        foreach (var (point, distance) in Coordinate.GetNeighborsByCountWithDistance((bubble.bubbleInfo.x, bubble.bubbleInfo.y), range))
        {
            // Distance 0 is the bomb itself, which StartArea has already added. Anything not at
            // rest already belongs to another effect and is left to it.
            if (distance == 0 || grid.Get(point).Live() is not { state: BubbleState.Stay } reached
                || !IsMagicBombType(reached.bubbleInfo.Kind))
                continue;
            // An orb goes off on its own.
            var state = reached.bubbleInfo.Kind == BubbleType.Orb ? reached.state : BubbleState.MagicMatch;
            var isMatched = nextMatchBubbles.Contains(reached);
            // A bubble of the coming match still joins the area and changes state; only its time
            // is kept. An orb stays at rest, but gets ForceDestroy and a time.
            Reach(area, reached, state, isMatched ? reached.effectTime : distance * BubbleEffectTimeOffset + offsetTime);
        }
        return [area];
    }

    /// <summary>The bubbles that a water balloon splashes. They are painted, not destroyed.</summary>
    public List<List<BubbleHandler>> GetMatchAreaWaterballoon(BubbleHandler bubble, float offsetTime, List<BubbleHandler> nextMatchBubbles)
    {
        var area = StartArea(bubble, BubbleState.Magic, offsetTime);
        foreach (var point in Coordinate.GetNeighborsByCount((bubble.bubbleInfo.x, bubble.bubbleInfo.y), 3))
        {
            if (grid.Get(point).Live() is not { } reached || !IsWaterBalloonType(reached.bubbleInfo.Kind)
                || BubbleGrid.IsReadyBubbleBeforeActive(reached))
                continue;
            // Added by hand, since Reach would set ForceDestroy on a bubble that is only to be
            // painted. All splash at once, whatever their distance, except those with a time from
            // the coming match.
            area.Add(reached);
            reached.state = BubbleState.MagicMatch;
            if (!nextMatchBubbles.Contains(reached))
                reached.effectTime = offsetTime;
        }
        return [area];
    }

    /// <summary>
    /// Marks the source without the checks of Reach, so it takes the new state whatever state it
    /// had before.
    /// </summary>
    [NonTryCatchable]
    static List<BubbleHandler> StartArea(BubbleHandler bubble, BubbleState state, float offsetTime)
    {
        bubble.state = state;
        bubble.effectTime = offsetTime;
        return [bubble];
    }

    /// <summary>What was hit before and waits to go off is left alone: it would go off twice, or fall.</summary>
    [NonTryCatchable]
    static void Reach(List<BubbleHandler> area, BubbleHandler? bubble, BubbleState state, float effectTime)
    {
        // A bubble that another area has marked, say with FireMatch, is not passed over: it takes
        // the state and time of the later call.
        if (bubble == null || bubble.state == BubbleState.Match || BubbleGrid.IsReadyBubbleBeforeActive(bubble))
            return;
        bubble.ForceDestroy = true;
        bubble.state = state;
        bubble.effectTime = effectTime;
        area.Add(bubble);
    }

    /// <summary>What bombs destroy: every bubble, but no cover.</summary>
    public static bool IsMagicBombType(BubbleType type) =>
        Enum.IsDefined(type) && !IsCoverType(type)
        && type is not (BubbleType.None or BubbleType.RandomAssists or BubbleType.Wolf or BubbleType.WolfNeighbor
            or BubbleType.MiniLightning);

    /// <summary>What water paints.</summary>
    public static bool IsWaterBalloonType(BubbleType type) => type is
        BubbleType.Normal or BubbleType.Ice or BubbleType.Morph or BubbleType.Duo or BubbleType.GhostEnable or BubbleType.GhostDisable
        or BubbleType.WaterBalloon or BubbleType.Jar or BubbleType.Plus or BubbleType.Minus or BubbleType.Paint
        or BubbleType.ColorSparkBall1 or BubbleType.ColorSparkBall2 or BubbleType.ColorSparkBall3 or BubbleType.Butterfly;

    /// <summary>
    /// An item in the launcher goes before the normal shot; with neither alive the answer is false.
    /// ColorFlood asks this to let disabled ghosts join a group.
    /// </summary>
    public bool IsShooterRainbowBubble() => (itemShooter.Live() ?? moveShooter).Live() is { bubbleInfo.Kind: BubbleType.Rainbow };
}
