/*
 * Shows the season's progress as a ring on a lobby banner and opens the pass on a tap. Refresh
 * draws the ring without the keys counted in AddedCount; ShowCollectEffect then flies them in,
 * moves the ring over them and clears the count. When the season timer is not running, CheckSeason
 * has the manager check it, redraws, and queues the popups for leftover rewards and a new season.
 */
namespace Orbolo;

public class SeasonPassBadgeInitializer() : RedDotInitializer(SeasonPassManager.RootBadgePath, showsCount: true);

/// <summary>The pass in the lobby. Its ring shows the keys towards the next tier.</summary>
public class SeasonPassBanner : Component
{
    const float SecondsOfTier = .8f;

    [Bound] internal BannerView view = null!;
    [Bound] internal CustomButton btn = null!;

    /// <summary>Shown when a tier was just reached.</summary>
    [Bound] internal GameObject completeObj = null!;

    static SeasonPassManager Manager => SeasonPassManager.Instance;

    /// <summary>Without the keys that are still to fly in.</summary>
    public ZelqResult Refresh()
    {
        completeObj.SetActive(false);
        view.ShowTimer(TimerKeys.SeasonPass);
        view.Progress = FillAt(Manager.UserData.progress - Manager.AddedCount);
        return ZelqResult.Success;
    }

    public async Task<ZelqResult> ShowCollectEffect(int multiplier)
    {
        var added = Manager.AddedCount;
        var after = Manager.UserData.progress;
        await view.PlayGainAsync(SeasonPassLook.Key, added, multiplier);
        // The banner may be destroyed during the wait, and a finished pass has no ring to move;
        // the count is still cleared below, so the same keys do not fly in twice.
        if (this != null && added > 0 && !Manager.IsClearAllTier)
            await UpdateGauge(after - added, after);
        Manager.AddedCount = 0;
        return ZelqResult.Success;
    }

    public void OnClickBanner(Action? closeCallback)
    {
        if (!Manager.IsAvailableDay || !Manager.IsAvailableLevel)
            return;
        if (!SeasonPassManager.IsTimerRunning)
        {
            CheckSeason();
            return;
        }
        Scene.ShowPopup(nameof(SeasonPassPopup), new SeasonPassPopup.Param { from = "levelscene_banner_click" }, _ =>
        {
            this.Live()?.Refresh();
            this.Live()?.CheckSeason();
            closeCallback?.Invoke();
        });
    }

    [SkipExecTimeCheck]
    public static async Task<ZelqResult> QueueSeasonPassPopup()
    {
        // Awaited one after another, so that what is left to claim comes before the season start.
        await Manager.ShowUnclaimedRewardPopupIfExists();
        await Manager.ShowEndlessBonusPopupForUnclaimedKeysIfExists();
        return await Manager.ShowSeasonStartPopupIfPossible();
    }

    void CheckSeason()
    {
        if (SeasonPassManager.IsTimerRunning)
            return;
        Manager.CheckTimer();
        Refresh();
        QueueSeasonPassPopup().Forget();
    }

    async Task UpdateGauge(int before, int current)
    {
        var levelUp = Manager.GetTier(current) - Manager.GetTier(before);
        // One lap for each tier crossed and a last one to the new fill. Crossing one tier from .3
        // to .5 runs .3 to 1 in .56 seconds, then 0 to .5 in .4, so the speed stays even.
        for (var crossed = 0; crossed <= levelUp; crossed++)
        {
            var target = crossed == levelUp ? FillAt(current) : 1;
            view.Progress = crossed == 0 ? FillAt(before) : 0;
            await view.AnimateProgress(target, Math.Abs(target - view.Progress) * SecondsOfTier);
            if (this == null)
                return;
        }
        completeObj.SetActive(levelUp > 0);
        await Wait.Seconds(.45f);
    }

    static float FillAt(int keys)
    {
        if (Manager.Table is null)
            return 0;
        // With all tiers cleared, the keys passed in are ignored and the last tier's goal is used.
        var (progress, goal) = Manager.GetDisplay(Manager.IsClearAllTier ? Manager.MaxTierAccumulatedGoal : keys);
        return progress / (float)Math.Max(goal, 1);
    }

    [Template(nameof(SeasonPassBanner))]
    static GameObject Build() =>
        BannerKit.Build<SeasonPassBanner>(new(BannerShape.Disc, KeyColour.Grape, "pass_key", HasRing: true), (banner, view) =>
        {
            banner.view = view;
            banner.btn = view.Button;
            banner.completeObj = view.Body.Icon("seal_chosen", 34).At(-32, 28).Off().gameObject;
            view.RedDot<SeasonPassBadgeInitializer>();
        });
}
