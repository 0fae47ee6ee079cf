/*
 * Gives false as the fixed answer for a default run.
 */
namespace Orbolo;

public static class CustomRemoteSolverHelper
{
    public static bool DefaultRun() => false;
}
