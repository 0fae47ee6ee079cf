/*
 * Carries the player into a round, adds points to it, and lets go of a round that cannot be kept.
 * StartRound writes the key and the end into _userData and saves them before the board is
 * registered and joined. Points come through OnLevelCleared and AddScore, which also takes a copy
 * of the board; GetLeaderboard then shows that copy instead of the live board for a while. Persist
 * follows each change that is made here to _userData.
 */
namespace Orbolo;

// Joining a round, and scoring in it.
public sealed partial class BlastMineManager
{
    /// <summary>The board as it was when the player last scored.</summary>
    IReadOnlyList<LeaderboardEntry>? _protectedLeaderboard;

    /// <summary>A level that is won now adds points.</summary>
    public static bool IsScoringActive => Instance.IsAvailableLevel && Instance.EnsureReady() && Instance.IsActiveRound();

    public string? PeekRoundKey => _userData?.roundKey;

    public string? CurrentRoundKey => CurrentKey;

    public DateTime? LastUserClearUtc { get; private set; }

    /// <summary>
    /// Without a clear, or without tuning, the comparison is with null and therefore false. With
    /// 120 seconds of protection, a score made 119 seconds ago still holds the board and one made
    /// 120 seconds ago does not.
    /// </summary>
    public bool IsOvertakeProtected =>
        _protectedLeaderboard is not null && (Now - LastUserClearUtc)?.TotalSeconds < _tuning?.overtakeProtectionSeconds;

    public LiveOpsCycle CurrentLiveOpsCycle =>
        _userData is null ? default : TryGetRoundEndUtc(out var end) ? new(PeekRoundKey, end, true) : LiveOpsCycle.None;

    protected override string? SavedKey => PeekRoundKey;

    public bool IsJoinedRoundEndedAt(DateTime nowUtc) => TryGetRoundEndUtc(out var end) && end <= nowUtc;

    /// <summary>
    /// The saved end goes first. If it is missing, the end is worked out from the key as its start
    /// plus twenty minutes, so false means that neither could be read.
    /// </summary>
    public override bool TryGetRoundEndUtc(out DateTime endUtc)
    {
        endUtc = HasJoinedRound ? _userData!.roundEndUtc : default;
        return endUtc != default || BlastMineSchedule.TryParseKey(PeekRoundKey, out _, out endUtc, out _, out _);
    }

    /// <param name="isNewJoin">The day's first round, as opposed to a next stage or another try.</param>
    public bool StartRound(bool isFromForcePopup, bool isNewJoin)
    {
        if (!IsAvailableLevel || !EnsureReady() || !IsOnline)
            return false;
        // Has to run before TodayFinished, CurrentStage and CurrentAttempt are read, or an earlier
        // day's progress could block or name this round.
        EnsureDailyRollover();
        var start = Now;
        if (!BlastMineSchedule.CanStartRound(start) || TodayFinished || HasJoinedRound)
            return false;

        ProfileManager.Instance.GetOrCreateName();
        var key = BlastMineSchedule.RoundKey(start, CurrentStage, CurrentAttempt);
        // Goes before LeaveRound, which empties the key along with the blob, the end and the
        // score. The new round thus begins at zero.
        UnregisterCurrent();
        _userData!.LeaveRound();
        _userData.roundKey = key;
        // Keeps the seconds that the key drops: a start at 10:05:40 ends at 10:25:40 here, but the
        // key alone would give 10:25:00.
        _userData.roundEndUtc = start.AddMinutes(BlastMineSchedule.RoundDurationMinutes);
        Persist();

        EnsureRegistered(key);
        LocalDummyRegistry.Join(key, start);
        Persist();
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
        // The copy is taken after the new score is stored and refreshed, so that the held board
        // can include it. Offline, an earlier copy stays and simply runs out.
        if (IsOnline)
        {
            _protectedLeaderboard = [.. LocalDummyRegistry.GetLeaderboard(key, Now)];
            LastUserClearUtc = Now;
        }
        BlastMineLogger.SendProgress(key, CurrentStage, CurrentTier, GetMyRank(), CurrentScore);
    }

    /// <summary>An ended round always shows its true board: that is the one which pays.</summary>
    [FailureValue(Neutral.Empty)]
    public override IReadOnlyList<LeaderboardEntry> GetLeaderboard() =>
        IsOvertakeProtected && IsOnline && !IsRoundFinished ? _protectedLeaderboard! : base.GetLeaderboard();

    public void CheatAddScore(int amount) => AddScore(amount);

    public void CheatSetScore(int score) => CheatAddScore(score - CurrentScore);

    public void CheatSubtractScore(int amount)
    {
        if (!HasJoinedRound || amount < 1)
            return;
        // Stops at zero: 30 less 50 leaves 0.
        _userData!.score = Math.Max(0, CurrentScore - amount);
        Persist();
        RefreshIfOnline();
    }

    protected override void DropUnreadableRound()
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
        // A round lasts twenty minutes, so an end this far ahead cannot belong to the present
        // clock.
        if (!TryGetRoundEndUtc(out var end) || !DateTimeWrapper.IsTooFarAhead(end, TimeSpan.FromDays(1)))
            return;
        UnregisterCurrent();
        _userData!.LeaveRound();
        Persist();
    }
}
