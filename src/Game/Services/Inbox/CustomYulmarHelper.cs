using System.Text;
using ZelqPlatform.Yulmar;
using static ZelqPlatform.Yulmar.DefaultReceiveItemsResult;

namespace Orbolo;

/// <summary>
/// Shows the inbox in the lobby: all gifts in one popup, then each notice. Nothing
/// is granted before the server has accepted the report.
/// </summary>
public static partial class CustomYulmarHelper
{
    const string NoticeId = "notification", BadgeId = "collection_badge", MergePassId = "mergepass", LockMessage = "Receiving gifts...";
    const int BadgeCount = 135;

    /// <summary>The mailbox offers its whole list again when one popup of it was aborted; these are left out then.</summary>
    static readonly HashSet<string?> received = [];

    public static MailboxSource<ItemInfo> Mailbox { get; } =
        new("YulmarMailbox", LoadItemsAsync, static async items => await ShowItemsAsync(items) != UserCancelled);

    public static async Task<ItemInfo[]?> LoadItemsAsync()
    {
        await Patience.Whenever(static () => Platform.IsInitialized);
        return await TrovaneHelper.WaitReady() ? await YulmarHelper.LoadItems() : null;
    }

    public static async Task<DefaultReceiveItemsResult> ShowItemsAsync(ItemInfo[]? itemInfos)
    {
        if (itemInfos is null)
            return LoadItemFail;
        if (itemInfos.Length == 0)
            return Empty;
        var byKind = itemInfos.Where(static item => !received.Contains(item._id)).ToLookup(static item => item.itemId == NoticeId);
        var result = byKind[false].Any() ? await ShowYulmarPopupAndReceiveAsync([.. byKind[false]]) : Success;
        return result == Success ? await ShowYulmarNoticePopupAndReceiveAsync([.. byKind[true]]) : result;
    }

    [FailureValue(ReceiveItemFail)]
    public static async Task<DefaultReceiveItemsResult> ShowYulmarPopupAndReceiveAsync(List<ItemInfo> regularInfos)
    {
        var description = BuildGiftDescription(
            regularInfos, CollectionBadgeArt.DisplayNameKey, StoreInfo.GetItemTitleById, static key => LocalizationHelper.GetString(key));
        var gift = new YulmarPopup.Parameter(regularInfos[0].inGameNotiTitle, regularInfos[0].inGameNotiMsg, description);
        if (!(await Scene.QueueWithOutcomeAsync(nameof(YulmarPopup), gift)).IsClosed)
            return UserCancelled;

        var collectionSaved = true;
        using (new ScreenMultiLock(LockMessage))
        {
            if (!CollectionYulmarCommands.TryPrepare(regularInfos, out var batch))
                return ReceiveItemFail;
            ZelqLogger.Log("CustomYulmarHelper.ShowYulmarPopupAndReceiveAsync::Call YulmarHelper.ReceiveMultipleItems");
            if (!await Report([.. regularInfos]))
                return ReceiveItemFail;
            using var oneSave = Preferences.Together();
            collectionSaved = batch?.Commit() ?? true;
            foreach (var item in regularInfos.Where(static item => !CollectionYulmarCommands.Handles(item.itemId)))
                HandleItemInfo(item);
            Wallet.Save();
        }
        CoinStatusBarHandler.UpdateAll();
        if (Scene.CurrentScene() is LevelSceneHandler lobby)
            lobby.RefreshScene(LevelDataManager.Instance.LastUnlockedLevelNumber, isNoRefresh: false);
        return collectionSaved ? Success : ReceiveItemFail;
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
            await Report([notice]);
        }
        return Success;
    }

    /// <summary>A line for each gift; equal badges share one. The count of a badge's entry is the badge's index.</summary>
    public static string BuildGiftDescription(
        IReadOnlyList<ItemInfo> infos, Func<int, string?> badgeNameKey, Func<string, string> itemTitle, Func<string, string?> localize)
    {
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
            text.Append($"{(title == item.itemId ? title : localize(title))} : {(item.itemId == MergePassId ? 1 : item.itemCount)}\n");
        }
        return text.ToString();

        static bool IsBadge(ItemInfo item) => item is { type: ItemInfo.Inventory, itemId: BadgeId, itemCount: >= 0 and < BadgeCount };
    }

    static async Task<bool> Report(ItemInfo[] items)
    {
        if (!await YulmarHelper.ReceiveMultipleItems(items))
            return false;
        received.UnionWith(items.Select(static item => item._id));
        return true;
    }
}
