/*
 * Plays a list of levels by calling the handler and waiting for the game to call back.
 * SetSolverHandler comes first; StartSolver with a setting then builds the list and starts its
 * first level. The game answers with OnLevelFinished or SkipLevel, which update playCount and
 * levelOrder and start the next play a frame later. Once levelOrder has passed the end of the
 * list, StopSolver ends the run.
 */
namespace ZelqModule.CheatPad;

/// <summary>Lets the game play a list of levels by itself. It knows the game only through its <see cref="ISolverHandler"/>.</summary>
public partial class SolverManager : Singleton<SolverManager>
{
    int playCount;
    ISolverHandler? solverHandler;
    List<int> levels = [];
    int levelOrder;

    public static event Action? OnSolverHandlerInitialized;
    public static event Action? SolverHandlerStopped;

    public SolverSetting? SolverSetting { get; private set; }
    public bool IsActive { get; private set; }

    /// <summary>Plays of the current level so far.</summary>
    public int CurrentPlayCount => playCount;

    /// <summary>
    /// The clamp keeps this on the last level once the run has passed the end. The list has to hold
    /// at least one level.
    /// </summary>
    public int CurrentLevelIndex => levels[Math.Clamp(levelOrder, 0, levels.Count - 1)];
    public int TotalLevelCount => levels.Count;

    public int SetSolverHandler(ISolverHandler? handler)
    {
        solverHandler = handler;
        return ZelqConstants.Success;
    }

    public ISolverHandler? GetSolverHandler() => solverHandler;

    public int GetLastLevelIndex() => solverHandler?.GetLastLevelIndex() ?? -1;

    public int PlayAutoSolver()
    {
        OnSolverHandlerInitialized?.Invoke();
        return ZelqConstants.Success;
    }

    public int StartSolver(SolverSetting setting)
    {
        if (solverHandler is null)
        {
            NativeInterface.SystemAlert("Error", "Require ISolverHandler", "OK", null, null);
            return ZelqConstants.Fail;
        }
        InitializeSolver(setting);
        StartSolver();
        return ZelqConstants.Success;
    }

    int InitializeSolver(SolverSetting setting)
    {
        // CreateLevels and CreateLogger both read the setting, so it is stored before they run.
        SolverSetting = setting;
        playCount = 0;
        CreateLevels();
        IsActive = true;
        return CreateLogger(createSheet: true, SheetHeader);
    }

    /// <summary>Starts the level whose turn it is, or ends the run after the last.</summary>
    public void StartSolver()
    {
        if (levelOrder >= levels.Count)
        {
            StopSolver();
            return;
        }
        solverHandler!.StartLevel(levels[levelOrder]);
        solverHandler.StartSolver();
    }

    public void OnLevelFinished(bool isCleared, IBaseSheetData result)
    {
        if (!IsActive)
            return;
        JustFinishLevel(isCleared, result);
        GoOnNextFrame();
    }

    /// <summary>For a level that can't be had: the run goes on without a row.</summary>
    public void SkipLevel()
    {
        if (!IsActive)
            return;
        GoNextLevel();
        GoOnNextFrame();
    }

    /// <summary>
    /// The next play starts outside the game's own call. IsActive is tested again because the run
    /// may be stopped in between.
    /// </summary>
    void GoOnNextFrame() => TaskManager.DoNextFrame(() =>
    {
        if (IsActive)
            StartSolver();
    });

    int JustFinishLevel(bool isCleared, IBaseSheetData result)
    {
        ZelqLogger.Log($"<color=lime>OnLevelFinished: {isCleared}</color>");
        // Counted before SendLog, which compares it with the setting's playCount while levelOrder
        // still points at this level.
        playCount++;
        SendLog(result);
        // With a playCount of 5, a win at the second play ends the level if advanceAfterWinning is
        // set; otherwise it is played 5 times.
        var isDone = SolverSetting!.advanceAfterWinning && isCleared || playCount >= SolverSetting.playCount;
        return isDone ? GoNextLevel() : ZelqConstants.Success;
    }

    int GoNextLevel()
    {
        playCount = 0;
        levelOrder++;
        return ZelqConstants.Success;
    }

    public int StopSolver()
    {
        // Cleared first, so that a result reported while the handler stops is ignored.
        IsActive = false;
        solverHandler!.StopSolver();
        SolverHandlerStopped?.Invoke();
        return ZelqConstants.Success;
    }

    /// <summary>A range that runs backwards fails; what stands before it is played all the same.</summary>
    int CreateLevels()
    {
        levelOrder = 0;
        logRow = FirstResultRow;
        levels = [];
        foreach (var item in SolverSetting!.levels.Split(','))
        {
            // With 12 as the last level, "5,1-3,10-" gives 5, 1, 2, 3, 10, 11, 12, and "-4" gives
            // 1 to 4. Order and duplicates are kept; an item without a dash that is no number is
            // dropped.
            if (item.Split('-') is [var first, var last, ..])
            {
                var start = GetStart(first);
                levels.AddRange(Enumerable.Range(start, GetEnd(last) - start + 1));
            }
            else if (int.TryParse(item, out var level))
                levels.Add(level);
        }
        // Drawn after the ranges are spread out; a count above the list's length takes the whole
        // list, shuffled.
        if (SolverSetting.randomMode)
            levels = [.. levels.OrderBy(static _ => Rng.NewSeed()).Take(SolverSetting.randomModeCount)];
        LogDataList.Clear();
        return ZelqConstants.Success;
    }

    static int GetStart(string text) => int.TryParse(text, out var start) ? start : 1;

    int GetEnd(string text) => int.TryParse(text, out var end) ? end : solverHandler!.GetLastLevelIndex();
}
