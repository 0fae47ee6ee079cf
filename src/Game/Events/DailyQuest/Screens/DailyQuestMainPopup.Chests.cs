/*
 * Pays and plays the milestone chests of the main popup. An arriving token starts the bar's tween,
 * and each of its steps lets CheckMilestoneCrossings claim the chests just passed and queue their
 * animations. Chests already ready on opening go through SettleReadyMilestonesOnOpen and then
 * ClaimSettledMilestonesOnOpen. The last milestone has its own path, OpenFinalChestAsync, which
 * shows a reward popup. Claims come before animations, so closing the screen costs only the show.
 */
using static Orbolo.DailyQuestConstants;
using static Orbolo.DailyQuestManager;

namespace Orbolo;

// The bar fills as tokens arrive. A chest is paid when the bar passes it, and opens when the screen is at rest.
public partial class DailyQuestMainPopup
{
    const int IdleFramesBeforeChest = 3;

    readonly Queue<int> pendingMilestoneAnims = [];
    readonly List<int> settledOnOpenMilestones = [];
    Tween progressTween;
    /// <summary>
    /// The bar now shows displayedToken, while lastFilledToken is how far crossings have been
    /// checked.
    /// </summary>
    int displayedToken, lastFilledToken;
    bool milestoneAnimsRunning, finalChestOpening;

    /// <summary>No stage can be claimed meanwhile.</summary>
    public static bool IsMilestoneClaimPlaying { get; private set; }

    public static RewardChestNewPopup.TitleSpec FinalRewardTitle(DailyQuestSeasonType seasonType)
    {
        // The title's picture comes from the season's atlas, so that must be registered before the
        // banner is configured.
        DailyQuestThemeHandler.EnsureThemeLoaded(seasonType);
        var sentence = new StringWrapper("You've completed all the quests!");
        return RewardChestNewPopup.TitleSpec.WithBanner(DailyQuestLook.TitleTemplate, sentence, configureBanner: banner =>
        {
            var title = banner.GetInChildren<Label>(includeInactive: true)!;
            title.Write(GetTitleKey(seasonType));
            title.WearLetters(seasonType);
            banner.GetInChildren<Image>(includeInactive: true)!.Wear(GetMainPopupUIData(seasonType).popupTitle);
        });
    }

    [SkipExecTimeCheck]
    public static async Task SettleExpiredSeasonAsync()
    {
        var rewards = GetPendingSettlementRewards();
        // Read before anything is paid, so that FlyRewardsAsync gets the count from before the
        // settlement.
        var coinsBefore = Wallet.GetItemCount(Common.ITEM_COIN);
        object? wasPaid = null;
        if (rewards.Count > 0)
        {
            wasPaid = await Scene.ShowAsync(nameof(DailyQuestUnclaimedPopup), rewards);
        }
        else
        {
            // With nothing to pay, the old season must still be closed, and the theme then follows
            // the active one.
            GrantAndFinalizePendingSettlement();
            DailyQuestThemeHandler.RefreshTheme();
        }
        await DailyQuestUnclaimedPopup.FlyRewardsAsync(wasPaid, rewards, coinsBefore);
    }

    public void OnTokenArrived()
    {
        PlayTokenArrivedEffect();
        // The first token to land sends the bar towards the whole current total; those that land
        // while it moves only play their effect.
        if (displayedToken < GetCurrentToken() && !progressTween.IsActive)
            AnimateProgressTo(GetCurrentToken());
    }

    void PlayTokenArrivedEffect() => EffectHandler.CreateEffect("CheckEffect", tokenFlyTarget).Live()?.Scaled(3);

    void AnimateProgressTo(int target)
    {
        progressTween.Kill();
        progressTween = Tween.Value(displayedToken, target, .6f, value =>
        {
            displayedToken = (int)MathF.Round(value);
            SetProgressBarWidth(displayedToken);
            startTr.SetPointText(displayedToken);
            CheckMilestoneCrossings();
        }).Ease(Ease.OutCubic).LinkTo(this);
    }

    /// <summary>The last milestone belongs to the final chest.</summary>
    void CheckMilestoneCrossings()
    {
        for (var i = 0; i < curSeasonSOData!.milestones.Count - 1 && i < milestones.Length; i++)
        {
            var goal = GetMilestoneRequiredToken(i, curSeasonSOData);
            // Counts goals above lastFilledToken and up to displayedToken: a step from 45 to 52
            // passes a goal of 50, but not one of 45, which an earlier step dealt with.
            if (goal <= lastFilledToken || goal > displayedToken || GetMilestoneState(i) != DailyQuestRewardState.Ready)
                continue;
            ClaimMilestoneReward(i);
            pendingMilestoneAnims.Enqueue(i);
            // Set as soon as a chest is queued, so stages are already blocked while the animation
            // waits for its turn.
            IsMilestoneClaimPlaying = true;
            if (!milestoneAnimsRunning)
                PlayPendingMilestoneAnimsAsync().Forget();
        }
        // Moves only after the loop, so that one large step can pass several chests.
        lastFilledToken = displayedToken;
    }

    [SkipExecTimeCheck]
    async Task PlayPendingMilestoneAnimsAsync()
    {
        milestoneAnimsRunning = true;
        try
        {
            var idleFrames = 0;
            await Wait.Until(() =>
            {
                // Any lock or pack sets the count back to 0. With a limit of 3, the fourth calm
                // check in a row lets the chests open.
                idleFrames = ScreenMultiLock.IsLock || PackHandoff.IsBusy ? 0 : idleFrames + 1;
                return idleFrames > IdleFramesBeforeChest;
            }, Alive);
            // Also takes chests that the bar queues while an earlier one is playing.
            while (this != null && pendingMilestoneAnims.TryDequeue(out var i))
                await milestones[i].PlayClaimAnimation(flyEffectLayer);
        }
        finally
        {
            // What is left here has already been claimed, so only its animation is dropped.
            // IsMilestoneClaimPlaying is static and would outlive the popup, hence the reset on
            // failure too.
            pendingMilestoneAnims.Clear();
            milestoneAnimsRunning = IsMilestoneClaimPlaying = false;
        }
        this.Live()?.RefreshAll();
    }

    void SettleReadyMilestonesOnOpen()
    {
        var last = GetMilestoneCount() - 1;
        settledOnOpenMilestones.Clear();
        // Ready chests before the last are only listed here and claimed later by
        // ClaimSettledMilestonesOnOpen. Max keeps the range valid when there are no milestones and
        // last is -1.
        settledOnOpenMilestones.AddRange(
            Enumerable.Range(0, Math.Max(last, 0)).Where(static i => GetMilestoneState(i) == DailyQuestRewardState.Ready));
        ClaimMilestoneReward(last);
    }

    void ClaimSettledMilestonesOnOpen()
    {
        // Claims the whole list before the first animation starts.
        foreach (var i in settledOnOpenMilestones)
            ClaimMilestoneReward(i);
        if (settledOnOpenMilestones.Count > 0)
            PlaySettledMilestoneAnimationAsync().Forget();
    }

    [SkipExecTimeCheck]
    async Task PlaySettledMilestoneAnimationAsync()
    {
        IsMilestoneClaimPlaying = true;
        try
        {
            await Wait.UnscaledSeconds(.4f, Alive);
            // Where is evaluated step by step, so the popup's existence is checked again before
            // each chest.
            foreach (var i in settledOnOpenMilestones.Where(i => this != null && i < milestones.Length))
                await milestones[i].PlayClaimAnimation(flyEffectLayer);
            settledOnOpenMilestones.Clear();
        }
        finally
        {
            // Chests passed by the bar may still be playing, and then the block has to stay.
            IsMilestoneClaimPlaying = milestoneAnimsRunning;
        }
        // The chest may have been the last thing that an ended season owed.
        if (curSeasonSOData != GetActiveSeasonSO())
            this.Live()?.RefreshAll();
    }

    [SkipExecTimeCheck]
    async Task OpenFinalChestAsync()
    {
        try
        {
            await Wait.UnscaledSeconds(.8f);
            await Wait.Until(static () => !PackHandoff.IsBusy && !IsMilestoneClaimPlaying);
            var last = GetMilestoneCount() - 1;
            // Asked after the waits, because the chest may have been claimed in the meantime.
            if (GetMilestoneState(last) != DailyQuestRewardState.Ready)
                return;
            var rewards = EventRewardChestPreview.ResolveRewards(GetMilestoneRewards(last));
            var skin = curSeasonType == DailyQuestSeasonType.Rush
                ? RewardChestBase.EventType.DailyQuestRushFinal
                : RewardChestBase.EventType.DailyQuestJourneyFinal;
            ClaimMilestoneReward(last);
            await Scene.ShowAsync(nameof(RewardChestNewPopup), new RewardChestNewPopup.Param(
                rewards, FinalRewardTitle(curSeasonType), RewardChestNewPopup.Body.Chest, skin, rank: 1, useConfetti: false));
            // The popup can be destroyed while the chest is shown; then only the lobby's banner is
            // left to refresh.
            if (this == null)
            {
                RewardLobby.Page.Live()?.overlayHandler.Live()?.RefreshDailyQuestBanner();
                return;
            }
            RefreshAll();
            // An expired season leaves the popup open; otherwise it closes with Complete as its
            // result.
            if (!IsCurrentSeasonExpired())
                Scene.CloseByNamePopup(nameof(DailyQuestMainPopup), ReturnValue.Complete);
        }
        finally
        {
            finalChestOpening = false;
        }
    }
}
