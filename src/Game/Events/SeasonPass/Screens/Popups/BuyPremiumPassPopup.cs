/*
 * Sells the season's premium pass through a popup, and offers it on a banner to a player who is
 * out of moves. Offer checks that the pass is for sale and opens the popup, OnWillEnter fills it
 * in, and OnClickBuy starts BuyAsync. That closes the popup and hands the result to the opener's
 * outputAction, which has to deal with success and failure itself. The banner does so in
 * OnPurchaseEnded; Celebrate does it for openers outside the pass's own popup.
 */
namespace Orbolo;

/// <summary>Sells the premium track of the season, and closes after the purchase, however that ended.</summary>
public class BuyPremiumPassPopup : BasePopupHandler
{
    /// <param name="zone">Where it was opened from.</param>
    /// <param name="addMoveCount">The moves that come with the pass in a level.</param>
    public sealed record Param(string zone, Action<PurchaseOutput?>? outputAction, int addMoveCount = 0);

    /// <summary>
    /// The placeholder takes the season's localized name, wrapped in a colour tag.
    /// </summary>
    const string descKey = "Activate {0} for the best offer in Orbolo!";

    [Bound] internal GameObject badge = null!, noSaleObj = null!;
    [Bound] internal Label titleText = null!, addMoveCountText = null!, descText = null!, noSaleBasePrice = null!;
    [Bound] internal ButtonChangePrice saleObj = null!;
    [Bound] internal ProfileCard profileCard = null!;

    Param opening = null!;
    FinalOffer? offer;
    /// <summary>
    /// isFinalApplySale is read once on opening, so the purchase log matches the price that was
    /// shown even if the sale ends meanwhile.
    /// </summary>
    bool isFinalApplySale, isBuying;

    static SeasonPassManager Manager => SeasonPassManager.Instance;

    /// <summary>Opens it, or says that the season is over.</summary>
    public static void Offer(Param param, Action<object?>? closed = null)
    {
        // A player who has the pass already sees nothing. The closed callback goes to the popup
        // alone, so it does not run when none is opened.
        if (Manager.IsForSale)
            Scene.ShowPopup(nameof(BuyPremiumPassPopup), param, closed);
        else if (!Manager.IsPremium)
            SeasonPassInfoPopup.ShowEnd();
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        // Without a Param there is no zone or callback to work with, so the popup refuses to open
        // but reports no error.
        if (param is not Param given)
            return Refuse(ZelqResult.Success);
        opening = given;
        base.OnWillEnter(param);
        var nameKey = Manager.Table?.seasonDisplayName ?? SeasonPassManager.DefaultPassName;
        titleText.Write(nameKey);
        descText.Write(descKey, $"<color=#8D50DC>{LocalizationHelper.GetString(nameKey)}</color>");
        // The moves are part of the deal only when the popup comes from the banner, so the badge
        // is hidden for other zones.
        badge.SetActive(given.zone == nameof(PremiumPassBanner));
        addMoveCountText.Text = $"+{given.addMoveCount}";
        profileCard.ShowSeasonFrame();
        return SetUpPrice();
    }

    public void OnClickBuy()
    {
        // A second tap during a purchase, a missing offer or no connection ends here.
        if (isBuying || offer is null || !AlertPopupHandler.CheckOnline())
            return;
        // Asked again at the tap, because the season can end while the popup is open.
        if (Manager.IsForSale)
        {
            BuyAsync(offer).Forget();
            return;
        }
        OnClickClose();
        SeasonPassInfoPopup.ShowEnd();
    }

    /// <summary>What follows a purchase outside the pass's own popup.</summary>
    /// <param name="leave">A popup that closes when the pass is bought.</param>
    public static void Celebrate(PurchaseOutput? output, string? leave = null)
    {
        // A null output counts as a failure, like one that is not ok.
        if (output is not { ok: true })
        {
            PurchaseHelper.ShowPurchaseFailPopup(output);
            return;
        }
        Manager.OnStateChanged();
        if (leave is not null)
            Scene.CloseByNamePopup(leave);
        Scene.ShowPopup(nameof(SeasonPassAnimationPopup), SeasonPassAnimationPopup.Premium);
    }

    /// <summary>
    /// Shows one of two buttons, plain or on sale. Without a sale a missing offer still leaves the
    /// popup open, though OnClickBuy then does nothing; during a sale it closes the popup, as there
    /// is no reduced price to show.
    /// </summary>
    ZelqResult SetUpPrice()
    {
        offer = Manager.Offer;
        isFinalApplySale = Manager.IsOnSale;
        // The usual price comes from the regular product and not from Manager.Offer, so during a
        // sale it can stand beside the reduced one.
        var usual = OfferService.Instance.GetOfferByProductId(ModuleContextHelper.premiumpassId)?.Price ?? "";
        RtlTextHelper.SetText(noSaleBasePrice, usual);
        noSaleObj.SetActive(!isFinalApplySale);
        saleObj.gameObject.SetActive(isFinalApplySale);
        if (!isFinalApplySale)
            return ZelqResult.Success;
        if (offer is null)
            return this.CloseUnseen();

        saleObj.InitData(usual, offer.Price, offer);
        // The change from the usual price to the reduced one is animated the first time. The
        // manager keeps the flag, so later popups go straight to the final price.
        if (Manager.ShowPassPopupWithSale)
            return saleObj.SetBtn();
        Manager.ShowPassPopupWithSale = true;
        saleObj.ShowChangePriceAnim(Alive).Forget();
        return ZelqResult.Success;
    }

    /// <summary>
    /// Each outcome reaches the last two lines: a failure or an exception skips the success steps,
    /// but still closes the popup and reports to the opener.
    /// </summary>
    [SkipExecTimeCheck]
    async Task BuyAsync(FinalOffer sold)
    {
        isBuying = true;
        var chance = new ChanceInfoLogger(opening.zone, How.ICON_TOUCH) { CustomContent = $"premiumpass_{Manager.GetTier()}" };
        chance.ChanceClassfication(Classification.IAP, "premiumpass");
        // Stands in when Purchase returns null or throws, so that outputAction gets an object and
        // not null.
        PurchaseOutput output = new();
        try
        {
            output = await PurchaseHelper.Purchase(sold, opening.zone) ?? output;
            // The result is stored before this call, so a purchase that went through still counts
            // if the logging throws.
            chance.EndProcessWith(output);
        }
        catch (Exception error)
        {
            DebugWrapper.LogWarning($"BuyPremiumPassPopup.BuyAsync::Exception occured by PurchaseHelper.Purchase {error}");
        }
        if (output.ok)
        {
            ShopItemHelper.RaiseShopItemStatusChanged("buypremiumpasspopup");
            Manager.SendEventLog(SeasonPassManager.EventStatusBuy, Manager.GetTier(), isFinalApplySale ? 1 : 0);
            SeasonPassGiftRequestCache.SendGiftRequestAndNotifyAsync().Forget();
        }
        // Closed before the callback runs, so a popup that the callback opens, such as the
        // banner's failure message, does not meet this one.
        Scene.CloseByNamePopup(nameof(BuyPremiumPassPopup));
        opening.outputAction?.Invoke(output);
    }

    [Template(nameof(BuyPremiumPassPopup))]
    static GameObject Build() => EventFrame.Start<BuyPremiumPassPopup>(SeasonPassLook.Look, "", (popup, start) =>
    {
        popup.titleText = start.Title.titleText;
        popup.descText = start.Message;
        start.Timer(nameof(TimerKeys.SeasonPass));
        SeasonPassLook.Theme(start.Scenery(), popup.titleText);
        SeasonPassLook.PremiumPrizes(start.Room, 540, [SeasonPassLook.BestPrizes]).FromTop(0, 78);
        popup.profileCard = Perk(-138, "Exclusive frame").PlayerPicture(84);
        Perk(138, "Gift for your team").Icon("icon_gift", 84);

        // Both buttons have the same name and the same handler; SetUpPrice shows one of them at a
        // time.
        popup.noSaleObj = start.Button.Named("Buy").OnClick(popup.OnClickBuy).gameObject;
        popup.noSaleBasePrice = start.Button.GetInChildren<Label>(includeInactive: true)!;
        popup.saleObj = ButtonChangePrice.On(start.Button.transform.Parent!.MainButton("").Named("Buy").OnClick(popup.OnClickBuy));
        popup.addMoveCountText = start.Panel.MovesOrb(110, "");
        // The badge is the parent of the count, so hiding it takes the number away too.
        popup.badge = popup.addMoveCountText.transform.Parent!.FromTop(210, 350).gameObject;

        RectTransform Perk(float x, string text)
        {
            var card = start.Room.Box("card_premium", 264, 124).FromTop(x, 230);
            card.Label(text, TextLook.Small, 136, lines: 2).At(52, 2);
            // The left card pops in .05 s before the right one.
            card.PopsIn(x < 0 ? .35f : .4f);
            return card.Rect("Picture").At(-76, 3);
        }
    }, button: "", room: 300);
}

/// <summary>Offers the pass to a player who is out of moves; it comes with the moves.</summary>
public class PremiumPassBanner : BaseContinueBanner
{
    [Bound] internal CustomButton btn = null!;
    [Bound] internal GameObject saleTag = null!;

    public override ZelqResult Init(string LevelInfo, int addMoveCount)
    {
        base.Init(LevelInfo, addMoveCount);
        return UpdatePrice();
    }

    /// <summary>
    /// Runs at Init and again when the popup closes. The sale tag is refreshed even without an
    /// offer, while the button then keeps its text.
    /// </summary>
    public ZelqResult UpdatePrice()
    {
        offer = SeasonPassManager.Instance.Offer;
        saleTag.SetActive(SeasonPassManager.Instance.IsOnSale);
        return offer is null ? ZelqResult.Success : btn.UpdateText(offer.Price, needLocalize: false);
    }

    /// <summary>
    /// The zone name given here turns on the popup's moves badge. By the time the popup closes the
    /// banner may be gone, hence the check before its price is refreshed.
    /// </summary>
    public void OnClickBtn() => BuyPremiumPassPopup.Offer(
        new(nameof(PremiumPassBanner), OnPurchaseEnded, addMoves), _ => this.Live()?.UpdatePrice());

    void OnPurchaseEnded(PurchaseOutput? output)
    {
        if (output is not { ok: true })
        {
            PurchaseHelper.ShowPurchaseFailPopup(output);
            return;
        }
        // One id goes to both the log and the listener, so that the purchase and the continue it
        // pays for can be matched.
        var txId = Guid.NewGuid().ToString();
        LogHelper.SendCustomContinue(txId, TillowStatus.BUY, "premiumpassbanner", "premiumpass", 1, levelInfo, isInst: false);
        // The banner grants nothing itself: a listener among its parents acts on the purchase, and
        // without one nothing more happens here.
        transform.GetComponentInParentRecursive<IPremiumPassBuyListener>()?.OnBuyPremiumPass(txId);
    }

    [Template(nameof(PremiumPassBanner))]
    static GameObject Build()
    {
        var (banner, plate, buy) = Begin<PremiumPassBanner>(
            ContinueBundleType.PREMIUMPASS, Tone.Purple, "pass_key", SeasonPassManager.DefaultPassName);
        banner.btn = buy.OnClick(banner.OnClickBtn);
        banner.BuildMoves(plate);
        banner.saleTag = banner.Seal("Sale!", "img_badge_red").At(270, 60).gameObject;
        return banner.gameObject;
    }
}
