/*
 * Shows the standings of a rush round, its podium and, once it is over, the player's result.
 * OnWillEnter accepts the data, draws the season's look through SetUI, and then chooses between
 * ShowRanking and ShowOffline. IsRunning and IsOnPodium are worked out from rushData at each use,
 * so button, texts and settling follow the round as it ends. Clicks on Close and Play go to Leave,
 * which reads isNoConnect as decided on entry. OnWillLeave and OnDidLeave then drop handlers,
 * decoration and pictures.
 */
namespace ZelqPlatform.VantrelRush.Template;

/// <summary>The ranking of a rush round. Closing it after the round's end settles the round.</summary>
public partial class SeasonalRushProgressPopup : BasePopupHandler
{
    const float TutorialDelay = 2;

    /// <summary><see cref="End"/> says that the season is over.</summary>
    public enum ReturnValue { Normal = 0, PressedPlay = 1, End = 2 }

    public sealed record Param(VantrelRushData? rushData);

    [Bound] internal CustomButton btnInfo = null!, btnClose = null!, btnPlay = null!;
    [Bound] internal Label btnPlayText = null!, roundNumText = null!;
    [Bound] internal VantrelTimer timer = null!;

    /// <summary>The result of a round that is over.</summary>
    [Bound] internal Label descText = null!;

    [Bound] internal GameObject roundInfo = null!, podiumAreaObj = null!, rankEffect = null!;
    [Bound] internal SeasonalRushPodiumHandler podiumHandler = null!;

    /// <summary>The list, and what stands in its place without a connection.</summary>
    [Bound] internal GameObject[] bottomObj = null!;

    [Bound] internal Label[] noConnectText = null!;
    [Bound] internal Transform confettiParent = null!;
    [Bound] internal Image mainBg = null!, leaderboardBg = null!, topBg = null!, bottomBg = null!, timerBg = null!;
    [Bound] internal Image[] bgGroups = null!;

    internal Vector2 confettiPos;

    [NotCopied] VantrelRushData rushData = null!;
    [NotCopied] SeasonalRushThemeData themeData = null!;
    [NotCopied] GameObject? topDecoObject;
    int curRoundNum;
    /// <summary>
    /// hasShownTutorial stops the delayed tutorial from opening again after the player has opened
    /// it by hand.
    /// </summary>
    bool isNoConnect, hasShownTutorial;

    public override bool UseBlocker => false;
    public override bool NeedSubCamera => true;

    /// <summary>
    /// Usable once OnWillEnter has stored data, as it refuses data whose myData is null.
    /// </summary>
    VantrelMyData MyData => rushData.myData!;
    bool IsRunning => VantrelRushHelper.IsRankingAliveIn(MyData);
    /// <summary>
    /// A rank alone is not enough: first place with a score of 0 is not on the podium.
    /// </summary>
    bool IsOnPodium => MyData is { score: >= 1, rank: <= SeasonalRushSeasonStatus.RewardRankLimit };

    protected override void OnCreate()
    {
        base.OnCreate();
        btnInfo.OnClick(ShowTutorialPopup);
        btnClose.OnClick(ClosePopup);
        btnPlay.OnClick(OnClickPlayButton);
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        // A null reason closes the popup without raising an assertion here.
        if (!Validator.ValidateSerializeFields(this))
            return Refuse(null);

        base.OnWillEnter(param);
        rankEffect.SetActive(false);
        VantrelRushHelper.isReachTopRank = false;
        // The pattern refuses a parameter of another type, a null rushData and a null myData
        // alike.
        if (param is not Param { rushData: { myData: not null } data })
            return Refuse("SeasonalRushProgressPopup.OnWillEnter::invalid param");

        rushData = data;
        NameButton();
        // The label depends on IsRunning, so it is written again when the countdown ends, turning
        // "Play" into "Continue" or "Close".
        timer.OnTimerFinished = NameButton;
        if (!VantrelRushHelper.IsSeasonalRushEnterPopup)
        {
            // Set before the delay has passed, so another opening does not schedule the tutorial
            // again.
            VantrelRushHelper.IsSeasonalRushEnterPopup = true;
            ShowForceTutorialPopup(Alive).Forget();
        }
        SetUI();
        timer.SetFinishTime(MyData);
        if (!IsRunning)
            timer.EndTime(); // an ended round counts as ending now, which would read 00:00:00 for a second

        // Either document is enough to show a ranking; with both missing the popup counts as
        // offline, even if the device is online. Leave then closes without settling.
        isNoConnect = TrovaneHelper.IsServiceUnavailable || data is { leaderboardData: null, rankingDocument: null }
            || !Reachability.IsOnline;
        if (isNoConnect)
            ShowOffline();
        else
            ShowRanking();

        if (VantrelRushHelper.NeedToShowSeasonOpenBadge(data.rankingDocument))
        {
            VantrelRushHelper.SetSeasonOpenBadgeAsViewed(data.rankingDocument);
            BadgeWrapper.TryRemoveAndUpdate(VantrelRushHelper.OpenBadgePath);
        }
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        btnInfo.Clicked.Clear();
        btnClose.Clicked.Clear();
        base.OnWillLeave();
        // SetPolishedUI creates this decoration anew at each entry, so it must not outlive the
        // visit.
        Destroy(topDecoObject);
        isClicked = false;
        return ZelqResult.Success;
    }

    /// <summary>Lets go of the theme's pictures, and leaves without a sound.</summary>
    public override ZelqResult OnDidLeave()
    {
        foreach (var image in (Image[])[leaderboardBg, mainBg, topBg, bottomBg, timerBg, .. bgGroups])
            image.Sprite = null;
        return ZelqResult.Success;
    }

    /// <summary>
    /// Ranks of 0 or less give an empty text, 2 gives the text for event_2nd, and 4 fills the
    /// numbered pattern.
    /// </summary>
    public static string? GetRankString(int myRank) => myRank switch
    {
        <= 0 => "",
        <= 3 => LocalizationHelper.GetString(Contests.ByRank(myRank, "event_1st", "event_2nd", "event_3rd")),
        _ => LocalizedStringFormatter.Format("event_{0}th", myRank),
    };

    /// <summary>
    /// The flag is tested after the wait of two seconds, because the player may open the tutorial
    /// meanwhile. The token ends the wait early.
    /// </summary>
    Task<ZelqResult> ShowForceTutorialPopup(CancellationToken token) => Quietly.Run(async () =>
    {
        await Wait.Seconds(TutorialDelay, token);
        if (!hasShownTutorial)
            ShowTutorialPopup();
    });

    void ShowTutorialPopup()
    {
        hasShownTutorial = true;
        Scene.ShowPopup(nameof(SeasonalRushTutorialPopup));
    }

    /// <summary>
    /// An ended round with rank 1 and a score of 5 reads "Continue", with a score of 0 "Close".
    /// This changes the label alone; the click goes to Leave in either case.
    /// </summary>
    void NameButton() => btnPlayText.Write(IsRunning ? "Play" : IsOnPodium ? "Continue" : "Close");

    void ShowRanking()
    {
        // Applause and confetti belong to a finished round with a podium place, not to a lead in a
        // running one.
        if (!IsRunning && IsOnPodium)
        {
            rankEffect.SetActive(true);
            SoundWrapper.Play("applause");
        }
        podiumHandler.SetData(rushData);
    }

    void ShowOffline()
    {
        podiumAreaObj.SetActive(false);
        bottomObj[0].SetActive(false);
        descText.transform.Parent.SetShown(false);
        bottomObj[1].SetActive(true);
        ApplyNoConnectText();
    }

    void ApplyNoConnectText() => Array.ForEach(noConnectText, Contests.ExplainOffline);

    ZelqResult SetUI()
    {
        // Without a valid theme an empty one stands in, so themeData is not null for the methods
        // below.
        themeData = SeasonalRushThemeHandler.ValidTheme ?? new();
        var drawn = themeData.isPolishedSeason ? SetPolishedUI() : SetLegacyUI();
        // If the main picture is missing, the popup is already closing, and the confetti and texts
        // are left out.
        if (drawn.HasError())
            return drawn;

        Templates.Get(themeData.mainPopupConfetti)?.Create(confettiParent).rect.AnchoredPosition = confettiPos;
        roundInfo.SetActive(true);
        // The result line and a running round exclude each other; the text is chosen by the podium
        // place.
        descText.transform.Parent.SetShown(!IsRunning);
        if (!IsRunning)
            descText.Write(IsOnPodium ? themeData.mainPopupFinishRewardTitle : themeData.mainPopupFinishNoRewardTitle);
        // Kept in a field because ShowRewards puts the same number on the reward popup's title.
        curRoundNum = VantrelRushHelper.CurrentSeasonalRushRoundCount;
        roundNumText.Write(themeData.roundInfo, curRoundNum);
        return ZelqResult.Success;
    }

    ZelqResult SetPolishedUI()
    {
        // Tested before anything is changed, so a refusal leaves the layers as they were.
        if (SpriteCacheHelper.Get(themeData.polishedTopBg) is not { } top)
            return Refuse("SetUi Top Bg is not null");

        // This look fills the main background with a colour instead of a picture.
        mainBg.Tinted(themeData.polishedBGColor).Sprite = null;
        leaderboardBg.Enabled = false;
        topBg.Sprite = top;
        topBg.SetShown(true);
        bgGroups[0].transform.Parent.SetShown(true);
        foreach (var image in bgGroups)
            image.Sprite = SpriteCacheHelper.Get(themeData.polishedTopBgGroup);
        bottomBg.Enabled = true;
        bottomBg.Sprite = SpriteCacheHelper.Get(themeData.polishedTopBgBottom);
        timerBg.Sprite = SpriteCacheHelper.Get(themeData.polishedTimerBg);
        topDecoObject = Templates.Get(themeData.topBgObjectTemplate)?.Create(topBg.transform);
        return ZelqResult.Success;
    }

    ZelqResult SetLegacyUI()
    {
        if (SpriteCacheHelper.Get(themeData.seasonBgFull) is not { } scene)
            return Refuse("SeasonalRushProgressPopup.SetUI::mainBg is null");

        mainBg.Sprite = scene;
        leaderboardBg.Sprite = SpriteCacheHelper.Get(themeData.mainPopupLeaderboardBG);
        // Without a picture for the sheet, its image is switched off.
        leaderboardBg.Enabled = leaderboardBg.Sprite is not null;
        topBg.SetShown(false);
        bgGroups[0].transform.Parent.SetShown(false);
        bottomBg.Enabled = false;
        return ZelqResult.Success;
    }

    /// <summary>
    /// The assertion fails exactly when there is a reason, so the message is not null when it is
    /// needed. Returning Failure lets callers close and return in one step.
    /// </summary>
    static ZelqResult Refuse(string? reason)
    {
        DebugWrapper.CheckAssert(reason is null, () => reason!);
        CloseWith(ReturnValue.Normal);
        return ZelqResult.Failure;
    }

    static ZelqResult CloseWith(ReturnValue answer) => Scene.CloseByNamePopup(nameof(SeasonalRushProgressPopup), answer);
}
