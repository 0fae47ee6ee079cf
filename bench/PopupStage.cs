/*
 * Starts a game with a stepped clock, a fixed seed and a scratch folder, and leaves it in an empty
 * scene. The order matters: module setup and the loop come first, then the static state and
 * startup hooks, then the content.
 */
using System.Runtime.CompilerServices;

namespace Orbolo.Bench;

/// <summary>A game without a page, in which popups can be shown.</summary>
static class PopupStage
{
    internal static void Begin(DateTime date, int clearedLevels)
    {
        EngineLog.Output = null;
        RuntimeHelpers.RunModuleConstructor(typeof(Define).Module.ModuleHandle);
        GameLoop.Begin(new() { DataFolder = Scratch.NewFolder(), Clock = new StepClock(date), Seed = 1 });
        SceneTree.Begin("Bench");
        StaticState.StartOver();
        StartupHooks.Run(StartupPhase.SubsystemRegistration);
        var prepared = QuickStart.Prepare();
        // Preparing may wait for frames, so they have to run here. GetResult then throws what went
        // wrong in it.
        while (!prepared.IsCompleted)
            GameLoop.Frame(GameLoop.FixedSeconds);
        prepared.GetAwaiter().GetResult();
        Templates.Create("GameScene");
        PlayerInfo.HighestClearedLevelNumber = clearedLevels;
    }
}
