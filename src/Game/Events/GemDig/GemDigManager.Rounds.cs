namespace Orbolo;

// Rounds, the slot that the mini-games share, and the last chance for pickaxes that outlast their round.
public sealed partial class GemDigManager
{
    const string UnknownRoundKey = "-", SawGemDigUpdateVerKey = "SAW_GEMDIG_UPDATE_VER", RealignedVersion = "2614.1.0";

    public static bool IsOtherMinigameActive => TidyMartManager.Instance.IsTimerRunning || TidyMartManager.Instance.IsEventAvailable
        || MergeManager.Instance.IsTimerRunning || MergeManager.Instance.BlocksOtherMinigames;

    public bool IsTimerRunning
    {
        get
        {
            GemDigLogHelper.PreserveEventInfoSeasonFromTimer();
            return LocalTimerManager.IsRunning(TimerKeys.GemDig);
        }
    }

    public bool HasLeftoverRound => !string.IsNullOrEmpty(UserData.leftoverRound);

    public DateTime LeftoverRoundEndUtc =>
        HasLeftoverRound && StreakEvents.DateOrNone(UserData.leftoverRoundEnd) is > 0 and var ticks ? new(ticks, DateTimeKind.Utc) : default;

    public bool HasExpiredPickaxes => (HasLeftoverRound || !IsTimerRunning) && UserData is { pickaxes: > 0, tutorialCompleted: true };

    public LiveOpsSchedule RoundSchedule => HeldCandidate()?.Schedule ?? Settings.Schedule;

    public bool RoundStateAllowsActive => HeldCandidate() is { } held ? LiveOps.StateAllowsActive(held.State) : Settings.StateAllowsActive;

    public bool IsRoundAvailableLevel => HeldCandidate() is { } held
        ? RoundStateAllowsActive && PlayerInfo.HighestClearedLevelNumber >= (held.Eligibility.minLevel is > 0 and var least ? least : UnlockLevel)
        : IsAvailableLevel;

    public bool IsHeldByOtherMinigame => !IsTimerRunning && RoundStateAllowsActive && IsActiveAt(RoundSchedule, TimeHelper.Now) && IsOtherMinigameActive;

    public bool IsOpenNow => RoundStateAllowsActive && (IsTimerRunning || IsActiveAt(RoundSchedule, TimeHelper.Now) && !IsOtherMinigameActive);

    public string? CurrentRoundKey => RoundTimer is { IsDone: false } timer ? RoundKeyOf(timer.DestTime) : null;

    public string SawGemDigUpdateVersion
    {
        get => Preferences.GetText(SawGemDigUpdateVerKey);
        set => Preferences.SetText(SawGemDigUpdateVerKey, value);
    }

    /// <summary>It is kept after its end.</summary>
    internal static Timer? RoundTimer => LocalTimerManager.TryGetTimer(TimerKeys.GemDig, out var timer) ? timer : null;

    bool IsDigOver => UserData.pickaxes < 1 || UserData.isFinished;

    public static string RoundKeyOf(DateTime end) => RivalRaceSchedule.DateText(TimeHelper.FirstDayOfWeek(end));

    public static bool IsActiveAt(LiveOpsSchedule schedule, DateTime localTime) =>
        LiveOpsScheduleMath.IsActivePeriod(schedule, LiveOpsContentSchedule.InScheduleTime(schedule, DateTimeWrapper.ToUtc(localTime, latest: false)));

    public bool IsInEventPeriod(DateTime localTime) => IsActiveAt(Settings.Schedule, localTime);

    /// <summary>While a leftover round holds the settings, today's document tells of the next round.</summary>
    public LiveOpsEventModel? HeldCandidate() => HasLeftoverRound && LiveOps.TryGetEvent(GemDigConfig.EventId, out var model) ? model : null;

    public string? WindowRoundKey() => WindowEnd(RoundSchedule) is { } end ? RoundKeyOf(end) : null;

    public ZelqResult CheckTimer()
    {
        if (!Settings.StateAllowsActive)
            return ZelqResult.Success;
        HandleUpdateUser(IsTimerRunning);
        var isRunning = IsTimerRunning;
        if (!isRunning && UserData.HasData)
            GemDigLogHelper.SendEndLog(UserData.currentStageCase, UserData.pickaxes);
        CheckRounds(isRunning);
        GemDigLogHelper.PreserveEventInfoSeasonFromTimer();
        return ZelqResult.Success;
    }

    public void CheckRounds(bool isRunning)
    {
        var hasEnded = !HasLeftoverRound && !isRunning && UserData.HasData;
        var isLeftOver = hasEnded && !IsDigOver && UserData.tutorialCompleted;
        if (isLeftOver)
        {
            UserData.leftoverRound = UserData.bankRound ?? UnknownRoundKey;
            UserData.leftoverRoundEnd = LiveOpsCycleHelper.TimerCycleEndTicks(TimerKeys.GemDig);
        }
        else if (hasEnded)
        {
            CloseRound();
        }

        var schedule = RoundSchedule;
        var windowEnd = WindowEnd(schedule);
        var isAllowed = HeldCandidate() != null ? IsRoundAvailableLevel : Settings.StateAllowsActive;
        var starts = isAllowed && windowEnd != null && !isRunning && IsActiveAt(schedule, TimeHelper.Now) && !WasWindowPlayed(schedule)
            && !IsOtherMinigameActive;
        var round = starts || CurrentRoundKey == null && IsHeldByOtherMinigame ? WindowRoundKey() : CurrentRoundKey;
        if (SyncRoundSlot(round) || isLeftOver)
            Save();
        if (HasLeftoverRound && IsDigOver)
            CloseRound();
        if (!starts)
            return;

        using var _ = Preferences.Together();
        if (!HasLeftoverRound && UserData.bankPickaxes > 0)
        {
            UserData.pickaxes += UserData.bankPickaxes;
            UserData.bankPickaxes = 0;
            Save();
        }
        LocalTimerManager.SetTimer(TimerKeys.GemDig, windowEnd!.Value);
    }

    /// <summary>The bank belongs to one round. Answers whether that has changed.</summary>
    public bool SyncRoundSlot(string? round)
    {
        if (UserData.bankRound == round)
            return false;
        UserData.bankPickaxes = 0;
        UserData.bankRound = round;
        return true;
    }

    public ZelqResult CloseRound()
    {
        using var _ = Preferences.Together();
        var (bank, round) = (UserData.bankPickaxes, UserData.bankRound);
        var reset = ResetEvent(dataSync: true);
        if (reset.HasError())
            return reset;
        if (bank > 0 && IsHeldByOtherMinigame)
            return Bank(round, bank);
        UserData.pickaxes += Math.Max(bank, 0);
        Wallet.Save();
        return ZelqResult.Success;
    }

    /// <summary>Once, an older installation's timer is set to the end of the schedule's window.</summary>
    public void HandleUpdateUser(bool isRunning)
    {
        if (!Version.TryParse(Profile.InstallVersion, out var installed) || installed >= new Version(RealignedVersion)
            || SawGemDigUpdateVersion == RealignedVersion)
            return;
        SawGemDigUpdateVersion = RealignedVersion;
        if (isRunning && WindowEnd(Settings.Schedule) is { } end)
            LocalTimerManager.SetTimer(TimerKeys.GemDig, end);
    }

    static DateTime NowIn(LiveOpsSchedule schedule) => LiveOpsContentSchedule.InScheduleTime(schedule, TimeHelper.NowUtc);

    /// <summary>In local time.</summary>
    static DateTime? WindowEnd(LiveOpsSchedule schedule) => LiveOpsScheduleMath.TryGetCurrentEnd(schedule, NowIn(schedule), out var end)
        ? DateTimeWrapper.ToLocal(LiveOpsContentSchedule.ToUtc(schedule, end < schedule.End ? end : schedule.End))
        : null;

    static bool WasWindowPlayed(LiveOpsSchedule schedule) =>
        RoundTimer is { IsDone: true } timer && LiveOpsCalendar.TryCurrent(schedule, NowIn(schedule), out var window)
        && DateTimeWrapper.ToUtc(timer.DestTime, latest: true) > LiveOpsContentSchedule.ToUtc(schedule, window.Start);
}
