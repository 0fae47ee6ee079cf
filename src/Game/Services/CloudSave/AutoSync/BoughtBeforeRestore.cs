namespace Orbolo;

/// <summary>
/// What a new installation has bought before the backup of the one before it came. The backup brings its own wallet, and these goods are
/// added to that.
/// </summary>
static class BoughtBeforeRestore
{
    const string Key = "BOUGHT_BEFORE_RESTORE";

    public static void Note(List<RewardItem> goods) =>
        PendingConsumables.Write(Key, [.. PendingConsumables.Read(Key), new() { RewardItems = goods }]);

    /// <param name="isReplaced">The backup has taken the place of the wallet.</param>
    public static void Settle(bool isReplaced)
    {
        if (!Preferences.Has(Key))
            return;
        // Time with unlimited boosters isn't kept in the wallet.
        var goods = PendingConsumables.Read(Key).SelectMany(static purchase => purchase.RewardItems ?? [])
            .Where(static reward => !reward.ItemId.StartsWith("inf_", StringComparison.Ordinal));
        Preferences.Delete(Key);
        if (!isReplaced)
            return;
        OfferService.Instance.GrantRewards([.. goods]);
        Wallet.Save();
    }
}
