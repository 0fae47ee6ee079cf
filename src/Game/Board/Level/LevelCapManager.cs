/*
 * Works out the highest playable level as the smaller of the local count and the server's cap,
 * then lifts it to the highest result stored so far. Initialize has to come before the first read
 * of MaxLevel. The result is kept until Reset, which an update of the cap's key in the remote
 * configuration calls too.
 */
namespace LevelCapSystem;

/// <summary>How many levels may be played: those that this build has, up to a cap of the server, and never fewer than before.</summary>
public class LevelCapManager
{
    const string RemoteKeyMaxLevel = "maxLevel";
    const string PrefsKeyCachedRemoteLevel = "CachedRemoteLevel";
    const string PrefsKeyHighestMaxLevel = "HighestMaxLevel";

    Func<int>? localLevelProvider;
    int fallbackLevel;

    /// <summary>-1 until it is worked out.</summary>
    int cachedMaxLevel = -1;

    public static LevelCapManager Instance { get; } = new();

    public int MaxLevel
    {
        get
        {
            // Before Initialize the fallback field is still 0, so such a read returns 0 and caches
            // nothing.
            if (localLevelProvider is null)
            {
                ZelqLogger.LogError("[LevelCapManager] Not initialized yet! Call Initialize() first.");
                return fallbackLevel;
            }
            if (cachedMaxLevel < 0)
                cachedMaxLevel = CalculateMaxLevel(fallbackLevel);
            return cachedMaxLevel;
        }
    }

    /// <param name="localLevelProvider">The levels that this build has.</param>
    public ZelqResult Initialize(Func<int> localLevelProvider, int fallbackLevel)
    {
        this.localLevelProvider = localLevelProvider;
        this.fallbackLevel = fallbackLevel;
        return Reset();
    }

    /// <summary>Works the number out anew at the next read.</summary>
    public ZelqResult Reset()
    {
        cachedMaxLevel = -1;
        return ZelqResult.Success;
    }

    [FailureValue(Member = nameof(fallback))]
    int CalculateMaxLevel(int fallback)
    {
        // A count below 1 means that the build's levels aren't known; the fallback is returned
        // before any preference is touched.
        var local = localLevelProvider!();
        if (local < 1)
        {
            ZelqLogger.LogError($"[LevelCapManager] Invalid Local Level: {local}");
            return fallback;
        }

        // The server's value is stored, so a later run without an answer still has a cap. It is a
        // long and is limited before the cast; a value below 1 leaves the stored cap alone.
        if (GetRemoteConfigValue() is >= 1 and var remote)
            Preferences.SetInt(PrefsKeyCachedRemoteLevel, (int)Math.Min(remote, int.MaxValue));
        var cap = Preferences.GetInt(PrefsKeyCachedRemoteLevel, -1);
        if (cap < 1)
        {
            ZelqLogger.LogWarning("No Remote, No Cache. Using Fallback.");
            cap = fallback;
        }

        // With 300 local levels, a cap of 250 and a stored highest of 280, max is 250, the stored
        // value stays and 280 is returned.
        var max = Math.Min(local, cap);
        if (Preferences.GetInt(PrefsKeyHighestMaxLevel, -1) < max)
            Preferences.SetInt(PrefsKeyHighestMaxLevel, max);
        return Math.Max(max, Preferences.GetInt(PrefsKeyHighestMaxLevel, -1));
    }

    /// <summary>-1 unless the server has said it.</summary>
    static long GetRemoteConfigValue() =>
        KestromRemoteConfig.GetInstance.GetValue(RemoteKeyMaxLevel) is { Source: ValueSource.RemoteValue } value ? value.LongValue : -1;

    /// <summary>
    /// The fetch isn't awaited, so MaxLevel can be read before the answer is there and then rests
    /// on the stored cap or the fallback.
    /// </summary>
    [Startup(StartupPhase.AfterFirstScene)]
    static void InitRemoteConfig()
    {
        KestromRemoteConfig.GetInstance.OnConfigUpdateListener += HandleConfigUpdate;
        KestromRemoteConfig.GetInstance.FetchAndActivateAsync(TimeSpan.Zero).Forget();
    }

    static void HandleConfigUpdate(object? sender, ConfigUpdateEventArgs args)
    {
        if (args.UpdatedKeys.Contains(RemoteKeyMaxLevel))
            Instance.Reset();
    }
}
