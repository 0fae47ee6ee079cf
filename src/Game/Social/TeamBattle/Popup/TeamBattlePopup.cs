/*
 * Enters with a TeamBattleEventDataHandler, creates the themed top and content, draws them from
 * the handler's data and starts a connection monitor. RefreshUIs decides between running standings
 * and result, on entry, after a claim and after the season's end. It sets isResultPopup,
 * receivableRewards and isRewardable, which the buttons, badges and claims read until the next
 * refresh. SetButton redraws the tab-dependent part alone. The asynchronous work shares the token
 * of cts, which is renewed on entry and released on leaving or disabling.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>The standings of a running battle, and the result of an ended one with its two claims.</summary>
public partial class TeamBattlePopup : BasePopupHandler
{
    const string Log = "TeamBattlePopup :: ";
    const float MonitorSeconds = .5f, RewardBubbleSeconds = 2;

    [Bound] internal RectTransform topRoot = null!, contentRoot = null!;
    [Bound] internal GameObject bottomRoot = null!;
    [Bound] internal Image bottomImg = null!;
    [Bound] internal CustomButton mainBtn = null!, quitBtn = null!;
    [Bound] internal TeamBattleHoverBubble teamViewHover = null!;
    [Bound] internal TextBubble rewardTextBubble = null!;
    [Bound] internal TeamBattleRankTutorial rankTutorial = null!;

    internal float rewardBubbleDistance = 90, offlineLoadingSeconds = 2;

    /// <summary>
    /// Null until ApplyTheme creates them on the first entry; Build makes just the empty roots they
    /// go into.
    /// </summary>
    [NotCopied] internal TeamBattlePopupTop top = null!;
    [NotCopied] internal TeamBattlePopupContent content = null!;
    [NotCopied] TeamBattleEventDataHandler? handler;
    [NotCopied] List<RewardInfo> receivableRewards = [];
    [NotCopied] CancellationTokenSource? cts;
    /// <summary>
    /// The service state is read once on entry. If it was unavailable then, IsOnline stays false
    /// and the claim bar stays hidden for the whole visit.
    /// </summary>
    bool isResultPopup, isRewardable, capturedServiceUnavailable;

    /// <summary>
    /// Follows the last refresh, so it turns false when a battle ends under the open popup.
    /// </summary>
    public override bool HandleClickOutside => !isResultPopup;

    TeamBattleLeaderboardHolder Standings => content.leaderboardHolder;
    /// <summary>
    /// Null for a theme without milestones as well as before the content exists, so callers must
    /// allow for it.
    /// </summary>
    TeamBattleMilestoneProgressBar? MilestoneBar => content.Live()?.milestoneProgressBar.Live();
    /// <summary>
    /// Without a source the token is an already cancelled one, so late continuations see a
    /// cancellation instead of a null.
    /// </summary>
    CancellationToken Token => cts?.Token ?? new(canceled: true);
    bool IsOnline => Reachability.IsOnline && !capturedServiceUnavailable;

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (GamepadInput.PointerDown)
            MilestoneBar.Live()?.SpeedUp();
    }

    protected override void OnDisable() => CtsHelper.TryRelease(ref cts);

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Must precede everything below that takes Token, or that work would start cancelled.
        CtsHelper.ReAllocate(ref cts);
        // RefreshUIs and the monitor write into top and content, so these have to exist first.
        ApplyTheme();
        handler = param as TeamBattleEventDataHandler;
        if (Assertion.Fails(handler is not null, Log + "OnWillEnter :: Invalid param"))
            return ZelqResult.Failure;
        // Read before the first draw, because SetButton and the monitor both depend on it.
        capturedServiceUnavailable = TrovaneHelper.IsServiceUnavailable;
        handler.FlushPendingPointOnEnter(Token);
        RefreshUIs(handler.EventData);
        MonitorConnectionAsync(Token).Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        Standings.Abandon();
        // The callbacks are taken off so that neither the list button nor the timer can call into
        // a popup that was left.
        MilestoneBar.Live()?.OnClickListButton = null;
        content.timerHolder.OnTimerFinished = null;
        rewardTextBubble.KillAll();
        BadgeWrapper.SetDot(TeamBattleHelper.TeamRewardBadgePath, false);
        BadgeWrapper.SetDot(TeamBattleHelper.ContributionRewardBadgePath, false);
        CtsHelper.TryRelease(ref cts);
        return base.OnWillLeave();
    }

    public void RefreshUIs(TeamBattleEventData eventData)
    {
        isResultPopup = TeamBattleFsm.IsEnded(TeamBattleHelper.State);
        receivableRewards = eventData.GetMyReceivableRewards();
        // An ended battle with 2 rewards but CanParticipate false is not rewardable: no claim bar,
        // no badge dots, and quitting goes to the completion check.
        isRewardable = isResultPopup && receivableRewards.Count > 0 && eventData.CanParticipate;
        if (isResultPopup)
            TeamBattleLogHelper.SendEndLog();
        else
            TeamBattleHelper.MarkLeaderboardSeen();
        ZelqLogger.Log($"{Log}RefreshUIs : result {isResultPopup}, rewardable {isRewardable}, rewards {receivableRewards.Count}");

        // Has to be set before SetButton, because the top takes this object's active state as the
        // sign that the battle is over.
        top.scoreBoardRoot.SetActive(isResultPopup);
        top.rankedTextGo.SetActive(isRewardable);
        var battle = eventData.CurrentOngoingEventInfo;
        // The callback is set before the time, so the past DateTime.MinValue used without a battle
        // meets a null callback and can't start a refresh.
        content.timerHolder.OnTimerFinished = battle is null ? null : OnSeasonTimerFinished;
        content.timerHolder.SetFinishTime(battle?.endTime ?? DateTime.MinValue);

        Standings.SetData(eventData);
        Standings.Redraw();
        // Moves to the Member tab when contribution rewards alone are left. With both kinds left
        // the tab stays as it is. SetButton reads the tab, so this comes first.
        if (!HasClaimableFrom(RewardFrom.Team) && HasClaimableFrom(RewardFrom.Contribution))
            Standings.SelectTab(TeamBattleTabNodeType.Member);
        SetButton();
        // Can be called on each refresh, since TryPlay returns at once while playing or after it
        // was shown in this theme.
        rankTutorial.TryPlay(Standings, content.titleHolder, Token);
        MilestoneBar.Live()?.PlayCatchUpAsync().Forget();
    }

    void ApplyTheme()
    {
        TeamEventThemeResource.Apply(bottomImg, TeamBattleHelper.CurrentThemeConfig.bottomSpritePath);
        top = TeamBattleHelper.InstantiateThemedChild("top", topRoot, top.Live()?.gameObject)!.Get<TeamBattlePopupTop>()!;
        content =
            TeamBattleHelper.InstantiateThemedChild("Contents", contentRoot, content.Live()?.gameObject)!.Get<TeamBattlePopupContent>()!;
        // The content may be a new instance on each entry, so its handlers are attached here and
        // not in Build. Plain assignment keeps repeated entries from stacking calls.
        MilestoneBar.Live()?.OnClickListButton = ShowMilestoneListPopup;
        Standings.Init();
        Standings.OnClickTeamItem = OnClickTeamListItem;
        Standings.OnClickMemberItem = OnClickMemberListItem;
        Standings.OnClickTabNode = OnClickTabNode;
        Standings.OnClickReward = OnClickRewardArea;
    }

    /// <summary>Draws what depends on the tab.</summary>
    void SetButton()
    {
        // An unavailable service hides the claim bar, while the badge dots below still tell that
        // rewards are due.
        var canClaim = HasClaimableOnCurrentTab() && !capturedServiceUnavailable;
        bottomRoot.SetActive(canClaim);
        // Lifts the lower edge of the standings by the bar's height, so the bar doesn't cover the
        // last rows, and drops it to 0 without the bar.
        Standings.gameObject.rect.OffsetMin = new(0, canClaim ? EventPage.BarHeight : 0);
        top.SetMyTeamRankAndReward(handler!.EventData, CurrentTabRewardFrom() == RewardFrom.Team);
        BadgeWrapper.SetDot(TeamBattleHelper.TeamRewardBadgePath, HasClaimableFrom(RewardFrom.Team));
        BadgeWrapper.SetDot(TeamBattleHelper.ContributionRewardBadgePath, HasClaimableFrom(RewardFrom.Contribution));
    }

    void OnClickTeamListItem(TeamInfo team, Vector3 position, bool inverseY) =>
        teamViewHover.ShowButton(position, inverseY, isProfile: false, team.teamId);

    void OnClickMemberListItem(MemberInfo member, Vector3 position, bool inverseY) =>
        teamViewHover.ShowButton(position, inverseY, isProfile: true, member);

    void OnClickTabNode(TeamBattleTabNodeType tab)
    {
        teamViewHover.Hide();
        // Both bubbles belong to a row of the former tab, so neither may outlive the switch.
        rewardTextBubble.Off().KillAll();
        SetButton();
    }

    void OnClickRewardArea(Vector3 position, bool inverseY)
    {
        teamViewHover.Hide();
        if (CurrentTabRewardFrom() == RewardFrom.Team)
            return;
        rewardTextBubble.transform.Position = position;
        // The world position is set first, then the lift of 90 is added in local units, so it
        // scales with the popup.
        rewardTextBubble.transform.LocalPosition += new Vector3(0, rewardBubbleDistance, 0);
        var message = LocalizationHelper.GetString($"Collect more {TeamBattleHelper.ThemeCurrencyName} than others to win rewards!");
        rewardTextBubble.Show(message!, RewardBubbleSeconds, autoFit: true);
    }

    void OnClickInfoButton() => Scene.ShowPopup(TeamBattleHelper.TutorialPopupName);

    void ShowMilestoneListPopup() => TeamBattleMilestoneListPopup.Show(content.titleHolder.Position);

    void OnSeasonTimerFinished() => RefreshOnSeasonEndAsync().Forget();

    /// <summary>The popup turns into the result where it stands.</summary>
    [SkipExecTimeCheck]
    async Task RefreshOnSeasonEndAsync()
    {
        // A claim under way is left alone, since it fetches and redraws by itself when it
        // succeeds.
        if (connecting || handler is null || TeamBattleApi.Offline)
            return;
        ZelqLogger.Log(Log + "the season's end has passed, the data are fetched again");
        // A failed fetch or a popup left meanwhile keeps the old drawing. Otherwise RefreshUIs
        // reads the state again and can switch to the result.
        if (await handler.UpdateAsync(Token) && !Token.IsCancellationRequested)
            RefreshUIs(handler.EventData);
    }

    /// <summary>
    /// Checks at once, then every half second. When the connection drops, the loading sign shows
    /// for 2 seconds, then the message, and the state is read again: if the connection is back the
    /// overlay goes, otherwise it stays and later passes skip the loading sign. The loop has no
    /// exit of its own and depends on the token given to its waits.
    /// </summary>
    [SkipExecTimeCheck]
    async Task MonitorConnectionAsync(CancellationToken token)
    {
        for (var showingDisconnected = false; ; await Wait.Seconds(MonitorSeconds, token))
        {
            if (!IsOnline && !showingDisconnected)
            {
                SetOfflineOverlay(loading: true);
                await Wait.Seconds(offlineLoadingSeconds, token);
                SetOfflineOverlay(loading: false);
            }
            showingDisconnected = !IsOnline;
            content.offlineRoot.SetActive(showingDisconnected);
        }
    }

    void SetOfflineOverlay(bool loading)
    {
        // The maintenance text needs both the state captured on entry and a message that isn't
        // empty; otherwise the connection text is written.
        if (capturedServiceUnavailable && ServerUnavailableNotice.GetServiceUnavailableMessage() is { Length: > 0 } maintenance)
            RtlTextHelper.SetText(content.offlineDisconnectedText, maintenance);
        else
            content.offlineDisconnectedText.Write("Please check your internet connection.");
        content.offlineRoot.SetActive(true);
        // Exactly one of the two children is on, so the loading sign and the message never
        // overlap.
        content.offlineLoadingRoot.SetActive(loading);
        content.offlineDisconnectedRoot.SetActive(!loading);
    }

    [Template(nameof(TeamBattlePopup))]
    static GameObject Build() => PopupFrame.BuildBare<TeamBattlePopup>((popup, root) =>
    {
        const float inset = 48;
        EventFrame.FadeIn(root);
        popup.topRoot = root.Rect("Top").Fill();
        popup.topRoot.Add<ClipBox>();
        popup.contentRoot = root.Rect("Content").Fill();
        popup.bottomImg = root.Box("bg_inner_innerlist_progressbar", ScreenContentArea.MaximumWidth, EventPage.BarHeight);
        // The claim area is the bar image itself and starts hidden; SetButton shows it when the
        // tab has something to claim.
        popup.bottomRoot = popup.bottomImg.Pivot(.5f, 0).At(0, 0, ChildAlign.LowerCentre).Named("Claim area").Off().gameObject;
        popup.mainBtn = popup.bottomImg.PlayButton("Claim").OnClick(popup.OnClickMainButton);
        root.RoundButton("info").At(inset, -inset, ChildAlign.UpperLeft).Named("Info").OnClick(popup.OnClickInfoButton);
        popup.quitBtn = root.RoundButton("close", Tone.Red).At(-inset, -inset, ChildAlign.UpperRight).Named("Close")
            .OnClick(popup.OnClickQuitButton);
        popup.teamViewHover = root.Bubble<TeamBattleHoverBubble>("View Team");
        popup.rewardTextBubble = root.Bubble(340, 100);
        popup.rankTutorial = TeamBattleRankTutorial.Build(root);
    });
}
