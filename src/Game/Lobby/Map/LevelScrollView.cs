/*
 * Turns the level count into a shared list of row descriptions and feeds it to a table view
 * through four callbacks. OnCreate builds the list before OnEnable attaches the callbacks; the
 * table then asks for the count, sizes and cells, and ListItems keeps each cell until its release.
 * Rows come from a pool, while the end cell above them is one object that is switched on and off.
 * To jump to a level, RefreshTableView looks up its row in focusIndices. MapScenery reads
 * GroupDataList and SideOf too, so hills and rows must keep the same numbering.
 */
using GroupData = Orbolo.LevelScrollViewItem.GroupData;
using Side = Orbolo.LevelScrollViewItem.Side;

namespace Orbolo;

/// <summary>
/// The level map: rows of levels from the foot upwards, a row with a chest after each reward, and at the top the clouds or the league.
/// Only the rows in view exist.
/// </summary>
public partial class LevelScrollView : CustomUIBehaviour
{
    const string RowPool = nameof(LevelScrollViewItem);

    /// <summary>More cells than any window shows.</summary>
    const int ErrorMaxCount = 20;

    /// <summary>The last row has room for the road into the clouds.</summary>
    const float LastRowExtra = 220;

    const int NoFocus = -1;

    [Bound] internal TableView tableView = null!;

    /// <summary>The row that all others are like.</summary>
    [Bound] internal LevelScrollViewItem tableViewElement = null!;

    [Bound] internal ComingSoonClouds comingSoonClouds = null!;

    LevelSceneHandler? levelScene;

    /// <summary>The row of each level.</summary>
    Dictionary<int, int> focusIndices = [];

    public static List<GroupData> GroupDataList { get; private set; } = [];

    /// <summary>The cells that the table shows, by index.</summary>
    public SortedList<int, GameObject> ListItems { get; } = [];

    public int BtnCountPerItem => tableViewElement == null ? 2 : tableViewElement.ButtonCount;

    /// <summary>The number of rows, which is also the index of the cell above them.</summary>
    public int TableViewLevelLineItemCount => GroupDataList.Count;

    /// <summary>
    /// Counts from 1 to a full row, not from 0: with 4 per row, 10 levels give 9 % 4 + 1 = 2, and 8
    /// levels give 7 % 4 + 1 = 4.
    /// </summary>
    int LastGroupLevelCount => (LevelDataManager.Instance.MaxLevel - 1) % BtnCountPerItem + 1;

    protected override void OnCreate()
    {
        levelScene = GetInParents<LevelSceneHandler>(includeInactive: true);
        InitializeLevelMapData();
        TryLoadLeagueScene();
    }

    protected override void OnEnable()
    {
        tableView.Attach(
            TableViewOnOnGetTotalCellItemCount, TableViewOnOnGetCellItemSize, TableViewOnOnGetCellItem, TableViewOnOnReleaseCellItem);
        AddOnScrollingEvent();
        ScreenLayoutWatcher.LayoutChanged += OnScreenLayoutChanged;
    }

    protected override void OnDisable()
    {
        tableView.Detach();
        RemoveOnScrollingEvent();
        ScreenLayoutWatcher.LayoutChanged -= OnScreenLayoutChanged;
    }

    protected override void OnDestroy() => (leagueScene, levelScene) = (null, null);

    public ZelqResult OnClearScene()
    {
        tableView.ClearAllCells();
        return ZelqResult.Success;
    }

    /// <summary>
    /// With 2 per row, 4 levels and a reward at level 2, the rows are levels 1-2, the chest of 2,
    /// and levels 3-4. Levels 1 and 2 then have row 0, and levels 3 and 4 have row 2.
    /// </summary>
    void InitializeLevelMapData()
    {
        var perRow = BtnCountPerItem;
        var max = LevelDataManager.Instance.MaxLevel;
        GroupDataList = new(max / perRow);
        focusIndices = new(max);
        for (var start = 1; start <= max; start += perRow)
        {
            var row = GroupDataList.Count;
            GroupDataList.Add(new(start, SideOf(row), isRewardGroup: false));
            for (var level = start; level < start + perRow; level++)
            {
                // Set before the check against max, so the empty places of a short last row can be
                // looked up as well: with 5 levels and 2 per row, level 6 leads to the row of
                // level 5.
                focusIndices[level] = row;
                // The count equals row + 1 only until a chest row is added, so one row of levels
                // gets at most one chest.
                if (GroupDataList.Count == row + 1 && level <= max && EpisodeRewardManager.Instance.IsRewardLevel(level))
                    GroupDataList.Add(new(level, SideOf(row + 1), isRewardGroup: true));
            }
        }
    }

    /// <summary>
    /// Chest rows count too, so the road bends the other way at each row. Negative rows work as
    /// well, which MapScenery needs for hills below the first row: -1 % 2 is -1, which gives Left.
    /// </summary>
    internal static Side SideOf(int row) => row % 2 == 0 ? Side.Right : Side.Left;

    GroupData GetGroupData(int index)
    {
        // An index past the end causes one rebuild from the present MaxLevel. If that doesn't
        // reach it either, the error is logged and a plain level row is returned instead of an
        // exception.
        if (index >= GroupDataList.Count)
            InitializeLevelMapData();
        if (index < GroupDataList.Count)
            return GroupDataList[index];
        DebugWrapper.LogError("LevelScrollView.GetGroupData::Failed to Re-initialize LevelMapData");
        return new(index * BtnCountPerItem, SideOf(index), isRewardGroup: false);
    }

    /// <summary>The row of a level, and how far up the window it stands when the map shows that level.</summary>
    public (int Index, float PosRate) GetFocusInfoByLevel(int levelNumber)
    {
        // The clamp is needed because the dictionary belongs to this instance while the list is
        // static. The first level of a row gets 0.47 and the others 0.2: with 2 per row, level 3
        // gives 2 % 2 = 0 and so 0.47, level 4 gives 0.2.
        if (focusIndices.TryGetValue(levelNumber, out var row))
            return (Math.Clamp(row, 0, GroupDataList.Count - 1), (levelNumber - 1) % BtnCountPerItem == 0 ? 0.47f : 0.2f);
        DebugWrapper.LogError($"LevelScrollView.GetFocusInfoByLevel::{levelNumber} is not included in focusIndexDict");
        return (0, 0.25f);
    }

    /// <summary>Draws all rows anew where they are.</summary>
    public ZelqResult RefreshTableView() => RefreshTableView(NoFocus);

    /// <param name="levelNumber">The level to show; -1 to stay.</param>
    public ZelqResult RefreshTableView(int levelNumber)
    {
        if (levelNumber != NoFocus)
            return RefreshAt(GetFocusInfoByLevel(levelNumber));
        RegisterRowPool();
        tableView.RefreshAll();
        return ZelqResult.Success;
    }

    /// <summary>The overlay stays: this is no scrolling.</summary>
    ZelqResult RefreshAt((int Index, float PosRate) focus)
    {
        RegisterRowPool();
        // The handler is off while the table jumps, and prevScrollValue takes the new position
        // before it is back on, so the jump doesn't count as a distance scrolled.
        RemoveOnScrollingEvent();
        tableView.RefreshAll(resetPos: true, focus.Index, focus.PosRate);
        prevScrollValue = tableView.Content!.AnchoredPosition.Y;
        AddOnScrollingEvent();
        return ZelqResult.Success;
    }

    static void RegisterRowPool()
    {
        // Every refresh comes through here, so the pool is registered only when it is missing.
        if (!PoolWrapper.HasPool(RowPool))
            ObjectPoolManager.Instance.RegisterPool(RowPool, Templates.Get(RowPool));
    }

    /// <summary>
    /// One more than the rows, for the end cell. Its index equals TableViewLevelLineItemCount, and
    /// the size and cell callbacks test for that.
    /// </summary>
    int TableViewOnOnGetTotalCellItemCount() => TableViewLevelLineItemCount + 1;

    [CalledPerFrame]
    Vector2 TableViewOnOnGetCellItemSize(int index) => index == TableViewLevelLineItemCount
        ? EndCell.rect.Size
        : tableViewElement.RectTf.Size + new Vector2(0, index == TableViewLevelLineItemCount - 1 ? LastRowExtra : 0);

    GameObject? TableViewOnOnGetCellItem(int index)
    {
        // CheckAssert answers true when the condition fails. With 20 cells held already, the table
        // gets a bare placeholder that isn't entered in ListItems.
        if (DebugWrapper.CheckAssert(ListItems.Count < ErrorMaxCount,
                static () => "LevelScrollViewItem.TableViewOnOnGetCellItem::ListItems.Count is grater than ErrorMaxCount"))
            return GameObject.Rect("Placeholder", tableView.Content);

        var cell = index < TableViewLevelLineItemCount ? TakeRow(index) : ShowEndCell();
        if (cell == null)
            return null;
        ListItems[index] = cell;
        // The list is sorted by row index, so the rank of the key is the place among the siblings:
        // when rows 7 and 8 are shown and row 6 arrives, it goes to place 0.
        cell.transform.SiblingIndex = ListItems.IndexOfKey(index);
        EndCell.transform.SetAsLastSibling();
        return cell;
    }

    GameObject? TakeRow(int index)
    {
        var taken = PoolWrapper.GetItem<LevelScrollViewItem>(RowPool, tableView.Content);
        if (taken.HasError())
            return null;
        // Only the last row may be short. SetData ignores the count for a chest row, which has one
        // button.
        var isLast = index == TableViewLevelLineItemCount - 1;
        var filled = taken.Data.SetData(GetGroupData(index), isLast ? LastGroupLevelCount : BtnCountPerItem, showThirdRoad: isLast);
        if (!filled.HasError())
            return taken.Data.gameObject;
        DebugWrapper.LogError("LevelScrollView.TableViewOnGetCellItem::HasError:" + filled.Message);
        // The row isn't in ListItems yet, but it may hold buttons already, so it goes back by the
        // same way as a released cell.
        TableViewOnOnReleaseCellItem(taken.Data.gameObject);
        return null;
    }

    GameObject ShowEndCell()
    {
        if (!IsLeagueSceneLoaded)
            comingSoonClouds.Center.AnchoredPosition = new(0, LastGroupLevelCount >= 4 ? 150 : 50);
        EndCell.SetActive(true);
        return EndCell;
    }

    void TableViewOnOnReleaseCellItem(GameObject listItem)
    {
        if (ListItems.IndexOfValue(listItem) is var place and >= 0)
            ListItems.RemoveAt(place);
        // The clouds and the league don't come from the row pool. They are only hidden, and
        // ShowEndCell switches the end cell on again.
        if (listItem == comingSoonClouds.gameObject || listItem.Get<LeagueScene>() != null)
        {
            listItem.SetActive(false);
            return;
        }
        // The row must give back its buttons and the marker before it goes to the pool itself.
        // SetData refuses a row whose Buttons list isn't empty, so its next use would fail.
        listItem.Get<LevelScrollViewItem>().Live()?.Abandon();
        PoolWrapper.Abandon(listItem);
    }
}
