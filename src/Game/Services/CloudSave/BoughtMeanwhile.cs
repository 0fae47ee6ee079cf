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

    public static void Note(List<RewardItem> goods)
    {
        if (!LoadingHandler.AutoSyncRestoreComplete || SorvanicHelper.IsCopyOpen)
            PendingConsumables.Write(Key, [.. PendingConsumables.Read(Key), new() { RewardItems = goods }]);
    }

    /// <summary>Without the time with unlimited boosters, which no copy takes away.</summary>
    public static List<RewardItem> Read() =>
    [
        .. PendingConsumables.Read(Key).SelectMany(static purchase => purchase.RewardItems ?? [])
            .Where(static reward => !reward.ItemId.StartsWith("inf_", StringComparison.Ordinal)),
    ];

    public static void Grant(List<RewardItem> goods)
    {
        if (goods.Count == 0)
            return;
        foreach (var (item, count) in goods)
            Wallet.Gain(item, count, WalletInstance.Iap);
        Wallet.Save();
    }

    public static void Forget() => Preferences.Delete(Key);
}
