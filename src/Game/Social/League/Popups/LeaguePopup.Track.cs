/*
 * Presents the points collected since the track was last shown. CurCollectCount holds those
 * points, so the total less that count is where the gauge starts. InitializeCollectionProgress
 * draws this older state on entering, and UpdateCollectionProgressAsync then moves tier by tier to
 * the total, with ShowMilestoneRewardAsync and ShowTierAfter after each completed tier. At the end
 * it sets the count to 0, so the next opening starts from the full total. Awaits can outlast the
 * popup, hence the repeated checks of this against null.
 */
namespace ZelqPlatform.VantrelRush.Template.League;

// The gauge runs through the points that are new, and presents the tiers that they completed. Those were paid already.
partial class LeaguePopup
{
    const string MilestoneText = "You've reached\na new league milestone!";
    const string MilestonesText = "You've reached\nnew league milestones!";
    const string FinalMilestoneText = "You've reached\nthe final league milestone!";

    /// <summary>The size of the last tier's reward, where that is a single thing.</summary>
    const float FrameRewardSizeFactor = .8f;

    const float GaugeSeconds = .5f, NextRewardSeconds = .3f;
    const int TutorialDelayMs = 800;

    /// <summary>
    /// Taken over from MergeCollectionRewardsRequested on entering, which clears the request, so it
    /// holds for one opening.
    /// </summary>
    bool isMergingCollectionRewards;

    /// <summary>The next opening shows the rewards of several tiers in one popup.</summary>
    public static bool MergeCollectionRewardsRequested { get; set; }

    static LeagueCollectionManager Track => LeagueCollectionManager.Instance;

    /// <summary>How many tiers are completed on the way between two totals.</summary>
    internal static int CountReachedTiers(List<LeaguePersonalTier> tiers, int from, int to) =>
        tiers.Count(tier => tier.CompletedAt > from && tier.CompletedAt <= to);

    /// <summary>Counts of one item are added up, in the place where it came first.</summary>
    internal static void AddRewards(List<RewardInfo> merged, IEnumerable<RewardInfo> rewards)
    {
        // A first occurrence is added as a new object, because later counts are added to it and
        // must not end up in the tier's own reward. Coins 50, a booster 1 and coins 30 become
        // coins 80, booster 1.
        foreach (var reward in rewards)
        {
            if (merged.Find(known => known.ItemId == reward.ItemId) is { } known)
                known.Count += reward.Count;
            else
                merged.Add(new(reward));
        }
    }

    /// <summary>Draws the track as it stood before the new points.</summary>
    ZelqResult InitializeCollectionProgress()
    {
        // Without a season there are no points to draw, so the description takes the place of the
        // gauge.
        if (!Track.IsSeasonAvailable())
        {
            inProgressDescription.SetShown(true);
            collectionGauge.SetShown(false);
            return ZelqResult.Success;
        }

        // With tiers that need 5, 10 and 10, a total of 18 and 14 new points, the gauge starts at
        // 4 of 5 in the first tier.
        var points = Track.GetTotalCollectCount() - Track.CurCollectCount;
        var tier = Track.Initializer.Tiers[Track.GetTierIndex(points, out var pointsInTier)];
        collectionGauge.UpdateGaugeImmediate(pointsInTier, tier.collectCount);
        personalRewardDrawer.Scaled(DrawPersonalRewards(tier));
        // The last tier has no successor to move on to, so a full one is marked with the check at
        // once, without animation.
        if (IsLast(tier) && points >= tier.CompletedAt)
            collectionGauge.ActiveCheckImage(true, 0);
        return ZelqResult.Success;
    }

    /// <summary>Answers the size in which it should show.</summary>
    float DrawPersonalRewards(LeaguePersonalTier tier) =>
        !personalRewardDrawer.DrawTierReward(tier.Rewards) && IsLast(tier) ? FrameRewardSizeFactor : 1;

    static bool IsLast(LeaguePersonalTier tier) => tier.Index == Track.Initializer.Tiers.Count - 1;

    [SkipExecTimeCheck]
    async Task<ZelqResult> UpdateCollectionProgressAsync()
    {
        var tiers = Track.Initializer.Tiers;
        var target = Track.GetTotalCollectCount();
        var shown = Math.Max(0, target - Track.CurCollectCount);
        // Merging needs at least two completed tiers; with one, the usual popup for a single
        // milestone is shown. The start is exclusive and the end inclusive: from 5 to 15, with
        // tiers complete at 5 and 15, counts one.
        List<RewardInfo>? merged = isMergingCollectionRewards && CountReachedTiers(tiers, shown, target) >= 2 ? [] : null;
        var reachedFinal = false;
        // Each pass ends at the tier's end or at the target. With needs 5, 10 and 10, going from 4
        // to 18 fills 5 of 5, then 10 of 10, then 3 of 10. GetTierIndex must give the next tier
        // for a total that just completes one, or the loop would not advance.
        while (shown < target && !reachedFinal && this != null)
        {
            var tier = tiers[Track.GetTierIndex(shown, out _)];
            shown = Math.Min(target, tier.CompletedAt);
            using (new ScreenMultiLock())
                await collectionGauge.UpdateGaugeAsync(shown - tier.TotalCollectsToReach, tier.collectCount, GaugeSeconds);
            // The target lies inside this tier, or the popup is gone: there is nothing to present.
            if (shown < tier.CompletedAt || this == null)
                break;

            SoundWrapper.Play("play_progress");
            reachedFinal = IsLast(tier);
            var rewards = EventRewardChestPreview.ResolveRewards(tier.Rewards);
            if (merged is not null)
                AddRewards(merged, rewards);
            else
                await ShowMilestoneRewardAsync(rewards, reachedFinal ? FinalMilestoneText : MilestoneText, reachedFinal);
            if (this != null)
                ShowTierAfter(tier);
        }

        if (merged is not null && this != null)
            await ShowMilestoneRewardAsync(
                CollectionRewardGate.Resolve(merged), reachedFinal ? FinalMilestoneText : MilestonesText, reachedFinal);
        // Reset only after the loop and the merged popup, since the start of the gauge is derived
        // from it.
        Track.CurCollectCount = 0;
        return BadgeWrapper.TryRemoveAndUpdate(VantrelLeagueHelper.PersonalRewardBadgePath);
    }

    void ShowTierAfter(LeaguePersonalTier completed)
    {
        // Returns before the lookup below, which would run past the end of the list.
        if (IsLast(completed))
        {
            collectionGauge.ActiveCheckImage(true, GaugeSeconds);
            return;
        }
        var next = Track.Initializer.Tiers[completed.Index + 1];
        // DrawPersonalRewards runs as an argument, so the next reward is already drawn when the
        // cell grows from 0 to the size it answers.
        _ = Tween.Scale(personalRewardDrawer, 0, DrawPersonalRewards(next), NextRewardSeconds);
        collectionGauge.PlayRewardEffect();
        collectionGauge.UpdateGaugeImmediate(0, next.collectCount);
    }

    [SkipExecTimeCheck]
    async Task ShowMilestoneRewardAsync(List<RewardInfo> rewards, string mainKey, bool isFinal)
    {
        if (rewards.Count == 0)
            return;

        var cell = personalRewardDrawer.transform;
        // The growth started by ShowTierAfter is not awaited. It is completed first, so that the
        // scale read here is the final one and the right one is restored below.
        Tweens.Complete(cell);
        var scale = cell.LocalScale;
        // One thing flies out of the cell, which is shrunk to 0 meanwhile so that it does not show
        // twice; several come in a chest.
        var isSingle = rewards.Count == 1;
        await Scene.ShowAsync(nameof(RewardChestNewPopup), new RewardChestNewPopup.Param(
            rewards, RewardChestNewPopup.TitleSpec.WithBanner(LeagueLook.TitleBanner, new StringWrapper(mainKey, isLocalized: false)),
            isSingle ? RewardChestNewPopup.Body.FlyIn : RewardChestNewPopup.Body.Chest,
            RewardChestBase.EventType.LeaguePersonalChest, rank: 1, useConfetti: isFinal,
            flyFrom: isSingle ? RewardChestNewPopup.FlySource.AllFrom(rewards, cell, useScale: true) : null,
            onFlyStart: () => cell.Live()?.LocalScale = Vector3.Zero));
        cell.Live()?.LocalScale = scale;
    }

    /// <summary>Points at the gauge, once after the track has asked for it.</summary>
    [SkipExecTimeCheck]
    async Task<ZelqResult> TryShowCollectionTutorialAsync()
    {
        // Read first, then cleared whether or not the hint is due, so a request met in the end
        // view is dropped.
        var isDue = Track.NeedToShowUpdateTutorial && inProgressUIRoot.ActiveSelf;
        Track.NeedToShowUpdateTutorial = false;
        if (!isDue)
            return ZelqResult.Success;

        using (new ScreenMultiLock())
            await TaskSelector.Delay(TutorialDelayMs);
        await Scene.ShowAsync(nameof(SeasonPassPlayTutorialPopup), PointingAt(inProgressButton, handY: 5));
        return ZelqResult.Success;
    }

    /// <summary>A hand on a button, which has to be tapped.</summary>
    internal static SeasonPassPlayTutorialPopup.Param PointingAt(CustomButton? button, float handY) =>
        new() { btn = button, isMessage = false, isOutSideClose = false, showTapToContinue = false, tutorialIndicatorLocalY = handY };
}
