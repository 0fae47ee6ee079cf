/*
 * Draws one stage as a disc on a vertical line with a reward card beside it. Build makes all the
 * parts once, and SetStage then switches them on or off from the player's points and claimed
 * stages. It keeps no stage of its own, so whoever owns the row calls SetStage again after a claim
 * or a change of points.
 */
using static ZelqPlatform.ZoziDedude.Template.TeamBattleMilestone;

namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>A stage on the line of all: its number, and its reward or a check.</summary>
public class TeamBattleMilestoneItem : Component
{
    [Bound] internal TeamBattleRewardHolder rewardHolder = null!;
    [Bound] internal GameObject lockRoot = null!, checkRoot = null!, lineUpper = null!, lineLower = null!, shineGo = null!;

    /// <summary>The disc of a stage that is reached or in progress, and of a later one.</summary>
    [Bound] internal GameObject claimedImg = null!, unclaimedImg = null!;

    [Bound] internal Label rankText = null!;

    public void SetStage(int stage)
    {
        // This also wakes a row copied from a template that is switched off.
        gameObject.SetActive(stage is >= 1 and <= TeamBattleMilestoneConfig.MaxStage);
        if (!gameObject.ActiveSelf)
            return;
        if (GetStageRewards(stage) is [var reward, ..])
            rewardHolder.SetReward(reward.ItemId, reward.Count);
        // Claimed and locked are asked separately: a stage can be reached but unclaimed, and then
        // shows its reward without check or lock.
        var isClaimed = IsClaimed(stage);
        var isLocked = DisplayStage < stage;
        checkRoot.SetActive(isClaimed);
        rewardHolder.SetShown(!isClaimed);
        lockRoot.SetActive(isLocked);
        claimedImg.SetActive(!isLocked);
        unclaimedImg.SetActive(isLocked);
        // When all ten are reached this looks for stage 11, so no row shines, though DisplayStage
        // stays at 10.
        shineGo.SetActive(stage == UnlockedStage + 1);
        // Stage 1 is the lowest and has nothing below it, as stage 10 has nothing above.
        lineLower.SetActive(stage > 1);
        lineUpper.SetActive(stage < TeamBattleMilestoneConfig.MaxStage);
        rankText.SetNumber(stage);
    }

    internal static TeamBattleMilestoneItem Build(Component parent, KeyColour key)
    {
        const float height = 116, lineX = -140;
        var row = parent.Rect("Stage", 400, height).Add<TeamBattleMilestoneItem>();
        row.lineUpper = Line(1);
        row.lineLower = Line(-1);
        row.shineGo = row.Halo(170, KeyColour.Honey.Base).At(lineX, 0).gameObject;
        row.claimedImg = row.Icon("teambattle_stage", 68).Tinted(key.Base).At(lineX, 0).gameObject;
        row.unclaimedImg = row.Icon("teambattle_stage", 68).Tinted(Pal.InkSoft).At(lineX, 0).gameObject;
        row.rankText = row.Label("", new(30, Pal.White), 56).At(lineX, 1);
        var card = row.Card(260, 104).At(54, 0);
        row.rewardHolder = TeamBattleRewardHolder.Build(card, 80).At(0, 4);
        row.checkRoot = card.Icon("seal_chosen", 80).gameObject;
        row.lockRoot = card.Icon("icon_lock_l", 48).At(-34, 2, ChildAlign.MiddleRight).gameObject;
        return row;

        // Side is 1 for the upper half and -1 for the lower, which puts the centres at 29 and -29
        // in a row of 116.
        GameObject Line(int side) => row.Rect("Line", 10, height / 2).At(lineX, side * height / 4).Add<Image>()
            .Tinted(key.Light).gameObject;
    }
}
