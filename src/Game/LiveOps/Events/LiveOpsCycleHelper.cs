using System.Globalization;

namespace Orbolo;

/// <summary>Tells which round of an event the player is in: by the event's own records first, and only then by its schedule.</summary>
public static partial class LiveOpsCycleHelper
{
    static LiveOpsCycle None => LiveOpsCycle.None;

    [FailureValue(Member = nameof(None))]
    public static LiveOpsCycle GetCurrentCycle(string eventId)
    {
        var nowUtc = DateTimeWrapper.NowUtc;
        var localNow = DateTimeWrapper.ToLocal(nowUtc);
        return eventId switch
        {
            "wipe_up" => WipeUpCycle(nowUtc),
            "moonlit_harvest" => RivalRaceCycle(MoonlitHarvestManager.Instance, nowUtc),
            "showdown_live" => RivalRaceCycle(ShowdownLiveManager.Instance, nowUtc),
            "blast_mine" =>
                BlastMineManager.Instance.CurrentLiveOpsCycle is { Id.Length: > 0 } own ? own : CalendarCycle(eventId, nowUtc, "BlastMine"),
            "coin_dash" => TimerCycle(eventId, TimerKeys.CoinDash,
                CoinDashManager.HasPendingReset || CoinDashManager.HasPurchased, pendingEndUtc: CoinDashManager.PendingCycleEndUtc),
            "gem_dig" => TimerCycle(eventId, TimerKeys.GemDig,
                Wallet.IsValid() && GemDigManager.Instance.UserData is { HasData: true },
                heldEndUtc: GemDigManager.Instance.LeftoverRoundEndUtc),
            "tidy_mart" => TimerCycle(eventId, TimerKeys.TidyMart,
                Wallet.IsValid() && TidyMartManager.Instance.UserData is { HasData: true },
                heldEndUtc: TidyMartManager.Instance.LeftoverRoundEndUtc),
            "merge" => TimerCycle(eventId, TimerKeys.Merge, MergeManager.Instance.UserData is { HasData: true }),
            "collect_event_weekday" or "collect_event_weekend" => CollectCycle(eventId, nowUtc),
            Journey or Rush => QuestCycle(eventId, nowUtc),
            "carnival_midway" => CarnivalLegacyCycle(nowUtc),
            "to_the_moon" => ToTheMoonLegacyCycle(nowUtc),
            "ancient_pulse" => AncientPulseLiveOps.CurrentCycle,
            "badge_collection" => CollectionLiveOps.CurrentCycle(nowUtc),
            "season_pass" => SeasonPassCycle(localNow),
            "seasonal_dash" => SeasonalDashCycle(localNow),
            "vantrel_race" => VantrelCycle(VantrelRaceHelper.User, VantrelRaceHelper.CachedRankingDocument),
            "star_race" => VantrelCycle(StarRaceHelper.User, StarRaceHelper.CachedRankingDocument),
            "league" => VantrelCycle(VantrelLeagueHelper.User, null),
            "seasonal_rush" => VantrelCycle(VantrelRushHelper.User, null),
            "weekly_derby" => WeeklyDerbyCycle(),
            "team_chest" => TeamChestCycle(),
            "team_battle" => TeamBattleCycle(),
            _ => None,
        };
    }

    /// <summary>The event's gate; but a round that ended while the event was off can still be settled once it is on again.</summary>
    public static LiveOpsGateValue GateWithPendingSettlement(string eventId, int defaultUnlockLevel)
    {
        var gate = LiveOps.Gate(eventId, defaultUnlockLevel);
        if (gate.StateAllowsActive || LiveOps.HasUnsupportedCycleSnapshot(eventId)
            || !LiveOps.TryGetEvent(eventId, out var model) || !LiveOps.StateAllowsActive(model.State))
            return gate;
        var awaitsSettlement = GetCurrentCycle(eventId) is { IsParticipating: true, Id.Length: > 0 } cycle
            && IsRealDate(cycle.EndUtc) && cycle.EndUtc <= DateTimeWrapper.NowUtc;
        return awaitsSettlement ? new(gate.UnlockLevel, true, true) : gate;
    }

    public static bool HoldsRunningRound(string eventId, DateTime endsAfterUtc) =>
        GetCurrentCycle(eventId) is { IsParticipating: true, EndUtc: var end }
        && end != DateTime.MaxValue && end > DateTimeWrapper.NowUtc && end > endsAfterUtc;

    /// <summary>The first moment after a timer, in UTC; 0 without one.</summary>
    public static long TimerCycleEndTicks(string timerKey) =>
        LocalTimerManager.TryGetTimer(timerKey, out var timer) ? EndOf(timer).Ticks : 0;

    /// <param name="hasPendingData">The timer's round counts even when it is over.</param>
    /// <param name="pendingEndUtc">The end of a round without a timer that isn't settled.</param>
    /// <param name="heldEndUtc">The end of a round that the player stays in, whatever else runs.</param>
    static LiveOpsCycle TimerCycle(
        string eventId, string timerKey, bool hasPendingData, DateTime pendingEndUtc = default, DateTime heldEndUtc = default)
    {
        var nowUtc = DateTimeWrapper.NowUtc;
        if (heldEndUtc != default)
            return Ending(heldEndUtc);
        if (LocalTimerManager.TryGetTimer(timerKey, out var timer) && (hasPendingData || Runs(timer, nowUtc)))
            return Ending(EndOf(timer));
        if (pendingEndUtc != default)
            return Ending(pendingEndUtc);
        return TryGetWindow(eventId, nowUtc, out _, out var endUtc) ? new(Ticks(endUtc), endUtc, false) : None;
    }

    /// <summary>The schedule's round, named by the day of its start.</summary>
    static LiveOpsCycle CalendarCycle(string eventId, DateTime nowUtc, string? prefix, bool localKey = false)
    {
        if (!TryGetWindow(eventId, nowUtc, out var startUtc, out var endUtc))
            return None;
        var day = (localKey ? DateTimeWrapper.ToLocal(startUtc) : startUtc).ToString("yyyyMMdd", CultureInfo.InvariantCulture);
        return new(string.IsNullOrEmpty(prefix) ? day : $"{prefix}_{day}", endUtc, false);
    }

    /// <summary>The schedule's round, under the name that it will have when the player joins.</summary>
    static LiveOpsCycle CandidateCycle(string eventId, DateTime nowUtc)
    {
        if (!TryGetWindow(eventId, nowUtc, out var startUtc, out var endUtc))
            return None;
        return new(eventId is Journey or Rush ? QuestSeasonKey(eventId, startUtc) : Ticks(startUtc), endUtc, false);
    }

    static LiveOpsCycle SavedCycle(string eventId, DateTime endUtc, DateTime nowUtc) =>
        LiveOps.TryGetRetainedHostSchedule(eventId, out _) && TryGetWindow(eventId, nowUtc, out var startUtc, out var windowEndUtc)
            ? new(Ticks(startUtc), windowEndUtc > endUtc ? windowEndUtc : endUtc, true)
            : Ending(endUtc);

    static bool TryGetWindow(string eventId, DateTime nowUtc, out DateTime startUtc, out DateTime endUtc) =>
        LiveOpsContentSchedule.TryGetWindow(eventId, nowUtc, out startUtc, out endUtc, session: true);

    /// <summary>A round that the player is in, named by its end.</summary>
    static LiveOpsCycle Ending(DateTime endUtc) => new(Ticks(endUtc), endUtc, true);

    static string Ticks(DateTime date) => date.Ticks.ToString(CultureInfo.InvariantCulture);

    static bool IsRealDate(DateTime date) => date > DateTime.MinValue && date < DateTime.MaxValue;

    /// <summary>A date that doesn't say that it is UTC is local.</summary>
    static DateTime Utc(DateTime date) => DateTimeWrapper.ToUtc(date, latest: true);

    static DateTime AsUtc(DateTime date) => DateTime.SpecifyKind(date, DateTimeKind.Utc);

    static DateTime EndOf(Timer timer) => Utc(timer.DestTime).AddSeconds(1);

    static bool Runs(Timer timer, DateTime nowUtc) => Utc(timer.StartTime) <= nowUtc && nowUtc < EndOf(timer);
}
