/*
 * Decides whether the player is in a season, which theme it has and when it ends, and keeps this
 * in Preferences and in the CollectEvent timer. CheckSeason does most of it: it closes a season
 * whose timer has run out, clears the progress, starts the timer for the open window, and enters
 * the new season through Join and ApplySessionTheme. FindWindow writes start and end as a side
 * effect, so whatever reads these fields must first call it, directly or through
 * IsCollectEventTime.
 */
using System.Globalization;

namespace Orbolo.CollectEvent;

/// <summary>The collect event: bubbles of the season's kind climb a ladder whose steps pay at once. Here are its seasons.</summary>
public sealed partial class CollectEventManager : BaseEventManager
{
    public const string BadgePath = "EventTab/CollectEvent";

    internal const string ThemeKey = "COLLECTEVENT_THEME";
    const string PointKey = "COLLECTEVENT_POINT", PrevSeasonKey = "COLLECTEVENT_PREV_SEASON";
    const string EnterPopupKey = "COLLECTEVENT_ENTER_POPUP", EndPopupKey = "COLLECTEVENT_END_POPUP",
        NeedFirstKey = "COLLECTEVENT_NEED_FIRST";
    const string SeenMainKey = "COLLECTEVENT_SEEN_MAIN_POPUP", BadgeSeenKey = "PREV_STARTDATE_COLLECTEVENT";
    const string StartLevelKey = "COLLECTEVENT_START_LEVEL", LastClearKey = "COLLECTEVENT_LAST_CLEAR_LEVEL";

    /// <summary>
    /// Season numbers count weeks from FirstMonday, so moving it would give new numbers to seasons
    /// that are already stored.
    /// </summary>
    static readonly DateTime seasonStart = new(2024, 4, 28, 23, 59, 59), FirstMonday = new(2023, 12, 11);

    DateTime start, end;
    /// <summary>
    /// Null until a theme is applied in this session; from then on it goes before the stored one.
    /// </summary>
    CollectEventTheme? _sessionTheme;

    public static event Action? OnThemeChanged;

    public static CollectEventManager Instance { get; } = new();

    public static int CollectStartLevel
    {
        // Without a stored value the season counts from the level where the player stands now.
        get => Preferences.GetInt(StartLevelKey, PlayerInfo.HighestClearedLevelNumber);
        set => Store(StartLevelKey, value);
    }

    public static int CollectLastClearLevel { get => Preferences.GetInt(LastClearKey); set => Store(LastClearKey, value); }

    public int CollectPoint { get => Preferences.GetInt(PointKey); set => Store(PointKey, value); }

    /// <summary>The season that he joined last; 0 for none.</summary>
    public int PrevSeasonNumber { get => Preferences.GetInt(PrevSeasonKey); set => Preferences.SetInt(PrevSeasonKey, value); }

    public bool IsEnterPopup { get => PlayerPrefsHelper.GetBool(EnterPopupKey); set => PlayerPrefsHelper.SetBool(EnterPopupKey, value); }

    public bool IsEndPopup { get => PlayerPrefsHelper.GetBool(EndPopupKey); set => PlayerPrefsHelper.SetBool(EndPopupKey, value); }

    public bool NeedFirstShow
    {
        get => PlayerPrefsHelper.GetBool(NeedFirstKey, true);
        set => PlayerPrefsHelper.SetBool(NeedFirstKey, value);
    }

    public bool HasSeenMainPopup { get => PlayerPrefsHelper.GetBool(SeenMainKey); set => PlayerPrefsHelper.SetBool(SeenMainKey, value); }

    public CollectEventTheme StoredTheme
    {
        // The theme is stored by name. TryParse also accepts any number, so IsDefined is needed to
        // turn unknown values away; they give FillWithOrange.
        get => Enum.TryParse<CollectEventTheme>(Preferences.GetText(ThemeKey), out var theme) && Enum.IsDefined(theme) ? theme : default;
        set
        {
            Preferences.SetText(ThemeKey, value.ToString());
            Preferences.Save();
        }
    }

    /// <summary>
    /// Goes by the calendar's theme and not the player's, so it can change when the week turns to
    /// its other season.
    /// </summary>
    public override int UnlockLevel => SettingsOf(GetThemeByDate()).UnlockLevel;

    public CollectEventTheme CurrentTheme => _sessionTheme ?? StoredTheme;

    /// <summary>A player below the event's level sees the theme of the calendar.</summary>
    public CollectEventTheme ShownTheme => IsAvailableLevel ? CurrentTheme : GetThemeByDate();

    public bool ShouldCountOrangeBubble => CurrentTheme == CollectEventTheme.FillWithOrange;

    public bool ShouldCountSparkBubble => CurrentTheme == CollectEventTheme.DozirAzazev;

    /// <summary>
    /// The date on which the timer ends, not the one on which the season began. Null when no timer
    /// runs.
    /// </summary>
    public string? RunningSeasonKey =>
        LocalTimerManager.TryGetTimer(TimerKeys.CollectEvent, out var timer) && !timer.IsDone ? DateText(timer.DestTime) : null;

    static bool IsTimerRunning => LocalTimerManager.IsRunning(TimerKeys.CollectEvent);

    /// <summary>The Monday of a weekday season, which is odd, or the Friday of a weekend season.</summary>
    public static string? EventInfoSeason(int seasonNumber)
    {
        // Season 3 gives 2 / 2 * 7 = 7 days, the second Monday; season 4 gives 3 / 2 = 1 week and
        // 4 days, the Friday after it. The long keeps the sum from overflowing, and the check
        // below returns null where AddDays would pass the last date.
        var days = (seasonNumber - 1L) / 2 * 7 + (seasonNumber % 2 == 0 ? 4 : 0);
        return seasonNumber <= 0 || days > (DateTime.MaxValue - FirstMonday).Days ? null : DateText(FirstMonday.AddDays(days));
    }

    public CollectEventTheme GetThemeByDate() =>
        CollectEventConfig.CurrentEventId(DateTimeWrapper.Now) == CollectEventConfig.WeekdayEventId
            ? CollectEventTheme.FillWithOrange
            : CollectEventTheme.DozirAzazev;

    public bool IsInPeriod() => DateTimeWrapper.Now >= seasonStart;

    /// <summary>
    /// FindWindow stands first so that start and end are fresh even for a player below the level.
    /// </summary>
    public bool IsCollectEventTime() => FindWindow() && IsAvailableLevel;

    public bool IsRunning() => IsAvailableLevel && IsTimerRunning;

    public DateTime GetCurrentWindowEndTime() => FindWindow() ? end : DateTimeWrapper.MinValue;

    public DateTime GetStartTimeIfRunning() => FindWindow() ? start : DateTimeWrapper.MinValue;

    public bool NeedToShowSeasonOpenBadge() => PlayerPrefsHelper.GetDateTime(BadgeSeenKey) < GetStartTimeIfRunning();

    public ZelqResult SetSeasonOpenBadgeAsViewed() => PlayerPrefsHelper.SetDateTime(BadgeSeenKey, GetStartTimeIfRunning());

    /// <summary>The player has looked at the season.</summary>
    public void ClearSeasonOpenBadge()
    {
        if (!NeedToShowSeasonOpenBadge())
            return;
        SetSeasonOpenBadgeAsViewed();
        BadgeWrapper.TryRemoveAndUpdate(BadgePath);
    }

    /// <summary>Ends a season that is over and joins the one that is open. True when the player is in one afterwards.</summary>
    public bool CheckSeason()
    {
        if (!IsAvailableLevel || !IsInPeriod())
            return false;

        using var _ = Preferences.Together();
        // Kept because SetTimer below would change the answer, and the later steps depend on how
        // things stood at the start.
        var wasRunning = IsTimerRunning;
        if (!wasRunning)
        {
            // The open season is the one he has already joined, and its timer is over. Leaving
            // here keeps him from joining twice and leaves his points alone.
            if (IsCollectEventTime() && PrevSeasonNumber != 0 && PrevSeasonNumber == GetSeasonNumber())
                return false;
            // Must come before ResetData, which clears the points that the log reports.
            if (PrevSeasonNumber != 0)
                SendEventLog("End", CurrentStepForLog, IsAllStepClear() ? 0 : CurrentStepForLog, PrevSeasonNumber);
            ResetData();
        }
        if (!IsCollectEventTime())
            return false;
        // The usual case: the timer runs and the theme fits the calendar, so nothing is touched.
        if (wasRunning && StoredTheme == GetThemeByDate())
            return true;

        // Asked before the timer starts, which would make the stored theme look like a running season.
        var theme = GetThemeByDate();
        var season = GetSeasonNumber();
        // The timer ran, but under the other theme. The progress starts afresh for the new ladder,
        // while PrevSeasonNumber stays and no join is logged.
        if (wasRunning)
            ResetData();
        // end was filled by IsCollectEventTime above.
        LocalTimerManager.SetTimer(TimerKeys.CollectEvent, end);
        if (!wasRunning)
            Join(season);
        ApplySessionTheme(theme);
        return true;
    }

    public void AutoJoin(bool isJustUnlocked)
    {
        if (!CheckSeason())
            return;
        // Must follow CheckSeason, whose ResetData sets it to true again.
        NeedFirstShow = false;
        if (!isJustUnlocked || PrevSeasonNumber != 0)
            return;
        // The timer has run since the player first saw the event, still locked. His season only begins now.
        Join(GetSeasonNumber());
        ApplySessionTheme(GetThemeByDate());
    }

    /// <summary>
    /// Starts the timer and nothing else: no season is joined, no theme applied and no progress
    /// cleared.
    /// </summary>
    public bool TryRegisterTimer()
    {
        if (IsTimerRunning || !IsCollectEventTime())
            return false;
        LocalTimerManager.SetTimer(TimerKeys.CollectEvent, end);
        return true;
    }

    /// <summary>
    /// The order counts: the overrides are frozen before the ladder is built from them, and
    /// listeners are called last, so they find the new theme and its finished ladder.
    /// </summary>
    public void ApplySessionTheme(CollectEventTheme theme)
    {
        _sessionTheme = theme;
        FreezeOverrides(CollectEventConfig.CurrentEventId(DateTimeWrapper.Now));
        StoredTheme = theme;
        CollectDataLoad(theme);
        OnThemeChanged?.Invoke();
    }

    [FailureValue(-1)]
    public int GetSeasonNumber()
    {
        var theme = GetThemeByDate();
        var schedule = SettingsOf(theme).Schedule;
        var time = CollectEventConfig.InScheduleTime(schedule, DateTimeWrapper.Now);
        // The week is taken from the season's start, not from now. On Monday at 07:00 the default
        // weekend season is still open and keeps the number of the week in which its Friday lay.
        // Without an earlier window the present time serves.
        var began = LiveOpsCalendar.TryPrevious(schedule, time, out var window) ? window.Start : time;
        var weeks = (TimeHelper.FirstDayOfWeek(began) - FirstMonday).Days / 7;
        // In the week of FirstMonday weeks is 0, which gives 1 for the weekday season and 2 for
        // the weekend; the next week gives 3 and 4.
        return 2 * weeks + (theme == CollectEventTheme.FillWithOrange ? 1 : 2);
    }

    /// <summary>
    /// PrevSeasonNumber and the stored theme stay, so CheckSeason can still tell which season was
    /// joined last.
    /// </summary>
    public ZelqResult ResetData()
    {
        CollectPoint = orangeBubbleAnimCount = CollectCountInGame = TicketFlyTier = 0;
        IsEnterPopup = IsEndPopup = false;
        NeedFirstShow = true;
        CollectStartLevel = CollectLastClearLevel = PlayerInfo.HighestClearedLevelNumber;
        return ZelqResult.Success;
    }

    /// <summary>Another save takes this one's place. The levels count from where that one stands.</summary>
    public void ForgetSeason()
    {
        ResetData();
        // Deleted after the reset, because that writes both level keys again. With its key gone,
        // CollectStartLevel follows the highest level cleared.
        string[] keys = [StartLevelKey, LastClearKey, PrevSeasonKey, RewardsKey];
        Array.ForEach(keys, Preferences.Delete);
    }

    static CollectEventSettings SettingsOf(CollectEventTheme theme) =>
        theme == CollectEventTheme.DozirAzazev ? CollectEventConfig.Weekend : CollectEventConfig.Weekday;

    static string DateText(DateTime date) => date.ToString("yyyyMMdd", CultureInfo.InvariantCulture);

    static void Store(string key, int value)
    {
        Preferences.SetInt(key, value);
        Preferences.Save();
    }

    bool FindWindow() => CollectEventConfig.TryGetActiveWindow(DateTimeWrapper.Now, out start, out end);

    void Join(int season)
    {
        PrevSeasonNumber = season;
        Preferences.Save();
        SendEventLog("Join", 1, 0, season);
    }

    ZelqResult SendEventLog(string eventStatus, int rank, int score, int? seasonNumber = null)
    {
        // A season that is passed in comes first, as "End" may be sent when the calendar is
        // already in the next one. Otherwise it is the joined season while the timer runs, or else
        // that of the calendar.
        var season = seasonNumber ?? (RunningSeasonKey is not null && PrevSeasonNumber != 0 ? PrevSeasonNumber : GetSeasonNumber());
        EventInfoLogHelper.SendLog("COLLECTEVENT", $"{season}", eventStatus, $"{rank}", score, TillowStage.StageName);
        // "Progress" goes to the first log only.
        if (eventStatus is "Join" or "Claim" or "End")
        {
            var content = season % 2 == 1 ? CollectEventConfig.WeekdayEventId : CollectEventConfig.WeekendEventId;
            // CurrentStepForLog is one past the ladder when all steps are done, so in a ladder of
            // twenty an "End" at 21 is sent as 20.
            var stage = eventStatus == "End" ? Math.Min(rank, collectEventData.MAX_STEP) : rank;
            EventInfoLog.Send(content, EventInfoSeason(season), eventStatus.ToLowerInvariant(), "auto", stage, TillowStage.StageName);
        }
        return ZelqResult.Success;
    }
}
