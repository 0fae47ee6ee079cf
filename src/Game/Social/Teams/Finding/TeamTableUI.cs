/*
 * Base of the sections that show teams in a table with pooled rows. A subclass sets teams and
 * calls RefreshTable or ClearTable; the table then asks back through the callbacks below for
 * count, size and rows. They are attached only while the section is enabled, so both methods have
 * to mind whether it is. A click on a row arrives in OnClickTeamButton, which opens the team's
 * popup with the subclass's WhereOpen.
 */
namespace Orbolo;

/// <summary>A section that lists teams.</summary>
public abstract class TeamTableUI : TeamUIBase, ITeamButtonListener
{
    protected const int MostTeams = 100;

    [Bound] internal TableView tableView = null!;
    [Bound] internal LoadingStateIndicator loadingStateIndicator = null!;

    [NotCopied] protected List<Team>? teams;

    /// <summary>Goes into the log of a join.</summary>
    protected abstract string WhereOpen { get; }

    protected override void OnEnable()
    {
        tableView.Attach(
            TableViewOnOnGetTotalCellItemCount, TableViewOnOnGetCellItemSize, TableViewOnOnGetCellItem, TableViewOnOnReleaseCellItem);
    }

    protected override void OnDisable() => tableView.Detach();

    public override ZelqResult Leave() => loadingStateIndicator.SetState(LoadingStateIndicator.LoadingState.None);

    public void OnClickTeamButton(string teamId) => TeamInfoPopup.OpenPopup(teamId, WhereOpen, _ => RefreshTable()).Forget();

    /// <summary>While it is off, the table couldn't give its rows back.</summary>
    protected void RefreshTable()
    {
        // An awaited load or the popup's callback may come back after the section has been
        // destroyed or switched off.
        if (this != null && IsActiveAndEnabled)
            tableView.RefreshAll();
    }

    /// <summary>Also while it is off.</summary>
    protected void ClearTable()
    {
        // Removing first keeps the handler from being there twice when it is attached already; a
        // second one would give each row to the pool twice. Removing an absent handler does
        // nothing.
        tableView.OnReleaseCellItem -= TableViewOnOnReleaseCellItem;
        tableView.OnReleaseCellItem += TableViewOnOnReleaseCellItem;
        tableView.ClearAllCells();
        // A disabled section goes back to having no handler, as OnDisable left it.
        if (!IsActiveAndEnabled)
            tableView.OnReleaseCellItem -= TableViewOnOnReleaseCellItem;
    }

    /// <summary>Answers the note that is shown for an empty list.</summary>
    protected GameObject BuildTable(float top, string emptyNote)
    {
        var list = this.RankList();
        list.Root.Fill(bottom: LevelSceneTemplate.TabBarHeight, top: top);
        tableView = list.Table;
        loadingStateIndicator = list.Root.LoadingState();
        return list.Root.EmptyNote(emptyNote).gameObject;
    }

    /// <summary>
    /// Null counts as no rows, so the table has no index to ask for while teams is null.
    /// </summary>
    int TableViewOnOnGetTotalCellItemCount() => teams?.Count ?? 0;

    static Vector2 TableViewOnOnGetCellItemSize(int index) => TeamTableCellSize;

    GameObject? TableViewOnOnGetCellItem(int index)
    {
        var taken = PoolWrapper.GetItem<TeamListItem>(TeamListItem.PoolName, tableView.Content);
        if (taken.HasError())
            return null;
        taken.Data.Scaled(1).SetData(teams![index]);
        return taken.Data.gameObject;
    }

    static void TableViewOnOnReleaseCellItem(GameObject listItem) => PoolWrapper.Abandon(listItem);
}
