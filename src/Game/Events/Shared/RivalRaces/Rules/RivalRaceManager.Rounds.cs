namespace Orbolo;

// Which round the player is in, and how he joins one.
public abstract partial class RivalRaceManager
{
    public RivalRaceSchedule Schedule => schedule;

    public string? CurrentSeasonKey => _userData?.seasonKey;

    public bool HasJoinedSeason => HasJoinedRound;

    public bool IsSeasonActive => IsActiveRound();

    public bool IsSeasonFinished => IsRoundFinished;

    public bool IsEventRunning =>
        Gate.IsEnabled && (TryGetJoinedWindow(out var start, out var end) ? start <= Now && Now < end : Schedule.IsRunning(Now));

    public bool CanJoinNow =>
        MayTakePart && Schedule.GetActiveRound(Now) is >= 0 and var round && IsOpenForJoin(Now, round) && !WaitsForOtherRace;

    public bool ShouldShowBanner => IsAvailableLevel && EnsureReady() && (HasJoinedSeason || IsOnline && CanJoinNow);

    protected override string? SavedKey => CurrentSeasonKey;

    /// <summary>For a race that checks the player's level at each of its doors.</summary>
    protected virtual bool MayTakePart => true;

    /// <summary>One race at a time: the other holds a joined round.</summary>
    protected abstract bool WaitsForOtherRace { get; }

    public bool TryGetStoredRoundWindow(string? key, out DateTime startUtc, out DateTime endUtc) =>
        HasJoinedSeason && key == CurrentSeasonKey
        && LiveOpsContentSchedule.TryReadSavedWindow(_userData!.roundStartUtcTicks, _userData.roundEndUtcTicks, out startUtc, out endUtc)
        || Schedule.TryParseWindow(key, out startUtc, out endUtc);

    public bool IsJoinedSeasonEndedAt(DateTime nowUtc) => TryGetJoinedWindow(out _, out var end) && nowUtc >= end;

    /// <summary>Of the joined round, or else of the one that runs.</summary>
    public override bool TryGetRoundEndUtc(out DateTime endUtc)
    {
        if (!TryGetJoinedWindow(out _, out endUtc))
        {
            if (Schedule.GetActiveRound(Now) is not (>= 0 and var round))
                return false;
            endUtc = Schedule.RoundEndUtc(Now, round);
        }
        endUtc = DateTime.SpecifyKind(endUtc, DateTimeKind.Utc);
        return true;
    }

    /// <summary>What a tap on the banner should open. It changes nothing.</summary>
    [FailureValue(RivalRaceOpenAction.None)]
    public RivalRaceOpenAction ResolveOpenAction()
    {
        if (!IsAvailableLevel || !EnsureReady())
            return RivalRaceOpenAction.None;
        if (HasJoinedSeason)
            return RivalRaceOpenAction.MainPopup;
        if (!IsOnline || !IsEventRunning || WaitsForOtherRace)
            return RivalRaceOpenAction.None;
        return CanJoinNow ? RivalRaceOpenAction.StartPopup : RivalRaceOpenAction.ClosedForJoin;
    }

    /// <summary>Joins the running round when the player is in none.</summary>
    [FailureValue(RivalRaceEnterState.NotRunning)]
    public RivalRaceEnterState ResolveEntry()
    {
        if (!MayTakePart || !EnsureReady() || !IsOnline)
            return RivalRaceEnterState.NotRunning;

        ProfileManager.Instance.GetOrCreateName();
        var now = Now;
        if (CurrentKey is { } joined)
        {
            if (LocalDummyRegistry.NeedsConfirm(joined, now))
                return RivalRaceEnterState.PendingResult;
            if (LocalDummyRegistry.IsParticipating(joined, now))
                return RivalRaceEnterState.Active;
        }

        var round = Schedule.GetActiveRound(now);
        if (round < 0 || WaitsForOtherRace)
            return RivalRaceEnterState.NotRunning;
        if (!IsOpenForJoin(now, round))
            return RivalRaceEnterState.ClosedForJoin;
        Join(now, round);
        return RivalRaceEnterState.Active;
    }

    /// <summary>Lets a race zero what it keeps besides the score.</summary>
    protected virtual void OnJoining() { }

    bool IsOpenForJoin(DateTime nowUtc, int round) => Schedule.CanJoin(nowUtc, round) && !EndedInsideRound(nowUtc, round);

    /// <summary>
    /// The player has played this round, or a later one, to its end: a clock that is set back opens no paid round again. An end that is
    /// much later comes from a clock that was far ahead, and says nothing.
    /// </summary>
    bool EndedInsideRound(DateTime nowUtc, int round) =>
        _userData?.roundEndUtcTicks - Schedule.RoundStartUtc(nowUtc, round).Ticks is > 0 and < 180 * TimeSpan.TicksPerDay;

    string? ActiveRoundKey() => Schedule.GetActiveRound(Now) is >= 0 and var round ? Schedule.RoundKey(Now, round) : null;

    bool TryGetJoinedWindow(out DateTime startUtc, out DateTime endUtc) =>
        TryGetStoredRoundWindow(CurrentSeasonKey, out startUtc, out endUtc);

    [NonTryCatchable]
    void Join(DateTime now, int round)
    {
        UnregisterCurrent();
        LeaveRound();
        var key = _userData!.seasonKey = Schedule.RoundKey(now, round);
        _userData.roundStartUtcTicks = Schedule.RoundStartUtc(now, round).Ticks;
        _userData.roundEndUtcTicks = Schedule.RoundEndUtc(now, round).Ticks;
        OnJoining();
        Persist();

        RegisterRound(key);
        LocalDummyRegistry.Join(key, now);
        Persist(dataSync: true);
        RefreshIfOnline();
        Logger.SendJoin(key, CurrentTier);
    }

    void LeaveRound()
    {
        _userData!.seasonKey = _userData.dummyBlob = "";
        _userData.score = _userData.claimedStageMask = 0;
    }

    protected override bool RegisterRound(string eventKey)
    {
        if (!TryGetStoredRoundWindow(eventKey, out var start, out var end))
            return false;
        var host = new RivalRaceHost(() => GetScore(eventKey), () => CurrentTier, start, end, PlayerId);
        LocalDummyRegistry.Register(eventKey, _config, new RivalRaceRuleSet(OvertakePolicy), host, new RivalRaceStorage(this), Profiles);
        return true;
    }

    protected override void DropUnreadableRound()
    {
        if (!HasJoinedSeason || TryGetJoinedWindow(out _, out _))
            return;
        DebugWrapper.LogError($"[{Name}] 시즌 키 파싱 실패: {CurrentSeasonKey}");
        LeaveRound();
        Persist();
    }

    protected override void FollowClock()
    {
        if (!TryGetJoinedWindow(out var start, out _) || start < Now.AddDays(14) || !Schedule.IsRunning(Now))
            return;
        DebugWrapper.LogWarning($"[{Name}] {CurrentSeasonKey} lies ahead of the clock and is left");
        UnregisterCurrent();
        LeaveRound();
        _userData!.roundEndUtcTicks = 0;
        Persist(dataSync: true);
    }

    int GetScore(string eventKey) => eventKey == CurrentSeasonKey ? CurrentScore : 0;
}
