namespace Popup.StorePopup;

/// <summary>The shelf of a popup: the coins, and a holder for each kind of booster.</summary>
public class BundleItemLayoutHandler : BundleLayout
{
    /// <summary>What stands in the places shrinks when there are this many.</summary>
    const int Crowded = 4;

    [Bound] internal GameObject coinItemBg = null!;
    [Bound] internal List<Image> itemHolderBgs = [];
    [Bound] internal List<Transform> itemScaleTargets = [];
    [Bound] internal Sprite defaultHolderBg = null!, withCoinHolderBg = null!;

    /// <summary>It has a picture of its own, behind all holders.</summary>
    [Bound] internal RowLayout itemLayout = null!;

    public override void UpdateLayout(List<RewardInfo> rewards)
    {
        var hasCoins = coinItemBg.ActiveSelf;
        itemLayout.Spacing = hasCoins ? 5 : 10;
        itemLayout.Get<Image>()!.Enabled = hasCoins;
        // The coins make room for the number that is struck through below them.
        itemRoots[0].LocalPosition = new(0, storeItemBundle.beforeCoinText.Live() is { gameObject.ActiveSelf: true } ? 16 : 0, 0);
        foreach (var holder in itemHolderBgs)
            holder.Sprite = hasCoins ? withCoinHolderBg : defaultHolderBg;

        var places = itemHolderBgs.Count(static holder => holder.gameObject.ActiveSelf) + (hasCoins ? 1 : 0);
        foreach (var target in itemScaleTargets)
            target.Scaled(places >= Crowded ? .9f : 1);
    }
}
