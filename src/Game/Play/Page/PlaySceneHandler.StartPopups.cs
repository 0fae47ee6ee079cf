/*
 * Holds the offers, gifts and notices that ShowStartPopupsAndStartGame awaits one by one before
 * play. The hard level bundle has the longest path: its rewards have to reach beforePlayReward
 * through SetHardLevelBundleReward before ShowHardLevelBundlePopup returns, then they fly to the
 * boosters, and GetRewardByHardBundleAds gives them when the animation ends. The super beam is
 * likewise charged only in the end callback of its animation.
 */
namespace Orbolo;

// What is offered, given and told before the first shot.
partial class PlaySceneHandler
{
    const string BundleWhere = "hardlevelbundle";

    /// <summary>Granted before play, and flown to the boosters.</summary>
    readonly List<RewardInfo> beforePlayReward = [];

    [NonTryCatchable]
    async Task OfferHardLevelBundle()
    {
        // Emptied first, or rewards of an earlier start would be given a second time.
        beforePlayReward.Clear();
        if (await ShowHardLevelBundlePopup())
        {
            BundleABTest.MarkHardLevelBundlePurchased(currentlevel!.levelNumber);
            // The purchase may have changed what the player owns, so the boosters are brought up
            // to date before they are prepared again.
            foreach (var booster in readyBoosters)
                booster.ApplyInfiniteIfRunning();
            PrepareReadyBoosters();
        }
        // Checked apart from the purchase, because rewards can be in the list though the popup
        // didn't report one. They are shown from a copy and given in the end callback.
        if (beforePlayReward.Count > 0)
            await Scene.QueueAsync(nameof(RewardAnimationPopup), new RewardAnimationPopup.Param([.. beforePlayReward])
            {
                endTr = overlayHandler.itemButtonsHolder.GetTransformByItemId("fire"),
                endCallback = () => GetRewardByHardBundleAds(),
            });
    }

    /// <summary>True when it was bought.</summary>
    [SkipExecTimeCheck]
    public async Task<bool> ShowHardLevelBundlePopup()
    {
        var level = currentlevel!;
        // No offer below Hard, nor for a level that BundleABTest tells to skip.
        if (BundleABTest.SkipsHardLevelBundleForce(level.levelNumber) || level.difficultyType < Common.DifficultyType.Hard)
            return false;
        var offers = OfferService.Instance.GetOffers(DisplayMethodType.Popup, TriggerType.OnReadyPopupPlay, new(RequiredLevelTag.Hard));
        if (offers is not { Count: > 0 })
            return false;
        // Only the first offer is shown. Any result of the popup other than true, null included,
        // counts as not bought.
        return await Scene.QueueAsync(nameof(BundlePopup),
            new BundlePopup.Param(offers[0], How.EVENT_EXPOSURE, "playscene_exposure", level.difficultyType)) is true;
    }

    public ZelqResult SetHardLevelBundleReward(List<RewardInfo>? rewardInfos)
    {
        // A null list adds nothing. Repeated calls add up until OfferHardLevelBundle empties the
        // list.
        beforePlayReward.AddRange(rewardInfos ?? []);
        return ZelqResult.Success;
    }

    public ZelqResult GetRewardByHardBundleAds()
    {
        RewardManager.GiveRewards(TillowStatus.EARN_AD, BundleWhere, BundleWhere, [.. beforePlayReward]);
        new TillowTransactionLogger()
            .SendLog(TillowStatus.EARN_AD, BundleWhere, "fire", 1, TillowContext.Instance?.GetInventoryItemByID("fire")?.unitPrice ?? 0, 0);
        WinStreakLogger.RecordItemGain("fire", 1);
        return ZelqResult.Success;
    }

    public ZelqResult ShowStartBundle()
    {
        ZelqLogger.Log("PlaySceneHandler.ShowStartBundle");
        return ZelqResult.Success;
    }

    public async Task<ZelqResult> PlayWelcomeBack(bool buyBundle)
    {
        // Without a welcomeBonus object, or in the editor, the start goes straight on.
        if (isEdit || welcomeBonus == null)
            return ZelqResult.Success;
        welcomeBonus.gameObject.SetActive(true);
        await welcomeBonus.Play();
        return ZelqResult.Success;
    }

    /// <summary>A beam flies to its button and charges it; the purse gets nothing.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowFirstSuperBeamActivePopup()
    {
        var booster = SuperBoosterManager.Instance;
        // A FirstActivate of 1 means that this has happened before, so the popup comes once and
        // not at each level.
        if (!booster.SuperBoosterActive || booster.FirstActivate == 1)
            return ZelqResult.Success;
        // Both marks are set before the popup, so the first activation counts as done even if the
        // animation never reaches its end.
        using (Preferences.Together())
        {
            booster.OnFirstActivate();
            PlaySessionRestoreManager.Note(LevelNote.FirstSuperBeam);
        }
        await Scene.QueueAsync(nameof(RewardAnimationPopup), new RewardAnimationPopup.Param([RewardInfo.Beam()])
        {
            endTr = overlayHandler.itemButtonsHolder.GetTransformByItemId("beam"),
            hideText = true,
            endCallback = () =>
            {
                // The charge comes before SetItemActive, so the buttons are set with the beam
                // already charged.
                puzzleCtrl.ForceActivateSuperBeam();
                SetItemActive();
            },
        });
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowSeasonalTutorialPopupAsync()
    {
        await puzzleCtrl.ShowRushPlayTutorialPopup(MessagePlace.gameObject);
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowInactiveSuperBoosterPopup(Action? callback)
    {
        await Scene.ShowAsync(
            nameof(SuperBoosterApplyPopup), new SuperBoosterApplyPopup.Param(SuperBoosterApplyPopup.State.Inactive, null));
        // Runs only after the awaited popup is done; a null callback is allowed.
        callback?.Invoke();
        return ZelqResult.Success;
    }
}
