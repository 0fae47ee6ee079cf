/*
 * Answers whether the rush can be joined, is running, or has a result that the player hasn't
 * settled yet. The instance properties read the live state from VantrelRushHelper and the local
 * timer, and leave the harder decisions to static functions that work from their arguments alone.
 * MarkStartOpened stores a key of day, season and round; EvaluateStart and EvaluateUnlock compare
 * the current key with the one they are given, so a new day or round makes the start popup due
 * again.
 */
using State = ZelqPlatform.VantrelRush.Template.VantrelRushHelper.State;

namespace ZelqPlatform.VantrelRush.Template;

/// <summary>What the rush tells the lobby's plan of popups and its banners.</summary>
public sealed class SeasonalRushSeasonStatus : IEventSeasonStatus
{
    public const int RewardRankLimit = 3;

    const string StartOpenedPref = "SeasonalRushStartOpenedSeasonKey";

    public static SeasonalRushSeasonStatus Instance { get; } = new();

    /// <summary>
    /// True only during the break begun by SetNextRoundWaitTimer; a missing timer and a finished
    /// one both count as no break.
    /// </summary>
    public static bool IsWaitingNextRound =>
        LocalTimerManager.TryGetTimer(TimerKeys.SeasonalRushNextRoundWait, out var timer) && !timer.IsDone;

    /// <summary>The day and round whose start popup has been opened.</summary>
    public static string StartOpenedSeasonKey => Preferences.GetText(StartOpenedPref, "");

    public bool HasUnseenPreviousResult =>
        IsUnseenResult(VantrelRushHelper.curState, HasJoinRecord, IsWaitingNextRound, VantrelRushHelper.DidConfirmSeason == 1);

    public RewardPresence PreviousReward =>
        HasUnseenPreviousResult && VantrelRushHelper.GetMyData() is { } mine ? RewardOf(mine.score, mine.rank) : RewardPresence.No;

    public bool BlocksNextRoundUntilConfirmed => true;
    /// <summary>
    /// The break between two rounds counts as active whatever the state says.
    /// </summary>
    public bool IsCurrentSeasonActive => VantrelRushHelper.curState is State.Stable or State.CanJoin || IsWaitingNextRound;
    public bool CanJoinNow => IsJoinable(VantrelRushHelper.curState, IsWaitingNextRound, HasJoinRecord);

    public long CurrentPeriodEndUtcTicks =>
        PeriodEndUtcTicks(VantrelRushHelper.GetMyData(), VantrelRushHelper.LastTargetRanking, TimeHelper.NowUtc);

    public string? PreviousRoundKey => VantrelRushHelper.GetMyData()?.rankingUniqueId;
    public bool HasJoinRecord => VantrelRushHelper.GetMyData() is not null;

    [FailureText("SeasonalRushSeasonStatus::MarkStartOpened/{0}")]
    public static void MarkStartOpened()
    {
        // Day key 5, season 12 and round 2 give "5:12-2". A ranking that lacks season or round
        // gives no key, and the stored one is then left alone.
        if (StartSeasonKey(ExposureLedgerStore.TodayKey, VantrelRushHelper.LastTargetRanking) is not { } key)
            return;
        Preferences.SetText(StartOpenedPref, key);
        Preferences.Save();
    }

    /// <summary>It changes every day, so a round is offered once a day.</summary>
    public static string? StartSeasonKey(int dayKey, RankingDocument? ranking) =>
        VantrelRushHelper.MetaText(ranking, "seasonNum") is { } season && VantrelRushHelper.MetaText(ranking, "raceNum") is { } round
            ? $"{dayKey}:{season}-{round}"
            : null;

    public static long PeriodEndUtcTicks(VantrelMyData? myData, RankingDocument? ranking, DateTime nowUtc)
    {
        // The player's own end time goes before that of the ranking, and is returned even when it
        // has passed.
        if (myData is not null)
            return DateTimeWrapper.ToUtc(myData.localEndTime, latest: false).Ticks;
        if (ranking is null)
            return 0;
        // Only a local time is converted; one of unspecified kind is taken as UTC already.
        var end = ranking.endTime.Kind == DateTimeKind.Local ? ranking.endTime.ToUniversalTime() : ranking.endTime;
        // 0 means that no end lies ahead.
        return end > nowUtc ? end.Ticks : 0;
    }

    public static PopupEvaluation EvaluateStart(
        bool canJoinNow, int dayKey, RankingDocument? ranking, long periodEndUtcTicks, string openedKey)
    {
        // None means that there is nothing to join, while Unknown below means that joining is
        // possible but the ranking can't yet be named by season and round.
        if (!canJoinNow)
            return PopupEvaluation.None;
        return StartSeasonKey(dayKey, ranking) is { } key
            ? PopupEvaluation.ReadyIf(key != openedKey, key, 0, periodEndUtcTicks)
            : PopupEvaluation.Unknown;
    }

    /// <summary>A player who knows the rush already has the row ready, so that its step can end the unlock without a popup.</summary>
    public static PopupEvaluation EvaluateUnlock(
        bool hasJoinRecord, bool canJoinNow, int dayKey, RankingDocument? ranking, long periodEndUtcTicks, string openedKey)
    {
        // The key may be null here: a player with a join record is ready even without a usable
        // ranking.
        var key = StartSeasonKey(dayKey, ranking);
        return hasJoinRecord || IsOpened(key, openedKey)
            ? PopupEvaluation.Ready(key)
            : EvaluateStart(canJoinNow, dayKey, ranking, periodEndUtcTicks, openedKey);
    }

    /// <summary>
    /// The &amp;&amp; binds first: a join record is enough by itself, while an opened key ends the
    /// unlock only if the flow didn't show the popup itself.
    /// </summary>
    public static bool ShouldEndUnlockWithoutShowing(bool hasJoinRecord, string? seasonKey, string openedKey, bool wasShownByFlow) =>
        hasJoinRecord || IsOpened(seasonKey, openedKey) && !wasShownByFlow;

    public static bool IsUnseenResult(State state, bool hasMyData, bool isWaitingNextRound, bool didConfirm) =>
        state == State.EndEvent && hasMyData && !isWaitingNextRound && !didConfirm;

    /// <summary>
    /// A rank below 1 isn't known yet. Rank 3 with 5 points is rewarded; rank 3 with 0 points and
    /// rank 4 with any score are not.
    /// </summary>
    public static RewardPresence RewardOf(int score, int rank) =>
        rank < 1 ? RewardPresence.Unknown : score > 0 && rank <= RewardRankLimit ? RewardPresence.Yes : RewardPresence.No;

    public static bool IsJoinable(State state, bool isWaitingNextRound, bool hasMyData) =>
        state == State.CanJoin && !isWaitingNextRound && !hasMyData;

    /// <summary>
    /// A null key never counts as opened.
    /// </summary>
    public static bool IsOpened(string? seasonKey, string openedKey) => seasonKey is not null && seasonKey == openedKey;
}
