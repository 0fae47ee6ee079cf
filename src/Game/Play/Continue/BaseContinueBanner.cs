namespace Orbolo;

public enum ContinueBundleType { PREMIUMPASS = 0, WEEKENDSALE = 1, GOLDENCHALLENGE = 2, DONTGIVEUP = 3 }

/// <summary>A screen that goes on with the level when one of its banners has sold something.</summary>
public interface ContinueBannerBuyListener
{
    /// <summary>Something was sold that the screen will hear of when its show has ended.</summary>
    void NotePurchase();

    void OnBuyItem(string txId);
}

/// <summary>
/// A page of the strip below the continue popup: an advert for one bundle. One that sells by itself calls
/// <see cref="PrevPurchaseItem"/> first, and at the end <see cref="PostPurchasedItem"/> or, if the purchase earns the moves,
/// <see cref="AfterPurchased"/>.
/// </summary>
public class BaseContinueBanner : CustomUIBehaviour, IPointerDown
{
    public const float Width = 656, Height = 236;

    internal ContinueBundleType bundleType;
    [Bound(Optional = true)] internal Label? addMoveCountText, addMoveDescText;

    protected string levelInfo = "";
    protected int addMoves;
    protected FinalOffer? offer;

    public event Action<ContinueBundleType, FinalOffer?>? ClickBundleInfoCallback;
    public event Action<ContinueBundleType>? PrevPurchaseCallback;
    public event Action<ContinueBundleType, PurchaseOutput>? PostPurchasedCallback;
    public event Action? TouchCallback;

    public ContinueBundleType BundleType => bundleType;

    /// <summary>Runs for every banner, also for those that stay hidden.</summary>
    public virtual ZelqResult Init(string LevelInfo, int addMoveCount)
    {
        levelInfo = LevelInfo;
        addMoves = addMoveCount;
        if (addMoveCountText != null)
            addMoveCountText.Text = $"+{addMoveCount}";
        addMoveDescText.Live()?.Write("Free {0} moves", addMoveCount);
        return ZelqResult.Success;
    }

    public virtual ZelqResult Show() => SetShown(true);
    public virtual ZelqResult Hide() => SetShown(false);

    ZelqResult SetShown(bool isShown)
    {
        gameObject.SetActive(isShown);
        return ZelqResult.Success;
    }

    public virtual void OnPointerDown(PointerEvent e) => TouchCallback?.Invoke();

    public void ClickInfo() => ClickBundleInfoCallback?.Invoke(bundleType, offer);
    public void PrevPurchaseItem(ContinueBundleType type) => PrevPurchaseCallback?.Invoke(type);
    public void PostPurchasedItem(ContinueBundleType type, PurchaseOutput output) => PostPurchasedCallback?.Invoke(type, output);

    [SkipExecTimeCheck]
    public async Task<ZelqResult> BuyAsync(ShopItem item, string where)
    {
        var output = await PurchaseHelper.Purchase(offer!, where);
        if (output is { ok: true })
            return AfterPurchased(item, where, output);
        PurchaseHelper.ShowPurchaseFailPopup(output);
        return ZelqResult.Success;
    }

    public ZelqResult AfterPurchased(ShopItem item, string where, PurchaseOutput output)
    {
        var txId = Guid.NewGuid().ToString();
        LogHelper.SendCustomContinue(txId, TillowStatus.BUY, where, item.id, 1, levelInfo, isInst: false);
        transform.GetComponentInParentRecursive<ContinueBannerBuyListener>()?.OnBuyItem("");
        LogHelper.SendCustomContinue(txId, TillowStatus.EARN_IAP, "continue_1", item.id, 1, levelInfo, isInst: false);
        PostPurchasedItem(bundleType, output);
        return ZelqResult.Success;
    }

    /// <summary>What all banners have: a slab with a picture before rays, a title, and a plate for what is in the bundle.</summary>
    /// <param name="tone">Blue, purple, yellow or red.</param>
    public static (T Banner, Image Plate, CustomButton Buy) Begin<T>(ContinueBundleType type, Tone tone, string picture, string title)
        where T : BaseContinueBanner, new()
    {
        var banner = GameObject.Rect(typeof(T).Name).rect.Sized(Width, Height).Add<T>();
        banner.bundleType = type;
        banner.Box("slab_" + tone.Picture(), Width, Height);
        banner.Rays(236, Pal.White with { A = .7f }).At(-212, 2);
        banner.Icon(picture, 186).At(-212, 4);
        banner.Label(title, new(38, Pal.White, Outline: tone), 320).Aligned(TextAlign.Left).At(68, 76);
        return (banner, banner.Card(240, 134).At(22, -28), banner.Button("", Tone.Yellow, 160).Named("Buy").At(232, -48));
    }

    /// <summary>For the plate of a bundle that comes with the moves.</summary>
    public void BuildMoves(Image plate)
    {
        addMoveCountText = plate.MovesOrb(76, "");
        addMoveCountText.transform.Parent!.At(0, 22);
        addMoveDescText = plate.Label("", new(26, Pal.Ink), 220).At(0, -36);
    }
}
