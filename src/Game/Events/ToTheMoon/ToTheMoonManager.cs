/*
 * Keeps a saved record and a set of named local timers in step, so that the event knows whether a
 * run, the wait after a loss or a daily window is under way. Initialize loads the record, hooks
 * the first purchase and hands over to RestoreTimers, which sets the timers again from the times
 * in the record. CheckTimer begins a run: it settles what an earlier one left behind, sets the
 * 24-hour timer and notes its end if the record has none. ResetEvent and UpdateFromServer put a
 * new object in userData, so a reference held across either goes stale.
 */
namespace Orbolo;

/// <summary>
/// Cloud Climb: a run of 24 hours in which the player wins twenty levels in a row while 99 others drop out. Those who are left at
/// 3, 10 and 20 wins share a pot. A loss ends the run, and the next can begin half an hour later.
/// </summary>
public sealed partial class ToTheMoonManager : BaseEventManager
{
    /// <summary>Opens the next day's window.</summary>
    sealed class DailyResetListener : ITimerEndListener
    {
        public string TimerKey => TimerKeys.ToTheMoonDaily;

        public bool IsEventInvoked { get; set; }

        public void OnTimerEnd(Timer? timer)
        {
            // Once the period is over no new window is set, and the daily timer stays stopped
            // until CheckDailyTimer is called inside a period.
            if (IsInEventPeriod())
                Instance.SetDailyTimer();
        }
    }

    /// <summary>
    /// MaxPlayer counts the player too, hence 99 others. otherPlayersCount is the length both lists
    /// of opponents in the record must have, or Mend empties them.
    /// </summary>
    public const int WinningStreak = ToTheMoonLegacyDefaults.WinningStreak, MaxPlayer = 100, otherPlayersCount = 20, MaxMilestone = 3;
    public const int Tier2MaxAlivePlayers = 16, Tier3MaxAlivePlayers = 8;
    public const string UpdateMigrationVersion = "2605.0.2", BadgePath = "EventTab/ToTheMoon";

    const string StartPopupShownKey = "LAST_TOTHEMOON_TODAY_TIME_KEY", TryCountKey = "TOTHEMOON_TODAY_TRY_COUNT_KEY";
    const string UpdateVersionKey = "SAW_TOTHERMOON_UPDATE_POPUP_VER", SeasonOpenBadgeKey = "PREV_STARTDATE_TOTHEMOON";
    const string IntroKey = "HAS_SHOWN_INTRO_ANIMATION", ShowFirstKey = "SHOW_FIRST_TOTHEMOON", EnterPopupKey = "TOTHEMOON_ENTER_POPUP";

    static readonly TimeSpan RunLength = TimeSpan.FromHours(24), RetryWait = TimeSpan.FromMinutes(30);
    static readonly DailyResetListener _dailyResetListener = new();

    ToTheMoonUserData? userData;

    public static ToTheMoonManager Instance { get; } = new();

    public static int? UnlockLevelOverrideForTest { get; set; }

    public static bool isRunning => LocalTimerManager.IsRunning(TimerKeys.ToTheMoon);

    /// <summary>The wait after a loss.</summary>
    public static bool isRunningFail => LocalTimerManager.IsRunning(TimerKeys.ToTheMoonFail);

    /// <summary>
    /// Loads on first use, so it can be read before Initialize has run.
    /// </summary>
    public ToTheMoonUserData UserData => userData ??= ToTheMoonUserData.Load();

    public override int UnlockLevel => UnlockLevelOverrideForTest ?? ToTheMoonConfig.Current.UnlockLevel;

    /// <summary>
    /// A run, a wait or an unclaimed reward keeps the event available to a player below the unlock
    /// level, but a config whose state forbids it overrides all three.
    /// </summary>
    public override bool IsAvailableLevel =>
        ToTheMoonConfig.Current.StateAllowsActive && (base.IsAvailableLevel || isRunning || isRunningFail || HasUnclaimedReward);

    public bool isRunningFromWeekend => isRunning && UserData.sessionEndTime != 0;

    /// <summary>A run that began inside the period may end after it.</summary>
    public bool IsActivePeriod => IsInEventPeriod() || isRunningFromWeekend;

    /// <summary>
    /// Stays false while the run's timer is going, even at twenty wins; the reward counts as left
    /// behind once the timer has ended without a claim.
    /// </summary>
    public bool HasUnclaimedReward => !isRunning && UserData is { winingCount: WinningStreak, isFinishEvent: false };

    /// <summary>
    /// Asks the base class for the level, so a reward left over from an earlier run doesn't by
    /// itself open the popup.
    /// </summary>
    public bool CanShowEnterPopup => base.IsAvailableLevel && !isRunning && !isRunningFail && IsInEventPeriod()
        && LocalTimerManager.IsRunning(TimerKeys.ToTheMoonDaily) && NeedToShowSeasonOpenBadge();

    /// <summary>Since the last run began.</summary>
    public bool DidShowToTheMoonStartPopupToday
    {
        get => Preferences.GetInt(StartPopupShownKey) == 1;
        set => Preferences.SetInt(StartPopupShownKey, value ? 1 : 0);
    }

    public int TodayToTheMoonTryCount
    {
        get => PlayerPrefsHelper.GetCountToday(TryCountKey, 0);
        set => PlayerPrefsHelper.SetCountToday(TryCountKey, value);
    }

    public string SawToTheMoonUpdatePopupVersion
    {
        get => Preferences.GetText(UpdateVersionKey);
        set => Preferences.SetText(UpdateVersionKey, value);
    }

    public bool HasShownIntroAnimation { get => PlayerPrefsHelper.GetBool(IntroKey); set => PlayerPrefsHelper.SetBool(IntroKey, value); }

    public bool ShowFirstToTheMoon { get => Preferences.GetInt(ShowFirstKey) == 1; set => Preferences.SetInt(ShowFirstKey, value ? 1 : 0); }

    public bool IsEnterPopup { get => PlayerPrefsHelper.GetBool(EnterPopupKey); set => PlayerPrefsHelper.SetBool(EnterPopupKey, value); }

    /// <summary>The start of the last daily window in which the player saw the start popup.</summary>
    public DateTime SeasonOpenBadgeViewedAt => PlayerPrefsHelper.GetDateTime(SeasonOpenBadgeKey);

    static DateTime DailyWindowStart => LocalTimerManager.GetStartTime(TimerKeys.ToTheMoonDaily);

    /// <summary>When the wait after the last loss ends.</summary>
    DateTime RetryTime => new DateTime(UserData.failStartTime, DateTimeKind.Local) + RetryWait;

    /// <summary>
    /// Storing UpdateMigrationVersion turns this false for good, which is what makes the migration
    /// happen once.
    /// </summary>
    bool IsMigrationDue =>
        SawToTheMoonUpdatePopupVersion != UpdateMigrationVersion
            && new ZelqVersion(Profile.InstallVersion) < new ZelqVersion(UpdateMigrationVersion);

    public static bool IsInEventPeriod() => StreakEvents.IsOpenNow(ToTheMoonConfig.Current.Schedule);

    /// <summary>In UTC.</summary>
    public static DateTime GetNextDailyReset() =>
        LiveOpsContentSchedule.NextDailyResetUtc(
            ToTheMoonConfig.Current.Schedule, ToTheMoonLegacyDefaults.CreateSchedule(), DateTimeWrapper.NowUtc);

    public override ZelqResult Initialize()
    {
        userData = ToTheMoonUserData.Load();
        // Removing the handler first leaves a single subscription however often Initialize is
        // called; two would handle one purchase twice.
        PurchaseHelper.OnFirstPurchaseSuccess -= OnFirstPurchaseSuccess;
        PurchaseHelper.OnFirstPurchaseSuccess += OnFirstPurchaseSuccess;
        CheckDailyTimer();
        return RestoreTimers();
    }

    public ZelqResult CheckDailyTimer()
    {
        LocalTimerManager.AddListenerIfNotAdded(_dailyResetListener);
        // A window that is already running is left alone, because its start tells whether the
        // badge has been seen.
        return !LocalTimerManager.IsRunning(TimerKeys.ToTheMoonDaily) && IsInEventPeriod() ? SetDailyTimer() : ZelqResult.Success;
    }

    public ZelqResult SetDailyTimer()
    {
        // The window is the 24 hours up to the next reset: a reset at 08:00 tomorrow gives a start
        // of 08:00 today. The day is taken off in UTC, before the change to local time, so a shift
        // of the local clock doesn't stretch it.
        var next = GetNextDailyReset();
        return LocalTimerManager.SetTimer(
            TimerKeys.ToTheMoonDaily, DateTimeWrapper.ToLocal(next.AddDays(-1)), DateTimeWrapper.ToLocal(next));
    }

    /// <summary>Begins a run. One that is claimed instead rests until the next day's window.</summary>
    public ZelqResult CheckTimer()
    {
        // Being unavailable isn't an error, so Success doesn't mean that a run has begun. Neither
        // the period nor the wait after a loss is checked here; that is left to the caller.
        if (!IsAvailableLevel)
            return ZelqResult.Success;
        // A claimed run has its own timer moved to the next reset. As isRunning then stays true,
        // this same branch holds back a new climb until that time.
        if (isRunning)
            return UserData.isFinishEvent
                ? RestUntil(TimerKeys.ToTheMoon, DateTimeWrapper.ToLocal(GetNextDailyReset()))
                : ZelqResult.Success;

        if (UserData.HasData)
        {
            // Has to come before ResetEvent, which replaces the record and with it the wins and
            // the flags of milestones received.
            PayOwedMilestones();
            ResetEvent(dataSync: true);
        }
        else
        {
            // Without a win or a loss the record is used again, opponents included; the version is
            // raised because an old record can hold 0.
            UserData.eventInfoRoundVersion = 1;
            ToTheMoonJackpotHelper.TrySetJackpot(UserData, dataSync: true);
        }
        DidShowToTheMoonStartPopupToday = false;
        LocalTimerManager.SetTimer(TimerKeys.ToTheMoon, DateTimeWrapper.ToLocal(DateTimeWrapper.NowUtc + RunLength));
        // The end is read from the timer, so it can be noted only after SetTimer. The call inside
        // ResetEvent came too early for this run and found none.
        return UserData.sessionEndTime == 0 && TryNoteRunEnd() ? UserData.Save(dataSync: true) : ZelqResult.Success;
    }

    /// <summary>A fresh record with new opponents; the jackpots stay.</summary>
    public ZelqResult ResetEvent(bool dataSync)
    {
        // The jackpots are taken from the stored record, not from the one in memory, so a change
        // to them must be saved before this call.
        userData = ToTheMoonUserData.GetNewData();
        userData.eventInfoSeasonId = GetEventInfoSeasonId(DateTime.SpecifyKind(DateTimeWrapper.NowUtc, DateTimeKind.Utc));
        ToTheMoonJackpotHelper.TrySetJackpot(userData, dataSync);
        // If a run is already going, its end is carried into the fresh record; otherwise
        // sessionEndTime stays 0.
        TryNoteRunEnd();
        HasShownIntroAnimation = false;
        LeftPlayerForAnimation = 0;
        return RandomizeAllPlayerProfiles();
    }

    /// <summary>Sets the timers from the record, which may have come from another device.</summary>
    public ZelqResult RestoreTimers()
    {
        RecoverEventInfoSeasonId();
        // A loss comes first: one at 14:00 rests until 14:30, and after that no timer is set.
        // Next, an unfinished run with a known end gets its timer back if that end is still ahead.
        // Last, a timer that runs without a noted end has its end written to the record. A
        // finished run without a loss changes nothing.
        if (UserData is { isFailEvent: true, failStartTime: not 0 })
            RestUntil(TimerKeys.ToTheMoonFail, RetryTime);
        else if (UserData is { isFinishEvent: false, sessionEndTime: not 0 })
            RestoreRun(new(UserData.sessionEndTime, DateTimeKind.Local));
        else if (!UserData.isFinishEvent && TryNoteRunEnd())
            UserData.Save(dataSync: true);
        return ZelqResult.Success;
    }

    public ZelqResult UpdateFromServer(string data)
    {
        // Data that can't be read leaves the present record and timers as they were.
        if (EventRecords.ReadCopy(data, ToTheMoonUserData.FromJson, nameof(ToTheMoonManager)) is not { } restored)
            return ZelqResult.Failure;
        userData = restored;
        // Stored here without a sync, since this data has just come from the server.
        userData.Save(dataSync: false);
        return RestoreTimers();
    }

    /// <summary>Closes, once, the run of a player who installed before the event had its present rules.</summary>
    public bool HandleUpdateUser()
    {
        if (!IsEnterPopup || !IsMigrationDue)
            return false;
        SawToTheMoonUpdatePopupVersion = UpdateMigrationVersion;
        LocalTimerManager.RemoveTimer(TimerKeys.ToTheMoonFail);
        LocalTimerManager.RemoveTimer(TimerKeys.ToTheMoon);
        // Finished and without an end, the record gives RestoreTimers no cause to bring the run
        // back.
        UserData.isFinishEvent = true;
        UserData.sessionEndTime = 0;
        UserData.Save(dataSync: true);
        OnToTheMoonPopupClosed?.Invoke();
        return true;
    }

    public bool MigrateUpdateUserOnEntry()
    {
        if (HandleUpdateUser())
        {
            if (IsInEventPeriod())
                CheckTimer();
            // CheckTimer may have kept the old record, with isFinishEvent still set by
            // HandleUpdateUser; this clears it, and the end of the run just begun is noted again
            // in the new record.
            ResetEvent(dataSync: true);
            return true;
        }

        // Reached when the migration is due but IsEnterPopup is unset: the version is marked as
        // seen and the run is left to go on.
        if (IsMigrationDue)
        {
            SawToTheMoonUpdatePopupVersion = UpdateMigrationVersion;
            Preferences.Save();
        }
        // Not awaited, so the caller gets its answer without waiting for the sync or the payment.
        SorvanicHelper.AfterSync(PayPotsOfEndedRun).Forget();
        return false;
    }

    /// <summary>
    /// MinValue as the start means there is no daily window. The viewed time is itself a window's
    /// start, so it equals the present start once seen and falls behind when the next window opens.
    /// </summary>
    public bool NeedToShowSeasonOpenBadge() =>
        IsAvailableLevel && !UserData.isFinishEvent && DailyWindowStart != DateTimeWrapper.MinValue
            && SeasonOpenBadgeViewedAt < DailyWindowStart;

    public ZelqResult SetSeasonOpenBadgeAsViewed() =>
        DailyWindowStart == DateTimeWrapper.MinValue
            ? ZelqResult.Success
            : PlayerPrefsHelper.SetDateTime(SeasonOpenBadgeKey, DailyWindowStart);

    public ZelqResult ResetSeasonOpenBadge() => PlayerPrefsHelper.SetDateTime(SeasonOpenBadgeKey, DateTimeWrapper.MinValue);

    static void RestoreRun(DateTime localEnd)
    {
        // An end that has passed sets no timer, so the run counts as over.
        if (localEnd > DateTimeWrapper.Now)
            LocalTimerManager.SetTimer(TimerKeys.ToTheMoon, localEnd);
    }

    /// <summary>No climb until then. A rest that began by a clock far ahead has a start that hasn't come, and holds nobody up.</summary>
    static ZelqResult RestUntil(string timerKey, DateTime localEnd) =>
        localEnd > DateTimeWrapper.Now ? LocalTimerManager.SetTimer(timerKey, localEnd - 2 * RunLength, localEnd) : ZelqResult.Success;

    /// <summary>
    /// Changes the record in memory and leaves saving to the caller.
    /// </summary>
    bool TryNoteRunEnd()
    {
        if (!isRunning)
            return false;
        UserData.sessionEndTime = LocalTimerManager.GetEndTime(TimerKeys.ToTheMoon).Ticks;
        return true;
    }

    /// <summary>The first purchase brings a jackpot: for this run, or else for the next.</summary>
    void OnFirstPurchaseSuccess()
    {
        if (UserData.WasFirstPurchaseJackpotReceived || UserData.WasFirstPurchaseJackpotApplied)
            return;
        // Without a run, or with a jackpot already active, the new one is noted for later:
        // IsJackpotActive is a single bit and can't hold two. Otherwise it takes effect in the
        // present run.
        if (!isRunning || UserData.IsJackpotActive)
            UserData.NeedToApplyFirstPurchaseJackpot = true;
        else
            UserData.IsJackpotActive = UserData.WasFirstPurchaseJackpotApplied = true;
        UserData.Save(dataSync: true);
    }
}
