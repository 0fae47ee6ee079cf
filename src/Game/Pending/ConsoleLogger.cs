/*
 * Reports success when asked to activate, and does nothing more.
 */
namespace Orbolo;

public static class ConsoleLogger
{
    public static int Activate() => ZelqConstants.Success;
}
