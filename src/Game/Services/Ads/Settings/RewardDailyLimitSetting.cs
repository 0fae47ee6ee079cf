/*
 * Gives the daily reward limit: the server's stored number, else the one ApplyConfiguration took
 * from the ad table, else 999; a stored -1 counts as nothing stored.
 */
namespace ZelqPlatform.Promotion.Settings;

public sealed class RewardDailyLimitSetting() : RemoteNumberSetting("admanager_reward_daily_limit", "Reward Daily Limit")
{
    const int DefaultValue = 999, NotStored = -1;

    int adConfigRewardDailyLimit = DefaultValue;

    public override int Value => Stored(NotStored) is var stored and not NotStored ? stored : adConfigRewardDailyLimit;

    public int ApplyConfiguration(Configuration configuration)
    {
        adConfigRewardDailyLimit = configuration.RewardDailyLimit ?? adConfigRewardDailyLimit;
        return ZelqConstants.Success;
    }

    public int ApplyRemote(RemotePromotion remotePromotion) => ApplyRemote(remotePromotion.rewardDailyLimit);
}
