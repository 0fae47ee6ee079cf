/*
 * Dresses a gift box for a stage, fills it with rewards and opens it. Build of a chest class makes
 * the box and passes it through On, which hands its animator and drawers to the SeasonalGift base.
 * The caller then runs Initialize, which picks the wrapping and calls Draw, and only afterwards
 * OpenChest, which relies on the reward count that Draw stored. The two chest classes differ in
 * how they wrap the box and in how many rewards they accept.
 */
namespace Orbolo;

/// <summary>The gift of a stage, which opens over its rewards.</summary>
public abstract class SeasonalGift : Component
{
    [Bound] internal Animator animator = null!;
    [Bound] internal RewardDrawerHolder drawerHolder = null!;

    /// <summary>
    /// Set by Draw and passed to the opening animation. It is 0 until Draw has run, so OpenChest
    /// has to come second.
    /// </summary>
    int itemCount;

    [SkipExecTimeCheck]
    public async Task<ZelqResult> OpenChest()
    {
        await animator.OpenOver(itemCount);
        return ZelqResult.Success;
    }

    protected static T On<T>(RewardChest box) where T : SeasonalGift, new()
    {
        var gift = box.Add<T>();
        gift.animator = box.animator;
        gift.drawerHolder = box.drawerHolder!;
        return gift;
    }

    protected ZelqResult Draw(IReadOnlyList<RewardInfo> rewardInfos, int most)
    {
        // The count is taken after the gate, so it matches the cells that are drawn and not the
        // list that was passed in. A null result is treated as no rewards.
        var rewards = CollectionRewardGate.Resolve(rewardInfos) ?? [];
        itemCount = rewards.Count;
        drawerHolder.DrawDrawers(rewards, glow: true, useNewDrawer: true);
        // CheckAssert answers true when the condition does not hold. The drawers are filled by
        // then, so Failure reports a bad count without undoing the drawing: with most = 5, both 0
        // and 6 rewards fail.
        return DebugWrapper.CheckAssert(
            itemCount >= 1 && itemCount <= most, () => $"SeasonalRewardChest.Initialize::reward count out of range!!: {itemCount}")
            ? ZelqResult.Failure
            : ZelqResult.Success;
    }
}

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
        // The changer is given the lid and body of this very box, so SetRewardBoxNum dresses the
        // same object that the animator opens.
        chest.seasonalRewardSprite = box.Rect("Wrapping").With<SeasonalRewardBoxChanger>(changer =>
        {
            changer.type = SeasonalRewardBoxType.Large;
            changer.isNoneAutoSetting = true;
            changer.boxIconLargeTop = box.cap.gameObject;
            changer.boxIconLargeBottom = box.body.gameObject;
        });
        return chest;
    }
}

/// <summary>With wrappings of its own for Halloween and Valentine's Day, and up to nine rewards.</summary>
public class SeasonalRewardChest : SeasonalGift
{
    [Bound] internal SeasonalRewardSprite halloween = null!, valentine = null!;

    public ZelqResult Initialize(int boxIndex, IReadOnlyList<RewardInfo> rewardInfos, SeasonType seasonType)
    {
        SetChestSpriteName(boxIndex, seasonType);
        return Draw(rewardInfos, RewardChestBase.MostRewards);
    }

    /// <summary>
    /// Box numbers count from 1 and the sprite arrays from 0, so box 1 takes sprite 0. Any other
    /// season keeps the wrapping the box already has and still counts as a success.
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
            // Both wrappings paint the same body and lid, so the last SetBox decides what is seen.
            look.body = box.body;
            look.capbone = box.cap;
            look.topImg = [.. Enumerable.Range(1, 3).Select(number => Sprites.Get($"dash_{season}_box{number}_top"))];
            look.bottomImg = [.. Enumerable.Range(1, 3).Select(number => Sprites.Get($"dash_{season}_box{number}_bottom"))];
        });
    }
}

/// <summary>The lids and bodies of a season's three gifts.</summary>
public class SeasonalRewardSprite : Component
{
    [Bound] internal Sprite?[]? bottomImg, topImg;
    [Bound] internal Image body = null!, capbone = null!;

    /// <param name="index">From 0.</param>
    public ZelqResult SetBox(int index)
    {
        // The index must lie within both arrays, which is 0 to 2 for those that
        // SeasonalRewardChest builds; anything else throws.
        body.Sprite = bottomImg![index];
        capbone.Sprite = topImg![index];
        capbone.gameObject.SetActive(true);
        return ZelqResult.Success;
    }

    public ZelqResult SetBoxSprites(string? spriteName)
    {
        if (spriteName is null)
            return ZelqResult.Success;
        if (DebugWrapper.CheckAssert(
            topImg is not null && bottomImg is not null,
            () => $"SeasonalRewardSprite.SetBoxSprites::SerializedFields are not assigned/{topImg}/{bottomImg}"))
            return ZelqResult.Failure;
        // Only the number of slots is taken from the old arrays; their sprites are replaced. The
        // images on show change at the next SetBox. Slot 0 of the top looks for a name ending in
        // "_top_1".
        topImg = Load(topImg!, "top");
        bottomImg = Load(bottomImg!, "bottom");
        return ZelqResult.Success;

        Sprite?[] Load(Sprite?[] slots, string part) =>
            [.. slots.Select((_, i) => SeasonalDashKit.Find($"rewardbox_{spriteName}_{part}_{i + 1}"))];
    }
}
