/*
 * Keeps a bundle's timer in LocalTimerManager under a key made from the item id, and reports no
 * purchase for any period.
 */
namespace Orbolo;

/// <summary>What was bought when; nothing was.</summary>
public static class ShopItemHelper
{
    public static bool GetDidBuyWithinPeriod(string itemId, DateTime start, DateTime end) => false;

    public static ZelqResult SetTimer(string itemId, DateTime start, DateTime end) => LocalTimerManager.SetTimer("BUNDLE_TIMER_KEY_" + itemId, start, end);

    /// <summary>
    /// The prefix must equal the one in SetTimer, or the timer set there would not be found.
    /// </summary>
    public static ZelqResult RemoveTimer(string itemId) => LocalTimerManager.RemoveTimer("BUNDLE_TIMER_KEY_" + itemId);
    public static Action<string>? onBuyItem;
}
