namespace Orbolo;

/// <summary>When the Coin Fountain runs, and its ladders. Dates are in the time of its schedule.</summary>
public sealed class CoinDashSettings() : LiveOpsSettings(CoinDashLegacyDefaults.UnlockLevel)
{
    /// <summary>The start of the first cycle.</summary>
    public DateTime AnchorDate;

    public int CycleDays;

    /// <summary>So long it runs in each cycle, unless <see cref="ActiveMinutes"/> says it.</summary>
    public int ActiveDays;

    public int ActiveMinutes;
    public DateTime End = DateTime.MaxValue;
    public LiveOpsTimeMode TimeMode;

    /// <summary>The version of the ladders. With a new one everybody begins at the first tier again.</summary>
    public int TierEpoch;

    public CoinDashTierConfig[] Tiers = null!;
}

/// <summary>One ladder, and the product that unlocks its coins.</summary>
public sealed class CoinDashTierConfig
{
    /// <summary>From 1.</summary>
    public int tier;

    public string productId = "";

    /// <summary>In percent, for its badge.</summary>
    public int discountRate;

    public CoinDashStep[] steps = [];

    public int TotalCoins => steps?.Sum(static step => step.coinReward) ?? 0;
}

public sealed record CoinDashStep(int requiredWins, int coinReward);

/// <summary>What holds while the live configuration says nothing.</summary>
public static class CoinDashLegacyDefaults
{
    public const int UnlockLevel = 50, CycleDays = 7, ActiveDays = 3, TierEpoch = 1;

    /// <summary>A Friday.</summary>
    public static readonly DateTime AnchorDate = new(2026, 7, 3);

    public static readonly CoinDashTierConfig[] Tiers =
    [
        Tier(1, ModuleContextHelper.coindashTier1, 90,
            (1, 20), (2, 30), (3, 40), (5, 50), (7, 60), (10, 80), (15, 100), (20, 120), (30, 200), (50, 300)),
        Tier(2, ModuleContextHelper.coindashTier2, 70,
            (1, 25), (2, 35), (3, 65), (5, 75), (10, 100), (20, 150), (30, 200), (50, 250), (60, 400), (70, 700)),
        Tier(3, ModuleContextHelper.coindashTier3, 70,
            (1, 50), (2, 75), (3, 100), (5, 125), (10, 150), (20, 250), (35, 300), (50, 450), (75, 750), (100, 1250)),
    ];

    public static bool IsKnownProductId(string? productId) => Array.Exists(Tiers, tier => tier.productId == productId);

    static CoinDashTierConfig Tier(int tier, string productId, int discountRate, params (int Wins, int Coins)[] steps) => new()
    {
        tier = tier,
        productId = productId,
        discountRate = discountRate,
        steps = Array.ConvertAll(steps, static step => new CoinDashStep(step.Wins, step.Coins)),
    };
}
