using System.Globalization;
using System.Runtime.CompilerServices;

// The engine has one frame loop in a process, so tests take turns.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

static class TestCulture
{
    /// <summary>As the game does: a number has a point in every country.</summary>
    [ModuleInitializer]
    internal static void Use() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
}
