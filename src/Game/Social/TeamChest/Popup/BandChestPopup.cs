using ZelqModule.TimeUtility;
using static ZelqPlatform.BandChest.BandChestManager;

namespace ZelqPlatform.BandChest;

/// <summary>The team's three chests, its lanterns and who brought them. It closes with true when the player wants to play.</summary>
public partial class BandChestPopup : BasePopupHandler, ITeamMemberClickListener
{
    const float GaugeSeconds = .5f;

    static readonly Tint FullColour = Tint.Bytes(255, 235, 4);

    public sealed record Param(bool ForceOpenWithStart = false, bool ForceOpenWithFinish = false);

    [Bound] internal GameObject[] popupRoots = null!;
    [Bound] internal GameObject loadFailUI = null!, rewardCurtain = null!;
    [Bound] internal Label teamNameLabel = null!, rewardCurtainText = null!;
    [Bound] internal Label[] goalTexts = null!;
    [Bound] internal Image badgeImage = null!;
    [Bound] internal GaugeWithText gauge = null!;
    [Bound] internal BandChestRewardInPopup[] rewardsInPopup = null!;
    [Bound] internal CustomButton claimBtn = null!, playBtn = null!, exitBtn = null!;
    [Bound] internal BandChestTimer timer = null!;

    bool isResultPopup, isClaiming;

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
        Manager.SetSeasonOpenBadgeAsViewed();
        if (Manager.State.HasNotTakenReward)
            LogDebug("BancChestPopup_OnWillEnter_HasNotTakenReward", Progress.EventId, Progress.TeamId);
        isResultPopup = param is Param { ForceOpenWithFinish: true };
        exitBtn.SetShown(!isResultPopup || !Progress.HasClaimableReward());
        UpdateBandChestProgress();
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
        TeamBattleTitleHelper.OnTitlesUpdated -= OnTeamBattleTitlesUpdated;
        base.OnDestroy();
    }

    public override void OnClickOutside() => OnClickQuitButton();

    public override void OnClickEscape() => OnClickQuitButton();

    public override void OnClickClose() => OnClickQuitButton();

    /// <summary>Draws everything anew from what the manager holds.</summary>
    public ZelqResult UpdateBandChestProgress()
    {
        var state = Manager.managerState;
        var isFinished = state is BandChestManagerState.NoEvent or BandChestManagerState.EndEvent or BandChestManagerState.EventFinish;
        var isLoaded = (isFinished || state == BandChestManagerState.Stable) && Progress.Me is not null;
        loadFailUI.SetActive(!isLoaded);
        Array.ForEach(popupRoots, root => root.SetActive(isLoaded));
        if (isLoaded)
            return RefreshUIs(Progress, isFinished);
        Contests.IsInMaintenance();
        return ZelqResult.Success;
    }

    ZelqResult RefreshUIs(BandChestProgress progress, bool isFinished)
    {
        teamNameLabel.Text = progress.TeamName ?? "";
        badgeImage.ShowBadge(progress.BadgeIndex);
        // First, because the rank that the list notes decides what can be claimed.
        ListUpdate(progress);

        var end = Manager.State.ChestEndTime.ToDateTime();
        var isRunning = end > ServerTime.Instance.GetServerTime();
        isOpenReward = isFinished && progress.HasClaimableReward();
        claimBtn.SetShown(isOpenReward);
        playBtn.SetShown(!isOpenReward && (isRunning || progress.Me!.ContributedPointCount > 0));
        timer.SetFinishTime(isOpenReward ? DateTime.MinValue : end);

        var curtain = CurtainTextOf(progress, isRunning);
        rewardCurtain.SetActive(curtain is not null);
        if (curtain is not null)
            rewardCurtainText.SetWords(curtain);
        StartFillGauge(progress, isRunning);
        return SetBandGoalTextAndUI(progress);
    }

    static string? CurtainTextOf(BandChestProgress progress, bool isRunning) =>
        !progress.CanAccessPublicReward ? "You already claimed a reward."
        : progress.Me!.ContributedPointCount > 0 ? null
        : !isRunning ? "Finished without contributions."
        : progress.DidAchieveAllTheGoals() ? "Completed without contributions."
        : null;

    ZelqResult SetBandGoalTextAndUI(BandChestProgress progress)
    {
        if (!Validator.Validate(progress.PublicRewards is not null, "BandChestPopup.SetBandGoalTextAndUI :: progress.PublicRewards is null"))
            return ZelqResult.Failure;
        foreach (var (i, goal) in progress.PublicRewards!.Index())
        {
            goalTexts[i].SetNumber(goal.GoalCount);
            rewardsInPopup[i].InitializeTooltip(GetRewardInfo(i));
            rewardsInPopup[i].SetView(goal.DidClaim, goal.CanClaim && progress.HasClaimablePublicReward(), () => Claiming(() => ClaimOne(i)).Forget());
        }
        return ZelqResult.Success;
    }

    void StartFillGauge(BandChestProgress progress, bool isOngoing)
    {
        var lastGoal = progress.LargestGoalCount();
        if (!Validator.Validate(lastGoal > 0, "BandChestPopup.StartFillGauge :: the last goal must be above 0"))
            return;
        var shown = Math.Min(progress.TotalPoints, lastGoal);
        if (isOngoing && shown == lastGoal)
            gauge.SetColor(FullColour);
        gauge.UpdateGauge(Manager.LastPopupPoint, shown, lastGoal, instant: shown < Manager.LastPopupPoint, GaugeSeconds);
        Manager.LastPopupPoint = progress.TotalPoints;
    }

    static void LoadTitles() => TeamBattleTitleHelper.EnsureLoadedAsync(TeamDBController.Instance.MyData.TeamId).Forget();

    void OnTeamBattleTitlesUpdated()
    {
        LoadTitles();
        tableView.RefreshAll();
    }

    void OnClickQuitButton()
    {
        if (isOpenReward)
            OnClickOpen();
        else if (!isClaiming)
            Scene.CloseByNamePopup(nameof(BandChestPopup));
    }

    void OnClickPlay()
    {
        if (!isClaiming)
            Scene.CloseByNamePopup(nameof(BandChestPopup), true);
    }

    void OnClickBandChestInfo() => Scene.ShowPopup(nameof(BandChestInfoPopup));
}
