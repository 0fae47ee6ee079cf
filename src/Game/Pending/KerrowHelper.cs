namespace Orbolo;

/// <summary>The user's record on the server; nothing is sent.</summary>
public static class KerrowHelper
{
    public static Task UpdatePurchase(string purchaseItemId, string purchaseSum) => Task.CompletedTask;
}
