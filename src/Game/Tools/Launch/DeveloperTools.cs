namespace Orbolo;

/// <summary>Wires the ways into the tools, in the developer's build alone. docs/tools.md lists them.</summary>
static class DeveloperTools
{
    [Startup(StartupPhase.BeforeFirstScene)]
    static void Start()
    {
        if (!Define.IsCheatBuild)
            return;
        HotKeyHelper.Initialize();
        SolverTools.RegisterHandlers();
        MakePadWhenItHasTabs().Forget();
    }

    /// <summary>The director names the tabs on its way to the first page.</summary>
    [SkipExecTimeCheck]
    static async Task MakePadWhenItHasTabs()
    {
        await Wait.Until(static () => CheatPadManager.Instance.Initializer is not null);
        CheatPadManager.InitializeIfNotAutoInit();
    }
}
