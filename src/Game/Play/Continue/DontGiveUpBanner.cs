/*
 * Draws and sells the "dontGiveUpBundle" offer inside the continue popup. Init looks the offer up
 * and splits its rewards into a coin total and a row of boosters. A click runs PurchaseAsync,
 * which buys, reports the outcome to the base class and, on success, flies the rewards towards the
 * parent ContinuePopupHandler. It gives no answer to the popup itself, so the player still has to
 * choose how to go on.
 */
namespace Orbolo;

/// <summary>Sells coins and boosters to a player who is short of them. The continue popup stays open.</summary>
public class DontGiveUpBanner : BaseContinueBanner
{
    const string BuyLocation = "continuepopup/buydontgiveupbanner";

    [Bound] internal CustomButton btn = null!;
    [Bound] internal OfferValueBadge valueBadge = null!;
    [Bound] internal Label coinCount = null!;
    [Bound] internal RewardDrawerHolder boosters = null!;

    /// <summary>
    /// Set before the purchase is awaited, so a second click finds it true and starts no second
    /// purchase.
    /// </summary>
    bool isBuying;

    public static FinalOffer? GetOffer() => OfferService.Instance.GetOfferByProductId("dontGiveUpBundle");

    public override ZelqResult Init(string LevelInfo, int addMoveCount)
    {
        base.Init(LevelInfo, addMoveCount);
        offer = GetOffer();
        // Having no offer isn't an error: the banner is left undrawn, and OnClickBtn ignores
        // clicks while offer is null.
        if (offer is null)
            return ZelqResult.Success;
        btn.UpdateText(offer.Price, needLocalize: false);
        var rewards = RewardsOf(offer);
        // Coins may be spread over several rewards, so they are summed; a total of 0 hides the
        // label.
        var coins = rewards.Where(reward => reward.ItemId == Common.ITEM_COIN).Sum(reward => reward.Count);
        coinCount.Shown(coins > 0).Text = $"{coins:N0}";
        var others = rewards.FindAll(reward => reward.ItemId != Common.ITEM_COIN);
        // Shrinks the row from three boosters on: 1 or 2 keep full size, 3 give 0.7, 4 about 0.53.
        // An empty list is counted as one.
        boosters.Scaled(Math.Min(1, 2.1f / Math.Max(others.Count, 1))).DrawDrawers(others, useNewDrawer: true);
        valueBadge.Show(rewards, offer.ShopId);
        if (OfferValueBadge.IsValueUp(offer))
            valueBadge.PlayValueUpAppear();
        return ZelqResult.Success;
    }

    internal static List<RewardInfo> RewardsOf(FinalOffer offer) =>
        [.. offer.Rewards.Select(item => new RewardInfo(item.ItemId, item.ItemCount))];

    public void OnClickBtn()
    {
        if (AlertPopupHandler.CheckOnline() && offer is not null && !isBuying)
            PurchaseAsync(offer).Forget();
    }

    [SkipExecTimeCheck]
    async Task PurchaseAsync(FinalOffer sold)
    {
        PrevPurchaseItem(bundleType);
        // Read before buying, so that the animation can count up from the old balance.
        var coinsBefore = Wallet.GetItemCount(Common.ITEM_COIN);
        var rewards = RewardsOf(sold);
        isBuying = true;
        // A null output is replaced by an empty one, so that the code below can read ok.
        var output = await PurchaseHelper.Purchase(sold, BuyLocation) ?? new PurchaseOutput();
        isBuying = false;
        // The banner may have been destroyed while the store was open.
        if (this == null)
            return;
        if (!output.ok)
            PurchaseHelper.ShowPurchaseFailPopup(output);
        var popup = GetInParents<ContinuePopupHandler>(includeInactive: true);
        // Runs after a failed purchase too; only the reward animation below needs success, rewards
        // and a parent popup.
        PostPurchasedItem(bundleType, output);
        if (!output.ok || rewards.Count == 0 || popup == null)
            return;
        Canvas.UpdateAll();
        await Scene.ShowAsync(nameof(RewardAnimationPopup), new RewardAnimationPopup.Param(
            rewards, popup.PlayOnTransform, coinBarTr: popup.CoinBarTransform, coinStartOverride: coinsBefore,
            curtainAlpha: 150f / 255, itemOriginTr: popup.RewardOriginTransform));
    }

    [Template(nameof(DontGiveUpBanner))]
    static GameObject Build()
    {
        var (banner, plate, buy) = Begin<DontGiveUpBanner>(ContinueBundleType.DONTGIVEUP, Tone.Blue, "icon_coin000_l", "Don't Give Up!");
        banner.btn = buy.OnClick(banner.OnClickBtn);
        banner.coinCount = banner.Label("", new(44, Pal.White, Outline: Tone.Yellow), 200).At(-212, -76);
        banner.boosters = plate.RewardRow();
        banner.valueBadge = banner.Icon("obj_tag_red", 112).At(274, 72).Add<OfferValueBadge>();
        banner.valueBadge.label = banner.valueBadge.Label("", new(22, Pal.White, Outline: Tone.Red), 84, lines: 2);
        return banner.gameObject;
    }
}
