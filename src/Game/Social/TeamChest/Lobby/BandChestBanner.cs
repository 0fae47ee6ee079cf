/*
 * Draws the team chest in the lobby and decides what a tap on it opens. UpdateAndRedrawAsync asks
 * BandChestManager for the state, passes it through KeepEndedWhileUnknown and hands the outcome to
 * Draw, which sets visibility, ring, timer and badges. OnClickButton leads to the locked preview
 * or to OpenByState, which refreshes first and then branches on the manager's own state, not on
 * the drawn one. A finished event goes through HandleEventFinishAsync before that branch. The
 * static lastKnownEnded is shared by all banners, so it outlives a single one.
 */
using ZelqModule.TimeUtility;
using static ZelqPlatform.BandChest.BandChestManager;

namespace ZelqPlatform.BandChest;

public class BandChestBadgeInitializer() : RedDotInitializer(RootBadgePath);

/// <summary>The team chest in the lobby: locked, or with its countdown and the way to the next goal.</summary>
public class BandChestBanner : Component, IContestBanner
{
    /// <summary>A result stays in sight through a dropped connection.</summary>
    static bool lastKnownEnded;

    [Bound] internal BannerView view = null!;
    [Bound] internal BandChestTimer timer = null!;
    [Bound] internal ItemCollectEffectHandler collectEffectHandler = null!;
    [Bound] internal GameObject lockedStateRoot = null!;
    [Bound] internal Label lockedLevelText = null!;

    [NotCopied] Action? OnCompleteAction;
    /// <summary>
    /// Held from the tap until the popup it opened has been answered, so a second tap meanwhile
    /// does nothing.
    /// </summary>
    bool isClicked;

    /// <summary>
    /// Set by Draw alone, so a tap before the first drawing takes the normal path.
    /// </summary>
    public bool IsLockedPreview { get; private set; }

    public IEventSeasonStatus SeasonStatus => TeamChestSeasonStatus.Instance;

    static BandChestManager Manager => BandChestManager.Instance;

    public static bool IsUnknownState(BandChestManagerState state) =>
        state is BandChestManagerState.Disconnected or BandChestManagerState.UnknownError;

    /// <summary>
    /// Call it after the manager has updated its state: the resolver reads TeamChestSeasonStatus,
    /// which looks at the manager and not at this parameter. An unknown state leaves lastKnownEnded
    /// as it was.
    /// </summary>
    public static BandChestManagerState KeepEndedWhileUnknown(BandChestManagerState state)
    {
        if (!IsUnknownState(state))
            lastKnownEnded = BannerModeResolver.Resolve(TeamChestSeasonStatus.Instance) == BannerMode.Ended;
        return BannerStateOf(state, lastKnownEnded);
    }

    /// <summary>
    /// With true, Disconnected becomes EventFinish and the banner stays; with false, Disconnected
    /// passes through and Draw hides it. Stable comes back as Stable either way.
    /// </summary>
    public static BandChestManagerState BannerStateOf(BandChestManagerState state, bool wasEndedWhenKnown) =>
        wasEndedWhenKnown && IsUnknownState(state) ? BandChestManagerState.EventFinish : state;

    /// <param name="onComplete">Is called when the banner knows what it shows.</param>
    public async Task<ZelqResult> UpdateAndRedrawAsync(Action? onComplete)
    {
        if (this == null)
            return ZelqResult.Success;
        ZelqLogger.Log("BandChestBanner.UpdateAndRedraw");
        OnCompleteAction = onComplete;
        // Noted before the wait, so that an answer arriving after a change of scene is dropped. In
        // that case onComplete isn't called.
        var page = Scene.CurrentSceneName;
        var state = await Manager.UpdateBandChestManagerState();
        if (this == null || page != Scene.CurrentSceneName)
            return ZelqResult.Success;
        Draw(KeepEndedWhileUnknown(state));
        onComplete?.Invoke();
        return ZelqResult.Success;
    }

    /// <param name="closeCallback">Hears whether the player pressed Play in the chest's popup.</param>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> OnClickButton(Action<bool>? closeCallback)
    {
        if (!Manager.IsEnabled || isClicked)
            return ZelqResult.Success;
        isClicked = true;
        try
        {
            if (IsLockedPreview)
                return await ShowLockedPreviewPopupAsync();
            if (await Contests.MayOpenAsync(static () => false))
                await OpenByState(closeCallback);
            return ZelqResult.Success;
        }
        finally
        {
            isClicked = false;
        }
    }

    public async Task<ZelqResult> ShowCollectEffect(int multiplier)
    {
        // The points are cleared after the effect has used them. Were they cleared first, it would
        // show a gain of zero.
        await collectEffectHandler.ShowEffect(AddedPoint, Get<TweenGroupContext>(), multiplier);
        AddedPoint = 0;
        Manager.ShowBannerGainAnim = false;
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    static async Task<ZelqResult> ShowLockedPreviewPopupAsync()
    {
        await Scene.ShowAsync(nameof(BandChestTutorialPopup));
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    async Task OpenByState(Action<bool>? closeCallback)
    {
        // Teammates have scored since the lobby was drawn.
        using (Contests.Busy())
            await UpdateAndRedrawAsync(OnCompleteAction);
        // EventFinish has no case below. The handler redraws, and if that brings a new state, such
        // as Stable for a next event, the same tap goes on to open it.
        if (Manager.managerState == BandChestManagerState.EventFinish && !await HandleEventFinishAsync())
            return;

        switch (Manager.managerState)
        {
            case BandChestManagerState.UnknownError:
                TeamKit.Toast("Unknown Error occurred!");
                break;
            case BandChestManagerState.Disconnected:
                TeamKit.Toast(Contests.NeedsInternetText);
                break;
            case BandChestManagerState.LowLevel or BandChestManagerState.NoTeam:
                await Scene.ShowAsync(nameof(BandChestTutorialPopup));
                break;
            case BandChestManagerState.Stable or BandChestManagerState.EndEvent:
                // Waits until the popup closes. Any answer but true, null included, reaches the
                // callback as false.
                var answer = await Scene.ShowAsync(nameof(BandChestPopup));
                // Not awaited, so the callback doesn't have to wait for the server.
                UpdateAndRedrawAsync(OnCompleteAction).Forget();
                closeCallback?.Invoke(answer is true);
                break;
        }
    }

    /// <summary>Shows the finished chest, and closes its event when nothing is left in it. False when it can't be loaded.</summary>
    [SkipExecTimeCheck]
    async Task<bool> HandleEventFinishAsync()
    {
        if (!await Manager.SetTeamChestProgress(Manager.State.EventId))
            return false;
        if (!Manager.Progress.DidAchieveAllTheGoals())
            Manager.SendEndLog();
        await Scene.ShowAsync(nameof(BandChestPopup));
        if (!Manager.Progress.HasClaimableReward())
            LogDebug("FinalizeEventSequence_HasNotTakenReward", Manager.Progress.EventId, Manager.Progress.TeamId);
        await Manager.TryFinalizeUnclaimedRewardAsync();
        // Set before the redraw below, which asks the manager for its state anew.
        Manager.PreEventID = Manager.State.EventId;
        await UpdateAndRedrawAsync(OnCompleteAction);
        // False as well when the banner was destroyed while the popup was open, which keeps
        // OpenByState from going on.
        return this != null;
    }

    void Draw(BandChestManagerState state)
    {
        // EndEvent, LowLevel and the unknown states aren't open. A dropped connection still counts
        // as open after a known end, because the state then arrives here as EventFinish.
        var isOpen = state is BandChestManagerState.Stable or BandChestManagerState.NoTeam or BandChestManagerState.EventFinish;
        IsLockedPreview = state == BandChestManagerState.LowLevel && !TrovaneHelper.IsServiceUnavailable
            && LiveOpsExposureHelper.IsWithinLockedPreview(Manager.UnlockLevel);
        gameObject.SetActive(isOpen || IsLockedPreview);
        lockedStateRoot.SetActive(IsLockedPreview);
        lockedLevelText.Write("Lv.{0}", Manager.UnlockLevel);
        UpdateProgress(notStable: state != BandChestManagerState.Stable);
        if (!isOpen)
        {
            BadgeWrapper.TryRemoveAndUpdate(RootBadgePath);
            return;
        }

        timer.SetFinishTime(Manager.State.ChestEndTime.ToDateTime());
        if (Manager.NeedToShowSeasonOpenBadge())
            BadgeWrapper.TryAddAndUpdate(OpenBadgePath);
        // Taken away again by ReloadAfterClaim in the popup, once a chest has been claimed.
        if (state == BandChestManagerState.Stable && Manager.Progress.HasClaimablePublicReward())
            BadgeWrapper.TryAddAndUpdate(RewardBadgePath);
    }

    /// <summary>The ring covers the stretch since the last goal.</summary>
    void UpdateProgress(bool notStable)
    {
        if (notStable || Manager.Progress.PublicRewards is null)
        {
            view.Progress = 0;
            return;
        }
        // With a previous goal of 100 and a current one of 300, 150 points give 50 / 200 = 0.25. A
        // current index of 0 asks GetGoalCount for -1.
        var before = Manager.Progress.GetGoalCount(Manager.GetCurrentPublicRewardMaxIndex() - 1);
        var stretch = Manager.GetCurrentPublicRewardMaxPoint() - before;
        // A stretch below 1 would divide by zero or turn the sign, so it gives an empty ring.
        // Points beyond the goal are capped at a full one.
        view.Progress = stretch < 1 ? 0 : Math.Min(1, (float)(Manager.Progress.TotalPoints - before) / stretch);
    }

    [Template(nameof(BandChestBanner))]
    static GameObject Build() =>
        BannerKit.Build<BandChestBanner>(new(BannerShape.Disc, KeyColour.Grape, BandChestLook.Lantern, HasRing: true), (banner, view) =>
        {
            // ShowCollectEffect fetches this context with Get, so it has to be added here.
            banner.Off().Add<TweenGroupContext>();
            banner.view = view;
            banner.timer = view.BannerTimer<BandChestTimer>();
            (banner.lockedStateRoot, banner.lockedLevelText) = view.BannerLocked();
            banner.collectEffectHandler = view.Body.CollectEffect(BandChestLook.Lantern);
            view.RedDot<BandChestBadgeInitializer>();
        });
}
