namespace Orbolo.Engine;

/// <summary>The start of a game: its start-up hooks, phase by phase, and its first scene.</summary>
public static class GameStart
{
    public static async Task Run(string firstScene)
    {
        StartupHooks.Run(StartupPhase.SubsystemRegistration);
        StartupHooks.Run(StartupPhase.AfterAssemblies);
        StartupHooks.Run(StartupPhase.BeforeSplash);
        StartupHooks.Run(StartupPhase.BeforeFirstScene);
        await SceneTree.Load(firstScene);
        StartupHooks.Run(StartupPhase.AfterFirstScene);
    }
}
