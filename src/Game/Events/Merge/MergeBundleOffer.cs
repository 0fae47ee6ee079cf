namespace Orbolo.Merge;

/// <summary>What the merge game sells: a daily bundle of seeds, and its pass. The offers carry no rewards; they are granted here.</summary>
public static class MergeBundleOffer
{
    public const string ProductId = "mergeDailyBundle", PassProductId = "mergepass";

    public static bool IsPurchasable => GetOffer() != null;

    public static FinalOffer? GetOffer() => OfferOf(ProductId);

    public static FinalOffer? GetPassOffer() => OfferOf(PassProductId);

    /// <summary>Grant right after it, without another wait: that is saved with the purchase.</summary>
    [SkipExecTimeCheck]
    public static async Task<bool> PurchaseAsync(FinalOffer? offer, string place)
    {
        if (offer == null)
            return false;
        var output = await PurchaseHelper.Purchase(offer, place);
        if (output is { ok: true })
            return true;
        PurchaseHelper.ShowPurchaseFailPopup(output);
        return false;
    }

    public static void GrantDailyBundle() =>
        RewardManager.GiveRewardsIap(
            MergeManager.RewardSource, "event_merge_daily_bundle", MergeConfig.Seed(MergeConfig.DailyBundleSeedCount));

    public static void GrantPass()
    {
        if (!MergeManager.Instance.UserData.hasPaidPass)
            RewardManager.GiveRewardsIap(MergeManager.RewardSource, "event_merge_pass", new RewardInfo(MergeConfig.PassItemId, 1));
    }

    /// <summary>
    /// Those that were finished in a later run. By now a round that is over is settled, so they wait in the wallet for the next.
    /// </summary>
    public static void TakeUpPurchases()
    {
        OfferService.RegisterPostPurchase(ProductId, static _ => GrantDailyBundle());
        OfferService.RegisterPostPurchase(PassProductId, static _ => GrantPass());
    }

    public static void ResetDailyPurchaseForNewRound()
    {
        if (OfferService.Instance.PlayerProfile is { } profile && profile.RecurringPurchaseRecords.Remove(ProductId))
            OfferService.Instance.UpdatePlayerProfile(profile);
    }

    public static void CheatClearPurchase(string productId)
    {
        if (OfferService.Instance.PlayerProfile is not { } profile)
            return;
        profile.RecurringPurchaseRecords.Remove(productId);
        profile.LifetimePurchaseLog.RemoveAll(bought => bought == productId);
        OfferService.Instance.UpdatePlayerProfile(profile);
    }

    static FinalOffer? OfferOf(string productId) =>
        OfferService.Instance.PlayerProfile == null ? null : OfferService.Instance.GetOfferByProductId(productId, checkValidity: true);
}
