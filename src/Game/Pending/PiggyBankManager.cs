/*
 * Initializes with success and reports no first unlock, whatever the level.
 */
namespace Orbolo;

/// <summary>Closed.</summary>
public static class PiggyBankManager
{
    public static bool IsFirstUnlockTime() => false;
    public static ZelqResult Initialize() => ZelqResult.Success;
}
