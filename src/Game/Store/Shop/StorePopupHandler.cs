/*
 * Shows the list of the store and keeps it up to date. RefreshStore has StoreList build the rows
 * for the current mode and then lets the table redraw; the table asks back through the four
 * methods attached in OnEnable for the number, size, making and release of its cells. The popup
 * starts in OnWillEnter, the lobby's tab in LoadStore. The buying part of the class reads rows and
 * requiredCoin and replaces chanceInfoLogger.
 */
namespace Orbolo;

/// <summary>The store: a popup over any page, and the first tab of the lobby.</summary>
public partial class StorePopupHandler : BasePopupHandler, IStoreItemListener, IPathProvider, IPremiumPassBuyListener
{
    public const string PopupName = "StorePopup";

    public enum SHOW_MODE { LESS = 0, MORE = 1 }

    /// <param name="requiredCoin">What the player needs in all; the store closes when he has it. 0 for no need.</param>
    public sealed record Param(string from, int requiredCoin);

    [Bound] internal TableView tableView = null!;

    /// <summary>The last cell of the list.</summary>
    [Bound] internal GameObject bottomButtonsRoot = null!;

    [Bound] internal CustomButton btnRestore = null!, btnShow = null!;

    /// <summary>The tab has none of its own.</summary>
    [Bound(Optional = true)] internal CoinStatusBarHandler? coinBar;

    List<StoreRow> rows = [];
    /// <summary>
    /// isLoaded is set only by LoadStore and lasts until the page is disabled. isShownAsPopup is
    /// set on entering as a popup, and without it the store does not close itself over coins.
    /// </summary>
    bool isLoaded, isShownAsPopup;
    SHOW_MODE showmode;
    ChanceInfoLogger? chanceInfoLogger;
    string from = "";
    int requiredCoin;

    public override bool NeedSubCamera => true;

    public IEnumerable<StoreItemInfo> DisplayItemInfos => rows.Select(static row => row.Info);

    public bool ShouldReturnOnRequiredCoin => isShownAsPopup && requiredCoin > 0;

    public string GetPath() => $"{from}/{gameObject.Name}";

    protected override void OnStart()
    {
        btnShow.Clicked.Add(OnClickShow);
        btnRestore.Clicked.Add(OnClickRestore);
    }

    protected override void OnEnable()
    {
        // Settled before the table is attached, because the height of the last cell depends on it.
        btnRestore.gameObject.SetActive((Define.IsIOS || Define.IsAndroid) && !PlayerInfo.BlockInterstitial);
        RewardVideoAd.onRewardStatusChangedBool += OnVideoStatusChanged;
        tableView.Attach(CountCells, SizeOfCell, TakeCell, ReleaseCell);
        // Each time the page is enabled it begins with the short list. The rows themselves change
        // only with the next RefreshStore.
        showmode = SHOW_MODE.LESS;
    }

    protected override void OnDisable()
    {
        // While it still listens, so that the rows go back to their pools.
        tableView.ClearAllCells();
        // Makes the next LoadStore build the rows again.
        isLoaded = false;
        RewardVideoAd.onRewardStatusChangedBool -= OnVideoStatusChanged;
        tableView.Detach();
    }

    /// <summary>
    /// Takes a Param, or a plain string that is read as the origin with no coins required. Anything
    /// else gives an empty origin and 0.
    /// </summary>
    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        isShownAsPopup = true;
        (from, requiredCoin) = param as Param ?? new(param as string ?? "", 0);
        coinBar.Live()?.Refresh();
        FreeCoinHelper.MarkStoreEnteredToday();
        RefreshStore(resetScrollPosition: true);
        // Follows the refresh because it looks for the premium pass among the rows.
        CreateChanceInfoLogger(isRepeat: false);
        ConnectionStepLogHelper.SendEnterShop();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        chanceInfoLogger?.EndProcessWith("");
        chanceInfoLogger = null;
        ConnectionStepLogHelper.SendLeaveShop();
        return base.OnWillLeave();
    }

    /// <summary>The lobby's tab is visited.</summary>
    public ZelqResult LoadStore()
    {
        FreeCoinHelper.MarkStoreEnteredToday();
        // A later visit keeps the rows and the place scrolled to, as long as the page was not
        // disabled in between.
        if (!isLoaded)
            RefreshStore(resetScrollPosition: true);
        isLoaded = true;
        return ZelqResult.Success;
    }

    public ZelqResult RefreshStore(bool resetScrollPosition)
    {
        ZelqLogger.Log("StorePopupHandler.RefreshStore");
        // Has to come first, since the table's callbacks read the new rows while it redraws.
        RefreshInfo();
        return RefreshForm(resetScrollPosition);
    }

    void RefreshInfo() => rows = StoreList.Build(showmode);

    ZelqResult RefreshForm(bool resetScrollPosition)
    {
        btnShow.UpdateText(showmode == SHOW_MODE.LESS ? "Show more" : "Show less");
        // A disabled page has detached its table, so then only the rows and the caption are
        // renewed.
        if (IsActiveAndEnabled)
            tableView.RefreshAll(resetScrollPosition);
        return ZelqResult.Success;
    }

    public ZelqResult SetContentPosToZero()
    {
        tableView.StopMovement();
        if (rows.Count > 0)
            tableView.FocusItem(0);
        return ZelqResult.Success;
    }

    public void OnClickShow()
    {
        showmode = showmode == SHOW_MODE.LESS ? SHOW_MODE.MORE : SHOW_MODE.LESS;
        RefreshStore(resetScrollPosition: true);
    }

    void OnVideoStatusChanged(bool resetScrollPosition) => RefreshStore(resetScrollPosition);

    /// <summary>
    /// One more than the rows, for the buttons: 8 rows make 9 cells, and index 8 is the button
    /// cell.
    /// </summary>
    int CountCells() => rows.Count + 1;

    /// <summary>
    /// The button cell is 157.5 high with both buttons, and 78.75 when Restore is hidden.
    /// </summary>
    Vector2 SizeOfCell(int index) => index < rows.Count
        ? rows[index].Size
        : new(StoreRowTemplates.SmallSize.X, btnRestore.gameObject.ActiveSelf ? 2 * ButtonPitch : ButtonPitch);

    GameObject? TakeCell(int index)
    {
        if (index >= rows.Count)
        {
            // This one object is used again each time, and its height is set anew because Restore
            // may have been switched since.
            bottomButtonsRoot.rect.SizeDelta = SizeOfCell(index);
            bottomButtonsRoot.SetActive(true);
            return bottomButtonsRoot;
        }
        var (info, offer) = rows[index];
        // An info without a template is logged and gets no cell.
        if (StoreList.ResolvePoolName(info) is not { } template)
        {
            DebugWrapper.LogError("[StorePopupHandler] No pool name found for item: " + info.itemId);
            return null;
        }
        var row = PoolWrapper.GetItem<StoreItemBase>(template, tableView.Content).Data;
        // The offer is null for the shortcuts. A row from a pool carries the data of its last use
        // until this call.
        row.Live()?.SetData(info.itemId, StoreItemBase.StoreZone, offer);
        return row.Live()?.gameObject;
    }

    void ReleaseCell(GameObject cell)
    {
        // The buttons come from no pool and are only hidden, ready for the next TakeCell.
        if (cell == bottomButtonsRoot)
            cell.SetActive(false);
        else
            PoolWrapper.Abandon(cell);
    }
}
