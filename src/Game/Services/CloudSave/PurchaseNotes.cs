using System.Globalization;
using ZelqModule.TimeUtility;
using ZelqPlatform.Sorvanic;

namespace Orbolo;

/// <summary>
/// Sees that each purchase is in every copy of the player's progress, and only once. A copy lists the purchases that are in it. The
/// computer on which one was made notes its goods, and adds them to a copy that comes without them: from before the purchase, or from
/// another computer that has kept an older one.
/// </summary>
static class PurchaseNotes
{
    /// <summary>The list begins with the time since which it is kept, in milliseconds. The ids follow.</summary>
    const string NotesKey = "PURCHASES_MADE", ListKey = "PURCHASES_IN_COPY";

    /// <summary>Older versions of the game noted there what the server didn't have.</summary>
    const string OlderNotesKey = "BOUGHT_MEANWHILE";

    /// <summary>Other computers add to the list too, and a purchase that is still noted must not go from it.</summary>
    const int KeptNotes = 20, ListedIds = 300;

    /// <summary>The server may not have the last purchases of this device.</summary>
    static bool HasUnconfirmed => ReadNotes().Exists(IsUnconfirmed);

    /// <summary>What the device's copy says of itself.</summary>
    internal static string List => Preferences.GetText(ListKey);

    static string[] ListedPurchases => List.Split(',')[1..];

    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void FollowSave()
    {
        if (!Preferences.Has(ListKey))
            BeginList();
        UnsentChanges.Confirmed += static record =>
        {
            if (record == DataSyncWalletListener.RecordKey && HasUnconfirmed)
                Confirm();
        };
        Tillow.OnPlayGrantedRewardReceived += static item => Note(new()
        {
            ShopId = item.id,
            RewardItems = [.. item.rewards.Select(static reward => new RewardItem(reward.itemId, reward.count))],
        });
        SorvanicHelper.OnSuccessDataSync += static () =>
        {
            if (HasUnconfirmed)
                SorvanicWrapper.UploadClientData(DataSyncWalletListener.RecordKey);
        };
    }

    internal static string NewId() => Guid.NewGuid().ToString("N")[..12];

    /// <summary>The goods are in the device's copy.</summary>
    public static void Note(RewardData purchase)
    {
        Keep(purchase);
        AddToList([purchase]);
    }

    /// <summary>The goods are in no copy yet. They come into that of the account that paid for them.</summary>
    internal static void Keep(RewardData purchase)
    {
        purchase.Id ??= NewId();
        purchase.GrantedAt = Time.UtcNow;
        PendingConsumables.Write(NotesKey, [.. ReadNotes().TakeLast(KeptNotes - 1), purchase]);
    }

    /// <summary>Another copy brings its list. One that an older version of the game wrote has none.</summary>
    internal static void TakeList(string? list)
    {
        var isList = long.TryParse(list?.Split(',')[0], CultureInfo.InvariantCulture, out _);
        Preferences.SetText(ListKey, isList ? list : Time.UtcNow.ToTimestamp().ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// To the copy that has come. What the server had before the copy's list was begun is in it, though not on the list.
    /// </summary>
    internal static void AddMissing()
    {
        var notes = ReadNotes();
        var begun = long.Parse(List.Split(',')[0], CultureInfo.InvariantCulture).ToDateTime(DateTimeKind.Utc);
        var unlisted = notes.FindAll(static note => note.Account is null && !ListedPurchases.Contains(note.Id));
        // A note is confirmed by the server's answer, a moment after the stamp of the copy that it is in.
        var missing = unlisted.FindAll(note => !(note.GrantedAt < begun && note.ConfirmedAt < begun.AddMinutes(1)));
        if (unlisted.Count == 0)
            return;
        using var step = Preferences.Together();
        missing.ForEach(static note => note.ConfirmedAt = null);
        PendingConsumables.Write(NotesKey, notes);
        AddToList(unlisted);
        missing.ForEach(Grant);
    }

    /// <summary>Another player may have signed in. What was bought with the account that leaves waits for it.</summary>
    internal static void ChangeAccount(string? from, string? to)
    {
        foreach (var key in (string[])[NotesKey, .. PendingConsumables.Keys])
        {
            var purchases = PendingConsumables.Read(key);
            foreach (var purchase in purchases)
            {
                var owner = purchase.Account ?? from;
                purchase.Account = owner == to ? null : owner;
            }
            PendingConsumables.Write(key, purchases);
        }
    }

    /// <summary>As when the store hands over a purchase of an earlier run.</summary>
    static void Grant(RewardData purchase)
    {
        PlayerInfo.IsRich |= purchase.ProductId is not ""; // what was bought with the store's points has none
        // No copy takes away time with unlimited boosters.
        OfferService.Instance.GrantRewards([.. (purchase.RewardItems ?? []).Where(static reward => !PurchaseHelper.IsTime(reward))]);
        OfferService.RunPostPurchase(purchase);
        Wallet.Save();
    }

    static void BeginList()
    {
        // The copy holds what the server had when this computer last met it. If it never did, nothing in it is from other computers.
        TakeList($"{SorvanicHelper.LastUpdate?.ToTimestamp() ?? 0}");
        PendingConsumables.Read(OlderNotesKey).ForEach(Note);
        Preferences.Delete(OlderNotesKey);
    }

    static void AddToList(IEnumerable<RewardData> purchases)
    {
        var ids = ListedPurchases.Concat(purchases.Select(static purchase => purchase.Id)).TakeLast(ListedIds);
        Preferences.SetText(ListKey, string.Join(',', [List.Split(',')[0], .. ids]));
        SorvanicWrapper.UploadClientData(DataSyncWalletListener.RecordKey);
    }

    static void Confirm()
    {
        var notes = ReadNotes();
        notes.FindAll(IsUnconfirmed).ForEach(static note => note.ConfirmedAt = Time.UtcNow);
        PendingConsumables.Write(NotesKey, notes);
    }

    static bool IsUnconfirmed(RewardData note) => note.ConfirmedAt is null && ListedPurchases.Contains(note.Id);

    static List<RewardData> ReadNotes() => PendingConsumables.Read(NotesKey);
}
