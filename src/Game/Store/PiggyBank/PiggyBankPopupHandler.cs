/*
 * Runs the piggy bank popup, from the greeting of a new bank to the sale of a full one.
 * OnWillEnter sets up the visit and calls RefreshPopup, which picks one of three looks (new,
 * filling, full) from State and the coins. For a full bank OfferFullBank creates chanceInfoLogger,
 * and its presence tells OnClickBtn to buy instead of close. BuyPiggyBank then pays out, plays the
 * gain and refreshes again.
 */
using static Orbolo.PiggyBankManager;

namespace Orbolo;

/// <summary>Shows how full the piggy bank is, and sells it when it is full. Its parameter is a <see cref="How"/>.</summary>
public partial class PiggyBankPopupHandler : BasePopupHandler
{
    public const string PopupName = "PiggyBankPopup";

    const string MsgFirstShow = "Fill your new Piggy Bank\nwith every win!";
    const string MsgCannotBuy = "Collect at least {0} coins\nto get the Piggy Bank!";
    const string MsgFull = "Piggy Bank is full!\nLet’s buy it at a great price!";
    const string FullSoundKey = "piggybankPopup_full";
    const string LogWhere = nameof(Common.TILLOW_WHERE.iap_piggybank);

    [Bound] internal CoinStatusBarHandler coinBar = null!;
    [Bound] internal GameObject[] piggyBankDefault_N = null!, piggyBankFull_N = null!;
    [Bound] internal Label fullCoinTexts = null!, description_N = null!;
    [Bound] internal RectTransform progressBar_N = null!;

    /// <summary>The coins behind the glass.</summary>
    [Bound] internal Image belly = null!;

    [Bound] internal GameObject coinStartTr_N = null!, fullEffect = null!;
    [Bound] internal CustomButton btnBuy_N = null!;
    [Bound] internal OfferValueBadge saleBadge = null!;

    /// <summary>
    /// Null when the service has none for the product; the price is then empty and a purchase
    /// counts as failed.
    /// </summary>
    FinalOffer? offer;

    /// <summary>There is one only while it can be bought.</summary>
    ChanceInfoLogger? chanceInfoLogger;

    How how;
    /// <summary>
    /// isCloseable is false while a purchase runs, which blocks escaping.
    /// </summary>
    bool isCloseable, isFirstOpen;

    public override bool CanEscape() => base.CanEscape() && isCloseable;

    public override ZelqResult OnWillEnter(object? param)
    {
        // Entering marks it as seen.
        isFirstOpen = IsFirstUnlockTime();
        base.OnWillEnter(param);
        offer = OfferService.Instance.GetOfferByProductId(ModuleContextHelper.piggyBank2Id);
        isCloseable = true;
        how = param as How? ?? How.NONE;
        RefreshPopup();
        // Comes after RefreshPopup, which can change the state. A bank at NONE has become READY by
        // now, so 0 is stored over -1; stored earlier, READY would still count as unseen and the
        // badge would return.
        SetSeasonOpenBadgeAsViewed();
        BadgeWrapper.TryRemoveAndUpdate(BadgePath);
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        // Still set if a full bank was offered in this visit, also after a purchase.
        chanceInfoLogger?.EndProcessWith("");
        chanceInfoLogger = null;
        return base.OnWillLeave();
    }

    public ZelqResult RefreshPopup()
    {
        coinBar.Refresh();
        var isFull = State >= PIGGYBANK_STATE.FULL_POPUP;
        // A bank that is full at the first visit is offered at once and not greeted as new.
        var isNew = State == PIGGYBANK_STATE.NONE || (isFirstOpen && !isFull);
        Array.ForEach(piggyBankDefault_N, part => part.SetActive(!isFull));
        Array.ForEach(piggyBankFull_N, part => part.SetActive(isFull));
        fullCoinTexts.Text = FullCoin.ToString();
        fullEffect.SetActive(false);
        // While the bank is only filling there is nothing to press.
        btnBuy_N.Interactable = isFull || isNew;
        ShowFilling(GetCoin() / (float)FullCoin);
        RtlTextHelper.SetText(description_N, isFull || isNew
            ? LocalizationHelper.GetString(isFull ? MsgFull : MsgFirstShow)
            : LocalizedStringFormatter.Format(MsgCannotBuy, FullCoin));

        if (isNew)
        {
            State = PIGGYBANK_STATE.READY;
            btnBuy_N.UpdateText("OK");
            saleBadge.Hide();
            // Returns before OfferFullBank, so there is no logger and OK just closes the popup.
            return ZelqResult.Success;
        }
        btnBuy_N.UpdateText(offer?.Price ?? "", needLocalize: false);
        saleBadge.Show(OfferValue.ItemValue(Common.ITEM_COIN, FullCoin), OfferValue.PriceOf(offer?.ShopId));
        if (isFull)
            OfferFullBank();
        return ZelqResult.Success;
    }

    public void OnClickBtn()
    {
        if (chanceInfoLogger is null)
            Scene.CloseImmediate();
        else if (AlertPopupHandler.CheckOnline())
            BuyPiggyBank().Forget();
    }

    public void OnClickShowTutorialPopup() => Scene.ShowPopup(nameof(PiggyBankTutorialPopup));

    /// <summary>For developers: 0 empties it, 2 and 3 fill it in part, 4 wholly.</summary>
    public void OnClickCheat(int idx)
    {
        if (idx == 0)
            Reset();
        else if (idx is >= 2 and <= 4)
            SetCoin(idx switch { 2 => 500, 3 => FullCoin - 1, _ => FullCoin }, dataSync: true);
        if (idx == 4)
            State = PIGGYBANK_STATE.FULL;
        RefreshPopup();
    }

    void ShowFilling(float part)
    {
        progressBar_N.gameObject.SetActive(part > 0);
        progressBar_N.SetWidth(part * maxXSize);
        // At .25 the bar is 100 wide and the coins lie three quarters of their height down; at 1
        // they are in place.
        belly.Rect.AnchoredPosition = new(0, (part - 1) * belly.Rect.Size.Y);
    }

    void OfferFullBank()
    {
        // Refreshing again keeps the logger that is there.
        chanceInfoLogger ??= new(LogWhere, how);
        // Counts as looked at now: IsPiggyBankPopupTime turns false, and the setter clears
        // IsFirstFullState.
        if (State == PIGGYBANK_STATE.FULL_POPUP)
            State = PIGGYBANK_STATE.FULL;
        if (!ShownFullEffectInPopup)
            ShowEffectOnFullState(Alive).Forget();
        ShownFullEffectInPopup = true;
    }

    async Task ShowEffectOnFullState(CancellationToken cancellationToken)
    {
        await Wait.Seconds(.3f, cancellationToken);
        SoundWrapper.Play(FullSoundKey);
        fullEffect.SetActive(true);
    }

    [SkipExecTimeCheck]
    async Task BuyPiggyBank()
    {
        isCloseable = false;
        chanceInfoLogger?.ChanceClassfication(Classification.IAP, key);
        var output = offer is null ? null : await PurchaseHelper.Purchase(offer, LogWhere);
        chanceInfoLogger?.EndPurchase(output);
        // The last logger is finished, so another try in this visit needs its own, marked as a
        // repeat.
        chanceInfoLogger = new(LogWhere, how, isRepeat: true);
        if (output is { ok: true })
        {
            // GetCoin is read before the call, which empties the bank. The offer can't be null
            // here, as output would be null too.
            OnPurchaseSuccess(offer!.Template.ProductId, GetCoin());
            await AnimateGainAndClose();
        }
        else
            PurchaseHelper.ShowPurchaseFailPopup(output);
        // Set again after failure as well, or the popup could not be escaped.
        isCloseable = true;
    }

    async Task AnimateGainAndClose()
    {
        using var screenLock = new ScreenMultiLock(enableCurtain: false);
        // The stored coins are 0 already, so the emptying runs from fixed values, alongside the
        // flying coins.
        _ = Tween.Value(1, 0, 1.2f, ShowFilling).LinkTo(this);
        await coinBar.AnimateCoins(coinStartTr_N.transform);
        // Otherwise a bank bought at the very first visit would be greeted as new by the refresh,
        // with a button that still buys. The popup stays open and shows the empty bank.
        isFirstOpen = false;
        RefreshPopup();
    }
}
