/*
 * Works out which cells the aimed shot would reach and has their markers redrawn when that set
 * changes. ShowGuideArea is the entry: CalculateMatchArea collects the cells by the kind of the
 * shot, and UpdateGuideAreas draws them. Two lists take turns, one with the cells on screen and
 * one to fill. The colour searches share landingGroup, which holds only the latest result, so it
 * must be read before the next search. The path must be found first, as it sets the landing cell
 * and the fog.
 */
namespace Orbolo;

// The cells that the aimed shot would reach.
partial class PuzzleCtrl
{
    /// <summary>The neighbour steps that a fire ball reaches.</summary>
    const int FireSteps = 2;

    /// <summary>Changes places with <see cref="cachedGuidePoints"/>, so that aiming makes no lists.</summary>
    List<Cell> nextGuidePoints = [];

    /// <param name="point">Where the shot lands.</param>
    public ZelqResult ShowGuideArea(Cell point, BubbleHandler? shooter)
    {
        if (DebugWrapper.CheckAssert(shooter != null, static () => "PuzzleCtrl :: ShowGuideArea :: shooter is null"))
            return ZelqResult.Failure;

        var area = CalculateMatchArea(point, shooter);
        // The old list becomes the next one to fill. Without this exchange the next calculation
        // would clear the very list that it is compared with, and no change would be seen.
        if (point == cachedGuidePoint && IsSamePoints(area, cachedGuidePoints))
            return ZelqResult.Success;
        (cachedGuidePoints, nextGuidePoints, cachedGuidePoint) = (area, cachedGuidePoints, point);
        var color = HasShooterGuideColor(shooter.bubbleInfo.Kind) ? shooter.bubbleInfo.c : BubbleHandler.RandomColor;
        return UpdateGuideAreas(area, point, color, shooter);
    }

    /// <summary>The next call fills the same list again.</summary>
    [FailureValue(Neutral.Empty)]
    public List<Cell> CalculateMatchArea(Cell point, BubbleHandler shooter)
    {
        var area = nextGuidePoints;
        area.Clear();
        var type = shooter.bubbleInfo.Kind;
        var showsLanding = DataSetHelper.IsAimSet || PlayerInfo.EnableLandingGuide;
        switch (type)
        {
            // Only the row of the landing cell is handed on.
            case BubbleType.Lightning:
                CalculateLightningArea(point.Y, area);
                break;
            case BubbleType.Fire:
                area.AddRange(Coordinate.GetNeighborsByCount(point, FireSteps));
                break;
            case BubbleType.Rainbow:
                area.AddRange(GetRainbowGuideArea(point, shooter));
                break;
            // The landing cell plays no part here; the area depends on whether the beam is a super
            // beam.
            case BubbleType.Beam:
                area.AddRange(GetBeamArea(isSuperBeam));
                break;
            case BubbleType.MiniLightning:
                CalculateMiniLightningArea(point, area);
                break;
            default:
                // With the landing guide off, an ordinary shot marks neither its landing cell nor
                // its group.
                if (!showsLanding)
                    break;
                area.Add(point);
                if (IsColorType((int)type, ignoreMirror: false))
                    AddLandingMatchArea(point, shooter, area);
                break;
        }

        // Passed by ref, so the list that is returned and cached is whichever one area names after
        // the call.
        if (!IsSpecialBubble(type))
            CheckBubbleGuideArea(point, ref area);
        // SetDestPosition gathers this fog from the path, so it has to run before the area is
        // calculated.
        if (showsLanding)
            foreach (var fog in grid.foggyBubbles)
                AddOnce(area, (fog.bubbleInfo.x, fog.bubbleInfo.y));
        return area;
    }

    [NonTryCatchable]
    static void AddOnce(List<Cell> cells, Cell cell)
    {
        // A list and not a set, because IsSamePoints depends on the order of the cells.
        if (!cells.Contains(cell))
            cells.Add(cell);
    }

    [FailureValue(Neutral.Empty)]
    public List<Cell> GetRainbowGuideArea(Cell point, BubbleHandler hitBubble)
    {
        var area = new List<Cell>();
        // The landing cell counts only if a ghost is on it; an empty one gets no marker from here.
        if (grid.Get(point).Live() is { bubbleInfo.Kind: BubbleType.GhostDisable })
            area.Add(point);
        var groups = new List<BubbleHandler>();
        foreach (var near in NeighborCells.Around(point.X, point.Y))
        {
            if (grid.Get(near).Live() is not { } bubble || bubble.bubbleInfo.Kind == BubbleType.Fog)
                continue;
            // A coloured neighbour brings in its whole group, any other only itself. Two
            // neighbours of one group bring the same bubbles twice, which AddOnce sorts out below.
            if (IsColorType(bubble.bubbleInfo.t, ignoreMirror: false))
                foreach (var step in GetColorTypeStepMatchBubbles(isMatch: false, bubble, hitBubble, offsetTime: 0))
                    groups.AddRange(step);
            else
                AddOnce(area, near);
        }
        foreach (var bubble in groups)
            AddOnce(area, (bubble.bubbleInfo.x, bubble.bubbleInfo.y));
        return area;
    }

    [FailureValue(Neutral.Empty)]
    public List<Cell> GetLandingMatchAreaPreview(Cell point, BubbleHandler shooter)
    {
        // A list of its own, which the caller can keep while aiming goes on.
        var area = new List<Cell>();
        AddLandingMatchArea(point, shooter, area);
        return area;
    }

    /// <summary>The group that the shot would complete, and what reacts to every touch.</summary>
    [NonTryCatchable]
    void AddLandingMatchArea(Cell point, BubbleHandler shooter, List<Cell> area)
    {
        // The group leaves out the landing cell, so two cells and the shot make three. A single
        // matching neighbour marks nothing.
        FindLandingColorGroup(point, shooter);
        if (landingGroup.Count >= 2)
            foreach (var cell in landingGroup)
                AddOnce(area, cell);
        foreach (var near in NeighborCells.Around(point.X, point.Y))
            if (grid.Get(near).Live() is { } bubble && IsMatchableWithoutColor(bubble.bubbleInfo, shooter))
                AddOnce(area, near);
    }

    /// <summary>Whether a colour spark ball that lands here goes off.</summary>
    public bool IsCsbTriggeredAt(Cell point, BubbleHandler shooter)
    {
        foreach (var near in NeighborCells.Around(point.X, point.Y))
        {
            if (grid.Get(near).Live() is not { bubbleInfo: var info })
                continue;
            // No cover counts as None. A neighbour under a cover that can't be destroyed is passed
            // over, whatever lies beneath.
            var cover = (BubbleType)(grid.GetCover(near).Live()?.bubbleInfo.t ?? (int)BubbleType.None);
            if (cover != BubbleType.None && !IsDestroyType(cover))
                continue;
            // One such neighbour is enough, without any colour group. A jar counts only in the
            // colour of the shot.
            if (IsLifeBubble(info.Kind) || cover == BubbleType.MysteryHat
                || info.Kind == BubbleType.Jar && info.c == shooter.bubbleInfo.c)
                return true;
        }
        FindLandingColorGroup(point, shooter);
        return landingGroup.Count >= 2;
    }

    /// <summary>
    /// The same cells in another order count as different, which costs no more than a redraw.
    /// </summary>
    public static bool IsSamePoints(List<Cell> list1, List<Cell> list2) => list1.Count == list2.Count && list1.SequenceEqual(list2);

    public static bool HasShooterGuideColor(BubbleType type) => IsRecyclableShooter(type);
}
