/*
 * Holds the look the fair's screens share and three small popups around the main page: start, end
 * and help. The start popup has two uses, told apart by stageNum: 0 invites and leads through Join
 * to the main page, while a higher number presents that stage and closes with true for its opener.
 * Entering prepares the lock state, timer, goal text and stage marker; the play button checks the
 * event again before it acts, since time may have passed.
 */
namespace Orbolo.CarnivalMidway;

/// <summary>What the screens of Dart Fair share.</summary>
static class CarnivalMidwayLook
{
    internal const string TitleTemplate = "CarnivalMidwayTitle";

    internal static readonly EventLook Look = new("Rerezova Vovuzu", KeyColour.Coral, "fair_scene", "icon_bigtop1", HasWordmark: true);

    internal static string StageText(int stage) => LocalizedStringFormatter.Format("Stage {0}", stage);

    [Template(TitleTemplate)]
    static GameObject Title() => EventTitles.Build(TitleTemplate, Look);
}

/// <summary>
/// Invites to the day's fair, or shows the stage that comes next; then it closes with true when the player wants to go on.
/// </summary>
public class CarnivalMidwayStartPopup : BasePopupHandler
{
    public class Param
    {
        /// <summary>It opened by itself.</summary>
        public bool isForceEntry = true;

        /// <summary>0 for the invitation.</summary>
        public int stageNum;
    }

    [Bound] internal TimerHolder timer = null!;
    [Bound] internal Label descText = null!;
    [Bound] internal Label[] stageText = null!;
    [Bound] internal Image hero = null!;
    [Bound] internal RectTransform curStageIndicator = null!;
    [Bound] internal LockedStart lockedStateRoot = null!;

    Param param = new();
    bool isLocked;

    static CarnivalMidwayManager Manager => CarnivalMidwayManager.Instance;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Without a Param the defaults apply, which means an invitation that opened by itself.
        this.param = param as Param ?? new();
        isLocked = lockedStateRoot.ShowFor(Manager);
        // Called before SetTimer, so the locked preview has a timer to show.
        if (isLocked)
            Manager.EnsureTimerForLockedPreview();
        timer.SetTimer(TimerKeys.CarnivalMidway);

        // The invitation's 0 becomes 1, so it shows the first stage, and a number past the last
        // stage becomes the last.
        var stage = Math.Clamp(this.param.stageNum, 1, CarnivalMidwayManager.StageCount);
        // Goals are indexed from 0, so stage 2 asks for index 1.
        var goal = CarnivalMidwayManager.GetStreakGoalsByStage(stage - 1);
        descText.Write("Beat {0} levels in a row\nfor prizes!", goal);
        foreach (var (i, label) in stageText.Index())
            RtlTextHelper.SetText(label, CarnivalMidwayLook.StageText(i + 1));
        hero.Sprite = Sprites.Get(CarnivalMidwayManager.GetStageSpriteName(stage));
        curStageIndicator.AnchoredPosition = new(StageX(stage), 0);
        return ZelqResult.Success;
    }

    public override void OnClickEscape()
    {
        if (CanEscape())
            OnClickClose();
    }

    public override void OnClickOutside() => OnClickEscape();

    /// <summary>
    /// Closing the invitation, also by escape or a tap outside, reports it as dismissed; closing a
    /// stage preview does not.
    /// </summary>
    public override void OnClickClose()
    {
        if (param.stageNum == 0)
            Manager.DismissIntro();
        Scene.CloseImmediate();
    }

    /// <summary>
    /// Centres the row on stage 2: stages 1, 2 and 3 give -178, 0 and 178. Icons, labels and the
    /// marker all use it, so they stay lined up.
    /// </summary>
    static float StageX(int stage) => (stage - 2) * 178;

    [Template(nameof(CarnivalMidwayStartPopup))]
    static GameObject Build() => EventFrame.Start<CarnivalMidwayStartPopup>(CarnivalMidwayLook.Look, "", (popup, start) =>
    {
        popup.descText = start.Message;
        popup.hero = start.Hero;
        popup.timer = start.Timer().EndsInvitation();
        start.Room.Well(540, 150);
        popup.curStageIndicator = start.Room.Card(168, 136).Rect;
        popup.stageText = [.. Enumerable.Range(1, CarnivalMidwayManager.StageCount).Select(stage =>
        {
            start.Room.Icon(CarnivalMidwayManager.GetStageSpriteName(stage), 84).At(StageX(stage), 20);
            return start.Room.Label("", TextLook.Label, 150).At(StageX(stage), -40);
        })];
        start.Button.OnClick(popup.OnClickPlay);
        popup.lockedStateRoot = LockedStart.Build(start);
        start.Info().OnClick(popup.OnClickInfo);
    }, room: 150);

    void OnClickInfo()
    {
        // A locked popup offers no help.
        if (!isLocked)
            Scene.ShowPopup(nameof(CarnivalMidwayIntroTutorialPopup));
    }

    /// <summary>
    /// The timer is checked first, so the period and state are judged as of the tap. If the event
    /// is over, the popup closes and a notice follows. A stage preview in an active session returns
    /// true to its opener. Everything else joins: the invitation, or a preview whose session is no
    /// longer active.
    /// </summary>
    void OnClickPlay()
    {
        Manager.CheckTimer();
        if (!CarnivalMidwayManager.IsInEventPeriod())
        {
            OnClickClose();
            EndedNotice.Show(CarnivalMidwayLook.Look);
        }
        else if (param.stageNum >= 1 && Manager.State == CarnivalMidwayState.Active)
            Scene.CloseImmediate(true);
        else
            Join();
    }

    /// <summary>A new session may have begun while the popup stood open; it is joined instead.</summary>
    void Join()
    {
        // Read before StartEvent, so the page is told how things stood before this join and can
        // play its first-visit tutorial.
        var isFirstTime = Manager.UserData.isFirstParticipant;
        Manager.OnBannerTapped();
        Manager.LogJoin(param.isForceEntry);
        Manager.StartEvent();
        Scene.CloseImmediate();
        // PageParam is asked after StartEvent, so it describes the session just begun. Middle
        // makes the page open at rest, with no hop and no tent.
        Scene.ShowPopup(nameof(CarnivalMidwayMainPopup), Manager.PageParam(CarnivalMidwayClearType.Middle, isFirstTime));
    }
}

/// <summary>After the day's third game.</summary>
public class CarnivalMidwayEndPopup : BasePopupHandler
{
    public override void OnClickEscape() => OnClickClose();

    public override void OnClickOutside() => OnClickClose();

    /// <summary>
    /// Escape, a tap outside and the OK button all end here, and closing by name targets this popup
    /// rather than whichever is on top.
    /// </summary>
    public override void OnClickClose() => Scene.CloseByNamePopup(nameof(CarnivalMidwayEndPopup));

    /// <summary>
    /// The with expression makes a copy with another hero picture, so the shared Look keeps its
    /// own.
    /// </summary>
    [Template(nameof(CarnivalMidwayEndPopup))]
    static GameObject Build() => EventFrame.Start<CarnivalMidwayEndPopup>(CarnivalMidwayLook.Look with { Hero = "icon_bigtop3" },
        "You finished all three stages! The fair opens again soon.", (popup, start) => start.Button.OnClick(popup.OnClickClose),
        button: "OK");
}

/// <summary>The help.</summary>
public class CarnivalMidwayIntroTutorialPopup : SequentialTutorialPopup
{
    public override bool UseBlocker => false;

    /// <summary>
    /// Opened from the info buttons of both the main page and the start popup.
    /// </summary>
    [Template(nameof(CarnivalMidwayIntroTutorialPopup))]
    static GameObject Build() => EventFrame.Help<CarnivalMidwayIntroTutorialPopup>(CarnivalMidwayLook.Look,
    [
        new("fair_stool1", "Win levels in a row to hop from stool to stool!"),
        new("icon_bigtop1", "Reach the tent to earn your darts!"),
        new("fair_balloon1", "Collect the coins hidden inside the balloons!"),
    ]);
}
