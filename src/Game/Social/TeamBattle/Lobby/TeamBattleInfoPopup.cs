/*
 * Holds three popups of the battle: one that announces it or explains an obstacle, one that asks
 * before the player leaves a team, and one with the rules. Template methods build the objects and
 * fill the bound fields, and each OnWillEnter writes the current theme's texts at every opening.
 * In the first popup the type passed in decides the texts and where the button leads, and a click
 * first checks that joining hasn't closed meanwhile.
 */
using static ZelqPlatform.ZoziDedude.Template.TeamBattleHelper;
using static ZelqPlatform.ZoziDedude.Template.TeamBattleInfoPopupType;

namespace ZelqPlatform.ZoziDedude.Template;

public enum TeamBattleInfoPopupType { CanNotPlay = 0, NeedTeam = 1, NotEnoughMember = 2, EventStart = 3 }

/// <param name="Message">In the player's language already; without one the theme invites him to a team.</param>
/// <param name="IsGate">It only informs: its button leads nowhere.</param>
public sealed record TeamBattleInfoPopupParam(TeamBattleInfoPopupType Type, string? Message, bool IsGate);

/// <summary>Announces a battle, or says what keeps the player from it.</summary>
public class TeamBattleInfoPopup : BasePopupHandler
{
    [Bound] internal CustomButton mainBtn = null!;
    [Bound] internal LockedStart lockedStateRoot = null!;
    [Bound] internal TitleHolder title = null!;
    [Bound] internal VantrelTimer timer = null!;
    [Bound] internal Transform imageRoot = null!;
    [Bound] internal Label mainBtnText = null!, joinText = null!;

    /// <summary>The alert and the warning: a heading over a sentence.</summary>
    [Bound] internal Label upperText = null!, lowerText = null!;

    TeamBattleInfoPopupType type;
    GameObject? imageInstance;
    bool isGate;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        (type, var message, isGate) = param as TeamBattleInfoPopupParam ?? new(CanNotPlay, null, false);
        var key = TeamBattleKit.Current.Event.Key;
        title.Get<Image>()!.Sprite = Sprites.Get("ribbon_" + key.Name);
        title.titleText.Material = key.Letters;
        title.SetTitle(ThemeTitle);
        imageInstance = InstantiateThemedChild("info_image", imageRoot, imageInstance);
        // First among its siblings means drawn behind them.
        imageInstance.Live()?.transform.SetAsFirstSibling();

        // CanNotPlay covers other obstacles too, such as a lost network, so the locked button is
        // asked for only if the level requirement isn't met.
        var isLocked = lockedStateRoot.Show(type == CanNotPlay && !CanPlayTeamBattleLevel(), UnlockLevel);
        // The alert is for EventStart, and for a locked player who has a team: he reads the
        // theme's start texts, while a locked one without a team gets the message or the
        // invitation.
        ShowTexts(message, isAlert: type == TeamBattleInfoPopupType.EventStart || isLocked && HasTeam());
        mainBtnText.Write(type switch
        {
            CanNotPlay => "OK",
            NeedTeam => "Go to join",
            NotEnoughMember => "Continue",
            _ => "Play",
        });

        var battle = EventData.CurrentOngoingEventInfo;
        // With no ongoing battle the timer is hidden and given the default time, which is long
        // past.
        timer.SetShown(battle is not null);
        return timer.SetFinishTime(battle?.endTime ?? default);
    }

    void ShowTexts(string? message, bool isAlert)
    {
        var theme = CurrentThemeConfig;
        // Two layouts share the place: heading with sentence for an alert or NotEnoughMember,
        // otherwise joinText alone. A message that comes with the first layout is written but not
        // seen.
        var hasHeading = isAlert || type == NotEnoughMember;
        joinText.SetShown(!hasHeading);
        upperText.SetShown(hasHeading);
        lowerText.SetShown(hasHeading);
        RtlTextHelper.SetText(joinText, string.IsNullOrEmpty(message) ? LocalizationHelper.GetString(theme.joinText) : message);
        upperText.Write(isAlert ? theme.startSubText : "Not enough members!");
        lowerText.Write(isAlert ? theme.startText : theme.notEnoughMemberText);
    }

    void OnClickMain()
    {
        // Asked before Close, as it closes the popup itself and puts another in its place.
        if (TryCloseByJoinClosed())
            return;
        Close();
        if (isGate)
            return;
        // The popup is already closed, so Open gets a token that can't be cancelled. CanNotPlay
        // matches no branch: its button just closes.
        if (type == TeamBattleInfoPopupType.EventStart)
            TeamBattleEntry.Open(default, "popup");
        else if (type == NotEnoughMember)
            OpenTeamInfoPopup(MyTeamId!);
        else if (type == NeedTeam)
            GoToJoinTeam();
    }

    void OnClickQuit()
    {
        if (!TryCloseByJoinClosed())
            Close();
    }

    void OnClickInfo() => Scene.ShowPopup(TutorialPopupName);

    /// <summary>The last moment to join may have passed while it was open.</summary>
    bool TryCloseByJoinClosed()
    {
        // CanNotPlay is what gets queued below; without this exit each click on it would close it
        // and queue the same popup again while the state is NoSchedule.
        if (type == CanNotPlay)
            return false;
        // The clock alone changes no state, so it is worked out anew: past lastJoinTime an
        // unjoined battle becomes NoSchedule.
        Fsm.Refresh(EventData);
        if (State != TeamBattleScreenState.NoSchedule)
            return false;
        ZelqLogger.Log("TeamBattleInfoPopup :: joining has closed meanwhile");
        Close();
        Scene.QueueAsync(nameof(TeamBattleInfoPopup), new TeamBattleInfoPopupParam(CanNotPlay, TeamBattleEntry.NotOpenMessage, false))
            .Forget();
        return true;
    }

    static void Close() => Scene.CloseByNamePopup(nameof(TeamBattleInfoPopup));

    [Template(nameof(TeamBattleInfoPopup))]
    static GameObject Build() => EventFrame.Start<TeamBattleInfoPopup>(TeamBattleKit.Match.Event, "", (popup, start) =>
    {
        // The frame's own window is turned off, but its size and position still serve to place the
        // image.
        var window = start.Window.Off();
        popup.imageRoot = start.Panel.Rect("Image", window.Size.X, window.Size.Y).FromTop(0, -window.AnchoredPosition.Y);
        popup.imageRoot.SetAsFirstSibling();
        popup.title = start.Title;
        popup.timer = start.Timer().EndsInvitation().AsContestTimer();
        popup.joinText = start.Message.FromTop(0, 550);
        popup.upperText = start.Panel.Label("", TextLook.Heading, 540).FromTop(0, 496);
        popup.lowerText = start.Panel.Label("", TextLook.Body with { Size = 26 }, 540, lines: 3).FromTop(0, 572);
        popup.mainBtn = start.Button.OnClick(popup.OnClickMain);
        popup.mainBtnText = start.Button.GetInChildren<Label>(includeInactive: true)!;
        popup.lockedStateRoot = start.LockedButton();
        start.Info().OnClick(popup.OnClickInfo);
        start.TakeClose().OnClick(popup.OnClickQuit);
    }, button: "", room: 50);

    /// <summary>
    /// The suffix tells the themes apart; the stem is the one that OnWillEnter asks for.
    /// </summary>
    [Template("info_image_teammatch")]
    static GameObject BuildMatchImage() => BuildImage(TeamBattleKit.Match.Event);

    [Template("info_image_cookoff")]
    static GameObject BuildCookoffImage() => BuildImage(TeamBattleKit.Cookoff.Event);

    static GameObject BuildImage(EventLook look)
    {
        var root = GameObject.Rect("Image").rect.Fill();
        root.SceneWindow(look.Scene, 580, 420).Rect("Hero").At(0, -4).Hero(look.Hero, 290, look.Key.Light);
        return root.gameObject;
    }
}

/// <summary>Asks a player who is about to leave his team in the middle of a battle. It closes with true when he still wants to.</summary>
public class LeaveTeamWarningPopup : BasePopupHandler
{
    [Bound] internal Label warningText = null!;
    [Bound] internal CustomButton leaveBtn = null!, cancelBtn = null!;

    /// <summary>
    /// The question wants an answer from one of its buttons, so a click outside isn't handled, and
    /// the frame is built without a close button.
    /// </summary>
    public override bool HandleClickOutside => false;

    /// <summary>False when no warning is due.</summary>
    public static bool TryShow(Action<object?> callback)
    {
        // The warning is for a player who takes part and has seen this season's leaderboard. On
        // false no popup opens to run the callback, so the caller must go on by itself.
        if (State != TeamBattleScreenState.Participating || !HasSeenLeaderboardThisSeason)
            return false;
        Scene.ShowPopup(nameof(LeaveTeamWarningPopup), null, callback);
        return true;
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        warningText.Write("You won't be able to participate in the ongoing {0}!", LocalizationHelper.GetString(ThemeTitle));
        return base.OnWillEnter(param);
    }

    /// <summary>
    /// The value is the answer for the callback given to TryShow.
    /// </summary>
    void OnClickLeave() => Scene.CloseByNamePopup(nameof(LeaveTeamWarningPopup), true);

    void OnClickCancel() => Scene.CloseByNamePopup(nameof(LeaveTeamWarningPopup), false);

    [Template(nameof(LeaveTeamWarningPopup))]
    static GameObject Build() => NoticeFrame.Build<LeaveTeamWarningPopup>("Are you sure?", "notice_friends", (popup, body) =>
    {
        body.NoticeText("Do you really want to leave your team?", lines: 2);
        popup.warningText = body.Well(520, 116).At(0, 236, ChildAlign.LowerCentre)
            .Label("", TextLook.Body with { Colour = KeyColour.Coral.Line }, 480, lines: 3);
        popup.leaveBtn = body.NoticeChoice("Leave", Tone.Red, side: -1).OnClick(popup.OnClickLeave);
        popup.cancelBtn = body.NoticeChoice("Cancel", Tone.Green, side: 1).OnClick(popup.OnClickCancel);
    }, hasClose: false, more: 60);
}

/// <summary>The rules of the battle, in the words of its theme.</summary>
public class TeamBattleTutorialPopup : SimpleTutorialPopup
{
    /// <summary>
    /// Runs parallel to stepTexts: the same index is one step's root and text.
    /// </summary>
    [Bound] internal GameObject[] stepRoots = null!;
    [Bound] internal Label[] stepTexts = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        var result = base.OnWillEnter(param);
        var texts = CurrentThemeConfig.tutorialSteps;
        foreach (var (i, root) in stepRoots.Index())
        {
            // Steps without a text are hidden, so a theme may have fewer texts than steps; surplus
            // texts are dropped with a warning.
            root.SetActive(i < texts.Count);
            if (i < texts.Count)
                stepTexts[i].Write(texts[i]);
        }
        if (texts.Count > stepRoots.Length)
            ZelqLogger.LogWarning($"TeamBattleTutorialPopup :: the theme has {texts.Count} texts, the popup {stepRoots.Length} steps");
        return result;
    }

    [Template(nameof(TeamBattleTutorialPopup) + "_teammatch")]
    static GameObject BuildMatch() => Build(TeamBattleKit.Match, "icon_chest_teammatch1", "icon_gift");

    [Template(nameof(TeamBattleTutorialPopup) + "_cookoff")]
    static GameObject BuildCookoff() => Build(TeamBattleKit.Cookoff, "icon_chest_teamcookoff1");

    /// <summary>
    /// Three pictures are common and the prizes add the rest: five steps for Match, four for
    /// Cookoff. The texts start empty, and OnWillEnter writes them.
    /// </summary>
    static GameObject Build(TeamBattleKit.Look look, params string[] prizes)
    {
        string[] pictures = ["icon_target", look.Token, "icon_handshake", .. prizes];
        var steps = pictures.Select(static name => new HelpStep(name, ""));
        return EventFrame.Help<TeamBattleTutorialPopup>(look.Event, [.. steps], (popup, help) =>
        {
            // Both arrays come from the same steps in the same order, which keeps their indices
            // paired.
            popup.stepRoots = [.. help.Steps.Select(static step => step.Root.gameObject)];
            popup.stepTexts = [.. help.Steps.Select(static step => step.Text)];
        });
    }
}
