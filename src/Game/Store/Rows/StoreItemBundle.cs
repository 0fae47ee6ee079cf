/*
 * Fills a bundle's view from two sources: the StoreBundleInfo found by product id gives pictures,
 * title and badge text, and the offer gives rewards, price and expiry. SetData is the way in: it
 * lets the base class store the offer, converts the rewards, runs Redraw, and then tells the
 * listeners of OnAfterRedraw. Redraw calls the steps for video look, bonus tag and seals in an
 * order that matters, since later steps override earlier ones. Parts that a template doesn't bind
 * are skipped, so one class serves many layouts.
 */
using System.Text.RegularExpressions;
using static Orbolo.ModuleContextHelper;

namespace Popup.StorePopup;

/// <summary>A bundle with all that is in it: a row of the store, or the whole of an offer's popup. A template sets what it has.</summary>
public partial class StoreItemBundle : StoreItemBase
{
    /// <summary>The plain holiday treasure lies this far below the middle of its parent.</summary>
    internal const float HolidayTreasureDrop = 15.8f;

    const float DontGiveUpTreasureRatio = .732f;

    /// <summary>
    /// Rewards with any other id are dropped with a warning, so a new kind of item must be added
    /// here before a bundle can show it.
    /// </summary>
    static readonly string[] shownItems =
    [
        coinItemId, fireItemId, rainbowItemId, lightningItemId, beamItemId, tripleswapItemId, magicbombItemId, waterballoonItemId,
        infTripleswapItemId, infMagicbombItemId, infWaterballoonItemId,
    ];

    [Bound(Optional = true)] internal Image? bg, bg2, treasureImage, titleImage;

    /// <summary>The first drops the colours that a title may carry.</summary>
    [Bound(Optional = true)] internal Label? titleText, storeItemTitleText;

    [Bound(Optional = true)] internal ItemCountsHolder? itemCountsHolder;
    [Bound(Optional = true)] internal Label? beforeCoinText;
    [Bound(Optional = true)] internal TimerHolder? timerHolder;

    /// <summary>Behind the timer.</summary>
    [Bound(Optional = true)] internal Image? storeTimerHolder;

    /// <summary>Each is shown when the bundle holds something of its kind.</summary>
    [Bound(Optional = true)] internal GameObject? coinLayout, playerboosterLayout, readyboosterLayout, readyinfinityboosterLayout;

    [Bound(Optional = true)] internal CustomButton? btnClose;

    /// <summary>The hero of the bundle that comes when the moves run out.</summary>
    [Bound(Optional = true)] internal Image? itemImg;

    /// <summary>
    /// Where ShowDontGiveUp places itemImg, relative to its parent.
    /// </summary>
    internal Vector2 bSetImgOffset = new(0, 70);

    [Bound(Optional = true)] internal BonusRewardTag? bonusRewardTag;

    /// <summary>
    /// Raised after everything is drawn, with the same list that ShownRewards holds.
    /// </summary>
    public event Action<List<RewardInfo>>? OnAfterRedraw;

    /// <summary>The offer has become better or cheaper, and shows it now.</summary>
    public event Action? OnValueUp;

    /// <summary>Of the bundle that comes when the moves run out; -1 for none.</summary>
    public int ExtraMoves { get; private set; } = -1;

    /// <summary>Null until it has been filled.</summary>
    public List<RewardInfo>? ShownRewards { get; private set; }

    public GameObject? CoinLayout => coinLayout;

    public override Transform CoinStartTf
    {
        get
        {
            // Takes the coin icon of the visible look, then that look's buy button, then the row
            // itself, so there is a starting point even when the bundle has no coins.
            var (counts, button) = isHardLevelAdOffer ? (bSetItemCountsHolder, bSetBuyBtn) : (itemCountsHolder, btnBuy);
            return counts.Live()?.GetIconTransform(coinItemId).Live() ?? button.Live()?.transform.Live() ?? transform;
        }
    }

    /// <summary>What a bundle can't show is left out.</summary>
    public static List<RewardInfo> ConvertRewards(IEnumerable<RewardItem>? dynamicRewards) =>
    [
        // A whole package lists an item once for each of its deals.
        .. (dynamicRewards ?? []).GroupBy(static item => item.ItemId)
            .Select(static same => CreateRewardInfoFrom(same.Key, same.Sum(static item => item.ItemCount))).OfType<RewardInfo>(),
    ];

    /// <summary>
    /// ConvertRewards calls this once per item id with the counts added up: deals with 2 and 3 of
    /// the same item arrive as a single count of 5. A null result is filtered out there.
    /// </summary>
    public static RewardInfo? CreateRewardInfoFrom(string itemId, int count)
    {
        if (shownItems.Contains(itemId))
            return new(itemId, count);

        DebugWrapper.LogWarning($"[StoreItemBundle] CreateRewardInfoFrom: Unknown ItemId '{itemId}'");
        return null;
    }

    /// <summary>
    /// Needs an offer, because the seals read FinalOffer without a null check. An id that StoreInfo
    /// doesn't know throws.
    /// </summary>
    public override ZelqResult SetData(string itemId, string zone, FinalOffer? finalOffer)
    {
        base.SetData(itemId, zone, finalOffer);
        // The close button is out of reach until the bundle is completely drawn.
        ShowClose(false);
        // ItemId is the offer's own product id, set by the base call, and may differ from the
        // argument.
        var bundle = StoreInfo.FindBundle(ItemId) ?? throw new ArgumentException("itemId=" + ItemId);
        ShownRewards = ConvertRewards(finalOffer?.Rewards);
        Redraw(bundle, ShownRewards);
        OnAfterRedraw?.Invoke(ShownRewards);
        ShowClose(true);
        return ZelqResult.Success;
    }

    public ZelqResult SetExtraMovesForDontGiveUp(int moves)
    {
        ExtraMoves = moves;
        return ZelqResult.Success;
    }

    /// <param name="str">In the player's language.</param>
    public ZelqResult SetTitleText(string? str)
    {
        // Both labels get the text as it is; unlike ShowTitle, this strips no colour tags.
        RtlTextHelper.SetText(titleText, str);
        RtlTextHelper.SetText(storeItemTitleText, str);
        return ZelqResult.Success;
    }

    /// <summary>It has been bought, and can't be bought again here.</summary>
    public void SpendBuyButtons()
    {
        // Covers the buttons of both looks, whichever is visible.
        foreach (var button in (CustomButton?[])[btnBuy, bSetBuyBtn])
        {
            button.Live()?.Interactable = false;
            button.Live()?.UpdateText("Purchased");
        }
    }

    ZelqResult Redraw(StoreBundleInfo bundle, List<RewardInfo> rewards)
    {
        coinLayout.Live()?.SetActive(rewards.Any(static reward => reward.ItemId == coinItemId));
        playerboosterLayout.Live()?.SetActive(rewards.Any(static reward => reward.IsPlayBooster));
        // Infinite boosters are left out here because the next layout is theirs. A bundle with
        // only infinite ones shows just that layout.
        readyboosterLayout.Live()?.SetActive(rewards.Any(static reward => reward.IsReadyBooster && !reward.IsInfinity));
        readyinfinityboosterLayout.Live()?.SetActive(rewards.Any(static reward => reward.IsInfinity));
        ShowCounts(itemCountsHolder, rewards, isX: bundle.itemId != threeChoicesDealId);
        Show(bg, bundle.bgName);
        Show(bg2, bundle.bg2Name);
        ShowTreasure(bundle);
        ShowTitle(bundle);
        Show(titleImage, bundle.TitleImage);
        Show(storeTimerHolder, bundle.TimerImage);
        // The former count appears only if the offer now holds strictly more coins. With a
        // beforeCoin of 1000, an offer of 1200 shows it and one of 1000 hides it; an offer without
        // coins gives null, which compares as false and hides it too.
        if (bundle.beforeCoin >= 1 && beforeCoinText != null)
        {
            beforeCoinText.Text = bundle.beforeCoin.ToString();
            // The cheapest tiers hold fewer coins than that.
            beforeCoinText.gameObject.SetActive(
                FinalOffer?.Rewards.Find(static reward => reward.ItemId == Common.ITEM_COIN)?.ItemCount > bundle.beforeCoin);
        }
        if (bundle.itemId == megaSaleId)
            timerHolder.Live()?.gameObject.SetActive(false);
        else
            timerHolder.Live()?.SetTimer(bundle.itemId, FinalOffer?.ExpirationDate);

        // Has to precede the next step: for bundles other than the hard level's it returns without
        // touching the second look's parts, and ShowDontGiveUp then hides them itself.
        SettingHardBundle(bundle.itemId, rewards);
        if (bundle.itemId == dontGiveUpBundleId)
            ShowDontGiveUp();
        TrySetBonusRewardUI(bundle.itemId);
        SetBadge(bundle, bSetBadgeText);
        ShowValueBadges(rewards);
        // Comes last because SetBadge may have just switched this same animation off while
        // handling the tier seals.
        if (bundle.itemId == megaSaleId)
            bundlePopupAnimation.Live()?.PlayValueUpAnimation(true);
        return ZelqResult.Success;
    }

    void ShowClose(bool isShown)
    {
        btnClose.Live()?.gameObject.SetActive(isShown);
        btnClose.Live()?.Enabled = isShown;
    }

    void ShowTitle(StoreBundleInfo bundle)
    {
        // This title is a pattern that takes the level number, so it is formatted here and goes to
        // both labels alike.
        if (bundle is StoreInfo.StoreBundleLevelClear)
            SetTitleText(LocalizedStringFormatter.Format(bundle.Title, LevelClearBundleManager.levelNumber.Get(0)));
        else if (bundle.Title is not "")
        {
            // "<#FFD200>Big Sale" becomes "Big Sale" here, while storeItemTitleText keeps the
            // colour.
            if (titleText != null)
                titleText.Write(ColourTag().Replace(bundle.Title, ""));
            if (storeItemTitleText != null)
                storeItemTitleText.Write(bundle.Title);
        }
    }

    void ShowTreasure(StoreBundleInfo bundle)
    {
        if (!Show(treasureImage, bundle.TreasureSpriteNameInStorePopup))
            return;

        // Going back to the sprite's own size first keeps the ratio below from piling up over
        // several redraws: a sprite 500 wide ends at 366 each time.
        treasureImage!.SetNativeSize();
        if (bundle.itemId == dontGiveUpBundleId)
            treasureImage.Rect.SizeDelta *= DontGiveUpTreasureRatio;
        else if (bundle.itemId == buyMightyBundleId)
            treasureImage.Scaled(.85f);

        // Only one coordinate is replaced in each case, so the template's placement holds for the
        // others.
        var place = treasureImage.transform.LocalPosition;
        if (bundle.TreasureSpriteNameInStorePopup == "bundle_holiday")
            treasureImage.transform.LocalPosition = place with { Y = -HolidayTreasureDrop };
        else if (bundle.TreasureSpriteNameInStorePopup == "SaintPatrickBundle_PremiumPass")
            treasureImage.Scaled(.9f).transform.LocalPosition = place with { X = 10 };
    }

    void ShowDontGiveUp()
    {
        ShowBSet(false);
        itemImg.Live()?.gameObject.SetActive(true);
        // The image is shown even if the sprite can't be found; then it keeps its former picture
        // and place.
        if (Show(itemImg, "img_dontgiveup"))
            itemImg!.transform.LocalPosition = new(bSetImgOffset, 0);
    }

    /// <summary>The holiday's bundle brings an avatar, once.</summary>
    ZelqResult TrySetBonusRewardUI(string bundleItemId)
    {
        if (bonusRewardTag == null)
            return ZelqResult.Success;

        // Hidden first, so that a refilled row doesn't keep the tag of an earlier bundle.
        bonusRewardTag.gameObject.SetActive(false);
        var avatar = StoreInfo.HolidayBundleInfo.AvatarItemId;
        // The tag needs the season's bundle, an avatar set for it, and a player who doesn't own
        // that avatar yet.
        if (bundleItemId != seasonSaleId || avatar is "" || Wallet.GetItemCount(avatar) > 0)
            return ZelqResult.Success;

        // Without seasonal data the tag still appears, with no decoration sprite and a zero
        // offset.
        var look = SeasonHelper.CurrentSeasonalDashData?.bundleData;
        bonusRewardTag.gameObject.SetActive(true);
        bonusRewardTag.Initialize(
            avatar, "Get this special profile avatar forever with Bundle purchase!", needLocalizing: true,
            look?.bonusTagDecoSprite, look?.bonusTagDecoOffset ?? default);
        // Follows the activation, since an animator on an inactive object doesn't play.
        bonusRewardTag.Get<Animator>().Live()?.Play("on");
        return ZelqResult.Success;
    }

    static void ShowCounts(ItemCountsHolder? counts, List<RewardInfo> rewards, bool isX)
    {
        counts.Live()?.gameObject.SetActive(true);
        counts.Live()?.SetData(rewards, isX);
    }

    /// <summary>Without a name or a picture of that name the image stays as it is.</summary>
    internal static bool Show(Image? image, string? spriteName)
    {
        // A true result guarantees that the image exists, and callers rely on this when they use
        // it without another null check.
        if (image == null || string.IsNullOrWhiteSpace(spriteName) || SpriteCacheWrapper.Get(spriteName).Data is not { } sprite)
            return false;

        image.Sprite = sprite;
        return true;
    }

    /// <summary>
    /// Matches opening tags with exactly six hex digits; closing tags and other lengths stay in the
    /// text.
    /// </summary>
    [GeneratedRegex("<#[0-9a-fA-F]{6}>")]
    private static partial Regex ColourTag();
}
