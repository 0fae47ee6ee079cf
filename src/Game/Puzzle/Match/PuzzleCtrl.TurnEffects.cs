/*
 * Runs the changes that the board, the beam charge and the pop combo go through once a match is
 * over. ApplyTurnEffects takes a whole turn through them: ghosts, morphs, arrows and spikes first,
 * then the beam in CheckBooster, then the combo in SetPopCombo. Those last two judge the turn by
 * scoreInfo.popScore, so it must still hold this turn's pops when they run. CheckRemainShooter and
 * ChangeMirrorBubble stand apart from that path and keep the launcher and the mirrors up to date.
 */
namespace Orbolo;

// What changes by itself after each match.
partial class PuzzleCtrl
{
    /// <param name="isRecyclerInsert">The player put a bubble into the recycler instead of shooting it.</param>
    public ZelqResult ApplyTurnEffects(bool isRecyclerInsert)
    {
        SetRemainGhost();
        ChangeMorphBubble();
        ChangeGhostBubble(static _ => { });
        ChangeArrowBubble(static _ => { });
        ChangeSpikeBubble(static _ => { });
        // An insert that pops nothing would count as a miss in CheckBooster and set the beam combo
        // back to -1. SetPopCombo runs either way, so the pop combo does break.
        if (!isRecyclerInsert || CheatRecyclerInsertResetsBeam)
            CheckBooster();
        ZelqLogger.Log("Called User Match bubble_end");
        return SetPopCombo();
    }

    public ZelqResult SetRemainGhost() => grid.SetRemainGhost();

    /// <summary>Each takes a colour of its own; it may be the one it had.</summary>
    public ZelqResult ChangeMorphBubble()
    {
        var morphs = grid.GetBubbles(BubbleType.Morph);
        if (morphs.Count == 0)
            return ZelqResult.Success;
        var colors = grid.GetRemainColor(12);
        // The pick below needs at least one entry, so without colours the morphs stay as they are.
        if (colors.Count == 0)
            return ZelqResult.Success;
        foreach (var morph in morphs)
            morph.ChangeMorphBubble(0, colors[Rng.Range(0, colors.Count)]);
        return ZelqResult.Success;
    }

    public ZelqResult ChangeGhostBubble(Action<float> returnTime) =>
        Change(grid.GetGhostBubbles(), static ghost => ghost.CoChangeGhostBubble(0), returnTime);

    public ZelqResult ChangeArrowBubble(Action<float> returnTime) =>
        Change(grid.GetArrowBubbles(), static arrow => arrow.CoChangeArrowBubble(0), returnTime);

    public ZelqResult ChangeSpikeBubble(Action<float> returnTime) =>
        Change(grid.GetChangeSpikeBubbles(), static hole => hole.CoChangeSpikeBubble(0), returnTime);

    /// <summary>
    /// Starts a routine for each bubble and waits for none of them. returnTime is called once,
    /// straight away: with ChangeTime however many bubbles there are, since they change together,
    /// or with 0 for an empty list.
    /// </summary>
    [NonTryCatchable]
    ZelqResult Change(List<BubbleHandler> bubbles, Func<BubbleHandler, IEnumerator> change, Action<float> returnTime)
    {
        foreach (var bubble in bubbles)
            StartChange(change(bubble));
        returnTime(bubbles.Count > 0 ? ChangeTime : 0);
        return ZelqResult.Success;
    }

    /// <summary>Turns in a row that pop something charge the beam.</summary>
    public ZelqResult CheckBooster()
    {
        var hasPopped = scoreInfo.popScore >= 1;
        // Comes ahead of the check for a chargeable shooter, so a miss breaks the combo with any
        // shooter. A beam that is already charged isn't lost, and at -1 there is nothing left to
        // break.
        if (!hasPopped && !hasBeamBubble && scoreInfo.boosterPopCombo >= 0)
        {
            scoreInfo.boosterPopCombo = -1;
            beamComboProgress.InitGauge(isComboBroken: true);
            beamComboProgress.TryShowBeamHintBubble();
        }
        if (!isUnlockBeam || hasBeamBubble || !IsChargeableShooter(moveShooter))
            return ZelqResult.Success;
        // The combo is the number of turns less one, hence the + 1 below. With a boosterComboCount
        // of 3, pops take it from -1 to 0, 1 and 2, shown as 1, 2 and 3 turns, and the third
        // charges the beam.
        if (hasPopped)
            scoreInfo.boosterPopCombo = Math.Min(scoreInfo.boosterPopCombo + 1, boosterComboCount);
        ShowBeamCharge(scoreInfo.boosterPopCombo + 1);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    void ShowBeamCharge(int turns)
    {
        var isCharged = turns >= boosterComboCount;
        // There the player learns about the beam, so its first charge doesn't point at it too.
        var isTutorial = currentLevel.levelNumber == TutorialInfo.BeamShotLevel && beamChargeCount == 0;
        // isCharged and isTutorial are fixed before the count goes up below, but hasBeamBubble is
        // read when the callback runs, so a beam that is gone by then gets no arrow.
        beamComboProgress.SetGauge(boosterComboCount, turns, () =>
        {
            if (isCharged && !isTutorial && hasBeamBubble)
                beamComboProgress.ActivateArrow();
        }, true);
        if (!isCharged)
            return;

        // While this is set, CheckBooster returns before it gets here, so one beam isn't counted
        // twice.
        hasBeamBubble = true;
        beamChargeCount++;
        BeamChargedRemainCount = Math.Max(remainCount, 0);
        if (state == GAMESTATE.PLAY)
            onBoosterBeam?.Invoke(beamChargeCount);
    }

    public ZelqResult SetPopCombo()
    {
        var hasPopped = scoreInfo.popScore >= 1;
        // The first turn that pops gives 0 and shows nothing; the second gives 1 and is the first
        // to be animated.
        scoreInfo.popCombo = hasPopped ? scoreInfo.popCombo + 1 : -1;
        ZelqLogger.Log("Called User Match bubble_end_SetPopCombo");
        if (hasPopped && scoreInfo.popCombo > 0)
            CoPopComboAnimationAsync(0).Forget();
        return ZelqResult.Success;
    }

    /// <summary>Plain bubbles in the launcher whose colour has left the board take one that is there.</summary>
    public ZelqResult CheckRemainShooter()
    {
        if (grid.GetRemainCount() < 1 || keepsRecyclerLevelColors)
            return ZelqResult.Success;
        ZelqLogger.Log("Called CheckRemainShooter()");
        var colors = CheckShooterColors();
        // With no colours to go by, the level's own list gives the pick below something to choose
        // from.
        if (colors.Count == 0)
            colors.AddRange(currentLevel.boardCondition.color);
        foreach (var bubble in new[] { shooter, nextShooter, thirdShooter })
        {
            if (bubble.Live() is not { bubbleInfo: { Kind: BubbleType.Normal } info } slot || colors.Contains(info.c))
                continue;
            // Only the colour is new; the bubble keeps its x and y.
            slot.SetData(new((int)BubbleType.Normal, info.x, info.y, colors[Rng.Range(0, colors.Count)]), BubbleState.Stay,
                isSuper: false, isShooter: true);
        }
        ZelqLogger.Log("Called CheckRemainShooter() end");
        return ZelqResult.Success;
    }

    /// <summary>Mirrors show what is in the launcher; nothing when no moves are left.</summary>
    public ZelqResult ChangeMirrorBubble(Data.Rizuzi? bubble)
    {
        foreach (var mirror in grid.GetBubbles(BubbleType.Mirror))
            mirror.ChangeMirror(remainCount == 0 ? null : bubble);
        return ZelqResult.Success;
    }
}
