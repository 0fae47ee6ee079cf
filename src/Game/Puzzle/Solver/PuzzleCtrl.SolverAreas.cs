namespace Orbolo;

// The areas that the aim solver asks for.
partial class PuzzleCtrl
{
    /// <summary>What a beam along the present aim would reach.</summary>
    [FailureValue(Neutral.Empty)]
    public List<Cell> GetRocketAreaBubblePoints() => isMiniLightningAreaEval ? GetMiniLightningAreaForSolver() : GetRocketAreaBubbleInfo();

    List<Cell> GetRocketAreaBubbleInfo() => GetBeamArea(isSuperBeam);

    /// <summary>Eleven cells on every line; the last one of an odd line holds nothing.</summary>
    [FailureValue(Neutral.Empty)]
    public List<Cell> GetHorizontalPoints(Cell point) => [.. Enumerable.Range(0, Coordinate.width).Select(x => new Cell(x, point.Y))];

    [FailureValue(Neutral.Empty)]
    public List<Cell> GetLeftUp(Cell point) => GetArrowLeftUpMatchAreaPoints(point);

    [FailureValue(Neutral.Empty)]
    public List<Cell> GetRightUp(Cell point) => GetArrowRightUpMatchAreaPoints(point);
}
