/*
 * Remembers purchases that were begun, in lists kept in the preferences, and settles them when the
 * store reports their end. At startup InitializeBeforeSceneLoad moves old entries aside and then
 * registers the two handlers: one grants what was paid for, the other drops what failed. Entries
 * are found by shop id, the newest first, in the journal and, for a late success, in the expired
 * list as well. Each change reads a whole list through Read, alters it in memory and puts it back
 * through Write, so an altered list counts only once it is written.
 */
using Newtonsoft.Json;
using Orbolo.Device.Purchasing;

namespace ZelqModule.DynamicMonetization;

/// <summary>The journal of purchases that were begun and aren't booked yet. It finishes those that the store hands over later.</summary>
public static class PendingConsumables
{
    /// <summary>
    /// Purchases already noted on a device lie under this key, so another value would leave them
    /// unfound. Empty is both the default of a missing list and the text that Read answers without
    /// decrypting.
    /// </summary>
    const string Key = "ForPending", Empty = "[]";
    const string PendingEvent = "DM_Purchase_Pending", FailEvent = "DM_Purchase_FailPurchase";
    const int KeptDays = 90;

    /// <summary>Keeps what has left the journal for its age. The store may still hand it over.</summary>
    const string ExpiredKey = "ForPendingExpired";
    /// <summary>
    /// By number and not by age: if 18 are kept and 5 more expire, the 3 oldest of the 23 go.
    /// </summary>
    const int KeptExpired = 20;

    /// <summary>Is set once a journal couldn't be read.</summary>
    const string LostKey = "ForPendingLost";

    /// <summary>Where a purchase waits that the store hasn't handed over.</summary>
    internal static readonly string[] Keys = [Key, ExpiredKey];

    static bool _isCleanUpDataCalled;

    [Startup(StartupPhase.BeforeFirstScene)]
    public static void InitializeBeforeSceneLoad()
    {
        // Cleaning comes before the handlers are registered, so they find the journal already
        // sorted out. A repeated call registers them again but doesn't clean twice.
        if (!_isCleanUpDataCalled)
            CleanUpData();
        _isCleanUpDataCalled = true;
        Tillow.SetOnProcessPurchasePendingConsumables(HandlePendingPurchase);
        Tillow.SetOnProcessPurchaseFail(HandleFailPurchase);
        ZelqLogger.Log("Pending And Fail purchase handler has been set up.");
    }

    /// <summary>The newest comes last.</summary>
    public static List<RewardData> GetPendingData() => Read(Key);

    /// <summary>
    /// Replaces the whole journal, so pass the list as read from GetPendingData with the change
    /// made, not just the new entries.
    /// </summary>
    public static void SavePendingData(List<RewardData> pendingPurchases) => Write(Key, pendingPurchases);

    public static void CleanUpData()
    {
        var journal = GetPendingData();
        var now = Time.UtcNow;
        // Has to come before the search for expired entries: a default date lies far in the past,
        // and such an entry would expire at once. Dated now, it gets the full 90 days.
        var undated = journal.FindAll(static entry => entry.CreatedAt == default);
        foreach (var entry in undated)
        {
            entry.CreatedAt = now;
            ZelqLogger.Log($"[CleanUpData] Legacy data without CreatedAt found: ProductId={entry.ProductId}, ShopId={entry.ShopId}");
        }

        // An entry exactly 90 days old already counts as expired.
        var expired = journal.FindAll(entry => entry.CreatedAt <= now.AddDays(-KeptDays));
        journal.RemoveAll(expired.Contains);
        ZelqLogger.Log("notCleanData is " + (journal.Count == 0 ? Empty : Json.Default.WritePretty(journal)));
        using var step = Preferences.Together();
        // The expired list is written first, so an entry has its new place before it leaves the
        // journal.
        if (expired.Count > 0)
        {
            ZelqLogger.Log($"Removed {expired.Count} expired pending purchases");
            Write(ExpiredKey, [.. Read(ExpiredKey).Concat(expired).TakeLast(KeptExpired)]);
        }
        if (expired.Count > 0 || undated.Count > 0)
            SavePendingData(journal);
    }

    /// <summary>The store hands over something that was paid for while nobody waited.</summary>
    public static void HandlePendingPurchase(Product product)
    {
        // A JSON failure is logged and ends here, so the caller sees a normal return. Any other
        // exception is logged and passed on.
        try
        {
            using (Preferences.Together())
                Recover(product.Id);
        }
        catch (JsonException exception)
        {
            ZelqLogger.LogWarning(exception.ToString());
            Log(PendingEvent, "jsonException");
        }
        catch (Exception)
        {
            Log(PendingEvent, "exception");
            throw;
        }
    }

    public static void HandleFailPurchase(Product product, Reason reason)
    {
        // The earlier purchase of which it is a double is still to come.
        if (reason == Reason.DuplicateTransaction)
        {
            Log(FailEvent, "HandleFailPurchase SkipDuplicateTransaction");
            return;
        }

        // When the shop itself doesn't know what happened, as after a broken connection, the money may be gone.
        if (reason == Reason.Unknown)
            return;

        // Of two entries with the same shop id, at places 0 and 2, the one at 2 goes and the older
        // stays. Only the journal is searched, not the expired list.
        var journal = GetPendingData();
        var index = journal.FindLastIndex(entry => entry.ShopId == product.Id);
        ZelqLogger.Log("pendingPurchases: " + Json.Default.WritePretty(journal));
        ZelqLogger.Log("indexToRemove is " + index);
        if (index >= 0)
        {
            journal.RemoveAt(index);
            SavePendingData(journal);
        }
        Log(FailEvent, index >= 0 ? "HandleFailPurchase Success" : "HandleFailPurchase Null");
    }

    /// <summary>
    /// Grants one purchase in a fixed order: book it, give the rewards, save the wallet, and only
    /// then strike the entry. If a step before that throws, the entry is still in its list.
    /// </summary>
    [NonTryCatchable]
    static void Recover(string shopId)
    {
        // The journal is searched before the expired list. If neither has the shop id, the journal
        // is taken and the search below finds nothing.
        var key = Keys.FirstOrDefault(list => Read(list).Exists(entry => entry.ShopId == shopId), Key);
        var journal = Read(key);
        var noted = journal.FindLast(entry => entry.ShopId == shopId);
        // Without an entry or a substitute nothing is granted, and the method returns normally
        // after logging.
        if ((noted ?? InPlaceOfLost(shopId)) is not { } found)
        {
            ZelqLogger.LogError($"No pending purchase found for ShopId '{shopId}'. Pending list: {Json.Default.Write(journal)}");
            Log(PendingEvent, "PendingOffer Null");
            return;
        }

        // An entry with an account isn't granted here: PurchaseNotes takes it over before it
        // leaves its list.
        if (found.Account is not null)
        {
            PurchaseNotes.Keep(found);
            journal.Remove(found);
            Write(key, journal);
            return;
        }

        var service = OfferService.Instance;
        service.LogEvent(PendingEvent, found, OfferService.Try);
        // The price is that of the shop item at this moment, since none is taken from the entry.
        service.OnPurchaseSuccess(
            found.ProductId, OfferService.PaidPriceOf(OfferService.GetShopItemProvider(shopId)!, nameof(PendingConsumables)));
        service.GrantRewards(found.RewardItems ?? []);
        PurchaseHelper.TurnUnlimitedBoostersIntoTime(found.RewardItems ?? []);
        PurchaseHelper.OnRecovered(found.ProductId);
        PurchaseNotes.Note(found);
        TillowInstance.SaveWallet();
        journal.Remove(found);
        Write(key, journal);

        service.LogEvent(PendingEvent, found, OfferService.Success);
        service.LogPendingPurchaseEvent(found, OfferService.Success);
        // A substitute that already brought coins is left out, so that its handler doesn't run on
        // top of them. One with an empty reward list has only the handler.
        if (noted is not null || found.RewardItems is [])
            OfferService.RunPostPurchase(found);
    }

    /// <summary>
    /// Which offer it was is lost, so it brings what the shop lists for it. What has no coins there is left to its handler.
    /// </summary>
    static RewardData? InPlaceOfLost(string shopId)
    {
        // A substitute is made only after a journal was lost; otherwise an unknown shop id stays
        // an error. This class sets the mark and never clears it.
        if (!PlayerPrefsHelper.GetBool(LostKey) || OfferService.GetShopItemProvider(shopId) is not { } item)
            return null;

        // Without a coin among them, none of the listed rewards is given: an item with two
        // boosters yields an empty list, which sends Recover on to the handler.
        var listed = item.rewards.Any(static reward => reward.itemId == Orbolo.Common.ITEM_COIN) ? item.rewards : [];
        return new()
        {
            ShopId = shopId,
            ProductId = shopId,
            CreatedAt = Time.UtcNow,
            RewardItems = [.. listed.Select(static reward => new RewardItem(reward.itemId, reward.count))],
        };
    }

    static void Log(string eventName, string status) => OfferService.Instance.LogEvent(eventName, entry: null, status);

    /// <summary>A list that can't be read begins anew. One in plain text is encrypted from now on.</summary>
    [FailureValue(Neutral.Empty)]
    internal static List<RewardData> Read(string key)
    {
        var stored = Preferences.GetText(key, Empty);
        if (stored == Empty)
            return [];

        try
        {
            var decrypted = StoreCryptoUtility.Decrypt(stored);
            // Text that doesn't decrypt but begins with a bracket is taken as a plain JSON list,
            // which is what Write leaves when encryption fails.
            if (decrypted is null && !stored.TrimStart().StartsWith('['))
                throw new JsonException("The text is neither encrypted for this device nor JSON");
            var entries = Json.Default.Read<List<RewardData>>(decrypted ?? stored) ?? [];
            // The searches read each entry's fields without a null check, so null entries have to
            // go here.
            entries.RemoveAll(static entry => entry is null);
            if (decrypted is null)
                Write(key, entries);
            return entries;
        }
        catch (JsonException exception)
        {
            ZelqLogger.LogError($"[PendingConsumables] GetPendingData Failed:{exception.Message}. {key} 을 초기화합니다.");
            // Marked before the list is emptied, because afterwards nothing would show that
            // purchases were lost. Losing the expired list sets no mark.
            if (key == Key)
                PlayerPrefsHelper.SetBool(LostKey, true);
            Write(key, []);
            return [];
        }
    }

    /// <summary>
    /// Saves at once, so that the list doesn't wait for a later save. If encryption gives nothing,
    /// plain text is stored, which Read accepts and tries to encrypt again.
    /// </summary>
    internal static void Write(string key, List<RewardData> entries)
    {
        var json = Json.Default.Write(entries);
        var encrypted = StoreCryptoUtility.Encrypt(json);
        if (string.IsNullOrEmpty(encrypted))
        {
            ZelqLogger.LogWarning("[PendingConsumables] Encryption failed. Saving pending data as plain text as fallback.");
            encrypted = json;
        }
        Preferences.SetText(key, encrypted);
        Preferences.Save();
    }
}
