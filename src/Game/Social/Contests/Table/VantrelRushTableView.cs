namespace ZelqPlatform.VantrelRush.Template;

/// <summary>The rows of a group, and a copy of the player's own that stays at the edge beyond which it has scrolled.</summary>
public abstract class VantrelRushTableView : Component
{
    const float ScrollSeconds = .5f;

    [Bound] internal TableView tableView = null!;
    [Bound] internal RectTransform myItemsBottomRoot = null!, myItemsTopRoot = null!;

    /// <summary>The band behind a row that is pinned to the lower edge.</summary>
    [Bound] internal GameObject shade = null!;

    readonly List<VantrelItemData> dummyEmptyDatas = [];

    [NotCopied] protected List<VantrelItemData> itemDatas = [];
    [NotCopied] Dictionary<string, Dictionary<string, int>>? rewardInfos;
    [NotCopied] VantrelRushItem? myItem;

    public TableView RushTableView => tableView;

    /// <summary>The pinned row, made when it is first asked for.</summary>
    public VantrelRushItem MyItem => myItem = myItem.Live() ?? CreateMyItem();

    protected abstract VantrelRushItemCreator ItemCreator { get; }

    /// <summary>The player's entry, if it gets a pinned row.</summary>
    protected abstract VantrelItemData? MyItemData { get; }

    protected bool HasRank => MyItemData is not null;

    /// <summary>The place of the player's row in the list; negative when he has none.</summary>
    protected virtual int MyRowIndex => MyItemData!.Rank - 1;

    /// <summary>Every row has the size of the pinned one.</summary>
    RectTransform myListItemRect => (RectTransform)MyItem.transform;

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

    public List<VantrelItemData> GetItemDatas() => itemDatas;

    public ZelqResult PrepareMyItem() => Pin(ListEdge.None);

    public ZelqResult SetActiveObject(bool isActive)
    {
        gameObject.SetActive(isActive);
        return ZelqResult.Success;
    }

    public ZelqResult SetItemDatas(List<VantrelItemData>? datas)
    {
        itemDatas = datas ?? dummyEmptyDatas;
        return ZelqResult.Success;
    }

    public ZelqResult SetRewardInfos(Dictionary<string, Dictionary<string, int>>? rewards)
    {
        rewardInfos = rewards;
        return ZelqResult.Success;
    }

    public ZelqResult UpdateMyItem()
    {
        if (MyItemData is not { } mine)
        {
            PrepareMyItem();
            return ZelqResult.Failure;
        }
        MyItem.SetData(mine, FirstRewardOf(mine));
        MyItem.SetRewardInfos(VantrelCommon.GetRewardInfos(rewardInfos, mine.Rank));
        return CheckAndActiveMyItem();
    }

    public ZelqResult RefreshAll()
    {
        tableView.RefreshAll(resetPos: true);
        return ZelqResult.Success;
    }

    public ZelqResult ScrollToItem(int idx)
    {
        tableView.FocusItem(idx, posRate: 0, ScrollSeconds);
        return ZelqResult.Success;
    }

    public ZelqResult FocusOnTop()
    {
        if (itemDatas.Count > 0)
            tableView.FocusItem(0);
        return ZelqResult.Success;
    }

    /// <summary>All rows go back to their pool.</summary>
    public ZelqResult Abandon()
    {
        itemDatas = dummyEmptyDatas;
        tableView.ClearAllCells();
        if (myItem != null)
            ItemCreator.Destroy(myItem);
        myItem = null;
        shade.SetActive(false);
        return ZelqResult.Success;
    }

    /// <summary>Shows the pinned row while the player's own is out of sight.</summary>
    public ZelqResult CheckAndActiveMyItem()
    {
        var index = itemDatas.Count > 0 && HasRank ? MyRowIndex : -1;
        return Pin(index < 0 ? ListEdge.None : tableView.EdgePassedBy(index, myListItemRect.Size.Y));
    }

    protected virtual int TableViewOnGetTotalCellItemCount() => itemDatas.Count;

    protected virtual Vector2 TableViewOnGetCellItemSize(int index) => myListItemRect.Size + new Vector2(0, ListLayout.CellGapY);

    protected virtual GameObject? TableViewOnGetCellItem(int index)
    {
        var entry = itemDatas[index];
        var row = ItemCreator.Create(tableView.Content!, entry, FirstRewardOf(entry));
        row.Live()?.SetRewardInfos(VantrelCommon.GetRewardInfos(rewardInfos, entry.Rank));
        return row.Live()?.gameObject;
    }

    protected virtual void TableViewOnReleaseCellItem(GameObject row) => ItemCreator.Destroy(row.Get<VantrelRushItem>());

    void TableViewOnScrolling(Vector2 position)
    {
        if (myItem != null)
            CheckAndActiveMyItem();
    }

    RewardInfo? FirstRewardOf(VantrelItemData entry) => rewardInfos is null ? null : VantrelCommon.GetRewardInfo(rewardInfos, entry.Rank);

    VantrelRushItem CreateMyItem() => ItemCreator.Create(myItemsTopRoot, null, null)!.Pivot(.5f, .5f).At(0, 0, ChildAlign.LowerCentre);

    ZelqResult Pin(ListEdge edge)
    {
        myListItemRect.PinTo(edge, myItemsTopRoot, myItemsBottomRoot);
        shade.SetActive(edge == ListEdge.Bottom);
        return MyItem.SetActiveOnlyView(edge != ListEdge.None);
    }

    /// <summary>For templates: a table that fills its parent.</summary>
    internal static T Build<T>(Component parent) where T : VantrelRushTableView, new()
    {
        var list = parent.RankList();
        var table = list.Root.Add<T>();
        table.tableView = list.Table;
        table.myItemsTopRoot = list.Top;
        table.myItemsBottomRoot = list.Bottom;
        table.shade = list.Shade;
        return table;
    }
}
