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

    [SkipExecTimeCheck]
    public async Task CarnivalMidwayFailState()
    {
        ZelqLogger.Log("PlaySceneHandler.CarnivalMidwayFailState");
        var fair = CarnivalMidwayManager.Instance;
        if (!FailInfoHandler.NeedToShowCarnivalMidway || fair.UserData.streakCount is not (not 0 and var streak))
            return;
        fair.OnFailOrRetry();
        fair.StreakFailedThisRound = true;
        await fair.ShowMainPopupSequenceAsync(CarnivalMidwayClearType.Fail, streak);
    }

    public void ShowdownLiveFailState() => ShowdownLiveManager.Instance.OnLevelFailed();

    public void MoonlitHarvestFailState() => MoonlitHarvestManager.Instance.OnLevelFailed();

    public void WipeUpFailState()
    {
        if (WipeUpManager.Instance.HasFiredThisLevel)
            WipeUpManager.Instance.OnLevelFailed(IsNewOrLeague);
    }

    /// <summary>All but the first of them, in their order, with what they show.</summary>
    [NonTryCatchable]
    async Task SettleOtherEvents()
    {
        await CarnivalMidwayFailState();
        ShowdownLiveFailState();
        MoonlitHarvestFailState();
        WipeUpFailState();
        await WipeUpManager.Instance.ShowLevelEndViewAsync();
    }
}
