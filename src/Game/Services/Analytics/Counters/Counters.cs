/*
 * Defines the concrete lifetime counters, which differ in key, feeder and thresholds.
 * LifetimeEvent derives its sending rules from whether there are thresholds, and ActionEventBase
 * does the counting and sending by those rules. PriceEvent puts a stored sum of money in front of
 * this: AddPrice raises the sum and passes it to SetValue as a whole number.
 */
using static ZelqPlatform.AnalyticsBase.CallResponsibility;
using static ZelqPlatform.AnalyticsBase.Constants;

namespace ZelqPlatform.AnalyticsBase;

/// <summary>
/// A counter for life that sends each rise and catches up on every threshold.
/// Without thresholds it sends its key at each rise.
/// </summary>
public abstract class LifetimeEvent(string key, CallResponsibility responsibility, int[] allowedPostfixes, string? description = null)
    : ActionEventBase
{
    /// <summary>
    /// Above 10 no threshold is left, but a rise is still sent with its value.
    /// </summary>
    protected static int[] OneToTen => [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

    public override ActionEventType Type => ActionEventType.LT;

    public override CallResponsibility Responsibility => responsibility;

    public override string? Description => description;

    public override string Key => key;

    /// <summary>
    /// Without thresholds CheckAndSend already sends the bare key at a rise, so sending here as
    /// well would double it.
    /// </summary>
    public override bool UseSendWithOnChangeValue => UsePostfix;

    /// <summary>
    /// A jump sends what it passed: if ClearLevelEvent last sent 1 and goes from 4 to 12, the
    /// events for 5 and 10 go out.
    /// </summary>
    public override bool UseInterpolation => UsePostfix;

    public override bool UseFitToAllowedPostfix => false;

    public override bool UsePostfix => allowedPostfixes.Length > 0;

    public override IReadOnlyList<int> AllowedPostfixes => allowedPostfixes;
}

public sealed class ClearLevelEvent() : LifetimeEvent(AEO_Events.CLEAR_LEVEL, STUDIO,
    [1, 5, 10, 20, 23, 30, 40, 50, 60, 70, 75, 80, 90, 100, 150, 158, 200, 247, 300, 400, 500, 600, 700, 800, 900, 1000, 1500],
    "- AEO_Events.CLEAR_LEVEL: Level clear 횟수")
{
    /// <summary>An update may have changed the thresholds: none below the last one sent is sent again.</summary>
    public override int Start()
    {
        var last = SendValue;
        // The stored index may point elsewhere in a changed list, so it is worked out again from
        // the threshold value last sent. After 23 five thresholds are taken and the index is 4;
        // when none is taken it is -1, which means nothing sent. This relies on the ascending
        // order.
        SentIndex = AllowedPostfixes.TakeWhile(threshold => threshold <= last).Count() - 1;
        return ZelqConstants.Success;
    }
}

public sealed class ContinueEvent() : LifetimeEvent(AEO_Events.CONTINUE, STUDIO, OneToTen, "- AEO_Events.CONTINUE : total continue 횟수");

public sealed class SessionEvent() : LifetimeEvent(AEO_Events.SESSION, PLATFORM, OneToTen);

public sealed class InterstitialEvent() : LifetimeEvent(AEO_Events.INTERSTITIAL, PLATFORM, OneToTen);

public sealed class VideoEvent() : LifetimeEvent(AEO_Events.VIDEO, PLATFORM, OneToTen);

public sealed class UseItemEvent() : LifetimeEvent(AEO_Events.USE_ITEM, STUDIO, [5, 10, 15], "- AEO_Events.USE_ITEM: 아이템 누적 사용 횟수");

public sealed class Coins500PurchaseEvent()
    : LifetimeEvent(AEO_Events.COINS_500_PURCHASE, STUDIO, [], "- AEO_Events.COINS_500_PURCHASE: 500 코인 구매 이벤트");

public sealed class StarterBundlePurchaseEvent()
    : LifetimeEvent(AEO_Events.STARTER_BUNDLE_PURCHASE, STUDIO, [], "- AEO_Events.STARTER_BUNDLE_PURCHASE: 스타터 번들 구매 이벤트");

public sealed class NewHardLevelBundlePurchaseEvent()
    : LifetimeEvent(
        AEO_Events.NEW_HARD_LEVEL_BUNDLE_PURCHASE, STUDIO, [], "- AEO_Events.NEW_HARD_LEVEL_BUNDLE_PURCHASE : 새로운 하드 레벨 번들 구매 이벤트");

public sealed class PremiumPassPurchaseEvent()
    : LifetimeEvent(AEO_Events.PREMIUMPASS_PURCHASE, STUDIO, [], "- AEO_Events.PREMIUMPASS_PURCHASE: 프리미엄 패스 구매 이벤트");

/// <summary>Adds up prices; its value is their sum in hundredths.</summary>
public abstract class PriceEvent(string key, int threshold) : LifetimeEvent(key, PLATFORM, [threshold])
{
    /// <summary>
    /// With a single threshold, sending the highest one passed and sending all that were passed
    /// come to the same.
    /// </summary>
    public override bool UseFitToAllowedPostfix => true;

    /// <summary>
    /// Kept apart from Value so that fractions of a hundredth add up instead of being cut off at
    /// each price.
    /// </summary>
    public float TotalPrice => Preferences.GetFloat(Key + "_TotalPrice");

    public virtual int AddPrice(float price)
    {
        Preferences.SetFloat(Key + "_TotalPrice", TotalPrice + price);
        Preferences.Save();
        // The cast cuts off what is left below a hundredth. In PurchaseEvent a first price of 0.5
        // gives 50, and a second one gives 100, which passes the threshold of 99.
        SetValue((int)(TotalPrice * 100));
        return ZelqConstants.Success;
    }
}

public sealed class PurchaseEvent() : PriceEvent(AEO_Events.PURCHASE, 99);

/// <summary>What coins are worth.</summary>
public abstract class CoinPriceEvent(string key, int threshold) : PriceEvent(key, threshold)
{
    public override int AddPrice(float price)
    {
        // A price of zero or less would not raise the sum, and SetValue ignores a value that
        // doesn't rise.
        Assertion.Check(price > 0, "must price > 0f, check coin's unit price");
        return base.AddPrice(price);
    }
}

public sealed class GainCoinPriceEvent() : CoinPriceEvent(AEO_Events.GAIN_COIN_PRICE, 500);

public sealed class UseCoinPriceEvent() : CoinPriceEvent(AEO_Events.USE_COIN_PRICE, 250);
