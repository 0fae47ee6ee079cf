using static Orbolo.CoinDashManager;

namespace Orbolo;

/// <summary>The cycle that the popup shows: the one that runs, or the one that has ended and is held for a last chance.</summary>
sealed record CoinDashSide(bool IsLastChance)
{
    public CoinDashTierConfig? Config => IsLastChance ? GetLastSeasonTierConfig() : GetCurrentTierConfig();

    public int Cleared => IsLastChance ? GetLastSeasonClearedCount() : ClearedCount;

    public bool IsBought => IsLastChance ? WasPurchasedLastSeason() : HasPurchased;

    public int ProgressStep => IsLastChance ? GetLastSeasonProgressStep() : GetProgressStep();

    public bool HasUnclaimedStep => IsLastChance ? HasUnclaimedRewardsFromLastSeason() : HasAnyAchievedStep();

    public string LogWhere => IsLastChance ? "golden_challenge_last_chance" : "coin_dash";

    public bool IsAchieved(int step) => IsLastChance ? IsLastSeasonStepAchieved(step) : IsStepAchieved(step);

    public bool IsClaimed(int step) => IsLastChance ? IsLastSeasonStepClaimed(step) : IsStepClaimed(step);

    public ZelqResult Claim(int step) => IsLastChance ? ClaimLastSeasonStep(step) : ClaimStep(step);

    /// <summary>The cycle may have ended while the player paid: the purchase still belongs to it.</summary>
    public void OnBought(FinalOffer offer, DateTime begunUtc)
    {
        if (IsLastChance)
            OnLastSeasonPurchaseSuccess();
        else if (OnPurchaseSuccess().HasError())
            OnPendingPurchaseRecovered(new() { ProductId = offer.Template.ProductId, ShopId = offer.ShopId, CreatedAt = begunUtc });
    }
}
