/*
 * Draws one reward line as a picture and a count, and can be overridden step by step. DrawReward
 * turns the root on and runs DrawSprite and DrawCountText, each of which also checks for null, as
 * it can be called alone. HideAll turns off only the root, so the next DrawReward brings the cell
 * back.
 */
namespace ZelqPlatform.BandChest;

/// <summary>A plain cell for one line of a reward: its icon and "x3".</summary>
public class RewardDrawer : Component
{
    [Bound] internal GameObject root = null!;
    [Bound] internal Image rewardImage = null!;
    [Bound] internal Label rewardCount = null!;

    public static string? GetSpriteName(BandChestRewardInfo info) =>
        info.itemId == "pickaxe" ? "icon_pickaxe" : Orbolo.RewardDrawer.GetRewardSpriteName(info.itemId);

    public virtual bool DrawReward(BandChestRewardInfo? info, bool setNativeSize = false, bool showX = true)
    {
        if (IsMissing(info, nameof(DrawReward)))
            return false;
        root.SetActive(true);
        // The result isn't looked at: DrawReward returns true for a reward without a picture too,
        // and still writes its count.
        DrawSprite(info, setNativeSize);
        DrawCountText(info, showX);
        return true;
    }

    /// <summary>A picture that can't be found leaves the old one.</summary>
    public virtual bool DrawSprite(BandChestRewardInfo? info, bool setNativeSize)
    {
        if (IsMissing(info, nameof(DrawSprite)) || GetSprite(info!) is not { } sprite)
            return false;
        CollectionPackTooltip.Attach(rewardImage, info!.itemId);
        // The sprite must be set before SetNativeSize, which takes the size from it. A pack's
        // ratio then multiplies that fresh size, so drawing again doesn't make the picture grow
        // each time.
        rewardImage.Sprite = sprite;
        if (setNativeSize)
            rewardImage.SetNativeSize();
        if (setNativeSize && CollectionPackItem.IsPack(info.itemId))
            rewardImage.Rect.SizeDelta *= Orbolo.RewardDrawer.NativeSizeRatio(info.itemId, info.count, large: false);
        return true;
    }

    public virtual bool DrawCountText(BandChestRewardInfo? info, bool showX)
    {
        if (IsMissing(info, nameof(DrawCountText)))
            return false;
        // A pack shows no count; another item with a count of 3 shows "x3".
        rewardCount.Text = CollectionPackItem.IsPack(info!.itemId) ? "" : $"x{info.count}";
        return true;
    }

    public virtual Sprite? GetSprite(BandChestRewardInfo info) =>
        GetSpriteName(info) is { } name ? SpriteCacheWrapper.Get(name).Data : null;

    public void HideAll() => root.SetActive(false);

    static bool IsMissing(BandChestRewardInfo? info, string step) =>
        DebugWrapper.CheckAssert(info is not null, () => $"RewardDrawer :: {step} :: info is null.");

    internal static RewardDrawer Build(Component parent)
    {
        var drawer = parent.Rect("Reward", 80, 80).Add<RewardDrawer>();
        var root = drawer.Rect("Root").Fill();
        drawer.root = root.gameObject;
        drawer.rewardImage = root.Icon("icon_coin00_l", 72).Pivot(.5f, .5f);
        drawer.rewardCount = root.Label("", new(22, Pal.White), 84).InkOutlined().At(0, -28);
        return drawer;
    }
}
