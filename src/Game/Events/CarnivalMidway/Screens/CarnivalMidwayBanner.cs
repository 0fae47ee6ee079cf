/*
 * Draws the event's banner in the lobby and, after a counted win, at the end of a level. Redraw
 * chooses between running, locked preview and hidden from the manager's state. A win is shown in
 * two steps: the drawing holds the bar one step back, then ShowCollectEffect brings it up to the
 * true streak. The manager's flags StreakWonThisRound and StreakFailedThisRound mark news not yet
 * shown, and the guidance methods lower them as they show it. A tap leads to the start popup or
 * the main page, depending on state, and the banner is redrawn when the page is done.
 */
using static Orbolo.CarnivalMidwayState;

namespace Orbolo.CarnivalMidway;

public class CarnivalMidwayBadgeInitializer() : RedDotInitializer(CarnivalMidwayManager.RootBadgePath);

/// <summary>Dart Fair in the lobby. After a level it also shows the streak in figures, and takes no taps.</summary>
public class CarnivalMidwayBanner : BaseOverlayPack
{
    /// <summary>
    /// The bubble rises from -42 to -13, in the same .3 seconds in which the bar fills.
    /// </summary>
    const float TextBubbleHiddenY = -42, TextBubbleShownY = -13, GainSeconds = .3f;

    [Bound] internal BannerView view = null!;
    [Bound] internal Label streakText = null!;
    [Bound] internal RectTransform textBubble = null!;
    [Bound] internal GameObject completeObj = null!, textParticle = null!;
    [Bound] internal CarnivalMidwayIcon stageIcon = null!;
    [Bound] internal ItemCollectEffectHandler collectEffectHandler = null!;
    [Bound] internal WinStreakTextBubble winStreakBubble = null!;

    static CarnivalMidwayManager Manager => CarnivalMidwayManager.Instance;

    static int Streak => Manager.UserData.streakCount;

    /// <summary>
    /// A cleared stage or a waiting game of darts overrides what the caller asked for.
    /// </summary>
    public static CarnivalMidwayClearType ResolveClearType(CarnivalMidwayState state, CarnivalMidwayClearType fallback) => state switch
    {
        StageClear => CarnivalMidwayClearType.StageAchieved,
        MinigameActive or MinigameIncomplete => CarnivalMidwayClearType.ResumeMinigame,
        _ => fallback,
    };

    /// <summary>
    /// A goal below 1 gives 0 rather than a division by zero. The result is not capped: 2 of 5
    /// gives .4, but 7 of 5 gives 1.4; StepFill limits it for the bar.
    /// </summary>
    public static float GetStepFillAmount(int streakCount, int goal) => goal < 1 ? 0 : (float)streakCount / goal;

    /// <summary>For the end of a level: when the win has counted, a banner appears there and counts it in.</summary>
    /// <param name="tweenGroup">What moves there, so that a tap hurries the banner too.</param>
    public static void ShowCountedWin(Transform place, string tweenGroup)
    {
        if (!Manager.IsNeedToUpdate || Templates.Create(nameof(CarnivalMidwayBanner), place).Live() is not { } made)
            return;
        var banner = made.Get<CarnivalMidwayBanner>()!.At(0, 0);
        // The group must be there before ShowCollectEffect, because PlayGainAsync hands it to the
        // effect. Redraw comes before it too, since it may switch the banner off, and then no
        // effect plays.
        banner.Add<TweenGroupContext>().Initialize(tweenGroup);
        banner.Redraw();
        banner.ShowCollectEffect().Forget();
    }

    public override void Redraw()
    {
        // Comes first, because the checks below read state that may depend on the timer.
        Manager.CheckTimer();
        var isShowable = Manager.ShouldShowBanner;
        IsLockedPreview = !isShowable && Manager.IsActivePeriod && Manager.State is not (Completed or Expired)
            && !CarnivalMidwayManager.IsClimbUnderWay && LiveOpsExposureHelper.IsWithinLockedPreview(Manager.UnlockLevel);
        // A cleared stage keeps its banner even when the timer has stopped.
        var isRunning = isShowable && (Manager.IsTimerRunning || Manager.State == StageClear);
        gameObject.SetActive(isRunning || IsLockedPreview);
        if (isRunning)
        {
            RedrawContent();
        }
        else if (IsLockedPreview)
        {
            view.ShowLocked(Manager.UnlockLevel);
            view.Progress = 0;
        }
    }

    public override void OnClickBtn()
    {
        if (!Scene.IsInPlayScene)
            OnClickAsync().Forget();
    }

    /// <summary>Opens the page as a tap would, with a sequence of the caller's choice.</summary>
    public Task OnClickAsyncWithParam(CarnivalMidwayClearType type)
    {
        MarkSessionSeen();
        return ShowMainPopupAndRedrawAsync(type);
    }

    /// <summary>Counts the figure up, with sparks at each step.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> AnimateCountUp(int from, int to, int goal)
    {
        // Remembers the figure last drawn, so sparks fly when it changes and not on every frame.
        // When from is not below to, nothing is drawn.
        var shown = from;
        if (from < to)
            await Tween.Count(from, to, GainSeconds, Show).Ease(Ease.OutQuad).LinkTo(this).Await(Alive);
        return ZelqResult.Success;

        void Show(int value)
        {
            if (value != shown)
                RestartSparks();
            shown = value;
            streakText.Text = $"{value}/{goal}";
        }
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowCollectEffect()
    {
        if (!gameObject.ActiveInHierarchy)
            return ZelqResult.Success;
        // Mark and bubble go first, so that the goal does not look reached before the gain has
        // been shown.
        completeObj.SetActive(false);
        textBubble.gameObject.SetActive(false);
        if (Scene.IsInPlayScene)
        {
            await PlayGainAsync();
        }
        else
        {
            // In the lobby this closes the gap of one step that RedrawContent left.
            view.Progress = StepFill(Streak);
            ShowStreakProgressGuidanceIfNeeded();
        }
        completeObj.SetActive(Streak >= Manager.CurrentStreakGoal);
        return ZelqResult.Success;
    }

    public void ShowStreakProgressGuidanceIfNeeded()
    {
        if (!gameObject.ActiveInHierarchy || !Manager.StreakWonThisRound)
            return;
        // Lowered as the hint is shown, so one win gives one hint. A hidden banner returns earlier
        // and leaves the flag for later.
        Manager.StreakWonThisRound = false;
        winStreakBubble.ShowProgress(Manager.UserData.currentStage, Streak, Manager.CurrentStreakGoal, StreakEvents.GuidanceSeconds);
    }

    /// <summary>
    /// Tells whether the hint was shown. Like its counterpart for wins, it uses up the flag.
    /// </summary>
    public bool ShowStreakFailGuidanceIfNeeded()
    {
        if (!gameObject.ActiveInHierarchy || !Manager.StreakFailedThisRound)
            return false;
        Manager.StreakFailedThisRound = false;
        winStreakBubble.ShowFail(Manager.UserData.currentStage, StreakEvents.GuidanceSeconds);
        return true;
    }

    [Template(nameof(CarnivalMidwayBanner))]
    static GameObject Build() =>
        BannerKit.Build<CarnivalMidwayBanner>(new(BannerShape.Disc, KeyColour.Coral, "icon_bigtop1", HasRing: true), (banner, view) =>
        {
            banner.view = view;
            banner.btn = view.Button;
            banner.stageIcon = view.Hero.Add<CarnivalMidwayIcon>();
            banner.stageIcon.targetImage = view.Hero;
            banner.collectEffectHandler = view.Body.CollectEffect("fair_balloon1");
            banner.completeObj = view.Body.Icon("seal_chosen", 34).At(-32, 30).Off().gameObject;
            var above = view.Body.Rect("Count", 0, 0).At(0, 30, ChildAlign.UpperCentre);
            above.transform.SetAsFirstSibling(); // it rises from behind the banner
            banner.textBubble = above.Box("tip", 84, 42).Off().Rect;
            banner.streakText = banner.textBubble.Label("", TextLook.Label, 70).At(0, 2);
            banner.textParticle = banner.textBubble.Rect("Sparks").Off().Add<Particles>().Sparks(60).gameObject;
            banner.winStreakBubble = view.StreakBubble();
            view.RedDot<CarnivalMidwayBadgeInitializer>();
            view.Timer.onTimerEnd.Add(banner.OnTimeEndByTimerHolder);
        });

    static float StepFill(int streak) => Math.Clamp(GetStepFillAmount(streak, Manager.CurrentStreakGoal), 0, 1);

    void OnTimeEndByTimerHolder() => Redraw();

    void RedrawContent()
    {
        view.ShowTimer(TimerKeys.CarnivalMidway);
        // Outside a level, a win not yet shown holds the bar one step back: streak 3 of 5 draws .4
        // now, and ShowCollectEffect raises it to .6.
        var isGainDue = !Scene.IsInPlayScene && Manager.StreakWonThisRound;
        view.Progress = StepFill(isGainDue ? Streak - 1 : Streak);
        stageIcon.Refresh();
        // The whole "or" list belongs to the state pattern, so the mark needs one of the three
        // states and no gain still due. The bubble's line below reads the same way.
        completeObj.SetActive(!isGainDue && Manager.State is StageClear or MinigameActive or MinigameIncomplete);
        ShowCount(Streak, TextBubbleShownY);
        textBubble.gameObject.SetActive(Scene.IsInPlayScene && Manager.State is Active or StageClear);

        // The dot appears only while the event waits to be started and its opening has not been
        // seen.
        BadgeWrapper.SetDot(CarnivalMidwayManager.RootBadgePath, Manager.State == Available && Manager.NeedToShowSeasonOpenBadge());
    }

    void RestartSparks()
    {
        // Switching off and on starts the burst again, even if the last one still runs.
        textParticle.SetActive(false);
        textParticle.SetActive(true);
    }

    void ShowCount(int streak, float y)
    {
        // Never shows less than 0, which matters when PlayGainAsync passes one less than the
        // streak.
        streakText.Text = $"{Math.Max(streak, 0)}/{Manager.CurrentStreakGoal}";
        textBubble.AnchoredPosition = textBubble.AnchoredPosition with { Y = y };
    }

    [NonTryCatchable]
    async Task PlayGainAsync()
    {
        // Sets bar and figure to the value before the win, with the bubble down behind the banner.
        view.Progress = StepFill(Streak - 1);
        ShowCount(Streak - 1, TextBubbleHiddenY);
        await collectEffectHandler.ShowEffect(Get<TweenGroupContext>()).Until(Alive);
        ShowStreakProgressGuidanceIfNeeded();
        textBubble.gameObject.SetActive(true);
        // Not awaited, so the bar fills while the bubble rises. The new figure and the sparks come
        // once it is up.
        view.AnimateProgress(StepFill(Streak), GainSeconds).Forget();
        await Tween.MoveAnchoredY(textBubble, TextBubbleShownY, GainSeconds).Ease(Ease.OutQuad).Await(Alive);
        RestartSparks();
        ShowCount(Streak, TextBubbleShownY);
    }

    static void MarkSessionSeen()
    {
        Manager.SetSeasonOpenBadgeAsViewed();
        BadgeWrapper.TryRemoveAndUpdate(CarnivalMidwayManager.RootBadgePath);
    }

    /// <param name="fallback">What the page plays unless a game of darts waits.</param>
    [SkipExecTimeCheck]
    async Task ShowMainPopupAndRedrawAsync(CarnivalMidwayClearType fallback)
    {
        await Manager.ShowMainPopupSequenceAsync(ResolveClearType(Manager.State, fallback));
        // The page may have been open for long, and the banner or the lobby may be gone by now.
        this.Live()?.Redraw();
        RewardLobby.Page.Live()?.RefreshBottomMenuAlert();
    }

    [SkipExecTimeCheck]
    async Task OnClickAsync()
    {
        var byHand = new CarnivalMidwayStartPopup.Param { isForceEntry = false };
        // Below the needed level the start popup is all there is; no flag is changed.
        if (!Manager.IsAvailableLevel)
        {
            await Scene.ShowAsync(nameof(CarnivalMidwayStartPopup), byHand);
            return;
        }

        // A tap also ends the wish for an update, so ShowCountedWin stays quiet until the manager
        // raises it again.
        Manager.IsNeedToUpdate = false;
        // Once started, the event goes straight to its page. Before that the start popup opens,
        // but only while the timer runs; otherwise the tap does nothing more.
        if (Manager.State != Available)
        {
            await ShowMainPopupAndRedrawAsync(CarnivalMidwayClearType.Middle);
        }
        else if (Manager.IsTimerRunning)
        {
            Manager.OnBannerTapped();
            MarkSessionSeen();
            await Scene.ShowAsync(nameof(CarnivalMidwayStartPopup), byHand);
        }
    }
}

/// <summary>The tent of the present stage.</summary>
public class CarnivalMidwayIcon : Component
{
    [Bound] internal Image targetImage = null!;

    public ZelqResult Refresh()
    {
        var sprite = SpriteCacheWrapper.Get(CarnivalMidwayManager.GetStageSpriteName(CarnivalMidwayManager.Instance.UserData.currentStage));
        // A missing sprite is logged and the present picture stays; the result is still Success.
        if (sprite.HasError())
            DebugWrapper.LogError("FailInfoHandler CarnivalMidway Icon Has Null");
        else
            targetImage.Sprite = sprite.Data;
        return ZelqResult.Success;
    }
}
