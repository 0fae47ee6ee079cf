/*
 * Declares the counter types as empty classes, told apart by their type alone. Each event derives
 * straight from ActionEventBase, so a type test for one never matches another: a
 * ClearLevelCV30Event is not a ClearLevelEvent.
 */
namespace Orbolo;

public sealed class ClearLevelCV30Event : ActionEventBase;

public sealed class ContinueCV30Event : ActionEventBase;

/// <summary>
/// Derives from ActionEventBase and not from CoinPriceEvent, so it has no AddPrice.
/// </summary>
public sealed class GainCoinPriceCV30Event : ActionEventBase;

public sealed class InterstitialCV30Event : ActionEventBase;

public sealed class PlayTimeCV30Event : ActionEventBase;

public sealed class PurchaseCV30Event : ActionEventBase;

public sealed class SessionCV30Event : ActionEventBase;

public sealed class UseCoinPriceCV30Event : ActionEventBase;

public sealed class VideoCV30Event : ActionEventBase;

public sealed class FirstDayPlayTimeEvent : ActionEventBase;

public sealed class ClearLevelEvent : ActionEventBase;

public sealed class Coins500PurchaseEvent : ActionEventBase;

public sealed class ContinueEvent : ActionEventBase;

public sealed class GainCoinPriceEvent : ActionEventBase;

public sealed class InterstitialEvent : ActionEventBase;

public sealed class NewHardLevelBundlePurchaseEvent : ActionEventBase;

public sealed class PlayTimeEvent : ActionEventBase;

public sealed class PremiumPassPurchaseEvent : ActionEventBase;

public sealed class SessionEvent : ActionEventBase;

public sealed class StarterBundlePurchaseEvent : ActionEventBase;

public sealed class UseCoinPriceEvent : ActionEventBase;

public sealed class UseItemEvent : ActionEventBase;

public sealed class VideoEvent : ActionEventBase;

/// <summary>
/// The one type here that is not an event: it goes to SetActionEventConfigHelper, not to
/// SetActionEvent.
/// </summary>
public sealed class FirebaseActionEventConfigHelper;
