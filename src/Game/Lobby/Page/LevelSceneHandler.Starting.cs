namespace Orbolo;

/// <summary>A page on which a tap on a level starts it.</summary>
public interface ILevelButtonListener
{
    /// <param name="levelNumber">Not looked at for the league.</param>
    /// <param name="isForceForCheat">Also while a popup is open.</param>
    void OnClickLevelButton(int levelNumber, GameMode gameMode, bool isForceForCheat);
}

// From a tap to the ready popup, and from there into the level.
partial class LevelSceneHandler : ILevelButtonListener
{
    const int NoLevel = -1;

    /// <summary>From a tap until its ready popup has been answered, so that a double click opens one.</summary>
    bool isTapUnderWay;

    /// <summary>The lobby is the page, and stays it for now.</summary>
    static bool IsOnStage => Scene.IsInLevelScene && !Scene.IsChanging;

    public void OnClickLevelButton(int levelNumber, GameMode gameMode, bool isForceForCheat)
    {
        ZelqLogger.Log($"LevelSceneHandler.OnClickLevelButton::{levelNumber}");
        var isTaken = Scene.CurrentPopup != null || isTapUnderWay;
        if (isTaken && !isForceForCheat || isGetItem && !isClearLobbyFlowActive)
            return;
        FollowTapAsync(levelNumber, gameMode, isForceForCheat).Forget();
    }

    [SkipExecTimeCheck]
    async Task FollowTapAsync(int levelNumber, GameMode gameMode, bool needQueue)
    {
        isTapUnderWay = true;
        var paused = exposureSession;
        if (paused is not null)
        {
            paused.Pause();
            Scene.PendingPopupEntranceDelayMs = 0;
        }

        try
        {
            var level = await FetchTappedLevelAsync(levelNumber, gameMode);
            var opening = level is null ? Task.CompletedTask : OpenReadyPopupInternal(level, gameMode, needQueue);
            // Only now, so that a session which the ready popup has cut opens nothing more.
            paused?.Resume();
            await opening;
        }
        finally
        {
            paused?.Resume();
            isTapUnderWay = false;
        }
    }

    async Task<Data.Level?> FetchTappedLevelAsync(int levelNumber, GameMode gameMode)
    {
        var isLeague = gameMode == GameMode.League;
        if (isLeague)
            levelNumber = await VantrelLeagueLevelHandler.GetCurrentLevelNumber();
        if (!isLeague || levelNumber != NoLevel)
            return await LevelCachingManager.Instance.GetOrLoadLevelAsync(levelNumber, needMasterSet: isLeague);

        if (VantrelLeagueHelper.CurState == VantrelLeagueHelper.State.End)
            overlayHandler.OnClickLeagueBanner();
        else
            ServerUnavailableNotice.ShowEntryBlocked("You need an internet connection to join the event");
        return null;
    }

    /// <summary>An event's page has closed, maybe because the player wants to play a level.</summary>
    public void AfterEventPopup(bool pressedPlay)
    {
        RefreshBottomMenuAlert();
        if (pressedPlay)
            ResolveAndOpenReadyPopupAsync().Forget();
    }

    /// <summary>Opens the ready popup of whatever the player plays next.</summary>
    /// <param name="needQueue">It waits for open popups instead of lying over them.</param>
    /// <param name="canOpen">Asked when the level has been fetched.</param>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> ResolveAndOpenReadyPopupAsync(bool needQueue = false, Func<bool>? canOpen = null)
    {
        ZelqLogger.Log("LevelSceneHandler.ResolveAndOpenReadyPopupAsync");
        if (NeedToFocusOnLeagueScene())
            await OpenLeagueReadyPopupAsync(needQueue, canOpen);
        else
            await OpenNormalReadyPopupAsync(LevelDataManager.Instance.LastUnlockedLevelNumber, needQueue, canOpen);
        return ZelqResult.Success;
    }

    /// <returns>Whether the level was started.</returns>
    [SkipExecTimeCheck]
    public async Task<bool> OpenLeagueReadyPopupAsync(bool needQueue, Func<bool>? canOpen = null)
    {
        ZelqLogger.Log("LevelSceneHandler.OpenLeagueReadyPopupAsync");
        if (Scene.IsInPlayScene || Scene.IsChanging)
            return false;
        var levelNumber = await VantrelLeagueLevelHandler.GetCurrentLevelNumber();
        if (levelNumber == NoLevel)
            return false;
        var level = await LevelCachingManager.Instance.GetOrLoadLevelAsync(levelNumber, needMasterSet: true);
        return canOpen?.Invoke() != false && level is not null && await OpenReadyPopupInternal(level, GameMode.League, needQueue);
    }

    /// <returns>Whether the level was started.</returns>
    [SkipExecTimeCheck]
    public async Task<bool> OpenNormalReadyPopupAsync(int levelNumber, bool needQueue, Func<bool>? canOpen = null)
    {
        ZelqLogger.Log("LevelSceneHandler.OpenNormalReadyPopupAsync");
        if (Scene.IsInPlayScene || Scene.IsChanging)
            return false;
        var level = await LevelCachingManager.Instance.GetOrLoadLevelAsync(levelNumber, needMasterSet: false);
        if (canOpen?.Invoke() == false || level is null)
            return false;
        var hasStarted = await OpenReadyPopupInternal(level, GameMode.Normal, needQueue);
        ForcePopupManager.IsReadyPopupEnabled = false;
        return hasStarted;
    }

    /// <returns>Whether the level was started.</returns>
    [SkipExecTimeCheck]
    public async Task<bool> OpenReadyPopupInternal(Data.Level currentLevel, GameMode gameMode, bool needQueue)
    {
        ZelqLogger.Log("LevelSceneHandler.OpenReadyPopupInternal");
        exposureSession?.CutOnReadyPopup();
        var param = new ReadyPopup.Param(currentLevel, gameMode);
        var answer = await (needQueue
            ? Scene.QueueAsync(nameof(ReadyPopup), param, OnReadyPopupClosed)
            : Scene.ShowAsync(nameof(ReadyPopup), param, OnReadyPopupClosed));
        if (AsPlayAnswer(answer) is not { } values)
            return false;

        var addMoveCount = (int)values["addMoveCount"]!;
        var readyBoosters = (ReadyBooster[]?)values["readyBoosters"];
        values.Clear();
        values["isEdit"] = false;
        values["addMoveCount"] = addMoveCount;
        values["level"] = currentLevel;
        values["readyBoosters"] = readyBoosters;
        values["freeBooster"] = false;
        values["gameMode"] = gameMode;

        await overlayHandler.ResetPendingClearGain();
        Scene.ChangeTo(Scene.PlaySceneName, values);
        VantrelLeagueHelper.WasLastGameModeLeague = gameMode == GameMode.League;
        return true;
    }

    /// <summary>At once, so that no waiting popup opens over the change of the page.</summary>
    void OnReadyPopupClosed(object? answer)
    {
        if (AsPlayAnswer(answer) is null)
            return;
        forcePopupCts?.Cancel();
        Scene.ClearPopupQueue();
    }

    static Dictionary<string, object?>? AsPlayAnswer(object? answer) =>
        answer is Dictionary<string, object?> values && values.GetValueOrDefault("isPlay") is true ? values : null;
}
