/*
 * Pays out the rewards of reached stages and shows them in a popup. ShowRewardPopup picks one
 * stage or, when merging is on and at least two wait, all of them together. In both cases TryClaim
 * grants and marks first, then the popup opens, and its callback redraws the page. The static
 * Param methods only prepare what the popup shows.
 */
using static Orbolo.RewardChestNewPopup;

namespace Orbolo;

public partial class SeasonalDashProgressPopupHandler
{
    public static RewardChestNewPopup.Param StepRewardPopupParam(int boxNumber, IReadOnlyList<RewardInfo> rewards)
    {
        var data = SeasonHelper.CurrentSeasonalDashData;
        var words = SeasonalDashRewardPopup.TitleOf(boxNumber);
        var look = new ChestLook { templateName = RewardChestBase.RewardBoxTemplateName };
        // Without a sprite prefix the look gets only its template name, and no season sprites are
        // set.
        if (data?.SeasonalRewardBoxSprite is { Length: > 0 } prefix)
        {
            look.capClose = SeasonalDashKit.Find($"{prefix}{boxNumber}_top");
            look.body = SeasonalDashKit.Find($"{prefix}{boxNumber}_bottom");
        }
        return new(
            EventRewardChestPreview.ResolveRewards(rewards), DashTitle(data, new(words, isLocalized: true)), Body.GiftBox, chestLook: look);
    }

    public static RewardChestNewPopup.Param GridRewardPopupParam(
        IReadOnlyList<RewardInfo> rewards, SeasonalDashData? dashData, string mainKey, int coinBeforeGrant)
    {
        // Resolved once and used for both the popup and the animation that follows, so they show
        // the same rewards.
        var shown = EventRewardChestPreview.ResolveRewards(rewards);
        return new(shown, DashTitle(dashData, new(mainKey)), Body.None, claim: new()
        {
            handOffToRewardAnimation = () =>
                new(RewardDrawerHolder.InDisplayOrder(shown), coinStartOverride: coinBeforeGrant, packDelayAfterCoins: -1),
        });
    }

    public static TitleSpec DashTitle(SeasonalDashData? dashData, StringWrapper main) =>
        TitleSpec.WithBanner(SeasonalDashKit.TitleTemplate, main, configureBanner: banner =>
            dashData?.DressTitle(banner.GetInChildren<Image>(includeInactive: true)!));

    ZelqResult ShowRewardPopup()
    {
        var waiting = SeasonalDash.ClaimableStages();
        if (mergeReachedRewards && waiting.Count >= 2)
            return ShowMergedRewardPopup(waiting);
        // getRewardIndex counts from zero and stages from one.
        var stage = getRewardIndex + 1;
        if (!waiting.Contains(stage))
            return Scene.CloseByNamePopup(TemplateName); // the dash has ended meanwhile, and the lobby pays
        var rewards = SeasonalDash.SumRewards([stage]);
        if (!TryClaim([stage], rewards))
            return ZelqResult.Failure;
        return Scene.ShowPopup(nameof(RewardChestNewPopup), StepRewardPopupParam(stage, rewards), _ =>
        {
            // Announces the following stage only if the page still exists and a reward is left.
            if (RedrawAfterClaim() && !SeasonalDash.IsAllReceived)
                Scene.ShowPopup(nameof(SeasonalDashNextRewardPopup), stage + 1);
        });
    }

    ZelqResult ShowMergedRewardPopup(List<int> stages)
    {
        var sum = SeasonalDash.SumRewards(stages);
        // Read before TryClaim, since a grant of coins changes the balance and the animation has
        // to start from the old one.
        var coins = RewardManager.GetItemCount(Common.ITEM_COIN);
        if (!TryClaim(stages, sum))
            return ZelqResult.Failure;
        var param = GridRewardPopupParam(sum, curResourceData, "Congratulations!", coins);
        return Scene.ShowPopup(nameof(RewardChestNewPopup), param, _ => RedrawAfterClaim());
    }

    /// <summary>The grant and its marks reach the disk as one step.</summary>
    static bool TryClaim(List<int> stages, List<RewardInfo> rewards)
    {
        using var _ = Preferences.Together();
        // Comes before all marks: if the grant fails, no stage is marked as received here.
        if (!RewardManager.TryGiveRewards(TillowStatus.EARN, SeasonalDash.RewardPlace, SeasonalDash.RewardPlace, [.. rewards]))
            return false;
        // Looks at the last entry, so stages must not be empty and must be in rising order; with
        // three stages in all, [2, 3] sets it and [1, 2] doesn't.
        SeasonalDash.IsAllReceived = stages[^1] == SeasonalDash.StageInfos.Count;
        foreach (var stage in stages)
        {
            SeasonalDash.SetReceiveItem(stage);
            SeasonalDash.SendEventLog("Claim", stage);
        }
        BadgeWrapper.TryRemoveAndUpdate(SeasonalDash.RewardBadgePath);
        return true;
    }

    /// <summary>False when the page has gone meanwhile.</summary>
    bool RedrawAfterClaim()
    {
        if (popupLifecycleCts is null)
            return false;
        DrawBottom();
        DrawTop();
        return true;
    }
}
