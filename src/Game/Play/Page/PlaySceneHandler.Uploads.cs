/*
 * Sends what a cleared level is worth to the running events, and raises static flags for popups
 * that are shown later. UploadServerContentsData is the way in: it starts the uploads first and
 * the checks after them, nearly all as forgotten tasks, so its Success says only that they were
 * started. Points come from curRewardMultiplier, the star count or the helpers' own submission,
 * and gains are summed in static members of the managers and helpers. The checks are static and
 * write to static flags, so what they find outlasts this page.
 */
namespace Orbolo;

// What a cleared level earns in races, leagues and teams. Nobody waits for it.
partial class PlaySceneHandler
{
    /// <summary>What the lobby shows when it next opens, and clears then.</summary>
    public static bool NeedToShowBandChestPopup { get; set; }

    /// <inheritdoc cref="NeedToShowBandChestPopup"/>
    public static Common.EventType NeedToShowRaceProgressPopup { get; set; }

    public static Common.EventType NeedToShowRaceStartPopup { get; set; }

    public ZelqResult UploadServerContentsData(ScoreInfo scoreInfo, bool isFirstClear)
    {
        // Returns before the checks as well, so under the restriction no popup flag changes here
        // either.
        if (Define.IsServerContentRestricted)
            return ZelqResult.Success;
        if (gameMode == GameMode.League)
        {
            VantrelLeagueHelper.CurLeagueRetryState = false;
            VantrelLeagueHelper.SubmitAsync(curRewardMultiplier).Forget();
            LeagueCollectionManager.Instance.TryCollectAndReceiveRewards(curRewardMultiplier);
        }
        // Replaying a cleared normal level skips this block and runs only the submission and the
        // three checks below; a league stage enters it on each clear.
        if (isFirstClear || gameMode == GameMode.League)
        {
            UploadBandChestPoint();
            UploadTeamBattlePoint();
            UploadVantrelRacePointAsync().Forget();
            UploadStarRacePointAsync(scoreInfo).Forget();
            VantrelRushHelper.IsSeasonalCollectEventPlayLevel = 0;
            WeeklyDerbyManager.Instance.ReportClear();
        }
        // A season's first tokens may lie in a level that was cleared before.
        VantrelRushHelper.SubmitAsync().Forget();
        // The uploads above may still be under way, so these checks can see the state from before
        // this level's points.
        CheckHasClaimableBandChestRewardAsync().Forget();
        CheckFinishWeekendRaceAsync().Forget();
        CheckFinishStarRaceAsync().Forget();
        return ZelqResult.Success;
    }

    /// <summary>While nobody knows whether the chest runs, the points are kept for later.</summary>
    public ZelqResult UploadBandChestPoint()
    {
        var chest = BandChestManager.Instance;
        // With all goals reached in a chest that isn't over, further points are neither sent nor
        // counted.
        if (!chest.State.IsOver && chest.Progress.DidAchieveAllTheGoals())
            return ZelqResult.Success;
        // Two cases count points: an unknown state saves them, a stable one sends them. In any
        // other state nothing is added.
        if (chest.IsStateUnknown)
        {
            // AddedPoint follows only what was really saved: with a multiplier of 2 it grows by 2,
            // and after an error it stays as it was.
            if (!chest.SavePoint(curRewardMultiplier).HasError())
                BandChestManager.AddedPoint += curRewardMultiplier;
        }
        else if (chest.managerState == BandChestManager.BandChestManagerState.Stable)
        {
            chest.UpdatePointAsync(curRewardMultiplier).Forget();
            BandChestManager.AddedPoint += curRewardMultiplier;
            chest.SendProgressLog();
        }
        return ZelqResult.Success;
    }

    public ZelqResult UploadTeamBattlePoint()
    {
        TeamBattleHelper.EventDataHandler.AddPointAsync(curRewardMultiplier).Forget();
        return ZelqResult.Success;
    }

    public async Task<ZelqResult> UploadVantrelRacePointAsync()
    {
        // A locked race is never submitted to, because the left side is tested first. A null
        // answer leaves the animation flag and the score alone.
        if (!VantrelRaceHelper.IsUnlockedLevel() || await VantrelRaceHelper.SubmitAsync() is null)
            return ZelqResult.Success;
        VantrelRaceHelper.ShowVantrelBannerGainAnim = true;
        // The delta is read after the submission has come back. Gains add up: deltas of 3 and then
        // 2 raise AddedScore by 5.
        VantrelRaceHelper.AddedScore += VantrelRaceHelper.User.SubmitScoreDelta;
        return ZelqResult.Success;
    }

    public async Task<ZelqResult> UploadStarRacePointAsync(ScoreInfo scoreInfo)
    {
        if (!StarRaceHelper.IsUnlockedLevel() || await StarRaceHelper.SubmitAsync(scoreInfo.star) is null)
            return ZelqResult.Success;
        StarRaceHelper.ShowVantrelBannerGainAnim = true;
        StarRaceHelper.AddedScore += StarRaceHelper.User.SubmitScoreDelta;
        return ZelqResult.Success;
    }

    /// <summary>Raises the flag when the team has reached more than the player has seen.</summary>
    public static async Task<ZelqResult> CheckHasClaimableBandChestRewardAsync()
    {
        var chest = BandChestManager.Instance;
        // The local tests come first and the awaited update last, so it is asked for only when the
        // rest holds. A flag that is already up also ends the check and keeps the remembered
        // count.
        if (PlayerInfo.HighestClearedLevelNumber < chest.UnlockLevel || !Reachability.IsOnline
            || !TeamDBController.Instance.HasTeam() || NeedToShowBandChestPopup
            || await chest.UpdateBandChestManagerState() != BandChestManager.BandChestManagerState.Stable)
            return ZelqResult.Success;

        var progress = chest.Progress;
        // Forgetting the old count lets a new chest raise the flag again: with 3 still remembered,
        // its first claimable reward would fail the test 1 > 3.
        if (progress.GetAchievedPublicRewardCount() == 0)
        {
            chest.ClaimablePublicRewardCountForPopup = 0;
            return ZelqResult.Success;
        }
        var claimable = progress.GetPublicRewardCount();
        // With 1 remembered and 2 claimable the flag goes up and 2 is remembered, so the next
        // check that finds 2 stays quiet.
        if (claimable > chest.ClaimablePublicRewardCountForPopup)
        {
            NeedToShowBandChestPopup = true;
            chest.ClaimablePublicRewardCountForPopup = claimable;
        }
        return ZelqResult.Success;
    }

    public static Task<ZelqResult> CheckFinishWeekendRaceAsync() =>
        CheckFinishedRace(VantrelRaceHelper.IsUnlockedLevel(), VantrelRaceHelper.GetVantrelRaceDataAsync, Common.EventType.WeekendRace);

    public static Task<ZelqResult> CheckFinishStarRaceAsync() =>
        CheckFinishedRace(StarRaceHelper.IsUnlockedLevel(), StarRaceHelper.GetVantrelRaceDataAsync, Common.EventType.StarRace);

    /// <summary>
    /// The data is passed as a function, so that it is fetched only for an unlocked race while
    /// online. Missing data is the one case that gives Failure.
    /// </summary>
    static async Task<ZelqResult> CheckFinishedRace(bool isUnlocked, Func<bool, CancellationToken, Task<VantrelRaceData?>> getData,
        Common.EventType race)
    {
        if (!isUnlocked || !Reachability.IsOnline)
            return ZelqResult.Success;
        if (await getData(true, default) is not { } data)
            return ZelqResult.Failure;
        // Both races share this one property. A race that isn't finished leaves it untouched, and
        // of two finished ones the check that ends last sets it.
        if (VantrelRaceDataHelper.GetLeaderBoardState(data.LeaderboardData) == LeaderBoardState.Finished)
            NeedToShowRaceProgressPopup = race;
        return ZelqResult.Success;
    }
}
