/*
 * Decides which season the record belongs to, keeps its timer going and passes the record on when
 * the season changes. CheckTimer is the entry: it first honours the window stored in the record,
 * then looks at the calendar, and calls RollSeason if a new season may begin. Where the schedule
 * knows no round, a season starts on the first day of the week and lasts FallbackDays. The season
 * key ties together the record, the paid and left seasons and the end log.
 */
using System.Globalization;

namespace Orbolo;

// When a season runs, and how the record passes to the next.
public sealed partial class WipeUpManager
{
    internal static readonly DateTime FirstSeasonDate = new(2026, 9, 7);

    const string EndLoggedSeasonKey = "WipeUpEndLoggedSeason", SeasonFormat = "yyyyMMdd";
    const int FallbackDays = 4;

    /// <summary>
    /// Holds how many steps were paid in a season, so that CheckTimer doesn't start a paid season
    /// afresh.
    /// </summary>
    readonly PaidRounds paidSeasons = new(LiveOpsEventId);

    /// <summary>
    /// Holds the records of seasons that were left, so that RollSeason can resume one if its key
    /// comes round again.
    /// </summary>
    readonly LeftRounds<WipeUpUserData> leftSeasons = new(LiveOpsEventId);

    public WipeUpSeasonSkin? SeasonSkin => WipeUpSeasonSchedule.LoadSkin(RefreshSeasonSkinName());

    public bool IsInEventPeriod(DateTime localTime) => LiveOpsContentSchedule.TryGetWindow(LiveOpsEventId, Utc(localTime), out _, out _);

    public string GetSeasonKey(DateTime localTime) => SeasonStart(localTime).ToString(SeasonFormat, CultureInfo.CurrentCulture);

    /// <summary>
    /// The invariant culture keeps the year Gregorian, whatever calendar the device uses.
    /// </summary>
    public string GetEventInfoSeasonId(DateTime localTime) => SeasonStart(localTime).ToString(SeasonFormat, CultureInfo.InvariantCulture);

    /// <summary>Its last second, in local time.</summary>
    public DateTime GetSeasonEnd(DateTime localTime) => TryGetRound(Utc(localTime), out _, out var end)
        ? LastSecond(end)
        : TimeHelper.FirstDayOfWeek(localTime).AddDays(FallbackDays).AddSeconds(-1);

    /// <summary>
    /// Prefers the saved ticks. Without a usable pair it derives the window from the key: 20260907
    /// runs from that local midnight, taken as UTC, for four days. Without a season, or with a key
    /// that can't be parsed, there is no window.
    /// </summary>
    public bool TryGetStoredRoundWindow(out DateTime startUtc, out DateTime endUtc)
    {
        startUtc = endUtc = default;
        if (string.IsNullOrEmpty(UserData.seasonKey))
            return false;
        if (LiveOpsContentSchedule.TryReadSavedWindow(UserData.roundStartUtcTicks, UserData.roundEndUtcTicks, out startUtc, out endUtc))
            return true;
        if (!TryParseSeason(UserData.seasonKey, out var day))
            return false;
        startUtc = Utc(day);
        endUtc = startUtc.AddDays(FallbackDays);
        return true;
    }

    public ZelqResult CheckTimer()
    {
        if (!IsEnabled)
            return ZelqResult.Success;
        var now = TimeHelper.Now;
        var key = GetSeasonKey(now);
        var isNewSeason = UserData.seasonKey != key;
        if (!isNewSeason && string.IsNullOrEmpty(UserData.eventInfoSeasonId))
        {
            UserData.eventInfoSeasonId = GetEventInfoSeasonId(now);
            Save();
        }
        RecoverEventInfoSeasonId();

        var hasWindow = TryGetStoredRoundWindow(out var start, out var end);
        // A stored season that is still running goes on, even if the calendar now gives another
        // key.
        if (hasWindow && TimeHelper.NowUtc >= start && TimeHelper.NowUtc < end)
            return RunUntil(LastSecond(end));
        if (!IsTimerRunning)
            SendEndLogOnce();
        // This season has already paid rewards and there is no kept record to go back to; a fresh
        // one would let the same steps be paid again.
        var isPaid = paidSeasons.StagesOf(key) > 0 && !leftSeasons.Has(key);
        // && binds before ||: unclaimed or already paid rewards hold back only a new season, while
        // being outside the period stops either kind.
        if (isNewSeason && (UserData.HasUnclaimedReward || isPaid) || !IsInEventPeriod(now))
            return ZelqResult.Success;

        if (isNewSeason)
        {
            // Must come before the roll, which replaces the record that the log describes. The
            // call above is skipped while a timer runs.
            SendEndLogOnce();
            RollSeason(key, GetEventInfoSeasonId(now));
        }
        else if (hasWindow && TimeHelper.NowUtc >= end)
        {
            // The same season, but its stored window is over: its timer must not be started again.
            return ZelqResult.Success;
        }
        return RunUntil(GetSeasonEnd(now));
    }

    /// <summary>
    /// One that a wrong clock had left goes on. Who finished the last season rises a tier; who began it and didn't, sinks one.
    /// </summary>
    public void RollSeason(string seasonKey, string eventInfoSeasonId)
    {
        // Worked out before UserData is replaced. Finishing also means that the rewards are
        // claimed. NewSeason clamps the sum, so a finished tier 4 stays at 4 and an unfinished
        // tier 1 stays at 1.
        var move = string.IsNullOrEmpty(UserData.seasonKey) || !UserData.HasData ? 0 : IsCompleted ? 1 : -1;
        paidSeasons.Remember(UserData.seasonKey, UserData.stepRewardClaimed.Count(isClaimed => isClaimed));
        if (UserData is { HasData: true, seasonKey: { } left })
            leftSeasons.Keep(left, UserData);
        // A record taken back comes as it was kept, and the tier move is not applied to it. Live
        // goals are captured just for a new season.
        UserData = leftSeasons.TakeBack(seasonKey)
            ?? NewSeason(seasonKey, eventInfoSeasonId, LiveOpsGoalConfig.Capture(LiveOpsEventId), UserData.tier + move);
        Save();
    }

    /// <summary>
    /// The stored key lets the end be logged once for a season, though both the last clear and
    /// CheckTimer call this. A record without data logs nothing.
    /// </summary>
    public void SendEndLogOnce()
    {
        if (UserData is not { HasData: true, seasonKey: { Length: > 0 } key } || Preferences.GetText(EndLoggedSeasonKey) == key)
            return;
        Preferences.SetText(EndLoggedSeasonKey, key);
        Log.SendEnd(UserData.CurrentStep, UserData.clearedStep >= WipeUpConfig.MaxStepNumber);
    }

    /// <summary>
    /// Returns the known id, or derives one and stores it as recovered. The saved window is tried
    /// first, otherwise the season key; if that gives nothing, the present time and then the
    /// timer's end are tried. Null means that no source fitted.
    /// </summary>
    public string? RecoverEventInfoSeasonId()
    {
        if ((UserData.eventInfoSeasonId ?? UserData.eventInfoRecoveredSeasonId) is { Length: > 0 } known)
            return known;
        var id = LiveOpsContentSchedule.TryReadSavedWindow(UserData.roundStartUtcTicks, UserData.roundEndUtcTicks, out var start, out _)
            ? InScheduleTime(start).ToString(SeasonFormat, CultureInfo.InvariantCulture)
            : EventInfoSeasonHelper.GetGregorianSeason(UserData.seasonKey, DayOfWeek.Monday, FirstSeasonDate, TimeHelper.Now);
        id ??= IdIfOurs(TimeHelper.Now);
        // One second before the timer's end still lies within the season that it belongs to.
        id ??= LocalTimerManager.TryGetTimer(TimerKeys.WipeUp, out var timer) ? IdIfOurs(timer.DestTime.AddSeconds(-1)) : null;
        if (id is null)
            return null;
        UserData.eventInfoRecoveredSeasonId = id;
        UserData.Save(dataSync: false);
        return id;

        // An id counts only if the time falls in the record's own season; otherwise another
        // season's id would be stored.
        string? IdIfOurs(DateTime time) => UserData.seasonKey == GetSeasonKey(time) ? GetEventInfoSeasonId(time) : null;
    }

    /// <summary>
    /// The name can change while the timer runs; after the end the stored one stays, so the closed
    /// season keeps its look.
    /// </summary>
    public string RefreshSeasonSkinName()
    {
        if (IsTimerRunning && WipeUpSeasonSchedule.FindSkinName(SeasonSkinDate()) is var name && name != UserData.seasonSkinName)
        {
            UserData.seasonSkinName = name;
            Save();
        }
        return UserData.seasonSkinName;
    }

    /// <summary>
    /// Uses the day on which the stored round started, so the look doesn't switch in the middle of
    /// a season.
    /// </summary>
    public DateTime SeasonSkinDate() => TryGetStoredRoundWindow(out var start, out _) ? InScheduleTime(start).Date : TimeHelper.Now;

    internal static bool TryParseSeason(string? text, out DateTime day) =>
        DateTime.TryParseExact(text, SeasonFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out day);

    internal static DateTime Utc(DateTime localTime) => DateTimeWrapper.ToUtc(localTime, latest: true);

    static DateTime LastSecond(DateTime endUtc) => DateTimeWrapper.ToLocal(endUtc).AddSeconds(-1);

    static DateTime InScheduleTime(DateTime utc) => LiveOpsContentSchedule.InScheduleTime(LiveOpsContentSchedule.Get(LiveOpsEventId), utc);

    static bool TryGetRound(DateTime utc, out DateTime start, out DateTime end) =>
        LiveOpsContentSchedule.TryGetRoundWindow(LiveOpsEventId, utc, -1, out start, out end);

    static DateTime SeasonStart(DateTime localTime) =>
        TryGetRound(Utc(localTime), out var start, out _) ? InScheduleTime(start) : TimeHelper.FirstDayOfWeek(localTime);

    static WipeUpUserData NewSeason(string key, string id, LiveOpsGoalConfig.SavedGoals? goals, int tier)
    {
        var data =
            new WipeUpUserData { seasonKey = key, eventInfoSeasonId = id, liveOpsGoals = goals, tier = WipeUpConfig.ClampTier(tier) };
        // Without a round the ticks stay 0, and TryGetStoredRoundWindow turns to the key.
        if (TryGetRound(TimeHelper.NowUtc, out var start, out var end))
        {
            data.roundStartUtcTicks = start.Ticks;
            data.roundEndUtcTicks = end.Ticks;
        }
        return data;
    }

    ZelqResult RunUntil(DateTime end)
    {
        // A running timer keeps its end. The timer is set before the skin is refreshed, because
        // the refresh does nothing without one.
        if (!IsTimerRunning)
            LocalTimerManager.SetTimer(TimerKeys.WipeUp, end);
        RefreshSeasonSkinName();
        return ZelqResult.Success;
    }
}
