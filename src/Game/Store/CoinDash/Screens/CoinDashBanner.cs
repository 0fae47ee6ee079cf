/*
 * Shows the Coin Fountain in the lobby while there is something left to claim, and keeps its red
 * dot in step. Redraw decides both from the state of CoinDashManager, and it runs again whenever
 * the popup opened from here closes. ShowCollectEffect is separate: it plays the newly added wins
 * and uses up their count.
 */
using static Orbolo.CoinDashManager;

namespace Orbolo;

public class CoinDashBadgeInitializer() : RedDotInitializer(RootBadgePath);

/// <summary>The Coin Fountain's banner in the lobby.</summary>
public class CoinDashBanner : CustomUIBehaviour
{
    [Bound] internal CustomButton btn = null!;
    [Bound] internal TimerHolder timer = null!;
    [Bound] internal ItemCollectEffectHandler collectEffectHandler = null!;

    protected override void OnStart() => btn.Clicked.Add(OnClick);

    public ZelqResult Redraw()
    {
        // The timer must still run as well, so the banner goes when the cycle's time is up.
        gameObject.SetActive(IsAvailable() && LocalTimerManager.IsRunning(TimerKeys.CoinDash) && !IsAllStepsClaimed());
        if (gameObject.ActiveSelf)
            timer.SetTimer(TimerKeys.CoinDash);
        // A hidden banner takes its badge along, even if reached steps remain.
        return gameObject.ActiveSelf && HasAnyAchievedStep()
            ? BadgeWrapper.TryAddAndUpdate(RewardBadgePath)
            : BadgeWrapper.TryRemoveAndUpdate(RewardBadgePath);
    }

    /// <summary>For listeners, who can do nothing about a failure.</summary>
    public void OnRedraw()
    {
        if (Redraw().HasError())
            DebugWrapper.LogError("CoinDashBanner.OnRedraw::the banner stays as it was");
    }

    public void OnClick() => Scene.ShowPopup(nameof(CoinDashPopup), null, _ =>
    {
        this.Live()?.OnRedraw();
        (Scene.CurrentScene() as LevelSceneHandler).Live()?.RefreshBottomMenuAlert();
    });

    /// <summary>The wins since the last time jump in.</summary>
    public async Task<ZelqResult> ShowCollectEffect()
    {
        var count = AddedClearCount;
        if (count < 1)
            return ZelqResult.Success;

        // Reset before the first await, so that a second call during the effect doesn't show the
        // same wins again.
        AddedClearCount = 0;
        await collectEffectHandler.ShowEffect(count, Get<TweenGroupContext>());
        await Wait.Seconds(.3f);
        return ZelqResult.Success;
    }

    [Template(nameof(CoinDashBanner))]
    static GameObject Build() => BannerKit.Build<CoinDashBanner>(new(BannerShape.Seal, KeyColour.Navy, "banner_fountain"), (banner, view) =>
    {
        banner.btn = view.Button;
        banner.timer = view.Timer;
        banner.collectEffectHandler = view.Body.CollectEffect("icon_trophy");
        banner.Add<TweenGroupContext>();
        view.RedDot<CoinDashBadgeInitializer>();
    });
}
