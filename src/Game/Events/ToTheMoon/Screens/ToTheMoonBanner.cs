/*
 * Draws the lobby banner of the climb and opens the popup that suits its state. Redraw is the
 * centre: OnEnable, the end of the timer and the end of a sleep all lead to it, and it picks
 * between hidden, locked and open before DrawTime chooses the caption or timer. The guidance and
 * collecting methods use up flags and counts left on ToTheMoonManager, so that each is shown once.
 */
namespace Orbolo;

public class ToTheMoonBadgeInitializer() : RedDotInitializer(ToTheMoonManager.BadgePath);

/// <summary>Cloud Climb in the lobby: waiting for a run, in one, or asleep after a loss.</summary>
public class ToTheMoonBanner : BaseOverlayPack
{
    [Bound] internal BannerView view = null!;
    [Bound] internal ItemCollectEffectHandler collectEffectHandler = null!;
    [Bound] internal WinStreakTextBubble winStreakBubble = null!;

    /// <summary>
    /// Set only in DrawTime, and watched by OnUpdate.
    /// </summary>
    bool isAsleep;

    static ToTheMoonManager Manager => ToTheMoonManager.Instance;

    static float RunFill => CalculateGagueCount(Manager.UserData.winingCount, ToTheMoonManager.WinningStreak);

    /// <summary>The first win shows well, and the last leaves room for the claim.</summary>
    public static float CalculateGagueCount(int winCount, int maxCount)
    {
        if (DebugWrapper.CheckAssert(maxCount >= 1, static () => "maxCount must be greater than 0 in CalculateGagueCount.")
            || winCount == 0)
            return 0;
        // Spreads the wins evenly from .18 to .85. With a goal of 5, the first win gives .18, the
        // third .18 + .67 * 2 / 4 = .515 and the fifth .85. The Math.Max keeps a goal of 1 from
        // dividing by zero.
        return .18f + .67f * (winCount - 1) / Math.Max(maxCount - 1, 1);
    }

    public override void Redraw()
    {
        // Comes before isOpen is worked out, so that the banner is judged by the record as the
        // reset leaves it.
        if (Manager.UserData.isFinishEvent && !ToTheMoonManager.isRunning)
            Manager.ResetEvent(dataSync: true);

        var isOpen = !Manager.UserData.isFinishEvent && Manager.IsActivePeriod;
        var isUnlocked = isOpen && Manager.IsAvailableLevel;
        // Leaves the banner as it was last drawn, including isAsleep.
        if (isUnlocked && Manager.isNeedToUpdate)
            return;

        IsLockedPreview = isOpen && !isUnlocked && LiveOpsExposureHelper.IsWithinLockedPreview(Manager.UnlockLevel);
        gameObject.SetActive(isUnlocked || IsLockedPreview);
        // The ring is filled only during a live run; locked, waiting and asleep all show 0.
        view.Progress = isUnlocked && ToTheMoonManager.isRunning && !ToTheMoonManager.isRunningFail ? RunFill : 0;
        if (IsLockedPreview)
            view.ShowLocked(Manager.UnlockLevel);
        else if (isUnlocked)
            DrawTime();
    }

    public override void OnClickBtn() => ClickBtnAsync().Forget();

    public void ShowStreakProgressGuidanceIfNeeded()
    {
        // A hidden banner returns before the flag is cleared, so the guidance is kept for a later
        // call.
        if (!gameObject.ActiveInHierarchy || !Manager.StreakWonThisRound)
            return;
        Manager.StreakWonThisRound = false;
        winStreakBubble.ShowProgress(
            Manager.CurrentStage, Manager.CurrentStageStreak, Manager.CurrentStageGoal, StreakEvents.GuidanceSeconds);
    }

    public bool ShowStreakFailGuidanceIfNeeded()
    {
        if (!gameObject.ActiveInHierarchy || !Manager.StreakFailedThisRound)
            return false;
        Manager.StreakFailedThisRound = false;
        winStreakBubble.ShowFail(Manager.CurrentStage, StreakEvents.GuidanceSeconds);
        // True tells the caller that a bubble was shown.
        return true;
    }

    public Task FillGague() => view.AnimateProgress(RunFill, .6f);

    [SkipExecTimeCheck]
    public async Task ShowToTheMoonBannerGetKeyAnim()
    {
        collectEffectHandler.SetCollectedCount(Manager.AddedWinningCount);
        // Cleared before the first await, so that a call during the animation doesn't count the
        // same wins again.
        Manager.AddedWinningCount = 0;
        await ShowCollectEffect(1);
        await FillGague();
    }

    public Task<ZelqResult> ShowCollectEffect(int multiplier) => collectEffectHandler.ShowEffect(null, multiplier);

    protected override void OnEnable() => Redraw();

    /// <summary>Its own timer is stopped while it sleeps, so it looks for the end of the wait itself.</summary>
    protected override void OnUpdate()
    {
        // DrawTime clears isAsleep once the wait is over. If Redraw returns early, it stays set
        // and the next update tries again.
        if (isAsleep && !ToTheMoonManager.isRunningFail)
            Redraw();
    }

    [Template(nameof(ToTheMoonBanner))]
    static GameObject Build() =>
        BannerKit.Build<ToTheMoonBanner>(new(BannerShape.Disc, KeyColour.Grape, "moon_hero", HasRing: true), (banner, view) =>
        {
            banner.view = view;
            banner.btn = view.Button;
            banner.collectEffectHandler = view.Body.CollectEffect("moon_hero");
            banner.winStreakBubble = view.StreakBubble();
            view.RedDot<ToTheMoonBadgeInitializer>();
            view.Timer.onTimerEnd.Add(banner.OnTimeEndByTimerHolder);
        });

    void OnTimeEndByTimerHolder() => Redraw();

    void DrawTime()
    {
        // Sleep is tested before isRunning and so wins when both hold.
        isAsleep = ToTheMoonManager.isRunningFail;
        if (isAsleep)
        {
            view.ShowCaption("Zzz...");
        }
        else if (ToTheMoonManager.isRunning)
        {
            view.ShowTimer(TimerKeys.ToTheMoon);
        }
        else
        {
            Manager.CheckDailyTimer();
            view.ShowTimer(TimerKeys.ToTheMoonDaily);
            if (Manager.NeedToShowSeasonOpenBadge())
                BadgeWrapper.TryAddAndUpdate(ToTheMoonManager.BadgePath);
        }
    }

    [SkipExecTimeCheck]
    async Task ClickBtnAsync()
    {
        object? answer;
        // The && binds tighter than the ||, so an unclaimed reward opens this popup even after a
        // loss, outside the event's period or offline. Otherwise it takes a live run that hasn't
        // failed.
        if (ToTheMoonManager.isRunning && !Manager.UserData.isFailEvent && !ToTheMoonManager.isRunningFail || Manager.HasUnclaimedReward)
        {
            answer = await Manager.ShowToTheMoonPopupAsync();
        }
        else if (!ToTheMoonManager.IsInEventPeriod() || !AlertPopupHandler.CheckOnline())
        {
            return;
        }
        else
        {
            answer = await Scene.ShowAsync(nameof(ToTheMoonStartPopup));
        }

        // The popups answer in two forms, a plain true or a ReturnParam with didPressPlay;
        // anything else, null included, counts as not playing. Live() is asked because the page
        // may be gone after the wait.
        RewardLobby.Page.Live()?.AfterEventPopup(answer is true or ToTheMoonStartPopup.ReturnParam { didPressPlay: true });
    }
}
