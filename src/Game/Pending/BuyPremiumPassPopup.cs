/*
 * Holds the popup's parameters; OnEnded must accept a null purchase result.
 */
namespace Orbolo;

public static class BuyPremiumPassPopup
{
    public sealed record Param(string Zone, Action<PurchaseOutput?> OnEnded);
}
