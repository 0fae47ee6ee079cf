/*
 * Loads teams from the team service once and keeps them in the inherited teams field. Enabling the
 * section and Redraw both start UpdateListAsync, which fetches only when that field is null or
 * empty and otherwise just redraws the table. Abandon empties table and field, so the next run
 * fetches again.
 */
using static Orbolo.TeamKit;

namespace Orbolo;

/// <summary>The teams that the server recommends. The list stays as it is until the tab is dropped, unless it is empty.</summary>
public class TeamListUI : TeamTableUI
{
    const int Attempts = 3;

    [Bound] internal GameObject emptyRoot = null!;

    bool isUpdating;

    protected override string WhereOpen => "ByTeams";

    protected override void OnEnable()
    {
        base.OnEnable();
        UpdateListAsync().Forget();
    }

    public override ZelqResult Redraw()
    {
        gameObject.SetActive(true);
        // If the line above has run OnEnable, an update may be going on already; isUpdating then
        // makes this call return at once.
        UpdateListAsync().Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult Abandon()
    {
        ClearTable();
        teams = null;
        return ZelqResult.Success;
    }

    public async Task<ZelqResult> UpdateListAsync()
    {
        if (isUpdating)
            return ZelqResult.Success;

        using var updating = new DisposeGuard(() => isUpdating = true, () => isUpdating = false);
        emptyRoot.SetActive(false);
        // Noted before the load overwrites teams: rows are revealed only after a fetch, not when
        // the kept list is drawn again.
        var isNew = teams is not { Count: > 0 };
        if (isNew)
            teams = await Load(Alive);
        // The note for an empty list stays hidden here, so a failed load isn't shown as "no team".
        if (teams is null)
            return ZelqResult.Failure;

        RefreshTable();
        if (isNew && IsActiveAndEnabled)
            tableView.RevealRows();
        emptyRoot.SetActive(teams.Count == 0);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Looks up to 3 times whether the team database is valid and waits a second after each miss,
    /// so it gives up after about 3 seconds with null and the disconnected sign.
    /// </summary>
    async Task<List<Team>?> Load(CancellationToken alive)
    {
        ZelqLogger.Log("TeamListUI.UpdateListAsync :: start");
        for (var attempt = 0; attempt < Attempts; attempt++)
        {
            if (Service.IsTeamDBValid)
                return (await Service.GetTeamListAsync(null, MostTeams).Until(alive)).data.Teams;
            ZelqLogger.Log("TeamListUI.UpdateListAsync :: wait");
            await Wait.Seconds(1, alive);
        }
        ZelqLogger.Log("TeamListUI.UpdateListAsync :: timeout");
        loadingStateIndicator.SetState(LoadingStateIndicator.LoadingState.Disconnected);
        return null;
    }

    internal static TeamListUI Build(Component parent)
    {
        var section = parent.Rect("Team list").Upright(PageWidth).Add<TeamListUI>();
        section.emptyRoot = section.BuildTable(TeamRoot.CampFoot + 72, "There is no team to join yet. Create the first one!");
        return section;
    }
}
