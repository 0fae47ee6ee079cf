/*
 * Drives a solver run over the game's levels. StartSolver quiets the log and sets the aim,
 * StartLevel loads a level and opens it, and StopSolver restores the log and heads for the lobby.
 * A level opens directly or, on a round trip, through the lobby, whose popups are closed first.
 * The waits poll once per frame, and those with a deadline use unscaled time, so the speed of the
 * game doesn't shorten them.
 */
namespace Orbolo;

/// <summary>Opens the game's own levels for the solver, if wished by way of the lobby, as a player would come to them.</summary>
public sealed class CustomSolverHandler(int maxLevelIndex) : ISolverHandler
{
    const int DirectionCount = 360;
    /// <summary>
    /// Divided by the 360 directions, the range from -2 to 2 gives steps of about 0.0111.
    /// </summary>
    const float StartAngle = -2, EndAngle = 2;
    const string RoundTripPrefKey = "Solver.RoundTripViaLevelScene";
    const int SceneWaitMs = 20000;
    const int PopupCloseLimit = 20;
    const float LobbyQuietSec = 1;
    const string RoundTripLabelToken = "roundtrip";

    /// <summary>The log tab recorded before the run.</summary>
    bool recordsLog;

    public static bool RoundTripViaLevelScene
    {
        get => PlayerPrefsHelper.GetBool(RoundTripPrefKey);
        set => PlayerPrefsHelper.SetBool(RoundTripPrefKey, value);
    }

    /// <summary>
    /// Either the stored setting or the sheet's name is enough; a sheet called "Test_RoundTrip"
    /// turns it on, since case is ignored.
    /// </summary>
    public static bool IsRoundTripEnabled =>
        RoundTripViaLevelScene || SheetName.Contains(RoundTripLabelToken, StringComparison.OrdinalIgnoreCase);

    static string SheetName => SolverManager.Instance.SolverSetting?.sheetName ?? "";

    public int GetLastLevelIndex() => maxLevelIndex;

    public string? GetGoogleSheetId() => SolverPlay.SheetId;

    /// <summary>
    /// Only schedules the opening for the next frame; the returned code says nothing about whether
    /// the level loads.
    /// </summary>
    [ErrorCodeReturn]
    public int StartLevel(int levelIndex) => TaskManager.DoNextFrame(() => OpenAsync(levelIndex).Forget());

    [SkipExecTimeCheck]
    static async Task OpenAsync(int levelIndex)
    {
        ZelqLogger.Log($"StartLevel: {levelIndex}");
        // A level that can't be loaded is skipped, so that the run doesn't wait for a play that
        // never starts.
        if (await LevelDataManager.Instance.LoadLevelAsync(levelIndex, needMasterSet: false) is not { } level)
            SolverPlay.Skip(levelIndex);
        else if (IsRoundTripEnabled)
            await EnterViaLevelSceneAsync(SolverPlay.Param(level));
        else
            await SolverPlay.Open(SolverPlay.Param(level));
    }

    [ErrorCodeReturn]
    public int StartSolver()
    {
        SolverPlay.LogErrorsOnly();
        SolverPlay.Aim(StartAngle, EndAngle, DirectionCount);
        // Must come before the logger is stopped. A second start without a stop finds the logger
        // off, and the "or" keeps the earlier answer.
        recordsLog |= ConsoleLogger.IsRunning;
        ConsoleLogger.Stop();
        ZelqLogger.Log($"[Solver] RoundTrip={IsRoundTripEnabled} (pref={RoundTripViaLevelScene}, sheet={SheetName})");
        return ZelqConstants.Success;
    }

    [ErrorCodeReturn]
    public int StopSolver()
    {
        SolverPlay.LogAsUsual();
        if (recordsLog)
            ConsoleLogger.Activate();
        // Cleared so that the next run notes the state of the logger afresh.
        recordsLog = false;
        // Not awaited: the method returns while the change to the lobby may still be waiting.
        ReturnToLobbyAsync().Forget();
        return ZelqConstants.Success;
    }

    static async Task ReturnToLobbyAsync()
    {
        while (Scene.IsChanging)
            await Wait.NextFrame();
        Scene.ChangeTo(Scene.LevelSceneName);
    }

    [SkipExecTimeCheck]
    public static async Task EnterViaLevelSceneAsync(Dictionary<string, object> param)
    {
        if (!Scene.IsInLevelScene)
            await ReturnToLobbyAsync();
        // When already in the lobby there is no wait. Otherwise both conditions must hold, as the
        // scene has to be entered and its change finished. If time runs out, the level is opened
        // without settling the lobby.
        if (Scene.IsInLevelScene || await WaitUntilAsync(static () => Scene.IsInLevelScene && !Scene.IsChanging, SceneWaitMs))
            await SettleLobbyAsync();
        else
            DebugWrapper.LogWarning("[Solver] 지도 진입 대기 시간 초과 — 왕복 생략");
        await SolverPlay.Open(param);
    }

    /// <summary>Closes what the lobby opens, until it has been quiet for a while.</summary>
    [SkipExecTimeCheck]
    public static async Task SettleLobbyAsync()
    {
        Scene.ClearPopupQueue();
        var deadline = Time.Unscaled + SceneWaitMs / 1000.0;
        double? quietSince = null;
        var closed = 0;
        while (Time.Unscaled < deadline)
        {
            var hasPopup = Scene.CurrentPopup != null;
            // An open popup counts as busy while the scene is locked; without one, the popup
            // system itself must be idle.
            var isBusy = Scene.IsChanging || PopupUtility.IsClosingPopup || (hasPopup ? Scene.IsLocked() : Scene.IsPopupBusy);
            // After 20 closings a popup is left open. It then prevents quiet, so the loop ends at
            // the deadline with the warning.
            if (hasPopup && !isBusy && closed < PopupCloseLimit)
            {
                Scene.CloseImmediate();
                closed++;
                Scene.ClearPopupQueue();
            }
            // A popup or any activity sets the quiet time back to null; otherwise the first quiet
            // moment is kept.
            quietSince = hasPopup || isBusy ? null : quietSince ?? Time.Unscaled;
            // While quietSince is null the comparison is false, so the loop goes on.
            if (Time.Unscaled - quietSince >= LobbyQuietSec)
                return;
            await Wait.NextFrame();
        }
        DebugWrapper.LogWarning($"[Solver] 지도가 조용해지지 않음 (팝업 {closed}개 닫음) — 그대로 진행");
    }

    [SkipExecTimeCheck]
    public static async Task<bool> WaitUntilAsync(Func<bool> predicate, int timeoutMs)
    {
        var deadline = Time.Unscaled + timeoutMs / 1000.0;
        while (Time.Unscaled < deadline)
        {
            if (predicate())
                return true;
            await Wait.NextFrame();
        }
        // Asks once more after the deadline, so a condition met during the last frame still
        // counts, and a timeout of 0 tests it once.
        return predicate();
    }
}
