/*
 * Shows the team chest event and lets the player claim from it. OnWillEnter prepares tooltips,
 * timer and title subscription, then UpdateBandChestProgress picks by the manager's state whether
 * RefreshUIs draws a running or a finished event, or whether the loading or failure view stays.
 * RefreshUIs sets list, buttons, chests, gauge and curtain in that order, and the isOpenReward
 * flag it leaves behind decides what the quit handler does. Progress and the gauge's starting
 * point live in BandChestManager, not here.
 */
using ZelqModule.TimeUtility;
using static ZelqPlatform.BandChest.BandChestManager;

namespace ZelqPlatform.BandChest;

/// <summary>The team's three chests, its lanterns and who brought them. It closes with true when the player wants to play.</summary>
public partial class BandChestPopup : BasePopupHandler, ITeamMemberClickListener
{
    const float GaugeSeconds = .5f;

    static readonly Tint FullColour = Tint.Bytes(255, 235, 4);

    /// <summary>
    /// ForceOpenWithFinish makes a result popup, which ignores clicks outside, escape and close,
    /// while ForceOpenWithStart is handed to the join log. A null param counts as both false.
    /// </summary>
    public sealed record Param(bool ForceOpenWithStart = false, bool ForceOpenWithFinish = false);

    [Bound] internal GameObject popupRoot = null!, listRoot = null!, loadingLabel = null!, loadFailUI = null!, rewardCurtain = null!;
    [Bound] internal Label teamNameLabel = null!, rewardCurtainText = null!;
    [Bound] internal Label[] goalTexts = null!;
    [Bound] internal Image badgeImage = null!;
    [Bound] internal GaugeWithText gauge = null!;
    [Bound] internal BandChestRewardInPopup[] rewardsInPopup = null!;
    [Bound] internal CustomButton claimBtn = null!, playBtn = null!, exitBtn = null!;
    [Bound] internal BandChestTimer timer = null!;

    bool isResultPopup, isClaiming, isFinished;

    /// <summary>The event is over, and rewards wait.</summary>
    bool isOpenReward;

    public override bool HandleClickOutside => !isResultPopup;

    static BandChestManager Manager => BandChestManager.Instance;
    static BandChestProgress Progress => Manager.Progress;

    public override bool CanEscape() => base.CanEscape() && !isClaiming && !isResultPopup;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        Manager.FlushSavedPointOnEnter();
        TooltipInit();
        Manager.SetSeasonOpenBadgeAsViewed();
        if (Manager.State.HasNotTakenReward)
            LogDebug("BancChestPopup_OnWillEnter_HasNotTakenReward", Progress.EventId, Progress.TeamId);
        isResultPopup = param is Param { ForceOpenWithFinish: true };
        // A result popup with something to claim hides the exit, which leads the player to the
        // claim. With nothing to claim it stays, since escape and clicks outside do nothing there.
        exitBtn.SetShown(!isResultPopup || !Progress.HasClaimableReward());
        timer.OnTimerFinished = ShowOver;
        UpdateBandChestProgress();
        // Removing first keeps the handler subscribed once even if the popup is entered again
        // without leaving. Removing an absent handler does nothing.
        TeamBattleTitleHelper.OnTitlesUpdated -= OnTeamBattleTitlesUpdated;
        TeamBattleTitleHelper.OnTitlesUpdated += OnTeamBattleTitlesUpdated;
        LoadTitles();
        Manager.SendJoinLog(param is Param { ForceOpenWithStart: true });
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        TeamBattleTitleHelper.OnTitlesUpdated -= OnTeamBattleTitlesUpdated;
        tableView.ClearAllCells();
        return base.OnWillLeave();
    }

    protected override void OnDestroy()
    {
        // Covers a popup destroyed without OnWillLeave: the event is static and would otherwise
        // keep this object reachable and call it.
        TeamBattleTitleHelper.OnTitlesUpdated -= OnTeamBattleTitlesUpdated;
        base.OnDestroy();
    }

    public override void OnClickOutside() => OnClickQuitButton();

    public override void OnClickEscape()
    {
        if (!isResultPopup)
            OnClickQuitButton();
    }

    public override void OnClickClose()
    {
        if (!isClaiming && !isResultPopup)
            base.OnClickClose();
    }

    /// <summary>Draws everything anew from what the manager holds.</summary>
    public ZelqResult UpdateBandChestProgress()
    {
        SetUIsAsLoadingState();
        switch (Manager.managerState)
        {
            case BandChestManagerState.Stable:
                RefreshUIs(Progress, isReward: false);
                break;
            // With no earlier event known, or one equal to the current, nothing is drawn and the
            // loading view stays. This case must stand before the next one, which also matches
            // NoEvent and would draw a finished event.
            case BandChestManagerState.NoEvent when Manager.PreEventID is null || Manager.PreEventID == Manager.State.EventId:
                break;
            case BandChestManagerState.NoEvent or BandChestManagerState.EndEvent or BandChestManagerState.EventFinish:
                RefreshUIs(Progress, isReward: true);
                break;
            default:
                Contests.IsInMaintenance();
                SetLoaded(false);
                break;
        }
        return ZelqResult.Success;
    }

    void SetUIsAsLoadingState()
    {
        listRoot.SetActive(false);
        loadFailUI.SetActive(false);
        loadingLabel.SetActive(true);
        teamNameLabel.Text = "";
    }

    void SetLoaded(bool hasData)
    {
        loadingLabel.SetActive(false);
        loadFailUI.SetActive(!hasData);
        popupRoot.SetActive(hasData);
    }

    ZelqResult RefreshUIs(BandChestProgress progress, bool isReward)
    {
        isFinished = isReward;
        SetLoaded(progress.HasData);
        if (!progress.HasData)
        {
            Validator.Validate(Contests.IsInMaintenance(), "BandChestPopup :: RefreshUIs :: progress is null.");
            return ZelqResult.Failure;
        }
        teamNameLabel.Text = progress.TeamName ?? "";
        badgeImage.ShowBadge(progress.BadgeIndex);

        // The list comes first, because the rank that it notes decides what can be claimed.
        var isMeMissing = progress is { CanAccessPublicReward: true, Me: null };
        // A player who may take rewards but is absent from the members gets no list. Chests and
        // gauge are still drawn, and the method returns before CurtainTextOf, which reads Me
        // without a null check.
        if (!isMeMissing)
            ListUpdate(progress);
        var isRunning = Manager.State.ChestEndTime.ToDateTime() > ServerTime.Instance.GetServerTime();
        SetUIAfterCheckReward(progress.HasClaimablePublicReward(), progress.HasClaimablePrivateReward());
        if (!isRunning)
            ShowOver();
        SetBandGoalTextAndUI(progress);
        // An async method runs up to its first await before returning, so LastPopupPoint is read
        // before the assignment further down replaces it. With that assignment moved up, the gauge
        // would have no distance to run.
        StartFillGaugeAsync(isRunning).Forget();
        if (isMeMissing)
        {
            ToastPopup.Instance.Live()?.ShowError();
            return ZelqResult.Success;
        }

        var curtain = CurtainTextOf(progress, isRunning);
        rewardCurtain.SetActive(curtain is not null);
        if (curtain is not null)
            rewardCurtainText.Write(curtain);
        // After the end, a member without points loses both buttons even if rewards wait. Clearing
        // isOpenReward too makes the quit handler close the popup instead of going to the claim.
        if (!isRunning && progress is { CanAccessPublicReward: true, Me.ContributedPointCount: 0 })
        {
            isOpenReward = false;
            claimBtn.SetShown(false);
            playBtn.SetShown(false);
        }
        Manager.LastPopupPoint = progress.TotalPoints;
        return ZelqResult.Success;
    }

    void ShowOver() => playBtn.OnlyCloses(OnClickQuitButton);

    void SetUIAfterCheckReward(bool hasPublicReward, bool hasPrivateReward)
    {
        isOpenReward = isFinished && (hasPublicReward || hasPrivateReward);
        claimBtn.SetShown(isOpenReward);
        playBtn.SetShown(!isOpenReward);
        timer.SetFinishTime(isOpenReward ? DateTime.MinValue : Manager.State.ChestEndTime.ToDateTime());
    }

    /// <summary>
    /// The first test must come first: Me may be null when access is denied. A member with no
    /// points sees no curtain while the event runs, until all the goals are reached.
    /// </summary>
    static string? CurtainTextOf(BandChestProgress progress, bool isRunning) =>
        !progress.CanAccessPublicReward ? "You already claimed a reward."
        : progress.Me!.ContributedPointCount > 0 ? null
        : !isRunning ? "Finished without contributions."
        : progress.DidAchieveAllTheGoals() ? "Completed without contributions."
        : null;

    ZelqResult SetBandGoalTextAndUI(BandChestProgress progress)
    {
        if (!Validator.Validate(
            progress.PublicRewards is not null, "BandChestPopup.SetBandGoalTextAndUI :: progress.PublicRewards is null"))
            return ZelqResult.Failure;
        // Goals, labels and chests are matched by position, so PublicRewards may not be longer
        // than either array. Each pass has its own i, so a chest's callback claims its own goal.
        foreach (var (i, goal) in progress.PublicRewards.Index())
        {
            goalTexts[i].SetNumber(goal.GoalCount);
            var canClaim = goal.CanClaim && progress.HasClaimablePublicReward();
            rewardsInPopup[i].SetView(goal.DidClaim, canClaim, () => Claiming(() => ClaimOne(i)).Forget());
        }
        return ZelqResult.Success;
    }

    ZelqResult TooltipInit()
    {
        if (!Validator.Validate(Progress.PublicRewards is not null, "BandChestPopup.TooltipInit :: publicRewards is null"))
            return ZelqResult.Failure;
        // Here the chests set the length, so PublicRewards needs at least one entry for each of
        // them. A chest already claimed gets no tooltip.
        foreach (var (i, view) in rewardsInPopup.Index())
        {
            view.enabledTooltip = !Progress.PublicRewards[i].DidClaim;
            view.InitializeTooltip(Manager.GetRewardInfo(i));
        }
        return ZelqResult.Success;
    }

    /// <summary>From the points that the popup showed last.</summary>
    async Task<ZelqResult> StartFillGaugeAsync(bool isOngoing)
    {
        var lastGoal = Progress.LargestGoalCount();
        if (!Validator.Validate(lastGoal > 0, "lastGoal이 0보다 커야 합니다."))
            return ZelqResult.Failure;
        // Points past the last goal are cut off: 130 points with a last goal of 100 show as 100.
        // LastPopupPoint is noted uncut, so if it is 130 at the next opening, 100 < 130 sets the
        // gauge at once instead of running it backwards.
        var shown = Math.Min(Progress.TotalPoints, lastGoal);
        if (isOngoing && shown == lastGoal)
            gauge.SetColor(FullColour);
        var fill = gauge.UpdateGauge(Manager.LastPopupPoint, shown, lastGoal, instant: shown < Manager.LastPopupPoint, GaugeSeconds);
        return fill is { } running ? await running.WaitForCompletionAsync() : ZelqResult.Success;
    }

    static void LoadTitles() => TeamBattleTitleHelper.EnsureLoadedAsync(TeamDBController.Instance.MyData.TeamId).Forget();

    void OnTeamBattleTitlesUpdated()
    {
        LoadTitles();
        tableView.RefreshAll();
    }

    /// <summary>
    /// Clicks outside, escape and the play button of a finished event all end here. While
    /// isClaiming holds and isOpenReward is clear, a press does nothing.
    /// </summary>
    void OnClickQuitButton()
    {
        if (isOpenReward)
            OnClickOpen();
        else if (!isClaiming)
            Scene.CloseByNamePopup(nameof(BandChestPopup));

        // Should the claims fail, the next press leaves.
        isOpenReward = false;
    }

    void OnClickPlay()
    {
        if (!isClaiming)
            Scene.CloseByNamePopup(nameof(BandChestPopup), true);
    }

    void OnClickBandChestInfo() => Scene.ShowPopup(nameof(BandChestInfoPopup));
}
