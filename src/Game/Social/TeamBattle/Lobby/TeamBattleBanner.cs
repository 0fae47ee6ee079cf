/*
 * Shows the battle as a lobby banner and redraws it when the screen state or the event data
 * change. Redraw does the deciding: it refreshes the badges, works out the state to show, switches
 * the object on or off, and hands over to Draw when it is visible. Listen subscribes to the shared
 * state machine and data handler, and the Alive token ends both subscriptions. Build makes the
 * view and fills the bound fields that the rest relies on.
 */
using static ZelqPlatform.ZoziDedude.Template.TeamBattleHelper;
using static ZelqPlatform.ZoziDedude.Template.TeamBattleScreenState;

namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>The battle in the lobby: locked, counting down with the team's rank, or over.</summary>
public class TeamBattleBanner : BaseOverlayPack, IContestBanner
{
    const int NoRank = -1;

    [Bound] internal BannerView view = null!;
    [Bound] internal TeamBattleThemeVisual themeVisual = null!;
    [Bound] internal VantrelTimer timer = null!;
    [Bound] internal GameObject openLabel = null!, lockedRoot = null!;
    [Bound] internal Label lockedLevelText = null!;
    [Bound] internal ItemCollectEffectHandler collectEffect = null!;
    [Bound] internal Image collectItemIcon = null!;
    [Bound] internal Badge badge = null!;

    bool isListening;

    public override IEventSeasonStatus SeasonStatus => TeamBattleSeasonStatus.Instance;

    protected override void OnCreate() => Listen();

    protected override void OnStart()
    {
        base.OnStart();
        Redraw();
    }

    /// <summary>An ended battle keeps its look while the device is offline.</summary>
    public static TeamBattleScreenState BannerStateOf(TeamBattleScreenState state, BannerMode mode, bool hasReceivableReward) =>
        mode != BannerMode.Ended || state != Offline ? state : hasReceivableReward ? EndedUnclaimed : EndedClaimed;

    public override void OnClickBtn() => TeamBattleEntry.Open(Alive, "banner");

    public override void Redraw()
    {
        // A redraw may be the first call to come, so it subscribes too; the flag makes a repeat do
        // nothing.
        Listen();
        // Done before the early return below, so that the badges follow the state even while the
        // banner is hidden.
        UpdateBadges(State);
        var mode = BannerModeResolver.Resolve(TeamBattleSeasonStatus.Instance);
        // With mode Ended and state Offline a receivable reward gives EndedUnclaimed, which counts
        // as visible, where Offline itself would hide the banner.
        var state = BannerStateOf(State, mode, TeamBattleContext.Capture(EventData).HasReceivableReward);
        IsLockedPreview = state == Locked && LiveOpsExposureHelper.IsWithinLockedPreview(UnlockLevel);
        // Read before SetActive, since the lobby recounts its banners only when this one goes from
        // hidden to shown.
        var wasShown = gameObject.ActiveSelf;
        var isShown = IsLockedPreview || TeamBattleFsm.IsVisible(state);
        gameObject.SetActive(isShown);
        lockedRoot.SetActive(IsLockedPreview);
        if (!isShown)
            return;
        Draw(state);
        if (!wasShown && Scene.CurrentScene() is LevelSceneHandler lobby)
            lobby.overlayHandler.Live()?.CheckShowBannersCount();
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowCollectEffect(int multiplier)
    {
        var points = EventDataHandler.AddedPoint;
        // Zeroed before the await, so that a second call during the flight doesn't show the same
        // points again.
        EventDataHandler.AddedPoint = 0;
        await FlyInGainAsync(collectEffect, points, multiplier);
        return ZelqResult.Success;
    }

    void Draw(TeamBattleScreenState state)
    {
        view.SetLook(LookOf(TeamBattleKit.Current));
        themeVisual.Apply(CurrentTheme);
        themeVisual.SetGrey(IsLockedPreview);
        // A battle not joined has no rank to show, and a joined one may lack its rankings; both
        // give NoRank.
        themeVisual.SetRank(state == Participating || TeamBattleFsm.IsEnded(state) ? EventData.MyTeamInfo?.rank ?? NoRank : NoRank);
        TeamEventThemeResource.Apply(collectItemIcon, CurrentThemeConfig.currencySpritePath);
        lockedLevelText.Write("Lv.{0}", UnlockLevel);
        openLabel.SetActive(state == EndedUnclaimed);
        // An ended battle gets MinValue too, even if its info is still there.
        if (TeamBattleFsm.IsRunning(state) && EventData.CurrentOngoingEventInfo is { } battle)
            timer.SetFinishTime(battle.endTime);
        else
            timer.SetFinishTime(DateTime.MinValue);
    }

    void UpdateBadges(TeamBattleScreenState state)
    {
        BadgeWrapper.SetDot(RewardBadgePath, state == EndedUnclaimed);
        TeamBattleMilestone.RefreshBadges();
        // Claimable milestones narrow the badge to their own path; without them it follows the
        // root path.
        var countsStages = TeamBattleMilestone.HasClaimable;
        badge.SetBadgePath(BadgeTypeImpl.RedDot, BadgeSizeImpl.Medium, countsStages, [countsStages ? MilestoneBadgePath : RootBadgePath]);
    }

    /// <summary>
    /// Also before it has ever been on: the data that show it may come later. One that never was gets no <see cref="OnDestroy"/>.
    /// </summary>
    void Listen()
    {
        if (isListening)
            return;
        isListening = true;
        Fsm.OnStateChanged += OnStateChanged;
        EventDataHandler.OnChangedEventData += OnDataChanged;
        timer.OnTimerFinished = OnBoundaryTimerFinished;
        Alive.Register(StopListening);
    }

    void StopListening()
    {
        Fsm.OnStateChanged -= OnStateChanged;
        EventDataHandler.OnChangedEventData -= OnDataChanged;
    }

    void OnStateChanged(TeamBattleScreenState state) => Redraw();

    /// <summary>
    /// Rank and end time can change while the state stays the same, so the state's event alone
    /// isn't enough.
    /// </summary>
    void OnDataChanged(TeamBattleEventData data) => Redraw();

    static BannerLook LookOf(TeamBattleKit.Look look) => new(BannerShape.Shield, look.Event.Key, look.Token);

    [Template(nameof(TeamBattleBanner))]
    static GameObject Build() => BannerKit.Build<TeamBattleBanner>(LookOf(TeamBattleKit.Match), (banner, view) =>
    {
        banner.Off().Add<TweenGroupContext>();
        banner.view = view;
        banner.btn = view.Button;
        banner.themeVisual = view.Body.Rect("Theme").Fill().Add<TeamBattleThemeVisual>();
        // The theme picture takes the place of the hero, which is turned off, so that the layers
        // keep their order.
        banner.themeVisual.transform.SiblingIndex = view.Hero.Off().transform.SiblingIndex;
        banner.timer = view.BannerTimer();
        (banner.openLabel, var open) = view.BannerFinished();
        open.Get<LocalizationText>()!.textKey = "Open";
        (banner.lockedRoot, banner.lockedLevelText) = view.BannerLocked();
        banner.collectEffect = view.Body.CollectEffect(TeamBattleKit.Match.Token);
        // Needs collectEffect from the step before; inactive children are searched too, as the
        // item may be off.
        banner.collectItemIcon = banner.collectEffect.item.GetInChildren<Image>(includeInactive: true)!;
        view.PutDotsLeft();
        banner.badge = view.RedDot<TeamBattleBadgeInitializer>();
    });
}
