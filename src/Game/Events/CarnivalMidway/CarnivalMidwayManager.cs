/*
 * Keeps the fair's single saved record and leads it through its states, one session a day. A
 * session goes from Available through IntroShown to Active, then StageClear and the minigame
 * states, and back to Active for the next stage or on to Completed. CheckTimer and the timer's
 * listener compare timer, schedule and record, and then resume the session, open a new one or
 * expire the event. Initialize has to run first at startup, as it repairs states that can't
 * survive a restart before it checks the timer. State changes go through UserData and are saved
 * with it.
 */
using static Orbolo.CarnivalMidwayState;

namespace Orbolo.CarnivalMidway;

/// <summary>
/// Dart Fair: three stages of wins in a row, each ending in a game of darts for coins. Every day of the period is a session of its own
/// that begins again at the first stage.
/// </summary>
public sealed partial class CarnivalMidwayManager : BaseEventManager
{
    /// <summary>In the lobby and in a level the banner ends the session instead.</summary>
    sealed class DailyResetListener : ITimerEndListener
    {
        public string TimerKey => TimerKeys.CarnivalMidway;

        public bool IsEventInvoked { get; set; }

        public void OnTimerEnd(Timer? timer)
        {
            // Leaves the finished session as it is while a screen depends on it; a later
            // CheckTimer or the banner has to end it.
            if (RewardLobby.Page != null || Scene.IsInPlayScene || Instance.IsHeldByScreen)
                return;
            if (IsInEventPeriod())
                Instance.OpenSession();
            else
                Instance.ExpireEvent();
        }
    }

    public const string RootBadgePath = "EventTab/CarnivalMidway";

    const string EnterPopupKey = "CARNIVAL_MIDWAY_ENTER_POPUP", SeasonOpenBadgeKey = "PREV_STARTDATE_CARNIVAL_MIDWAY";

    static readonly DailyResetListener _dailyResetListener = new();

    CarnivalMidwayUserData? userData;

    public static CarnivalMidwayManager Instance { get; } = new();

    public static int? UnlockLevelOverrideForTest { get; set; }

    /// <summary>
    /// Loaded on first use. A new session, a server copy or a reset puts another object in its
    /// place, so a reference held across those goes stale.
    /// </summary>
    public CarnivalMidwayUserData UserData => userData ??= CarnivalMidwayUserData.Load();

    public override int UnlockLevel => UnlockLevelOverrideForTest ?? CarnivalMidwayConfig.Current.UnlockLevel;

    /// <summary>
    /// A session under way or an unpaid reward keeps the event available even if the level alone no
    /// longer would; StateAllowsActive overrules both.
    /// </summary>
    public override bool IsAvailableLevel =>
        CarnivalMidwayConfig.Current.StateAllowsActive && (base.IsAvailableLevel || UserData.IsEventRunning || UserData.HasPendingReward);

    public bool IsActivePeriod => IsInEventPeriod();

    public bool IsTimerRunning => LocalTimerManager.IsRunning(TimerKeys.CarnivalMidway);

    public TimeSpan RemainingTime =>
        IsTimerRunning && LocalTimerManager.TryGetTimer(TimerKeys.CarnivalMidway, out var timer) ? timer.Span : default;

    public bool ShouldShowBanner =>
        IsInEventPeriod() && State is not (Locked or Completed or Expired) && IsAvailableLevel && !IsClimbUnderWay;

    /// <summary>The lobby has shown the start by itself in this session.</summary>
    public bool IsEnterPopup { get => PlayerPrefsHelper.GetBool(EnterPopupKey); set => PlayerPrefsHelper.SetBool(EnterPopupKey, value); }

    public bool IsMinigamePopupOpen { get; set; }

    /// <summary>The start of the last session in which the player tapped the banner.</summary>
    public DateTime SeasonOpenBadgeViewedAt => PlayerPrefsHelper.GetDateTime(SeasonOpenBadgeKey);

    /// <summary>A run of Cloud Climb that outlasts its weekend keeps the fair away.</summary>
    internal static bool IsClimbUnderWay => ToTheMoonManager.isRunning && !ToTheMoonManager.Instance.UserData.isFinishEvent;

    internal static DateTime SessionStart => LocalTimerManager.GetStartTime(TimerKeys.CarnivalMidway);

    internal CarnivalMidwayState State => UserData.eventState;

    /// <summary>A screen still works on the record, so that the session must not end.</summary>
    bool IsHeldByScreen => IsMinigamePopupOpen || IsNeedToUpdate;

    /// <summary>True also for one that began by a clock far ahead: no session is longer than a day.</summary>
    bool HasSessionEnded => UserData.sessionEndTime != 0
        && UserData.sessionEndTime - DateTimeWrapper.NowUtc.Ticks is <= 0 or > 2 * TimeSpan.TicksPerDay;

    public static bool IsInEventPeriod() => StreakEvents.IsOpenNow(CarnivalMidwayConfig.Current.Schedule);

    public static DateTime GetNextDailyReset(DateTime nowUtc) =>
        LiveOpsContentSchedule.NextDailyResetUtc(
            CarnivalMidwayConfig.Current.Schedule, CarnivalMidwayLegacyDefaults.CreateSchedule(), nowUtc);

    public override ZelqResult Initialize()
    {
        userData = CarnivalMidwayUserData.Load();
        // Migration comes first because it can take a record out of its game, which changes the
        // branch chosen below.
        MigrateIfNeeded();
        // An intro that was open when the app closed goes back to Available, so the banner can
        // open it again.
        if (State == Locked && IsAvailableLevel || State == IntroShown)
            Enter(Available);
        else if (UserData.IsInMinigame && HasSessionEnded)
            Enter(Active);
        else if (UserData.IsInMinigame && UserData.HasMinigameInProgress)
            Enter(MinigameActive);
        else if (UserData.IsInMinigame)
            RegenerateMinigameForRestore();
        return CheckTimer();
    }

    /// <summary>Ends a session that is over, and opens the day's.</summary>
    public ZelqResult CheckTimer()
    {
        LocalTimerManager.AddListenerIfNotAdded(_dailyResetListener);
        // The listener is added even when the check stops here, so the timer's end is heard in any
        // case.
        if (!IsAvailableLevel || IsHeldByScreen)
            return ZelqResult.Success;

        // Timer and period agree in the two cases left out: both on means that the session goes
        // on, both off that there is nothing to open.
        if (IsTimerRunning && !IsInEventPeriod())
        {
            LocalTimerManager.RemoveTimer(TimerKeys.CarnivalMidway);
            ExpireEvent();
        }
        else if (!IsTimerRunning && IsInEventPeriod() && !TryResumeSession())
        {
            OpenSession();
        }
        return ZelqResult.Success;
    }

    public ZelqResult OnUnlocked()
    {
        if (State != Locked || !IsAvailableLevel)
            return ZelqResult.Success;
        Enter(Available);
        return CheckTimer();
    }

    public ZelqResult OnBannerTapped() => State == Available ? Enter(IntroShown) : ZelqResult.Success;

    public ZelqResult DismissIntro() => State == IntroShown ? Enter(Available) : ZelqResult.Success;

    public ZelqResult StartEvent()
    {
        // The intro must have been opened through OnBannerTapped; a start from any other state
        // fails and changes nothing.
        if (State != IntroShown)
            return ZelqResult.Failure;
        UserData.isFirstParticipant = false;
        UserData.eventParticipationStartTime = DateTimeWrapper.NowUtc.Ticks;
        UserData.eventInfoRoundVersion = 1;
        // A timer that ran before the event was unlocked has opened no session.
        if (UserData.sessionEndTime == 0)
            UserData.sessionEndTime = GetNextDailyReset(DateTimeWrapper.NowUtc).Ticks;
        return Enter(Active);
    }

    /// <summary>
    /// Runs the countdown without touching the record, so sessionEndTime stays 0. If the player
    /// then unlocks the event, CheckTimer finds the timer running and opens no session, and
    /// StartEvent fills in the end.
    /// </summary>
    public void EnsureTimerForLockedPreview()
    {
        if (!IsTimerRunning && IsInEventPeriod())
            RunTimerUntil(GetNextDailyReset(DateTimeWrapper.NowUtc));
    }

    public ZelqResult ResetForNewSession()
    {
        // Of the old record only the two first-time flags survive; stage, streak, coins spent,
        // board and session end start afresh.
        var last = UserData;
        userData = CarnivalMidwayUserData.CreateDefault();
        userData.isFirstParticipant = last.isFirstParticipant;
        userData.isFirstMinigame = last.isFirstMinigame;
        IsEnterPopup = false;
        // IsAvailableLevel already sees the new record here, so the old session no longer keeps
        // the event open for a player below the level.
        return Enter(IsAvailableLevel ? Available : Locked);
    }

    public ZelqResult UpdateFromServer(string? json)
    {
        // A null or unreadable copy fails before anything is replaced, and the local record stays.
        if (EventRecords.ReadCopy(json ?? "", CarnivalMidwayUserData.FromJson, nameof(CarnivalMidwayManager)) is not { } restored)
            return ZelqResult.Failure;
        userData = restored;
        // Stored without a sync, as the record has just come from the server.
        restored.Save(dataSync: false);
        MigrateIfNeeded();
        RestoreTimerFromUserData();
        // Reads UserData again instead of the restored copy, because the timer step may have
        // opened a new session with another record.
        if (UserData is { IsInMinigame: true, HasMinigameInProgress: false })
            RegenerateMinigameForRestore();
        return ZelqResult.Success;
    }

    public ZelqResult ResetForSync() => (userData = CarnivalMidwayUserData.CreateDefault()).Save(dataSync: false);

    public bool NeedToShowSeasonOpenBadge() => IsAvailableLevel && State is not (Completed or Expired)
        && SessionStart != DateTimeWrapper.MinValue
        && !CarnivalMidwaySeasonStatus.IsViewedInSession(SeasonOpenBadgeViewedAt, SessionStart);

    public ZelqResult SetSeasonOpenBadgeAsViewed()
    {
        // Stores the start of the session, not the time of the tap, so that the next session,
        // which starts later, shows the badge again.
        if (SessionStart != DateTimeWrapper.MinValue)
            PlayerPrefsHelper.SetDateTime(SeasonOpenBadgeKey, SessionStart);
        return ZelqResult.Success;
    }

    public ZelqResult ResetSeasonOpenBadge()
    {
        PlayerPrefsHelper.SetDateTime(SeasonOpenBadgeKey, DateTimeWrapper.MinValue);
        return ZelqResult.Success;
    }

    static void RunTimerUntil(DateTime endUtc) =>
        LocalTimerManager.SetTimer(
            TimerKeys.CarnivalMidway, DateTimeWrapper.ToLocal(DateTimeWrapper.NowUtc), DateTimeWrapper.ToLocal(endUtc));

    ZelqResult Save() => UserData.Save(dataSync: true);

    /// <summary>
    /// Saves the whole record, so callers change its other fields first and enter the state last.
    /// </summary>
    ZelqResult Enter(CarnivalMidwayState state)
    {
        UserData.eventState = state;
        return Save();
    }

    /// <summary>Boards of older layouts are dealt anew.</summary>
    void MigrateIfNeeded()
    {
        if (UserData.dataVersion >= CarnivalMidwayUserData.LatestDataVersion)
            return;
        // Back at StageClear the player keeps the cleared stage, and EnterMinigame can deal a
        // board in the present layout.
        if (UserData.IsInMinigame)
        {
            UserData.minigameMidState = null;
            UserData.eventState = StageClear;
        }
        UserData.dataVersion = CarnivalMidwayUserData.LatestDataVersion;
        Save();
    }

    void RestoreTimerFromUserData()
    {
        if (UserData.IsEventRunning && UserData.sessionEndTime != 0 && !TryResumeSession())
            OpenSession();
    }

    bool TryResumeSession()
    {
        // Completed counts too: otherwise CheckTimer would open a second session for a player who
        // has finished the day's stages.
        var isUnderWay = UserData.IsEventRunning || State == Completed;
        if (!isUnderWay || UserData.sessionEndTime == 0 || HasSessionEnded)
            return false;
        RunTimerUntil(new(UserData.sessionEndTime, DateTimeKind.Utc));
        return true;
    }

    void OpenSession()
    {
        // Logged before the reset, which would wipe the stage, the streak and the running state
        // that this depends on.
        if (UserData.IsEventRunning)
            LogEnd(isCompleted: false);
        using (Preferences.Together())
        {
            ResetForNewSession();
            var end = GetNextDailyReset(DateTimeWrapper.NowUtc);
            RunTimerUntil(end);
            // Written after the reset, which puts in a record whose end is 0. TryResumeSession
            // needs it to set the timer again.
            UserData.sessionEndTime = end.Ticks;
            Save();
        }
    }

    void ExpireEvent()
    {
        if (UserData.IsEventRunning)
            LogEnd(isCompleted: false);
        // The rest of the record stays; OpenSession clears it when the event is next open.
        Enter(Expired);
    }
}
