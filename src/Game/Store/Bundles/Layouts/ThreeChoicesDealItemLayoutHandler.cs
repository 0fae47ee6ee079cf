namespace Popup.StorePopup;

/// <summary>The card of one of three deals.</summary>
public class ThreeChoicesDealItemLayoutHandler : BundleLayout
{
    /// <summary>Its children are the items.</summary>
    [Bound] internal Transform itemScaleTarget = null!;

    [Bound] internal RectTransform itemCountTarget = null!;

    public override void UpdateLayout(List<RewardInfo> rewards)
    {
        var isCrowded = itemScaleTarget.Children.Count(static item => item.gameObject.ActiveSelf) >= 3;
        itemCountTarget.AnchoredPosition = new(0, isCrowded ? -8 : 5);
        itemScaleTarget.Scaled(isCrowded ? .9f : 1.1f);
    }
}
