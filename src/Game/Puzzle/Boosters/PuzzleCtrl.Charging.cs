/*
 * Fills the boosters' charge directly. ForceActivateSuperBeam does the whole job itself: combo,
 * gauge, flag, count and event. The two charging cheats just set a counter and leave the rest to
 * CheckBooster and ChargeBomb.
 */
namespace Orbolo;

// Charging boosters by other means than playing.
partial class PuzzleCtrl
{
    /// <summary>The reward of the first super beam fills its gauge at once.</summary>
    public ZelqResult ForceActivateSuperBeam()
    {
        // A beam that already waits isn't charged again, so beamChargeCount doesn't rise twice for
        // it.
        if (!isUnlockBeam || hasBeamBubble)
            return ZelqResult.Success;
        scoreInfo.boosterPopCombo = boosterComboCount;
        beamComboProgress.SetGauge(boosterComboCount, boosterComboCount, () => beamComboProgress.ActivateArrow(), useText: false);
        hasBeamBubble = true;
        beamChargeCount++;
        // Kept at 0 or more, apart from the -1 that the property starts with.
        BeamChargedRemainCount = Math.Max(remainCount, 0);
        onBoosterBeam?.Invoke(beamChargeCount);
        return ZelqResult.Success;
    }

    public ZelqResult CheatBeamCharge()
    {
        moveShooter = shooter;
        // 6 of 7, one turn short of a full charge, before CheckBooster runs.
        scoreInfo.boosterPopCombo = boosterComboCount - 1;
        return CheckBooster();
    }

    public ZelqResult CheatBombCharge()
    {
        // The full 25 at once, as ChargeBomb is called directly.
        scoreInfo.dropCount = boosterDropCount;
        return ChargeBomb();
    }

    /// <summary>For developers: bubbles show what draws fairies to them.</summary>
    public ZelqResult CheatSetActiveDebugTexts(bool isActive)
    {
        if (grid == null)
            return ZelqResult.Success;
        ActiveFairyDebugTexts = isActive;
        foreach (var bubble in grid.AllBubbles(isInScreen: true))
            bubble.debugFairyText.Live()?.Enabled = isActive;
        return ZelqResult.Success;
    }

    public ZelqResult SendCustomLog_Charge(int super, string boosterName, int count)
    {
        LogHelper.AnalyticsLog("chargingbooster", super, boosterName, levelInfo, count);
        return ZelqResult.Success;
    }
}
