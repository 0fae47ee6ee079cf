/*
 * Runs one event round of the player against simulated rivals. Nearly all calls that need the
 * rivals go through EnsureInit, which restores a fitting save or else generates rivals from a
 * derived seed and saves them. Tick then moves the scores forward slot by slot and saves, while
 * GetLeaderboard only reads them, ranks them with the player's current score and so gives the rank
 * that the rewards depend on. Confirm closes the round: it simulates what is left, takes the final
 * rank and deletes the save. Times are passed in by the caller as UTC.
 */
namespace Orbolo;

public enum LocalDummyPhase
{
    NotStarted = 0,
    Active = 1,
    Ended = 2,
}

public readonly record struct EventResult(int FinalRank, IReadOnlyList<LocalDummyRewardInfo> Rewards);

/// <summary>
/// The player against a table of simulated rivals, for one round of an event. It is built or restored at its first use,
/// which for a new one is the moment of the join. Events reach it through <see cref="LocalDummyRegistry"/>.
/// </summary>
[NonTryCatchable]
public partial class LocalDummyInstance(
    string seasonKey, LocalDummyConfig? config, LocalDummyRuleSet? rules,
    ILocalDummyHost? host, ILocalDummyStorage? storage, IDummyProfileProvider? profiles)
{
    /// <summary>
    /// The key under which the board is stored; it is also checked against the save and mixed into
    /// the seed.
    /// </summary>
    readonly string _seasonKey = seasonKey;
    readonly LocalDummyConfig? _config = config;
    readonly LocalDummyRuleSet? _rules = rules;
    readonly ILocalDummyHost? _host = host;
    readonly ILocalDummyStorage? _storage = storage;
    readonly IDummyProfileProvider? _profiles = profiles;
    readonly Dictionary<DummyType, DummyTypeConfig> _typeMap = BuildTypeMap(config);
    int _seed;
    DateTime _joinedAtUtc, _lastSimulationAtUtc;
    List<DummyState> _dummies = [];
    /// <summary>
    /// The first is set once the setup has been tried, even if it failed for want of a
    /// configuration; the second once the result has been taken.
    /// </summary>
    bool _initialized, _confirmed;

    /// <summary>
    /// A board without a configuration can be constructed, and EnsureInit only logs it; the
    /// exception comes from the first member that reads this property.
    /// </summary>
    LocalDummyConfig Config => _config ?? throw new InvalidOperationException($"The board {_seasonKey} has no configuration.");

    ILocalDummyHost Host => _host ?? throw new InvalidOperationException($"The board {_seasonKey} has no host.");

    IDummyProfileProvider Profiles => _profiles ?? throw new InvalidOperationException($"The board {_seasonKey} has no profiles.");

    public void Join(DateTime nowUtc) => EnsureInit(nowUtc);

    /// <summary>
    /// Initializes nothing. After a restart the saved text alone is enough to count as joined, and
    /// a confirmed board no longer counts.
    /// </summary>
    public bool HasJoined() => !_confirmed && (_initialized && _dummies.Count > 0 || HasSavedData());

    public bool IsParticipating(DateTime nowUtc) => HasJoined() && GetPhase(nowUtc) == LocalDummyPhase.Active;

    public LocalDummyPhase GetPhase(DateTime nowUtc)
    {
        // The start belongs to the active phase and the end doesn't: at exactly EventEndUtc the
        // answer is Ended.
        if (_host is null || nowUtc < _host.EventStartUtc)
            return LocalDummyPhase.NotStarted;
        return nowUtc < _host.EventEndUtc ? LocalDummyPhase.Active : LocalDummyPhase.Ended;
    }

    /// <summary>Simulates every slot that has begun since the last time, up to the freeze before the event's end.</summary>
    public void Tick(DateTime nowUtc)
    {
        EnsureInit(nowUtc);
        var interval = Config.scoreUpdateIntervalMinutes;
        var freezeAt = EventSlotClock.FreezeAtUtc(Host.EventEndUtc, Config.freezeBeforeEndMinutes);
        var target = nowUtc < freezeAt ? nowUtc : freezeAt;
        // The pause is measured up to nowUtc and not up to the freeze. With dedupeMinutes at 5, a
        // call 4 minutes after the last simulated time does nothing.
        if (target <= Host.EventStartUtc || (nowUtc - _lastSimulationAtUtc).TotalMinutes < Config.dedupeMinutes)
            return;
        // The loop begins one past this slot, so the slot that holds the event's start isn't
        // simulated itself. The maximum keeps a last time before the start from adding slots that
        // precede the event.
        var from = Math.Max(SlotOf(Host.EventStartUtc), SlotOf(_lastSimulationAtUtc));
        var targetSlot = SlotOf(target);
        if (targetSlot <= from)
            return;

        var input = InputOfRun();
        // If the last run ended in slot 100 and the target lies in slot 103, slots 101, 102 and
        // 103 run in that order, and the first two are marked offline. One input serves them all,
        // so whatever differs by slot must be set in this loop.
        for (input.slot = from + 1; input.slot <= targetSlot; input.slot++)
        {
            input.slotStartUtc = EventSlotClock.SlotStartUtc(input.slot, interval);
            input.offline = input.slot < targetSlot;
            input.minutesSinceJoin = MinutesSinceJoin(input.slotStartUtc);
            // For a late join these are the slots between the event's start and the join;
            // minutesSinceJoin is 0 in them, because WholeMinutes cuts off negative spans.
            input.preJoin = input.slotStartUtc < _joinedAtUtc;
            input.eventStartUtc = Host.EventStartUtc;
            input.eventEndUtc = Host.EventEndUtc;
            DummyScoreSimulator.SimulateSlot(input);
        }
        // Stores the target rather than nowUtc. Once the freeze is reached, the slot of the last
        // time equals the target slot, and further calls return before the loop.
        _lastSimulationAtUtc = target;
        Save();
    }

    /// <summary>What all slots of one run share: they see the player as he is now.</summary>
    SlotSimInput InputOfRun() => new()
    {
        config = Config,
        dummies = _dummies,
        typeMap = _typeMap,
        seed = _seed,
        playerScore = Host.GetPlayerScore(),
        tier = Host.CurrentTier,
        overtakePolicy = _rules?.Overtake,
        scoreModel = _rules?.Score,
        eventStartSlot = SlotOf(Host.EventStartUtc),
        eventEndSlot = SlotOf(Host.EventEndUtc),
        intervalMinutes = Config.scoreUpdateIntervalMinutes,
    };

    /// <summary>The player and the rivals who have appeared, best first. It simulates nothing.</summary>
    public IReadOnlyList<LeaderboardEntry> GetLeaderboard(DateTime nowUtc)
    {
        EnsureInit(nowUtc);
        var minutes = MinutesSinceJoin(nowUtc);
        // The player has the id -1 and, like the rivals, rank 0 until the sort is done.
        var rows = new List<LeaderboardEntry>(_dummies.Count + 1) { new(0, true, -1, Host.GetPlayerScore(), -1, -1, null) };
        rows.AddRange(_dummies.Where(dummy => dummy.IsRevealedAt(minutes)).Select(dummy => RowOf(dummy, nowUtc)));
        rows.Sort(CompareForDisplay);
        // Ranks follow the position, so equal scores still get different ranks: a player and rival
        // 0 with 50 points each become 1 and 2.
        for (var i = 0; i < rows.Count; i++)
            rows[i] = rows[i] with { Rank = i + 1 };
        return rows;
    }

    LeaderboardEntry RowOf(DummyState d, DateTime nowUtc)
    {
        // Worked out for the slot of nowUtc, so it can change between two calls without a Tick.
        var isActive = ActiveSlotResolver.IsActive(
            _typeMap.GetValueOrDefault(d.type), Config.sessionCycleHours, _seed, d.id,
            SlotOf(Host.EventStartUtc), SlotOf(Host.EventEndUtc), SlotOf(nowUtc), Config.scoreUpdateIntervalMinutes);
        return new(
            0, false, d.id, d.score, d.frameIdx, d.avatarIdx, d.nickname, d.type,
            isActive, d.activeGain, d.inactiveGain, d.goldenName, d.level, d.starCount, d.nameDeco);
    }

    /// <summary>A tie goes to the player, whose id is the lowest.</summary>
    static int CompareForDisplay(LeaderboardEntry a, LeaderboardEntry b) =>
        a.Score != b.Score ? b.Score.CompareTo(a.Score) : a.DummyId.CompareTo(b.DummyId);

    /// <summary>
    /// The player's row is added unconditionally, so First finds one.
    /// </summary>
    public int GetPlayerRank(DateTime nowUtc) => GetLeaderboard(nowUtc).First(row => row.IsUser).Rank;

    public IReadOnlyList<LocalDummyRewardInfo> GetRewards(int rank) => Config.rewardTable?.GetRewards(rank) ?? [];

    public IReadOnlyList<LocalDummyRewardInfo> GetPlayerRewards(DateTime nowUtc) => GetRewards(GetPlayerRank(nowUtc));

    public int GetDummyRevealOffsetMinutes(int dummyId, DateTime nowUtc)
    {
        EnsureInit(nowUtc);
        // An id outside the list gives 0, as does a rival with no delay.
        return _dummies.ElementAtOrDefault(dummyId)?.revealOffsetMinutes ?? 0;
    }

    public DateTime GetLastSimulatedAtUtc(DateTime nowUtc)
    {
        EnsureInit(nowUtc);
        return _lastSimulationAtUtc;
    }

    /// <summary>
    /// Needs a saved text, so a round that was never joined, or that has no storage, doesn't ask
    /// for a confirmation.
    /// </summary>
    public bool NeedsConfirm(DateTime nowUtc) => !_confirmed && GetPhase(nowUtc) == LocalDummyPhase.Ended && HasSavedData();

    /// <summary>The final rank and its rewards. The save is gone afterwards; ask <see cref="NeedsConfirm"/> first.</summary>
    public EventResult Confirm(DateTime nowUtc)
    {
        // Comes first because the missing slots can still change the rank, and because it may
        // write a save, which the deletion below must follow.
        Tick(nowUtc);
        var rank = GetPlayerRank(nowUtc);
        var result = new EventResult(rank, GetRewards(rank));
        _confirmed = true;
        _storage?.Delete(_seasonKey);
        return result;
    }

    void EnsureInit(DateTime nowUtc)
    {
        if (_initialized)
            return;
        // Set before the checks, so that a missing configuration is logged once and not at each
        // call.
        _initialized = true;
        if (_config is null)
        {
            EngineLog.Error($"[LocalDummy] config == null ({_seasonKey}) — 초기화 불가.");
            return;
        }
        // Only a warning: the board is built even from a configuration that fails the check.
        if (!_config.Validate(out var fault))
            EngineLog.Warning($"[LocalDummy] Config 검증 경고 ({_seasonKey}): {fault}");
        WarnIfNoScoreSource();
        if (TryLoadValidSave() is { } save)
        {
            ApplySave(save);
            return;
        }

        // Who joins late meets rivals who have played since the start.
        var eventStart = _host?.EventStartUtc ?? nowUtc;
        _joinedAtUtc = nowUtc;
        // The earlier of the two. With a start at 10:00 and a join at 12:00 it is 10:00, and the
        // next Tick simulates the two hours between; with a join before the start it is the join
        // itself.
        _lastSimulationAtUtc = eventStart < nowUtc ? eventStart : nowUtc;
        _seed = DeriveSeed(_seasonKey, eventStart, CurrentUserId());
        _dummies = DummyTableGenerator.Build(_config, _seed, Profiles, JoinAfterMinutes());
        Save();
    }

    void WarnIfNoScoreSource()
    {
        if (_rules?.Score is not null || Config.types is null or [])
            return;
        // Tiers count from 1 here. Enumerable.Range throws on a negative count, hence the lower
        // bound of 0.
        var tiers = Enumerable.Range(1, Math.Max(0, Config.tierCount));
        if (!Config.types.Any(type => type.count > 0 && tiers.Any(tier => type.GetUpdateProbability(tier, 1) > 0)))
            EngineLog.Error(
                $"[LocalDummy] 점수가 오를 경로가 없다 ({_seasonKey}): RuleSet.Score 미주입 + updateProbabilityByTier 전부 0. 더미가 한 명도 움직이지 않는다.");
    }

    /// <summary>
    /// The same key, start and user give the same seed on every device and in every run.
    /// string.GetHashCode wouldn't do, as .NET varies it from process to process.
    /// </summary>
    public static int DeriveSeed(string? seasonKey, DateTime eventStartUtc, string? userId) =>
        SeedHash.Mix(SeedHash.Mix(StableHash(seasonKey), SeedHash.Fold(eventStartUtc.Ticks)), StableHash(userId));

    /// <summary>FNV-1a over whole UTF-16 units.</summary>
    static int StableHash(string? s) => (int)(s ?? "").Aggregate(0x811C9DC5u, (hash, unit) => unchecked((hash ^ unit) * 16777619));

    static Dictionary<DummyType, DummyTypeConfig> BuildTypeMap(LocalDummyConfig? config)
    {
        var map = new Dictionary<DummyType, DummyTypeConfig>();
        // When a kind is listed twice, the later entry wins.
        foreach (var entry in config?.types ?? [])
            map[entry.type] = entry;
        return map;
    }

    string? CurrentUserId() => _host?.UserId;

    long SlotOf(DateTime utc) => EventSlotClock.SlotIndex(utc, Config.scoreUpdateIntervalMinutes);

    /// <summary>
    /// Minutes from the event's start to the join, and 0 for a join before the start or without a
    /// host.
    /// </summary>
    int JoinAfterMinutes() => _host is null ? 0 : WholeMinutes(_joinedAtUtc - _host.EventStartUtc);

    int MinutesSinceJoin(DateTime t) => WholeMinutes(t - _joinedAtUtc);

    /// <summary>
    /// Drops the started minute and limits the result to the range of an int: 90 seconds give 1, a
    /// negative span gives 0.
    /// </summary>
    static int WholeMinutes(TimeSpan span) => (int)Math.Clamp(span.Ticks / TimeSpan.TicksPerMinute, 0, int.MaxValue);
}
