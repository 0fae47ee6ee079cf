/*
 * Draws the prize of a rank as one picture, with a count where that makes sense. SetRewards tries
 * the chest first and otherwise hands the first reward to SetData, which falls back to SetOff when
 * there is nothing to draw. The image's active state is the result that others read through
 * IsActive, so each path sets it or relies on TryShow for it.
 */
namespace ZelqPlatform.VantrelRush.Template.League;

/// <summary>What a rank of the league pays: one thing with its count, or the rank's chest.</summary>
public class LeagueRewardHolder : Component
{
    const string CoinPicture = "img_coin_15";
    /// <summary>
    /// Coins sit a little higher and are drawn 8.7 percent larger than their picture.
    /// </summary>
    const float ItemPos = 6.2f, CoinPos = 8.1f, CoinNativeSizeRatio = 1.087f;

    /// <summary>Pictures are about this large; the holder is scaled to its place.</summary>
    const float NativeSize = 128;

    [Bound] internal Image rewardImage = null!;

    /// <summary>Carries the number of coins.</summary>
    [Bound] internal GameObject ribbon = null!;

    [Bound] internal Label amountTextInRibbon = null!, amountText = null!;

    public bool IsActive => rewardImage.gameObject.ActiveSelf;

    public static string? GetRewardSpriteName(string itemId) =>
        itemId == "coin" ? CoinPicture : RewardDrawer.GetLargeRewardSpriteName(itemId);

    public ZelqResult SetRewards(IReadOnlyList<RewardInfo>? rewards, int rank)
    {
        var shown = EventRewardChestPreview.ResolveRewards(rewards);
        // The chest depends on rewards and rank together. When it is refused only the first reward
        // is drawn, and an empty list gives null, which switches the holder off.
        if (!EventRewardChestPreview.TryShow(rewardImage, shown, EventRewardChestKind.ChampionsLeague, rank))
            return SetData(shown.FirstOrDefault());

        rewardImage.SetNativeSize();
        rewardImage.transform.LocalPosition = new(0, ItemPos, 0);
        // A chest stands for several things, so neither count applies.
        ribbon.SetActive(false);
        amountText.SetShown(false);
        return ZelqResult.Success;
    }

    public ZelqResult SetData(RewardInfo? reward)
    {
        // Removes what an earlier call may have left on the same image, before a single thing is
        // drawn.
        EventRewardChestPreview.Clear(rewardImage);
        if (reward is null || GetRewardSpriteName(reward.ItemId) is not { Length: > 0 } name
            || SpriteCacheHelper.Get(name) is not { } sprite)
            return SetOff();

        var isCoin = reward.ItemId == "coin";
        var isPack = CollectionPackItem.IsPack(reward.ItemId);
        CollectionPackTooltip.Attach(rewardImage, reward.ItemId);
        rewardImage.Sprite = sprite;
        rewardImage.SetNativeSize();
        rewardImage.SetShown(true);
        // Multiplies the current size, so SetNativeSize has to come first, or repeated calls would
        // keep enlarging it. A coin picture 128 wide becomes about 139.
        rewardImage.Rect.SizeDelta *= isPack
            ? RewardDrawer.NativeSizeRatio(reward.ItemId, reward.Count, large: true)
            : isCoin ? CoinNativeSizeRatio : 1;
        rewardImage.transform.LocalPosition = rewardImage.transform.LocalPosition with { Y = isCoin ? CoinPos : ItemPos };

        ribbon.SetActive(isCoin);
        // A pack shows no number; its count goes into the size ratio instead.
        amountText.SetShown(!isCoin && !isPack);
        (isCoin ? amountTextInRibbon : amountText).SetNumber(reward.Count);
        return ZelqResult.Success;
    }

    public ZelqResult SetOff()
    {
        rewardImage.SetShown(false);
        ribbon.SetActive(false);
        amountText.SetShown(false);
        return ZelqResult.Success;
    }

    internal static LeagueRewardHolder Build(Component parent, float size)
    {
        // The parts are laid out for 128 units and scaled as a whole: a size of 96 gives a factor
        // of 0.75.
        var holder = parent.Rect("Prize", NativeSize, NativeSize).Scaled(size / NativeSize).Add<LeagueRewardHolder>();
        holder.rewardImage = holder.Picture(CoinPicture);
        holder.amountTextInRibbon = holder.Label("", new(44, Pal.White), NativeSize).At(0, -44).InkOutlined();
        // The ribbon is the coin label's own object, so switching it also switches the number.
        holder.ribbon = holder.amountTextInRibbon.gameObject;
        holder.amountText = holder.Label("", new(44, Pal.White), 80).At(36, -40).InkOutlined();
        return holder;
    }
}
