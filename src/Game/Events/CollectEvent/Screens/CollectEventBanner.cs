/*
 * Draws the event's bar with gauge, reward, timer and theme, and answers clicks on it. Redraw
 * shows the running season and ShowLocked a preview for players below the unlock level; both end
 * up in ShowSeason for theme and timer. While a gain waits, the bar is drawn with the points from
 * before it, so that the fill can still be shown. UpdateAndRedraw then queues
 * CollectEventGainPopup, which plays the gain on a banner of its own and has this one redrawn
 * before it closes. Both banners are put together by Furnish.
 */
using static Orbolo.CollectEvent.CollectEventEnterPopup;

namespace Orbolo.CollectEvent;

public class CollectEventBadgeInitializer() : RedDotInitializer(CollectEventManager.BadgePath);

/// <summary>The bar at the top of the lobby. The gain popup lays a second one over it, on which the steps fill.</summary>
public partial class CollectEventBanner : Component, ILobbyBanner
{
    [Bound] internal MaxAnchorGauge maxAnchorGauge = null!;
    [Bound] internal CollectEventGaugeReward rewardInfo = null!;
    [Bound] internal Transform iconTf = null!;
    [Bound] internal CollectEventThemeApplier themeApplier = null!;
    [Bound] internal TimerHolder timer = null!;
    [Bound] internal ItemCollectEffectHandler collectEffectHandler = null!;

    /// <summary>
    /// Set by ShowLocked and cleared by Redraw once the season, the exposure check and the event
    /// time all allow the event.
    /// </summary>
    public bool IsLockedPreview { get; set; }

    public IEventSeasonStatus? SeasonStatus => null;

    public Transform IconTf => iconTf;

    /// <summary>
    /// The cast holds because Furnish adds the component to a RectTransform.
    /// </summary>
    public RectTransform RectTf => (RectTransform)transform;

    public Transform GaugeRewardIconTf => rewardInfo.RewardImageTf;

    static CollectEventManager Manager => CollectEventManager.Instance;

    /// <summary>
    /// Points that are already in CollectPoint but haven't been shown yet.
    /// </summary>
    static int PendingGain => CollectEventManager.GetOrangeBubbleCount;

    public ZelqResult Redraw()
    {
        var eventId = CollectEventConfig.CurrentEventId(DateTimeWrapper.Now);
        if (!Manager.CheckSeason() || !LiveOpsExposureHelper.IsEventEnabled(eventId) || !Manager.IsCollectEventTime())
            return ZelqResult.Success;
        IsLockedPreview = false;
        ShowSeason();
        BriefDraw();
        // With a gain still waiting, the completed look is held back; it would give away the end
        // before the steps have filled.
        return PendingGain < 1 ? CheckAllStepClear() : ZelqResult.Success;
    }

    public ZelqResult ShowLocked(int unlockLevel)
    {
        IsLockedPreview = true;
        rewardInfo.gameObject.SetActive(true);
        rewardInfo.SetLocked();
        maxAnchorGauge.UpdateGaugeImmediate(0, 0);
        maxAnchorGauge.UpdateText(LiveOpsExposureHelper.GetUnlockAtLevelText(unlockLevel).Replace('\n', ' '));
        // A timer that already runs keeps its end time. It is set before ShowSeason, which ties
        // the display to the same key.
        if (!LocalTimerManager.IsRunning(TimerKeys.CollectEvent))
            LocalTimerManager.SetTimer(TimerKeys.CollectEvent, Manager.GetCurrentWindowEndTime());
        ShowSeason();
        return ZelqResult.Success;
    }

    /// <summary>Gauge and reward as they were before the gain that is still to be shown.</summary>
    public ZelqResult BriefDraw()
    {
        if (DebugWrapper.CheckAssert(maxAnchorGauge != null, static () => "maxAnchorGauge is null"))
            return ZelqResult.Failure;
        // With 30 points of which 12 wait, gauge and reward are drawn for 18. This is the value
        // from which the gain animation starts.
        var points = Manager.CollectPoint - PendingGain;
        CollectEventLook.ShowProgress(maxAnchorGauge, points);
        return rewardInfo.SetData(Manager.GetRewardData(points), isBanner: true);
    }

    public ZelqResult CheckAllStepClear()
    {
        if (Manager.IsAllStepClear())
            CollectEventLook.ShowCompleted(maxAnchorGauge, rewardInfo);
        return ZelqResult.Success;
    }

    public void HideRewardInfo() => rewardInfo.gameObject.SetActive(false);

    /// <param name="closeCallback">Hears whether the player wants to play.</param>
    public void OnClickBtn(Action<bool>? closeCallback)
    {
        // The badge for a new season goes away only when a player who has reached the level
        // clicks.
        if (Manager.IsAvailableLevel)
            Manager.ClearSeasonOpenBadge();
        // Below the level the START popup opens, and after the last step the END popup, both
        // without a callback since there is nothing to play for. Otherwise a player who has
        // cleared step 1 gets the full event popup, and one who hasn't gets the START popup, both
        // of which report back.
        if (!Manager.IsAvailableLevel || Manager.IsAllStepClear())
        {
            Scene.ShowPopup(
                nameof(CollectEventEnterPopup), Manager.IsAvailableLevel ? CollectEventEnterType.END : CollectEventEnterType.START);
        }
        else if (Manager.IsStepClear(1))
        {
            Scene.ShowPopup(nameof(CollectEventPopup), null, Forward);
        }
        else
        {
            Scene.ShowPopup(nameof(CollectEventEnterPopup), CollectEventEnterType.START, Forward);
        }

        // Only a popup that closes with true counts as a wish to play; null or any other answer
        // becomes false.
        void Forward(object? answer) => closeCallback?.Invoke(answer is true);
    }

    /// <summary>Shows the gain that waits, if there is one.</summary>
    /// <param name="multiplier">0 leaves it to the double ticket.</param>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> UpdateAndRedraw(Transform? doubleTicketTargetTf, Action? onDoubleTicketArrived, int multiplier = 0)
    {
        if (PendingGain < 1)
            return ZelqResult.Success;
        // A multiplier of 0 becomes 2 while the double ticket is active and 1 otherwise; 1 or more
        // is taken as given. The popup's banner lies right over this one, so it doesn't slide in.
        // This banner may be gone when the popup closes, hence the Live check before Redraw.
        await Scene.QueueAsync(nameof(CollectEventGainPopup), new CollectEventGainPopup.Param
        {
            multiplier = multiplier >= 1 ? multiplier : DoubleTicketBuffManager.Instance.IsBuffActive ? 2 : 1,
            updateGaugeInternally = true,
            bannerTf = transform,
            doubleTicketTargetTf = doubleTicketTargetTf,
            onDoubleTicketArrived = onDoubleTicketArrived,
            playBannerMoveAnimation = false,
            onBeforeClose = () => this.Live()?.Redraw(),
        });
        return ZelqResult.Success;
    }

    /// <summary>
    /// Also used by CollectEventGainPopup for its own banner, so a change here shows in both. The
    /// badge is left to Build, because the popup's banner has none.
    /// </summary>
    internal static CollectEventBanner Furnish(RectTransform root)
    {
        var banner = root.Sized(440, 76).Add<CollectEventBanner>();
        (var bar, var token, banner.maxAnchorGauge, banner.rewardInfo) = CollectEventLook.BuildBar(root, 440, 76);
        banner.iconTf = token.transform;
        banner.themeApplier = bar.Get<CollectEventThemeApplier>()!;
        banner.timer = bar.Countdown().At(0, -42).Scaled(.85f);
        banner.collectEffectHandler = token.CollectEffect(CollectEventLook.Orange.Token);
        // The flying token has to follow the season's theme too. Its image may be inactive at this
        // point, so the search includes inactive objects.
        banner.themeApplier.Swap(banner.collectEffectHandler.item.GetInChildren<Image>(includeInactive: true)!, look => look.Token);
        bar.AsButton();
        return banner;
    }

    [Template(nameof(CollectEventBanner))]
    static GameObject Build()
    {
        var banner = Furnish(GameObject.Rect(nameof(CollectEventBanner)).rect);
        banner.RedDotFor<CollectEventBadgeInitializer>();
        return banner.gameObject;
    }

    internal void ShowSeason()
    {
        themeApplier.Apply();
        timer.SetTimer(TimerKeys.CollectEvent);
    }
}
