/*
 * Builds the game objects of the store's rows, one method for each template name. The small rows
 * go through Small, which lays out card, picture and label and then lets a callback fill the row's
 * own fields. The bundle rows go through Large, which makes a StoreItemBundle with its treasure,
 * contents, title and button, and some of them end in WithValue for the value seal. The template
 * names are the strings that StoreList.ResolvePoolName returns, so a name must change in both
 * places. Prices and offers are not set here: StorePopupHandler.TakeCell hands them over with
 * SetData.
 */
namespace Popup.StorePopup;

/// <summary>The rows of the store: slabs for bundles, cards for everything else.</summary>
static class StoreRowTemplates
{
    /// <summary>
    /// StoreRow.Size reports these same sizes to the list, so a row and its cell keep the same
    /// height only while both read them from here. LargeSize.X is also the width of the list's
    /// content.
    /// </summary>
    internal static readonly Vector2 SmallSize = new(652.5f, 101.25f), LargeSize = new(654, 311);

    /// <summary>
    /// The centre line shared by treasure, twinkles, halo and coin count, which keeps them above
    /// one another when it is changed.
    /// </summary>
    const float TreasureX = -170;

    /// <summary>
    /// The label starts blank and is kept as coinText, and the picture as coinImage, because both
    /// differ from one coin row to the next. The other small rows have a fixed text and ignore the
    /// two arguments.
    /// </summary>
    [Template(nameof(StoreItemCoin))]
    static GameObject Coin() => Small<StoreItemCoin>("store_coins_1", "", (row, picture, text) =>
    {
        row.coinImage = picture;
        row.coinText = text;
        row.btnBuy = RowButton(row);
    });

    [Template(nameof(StoreItemAdFree))]
    static GameObject AdFree() => Small<StoreItemAdFree>("store_no_ads", "No Ads", (row, _, _) => row.btnBuy = RowButton(row));

    [Template(nameof(StoreItemFreeCoin))]
    static GameObject FreeCoin() => Small<StoreItemFreeCoin>("store_free_gift", "Free Coins", (row, _, _) =>
    {
        // Same size and place as RowButton gives in a small row, so that the buttons line up down
        // the list.
        row.freeCoinBtn = row.VideoButton(192, 70).At(214, 2);
        row.freeCoinBtn.RedDotFor<StoreFreeCoinBannerBadgeInitializer>();
    });

    [Template(nameof(StoreItemPiggyBank))]
    static GameObject PiggyBank() => Small<StoreItemPiggyBank>("btn_piggybank2", "Piggy Bank", (row, _, _) =>
        row.piggyBankBtn = row.Button("Open", Tone.Blue, 192, 70).At(214, 2));

    [Template("PremiumPassStore")]
    static GameObject PremiumPass()
    {
        var row = Root<StoreItemPremiumPass>(LargeSize);
        row.Picture("img_storebg_purple");
        // What bobs has a holder: it remembers its local place, and the list moves a row's pivot.
        row.Rect("Treasure").At(TreasureX, 44).Icon("icon_key_premiumpass_l", 164).Bobbing();
        row.Twinkles(220, 150).At(TreasureX, 44);
        var well = Well(row);
        // The offset of 2 centres five prizes: places 0 to 4 stand at -128, -64, 0, 64 and 128.
        // With another number of prizes the line would stand off centre.
        foreach (var (place, prize) in SeasonPassLook.BestPrizes.Index())
            well.Icon(prize, 58).At((place - 2) * 64, 38);
        well.Label("Unlock every premium reward of this season!", TextLook.Body with { Size = 24 }, 316, lines: 2).At(0, -36);
        Title(row, "Premium Pass", 400);
        row.btnBuy = RowButton(row, y: -102);
        return row.gameObject;
    }

    [Template(nameof(StoreItemBundle))]
    static GameObject Bundle() => Large("purple", "icon_popbundle", hasTimer: false).gameObject;

    [Template("StoreItemBestValue")]
    static GameObject BestValue() => WithValue(Large("orange", "bundle_best", hasTimer: false));

    [Template("StoreItemDailySale")]
    static GameObject DailySale() => WithValue(Large("blue", "bundle_daily"));

    [Template("StoreItemWeeklySale")]
    static GameObject WeeklySale() => WithValue(Large("teal", "bundle_weekly"));

    [Template("StoreItemWeekendSale")]
    static GameObject WeekendSale() => WithValue(Large("red", "bundle_weekend"));

    /// <summary>
    /// Does not pass through WithValue, so like the plain bundle it has no value seal, only the
    /// badge made by Large.
    /// </summary>
    [Template("StoreItemMegaSale")]
    static GameObject MegaSale()
    {
        var row = Large("red", "bundle_megasale");
        // Its seal is larger than the others, and the list would cut it.
        row.badgeRoot!.rect.At(-290, 88);
        return row.gameObject;
    }

    [Template("StoreItemBountyTrio")]
    static GameObject BountyTrio() => WithValue(Large("blue", "bundle_trio"));

    [Template("StoreItemHoliday")]
    static GameObject Holiday()
    {
        var row = Large("navy", "bundle_holiday");
        var light = row.Halo(280, Pal.White with { A = .6f }).At(TreasureX, 50);
        // Later siblings are drawn over earlier ones. The halo is made last and would cover the
        // treasure; at the index of the treasure's holder it is drawn behind the treasure but
        // still over the background. The holder is the picture's parent, see Large.
        light.transform.SiblingIndex = row.treasureImage!.transform.Parent!.SiblingIndex;
        row.Add<StoreItemHolidayController>().backLight = light.gameObject;
        // The headphones are built switched off, and the component gets a reference to them.
        row.Add<StoreHolidayTreasureDecoChanger>().musicDeco = row.Rect("Music").At(-280, 0)
            .Icon("icon_headphones", 64).Bobbing().Off().gameObject;
        return WithValue(row);
    }

    /// <summary>
    /// The callback runs last, when card, picture and label exist, so a button made in it is drawn
    /// above them. It must set the fields that the row type needs, since this method knows only the
    /// base type.
    /// </summary>
    static GameObject Small<T>(string picture, string text, Action<T, Image, Label> fill) where T : StoreItemBase, new()
    {
        var row = Root<T>(SmallSize);
        // The card takes no touches, so they go to whatever lies behind it.
        row.Card(654, 92).IsRaycastTarget = false;
        row.Picture("store_row_light").At(-254, 2.5f);
        var label = row.Label(text, TextLook.Heading with { Size = 38 }, 270).At(-26, 2).Aligned(TextAlign.Left);
        fill(row, row.Picture(picture).At(-256, 3), label);
        return row.gameObject;
    }

    /// <summary>
    /// The caller picks the background by the end of its name. Without a timer, timerHolder stays
    /// unset and the title gets the room: from -302 it then reaches to 98, just short of the buy
    /// button, whose left edge is at 118. With a timer it ends at -62.
    /// </summary>
    static StoreItemBundle Large(string colour, string treasure, bool hasTimer = true)
    {
        var row = Root<StoreItemBundle>(LargeSize);
        row.bg = row.Picture("img_storebg_" + colour);
        const float drop = StoreItemBundle.HolidayTreasureDrop;
        // The two offsets cancel out: the picture stands 54 above the row's centre whatever the
        // drop is, while its holder stands higher by the drop. Change both or neither.
        row.treasureImage = row.Rect("Treasure").At(TreasureX, 54 + drop).Picture(treasure).At(0, -drop);
        row.Twinkles(180, 120, perSecond: .7f).At(TreasureX, 60);
        Items(row);
        row.storeItemTitleText = Title(row, "", hasTimer ? 240 : 400);
        if (hasTimer)
            row.timerHolder = row.TimerPill().At(24, -102);
        row.btnBuy = RowButton(row, y: -102);

        var badge = row.Seal("", "img_badge_red").At(-296, 112).Off();
        row.badgeRoot = badge.gameObject;
        // The badge has just been switched off, so a search without includeInactive would not find
        // its image and label.
        row.badgeImage = badge.GetInChildren<Image>(includeInactive: true);
        row.badgeText = badge.GetInChildren<Label>(includeInactive: true);
        return row;
    }

    /// <summary>
    /// Fills the coin count and the three booster holders of a bundle, and joins them to the layout
    /// handler. The row's holder fields are set here, so Large must call this for each bundle.
    /// </summary>
    static void Items(StoreItemBundle row)
    {
        var items = row.Rect("Contents").Fill();
        row.itemCountsHolder = items.Add<ItemCountsHolder>();
        var coins = items.Rect("Coins").At(TreasureX, -32);
        var icon = coins.Rect("Icon").At(-84, -14).Icon("coin", 80);
        row.coinLayout = coins.AsCoinCount(coins.CoinNumber(44, 150).At(12, 0), icon);

        var shelf = Well(items).Shelf(340, 174, spacing: 0);
        var layout = row.Add<StoreItemBundleLayoutHandler>();
        layout.storeItemBundle = row;
        // Each call puts a holder on the shelf and adds its grid to layout.itemHolders, so the
        // order of these three calls is the order in both.
        row.playerboosterLayout = Holder("playboosterbg", OfferKit.PlayBoosters);
        row.readyboosterLayout = Holder("readyboosterbg", OfferKit.ReadyBoosters);
        row.readyinfinityboosterLayout = Holder(StoreItemBundleLayoutHandler.EndlessHolderName, OfferKit.EndlessBoosters);

        GameObject Holder(string name, ItemCountHandler.Type[] kinds)
        {
            var holder = shelf.Rect(name).Share();
            var grid = holder.ItemGrid(56, kinds);
            layout.itemHolders.Add(grid.GrowingIn(grid.Add<FitsParent>(), largest: 1.45f));
            return holder.gameObject;
        }
    }

    /// <summary>
    /// Returns the finished object and not the row, so it has to be the last step of a template.
    /// </summary>
    static GameObject WithValue(StoreItemBundle row)
    {
        row.valueBadges = [row.ValueSeal(OfferValueBadge.Kind.Efficiency).At(-296, 106).Scaled(.86f)];
        return row.gameObject;
    }

    /// <summary>
    /// The object is named after the component's type, so all bundle templates build one with the
    /// same name, whatever the template is called.
    /// </summary>
    static T Root<T>(Vector2 size) where T : Component, new() => GameObject.Rect(typeof(T).Name).rect.Sized(size.X, size.Y).Add<T>();

    static Image Well(Component row) => row.Box("well_white", 350, 174).At(133, 44);

    /// <summary>
    /// The place follows from the width so that the left edge stays at -302: a width of 240 is
    /// centred at -182, one of 400 at -102.
    /// </summary>
    static Label Title(Component row, string text, float width) =>
        row.Label(text, new(38, Pal.White), width).InkOutlined().At(width / 2 - 302, -101).Aligned(TextAlign.Left);

    /// <summary>
    /// The default height suits the small rows; the large ones pass -102 to bring the button down
    /// beside the title. The caption is blank here.
    /// </summary>
    static CustomButton RowButton(Component row, float y = 2) => row.Button("", Tone.Green, 192, 70).At(214, y).Named("Buy");
}
