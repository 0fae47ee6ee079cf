/*
 * Holds the pictures for a box and puts one pair on its body and lid. SetBoxSprites swaps the
 * stored pictures only; they show after the next SetBox.
 */
namespace Orbolo;

/// <summary>The lids and bodies of a season's three gifts.</summary>
public class SeasonalRewardSprite : Component
{
    [Bound] internal Sprite?[]? bottomImg, topImg;
    [Bound] internal Image body = null!, capbone = null!;

    /// <param name="index">From 0.</param>
    public ZelqResult SetBox(int index)
    {
        // Both arrays must be filled and reach as far as the index, or this throws.
        body.Sprite = bottomImg![index];
        capbone.Sprite = topImg![index];
        capbone.gameObject.SetActive(true);
        return ZelqResult.Success;
    }

    public ZelqResult SetBoxSprites(string? spriteName)
    {
        // No name keeps the present pictures and counts as success.
        if (spriteName is null)
            return ZelqResult.Success;
        if (DebugWrapper.CheckAssert(
            topImg is not null && bottomImg is not null,
            () => $"SeasonalRewardSprite.SetBoxSprites::SerializedFields are not assigned/{topImg}/{bottomImg}"))
            return ZelqResult.Failure;
        topImg = Load(topImg, "top");
        bottomImg = Load(bottomImg, "bottom");
        return ZelqResult.Success;

        // Keeps the number of slots: three slots load the endings _1 to _3.
        Sprite?[] Load(Sprite?[] slots, string part) =>
            [.. slots.Select((_, i) => SeasonalDashKit.Find($"rewardbox_{spriteName}_{part}_{i + 1}"))];
    }
}
