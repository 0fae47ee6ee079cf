/*
 * Carries one request from the click to the payout. TryBeginWatch claims the popup by clearing
 * isCloseable, HandleProductionMode checks the conditions and starts the video, and OnVideoEnded
 * records the view before CoRewardAnimation pays and shows it. Whatever path ends the request must
 * set isCloseable again, through EndRequest or directly, or the player could neither close the
 * popup nor watch again.
 */
using static Orbolo.AlertPopupHandler;

namespace Orbolo;

public partial class FreeCoinsPopupHandler
{
    const float BeforeCoinsSeconds = .1f, FillSeconds = .6f;

    /// <summary>
    /// The rates add up to 100, so each roll from 0 to 99 finds an entry; with a smaller sum, First
    /// would throw on high rolls. DrawBonus subtracts rate after rate until the roll is negative:
    /// 30 becomes 15, then 5, then -5, which gives the rainbow.
    /// </summary>
    static readonly FreeCoinRewardInfo[] rewards =
    [
        new(BubbleItems.Fire, "icon_bomb", 15, "fire"),
        new(BubbleItems.Beam, "icon_beam", 10, "beam"),
        new(BubbleItems.Rainbow, "icon_rainbow", 10, "rainbow"),
        new(BubbleItems.Lightning, "icon_lightning", 10, "lightning"),
        new(BubbleItems.None, "icon_tripleswap", 20, "tripleswap"),
        new(BubbleItems.None, "icon_magicbomb", 20, "magicbomb"),
        new(BubbleItems.None, "icon_waterballoon", 15, "waterballoon"),
    ];

    /// <param name="roll">0 to 99.</param>
    internal static FreeCoinRewardInfo DrawBonus(int roll) => rewards.First(entry => (roll -= entry.randomRate) < 0);

    public void OnClickWatch()
    {
        if (TryBeginWatch())
            HandleProductionMode(FreeCoinHelper.TodayViewCount);
    }

    public void OnClickWatchFail()
    {
        if (TryBeginWatch())
            RetryAsync().Forget();
    }

    /// <summary>
    /// Refuses while another request or a payout is running. If the offer has ended meanwhile, it
    /// only brings the buttons up to date.
    /// </summary>
    bool TryBeginWatch()
    {
        if (playAnimation || !isCloseable)
            return false;
        if (!FreeCoinHelper.CanShow())
        {
            CheckWatchBtn();
            return false;
        }
        isCloseable = false;
        return true;
    }

    [SkipExecTimeCheck]
    async Task RetryAsync()
    {
        var isReady = await RewardVideoAd.RetryIsPossibleToShowVideo().Until(Alive);
        // A dummy target with views left goes on whatever the retry said. Otherwise a video must
        // be ready and dummy videos must be off.
        if ((RewardVideoAd.IsDummyVideoTarget && RewardVideoAd.CanWatchMoreDummyVideos) || (isReady && !PlayerInfo.UseDummyVideo))
            HandleProductionMode(FreeCoinHelper.TodayViewCount);
        else
            Alert(ALERT_TYPE.ADS, reason: null);
    }

    /// <summary>
    /// Asks CanShow again, because the retry may have taken a while. The count passed in is the one
    /// before this view and is used for logging a failure.
    /// </summary>
    void HandleProductionMode(int rewardCount)
    {
        if (!FreeCoinHelper.CanShow())
            EndRequest();
        else if (!Reachability.IsOnline)
            ShowInternetAlert();
        else if (!RewardVideoAd.IsPossibleToShowVideo())
            ShowAdUnavailableAlert();
        else
        {
            chanceInfoLogger ??= new(Place, how);
            chanceInfoLogger.ChanceClassfication(Classification.REWARD, "watch");
            // OnWillEnter names only two ways of opening; any other is logged as the button from
            // here on.
            if (logName.Length == 0)
                logName = ButtonPlacement;
            ShowRewardVideo(rewardCount);
        }
    }

    void ShowInternetAlert() => Alert(ALERT_TYPE.INTERNET, "alert_internet");

    void ShowAdUnavailableAlert() => Alert(ALERT_TYPE.ADS, "alert_ads");

    /// <param name="reason">Logged when there still is no video afterwards.</param>
    void Alert(ALERT_TYPE type, string? reason)
    {
        Scene.ShowPopup("AlertPopup", type, _ =>
        {
            if (this != null && !CheckWatchBtn() && reason is not null)
                LogNoVideo(reason);
        });
        // The request ends here and does not wait for the alert to be closed.
        isCloseable = true;
    }

    void ShowRewardVideo(int rewardCount) => RewardVideoAd.ShowVideoAsync(logName, result => OnVideoEnded(result, rewardCount));

    [SkipExecTimeCheck]
    async Task OnVideoEnded(Video.Result result, int countAtRequest)
    {
        if (this == null)
            return;
        if (!result.IsRewarded())
        {
            isCloseable = true;
            AnalyticsHelper.LogEvent("FreeCoinFail", result.ToString(), countAtRequest, how);
            chanceInfoLogger?.EndProcessWith("unknown_error");
            // The failed chance is closed, so the next attempt gets a logger of its own.
            chanceInfoLogger = new(Place, how);
            RewardVideoAd.AlertFailure(result);
            return;
        }

        await AlertDummyRewardPopup.ShowAfter(result, AlertDummyRewardType.FreeCoin, FreeCoinHelper.RewardCoins).Until(Alive);
        // The count goes up before anything is paid, and rewardCount includes this view.
        if (!TryRecordCompletedView(out var rewardCount))
        {
            EndRequest();
            return;
        }
        RewardVideoAd.onRewardStatusChangedBool?.Invoke(false);
        RewardVideoAd.onRewardStatusChanged?.Invoke();
        SorvanicWrapper.UploadClientData("dailyreward");
        UpdateWatchBtn();
        await CoRewardAnimation(rewardCount);

        chanceInfoLogger?.EndProcessWith("success");
        AnalyticsHelper.LogEvent(
            "free_coins_watch", ANALYTICS_TYPE.APPSFLYER, new Dictionary<string, string> { ["free_coins_watch"] = "1" });
        if (this != null && rewardCount < FreeCoinHelper.MaxViewCount && (RewardVideoAd.IsPossibleToShowVideo() || Define.IsEngineEditor))
            chanceInfoLogger = new(Place, how);
    }

    /// <summary>
    /// With a cap of 5, a count of 4 becomes 5 and is paid. A count of 5 stays as it is and the
    /// caller pays nothing.
    /// </summary>
    static bool TryRecordCompletedView(out int rewardCount)
    {
        var isPaid = FreeCoinHelper.TodayViewCount < FreeCoinHelper.MaxViewCount;
        if (isPaid)
            FreeCoinHelper.AddCountToday(1);
        rewardCount = FreeCoinHelper.TodayViewCount;
        return isPaid;
    }

    /// <summary>Everything is paid before anything moves: the day's count is up already, and a kill must not cost the bonus.</summary>
    [SkipExecTimeCheck]
    async Task<ZelqResult> CoRewardAnimation(int rewardCount)
    {
        playAnimation = true;
        RewardManager.GiveRewards(TillowStatus.EARN_AD, Place, "ads", RewardInfo.Coin(FreeCoinHelper.RewardCoins));
        // Only the view that reaches the cap brings a bonus.
        RewardInfo[] bonus = rewardCount == FreeCoinHelper.MaxViewCount ? [new(DrawBonus(Rng.Range(0, 100)).itemId, 1)] : [];
        if (bonus.Length > 0)
            RewardManager.GiveRewards(TillowStatus.EARN_AD, Place, "attend", bonus);

        var result = await Quietly.Run(() => ShowPayoutAsync(rewardCount, bonus));
        // Must come before EndRequest, since CheckWatchBtn keeps the OK button hidden while this
        // flag is set.
        playAnimation = false;
        this.Live()?.EndRequest();
        return result;
    }

    /// <summary>
    /// Only shows what CoRewardAnimation has already given, so the wallet's count passed to the
    /// coin bar includes the gain.
    /// </summary>
    [NonTryCatchable]
    async Task ShowPayoutAsync(int rewardCount, RewardInfo[] bonus)
    {
        // This lock covers the coins only and is released before the bonus popup, which the player
        // has to answer.
        using (new ScreenMultiLock(enableCurtain: false))
        {
            await Wait.Seconds(BeforeCoinsSeconds, Alive);
            await coinBar.AnimateGain(coinPileTf, Wallet.GetItemCount(Common.ITEM_COIN), Alive);
        }
        SoundWrapper.Play("clear_highscore");
        await Tween.Fill(progress, PartOfDay(rewardCount), FillSeconds).Await(Alive);
        if (bonus.Length == 0)
            return;

        uiChest.SetActive(false);
        var title = RewardChestNewPopup.TitleSpec.TextOnly(new("All done for today!"), new("Claim your special bonus"));
        var box = new RewardChestNewPopup.ChestLook { templateName = RewardChestBase.RewardBoxTemplateName };
        await Scene.ShowAsync(
            nameof(RewardChestNewPopup), new RewardChestNewPopup.Param(bonus, title, RewardChestNewPopup.Body.GiftBox, chestLook: box))
            .Until(Alive);
    }

    /// <summary>
    /// The flag comes first, because CheckWatchBtn reads it to decide on the OK button.
    /// </summary>
    void EndRequest()
    {
        isCloseable = true;
        CheckWatchBtn();
    }
}
