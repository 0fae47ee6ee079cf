/*
 * Answers the lobby's questions about the battle from the helper's event data, read anew on each
 * access, so an answer can change between two calls. The screen state is evaluated from a fresh
 * capture, and the running and joinable answers build on it. What the player has seen is kept per
 * battle, by its event id.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>What the battle tells the lobby's plan of popups and its banners.</summary>
public sealed class TeamBattleSeasonStatus : IEventSeasonStatus
{
    const string NeedTeamSeenKey = "TEAM_BATTLE_NEED_TEAM_SEEN";

    public static TeamBattleSeasonStatus Instance { get; } = new();

    public bool HasUnseenPreviousResult => Data.EventState == TeamBattleEventState.HasUnrewardedEvent;

    /// <summary>
    /// The order of the cases matters: without an unrewarded battle the answer is No even while the
    /// data is unknown, and rewards are counted only once it is known. With team info present, 3
    /// receivable rewards still give No if the player can't participate.
    /// </summary>
    public RewardPresence PreviousReward =>
        !HasUnseenPreviousResult ? RewardPresence.No
        : !IsKnown ? RewardPresence.Unknown
        : RewardOf(Data.MyTeamInfo is not null, Data.GetMyReceivableRewards().Count, Data.CanParticipate) ? RewardPresence.Yes
        : RewardPresence.No;

    public bool BlocksNextRoundUntilConfirmed => true;
    public bool IsCurrentSeasonActive => TeamBattleFsm.IsRunning(ScreenState);
    public bool CanJoinNow => IsKnown && ScreenState == TeamBattleScreenState.NotJoined;
    public long CurrentPeriodEndUtcTicks => Data.CurrentOngoingEventInfo?.endTime.Ticks ?? 0;

    public bool IsKnown =>
        TeamBattleHelper.Initialized && Data.EventState != TeamBattleEventState.Unknown && TeamBattleApi.BlockedReason() is null;

    /// <summary>As of this moment, not as last stored.</summary>
    public TeamBattleScreenState ScreenState => TeamBattleFsm.Evaluate(TeamBattleContext.Capture(Data));

    public string EventId => Data.EventId;
    public bool HasSeenStartThisSeason => EventId != "" && !TeamBattleHelper.CanForceShowStartPopup(EventId);
    /// <summary>
    /// An empty id counts as unseen, so a missing battle can't match an empty preference.
    /// </summary>
    public bool HasSeenNeedTeamThisSeason => EventId != "" && Preferences.GetText(NeedTeamSeenKey) == EventId;

    static TeamBattleEventData Data => TeamBattleHelper.EventData;

    public static TeamBattleInfoPopupType? IntroTypeOf(TeamBattleScreenState state) => state switch
    {
        TeamBattleScreenState.NeedTeam => TeamBattleInfoPopupType.NeedTeam,
        TeamBattleScreenState.NotJoined or TeamBattleScreenState.Participating => TeamBattleInfoPopupType.EventStart,
        _ => null,
    };

    /// <summary>A result that isn't loaded yet counts as one with a reward.</summary>
    public static bool RewardOf(bool hasResult, int receivableCount, bool canParticipate) =>
        !hasResult || canParticipate && receivableCount > 0;

    /// <summary>
    /// Stores the battle's id and not a flag, so a battle with another id is unseen without any
    /// reset.
    /// </summary>
    public static void MarkNeedTeamSeen()
    {
        if (Data.EventId != "")
            Preferences.SetText(NeedTeamSeenKey, Data.EventId);
    }
}
