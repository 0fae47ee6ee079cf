/*
 * Runs the strip of bundle adverts: it picks the banners on offer, pages through them and passes
 * their purchase events on. Initialize has to come before Refresh, since it gives each banner its
 * data and sets the flag from which Refresh asks for the list of offers. Refresh then fills
 * currBanners, and currIndex and the dots count within that array, not within bundles. Timer and
 * dots turn the page through TurnTo, while OnChangeItem takes note of the page that is now in
 * view. The kinds seen gather in a set that is logged when the strip is destroyed.
 */
namespace Orbolo;

/// <summary>The strip of bundles below the continue popup: one banner a page, turning by itself, and logged as seen.</summary>
public class ContinueBannerHandler : Component, IScrollRectSnap
{
    public const string TemplateName = "ContinueBundleBanner";
    const float SwipeSeconds = 5;

    /// <summary>The templates of the pages, in their order.</summary>
    static readonly string[] pageTemplates = [nameof(DontGiveUpBanner), nameof(PremiumPassBanner), nameof(GoldenChallengeBanner),
        nameof(WeekendSaleBanner)];

    [Bound] internal ScrollView scrollRect = null!;
    [Bound] internal HorizontalScrollRectSnap snap = null!;
    [Bound] internal TooltipHandler tooltip = null!;

    /// <summary>Takes the tap that closes the tooltip.</summary>
    [Bound] internal Button panel = null!;

    [Bound] internal BaseContinueBanner[] bundles = null!;

    /// <summary>The dots, from the first shown page on.</summary>
    [Bound] internal Toggle[] pages = null!;

    /// <summary>
    /// Filled by OnChangeItem and logged in OnDestroy. Being a set, it gives one log entry for a
    /// banner that came round several times.
    /// </summary>
    [NotCopied] readonly HashSet<ContinueBundleType> seenBannerTypes = [];
    BaseContinueBanner[] currBanners = [];
    /// <summary>
    /// Open between the start of a Don't Give Up purchase and its result, otherwise null.
    /// </summary>
    ChanceInfoLogger? dontGiveUpPurchaseLogger;
    int currIndex;
    /// <summary>
    /// Seconds since the last turn, refresh or touch.
    /// </summary>
    float elapsedTime;
    bool isRunAutoSwipe, showDontGiveUp;

    public event Action<ContinueBundleType>? PrevPurchaseCallback;

    /// <summary>A purchase has failed.</summary>
    public event Action<PurchaseOutput>? PostPurchasedCallback;

    /// <summary>
    /// Cleared by Initialize and set once the Don't Give Up bundle has been sold.
    /// </summary>
    public bool PurchasedDontGiveUp { get; set; }

    protected override void OnCreate()
    {
        foreach (var banner in bundles)
        {
            banner.ClickBundleInfoCallback += OnClickBundleInfo;
            banner.PrevPurchaseCallback += OnPrevPurchaseBundleItem;
            banner.PostPurchasedCallback += OnPostPurchasedBundleItem;
            banner.TouchCallback += OnTouchBanner;
        }
    }

    /// <summary>
    /// Paired with OnDisable, so that a disabled strip doesn't react to changes in the store.
    /// </summary>
    protected override void OnEnable() => ShopItemHelper.onShopItemStatusChanged += OnStoreChanged;

    protected override void OnDisable() => ShopItemHelper.onShopItemStatusChanged -= OnStoreChanged;

    protected override void OnDestroy()
    {
        // What is left in the set was seen but not bought, so each chance is opened and ended at
        // once with an empty outcome.
        foreach (var kind in seenBannerTypes)
            OpenExposure(kind).EndProcessWith("");
    }

    /// <param name="addMove">The moves that come with a purchase.</param>
    public ZelqResult Initialize(string levelInfo, int addMove, bool showDontGiveUp)
    {
        // Page changes are reported to this object, which is how OnChangeItem gets called after a
        // swipe.
        snap.EventListener = gameObject;
        OnClickPanel();
        seenBannerTypes.Clear();
        PurchasedDontGiveUp = false;
        this.showDontGiveUp = showDontGiveUp;
        // Hidden banners need their data too, because a later Refresh may show one without calling
        // Init again.
        foreach (var banner in bundles)
        {
            banner.Init(levelInfo, addMove);
            banner.Hide();
        }
        return ZelqResult.Success;
    }

    public ZelqResult Refresh()
    {
        // A null list counts as no offers.
        var kinds = ContinueBannerHelper.GetActiveBannerList(showDontGiveUp) ?? [];
        // FindAll keeps the order of bundles, not that of the list. If only PREMIUMPASS and
        // WEEKENDSALE are active, they become pages 0 and 1.
        currBanners = Array.FindAll(bundles, banner => kinds.Contains(banner.BundleType));
        foreach (var banner in bundles)
        {
            if (currBanners.Contains(banner))
                banner.Show();
            else
                banner.Hide();
        }
        gameObject.SetActive(currBanners.Length > 0);
        if (currBanners.Length == 0)
            return ZelqResult.Success;

        // The pager has to learn which banners are shown before it can jump to the first.
        UpdateScrollPage();
        snap.Move(0, immediately: true);
        elapsedTime = 0;
        // Called by hand so that the index, the dot and the seen mark are right for page 0 without
        // waiting for a report from the pager.
        OnChangeItem(0, null);
        return ZelqResult.Success;
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        // The time adds up only while turning is on, as && skips the second part otherwise. The
        // remainder wraps round: with three banners, page 2 is followed by (2 + 1) % 3 = 0.
        if (isRunAutoSwipe && (elapsedTime += Time.Delta) > SwipeSeconds)
            TurnTo((currIndex + 1) % currBanners.Length);
    }

    /// <summary>A single banner neither turns nor has dots.</summary>
    void UpdateScrollPage()
    {
        // This also switches turning back on after OnPrevPurchaseBundleItem has stopped it.
        scrollRect.Enabled = isRunAutoSwipe = currBanners.Length > 1;
        foreach (var (index, dot) in pages.Index())
            dot.Shown(isRunAutoSwipe && index < currBanners.Length);
        snap.Refresh();
    }

    /// <summary>What was bought in the store isn't offered again.</summary>
    void OnStoreChanged(string? where) => Refresh();

    /// <summary>
    /// A touch gives the reader the full five seconds again.
    /// </summary>
    void OnTouchBanner() => elapsedTime = 0;

    void TurnTo(int index)
    {
        currIndex = index;
        elapsedTime = 0;
        snap.Move(index);
    }

    public void OnUpdateItem(int itemIndex, RectTransform item) => scrollRect.Movement = ScrollMovement.Elastic;

    public void OnChangeItem(int index, RectTransform? item)
    {
        // An index outside the shown banners changes nothing, which protects both array reads
        // below.
        if (index < 0 || index >= currBanners.Length)
            return;
        currIndex = index;
        // With an event, the dot would call OnClickPageToggle and could start another turn.
        pages[index].SetWithoutEvent(true);
        seenBannerTypes.Add(currBanners[index].BundleType);
        OnClickPanel();
    }

    void OnClickPageToggle(bool isOn)
    {
        // The event carries only a bool, so the checked dot is looked up. A dot that goes off is
        // filtered out by isOn, and the page already in view by the comparison.
        var index = Array.FindIndex(pages, dot => dot.IsChecked);
        if (isOn && index != currIndex)
            TurnTo(index);
    }

    void OnClickBundleInfo(ContinueBundleType type, FinalOffer? offer)
    {
        // The tooltip lists the rewards of a weekend sale; the other kinds, or a sale without an
        // offer, open nothing.
        if (type != ContinueBundleType.WEEKENDSALE || offer is null)
            return;
        tooltip.Show(DontGiveUpBanner.RewardsOf(offer));
        panel.Shown(true);
    }

    public void OnClickPanel()
    {
        panel.Shown(false);
        tooltip.HideAll();
    }

    void OnPrevPurchaseBundleItem(ContinueBundleType type)
    {
        PrevPurchaseCallback?.Invoke(type);
        // The page stays put during the purchase; the Refresh after the result starts the turning
        // again.
        isRunAutoSwipe = false;
        if (type == ContinueBundleType.DONTGIVEUP)
            dontGiveUpPurchaseLogger = Open("continuepopup_banner/dontGiveUpBundlepopup", How.ICON_TOUCH, "dontGiveUpBundle");
    }

    void OnPostPurchasedBundleItem(ContinueBundleType type, PurchaseOutput output)
    {
        // Null for the other kinds, so this ends just a chance opened by OnPrevPurchaseBundleItem.
        dontGiveUpPurchaseLogger?.EndProcessWith(output);
        dontGiveUpPurchaseLogger = null;
        if (!output.ok)
            PostPurchasedCallback?.Invoke(output);
        else if (type == ContinueBundleType.DONTGIVEUP)
        {
            // Refresh below reads this flag, so the sold bundle drops out of the list.
            showDontGiveUp = false;
            PurchasedDontGiveUp = true;
        }
        else
            Open($"continue_{currIndex}", How.EVENT_EXPOSURE, type == ContinueBundleType.WEEKENDSALE ? "buyweekendsale" : "")
                .EndProcessWith(output);
        // A sold banner must not be logged as merely seen. This comes before Refresh, which marks
        // the first page as seen again.
        if (output.ok)
            seenBannerTypes.Remove(type);
        Refresh();
    }

    static ChanceInfoLogger OpenExposure(ContinueBundleType kind) => Open("continue_bundle", How.EVENT_EXPOSURE, kind switch
    {
        ContinueBundleType.PREMIUMPASS => "premiumpass",
        ContinueBundleType.WEEKENDSALE => "buyweekendsale",
        ContinueBundleType.GOLDENCHALLENGE => CoinDashManager.GetCurrentTierConfig()?.productId ?? "",
        _ => "dontGiveUpBundle",
    });

    static ChanceInfoLogger Open(string where, How how, string detail)
    {
        var chance = new ChanceInfoLogger(where, how);
        chance.ChanceClassfication(Classification.IAP, detail);
        return chance;
    }

    [Template(TemplateName)]
    static GameObject Build()
    {
        var strip = GameObject.Rect(TemplateName).rect.Sized(720, 280).Add<ContinueBannerHandler>();
        strip.snap = strip.Pager(720, 280);
        strip.snap._itemIndicatorAlign = ITEM_INDICATOR_ALIGN.DISABLE;
        strip.snap._snapSpeed = .15f;
        strip.snap._swipeSensitivity = .2f;
        strip.scrollRect = strip.snap.Get<ScrollView>()!;
        // The pages follow the order of pageTemplates, and Refresh keeps that order.
        strip.bundles = Array.ConvertAll(pageTemplates, page => Templates.Get(page)!.Create<BaseContinueBanner>(strip.scrollRect.Content));

        var dots = strip.Row(0, 300, 32).At(0, -140).Add<ToggleGroup>();
        // One dot for each banner, so there are enough dots even when all the banners are shown.
        strip.pages = Array.ConvertAll(strip.bundles, _ =>
        {
            // The clear image gives a touch area of 32 around a disc of 10 or 16.
            var dot = dots.Rect("Dot", 32, 32).Add<Image>().Tinted(Tint.Clear).Add<Toggle>();
            dot.Look = ControlLook.None;
            dot.Group = dots;
            dot.OffMark = dot.Icon("disc", 10).Tinted(Pal.Cream with { A = .5f }).gameObject;
            dot.Mark = dot.Icon("disc", 16).Tinted(Pal.Cream).gameObject;
            dot.Changed.Add(strip.OnClickPageToggle);
            return dot;
        });
        // Far larger than the strip, so that a tap well outside it closes the tooltip too.
        strip.panel = strip.Rect("Catcher", 3000, 4000).Off().Add<Image>().Tinted(Tint.Clear).Add<Button>().OnClick(strip.OnClickPanel);
        strip.tooltip = TooltipHandler.Build(strip).At(0, 184);
        return strip.gameObject;
    }
}
