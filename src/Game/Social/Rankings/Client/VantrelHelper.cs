using ZelqPlatform.KestromConfig;
using Environment = ZelqPlatform.KestromConfig.Environment;

namespace ZelqPlatform.Vantrel;

/// <summary>A feature that competes in rankings: it tells the client which of them are its own, and how it scores.</summary>
public interface IVantrelUser
{
    /// <summary>It is registered under this, and so is the player's standing.</summary>
    string Key { get; }

    /// <summary>What one submit adds.</summary>
    int SubmitScoreDelta { get; }

    /// <summary>Nothing more is added once this many points wait to be sent.</summary>
    int AllowedLocalServerScoreDiffWithBackup { get; }

    string Name { get; }

    int GetTier(RankingDocument? targetRanking);

    /// <summary>The one to join, or to finish: one that has ended counts until it is confirmed.</summary>
    RankingDocument? SelectRanking(RankingDocument[] rankings);

    bool IsTarget(RankingDocument? ranking);

    VantrelItemData? CreateVantrelItemData(string name, LeaderboardValue? leaderboardValue, int rank);
}

/// <summary>The way to the client of the races, the rush and the league, and the list of the features that use it.</summary>
public static class VantrelHelper
{
    const string NoDeviceId = "NONE";

    static readonly OrderedDictionary<string, IVantrelUser> vantrelUsers = [];
    static readonly OrderedDictionary<Environment, VantrelHelperImpl> instances = [];

    static VantrelHelperImpl? instance;

    /// <summary>The rankings can be read. Who has asked for them before got nothing.</summary>
    public static event Action? BecameReady;

    /// <summary>Made on first use, for the environment of that moment.</summary>
    public static VantrelHelperImpl Instance => instance ??= Prepare();

    public static IReadOnlyDictionary<string, IVantrelUser> VantrelUsers => vantrelUsers;

    /// <summary>One for the installation: the derby and the cloud save send the same.</summary>
    public static string DeviceId
    {
        get => Preferences.GetText(Sorvanic.SorvanicHelper.DeviceIdKey, NoDeviceId);
        set
        {
            Preferences.SetText(Sorvanic.SorvanicHelper.DeviceIdKey, value);
            Preferences.Save();
        }
    }

    /// <summary>A server on this machine may answer while the client is still being made.</summary>
    internal static async Task TellReadyAsync()
    {
        await Wait.NextFrame();
        BecameReady?.Invoke();
    }

    /// <summary>The first user of a key stays.</summary>
    public static void SetVantrelUser(IVantrelUser? user)
    {
        if (Assertion.Fails(user is not null, "Vantrel :: VantrelHelper :: SetVantrelUser : user is null !"))
            return;
        if (!vantrelUsers.TryAdd(user.Key, user))
            ZelqLogger.LogWarning($"Vantrel :: VantrelHelper :: SetVantrelUser : {user.Key} has a user already");
    }

    public static IVantrelUser? GetVantrelUser(string key)
    {
        if (!vantrelUsers.TryGetValue(key, out var user))
            ZelqLogger.LogWarning($"VantrelHelper.GetVantrelUser fail !! not contains key : {key}");
        return user;
    }

    internal static void PrepareDeviceId()
    {
        if (DeviceId == NoDeviceId)
            DeviceId = CreateDeviceId();
    }

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void SetTrovaneCallback()
    {
        TrovaneHelper.OnCompleteInit += OnCompleteInitTrovane;
        TrovaneHelper.OnCompleteSocialLogin += OnCompleteTrovaneSocialLogin;
        ReplacedSave.TakingUp += FetchAnew;
    }

    static void OnCompleteInitTrovane(LoginResult result, LoginBridge.TYPE type)
    {
        if (VantrelConfig.UsePreInit)
            instance ??= Prepare();
    }

    /// <summary>The device may have another account now.</summary>
    static void OnCompleteTrovaneSocialLogin(LoginResult result, LoginBridge.TYPE bridgeType)
    {
        if (result is LoginResult.Success or LoginResult.SuccessWithResolveDuplicateLogin)
            FetchAnew();
    }

    static void FetchAnew()
    {
        foreach (var client in instances.Values)
        {
            client.RemoveAllCaches();
            client.InitForSocial();
        }
    }

    static VantrelHelperImpl Prepare()
    {
        PrepareDeviceId();
        PrepareInstances();
        return instances[ConfigManager.TargetEnvironment];
    }

    static string CreateDeviceId() => $"{Guid.NewGuid()}_DEVICEID";

    static int PrepareInstances()
    {
        instances.Add(ConfigManager.TargetEnvironment, new(ConfigManager.TargetEnvironment));
        return ZelqConstants.Success;
    }
}
