namespace Orbolo;

/// <summary>No tool was asked for on the command line.</summary>
public static class EnvironmentArgumentHelper
{
    public static bool HasValidHandler => false;
    public static int ActivateHandler() => ZelqConstants.Success;
}
