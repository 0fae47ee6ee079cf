namespace Orbolo;

/// <summary>Sells the three star boxes.</summary>
public class CollectionStarRewardsPopup : BasePopupHandler
{
    const string TitleKey = "Star Rewards";

    [Bound] internal Label starCountText = null!;
    [Bound] internal CollectionStarRewardItemView[] rows = null!;

    /// <summary>From the tap until the box's rewards have been shown.</summary>
    bool purchasing;

    public override bool HandleEscapeKey => !purchasing;
    public override bool HandleClickOutside => !purchasing;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        foreach (var row in rows)
            row.OnBuy += OnClickBuy;
        Draw();
        return ZelqResult.Success;
    }

    public void Draw()
    {
        var stars = CollectionManager.Data.starCount;
        starCountText.Text = $"{stars}";
        foreach (var (tier, row) in rows.Index())
            row.SetData((CollectionStarBoxTier)tier, stars);
    }

    public void OnClickBuy(CollectionStarBoxTier tier)
    {
        if (purchasing)
            return;
        var result = CollectionStarBoxFlow.TryPurchase(tier, out _);
        Draw();
        if (result == CollectionStarBoxPurchase.SeasonUnavailable)
            ToastPopup2.Instance.Live()?.Show("Try again later");
        if (result != CollectionStarBoxPurchase.Success)
            return;

        var chest = new RewardChestNewPopup.Param(
            CollectionStarRewardItemView.RewardsOf(tier),
            RewardChestNewPopup.TitleSpec.TextOnly(new(TitleKey), new("You've exchanged your stars!")),
            chestSkin: RewardChestBase.EventType.CollectionStarBox, rank: (int)tier + 1);
        purchasing = true;
        if (Scene.ShowPopup(nameof(RewardChestNewPopup), chest, OnChestClosed).HasError())
            OnChestClosed(null);
    }

    void OnChestClosed(object? result)
    {
        purchasing = false;
        if (this != null)
            Draw();
        CollectionPackInbox.OpenPendingAsync(CollectionStarBoxFlow.Place).Forget();
    }

    [Template(nameof(CollectionStarRewardsPopup))]
    static GameObject Build() => PopupFrame.Build<CollectionStarRewardsPopup>(TitleKey, new(620, 860), (popup, body) =>
    {
        body.Label("Duplicate badges turn into stars. Exchange them for rewards!", TextLook.Body, lines: 2).FromTop(0, 112);
        var purse = body.Box("pill_well", 200, 54).FromTop(10, 192);
        purse.Icon(CollectionBadgeArt.CurrencyStarSpriteName, 72).At(4, 2, ChildAlign.MiddleLeft);
        popup.starCountText = purse.Label("", new(32, Pal.White), 130).At(14, 0);
        popup.rows =
            [.. Enumerable.Range(0, CollectionStarBox.TierCount)
                .Select(tier => CollectionStarRewardItemView.Build(body, tier).FromTop(0, 336 + tier * 190))];
    }, Tone.Blue);
}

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
        if (tooltip.IsActive)
            tooltip.Hide();
        else if (tooltip.IsValid)
            tooltip.Show();
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (GamepadInput.PointerUp)
            tooltip.HideByOutsideTap();
    }

    internal static CollectionStarRewardItemView Build(Component parent, int tier)
    {
        var row = parent.Card(540, 174).Add<CollectionStarRewardItemView>();
        row.Halo(230, CollectionKit.WarmLight with { A = .5f }).At(-130, 4);
        var chest = row.Icon($"icon_chest_collection_0{tier + 1}", 140 + tier * 12).Pivot(.5f, .5f).At(-130, 6).Named("Chest");
        chest.Icon("btn_info", 36).At(-4, -20, ChildAlign.UpperRight);
        row.chestButton = chest.AsButton().OnClick(row.ToggleTooltip);
        row.tooltip = row.Rect("Contents").At(-130, 60).Add<ChestTooltipHandler>();
        row.buyButton = row.Button("", width: 220, icon: CollectionBadgeArt.CurrencyStarSpriteName).At(130, 4).Named("Buy").OnClick(row.RaiseBuy);
        row.buyButton.TweenWhenNotInteractable = true;
        row.buyButton.onClickNotInteractable.Add(NoticeNotEnough);
        row.priceText = row.buyButton.GetInChildren<Label>(includeInactive: true)!;
        return row;
    }
}
