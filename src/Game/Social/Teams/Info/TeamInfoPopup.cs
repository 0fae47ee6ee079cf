/*
 * Shows one team in a popup, with buttons that depend on whether it is the player's own. OpenPopup
 * reads the team under a screen lock and hands it over as a Param, which OnWillEnter stores before
 * UpdatePopup chooses the buttons and UpdateTeamInfo fills the header and the member list. After
 * an edit or an action on a member, ShowOwnTeam replaces the stored team with the service's copy
 * and runs UpdateTeamInfo again. Build creates the layout and wires the clicks, including those of
 * the member menu.
 */
using static Orbolo.TeamKit;

namespace Orbolo;

/// <summary>What the team's popup closes with. <see cref="NONE"/> says that the player has left the team.</summary>
public enum JOIN_TYPE { NONE = 0, PENDING = 1, JOIN = 2 }

/// <summary>Any team with its members: the place to join, leave or edit it.</summary>
public partial class TeamInfoPopup : BasePopupHandler, ITeamMemberClickListener
{
    /// <param name="zone">Where it was opened.</param>
    public sealed record Param(Team teamInfo, string zone);

    /// <summary>
    /// Limits each of the two requests in OpenPopup on its own, so opening can take about 6 seconds
    /// when both are slow.
    /// </summary>
    const float OpenWithinSeconds = 3;
    const string Pending = "Your request is pending approval";
    const string LevelTooLow = "Your level is not enough to join this team.";

    [Bound] internal TeamInfoHolder teamInfoHolder = null!;
    [Bound] internal GameObject notMemberBtnGroup = null!, memberBtnGroup = null!;
    [Bound] internal CustomButton editBtn = null!, joinBtn = null!, btnPending = null!, leaveButton = null!;
    [Bound] internal Teams.HoverBubble leaderMenu = null!;
    [Bound] internal TeamMemberList teamMemberList = null!;
    [Bound] internal Label teamIdText = null!;

    string teamId = "";
    string whereOpen = "";
    /// <summary>
    /// The team as last shown. It comes from the Param at first and from Service.TeamData after
    /// ShowOwnTeam, so it doesn't follow the service by itself.
    /// </summary>
    Team teamInfo;

    public override bool HandleClickOutside => false;

    /// <summary>Reads the team first; without it nothing opens, and <paramref name="onClose"/> isn't called.</summary>
    public static async Task OpenPopup(string teamId, string whereOpen, Action<object?>? onClose)
    {
        if (await BlockIfServiceUnavailableAsync(nameof(OpenPopup)))
            return;

        DBResult<Team> result;
        try
        {
            // Belongs to the try block, so the screen is free again before the toast, the popup or
            // the error message appears.
            using var locked = new ScreenMultiLock(enableCurtain: false, LoadingMessage, enableIndicator: true);
            // A timeout here or in the refresh below ends in the same toast. So a team that was
            // read in time still doesn't open when the refresh is too slow.
            result = await Service.GetTeamInfoAsync(teamId).AtMost(OpenWithinSeconds);
            // Nobody tells an applicant that he was refused.
            if (result.error == DBErrorCode.None && (IsNewerThanOwnTeam(result.data) || Service.IsPendingTeamId(teamId)))
                await Service.UpdateMyInfoAsync().AtMost(OpenWithinSeconds);
        }
        catch (TimeoutException)
        {
            Toast(UnstableNetwork);
            return;
        }
        if (result.error == DBErrorCode.None)
            Scene.ShowPopup(nameof(TeamInfoPopup), new Param(result.data, whereOpen), onClose);
        else
            HandleServerError(result.error);
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Without a Param there is no team to show, so the popup refuses before it touches its
        // fields or subscribes.
        if (param is not Param opening)
            return Refuse(ZelqResult.Failure);
        teamInfo = opening.teamInfo;
        teamId = opening.teamInfo.UId;
        whereOpen = opening.zone;
        // The menu may still be open from an earlier visit and would point at a row of the former
        // team.
        HideAll();
        UpdatePopup();
        // Removing the handler first keeps it subscribed once, even if the popup is entered twice
        // without being disabled between. Removing one that isn't there does nothing.
        TeamBattleTitleHelper.OnTitlesUpdated -= OnTeamBattleTitlesUpdated;
        TeamBattleTitleHelper.OnTitlesUpdated += OnTeamBattleTitlesUpdated;
        // Started after subscribing, so that an update raised by this load reaches the handler.
        TeamBattleTitleHelper.EnsureLoadedAsync(teamId).Forget();
        return ZelqResult.Success;
    }

    protected override void OnDisable()
    {
        // The event is static and would otherwise go on calling a closed popup, and keep it in
        // memory.
        TeamBattleTitleHelper.OnTitlesUpdated -= OnTeamBattleTitlesUpdated;
        base.OnDisable();
    }

    public void HideAll() => leaderMenu.gameObject.SetActive(false);

    public ZelqResult UpdatePopup()
    {
        // The own team shows Leave and perhaps Edit, another team shows Join or Pending. While the
        // service isn't open, an outsider sees neither group.
        var isOwn = teamId == Service.MyData.TeamId;
        memberBtnGroup.SetActive(isOwn);
        notMemberBtnGroup.SetActive(!isOwn && Service.IsOpen);
        btnPending.gameObject.SetActive(Service.IsPendingTeamId(teamId));
        joinBtn.gameObject.SetActive(!Service.IsPendingTeamId(teamId));
        // Off until UpdateTeamInfo has found the player's rank, because that method can return
        // early when the members are missing.
        editBtn.gameObject.SetActive(false);
        teamIdText.Text = teamId;
        return UpdateTeamInfo();
    }

    public ZelqResult UpdateTeamInfo()
    {
        // Comes before the check, so the header is filled even when the members are null; the list
        // then keeps what it had.
        teamInfoHolder.Setup(teamInfo);
        if (!Validator.Validate(teamInfo.Members is not null, "TeamInfoPopup.UpdateTeamInfo :: teamInfo.Members is null", out var result))
            return result;
        // Editing takes a rank above Member. A player who isn't among the members is judged by the
        // rank of a default entry.
        editBtn.gameObject.SetActive(teamInfo.Members.GetValueOrDefault(Service.MyData.UId).Rank > MemberRank.Member);
        teamMemberList.SetMembers([.. teamInfo.Members.Values]);
        return teamMemberList.Refresh();
    }

    /// <summary>
    /// Only a result of true counts as saved; null or false leaves the popup as it is. The popup
    /// takes the new data before the other listeners are told.
    /// </summary>
    public void OnClickEdit() => Scene.ShowPopup(nameof(TeamEditPopup), teamInfo, isSaved =>
    {
        if (isSaved is not true)
            return;
        ShowOwnTeam();
        Service.OnMyDataChanged();
    });

    /// <summary>
    /// Static, because OpenPopup reports errors before any popup exists. None is ignored, so
    /// callers can pass each result on unchecked.
    /// </summary>
    public static void HandleServerError(DBErrorCode errorCode)
    {
        if (errorCode == DBErrorCode.None)
            return;
        ZelqLogger.Log($"TeamInfoPopup.HandleServerError :: {errorCode}");
        // Closes with PENDING before the toast, so whoever opened the popup learns that the
        // request is waiting.
        if (errorCode == DBErrorCode.PendingJoinRequest)
            Scene.CloseImmediate(JOIN_TYPE.PENDING);
        Toast(errorCode switch
        {
            DBErrorCode.TeamIsFull => TeamIsFull,
            DBErrorCode.PendingJoinRequest => Pending,
            DBErrorCode.LevelIsNotEnough or DBErrorCode.KickedMemberID => LevelTooLow,
            _ => UnstableNetwork,
        });
    }

    /// <summary>True during a maintenance, which the player is told of.</summary>
    public static Task<bool> BlockIfServiceUnavailableAsync(string caller)
    {
        // This check only writes the log line; the answer comes from IsUnderMaintenance.
        if (TrovaneHelper.IsServiceUnavailable)
            ZelqLogger.Log($"TeamInfoPopup.{caller} :: service unavailable");
        return Task.FromResult(InputNamePopup.IsUnderMaintenance());
    }

    /// <summary>
    /// The caller owns the lock and must dispose of it, or the screen stays locked.
    /// </summary>
    static ScreenMultiLock LockScreen() => new(enableCurtain: true, LoadingMessage, enableIndicator: true);

    /// <summary>It is the player's team, and his rank or its size isn't what he knows.</summary>
    static bool IsNewerThanOwnTeam(Team read) =>
        read.UId == Service.TeamData.UId && read.Members?.TryGetValue(Service.MyData.UId, out var me) == true
        && (me.Rank != Service.FindMember(me.UserId)?.Rank || read.Members.Count != Service.TeamData.Members?.Count);

    /// <summary>
    /// Changes neither teamId nor the button groups, which UpdatePopup sets. It fits only while the
    /// popup shows the player's own team.
    /// </summary>
    ZelqResult ShowOwnTeam()
    {
        teamInfo = Service.TeamData;
        return UpdateTeamInfo();
    }

    void OnTeamBattleTitlesUpdated()
    {
        TeamBattleTitleHelper.EnsureLoadedAsync(teamId).Forget();
        teamMemberList.Refresh();
    }

    [Template(nameof(TeamInfoPopup))]
    static GameObject Build() => PopupFrame.Build<TeamInfoPopup>("Team Info", new(688, 1140), (popup, body) =>
    {
        popup.teamInfoHolder = TeamInfoHolder.BuildCard(body, 648).FromTop(0, 66);
        popup.teamMemberList = TeamMemberList.Build(body, 570).Pivot(.5f, 1).FromTop(0, 386);
        var identity = body.Row(6, 648, 24).At(0, 36, ChildAlign.LowerCentre);
        identity.SetsWidths = true;
        identity.Label("Team ID :", TextLook.Label with { Size = 18 });
        popup.teamIdText = identity.Label("", TextLook.Label with { Size = 18 }).AsTyped();
        popup.teamIdText.IsRaycastTarget = true;
        popup.teamIdText.Add<ClickToCopyClipboard>().copyTargetText = popup.teamIdText;

        // Lies at the same place as the insider row below. UpdatePopup shows at most one of the
        // two.
        var outsider = body.Rect("Outsider", 648, 100).At(0, 112, ChildAlign.LowerCentre);
        popup.notMemberBtnGroup = outsider.gameObject;
        popup.joinBtn = outsider.Button("Join", width: 380, height: 100).OnClick(popup.OnClickJoin);
        popup.btnPending = outsider.Button("Pending", width: 380, height: 100).Off();
        // A button that can't be pressed reports clicks through onClickNotInteractable, so the tap
        // still reaches OnClickPending.
        popup.btnPending.Interactable = false;
        popup.btnPending.onClickNotInteractable.Add(popup.OnClickPending);

        var insider = body.Row(24, 648, 100).At(0, 112, ChildAlign.LowerCentre).Named("Insider").Off();
        popup.memberBtnGroup = insider.gameObject;
        popup.leaveButton = insider.Button("Leave", Tone.Red, 260).OnClick(popup.OnClickLeave);
        popup.editBtn = insider.Button("Edit", Tone.Blue, 260).OnClick(popup.OnClickEdit);
        popup.leaderMenu = BuildMenu(popup, body);
    }, Tone.Blue);

    static Teams.HoverBubble BuildMenu(TeamInfoPopup popup, Component body)
    {
        // The buttons are used by index below, so their order here must match: 0 is the profile, 1
        // promotes, 2 demotes and 3 kicks.
        var (menu, buttons) = body.MenuBubble<Teams.HoverBubble>(
            290, ("View Profile", Tone.Blue), ("Make Co-leader", Tone.Yellow), ("Demote", Tone.Plain), ("Kick", Tone.Red));
        menu.raycastCheckImg = menu.anchorRoot.FindChild("Ground")!.gameObject;
        menu.viewProfile = buttons[0].OnClick(popup.OnClickViewProfile).gameObject;
        menu.makeCoLeader = buttons[1].OnClick(popup.OnClickMakeCoLeader).gameObject;
        menu.demoteCoLeader = buttons[2].OnClick(popup.OnClickDemoteCoLeader).gameObject;
        menu.kick = buttons[3].OnClick(popup.OnClickKick).gameObject;
        return menu;
    }
}
