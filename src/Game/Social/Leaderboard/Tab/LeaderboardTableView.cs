/*
 * Feeds the rows of one ranking to a table and keeps a second copy of the player's own row for the
 * lower edge. SetData fills ItemDatas, and the table then asks for count, size and cells through
 * the callbacks attached in OnEnable; rows come from PoolWrapper and go back to it. UpdateMyItem
 * rents the copy, and scrolling has CheckAndActiveMyItem decide whether it shows. Rank - 1 serves
 * as the row's index, so the list must run from rank 1 without gaps.
 */
using ZelqPlatform.Marquel;

namespace Orbolo.Leaderboard;

/// <summary>The list of the leaderboard tab. While the player's own row lies further down, a copy of it stands on the lower edge.</summary>
public partial class LeaderboardTableView : CustomUIBehaviour, ILeaderboardItemClickListener
{
    /// <summary>The own row comes this far out from under its copy before that goes.</summary>
    const float PinTolerance = 19;

    const float FocusSeconds = 1;

    [Bound] internal TableView tableView = null!;
    [Bound] internal HoverBubble showTeamBubble = null!;
    [Bound] internal RectTransform myRankItemRoot = null!;

    /// <summary>Lies behind the pinned row.</summary>
    [Bound] internal GameObject myRankItemMask = null!;

    [NotCopied] readonly List<MarquelItemData> ItemDatas = [];

    Group _groupType;
    LeaderboardItem? _myRankItem;
    [NotCopied] MarquelItemData? _myRank;

    public static Vector2 LeaderboardTableCellSize => new(ListLayout.ItemWidth, ListLayout.ItemHeight + ListLayout.CellGapY);

    protected override void OnCreate()
    {
        myRankItemMask.SetActive(false);
        btnGoTop.Clicked.Add(OnClickGoTop);
        btnGoBottom.Clicked.Add(OnClickGoBottom);
    }

    protected override void OnEnable()
    {
        tableView.Attach(TableViewOnGetTotalCellItemCount, TableViewOnGetCellItemSize, TableViewOnGetCellItem, TableViewOnReleaseCellItem);
        tableView.OnScrolling += TableViewOnScrolling;
    }

    protected override void OnDisable()
    {
        tableView.Detach();
        tableView.OnScrolling -= TableViewOnScrolling;
    }

    public ZelqResult Init()
    {
        showTeamBubble.gameObject.SetActive(false);
        focusButtonsRoot.gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    public ZelqResult SetData(Group groupType, List<MarquelItemData>? itemDatas, bool resetScrollPos)
    {
        // A null list is refused before anything changes, so the rows shown so far stay.
        if (!Validator.Validate(itemDatas is not null, "LeaderboardTableView.SetData :: itemDatas is null", out var result))
            return result;
        HideAll();
        _groupType = groupType;
        // Read anew with each list; null means that no copy is pinned.
        _myRank = LeaderboardDataHelper.MyLeaderboardItemData;
        ItemDatas.Clear();
        // The rows go into this view's own list, so rows added to or taken from the caller's list
        // later do not show here, though the items are shared.
        ItemDatas.AddRange(itemDatas);
        ItemDatas.ForEach(Prepare);
        tableView.RefreshAll(resetScrollPos);
        if (resetScrollPos)
            tableView.RevealRows();
        // Comes last, since whether the copy shows depends on where the refreshed rows stand.
        UpdateMyItem();
        return ZelqResult.Success;
    }

    public ZelqResult Abandon()
    {
        tableView.ClearAllCells();
        ItemDatas.Clear();
        _myRank = null;
        ReleaseMyItem();
        return ZelqResult.Success;
    }

    public void OnClickLeaderboardItem(LeaderboardItem item)
    {
        // Players pass true and teams false; other kinds leave the bubble's setting as it was.
        if (item.Data is MarquelUserItemDataBase or MarquelTeamItemData)
            showTeamBubble.SetViewProfile(item.Data is MarquelUserItemDataBase);
        showTeamBubble.ShowBeside(
            tableView, item.transform, item.commonHandler.viewTeamUpperPos, item.commonHandler.viewTeamLowerPos, item.Data);
    }

    public void OnClickMyLeaderboardItem(LeaderboardItem item)
    {
        // Ranks count from 1 and rows from 0: rank 37 focuses row 36.
        if (_myRank is not null)
            tableView.FocusItem(_myRank.Rank - 1, 0, FocusSeconds);
    }

    /// <summary>Reads what a row will show. The first reading takes memory, and scrolling is to take none.</summary>
    static void Prepare(MarquelItemData item)
    {
        if (item is MarquelTeamItemData team)
            ExternalFunctionsDelegate.GetTeamBadgeSprite(team.TeamBadgeIndex);
        // Team rows stop here, and so do player rows whose Common is null.
        if (item is not MarquelPlayerItemData { Common: { } document } player)
            return;
        ProfileManager.Instance.GetProfileIdxByCommonDB(document);
        document.GetString(CollectionProfileData.EquippedEmblemKey);
        player.GetNameDeco();
    }

    [FailureValue(0)]
    int TableViewOnGetTotalCellItemCount() => ItemDatas.Count;

    Vector2 TableViewOnGetCellItemSize(int index) => LeaderboardTableCellSize;

    GameObject? TableViewOnGetCellItem(int index)
    {
        // Null comes back for a kind of item without a template, and when the pool yields no live
        // row.
        if (GetPoolName(index) is not { } pool || PoolWrapper.GetItem<LeaderboardItem>(pool, tableView.Content).Data.Live() is not { } row)
            return null;
        row.SetData(ItemDatas[index]);
        return row.gameObject;
    }

    void TableViewOnReleaseCellItem(GameObject listItem) => PoolWrapper.Abandon(listItem);

    void TableViewOnScrolling(Vector2 contentPos)
    {
        CheckAndActiveMyItem();
        // A call with an unchanged height, as from a sideways move, is no reason to bring the
        // buttons back.
        if (contentPos.Y.Approximately(_prevScrollPos))
            return;
        _prevScrollPos = contentPos.Y;
        // During a drag OnDrag does this, with its own check of the parent page.
        if (!_dragging)
            CheckAndUpdateFocusButton();
    }

    /// <summary>
    /// The player's own row and team have a template of their own, so the name depends on the item
    /// and not on the group alone.
    /// </summary>
    string? GetPoolName(int index) => ItemDatas[index] switch
    {
        MarquelPlayerItemData player => player.IsMe ? LeaderboardPlayerItem.MyTemplateName : LeaderboardPlayerItem.TemplateName,
        MarquelTeamItemData team => team.IsMyTeam ? LeaderboardTeamItem.MyTemplateName : LeaderboardTeamItem.TemplateName,
        _ => null,
    };

    void ReleaseMyItem()
    {
        myRankItemMask.SetActive(false);
        if (_myRankItem != null)
            PoolWrapper.Abandon(_myRankItem.gameObject);
        _myRankItem = null;
    }

    ZelqResult UpdateMyItem()
    {
        // Released first, because the new group may need the other template, and a copy still held
        // would be lost to the pool.
        ReleaseMyItem();
        if (_myRank is null || _groupType is not (Group.Players or Group.Team))
            return ZelqResult.Success;
        var pool = _groupType == Group.Players ? LeaderboardPlayerItem.MyTemplateName : LeaderboardTeamItem.MyTemplateName;
        _myRankItem = PoolWrapper.GetItem<LeaderboardItem>(pool, myRankItemRoot).Data;
        _myRankItem.Live()?.Pivot(.5f, .5f).At(0, 0).SetData(_myRank);
        return CheckAndActiveMyItem();
    }

    ZelqResult CheckAndActiveMyItem()
    {
        if (ItemDatas.Count == 0 || _myRank is null || _myRankItem == null)
            return ZelqResult.Success;
        // Only the lower edge counts: once the own row has left over the top, no copy shows.
        var isBelow = tableView.EdgePassedBy(_myRank.Rank - 1, _myRankItem.RectTf.SizeDelta.Y, PinTolerance) == ListEdge.Bottom;
        myRankItemMask.SetActive(isBelow);
        return _myRankItem.SetActiveOnlyView(isBelow);
    }
}
