namespace Orbolo;

/// <summary>What the player bought; nothing yet.</summary>
public static class Tillow
{
    public static bool IsRich => false;
    public static bool IsInitialized => true;
    public static int OpenStore(string? storeParam, bool reviewPage) => ZelqConstants.Success;
}
