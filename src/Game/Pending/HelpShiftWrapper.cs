/*
 * Answers a request for help with success and opens nothing.
 */
namespace Orbolo;

public static class HelpShiftWrapper
{
    public static int ShowHelp() => ZelqConstants.Success;
}
