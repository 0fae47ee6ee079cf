/*
 * Runs the claiming of team chests and of the rank's reward, from the tap to the closing of the
 * popup. ClaimOne opens a single chest through OpenReward, and ClaimAll opens the waiting ones in
 * place through OpenInPopup; both rely on OpenRewardInternal to claim first and grant afterwards.
 * ReloadAfterClaim then refreshes the progress that later checks read. FinalizeEventSequence comes
 * last: it claims the private reward, completes the event if nothing is left, and closes the
 * popup. Claiming keeps two flows from overlapping through isClaiming.
 */
using static ZelqPlatform.BandChest.BandChestManager;

namespace ZelqPlatform.BandChest;

// Each reward is claimed at the server, granted, and only then shown. After the last chest come the rank's reward and the end.
partial class BandChestPopup
{
    const float PauseSeconds = .5f;

    static RewardChestNewPopup.TitleSpec TitleOf(string main, string sub) =>
        RewardChestNewPopup.TitleSpec.WithBanner(BandChestLook.RewardTitleBannerName, new(main), new(sub));

    static RewardChestNewPopup.Param ContributionRewardParam(List<RewardInfo> rewards) => new(
        EventRewardChestPreview.ResolveRewards(rewards), TitleOf("You helped fill the Team Chest!", "Claim your contribution rewards!"),
        RewardChestNewPopup.Body.None);

    void OnClickOpen() => Claiming(ClaimAll).Forget();

    /// <summary>One claim at a time.</summary>
    [SkipExecTimeCheck]
    async Task Claiming(Func<Task> flow)
    {
        if (isClaiming)
            return;
        isClaiming = true;
        try
        {
            QNSoundHelper.Play(BandChestLook.ClickSound);
            await flow();
        }
        finally
        {
            // Reset in finally, so a flow that throws doesn't lock the buttons for good.
            isClaiming = false;
        }
    }

    [SkipExecTimeCheck]
    async Task ClaimOne(int chestNumber)
    {
        await OpenReward(chestNumber);
        // With a goal still open or another chest waiting, the popup stays. Otherwise this was the
        // last chest and the event can end.
        if (Progress.DidAchieveAllTheGoals() && !Progress.HasClaimablePublicReward())
            await FinalizeEventSequence();
    }

    [SkipExecTimeCheck]
    async Task ClaimAll()
    {
        claimBtn.SetShown(false);
        await OpenAllClaimableRewards();
        await FinalizeEventSequence();
    }

    /// <summary>One chest, with the reward popup.</summary>
    [SkipExecTimeCheck]
    async Task OpenReward(int chestNumber)
    {
        if (!Progress.CanAccessPublicReward || Progress.GetPublicRewardCount() == 0)
            return;
        if (!Validator.Validate(Progress.Me is not null, "BandChestPopup.OpenReward :: My team's eventmembers DB is missing my id."))
            Scene.CloseByNamePopup(nameof(BandChestPopup));

        // Nothing is claimable for a player who isn't among the members, or has brought nothing.
        if (!Progress.HasClaimablePublicReward())
            return;
        // One list serves both the grant and the reward popup, so the player sees what he was
        // given.
        var rewards = Manager.GetRewardInfo(chestNumber);
        if (!await OpenRewardInternal(rewards, chestNumber))
        {
            ServerUnavailableNotice.ShowRequestFailed();
            return;
        }
        // Reloaded before the popup is shown, so the progress is already up to date while the
        // player looks at his reward.
        await ReloadAfterClaim();
        // Chest numbers count from 0, the popup's rank from 1: chest 0 is shown as rank 1.
        await Scene.ShowAsync(nameof(RewardChestNewPopup), new RewardChestNewPopup.Param(
            EventRewardChestPreview.ResolveRewards(rewards),
            TitleOf("Your team completed the chest!", "Claim the rewards you earned together!"),
            chestSkin: RewardChestBase.EventType.TeamChest, rank: chestNumber + 1));
        // The wait above lasts as long as the reward popup, and this one may be gone by then.
        if (this != null)
            UpdateBandChestProgress();
    }

    /// <summary>Every waiting chest, in its place: each starts half a second after the one before.</summary>
    [SkipExecTimeCheck]
    async Task OpenAllClaimableRewards()
    {
        List<Task<List<RewardInfo>>> openings = [];
        foreach (var (i, _) in Progress.PublicRewards!.Index().Where(static chest => chest.Item.CanClaim))
        {
            if (openings.Count > 0)
                await Wait.Seconds(PauseSeconds, Alive);
            // Started but not awaited. With chests 0 and 2 waiting, chest 2 starts half a second
            // after chest 0, even if the first is still being claimed or animated.
            openings.Add(OpenInPopup(i, isPrevOpen: true));
        }
        // Waits for all the openings, so that one reload covers them and the packs open after the
        // chests.
        var granted = await Wait.All(openings);
        await ReloadAfterClaim();
        await OpenBadgePacks([.. granted.SelectMany(static rewards => rewards)]);
    }

    /// <summary>What was granted: nothing when the server refused.</summary>
    [FailureValue(Neutral.Empty)]
    async Task<List<RewardInfo>> OpenInPopup(int chestNumber, bool isPrevOpen)
    {
        var rewards = Manager.GetRewardInfo(chestNumber);
        if (!await OpenRewardInternal(rewards, chestNumber) || !Validator.Validate(rewards.Count > 0, "유효한 RewardInfo가 있어야 합니다."))
            return [];
        // The reward is granted by now, so it is returned even when its view is gone; otherwise
        // its packs wouldn't be opened.
        if (rewardsInPopup[chestNumber].Live() is not { } view)
            return rewards;
        view.SetRewardCount(rewards.Count);
        await view.PlayOpenAnim(isPrevOpen);
        view.SetView(didClaim: true, canClaim: false, null);
        return rewards;
    }

    [SkipExecTimeCheck]
    static async Task OpenBadgePacks(List<RewardInfo> granted)
    {
        var packs = granted.Where(static reward => CollectionPackItem.IsPack(reward.ItemId));
        // A pack with a count of 2 is opened twice. The first one that reports false ends the
        // loop, and the remaining ones aren't opened here.
        foreach (var itemId in packs.SelectMany(static pack => Enumerable.Repeat(pack.ItemId, pack.Count)))
            if (!await CollectionPackInbox.OpenFromRewardAsync(itemId, TeamChestRewardPlace, false, null))
                return;
    }

    /// <summary>False when the server refused.</summary>
    [SkipExecTimeCheck]
    static async Task<bool> OpenRewardInternal(List<RewardInfo> rewardInfos, int chestNumber)
    {
        if (!await Manager.ClaimPublicRewardProcess(chestNumber))
            return false;
        var hasTeam = !string.IsNullOrWhiteSpace(TeamDBController.Instance.MyData.TeamId);
        if (!Validator.Validate(
            hasTeam, "BandChestRewardPopup :: OnClickClaim : CompleteEventAsync : TeamId is null or empty or whiteSpace."))
        {
            Scene.ClosePopup();
            return false;
        }
        // Comes after the server's consent, so a refused claim grants nothing.
        Manager.PayGoal(chestNumber, rewardInfos);
        return true;
    }

    static async Task ReloadAfterClaim()
    {
        // The banner's Draw adds this badge again if another chest is still claimable.
        BadgeWrapper.TryRemoveAndUpdate(RewardBadgePath);
        await Manager.SetTeamChestProgress(Progress.EventId);
        Manager.UpdateClaimablePublicRewardCountForPopup();
    }

    /// <summary>The popup closes in any case; the event only when nothing is left in it.</summary>
    [SkipExecTimeCheck]
    static async Task FinalizeEventSequence()
    {
        // The order matters: while a chest still waits, for instance after a refused claim, the
        // private reward isn't touched and the event stays open. The popup then merely closes.
        if (!Progress.HasClaimablePublicReward() && await GetPrivateReward())
        {
            Manager.SendEndLog();
            await Manager.CompleteEventAsync();
            if (Manager.State.HasNotTakenReward)
                LogDebug("BandChestPopup_FinalizeEventSequence_HasNotTakenReward", Progress.EventId, Progress.TeamId);
            await Wait.Seconds(PauseSeconds);
        }
        Scene.CloseByNamePopup(nameof(BandChestPopup));
    }

    /// <summary>False when the server refused it.</summary>
    [SkipExecTimeCheck]
    static async Task<bool> GetPrivateReward()
    {
        // Having nothing to claim counts as success, so that the event can still be completed.
        if (!Progress.HasClaimablePrivateReward())
            return true;
        // The server's own reward goes first. Without one, the cached rank decides, and the reward
        // is then already granted when this line is done.
        var rewards = Progress.MyPrivateReward?.ToRewards() ?? GrantCachedRankReward();
        // Only a reward named by the server is claimed there. PayRank is handed over as a
        // callback, so the claiming process decides when to pay.
        if (Progress.MyPrivateReward is not null && !await Manager.ClaimPrivateRewardProcess(() => Manager.PayRank(rewards)))
        {
            ServerUnavailableNotice.ShowRequestFailed();
            return false;
        }
        // The fallback may grant nothing, so an empty list is expected only while MyPrivateReward
        // is null. No reward popup is shown for it.
        if (rewards.Count == 0)
            return !Assertion.Fails(Progress.MyPrivateReward is null, "BandChestPopup :: GetPrivateReward() is RewardInfo array is empty");
        await Scene.ShowAsync(nameof(RewardChestNewPopup), ContributionRewardParam(rewards));
        ZelqLogger.Log("BandChestPopup :: GetPrivateReward() Completed reward animation process.");
        return true;
    }

    /// <summary>For a server that names no reward. The rank is forgotten with it, so that it pays once.</summary>
    static List<RewardInfo> GrantCachedRankReward()
    {
        if (TrovaneHelper.IsServiceUnavailable)
            ZelqLogger.Log("BandChestPopup :: GetPrivateReward() : skipped fallback grant during service unavailable.");
        // An unavailable service leaves CachedRank untouched, so nothing is used up without being
        // paid.
        if (TrovaneHelper.IsServiceUnavailable || Manager.GetPrivateReward() is not { } reward)
            return [];
        using (Preferences.Together())
        {
            Manager.CachedRank = NoRank;
            Grant(ContributionPlace, [reward]);
        }
        return [reward];
    }
}
