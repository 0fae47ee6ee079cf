/*
 * Puts a pooled marker on each cell of the area and passes the aiming effect on to the bubble that
 * shows it. UpdateGuideAreas replaces the whole set in guideAreas, and MarkerName picks the pool
 * entry by what lies on the cell and which item is in use.
 */
namespace Orbolo;

// The markers on the cells that a shot would reach.
partial class PuzzleCtrl
{
    const float MarkerZ = -2;

    public ZelqResult UpdateGuideAreas(List<Cell>? matchAreaPoints, Cell destPoint, int bubbleColor, BubbleHandler shooter)
    {
        if (DebugWrapper.CheckAssert(matchAreaPoints is not null, static () => "PuzzleCtrl :: UpdateGuideAreas :: matchAreaPoints is null"))
            return ZelqResult.Failure;

        // The markers go back before the list is cleared, as it is what refers to them here, and
        // before new ones are taken, so that they can be used again at once.
        foreach (var area in guideAreas)
            PoolWrapper.Abandon(area.gameObject);
        guideAreas.Clear();
        foreach (var point in matchAreaPoints)
        {
            var name = MarkerName(point, point == destPoint, shooter);
            var taken = PoolWrapper.GetItem<GuideArea>(name, grid.transform);
            // A marker that can't be had is left out, so guideAreas may be shorter than the list
            // of cells.
            if (taken.HasError())
                continue;
            var marker = taken.Data;
            guideAreas.Add(marker);
            // Kept off while it is moved and coloured, so that it doesn't show in its last place.
            marker.gameObject.SetActive(false);
            marker.transform.LocalPosition = Coordinate.PuzzleToWorld(point) with { Z = MarkerZ };
            marker.transform.LocalScale = new(Coordinate.sizeX);
            // Only an empty landing cell takes the colour of the shot; one with a ghost or fog on
            // it gets RandomColor, like the other cells.
            marker.ShowGuideArea(point == destPoint && name == "GuideAreaEmpty" ? bubbleColor : BubbleHandler.RandomColor);
            marker.gameObject.SetActive(true);
        }
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    string MarkerName(Cell point, bool isLanding, BubbleHandler shooter)
    {
        if (isLanding)
        {
            // Only the landing cell shows the item. Other item kinds fall through to the checks
            // below.
            switch (CurrentItemType())
            {
                case BubbleType.Fire: return "GuideAreaBomb";
                case BubbleType.Lightning: return "GuideAreaShock";
                case BubbleType.MiniLightning: return "GuideAreaShockMini";
            }
        }
        if (grid.Get(point) == null)
            return "GuideAreaEmpty";
        return isSuperBeam && shooter.bubbleInfo.Kind == BubbleType.Beam ? "GuideAreaSuperbeam" : "GuideAreaNormal";
    }

    /// <summary>An item ball shows its own line. A super beam in the launcher does as well.</summary>
    public ZelqResult UpdateAimingEffect(bool isAiming, BubbleHandler? shooter)
    {
        var target = itemShooter;
        if (target == null)
        {
            // HideAim names no shooter, so the launcher's own bubble stands in; otherwise a super
            // beam's line would stay on.
            target = shooter == null ? this.shooter : shooter;
            if (target == null || !isSuperBeam || target.bubbleInfo.Kind != BubbleType.Beam)
                return ZelqResult.Success;
        }
        return target.UpdateShooterGuideState(isAiming, isAiming ? shooterDirection : default);
    }
}
