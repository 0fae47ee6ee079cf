/*
 * Asks the player into a season or tells that it has ended, and closes with an answer. OnWillEnter
 * takes a Param and sets curState, which decides what is shown and what a click does. At the end
 * of a season both closing buttons answer null; otherwise the click runs JoinProcess, which closes
 * with Join or Fail once the join was tried. The opener must therefore be ready for null as well
 * as for the two values.
 */
namespace ZelqPlatform.VantrelRush.Template.League;

/// <summary>Leads into a season of the league, or says that it is over.</summary>
public class LeagueJoinPopup : BasePopupHandler
{
    public enum State { Join = 0, End = 1 }

    public enum ReturnValue { Fail = 0, Join = 1 }

    /// <param name="endTime"><see cref="DateTimeWrapper.MinValue"/> for no countdown.</param>
    public sealed record Param(DateTime endTime, State state)
    {
        public static readonly Param AtEnd = new(DateTimeWrapper.MinValue, State.End);
    }

    [Bound] internal CustomButton bottomButton = null!, quitButton = null!, infoButton = null!;
    [Bound] internal VantrelTimer timerHolder = null!;
    [Bound] internal Label bottomButtonText = null!;
    [Bound] internal GameObject joinDescriptionRoot = null!, endDescriptionRoot = null!;

    State curState;
    /// <summary>
    /// Set while a join is under way, so that a second click starts no other.
    /// </summary>
    bool isClicked;

    /// <summary>
    /// With this and the escape key both declined, the player leaves only through the popup's
    /// buttons.
    /// </summary>
    public override bool HandleClickOutside => false;
    public override bool HandleEscapeKey => false;

    protected override void OnCreate()
    {
        base.OnCreate();
        bottomButton.OnClick(OnClickBottomButton);
        quitButton.OnClick(OnClickBottomButton);
        infoButton.OnClick(OnClickInfo);
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Any parameter but a Param, null included, closes the popup at once with Fail.
        if (DebugWrapper.CheckAssert(param is Param, static () => "LeagueJoinPopup.OnWillEnter::invalid parameter"))
        {
            CloseWith(ReturnValue.Fail);
            return ZelqResult.Failure;
        }

        (var endTime, curState) = (Param)param;
        var isEnd = curState == State.End;
        joinDescriptionRoot.SetActive(!isEnd);
        endDescriptionRoot.SetActive(isEnd);
        bottomButtonText.Write(isEnd ? "Continue" : "Enter");
        infoButton.SetShown(!isEnd);
        quitButton.SetShown(isEnd);
        // With MinValue the timer is hidden, yet it is still given the value below.
        timerHolder.SetShown(endTime != DateTimeWrapper.MinValue);
        return timerHolder.SetFinishTime(endTime);
    }

    void OnClickInfo() => Scene.ShowPopup(LeagueLook.RulesPopup);

    void OnClickBottomButton()
    {
        if (curState == State.End)
            CloseWith(null);
        else if (!isClicked)
            JoinProcess().Forget();
    }

    [SkipExecTimeCheck]
    async Task JoinProcess()
    {
        isClicked = true;
        await JoinProcessInternal();
        // Lets the button work again when the name step was refused and the popup stayed open.
        isClicked = false;
    }

    [SkipExecTimeCheck]
    static async Task<ZelqResult> JoinProcessInternal()
    {
        if (!await Contests.EnsureNameAsync())
            return ZelqResult.Success;

        // The lock lasts to the end of the method, so it also covers the call that closes the
        // popup.
        using var locked = new ScreenMultiLock();
        var isJoined = (await VantrelLeagueHelper.JoinAsync()).IsJoined();
        // Scores are uploaded only after a confirmed join; a failed one shows a notice and still
        // closes the popup, with Fail.
        if (isJoined)
            VantrelLeagueHelper.UploadScores();
        else
            ServerUnavailableNotice.ShowRequestFailed();
        return CloseWith(isJoined ? ReturnValue.Join : ReturnValue.Fail);
    }

    static ZelqResult CloseWith(ReturnValue? answer) => Scene.CloseByNamePopup(nameof(LeagueJoinPopup), answer);

    [Template(nameof(LeagueJoinPopup))]
    static GameObject Build() => EventFrame.Start<LeagueJoinPopup>(
        LeagueLook.Look, "You have cleared every level!\nEnter the League and compete with the best players.", (popup, start) =>
        {
            popup.bottomButton = start.Button;
            // The label is kept because OnWillEnter rewrites it: Enter for a season, Continue at
            // its end.
            popup.bottomButtonText = start.Button.GetInChildren<Label>(includeInactive: true)!;
            popup.quitButton = start.TakeClose();
            popup.infoButton = start.Info();
            popup.timerHolder = start.Timer().AsContestTimer();
            popup.joinDescriptionRoot = start.Message.gameObject;
            popup.endDescriptionRoot = start.Panel
                .Label("This League season is over.\nSee you in the next one!", TextLook.Body with { Size = 29 }, 540, lines: 3)
                .FromTop(0, 527).Off().gameObject;
        }, button: "Enter");
}
