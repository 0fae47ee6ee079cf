namespace Orbolo;

/// <summary>Closed.</summary>
public class WeeklyDerbyManager : Singleton<WeeklyDerbyManager>
{
    public ZelqResult ReportClear() => ZelqResult.Success;

    public VantrelWeeklyRankingAndGroupData? LiveOpsCycleData => null;
}

public sealed record VantrelWeeklyRankingAndGroupData(VantrelWeeklyRankingData? rankingData, object? groupData);

public sealed record VantrelWeeklyRankingData(string rankingId, DateTime endTime);
