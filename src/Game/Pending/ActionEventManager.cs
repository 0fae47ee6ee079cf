/*
 * Takes the calls that feed advertising counters and keeps none of their values. The setters
 * report success without storing their argument, so a lookup finds nothing even after a counter
 * was handed in.
 */
namespace Orbolo;

/// <summary>Counts what advertisers want to know; nothing is sent.</summary>
public static class ActionEventManager
{
    public static string CoinInventoryId => "coin";

    /// <summary>
    /// Null for each key, also after SetActionEvent, so callers have to allow for a missing
    /// counter.
    /// </summary>
    public static ActionEventBase? GetActionEvent(string key) => null;

    public static void AddValue(string key, int value)
    {
    }

    public static void SetValue(string key, int value)
    {
    }
    public static int SetCoinInventoryId(string itemId) => ZelqConstants.Success;
    public static int SetActionEvent(ActionEventBase counter) => ZelqConstants.Success;
    public static int SetActionEventConfigHelper(FirebaseActionEventConfigHelper helper) => ZelqConstants.Success;
}

public abstract class ActionEventBase;

public abstract class CoinPriceEvent : ActionEventBase
{
    public int AddPrice(float price) => ZelqConstants.Success;
}

/// <summary>
/// Not a CoinPriceEvent, though both have AddPrice: code that handles the two has to name each
/// type.
/// </summary>
public sealed class PurchaseEvent : ActionEventBase
{
    public int AddPrice(float price) => ZelqConstants.Success;
}
