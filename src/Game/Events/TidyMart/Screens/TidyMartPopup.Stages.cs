/*
 * Takes the page from a cleared stage to the next one behind a shutter, and closes the page after
 * the final reward. CelebrateStageClearAsync plays the confetti, then OnStageCleared starts the
 * stage change or, when the final reward is pending, the final sequence. The record is on the next
 * stage by then, so the cleared one is passed along as currentStage - 1. Gloves won wait in
 * pendingGloveReward until they fly into the counter. Stage one has an intro of its own, which
 * begins with the shutter down and leads into the lesson.
 */
namespace Orbolo.TidyMart;

// The shutter, the way from one stage to the next, and the final reward.
public partial class TidyMartPopup
{
    internal const string StageFormat = "Stage {0}", StageClearSound = "tidymart/stage_clear";

    const string ClearEffectName = "TidyMartClear", FinalTitleBannerName = "TidyMartTitle", ShutterSound = "tidymart/stage_shutter";
    /// <summary>
    /// BuildShutter makes the open and close clips from these same durations, so each wait ends
    /// together with its clip.
    /// </summary>
    const float ShutterHoldDuration = 1, ShutterOpenDuration = .667f, ShutterCloseDuration = 1;

    /// <summary>
    /// The hashed names must match the states that BuildShutter adds to the animator.
    /// </summary>
    static readonly int ShutterOpenState = Animator.Hash("open"), ShutterCloseState = Animator.Hash("close");
    static readonly int ShutterCloseIdleState = Animator.Hash("close_idle");

    [Bound] internal GameObject shutterRoot = null!;
    [Bound] internal Label txtShutterStage = null!;
    [Bound] internal Animator shutterAnimator = null!;

    public void CheatRefresh()
    {
        RefreshProgressBar(animated: false);
        RebuildBoard();
        RefreshTokenUI();
        RescueStuckIfNeededAsync().Forget();
    }

    public void CheatTriggerStageClear()
    {
        if (isBusy)
            return;
        Manager.CheatClearStage(grantRewards: true);
        // As in HandleDrop, the gloves are held back before the counter is refreshed.
        if (!Manager.IsFinalRewardPending)
            CapturePendingGloveReward(Record.currentStage - 1);
        RefreshTokenUI();
        CelebrateStageClearAsync().Forget();
    }

    /// <summary>
    /// Only the first entry of stageIntroShown is read. An empty list does not match the pattern,
    /// so no intro plays then.
    /// </summary>
    static bool ShouldPlayStageOneIntro() => Record is { currentStage: 1, stageIntroShown: [false, ..] };

    static string StageLabel(int stage) => LocalizedStringFormatter.Format(StageFormat, stage);

    void SetupStageIntroShutter(bool closed)
    {
        // The idle state shows the shutter already down, so the page does not open with the
        // closing clip.
        if (closed)
            ShowShutter(StageLabel(1), ShutterCloseIdleState);
        else
            shutterRoot.SetActive(false);
    }

    void ShowShutter(string? label, int state)
    {
        shutterRoot.SetActive(true);
        RtlTextHelper.SetText(txtShutterStage, label);
        shutterAnimator.Play(state);
    }

    [SkipExecTimeCheck]
    async Task CloseShutterAsync(string? label)
    {
        SoundWrapper.Play(ShutterSound);
        ShowShutter(label, ShutterCloseState);
        await Wait.Seconds(ShutterCloseDuration, Alive);
    }

    [SkipExecTimeCheck]
    async Task OpenShutterAsync()
    {
        SoundWrapper.Play(ShutterSound);
        shutterAnimator.Play(ShutterOpenState);
        await Wait.Seconds(ShutterOpenDuration, Alive);
        // CanShowHint and OnDidEnter read the root's ActiveSelf, so switching it off is also what
        // marks the shutter as open.
        shutterRoot.SetActive(false);
    }

    [SkipExecTimeCheck]
    async Task PlayStageIntroAsync()
    {
        using var busy = new Busy(this);
        using var held = new ScreenMultiLock();
        // The lesson later scrolls the strip back to its start, so the strip has to stand at the
        // end before the shutter opens.
        if (!Record.tutorialCompleted)
            SetProgressScrollToEnd();
        await Wait.Seconds(ShutterHoldDuration, Alive);
        await OpenShutterAsync();
        // The page may have been closed during the waits. The intro then stays unmarked and plays
        // again on the next visit.
        if (this == null)
            return;

        // OnDidEnter puts the tip off while the shutter is down, and this is where it is made up
        // for.
        if (lastChanceTipPending)
            ShowLastChanceTip();
        lastChanceTipPending = false;
        Record.stageIntroShown[0] = true;
        Manager.Save();
        StartTutorial();
    }

    /// <summary>
    /// Counts only the gloves among the stage's rewards. A count of 0 makes PlayGloveGrantAnimAsync
    /// skip the flight.
    /// </summary>
    void CapturePendingGloveReward(int clearedStage) =>
        pendingGloveReward = TokenRecords.CountIn(TidyMartStageConfig.GetStageRewards(clearedStage), TokenId);

    void PlayStageClearEffect()
    {
        PlaceEffect(ClearEffectName, boardRoot.Position);
        SoundWrapper.Play("tidymart/stage_confetti");
    }

    [SkipExecTimeCheck]
    async Task CelebrateStageClearAsync()
    {
        using var busy = new Busy(this);
        using var held = new ScreenMultiLock();
        PlayStageClearEffect();
        await Wait.Seconds(1, Alive);
        // Starts the next sequence while this method still holds its Busy and its lock.
        // ChangeStageAsync takes its own before its first await, so the busy count does not fall
        // to 0 between the two.
        OnStageCleared();
    }

    void OnStageCleared() =>
        (Manager.IsFinalRewardPending ? PlayFinalStageClearSequenceAsync() : PlayStageClearSequenceAsync(Record.currentStage - 1)).Forget();

    [SkipExecTimeCheck]
    async Task PlayStageClearSequenceAsync(int clearedStage)
    {
        await ChangeStageAsync(clearedStage);
        // Comes after the change because the lesson needs the new board in view. The call does
        // nothing unless the new stage is 3.
        this.Live()?.StartStage3Tutorial();
    }

    [SkipExecTimeCheck]
    async Task ChangeStageAsync(int clearedStage)
    {
        using var busy = new Busy(this);
        using (new ScreenMultiLock())
        {
            // currentStage is the new stage here, so the shutter announces what comes next while
            // clearedStage names what is paid out.
            await CloseShutterAsync(StageLabel(Record.currentStage));
            // Swapped while the shutter covers the shelves, so the player does not see the goods
            // change.
            RebuildBoard();
            await PlayStageRewardAsync(clearedStage);
            await Wait.Seconds(.5f, Alive);
            RefreshProgressBar(animated: true);
            await Wait.Seconds(.5f, Alive);
            await OpenShutterAsync();
            await PlayGloveGrantAnimAsync();
            RefreshTokenUI();
        }
        // A drag or a played hint switched hints off. The new stage starts with them on and a full
        // idle delay ahead.
        hintIdleTimer = 0;
        hintDisabled = false;
        DailyQuestFloatingHelper.ShowPending(false);
    }

    [SkipExecTimeCheck]
    async Task PlayStageRewardAsync(int clearedStage)
    {
        // A current stage of 1 gives a cleared stage of 0, which has no reward. The list pattern
        // needs at least one entry, so an empty reward skips the popup as well.
        if (clearedStage >= 1
            && EventRewardChestPreview.ResolveRewards(TidyMartStageConfig.GetStageRewards(clearedStage)) is [_, ..] rewards)
            await PopStageRewardsAsync(clearedStage, rewards, StageClearSound);
    }

    [SkipExecTimeCheck]
    async Task PlayGloveGrantAnimAsync()
    {
        var count = pendingGloveReward;
        // Reset before the flight, because RefreshTokenUI is handed over as the callback and
        // subtracts whatever is still pending. With 7 gloves in the record and 2 pending, the
        // counter goes from 5 to 7.
        pendingGloveReward = 0;
        if (count > 0)
            await FlyTokensAsync(count, btnTokenRoot.Position, glow: true, RefreshTokenUI);
    }

    /// <summary>Locked, because leaving a last chance in this second would close the round with its prize unclaimed.</summary>
    [SkipExecTimeCheck]
    async Task PlayFinalStageClearSequenceAsync()
    {
        using (new ScreenMultiLock())
            await CloseShutterAsync(LocalizationHelper.GetString("Completed"));
        this.Live()?.PlayFinalRewardAsync().Forget();
    }

    [SkipExecTimeCheck]
    async Task PlayFinalRewardAsync()
    {
        var rewards = TidyMartStageConfig.GetStageRewards(TidyMartStageConfig.MaxStageNumber);
        // Claimed before the popup opens, so the prize does not depend on the popup being seen to
        // its end. OnWillEnter also comes here when a final reward is still pending.
        Manager.ClaimFinalReward();
        if (rewards.Length > 0)
        {
            SetProgressScrollToEnd();
            Tick(finalStageItem);
            await Wait.Seconds(.7f, Alive);

            var title = RewardChestNewPopup.TitleSpec.WithBanner(FinalTitleBannerName, new("You've tidied up the entire mart!"));
            var box = new RewardChestNewPopup.ChestLook
            {
                templateName = RewardChestBase.RewardBoxTemplateName,
                capClose = Sprites.Get("mart_final_cap"),
                body = Sprites.Get("mart_final_body"),
            };
            var prize = new RewardChestNewPopup.Param(rewards, title, RewardChestNewPopup.Body.GiftBox, chestLook: box);
            await Scene.ShowAsync(nameof(RewardChestNewPopup), prize).Until(Alive);
            DailyQuestFloatingHelper.ShowPending(false);
        }
        Close();
    }

    /// <summary>Keeps the board busy while it is held. Sequences overlap, so they are counted.</summary>
    sealed class Busy : IDisposable
    {
        readonly TidyMartPopup popup;

        public Busy(TidyMartPopup popup) => (this.popup = popup).busyCount++;

        /// <summary>
        /// Each call lowers the count by one, so an instance must be disposed exactly once, which
        /// its using takes care of.
        /// </summary>
        public void Dispose() => popup.busyCount--;
    }
}
