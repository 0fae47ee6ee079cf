namespace ZelqPlatform.Vantrel;

// Joining, scoring and ending. Points count on the device first; the service gets the total, so sending it twice does no harm.
public partial class VantrelHelperImpl
{
    [FailureValue(JoinResultType.FailUnknownResultCase)]
    public async Task<JoinResultType> Join(IVantrelUser? user)
    {
        if (!IsGiven(user))
            return JoinResultType.FailInvalidInput;
        if (!await WaitForState())
            return JoinResultType.FailInitialize;
        if (await rankingsCache.GetDataAsync() is not { } rankings)
            return JoinResultType.FailGetRankingsIsNull;
        if (user.SelectRanking(rankings) is not { } target)
            return JoinResultType.FailCouldNotFindTargetRanking;
        if (await Register(user, target) is not { } reply)
            return JoinResultType.FailRegisterIsNull;

        var joined = new JoinResult(
            reply, TransformLeaderboardData(user, reply.group, reply.rankingGroup, reply.remainingTime, reply.isOver));
        if (joined.leaderboardData is null)
            return joined.result;
        var standing = VantrelMyData.Create(target);
        if (CreateLeaderboardCache(user, standing) is not { } cache)
            return JoinResultType.FailUnknownResultCase;
        cache.ForceUpdate(joined.leaderboardData);
        myDataStorage.Add(user.Key, standing);
        myDataStorage.Save();
        return joined.result;
    }

    /// <summary>Adds the feature's step to the score and sends the total. With null the points stay on the device.</summary>
    public async Task<LeaderboardData?> Submit(IVantrelUser? user)
    {
        if (await SubmitInternal(user) is not { } leaderboard)
            return null;
        // The answer says what the service has; points that came meanwhile still wait.
        GetMyData(user)?.UpdateWithLeaderboardData(leaderboard);
        myDataStorage.Save();
        return leaderboard;
    }

    public async Task<LeaderboardData?> SubmitInternal(IVantrelUser? user)
    {
        if (!IsGiven(user, nameof(Submit)) || GetMyData(user) is not { } standing)
            return null;
        if (standing.score - standing.lastSubmittedScore < user.AllowedLocalServerScoreDiffWithBackup)
            standing.AppendScore(user.SubmitScoreDelta);

        // Before any wait: a game that ends while the service hangs keeps the points.
        myDataStorage.Save();
        if (!await TrovaneHelper.WaitReady() || !await WaitForState())
            return null;
        return await Send(user, standing, await GetTargetRanking(user), nameof(Submit));
    }

    /// <summary>Sends the score as it is, and the name.</summary>
    /// <param name="ignoreVantrelState">For callers inside the first refresh, which would wait for themselves.</param>
    public async Task<LeaderboardData?> SubmitWithoutIncreaseScore(IVantrelUser? user, bool ignoreVantrelState = false)
    {
        if (!IsGiven(user) || GetMyData(user) is not { } standing || !await TrovaneHelper.WaitReady())
            return null;
        if (!ignoreVantrelState && !await WaitForState())
        {
            myDataStorage.Save();
            return null;
        }
        var target = ignoreVantrelState ? SelectTargetRanking(user, await rankingsCache.GetDataAsync()) : await GetTargetRanking(user);
        return await Send(user, standing, target, nameof(SubmitWithoutIncreaseScore));
    }

    /// <summary>Items and their counts, by the rank as a text.</summary>
    public async Task<Dictionary<string, Dictionary<string, int>>?> GetRewardsInfo(IVantrelUser? user) =>
        IsGiven(user) ? (await GetTargetRanking(user))?.rewardInfo : null;

    /// <summary>Asks what a finished ranking has brought. Nothing is granted or forgotten here.</summary>
    public async Task<ReceiveRewardResult?> ReceiveReward(IVantrelUser? user)
    {
        if (!IsGiven(user) || await GetTargetWithAccount(user) is not { } target)
            return null;
        return await Backend.ReceiveReward(Token, new(VantrelHelper.DeviceId, target.rankingId)) is { } reply ? new(reply) : null;
    }

    /// <summary>Closes a finished ranking, so that the next can be joined.</summary>
    public async Task<bool> Confirm(IVantrelUser? user)
    {
        if (!IsGiven(user) || await GetTargetWithAccount(user) is not { } target)
            return false;
        return await Backend.Confirm(Token, new(VantrelHelper.DeviceId, target.rankingId)) is { result: ServiceReply.Success };
    }

    protected async Task<RegisterResult?> Register(IVantrelUser? user, RankingDocument targetRanking)
    {
        if (!IsGiven(user) || !await TrovaneHelper.WaitReady())
            return null;
        return await Backend.Register(
            Token, new(VantrelHelper.DeviceId, targetRanking.rankingId, $"{user.GetTier(targetRanking)}", user.Name));
    }

    /// <summary>Sends the scores in which a leaderboard has shown the service to be behind.</summary>
    protected async Task<int> SyncLocalScoreIfNeed()
    {
        List<Task> submits = [];
        foreach (var user in VantrelHelper.VantrelUsers.Values)
        {
            if (GetMyData(user) is not { isNeedSubmit: true } standing)
                continue;
            submits.Add(SubmitWithoutIncreaseScore(user, ignoreVantrelState: true));
            standing.isNeedSubmit = false;
        }
        await Wait.All(submits);
        return ZelqConstants.Success;
    }

    /// <summary>A score goes only to the ranking that it was earned in, and for the account that earned it.</summary>
    async Task<LeaderboardData?> Send(IVantrelUser user, VantrelMyData standing, RankingDocument? target, string operation)
    {
        if (target is null || target.rankingUniqueId != standing.rankingUniqueId)
            return null;
        if (standing.IsOfAnotherAccount)
            return null;
        standing.unsent = 0;
        var answer = await Backend.Submit(
            Token, new(VantrelHelper.DeviceId, target.rankingId, user.Name, standing.score, standing.groupId));
        standing.isRefused = answer?.result == ServiceReply.Failure;
        // He may have begun the next race meanwhile.
        if (Accepted(answer, operation) is not { } reply || GetMyData(user) != standing)
            return null;
        var leaderboard = TransformLeaderboardData(user, reply.group, reply.rankings, reply.remainingTime, reply.isOver);
        GetLeaderboardCache(user)?.ForceUpdate(leaderboard);
        return leaderboard;
    }
}
