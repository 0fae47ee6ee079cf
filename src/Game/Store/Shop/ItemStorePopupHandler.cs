/*
 * A popup that sells one kind of booster from a fixed table. OnWillEnter finds the booster by its
 * id, fills the labels and starts to listen to the wallet, so that the coin bar follows the
 * balance. OnClickItem either opens the coin store, when coins are short, or exchanges coins for
 * boosters and closes. The booster field ties the two together: it is set on entering, emptied by
 * the purchase, and a click without it does nothing.
 */
namespace Orbolo;

/// <summary>Sells three of a booster for coins. Its parameter is the booster's id; it closes with true after a purchase.</summary>
public class ItemStorePopupHandler : BasePopupHandler, IPathProvider
{
    public const string PopupName = "ItemStorePopup";

    const int Amount = 3;

    /// <param name="IsInPlay">It is used during a level, not chosen before it.</param>
    sealed record Booster(string Id, string Name, string Description, int Price, bool IsInPlay)
    {
        /// <summary>
        /// The name of the place, as it is given to the exchange log and to the coin store.
        /// </summary>
        public string Where => IsInPlay ? nameof(Common.TILLOW_WHERE.playscene) : nameof(Common.TILLOW_WHERE.ready);
    }

    /// <summary>
    /// An id that is not listed here cannot be sold, as OnWillEnter refuses it. The id also goes to
    /// the wallet and to the picture lookup, so it must be the item's real id.
    /// </summary>
    static readonly Booster[] boosters =
    [
        new("fire", "Bomb", "Removes everything in a radius of 2!", 300, IsInPlay: true),
        new("rainbow", "Rainbow", "Can be matched with any bubbles!", 300, IsInPlay: true),
        new("lightning", "Lightning", "Removes a row of everything!", 600, IsInPlay: true),
        new("beam", "Beam Shot", "Removes everything in its way!", 600, IsInPlay: true),
        new("tripleswap", "Triple Swap", "Place 3 bubbles at launcher!", 100, IsInPlay: false),
        new("magicbomb", "Magic Bomb", "Remove nearby bubbles on crush!", 200, IsInPlay: false),
        new("waterballoon", "Water Balloon", "Convert nearby bubbles to same color on crush!", 200, IsInPlay: false),
    ];

    [Bound] internal Label itemName = null!, text = null!, amount = null!;
    [Bound] internal CoinStatusBarHandler coinBar = null!;
    [Bound] internal Image icon = null!;
    [Bound] internal CustomButton btnBuy = null!;

    /// <summary>Null once it is bought.</summary>
    Booster? booster;

    static int Coins => Wallet.GetItemCount(Common.ITEM_COIN);

    public string GetPath() => PopupName;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // A parameter that is null or no string becomes null here, matches no entry and is refused
        // like an unknown id. The wallet is not listened to in that case.
        booster = Array.Find(boosters, known => known.Id == param as string);
        if (booster is null)
            return Refuse(ZelqResult.Success);

        coinBar.SetCountText(Coins);
        amount.Text = $"x{Amount}";
        itemName.Write(booster.Name);
        text.Write(booster.Description);
        StoreItemBundle.Show(icon, RewardDrawer.GetLargeRewardSpriteName(booster.Id));
        // The word is translated here already, and the finished caption with coin sprite and price
        // is no key, hence no second lookup.
        btnBuy.UpdateText($"{LocalizationHelper.GetString("Buy")}<size=100%><sprite=0></size>{booster.Price}", needLocalize: false);
        Wallet.itemChangedCallback += OnChangedItem;
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        Wallet.itemChangedCallback -= OnChangedItem;
        return base.OnWillLeave();
    }

    protected override void OnDestroy()
    {
        // Covers a popup destroyed without having left. Removing a handler that is no longer
        // attached does nothing, so doing it twice is harmless.
        Wallet.itemChangedCallback -= OnChangedItem;
        base.OnDestroy();
    }

    /// <summary>
    /// Runs for a change of any item and reads the coin balance anew, so the arguments are not
    /// needed.
    /// </summary>
    void OnChangedItem(InventoryItem item, int count) => coinBar.SetCountText(Coins);

    void OnClickItem()
    {
        // The pattern does not match null, so a click after the purchase ends here.
        if (booster is not var (id, _, _, price, isInPlay))
            return;

        if (Coins < price)
        {
            // Hands over the whole price, not the missing part: with 250 coins and a price of 600
            // it passes 600. The booster is kept, so the player can press again once he has the
            // coins.
            coinBar.OpenStore(PopupName + "/BtnBuy", booster.Where, price);
            return;
        }
        // Both changes come before Save, so that goods and payment are stored together.
        Wallet.Gain(id, Amount, "iap");
        Wallet.Use(Common.ITEM_COIN, price);
        Wallet.Save();
        TillowLogger.ExchangeLog(booster.Where, Common.ITEM_COIN, price, id, Amount);
        WinStreakLogger.RecordItemGain(id, Amount);
        // Only coins spent during a level count for these two events: a Beam Shot reports 600, a
        // Triple Swap nothing.
        if (isInPlay)
        {
            ToTheMoonManager.Instance.UpdateToTheMoonDataContinue(price);
            CarnivalMidwayManager.Instance.UpdateUsedCoin(price);
        }
        // Emptied before closing, so that another click on the way out buys nothing.
        booster = null;
        Scene.CloseImmediate(true);
    }

    [Template(PopupName)]
    static GameObject Build() => PopupFrame.Build<ItemStorePopupHandler>("", new(600, 700), (popup, body) =>
    {
        popup.itemName = body.FrameTitle().titleText;
        var window = body.SceneWindow("scene_summit", 540, 300).FromTop(0, 214);
        popup.icon = window.Hero("icon_bomb_l", 190, KeyColour.Honey.Light);
        popup.amount = window.Label("", TextLook.Hero with { Size = 64 }, 120).At(136, -76);
        popup.text = body.Label("", TextLook.Heading, 500, lines: 2).At(0, -90);
        popup.btnBuy = body.MainButton("").At(0, 104, ChildAlign.LowerCentre).Named("Buy").OnClick(popup.OnClickItem);
        popup.coinBar = body.Parent!.Parent!.CoinBar().OverPageCoins();
        // The count is written by OnWillEnter and OnChangedItem instead.
        popup.coinBar.refreshOnEnable = false;
    }, Tone.Blue);
}
