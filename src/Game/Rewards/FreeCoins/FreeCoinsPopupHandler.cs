/*
 * Lays out the free-coin popup and keeps its texts, gauge and buttons in step with the day's
 * count, the network and the video supply. Build fills the bound fields, OnWillEnter resets the
 * state and subscribes to network changes, and OnWillLeave undoes the subscription. CheckWatchBtn
 * picks the button to show and runs again after each change. The flags isCloseable and
 * playAnimation are shared with the watching code, which sets them around a request.
 */
namespace Orbolo;

/// <summary>
/// Pays coins for each video, and a booster for the day's last one. Its parameter is the <see cref="How"/> of its opening.
/// </summary>
public partial class FreeCoinsPopupHandler : BasePopupHandler
{
    public const string TemplateName = "FreeCoinsPopup";
    const string Place = "daily_freecoins", ButtonPlacement = "MainCoinButton", ExposurePlacement = "MainCoinPopup";
    const string ComeBackText = "Come back tomorrow to earn coins again!";

    [Bound] internal CoinStatusBarHandler coinBar = null!;
    [Bound] internal Label desc = null!, coinAmountText = null!;
    [Bound] internal CustomButton btnOK = null!, btnWatch = null!, btnWatch_disable = null!;
    [Bound] internal Image progress = null!;
    [Bound] internal Transform coinPileTf = null!;
    [Bound] internal GameObject uiChest = null!;

    /// <summary>False from a click on the button until its video is paid.</summary>
    bool isCloseable;
    /// <summary>
    /// True while a payout is given and shown; it blocks a new request and hides the OK button.
    /// </summary>
    bool playAnimation;
    string logName = "";
    ChanceInfoLogger? chanceInfoLogger;
    How how;

    public override bool CanEscape() => base.CanEscape() && isCloseable;

    public override void OnClickClose()
    {
        if (isCloseable)
            base.OnClickClose();
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Leaves before the subscription below, so a popup with missing fields never reacts to the
        // network.
        if (!Validator.ValidateSerializeFields(this))
            return Scene.CloseByNamePopup(TemplateName);
        // Also clears the dot on the store's banner.
        FreeCoinHelper.MarkPopupOpenedToday();
        how = param as How? ?? How.NONE;
        logName = how switch { How.ICON_TOUCH => ButtonPlacement, How.EVENT_EXPOSURE => ExposurePlacement, _ => "" };
        coinBar.Refresh();
        // Both flags must be set before CheckWatchBtn below, which reads them.
        isCloseable = true;
        playAnimation = false;

        var coins = FreeCoinHelper.RewardCoins;
        var videos = FreeCoinHelper.MaxViewCount;
        // The numbers swap places: {0} is the coins and {1} the videos, so the defaults read as 5
        // times and 10 coins.
        desc.Write("{1} times every day, you can get {0} coins and random bonus!", coins, videos);
        coinAmountText.Write("{0} Coins", coins);
        btnOK.gameObject.SetActive(false);
        uiChest.SetActive(true);
        progress.FillAmount = PartOfDay(FreeCoinHelper.TodayViewCount);
        UpdateWatchBtn();
        CheckWatchBtn();
        // Paired with the removal in OnWillLeave; without that, the event would go on holding and
        // calling a closed popup.
        GlobalNetworkChecker.OnNetworkStateChanged += OnNetworkStateChanged;
        chanceInfoLogger = new(Place, how);
        if (FreeCoinHelper.CanShow() && !RewardVideoAd.HasRealVideo)
            LogNoVideo("onwillenter_impossible_video");
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        base.OnWillLeave();
        chanceInfoLogger?.EndProcessWith("");
        // A payout that finishes after the popup was left finds null here and does not end the
        // same chance twice.
        chanceInfoLogger = null;
        GlobalNetworkChecker.OnNetworkStateChanged -= OnNetworkStateChanged;
        return ZelqResult.Success;
    }

    /// <summary>
    /// The cast keeps the fraction: 2 of 5 gives 0.4, where whole numbers would give 0. The clamp
    /// matters when the cap has dropped below the views already made.
    /// </summary>
    static float PartOfDay(int videos) => Math.Clamp(videos / (float)FreeCoinHelper.MaxViewCount, 0, 1);

    /// <summary>
    /// Memory is flagged as low only above 0 and below 100 MB; a reading of 0 or less is not.
    /// </summary>
    static void LogNoVideo(string reason)
    {
        const float lowMemory = 100;
        var memory = NativeInterface.GetAvailableMemoryByMegabytes();
        LogHelper.AnalyticsLog("admanager_info", FreeCoinHelper.LiveOpsEventId, reason, memory is > 0 and < lowMemory, memory);
    }

    /// <summary>
    /// The argument is not used, as CheckWatchBtn asks for the connection itself.
    /// </summary>
    void OnNetworkStateChanged(bool isReachable) => this.Live()?.CheckWatchBtn();

    void UpdateWatchBtn()
    {
        var videos = FreeCoinHelper.MaxViewCount;
        // With a cap of 5 and 2 views this shows (3/5); it stops at 0 if the cap was lowered.
        var left = Math.Max(0, videos - FreeCoinHelper.TodayViewCount);
        btnWatch.UpdateText($"{LocalizationHelper.GetString("Watch")}<size=80%>({left}/{videos})</size>", needLocalize: false);
    }

    /// <returns>A real video is ready.</returns>
    bool CheckWatchBtn()
    {
        var isOffered = FreeCoinHelper.CanShow();
        var isReady = isOffered && Reachability.IsOnline && RewardVideoAd.HasRealVideo;
        // With dummy videos on, this button stays hidden even if a real video is ready, and the
        // one below takes its place. The order matters, since the next line reads the state set
        // here.
        btnWatch.gameObject.SetActive(isReady && !PlayerInfo.UseDummyVideo);
        btnWatch_disable.gameObject.SetActive(isOffered && !btnWatch.gameObject.ActiveSelf);
        // Appears only once the offer is over and no request or payout is running, so at most one
        // of the three buttons is visible.
        btnOK.gameObject.SetActive(!isOffered && isCloseable && !playAnimation);
        if (FreeCoinHelper.TodayViewCount >= FreeCoinHelper.MaxViewCount)
            desc.Write(ComeBackText);
        return isReady;
    }

    [Template(TemplateName)]
    static GameObject Build() => PopupFrame.Build<FreeCoinsPopupHandler>("Free Coins", new(600, 800), (popup, body) =>
    {
        var window = body.SkyWindow(552, 340).At(0, 190);
        popup.coinPileTf = window.Icon("icon_coin000_l", 210).At(0, 0).transform;
        popup.coinAmountText = window.Label("", new(54, Pal.White, Outline: Tone.Yellow), 480).At(0, -112);
        popup.desc = body.Label("", TextLook.Body with { Size = 28 }, 510, lines: 2).At(0, -36);

        var gauge = body.Gauge(440, Tone.Yellow, 44, hasText: false).At(-30, -146);
        popup.progress = gauge.fillImage;
        popup.uiChest = body.Icon("daily_gift_coral", 110).At(208, -134).gameObject;
        // All three buttons share one place, which works because CheckWatchBtn never shows two of
        // them.
        popup.btnWatch = body.VideoButton().At(0, -286).OnClick(popup.OnClickWatch);
        popup.btnWatch_disable = body.NoVideoButton().At(0, -286).OnClick(popup.OnClickWatchFail);
        popup.btnOK = body.MainButton("OK").At(0, -286).Off();
        popup.btnOK.Add<PopupCloseButton>();
        popup.coinBar = body.Parent!.Parent!.OfferCoins();
    }, Tone.Yellow);
}
