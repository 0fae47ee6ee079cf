/*
 * Handlers that push event and ranking scores forward, and the component behind the dash's number
 * field. Simple ones hand a number straight to a manager or helper. The collect buttons work out
 * an amount first, and AddCollectPoints then adds it, reports cleared steps to the daily quests,
 * updates the lobby and closes the pad.
 */
namespace Orbolo;

// Points for events and rankings.
partial class CheatViewEventHandler
{
    static CollectEventManager Collect => CollectEventManager.Instance;

    public void OnClickWeekendRacePoint() => Cheats.AddRacePoint();

    public void OnClickStarRacePoint() => Cheats.AddStarRacePoint();

    public void OnClickLeaguePoint(int point) => Cheats.SubmitLeaguePoint(point);

    public void OnClickAddSeasonalRushPoint(int point) => VantrelRushHelper.CheatUpdateEventScore(point);

    public void BandChestPoint50() => BandChestPointUp(50).Forget();

    public async Task<ZelqResult> BandChestPointUp(int point)
    {
        // The points go in first, and the state is updated only once that has finished.
        await BandChestManager.Instance.UpdatePointAsync(point);
        await BandChestManager.Instance.UpdateBandChestManagerState();
        return ZelqResult.Success;
    }

    public void OnClickResetSeasonalDash() => seasonalDashCheatHandler.OnClickResetSeasonalDash();

    public void OnClickAddSeasonalDashPoints() => seasonalDashCheatHandler.UpdateSeasonalDashValue();

    public void OnClickCollectEvent() => AddCollectPoints(1000);

    /// <summary>
    /// Steps count from 1. If they need 10, 20 and 30, and step 2 shows a progress of 5, this adds
    /// 20 - 5 = 15, and clearing all adds 50 - 5 = 45.
    /// </summary>
    public void OnClickCollectEventCurStepClear() => AddCollectPoints(PointsToClear(steps: 1));

    public void OnClickCollectEventAllClear() => AddCollectPoints(PointsToClear(steps: int.MaxValue));

    /// <summary>What so many steps, from the current one on, still need.</summary>
    [NonTryCatchable]
    static int PointsToClear(int steps) =>
        CollectEventScriptable.Instance.stepInfos.Skip(Collect.CurrentStep - 1).Take(steps).Sum(static step => step.needQuantity)
        - Collect.GetDisplayProgress(Collect.CollectPoint);

    static void AddCollectPoints(int amount)
    {
        // Read before the points are added, since the difference afterwards is the number of steps
        // cleared: from step 2 to step 4 reports 2 to the quest.
        var beforeStep = Collect.CurrentStep;
        CollectEventManager.orangeBubbleAnimCount += amount;
        Collect.AddCollectPointWithDataSync(amount);
        if (Collect.CurrentStep > beforeStep && Collect.IsRunning())
        {
            var mission = Collect.CurrentTheme == CollectEventTheme.DozirAzazev
                ? DailyQuestType.CollectSpark
                : DailyQuestType.CollectOrangeBubble;
            DailyQuestManager.UpdateProgress(mission, Collect.CurrentStep - beforeStep, "", saveImmediately: true);
            DailyQuestFloatingHelper.ShowPending(coinOnly: false);
        }
        // Outside the lobby there is nothing to animate, so the points stay added and the pad
        // stays open.
        if (Cheats.Lobby.Live() is not { } lobby)
            return;
        lobby.CheatCollectEvent().Forget();
        CheatPadManager.Instance.CloseCheatPad();
    }
}

/// <summary>Adds the typed number of cleared levels to a dash that counts them.</summary>
public class SeasonalDashCheatHandler : Component
{
    [Bound] internal TextField addSeasonalDashPoint = null!;

    /// <summary>
    /// Refills the field whenever the component is enabled. TryParse writes straight into it, so
    /// text that isn't a number leaves 0 here.
    /// </summary>
    int qPoints;

    protected override void OnEnable() => addSeasonalDashPoint.Text = $"{qPoints}";

    public void OnClickResetSeasonalDash() => SeasonalDash.ResetSeasonalDashByCheat();

    public void UpdateSeasonalDashValue()
    {
        if (int.TryParse(addSeasonalDashPoint.Text, out qPoints) && qPoints >= 0)
            SeasonalDash.SetClearedLevelByCheat(qPoints);
        else
            EngineLog.Error("추가하고자 하는 값에 오류가 있습니다");
    }
}
