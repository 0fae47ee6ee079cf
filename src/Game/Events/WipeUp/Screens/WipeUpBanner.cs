/*
 * Shows the event's state in the lobby and plays back what has changed since the player last
 * looked. Redraw is the centre: it picks the locked, finished or running look and leaves the ring
 * at the score before any points still to be shown. ShowCollectEffect then plays those points in,
 * while ShowRopeBreakGuidanceIfNeeded opens a bubble whose gauge drains after a drop. Both take
 * their cue from values on WipeUpManager, AddedScoreCount and RopeBreakScore, and clear them so
 * that each change is played once.
 */
using static Orbolo.WipeUpMotion;

namespace Orbolo;

public class WipeUpBadgeInitializer() : RedDotInitializer(WipeUpManager.RewardBadgePath, showsCount: true);

/// <summary>Wipe Up in the lobby: the ropes, and a ring that fills towards the next floor.</summary>
public class WipeUpBanner : BaseOverlayPack
{
    [Bound] internal BannerView view = null!;
    [Bound] internal WipeUpIcon icon = null!;
    [Bound] internal WipeUpBannerFailBubble failBubble = null!;
    [Bound] internal ItemCollectEffectHandler collectEffectHandler = null!;

    static WipeUpManager Manager => WipeUpManager.Instance;

    static WipeUpUserData Data => Manager.UserData;

    /// <summary>
    /// With a score of 120 of which 30 are new, this gives 90. It stops at 0 in case the score is
    /// smaller than the points added.
    /// </summary>
    public static int GetPendingBeforeScore(WipeUpUserData data) => Math.Max(0, data.score - Manager.AddedScoreCount);

    public override void Redraw()
    {
        // Done before the early return, so the badge is brought up to date even when the event is
        // unavailable.
        Manager.RefreshRewardBadges();
        if (!Manager.IsEventAvailable)
        {
            ShowLockedPreviewOrHide();
            return;
        }

        IsLockedPreview = false;
        gameObject.SetActive(true);
        if (Manager.HasUnclaimedAfterEnd)
            view.ShowFinished();
        else
            view.ShowTimer(TimerKeys.WipeUp);
        RefreshRopes(Data.lifeRope);
        // Stops short of the true score while points are waiting, which leaves ShowCollectEffect
        // something to fill.
        view.Progress = FillAt(GetPendingBeforeScore(Data));
    }

    public override void OnClickBtn()
    {
        HapticHelper.TryPlayHaptic(HapticType.Light);
        if (Manager.IsAvailableLevel && Data.joined)
            OpenMainPopup();
        else
            Scene.ShowPopup(nameof(WipeUpStartPopup), null, OnPopupClosed);
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowCollectEffect(int multiplier)
    {
        // Both values are read before AddedScoreCount is cleared, since the score before is worked
        // out from it.
        var added = Manager.AddedScoreCount;
        var before = GetPendingBeforeScore(Data);
        if (added < 1)
            return ZelqResult.Success;
        // Cleared before the first await, so a second call during the effect finds nothing to add
        // and returns.
        Manager.AddedScoreCount = 0;
        view.Progress = FillAt(before);
        await collectEffectHandler.ShowEffect(added, null, multiplier);
        // When the points clear a step, the ring fills to the top, drops to 0 and then climbs to
        // its place in the new step. The banner may be destroyed during an await, hence the check
        // after each one.
        if (this != null && WipeUpConfig.GetClearedStepByScore(Data.tier, before) < Data.clearedStep)
        {
            await view.AnimateProgress(1, GaugeFillDuration);
            if (this != null)
                view.Progress = 0;
        }
        if (this != null)
            await view.AnimateProgress(FillAt(Data.score), GaugeFillDuration);
        this.Live()?.Redraw();
        return ZelqResult.Success;
    }

    public bool ShowRopeBreakGuidanceIfNeeded()
    {
        // A negative RopeBreakScore means there is nothing to tell; 0 is a valid score from before
        // a drop.
        if (!gameObject.ActiveInHierarchy || !Manager.IsEventAvailable || Manager.RopeBreakScore is not (>= 0 and var before))
            return false;
        if (DebugWrapper.CheckAssert(failBubble != null, static () => "WipeUpBanner::failBubble is null"))
            return false;
        // Cleared before the bubble opens, so the same drop isn't told again on the next visit.
        Manager.RopeBreakScore = WipeUpManager.NoRopeBreak;
        failBubble.ShowRopeBreak(
            WipeUpConfig.GetResetScore(Data.tier, Data.clearedStep), WipeUpConfig.GetStepGoal(Data.tier, Data.CurrentStep), before,
            hideDelay: 2);
        return true;
    }

    protected override void OnEnable() => Redraw();

    [Template(nameof(WipeUpBanner))]
    static GameObject Build() =>
        BannerKit.Build<WipeUpBanner>(new(BannerShape.Disc, KeyColour.Sky, WipeUpStartPopup.Look.Hero, HasRing: true), (banner, view) =>
        {
            banner.view = view;
            banner.btn = view.Button;
            banner.icon = WipeUpIcon.Build(view.Body).At(-34, 30).Scaled(.6f);
            banner.collectEffectHandler = view.Body.CollectEffect(WipeUpStartPopup.Look.Hero);
            banner.failBubble = WipeUpBannerFailBubble.Build(view);
            view.RedDot<WipeUpBadgeInitializer>();
            // Redraws when the time runs out, which moves the banner on from its running look.
            view.Timer.onTimerEnd.Add(banner.Redraw);
        });

    static float FillAt(int score) => WipeUpViewCalculator.GetStepProgressRatio(Data.tier, score);

    void ShowLockedPreviewOrHide()
    {
        // The preview needs an enabled, uncompleted event that is running or has rewards left, and
        // a player near enough to the unlock level. Otherwise the banner is hidden altogether.
        IsLockedPreview = Manager is { IsEnabled: true, IsCompleted: false } && (Manager.IsTimerRunning || Manager.HasUnclaimedAfterEnd)
            && LiveOpsExposureHelper.IsWithinLockedPreview(Manager.UnlockLevel);
        gameObject.SetActive(IsLockedPreview);
        // The ropes are hidden in the preview; RefreshRopes brings them back once the event is
        // available.
        icon.gameObject.SetActive(false);
        if (IsLockedPreview)
            view.ShowLocked(Manager.UnlockLevel);
    }

    void RefreshRopes(int lifeRope)
    {
        icon.gameObject.SetActive(true);
        // Draws at least one rope, even when the data says 0.
        icon.SetRopeCount(Math.Clamp(lifeRope, 1, WipeUpConfig.MaxLifeRope));
    }

    void OpenMainPopup() => Scene.ShowPopup(nameof(WipeUpMainPopup), new WipeUpMainPopup.Param(FromForcedPopup: false), OnPopupClosed);

    void OnPopupClosed(object? answer)
    {
        // An answer of true asks for the main popup, which comes back here when it closes. The
        // banner may be gone by then, so it is used through Live.
        if (answer is true)
        {
            this.Live()?.OpenMainPopup();
            return;
        }
        Manager.CheckTimer(); // unclaimed rewards may have held up a new season
        this.Live()?.Redraw();
    }
}

/// <summary>Tells beside the banner how much a drop has cost.</summary>
public class WipeUpBannerFailBubble : Component
{
    const string DrainSound = "banner_slide";

    [Bound] internal BannerTextBubble bubble = null!;
    [Bound] internal MaskedGauge gauge = null!;
    [Bound] internal Label startText = null!, goalText = null!;

    public ZelqResult ShowRopeBreak(int stepStart, int stepGoal, int scoreBefore, float hideDelay)
    {
        if (DebugWrapper.CheckAssert(bubble != null, static () => "WipeUpBannerFailBubble::BannerTextBubble is null"))
            return ZelqResult.Failure;
        var ratio = WipeUpViewCalculator.GetRatio(stepStart, stepGoal, scoreBefore);
        startText.SetNumber(stepStart);
        goalText.SetNumber(stepGoal);
        // Set before the bubble opens, so the gauge is first seen at the old score and drains from
        // there.
        gauge.SetRatio(ratio);
        return bubble.Show(hideDelay, () => PlayDrain(ratio));
    }

    internal static WipeUpBannerFailBubble Build(BannerView view)
    {
        var fail = view.Add<WipeUpBannerFailBubble>();
        fail.bubble = view.SpeechBubble(BannerSide.Left, out var room, 190, 80);
        fail.gauge = room.PartGauge(156, Tone.Red).At(0, -14);
        fail.startText = room.Label("", TextLook.Label, 60).At(-56, 18);
        fail.goalText = room.Label("", TextLook.Label, 60).At(56, 18);
        return fail;
    }

    void PlayDrain(float from)
    {
        SoundWrapper.Play(DrainSound);
        // Tied to the bubble's life, so the tween doesn't go on to change a gauge that has been
        // destroyed.
        Tween.Value(from, 0, BannerGaugeDrainDuration, gauge.SetRatio).Delay(BannerGaugeDrainDelay).Ease(Ease.Linear).LinkTo(this);
    }
}
