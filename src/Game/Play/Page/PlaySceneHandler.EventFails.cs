namespace Orbolo;

// The events that lose something when a level isn't cleared.
partial class PlaySceneHandler
{
    [SkipExecTimeCheck]
    public async Task<ZelqResult> ToTheMoonFailState(Action? onComplete = null)
    {
        ZelqLogger.Log("PlaySceneHandler.ToTheMoonFailState");
        var flight = ToTheMoonManager.Instance;
        if (!FailInfoHandler.NeedToShowToTheMoon || flight.UserData.winingCount == 0 || !IsNewOrLeague && !PlayerInfo.IsMaxLevel)
            return ZelqResult.Success;
        flight.currentLevelPath = LevelPath;
        await flight.UpdateToTheMoonDataFail(isForceFail: false, onComplete);
        return ZelqResult.Success;
    }

    /// <param name="before">What is shown first.</param>
    [SkipExecTimeCheck]
    public async Task CarnivalMidwayFailState(Task before)
    {
        ZelqLogger.Log("PlaySceneHandler.CarnivalMidwayFailState");
        var fair = CarnivalMidwayManager.Instance;
        if (!FailInfoHandler.NeedToShowCarnivalMidway || fair.UserData.streakCount is not (not 0 and var streak))
            return;
        fair.OnFailOrRetry();
        fair.StreakFailedThisRound = true;
        await before;
        await fair.ShowMainPopupSequenceAsync(CarnivalMidwayClearType.Fail, streak);
    }

    public void ShowdownLiveFailState() => ShowdownLiveManager.Instance.OnLevelFailed();

    public void MoonlitHarvestFailState() => MoonlitHarvestManager.Instance.OnLevelFailed();

    public void WipeUpFailState()
    {
        if (WipeUpManager.Instance.HasFiredThisLevel)
            WipeUpManager.Instance.OnLevelFailed(IsNewOrLeague);
    }

    /// <summary>For the events that don't show their loss at once.</summary>
    [NonTryCatchable]
    void NoteLoss()
    {
        ShowdownLiveFailState();
        MoonlitHarvestFailState();
        WipeUpFailState();
        var isUntouched = puzzleCtrl.moveCount < 1 && puzzleCtrl.remainCount > 0;
        if (isUntouched || isEdit || !IsNewOrLeague)
            return;
        foreach (var manager in Director.ManagedEvents)
            manager.OnNewLevelLost();
    }

    /// <summary>All losses are noted at once, and then shown one after the other: closing the window on one spares no other.</summary>
    [NonTryCatchable]
    async Task SettleEvents()
    {
        var flight = ToTheMoonFailState();
        var fair = CarnivalMidwayFailState(before: flight);
        NoteLoss();
        await flight;
        await fair;
        await WipeUpManager.Instance.ShowLevelEndViewAsync();
    }
}
