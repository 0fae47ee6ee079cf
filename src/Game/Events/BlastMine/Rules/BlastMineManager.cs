/*
 * Sets the event up and decides what a tap on it may open. LoadTables fills one config for each
 * stage and then the tuning they share, and EnsureReady answers false until these are there.
 * Initialize and FollowClock both call EnsureDailyRollover, which keeps the day's progress in step
 * with the clock. ResolveOpenAction boils the gate, the joined round, the connection, the day's
 * progress and the schedule down to one action, which the banner and the popups follow.
 */
namespace Orbolo;

public enum BlastMineOpenAction { None = 0, StartPopup = 1, MainPopup = 2, ClosedForJoin = 3, TransitionPopup = 4 }

/// <summary>
/// Rounds of twenty minutes against four simulated rivals, in which the bubbles score that bombs destroy. The first place opens the
/// next of a day's three stages, any other brings another try. A joined round counts until its result is claimed.
/// </summary>
public sealed partial class BlastMineManager() : RivalRoundManager<BlastMineUserData>("BlastMine", TimerKeys.BlastMine)
{
    public const string LiveOpsEventId = "blast_mine", SorvanicKey = "blast_mine";
    public const int DefaultUnlockLevel = 32, StageMin = 1, StageMax = 3;
    public const string ROOT_BADGE_PATH = "EventTab/BlastMine";
    public const string NOTICE_BADGE_PATH = ROOT_BADGE_PATH + "/Notice", RESULT_BADGE_PATH = NOTICE_BADGE_PATH + "/Result";
    const string ResourceTuningPath = "BlastMineTuning", AtlasProbeSpriteName = "chest_01_open_blastmine";

    /// <summary>
    /// Indexed by stage minus one; an entry is null until its table has been loaded.
    /// </summary>
    readonly LocalDummyConfig?[] _configs = new LocalDummyConfig?[StageMax];
    BlastMineTuning? _tuning;

    public static BlastMineManager Instance { get; } = new();

    public LiveOpsGateValue Gate => LiveOpsCycleHelper.GateWithPendingSettlement(LiveOpsEventId, DefaultUnlockLevel);

    public override int UnlockLevel => Gate.UnlockLevel;

    public override bool IsAvailableLevel => Gate.IsAvailable(PlayerInfo.HighestClearedLevelNumber);

    public override bool IsEnabled => Gate.IsEnabled;

    public BlastMineTuning? Tuning => _tuning;

    protected override LocalDummyConfig? ProfileConfig => _configs[0];

    /// <summary>Claims today's place in the lobby, and answers whether a race that began earlier has it.</summary>
    public static bool ClaimAndGiveWay()
    {
        const string key = EventBannerExclusivityHelper.Key.BlastMine;
        // Asking has an effect: the claim is entered first, for the event day that holds this
        // moment, and only then is the question put whether another event goes before.
        EventBannerExclusivityHelper.ClaimExposure(key, BlastMineSchedule.DayStartUtc(Now), BlastMineSchedule.NextDayStartUtc(Now));
        return EventBannerExclusivityHelper.ShouldSuppress(key);
    }

    public override ZelqResult Initialize()
    {
        if (base.Initialize().HasError())
            return ZelqResult.Failure;
        EnsureDailyRollover();
        return ZelqResult.Success;
    }

    /// <summary>
    /// LoadTables reaches the tuning only after all three configs, so a tuning that it has set
    /// means that no stage is missing.
    /// </summary>
    public override bool EnsureReady() => base.EnsureReady() && _configs[0] is not null && _tuning is not null;

    public void SetConfigsForTest(LocalDummyConfig? s1, LocalDummyConfig? s2, LocalDummyConfig? s3, BlastMineTuning? tuning) =>
        (_configs[0], _configs[1], _configs[2], _tuning) = (s1, s2, s3, tuning);

    [FailureValue(BlastMineOpenAction.None)]
    public BlastMineOpenAction ResolveOpenAction()
    {
        if (!IsAvailableLevel || !EnsureReady())
            return BlastMineOpenAction.None;
        // Tested before the connection, the finished day and the schedule, so that a joined round
        // can be opened whatever those say, even when it has ended and waits for its claim.
        if (HasJoinedRound)
            return BlastMineOpenAction.MainPopup;
        if (!IsOnline || TodayFinished)
            return BlastMineOpenAction.None;
        if (!BlastMineSchedule.CanStartRound(Now))
            return BlastMineOpenAction.ClosedForJoin;
        // Stage 1 with attempt 1 is the day's first round and gets the start popup. Stage 1 with
        // attempt 2, or stage 2 with attempt 1, gets the transition.
        return CurrentAttempt > 1 || CurrentStage > StageMin ? BlastMineOpenAction.TransitionPopup : BlastMineOpenAction.StartPopup;
    }

    public void RefreshResultBadge()
    {
        BadgeWrapper.SetDot(RESULT_BADGE_PATH, IsRoundFinished);
    }

    /// <summary>Anew when the cache of pictures has lost it.</summary>
    public override ZelqResult LoadAtlas()
    {
        // One sprite stands for the whole atlas. If it cannot be found, the atlas is unloaded
        // first, so that the base loads it again.
        if (SpriteCacheWrapper.Get(AtlasProbeSpriteName).HasError())
            UnloadAtlas();
        return base.LoadAtlas();
    }

    /// <summary>A table of content/data/BlastMine, or null when there is none.</summary>
    internal static T? LoadTable<T>(string name) where T : class =>
        DataFile.Load("BlastMine/" + name) is { } json ? Json.Fields.Read<T>(json) : null;

    protected override ZelqResult LoadTables()
    {
        // What is loaded already is kept, so another call after a failure only looks for the
        // tables still missing. Stage 1 lands at index 0.
        for (var stage = StageMin; stage <= StageMax; stage++)
            if ((_configs[stage - 1] ??= LocalDummyConfig.Load($"BlastMineConfig_S{stage}")) is null)
                return Missing("Config", $"BlastMineConfig_S{stage}");
        return (_tuning ??= LoadTable<BlastMineTuning>(ResourceTuningPath)) is null
            ? Missing("Tuning", ResourceTuningPath)
            : ZelqResult.Success;
    }

    protected override void FollowClock()
    {
        // A round from a clock far ahead has to go before the day is rolled over and the timer is
        // set to the next day's start.
        DropRoundAhead();
        EnsureDailyRollover();
        LocalTimerManager.SetTimer(TimerKeys.BlastMineDaily, Now, BlastMineSchedule.NextDayStartUtc(Now));
    }
}
