namespace ZelqModule.DynamicMonetization;

// A purchase that is finished in a later run has no screen to follow it up. Its product's handler does that.
public sealed partial class OfferService
{
    /// <summary>Keeps the waiting purchases that hold no items: all that was paid for is still to come from their handlers.</summary>
    const string DeferredKey = "ForPostPurchase";

    static readonly Dictionary<string, Action<RewardData>> postPurchaseHandlers = [];

    static List<RewardData> deferredPostPurchases => field ??= PendingConsumables.Read(DeferredKey);

    /// <summary>Purchases that waited for this handler reach it at once, the newest first.</summary>
    public static void RegisterPostPurchase(string? productId, Action<RewardData>? handler)
    {
        if (handler is null || string.IsNullOrEmpty(productId))
            return;
        postPurchaseHandlers[productId] = handler;

        for (var i = deferredPostPurchases.Count - 1; i >= 0; i--)
        {
            var reward = deferredPostPurchases[i];
            if (reward.ProductId != productId)
                continue;
            using (Preferences.Together())
            {
                deferredPostPurchases.RemoveAt(i);
                SaveDeferred();
                RunPostPurchase(reward);
            }
        }
    }

    public static void RunPostPurchase(RewardData? reward)
    {
        if (string.IsNullOrEmpty(reward?.ProductId))
            return;
        if (postPurchaseHandlers.TryGetValue(reward.ProductId, out var handler))
        {
            handler(reward);
            return;
        }

        deferredPostPurchases.Add(reward);
        SaveDeferred();
    }

    /// <summary>Whether a purchase brings something without a handler.</summary>
    public static bool HasGrantPayload(RewardData reward) =>
        reward.RewardItems is { Count: > 0 } || GetShopItemProvider?.Invoke(reward.ShopId) is { rewards.Length: > 0 };

    static void SaveDeferred() =>
        PendingConsumables.Write(DeferredKey, deferredPostPurchases.FindAll(static reward => reward.RewardItems is not { Count: > 0 }));

    static void WarnOfUnhandledPostPurchases()
    {
        foreach (var reward in deferredPostPurchases)
            if (!postPurchaseHandlers.ContainsKey(reward.ProductId) && !HasGrantPayload(reward))
                ZelqLogger.LogWarning($"[PostPurchase] {reward.ProductId}: missing RegisterPostPurchase");
    }
}
