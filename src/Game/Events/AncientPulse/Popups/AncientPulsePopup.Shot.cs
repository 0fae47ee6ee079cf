/*
 * Resolves a tap on a moving pointer: it stops the gauge, lets the rules score the hit, then plays
 * the outcome. FireAsync owns the sequence and PresentShotAsync the order of the effects, with
 * logging and feedback split off. The result is settled by rules.Fire before any animation begins,
 * so the presentation only shows what has already been decided.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

// One shot, from the stop of the pointer until all that it brought has been shown.
public sealed partial class AncientPulsePopup
{
    void OnClickFire()
    {
        // Nothing awaits the shot; the checks here keep a second one from starting while the first
        // is shown.
        if (!isBusy && minigame is { IsMoving: true })
            FireAsync(minigame).Forget();
    }

    [SkipExecTimeCheck]
    async Task FireAsync(MiniGameController rules)
    {
        // Held in a local because Fire can change the bonus state, and ActiveGauge with it.
        var gauge = ActiveGauge;
        var hit = gauge.StopSwing();
        gaugeResumePhase = gauge.Phase;
        gauge.Highlight(hit.SegmentIndex);

        var result = rules.Fire(hit.SegmentIndex, hit.Score, hit.IsBonus, static () => Manager.UserData.Save(dataSync: true));
        if (!result.Success)
        {
            // The gauge has stopped, so this also puts the pointer back at the saved phase.
            RefreshShootButton();
            return;
        }

        try
        {
            // Filled from inside the callback; it stays false unless the presentation runs to its
            // end.
            var isFilled = false;
            await WhileBusy(async () => isFilled = await PresentShotAsync(rules, result, gauge));
            // A pending bonus keeps the tour at its shot step; only a shot that leaves none moves
            // it on.
            NotifyTutorialStep(IsBonusPending ? TutorialTrigger.BonusReady : TutorialTrigger.ShotResolved);
            if (isFilled)
                await ResolveClaimableStepsAsync(currentSlotIndex);
        }
        finally
        {
            // Runs after an exception too, when the cover may already be destroyed, hence Live().
            btnShootGray.Live()?.Off();
        }
        if (isOpen && rules.ClampSpendToAffordable())
            RefreshSpendButtons();
    }

    /// <returns>False when a newer fill has taken over.</returns>
    [NonTryCatchable]
    async Task<bool> PresentShotAsync(MiniGameController rules, ShotResult result, AncientPulseGaugeArrow gauge)
    {
        NotifyTutorialStep(TutorialTrigger.ShotFired);
        LogShot(result, (int)rules.SelectedSpend);
        var slot = rules.Slot!;
        var gained = result.GainedEP;
        if (gained > 0)
            await PlayShotFeedbackAsync(result, gauge);
        AnimateMyContribution(slot, gained);
        RefreshContribution(currentSlotIndex, skipMyEP: true);
        // After a shot that opened a bonus, the free display waits until the last refresh below.
        RefreshTokenCount(allowFree: !result.TriggeredBonus);
        // Without a gain there is no bar to fill, and the shot counts as filled.
        var isFilled = gained < 1 || await FillProgressAsync(slot, Tier, slot.GetCombinedEPBefore(Tier, gained));
        await gauge.FadeHighlightAsync();

        if (result.TriggeredBonus)
        {
            await PlayMegaBonusAsync();
        }
        else if (result.WasBonusShot)
        {
            btnShootGray.Off();
            // Brings the normal gauge back into the scene before its entrance is played.
            RefreshShootButton();
            RefreshSpendButtons();
            await PlayNormalGaugeAppearAsync();
        }
        RefreshShootButton();
        RefreshSpendButtons();
        RefreshTokenCount(allowFree: true);
        return isFilled;
    }

    /// <summary>The shot that opens a bonus round has no record of its own.</summary>
    void LogShot(ShotResult result, int selectedSpend)
    {
        var start = Manager.SeasonStartUtc;
        // A bonus shot logs the multiplied spend, a plain one the amount spent and the slot
        // counted from 1.
        if (result.WasBonusShot)
            AncientPulseLogHelper.SendGetBonusRewardLog(
                start, Tier, result.ResultMultiplier, selectedSpend * BonusSpendFactor, result.GainedEP);
        else if (!result.TriggeredBonus)
            AncientPulseLogHelper.SendUseTokenLog(start, Tier, currentSlotIndex + 1, result.ResultMultiplier, result.SpendAmount);
    }

    async Task PlayShotFeedbackAsync(ShotResult result, AncientPulseGaugeArrow gauge)
    {
        btnShootGray.gameObject.SetActive(true);
        // The shot that opens a bonus skips the gathering of its segment.
        if (!result.TriggeredBonus)
        {
            await gauge.GatherSegmentAsync(result.SegmentIndex);
            gauge.ReleaseSegment(result.SegmentIndex);
        }
        SoundWrapper.Play(Sound.EnergyCharge);
        HapticHelper.TryPlayHaptic(Haptic.EnergyShot);
        await PlayEnergyShotAsync(gauge.GetSegmentAnchor(result.SegmentIndex), result.WasBonusShot);
        await PlayGainedEPDashAsync(myEPText, result.GainedEP);
    }
}
