namespace Orbolo;

// From the release of the aim to the end of the flight.
partial class PuzzleCtrl
{
    /// <summary>Cells a second.</summary>
    const float FlightSpeed = 43.75f;

    /// <summary>Counts paid items for the advertisers.</summary>
    const string UseItemCounter = "AEO_USE_ITEM";

    /// <summary>After an item ball the tutorials that count shots are over.</summary>
    const int ShotsAfterItem = 99;

    /// <summary>Fires what was aimed: the item ball, if one is armed, else the launcher's bubble.</summary>
    public ZelqResult Shoot()
    {
        CountShot();
        changeShine.StopAnimation();
        var isFree = isFreeBooster;
        if (UseItem())
        {
            ZelqLogger.Log("Called User Shoot bubble_item");
            btnCancel.SetActive(false);
            itemShooter!.ReleaseShooterGuide();
            moveShooter = itemShooter;
            ReportItem(moveShooter.bubbleInfo.Kind, isFree);
        }
        else
        {
            ZelqLogger.Log("Called User Shoot bubble_normal");
            moveShooter = shooter!;
            var type = moveShooter.bubbleInfo.Kind;
            if (IsChargingBubble(type))
                onUseItem?.Invoke(type.ToString(), false, false);
        }

        shooterState = ShooterState.None;
        StartRoutine(CoShoot(movePaths.Count / 60f));
        _canChangeItem = false;
        return fireComboProgress.HideHintBubble();
    }

    [NonTryCatchable]
    void CountShot()
    {
        if (commonShootCount++ == 0)
            onFirstShot?.Invoke();
    }

    void ReportItem(BubbleType type, bool isFree)
    {
        if (type == BubbleType.MiniLightning)
        {
            OnMiniLightningFired();
            return;
        }
        var isFromCharge = type == BubbleType.Beam && hasBeamBubble || type == BubbleType.Fire && hasFireBubble;
        var isPaid = !isFromCharge && !isFree && !IsTutorialGift(type);
        if (isPaid)
            ActionEventManager.AddValue(UseItemCounter, 1);
        onUseItem?.Invoke(type.ToString(), isFromCharge, isPaid);
        if (isNeedToSkipTutorial?.Invoke(type) != false)
            commonShootCount = ShotsAfterItem;
    }

    IEnumerator CoShoot(float time)
    {
        ZelqLogger.Log("Called User Shoot bubble_CoShoot");
        var type = moveShooter!.bubbleInfo.Kind;
        if (type == BubbleType.Beam)
        {
            ShootBeam();
            yield break;
        }
        if (type == BubbleType.Fire)
            SpendFire();

        SoundWrapper.Play("bubble_shoot");
        moveShooter.StartTail(type);
        if (type is BubbleType.Lightning or BubbleType.Fire or BubbleType.Rainbow or BubbleType.MiniLightning)
            yield return CoStepAlongPath(time / movePaths.Count * 0.6f);
        else
            yield return CoAnimateBounceMovement();
        FinalizeShooting();
        shooterState = ShooterState.Park;
    }

    void SpendFire()
    {
        if (IsFromContinue(hasContinueFire))
        {
            hasContinueFire = false;
            ReportContinueItem("fire");
        }
        else
        {
            hasFireBubble = false;
        }
    }

    /// <summary>What a continue granted lies in the launcher. A ball that a button has armed goes before it.</summary>
    bool IsFromContinue(bool hasGranted) => hasGranted && itemShooter == null;

    /// <summary>An item that a continue granted is logged again when it is shot.</summary>
    void ReportContinueItem(string item)
    {
        LogHelper.SendCustomContinue(Guid.NewGuid().ToString(), TillowStatus.USE, PlayScene, item, 1, levelInfo, true);
        WinStreakLogger.RecordItemUsage(item, 1);
        ActionEventManager.AddValue(UseItemCounter, 1);
    }

    /// <summary>Item balls step from point to point, several in a frame if need be.</summary>
    IEnumerator CoStepAlongPath(float interval)
    {
        var elapsed = 0f;
        var board = grid.transform.Position;
        for (var i = 0; i < movePaths.Count; i++)
        {
            var next = movePaths[i] + grid.transform.Position - board;
            grid.TryDestroyFoggyBubbles(moveShooter!.transform.Position, next, FlightSpeed);
            moveShooter.transform.Position = next;
            if (bounceSound.Contains(i))
                SoundWrapper.Play("bubble_bounce");
            while (elapsed < interval * i)
            {
                yield return null;
                elapsed += Time.Delta;
            }
        }
    }

    /// <summary>Bubbles fly straight from wall to wall and into their cell. They keep to the board, which may still slide.</summary>
    IEnumerator CoAnimateBounceMovement()
    {
        if (movePaths.Count == 0)
            yield break;
        var board = grid.transform;
        moveShooter!.transform.SetParent(board);
        var waypoints = bounceSound.FindAll(i => i < movePaths.Count).ConvertAll(i => board.ToLocal(movePaths[i]));
        waypoints.Add(Coordinate.PuzzleToWorld(parkingStateInfo.destPoint));
        foreach (var waypoint in waypoints)
        {
            Vector3 from = moveShooter.transform.Position, to = board.ToWorld(waypoint);
            grid.TryDestroyFoggyBubbles(from, to, FlightSpeed);
            yield return Tween.MoveLocal(moveShooter, waypoint, Vector3.Distance(from, to) / FlightSpeed).Ease(Ease.Linear);
            if (waypoints.Count > 1)
                SoundWrapper.Play("bubble_bounce");
        }
    }

    /// <summary>A beam strikes at once; only its look stays for a while.</summary>
    public ZelqResult ShootBeam()
    {
        SoundWrapper.Play("bubble_beam");
        moveShooter!.bubbleInfo.x = -1;
        moveShooter.bubbleInfo.y = -1;
        var position = moveShooter.transform.Position;
        if (moveShooter.GetAnimator().Live() is { } beam)
        {
            beam.transform.SetParent(transform);
            beam.transform.Position = position - 5 * Vector3.UnitZ;
            beam.transform.LocalAngle = float.RadiansToDegrees(MathF.Atan2(shooterDirection.Y, shooterDirection.X)) - 90;
            beam.Play(PlayState);
            StartRoutine(CoWaitAnimation(beam));
        }
        shooterState = ShooterState.Park;

        if (IsFromContinue(hasContinueBeam))
        {
            hasContinueBeam = false;
            ReportContinueItem("beam");
        }
        else if (hasBeamBubble)
        {
            hasBeamBubble = false;
            scoreInfo.boosterPopCombo = -1;
        }
        return ZelqResult.Success;
    }

    /// <summary>Gives an effect back when its animation is over.</summary>
    public IEnumerator CoWaitAnimation(Animator animator)
    {
        yield return null;
        var playing = animator.Current().Hash;
        while (animator.IsInTransition())
            yield return null;
        while (animator.Current() is var now && now.Hash == playing && now.NormalizedTime < 0.99f)
            yield return null;
        yield return null;
        PoolWrapper.Abandon(animator.gameObject);
    }
}
