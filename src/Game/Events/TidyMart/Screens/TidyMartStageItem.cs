/*
 * Ties a stage of the strip to this event's label format, configured rewards and chest pictures,
 * and lets the reward bubble open only while the chest is showing.
 */
namespace Orbolo.TidyMart;

/// <summary>A stage in the strip above the shelves.</summary>
public class TidyMartStageItem : StageStripItem
{
    protected override string LabelFormat => TidyMartPopup.StageFormat;

    protected override RewardInfo[] ConfiguredRewards => TidyMartStageConfig.GetStageRewards(stageNumber);

    public override void ShowRewardBubble()
    {
        if (imgChest.gameObject.ActiveSelf)
            base.ShowRewardBubble();
    }

    protected override string ChestPicture(IReadOnlyList<RewardInfo> rewards) => IsGrand ? "mart_chest_grand" : "mart_chest1";
}
