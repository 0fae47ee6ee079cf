namespace Orbolo;

public static class PiggyBankPopupHandler
{
    public static string? CreatePendingPayload(string productId) => null;
    public static ZelqResult OnPendingPurchaseRecovered(object reward) => ZelqResult.Success;
}
