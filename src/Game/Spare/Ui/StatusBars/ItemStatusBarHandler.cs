namespace Orbolo;

/// <summary>Any item of the wallet.</summary>
public class ItemStatusBarHandler : BaseStatusBarHandler
{
    [Bound] internal Image itemImage = null!;

    protected override string SoundName => ItemId == "coin" ? CoinSoundName : ItemSoundName;

    public ZelqResult Refresh(string itemId) => Refresh(itemId, Wallet.GetItemCount(itemId));

    public ZelqResult Refresh(string itemId, int itemCount)
    {
        ItemId = itemId;
        var picture = SpriteCacheWrapper.Get(RewardDrawer.GetRewardSpriteName(itemId) ?? "");
        if (!picture.HasError())
            itemImage.Sprite = picture.Data;
        SetCountText(itemCount);
        return ZelqResult.Success;
    }
}
