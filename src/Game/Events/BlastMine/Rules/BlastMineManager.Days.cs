/*
 * Moves the player through the stages of a day and adjusts each stage's tier when a new day
 * begins. AdvanceProgress applies a finished round to the record and keeps the day's best rank per
 * stage. EnsureDailyRollover later turns those ranks into tier changes and resets the day. The
 * logging methods report the end of a season day once, whichever of the two paths reaches it
 * first.
 */
using System.Globalization;

namespace Orbolo;

// A day's way through the stages, and the tiers that its best ranks move.
public sealed partial class BlastMineManager
{
    public const int TierMin = 0, TierMax = 4, TierUpRank = 1, TierDownRankMin = 3;

    static readonly DateTime FirstLoggedDay = new(2026, 8, 24);

    public bool TodayFinished => _userData?.todayFinished == true;

    public int CurrentStage => _userData?.currentStage ?? StageMin;

    public int CurrentAttempt => _userData?.attemptNo ?? 1;

    public int CurrentTier => GetTierForStage(CurrentStage);

    /// <summary>
    /// An existing rank below 1 means none yet, so (0, 3) gives 3, while (2, 3) stays 2. The
    /// candidate is not checked here and must be at least 1.
    /// </summary>
    public static int BetterRank(int existing, int candidate) => existing < 1 || candidate < existing ? candidate : existing;

    /// <summary>
    /// Without a record, or for a stage outside 1 to 3, the tier is 1.
    /// </summary>
    public int GetTierForStage(int stage) =>
        ClampTier(stage switch { 1 => _userData?.tierS1, 2 => _userData?.tierS2, 3 => _userData?.tierS3, _ => null } ?? 1);

    public void CheatSetTier(int stage, int tier)
    {
        if (_userData is not { } record || stage is < StageMin or > StageMax)
            return;
        (stage == 1 ? ref record.tierS1 : ref stage == 2 ? ref record.tierS2 : ref record.tierS3) = ClampTier(tier);
        Persist();
    }

    static int ClampTier(int tier) => Math.Clamp(tier, TierMin, TierMax);

    /// <summary>
    /// Rank 1 raises the tier, 2 keeps it and 3 or worse lowers it, within 0 to 4. A best rank of
    /// 0, from a stage not played, changes nothing.
    /// </summary>
    static int AdjustTierValue(int tier, int bestRank) =>
        ClampTier(tier + bestRank switch { TierUpRank => 1, >= TierDownRankMin => -1, _ => 0 });

    void EnsureDailyRollover()
    {
        if (!IsEnabled || _userData is not { } record || IsSameOrLaterDay(record.lastActiveDateUtc, Now))
            return;

        // Must run before the reset, since it reads the old day, its play state and its stage.
        LogExpiredEventInfoDay(record);
        // A record that has no day yet is new, so it only gets its first day and keeps its tiers.
        if (!string.IsNullOrEmpty(record.lastActiveDateUtc))
        {
            record.tierS1 = AdjustTierValue(record.tierS1, record.bestRankTodayS1);
            record.tierS2 = AdjustTierValue(record.tierS2, record.bestRankTodayS2);
            record.tierS3 = AdjustTierValue(record.tierS3, record.bestRankTodayS3);
        }
        record.lastActiveDateUtc = BlastMineSchedule.DayKey(Now);
        record.todayFinished = false;
        record.bestRankTodayS1 = record.bestRankTodayS2 = record.bestRankTodayS3 = 0;
        record.currentStage = record.attemptNo = 1;
        Persist();
    }

    /// <summary>
    /// Rank 1 opens the next stage at attempt 1, or finishes the day in the last stage. Any other
    /// rank keeps the stage and adds an attempt. Changes only the record in memory, so the caller
    /// has to persist.
    /// </summary>
    void AdvanceProgress(int finalRank)
    {
        if (finalRank < 1 || _userData is not { } record)
            return;

        var stage = record.currentStage;
        if (stage is >= StageMin and <= StageMax)
        {
            // A reference to the field itself, so the assignment below writes into the record.
            ref var best = ref stage == 1
                ? ref record.bestRankTodayS1
                : ref stage == 2 ? ref record.bestRankTodayS2 : ref record.bestRankTodayS3;
            best = BetterRank(best, finalRank);
        }

        if (finalRank > 1)
            record.attemptNo++;
        else if (stage >= StageMax)
            record.todayFinished = true;
        else
        {
            record.currentStage = stage + 1;
            record.attemptNo = 1;
        }
    }

    void LogExpiredEventInfoDay(BlastMineUserData record)
    {
        var today = BlastMineSchedule.DayStartUtc(Now);
        // A joined round from an earlier day goes first, as its key tells the day and stage
        // played. Only otherwise does the record's own last day count, and only from the first
        // logged day on.
        if (RoundDay is { } played && played < today)
            LogEventInfoDailyEnd(played, PendingClaimStage);
        else if (record.WasPlayedToday() && TryParseDay(record.lastActiveDateUtc, out var day) && day >= FirstLoggedDay && day < today.Date)
            LogEventInfoDailyEnd(day, record.currentStage);

        static bool TryParseDay(string? text, out DateTime day) =>
            DateTime.TryParseExact(text, BlastMineSchedule.DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out day);
    }

    void LogEventInfoResultEnd(int finalRank)
    {
        // The day ends with this result only if it is already past or just finished, so
        // AdvanceProgress must have run and the round must not have been left yet.
        if (finalRank > 0 && (IsPendingClaimFromPreviousDay || TodayFinished) && RoundDay is { } day)
            LogEventInfoDailyEnd(day, PendingClaimStage);
    }

    void LogEventInfoDailyEnd(DateTime day, int stage)
    {
        var season = BlastMineSchedule.DateText(day);
        // One end per season: the last one sent is remembered in the record, which the caller
        // saves.
        if (_userData!.eventInfoEndedSeason == season)
            return;
        BlastMineLogger.SendEventInfoEnd(day, stage);
        _userData.eventInfoEndedSeason = season;
    }
}
