/*
 * Builds a gift box whose lid and body take the season's sprites, then fills it: Initialize
 * dresses it by number and draws its rewards.
 */
namespace Orbolo;

/// <summary>In the wrapping of whatever season runs, with up to five rewards.</summary>
public class SeasonalRewardSaintPatrickChest : SeasonalGift
{
    [Bound] internal SeasonalRewardBoxChanger seasonalRewardSprite = null!;

    public ZelqResult Initialize(int boxIndex, IReadOnlyList<RewardInfo> rewardInfos)
    {
        seasonalRewardSprite.SetRewardBoxNum(boxIndex);
        return Draw(rewardInfos, most: 5);
    }

    internal static SeasonalRewardSaintPatrickChest Build(Component parent)
    {
        var box = parent.GiftBox();
        var chest = On<SeasonalRewardSaintPatrickChest>(box);
        chest.seasonalRewardSprite = box.Rect("Wrapping").With<SeasonalRewardBoxChanger>(changer =>
        {
            changer.type = SeasonalRewardBoxType.Large;
            // Drawing then waits for Initialize to give a number.
            changer.isNoneAutoSetting = true;
            // The changer hides only its own Wrapping object, so without a season prefix the lid
            // and body keep what they show.
            changer.boxIconLargeTop = box.cap.gameObject;
            changer.boxIconLargeBottom = box.body.gameObject;
        });
        return chest;
    }
}
