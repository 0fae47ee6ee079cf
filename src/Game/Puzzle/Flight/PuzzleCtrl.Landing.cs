namespace Orbolo;

// A shot that arrived, and the start of its turn.
partial class PuzzleCtrl
{
    /// <summary>Steps around the landing cell in which bubbles shake.</summary>
    const int BounceSteps = 3;

    public ZelqResult FinalizeShooting()
    {
        ZelqLogger.Log("Called User Shoot bubble_CoShoot_join");
        SoundWrapper.Play("bubble_join");
        var shot = moveShooter!;
        var destPoint = parkingStateInfo.destPoint;
        shot.StopTail();
        if (shot.bubbleInfo.Kind is BubbleType.Lightning or BubbleType.MiniLightning)
        {
            // It strikes the bubble of that cell and takes no place itself.
            shot.transform.SetParent(grid.transform);
            shot.transform.LocalPosition = Coordinate.PuzzleToWorld(destPoint);
            shot.bubbleInfo.x = destPoint.X;
            shot.bubbleInfo.y = destPoint.Y;
            return ZelqResult.Success;
        }
        if (grid.Get(destPoint).Live() is { } occupant)
        {
            occupant.hitBubble = shot;
            MatchCover(occupant, destPoint.X, destPoint.Y);
        }
        return grid.Set(destPoint, shot, isMoveShooter: true);
    }

    /// <summary>Takes the move, fills the launcher and hands over to the match.</summary>
    public ZelqResult Park()
    {
        shooterState = ShooterState.None;
        if (CurrentItemType() is not (BubbleType.Lightning or BubbleType.Rainbow or BubbleType.MiniLightning))
        {
            remainCount = Math.Max(remainCount - 1, 0);
            moveCount++;
            TellMovesLeft();
        }
        InitComboScore();
        BounceBubbles();
        matchPump.ResetPump();
        reservedCapsuleTargets.Clear();
        Pump = matchPump;
        InterruptInFlightDotsForSlot(shooter);
        if (itemShooter == null)
            GenerateShooter(startGame: false, isChangeBallState: true);
        onParkBubble?.Invoke(commonShootCount);
        solverDirections.Clear();
        solverScores.Clear();
        return ZelqResult.Success;
    }

    /// <summary>Pushes the bubbles around away for a moment, near ones further. The shot itself swings on in its flight.</summary>
    public ZelqResult BounceBubbles()
    {
        foreach (var point in Coordinate.GetNeighborsByCount(parkingStateInfo.destPoint, BounceSteps))
        {
            if (grid.Get(point).Live() is not { } bubble || bubble.bubbleInfo.Kind == BubbleType.BlackHole)
                continue;
            var away = bubble.transform.Position - parkingStateInfo.destPosition;
            var distance = away.Length();
            if (distance == 0)
                continue;
            var offset = distance > 1e-5f ? away / distance * (Coordinate.sizeX / distance) / 0.8f : default;
            if (ReferenceEquals(bubble, moveShooter))
                offset = -offset;
            Bounce(bubble.gameObject, offset, 0.08f, distance * 0.7f);
            if (grid.GetCover(point).Live() is { } cover)
                Bounce(cover.gameObject, offset, 0.08f, distance * 0.7f);
        }
        return ZelqResult.Success;
    }

    /// <summary>Calls back the sparks that fly toward a bubble which leaves the launcher.</summary>
    public ZelqResult InterruptInFlightDotsForSlot(BubbleHandler? slot)
    {
        if (slot == null || !_pendingDotsBySlot.TryGetValue(slot, out var pending) || pending.Count == 0)
            return ZelqResult.Success;
        foreach (var (dot, flight) in pending.ToArray())
        {
            flight.Kill();
            nestParticles.Live()?.ReturnDot(dot);
            if (slot.fairyHandler.Live() is ColorSparkBallHandler sparkBall)
                sparkBall.PlayAssignParticle();
            CleanupInFlightCount(slot);
            ForgetSpark();
        }
        _pendingDotsBySlot.Remove(slot);
        return ZelqResult.Success;
    }
}
