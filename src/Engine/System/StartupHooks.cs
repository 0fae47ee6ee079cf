namespace Orbolo.Engine;

/// <summary>The methods that carry [Startup]. The table is written at build time.</summary>
public static class StartupHooks
{
    static readonly List<Action>[] phases = [.. Enum.GetValues<StartupPhase>().Select(_ => new List<Action>())];

    public static void Register(StartupPhase phase, Action hook) => phases[(int)phase].Add(hook);

    public static IReadOnlyList<Action> In(StartupPhase phase) => phases[(int)phase];

    /// <summary>Runs the hooks of a phase. One that fails is logged and doesn't hold up the others.</summary>
    public static void Run(StartupPhase phase)
    {
        // A hook may be the first to use an assembly, whose own hooks then join.
        var hooks = phases[(int)phase];
        for (var i = 0; i < hooks.Count; i++)
        {
            try
            {
                hooks[i]();
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, null);
            }
        }
    }
}
