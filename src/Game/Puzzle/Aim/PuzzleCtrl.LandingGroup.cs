namespace Orbolo;

// The group of a colour that a shot would join where it lands.
partial class PuzzleCtrl
{
    /// <summary>Used again by each search, so that aiming makes no lists.</summary>
    readonly List<Cell> landingGroup = [];
    readonly HashSet<Cell> landingSeen = [];

    /// <summary>The cells in the order in which the colour reaches them, without the landing cell.</summary>
    [FailureValue(Neutral.Empty)]
    public List<Cell> GetLandingColorGroup(Cell landing, BubbleHandler shooter)
    {
        FindLandingColorGroup(landing, shooter);
        return [.. landingGroup];
    }

    [NonTryCatchable]
    void FindLandingColorGroup(Cell landing, BubbleHandler shooter)
    {
        landingGroup.Clear();
        landingSeen.Clear();
        landingSeen.Add(landing);
        Spread(landing, shooter);
        for (var i = 0; i < landingGroup.Count; i++)
            Spread(landingGroup[i], shooter);
    }

    [NonTryCatchable]
    void Spread(Cell from, BubbleHandler shooter)
    {
        foreach (var near in NeighborCells.Around(from.X, from.Y))
            if (landingSeen.Add(near) && IsColorChainQualifying(near, shooter))
                landingGroup.Add(near);
    }

    /// <summary>Whether a colour spreads over this cell.</summary>
    public bool IsColorChainQualifying(Cell point, BubbleHandler shooter) =>
        grid.Get(point).Live() is { } bubble && IsOpenToColor(point)
        && IsColorType(bubble.bubbleInfo.t, ignoreMirror: false) && IsDestroyType(bubble.bubbleInfo.Kind)
        && IsMatchTarget(bubble, shooter.bubbleInfo.c);
}
