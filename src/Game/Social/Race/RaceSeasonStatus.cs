/*
 * Answers the lobby planner's questions about one race by asking its helper each time. Several
 * answers depend on IsKnown: without a usable state they fall back to the local join record, to
 * Unknown or to false. EvaluateComplete puts the answers together and says whether the result
 * popup is due, with the round key to name the race.
 */
using static Orbolo.VantrelRaceHelperState;

namespace Orbolo;

/// <summary>Tells the lobby's planner where a race stands. It keeps nothing: every answer is that of the moment.</summary>
public sealed class RaceSeasonStatus(IRaceHelper helper) : IEventSeasonStatus
{
    public static readonly RaceSeasonStatus Vantrel = new(new VantrelRaceAdapter()), Star = new(new StarRaceAdapter());

    public IRaceHelper Helper => helper;

    /// <summary>While nothing is known, any race that the player has joined may have one.</summary>
    public bool HasUnseenPreviousResult => IsKnown
        ? helper.VantrelState is EndEvent or ReEnter
            && VantrelRaceDataHelper.GetLeaderBoardState(Race?.LeaderboardData) == LeaderBoardState.Finished
        : helper.HasLocalJoinRecord;

    /// <summary>
    /// The order matters: without an unseen result the answer is No even while the state is
    /// unknown. Unknown is left for a result that may exist but can't be judged yet.
    /// </summary>
    public RewardPresence PreviousReward =>
        !HasUnseenPreviousResult ? RewardPresence.No
        : IsKnown ? ClassifyReward(Race?.ReceiveRewardResult)
        : RewardPresence.Unknown;

    public bool BlocksNextRoundUntilConfirmed => true;

    /// <summary>
    /// Without a ranking document the comparison is with null and gives false. The end moment
    /// itself is already outside the season.
    /// </summary>
    public bool IsCurrentSeasonActive => TimeHelper.NowUtc < CurrentRanking?.endTime;

    public bool CanJoinNow => IsKnown && helper.VantrelState == Enter && VantrelRaceDataHelper.IsJoinAble(Race?.RankingDocument);

    public long CurrentPeriodEndUtcTicks => CurrentRanking?.endTime.Ticks ?? 0;

    public bool HasSeenStartThisRound => Race?.RankingDocument is not null && !helper.NeedToShowSeasonOpenBadge();

    /// <summary>Names one race among those of a season.</summary>
    public string RoundKey =>
        ToRoundKey(Race?.LeaderboardData?.groupId, helper.CachedRankingDocument?.seasonNumber ?? -1, helper.CurrentSeasonJoinCount);

    VantrelRaceData? Race => helper.VantrelRaceData;

    /// <summary>
    /// A lost connection or an unknown error makes the race unknown even when older data is still
    /// at hand.
    /// </summary>
    bool IsKnown => (helper.IsInitialized || Race is not null) && helper.VantrelState is not (Disconnected or UnknownError);

    /// <summary>
    /// The fetched document wins; the cached one lets the end time be told before a fetch.
    /// </summary>
    RankingDocument? CurrentRanking => Race?.RankingDocument ?? helper.CachedRankingDocument;

    /// <summary>
    /// Success with one reward gives Yes, success with an empty dictionary gives No, and a null
    /// result gives Unknown.
    /// </summary>
    public static RewardPresence ClassifyReward(ReceiveRewardResult? result) =>
        VantrelRaceDataHelper.CanClaim(result) ? RewardPresence.Yes
        : VantrelRaceDataHelper.CanConfirmWithoutClaim(result) ? RewardPresence.No
        : RewardPresence.Unknown;

    /// <summary>
    /// The group id wins when there is one. Otherwise season 12 with join count 2 gives "12#2", and
    /// the join count keeps races of one season apart.
    /// </summary>
    public static string ToRoundKey(string? groupId, int seasonNumber, int joinCount) =>
        string.IsNullOrEmpty(groupId) ? $"{seasonNumber}#{joinCount}" : groupId;

    /// <summary>
    /// A null status gives None. Unknown is returned before Ready, so the popup isn't offered until
    /// the reward is settled.
    /// </summary>
    public static PopupEvaluation EvaluateComplete(IEventSeasonStatus? status, string? roundKey) =>
        status is not { HasUnseenPreviousResult: true } ? PopupEvaluation.None
        : status.PreviousReward == RewardPresence.Unknown ? PopupEvaluation.Unknown
        : PopupEvaluation.Ready(roundKey, 1, 0);
}
