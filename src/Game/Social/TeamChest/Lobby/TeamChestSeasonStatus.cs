/*
 * Translates the manager's state into the answers the lobby asks for: whether a season runs,
 * whether an old result waits, and whether a reward is left in it. The properties are computed on
 * each read, while the reward's presence is asked of the server by BeginRewardQuery and kept with
 * the event and team it belongs to. Until that answer arrives, PreviousReward is Unknown.
 */
using ZelqModule.TimeUtility;
using static ZelqPlatform.BandChest.BandChestManager;

namespace ZelqPlatform.BandChest;

/// <summary>What the team chest tells the lobby's plan of popups and its banners.</summary>
public sealed class TeamChestSeasonStatus : IEventSeasonStatus
{
    public const int PrivateRewardRankLimit = 3;

    const float RewardQueryTimeout = 3;

    string? rewardEventId, rewardTeamId;

    /// <summary>Whether something is left to take in that event and team; null until the server has said.</summary>
    bool? hasReward;

    /// <summary>Only the newest query may answer.</summary>
    int queryGeneration;

    public static TeamChestSeasonStatus Instance { get; } = new();

    public static bool IsReachable => Reachability.IsOnline && TrovaneHelper.IsReady;

    public bool IsKnown => Manager.init && !BandChestBanner.IsUnknownState(Manager.managerState);
    public bool HasUnseenPreviousResult =>
        IsKnown && Manager.managerState == BandChestManagerState.EventFinish && Manager.State.HasNotTakenReward;
    /// <summary>
    /// Without an unseen result this is No at once, whatever the last query said.
    /// </summary>
    public RewardPresence PreviousReward => HasUnseenPreviousResult ? RewardOf(EventId, rewardEventId, hasReward) : RewardPresence.No;
    public bool BlocksNextRoundUntilConfirmed => true;
    public bool IsCurrentSeasonActive => IsKnown && Manager.managerState is BandChestManagerState.Stable or BandChestManagerState.NoTeam;
    public bool CanJoinNow => IsKnown && Manager.managerState == BandChestManagerState.Stable && IsReachable;
    public long CurrentPeriodEndUtcTicks => IsCurrentSeasonActive ? EpochMsToUtcTicks(Manager.State.ChestEndTime) : 0;
    public string? EventId => Manager.State.EventId;

    static BandChestManager Manager => BandChestManager.Instance;

    /// <summary>
    /// Zero and negative times give 0, the same value CurrentPeriodEndUtcTicks uses for no active
    /// season.
    /// </summary>
    public static long EpochMsToUtcTicks(long ms) => ms < 1 ? 0 : ms.ToDateTime().Ticks;

    /// <summary>
    /// An answer of true for event "A" gives Yes while "A" is the finished event, but Unknown as
    /// soon as "B" is.
    /// </summary>
    public static RewardPresence RewardOf(string? finishedEventId, string? queriedEventId, bool? answer) =>
        finishedEventId != queriedEventId || answer is null
            ? RewardPresence.Unknown
            : answer.Value ? RewardPresence.Yes : RewardPresence.No;

    /// <summary>An answer holds only for the event and the team that it was given for.</summary>
    public static bool? KeptAnswer(string? eventId, string? teamId, string? answeredEventId, string? answeredTeamId, bool? answer) =>
        !string.IsNullOrWhiteSpace(eventId) && !string.IsNullOrWhiteSpace(teamId) && eventId == answeredEventId && teamId == answeredTeamId
            ? answer
            : null;

    /// <summary>
    /// Leaves rewardTeamId alone, so the next BeginRewardQuery keeps this answer only if the last
    /// one was for the same team.
    /// </summary>
    public void RecordReward(string? eventId, bool hasReward) => (rewardEventId, this.hasReward) = (eventId, hasReward);

    public void BeginRewardQuery()
    {
        // While the state is unknown, the earlier answer and its ids stay untouched.
        if (!IsKnown)
            return;
        var eventId = HasUnseenPreviousResult ? EventId : null;
        var teamId = eventId is null ? null : TeamDBController.Instance.MyData.TeamId;
        var isWhole = !string.IsNullOrWhiteSpace(eventId) && !string.IsNullOrWhiteSpace(teamId);
        // Must come before the two assignments below, since it compares the new ids with the old
        // ones. The same event and team keep a true; another team resets it to null.
        hasReward = KeptAnswer(eventId, teamId, rewardEventId, rewardTeamId, hasReward);
        rewardEventId = eventId;
        rewardTeamId = teamId;
        if (isWhole && TrovaneHelper.IsReady)
            QueryRewardAsync(++queryGeneration, eventId, teamId).Forget();
    }

    [FailureText("TeamChestSeasonStatus::QueryRewardAsync/{0}")]
    async Task QueryRewardAsync(int generation, string? eventId, string? teamId)
    {
        var query = Server.ZelqBandchestServerConnector.ClickBadgeAsync(new(eventId, teamId));
        // Stops waiting, but doesn't cancel the request; hasReward stays as it was.
        if (!await Deadline.Until(() => query.IsCompleted, RewardQueryTimeout))
            return;
        var reply = await query;
        // The ids are compared too, because BeginRewardQuery can clear them without starting a new
        // query and raising the generation.
        var isCurrent = generation == queryGeneration && eventId == rewardEventId && teamId == rewardTeamId;
        if (isCurrent && reply is (Server.DBErrorCode.None, { HasData: true } progress))
            hasReward = progress.HasClaimableReward();
    }
}
