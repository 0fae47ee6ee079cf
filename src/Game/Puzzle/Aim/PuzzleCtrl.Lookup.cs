/*
 * Hands out the objects behind the launcher and the grid cells, so that callers needn't know how
 * they are stored. Nothing here changes the board.
 */
namespace Orbolo;

// What tutorials point at.
partial class PuzzleCtrl
{
    /// <summary>Stands for the launcher's bubble.</summary>
    static readonly Cell ShooterPoint = (-1, -1);

    [FailureValue(Neutral.Empty)]
    public List<GameObject> GetShooterSlotObjects()
    {
        // The board stands for all slots; only without it are the bubbles listed one by one.
        if (shooterBoard != null)
            return [shooterBoard];
        var slots = new List<GameObject>();
        foreach (var slot in new[] { shooter, nextShooter })
            if (slot != null)
                slots.Add(slot.gameObject);
        return slots;
    }

    public BubbleHandler? GetGridPointObject(Cell point) => grid.Get(point).Live();

    [FailureValue(Neutral.Empty)]
    public List<GameObject> GetGridPointsObject(Cell[] points)
    {
        var found = new List<GameObject>();
        // Cells without a live bubble are left out, so the result can be shorter than points and
        // its indices needn't match.
        foreach (var point in points)
            if ((point == ShooterPoint ? shooter : grid.Get(point)).Live() is { } bubble)
                found.Add(bubble.gameObject);
        return found;
    }

    public Transform? GetShooterTransform() => shooter.Live()?.transform;
}
