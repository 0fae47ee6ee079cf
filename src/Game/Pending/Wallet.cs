namespace Orbolo;

/// <summary>The player's stock; it is empty.</summary>
public static class Wallet
{
    public static int GetItemCount(string itemId) => 0;
}
