/*
 * Keeps running totals of purchases, rewarded ads and ad revenue in the preferences, so that they
 * outlast a restart. Nothing is cached: a getter reads its key, and a setter goes through Store,
 * which writes and saves at once. No total is derived from another here, so a caller that raises
 * the ad revenue has to raise LTV itself.
 */
namespace ZelqPlatform.Core;

// What the store and the ads count over the life of an installation.
public static partial class Platform
{
    public const string TOTAL_PURCHASE_COUNT_KEY = "total_purchase_count";
    public const string TOTAL_PURCHASE_AMOUNT_KEY = "total_purchase_amount";
    public const string LTV_KEY = "ltv";
    public const string IAA_REWARD_IMP_KEY = "iaa_reward_imp";
    public const string IAA_REVENUE_KEY = "iaa_revenue";
    public const string IAA_REWARD_REVENUE_KEY = "iaa_reward_revenue";

    public static int TotalPurchaseCount
    {
        get => Preferences.GetInt(TOTAL_PURCHASE_COUNT_KEY);
        set => Store(TOTAL_PURCHASE_COUNT_KEY, value);
    }

    public static int TotalPurchaseAmount
    {
        get => Preferences.GetInt(TOTAL_PURCHASE_AMOUNT_KEY);
        set => Store(TOTAL_PURCHASE_AMOUNT_KEY, value);
    }

    /// <summary>Purchases and ad revenue together.</summary>
    public static float LTV { get => Preferences.GetFloat(LTV_KEY); set => Store(LTV_KEY, value); }

    /// <summary>How many rewarded ads were shown.</summary>
    public static int IAARewardImp { get => Preferences.GetInt(IAA_REWARD_IMP_KEY); set => Store(IAA_REWARD_IMP_KEY, value); }

    public static float IAARevenue { get => Preferences.GetFloat(IAA_REVENUE_KEY); set => Store(IAA_REVENUE_KEY, value); }

    public static float IAARewardRevenue
    {
        get => Preferences.GetFloat(IAA_REWARD_REVENUE_KEY);
        set => Store(IAA_REWARD_REVENUE_KEY, value);
    }

    /// <summary>
    /// The type of the value picks the overload: this one pairs with the GetInt getters, the other
    /// with GetFloat. Every assignment saves, so a += costs one read, one write and one save.
    /// </summary>
    static void Store(string key, int value)
    {
        Preferences.SetInt(key, value);
        Preferences.Save();
    }

    static void Store(string key, float value)
    {
        Preferences.SetFloat(key, value);
        Preferences.Save();
    }
}
