namespace Orbolo;

// The items and moves of a continue.
partial class PuzzleCtrl
{
    const float PushSeconds = 0.3f;

    /// <summary>Grants a fire ball, or a fire ball and a beam. Each of them is one of the moves that the continue gives.</summary>
    /// <param name="txId">Names the purchase for the logs, as <paramref name="where"/> does.</param>
    public ZelqResult ContinueAddItem(int count, string txId, string where, bool isSuper)
    {
        var sparks = butterflySparkCount;
        ForgetSparksInFlight();
        foreach (var slot in new[] { shooter, nextShooter, thirdShooter })
            MakePlain(slot);

        shooterState = ShooterState.Wait;
        if (count >= 1)
        {
            hasContinueFire = true;
            GrantItem(BubbleType.Fire, "fire", txId, where, isSuper: false);
        }
        if (count >= 2)
        {
            hasContinueBeam = true;
            isSuperBeam = isSuper;
            GrantItem(BubbleType.Beam, "beam", txId, where, isSuper);
        }
        ChangeMirrorBubble(shooter.Live()?.bubbleInfo);

        if (sparks >= 1 && (IsNormalShooterSlot(shooter) || IsNormalShooterSlot(nextShooter) || IsNormalShooterSlot(thirdShooter)))
            LightSparks(sparks);
        shooterState = ShooterState.Stay;
        return ZelqResult.Success;
    }

    /// <summary>They wait in the nest as long as there are no moves.</summary>
    [NonTryCatchable]
    void LightSparks(int count)
    {
        butterflySparkCount = _activeSparkDotCount = count;
        nestParticles.Live()?.SetActiveCount(count);
        FlushPendingNestDots();
    }

    /// <summary>Sparks that still fly come from before and count no more when they arrive.</summary>
    void ForgetSparksInFlight()
    {
        butterflySparkCount = _pendingNestAnimCount = _activeSparkDotCount = 0;
        _csbDispatchToken++;
        _inFlightSlotCounts.Clear();
        _pendingDotsBySlot.Clear();
        calledSparks.Clear();
        nestParticles.Live()?.SetActiveCount(0);
    }

    /// <summary>A colour spark ball becomes a bubble of its colour.</summary>
    static void MakePlain(BubbleHandler? slot)
    {
        if (slot.Live() is not { bubbleInfo: { } info } bubble || !IsColorSparkBall(info.Kind))
            return;
        bubble.ReleaseCsbFairyHandler();
        info.Kind = BubbleType.Normal;
    }

    void GrantItem(BubbleType type, string item, string txId, string where, bool isSuper)
    {
        LogHelper.SendCustomContinue(txId, TillowStatus.EARN, where, item, 1, levelInfo, true);
        remainCount++;
        onRemainCount?.Invoke(remainCount);
        PushShooter(new() { t = (int)type }, isSuper);
    }

    /// <summary>Puts an item ball into the launcher; its bubble goes back one slot and the last one leaves.</summary>
    public ZelqResult PushShooter(Data.Rizuzi item, bool isSuper)
    {
        if (thirdShooter != null)
        {
            BubblePoolManager.Instance.Abandon(thirdShooter);
            thirdShooter = null;
        }
        if (isTripleSwap)
            thirdShooter = PushBack(thirdPosition.Position);
        else
        {
            if (nextShooter != null)
                BubblePoolManager.Instance.Abandon(nextShooter);
            nextShooter = PushBack(nextPosition.Position);
        }

        shooter = BubblePoolManager.Instance.GetItem(null);
        if (shooter == null)
            return ZelqResult.Success;
        shooter.transform.SetParent(shooterBoard.transform);
        shooter.Name = "shooter";
        shooter.transform.Position = currentPosition.Position;
        shooter.transform.LocalScale = new(Coordinate.sizeX);
        ShowAsShooter(shooter, item, isSuper);

        CheckActiveShooter();
        RedrawSparkBall(nextShooter);
        RedrawSparkBall(thirdShooter);
        return ZelqResult.Success;
    }

    /// <summary>Lets the launcher's bubble fly to another slot, and answers with it.</summary>
    BubbleHandler? PushBack(Vector3 slot)
    {
        if (shooter.Live() is not { } bubble)
            return null;
        ballChangeState = BallChangeState.Change;
        Tween.Sequence()
            .Append(FlyToSlot(bubble, currentPosition.Position, slot, new(0.2f, 0.2f, 0), PushSeconds))
            .Join(Tween.Scale(bubble, Coordinate.sizeX * nextScale, PushSeconds))
            .OnComplete(() =>
            {
                bubble.Live()?.transform.Position = slot;
                ballChangeState = BallChangeState.None;
            });
        SetReadyEffect(bubble, true);
        return bubble;
    }
}
