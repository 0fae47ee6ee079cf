/*
 * Keeps no purchases: saving an id reports success, and HasFirstPurchase answers false for each
 * id.
 */
namespace Orbolo;

public class FirstPurchaseManager : Singleton<FirstPurchaseManager>
{
    public ZelqResult Initialize() => ZelqResult.Success;
    public bool HasFirstPurchase(string itemId) => false;
    public ZelqResult SavePurchaseItemId(string itemId) => ZelqResult.Success;
}
