/*
 * Dresses a gift in the running season's sprites, found by a prefix from the season's data and the
 * number of the box. SetRewardBoxNum stores the number and draws; OnEnable draws again from the
 * stored number unless isNoneAutoSetting is set.
 */
namespace Orbolo;

public enum SeasonalRewardBoxType { Small = 0, Large = 1 }

/// <summary>Shows the season's gift of a stage, whole or as lid and body.</summary>
public class SeasonalRewardBoxChanger : Component
{
    [Bound(Optional = true)] internal GameObject? boxIconLargeTop, boxIconLargeBottom, boxIconSmall;
    [Bound] internal SeasonalRewardBoxType type;
    internal bool isNoneAutoSetting;
    internal int rewardIndex;

    public ZelqResult SetRewardBoxNum(int index)
    {
        rewardIndex = index;
        return DrawBox();
    }

    /// <summary>
    /// Hides the whole object when the number is below 1, no part is bound or the season has no
    /// prefix. A large box needs just one of its two parts. For number 2 the sprite names end in
    /// 2_s, or in 2_top and 2_bottom.
    /// </summary>
    public ZelqResult DrawBox()
    {
        var isSmall = type == SeasonalRewardBoxType.Small;
        var hasParts = isSmall ? boxIconSmall != null : boxIconLargeTop != null || boxIconLargeBottom != null;
        var prefix = SeasonHelper.CurrentSeasonalDashData?.SeasonalRewardBoxSprite;
        gameObject.SetActive(rewardIndex >= 1 && hasParts && !string.IsNullOrEmpty(prefix));
        if (!gameObject.ActiveSelf)
            return ZelqResult.Success;
        if (isSmall)
            return SetSprite(boxIconSmall, SeasonalDashKit.Find($"{prefix}{rewardIndex}_s"));
        SetSprite(boxIconLargeTop, SeasonalDashKit.Find($"{prefix}{rewardIndex}_top"));
        return SetSprite(boxIconLargeBottom, SeasonalDashKit.Find($"{prefix}{rewardIndex}_bottom"));
    }

    public static ZelqResult ClearSprite(GameObject? target)
    {
        target.Live()?.Get<Image>().Live()?.Sprite = null;
        return ZelqResult.Success;
    }

    protected override void OnEnable()
    {
        if (!isNoneAutoSetting)
            DrawBox();
    }

    static ZelqResult SetSprite(GameObject? target, Sprite? sprite)
    {
        // A sprite that wasn't found leaves the image as it was.
        if (target != null && sprite is not null)
            target.Get<Image>().Live()?.Sprite = sprite;
        return ZelqResult.Success;
    }
}
