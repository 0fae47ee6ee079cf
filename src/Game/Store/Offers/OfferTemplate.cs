namespace ZelqModule.DynamicMonetization;

/// <summary>One product: what it costs and grants, where and when it shows, and how often it may be bought.</summary>
public sealed class OfferTemplate
{
    /// <summary>Empty for players of all tiers.</summary>
    public List<int>? TargetTiers = [];

    public string ProductId = null!;
    public ProductType ProductType;
    public BundleType BundleType;

    /// <summary>Lower ones come first.</summary>
    public int Priority;

    /// <summary>The store sorts its rows into groups by it.</summary>
    public string? ProductName;

    public string? ProductDescription;

    /// <summary>Of a static product.</summary>
    public string? ShopId, RewardId;

    /// <summary>Days without a purchase, and lost levels, make the reward better.</summary>
    public bool ApplyValueUpTier;

    public List<TierMappingInfo>? PriceTierMapping;
    public List<PackageTierMappingInfo>? PackagePriceTierMapping;
    public List<DisplayMethodType>? DisplayMethods;
    public DurationType DurationType;
    public int DurationHours;

    /// <summary>The first one begins the week of the sale.</summary>
    public List<DayOfWeek>? DisplayDaysOfWeek;

    public int PopupIntervalMinute;
    public bool IgnoreGlobalPopupInterval;

    /// <summary>0 for any number.</summary>
    public int PurchaseLimit;

    public PurchaseLimitResetRule PurchaseLimitResetRule;
    public int InactivityResetDays;
    public TriggerCondition? Trigger;

    internal bool HasTriggers => Trigger?.TriggerTypes is { Count: > 0 };
}

/// <summary>When an offer opens by itself. A number below 1 is no condition.</summary>
public sealed class TriggerCondition
{
    public List<TriggerType>? TriggerTypes = [];
    public List<RequiredLevelTag>? RequiredLevelTags;
    public int MinLevelCleared;
    public int EveryNLevels;

    /// <summary>At every multiple of this many lost levels in a row.</summary>
    public int FailStreakInterval;

    public bool TriggerOnZeroFail;
    public bool TriggerOnFirstFail;

    /// <summary>The reward rises by one tier for each so many lost levels in a row.</summary>
    public int ValueUpFailStreak;

    /// <summary>Whether so many lost levels in a row open an offer with these settings.</summary>
    public static bool FitsFailStreak(int failStreak, int interval, bool onZeroFail, bool onFirstFail) =>
        interval < 1 || failStreak == 0 && onZeroFail || failStreak == 1 && onFirstFail || failStreak >= 1 && failStreak % interval == 0;
}

/// <summary>What is sold and granted at one tier. Either id may be empty.</summary>
public sealed record TierMappingInfo(int Tier, string? ShopId, string? RewardId)
{
    internal static readonly TierMappingInfo Missing = new(0, null, null);
}

/// <summary>What sells all three deals of a package that begins at this tier.</summary>
public sealed record PackageTierMappingInfo(int Tier, string? ShopId);
