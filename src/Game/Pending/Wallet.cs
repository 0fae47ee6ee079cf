namespace Orbolo;

/// <summary>What the player has; nothing.</summary>
public static class Wallet
{
    public static int GetItemCount(string itemId) => 0;

    public static int Gain(string itemId, int count, string? where = null) => ZelqConstants.Success;

    public static bool Use(string itemId, int count, string where = "") => false;
}
