/*
 * Loads the inbox for the mailbox, shows it and settles what was claimed. A claim on the gifts is
 * noted in OpenClaims before the report goes out, and SettleReport closes it: at once when the
 * server answers, otherwise from LoadItemsAsync with the next list. Only SettleReport grants,
 * through HandleItemInfo or the collection's batch. The set of received ids keeps accepted entries
 * from being shown again in the same run.
 */
using System.Text;
using ZelqPlatform.Yulmar;
using static ZelqPlatform.Yulmar.DefaultReceiveItemsResult;

namespace Orbolo;

/// <summary>
/// Shows the inbox in the lobby: all gifts in one popup, then each notice. Nothing is granted before the server has accepted
/// the report; when its answer is lost, the next list of the inbox tells whether it has.
/// </summary>
public static partial class CustomYulmarHelper
{
    const string NoticeId = "notification", BadgeId = "collection_badge", MergePassId = "mergepass", LockMessage = "Receiving gifts...";
    const string ReportClaim = "gifts";
    /// <summary>
    /// A badge's index runs from 0 to 134.
    /// </summary>
    const int BadgeCount = 135;

    /// <summary>The mailbox offers its whole list again when one popup of it was aborted; these are left out then.</summary>
    static readonly HashSet<string?> received = [];

    /// <summary>
    /// Only a popup that was aborted answers false; a failed report does not.
    /// </summary>
    public static MailboxSource<ItemInfo> Mailbox { get; } =
        new("YulmarMailbox", LoadItemsAsync, static async items => await ShowItemsAsync(items) != UserCancelled);

    public static async Task<ItemInfo[]?> LoadItemsAsync()
    {
        await Patience.Whenever(static () => Platform.IsInitialized);
        if (!await TrovaneHelper.WaitReady())
            return null;
        // Read before the list is requested, so each claim is judged by a list that is newer than
        // its note.
        var unanswered = OpenClaims.Unanswered<List<ItemInfo>>(ReportClaim);
        if (await YulmarHelper.LoadItems() is not { } items)
            return null;
        // One reported gift still in the list means that the server didn't book the claim: with a
        // and b reported and b still listed, nothing is granted and the note is closed. Only when
        // both are gone are both granted.
        foreach (var (id, reported) in unanswered)
            SettleReport(id, isBooked: !reported.Exists(one => items.Any(item => item._id == one._id)), reported);
        return items;
    }

    public static async Task<DefaultReceiveItemsResult> ShowItemsAsync(ItemInfo[]? itemInfos)
    {
        if (itemInfos is null)
            return LoadItemFail;
        if (itemInfos.Length == 0)
            return Empty;
        var usable = CollectionYulmarCommands.Applicable(itemInfos.Where(static item => !received.Contains(item._id)));
        var byKind = usable.ToLookup(static item => item.itemId == NoticeId);
        // Gifts come first, and notices follow only if that went well. Without gifts their popup
        // is skipped, which also needs at least one entry.
        var result = byKind[false].Any() ? await ShowYulmarPopupAndReceiveAsync([.. byKind[false]]) : Success;
        return result == Success ? await ShowYulmarNoticePopupAndReceiveAsync([.. byKind[true]]) : result;
    }

    [FailureValue(ReceiveItemFail)]
    public static async Task<DefaultReceiveItemsResult> ShowYulmarPopupAndReceiveAsync(List<ItemInfo> regularInfos)
    {
        var description = BuildGiftDescription(
            regularInfos, CollectionBadgeArt.DisplayNameKey, StoreInfo.GetItemTitleById, static key => LocalizationHelper.GetString(key));
        // The first gift's title and message stand for the whole popup.
        var gift = new YulmarPopup.Parameter(regularInfos[0].inGameNotiTitle, regularInfos[0].inGameNotiMsg, description);
        if (!(await Scene.QueueWithOutcomeAsync(nameof(YulmarPopup), gift)).IsClosed)
            return UserCancelled;

        using (new ScreenMultiLock(LockMessage))
        {
            ZelqLogger.Log("CustomYulmarHelper.ShowYulmarPopupAndReceiveAsync::Call YulmarHelper.ReceiveMultipleItems");
            // The claim goes by its first gift's id, under which SettleReport finds it again.
            var id = regularInfos[0]._id ?? "";
            using var claim = OpenClaims.Open(ReportClaim, id, regularInfos);
            // Null means that no answer came. The claim is left unsettled, and the next load
            // decides.
            if (await Report([.. regularInfos]) is not { } isAccepted)
                return ReceiveItemFail;
            // SettleReport runs first because a refused claim must be closed too. It returns true
            // for a refusal, as nothing is left over, so isAccepted has to be checked as well.
            return SettleReport(id, isAccepted, regularInfos) && isAccepted ? Success : ReceiveItemFail;
        }
    }

    [FailureValue(ReceiveItemFail)]
    public static async Task<DefaultReceiveItemsResult> ShowYulmarNoticePopupAndReceiveAsync(List<ItemInfo> noticeInfos)
    {
        foreach (var notice in noticeInfos)
        {
            var texts = new YulmarNoticePopup.Parameter(notice.inGameNotiTitle, notice.inGameNotiMsg);
            if (!(await Scene.QueueWithOutcomeAsync(nameof(YulmarNoticePopup), texts)).IsClosed)
                return UserCancelled;
            ZelqLogger.Log("CustomYulmarHelper.ShowYulmarNoticePopupAndReceiveAsync::Call YulmarHelper.ReceiveMultipleItems");
            // The answer isn't needed, since a notice grants nothing; one that wasn't accepted can
            // be shown again.
            await Report([notice]);
        }
        return Success;
    }

    /// <summary>A line for each gift; equal badges share one. The count of a badge's entry is the badge's index.</summary>
    public static string BuildGiftDescription(
        IReadOnlyList<ItemInfo> infos, Func<int, string?> badgeNameKey, Func<string, string> itemTitle, Func<string, string?> localize)
    {
        // Grouped by index, so entries with the counts 4, 4 and 7 make two lines, "× 2" and "× 1",
        // each at the place of its first badge.
        var badges = infos.Where(IsBadge).ToLookup(static item => item.itemCount);
        var written = new HashSet<int>();
        var text = new StringBuilder();
        foreach (var item in infos)
        {
            if (IsBadge(item) && badgeNameKey(item.itemCount) is { Length: > 0 } key)
            {
                if (written.Add(item.itemCount))
                    text.Append($"{localize("Badge")}: {localize(key)} × {badges[item.itemCount].Count()}\n");
                continue;
            }
            var title = itemTitle(item.itemId);
            // A title equal to the id means that there is no text key to translate. A merge pass's
            // count is its season, so 1 is shown instead.
            text.Append($"{(title == item.itemId ? title : localize(title))} : {(item.itemId == MergePassId ? 1 : item.itemCount)}\n");
        }
        return text.ToString();

        static bool IsBadge(ItemInfo item) => item is { type: ItemInfo.Inventory, itemId: BadgeId, itemCount: >= 0 and < BadgeCount };
    }

    static async Task<bool?> Report(ItemInfo[] items)
    {
        var isAccepted = await YulmarHelper.ReportItems([.. items.Select(static item => item._id)]);
        // Refused or unanswered entries stay out of the set, so they can be shown again.
        if (isAccepted == true)
            received.UnionWith(items.Select(static item => item._id));
        return isAccepted;
    }

    /// <summary>Grants what the server has booked, once. What the album can't take any more stays in the note.</summary>
    /// <returns>Whether all of it was granted.</returns>
    static bool SettleReport(string id, bool isBooked, List<ItemInfo> items)
    {
        using var oneSave = Preferences.Together();
        // Settle stands first, so the note is closed for a refused claim too. It is false when the
        // claim was settled before, which keeps a second call from granting again.
        if (!OpenClaims.Settle(ReportClaim, id) || !isBooked)
            return true;

        var granted = CollectionYulmarCommands.Applicable(items);
        // If the batch fails, its entries are taken out of the granted ones and the other gifts
        // still go on. A null batch has nothing to commit and isn't a failure here.
        if (!CollectionYulmarCommands.TryPrepare(granted, out var batch) || batch?.Commit() == false)
            granted.RemoveAll(static item => CollectionYulmarCommands.Handles(item.itemId));
        // Collection entries are skipped, as the batch has already granted them.
        foreach (var item in granted.Where(static item => !CollectionYulmarCommands.Handles(item.itemId)))
            HandleItemInfo(item);
        Wallet.Save();
        List<ItemInfo> left = [.. items.Except(granted)];
        // Noted again under the same id. The server no longer lists these entries, so the next
        // load finds them booked and tries once more.
        if (left.Count > 0)
            OpenClaims.Open(ReportClaim, id, left).Dispose();

        CoinStatusBarHandler.UpdateAll();
        if (granted.Count > 0 && Scene.CurrentScene() is LevelSceneHandler lobby)
            lobby.RefreshScene(LevelDataManager.Instance.LastUnlockedLevelNumber, isNoRefresh: false);
        return left.Count == 0;
    }
}
