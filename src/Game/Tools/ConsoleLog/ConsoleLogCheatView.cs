/*
 * Queries the logger's records, narrows them by search word and filter flags, and shows them
 * through a table of pooled rows. ReQueryLogs is the main path: QueryFromData copies the matches
 * and goes back to the first, ShowLogs cuts out the part to show and reloads the table, and
 * UpdateMetaInfo sets the range text and the toggles. The table calls MakeRow and ReleaseRow as it
 * needs rows, and logDrawers tracks those in use. Nothing is shown until InitializeAsync has
 * finished, one frame after the first enabling.
 */
using static ZelqModule.CheatPadConsoleLogExtension.ConsoleLogger;

namespace ZelqModule.CheatPadConsoleLogExtension;

/// <summary>
/// A set bit hides a kind of record, so values are combined with | and 0 hides nothing.
/// </summary>
[Flags]
public enum QueryFlag
{
    IgnoreNothing = 0,
    IgnoreInfo = 1,
    IgnoreWarning = 2,
    IgnoreError = 4,
    IgnoreAssert = 8,
    IgnoreException = 16,
    IgnorePlatformLog = 32,
    IgnoreAllError = IgnoreError | IgnoreAssert | IgnoreException,
    IgnoreAll = 0x3FFFFFFF,
}

/// <summary>
/// The names become the dropdown's options and the chosen index is cast back to this type, so the
/// values must stay 0, 1 and so on in order.
/// </summary>
public enum DrawMode { Page, ScrollAll }

/// <summary>The "Log" tab: the captured messages, searched, filtered and shown by the page or all in one list.</summary>
public partial class ConsoleLogCheatView : Component, IDetailLogHandler, IPoolEvent
{
    const int PageCount = 100;
    const float JumpSeconds = .2f;

    [Bound] internal Dropdown drawModeDropdown = null!;
    [Bound] internal TableView tableView = null!;
    [Bound] internal Transform logDrawerParent = null!;
    [Bound] internal Label pageInfoText = null!;
    [Bound] internal Toggle ignoreInfoToggle = null!, ignoreWarningToggle = null!, ignoreErrorToggle = null!, ignorePlatformToggle = null!;
    [Bound] internal TextField searchWindow = null!;
    [Bound] internal Toggle searchModeToggle = null!;

    /// <summary>
    /// The rows now in use, kept by MakeRow and ReleaseRow. In ScrollAll their indices tell which
    /// part of the list is in view.
    /// </summary>
    readonly List<ConsoleLogDrawer> logDrawers = [];
    /// <summary>
    /// All matches, and the part of them handed to the table. Both are snapshots: new log messages
    /// appear only after another query.
    /// </summary>
    List<LogInfo> queriedLogInfo = [], showingLogInfo = [];
    bool isInitialized, searchIncludeStackTrace;
    /// <summary>
    /// Index in queriedLogInfo of the page's first record: 0, 100, 200 and so on in Page mode, and
    /// 0 in ScrollAll.
    /// </summary>
    int showStartIdx;
    QueryFlag queryFlag;
    string searchWord = "";
    DrawMode drawMode;

    /// <summary>
    /// The logger never keeps more than MaxSaveCount for long, so that limit covers the whole list.
    /// </summary>
    int ShowMaxCount => drawMode == DrawMode.ScrollAll ? MaxSaveCount : PageCount;

    (Toggle Toggle, QueryFlag Flag)[] Filters =>
    [
        (ignoreInfoToggle, QueryFlag.IgnoreInfo),
        (ignoreWarningToggle, QueryFlag.IgnoreWarning),
        (ignoreErrorToggle, QueryFlag.IgnoreAllError),
        (ignorePlatformToggle, QueryFlag.IgnorePlatformLog),
    ];

    protected override void OnCreate()
    {
        tableView.Attach(
            () => showingLogInfo.Count,
            static _ => ConsoleLogDrawer.Size,
            MakeRow,
            ReleaseRow);
        Pool.SubscribePoolObject(this);
    }

    protected override void OnEnable()
    {
        detailLoggerRoot.SetActive(false);
        optionRoot.SetActive(false);
        SetColorByMode();
        // The first enabling sets the view up; later ones drop the search and filters and query
        // afresh, which picks up records logged while it was closed.
        if (isInitialized)
            ShowAllLog();
        else
            InitializeAsync().Forget();
    }

    async Task<int> InitializeAsync()
    {
        ForgetSearch();
        queryFlag = QueryFlag.IgnoreNothing;
        drawModeDropdown.SetOptions(Enum.GetNames<DrawMode>());
        await Wait.NextFrame(Alive);
        // Must precede the query, because ShowLogs returns at once while this is false.
        isInitialized = true;
        return ReQueryLogs();
    }

    public int ReQueryLogs()
    {
        QueryFromData();
        ShowLogs();
        UpdateMetaInfo();
        return ZelqConstants.Success;
    }

    public int ShowAllLog()
    {
        ForgetSearch();
        queryFlag = QueryFlag.IgnoreNothing;
        return ReQueryLogs();
    }

    public int ShowErrorLog()
    {
        // Replaces all flags, so a platform or error filter is lifted, while the search word stays
        // in force.
        queryFlag = QueryFlag.IgnoreInfo | QueryFlag.IgnoreWarning;
        return ReQueryLogs();
    }

    public int ShowNextInfo() => Turn(1);

    public int ShowPrevInfo() => Turn(-1);

    public void OnChangeDrawMode(int selectedIndex)
    {
        drawMode = (DrawMode)selectedIndex;
        ReQueryLogs();
    }

    public void OnChangeSearchWindow() => searchWord = searchWindow.Text.ToLowerInvariant();

    public void ClearSearchWindow()
    {
        ForgetSearch();
        ReQueryLogs();
    }

    public void OnChangeSearchMode()
    {
        searchIncludeStackTrace = searchModeToggle.IsChecked;
        ReQueryLogs();
    }

    void OnChangeFilter(QueryFlag flag, bool isOn)
    {
        // Sets or clears just this filter's bits. For errors that is 4 | 8 | 16 = 28, so asserts
        // and exceptions go with them.
        queryFlag = isOn ? queryFlag | flag : queryFlag & ~flag;
        ReQueryLogs();
    }

    /// <summary>
    /// The word is cleared directly as well as the field, so a query right after it doesn't depend
    /// on the field's event.
    /// </summary>
    void ForgetSearch() => searchWindow.Text = searchWord = "";

    /// <summary>By a page, or in the long list by as many rows.</summary>
    int Turn(int direction)
    {
        // Used for pages only. With 250 matches, the starts are 0, 100 and 200; 300 and -100 are
        // refused below, so the ends don't wrap round.
        var start = showStartIdx + direction * ShowMaxCount;
        if (drawMode == DrawMode.ScrollAll)
        {
            // Jumps 100 rows from the lowest index in use: from row 40 forward to 140, or back to
            // 0 after clamping. With no rows there is nothing to measure from.
            if (logDrawers is not [])
                tableView.FocusItem(Math.Clamp(logDrawers.Min(static row => row.Index) + direction * PageCount, 0, queriedLogInfo.Count),
                    0, JumpSeconds);
        }
        else if (start >= 0 && start < queriedLogInfo.Count)
        {
            showStartIdx = start;
            ShowLogs();
            UpdateMetaInfo();
        }
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The start goes back to 0 with each query, since an old offset could lie beyond a shorter
    /// result. A record passes if none of its flags is among the hidden ones.
    /// </summary>
    void QueryFromData() =>
        (queriedLogInfo, showStartIdx) = (QueryLogInfos(info => HoldsSearchWord(info) && (queryFlag & FlagsOf(info)) == 0), 0);

    /// <summary>
    /// A blank word matches everything. Stack traces are searched only when the mode is on, and
    /// only if the title didn't match.
    /// </summary>
    bool HoldsSearchWord(LogInfo info) =>
        string.IsNullOrWhiteSpace(searchWord)
        || info.Title.Contains(searchWord, StringComparison.OrdinalIgnoreCase)
        || searchIncludeStackTrace && info.StackTrace.Contains(searchWord, StringComparison.OrdinalIgnoreCase);

    /// <summary>The filters that hide this record.</summary>
    static QueryFlag FlagsOf(LogInfo info) => (info.IsFromPlatform ? QueryFlag.IgnorePlatformLog : 0) | info.Type switch
    {
        CustomLogType.Log => QueryFlag.IgnoreInfo,
        CustomLogType.Warning => QueryFlag.IgnoreWarning,
        CustomLogType.Error => QueryFlag.IgnoreError,
        CustomLogType.Assert => QueryFlag.IgnoreAssert,
        CustomLogType.Exception => QueryFlag.IgnoreException,
        _ => QueryFlag.IgnoreNothing,
    };

    void ShowLogs()
    {
        if (!isInitialized)
            return;
        // An empty result is queried once more, so records that have arrived since can appear.
        if (queriedLogInfo is [])
            QueryFromData();
        showingLogInfo = [.. queriedLogInfo.Skip(showStartIdx).Take(ShowMaxCount)];
        // The new part must be in showingLogInfo first, as the table asks it for the count and the
        // rows. Then leftover scrolling is stopped and the list returns to its top.
        tableView.RefreshAll();
        tableView.StopMovement();
        tableView.FocusItem(0);
    }

    void UpdateMetaInfo()
    {
        pageInfoText.Text = RangeText(queriedLogInfo.Count);
        // Set without the event, or each toggle would start another query, which would end up here
        // again. The error toggle is on only when all three error bits are set.
        foreach (var (toggle, flag) in Filters)
            toggle.SetWithoutEvent(queryFlag.HasFlag(flag));
    }

    string RangeText(int total)
    {
        if (drawMode == DrawMode.ScrollAll)
        {
            // Row indices count from 0 and the text from 1; with no rows in use it reads 1~1.
            var shown = logDrawers.Select(static row => row.Index + 1).DefaultIfEmpty(1).ToList();
            return $"{shown.Min()}~{shown.Max()} (Total:{total})";
        }
        if (total == 0)
            return "검색결과 없음";
        var page = showStartIdx / PageCount + 1;
        // Rounds up: 250 matches give 349 / 100 = 3 pages. From start 200 the text is "201~250
        // (3/3)".
        var pages = (total + PageCount - 1) / PageCount;
        return $"{showStartIdx + 1}~{Math.Min(showStartIdx + PageCount, total)} ({page}/{pages})";
    }

    GameObject? MakeRow(int index)
    {
        var row = ConsoleLogDrawer.Create(showingLogInfo[index], logDrawerParent, this, index)!;
        logDrawers.Add(row);
        // In ScrollAll the range follows the rows in use, so it changes with each one made or
        // released; a page's range doesn't.
        if (drawMode == DrawMode.ScrollAll)
            UpdateMetaInfo();
        return row.gameObject;
    }

    void ReleaseRow(GameObject released)
    {
        var row = released.Get<ConsoleLogDrawer>()!;
        // Taken off the list before it returns to the pool, so a row waiting for reuse isn't
        // counted in the range or in Turn.
        logDrawers.Remove(row);
        row.Abandon();
        if (drawMode == DrawMode.ScrollAll)
            UpdateMetaInfo();
    }

    public int OnInstantiate(string itemName, InstantiateReason reason) => ZelqConstants.Success;

    public int OnGetItem(string itemName) => ZelqConstants.Success;

    public int OnAbandon(string itemName) => ZelqConstants.Success;

    /// <summary>The rows go back first.</summary>
    public int OnBeforeClearPool() => tableView != null ? tableView.ClearAllCells() : ZelqConstants.Success;

    public int OnClearPool() => ZelqConstants.Success;
}
