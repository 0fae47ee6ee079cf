/*
 * Sends the player's claims for a goal's or a rank's reward to the server, and closes a finished
 * event there. Both claims go through SendNotedClaim, which leaves a receipt on the device first;
 * once the claim stands, the cached chest is marked as claimed. TryFinalizeUnclaimedRewardAsync
 * works on Progress, so the finished event's chest has to be loaded before it is called.
 */
using Connector = ZelqPlatform.BandChest.Server.ZelqBandchestServerConnector;

namespace ZelqPlatform.BandChest;

// A claim only asks the server whether it stands; the caller then has it paid.
partial class BandChestManager
{
    const string ClaimLog = "BandChestRewardPopup :: OnClickClaim : ", IsBlank = " is null or empty or whiteSpace.";

    /// <param name="chestNumber">From 0.</param>
    public async Task<bool> ClaimPublicRewardProcess(int chestNumber)
    {
        // A copy of the struct: event, team and tier stay those of the claim even if a load
        // replaces Progress during the await.
        var progress = Progress;
        if (!IsEnabled || !progress.HasClaimablePublicReward())
            return false;
        var id = progress.PublicRewards![chestNumber].DBId;
        // The single & runs both checks, so that each blank id is reported and not just the first.
        var isWhole = Validator.Validate(!string.IsNullOrWhiteSpace(MyTeamId), ClaimLog + "GetRewardAsync : TeamId" + IsBlank)
            & Validator.Validate(!string.IsNullOrWhiteSpace(id), ClaimLog + "publicReward.DBId" + IsBlank);
        if (!isWhole || !IsAccountReady())
            return false;

        // Receipts count goals from 1, because 0 is the rank's reward: chest 0 is noted as 1.
        var error = await SendNotedClaim(
            chestNumber + 1, () => Connector.GetRewardAsync(new(progress.EventId, progress.TeamId, progress.Tier, id)));
        var stands = error == Server.DBErrorCode.None;
        if (stands)
            progress.PublicRewards[chestNumber].UpdateClaimInfo(true);
        SendClaimLog(chestNumber + 1, stands, progress.EventId);
        return stands;
    }

    /// <param name="givePrivateRewardAction">Runs once the server has agreed.</param>
    public async Task<bool> ClaimPrivateRewardProcess(Action? givePrivateRewardAction)
    {
        var progress = Progress;
        // With nothing to claim the answer is true while the feature is on, and false while it is
        // off; the action runs in neither case.
        if (!IsEnabled || !progress.HasClaimablePrivateReward())
            return IsEnabled;
        var hasTeam = Validator.Validate(!string.IsNullOrWhiteSpace(MyTeamId), ClaimLog + "GetContributionReward : TeamId" + IsBlank);
        // HasClaimablePrivateReward can also be true from the cached rank alone. Then there is no
        // Ranking to send, and the claim ends here.
        if (!hasTeam || progress.MyPrivateReward is not { } mine || !IsAccountReady())
            return false;

        var error = await SendNotedClaim(
            RankRewardNumber, () => Connector.GetContributionReward(new(progress.TeamId, progress.EventId, $"{mine.Ranking}")));
        var stands = error == Server.DBErrorCode.None;
        if (stands)
        {
            // PrivateReward can't be changed, so a claimed copy takes its place. It goes into the
            // present Progress, which may have been reloaded during the await.
            Progress = Progress with { MyPrivateReward = new(mine.Prizes, mine.Ranking, didClaim: true) };
            givePrivateRewardAction?.Invoke();
        }
        else
            ZelqLogger.Log($"BandChestRewardPopup :: GetContributionReward :: GetRewardAsync :: result:{error}");
        SendClaimLog(RankRewardNumber, stands, progress.EventId);
        return stands;
    }

    /// <summary>What the cached rank earns when the server names no reward.</summary>
    public RewardInfo? GetPrivateReward() => CachedRank is >= 1 and <= TeamChestSeasonStatus.PrivateRewardRankLimit
        ? LiveOpsRewardConfig.ResolveSingle(
            LiveOpsEventId, $"private_{CachedRank}",
            Contests.ByRank(CachedRank, RewardInfo.Lightning(), RewardInfo.Rainbow(), RewardInfo.Fire()))
        : null;

    /// <summary>Closes a finished event in which nothing is left to take, so that the next one shows.</summary>
    public async Task<ZelqResult> TryFinalizeUnclaimedRewardAsync()
    {
        if (!IsEnabled || !State.HasNotTakenReward)
            return ZelqResult.Success;
        if (TrovaneHelper.IsServiceUnavailable)
        {
            ZelqLogger.Log("BandChestManager :: TryFinalizeUnclaimedReward : skipped (service unavailable)");
            return ZelqResult.Success;
        }
        // Completing waits until the player has taken what he still can.
        if (Progress.HasClaimableReward())
            return ZelqResult.Success;

        var reply = await CompleteEventAsync();
        LogDebug("TryFinalizeUnclaimedReward_CompleteEvent", Progress.EventId, Progress.TeamId, $"{reply.error}");
        if (reply.error != Server.DBErrorCode.None)
            return ZelqResult.Failure;
        // Only a new query tells whether another finished event waits. If one does, the device's
        // keys are kept for it.
        await UpdateBandChestManagerState();
        if (State.HasNotTakenReward && managerState == BandChestManagerState.EventFinish)
            return ZelqResult.Success;
        DeleteBandChestKey();
        // The update above loads a chest only on its way to a joined state, so Progress may still
        // show the closed event.
        if (!State.HasNotTakenReward && Progress.EventId != State.EventId)
            await SetTeamChestProgress(State.EventId);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    internal Task<Server.DBResult> CompleteEventAsync() => Connector.CompleteEventAsync(new(Progress.TeamId, Progress.EventId));
}
