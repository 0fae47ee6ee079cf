/*
 * Pays out the coins of a bought piggy bank and starts the bank anew. A purchase in the popup
 * calls OnPurchaseSuccess directly. A recovered one first finds its amount in the payload that
 * CreatePendingPayload wrote when it began, and puts the upload off if syncing isn't ready yet.
 */
using System.Globalization;

namespace Orbolo;

// Paying out a bank that was bought, now or in an earlier run.
public partial class PiggyBankPopupHandler
{
    const string PendingPayloadCoinKey = "coin";

    public static bool IsPiggyBankProduct(string? productId) =>
        productId is ModuleContextHelper.piggyBank2Id or ModuleContextHelper.piggyBankId;

    public static ZelqResult OnPurchaseSuccess(string itemId, int coin)
    {
        // Reset sets the stored coins to 0, so the amount has to be read before and handed in.
        using var oneSave = Preferences.Together();
        RewardManager.GiveRewardsIap(LogWhere, PiggyBankManager.key, RewardInfo.Coin(coin));
        Preferences.SetInt(itemId, 1);
        return PiggyBankManager.Reset();
    }

    /// <summary>What the bank holds when its purchase begins; null for other products.</summary>
    public static Dictionary<string, string>? CreatePendingPayload(string productId) => IsPiggyBankProduct(productId)
        ? new() { [PendingPayloadCoinKey] = PiggyBankManager.GetCoin().ToString(CultureInfo.InvariantCulture) }
        : null;

    public static ZelqResult OnPendingPurchaseRecovered(RewardData? reward)
    {
        if (reward is null)
            return ZelqResult.Failure;

        // Without a payload, or with one that isn't a number above 0, the bank's present content
        // counts instead.
        if (!int.TryParse(reward.Payload?.GetValueOrDefault(PendingPayloadCoinKey), CultureInfo.InvariantCulture, out var coin)
            || coin <= 0)
            coin = PiggyBankManager.GetCoin();
        // A payload of 900 pays 700.
        coin = Math.Min(coin, PiggyBankManager.FullCoin);
        if (coin <= 0)
            DebugWrapper.LogError(
                $"PiggyBankPopupHandler.OnPendingPurchaseRecovered::coin is 0/productId:{reward.ProductId}/shopId:{reward.ShopId}");
        ZelqLogger.Log($"PiggyBankPopupHandler.OnPendingPurchaseRecovered::productId:{reward.ProductId}/coin:{coin}");
        var result = OnPurchaseSuccess(reward.ProductId, coin);
        if (!SorvanicHelper.IsReadyToSync)
        {
            // Removing first keeps a second recovery from subscribing twice.
            SorvanicHelper.OnSuccessDataSync -= UploadAfterDataSync;
            SorvanicHelper.OnSuccessDataSync += UploadAfterDataSync;
        }
        return result;
    }

    /// <summary>
    /// Runs once per subscription, as it takes itself off. Bank and wallet go up together because
    /// the payout changes both.
    /// </summary>
    internal static void UploadAfterDataSync()
    {
        SorvanicHelper.OnSuccessDataSync -= UploadAfterDataSync;
        SorvanicWrapper.UploadClientData(PiggyBankManager.key);
        SorvanicWrapper.UploadClientData("wallet");
    }
}
