/// <summary>The runtime calls this before the first line of any program for which DOTNET_STARTUP_HOOKS names this assembly.</summary>
static class StartupHook
{
    public static void Initialize() => StartupHooks.Register(StartupPhase.AfterFirstScene, Orbolo.Tests.Saboteur.Begin);
}
