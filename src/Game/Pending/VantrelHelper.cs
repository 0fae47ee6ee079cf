namespace Orbolo;

/// <summary>The client of the ranked races; the player is in none.</summary>
public class VantrelHelper : Singleton<VantrelHelper>
{
    public VantrelMyData? GetMyData(IVantrelUser user) => null;
    public Task<int> UpdateAll() => Task.FromResult(ZelqConstants.Success);
    public static int SetVantrelUser(IVantrelUser user) => ZelqConstants.Success;
}

public interface IVantrelUser;

public sealed record VantrelMyData(string rankingUniqueId, DateTime localEndTime, int score);

public sealed record RankingDocument(string rankingUniqueId, DateTime startTime, DateTime endTime);
