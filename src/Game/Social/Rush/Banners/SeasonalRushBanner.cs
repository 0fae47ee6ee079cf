using State = ZelqPlatform.VantrelRush.Template.VantrelRushHelper.State;

namespace ZelqPlatform.VantrelRush.Template;

public class SeasonalRushBadgeInitializer() : RedDotInitializer(VantrelRushHelper.RootBadgePath);

/// <summary>The rush in the lobby: locked, open, running with the player's rank, or asleep between two rounds.</summary>
public partial class SeasonalRushBanner : Component, IContestBanner
{
    [Bound] internal BannerView view = null!;

    /// <summary>The theme's icon stands here.</summary>
    [Bound] internal Transform circleBgTr = null!;

    [Bound] internal Label rankText = null!, lockedLevelText = null!;
    [Bound] internal ItemCollectEffectHandler collectEffectHandler = null!;
    [Bound] internal GameObject labelRoot = null!, currentUI = null!, lockedStateRoot = null!;
    [Bound] internal Image currentBg = null!;
    [Bound] internal VantrelTimer currentTimer = null!;
    [Bound] internal TimerHolder currentWaitTimer = null!;
    [Bound] internal HueSaturationController[] hueSaturations = [];
    [Bound] internal SeasonalRushTextBubble textBubble = null!;

    internal float waitBubbleHideDelay = 2;

    [NotCopied] GameObject? seasonalIcon;
    [NotCopied] CancellationTokenSource? cts;
    [NotCopied] VantrelMyData? myData;
    [NotCopied] VantrelRushData? rushData;
    TweenGroupContext? twGroupContext;

    public bool IsLockedPreview { get; private set; }

    public IEventSeasonStatus SeasonStatus => SeasonalRushSeasonStatus.Instance;

    protected override void OnCreate() => twGroupContext = Get<TweenGroupContext>();

    protected override void OnDisable()
    {
        Release();
        CtsHelper.TryRelease(ref cts);
    }

    /// <summary>A result waits, so the banner stays though its round is over.</summary>
    public static bool IsEndedByNewPolicy() => BannerModeResolver.Resolve(SeasonalRushSeasonStatus.Instance) == BannerMode.Ended;

    /// <param name="onComplete">Is called when the banner knows what it shows.</param>
    public async Task<ZelqResult> RefreshAsync(Action? onComplete = null)
    {
        labelRoot.SetActive(false);
        CtsHelper.ReAllocate(ref cts);
        var token = cts!.Token;
        var data = await VantrelRushHelper.GetCurrentVantrelRushData(false, token);
        if (token.IsCancellationRequested || this == null)
            return ZelqResult.Success;

        rushData = data;
        var result = Redraw();
        onComplete?.Invoke();
        return result;
    }

    /// <param name="overrideCount">Below 0 for the tokens that the rush has counted.</param>
    [NonTryCatchable]
    public Task<ZelqResult> ShowCollectEffect(int multiplier, int overrideCount = -1)
    {
        var count = overrideCount >= 0 ? overrideCount : VantrelRushHelper.SeasonalTokenCount;
        VantrelRushHelper.ResetScore();
        return collectEffectHandler.ShowEffect(count, twGroupContext, multiplier);
    }

    ZelqResult Redraw()
    {
        if (SeasonalRushSeasonStatus.IsWaitingNextRound)
        {
            SetWaitNextRound();
            return ZelqResult.Success;
        }

        var hasNoRound = rushData is null or { rankingDocument: null, myData: null };
        var state = hasNoRound && !IsEndedByNewPolicy() ? State.NoEvent : VantrelRushHelper.curState;
        myData = VantrelRushHelper.GetMyData();
        if (TryHandleUnavailableState(state))
            return ZelqResult.Success;

        if (rushData?.rankingDocument is { } ranking && VantrelRushHelper.CurSeasonThemeKey == VantrelRushHelper.NoThemeKey)
        {
            VantrelRushHelper.SetThemeKey(ranking);
            VantrelRushHelper.StartEventAfterJoin(ranking);
        }
        if (!SeasonalRushThemeHandler.ValidRushTheme())
            return Hide(ZelqResult.Failure);
        RedrawJoinedState(state);
        return ZelqResult.Success;
    }

    bool TryHandleUnavailableState(State state)
    {
        if (state is State.Stable or State.CanJoin or State.Enter or State.EndEvent)
            return false;

        VantrelRushHelper.RemoveEntryBadges();
        var isNear = state == State.LowLevel && LiveOpsExposureHelper.IsWithinLockedPreview(VantrelRushHelper.UnlockLevel);
        if (isNear)
            VantrelRushHelper.SetThemeKey(rushData?.rankingDocument);
        IsLockedPreview = isNear && SeasonalRushThemeHandler.ValidRushTheme();
        if (!IsLockedPreview)
        {
            gameObject.SetActive(false);
            return true;
        }
        lockedLevelText.Write("Lv.{0}", VantrelRushHelper.UnlockLevel);
        ShowFace();
        return true;
    }

    void RedrawJoinedState(State state)
    {
        IsLockedPreview = false;
        ShowFace();
        currentWaitTimer.SetShown(false);
        currentTimer.SetShown(true);
        SetTimer();

        if (state is State.Stable or State.EndEvent)
            rankText.Text = myData is null ? "" : $"#{myData.rank}";
        else if (state != State.CanJoin)
            gameObject.SetActive(false);
        else if (VantrelRushHelper.NeedToShowSeasonOpenBadge(rushData?.rankingDocument))
            BadgeWrapper.TryAddAndUpdate(VantrelRushHelper.OpenBadgePath);
    }

    ZelqResult SetWaitNextRound()
    {
        if (!SeasonalRushThemeHandler.ValidRushTheme())
            return Hide(ZelqResult.Failure);
        IsLockedPreview = false;
        ShowFace();
        currentTimer.SetShown(false);
        currentWaitTimer.SetShown(true);
        return currentWaitTimer.SetTimerText("Zzz...", localise: false);
    }

    /// <summary>The themed banner without a rank.</summary>
    void ShowFace()
    {
        gameObject.SetActive(true);
        lockedStateRoot.SetActive(IsLockedPreview);
        rankText.Text = "";
        SetBg();
        UpdateBanner();
    }

    ZelqResult SetBg()
    {
        var theme = SeasonalRushThemeHandler.CurrentTheme!;
        currentUI.SetActive(true);
        currentBg.SetShown(true);
        view.SetLook(new(BannerShape.Shield, theme.Key, theme.seasonIcon));
        // Only the kit's own picture can turn grey.
        view.Hero.SetShown(IsLockedPreview);
        circleBgTr.SetShown(!IsLockedPreview);
        Array.ForEach(hueSaturations, theme.Recolour);
        return ZelqResult.Success;
    }

    ZelqResult UpdateBanner()
    {
        Release();
        if (SeasonalRushThemeHandler.ValidTheme is not { } theme)
            return ZelqResult.Success;
        var taken = PoolWrapper.GetItem(theme.seasonalBannerIcon, circleBgTr);
        seasonalIcon = taken.Data;
        seasonalIcon.Live()?.rect.At(0, 0).Scaled(1);
        return taken;
    }

    ZelqResult SetTimer()
    {
        if (myData is not null)
            return currentTimer.SetFinishTime(myData);
        return rushData?.rankingDocument is { } ranking ? currentTimer.SetFinishTime(ranking.endTime) : ZelqResult.Failure;
    }

    ZelqResult Release()
    {
        if (seasonalIcon != null)
            PoolWrapper.Abandon(seasonalIcon);
        seasonalIcon = null;
        return ZelqResult.Success;
    }

    ZelqResult Hide(ZelqResult result)
    {
        gameObject.SetActive(false);
        return result;
    }

    [Template(nameof(SeasonalRushBanner))]
    internal static GameObject Build() =>
        BannerKit.Build<SeasonalRushBanner>(new(BannerShape.Shield, KeyColour.Leaf, SeasonalRushLook.Token), (banner, view) =>
        {
            banner.Off().Add<TweenGroupContext>();
            banner.view = view;
            banner.currentUI = view.gameObject;
            banner.currentBg = view.plate;
            banner.hueSaturations = [view.plate.Add<HueSaturationController>()];
            banner.circleBgTr = view.Body.Rect("Theme").At(0, 6);
            banner.circleBgTr.SiblingIndex = view.Hero.transform.SiblingIndex;

            banner.currentTimer = view.BannerTimer();
            var asleep = view.Pill.Label("", new(19, Pal.White), 82).Off();
            banner.currentWaitTimer = asleep.With<TimerHolder>(timer => timer.timerText = asleep);
            banner.labelRoot = view.BannerFinished().Root;
            (banner.lockedStateRoot, banner.lockedLevelText) = view.BannerLocked();
            banner.rankText = view.BannerRank();
            view.RedDot<SeasonalRushBadgeInitializer>();

            banner.collectEffectHandler = view.Body.CollectEffect(SeasonalRushLook.Token);
            banner.collectEffectHandler.item.GetInChildren<Image>(includeInactive: true)!.AsToken();
            banner.textBubble = SeasonalRushTextBubble.Build(banner).At(50, 8);
        });
}
