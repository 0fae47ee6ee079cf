/*
 * Draws the event's banner in the lobby and opens its popups. Redraw picks one of three states
 * from the manager, which are shown, locked preview and hidden, and it runs again when the main
 * popup closes. OnClickBtn chooses the popup, ShowCollectEffect plays the balls gained since its
 * last call, and Build puts the parts together and fills the bound fields. The match guide is only
 * armed and refreshed from here; it follows the guardians by itself.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

public class AncientPulseBadgeInitializer() : RedDotInitializer(RootBadgePath);

/// <summary>Ancient Pulse in the lobby: the guardians' heads in turn, the time left, and a mark when a reward waits.</summary>
public sealed class AncientPulseBanner : BaseOverlayPack
{
    [Bound] internal BannerView view = null!;
    [Bound] internal GameObject openRoot = null!;

    /// <summary>A locked banner has one grey head instead.</summary>
    [Bound] internal GameObject guardians = null!;
    [Bound] internal ItemCollectEffectHandler collectEffectHandler = null!;
    [Bound] internal EventCurrencyTextBubble useBallsBubble = null!;
    [Bound] internal AncientPulseMatchIdle matchGuide = null!;

    /// <summary>The result of a past season hasn't been seen.</summary>
    public static bool IsEndedMode => BannerModeResolver.Resolve(AncientPulseSeasonStatus.Instance) == BannerMode.Ended;

    public override IEventSeasonStatus SeasonStatus => AncientPulseSeasonStatus.Instance;

    static AncientPulseManager Manager => AncientPulseManager.Instance;

    public override void Redraw()
    {
        var isShown = IsEndedMode || Manager.IsEventAvailable;
        // A shown banner is never a preview as well; when neither applies, the whole banner is
        // switched off below.
        IsLockedPreview = !isShown && LiveOpsExposureHelper.IsWithinLockedPreview(Manager.UnlockLevel) && !Manager.UserData.isFinished
            && (Manager.IsTimerRunning || Manager.HasExpiredTokens || Manager.HasPendingReward);
        openRoot.SetActive(isShown && Manager.HasPendingReward);
        guardians.SetActive(isShown);
        // The opposite of the guardians, so one of the two is on and the other off.
        view.Hero.gameObject.SetActive(!isShown);
        gameObject.SetActive(isShown || IsLockedPreview);

        if (IsLockedPreview)
            view.ShowLocked(Manager.UnlockLevel);
        // A locked or hidden banner goes no further: its timer, badge and guide aren't refreshed.
        if (!isShown)
            return;
        if (Manager.IsTimerRunning)
            view.ShowTimer(TimerKeys.AncientPulse);
        else
            view.ShowFinished();
        Manager.RefreshBadge();
        matchGuide.Refresh();
    }

    public override void OnClickBtn()
    {
        // Without the level only the start popup opens, with no callback. The second case leads
        // from the start popup to the main one, and the last goes there directly, also for an
        // ended season.
        if (!Manager.IsAvailableLevel)
            Scene.ShowPopup(nameof(AncientPulseStartPopup));
        else if (!IsEndedMode && Manager.IsEventAvailable && !Manager.UserData.isStartPopupShown)
            OpenWithStartPopupAsync().Forget();
        else
            Scene.ShowPopup(nameof(AncientPulsePopup), null, OnPopupClosed);
    }

    public void OnClickMatchGuide() => OnClickBtn();

    public void StartMatchGuide() => matchGuide.Arm();

    public void StopMatchGuide() => matchGuide.Disarm();

    /// <summary>The balls of the last levels jump in.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowCollectEffect(int multiplier)
    {
        // Taken and zeroed before the await, so a second call during the flight doesn't show the
        // same balls again.
        var gained = Manager.AddedTokenCount;
        Manager.AddedTokenCount = 0;
        // The guide and the ball count are asked after the flight, not before. The bubble gives
        // way to the match guide, whose card sits on the same left side.
        if (await FlyInGainAsync(collectEffectHandler, gained, multiplier) && !Manager.ShouldShowMatchGuide
            && Manager.UserData.TokenCount is >= UseGuideTokenThreshold and var balls)
            useBallsBubble.Show(balls, UseGuideBubbleDuration);
        return ZelqResult.Success;
    }

    [Template(nameof(AncientPulseBanner))]
    static GameObject Build() =>
        BannerKit.Build<AncientPulseBanner>(new(BannerShape.Disc, KeyColour.Teal, "pulse_head_0"), (banner, view) =>
        {
            banner.view = view;
            banner.btn = view.Button;
            var idle = AncientPulseBannerIdle.Build(view.Body);
            idle.transform.SiblingIndex = view.Hero.transform.SiblingIndex;
            idle.Icon(AncientPulseLook.Ball, 32).At(-30, -20);
            banner.guardians = idle.gameObject;
            banner.openRoot = view.Body.Rect("Reward waits", 0, 0).At(-32, 30).Off().gameObject;
            banner.openRoot.transform.Icon("pulse_step_chest", 40).Bobbing(3, 1.2f);
            banner.collectEffectHandler = view.Body.CollectEffect(AncientPulseLook.Ball);
            banner.useBallsBubble = view.CountBubble(BannerSide.Left, AncientPulseLook.Ball);
            // No references are handed over: the guide finds the banner and the guardians itself
            // in OnCreate.
            banner.matchGuide = AncientPulseMatchIdle.Build(view);
            view.RedDot<AncientPulseBadgeInitializer>();
        });

    [SkipExecTimeCheck]
    async Task OpenWithStartPopupAsync()
    {
        // Any answer but true skips the main popup, yet the banner is still redrawn and the lobby
        // told.
        if (await Scene.ShowAsync(nameof(AncientPulseStartPopup)) is true)
            await Scene.ShowAsync(nameof(AncientPulsePopup), null, OnPopupClosed);
        else
            OnPopupClosed(null);
    }

    /// <param name="closeResult">True when the player wants to play a level.</param>
    void OnPopupClosed(object? closeResult)
    {
        // The banner may be gone by the time the popup closes.
        if (this == null)
            return;
        Redraw();
        RewardLobby.Page.Live()?.AfterEventPopup(closeResult is true);
    }
}
