/*
 * Shows the invitation to a rush round or the notice that the season is over, and holds the
 * tutorial that the info button opens. A caller passes a Param from ToJoin or AtEnd; OnWillEnter
 * checks it and the season's theme, keeps the state in curState, and then fills texts, timer and
 * buttons. The play button leads through JoinAsync in the Join state and through ClosePopup in the
 * End state. Both finish in CloseWith, which hands a ReturnValue to whoever opened the popup. The
 * Build methods create the templates and fill the bound fields, so these must be set before
 * OnWillEnter validates them.
 */
namespace ZelqPlatform.VantrelRush.Template;

/// <summary>Invites to a round of the rush, or says that its season is over.</summary>
public class SeasonalRushPopup : BasePopupHandler
{
    public enum State { Join = 0, End = 1 }

    public enum ReturnValue { Fail = 0, Join = 1, End = 2 }

    /// <param name="endTime"><see cref="DateTimeWrapper.MinValue"/> for no countdown.</param>
    public sealed record Param(DateTime endTime, State state, string roundNumer)
    {
        /// <summary>
        /// The round's text comes from the ranking's "raceNum" entry; without one it is empty, so
        /// the ribbon still gets a string and not null.
        /// </summary>
        public static Param ToJoin(RankingDocument ranking) =>
            new(ranking.endTime, State.Join, VantrelRushHelper.MetaText(ranking, "raceNum") ?? "");

        /// <summary>
        /// MinValue keeps the countdown hidden, and the round is taken from the helper's own count
        /// because no ranking is passed in.
        /// </summary>
        public static Param AtEnd() => new(DateTimeWrapper.MinValue, State.End, VantrelRushHelper.CurrentSeasonalRushRoundCount.ToString());
    }

    [Bound] internal Image centerBg = null!;

    /// <summary>The headline, and the sentence below it.</summary>
    [Bound] internal Label[] descTexts = null!;

    [Bound] internal VantrelTimer timer = null!;
    [Bound] internal CustomButton btnInfo = null!, btnPlay = null!, btnClose = null!;
    [Bound] internal Label btnText = null!;
    [Bound] internal SeasonalRushRibbon rushRibbon = null!;
    [Bound] internal LockedStart lockedStateRoot = null!;

    State curState;

    public override ZelqResult OnWillEnter(object? param)
    {
        // The type test comes first, so the cast of param further down cannot fail once this has
        // passed.
        var isWhole = param is Param && Validator.ValidateSerializeFields(this);
        // CheckAssert returns true when its condition is false, so a wrong parameter or an unbound
        // field enters this branch. A missing theme enters it too, but without an assertion.
        if (DebugWrapper.CheckAssert(isWhole, static () => "SeasonalRushPopup.OnWillEnter::invalid parameter")
            || SeasonalRushThemeHandler.ValidTheme is not { } theme)
        {
            CloseWith(ReturnValue.Fail);
            return ZelqResult.Failure;
        }

        base.OnWillEnter(param);
        var (endTime, state, round) = (Param)param!;
        curState = state;
        var unlockLevel = VantrelRushHelper.UnlockLevel;
        // The lock concerns invitations: in the End state the first argument is false whatever the
        // player's level. The result is kept because a locked invitation must not be marked as
        // opened below.
        var isLocked = lockedStateRoot.Show(state == State.Join && !LiveOpsExposureHelper.IsAvailableLevel(unlockLevel), unlockLevel);

        SetBg(theme);
        SetUIByState(theme);
        rushRibbon.UpdateRoundNumber(round);
        // The countdown needs both the Join state and a real end time. The finish time is set even
        // if the timer is hidden, and JoinAsync compares against the timer's FinishDateTime later.
        timer.SetShown(state == State.Join && endTime != DateTimeWrapper.MinValue);
        timer.SetFinishTime(endTime);
        SetButtonFunc();
        // A locked invitation is left unmarked, since the player could not have accepted it.
        if (state == State.Join && !isLocked)
            SeasonalRushSeasonStatus.MarkStartOpened();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        base.OnWillLeave();
        // SetButtonFunc attaches the handlers at each entry, so they are taken off again here.
        foreach (var button in (CustomButton[])[btnInfo, btnPlay, btnClose])
            button.Clicked.Clear();
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidLeave()
    {
        base.OnDidLeave();
        centerBg.Sprite = null;
        return ZelqResult.Success;
    }

    void SetBg(SeasonalRushThemeData theme)
    {
        // With an empty name or a picture that cannot be found, centerBg keeps what it has; after
        // an earlier OnDidLeave that is no picture.
        if (theme.seasonBgMini.Length > 0 && SpriteCacheHelper.Get(theme.seasonBgMini) is { } scene)
            centerBg.Sprite = scene;
    }

    void SetUIByState(SeasonalRushThemeData theme)
    {
        // Translated first, because both headlines take the season's title as an argument inside
        // their own text.
        var title = LocalizationHelper.GetString(theme.eventTitle);
        if (curState == State.Join)
        {
            descTexts[0].Write(theme.eventStartDesc1, title);
            descTexts[1].Write(theme.eventStartDesc2, theme.TokenName);
            btnText.Write("Play");
            return;
        }
        descTexts[0].Write(theme.endEventTitle, title);
        descTexts[1].Write(theme.endEventDesc);
        btnText.Write("Close");
    }

    void SetButtonFunc()
    {
        btnPlay.OnClick(OnClickPlay);
        btnClose.OnClick(ClosePopup);
        btnInfo.OnClick(OnClickInfoBtn).SetShown(curState == State.Join);
    }

    void OnClickInfoBtn() => Scene.ShowPopup(nameof(SeasonalRushTutorialPopup));

    /// <summary>
    /// One button serves both states. SetUIByState labels it "Play" or "Close" by the same curState
    /// that is tested here.
    /// </summary>
    void OnClickPlay()
    {
        if (curState == State.End)
            ClosePopup();
        else
            JoinAsync().Forget();
    }

    void ClosePopup()
    {
        // The rush's data is cleared when the end notice of the final round is closed, and before
        // the answer goes out. Closing an invitation leaves the data alone and answers Fail, so
        // the caller sees the same value as for a join that failed.
        if (curState == State.End && VantrelRushHelper.IsFinalRound)
            VantrelRushHelper.ClearData();
        CloseWith(curState == State.End ? ReturnValue.End : ReturnValue.Fail);
    }

    /// <summary>
    /// Without a name, or with the round already over, this returns Success and leaves the popup
    /// open. As &amp;&amp; binds tighter than ||, the end time counts only once a server time has
    /// arrived: with a name and no server time yet, the join request is sent even if the device's
    /// clock is past the end.
    /// </summary>
    [SkipExecTimeCheck]
    async Task<ZelqResult> JoinAsync()
    {
        // The round may end while he types his name. Only a server's time can say so.
        if (!await Contests.EnsureNameAsync() || DateTimeWrapper.HasEverReceivedServerTime && timer.FinishDateTime <= TimeHelper.NowUtc)
            return ZelqResult.Success;

        bool isJoined;
        // The lock spans just the request and is released before the notice or the close below.
        using (new ScreenMultiLock())
            isJoined = (await VantrelRushHelper.Join()).IsJoined();
        // A failed join shows the notice and then closes the popup as well, with Fail.
        if (!isJoined)
            ServerUnavailableNotice.ShowRequestFailed();
        return CloseWith(isJoined ? ReturnValue.Join : ReturnValue.Fail);
    }

    static ZelqResult CloseWith(ReturnValue answer) => Scene.CloseByNamePopup(nameof(SeasonalRushPopup), answer);

    [Template(nameof(SeasonalRushPopup))]
    static GameObject Build() => EventFrame.Start<SeasonalRushPopup>(SeasonalRushLook.Look, "", (popup, start) =>
    {
        popup.centerBg = start.Window.FindDeep("Scene")!.Get<Image>()!;
        start.Hero.AsToken(isLarge: true);
        popup.rushRibbon = SeasonalRushRibbon.AddTo(start.Title, hasRound: true);
        // The order matters: SetUIByState writes the headline to index 0 and the sentence to index
        // 1.
        popup.descTexts = [start.Panel.Label("", TextLook.Heading, 560).FromTop(0, 496), start.Message.Sized(540, 76).FromTop(0, 564)];
        popup.timer = start.Timer().EndsInvitation().AsContestTimer();
        popup.btnInfo = start.Info();
        popup.btnClose = start.TakeClose();
        popup.btnPlay = start.Button;
        popup.btnText = start.Button.GetInChildren<Label>(includeInactive: true)!;
        popup.lockedStateRoot = start.LockedButton();
    }, room: 20);
}

/// <summary>How the rush is played, in the words of its season.</summary>
public class SeasonalRushTutorialPopup : SequentialTutorialPopup
{
    [Bound] internal Label[] descTexts = null!;

    public override bool UseBlocker => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        var isWhole = Validator.ValidateSerializeFields(this);
        // As in the popup above, a failed check or a missing theme closes the tutorial before its
        // base class has entered.
        if (DebugWrapper.CheckAssert(isWhole, static () => "SeasonalRushTutorialPopup.OnWillEnter::invalid parameter")
            || SeasonalRushThemeHandler.ValidTheme is not { } theme)
        {
            Scene.CloseByNamePopup(nameof(SeasonalRushTutorialPopup));
            return ZelqResult.Failure;
        }
        base.OnWillEnter(param);
        SetText(theme);
        return ZelqResult.Success;
    }

    public override void OnClickClose() => Scene.CloseImmediate();

    void SetText(SeasonalRushThemeData theme)
    {
        // The first two texts take the name of the season's token, the third has no argument. The
        // indexes need at least three labels, which Build takes from the steps of its three
        // pictures.
        descTexts[0].Write(theme.tutorialPopupDesc1, theme.TokenName);
        descTexts[1].Write(theme.tutorialPopupDesc2, theme.TokenName);
        descTexts[2].Write(theme.tutorialPopupDesc3);
        foreach (var text in descTexts)
            text.Material = theme.Key.Letters;
    }

    [Template(nameof(SeasonalRushTutorialPopup))]
    static GameObject Build() => EventFrame.Help<SeasonalRushTutorialPopup>(
        SeasonalRushLook.Look, [new("bbl_blue", ""), new(SeasonalRushLook.Look.Hero, ""), new("race_chest_1", "")], (popup, help) =>
        {
            SeasonalRushRibbon.AddTo(help.Title);
            help.Steps[0].Picture!.Icon(SeasonalRushLook.Look.Hero, 96).AsToken(isLarge: true);
            help.Steps[1].Picture!.AsToken(isLarge: true);
            popup.descTexts = [.. help.Steps.Select(step => step.Text)];
        });
}
