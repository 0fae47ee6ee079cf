namespace Popup.StorePopup;

/// <summary>One kind of booster. Beside others it writes one count for all its items, when they agree.</summary>
public class HardLevelBundleItemHolder : Component
{
    [Bound] internal CenterGridLayoutGroup layoutGroup = null!;
    [Bound] internal Label itemCount = null!;

    /// <summary>Above the holder's lower edge, for one row of items and for two.</summary>
    const float CountYBelowOneRow = 96, CountYBelowTwoRows = 60;

    public void UpdateLayout(float targetScale, Vector2 targetSpacing, int targetBottom, int activeHolderCount)
    {
        layoutGroup.Scaled(targetScale).Spacing = targetSpacing;
        layoutGroup.Padding = layoutGroup.Padding with { Bottom = targetBottom };
        var items = layoutGroup.AllInChildren<ItemCountHandler>(includeInactive: true)
            .Where(static item => item.gameObject.ActiveSelf).ToList();
        var isShared = activeHolderCount > 1 && items.DistinctBy(static item => item.CountText.Text).Count() == 1;
        itemCount.At(0, items.Count <= 2 ? CountYBelowOneRow : CountYBelowTwoRows, ChildAlign.LowerCentre).gameObject.SetActive(isShared);
        foreach (var item in items)
        {
            item.CountText.gameObject.SetActive(!isShared);
            item.infImage.Live()?.SetActive(!isShared);
            itemCount.Text = item.CountText.Text;
        }
    }
}
