using System.Globalization;

namespace Orbolo;

// Rounds, the slot that the mini-games share, and the last chance for tokens that outlast their round.
public abstract partial class TokenRoundManager
{
    public const string UnknownRoundKey = "-";

    readonly PaidRounds paidRounds = new(eventId);

    public virtual bool IsTimerRunning => LocalTimerManager.IsRunning(timerKey);

    public bool HasLeftoverRound => !string.IsNullOrEmpty(Record.Leftover.Key);

    public DateTime LeftoverRoundEndUtc =>
        HasLeftoverRound && StreakEvents.DateOrNone(Record.Leftover.End) is > 0 and var ticks ? new(ticks, DateTimeKind.Utc) : default;

    /// <summary>The board belongs to a round that has ended, be it that the next one runs.</summary>
    public bool IsBoardRoundOver => HasLeftoverRound || !IsTimerRunning;

    /// <summary>The board of a round that has ended can still be played on: the last chance.</summary>
    public bool HasExpiredTokens => IsBoardRoundOver && !IsBoardSpent && Record.IsTutorialCompleted;

    public LiveOpsSchedule RoundSchedule => HeldCandidate()?.Schedule ?? Settings.Schedule;

    public bool RoundStateAllowsActive => HeldCandidate() is { } held ? LiveOps.StateAllowsActive(held.State) : Settings.StateAllowsActive;

    public bool IsRoundAvailableLevel
    {
        get
        {
            if (HeldCandidate() is not { } held)
                return IsAvailableLevel;
            var least = held.Eligibility.minLevel is > 0 and var level ? level : UnlockLevel;
            return RoundStateAllowsActive && PlayerInfo.HighestClearedLevelNumber >= least;
        }
    }

    public bool IsHeldByOtherMinigame => !IsTimerRunning && RoundStateAllowsActive && IsWindowActive && IsSlotTaken;

    public bool IsOpenNow => RoundStateAllowsActive && (IsTimerRunning || IsWindowActive && !IsSlotTaken);

    public string? CurrentRoundKey => RoundTimer is { IsDone: false } timer ? RoundKeyOf(timer.DestTime) : null;

    /// <summary>It is kept after its end.</summary>
    internal Timer? RoundTimer => LocalTimerManager.TryGetTimer(timerKey, out var timer) ? timer : null;

    protected virtual bool HasBoardLeftovers => Record.Tokens > 0;

    /// <summary>Another mini-game is active.</summary>
    protected abstract bool IsSlotTaken { get; }

    long TimerEndTicks => LiveOpsCycleHelper.TimerCycleEndTicks(timerKey);

    bool IsWindowActive => IsActiveAt(RoundSchedule, TimeHelper.Now);

    bool IsBoardSpent => !HasBoardLeftovers || Record.IsFinished;

    public static string RoundKeyOf(DateTime end) => RivalRaceSchedule.DateText(TimeHelper.FirstDayOfWeek(end));

    public static bool IsActiveAt(LiveOpsSchedule schedule, DateTime localTime)
    {
        var utc = DateTimeWrapper.ToUtc(localTime, latest: false);
        return LiveOpsScheduleMath.IsActivePeriod(schedule, LiveOpsContentSchedule.InScheduleTime(schedule, utc));
    }

    public bool IsInEventPeriod(DateTime localTime) => IsActiveAt(Settings.Schedule, localTime);

    /// <summary>While a leftover round holds the settings, today's document tells of the next round.</summary>
    public LiveOpsEventModel? HeldCandidate() => HasLeftoverRound && LiveOps.TryGetEvent(eventId, out var model) ? model : null;

    public string? WindowRoundKey() => WindowEnd(RoundSchedule) is { } end ? RoundKeyOf(end) : null;

    /// <summary>The day on which the latest window began.</summary>
    internal string SeasonInfo => RivalRaceSchedule.DateText(WindowAt(RoundSchedule, TimeHelper.NowUtc)?.Start ?? RoundSchedule.Anchor);

    /// <summary>A leftover board belongs to an earlier season.</summary>
    internal string BoardSeasonInfo => LeftoverRoundEndUtc is { Year: > 1 } end
        && WindowAt(Settings.Schedule, end.AddSeconds(-1)) is { } window
        ? RivalRaceSchedule.DateText(window.Start)
        : SeasonInfo;

    /// <summary>Ends the round that is over, and starts the one that is due.</summary>
    public abstract ZelqResult CheckTimer();

    /// <summary>Tokens that are paid while the board still belongs to the round before wait in the bank.</summary>
    /// <returns>False when they belong into the wallet.</returns>
    internal bool TryBank(int count)
    {
        CheckTimer();
        return HasLeftoverRound && CurrentRoundKey is { } round && !AddToBank(round, count).HasError();
    }

    public virtual void CheckRounds(bool isRunning)
    {
        using var _ = Preferences.Together();
        if (EndOfRunningLeftover() is { } end)
        {
            // A clock that was wrong for a while has ended it.
            LocalTimerManager.SetTimer(timerKey, end);
            Record.Leftover = default;
            isRunning = true;
        }
        var hasEnded = !HasLeftoverRound && !isRunning && Record.HasData;
        var isLeftOver = hasEnded && !IsBoardSpent && Record.IsTutorialCompleted;
        if (isLeftOver)
            Record.Leftover = (Record.BankRound ?? UnknownRoundKey, TimerEndTicks);
        else if (hasEnded)
            CloseRound();

        var schedule = RoundSchedule;
        var windowEnd = WindowEnd(schedule);
        var isAllowed = HeldCandidate() != null ? IsRoundAvailableLevel : Settings.StateAllowsActive;
        var starts = isAllowed && windowEnd != null && !isRunning && IsWindowActive && !WasWindowPlayed(schedule) && !IsSlotTaken;
        var round = starts || CurrentRoundKey == null && IsHeldByOtherMinigame ? WindowRoundKey() : CurrentRoundKey;
        if (SyncRoundSlot(round) || isLeftOver)
            Save();
        if (HasLeftoverRound && IsBoardSpent)
            CloseRound();
        if (starts)
            StartRound(windowEnd!.Value);
        RestorePaidStages();
    }

    /// <summary>The bank belongs to one round. Answers whether that has changed.</summary>
    public virtual bool SyncRoundSlot(string? round)
    {
        if (Record.BankRound == round)
            return false;
        Record.Bank = 0;
        Record.BankRound = round;
        return true;
    }

    /// <summary>The board and its tokens go. The bank is paid, or kept while another mini-game holds the slot.</summary>
    public virtual ZelqResult CloseRound()
    {
        using var _ = Preferences.Together();
        var bank = Record.Bank;
        var round = Record.BankRound;
        paidRounds.Remember($"{BoardEndTicks()}", GetClearedStageCount());
        var reset = ResetEvent(dataSync: true);
        if (reset.HasError())
            return reset;
        RestorePaidStages();
        return bank > 0 && IsHeldByOtherMinigame ? AddToBank(round, bank) : AddTokens(Math.Max(bank, 0));
    }

    /// <summary>The latest that begins at this time or before.</summary>
    internal static LiveOpsWindow? WindowAt(LiveOpsSchedule schedule, DateTime utc) =>
        LiveOpsCalendar.TryPrevious(schedule, LiveOpsContentSchedule.InScheduleTime(schedule, utc), out var window) ? window : null;

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void FollowSave() => ReplacedSave.TakingUp += static () =>
    {
        GemDigManager.Instance.TakeUpRound();
        TidyMartManager.Instance.TakeUpRound();
    };

    /// <summary>
    /// A record from another computer brings no timer. Its round ends here when it does there; one that waits for the slot has none.
    /// </summary>
    void TakeUpRound()
    {
        if (EndOfRound(Record.BankRound) is { } end && (end <= TimeHelper.Now || !IsSlotTaken))
            LocalTimerManager.SetTimer(timerKey, end);
    }

    /// <summary>In local time; null when its round is over. One whose timer was gone when it ended is known by its key.</summary>
    DateTime? EndOfRunningLeftover()
    {
        if (LeftoverRoundEndUtc > TimeHelper.NowUtc.AddSeconds(1))
            return DateTimeWrapper.ToLocal(LeftoverRoundEndUtc.AddSeconds(-1));
        return LeftoverRoundEndUtc == default && Record.Leftover.Key == WindowRoundKey() ? WindowEnd(RoundSchedule) : null;
    }

    /// <summary>The first moment after the board's round, in UTC.</summary>
    long BoardEndTicks()
    {
        var (key, ticks) = HasLeftoverRound ? Record.Leftover : (Record.BankRound, TimerEndTicks);
        return ticks == 0 && EndOfRound(key) is { } end ? DateTimeWrapper.ToUtc(end, latest: true).AddSeconds(1).Ticks : ticks;
    }

    /// <summary>Of the window that is active now, in local time.</summary>
    protected static DateTime? WindowEnd(LiveOpsSchedule schedule) => WindowEnd(schedule, NowIn(schedule));

    static DateTime? WindowEnd(LiveOpsSchedule schedule, DateTime scheduleTime) =>
        LiveOpsScheduleMath.TryGetCurrentEnd(schedule, scheduleTime, out var end)
            ? DateTimeWrapper.ToLocal(LiveOpsContentSchedule.ToUtc(schedule, end < schedule.End ? end : schedule.End))
            : null;

    /// <summary>In local time; null for one that the schedule doesn't know.</summary>
    DateTime? EndOfRound(string? key)
    {
        const int DaysOfKey = 7;
        var schedule = Settings.Schedule;
        if (!DateTime.TryParseExact(key, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var monday))
            return null;
        var before = DateTimeWrapper.ToUtc(monday.AddDays(DaysOfKey), latest: false);
        while (WindowAt(schedule, before) is { } window && WindowEnd(schedule, window.Start) is { } end && end >= monday)
        {
            if (RoundKeyOf(end) == key)
                return end;
            before = LiveOpsContentSchedule.ToUtc(schedule, window.Start).AddSeconds(-1);
        }
        return null;
    }

    static DateTime NowIn(LiveOpsSchedule schedule) => LiveOpsContentSchedule.InScheduleTime(schedule, TimeHelper.NowUtc);

    void StartRound(DateTime end)
    {
        if (!HasLeftoverRound && Record.Bank is > 0 and var bank)
        {
            Record.Bank = 0;
            AddTokens(bank);
        }
        LocalTimerManager.SetTimer(timerKey, end);
    }

    /// <summary>
    /// A closed round runs again when the clock is set back. It then goes on at the stage where it ended, or stays finished.
    /// </summary>
    void RestorePaidStages()
    {
        var round = $"{TimerEndTicks}";
        var paid = Math.Min(paidRounds.StagesOf(round), StageCount);
        if (HasLeftoverRound || !IsTimerRunning || paid <= GetClearedStageCount())
            return;
        paidRounds.Forget(round);
        Array.Fill(Record.Claimed!, true, 0, paid);
        PrepareNewStage();
        Save();
    }

    bool WasWindowPlayed(LiveOpsSchedule schedule) =>
        RoundTimer is { IsDone: true } timer && LiveOpsCalendar.TryCurrent(schedule, NowIn(schedule), out var window)
        && DateTimeWrapper.ToUtc(timer.DestTime, latest: true) > LiveOpsContentSchedule.ToUtc(schedule, window.Start);
}
