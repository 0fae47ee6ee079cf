/*
 * Works out what the player may see of the battle, and tells listeners when that changes.
 * TeamBattleContext.Capture gathers the facts, Evaluate turns them into one state without side
 * effects, and Set stores it and raises the event. Nothing here watches the clock or the network,
 * so a passed deadline shows up only at the next Refresh.
 */
using static ZelqPlatform.ZoziDedude.Template.TeamBattleScreenState;

namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>What the player may see of the battle.</summary>
public enum TeamBattleScreenState
{
    Unknown = 0,
    Locked = 1,
    Offline = 2,
    NoSchedule = 3,
    NeedTeam = 4,
    NotEnoughMember = 5,
    NotJoined = 6,
    Participating = 7,
    EndedUnclaimed = 8,
    EndedClaimed = 9,
}

/// <summary>The facts that a screen state follows from.</summary>
public readonly record struct TeamBattleContext(
    bool Unlocked, bool Online, TeamBattleEventState EventState, bool HasTeam, bool HasEnoughMember, bool HasReceivableReward,
    bool JoinClosed, bool ServiceUnavailable)
{
    public static TeamBattleContext Capture(TeamBattleEventData eventData)
    {
        var hasTeam = TeamBattleHelper.HasTeam();
        return new(
            TeamBattleHelper.CanPlayTeamBattleLevel(), !TeamBattleApi.Offline, eventData.EventState, hasTeam,
            hasTeam && TeamBattleHelper.HasEnoughTeamMember(), HasReceivable(eventData), IsJoinClosed(eventData),
            TrovaneHelper.IsServiceUnavailable);
    }

    /// <summary>Also while the rankings aren't loaded.</summary>
    public static bool HasReceivable(TeamBattleEventData eventData) =>
        eventData.MyTeamInfo is null || eventData.GetMyReceivableRewards().Count > 0;

    /// <summary>
    /// With no ongoing event the comparison is with null and gives false, so joining doesn't count
    /// as closed.
    /// </summary>
    public static bool IsJoinClosed(TeamBattleEventData eventData) =>
        ClientTime.GetClientTime() >= eventData.CurrentOngoingEventInfo?.lastJoinTime;
}

/// <summary>Keeps the screen state, and tells when it changes. Any state can follow any other.</summary>
public sealed class TeamBattleFsm
{
    public event Action<TeamBattleScreenState>? OnStateChanged;

    public TeamBattleScreenState State { get; set; }

    /// <summary>
    /// Compares the numbers, 4 to 9, so a new member's value decides whether it counts as visible.
    /// </summary>
    public static bool IsVisible(TeamBattleScreenState state) => state is >= NeedTeam and <= EndedClaimed;

    public static bool IsEnded(TeamBattleScreenState state) => state is EndedUnclaimed or EndedClaimed;

    public static bool IsRunning(TeamBattleScreenState state) => IsVisible(state) && !IsEnded(state);

    /// <summary>
    /// The first match wins, so the order matters: a locked player with no battle gets NoSchedule,
    /// not Locked, and an offline one with an unclaimed reward gets Offline. OpenButNotJoined after
    /// the last join time matches no arm of its own and falls to NoSchedule.
    /// </summary>
    public static TeamBattleScreenState Evaluate(TeamBattleContext context) => context switch
    {
        { EventState: TeamBattleEventState.NotOpen } => NoSchedule,
        { Unlocked: false } => context.ServiceUnavailable ? NoSchedule : Locked,
        { Online: false } => Offline,
        { EventState: TeamBattleEventState.HasUnrewardedEvent } => context.HasReceivableReward ? EndedUnclaimed : EndedClaimed,
        { EventState: TeamBattleEventState.OpenButNotJoined, JoinClosed: false } =>
            !context.HasTeam ? NeedTeam : context.HasEnoughMember ? NotJoined : NotEnoughMember,
        { EventState: TeamBattleEventState.OpenAndJoined } => Participating,
        _ => NoSchedule,
    };

    public void Refresh(TeamBattleEventData eventData) => Set(Evaluate(TeamBattleContext.Capture(eventData)));

    public void Set(TeamBattleScreenState next)
    {
        if (next == State)
            return;
        // Stored before the event, so that handlers reading State find the new value.
        State = next;
        OnStateChanged?.Invoke(next);
    }
}
