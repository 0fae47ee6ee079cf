/*
 * Draws the lobby banner of two races, which share an abstract base and differ in helper, season
 * status, look and popup names. UpdateAndRedrawAsync is the way in: it refreshes the race state
 * through the helper, and then either TryHandleUnavailableState hides the banner or turns it into
 * a locked preview, or Redraw takes over. Redraw leads on to RedrawLeaderboardState and
 * RedrawFinishedState, and each step may stop before the next. Build fills the parts that these
 * methods write to. Red dots hang on the badge paths of the helpers, and the redraw adds and
 * removes badges under those paths.
 */
namespace ZelqPlatform.VantrelRace.Template;

public class StarRaceBadgeInitializer() : RedDotInitializer(StarRaceHelper.RootBadgePath);

public class VantrelRaceBadgeInitializer() : RedDotInitializer(VantrelRaceHelper.RootBadgePath);

/// <summary>
/// The base constructor still gets the root path; the override makes BadgePath answer with the
/// reward path instead.
/// </summary>
public class VantrelRaceRewardBadgeInitializer : VantrelRaceBadgeInitializer
{
    public override string BadgePath => VantrelRaceHelper.RewardBadgePath;
}

/// <summary>A race's banner in the lobby. It keeps nothing: every redraw follows the race as it is then.</summary>
public abstract partial class BaseRaceSceneBanner : Component, IContestBanner
{
    /// <summary>Says that a reward waits.</summary>
    [Bound] internal GameObject completeObj = null!;

    [Bound] internal VantrelTimer timer = null!;
    [Bound] internal Label rankTMP = null!;
    [Bound] internal ItemCollectEffectHandler collectEffectHandler = null!;
    [Bound(Optional = true)] internal GameObject? lockedStateRoot;
    [Bound(Optional = true)] internal Label? lockedLevelText;

    [NotCopied] CancellationTokenSource? cts;

    /// <summary>Of the last redraw; those that follow a popup call it again.</summary>
    [NotCopied] Action? OnCompleteAction;

    /// <summary>
    /// Looked up in OnCreate, so Build has to put the component on the banner before that.
    /// </summary>
    TweenGroupContext? twGroupContext;

    /// <summary>
    /// Decided anew by each redraw that gets past the state update: true only for LowLevel with the
    /// preview checks passed, and cleared by Redraw.
    /// </summary>
    public bool IsLockedPreview { get; private set; }

    public abstract IEventSeasonStatus SeasonStatus { get; }

    protected abstract IRaceHelper RaceHelper { get; }
    protected abstract string EnterPopupName { get; }
    protected abstract string ProgressPopupName { get; }

    protected override void OnCreate() => twGroupContext = Get<TweenGroupContext>();

    protected override void OnEnable() => CtsHelper.ReAllocate(ref cts);

    protected override void OnDisable() => CtsHelper.TryRelease(ref cts);

    /// <summary>
    /// &amp;&amp; binds tighter than ||, so an unavailable service is enough alone, while an ended
    /// race counts only if its board isn't Finished. (false, true, Progressing) gives true; (false,
    /// true, Finished) gives false, so a finished race still goes on to show its reward.
    /// </summary>
    public static bool ShouldDrawLocalOnly(bool isServiceUnavailable, bool isEnded, LeaderBoardState leaderBoardState) =>
        isServiceUnavailable || isEnded && leaderBoardState != LeaderBoardState.Finished;

    [SkipExecTimeCheck]
    public async Task<ZelqResult> UpdateAndRedrawAsync(Action? OnComplete)
    {
        // A reference to this is never null in itself, so the test can only hold through an
        // overloaded ==, by which a destroyed component counts as null. It is repeated after the
        // await, since the banner may go while the state is fetched. Neither early exit calls
        // OnComplete.
        if (this == null)
            return ZelqResult.Success;
        // Hidden before the await, so that an old reward mark doesn't stay up during the update;
        // RedrawFinishedState brings it back.
        completeObj.SetActive(false);
        OnCompleteAction = OnComplete;
        var state = await RaceHelper.UpdateVantrelRaceState();
        if (this == null)
            return ZelqResult.Success;

        // An ended race is redrawn whatever the state says. The || then skips
        // TryHandleUnavailableState altogether, so the root badge isn't removed and the banner
        // isn't hidden there.
        var isEnded = IsEndedByNewPolicy();
        if (isEnded || !TryHandleUnavailableState(state))
            Redraw(isEnded);
        OnComplete?.Invoke();
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowCollectEffect() => await collectEffectHandler.ShowEffect(twGroupContext);

    protected static GameObject Build<T, TDot>(EventLook look, string token)
        where T : BaseRaceSceneBanner, new() where TDot : BadgeInitializer, new() =>
        BannerKit.Build<T>(new(BannerShape.Shield, look.Key, look.Hero), (banner, view) =>
        {
            banner.Off().Add<TweenGroupContext>();
            banner.timer = view.BannerTimer();
            banner.completeObj = view.BannerFinished().Root;
            (banner.lockedStateRoot, banner.lockedLevelText) = view.BannerLocked();
            banner.rankTMP = view.BannerRank();
            banner.collectEffectHandler = view.Body.CollectEffect(token);
            view.RedDot<TDot>();
        });

    bool IsEndedByNewPolicy() => BannerModeResolver.Resolve(SeasonStatus) == BannerMode.Ended;

    /// <summary>
    /// True means that the banner has been dealt with here and Redraw must not run. Other states
    /// return false before anything is touched.
    /// </summary>
    bool TryHandleUnavailableState(VantrelRaceHelperState state)
    {
        if (state is not (VantrelRaceHelperState.NoEvent or VantrelRaceHelperState.Disconnected or VantrelRaceHelperState.LowLevel))
            return false;

        BadgeWrapper.TryRemoveAndUpdate(RaceHelper.RootBadgePath);
        // NoEvent and Disconnected end up hidden. LowLevel shows the preview only while the
        // service is available, the unlock level passes the exposure check and no cached ranking
        // yields its place; with no cached ranking at all, that last condition is met.
        IsLockedPreview = state == VantrelRaceHelperState.LowLevel && !TrovaneHelper.IsServiceUnavailable
            && LiveOpsExposureHelper.IsWithinLockedPreview(RaceHelper.UnlockLevel)
            && !(RaceHelper.CachedRankingDocument is { } ranking && RaceFlows.YieldsItsPlace(ranking));
        gameObject.SetActive(IsLockedPreview);
        if (IsLockedPreview)
        {
            lockedStateRoot.Live()?.SetActive(true);
            lockedLevelText.Live()?.Write("Lv.{0}", RaceHelper.UnlockLevel);
            rankTMP.Text = "";
        }
        return true;
    }

    void Redraw(bool isEnded)
    {
        // Undoes what a locked preview or an earlier redraw left behind, because the exits below
        // may leave the banner just like this.
        IsLockedPreview = false;
        gameObject.SetActive(true);
        lockedStateRoot.Live()?.SetActive(false);
        rankTMP.Text = "";
        var cached = RaceHelper.CachedRankingDocument;
        if (cached is not null)
            timer.SetFinishTime(cached.endTime);
        // Stops with the banner visible, its time set and its rank blank; badges and score stay
        // untouched.
        if (ShouldDrawLocalOnly(TrovaneHelper.IsServiceUnavailable, isEnded, RaceFlows.StateOf(RaceHelper.VantrelRaceData)))
            return;
        // Without a cached ranking the banner goes even if the race has ended. With one, a race
        // that yields its place is hidden only while it hasn't ended, so an ended one can still
        // show its result.
        if (cached is null || RaceFlows.YieldsItsPlace(cached) && !isEnded)
        {
            gameObject.SetActive(false);
            return;
        }

        if (RaceHelper.NeedToShowSeasonOpenBadge())
            BadgeWrapper.TryAddAndUpdate(RaceHelper.OpenBadgePath);
        RedrawLeaderboardState();
    }

    void RedrawLeaderboardState()
    {
        var data = RaceHelper.VantrelRaceData;
        var state = RaceFlows.StateOf(data);
        // The ranking in the player's own race data takes precedence over the cached one that
        // Redraw used.
        if (data?.RankingDocument is { } ranking)
            timer.SetFinishTime(ranking.endTime);
        if (state == LeaderBoardState.NotJoined)
        {
            gameObject.SetActive(VantrelRaceDataHelper.IsJoinAble(data?.RankingDocument));
            return;
        }

        // Past NotJoined the data is relied on to be there. If the player's own entry is missing,
        // that is reported and the rank stays blank.
        var mine = VantrelRaceDataHelper.GetMyItemData(data!.LeaderboardData);
        if (Validator.Validate(mine is not null, $"{GetType().Name} :: SetData : myItemData is null"))
            rankTMP.Text = $"#{mine!.Rank}";

        // The last points of a finished race are still to fly in.
        if (state == LeaderBoardState.Progressing || RaceHelper.ShowVantrelBannerGainAnim)
        {
            // Hand the points over first, then zero them: the next redraw would otherwise count
            // them again. With 3 points added, this redraw passes 3 and the next passes 0.
            collectEffectHandler.SetCollectedCount(RaceHelper.AddedScore);
            RaceHelper.AddedScore = 0;
        }
        else
            RedrawFinishedState();
    }

    /// <summary>
    /// Without a reward, completeObj stays hidden as UpdateAndRedrawAsync left it.
    /// </summary>
    void RedrawFinishedState()
    {
        timer.SetFinishText("Finished");
        timer.EndTime();
        if (!RaceHelper.HasReward())
            return;
        BadgeWrapper.TryAddAndUpdate(RaceHelper.RewardBadgePath);
        completeObj.SetActive(true);
    }
}

public class VantrelRaceSceneBanner : BaseRaceSceneBanner
{
    public override IEventSeasonStatus SeasonStatus => RaceSeasonStatus.Vantrel;
    protected override IRaceHelper RaceHelper { get; } = new VantrelRaceAdapter();
    protected override string EnterPopupName => nameof(VantrelRaceEnterPopup);
    protected override string ProgressPopupName => nameof(VantrelRaceProgressPopup);

    [Template(nameof(VantrelRaceSceneBanner))]
    static GameObject Build() => Build<VantrelRaceSceneBanner, VantrelRaceBadgeInitializer>(RaceLook.Sprint, "race_flag");
}

public class StarRaceSceneBanner : BaseRaceSceneBanner
{
    public override IEventSeasonStatus SeasonStatus => RaceSeasonStatus.Star;
    protected override IRaceHelper RaceHelper { get; } = new StarRaceAdapter();
    protected override string EnterPopupName => nameof(StarRaceEnterPopup);
    protected override string ProgressPopupName => nameof(StarRaceProgressPopup);

    [Template(nameof(StarRaceSceneBanner))]
    static GameObject Build() => Build<StarRaceSceneBanner, StarRaceBadgeInitializer>(RaceLook.Stars, "race_star");
}
