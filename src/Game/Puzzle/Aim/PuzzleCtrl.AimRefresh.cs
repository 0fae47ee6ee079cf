namespace Orbolo;

// What all ways to aim share: finger, gamepad, tutorial and automatic play.
partial class PuzzleCtrl
{
    /// <summary>Brings guide line, path and marked cells in line with the aim, if it changed.</summary>
    [CalledPerFrame]
    public ZelqResult DirectionMove2(BubbleHandler shooter)
    {
        // On a board that still slides the same aim leads elsewhere in each frame.
        if (IsBoardMoveEnd && AimGeometry.AreSame(shooterDirection, prevShooterDirection))
            return ZelqResult.Success;

        guidelineCalculator.Calculate(shooter);
        prevShooterDirection = shooterDirection;
        directionCount = guidelineCalculator.Num - (guidelineCalculator.IsMax ? 0 : 1);
        SetDestPosition(shooter);
        ShowGuideArea(parkingStateInfo.destPoint, shooter);
        if (cachedGuidePoints.Count > 0)
            GuideAreaActive(true);
        return DirectionActive(true, shooter);
    }

    /// <summary>Lets go. Without a guide on screen there is no shot.</summary>
    public ZelqResult HandleMouseTouchUp(BubbleHandler shooter)
    {
        if (!IsAiming)
            return ZelqResult.Success;
        if (shooter.bubbleInfo.Kind == BubbleType.Normal)
            SetDestPosition(shooter);
        HideAim();
        shooterState = ShooterState.Move;
        return ZelqResult.Success;
    }
}
