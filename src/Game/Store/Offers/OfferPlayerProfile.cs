namespace ZelqModule.DynamicMonetization;

/// <summary>All that the offer service remembers of the player. Dates are local; the zero date means never.</summary>
public sealed class OfferPlayerProfile
{
    public const string PlayerProfileKey = "DYNAMIC_OFFER_PLAYER_PROFILE";

    /// <summary>Decides prices. A purchase raises it, a long time without one lowers it.</summary>
    public int Tier = 1;

    /// <summary>Added to the tier of rewards. It grows while nothing is bought.</summary>
    public int ValueUpTier;

    public float HighestPurchasePrice;
    public float CumulativePurchaseAmount;
    public DateTime? LastPurchaseDate;
    public DateTime? LastTierActivityDate;
    public DateTime? LastValueUpActivityDate;
    public DateTime? LastPopupShownDate;

    /// <summary>One product id for each purchase whose limit is never reset.</summary>
    public List<string> LifetimePurchaseLog = [];

    public Dictionary<string, OfferAppearanceRecord> OfferAppearanceRecords = [];
    public Dictionary<string, LockedOfferTier> LockedOfferTiers = [];
    public Dictionary<string, PurchaseRecord> RecurringPurchaseRecords = [];
    public Dictionary<string, OfferTierStatusRecord> OfferTierDownRecords = [];
    public Dictionary<string, OfferTierStatusRecord> OfferValueUpRecords = [];

    /// <summary>The highest cleared level.</summary>
    public int CurrentLevel = 1;

    /// <summary>Levels lost since that one was cleared.</summary>
    public int FailStreak;

    public int SessionCount;

    /// <summary>Tiers lost since the last purchase.</summary>
    public int TierDownCount;

    public string ToJsonStr() => Json.Default.Write(this);

    /// <returns>A new profile for an empty text, none for the text "null".</returns>
    [NonTryCatchable]
    public static OfferPlayerProfile? LoadFromJsonStr(string? json)
    {
        var profile = string.IsNullOrEmpty(json) ? new() : Json.Default.Read<OfferPlayerProfile>(json);
        if (profile is null)
            return null;

        // A list that was written as null would stop every offer for good.
        profile.LifetimePurchaseLog ??= [];
        profile.OfferAppearanceRecords ??= [];
        profile.LockedOfferTiers ??= [];
        profile.RecurringPurchaseRecords ??= [];
        profile.OfferTierDownRecords ??= [];
        profile.OfferValueUpRecords ??= [];
        return profile;
    }
}

/// <param name="FirstShownTime">When the hours of its sale began to run.</param>
public record struct OfferAppearanceRecord(DateTime FirstShownTime, DateTime LastShownTime, int ShownCount);

/// <param name="ShowEffect">The player is still to be told.</param>
public record struct OfferTierStatusRecord(bool ShowEffect, int LastShownTier);

/// <summary>The tiers that an offer keeps until its sale ends.</summary>
public record struct LockedOfferTier(DateTime OfferEndTime, int Tier, int ValueUpTier);

public record struct PurchaseRecord(int Count, DateTime LastPurchaseTime);
