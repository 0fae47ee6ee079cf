/*
 * Searches teams by the typed text and shows the hits in the inherited table. The button and the
 * field's submit both go through OnClickSearch, which checks the length before OnClickSearchAsync
 * asks the service. The result replaces teams, and an empty one brings up the noResult note.
 */
using static Orbolo.TeamKit;

namespace Orbolo;

/// <summary>Finds teams by a part of their name.</summary>
public class TeamSearchUI : TeamTableUI
{
    const int ShortestSearch = 3;

    [Bound] internal TextField searchText = null!;
    [Bound] internal Button searchButton = null!;
    [Bound] internal GameObject noResult = null!;

    /// <summary>
    /// The pattern [] doesn't match null, so this empty start is what lets OnEnable refresh a
    /// section that hasn't searched yet.
    /// </summary>
    public TeamSearchUI() => teams = [];

    protected override string WhereOpen => "BySearch";

    protected override void OnEnable()
    {
        base.OnEnable();
        if (!Service.IsConnected)
            return;
        if (teams is [])
            RefreshTable();
        noResult.SetActive(false);
    }

    public override ZelqResult Abandon()
    {
        teams = [];
        ClearTable();
        searchText.Text = "";
        noResult.SetActive(false);
        return ZelqResult.Success;
    }

    public void OnClickSearch()
    {
        noResult.SetActive(false);
        // "ab" only gets the toast, "abc" goes to the service. Spaces count as characters too.
        if (searchText.Text.Length < ShortestSearch)
            Toast("Type at least 3 characters.");
        else
            OnClickSearchAsync().Forget();
    }

    public async Task<ZelqResult> OnClickSearchAsync()
    {
        // The lock covers just the request and is released before the table is drawn, also when
        // the request throws.
        using (new ScreenMultiLock(LoadingMessage))
            teams = (await Service.SearchTeamAsync(searchText.Text, null, MostTeams).Until(Alive)).data.Teams;
        RefreshTable();
        noResult.SetActive(teams is []);
        return ZelqResult.Success;
    }

    void OnSubmitted(string text) => OnClickSearch();

    internal static TeamSearchUI Build(Component parent)
    {
        const float barY = TeamRoot.StripFoot + 120;
        var section = parent.Rect("Team search").Upright(PageWidth).Add<TeamSearchUI>();
        section.noResult = section.BuildTable(barY + 52, "No team has such a name.");
        section.searchText = section.TextField("Team name", 480, TeamEditHolder.LongestName).FromTop(-92, barY).Named("Search field");
        section.searchText.Submitted.Add(section.OnSubmitted);
        section.searchButton = section.Button("Search", width: 172, height: 70).FromTop(246, barY).Named("Find")
            .OnClick(section.OnClickSearch);
        return section;
    }
}
