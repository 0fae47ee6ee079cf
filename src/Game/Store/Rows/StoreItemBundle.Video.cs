/*
 * Switches the hard level's bundle between its usual look and a second one that also offers a
 * reward for a video. Redraw calls SettingHardBundle, which picks the look, wires its buttons and
 * follows the network state, so that CheckWatchAdsBtn can swap the video buttons. A tap runs
 * OnClickWatchAD, which starts the video; OnVideoEnded then claims and gives the reward, and
 * PlayAdRewardClaimAsync shows it flying. The buttons are refreshed at the end from
 * HardLevelBundleAdState, which holds whether the reward is taken.
 */
namespace Popup.StorePopup;

// The second look of the hard level's bundle: who hasn't paid for long may take a bomb for a video.
public partial class StoreItemBundle
{
    const string VideoPlace = "HardLevelBundle";

    /// <summary>All that belongs to this look.</summary>
    [Bound(Optional = true)] internal GameObject[] bSetObjects = [];

    [Bound(Optional = true)] internal ItemCountsHolder? bSetItemCountsHolder;
    [Bound(Optional = true)] internal GameObject? bSetBadgeObjects, bSetDisCountBadgeObjects, bSetWatchAdsClaimed;
    [Bound(Optional = true)] internal Label? bSetBadgeText;
    [Bound(Optional = true)] internal CustomButton? bSetBuyBtn, bSetWatchAdsBtn, bSetWatchAdsDisableBtn;
    [Bound(Optional = true)] internal Transform? bSetAdRewardIcon;

    /// <summary>
    /// Lives from the tap to the end of the video. After a rewarded one a new logger is made at
    /// once if another video could be shown.
    /// </summary>
    ChanceInfoLogger? chanceInfoLogger;
    string adChanceWhere = "bundlepopup";
    How adChanceHow;
    /// <summary>
    /// Also read by CoinStartTf, which must start the coins from the look that is visible.
    /// </summary>
    bool isHardLevelAdOffer;

    public static bool ShouldShowHardLevelAdOffer(string itemId)
    {
        if (itemId != ModuleContextHelper.hardLevelBundleId || BundleABTest.HidesHardLevelAdOffer)
            return false;

        // A player who isn't IsRich qualifies at once. Otherwise the first purchase must be under
        // 24 hours old: bought at 10:00, the offer ends at 10:00 the next day. Without a recorded
        // purchase the comparison with null is false.
        return !PlayerInfo.IsRich || DateTimeWrapper.NowUtc < PlayerInfo.FirstPurchaseTime?.AddHours(24);
    }

    /// <summary>
    /// The event is static and would otherwise keep calling this row. The subscription is made when
    /// data is set, not on enable.
    /// </summary>
    protected override void OnDisable() => GlobalNetworkChecker.OnNetworkStateChanged -= OnNetworkStateChanged;

    public void SetAdChanceContext(string where, How how) => (adChanceWhere, adChanceHow) = (where, how);

    ZelqResult SettingHardBundle(string itemId, List<RewardInfo> rewards)
    {
        // Taken off before it may be added again, so that repeated filling leaves a single
        // subscription.
        GlobalNetworkChecker.OnNetworkStateChanged -= OnNetworkStateChanged;
        // Set before the early return, so a row refilled with another bundle loses the flag.
        isHardLevelAdOffer = bSetBuyBtn != null && ShouldShowHardLevelAdOffer(itemId);
        if (itemId != ModuleContextHelper.hardLevelBundleId)
            return ZelqResult.Success;

        if (isHardLevelAdOffer)
        {
            ShowCounts(bSetItemCountsHolder, rewards, isX: true);
            // Cleared first, because each filling adds the handler and a second one would buy
            // twice for one tap.
            bSetBuyBtn!.Clicked.Clear();
            bSetBuyBtn.OnClick(OnClickBuy).UpdateText(priceString, needLocalize: false);
            GlobalNetworkChecker.OnNetworkStateChanged += OnNetworkStateChanged;
            CheckWatchAdsBtn();
        }
        ShowBSet(isHardLevelAdOffer);
        // The button's parent is switched, so what stands beside the button goes with it.
        btnBuy.Live()?.transform.Parent!.gameObject.SetActive(!isHardLevelAdOffer);
        itemCountsHolder.Live()?.gameObject.SetActive(!isHardLevelAdOffer);
        TierStatusBadgeHandle(bSetDisCountBadgeObjects, bSetBadgeObjects);
        return ZelqResult.Success;
    }

    void ShowBSet(bool isShown)
    {
        foreach (var part in bSetObjects)
            part.SetActive(isShown);
    }

    void OnNetworkStateChanged(bool isReachable) => CheckWatchAdsBtn();

    /// <summary>
    /// Once claimed, both buttons are hidden and the claimed mark shows. Before that exactly one
    /// button is active, depending on whether a video is ready. Both lead to OnClickWatchAD, which
    /// explains a missing video with an alert.
    /// </summary>
    ZelqResult CheckWatchAdsBtn()
    {
        var isClaimed = HardLevelBundleAdState.IsClaimed;
        var hasVideo = RewardVideoAd.IsPossibleToShowVideo();
        Offer(bSetWatchAdsBtn!, hasVideo);
        Offer(bSetWatchAdsDisableBtn!, !hasVideo);
        bSetWatchAdsClaimed.Live()?.SetActive(isClaimed);
        return ZelqResult.Success;

        void Offer(CustomButton button, bool isShown)
        {
            button.Clicked.Clear();
            button.OnClick(OnClickWatchAD).gameObject.SetActive(isShown && !isClaimed);
        }
    }

    void OnClickWatchAD()
    {
        // Asked again here, since the claim or the network may have changed since the buttons were
        // drawn.
        if (HardLevelBundleAdState.IsClaimed || !AlertPopupHandler.CheckOnline())
            return;

        if (!RewardVideoAd.IsPossibleToShowVideo())
        {
            Scene.ShowPopup("AlertPopup", AlertPopupHandler.ALERT_TYPE.ADS);
            return;
        }
        chanceInfoLogger ??= new(adChanceWhere, adChanceHow);
        chanceInfoLogger.ChanceClassfication(Classification.REWARD, "watch");
        RewardVideoAd.ShowVideoAsync(VideoPlace, OnVideoEnded);
    }

    [SkipExecTimeCheck]
    async Task OnVideoEnded(Video.Result result)
    {
        // Taken out of the field first, so the next tap makes a logger of its own.
        var chance = chanceInfoLogger;
        chanceInfoLogger = null;
        if (!result.IsRewarded())
        {
            chance?.EndProcessWith("unknown_error");
            RewardVideoAd.AlertFailure(result);
            return;
        }
        await AlertDummyRewardPopup.ShowAfter(result, AlertDummyRewardType.Fire, 1);
        RewardVideoAd.onRewardStatusChanged?.Invoke();
        chance?.EndProcessWith("success");
        if (RewardVideoAd.IsPossibleToShowVideo())
            chanceInfoLogger = new(adChanceWhere, adChanceHow);
        RewardInfo[] rewards = [RewardInfo.Fire()];
        // The claim and the reward are recorded before the flight starts, so the animation is
        // display only.
        using (Preferences.Together())
        {
            HardLevelBundleAdState.Claim();
            HardLevelBundleAdState.GiveRewards(rewards);
        }
        PlayAdRewardClaimAsync(rewards).Forget();
    }

    [SkipExecTimeCheck]
    async Task PlayAdRewardClaimAsync(RewardInfo[] rewards)
    {
        // Without an icon to start from or a button to refer to, the flight is skipped and only
        // the buttons are refreshed.
        if (bSetAdRewardIcon != null && bSetWatchAdsBtn != null)
        {
            var flight = new RewardAnimationPopup.Param(
                rewards, bSetWatchAdsBtn.transform, bSetAdRewardIcon, onItemArrived: _ => ShowClaimed());
            await Scene.ShowAsync(nameof(RewardAnimationPopup), flight);
        }
        ShowClaimed();

        // Can run for each arriving item and once more at the end, which is harmless because the
        // refresh rebuilds the same state. The row may have been destroyed during the wait, hence
        // the check.
        void ShowClaimed()
        {
            if (this != null)
                CheckWatchAdsBtn();
        }
    }
}
