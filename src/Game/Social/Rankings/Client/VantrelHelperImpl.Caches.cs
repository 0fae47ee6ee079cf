/*
 * Keeps the list of rankings and one leaderboard per feature, each in a TimerCache that is filled
 * by the fetch methods here. Reading a leaderboard waits for the first refresh, then finds or
 * makes the feature's cache, whose fetch picks the target ranking, asks for the player's group and
 * turns the reply into LeaderboardData. The update handlers write into the standings, so a
 * standing and its leaderboard cache must be dropped or replaced together.
 */
namespace ZelqPlatform.Vantrel;

// The list of rankings and the leaderboards. Whatever comes into one of these caches also updates the stored standings.
public partial class VantrelHelperImpl
{
    static readonly TimeSpan rankingsExpiry = TimeSpan.FromSeconds(1), leaderboardExpiry = TimeSpan.FromSeconds(30);

    /// <summary>By the key of the feature.</summary>
    protected readonly Dictionary<string, TimerCache<LeaderboardData>> leaderboardCaches = [];

    /// <summary>Null when the player hasn't joined.</summary>
    public async Task<LeaderboardData?> GetLeaderboardData(IVantrelUser? user) =>
        IsGiven(user) && await WaitForState() && GetLeaderboardCache(user) is { } cache ? await cache.GetDataAsync() : null;

    /// <param name="data">In the order of the ranks, under keys such as "name|id".</param>
    public LeaderboardData? TransformLeaderboardData(
        IVantrelUser? user, GroupDocument? groupDocument, OrderedDictionary<string, LeaderboardValue>? data, int remainingTime,
        bool isOver = false)
    {
        // Missing data gives null and not an empty leaderboard, which lets Join tell that there is
        // nothing to store.
        if (data is null || !IsGiven(user))
            return null;
        ZelqLogger.Log($"VantrelHelper :: TransformLeaderboardData .. {user.Key} .. remainingTime : {remainingTime}");
        // Rank comes from the position alone: a second entry under "Ann|17" becomes the name "Ann"
        // with rank 2. Without a group the tier is 0 and the group id null.
        var leaderboard = new LeaderboardData
        {
            isOver = isOver,
            itemDatas = [.. data.Select((member, i) => user.CreateVantrelItemData(member.Key.Split('|')[0], member.Value, i + 1)!)],
            groupId = groupDocument?._id,
            tier = groupDocument?.tier ?? 0,
            groupCreatedAt = groupDocument?.createdAt ?? default,
        };
        leaderboard.SetEndTime(remainingTime);
        return leaderboard;
    }

    /// <summary>Forgets the feature's standing and its group.</summary>
    public int RemoveCache(IVantrelUser? user)
    {
        if (!IsGiven(user))
            return ZelqConstants.Fail;
        // A cache left behind would make CreateLeaderboardCache return null at the next Join,
        // which then fails, and would go on updating the dropped standing.
        RemoveLeaderboardCache(user);
        rankingsCache.ReserveUpdate();
        myDataStorage.Remove(user.Key);
        myDataStorage.Save();
        return ZelqConstants.Success;
    }

    /// <summary>The next read of the feature's leaderboard fetches it.</summary>
    public int ReserveUpdateCache(IVantrelUser? user) => IsGiven(user) ? ReserveUpdateLeaderboardCache(user) : ZelqConstants.Fail;

    public int RemoveAllCaches()
    {
        // Goes by the registered features, so a standing stored under a key without one stays.
        foreach (var user in VantrelHelper.VantrelUsers.Values)
            RemoveCache(user);
        return ZelqConstants.Success;
    }

    protected TimerCache<RankingDocument[]> CreateRankingsCache()
    {
        rankingsCache = new(rankingsExpiry, GetRankings);
        rankingsCache.OnUpdateCache += rankings =>
        {
            // A ranking without a standing is skipped here; only TakeDocuments restores one.
            foreach (var ranking in rankings)
                StandingIn(ranking)?.UpdateWithRankingDocument(ranking);
        };
        return rankingsCache;
    }

    /// <summary>
    /// Must not wait for the first refresh: SyncLocalScoreIfNeed reads this cache from inside it,
    /// and the two would wait for each other.
    /// </summary>
    protected async Task<RankingDocument[]?> GetRankings() =>
        await TrovaneHelper.WaitReady() ? Accepted(await Backend.GetRankings(Token), nameof(GetRankings))?.rankings : null;

    /// <summary>Null when the feature has one already.</summary>
    protected TimerCache<LeaderboardData>? CreateLeaderboardCache(IVantrelUser? user, VantrelMyData? myData)
    {
        if (!IsGiven(user))
            return null;
        var cache = new TimerCache<LeaderboardData>(leaderboardExpiry, () => GetMyGroupRankingData(user));
        // The handler holds this very standing and doesn't look it up by key. Whoever stores
        // another one under the key has to remove the cache first, as RestoreMyData does.
        cache.OnUpdateCache += leaderboard => myData?.UpdateWithLeaderboardData(leaderboard);
        if (leaderboardCaches.TryAdd(user.Key, cache))
            return cache;
        ZelqLogger.LogWarning($"Vantrel :: VantrelHelper :: CreateLeaderboardCache : {user.Key} has a cache already");
        return null;
    }

    protected TimerCache<LeaderboardData>? GetLeaderboardCache(IVantrelUser? user)
    {
        if (!IsGiven(user))
            return null;
        if (leaderboardCaches.TryGetValue(user.Key, out var cache))
            return cache;
        // After a start the stored standing is enough to make the cache on first use. Without a
        // standing there is none, and that is how GetLeaderboardData comes to answer null.
        return myDataStorage.GetMyData(user.Key) is { } myData ? CreateLeaderboardCache(user, myData) : null;
    }

    protected int RemoveLeaderboardCache(IVantrelUser? user)
    {
        if (!IsGiven(user))
            return ZelqConstants.Fail;
        leaderboardCaches.Remove(user.Key);
        return ZelqConstants.Success;
    }

    protected int ReserveUpdateLeaderboardCache(IVantrelUser? user)
    {
        if (!IsGiven(user))
            return ZelqConstants.Fail;
        // Having no cache counts as success too, as there is nothing to renew.
        leaderboardCaches.GetValueOrDefault(user.Key)?.ReserveUpdate();
        return ZelqConstants.Success;
    }

    protected async Task<LeaderboardData?> GetMyGroupRankingData(IVantrelUser? user)
    {
        if (!IsGiven(user) || await GetTargetWithAccount(user) is not { } target)
            return null;
        var reply = Accepted(await Backend.GetMyGroup(Token, new(VantrelHelper.DeviceId, target.rankingId)), nameof(GetMyGroupRankingData));
        return reply is null ? null : TransformLeaderboardData(user, reply.group, reply.ranking, reply.remainingTime, reply.isOver);
    }

    /// <summary>
    /// The account comes first, since the callers send its token right after this.
    /// </summary>
    async Task<RankingDocument?> GetTargetWithAccount(IVantrelUser user) =>
        await TrovaneHelper.WaitReady() ? await GetTargetRanking(user) : null;

    /// <summary>A refusal is logged, and counts as no reply.</summary>
    static T? Accepted<T>(T? reply, string operation) where T : ServiceReply
    {
        // A null reply passes through here unlogged, because null differs from Failure; callers
        // see null either way.
        if (reply?.result != ServiceReply.Failure)
            return reply;
        ZelqLogger.Log($"[vantrel-base] {operation} fail : reason : {reply.reason}");
        return null;
    }
}
