/*
 * Plays, in order, the lesson, the unlocking of the pass, the tiers reached since the last visit
 * and the endless popup if it was asked for. OnDidEnter starts CatchUpAsync without waiting for
 * it, so the popup can vanish during any step and is checked between them. AnimUnlock moves the
 * level bar to the new tier and stores the progress as seen. Waits are counted in units of
 * animTimeValue through Pause, and through Hold where input must be locked as well.
 */
namespace Orbolo;

// What plays after the popup has entered: the lesson, and the tiers that were reached since the last visit.
public partial class SeasonPassPopup
{
    [SkipExecTimeCheck]
    async Task CatchUpAsync(bool hasLesson)
    {
        if (hasLesson)
            await TutorialAnim();
        if (this != null)
            await UpdateUserData();
        if (this != null && popupParam.showForceEndlessPopup)
            OnClickShowEndlessPopup();
    }

    [SkipExecTimeCheck]
    public async Task UpdateUserData()
    {
        if (popupParam.animUnlockPremiumPass)
            await AnimUnlockPremiumPassAndGiveBonusReward();
        var data = Manager.UserData;
        // Progress without an unchecked reward is only recorded as seen, with nothing played.
        if (Manager.HasUncheckedReward())
        {
            await AnimUnlock(data.progress, Manager.IsClearAllTierIfProgress(data.progress));
            Manager.OnStateChanged();
        }
        else if (data.lastCheckedProgress < data.progress)
            UpdateLastCheckedProgress();
    }

    public ZelqResult UpdateLastCheckedProgress()
    {
        Manager.UserData.lastCheckedProgress = Manager.UserData.progress;
        return Manager.UserData.Save(dataSync: true);
    }

    [SkipExecTimeCheck]
    async Task AnimUnlock(int afterProgress, bool isLastLevelUp)
    {
        using var screenLock = new ScreenMultiLock(enableCurtain: false);
        await Pause(.3f);
        await levelBar.AnimateDisappear(animTimeValue);
        await Scene.ShowAsync(nameof(SeasonPassAnimationPopup), SeasonPassAnimationPopup.ON);
        var tier = Manager.GetTier(afterProgress);
        // Tiers 1 and 2 are not scrolled to. From tier 3 on, the scroll takes one unit and the
        // pause below waits just as long.
        if (tier > 2)
            tableView.FocusItem(isLastLevelUp ? EndlessRow : tier, posRate: 1, duration: animTimeValue);
        await Pause(tier > 2 ? 1 : .5f);

        // From here on the progress counts as seen, even if the popup closes before the motion
        // ends.
        UpdateLastCheckedProgress();
        foreach (var row in Rows)
            row.OnTierUp();
        // Once all tiers are cleared this hides the bar, and TurnEndless plays in its place.
        SetLevelBar(tier);
        await (isLastLevelUp ? TurnEndless() : levelBar.AnimateAppear(animTimeValue));
    }

    async Task TurnEndless()
    {
        fixedScrollViewBonusItem.OpenAnimation();
        await Pause(1);
        await Tween.Scale(seasonPassGauge.transform, 0, animTimeValue * .3f).Ease(Ease.InBack).Await(Alive);
        // The scale goes back to 1 after hiding, or the gauge would still be shrunk to nothing
        // when next shown.
        seasonPassGauge.transform.Off().Scaled(1);
        endlessBonusGauge.SetActive(true);
        _ = Tween.Scale(endlessBonusGauge.transform, 0, 1, animTimeValue * .3f).Ease(Ease.OutBack);
        OfferEffects.Tick(endlessBonusGauge.transform);
    }

    [SkipExecTimeCheck]
    async Task TutorialAnim()
    {
        await Hold(.3f);
        tableView.FocusItem(1, posRate: 1, duration: animTimeValue * 1.5f);
        // Covers the scroll of 1.5 units and leaves .2 more before the bar moves.
        await Hold(1.7f);
        SetLevelBar(2);
        // The first tier's row must be in view; without it the lesson ends here.
        if (Rows.FirstOrDefault(static row => row.free.RewardData.Index == 0).Live() is not { } first)
            return;

        // Every tap on the card is for the lesson, which then claims.
        first.FreeData.ClaimBtn.Enabled = first.FreeData.btnMain.Enabled = false;
        var wasClaimed = await Point(new()
        {
            btn = first.FreeData.BGbtn,
            message = "Welcome to Premium Pass! Claim your 1st reward!",
            showTapToContinue = false,
            messageBoxTransform = tutorialTransform1,
            tutorialIndicatorLocalY = -30,
        });
        // Gives back the buttons that were disabled for the lesson, provided the row survived the
        // wait.
        if (first != null)
            first.FreeData.ClaimBtn.Enabled = first.FreeData.btnMain.Enabled = true;
        await Hold(wasClaimed is true ? 1 : .5f);
        await Explain(gaugeAreaBtn, "Clear levels and collect keys for more rewards!", isInteractable: false);
        // Owners of the pass have nothing to activate, so the last step is left out.
        if (Manager.IsPremium)
            return;
        await Hold(.5f);
        await Explain(btnBuyPremiumPass, "Activate the Premium Pass for more and better rewards!", isInteractable: true);
        await Wait.Seconds(.3f, Alive);
        // The step above lets the player tap the buy button. Waiting until this popup is on top
        // and unlocked keeps the catch-up from playing beneath another popup.
        await Wait.Until(() => this == null || (Scene.CurrentPopup == this && !Scene.IsLocked()));

        static Task<object?> Point(SeasonPassPlayTutorialPopup.Param step) => Scene.ShowAsync(nameof(SeasonPassPlayTutorialPopup), step);

        Task Explain(CustomButton button, string message, bool isInteractable) =>
            Point(new()
            {
                btn = button,
                interactable = isInteractable,
                message = message,
                isHideIndicator = true,
                messageBoxTransform = tutorialTransform2,
            });
    }

    [NonTryCatchable]
    async Task Pause(float units) => await Wait.Seconds(units * animTimeValue, Alive);

    /// <summary>
    /// A Pause with the screen locked; the lock is released when the method returns.
    /// </summary>
    [NonTryCatchable]
    async Task Hold(float units)
    {
        using var screenLock = new ScreenMultiLock(enableCurtain: false);
        await Pause(units);
    }
}
