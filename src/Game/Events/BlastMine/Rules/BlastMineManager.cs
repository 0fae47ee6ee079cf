namespace Orbolo;

public enum BlastMineOpenAction { None = 0, StartPopup = 1, MainPopup = 2, ClosedForJoin = 3, TransitionPopup = 4 }

/// <summary>
/// Rounds of twenty minutes against four simulated rivals, in which the bubbles score that bombs destroy. The first place opens the
/// next of a day's three stages, any other brings another try. A joined round counts until its result is claimed.
/// </summary>
public sealed partial class BlastMineManager : BaseEventManager, IRivalRound
{
    public const string LiveOpsEventId = "blast_mine", SorvanicKey = "blast_mine";
    public const int DefaultUnlockLevel = 32, StageMin = 1, StageMax = 3;
    public const string ROOT_BADGE_PATH = "EventTab/BlastMine";
    public const string NOTICE_BADGE_PATH = ROOT_BADGE_PATH + "/Notice", RESULT_BADGE_PATH = NOTICE_BADGE_PATH + "/Result";
    const string ResourceTuningPath = "BlastMineTuning", ResourceAtlasPath = "CachedBlastMineAtlas";
    const string AtlasProbeSpriteName = "chest_01_open_blastmine";

    readonly LocalDummyConfig?[] _configs = new LocalDummyConfig?[StageMax];
    BlastMineTuning? _tuning;
    SpriteAtlas? _atlas;
    bool _initialized;

    public static BlastMineManager Instance { get; } = new();

    public LiveOpsGateValue Gate => LiveOpsCycleHelper.GateWithPendingSettlement(LiveOpsEventId, DefaultUnlockLevel);

    public override int UnlockLevel => Gate.UnlockLevel;

    public override bool IsAvailableLevel => Gate.IsAvailable(PlayerInfo.HighestClearedLevelNumber);

    public bool IsEnabled => Gate.IsEnabled;

    public bool IsOnline => Reachability.IsOnline && !TrovaneHelper.IsServiceUnavailable;

    public BlastMineTuning? Tuning => _tuning;

    static DateTime Now => TimeHelper.NowUtc;

    /// <summary>Claims today's place in the lobby, and answers whether a race that began earlier has it.</summary>
    public static bool ClaimAndGiveWay()
    {
        const string key = EventBannerExclusivityHelper.Key.BlastMine;
        EventBannerExclusivityHelper.ClaimExposure(key, BlastMineSchedule.DayStartUtc(Now), BlastMineSchedule.NextDayStartUtc(Now));
        return EventBannerExclusivityHelper.ShouldSuppress(key);
    }

    public override ZelqResult Initialize()
    {
        for (var stage = StageMin; stage <= StageMax; stage++)
            if ((_configs[stage - 1] ??= LocalDummyConfig.Load($"BlastMineConfig_S{stage}")) is null)
                return Fail($"[BlastMine] Config 로드 실패: Resources/BlastMineConfig_S{stage}");
        if ((_tuning ??= LoadTable<BlastMineTuning>(ResourceTuningPath)) is null)
            return Fail("[BlastMine] Tuning 로드 실패: Resources/" + ResourceTuningPath);

        _userData = LoadUserData();
        _initialized = true;
        DropUnreadableRound();
        EnsureDailyRollover();
        RefreshAtlas();
        return ZelqResult.Success;
    }

    public bool EnsureReady() =>
        _initialized ? _configs[0] is not null && _tuning is not null && _userData is not null : !Initialize().HasError();

    public void SetConfigsForTest(LocalDummyConfig? s1, LocalDummyConfig? s2, LocalDummyConfig? s3, BlastMineTuning? tuning) =>
        (_configs[0], _configs[1], _configs[2], _tuning) = (s1, s2, s3, tuning);

    /// <summary>Brings the day, the rivals and both timers up to now.</summary>
    public ZelqResult CheckTimer()
    {
        if (!IsEnabled)
            return ZelqResult.Success;
        if (!EnsureReady())
            return ZelqResult.Failure;

        DropRoundAhead();
        EnsureDailyRollover();
        RefreshIfOnline();
        RefreshAtlas();
        if (TryGetRoundEndUtc(out var end))
            LocalTimerManager.SetTimer(TimerKeys.BlastMine, Now, end);
        else
            LocalTimerManager.RemoveTimer(TimerKeys.BlastMine);
        LocalTimerManager.SetTimer(TimerKeys.BlastMineDaily, Now, BlastMineSchedule.NextDayStartUtc(Now));
        return ZelqResult.Success;
    }

    [FailureValue(BlastMineOpenAction.None)]
    public BlastMineOpenAction ResolveOpenAction()
    {
        if (!IsAvailableLevel || !EnsureReady())
            return BlastMineOpenAction.None;
        if (HasJoinedRound)
            return BlastMineOpenAction.MainPopup;
        if (!IsOnline || TodayFinished)
            return BlastMineOpenAction.None;
        if (!BlastMineSchedule.CanStartRound(Now))
            return BlastMineOpenAction.ClosedForJoin;
        return CurrentAttempt > 1 || CurrentStage > StageMin ? BlastMineOpenAction.TransitionPopup : BlastMineOpenAction.StartPopup;
    }

    public void RefreshResultBadge()
    {
        BadgeWrapper.SetDot(RESULT_BADGE_PATH, IsRoundFinished);
    }

    public ZelqResult RefreshAtlas() => HasJoinedRound ? LoadAtlas() : UnloadAtlas();

    public ZelqResult LoadAtlas()
    {
        if (_atlas is not null && !SpriteCacheWrapper.Get(AtlasProbeSpriteName).HasError())
            return ZelqResult.Success;
        if ((_atlas ??= Assets.Load<SpriteAtlas>(ResourceAtlasPath)) is null)
            return Fail("[BlastMine] 아틀라스 로드 실패: Resources/" + ResourceAtlasPath);
        SpriteCacheHelper.AddSpriteAtlasDynamically(_atlas!);
        return ZelqResult.Success;
    }

    public ZelqResult UnloadAtlas()
    {
        if (_atlas is null)
            return ZelqResult.Success;
        SpriteCacheHelper.RemoveSpriteAtlasDynamically(_atlas);
        Assets.Release<SpriteAtlas>(ResourceAtlasPath);
        _atlas = null;
        return ZelqResult.Success;
    }

    /// <summary>A table of content/data/BlastMine, or null when there is none.</summary>
    internal static T? LoadTable<T>(string name) where T : class =>
        DataFile.Load("BlastMine/" + name) is { } json ? Json.Fields.Read<T>(json) : null;

    static ZelqResult Fail(string message)
    {
        DebugWrapper.LogError(message);
        return ZelqResult.Failure;
    }
}
