/*
 * Fills a gift box with rewards and dresses it for the season. Initialize sets the look first and
 * then draws the rewards; Build gives both seasons' wrappings the same body and lid, so the last
 * one set is the one seen.
 */
namespace Orbolo;

/// <summary>With wrappings of its own for Halloween and Valentine's Day, and up to nine rewards.</summary>
public class SeasonalRewardChest : SeasonalGift
{
    [Bound] internal SeasonalRewardSprite halloween = null!, valentine = null!;

    /// <summary>
    /// Only the drawing's result is returned; that of the wrapping is dropped.
    /// </summary>
    public ZelqResult Initialize(int boxIndex, IReadOnlyList<RewardInfo> rewardInfos, SeasonType seasonType)
    {
        SetChestSpriteName(boxIndex, seasonType);
        return Draw(rewardInfos, RewardChestBase.MostRewards);
    }

    /// <summary>
    /// Boxes count from 1 and pictures from 0, so box 2 takes index 1, the picture named box2. The
    /// two seasons need a box from 1 to 3; other seasons leave the box as it is.
    /// </summary>
    public ZelqResult SetChestSpriteName(int boxIndex, SeasonType seasonType) => seasonType switch
    {
        SeasonType.Halloween => halloween.SetBox(boxIndex - 1),
        SeasonType.Valentine => valentine.SetBox(boxIndex - 1),
        _ => ZelqResult.Success,
    };

    [Template(nameof(SeasonalRewardChest))]
    static GameObject Build()
    {
        var root = GameObject.Rect(nameof(SeasonalRewardChest));
        var box = root.rect.GiftBox();
        var chest = On<SeasonalRewardChest>(box);
        chest.halloween = Wrapping("halloween");
        chest.valentine = Wrapping("valentine");
        return root;

        SeasonalRewardSprite Wrapping(string season) => box.Rect(season).With<SeasonalRewardSprite>(look =>
        {
            look.body = box.body;
            look.capbone = box.cap;
            look.topImg = [.. Enumerable.Range(1, 3).Select(number => Sprites.Get($"dash_{season}_box{number}_top"))];
            look.bottomImg = [.. Enumerable.Range(1, 3).Select(number => Sprites.Get($"dash_{season}_box{number}_bottom"))];
        });
    }
}
