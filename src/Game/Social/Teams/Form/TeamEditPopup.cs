/*
 * Opens with the service's current team in a TeamEditHolder and sends what the player has changed.
 * Saving runs EditTeam, which stops at bad words, closes at once if nothing differs, checks for
 * maintenance and only then calls the service. After an error the popup stays open with the input
 * kept.
 */
using static Orbolo.TeamKit;

namespace Orbolo;

/// <summary>Changes the player's own team, all but its name. It closes with true when something was saved.</summary>
public class TeamEditPopup : BasePopupHandler, ITeamEditListener
{
    [Bound] internal TeamEditHolder teamEditHolder = null!;
    [Bound] internal Button saveButton = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        return teamEditHolder.Setup(Service.TeamData, this);
    }

    /// <summary>
    /// Build locks the name field, but Setup still calls this once on entry, so the button's state
    /// is set from the current name.
    /// </summary>
    public void OnChangedTeamName(string str) => saveButton.Interactable = str.Length >= TeamEditHolder.ShortestName;

    public void OnChangedDescription(string str) { }

    public void OnClickSave() => EditTeam(teamEditHolder.teamData).Forget();

    public async Task<ZelqResult> EditTeam(Team teamData)
    {
        if (teamData.HasBadWords())
            return ZelqResult.Success;
        // The holder works on a copy, so the service's record still has the saved values to
        // compare with. This close carries no true.
        if (Editable(teamData) == Editable(Service.TeamData))
            return Scene.CloseByNamePopup(nameof(TeamEditPopup));
        if (InputNamePopup.IsUnderMaintenance())
            return ZelqResult.Success;

        DBResult result;
        using (new ScreenMultiLock(enableCurtain: false, message: ""))
            result = await Service.EditTeamAsync(teamData.BadgeIndex, teamData.Description, teamData.IsClosed, teamData.MinLevel);
        if (result.error == DBErrorCode.None)
            Scene.CloseByNamePopup(nameof(TeamEditPopup), true);
        else if (result.error == DBErrorCode.TransactionFail)
            Toast(UnstableNetwork);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Tuples compare item by item. These are the values that EditTeamAsync sends; one added there
    /// but not here could be changed alone and the popup would close without saving it.
    /// </summary>
    static (int, string, bool, int) Editable(Team team) => (team.BadgeIndex, team.Description, team.IsClosed, team.MinLevel);

    [Template(nameof(TeamEditPopup))]
    static GameObject Build() => PopupFrame.Build<TeamEditPopup>("Edit Team", new(672, 900), (popup, body) =>
    {
        popup.teamEditHolder = TeamEditHolder.Build(body, 600).FromTop(0, 84);
        popup.teamEditHolder.teamName.Interactable = false;
        popup.saveButton = body.MainButton("Save").At(0, 106, ChildAlign.LowerCentre).OnClick(popup.OnClickSave);
    }, Tone.Blue);
}
