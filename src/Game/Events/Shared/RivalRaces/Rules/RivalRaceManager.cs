namespace Orbolo;

public enum RivalRaceEnterState { NotRunning = 0, ClosedForJoin = 1, PendingResult = 2, Active = 3 }

public enum RivalRaceOpenAction { None = 0, StartPopup = 1, MainPopup = 2, ClosedForJoin = 3 }

/// <summary>
/// A race against 49 simulated rivals, round by round: won levels score, steps pay on the way, and the final rank pays and moves the
/// player's tier. A joined round counts until its result is claimed.
/// </summary>
/// <param name="name">Begins the names of its tables, popups, preferences and red dots.</param>
public abstract partial class RivalRaceManager(string name, string eventId, string timerKey, RivalRaceSchedule schedule)
    : BaseEventManager, ILocalDummyEventContent, IRivalRound
{
    LocalDummyConfig? _config;
    LocalDummyProgressTable? _progressTable;
    readonly RivalLookPools _pools = new();
    SpriteAtlas? _atlas;
    bool _initialized;

    public string Name => name;

    public string LiveOpsEventId => eventId;

    public string PoolKey => eventId;

    public string TimerKey => timerKey;

    public string StartPopupName => name + "StartPopup";

    public string MainPopupName => name + "MainPopup";

    public string TutorialPopupName => name + "TutorialPopup";

    public abstract RivalRaceLogger Logger { get; }

    public abstract LiveOpsGateValue Gate { get; }

    public override int UnlockLevel => Gate.UnlockLevel;

    /// <summary>False while a race that rests with its gate is switched off.</summary>
    public virtual bool IsEnabled => true;

    public bool IsOnline => Reachability.IsOnline && !TrovaneHelper.IsServiceUnavailable;

    public RivalRaceOvertakePolicy OvertakePolicy { get; } = new();

    public RivalRaceProfiles Profiles => _pools.Profiles(_config);

    string ResourceConfigPath => name + "Config";

    string ResourceProgressPath => name + "ProgressTable";

    string ResourceAtlasPath => $"Cached{name}Atlas";

    public void SetConfig(LocalDummyConfig config) => _config = config;

    public void SetNicknamePool(string[]? nicknames) => _pools.SetNicknames(nicknames);

    /// <summary>An empty list leaves its pool as it is.</summary>
    public void SetProfilePool(
        ProfileManager.AvatarType[]? normalAvatars, ProfileManager.AvatarType[]? premiumAvatars,
        ProfileManager.FrameType[]? normalFrames, ProfileManager.FrameType[]? premiumFrames) =>
        _pools.SetLooks(normalAvatars, premiumAvatars, normalFrames, premiumFrames);

    public override ZelqResult Initialize()
    {
        if ((_config ??= LocalDummyConfig.Load(ResourceConfigPath)) is null)
            return Missing("Config", ResourceConfigPath);
        if ((_progressTable ??= LocalDummyProgressTable.Load(ResourceProgressPath)) is null)
            return Missing("프로그레스 표", ResourceProgressPath);

        _userData = LoadUserData();
        _pools.ForgetProfiles();
        _initialized = true;
        DropUnreadableRound();
        RefreshAtlas();
        return ZelqResult.Success;
    }

    /// <summary>Brings the rivals up to now, and the timer to the end of the round.</summary>
    public ZelqResult CheckTimer()
    {
        if (!IsEnabled)
            return ZelqResult.Success;
        if (!EnsureReady())
            return ZelqResult.Failure;

        DropRoundAhead();
        RefreshAtlas();
        RefreshIfOnline();
        if (TryGetRoundEndUtc(out var end))
            LocalTimerManager.SetTimer(timerKey, DateTimeWrapper.NowUtc, end);
        else
            LocalTimerManager.RemoveTimer(timerKey);
        return ZelqResult.Success;
    }

    public ZelqResult RefreshAtlas() => IsEventRunning || HasJoinedSeason ? LoadAtlas() : UnloadAtlas();

    protected bool EnsureReady() => _initialized || !Initialize().HasError();

    ZelqResult LoadAtlas()
    {
        if (_atlas is not null)
            return ZelqResult.Success;
        if ((_atlas = Assets.Load<SpriteAtlas>(ResourceAtlasPath)) is null)
            return Missing("아틀라스", ResourceAtlasPath);
        SpriteCacheHelper.AddSpriteAtlasDynamically(_atlas);
        return ZelqResult.Success;
    }

    ZelqResult UnloadAtlas()
    {
        if (_atlas is null)
            return ZelqResult.Success;
        SpriteCacheHelper.RemoveSpriteAtlasDynamically(_atlas);
        Assets.Release<SpriteAtlas>(ResourceAtlasPath);
        _atlas = null;
        return ZelqResult.Success;
    }

    ZelqResult Missing(string what, string path)
    {
        DebugWrapper.LogError($"[{name}] {what} 로드 실패: Resources/{path}");
        return ZelqResult.Failure;
    }
}
