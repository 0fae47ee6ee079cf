/*
 * Accepts metadata and requests for help, and reports success without acting on them.
 */
namespace Orbolo;

public static class Help
{
    public static int SetCustomMetaData(string metaKey, string metaValue) => ZelqConstants.Success;
    public static int ShowHelp() => ZelqConstants.Success;
}
