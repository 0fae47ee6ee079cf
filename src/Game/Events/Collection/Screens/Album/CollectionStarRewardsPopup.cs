/*
 * Lists the star boxes with the player's stars and carries out a purchase. OnWillEnter listens to
 * the rows and draws them; a row's OnBuy leads to OnClickBuy, which buys, redraws and opens the
 * chest popup. OnChestClosed ends the purchase and then opens packs that are waiting. While
 * purchasing is set, further buys, the escape key and clicks outside are refused.
 */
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
        // A row's place in the array is its tier, so rows must be in the order of the enum values.
        foreach (var (tier, row) in rows.Index())
            row.SetData((CollectionStarBoxTier)tier, stars);
    }

    public void OnClickBuy(CollectionStarBoxTier tier)
    {
        if (purchasing)
            return;
        var result = CollectionStarBoxFlow.TryPurchase(tier, out _);
        // Redrawn whatever the result, so the count and the buttons match the stars left before
        // the chest covers them.
        Draw();
        if (result == CollectionStarBoxPurchase.SeasonUnavailable)
            ToastPopup2.Instance.Live()?.Show("Try again later");
        if (result != CollectionStarBoxPurchase.Success)
            return;

        var chest = new RewardChestNewPopup.Param(
            CollectionStarRewardItemView.RewardsOf(tier),
            RewardChestNewPopup.TitleSpec.TextOnly(new(TitleKey), new("You've exchanged your stars!")),
            chestSkin: RewardChestBase.EventType.CollectionStarBox, rank: (int)tier + 1);
        // Set before the popup opens, so that the callback is what clears it.
        purchasing = true;
        // If the popup fails to open, no close will follow, so the callback is run by hand;
        // otherwise purchasing would stay set and lock the popup.
        if (Scene.ShowPopup(nameof(RewardChestNewPopup), chest, OnChestClosed).HasError())
            OnChestClosed(null);
    }

    void OnChestClosed(object? result)
    {
        purchasing = false;
        // The popup may be destroyed by the time the chest closes; the waiting packs are opened
        // all the same.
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
        // Rows start at 336, 526 and 716; with cards 174 high, a step of 190 leaves a gap of 16.
        popup.rows =
            [.. Enumerable.Range(0, CollectionStarBox.TierCount)
                .Select(tier => CollectionStarRewardItemView.Build(body, tier).FromTop(0, 336 + tier * 190))];
    }, Tone.Blue);
}
