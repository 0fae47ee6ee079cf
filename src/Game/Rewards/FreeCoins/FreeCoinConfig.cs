namespace Orbolo.FreeCoin;

public class FreeCoinSettings() : LiveOpsSettings(FreeCoinLegacyDefaults.UnlockLevel)
{
    /// <summary>So many videos are paid each day.</summary>
    public int DailyCap = FreeCoinLegacyDefaults.DailyCap;

    public int RewardCoins = FreeCoinLegacyDefaults.RewardCoins;
}

public static class FreeCoinLegacyDefaults
{
    public const int UnlockLevel = 1, DailyCap = 5, RewardCoins = 10;
}

/// <summary>The event's params in the live-ops document.</summary>
public class FreeCoinLiveOpsParams
{
    public int dailyCap;
    public List<LiveOpsRewardItem>? rewards;
}

/// <summary>Coins for videos: the settings, which the live-ops document may override from its next cycle on.</summary>
public static class FreeCoinConfig
{
    public const string EventId = "free_coin";

    public static readonly LiveOpsEvent<FreeCoinLiveOpsParams, FreeCoinSettings> Event = new(
        EventId, LiveOpsAdoptionPolicy.NextCycle, CreateDefault, Resolve);

    public static FreeCoinSettings Current => Event.Value;

    public static FreeCoinSettings CreateDefault() => new();

    public static FreeCoinSettings Resolve(LiveOpsSnapshot<FreeCoinLiveOpsParams> snapshot, FreeCoinSettings settings)
    {
        settings.TakeGate(snapshot);
        if (snapshot.ParamsStatus == LiveOpsParamsStatus.Deserialized && TryConvert(snapshot.Params, out var dailyCap, out var rewardCoins))
        {
            settings.DailyCap = dailyCap;
            settings.RewardCoins = rewardCoins;
        }
        return settings;
    }

    /// <summary>Valid params have a cap and a single reward of coins.</summary>
    public static bool TryConvert(FreeCoinLiveOpsParams? eventParams, out int dailyCap, out int rewardCoins)
    {
        dailyCap = 0;
        rewardCoins = 0;
        if (eventParams is not { dailyCap: > 0 }
            || !LiveOpsRewardValidator.TryGetSupported(eventParams.rewards, out var supported, out _)
            || supported is not ([] or [{ Item: Common.ITEM_COIN }]))
            return false;
        dailyCap = eventParams.dailyCap;
        rewardCoins = supported is [var coins] ? coins.Count : 0;
        return true;
    }
}
