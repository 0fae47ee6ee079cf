using System.Globalization;
using System.Runtime.CompilerServices;

// The engine has one frame loop in a process, so tests take turns.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

static class TestCulture
{
    /// <summary>The tests count in the game's culture and read English texts, whatever the system speaks.</summary>
    [ModuleInitializer]
    internal static void Use()
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.CurrentUICulture = CultureInfo.InvariantCulture;
    }
}
