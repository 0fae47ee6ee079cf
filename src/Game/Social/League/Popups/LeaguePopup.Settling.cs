/*
 * Settles a finished season when the player leaves the popup. CloseProcess closes at once while
 * the season still runs, and otherwise starts CloseProcessInternal. That confirms the result
 * through ConfirmAsync, then either pays in ClaimAsync or just drops the cached season, and
 * CloseSettled closes with End. Prizes are noted before the confirmation and paid after it under
 * the same key, group and place, so these three must stay equal in both calls.
 */
namespace ZelqPlatform.VantrelRush.Template.League;

// After the season, leaving confirms the result first, and pays what the rank has won.
partial class LeaguePopup
{
    /// <summary>The champion wears it for one season.</summary>
    const string ChampionFrame = "frame_champions";

    const string LeagueKey = VantrelLeagueHelper.LeagueKeyString, RewardPlace = VantrelLeagueHelper.EarnServerRewardLogWhere;

    bool isClicked;

    string? GroupId => leagueData.leaderboardData?.groupId;

    ZelqResult CloseProcess(bool pressedPlay)
    {
        HapticHelper.TryPlayHaptic(HapticType.Light);
        if (!IsOver)
            return CloseWith(pressedPlay ? ReturnValue.PressedPlay : ReturnValue.Normal);
        if (!Reachability.IsOnline)
            return Scene.ShowPopup("AlertPopup", AlertPopupHandler.ALERT_TYPE.INTERNET);
        if (Contests.IsInMaintenance())
            return CloseWith(ReturnValue.Normal);
        // Not awaited: Success here means only that settling has begun, and the popup is closed
        // from inside it.
        CloseProcessInternal().Forget();
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> CloseProcessInternal()
    {
        if (isClicked)
            return ZelqResult.Success;
        // Set before the first await, so a second tap during the confirmation does nothing. The
        // finally block clears it, even after an exception.
        isClicked = true;
        try
        {
            // An undetermined reward skips the confirmation. Either failure leaves the cache in
            // place and answers Normal, not End.
            if (!leagueData.IsRewardDetermined() || !await ConfirmAsync())
            {
                await ServerUnavailableNotice.ShowRequestFailedAsync();
                CloseWith(ReturnValue.Normal);
                return ZelqResult.Failure;
            }

            // Uses up all the frames held, and does so before ClaimAsync, so that one paid now is
            // kept.
            if (Wallet.GetItemCount(ChampionFrame) is var frames and >= 1)
                Wallet.Use(ChampionFrame, frames);
            SuperBoosterManager.Instance.ResetRestoreChanceAtLeagueEnd();
            if (leagueData.HasReward())
                return await ClaimAsync();
            VantrelLeagueHelper.RemoveCache();
            return CloseSettled();
        }
        finally
        {
            isClicked = false;
        }
    }

    async Task<bool> ConfirmAsync()
    {
        // Noted before the request, so that the debt is on record even if no answer arrives.
        if (leagueData.HasReward())
            OwedPrizes.Note(LeagueKey, GroupId, RewardPlace, VantrelCommon.ToRewards(leagueData.receiveRewardResult!.rewardInfo));
        using var busy = Contests.Busy();
        return await VantrelLeagueHelper.Confirm();
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> ClaimAsync()
    {
        if (!VantrelLeagueHelper.IsEnabled)
            return ZelqResult.Success;

        var rank = leagueData.myData!.rank;
        var items = leagueData.receiveRewardResult!.rewardInfo;
        var rewards = VantrelCommon.ToRewards(items);
        // Payment comes before the popup that presents it, so leaving the game during the show
        // does not cost the prize.
        using (Preferences.Together())
        {
            VantrelLeagueHelper.SendEventLog("Claim");
            if (rank == 1)
                PlayerInfo.LeagueWonCount++;
            VantrelLeagueHelper.RemoveCache();
            if (rewards.Count > 0)
                OwedPrizes.Pay(LeagueKey, GroupId, RewardPlace, rewards);
            else
                DebugWrapper.LogError($"LeaguePopup.ClaimAsync::invalid rewardInfo/count:{items?.Count}/rank:{rank}");
        }

        if (EventRewardChestPreview.ResolveRewards(rewards) is { Count: > 0 } shown)
        {
            // A chest needs at least two things and a rank from 1 to ChestRanks. A single thing at
            // rank 1 flies in from the holder instead.
            var isChest = shown.Count > 1 && rank is >= 1 and <= Contests.ChestRanks;
            await Scene.ShowAsync(nameof(RewardChestNewPopup), new RewardChestNewPopup.Param(
                shown, RewardChestNewPopup.TitleSpec.Rank(LeagueLook.TitleBanner, rank),
                isChest ? RewardChestNewPopup.Body.Chest : RewardChestNewPopup.Body.FlyIn,
                RewardChestBase.EventType.LeagueRankChest, rank, useConfetti: true,
                flyFrom: isChest ? null : RewardChestNewPopup.FlySource.AllFrom(shown, myRewardHolder.transform),
                onFlyStart: () => myRewardHolder.SetShown(false)));
        }
        VantrelLeagueHelper.UploadScores();
        return CloseSettled();
    }

    static ZelqResult CloseSettled()
    {
        BadgeWrapper.TryRemoveAndUpdate(VantrelLeagueHelper.EventFinishBadgePath);
        return CloseWith(ReturnValue.End);
    }
}
