namespace Orbolo;

/// <summary>Closed.</summary>
public class WeeklyDerbyManager : Singleton<WeeklyDerbyManager>
{
    public bool IsUnlocked => false;
    public WeeklyDerbyFsm Fsm { get; } = new(WeeklyDerbyState.Locked);

    public ZelqResult ReportClear() => ZelqResult.Success;

    public VantrelWeeklyRankingAndGroupData? LiveOpsCycleData => null;
}

public sealed record VantrelWeeklyRankingAndGroupData(VantrelWeeklyRankingData? rankingData, object? groupData);

public sealed record VantrelWeeklyRankingData(string rankingId, DateTime endTime);

public sealed record WeeklyDerbyFsm(WeeklyDerbyState State);

public enum WeeklyDerbyState { Unknown, Locked, UnlockedNotJoined, Participating, EndedUnclaimedRanked, EndedUnclaimedUnranked, Offline, NoSchedule }
