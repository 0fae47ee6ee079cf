/*
 * Holds the plainer rows of the store and two components that change the holiday row's decoration
 * by season. The coin and pass rows let the base class store the offer and label the button, then
 * put their own picture, count or price over it. The rows for free coins and the piggy bank ignore
 * the offer and only open a popup. The pass row also listens to the sale timer while it is
 * enabled, and reports a finished purchase to the store around it.
 */
namespace Popup.StorePopup;

public class StoreItemCoin : StoreItemBase
{
    [Bound] internal Image coinImage = null!;
    [Bound] internal Label coinText = null!;

    public override Transform CoinStartTf => coinImage.transform;

    public override ZelqResult SetData(string itemId, string zone, FinalOffer? finalOffer)
    {
        base.SetData(itemId, zone, finalOffer);
        // The picture's number is the item's place in CoinInfos counted from one, so the order of
        // that list decides which picture appears. An unknown id gives -1 + 1 = 0 and throws.
        var size = StoreInfo.CoinInfos.FindIndex(info => info.itemId == itemId) + 1;
        if (size == 0)
            throw new ArgumentException($"StoreCoinInfo for itemId={itemId} not found.");

        coinImage.Sprite = Sprites.Get($"store_coins_{size}");
        // Without an offer, a reward list or a coin reward in it, the row shows 0.
        coinText.Text = (finalOffer?.Rewards?.Find(static reward => reward.ItemId == Common.ITEM_COIN)?.ItemCount ?? 0).ToString();
        return ZelqResult.Success;
    }
}

public class StoreItemAdFree : StoreItemBase;

/// <summary>Leads to the coins for videos.</summary>
public class StoreItemFreeCoin : StoreItemBase
{
    [Bound] internal CustomButton freeCoinBtn = null!;

    /// <summary>
    /// The base version isn't called, so btnBuy gets no handler in this row.
    /// </summary>
    protected override void OnStart() => freeCoinBtn.Clicked.Add(OnClickFreeCoin);

    public override ZelqResult SetData(string itemId, string zone, FinalOffer? finalOffer) => ZelqResult.Success;

    public void OnClickFreeCoin() => Scene.ShowPopup("FreeCoinsPopup", How.ICON_TOUCH);
}

/// <summary>Leads to the piggy bank.</summary>
public class StoreItemPiggyBank : StoreItemBase
{
    [Bound] internal CustomButton piggyBankBtn = null!;

    protected override void OnStart() => piggyBankBtn.Clicked.Add(OnClickPiggyBank);

    public override ZelqResult SetData(string itemId, string zone, FinalOffer? finalOffer) => ZelqResult.Success;

    public void OnClickPiggyBank() => Scene.ShowPopup(PiggyBankPopupHandler.PopupName, How.ICON_TOUCH);
}

/// <summary>The season pass is sold by a popup of its own. Its price changes when its sale begins and ends.</summary>
public class StoreItemPremiumPass : StoreItemBase, ITimerAddListener, ITimerEndListener
{
    public string TimerKey => SeasonPassManager.SaleTimerKey;

    public bool IsEventInvoked { get; set; }

    /// <summary>
    /// Paired with OnDisable, so that a timer's start or end reaches the row only while it is
    /// enabled.
    /// </summary>
    protected override void OnEnable() => LocalTimerManager.AddListenerIfNotAdded(this);

    protected override void OnDisable() => LocalTimerManager.RemoveListenerIfExists(this);

    public override ZelqResult SetData(string itemId, string zone, FinalOffer? finalOffer)
    {
        base.SetData(itemId, zone, finalOffer);
        // Must follow the base call, which writes the price of the passed offer on the button. The
        // season pass manager's own offer replaces it; if the manager has none, the base text
        // stays.
        ShowPrice();
        return ZelqResult.Success;
    }

    public void OnTimerAdded(Orbolo.Timer timer) => ShowPrice();

    public void OnTimerEnd(Orbolo.Timer? timer) => ShowPrice();

    void ShowPrice()
    {
        if (SeasonPassManager.Instance.Offer is { } offer)
            btnBuy.Live()?.UpdateText(offer.Price, needLocalize: false);
    }

    /// <summary>The purchase takes this row out of the store, which then has to hear of it.</summary>
    public override void OnClickBuy()
    {
        // Looked up before the popup opens, while the row still has its parents. The callback
        // receives the store as an argument and is static, so it works after the row is gone.
        var store = RectTf.GetComponentInParentRecursive<IPremiumPassBuyListener>();
        SeasonPassManager.Instance.CheckTimer();
        BuyPremiumPassPopup.Offer(new(nameof(StoreItemPremiumPass), output => OnPurchaseEnded(output, store)));
    }

    static void OnPurchaseEnded(PurchaseOutput? output, IPremiumPassBuyListener? store)
    {
        // A null output counts as a failure too.
        if (output is not { ok: true })
        {
            ZelqLogger.Log("상점에서 프리미엄패스 구매 실패");
            PurchaseHelper.ShowPurchaseFailPopup(output);
            return;
        }
        ZelqLogger.Log("상점에서 프리미엄패스 구매 성공");
        store?.OnBuyPremiumPass("");
    }
}

/// <summary>Shows the musicians of the holiday row during their season.</summary>
public class StoreHolidayTreasureDecoChanger : Component
{
    [Bound] internal GameObject musicDeco = null!;

    protected override void OnEnable()
    {
        // Outside the season the object keeps whatever state its template gave it.
        if (SeasonHelper.IsInPeriod(SeasonHelper.GetBeginEndDateTime(SeasonType.Music)))
            musicDeco.SetActive(true);
    }
}

/// <summary>Puts out the light behind the holiday row's treasure during the arcade season.</summary>
public class StoreItemHolidayController : Component
{
    [Bound(Optional = true)] internal GameObject? backLight;

    protected override void OnEnable()
    {
        if (SeasonHelper.IsInPeriod(SeasonHelper.GetBeginEndDateTime(SeasonType.Arcade)))
            backLight.Live()?.SetActive(false);
    }
}
