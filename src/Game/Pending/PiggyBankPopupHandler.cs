/*
 * Adds no payload to piggy bank purchases; a recovered or completed purchase changes nothing here.
 */
namespace Orbolo;

public static class PiggyBankPopupHandler
{
    public static Dictionary<string, string>? CreatePendingPayload(string productId) => null;
    public static ZelqResult OnPendingPurchaseRecovered(object reward) => ZelqResult.Success;

    public static void OnPurchaseSuccess(string itemId, int coins) { }
}
