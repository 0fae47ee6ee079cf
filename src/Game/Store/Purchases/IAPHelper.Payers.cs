/*
 * Keeps the payer flag in a static field that mirrors the preferences, and adds up purchases in
 * Platform. InitIsRich has to run before the flag is used, as it loads the stored value and
 * settles IsRichOver24Hours for the whole run. Later payments go through the IsRich setter and
 * SetPurchasedUserProperty.
 */
using System.Globalization;

namespace ZelqPlatform.Store;

// Who has paid, since when, and how much.
public sealed partial class IAPHelper
{
    static bool _isRich;

    /// <summary>Had paid a day or more before this run began.</summary>
    public static bool IsRichOver24Hours { get; private set; }

    /// <summary>Has paid, owns something that only payers have, or is known to spend much.</summary>
    public static bool IsRich
    {
        get
        {
            // This path bypasses the setter, so it stores the flag without writing a first date.
            if (!_isRich && Wallet.IsValid() && Wallet.hasNonConsumable)
            {
                _isRich = true;
                Preferences.SetText(Constants.IS_RICH_KEY, Constants.YES);
            }
            return _isRich || Profile.IsIapWhale;
        }
        set
        {
            // Has to come before the assignment, because it compares with the old flag; setting
            // true again keeps the first date.
            if (value && !_isRich)
                FirstRichDateTime = Time.UtcNow;
            _isRich = value;
            Preferences.SetText(Constants.IS_RICH_KEY, value ? Constants.YES : Constants.NO);
            Preferences.Save();
        }
    }

    /// <summary>In UTC; the smallest date when it isn't known.</summary>
    public static DateTime FirstRichDateTime
    {
        // NumberStyles.None takes digits alone, so "-5" fails, and the upper bound keeps the
        // DateTime constructor from throwing.
        get => long.TryParse(
            Preferences.GetText(Constants.FIRST_RICH_DATETIME_KEY), NumberStyles.None, CultureInfo.InvariantCulture, out var ticks)
            && ticks <= DateTime.MaxValue.Ticks ? new(ticks, DateTimeKind.Utc) : DateTime.MinValue;
        set => Preferences.SetText(Constants.FIRST_RICH_DATETIME_KEY, value.Ticks.ToString(CultureInfo.InvariantCulture));
    }

    [Startup(StartupPhase.BeforeFirstScene)]
    public static void InitIsRich()
    {
        _isRich = Preferences.GetText(Constants.IS_RICH_KEY) == Constants.YES;
        IsRichOver24Hours = _isRich && Time.UtcNow - FirstRichDateTime >= TimeSpan.FromHours(24);
    }

    public static int SetPurchasedUserProperty(ShopItem? shopItem)
    {
        Assertion.Check(shopItem is not null, "IAPHelper.SetPurchasedUserProperty shopItem instance is null");
        shopItem!.TryGetListPrice(out var price);
        // Whole units are summed: 4.99 counts as 5, and a half goes to the even neighbour, so 2.5
        // counts as 2.
        var amount = (int)MathF.Round(price);
        Publish(Platform.TOTAL_PURCHASE_COUNT_KEY, Platform.TotalPurchaseCount += 1);
        Publish(Platform.TOTAL_PURCHASE_AMOUNT_KEY, Platform.TotalPurchaseAmount += amount);
        Publish(Platform.LTV_KEY, Platform.LTV += amount);
        Preferences.Save();
        return ZelqConstants.Success;
    }

    static void Publish(string property, IFormattable value) =>
        AnalyticsHelper.SetUserProperty(property, value.ToString(null, CultureInfo.InvariantCulture));
}
