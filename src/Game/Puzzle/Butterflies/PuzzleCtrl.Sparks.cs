namespace Orbolo;

// Each butterfly that reaches the nest is a spark, which makes a bubble of the launcher a colour spark ball or adds to one.
partial class PuzzleCtrl
{
    const int MostSparksOnBall = 3;

    public ZelqResult OnNestAnimationComplete()
    {
        butterflySparkCount = Math.Min(butterflySparkCount + 1, MaxButterflySparkCount);
        onButterflyArrivedAtNest?.Invoke();
        _pendingNestAnimCount = Math.Max(_pendingNestAnimCount - 1, 0);
        if (missionHandler.IsButterflyMissionCleared)
            return ZelqResult.Success;
        if (nestParticles == null)
            return ApplyButterflySparkBallConversion();
        if (nestParticles.ActivateNextDot().Live() is not { } dot)
            return ZelqResult.Success;

        _activeSparkDotCount++;
        if (remainCount >= 1)
            return SendSpark(dot);
        // Without moves the dot waits in the nest.
        PlaySessionRestoreManager.Note(LevelNote.WaitingSparks);
        return ZelqResult.Success;
    }

    /// <summary>
    /// The slot's record changes now, so that the next spark counts on it; its look changes when the dot arrives. Where only
    /// item balls stand the spark is lost: nobody can shoot while one waits, so it would wait for ever.
    /// </summary>
    ZelqResult SendSpark(GameObject dot)
    {
        var (slot, finalLevel, applyChange) = FindSlotForSingleSpark();
        if (slot == null)
        {
            nestParticles.Live()?.ReturnDot(dot);
            ForgetSpark();
            return ZelqResult.Success;
        }
        if (applyChange)
            ApplySparkDataToSlot(slot, finalLevel);
        calledSparks.Add(dot);
        StartRoutine(CoAnimateSingleDot(dot, slot, applyChange, _csbDispatchToken));
        return ZelqResult.Success;
    }

    void ForgetSpark()
    {
        butterflySparkCount = Math.Max(butterflySparkCount - 1, 0);
        _activeSparkDotCount = Math.Max(_activeSparkDotCount - 1, 0);
    }

    public ZelqResult OnIconArrivedAtMission()
    {
        _pendingIconAnimCount = Math.Max(_pendingIconAnimCount - 1, 0);
        if (!missionHandler.IsButterflyMissionCleared)
            return ZelqResult.Success;
        nestParticles.Live()?.SetActiveCount(0);
        butterflySparkCount = _activeSparkDotCount = 0;
        return ZelqResult.Success;
    }

    /// <summary>
    /// The first bubble that can take a spark; one that shows comes before a hidden one. Full balls only take it for show.
    /// </summary>
    public (BubbleHandler? Slot, int FinalLevel, bool ApplyChange) FindSlotForSingleSpark()
    {
        BubbleHandler? full = null;
        foreach (var mustShow in new ReadOnlySpan<bool>([true, false]))
        {
            foreach (var slot in new ReadOnlySpan<BubbleHandler?>([shooter, nextShooter, thirdShooter]))
            {
                if (!IsNormalShooterSlot(slot) || mustShow && !IsShown(slot!))
                    continue;
                var level = GetExistingCsbCount(slot);
                if (level < MostSparksOnBall)
                {
                    _inFlightSlotCounts[slot!] = _inFlightSlotCounts.GetValueOrDefault(slot!) + 1;
                    return (slot, level + 1, true);
                }
                if (full == null)
                    full = slot;
            }
        }
        return (full, 0, false);
    }

    [NonTryCatchable]
    static bool IsShown(BubbleHandler slot) => slot.gameObject.ActiveSelf && slot.transform.LocalScale.LengthSquared() > 0.0001f;

    public bool IsNormalShooterSlot(BubbleHandler? slot) => slot.Live()?.bubbleInfo is { } info && !IsItemBall(info.Kind);

    public bool IsSlotStillValid(BubbleHandler? slot) =>
        IsNormalShooterSlot(slot) && (slot == shooter || slot == nextShooter || slot == thirdShooter);

    public ZelqResult ApplySparkDataToSlot(BubbleHandler slot, int finalCount)
    {
        slot.bubbleInfo.t = (int)(finalCount switch
        {
            1 => BubbleType.ColorSparkBall1,
            2 => BubbleType.ColorSparkBall2,
            _ => BubbleType.ColorSparkBall3,
        });
        return ZelqResult.Success;
    }

    /// <summary>Without a nest all sparks go to the launcher at once, first to the ball that has most.</summary>
    public ZelqResult ApplyButterflySparkBallConversion()
    {
        if (butterflySparkCount < 1)
            return ZelqResult.Success;

        var slots = new[] { shooter, nextShooter, thirdShooter }.Where(IsNormalShooterSlot)
            .OrderByDescending(GetExistingCsbCount).ToArray();
        foreach (var slot in slots)
        {
            var level = GetExistingCsbCount(slot);
            var added = Math.Min(butterflySparkCount, MostSparksOnBall - level);
            if (added < 1)
                continue;
            ApplySparkDataToSlot(slot!, level + added);
            ApplySparkVisualToSlot(slot!);
            butterflySparkCount -= added;
        }
        butterflySparkCount = 0;
        nestParticles.Live()?.SetActiveCount(0);
        return ZelqResult.Success;
    }
}
