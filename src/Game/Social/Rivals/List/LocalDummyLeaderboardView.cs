namespace Orbolo;

/// <summary>
/// A board of rivals as a list. A copy of the player's row sticks to the edge at which his own has left the list. An event's
/// class supplies entries and rows; its template calls <see cref="RivalListKit.RivalList"/>.
/// </summary>
public abstract partial class LocalDummyLeaderboardView : Component
{
    /// <summary>The middle of the window.</summary>
    const float RankFocusRate = .5f;

    static readonly IReadOnlyList<LeaderboardEntry> EmptyEntries = [];

    [Bound] internal TableView tableView = null!;

    /// <summary>The edges at which the pinned row sits. Without a lower one the upper serves for both.</summary>
    [Bound] internal RectTransform myItemTopRoot = null!;
    [Bound(Optional = true)] internal RectTransform? myItemBottomRoot;

    /// <summary>The band behind the row at the lower edge.</summary>
    [Bound(Optional = true)] internal GameObject? shade;

    /// <summary>Shown in place of an empty list.</summary>
    [Bound(Optional = true)] internal GameObject? waitAreaRoot;

    /// <summary>How far the player's row passes an edge before the pinned one shows.</summary>
    internal float pinEdgeTolerance = 2;

    IReadOnlyList<LeaderboardEntry> entries = EmptyEntries;
    LocalDummyLeaderboardItem? myItem;
    RectTransform? myItemRect;
    int myIndex = -1;

    public IReadOnlyList<LeaderboardEntry> Entries => entries;

    /// <summary>0 when the player has no row.</summary>
    public int MyRank => myIndex + 1;

    protected abstract LocalDummyLeaderboardItem? CreateItem(RectTransform parent);

    protected abstract void ReleaseItem(GameObject item);

    /// <summary>The board to show, best first.</summary>
    protected abstract IReadOnlyList<LeaderboardEntry>? LoadEntries();

    protected virtual IReadOnlyList<LocalDummyRewardInfo>? GetRankRewards(int rank) => null;

    protected virtual void OnClearItems() { }

    protected virtual void OnRefreshed() { }

    protected override void OnEnable()
    {
        if (tableView == null)
            return;
        tableView.Attach(GetTotalCellItemCount, GetCellItemSize, GetCellItem, ReleaseCellItem);
        tableView.OnScrolling += OnScrolling;
    }

    protected override void OnDisable()
    {
        if (tableView == null)
            return;
        tableView.Detach();
        tableView.OnScrolling -= OnScrolling;
    }

    public ZelqResult Refresh(bool resetScroll)
    {
        if (tableView == null)
        {
            ZelqLogger.LogError($"{GetType().Name}.Refresh::tableView is null");
            return ZelqResult.Failure;
        }
        entries = travelEntries ?? LoadEntries() ?? EmptyEntries;
        myIndex = FindMyIndex(entries);
        waitAreaRoot.Live()?.SetActive(entries.Count == 0);
        tableView.gameObject.SetActive(entries.Count > 0);
        if (entries.Count > 0)
        {
            EnsureMyItem();
            if (myIndex >= 0)
                myItem.Live()?.SetData(entries[myIndex], GetRankRewards(MyRank));
            // On its way to a new rank it stands for the row that the list leaves out.
            myItem.Live()?.SetActiveOnlyView(suppressMyItemPin && travelEntries is not null);
            tableView.RefreshAll(resetScroll);
            CheckAndActiveMyItem();
        }
        OnRefreshed();
        return ZelqResult.Success;
    }

    public ZelqResult ScrollToMe(float duration)
    {
        if (tableView != null && myIndex >= 0)
            tableView.FocusItem(myIndex, RankFocusRate, duration);
        return ZelqResult.Success;
    }

    public ZelqResult Clear()
    {
        tableView.Live()?.ClearAllCells();
        if (myItem != null)
            ReleaseItem(myItem.gameObject);
        myItem = null;
        myItemRect = null;
        entries = EmptyEntries;
        myIndex = -1;
        OnClearItems();
        return ZelqResult.Success;
    }

    /// <summary>Pins the player's row to the edge at which it has left the list, or hides the pinned one.</summary>
    public ZelqResult CheckAndActiveMyItem()
    {
        if (suppressMyItemPin || myItem == null || myItemRect == null || myIndex < 0 || entries.Count == 0)
            return ZelqResult.Success;
        var edge = tableView.EdgePassedBy(myIndex, myItemRect.Size.Y, pinEdgeTolerance);
        myItemRect.PinTo(edge, myItemTopRoot, myItemBottomRoot.Live() ?? myItemTopRoot);
        shade.Live()?.SetActive(edge == ListEdge.Bottom);
        return myItem.SetActiveOnlyView(edge != ListEdge.None);
    }

    static int FindMyIndex(IReadOnlyList<LeaderboardEntry> list)
    {
        for (var i = 0; i < list.Count; i++)
            if (list[i].IsUser)
                return i;
        return -1;
    }

    void EnsureMyItem()
    {
        if (myItem != null || myItemTopRoot == null)
            return;
        myItem = CreateItem(myItemTopRoot);
        myItemRect = myItem.Live()?.transform as RectTransform;
        if (myItemRect == null)
            return;
        myItemRect.AnchorMin = myItemRect.AnchorMax = new(.5f, 0);
        myItemRect.Pivot = new(.5f);
        myItemRect.LocalPosition = new(0, myItemRect.Size.Y / 2, 0);
    }

    [FailureValue(0)]
    int GetTotalCellItemCount() => entries.Count;

    Vector2 GetCellItemSize(int index) => myItemRect.Live()?.Size ?? Vector2.Zero;

    GameObject? GetCellItem(int index)
    {
        if (index < 0 || index >= entries.Count || CreateItem(tableView.Content!).Live() is not { } item)
            return null;
        item.SetData(entries[index], GetRankRewards(entries[index].Rank));
        return item.gameObject;
    }

    void ReleaseCellItem(GameObject item)
    {
        if (item != null)
            ReleaseItem(item);
    }

    void OnScrolling(Vector2 position) => CheckAndActiveMyItem();
}
