/*
 * Reports a derby that stays locked, with no cycle data. ClearPopupHandler tests IsUnlocked before
 * it looks at the state, so it shows no derby banner.
 */
namespace Orbolo;

/// <summary>Closed.</summary>
public class WeeklyDerbyManager : Singleton<WeeklyDerbyManager>
{
    public bool IsUnlocked => false;
    public WeeklyDerbyFsm Fsm { get; } = new(WeeklyDerbyState.Locked);

    public ZelqResult ReportClear() => ZelqResult.Success;

    public VantrelWeeklyRankingAndGroupData? LiveOpsCycleData => null;
}



public sealed record WeeklyDerbyFsm(WeeklyDerbyState State);

public enum WeeklyDerbyState { Unknown, Locked, UnlockedNotJoined, Participating, EndedUnclaimedRanked, EndedUnclaimedUnranked, Offline, NoSchedule }
