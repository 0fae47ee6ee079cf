/*
 * Holds the settings and rewards of the gift for returning players. Event starts from
 * CreateDefault and lets Resolve lay the live-ops values over it; WelcomeBackHelper reads the
 * result through Current to decide whether the gift is due. GetRewards sorts an absence into one
 * of three tiers, for paying and other players apart, and hands the built-in rewards on as
 * defaults.
 */
namespace Orbolo.Welcomeback;

public class WelcomeBackSettings() : LiveOpsSettings(WelcomeBackConfig.DefaultUnlockLevel)
{
    /// <summary>
    /// WelcomeBackHelper compares this with the full days since he last played, less one: with 3,
    /// the gift needs four full days.
    /// </summary>
    public int MinAbsentDays = WelcomeBackConfig.DefaultMinAbsentDays;

    /// <summary>Each day of absence is one move more, up to this.</summary>
    public int MaxBonusMoves = 14;
}

/// <summary>The event's params in the live-ops document.</summary>
public class WelcomeBackLiveOpsParams
{
    public int minAbsentDays;
    public int maxBonusMoves;
}

/// <summary>The gift for who was away: its settings and rewards, which the live-ops document may override.</summary>
public static class WelcomeBackConfig
{
    public const string EventId = "welcome_back";
    public const int DefaultUnlockLevel = 1;
    public const int DefaultMinAbsentDays = 3;

    public static readonly LiveOpsEvent<WelcomeBackLiveOpsParams, WelcomeBackSettings> Event =
        new(EventId, LiveOpsAdoptionPolicy.NextCycle, CreateDefault, Resolve);

    public static WelcomeBackSettings Current => Event.Value;

    public static WelcomeBackSettings CreateDefault() => new();

    /// <summary>
    /// Changes the settings it is given and returns the same object. The gate is taken even when
    /// the params are missing or unreadable.
    /// </summary>
    public static WelcomeBackSettings Resolve(LiveOpsSnapshot<WelcomeBackLiveOpsParams> snapshot, WelcomeBackSettings settings)
    {
        settings.TakeGate(snapshot);
        if (snapshot is not { ParamsStatus: LiveOpsParamsStatus.Deserialized, Params: { } given })
            return settings;
        // Zero, which is also what an omitted number leaves, and negative values keep the default.
        if (given.minAbsentDays > 0)
            settings.MinAbsentDays = given.minAbsentDays;
        if (given.maxBonusMoves > 0)
            settings.MaxBonusMoves = given.maxBonusMoves;
        return settings;
    }

    /// <summary>Boosters are given in minutes.</summary>
    public static List<RewardInfo> GetDefaultRewards(int absentDays, bool paidUser) => (absentDays, paidUser) switch
    {
        ( < 3, _) => [],
        ( < 7, _) => [new("inf_magicbomb", 30)],
        ( < 14, true) => [new("coin", 300), new("inf_magicbomb", 60), new("inf_waterballoon", 60)],
        ( < 14, false) => [new("inf_magicbomb", 30), new("inf_waterballoon", 30)],
        (_, true) => [new("coin", 500), new("inf_magicbomb", 60), new("inf_waterballoon", 60), new("inf_tripleswap", 60)],
        (_, false) => [new("inf_magicbomb", 30), new("inf_waterballoon", 30), new("inf_tripleswap", 30)],
    };

    public static List<RewardInfo> GetRewards(int absentDays, bool paidUser)
    {
        // These limits must match those in GetDefaultRewards. Ten days for a paying player give
        // the slot days_7_paid, with 300 coins among its defaults; fewer than 3 days use the
        // days_3 slot with an empty default.
        var days = absentDays switch { >= 14 => 14, >= 7 => 7, _ => 3 };
        var slot = $"days_{days}_{(paidUser ? "paid" : "free")}";
        return [.. LiveOpsRewardConfig.Resolve(EventId, slot, GetDefaultRewards(absentDays, paidUser))];
    }
}
