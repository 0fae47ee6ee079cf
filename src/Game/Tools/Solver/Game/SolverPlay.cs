namespace Orbolo;

/// <summary>What the solver's handlers share: how a level is opened, how the solver aims, and where its rows go.</summary>
[NonTryCatchable]
static class SolverPlay
{
    /// <summary>Unattended runs go so many times as fast.</summary>
    internal const float UnattendedSpeed = 10;

    /// <summary>How much was logged before the run.</summary>
    static LogKind? usualLog;

    internal static string SheetId => Configuration.Get("SolverSheetId", "");

    internal static Dictionary<string, object> Param(Data.Level level, bool isEdit = false) => new()
    {
        ["isEdit"] = isEdit,
        ["addMoveCount"] = MoveMultiplier.ExtraMoves(level),
        ["freeBooster"] = false,
        ["level"] = level,
    };

    /// <summary>
    /// After the change of pages that may be under way, since a second one would be ignored. Not if the run was stopped meanwhile.
    /// </summary>
    internal static async Task Open(Dictionary<string, object> param)
    {
        while (Scene.IsChanging)
            await Wait.NextFrame();
        if (SolverManager.Instance.IsActive)
            Scene.ChangeTo(Scene.PlaySceneName, param);
    }

    internal static void Skip(int levelIndex)
    {
        DebugWrapper.LogError($"[Solver] Level {levelIndex} didn't come, so it is skipped.");
        SolverManager.Instance.SkipLevel();
    }

    internal static void Aim(float startAngle, float endAngle, int directionCount)
    {
        Glimmet.Range = new(startAngle, endAngle);
        Glimmet.DeltaAngle = (endAngle - startAngle) / directionCount;
    }

    internal static void LogErrorsOnly()
    {
        usualLog ??= EngineLog.Least;
        EngineLog.Least = LogKind.Error;
    }

    internal static void LogAsUsual()
    {
        EngineLog.Least = usualLog ?? EngineLog.Least;
        usualLog = null;
    }
}
