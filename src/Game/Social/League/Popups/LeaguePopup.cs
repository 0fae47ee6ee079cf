/*
 * Shows the league table with either the running season or its final result, and turns each way of
 * leaving into a ReturnValue. OnWillEnter checks the data, draws the track in its older state and
 * picks a view through DrawSeason; OnDidEnter then starts the gauge animation. Both views share
 * the title area, and Arrange switches between them. The buttons, the escape key and the gauge's
 * own popup lead to CloseProcess, which decides whether the season must be settled first. Nearly
 * everything reads leagueData, so OnWillEnter has to set it before any drawing.
 */
namespace ZelqPlatform.VantrelRush.Template.League;

/// <summary>
/// The player's league group and his track of rewards. After the season it
/// shows his rank, and closing it settles the season.
/// </summary>
public partial class LeaguePopup : BasePopupHandler
{
    /// <summary>
    /// Normal is a plain close, PressedPlay asks to go on to a stage, and End is answered once a
    /// season has been settled.
    /// </summary>
    public enum ReturnValue { Normal = 0, PressedPlay = 1, End = 2 }

    /// <summary>
    /// Vertical offsets for Arrange: the foot of the title area in each view, and the top of the
    /// table in the end view.
    /// </summary>
    const float ProgressTitleFoot = -19.5f, EndTitleFoot = -110, EndTableTop = -86;

    [Bound] internal VantrelRushRoot root = null!;

    /// <summary>The end view needs more room than the gauge: the title's area grows, and the table gives way.</summary>
    [Bound] internal RectTransform titleRectTr = null!, leaderBoardTr = null!;

    [Bound] internal CustomButton quitButton = null!, bottomButton = null!, infoButton = null!, inProgressButton = null!;
    [Bound] internal Label bottomButtonText = null!, inProgressDescription = null!, myRankText = null!;
    [Bound] internal VantrelTimer timerHolder = null!;
    [Bound] internal GameObject inProgressUIRoot = null!, endUIRoot = null!, noRewardText = null!;
    [Bound] internal MaxAnchorGauge collectionGauge = null!;
    [Bound] internal RewardDrawer personalRewardDrawer = null!;
    [Bound] internal LeagueRewardHolder myRewardHolder = null!;

    /// <summary>
    /// Null until OnWillEnter accepts its parameter. From then on myData is not null, but
    /// leaderboardData may be.
    /// </summary>
    [NotCopied] VantrelLeagueData leagueData = null!;

    public override bool NeedSubCamera => true;

    /// <summary>
    /// False without leaderboard data, so a popup that has none shows the running season and closes
    /// without settling.
    /// </summary>
    bool IsOver => leagueData.leaderboardData is { isOver: true };

    protected override void OnCreate()
    {
        base.OnCreate();
        quitButton.OnClick(OnClickClose);
        bottomButton.OnClick(OnClickPlay);
        infoButton.OnClick(OnClickInfo);
        inProgressButton.OnClick(OnClickGauge);
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Consumed before the parameter is checked, so a refused opening uses up the request as
        // well.
        isMergingCollectionRewards = MergeCollectionRewardsRequested;
        MergeCollectionRewardsRequested = false;
        // CheckAssert answers true when the condition does not hold, so this block is the failure
        // path.
        if (DebugWrapper.CheckAssert(
            param is VantrelLeagueData { myData: not null }, static () => "LeaguePopup.OnWillEnter::invalid param"))
        {
            CloseWith(ReturnValue.Normal);
            return ZelqResult.Failure;
        }

        leagueData = (VantrelLeagueData)param!;
        inProgressDescription.SetShown(false);
        root.Init();
        timerHolder.SetFinishTime(leagueData.myData!);
        // Must run before OnDidEnter, whose animation continues from the state drawn here.
        InitializeCollectionProgress();
        Track.NeedToShowPopup = false;
        // Any one of the three reasons leads to an empty table. Data that says the season is over
        // still gives the end view, but without rank or reward.
        if (leagueData.leaderboardData is null || TrovaneHelper.IsServiceUnavailable || !Reachability.IsOnline)
            return DrawNoConnection();

        DrawSeason(isConfirmable: true);
        root.Refresh(leagueData.rankingDocument, leagueData.leaderboardData);
        root.CheckAndActiveMyItem();
        TryShowCollectionTutorialAsync().Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        if (Track.NeedToShowAnimation)
            UpdateCollectionProgressAsync().Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        base.OnWillLeave();
        return root.Abandon();
    }

    public override void OnClickClose() => CloseProcess(pressedPlay: false);

    public override void OnClickOutside() => OnClickEscape();

    public override void OnClickEscape()
    {
        if (CanEscape())
            CloseProcess(pressedPlay: false);
    }

    void OnClickPlay() => CloseProcess(pressedPlay: true);

    void OnClickInfo() => Scene.ShowPopup(LeagueLook.RulesPopup);

    void OnClickGauge() => OnClickGaugeAsync().Forget();

    [SkipExecTimeCheck]
    async Task OnClickGaugeAsync()
    {
        // Only an answer of true counts as play. The popup may have been destroyed while the other
        // one was open.
        if (await Scene.ShowAsync(nameof(LeagueCollectionPopup), leagueData) is true && this != null)
            CloseProcess(pressedPlay: true);
    }

    ZelqResult DrawNoConnection()
    {
        DrawSeason(isConfirmable: false);
        return root.Refresh(null, null);
    }

    void DrawSeason(bool isConfirmable)
    {
        if (IsOver)
            DrawEndUI(isConfirmable);
        else
            DrawProgressUI();
    }

    ZelqResult DrawProgressUI()
    {
        Arrange(isEnd: false);
        bottomButtonText.Write("Play");
        // Covers a season that ends while the popup is open; the check below covers one that had
        // ended before it opened.
        timerHolder.OnTimerFinished = ShowOver;
        if (!VantrelLeagueHelper.IsRankingAliveIn(leagueData.myData))
            ShowOver();
        return ZelqResult.Success;
    }

    /// <summary>
    /// The button then runs OnClickClose, so it no longer answers PressedPlay.
    /// </summary>
    void ShowOver() => bottomButton.OnlyCloses(OnClickClose);

    /// <param name="isConfirmable">Without a connection neither rank nor reward is certain.</param>
    ZelqResult DrawEndUI(bool isConfirmable)
    {
        Arrange(isEnd: true);
        var rank = leagueData.myData!.rank;
        // Must come before the texts below, which read IsActive to learn whether a reward is
        // shown. At rank 7 with a reward they become #7 and Claim, without one #7 and Close, and
        // without a connection a dash and Continue.
        myRewardHolder.SetRewards(isConfirmable ? VantrelCommon.GetRewardInfos(leagueData.rankingDocument?.rewardInfo, rank) : [], rank);
        myRankText.Text = isConfirmable ? $"#{rank}" : "-";
        // Needs certainty too: an empty holder without a connection does not mean that nothing was
        // won.
        noRewardText.SetActive(isConfirmable && !myRewardHolder.IsActive);
        bottomButtonText.Write(!isConfirmable ? "Continue" : myRewardHolder.IsActive ? "Claim" : "Close");
        return ZelqResult.Success;
    }

    void Arrange(bool isEnd)
    {
        // The foot moves from -19.5 to -110, which gives the title 90.5 more units, and the
        // table's top goes down by 86 to make room. Both views set both values, so the order in
        // which they are drawn does not matter.
        titleRectTr.OffsetMin = titleRectTr.OffsetMin with { Y = isEnd ? EndTitleFoot : ProgressTitleFoot };
        leaderBoardTr.OffsetMax = leaderBoardTr.OffsetMax with { Y = isEnd ? EndTableTop : 0 };
        inProgressUIRoot.SetActive(!isEnd);
        endUIRoot.SetActive(isEnd);
    }

    /// <summary>
    /// Closes by name and needs no instance, so the static CloseSettled can use it too.
    /// </summary>
    static ZelqResult CloseWith(ReturnValue answer) => Scene.CloseByNamePopup(nameof(LeaguePopup), answer);

    /// <summary>
    /// Builds the popup's objects and fills the bound fields. The root goes inside leaderBoardTr,
    /// so that area has to exist first.
    /// </summary>
    [Template(nameof(LeaguePopup))]
    static GameObject Build() => EventFrame.Page<LeaguePopup>(LeagueLook.Look, (popup, page) =>
    {
        const float headHeight = 108;
        page.Hero(size: 330);
        popup.timerHolder = page.Timer().AsContestTimer();
        popup.infoButton = page.Info();
        popup.quitButton = page.TakeClose();
        popup.bottomButton = page.PlayBar();
        popup.bottomButtonText = popup.bottomButton.GetInChildren<Label>(includeInactive: true)!;

        var sheet = page.Sheet(top: 484);
        // The inner area fills a head of fixed size. Arrange moves only the inner one, so its
        // offsets are measured from a frame that stays put.
        popup.titleRectTr = sheet.Rect("Head", EventPage.Width, 80).FromTop(0, 52).Rect("Title area").Fill();
        popup.leaderBoardTr = sheet.Rect("Room").Fill(top: headHeight).Rect("Table area").Fill();
        popup.root = VantrelRushRoot.Build<LeagueTableView>(popup.leaderBoardTr);

        // An invisible image and the button sit on the same object, so the whole track area opens
        // the collection popup.
        var progress = popup.titleRectTr.Rect("Track").Fill().Add<Image>().Tinted(Tint.Clear);
        popup.inProgressUIRoot = progress.gameObject;
        popup.inProgressButton = progress.AsButton();
        (popup.collectionGauge, popup.personalRewardDrawer) = progress.TrackGauge();
        popup.inProgressDescription = progress.Label("Clear stages to earn medals!", TextLook.Body, 620);

        // Lies in the same area as the track and starts switched off; Arrange turns on one of the
        // two.
        var end = popup.titleRectTr.Box("card_honey", 0, 0).Fill(28, 16, 28, 10).Named("Result").Off();
        popup.endUIRoot = end.gameObject;
        end.Words("Your rank", 28, KeyColour.Honey, 280).At(-160, 48);
        popup.myRankText = end.Words("", 72, KeyColour.Honey, 280).At(-160, -14);
        end.Words("Your reward", 28, KeyColour.Honey, 280).At(160, 48);
        popup.myRewardHolder = LeagueRewardHolder.Build(end, 96).At(160, -20);
        popup.noRewardText = end.Label("No reward this time", TextLook.Body, 270, lines: 2).At(160, -14).gameObject;
    });
}
