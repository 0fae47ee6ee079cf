/*
 * Fills the Product lane and holds the tests that keep its popups from coming up too often.
 * AddProductRows lets the season pass builders go first, gives two unlock rows new tests, drops
 * three legacy rows and puts five rows where the single offer row stood. Limits of once a day rest
 * on marks in the player's preferences, one for each offered product and one shared by both lucky
 * box rows.
 */
namespace Orbolo;

// The rows of the last lane: things to buy or to follow.
public partial class LevelSceneHandler
{
    /// <summary>
    /// These ids also end the keys of the daily marks, so a changed id no longer finds the mark set
    /// earlier that day.
    /// </summary>
    const string LuckyDrawProductId = "luckyDraw", SeasonSaleProductId = "seasonSale";

    static readonly string[] ProductLegacyKeys = ["ShowSeasonPassSalePopup", "ShowCommunityPopup", "ShowLuckyBoxPopup@queue"];

    [NonTryCatchable]
    void AddProductRows(List<PopupRegistration> registry)
    {
        AddPassUnclaimedRows(registry);
        ReplacePassLegacyRows(registry);
        ReplaceProductUnlockRows(registry);
        RemoveRows(registry, ProductLegacyKeys);
        // The five take the old row's place in the order given here. The offer's test is always
        // true, which leaves it to ShowProductOfferAsync whether anything appears. The lucky box
        // has a lowest ordinal of 4, whereas the SNS row wants exactly 3 and isn't ready at 2 or
        // 4.
        ReplaceRowWith(registry, "ShowOfferPopup",
            Row(ProductOfferKey, PopupKind.Product, static () => true, ShowProductOfferAsync),
            CreatePassSaleRow(),
            Row(ProductPiggyBankFirstFullKey, PopupKind.Product, PiggyBankManager.IsFirstFullTime,
                onShown => ShowProductPiggyBankAsync(PiggyBankManager.IsFirstFullTime, onShown)),
            Row(ProductLuckyBoxDailyKey, new LaneRule(PopupKind.Product, ProductLuckyBoxMinOrdinal), IsProductLuckyBoxDailyDue,
                static onShown => ShowProductLuckyBoxAsync(isFirst: false, onShown)),
            Row(ProductSnsKey, PopupKind.Product,
                static context => PopupEvaluation.ReadyIf(context.Ordinal == ProductSnsOrdinal && SNSOpenHelper.IsCanShow()),
                ShowProductSnsAsync));
    }

    [NonTryCatchable]
    void ReplaceProductUnlockRows(List<PopupRegistration> registry)
    {
        // Rebuild changes only the test and the step, so both unlock rows keep their keys, places
        // and rules.
        Rebuild(registry, "ShowPiggyBankPopupUnLockLevel", PiggyBankManager.IsFirstUnlockTime,
            onShown => ShowProductPiggyBankAsync(PiggyBankManager.IsFirstUnlockTime, onShown));
        Rebuild(
            registry, "ShowLuckyBoxPopup@first", IsProductLuckyBoxFirstDue,
            static onShown => ShowProductLuckyBoxAsync(isFirst: true, onShown));
    }

    /// <summary>
    /// The pattern also fails on null, so a missing manager counts as closed.
    /// </summary>
    static bool IsLuckyDrawOpen(LuckyDrawManager luckyDraw) => luckyDraw is { IsAvailable: true, IsClaimOnly: false, IsComplete: false };

    static bool IsProductLuckyDrawDue(LuckyDrawManager luckyDraw) =>
        IsLuckyDrawOpen(luckyDraw) && !HasShownProductOfferToday(LuckyDrawProductId);

    static bool HasShownProductOfferToday(string productId) => PlayerPrefsHelper.GetDidToday(ProductOfferShownKeyPrefix + productId);

    /// <summary>The season's bundle needs its season, and gives way to Lucky Draw.</summary>
    static bool IsProductSeasonBundleBlocked(string productId, LuckyDrawManager luckyDraw) =>
        productId == SeasonSaleProductId && (!SeasonHelper.IsValidateCurSeason(SeasonHelper.CurrentSeason) || luckyDraw.IsSeasonPeriod);

    static void MarkProductOfferShown(string productId, Action? onShown)
    {
        // The mark is set before the callback runs, so a failing callback can't bring the same
        // offer up again that day.
        ForcePopupManager.TryMarkOfferPopupAsShownToday(productId);
        onShown?.Invoke();
    }

    static bool IsProductLuckyBoxDailyDue() =>
        !PlayerPrefsHelper.GetDidToday(ProductLuckyBoxShownKey) && LuckyBoxManager.Instance.IsAvailable;

    /// <summary>
    /// Reads the same mark as the daily test: once it is set for today, neither lucky box row is
    /// due.
    /// </summary>
    static bool IsProductLuckyBoxFirstDue() =>
        !PlayerPrefsHelper.GetDidToday(ProductLuckyBoxShownKey) && LuckyBoxManager.Instance.IsOpenPopupTime;
}
