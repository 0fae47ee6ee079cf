/*
 * Runs the popup from opening to close. OnWillEnter takes a Param, creates the view for its
 * product inside stage, fills it and starts a logger; a tap on a buy button comes back through
 * OnClickBuy, and BuyAsync makes the purchase, hands out what goes with it and plays the gain. The
 * fields opening and currentBundle must be set before the rest can work, purchased is the result
 * that closing reports, and chanceInfoLogger is null once a purchase succeeds. OfferCloudSave is
 * static and can run on after the popup is gone.
 */
using static Orbolo.ModuleContextHelper;

namespace Orbolo;

/// <summary>Sells one bundle in the view of its kind. It stays open after a purchase, and closes with whether there was one.</summary>
public partial class BundlePopup : BasePopupHandler, IStoreItemListener
{
    public const string OutOfMovesFrom = "continuepopup_exposure";

    /// <param name="from">Where it was opened, for the logs.</param>
    /// <param name="difficulty">Of the level; the bundle of hard levels dresses for it.</param>
    public sealed class Param(FinalOffer offer, How how, string from, Common.DifficultyType difficulty)
    {
        public readonly FinalOffer offer = offer;
        public readonly How how = how;
        public readonly string from = from;
        public readonly Common.DifficultyType difficulty = difficulty;

        /// <summary>That come with it; -1 for none.</summary>
        public int extraMoves = -1;

        /// <summary>The opener lets the coins fly himself.</summary>
        public bool skipGainAnimation;

        /// <summary>Called in one step with the purchase, before its show.</summary>
        public Action? onBought;

        /// <summary>
        /// Sets Normal as the difficulty, since these openers pass moves instead. The hard level
        /// bundle would then be dressed as Hard, by the check in LoadCurrentBundlePopup.
        /// </summary>
        public Param(FinalOffer offer, How how, string from, int extraMoves) : this(offer, how, from, Common.DifficultyType.Normal) =>
            this.extraMoves = extraMoves;

        public string itemId => offer.Template.ProductId;
    }

    static bool willOfferCloudSave;

    [Bound] internal CoinStatusBarHandler coinBar = null!;

    /// <summary>Takes the view.</summary>
    [Bound] internal RectTransform stage = null!;

    Param opening = null!;
    StoreItemBundle currentBundle = null!;
    ChanceInfoLogger? chanceInfoLogger;
    string where = "", chanceWhere = "";
    bool purchased;

    public string ItemId => opening.itemId;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not Param given)
            return Refuse(ZelqResult.Success);

        opening = given;
        avatar = StoreInfo.HolidayBundleInfo.AvatarItemId;
        holiday = SeasonHelper.CurrentSeasonalDashData?.bundleData;
        ShopItemHelper.SetDidShowNow(ItemId);
        if (opening.how == How.EVENT_EXPOSURE)
        {
            OfferService.Instance.NotifyOfferShown(ItemId);
            ShopItemHelper.SetForceShowNow(ItemId);
        }
        // Must come before RefreshPopup and the ad context, as both use currentBundle. It fails
        // for a product without a view, and the popup then closes.
        if (LoadCurrentBundlePopup(opening.difficulty).HasError())
            return this.CloseUnseen();

        RefreshPopup();
        (where, chanceWhere) = OfferEffects.PlacesOf(opening.from, ItemId);
        chanceInfoLogger = new(chanceWhere, opening.how);
        currentBundle.SetAdChanceContext(chanceWhere, opening.how);
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        // Ends the log of a visit without a purchase; after a successful one the logger is null,
        // as EndPurchase has had the result.
        chanceInfoLogger?.EndProcessWith("");
        return base.OnWillLeave();
    }

    public override void OnClickClose() => OnClickCloseReturnBool(purchased);

    public override void OnClickOutside()
    {
        if (ItemId != megaSaleId)
            OnClickEscape();
    }

    public override void OnClickEscape()
    {
        if (CanEscape())
            OnClickClose();
    }

    public void OnClickBuy(FinalOffer offer, Transform? coinStartTf)
    {
        var clicked = offer.Template.ProductId;
        if (clicked != ItemId)
        {
            ZelqLogger.Log($"BundlePopup.OnclickBuy::clickedItemId={clicked}, realItemId={ItemId}");
            Scene.ShowPopup("AlertPopup", AlertPopupHandler.ALERT_TYPE.STORE);
        }
        else if (!purchased && AlertPopupHandler.CheckOnline())
            BuyAsync(offer).Forget();
    }

    /// <summary>
    /// A null makes the load fail, so a new product needs both a name here and a template
    /// registered under it.
    /// </summary>
    static string? ViewOf(string itemId) => itemId switch
    {
        weekendSaleId => "WeekendSaleBundlePopup",
        hardLevelBundleId => "HardLevelBundlePopup",
        seasonSaleId => SeasonHelper.IsSeasonBundlePolishedPopup ? "HolidayBundleNewPopup" : "HolidayBundlePopup",
        megaSaleId => nameof(MegaSaleBundlePopup),
        levelClearBundleId => "LevelClearBundlePopup",
        dontGiveUpBundleId => "DontGiveUpBundlePopup",
        _ => null,
    };

    ZelqResult LoadCurrentBundlePopup(Common.DifficultyType difficulty)
    {
        if (ViewOf(ItemId) is not { } name)
        {
            DebugWrapper.LogError("BundlePopup.LoadCurrentBundlePopup::invalid item id:" + ItemId);
            return ZelqResult.Failure;
        }
        // The C set of levels may have views of its own.
        var own = DataSetHelper.IsCSet && ItemId is not (seasonSaleId or levelClearBundleId) ? Templates.Get(name + "_C") : null;
        // With the C set on, the weekend bundle looks for WeekendSaleBundlePopup_C and falls back
        // to the plain name when there is no such template.
        currentBundle = (own ?? Templates.Get(name))!.Create<StoreItemBundle>(stage);
        if (ItemId != hardLevelBundleId)
            return ZelqResult.Success;

        // A difficulty not above Normal fails the check and is replaced by Hard, so the popup
        // still opens, in the Hard style.
        if (DebugWrapper.CheckAssert(
            difficulty > Common.DifficultyType.Normal,
            static () => "BundlePopup.LoadCurrentBundlePopup::difficulty type must be grater than Hard"))
            difficulty = Common.DifficultyType.Hard;
        // Inactive parts are included because the layout with the video is built switched off.
        foreach (var changer in currentBundle.AllInChildren<StyleChanger>(includeInactive: true))
            changer.Change(difficulty, null);
        return ZelqResult.Success;
    }

    ZelqResult RefreshPopup()
    {
        if (ItemId == dontGiveUpBundleId)
            currentBundle.SetExtraMovesForDontGiveUp(opening.extraMoves);
        currentBundle.SetData(ItemId, nameof(BundlePopup), opening.offer);
        if (ItemId == levelClearBundleId)
            SoundWrapper.Play("applause");
        return coinBar.Refresh();
    }

    [SkipExecTimeCheck]
    async Task BuyAsync(FinalOffer offer)
    {
        chanceInfoLogger?.ChanceClassfication(Classification.IAP, ItemId);
        var output = await PurchaseHelper.Purchase(offer, where, nameof(BundlePopup));
        chanceInfoLogger?.EndPurchase(output);
        // A null output counts as failure too. The popup stays open for another try, with a new
        // logger that marks it as a repeat.
        if (output is not { ok: true })
        {
            chanceInfoLogger = new(chanceWhere, opening.how, isRepeat: true);
            PurchaseHelper.ShowPurchaseFailPopup(output);
            return;
        }
        chanceInfoLogger = null;
        // Set before the steps below, so that closing during the animation still reports the
        // purchase. No await stands between here and the avatar's gain, so both are done before
        // the show starts.
        purchased = true;
        opening.onBought?.Invoke();
        var didGainAvatar = ItemId == seasonSaleId && GainSeasonalAvatar(avatar);
        currentBundle.SpendBuyButtons();
        if (ItemId is not (hardLevelBundleId or dontGiveUpBundleId) && MultiPlatformUtility.IsDataSyncSupported())
            OfferCloudSave().Forget();
        await AnimateGainAndClose(didGainAvatar);
    }

    /// <summary>Waits for the lobby, as another save would end a level. Of several bundles on the way there only one asks.</summary>
    [SkipExecTimeCheck]
    static async Task OfferCloudSave()
    {
        if (willOfferCloudSave)
            return;
        willOfferCloudSave = true;
        await Wait.Until(static () => Scene.IsInLevelScene && !Scene.IsChanging);
        // Lowered right after the wait: purchases made during it share one offer, and a later one
        // can ask again.
        willOfferCloudSave = false;

        if (TrovaneHelper.IsSocialLoggedIn)
            return;
        var userData = Root.Data.userdata;
        // The two flags allow two offers: the first sets the one for the first purchase, the next
        // sets the other, and a third time returns before queueing. A logged-in player uses up
        // neither.
        if (!userData.record.showDataSyncPopupAfterFirstPurchase)
            userData.record.showDataSyncPopupAfterFirstPurchase = true;
        else if (!userData.record.showDataSyncPopupAfterSecondPurchase)
            userData.record.showDataSyncPopupAfterSecondPurchase = true;
        else
            return;

        userData.SaveContext();
        Scene.QueuePopup("SaveYourProgressPopup");
    }

    [SkipExecTimeCheck]
    async Task AnimateGainAndClose(bool didGainAvatar)
    {
        // A gained avatar overrides skipGainAnimation: the coins fly here and the reward popup
        // follows.
        if (opening.skipGainAnimation && !didGainAvatar)
            return;

        using (new ScreenMultiLock(enableCurtain: false))
        {
            await Wait.Seconds(.1f, Alive);
            await coinBar.AnimateCoins(currentBundle.CoinStartTf, afterDelay: didGainAvatar ? 0 : 1000);
        }
        if (didGainAvatar)
            await Scene.ShowAsync(nameof(RewardChestNewPopup), AvatarRewardPopupParam());
    }

    /// <summary>
    /// Makes an empty stage; the view comes in OnWillEnter, when the product is known.
    /// </summary>
    [Template(nameof(BundlePopup))]
    static GameObject Build() => PopupFrame.BuildBare<BundlePopup>((popup, root) =>
    {
        popup.stage = root.Rect("Stage", 720, 1280);
        PopupFrame.ComeAndGo(popup, popup.stage);
        popup.coinBar = root.OfferCoins();
    });
}
