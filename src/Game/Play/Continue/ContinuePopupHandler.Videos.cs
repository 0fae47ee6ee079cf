/*
 * Offers up to three reward videos and adds up the moves they earn. SetUpVideoOffer decides
 * whether the offer appears, and a tap leads through OnClickWatch to OnVideoEnded, which either
 * counts the reward or hands over to OnVideoFailed. indexContinue is the shared state: it counts
 * the videos seen and so also points at the next reward. After a reward WatchContinueAnim swaps
 * the popup for the window of videos, where the player can watch on or go on playing with the
 * total.
 */
namespace Orbolo;

// Up to three videos in a row, each for some moves.
partial class ContinuePopupHandler
{
    const int FirstDummyVideoLevel = 19, CompensationCoins = 10;
    /// <summary>
    /// The length sets the number of videos. BuildVideoWindow has places, arrows and dimming for
    /// three, so a change here needs one there too.
    /// </summary>
    static readonly int[] AdAddMoveCounts = [2, 2, 1];

    /// <summary>The offer below the window, and the window that replaces both after the first video.</summary>
    [Bound] internal GameObject watchAndPlay = null!, windowContinue = null!;

    [Bound] internal CustomButton playOnVideo = null!, playOnVideo_disable = null!, btnWatch = null!, btnWatch_disable = null!;
    [Bound] internal Label descContinue = null!;

    /// <summary>For each video: its reward, the tick on it, and the light that says that it is next.</summary>
    [Bound] internal CanvasGroup[] addBundleCGs = null!;
    [Bound] internal GameObject[] addBundleChecks = null!, addBundles = null!;

    /// <summary>From each reward to the next.</summary>
    [Bound] internal Image[] arrows = null!;

    /// <summary>
    /// At most one chance is open at a time; it is null without an offer and after the last video.
    /// </summary>
    ChanceInfoLogger? rewardVideoContinueChanceInfoLogger;

    /// <summary>The videos seen.</summary>
    int indexContinue;

    /// <summary>
    /// The total so far: 2 after one video, 4 after two, 5 after three. With none seen it still
    /// counts the first.
    /// </summary>
    ContinuePopupResultParam Watched => new(AdAddMoveCounts.Take(Math.Max(indexContinue, 1)).Sum(), "ADDMOVE_WATCH");

    public static bool CanShowDummyVideo(Parameter param) =>
        !Tillow.IsRichOver24Hours && param.level.levelNumber >= FirstDummyVideoLevel && param.tryCount < 1
        && RewardVideoAd.IsDummyVideoTarget && RewardVideoAd.CanWatchMoreDummyContinueVideos;

    /// <summary>
    /// A free continue gets no video offer, and the logger stays null.
    /// </summary>
    ZelqResult SetUpVideoOffer()
    {
        if (isFree)
            return ZelqResult.Success;
        // Real and dummy videos exclude each other through IsDummyVideoTarget, and both are for
        // the first try.
        var hasReal = ContinueVideoGuide.CanShowVideo() == ContinueVideoStatus.CanShow && popupParam.tryCount == 0
            && RewardVideoAd.HasReachedUnlockAdLevel && !RewardVideoAd.IsDummyVideoTarget && RewardVideoAd.HasRealVideo;
        watchAndPlay.SetActive(hasReal || CanShowDummyVideo(popupParam));
        if (watchAndPlay.ActiveSelf)
            rewardVideoContinueChanceInfoLogger = new($"{Offer.Where}_1", How.EVENT_EXPOSURE) { CustomContent = "watch_and_play" };
        return ZelqResult.Success;
    }

    void OnNetworkChanged(bool isOnline) => CheckWatchBtn();

    void CheckWatchBtn()
    {
        // Once all the videos are seen, both buttons in the window disappear. While some are left,
        // exactly one shows: the active one needs a connection and a loaded real video, whereas
        // the buttons of the first offer depend on the connection alone.
        var hasMore = indexContinue < AdAddMoveCounts.Length;
        var isReady = Reachability.IsOnline && RewardVideoAd.HasRealVideo && !PlayerInfo.UseDummyVideo;
        playOnVideo.Shown(Reachability.IsOnline);
        playOnVideo_disable.Shown(!Reachability.IsOnline);
        btnWatch.Shown(hasMore && isReady);
        btnWatch_disable.Shown(hasMore && !isReady);
    }

    public void OnClickWatch()
    {
        if (!IsOnlineOrAlert())
            return;
        rewardVideoContinueChanceInfoLogger?.ChanceClassfication(Classification.REWARD, "continue");
        // Kept in a local, so that the result is recorded for the zone in which the video was
        // started.
        var zone = ContinueVideoGuide.ChanceInfoZone;
        RewardVideoAd.ShowVideoAsync(zone, result => OnVideoEnded(result, zone));
    }

    public void OnClickRetryWatch() => Quietly.Run(async () =>
    {
        if (!IsOnlineOrAlert())
            return;
        await RewardVideoAd.RetryIsPossibleToShowVideo().Until(Alive);
        // Goes through the ordinary click, which checks the connection again after the wait.
        OnClickWatch();
    }).Forget();

    bool IsOnlineOrAlert() => AlertPopupHandler.CheckOnline(_ => this.Live()?.CheckWatchBtn());

    [SkipExecTimeCheck]
    async Task OnVideoEnded(Video.Result result, string zone)
    {
        // The popup may have been destroyed while the video ran.
        if (this == null)
            return;
        // Recorded before the branch, because OnVideoFailed asks the guide about the zone and
        // about compensation.
        VideoShowFailHandleGuide.RecordVideoShowResult(result, zone);
        if (!result.IsRewarded())
        {
            OnVideoFailed(result, zone);
            return;
        }
        // A result that comes in after the last reward earns nothing.
        if (indexContinue >= AdAddMoveCounts.Length)
            return;

        ContinueVideoGuide.OnShowVideo();
        // The count goes up before Watched is read, so the total includes this video. After the
        // first one, moves is 2, the total is 2 and the next chance ends in _2; after the third
        // there is no next chance.
        var moves = AdAddMoveCounts[indexContinue++];
        Paid(Watched);
        ChangeChance("success", indexContinue < AdAddMoveCounts.Length ? $"{Offer.Where}_{indexContinue + 1}" : null);
        await AlertDummyRewardPopup.ShowAfter(result, AlertDummyRewardType.Continue, moves).Until(Alive);
        WatchContinueAnim().Forget();
        Log(Guid.NewGuid().ToString(), TillowStatus.EARN_AD, Common.TILLOW_WHERE.continue_1, "move", moves, isInst: true);
    }

    void OnVideoFailed(Video.Result result, string zone)
    {
        ChangeChance("unknown_error", Offer.Where.ToString());
        // The zone is shared, so the buttons of the offer and of the window are both blocked.
        if (!VideoShowFailHandleGuide.IsVideoButtonEnabled(zone))
            btnWatch.Interactable = playOnVideo.Interactable = false;
        // A cancelled video, or a failure that calls for no compensation, ends with a message.
        // Otherwise a popup opens, and the coins are logged in its callback.
        if (result == Video.Result.USER_CANCELED || !VideoShowFailHandleGuide.IsRewardNeed())
        {
            RewardVideoAd.AlertFailure(result);
            return;
        }
        Scene.ShowPopup("AlertPopup", AlertPopupHandler.ALERT_TYPE.VIDEO_FAIL_REWARD, _ =>
        {
            TillowLogger.InventoryLog(TillowStatus.EARN, $"{Offer.Where}_showfail", Common.ITEM_COIN, CompensationCoins);
            VideoShowFailHandleGuide.RecordAfterFailRewardGranted();
        });
    }

    /// <summary>Ends the open chance of the log, and opens one for another place.</summary>
    ZelqResult ChangeChance(string outcome, string? next)
    {
        // The old chance is closed before the field is overwritten. With null for next none is
        // open, and later calls on it do nothing.
        rewardVideoContinueChanceInfoLogger?.EndProcessWith(outcome);
        rewardVideoContinueChanceInfoLogger = next is null ? null : new(next, How.EVENT_EXPOSURE);
        return ZelqResult.Success;
    }

    public void OnClickPlayInContinue()
    {
        // A second tap must not answer the popup again.
        if (isAnswered)
            return;
        var watched = Watched;
        ZelqLogger.Log($"moveByWatch={watched.AddMove}");
        ContinueVideoGuide.OnContinueWithVideo();
        Answer(watched);
    }

    /// <summary>Ticks the reward of the video just seen and lights the next one.</summary>
    Task<ZelqResult> WatchContinueAnim() => Quietly.Run(async () =>
    {
        // Held until the whole animation has ended, including the early return after the last
        // video.
        using var held = new ScreenMultiLock(enableCurtain: false);
        window.SetActive(false);
        watchAndPlay.SetActive(false);
        continueBannerHandler.Live()?.Shown(false);
        windowContinue.SetActive(true);
        CheckWatchBtn();

        // indexContinue has already moved on. After the second video, seen is 1: tick 1 appears,
        // arrow 1 turns green and reward 2 lights up.
        var seen = indexContinue - 1;
        var isLast = indexContinue == AdAddMoveCounts.Length;
        if (isLast)
            descContinue.Write("You got all the rewards!");
        else
            await Wait.Seconds(.5f, Alive);
        addBundles[seen].SetActive(false);
        addBundleChecks[seen].SetActive(true);
        SoundWrapper.Play("icon_add");
        await Tween.PunchScale(addBundleChecks[seen], .3f, .5f, vibrato: 5, elasticity: .5f).Await(Alive);
        // The last reward has no arrow and no successor, so going on would run past both arrays.
        if (isLast)
            return;
        await Tween.PunchScale(arrows[seen].Tinted(Tint.Hex(0x43B649)), 1, .5f, vibrato: 5, elasticity: .5f).Await(Alive);
        await Tween.Alpha(addBundleCGs[seen + 1], 1, .5f).Await(Alive);
        addBundles[seen + 1].SetActive(true);
    });
}
