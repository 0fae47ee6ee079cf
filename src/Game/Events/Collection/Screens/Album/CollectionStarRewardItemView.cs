/*
 * Shows one star box for sale and raises OnBuy when it can be paid for. Build ties the chest to
 * ToggleTooltip and the button to RaiseBuy; SetData then sets tier, price and contents for a given
 * number of stars. That number is kept for the check in RaiseBuy, so the owner must call SetData
 * again whenever the stars change.
 */
namespace Orbolo;

/// <summary>One star box: its chest, which tells what it holds, and its price.</summary>
public class CollectionStarRewardItemView : Component
{
    [Bound] internal Label priceText = null!;
    [Bound] internal CustomButton buyButton = null!;
    [Bound] internal Button chestButton = null!;
    [Bound] internal ChestTooltipHandler tooltip = null!;

    CollectionStarBoxTier tier;
    int lastStarCount;

    public event Action<CollectionStarBoxTier>? OnBuy;

    public CollectionStarBoxTier Tier => tier;

    public static List<RewardInfo> RewardsOf(CollectionStarBoxTier tier) => RewardsOf(tier, CollectionManager.Data);

    public static List<RewardInfo> RewardsOf(CollectionStarBoxTier tier, CollectionUserData? data) =>
        CollectionStarBox.RewardOf(tier, data).ToRewards();

    public static void NoticeNotEnough() => ToastPopup2.Instance.Live()?.Show("Not enough stars!");

    public void SetData(CollectionStarBoxTier tier, int starCount)
    {
        this.tier = tier;
        lastStarCount = starCount;
        priceText.Text = $"{CollectionStarBox.PriceOf(tier)}";
        // A box that is too dear disables the button; its taps then go to onClickNotInteractable,
        // which Build ties to NoticeNotEnough.
        buyButton.Interactable = CollectionStarBox.CanAfford(starCount, tier);
        tooltip.Init(RewardsOf(tier));
    }

    public void RaiseBuy()
    {
        if (CollectionStarBox.CanAfford(lastStarCount, tier))
            OnBuy?.Invoke(tier);
        else
            NoticeNotEnough();
    }

    public void ToggleTooltip()
    {
        // A tooltip that has nothing valid to show stays closed.
        if (tooltip.IsActive)
            tooltip.Hide();
        else if (tooltip.IsValid)
            tooltip.Show();
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        // Polled each frame, since the release may come anywhere on the screen and not just on
        // this row.
        if (GamepadInput.PointerUp)
            tooltip.HideByOutsideTap();
    }

    internal static CollectionStarRewardItemView Build(Component parent, int tier)
    {
        var row = parent.Card(540, 174).Add<CollectionStarRewardItemView>();
        row.Halo(230, CollectionKit.WarmLight with { A = .5f }).At(-130, 4);
        // Tiers count from 0 but the sprites from 1, and dearer chests are larger: tier 2 uses
        // number 03 at 140 + 24 = 164.
        var chest = row.Icon($"icon_chest_collection_0{tier + 1}", 140 + tier * 12).Pivot(.5f, .5f).At(-130, 6).Named("Chest");
        chest.Icon("btn_info", 36).At(-4, -20, ChildAlign.UpperRight);
        row.chestButton = chest.AsButton().OnClick(row.ToggleTooltip);
        row.tooltip = row.Rect("Contents").At(-130, 60).Add<ChestTooltipHandler>();
        row.buyButton = row.Button("", width: 220, icon: CollectionBadgeArt.CurrencyStarSpriteName).At(130, 4)
            .Named("Buy").OnClick(row.RaiseBuy);
        row.buyButton.TweenWhenNotInteractable = true;
        row.buyButton.onClickNotInteractable.Add(NoticeNotEnough);
        // The price is written to the button's own label, so the button must be made first.
        row.priceText = row.buyButton.GetInChildren<Label>(includeInactive: true)!;
        return row;
    }
}
