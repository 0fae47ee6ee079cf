/*
 * Handles a tap on the machine and the turn that an insert takes. OnRecyclerTap lets recyclerState
 * choose the action; an insert spends a move, refills the launcher and adds charge before anything
 * is shown. ShowInsert then plays the flight or skips it, OnRecyclerInsertShown returns the bubble
 * to the pool and lets the page speak, and FinishRecyclerInsert hands the turn to matchPump. The
 * recycler is busy from the insert until that last step.
 */
using static Orbolo.BubbleConstants;

namespace Orbolo;

// Putting the launcher's bubble into the recycler. It takes a move, and a turn in which nothing matches.
partial class PuzzleCtrl
{
    public bool CanUseRecycler() =>
        IsRecyclerActive && !IsInputBlocked() && CanOperateShooterSlot() && shooter.Live()?.bubbleInfo is { } info
        && IsRecyclableShooter(info.Kind);

    /// <summary>The machine looks switched off.</summary>
    public bool IsRecyclerDimmed
    {
        get
        {
            if (state is GAMESTATE.FINAL or GAMESTATE.OVER)
                return false;
            // An item ball in the launcher dims the machine, except the mini lightning, whose tap
            // on the machine can cancel it.
            if (itemShooter != null)
                return itemShooter.bubbleInfo.Kind != BubbleType.MiniLightning;
            return shooter.Live()?.bubbleInfo is { } info && IsChargingBubble(info.Kind);
        }
    }

    public ZelqResult OnRecyclerTap()
    {
        if (!IsRecyclerActive || state != GAMESTATE.PLAY)
            return ZelqResult.Success;
        // Insert, equip and cancel go on to the pop effect below; a denied tap plays its own
        // effect, and other answers do nothing.
        switch (recyclerState.RouteTap(CanUseRecycler()))
        {
            case BubbleRecyclerState.TapAction.Insert:
                InsertShooterToRecycler();
                break;
            case BubbleRecyclerState.TapAction.Equip:
                EquipMiniLightning();
                break;
            case BubbleRecyclerState.TapAction.Cancel:
                CancelMiniLightningByTap();
                break;
            case BubbleRecyclerState.TapAction.Denied:
                RecyclerView.Live()?.PlayDenied();
                return ZelqResult.Success;
            default:
                return ZelqResult.Success;
        }
        RecyclerView.Live()?.PlayTapPop();
        return ZelqResult.Success;
    }

    public ZelqResult InsertShooterToRecycler()
    {
        CountShot();
        // Kept in a local because GenerateShooter refills the launcher. The launcher must hold a
        // bubble here.
        var inserted = shooter!;
        isRecyclerInsertShot = true;
        changeShine.StopAnimation();
        _canChangeItem = false;
        shooterState = ShooterState.None;
        fireComboProgress.HideHintBubble();
        remainCount = Math.Max(remainCount - 1, 0);
        moveCount++;
        TellMovesLeft();

        InterruptInFlightDotsForSlot(inserted);
        // Set just around the refill, so that only this draw knows the inserted colour and later
        // ones are not affected.
        recyclerInsertedColor = inserted.bubbleInfo.c;
        GenerateShooter(startGame: false, isChangeBallState: true);
        recyclerInsertedColor = null;
        moveShooter = insertedShooter = inserted;
        // The flight may change the scale, so GiveBackInserted restores this one before the bubble
        // goes to the pool.
        insertedShooterScale = inserted.transform.LocalScale;

        // Read before the charge is added, because the gauge animation runs from the old value to
        // the new one.
        var unitsBefore = recyclerState.ChargeUnits;
        var becameFull = recyclerState.AddChargeUnits(BubbleRecyclerNewMode.InsertUnits);
        onRecyclerUse?.Invoke(BubbleRecycler.LogInsert);
        if (becameFull)
            onRecyclerUse?.Invoke(BubbleRecycler.LogGet);
        onParkBubble?.Invoke(commonShootCount);
        ClearSamples();
        recyclerState.SetBusy(true);
        return ShowInsert(inserted, unitsBefore, becameFull);
    }

    ZelqResult ShowInsert(BubbleHandler inserted, int unitsBefore, bool becameFull)
    {
        // Without a view, or in the solver, the turn goes on at once. Otherwise the gauge
        // animation is used in the new mode or when the charge stood partway through a slot, and
        // the plain insert when it stood on a whole slot.
        if (RecyclerView == null || isSolverRunning)
        {
            RefreshRecyclerView();
            OnRecyclerInsertShown(becameFull);
        }
        else if (BubbleRecyclerNewMode.IsOn || unitsBefore % BubbleRecycler.ChargeUnitsPerSlot != 0)
            RecyclerView.PlayGaugeInsert(inserted, unitsBefore, recyclerState.ChargeUnits, becameFull,
                () => OnRecyclerInsertShown(becameFull));
        else
            RecyclerView.PlayInsert(inserted, recyclerState.Charge, becameFull, () => OnRecyclerInsertShown(becameFull));
        return ZelqResult.Success;
    }

    /// <summary>The page may explain what the player sees before the turn goes on.</summary>
    void OnRecyclerInsertShown(bool becameFull)
    {
        // The bubble goes back first, since the page may hold the turn for as long as it likes
        // before it calls the action.
        GiveBackInserted();
        if (onRecyclerInserted is { } show && !isSolverRunning)
            show(becameFull, () => FinishRecyclerInsert());
        else
            FinishRecyclerInsert();
    }

    ZelqResult GiveBackInserted()
    {
        if (insertedShooter.Live() is { } inserted)
        {
            inserted.transform.LocalScale = insertedShooterScale;
            BubblePoolManager.Instance.Abandon(inserted);
        }
        // Cleared so that a second call, such as the one from ResetRecyclerForLevel, can't give
        // the same bubble back twice.
        insertedShooter = null;
        return ZelqResult.Success;
    }

    ZelqResult FinishRecyclerInsert()
    {
        recyclerState.SetBusy(false);
        // The level may have left play during the animation; then the busy mark is still cleared,
        // but no new turn starts.
        if (state is not (GAMESTATE.PLAY or GAMESTATE.PAUSE))
            return ZelqResult.Success;
        InitComboScore();
        matchPump.ResetPump();
        reservedCapsuleTargets.Clear();
        isRecyclerInsertTurn = true;
        // Comes last, so that matchPump takes over with its reset done, the combo score started
        // anew and the insert turn marked.
        Pump = matchPump;
        return ZelqResult.Success;
    }

    /// <summary>For developers: matches charge the machine too.</summary>
    public ZelqResult ChargeRecyclerByMatch(BubbleHandler? shot, List<List<BubbleHandler>>? stepMatchBubbles)
    {
        if (!BubbleRecyclerNewMode.IsOn || !IsRecyclerActive || !recyclerState.IsCharging || !IsChargeableShooter(shot)
            || stepMatchBubbles is null)
            return ZelqResult.Success;

        // Adds up the colour bubbles of all steps, skipping destroyed ones: steps with 3 and 4
        // give 7.
        var matched = stepMatchBubbles.Sum(
            static step => step.Count(static bubble => bubble != null && IsColorType(bubble.bubbleInfo.t, ignoreMirror: true)));
        var units = BubbleRecyclerNewMode.GetMatchUnits(matched, recyclerBoardColorCount);
        if (units < 1)
            return ZelqResult.Success;

        var unitsBefore = recyclerState.ChargeUnits;
        var becameFull = recyclerState.AddChargeUnits(units);
        if (becameFull)
            onRecyclerUse?.Invoke(BubbleRecycler.LogGet);
        if (RecyclerView == null || isSolverRunning)
            return RefreshRecyclerView();

        // Only a charge that fills the machine blocks it until the animation ends; a smaller one
        // leaves the busy mark alone.
        if (becameFull)
            recyclerState.SetBusy(true);
        RecyclerView.PlayGaugeCharge(unitsBefore, recyclerState.ChargeUnits, becameFull, () =>
        {
            if (becameFull)
                recyclerState.SetBusy(false);
        });
        return ZelqResult.Success;
    }
}
