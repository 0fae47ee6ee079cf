namespace Orbolo;

/// <summary>A section with the header and the chat of the player's team, which follows the team's data.</summary>
public class MyTeamUI : TeamUIBase
{
    [Bound] internal TeamInfoHolder teamInfoHolder = null!;
    [Bound] internal TeamChatUI teamChatUI = null!;

    /// <summary>Shown until the members are known.</summary>
    [Bound] internal GameObject loading = null!;

    protected override void OnEnable() => TeamDBController.OnMyDataValueChanged.AddListener(OnChangeMyData);

    protected override void OnDisable() => TeamDBController.OnMyDataValueChanged.RemoveListener(OnChangeMyData);

    public ZelqResult Init() => Show(TeamDBController.Instance.TeamData);

    public ZelqResult UpdateLoadingStatus(Team team)
    {
        loading.SetActive(team.Members is null);
        teamChatUI.gameObject.SetActive(team.Members is not null);
        return ZelqResult.Success;
    }

    public override ZelqResult Leave() => ZelqResult.Success;

    public override ZelqResult Abandon() => ZelqResult.Success;

    void OnChangeMyData(User user, Team team) => Show(team);

    ZelqResult Show(Team team)
    {
        UpdateLoadingStatus(team);
        return teamInfoHolder.Setup(team);
    }
}

/// <summary>Says when teams open.</summary>
public class BandLockedUI : Component
{
    [Bound] internal Label unLockText = null!;

    /// <summary>Before the login the service has only its own rules, which name another level.</summary>
    protected override void OnEnable() =>
        RtlTextHelper.SetText(unLockText, (TeamDBController.Instance.GetBand() as BandCustom ?? new()).GetUnlockText());
}
