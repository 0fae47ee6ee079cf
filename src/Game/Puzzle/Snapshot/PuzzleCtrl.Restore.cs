namespace Orbolo;

// Going on with a level that was kept: first its board, then counters, gauges and the launcher.
partial class PuzzleCtrl
{
    /// <summary>True when every bubble found its place. Colours are as they were: none is drawn anew.</summary>
    public bool CreateBubblesFromSnapshot(PlaySessionSnapshot snapshot)
    {
        var isBuilt = true;
        // From below, as a new board is built: lava goes off in the order in which it was made.
        foreach (var cell in Enumerable.Reverse(snapshot.bubbles).Concat(snapshot.covers))
            isBuilt &= grid.Create(new(cell.bubbleType, cell.x, cell.y, cell.color), colors: null,
                reducedColors: null, randomAssistsInfo: null, isReadyRandBubble: true);
        foreach (var cell in snapshot.bonusMoves)
            grid.Get(cell.x, cell.y).Live()?.bonusMove.Live()?.ApplyRestored(cell.addMoveValue, cell.isOnScreen);

        VantrelRushHelper.SeasonalTokenCount = snapshot.seasonalTokenCount;
        foreach (var cell in snapshot.seasonalIcons)
            if (grid.Get(cell.x, cell.y).Live() is { HasSeasonalIcon: false } bubble)
                bubble.AddSeasonalIcon();
        return isBuilt;
    }

    public ZelqResult ApplyRestoredState(PlaySessionSnapshot? snapshot)
    {
        if (snapshot is null)
            return ZelqResult.Failure;

        remainCount = snapshot.remainCount;
        moveCount = snapshot.usedMoveCount;
        tryCount = snapshot.tryCount;
        scoreInfo.score = snapshot.score;
        scoreInfo.star = snapshot.star;
        scoreText.Text = scoreInfo.score.ToString("#,##0");
        scoreProgress.ApplyRestored(scoreInfo);
        keyLockController.UpdateKeyLockState(this); // as at the end of the last turn
        RestoreCombo(snapshot);
        RestoreShooters(snapshot);
        missionHandler.Live()?.ApplyRestored(snapshot.missionButterflyCount);

        UsedPaidItem = snapshot.usedPaidItem;
        IsReadyBoosterPlaced = snapshot.isReadyBoosterPlaced;
        isFreeBooster = snapshot.hasFreeBoosterUse;
        hasContinueBeam = snapshot.hasContinueBeam;
        hasContinueFire = snapshot.hasContinueFire;
        sessionMatchedBubbles = snapshot.sessionMatchedBubbles;
        sessionDroppedBubbles = snapshot.sessionDroppedBubbles;
        sessionBombDestroyCount = PlaySessionRestoreManager.CountNoted(LevelNote.Blasted);
        if (!IsRecyclerActive)
            return ZelqResult.Success;
        recyclerState.Restore(snapshot.recyclerCharge);
        return RefreshRecyclerView();
    }

    /// <summary>The sparks that waited in the nest. Those that have moves now fly, so the level has to be kept already.</summary>
    public ZelqResult RestoreSparks()
    {
        if (PlaySessionRestoreManager.CountNoted(LevelNote.WaitingSparks) is > 0 and var sparks)
            LightSparks(sparks);
        return ZelqResult.Success;
    }

    ZelqResult RestoreCombo(PlaySessionSnapshot snapshot)
    {
        scoreInfo.popCombo = snapshot.popCombo;
        scoreInfo.boosterPopCombo = snapshot.boosterPopCombo;
        scoreInfo.dropCombo = snapshot.dropCombo;
        scoreInfo.dropCount = snapshot.dropCount;
        hasFireBubble = snapshot.hasFireBubble;
        hasBeamBubble = snapshot.hasBeamBubble;
        bombChargeCount = snapshot.bombChargeCount;
        beamChargeCount = snapshot.beamChargeCount;
        beamComboProgress.ApplyRestored(boosterComboCount, scoreInfo.boosterPopCombo + 1);
        fireComboProgress.ApplyRestored(boosterDropCount, scoreInfo.dropCount);
        if (!hasFireBubble && scoreInfo.dropCount >= boosterDropCount)
        {
            hasFireBubble = true;
            bombChargeCount++;
            fireComboProgress.HideHintBubble();
        }
        onItemReset?.Invoke();
        return ZelqResult.Success;
    }

    ZelqResult RestoreShooters(PlaySessionSnapshot snapshot)
    {
        shooterBubbleCreateCount = snapshot.shooterCreateCount;
        ApplyShooter(shooter, snapshot.shooter, isCurrent: true);
        ApplyShooter(nextShooter, snapshot.nextShooter, isCurrent: false);
        if (isTripleSwap)
            ApplyShooter(thirdShooter, snapshot.thirdShooter, isCurrent: false);
        ResyncShooterActiveState();
        if (isTripleSwap)
            RestoreShooterRestTransform(thirdShooter, thirdPosition, nextScale);
        StartRoutine(CoRestoreSparkBallVisual());
        return ChangeMirrorBubble(shooter.Live()?.bubbleInfo);
    }

    /// <summary>A slot that was empty keeps the bubble that it has.</summary>
    ZelqResult ApplyShooter(BubbleHandler? slot, SnapshotShooter saved, bool isCurrent)
    {
        if (saved.bubbleType == PlaySessionSnapshot.EmptyShooterType || slot.Live() is not { bubbleInfo: { } info } bubble)
            return ZelqResult.Success;
        info.c = saved.color;
        info.t = saved.bubbleType;
        if (info.Kind == BubbleType.Beam && SuperBoosterManager.Instance.SuperBoosterActive)
            isSuperBeam = true;
        RedrawShooterSlot(bubble, info);
        return SetReadyEffect(bubble, isCurrent);
    }

    /// <summary>Colour spark balls can only show their sparks once the level shows.</summary>
    IEnumerator CoRestoreSparkBallVisual()
    {
        for (var frame = 0; frame < 600 && shooter.Live() is not { gameObject.ActiveInHierarchy: true }; frame++)
            yield return null;
        foreach (var slot in new[] { shooter, nextShooter, thirdShooter })
        {
            if (slot.Live() is not { gameObject.ActiveInHierarchy: true } ball || GetExistingCsbCount(ball) < 1)
                continue;
            ball.ReleaseCsbFairyHandler();
            ApplySparkVisualToSlot(ball);
        }
    }
}
