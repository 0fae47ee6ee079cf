namespace Orbolo;

// Joining a round, and scoring in it.
public sealed partial class BlastMineManager
{
    /// <summary>The round whose board is registered and in use.</summary>
    string? _currentKey;

    /// <summary>The board as it was when the player last scored.</summary>
    IReadOnlyList<LeaderboardEntry>? _protectedLeaderboard;

    /// <summary>A level that is won now adds points.</summary>
    public static bool IsScoringActive =>
        Instance.IsAvailableLevel && Instance.EnsureReady() && Instance.CurrentKey is { } key
            && LocalDummyRegistry.IsParticipating(key, Now);

    /// <summary>What the lobby hasn't yet played into the banner.</summary>
    public int AddedScore { get; set; }

    public int CurrentScore => _userData?.score ?? 0;

    public string? PeekRoundKey => _userData?.roundKey;

    public bool HasJoinedRound => !string.IsNullOrEmpty(PeekRoundKey);

    /// <summary>Restores the saved round's board when it is first asked for.</summary>
    public string? CurrentKey
    {
        get
        {
            if (_currentKey is null && HasJoinedRound)
            {
                RegisterRound(PeekRoundKey!);
                _currentKey = PeekRoundKey;
            }
            return _currentKey;
        }
    }

    public string? CurrentRoundKey => CurrentKey;

    public bool IsRoundFinished => CurrentKey is { } key && LocalDummyRegistry.GetPhase(key, Now) == LocalDummyPhase.Ended;

    public DateTime? LastUserClearUtc { get; private set; }

    public bool IsOvertakeProtected =>
        _protectedLeaderboard is not null && (Now - LastUserClearUtc)?.TotalSeconds < _tuning?.overtakeProtectionSeconds;

    public LiveOpsCycle CurrentLiveOpsCycle =>
        _userData is null ? default : TryGetRoundEndUtc(out var end) ? new(PeekRoundKey, end, true) : LiveOpsCycle.None;

    public bool IsJoinedRoundEndedAt(DateTime nowUtc) => TryGetRoundEndUtc(out var end) && end <= nowUtc;

    public bool TryGetRoundEndUtc(out DateTime endUtc)
    {
        endUtc = HasJoinedRound ? _userData!.roundEndUtc : default;
        return endUtc != default || BlastMineSchedule.TryParseKey(PeekRoundKey, out _, out endUtc, out _, out _);
    }

    /// <param name="isNewJoin">The day's first round, as opposed to a next stage or another try.</param>
    public bool StartRound(bool isFromForcePopup, bool isNewJoin)
    {
        if (!IsAvailableLevel || !EnsureReady() || !IsOnline)
            return false;
        EnsureDailyRollover();
        var start = Now;
        if (!BlastMineSchedule.CanStartRound(start) || TodayFinished || HasJoinedRound)
            return false;

        ProfileManager.Instance.GetOrCreateName();
        var key = BlastMineSchedule.RoundKey(start, CurrentStage, CurrentAttempt);
        _userData!.LeaveRound();
        _userData.roundKey = key;
        _userData.roundEndUtc = start.AddMinutes(BlastMineSchedule.RoundDurationMinutes);
        Persist();

        RegisterRound(key);
        LocalDummyRegistry.Join(key, start);
        _currentKey = key;
        Persist();
        DropProtection();
        CheckTimer();
        if (isNewJoin)
            BlastMineLogger.SendJoin(key, CurrentStage, CurrentTier, isFromForcePopup);
        return true;
    }

    public void OnLevelCleared(int bombDestroyedCount, BlastMineDifficulty difficulty, bool hasDoubleBuff)
    {
        if (IsScoringActive)
            AddScore(BlastMineScoreCalculator.Compute(bombDestroyedCount, difficulty, hasDoubleBuff));
    }

    public void AddScore(int amount)
    {
        if (amount < 1 || CurrentKey is not { } key)
            return;
        _userData!.score += amount;
        AddedScore += amount;
        Persist();
        RefreshIfOnline();
        if (IsOnline)
        {
            _protectedLeaderboard = [.. LocalDummyRegistry.GetLeaderboard(key, Now)];
            LastUserClearUtc = Now;
        }
        BlastMineLogger.SendProgress(key, CurrentStage, CurrentTier, GetMyRank(), CurrentScore);
    }

    /// <summary>Lets the rivals catch up with the time.</summary>
    public void RefreshIfOnline()
    {
        if (IsEnabled && CurrentKey is { } key && IsOnline)
            LocalDummyRegistry.Tick(key, Now);
    }

    /// <summary>An ended round always shows its true board: that is the one which pays.</summary>
    [FailureValue(Neutral.Empty)]
    public IReadOnlyList<LeaderboardEntry> GetLeaderboard()
    {
        if (!IsOnline || CurrentKey is not { } key)
            return [];
        return IsOvertakeProtected && !IsRoundFinished ? _protectedLeaderboard! : LocalDummyRegistry.GetLeaderboard(key, Now);
    }

    /// <summary>0 without a connection or a round.</summary>
    [FailureValue(0)]
    public int GetMyRank() => GetLeaderboard().FirstOrDefault(entry => entry.IsUser).Rank;

    public void CheatAddScore(int amount) => AddScore(amount);

    public void CheatSetScore(int score) => CheatAddScore(score - CurrentScore);

    public void CheatSubtractScore(int amount)
    {
        if (!HasJoinedRound || amount < 1)
            return;
        _userData!.score = Math.Max(0, CurrentScore - amount);
        Persist();
        RefreshIfOnline();
    }

    void DropProtection() => (LastUserClearUtc, _protectedLeaderboard) = (null, null);

    /// <summary>A round without a readable key would never end, and keep the mine shut.</summary>
    void DropUnreadableRound()
    {
        if (!HasJoinedRound || BlastMineSchedule.TryParseKey(PeekRoundKey, out _, out _, out _, out _))
            return;
        DebugWrapper.LogError("[BlastMine] 회차 키 파싱 실패: " + PeekRoundKey);
        _userData!.LeaveRound();
        Persist();
    }

    /// <summary>A round that was joined by a clock far ahead makes way for today's.</summary>
    void DropRoundAhead()
    {
        if (!TryGetRoundEndUtc(out var end) || !DateTimeWrapper.IsTooFarAhead(end, TimeSpan.FromDays(1)))
            return;
        UnregisterCurrent();
        _userData!.LeaveRound();
        Persist();
    }
}
