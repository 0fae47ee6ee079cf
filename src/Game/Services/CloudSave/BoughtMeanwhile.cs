using ZelqPlatform.Sorvanic;

namespace Orbolo;

/// <summary>
/// What the player buys before it is settled which copy of his progress stays. The server doesn't know of it then, so if its copy takes the
/// place of the device's, or a backup does, these goods come on top.
/// </summary>
static class BoughtMeanwhile
{
    const string Key = "BOUGHT_MEANWHILE";

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void FollowSave() => UnsentChanges.Confirmed += static record =>
    {
        if (record == DataSyncWalletListener.RecordKey)
            Forget();
    };

    public static void Note(RewardData purchase)
    {
        if (!LoadingHandler.AutoSyncRestoreComplete || SorvanicHelper.IsCopyOpen)
            PendingConsumables.Write(Key, [.. Read(), purchase]);
    }

    public static List<RewardData> Read() => PendingConsumables.Read(Key);

    /// <summary>As when the store hands over a purchase of an earlier run.</summary>
    public static void Grant(List<RewardData> purchases)
    {
        using var step = Preferences.Together();
        foreach (var purchase in purchases)
        {
            // No copy takes away time with unlimited boosters.
            OfferService.Instance.GrantRewards([.. (purchase.RewardItems ?? []).Where(static reward => !PurchaseHelper.IsTime(reward))]);
            OfferService.RunPostPurchase(purchase);
            Wallet.Save();
        }
    }

    public static void Forget() => Preferences.Delete(Key);
}
