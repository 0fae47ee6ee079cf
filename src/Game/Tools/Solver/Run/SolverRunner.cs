/*
 * Starts a solver run from a settings file named after the app, and quits the game when the run is
 * reported complete. HandleSolverStart reads the file, builds the setting and passes it to
 * SolverManager, which needs its ISolverHandler by then. HandleLevelComplete lets pending reports
 * finish, within their time limit, before the game quits.
 */
using Newtonsoft.Json.Linq;

namespace CheatPad;

/// <summary>Starts a run from a file in the user's home folder: <c>{ "levels": "1-20", "version": "nightly" }</c>.</summary>
public static class SolverRunner
{
    const float MoveMultiplier = 2;

    static bool isRunning;

    public static bool IsRunning => isRunning;

    /// <summary>A test brings its own.</summary>
    internal static string HomeFolder { get; set; } = System.Environment.GetFolderPath(System.Environment.SpecialFolder.UserProfile);

    public static void HandleSolverStart()
    {
        if (isRunning)
            return;
        isRunning = true;
        // Falls back to false if the manager refuses the start, so that it can be tried again;
        // after a success it stays true.
        isRunning = ParseSolverSettings() is { } settings && SolverManager.Instance.StartSolver(settings) != ZelqConstants.Fail;
    }

    public static void HandleLevelComplete() => PendingReports.QuitWhenSent().Forget();

    static SolverSetting? ParseSolverSettings()
    {
        // The last part of the identifier names the file: "com.example.tiles" leads to
        // ".autoSolver/tiles.config".
        if (GetLevelsWithHomeDic(".autoSolver/" + AppInfo.Identifier.Split('.')[^1] + ".config") is not var (levels, version))
            return null;
        var sheetName = $"{Time.LocalNow:yyyyMMdd}#{version}@autoSolver";
        return new(sheetName, levels, randomMode: false, randomModeCount: 0, advanceAfterWinning: true, playCount: 1, MoveMultiplier);
    }

    static (string Levels, string Version)? GetLevelsWithHomeDic(string fileName)
    {
        var settings = JObject.Parse(File.ReadAllText(Path.Combine(HomeFolder, fileName)));
        var levels = settings["levels"]?.ToString() ?? "";
        var version = settings["version"]?.ToString() ?? "";
        EngineLog.Info("levels: " + levels + ", version: " + version);
        return (levels, version);
    }
}
