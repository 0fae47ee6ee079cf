namespace Orbolo;

/// <summary>
/// Pays every reward of the game: items go to the wallet, infinite boosters to their timers, badge packs to the inbox.
/// The wallet is saved when a call returns. Grant first, then show.
/// </summary>
public static class RewardManager
{
    /// <summary>Around a whole list, so that the cloud save uploads the wallet once.</summary>
    public static Action? OnBeforeManyItemGain, OnAfterManyItemGain;

    /// <summary>What is being paid, for tools that keep the books. One place of the wallet can stand for several rewards.</summary>
    internal static (string Where, RewardInfo[] Rewards)? Payment { get; private set; }

    /// <param name="loggerWhere">The place in the store's log and in the pack inbox.</param>
    /// <param name="walletWhere">The place that the wallet records.</param>
    public static ZelqResult GiveRewards(TillowStatus status, string loggerWhere, string walletWhere, params RewardInfo[] rewardInfos)
    {
        GiveRewardsCore(status, loggerWhere, walletWhere, rewardInfos);
        return ZelqResult.Success;
    }

    public static bool TryGiveRewards(TillowStatus status, string loggerWhere, string walletWhere, params RewardInfo[] rewardInfos) =>
        !GiveRewards(status, loggerWhere, walletWhere, rewardInfos).HasError();

    public static ZelqResult GiveRewardsEarn(string loggerWhere, string walletWhere, params RewardInfo[] rewardInfos) =>
        GiveRewards(TillowStatus.EARN, loggerWhere, walletWhere, rewardInfos);

    public static ZelqResult GiveRewardsIap(string loggerWhere, string walletWhere, params RewardInfo[] rewardInfos) =>
        GiveRewards(TillowStatus.EARN_IAP, loggerWhere, walletWhere, rewardInfos);

    /// <summary>Frames, avatars and name decorations of a numbered season; the number is only logged.</summary>
    public static ZelqResult GiveProfileRewards(
        TillowStatus status, string loggerWhere, string walletWhere, int seasonNumber, params RewardInfo[] rewardInfos)
    {
        GiveProfileRewardsCore(status, loggerWhere, walletWhere, seasonNumber, rewardInfos);
        return ZelqResult.Success;
    }

    public static bool TryGiveProfileRewards(
        TillowStatus status, string loggerWhere, string walletWhere, int seasonNumber, params RewardInfo[] rewardInfos) =>
        !GiveProfileRewards(status, loggerWhere, walletWhere, seasonNumber, rewardInfos).HasError();

    public static int GetItemCount(string itemName) => Wallet.GetItemCount(itemName);

    public static ZelqResult UseCoin(int count, string where)
    {
        ZelqLogger.Log("RewardManager.UseCoin");
        if (!Wallet.Use(Common.ITEM_COIN, count))
            return ZelqResult.Failure;
        Wallet.Save(false);
        TillowLogger.InventoryLog(TillowStatus.USE, where, Common.ITEM_COIN, count);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static void GiveRewardsCore(TillowStatus status, string loggerWhere, string walletWhere, RewardInfo[] rewardInfos)
    {
        ZelqLogger.Log("RewardManager.GiveRewards::Start");
        Payment = (loggerWhere, rewardInfos);
        var logger = new TillowTransactionLogger();
        if (rewardInfos.Length > 0)
            OnBeforeManyItemGain?.Invoke();

        foreach (var reward in CollectionRewardGate.ResolveForGrant(rewardInfos))
        {
            if (reward is not { Count: > 0 })
                continue;
            if (CollectionPackItem.IsPack(reward.ItemId))
            {
                if (CollectionPackInbox.Grant(reward.ItemId, reward.Count, loggerWhere))
                    logger.SendInventoryLog(status, loggerWhere, reward.ItemId, reward.Count);
            }
            else if (CollectionEmblemItem.IsEmblem(reward.ItemId))
                DebugWrapper.LogWarning($"RewardManager.GiveRewards::{reward.ItemId} is an emblem, not a wallet item; it is left out");
            else if (reward.IsInfinity)
                GiveMinutes(reward, logger, status, loggerWhere);
            else
            {
                if (!MinigameCurrency.TryBank(reward))
                    Wallet.Gain(reward.ItemId, reward.Count, walletWhere);
                logger.SendInventoryLog(status, loggerWhere, reward.ItemId, reward.Count);
                EquipIfNameDeco(reward);
            }
        }

        Finish(rewardInfos);
        ZelqLogger.Log("RewardManager.GiveRewards::End");
    }

    [NonTryCatchable]
    static void GiveProfileRewardsCore(
        TillowStatus status, string loggerWhere, string walletWhere, int seasonNumber, RewardInfo[] rewardInfos)
    {
        ZelqLogger.Log("RewardManager.GiveProfileRewards::Start");
        Payment = (loggerWhere, rewardInfos);
        var logger = new TillowTransactionLogger();
        if (rewardInfos.Length > 0)
            OnBeforeManyItemGain?.Invoke();

        foreach (var reward in rewardInfos)
        {
            Wallet.Gain(reward.ItemId, reward.Count, walletWhere);
            logger.SendInventoryLog(status, loggerWhere, reward.ItemId + $"_{seasonNumber}", reward.Count);
            EquipIfNameDeco(reward);
        }

        Finish(rewardInfos);
        ZelqLogger.Log("RewardManager.GiveProfileRewards::End");
    }

    [NonTryCatchable]
    static void Finish(RewardInfo[] rewardInfos)
    {
        Payment = null;
        Wallet.Save(false);
        if (rewardInfos.Length > 0)
            OnAfterManyItemGain?.Invoke();
    }

    [NonTryCatchable]
    static void GiveMinutes(RewardInfo reward, TillowTransactionLogger logger, TillowStatus status, string loggerWhere)
    {
        LocalTimerManager.SetInfiniteItemTimerMin(reward.ItemId, reward.Count);
        var booster = reward.ItemId[RewardInfo.InfinitePrefix.Length..];
        // A booster that the catalogue lacks is worth nothing in the log; the rest of the list is still paid.
        var unitPrice = TillowContext.Instance?.GetInventoryItemByID(booster)?.unitPrice ?? 0;
        var units = reward.Count switch
        {
            < 60 => reward.Count / 15f,
            < 240 => reward.Count / 60,
            _ => reward.Count / 240,
        };
        var minutesLeft = LocalTimerManager.GetInfiniteItemTimerMin(booster);
        logger.SendLog(status, loggerWhere, reward.ItemId, reward.Count, unitPrice * units, minutesLeft);
    }

    [NonTryCatchable]
    static void EquipIfNameDeco(RewardInfo reward)
    {
        if (reward.IsProfileNameDeco)
            ProfileManager.Instance.EquipNameDecoOnGain(reward.ItemId);
    }
}
