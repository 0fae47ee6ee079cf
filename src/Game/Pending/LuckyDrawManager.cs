/*
 * Keeps the lucky draw closed for the store, the data sync and the popup queue. The manager's
 * flags are false, its calls report success without doing anything, the config lists no products,
 * and attempts to queue the popup end at once.
 */
namespace Orbolo;

/// <summary>Closed.</summary>
public class LuckyDrawManager : Singleton<LuckyDrawManager>
{
    public static Dictionary<string, string>? CreatePendingPayload(string productId) => null;
    public static ZelqResult OnPendingPurchaseRecovered(object reward) => ZelqResult.Success;
    public ZelqResult Initialize() => ZelqResult.Success;

    public bool HidesSeasonBundleBanner => false;
    public event Action? Changed { add { } remove { } }
    /// <summary>
    /// Gives a new empty dictionary per call, so filling one doesn't affect the next.
    /// </summary>
    public Dictionary<string, object> LoadForSync() => [];
    public void ClearForSync() { }
    /// <summary>
    /// The values are dropped, so LoadForSync stays empty afterwards.
    /// </summary>
    public void SaveFromSync(string? seasonKey, int ownedMask, int bonusMask, int bonusPackMask, bool tvOnShown, string? drawsJson, string? table) { }

    public bool IsAvailable => false;
    public bool IsClaimOnly => false;
    public bool IsComplete => false;
    public bool IsSeasonPeriod => false;
}

public static class LuckyDrawConfig
{
    public static string[] ProductIds => [];
}

public static class LuckyDrawPopup
{
    public static Task<bool> TryQueueAsync(How how, string where) => Task.FromResult(false);
    /// <summary>
    /// The task itself isn't null, but its result is; onShown isn't invoked.
    /// </summary>
    public static Task<PopupResult?> TryQueueWithOutcomeAsync(How how, string where, Action? onShown) => Task.FromResult<PopupResult?>(null);
}
