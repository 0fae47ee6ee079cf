/*
 * Picks and opens the lobby's offers, the piggy bank, the lucky box and the community popup. Lucky
 * Draw is tried before the other offers, which come from one lazy sequence shared by the newer
 * step and the older method. The newer step only reads the daily marks while it chooses, and
 * writes one when the popup appears. The older method writes the mark while it chooses, before
 * anything opens.
 */
namespace Orbolo;

// The openers of offers, the piggy bank, the lucky box, the community and free coins.
public partial class LevelSceneHandler
{
    const string ThreeChoicesDealId = "3ChoicesDeal", FreeCoinShownKey = "DID_SHOW_FREE_COIN_POPUP";
    const int MostFreeCoinVideosBeforeOffer = 4;

    /// <summary>The popup of an offer.</summary>
    sealed record OfferPopup(string ProductId, string Name, object Param, bool IsPackage);

    /// <summary>One popup at most: Lucky Draw, or the first offer that wasn't shown today.</summary>
    [NonTryCatchable]
    static async Task<PopupResult> ShowProductOfferAsync(Action? onShown)
    {
        var luckyDraw = LuckyDrawManager.Instance;
        if (IsProductLuckyDrawDue(luckyDraw))
        {
            var drawn = await LuckyDrawPopup.TryQueueWithOutcomeAsync(
                How.EVENT_EXPOSURE, ProductExposureWhere, () => MarkProductOfferShown(LuckyDrawProductId, onShown));
            // A value ends the step, whatever the outcome. Without one Lucky Draw had nothing to
            // open, and the offers get their turn.
            if (drawn.HasValue)
                return drawn.Value;
        }
        // The sequence is lazy and the search stops at the first match, so no popup parameters are
        // built for the offers behind it.
        if (OfferPopups(luckyDraw).FirstOrDefault(popup => !HasShownProductOfferToday(popup.ProductId)) is not { } offer)
            return ProductNotShown;
        var result = await QueueIf(true, offer.Name, offer.Param, () => MarkProductOfferShown(offer.ProductId, onShown));
        // The bundle banners are redrawn however the popup ended, not only after a purchase.
        if (offer.IsPackage)
            CurrentOverlay.Live()?.RedrawBundleBanners();
        return result;
    }

    /// <summary>
    /// A null list from the service becomes an empty one, so that callers can loop without a check.
    /// </summary>
    [NonTryCatchable]
    static List<FinalOffer> LobbyOffers() => OfferService.Instance.GetOffers(DisplayMethodType.Popup, TriggerType.OnEnterLobby) ?? [];

    /// <summary>The offers of the lobby that can be shown, in the service's order.</summary>
    [NonTryCatchable]
    static IEnumerable<OfferPopup> OfferPopups(LuckyDrawManager luckyDraw)
    {
        foreach (var offer in LobbyOffers())
        {
            var id = offer.Template.ProductId;
            // An offer that isn't a package brings its own bundle, and is left out while a
            // season's bundle is blocked. A package is looked up by the fixed deal id instead, but
            // keeps the offer's own id for the daily mark. If no valid deal is found, it is
            // skipped with a warning and the search goes on.
            if (offer.Template.BundleType != BundleType.Package)
            {
                var bundle = new BundlePopup.Param(offer, How.EVENT_EXPOSURE, ProductExposureWhere, Common.DifficultyType.Normal);
                if (!IsProductSeasonBundleBlocked(id, luckyDraw))
                    yield return new(id, nameof(BundlePopup), bundle, IsPackage: false);
            }
            else if (OfferService.Instance.GetFinalPackageBundle(ThreeChoicesDealId, checkValidity: true) is { } deal)
                yield return new(
                    id, nameof(ThreeChoicesDealPopup),
                    new ThreeChoicesDealPopup.Param(deal, How.EVENT_EXPOSURE, ProductExposureWhere), true);
            else
                ZelqLogger.LogWarning($"[LevelSceneHandler] 'threeChoicesDealId'({ThreeChoicesDealId}) 패키지 오퍼를 찾을 수 없습니다.");
        }
    }

    [NonTryCatchable]
    async Task<PopupResult> ShowProductPiggyBankAsync(Func<bool> isDue, Action? onShown)
    {
        // The caller's check runs now, not when the row was planned, so a bank that is no longer
        // due stays shut.
        if (!isDue())
            return ProductNotShown;
        var result = await QueueIf(true, "PiggyBankPopup", How.EVENT_EXPOSURE, onShown);
        overlayHandler.Live()?.CheckShowBannersCount();
        return result;
    }

    /// <summary>
    /// The first and the daily showing differ in their check and parameter, but write the same
    /// mark, at the moment the popup appears.
    /// </summary>
    [NonTryCatchable]
    static Task<PopupResult> ShowProductLuckyBoxAsync(bool isFirst, Action? onShown) => QueueIf(
        isFirst ? IsProductLuckyBoxFirstDue() : IsProductLuckyBoxDailyDue(),
        nameof(LuckyBoxPopup), new LuckyBoxPopup.Param(How.START_EXPOSURE, isFirst), Marking(MarkLuckyBoxShown, onShown));

    static void MarkLuckyBoxShown() => PlayerPrefsHelper.SetDidNow(ProductLuckyBoxShownKey, true);

    [NonTryCatchable]
    static Task<PopupResult> ShowProductSnsAsync(Action? onShown) =>
        SNSOpenHelper.IsCanShow() ? Scene.ShowWithOutcomeAsync(SNSOpenHelper.PopupName, null, onShown) : Task.FromResult(ProductNotShown);

    // The older popup methods.

    [SkipExecTimeCheck]
    public async Task<bool> ShowOfferPopup(bool isFirst)
    {
        // The first lobby entry of a day shows no offer here.
        if (ForcePopupManager.LevelSceneEnterCountToday < 2)
            return false;
        var luckyDraw = LuckyDrawManager.Instance;
        // The order matters: the mark is tried only while Lucky Draw is open, and the popup only
        // if the mark was still free.
        if (IsLuckyDrawOpen(luckyDraw) && ForcePopupManager.TryMarkOfferPopupAsShownToday(LuckyDrawProductId)
            && await LuckyDrawPopup.TryQueueAsync(How.EVENT_EXPOSURE, ProductExposureWhere))
            return false;
        // The search itself writes the mark. If A was shown today and B and C weren't, A is
        // refused, B is marked and chosen, and C is never asked, so it stays free for a later
        // entry.
        if (OfferPopups(luckyDraw).FirstOrDefault(popup =>
            ForcePopupManager.TryMarkOfferPopupAsShownToday(popup.ProductId)) is not { } offer)
            return false;
        await Scene.QueueAsync(offer.Name, offer.Param);
        if (offer.IsPackage)
            CurrentOverlay.Live()?.RedrawBundleBanners();
        return false;
    }
}
