namespace ZelqPlatform.Marquel;

/// <summary>What the leaderboards ask the game about its player.</summary>
public interface IExternalFunctionsDelegate
{
    bool IsReadyTeamAPI { get; }

    /// <summary>Without a team, a text that no team has as its id.</summary>
    string MyTeamId { get; }

    string MyName { get; }

    string? MyCountry { get; }
}

/// <summary>
/// The client of the leaderboards. It keeps the lists of players and teams
/// for an hour, and fetches them when they are read.
/// </summary>
public static partial class MarquelHelper
{
    const string FirstUploadKey = "MARQUEL_FIRST_UPLOAD";
    const int ReadyTimeOutSec = 5;

    /// <summary>Fetches both lists with every login.</summary>
    public static bool CacheOnStart;

    static readonly TimerCache<PlayersListResponse> playersListCache = new(TimeSpan.FromHours(1), RequestPlayersList);
    static readonly TimerCache<TeamsListResponse> teamsListCache = new(TimeSpan.FromHours(1), RequestTeamsList);
    static readonly MarquelPlayerItemDataCollection localPlayerItemDatas = new(null), globalPlayerItemDatas = new(null);
    static readonly MarquelTeamItemDataCollection localTeamItemDatas = new(null), globalTeamItemDatas = new(null);

    static MarquelFriendItemDataCollection? friendItemDatas;
    static IExternalFunctionsDelegate? exFunctionsDelegate;
    static bool isFirstUploadInternal;

    /// <summary>The cache files are read once in a run at most.</summary>
    static bool isRestored;

    static MarquelHelper()
    {
        ZelqLogger.Log("MarquelHelper Initialize");
        playersListCache.OnUpdateCache += static reply =>
        {
            localPlayerItemDatas.Update(reply.local);
            globalPlayerItemDatas.Update(reply.global);
        };
        teamsListCache.OnUpdateCache += static reply =>
        {
            TeamCapacity = reply.capacity;
            localTeamItemDatas.Update(reply.local);
            globalTeamItemDatas.Update(reply.global);
        };
        IsReady = true;
    }

    public static bool IsReady { get; private set; }

    /// <summary>As the last list of teams told it, fetched or saved.</summary>
    public static int TeamCapacity { get; set; }

    public static IExternalFunctionsDelegate? ExFunctions => exFunctionsDelegate;

    public static string? Country => ExFunctions?.MyCountry ?? NativeInterface.GetCurrentLocaleID();

    /// <summary>The game was played here before, but no upload has ever succeeded.</summary>
    public static bool IsNeedMigration => IsFirstUpload && PlatformContext.Instance is { isFirstRun: false };

    public static bool IsWillUpdatePlayersCache => playersListCache.IsWillUpdate;

    public static bool IsWillUpdateTeamsCache => teamsListCache.IsWillUpdate;

    static bool IsFirstUpload
    {
        get => PlayerPrefsUtil.GetBool(FirstUploadKey, true);
        set
        {
            PlayerPrefsUtil.SetBool(FirstUploadKey, value);
            Preferences.Save();
        }
    }

    public static void SetExternalFunctionsDelegate(IExternalFunctionsDelegate? functionsDelegate) =>
        exFunctionsDelegate = functionsDelegate;

    /// <summary>Starts to fetch both lists, and doesn't wait for them.</summary>
    public static async Task<int> UpdateAllCaches()
    {
        if (!await WaitReady(ReadyTimeOutSec))
            return ZelqConstants.Fail;
        playersListCache.Update().Forget();
        teamsListCache.Update().Forget();
        return ZelqConstants.Success;
    }

    /// <summary>Both lists are fetched at their next read.</summary>
    public static async Task<int> ReserveUpdateAllCaches()
    {
        if (!await WaitReady(ReadyTimeOutSec))
            return ZelqConstants.Fail;
        playersListCache.ReserveUpdate();
        teamsListCache.ReserveUpdate();
        return ZelqConstants.Success;
    }

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void SetTrovaneCallback()
    {
        TrovaneHelper.OnCompleteInit += OnCompleteInitTrovane;
        TrovaneHelper.OnCompleteSocialLogin += OnCompleteTrovaneSocialLogin;
    }

    static void OnCompleteInitTrovane(LoginResult result, LoginBridge.TYPE type)
    {
        isFirstUploadInternal = IsFirstUpload;
        if (CacheOnStart)
            UpdateAllCaches().Forget();
        else
            ZelqLogger.Log("marquelhelper :: cache on start is fasle");
    }

    static void OnCompleteTrovaneSocialLogin(LoginResult result, LoginBridge.TYPE bridgeType)
    {
        if (result is LoginResult.Success or LoginResult.SuccessWithResolveDuplicateLogin)
            ReserveUpdateAllCaches().Forget();
    }

    static async Task<bool> WaitReady(int timeoutSec)
    {
        var end = Time.Now + timeoutSec;
        if (!IsReady)
            await Wait.Until(() => IsReady || Time.Now >= end);
        return IsReady;
    }

    /// <summary>After an upload, neither list is true any more.</summary>
    static Task<int> UpdateCacheIfNeed() => ReserveUpdateAllCaches();

    /// <summary>Lets the saved lists stand in for those that weren't fetched in this run.</summary>
    static int EnsureRestored()
    {
        if (isRestored)
            return ZelqConstants.Success;
        isRestored = true;
        var players = playersListCache.CachedData is null
            && playersListCache.Restore(MarquelCacheStorage.LoadPlayers()) == ZelqConstants.Success;
        var teams = teamsListCache.CachedData is null && teamsListCache.Restore(MarquelCacheStorage.LoadTeams()) == ZelqConstants.Success;
        ZelqLogger.Log($"MarquelHelper :: EnsureRestored : players : {players} / teams : {teams}");
        return ZelqConstants.Success;
    }

    static async Task<PlayersListResponse?> RequestPlayersList()
    {
        var reply = await Request(static token => Backend.PlayersList(token, new(Country)));
        MarquelCacheStorage.SavePlayers(reply);
        return reply;
    }

    static async Task<TeamsListResponse?> RequestTeamsList()
    {
        var reply = await Request(static token => Backend.TeamsList(token, new(Country)));
        MarquelCacheStorage.SaveTeams(reply);
        return reply;
    }

    static Task<PlayersFriendsResponse?> RequestPlayersFriends() => Request(static token => Backend.PlayersFriends(token, new([])));

    /// <summary>Null without an account, without a reply, and for a refusal.</summary>
    static async Task<T?> Request<T>(Func<string?, Task<T?>> call) where T : BaseResponse =>
        await TrovaneHelper.WaitReady() && await call(TrovaneHelper.AccessToken) is { result: not ServiceReply.Failure } reply
            ? reply
            : null;

    static bool ValidateResponse<T>(T? response, string methodName) where T : BaseResponse
    {
        ZelqLogger.Log(response switch
        {
            null => $"MarquelHelper :: fail {methodName} : response is null",
            { result: ServiceReply.Failure } => $"MarquelHelper :: fail {methodName} : result is failure / reason : {response.reason}",
            _ => $"MarquelHelper :: success {methodName}",
        });
        return response is { result: not ServiceReply.Failure };
    }

    internal static async Task<bool> ValidateTrovaneAndSession(string methodName)
    {
        if (await TrovaneHelper.WaitReady())
            return true;
        ZelqLogger.Log($"MarquelHelper :: fail {methodName} : Trovane not ready");
        return false;
    }
}
