/*
 * Lets the player fill in a TeamEditHolder and founds the team from it. OnStart picks a badge and
 * Redraw sets up form, button and price. A click goes through the checks in OnClickCreate, then
 * through WithName to CreateTeam, which sends the record to the service. On success the form is
 * emptied and the section switches itself off.
 */
using static Orbolo.TeamKit;

namespace Orbolo;

/// <summary>Founds a team. The coins are taken only once the server has made it.</summary>
public class TeamCreateUI : TeamUIBase, ITeamEditListener
{
    /// <summary>The form begins with one of the first so many badges.</summary>
    const int StarterBadges = 39;

    [Bound] internal TeamEditHolder teamEditHolder = null!;
    [Bound] internal Button createButton = null!;

    /// <summary>The price.</summary>
    [Bound] internal Label createButtonTM = null!;

    protected override void OnStart()
    {
        createButton.OnClick(OnClickCreate);
        // Chosen before Redraw, because Setup draws the badge from teamData. UpdateInfoToDefault
        // keeps the badge, so later resets don't draw a new one.
        teamEditHolder.teamData.BadgeIndex = Rng.Range(0, StarterBadges);
        Redraw();
    }

    public override ZelqResult Redraw()
    {
        teamEditHolder.Setup(this);
        createButton.Interactable = true;
        createButtonTM.Text = Service.GetTeamCreatePriceText();
        return ZelqResult.Success;
    }

    public override ZelqResult Leave() => ZelqResult.Success;

    public override ZelqResult Abandon() => teamEditHolder.UpdateInfoToDefault();

    /// <summary>
    /// Nothing to do in either handler: the holder has already written the change to its teamData,
    /// and OnClickCreate reads it from there.
    /// </summary>
    public void OnChangedTeamName(string str) { }

    public void OnChangedDescription(string str) { }

    public void OnClickCreate()
    {
        // The pattern also fails on null, so a name that was never set gets the toast like one of
        // 2 characters.
        if (teamEditHolder.teamData.Name is not { Length: >= TeamEditHolder.ShortestName })
            Toast("Team name need at least 3 characters.");
        else if (teamEditHolder.teamData.HasBadWords())
            return;
        else if (Service.GetBand().BeforeCreateMyTeam(out var failMessage))
            WithName(() => CreateTeam(teamEditHolder.teamData).Forget());
        else if (!string.IsNullOrWhiteSpace(failMessage))
            Toast(failMessage);
    }

    public async Task CreateTeam(Team teamData)
    {
        if (InputNamePopup.IsUnderMaintenance())
            return;

        DBResult<Team> result;
        using (new ScreenMultiLock(LoadingMessage))
        {
            // Not awaited: founding the team doesn't wait for the score.
            TeamRoot.UpdateMyScoreAsync().Forget();
            result = await Service.CreateMyTeamAsync(
                teamData.Name, teamData.Description, teamData.BadgeIndex, teamData.MinLevel, teamData.IsClosed);
        }
        if (result.error == DBErrorCode.TransactionFail)
            Toast(UnstableNetwork);
        // After an error the form keeps what was typed, so the player can try again. The section
        // may also have been destroyed during the request.
        if (result.error != DBErrorCode.None || this == null)
            return;
        teamEditHolder.UpdateInfoToDefault();
        BandChestManager.Instance.UpdateBandChestManagerState().Forget();
        Deactivate();
    }

    internal static TeamCreateUI Build(Component parent)
    {
        const float formTop = TeamRoot.StripFoot + 88;
        var section = parent.Rect("Team founding").Upright(PageWidth).Add<TeamCreateUI>();
        section.teamEditHolder = TeamEditHolder.Build(section, 640).FromTop(0, formTop);

        var button = section.MainButton("").FromTop(0, formTop + TeamEditHolder.Height + 84).Named("Found");
        var letters = new TextLook(44, Pal.White, Outline: Tone.Green);
        button.face!.Label("Create", letters, 190).At(-76, 0);
        button.face!.Icon("coin", 58).At(66, 0);
        section.createButtonTM = button.face!.Label("", letters, 80).At(136, 0);
        section.createButton = button;
        return section;
    }
}
