using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using Environment = ZelqPlatform.KestromConfig.Environment;

namespace ZelqPlatform.Vantrel;

public enum VantrelState { TryInitialize = 0, Ready = 1, FailInitialize = 2 }

/// <summary>
/// The client of the ranking service. For each feature it keeps the player's standing, which is stored, and his group's leaderboard,
/// which isn't. Null, false or the failure code always means that nothing usable is at hand now.
/// </summary>
public partial class VantrelHelperImpl
{
    protected readonly Environment environment;
    protected readonly VantrelMyDataStorage myDataStorage;
    protected VantrelState currentState;
    protected TimerCache<RankingDocument[]> rankingsCache = null!;

    public VantrelHelperImpl(Environment environment)
    {
        this.environment = environment;
        myDataStorage = new(environment);
        Init();
    }

    public VantrelState CurrentState => currentState;

    static string? Token => TrovaneHelper.AccessToken;

    /// <summary>Brings all standings in line with the service, and sends the scores that it lacks. It can be called at any time.</summary>
    public async Task<int> UpdateAll()
    {
        // However it ends, nobody goes on waiting for it.
        var state = VantrelState.FailInitialize;
        try
        {
            if (await UpdateDeviceId() is not { result: ServiceReply.Success })
            {
                ZelqLogger.Log("VantrelHelper :: UpdateAll : update device id fail");
                return ZelqConstants.Fail;
            }
            var documents = await GetLatestDocuments();
            if (Assertion.Fails(documents is not null, "VantrelHelper :: UpdateAll : GetRankingDocuments fail"))
                return ZelqConstants.Fail;
            if (documents.result == ServiceReply.Failure)
            {
                state = documents.reason == "user not found" ? VantrelState.Ready : VantrelState.FailInitialize;
                return ZelqConstants.Success;
            }
            TakeDocuments(documents);
            foreach (var key in VantrelHelper.VantrelUsers.Keys)
            {
                OwedPrizes.ForgetPaid(key, documents.groups!.Where(static group => !group.isOver).Select(static group => group._id));
                OwedPrizes.Recover(key, documents.groups!.Select(static group => group._id));
            }
            await SyncLocalScoreIfNeed();
            myDataStorage.Save();
            state = VantrelState.Ready;
            return ZelqConstants.Success;
        }
        finally
        {
            var wasReady = currentState == VantrelState.Ready;
            currentState = state;
            if (state == VantrelState.FailInitialize)
                Retries.GoOnAsync(nameof(VantrelHelperImpl), TryAgainAsync).Forget();
            else if (!wasReady)
                VantrelHelper.TellReadyAsync().Forget();
        }
    }

    public static async Task<UpdateDeviceIdResponse?> UpdateDeviceId() =>
        await TrovaneHelper.WaitReady() ? await Backend.UpdateDeviceId(Token, new(VantrelHelper.DeviceId)) : null;

    public async Task<GetRankingDocumentsResult?> GetRankingDocuments() =>
        await TrovaneHelper.WaitReady() ? await Backend.GetRankingDocuments(Token, new(VantrelHelper.DeviceId)) : null;

    /// <summary>At once, as it is stored. Null when the player hasn't joined.</summary>
    public VantrelMyData? GetMyData(IVantrelUser? user) => IsGiven(user) ? myDataStorage.GetMyData(user.Key) : null;

    /// <summary>The same after the first refresh, however that ended.</summary>
    public async Task<VantrelMyData?> GetMyDataAsync(IVantrelUser? user)
    {
        if (!IsGiven(user))
            return null;
        await WaitForState();
        return GetMyData(user);
    }

    /// <summary>The ranking that the feature chooses among those that there are now.</summary>
    public async Task<RankingDocument?> GetTargetRanking(IVantrelUser? user)
    {
        if (!IsGiven(user))
            return null;
        if (await WaitForState())
            return SelectTargetRanking(user, await rankingsCache.GetDataAsync());
        ZelqLogger.Log("------------ GetTargetRanking :: current state is not Ready");
        return null;
    }

    /// <summary>After a login that may have changed the account.</summary>
    internal int InitForSocial()
    {
        currentState = VantrelState.TryInitialize;
        UpdateAll().Forget();
        return ZelqConstants.Success;
    }

    protected int Init()
    {
        currentState = VantrelState.TryInitialize;
        myDataStorage.Load();
        CreateRankingsCache();
        UpdateAll().Forget();
        return ZelqConstants.Success;
    }

    protected int RestoreMyData(RankingDocument targetRanking)
    {
        if (FindVantrelUserWithRankingDocument(targetRanking) is not { } user)
        {
            ZelqLogger.LogWarning(
                "VantrelHelper :: RestoreMyData fail. could not found target VantrelUser. rankingUniqueId : "
                    + $"{targetRanking.rankingUniqueId}");
            return ZelqConstants.Fail;
        }
        // A leaderboard from before would go on updating the standing that this one replaces.
        RemoveLeaderboardCache(user);
        myDataStorage.Add(user.Key, VantrelMyData.Create(targetRanking));
        return ZelqConstants.Success;
    }

    protected IVantrelUser? FindVantrelUserWithRankingDocument(RankingDocument targetRanking) =>
        VantrelHelper.VantrelUsers.Values.FirstOrDefault(user => user.IsTarget(targetRanking));

    protected RankingDocument? SelectTargetRanking(IVantrelUser user, RankingDocument[]? rankings) =>
        rankings is null ? null : user.SelectRanking(rankings);

    /// <summary>Without an account there is nothing to try: who logs in refreshes too.</summary>
    async Task<bool> TryAgainAsync()
    {
        if (currentState == VantrelState.FailInitialize && Contests.IsConnected)
            await UpdateAll();
        return currentState != VantrelState.FailInitialize;
    }

    /// <summary>Asks again when he has ended a race meanwhile or joined one, since the answer would bring the last one back.</summary>
    async Task<GetRankingDocumentsResult?> GetLatestDocuments()
    {
        VantrelMyData[] standings;
        GetRankingDocumentsResult? documents;
        do
        {
            standings = myDataStorage.Standings;
            documents = await GetRankingDocuments();
        }
        while (!standings.SequenceEqual(myDataStorage.Standings));
        return documents;
    }

    [NonTryCatchable]
    void TakeDocuments(GetRankingDocumentsResult documents)
    {
        myDataStorage.TrimWithGetRankingDocumentsResponse(documents);
        foreach (var ranking in documents.rankings!)
        {
            if (StandingIn(ranking) is { } standing)
                standing.UpdateWithRankingDocument(ranking);
            else
                RestoreMyData(ranking);
        }
        foreach (var group in documents.groups!)
        {
            if (myDataStorage.GetKeyByRankingUniqueId(group.rankingUniqueId) is not { } key
                || VantrelHelper.GetVantrelUser(key) is not { } user)
                continue;
            if (SelectTargetRanking(user, documents.rankings) is not { } target)
                continue;
            var remainingTime = (int)(target.endTime - documents.serverTime).TotalSeconds;
            GetLeaderboardCache(user)?.ForceUpdate(TransformLeaderboardData(user, group, group.leaderboard, remainingTime, group.isOver));
        }

        // The group of a standing that was just dropped must not be shown any longer, nor keep the player from joining.
        foreach (var key in leaderboardCaches.Keys.Where(key => myDataStorage.GetMyData(key) is null).ToArray())
            leaderboardCaches.Remove(key);
    }

    VantrelMyData? StandingIn(RankingDocument ranking) =>
        myDataStorage.GetKeyByRankingUniqueId(ranking.rankingUniqueId) is { } key ? myDataStorage.GetMyData(key) : null;

    /// <summary>Waits for the first refresh, and answers whether it succeeded.</summary>
    async Task<bool> WaitForState()
    {
        if (currentState == VantrelState.TryInitialize)
            await Wait.Until(() => currentState != VantrelState.TryInitialize);
        return currentState == VantrelState.Ready;
    }

    static bool IsGiven([NotNullWhen(true)] IVantrelUser? user, [CallerMemberName] string operation = "") =>
        user is not null || !Assertion.Fails(false, $"Vantrel :: VantrelHelper :: {operation} : user is null !");
}
