/*
 * Holds the scene references of the lobby overlay and keeps it current while it is enabled.
 * Enabling it subscribes to the shop, the wallet and several event managers, and disabling it
 * removes the same handlers. Shop, pass and draw events lead to a redraw of the banners concerned,
 * while a wallet change goes to the coin bars or to the ticket icon on the play button. The
 * handlers take little from the event itself: they are a signal to read the state again.
 */
using Orbolo.UserSurvey;

namespace Orbolo;

/// <summary>
/// What lies over the map: the top bar, the play button and two columns of banners. Each banner decides by itself whether it shows;
/// the overlay asks them to, puts them in order and gives way while the map moves.
/// </summary>
public partial class LevelSceneOverlayHandler : CustomUIBehaviour
{
    [Bound] internal RectTransform leftBannerTf = null!, rightBannerTf = null!, sideRootTf = null!;
    [Bound] internal List<GameObject> leftBannerList = null!, rightBannerList = null!;
    [Bound] internal RectTransform topLeftRt = null!, upInfoTr = null!, settingButtonTf = null!, dictionaryButtonTf = null!;
    [Bound] internal RectTransform playButton = null!, bottomShadow = null!, bottomTabUI = null!;
    [Bound] internal GameObject settingButton = null!, dictionaryButton = null!;
    [Bound] internal CoinStatusBarHandler coin = null!;
    [Bound] internal ProfileBanner profileBanner = null!;
    [Bound] internal PlayerPlate playerPlate = null!;

    [Bound] internal ToTheMoonBanner toTheMoonBanner = null!;
    [Bound] internal LuckyBoxBanner luckyBoxBanner = null!;
    [Bound] internal SeasonalDashBanner seasonalDashBanner = null!;
    [Bound] internal GemDigBanner gemDigBanner = null!;
    [Bound] internal TidyMartBanner tidyMartBanner = null!;
    [Bound] internal MergeBanner mergeBanner = null!;
    [Bound] internal WipeUpBanner wipeUpBanner = null!;
    [Bound] internal LeagueBanner leagueBanner = null!;
    [Bound] internal DailyQuestBanner dailyQuestBanner = null!;
    [Bound] internal CoinDashBanner coinDashBanner = null!;
    [Bound] internal ShowdownLiveBanner showdownLiveBanner = null!;
    [Bound] internal BlastMineBanner blastMineBanner = null!;
    [Bound] internal AncientPulseBanner ancientPulseBanner = null!;
    [Bound] internal MoonlitHarvestBanner moonlitHarvestBanner = null!;
    [Bound] internal CarnivalMidwayBanner carnivalMidwayBanner = null!;
    [Bound] internal PiggyBankIcon piggyBankBanner = null!;
    [Bound] internal BundlePairDrawerBanner seasonWeekendGroup = null!, levelClearThreeChoiceGroup = null!, goldenPiggyGroup = null!;
    [Bound] internal SeasonPassBanner seasonPassBanner = null!;
    [Bound] internal BandChestBanner bandChestBanner = null!;
    [Bound] internal TeamBattleBanner teamBattleBanner = null!;
    [Bound] internal VantrelRaceSceneBanner vantrelRaceBanner = null!;
    [Bound] internal StarRaceSceneBanner starRaceBanner = null!;
    [Bound] internal UserSurveyBanner userSurveyBanner = null!;
    [Bound] internal SeasonalRushBanner seasonalRushBanner = null!;
    [Bound] internal CollectEventBanner collectEventBanner = null!;

    /// <summary>Those that their events have named.</summary>
    internal readonly List<BaseOverlayPack> eventBanners = [];

    /// <summary>From the first gains on, whoever changes coins moves the bars.</summary>
    bool suppressCoinBarAutoUpdate;

    /// <summary>
    /// Looks at the banner's own switch only, so it can be true while a parent of the banner is
    /// hidden.
    /// </summary>
    public bool IsLeagueBannerActive => leagueBanner != null && leagueBanner.gameObject.ActiveSelf;

    /// <summary>Null when the player has left it.</summary>
    static LevelSceneHandler? Lobby => Scene.CurrentScene() as LevelSceneHandler;

    public CustomButton? GetSeasonPassBannerBtn() => seasonPassBanner.btn;

    public CustomButton? GetLeagueBannerBtn() => leagueBanner.btn;

    /// <summary>
    /// Each subscription needs its counterpart in OnDisable. The shop and wallet callbacks are
    /// static and outlive the scene: a handler left there would keep this overlay referenced and
    /// still be called after it is gone, and one added twice would run twice.
    /// </summary>
    protected override void OnEnable()
    {
        ShopItemHelper.onShopItemStatusChanged += OnShopItemStatusChanged;
        Wallet.itemChangedCallback += OnChangedItem;
        SeasonPassManager.Instance.OnSeasonPassStateChanged += OnSeasonPassStateChanged;
        LuckyBoxManager.Instance.OnLuckyBoxStateChanged += RefreshLuckyBoxBanner;
        ToTheMoonManager.Instance.OnToTheMoonPopupClosed += RedrawToTheMoonBanner;
        LuckyDrawManager.Instance.Changed += OnLuckyDrawChanged;
    }

    protected override void OnDisable()
    {
        ShopItemHelper.onShopItemStatusChanged -= OnShopItemStatusChanged;
        Wallet.itemChangedCallback -= OnChangedItem;
        SeasonPassManager.Instance.OnSeasonPassStateChanged -= OnSeasonPassStateChanged;
        LuckyBoxManager.Instance.OnLuckyBoxStateChanged -= RefreshLuckyBoxBanner;
        ToTheMoonManager.Instance.OnToTheMoonPopupClosed -= RedrawToTheMoonBanner;
        LuckyDrawManager.Instance.Changed -= OnLuckyDrawChanged;
    }

    /// <summary>
    /// Sets the shared sequence fields back to default, so that a destroyed overlay holds on to no
    /// sequence.
    /// </summary>
    protected override void OnDestroy() => hideSeq = waitSeq = showSeq = default;

    public ZelqResult OnClearScene() => ZelqResult.Success;

    /// <summary>
    /// Who changed the shop item makes no difference, so the caller is ignored and the bundle
    /// banners are redrawn as a whole.
    /// </summary>
    void OnShopItemStatusChanged(string? caller) => RedrawBundleBanners();

    void OnSeasonPassStateChanged() => RefreshSeasonPassBanner();

    /// <summary>
    /// The count comes after the redraw, so that it sees the banners as the redraw has left them.
    /// </summary>
    void OnLuckyDrawChanged()
    {
        RedrawBundleBanners();
        CheckShowBannersCount();
    }

    void OnChangedItem(InventoryItem item, int count)
    {
        // On its tab the store flies the coins to the bar.
        var isStoreInFront = Lobby != null && Lobby.IsStoreTab && Scene.CurrentPopup == null;
        // Coins move the bars at once unless something else does it: the run of gains, or the
        // store while its tab is open with no popup above it. With a popup over the store tab,
        // isStoreInFront is false and the bars are updated here.
        if (item.id == Common.ITEM_COIN && !suppressCoinBarAutoUpdate && !isStoreInFront)
            CoinStatusBarHandler.UpdateAll();
        // Independent of the coin rule above, so tickets refresh their icon even while the coin
        // bars are held back. A play button that is gone is passed over.
        if (item.id == DoubleTicketBuffManager.ItemId)
            playButton.Get<PlayButton>().Live()?.DoubleTicketIconComponent.Refresh();
    }
}
