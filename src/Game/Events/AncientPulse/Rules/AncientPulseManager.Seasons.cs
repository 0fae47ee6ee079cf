/*
 * Moves the record from season to season by the clock. CheckTimer is the way in: while the local
 * timer runs it keeps the season going, and otherwise it settles the old season before it opens
 * the one that is due. Settling is refused while a result or reward waits, and then nothing new
 * opens. The season table works in local time and the record in UTC, so times are converted
 * between them. Once a record has a valid start, its own start and end count before the table's.
 */
using static Orbolo.AncientPulse.AncientPulseConfig;
using static Orbolo.AncientPulse.AncientPulseLiveOps;
using static Orbolo.AncientPulse.Define;

namespace Orbolo.AncientPulse;

// A season opens, ends, waits until the player has seen its result and taken its rewards, and is settled.
public sealed partial class AncientPulseManager
{
    /// <summary>The end of the season that was settled last.</summary>
    const string SettledEndKey = "AncientPulseSettledEnd";

    public DateTime SeasonStartUtc => Season.HasValidStart ? Season.StartTime : ToUtc(GetSeasonStartLocal(TimeHelper.Now));

    public DateTime SeasonEndUtc => Season.HasValidStart ? Season.EndTime : ToUtc(GetSeasonEndLocal(GetSeasonStartLocal(TimeHelper.Now)));

    /// <summary>
    /// Replacing the record while one of these is true would lose rewards that are still owed, or
    /// the result that the popup is showing.
    /// </summary>
    bool IsSettlementHeld => IsSeasonResultPending || HasPendingReward || IsResultViewOpen;

    /// <summary>Of the season that runs, or else of the next.</summary>
    public static DateTime GetSeasonStartLocal(DateTime now) =>
        TrySeason(now, next: false, out var season) || TrySeason(now, next: true, out season) ? season.StartLocal : DateTime.MaxValue;

    public static DateTime GetSeasonEndLocal(DateTime startLocal)
    {
        // The saved end comes first, so a season that has begun keeps its end even if the table
        // has another.
        if (Instance.Season is { HasValidStart: true } saved && ToLocal(saved.StartTime) == startLocal)
            return ToLocal(saved.EndTime);
        if (startLocal == DateTime.MaxValue)
            return startLocal;
        // The table's season must begin exactly at this start. One that merely covers the time
        // isn't taken, and the default length is used.
        return TrySeason(startLocal, next: false, out var season) && season.StartLocal == startLocal
            ? season.EndLocal
            : DefaultEndOf(startLocal);
    }

    /// <summary>
    /// Counts calendar days, not spans of 24 hours: with a start on the 3rd at 10:00, the 4th at
    /// 01:00 is day 2. Times before the start give 1.
    /// </summary>
    public static int GetSeasonDay(DateTime startLocal, DateTime localTime) => Math.Max(1, (localTime.Date - startLocal.Date).Days + 1);

    public static bool IsInSeasonPeriod(DateTime localTime) => TrySeason(localTime, next: false, out _);

    public static string GetSeasonFrameItemId(DateTime localTime) =>
        TrySeason(localTime, next: false, out var season) ? season.FrameItemId ?? "" : "";

    /// <summary>Brings the record up to the clock. It may be called at any time.</summary>
    public ZelqResult CheckTimer()
    {
        if (!IsEnabled)
            return ZelqResult.Success;
        // The timer can be missing though the saved season still covers this moment. Without
        // setting it again, the code below would treat the season as ended. The end itself no
        // longer belongs to the season.
        if (!IsTimerRunning && Season.HasValidStart && Season.StartTime <= TimeHelper.NowUtc && TimeHelper.NowUtc < Season.EndTime)
            LocalTimerManager.SetTimer(TimerKeys.AncientPulse, ToLocal(Season.EndTime));

        if (IsTimerRunning)
            KeepSeasonGoing();
        else if (TrySettleSeason())
            OpenSeasonIfDue();
        else
            return ZelqResult.Success;
        RefreshBadge();
        return ZelqResult.Success;
    }

    public void GrantSeasonStartTokenIfNeeded()
    {
        if (UserData.isStartTokenGranted || !IsOpenToPlayer)
            return;
        // The mark and the tokens are saved in one scope, so a stop between them can't lose the
        // grant or allow a second one.
        using var _ = Preferences.Together();
        UserData.isStartTokenGranted = true;
        Save();
        GainTokens(TokenGrant(StartTokenSlot, SeasonStartTokenGrant));
    }

    /// <summary>Begins the season that runs anew.</summary>
    public void StartSeason()
    {
        if (!IsEnabled || !TrySeason(TimeHelper.Now, next: false, out var season))
            return;
        if (season.StartLocal == DateTime.MaxValue)
        {
            DebugWrapper.LogWarning("AncientPulseManager.StartSeason::시즌 표에 지금 또는 이후 시즌이 없습니다. 시작하지 않습니다.");
            return;
        }
        // The tier is kept. The reset must come before Open, which writes the season into the
        // fresh record.
        ResetEvent(Tier, dataSync: true);
        Open(season, dataSync: true);
    }

    public void CloseSeason()
    {
        // Without a timer CheckTimer goes on to settle. If the saved end still lies ahead, it sets
        // the timer again and the season runs on.
        LocalTimerManager.RemoveTimer(TimerKeys.AncientPulse);
        CheckTimer();
    }

    /// <summary>A fresh record, and no balls left.</summary>
    public ZelqResult ResetEvent(int nextTier, bool dataSync)
    {
        using var _ = Preferences.Together();
        Renew(nextTier);
        UserData.TokenCount = 0;
        Wallet.Save();
        UserData.Save(dataSync);
        // These balls were waiting for the banner and are gone with the rest.
        AddedTokenCount = 0;
        return ZelqResult.Success;
    }

    /// <summary>A fresh record before the cloud's is applied. The wallet stays.</summary>
    public ZelqResult ResetLocalData(int nextTier)
    {
        Renew(nextTier);
        UserData.Save(dataSync: false);
        return ZelqResult.Success;
    }

    /// <summary>The clock was set back into a season that is settled.</summary>
    static bool IsSettledAlready(SeasonEntry season)
    {
        var settledEnd = PlayerPrefsHelper.GetLong(SettledEndKey, 0);
        // True only before the settled end and for the season with that very end. If it was
        // settled with an end on the 10th, a clock on the 8th finds it settled; after the 10th the
        // answer is false. Without a stored end it is false too.
        return TimeHelper.NowUtc.Ticks < settledEnd && settledEnd == ToUtc(season.EndLocal).Ticks;
    }

    void Renew(int nextTier)
    {
        // Only the finished tutorial and the given tier, brought into range, pass into the new
        // record.
        userData = new() { isTutorialDone = UserData.isTutorialDone, SeasonTier = ClampTier(nextTier) };
        // RefreshDummies counts up to the later of this time and now, so a time left from another
        // season would give new partners points too early.
        PlayerPrefsHelper.SetLong(PartnersCountedKey, 0);
    }

    [NonTryCatchable]
    void KeepSeasonGoing()
    {
        // The timer can run while the record has no start, as after ResetLocalData. The season is
        // then written into it again.
        if (!Season.HasValidStart && TrySeason(TimeHelper.Now, next: false, out var season))
        {
            Capture(Season, season);
            UserData.Save(dataSync: false);
        }
        GrantSeasonStartTokenIfNeeded();
        RefreshDummies(applyUpdate: true);
    }

    /// <returns>False while the ended season has to stay.</returns>
    [NonTryCatchable]
    bool TrySettleSeason()
    {
        if (!UserData.HasData)
            return true;
        // The partners play up to the season's end, not up to now. This comes before the check
        // below because their last points can make further steps claimable.
        RefreshDummies(applyUpdate: true, SeasonEndUtc);
        if (IsSettlementHeld)
            return false;

        var completed = Season.GetCompletedSlotCount(Tier);
        var reason = completed == SlotCount ? SeasonEndReason.Completed : SeasonEndReason.Expired;
        // The logs and the stored end need the old record, so both come before LeaveSeason, which
        // empties it.
        AncientPulseLogHelper.SendSeasonEndLogs(SeasonStartUtc, Tier, completed, reason, CollectSlotEndEP());
        if (Season.HasValidStart)
            PlayerPrefsHelper.SetLong(SettledEndKey, Season.EndTime.Ticks);
        LeaveSeason(GetNextTier(Tier, completed));
        return true;
    }

    [NonTryCatchable]
    void OpenSeasonIfDue()
    {
        if (!TrySeason(TimeHelper.Now, next: false, out var season) || !Gate.IsEnabled)
            return;
        // The kept record is tried first. IsSettledAlready can be true for the same season and
        // would stop the return to it.
        if (TryGoOnWith(season) || IsSettledAlready(season))
            return;
        if (UserData.HasData)
        {
            if (IsSettlementHeld)
                return;
            ResetEvent(Tier, dataSync: true);
        }
        Open(season, dataSync: false);
    }

    [NonTryCatchable]
    void Open(SeasonEntry season, bool dataSync)
    {
        // Captured first, because GetSeasonEndLocal looks for the end in the record before it asks
        // the table.
        Capture(Season, season);
        UserData.Save(dataSync);
        LocalTimerManager.SetTimer(TimerKeys.AncientPulse, GetSeasonEndLocal(season.StartLocal));
        GrantSeasonStartTokenIfNeeded();
    }
}
