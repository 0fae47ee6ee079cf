namespace Popup.StorePopup;

/// <summary>A screen that buys what its rows offer.</summary>
public interface IStoreItemListener
{
    /// <param name="coinStartTf">Where bought coins fly from.</param>
    void OnClickBuy(FinalOffer offer, Transform? coinStartTf);
}

/// <summary>Shows one offer. It buys nothing itself: a tap goes to the screen around it.</summary>
public class StoreItemBase : CustomUIBehaviour
{
    public const string StoreZone = "StorePopup";

    [Bound(Optional = true)] internal CustomButton? btnBuy;

    protected string priceString = "";

    /// <summary>The offer's product id.</summary>
    public string? ItemId { get; private set; }

    public FinalOffer? FinalOffer { get; private set; }

    public virtual Transform? CoinStartTf => btnBuy.Live()?.transform;

    /// <summary>An offer with a banner of its own is shown by the store, and sold by its popup.</summary>
    public static bool OpensPopupInStore(FinalOffer? offer) =>
        offer?.Template is { ProductId: not ModuleContextHelper.weekendSaleId, DisplayMethods: { } methods }
        && methods.Contains(DisplayMethodType.Icon) && methods.Contains(DisplayMethodType.StoreItem);

    protected override void OnStart() => btnBuy.Live()?.Clicked.Add(OnClickBuy);

    /// <param name="zone">The screen that it stands on.</param>
    public virtual ZelqResult SetData(string itemId, string zone, FinalOffer? finalOffer)
    {
        ItemId = finalOffer?.Template.ProductId ?? itemId;
        if (finalOffer is null)
            DebugWrapper.LogError("finalOffer 를 넘겨주세요");
        else
        {
            FinalOffer = finalOffer;
            priceString = finalOffer.Price;
        }

        var opens = zone == StoreZone && OpensPopupInStore(finalOffer);
        btnBuy.Live()?.UpdateText(opens ? "Open" : priceString, needLocalize: opens);
        return ZelqResult.Success;
    }

    public virtual void OnClickBuy()
    {
        if (FinalOffer is not null)
            transform.GetComponentInParentRecursive<IStoreItemListener>()?.OnClickBuy(FinalOffer, CoinStartTf);
    }
}
