/*
 * Keeps two counts in the preferences, of bombs and of coin packs that were granted but not yet
 * shown. Initialize has to run first, because its event handler is what raises the counts.
 * ShowPendingAsync puts both into one popup and, when that has closed, takes off what it showed.
 * RequestPendingAsync starts a restore but changes no count itself.
 */
namespace Orbolo;

/// <summary>
/// Bombs and coins that the player has bought with the points of the platform's store. They are in the wallet when they arrive;
/// here they are counted until he has seen them.
/// </summary>
public static class GooglePlayConsumableReward
{
    public const string ShopId = "rewardbomb", ProductId = "com.quennick.go.orbolo.iap.rewardbomb";
    public const string LegacyCoinShopId = "150coins", LegacyCoinProductId = "com.quennick.go.orbolo.iap.150coins";

    const string PendingKey = "GooglePlayFireRewardPendingCount", LegacyCoinPendingKey = "GooglePlay150CoinRewardPendingCount";
    /// <summary>
    /// One unit of a count stands for this much, so 3 pending packs are shown as 450 coins.
    /// </summary>
    const int RewardAmount = 1, CoinAmount = 150;
    const float QuerySeconds = 10;

    static bool isQuerying, isShowing;

    public static int FirePendingCount => CountOf(PendingKey);

    public static int LegacyCoinPendingCount => CountOf(LegacyCoinPendingKey);

    /// <summary>
    /// Widened before the addition, since two large counts could overflow an int.
    /// </summary>
    public static long PendingCount => (long)FirePendingCount + LegacyCoinPendingCount;

    public static ZelqResult Initialize()
    {
        // Removed before it is added, so a repeated call leaves one subscription and a grant isn't
        // counted twice.
        Tillow.OnPlayGrantedRewardReceived -= OnRewardReceived;
        Tillow.OnPlayGrantedRewardReceived += OnRewardReceived;
        return ZelqResult.Success;
    }

    /// <summary>Asks the store for what was bought while the game was away.</summary>
    [SkipExecTimeCheck]
    public static async Task<ZelqResult> RequestPendingAsync()
    {
        // Success also covers the cases in which nothing was asked, such as a query or a purchase
        // that is still running.
        if (isQuerying || !ApplicationUtil.IsRuntimeGoogleStore || !Tillow.IsInitialized || Tillow.IsPurchasing)
            return ZelqResult.Success;

        isQuerying = true;
        try
        {
            var restore = StartRestoreWithoutRecoverPoint();
            // Unscaled time keeps the limit at 10 real seconds if the game is paused. Passing it
            // ends the wait, not the restore.
            var end = Time.Unscaled + QuerySeconds;
            await Wait.Until(() => restore.IsCompleted || Time.Unscaled >= end);
            if (restore is not { IsCompletedSuccessfully: true, Result.ok: true })
                DebugWrapper.LogWarning("Google Play reward query failed; retry on next resume.");
        }
        finally
        {
            isQuerying = false;
        }
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public static async Task<PopupResult> ShowPendingAsync(Action? onShown)
    {
        // Both counts are read before the await, so a grant that arrives while the popup is open
        // stays pending: with 2 shown and 1 more arriving, 3 - 2 leaves 1.
        var fire = FirePendingCount;
        var packs = LegacyCoinPendingCount;
        if (isShowing || PendingCount == 0)
            return new(PopupOutcome.Aborted, null);

        // Above 14,316,557 packs the product with 150 would overflow an int. The counts are left
        // untouched.
        if (packs > int.MaxValue / CoinAmount)
        {
            DebugWrapper.LogError($"GooglePlayConsumableReward.ShowPendingAsync::{packs} packs are too many to show");
            return new(PopupOutcome.Failed, null);
        }
        isShowing = true;
        var result = await Scene.QueueWithOutcomeAsync(nameof(RewardChestNewPopup), CreatePopupParam(fire, packs * CoinAmount), onShown);
        isShowing = false;
        // Any other outcome keeps the counts, so the rewards can be shown again.
        if (result.IsClosed)
            AcknowledgePopup(fire, packs);
        return result;
    }

    /// <summary>
    /// A kind with no amount is left out, so coins alone make a popup with one reward.
    /// </summary>
    public static RewardChestNewPopup.Param CreatePopupParam(int fireAmount, int coinAmount = 0) =>
        GooglePlayProfileReward.CreatePopupParam(
            [.. ((RewardInfo[])[RewardInfo.Fire(fireAmount), RewardInfo.Coin(coinAmount)]).Where(static reward => reward.Count > 0)]);

    public static void AcknowledgePopup(int shownFireCount, int shownLegacyCoinCount)
    {
        // A negative number shown can't raise the count, and a number above the pending one ends
        // at 0.
        Preferences.SetInt(PendingKey, Math.Max(0, FirePendingCount - Math.Max(0, shownFireCount)));
        Preferences.SetInt(LegacyCoinPendingKey, Math.Max(0, LegacyCoinPendingCount - Math.Max(0, shownLegacyCoinCount)));
        Preferences.Save();
    }

    static int CountOf(string key) => Math.Max(0, Preferences.GetInt(key));

    static void OnRewardReceived(ShopItem? shopItem)
    {
        // Both ids have to match. Anything else, a null item included, gives a null key and is
        // ignored.
        var (key, reward) = (shopItem?.id, shopItem?.productId) switch
        {
            (ShopId, ProductId) => (PendingKey, RewardInfo.Fire(RewardAmount)),
            (LegacyCoinShopId, LegacyCoinProductId) => (LegacyCoinPendingKey, RewardInfo.Coin(CoinAmount)),
            _ => default,
        };
        if (key is null)
            return;

        // At the top of the int range this throws instead of wrapping to a negative, which CountOf
        // would read as 0.
        Preferences.SetInt(key, checked(CountOf(key) + 1));
        if (!Wallet.Save(ignorePrefsSave: true))
            DebugWrapper.LogWarning("Failed to save the Google Play reward wallet.");
        Preferences.Save();
        TillowLogger.InventoryLog(TillowStatus.EARN, "google_play_reward", reward.ItemId, reward.Count);
    }

    /// <summary>A restore in the background opens no screen, so the next return to the game is a real one.</summary>
    static Task<RestoreOutput> StartRestoreWithoutRecoverPoint()
    {
        var context = PlatformContext.Instance;
        var before = context?.recoverPoint;
        var restore = Tillow.Restore();
        // Undoes the mark only if it now equals the helper's own, so another value is left alone.
        // The restore isn't awaited, so this covers what was set before its task came back.
        if (context?.recoverPoint == IAPHelper.RecoverPoint)
            context.recoverPoint = before;
        return restore;
    }
}
