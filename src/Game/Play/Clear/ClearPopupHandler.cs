/*
 * Runs the popup at the end of a cleared level. OnWillEnter fills in the content and starts the
 * entrance: title, stars, first-try badge, then the progress bar. Only after that does the Next
 * button appear and isCloseable turn true. Leaving by button or close goes through
 * ProcessPopupExit, which speeds up the tweens, waits for isCloseable, may show an offer, and
 * closes with a ClearType. The tweens share one group, registered in OnCreate and unregistered in
 * OnWillLeave.
 */
namespace Orbolo;

public enum ClearType { Next = 0, Replay = 1, Close = 2 }

/// <summary>
/// The end of every cleared level: stars, score, and the way to the next milestone. Closes with a <see cref="ClearType"/>.
/// </summary>
public partial class ClearPopupHandler : BasePopupHandler
{
    public sealed record Param(
        Data.Level level, ScoreInfo scoreInfo, int addedStarCount, GameMode gameMode, int rewardMultiplier, bool isFirstClear,
        bool clearedOnFirstTry)
    {
        public int badgeAnimMultiplier = 1;
    }

    const string PopupName = "ClearPopup", TweenGroup = nameof(ClearPopupHandler);
    const float HurriedSpeed = 3;

    [Bound] internal Label score = null!, best = null!;
    [Bound] internal TitleHolder levelNumber = null!;
    [Bound] internal CustomButton btnNext = null!;
    [Bound] internal ClearStarHandler starHandler = null!;
    [Bound] internal Transform firstTryBadgeRoot = null!, weeklyDerbyRoot = null!;

    Param popupParam = null!;
    CancellationTokenSource? cts;
    /// <summary>
    /// isCloseable is set when the entrance has ended; the other two go from false to true once and
    /// are not reset here.
    /// </summary>
    bool isCloseable, isFastForwarding, isProcessingClick;

    public override bool HandleClickOutside => false;
    public override float CurtainAlpha => 200f / 255;

    protected override void OnCreate()
    {
        base.OnCreate();
        TweenGroupManager.RegisterGroup(TweenGroup);
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // A missing or wrong parameter ends the entry before anything reads popupParam.
        if (param is not Param given)
            return Refuse(ZelqResult.Failure);
        popupParam = given;
        levelNumber.SetTitle(LevelKit.TitleOf(given.level.levelNumber, given.gameMode, stagesBack: 1), needLocalize: false);
        // The format groups thousands and keeps a zero: 12345 becomes 12,345 in an English
        // culture, and 0 stays 0.
        score.Text = $"{given.scoreInfo.score:#,##0}";
        best.Shown(false);
        btnNext.Shown(false);
        ChangeStyles(given.level.difficultyType);
        starHandler.Initialize();
        // Must run before the animation starts, which reads isShowProgress and the stored
        // progress.
        SetEpisodeReward();
        ShowWeeklyDerbyBanner();
        CarnivalMidway.CarnivalMidwayBanner.ShowCountedWin(streakBannerRoot, TweenGroup);
        // Linked to Alive, so the entrance is cancelled when the popup's life ends as well as
        // through its own source.
        cts = CancellationTokenSource.CreateLinkedTokenSource(Alive);
        StartEnterPopupAnimation(cts.Token).Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        base.OnWillLeave();
        ReleaseRewardBubble();
        CtsHelper.TryRelease(ref cts);
        return TweenGroupManager.UnregisterGroup(TweenGroup);
    }

    void ShowWeeklyDerbyBanner()
    {
        var derby = WeeklyDerbyManager.Instance;
        // The pattern takes in all four states, so IsUnlocked is required for each of them.
        var hasNews = derby.IsUnlocked && derby.Fsm.State is WeeklyDerbyState.UnlockedNotJoined or WeeklyDerbyState.Participating
            or WeeklyDerbyState.EndedUnclaimedRanked or WeeklyDerbyState.EndedUnclaimedUnranked;
        // Without a template for the banner, the derby is passed over and the popup goes on.
        if (hasNews && Templates.Get(nameof(WeeklyDerbyClearBanner)) is { } banner)
            banner.Create<WeeklyDerbyClearBanner>(weeklyDerbyRoot).Show();
    }

    [SkipExecTimeCheck]
    async Task StartEnterPopupAnimation(CancellationToken token)
    {
        await Quietly.Run(() => AnimationAsync(token));
        // The popup may have been destroyed during the wait, and the lines below would then touch
        // a dead object.
        if (this == null)
            return;
        if (token.IsCancellationRequested)
            CleanupAnimation();
        // Set after a cancelled entrance too, because ProcessPopupExit waits for it and would
        // otherwise hang until the popup's life ends.
        isCloseable = true;
        _ = Tween.Scale(btnNext.Shown(true), .6f, 1, .2f).Ease(Ease.OutBack);
    }

    void CleanupAnimation()
    {
        ZelqLogger.Log("Cleaning up after cancellation");
        starHandler.Cleanup();
        Tweens.Kill(best);
    }

    [NonTryCatchable]
    async Task AnimationAsync(CancellationToken token)
    {
        await Wait.Seconds(.1f, token);
        SoundWrapper.Play("clear_highscore");
        _ = Tween.Alpha(best.Shown(true), 0, 1, .3f).ApplyGroupSpeed(TweenGroup);
        _ = Tween.Scale(best, 1.2f, 1, .3f).ApplyGroupSpeed(TweenGroup);
        await Wait.Seconds(.3f, token);
        // Awaited, so the badge and the bar wait until the last star has landed.
        await starHandler.PlayStarAnimation(popupParam.scoreInfo.star, TweenGroup, token);
        await TrySetFirstTryBadgeAsync(token);
        // A replay ends here: its bar already stands at the full count, and the rating question
        // belongs to first clears.
        if (!isShowProgress || !popupParam.isFirstClear)
            return;
        await FillProgressAsync(token);
        AskForRating();
    }

    [NonTryCatchable]
    async Task TrySetFirstTryBadgeAsync(CancellationToken token)
    {
        if (!popupParam.clearedOnFirstTry)
            return;
        Templates.Create("FirstTryBadge", firstTryBadgeRoot);
        SoundWrapper.Play("try_badge");
        await Wait.Seconds(.4f, token);
    }

    void AskForRating()
    {
        var record = Root.Data.userdata.record;
        // Asks after level 20 or 47, and no more once the record says that it was done.
        if (popupParam.level.levelNumber is not (20 or 47) || record.isOpendReview)
            return;
        StarRateHelper.Open(1, result =>
        {
            ZelqLogger.Log($"StarRatePopup closed with result: {result}");
            // Set when the rating popup reports back, whatever the result, and not when it opens.
            record.isOpendReview = true;
        }, this);
    }

    /// <summary>Only the first call counts.</summary>
    public bool FastForward(float timeScale)
    {
        if (isFastForwarding)
            return false;
        isFastForwarding = true;
        // Reaches the tweens that were given the group's speed. At 3 the bar's .6 seconds become
        // .2, while the pauses made with Wait.Seconds are not given the group.
        TweenGroupManager.SetTimeScale(TweenGroup, timeScale);
        return true;
    }

    public override void OnClickOutside()
    {
        // The visible Next button marks the end of the entrance: before that a click hurries it,
        // afterwards it counts as Next.
        if (btnNext.gameObject.ActiveSelf)
            OnClickNext();
        else
            FastForward(HurriedSpeed);
    }

    public void OnClickNext() => ProcessPopupExit(ClearType.Next).Forget();
    public override void OnClickClose() => ProcessPopupExit(ClearType.Close).Forget();

    Task<ZelqResult> ProcessPopupExit(ClearType type) => Quietly.Run(async () =>
    {
        // A second click during the wait or the offer returns here, so no second offer opens and
        // the popup is closed once.
        if (isProcessingClick)
            return;
        isProcessingClick = true;
        FastForward(HurriedSpeed);
        // A click may come before the entrance ends; waiting lets the stars and the bar finish, at
        // the hurried speed.
        if (!isCloseable)
            await Wait.Until(() => isCloseable, Alive);
        var offers = OfferService.Instance.GetOffers(DisplayMethodType.Popup, TriggerType.OnLevelClear) ?? [];
        if (TakeOffer(offers, popupParam.level.levelNumber) is { } offer)
        {
            // It would stand out below the offer.
            weeklyDerbyRoot.Shown(false);
            var shown = new BundlePopup.Param(offer, How.EVENT_EXPOSURE, "clearpopup_exposure", Common.DifficultyType.Normal);
            // The clear popup stays open below the offer and closes after it.
            await Scene.ShowAsync(nameof(BundlePopup), shown).Until(Alive);
        }
        Scene.CloseByNamePopup(PopupName, type);
    });

    /// <summary>The bundle for a cleared level, once for each new level; else the mega sale.</summary>
    internal static FinalOffer? TakeOffer(IEnumerable<FinalOffer> offers, int levelNumber)
    {
        var (levelClear, megaSale) = FindPriorityOffers(offers);
        // With 12 stored and a current level of 13, clearing 13 is new; clearing 13 again is not,
        // as 13 is stored by then. Without a player profile the second comparison is against null
        // and therefore false, which leaves the mega sale.
        var isNew = levelNumber > LevelClearBundleManager.levelNumber.Get(0)
            && levelNumber >= OfferService.Instance.PlayerProfile?.CurrentLevel;
        if (levelClear is null || !isNew)
            return megaSale;
        // Stored when the bundle is handed out, before it is shown. Where there is no bundle the
        // stored level stays as it was.
        LevelClearBundleManager.levelNumber.Set(levelNumber);
        return levelClear;
    }

    [NonTryCatchable]
    static (FinalOffer? LevelClear, FinalOffer? MegaSale) FindPriorityOffers(IEnumerable<FinalOffer> offers)
    {
        FinalOffer? levelClear = null, megaSale = null;
        foreach (var offer in offers)
        {
            // The search goes on until both are found, so of two bundles that come before the mega
            // sale the later one is returned. Either result may be null.
            if (offer.Template.ProductId == "levelClearBundle")
                levelClear = offer;
            else if (offer.Template.ProductId == "megaSale")
                megaSale = offer;
            if (levelClear is not null && megaSale is not null)
                break;
        }
        return (levelClear, megaSale);
    }
}
