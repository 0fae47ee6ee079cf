namespace Orbolo;

/// <summary>No season pass runs.</summary>
public class SeasonPassManager : BaseEventManager
{
    public override int UnlockLevel => int.MaxValue;
    public static SeasonPassManager Instance { get; } = new();

    public int CurRewardMultiplier { get; set; }
    public int CollectCountInGame => 0;
    public SeasonPassTable? Table => null;

    public ZelqResult OnClearStage() => ZelqResult.Success;
    public ZelqResult ApplyRestored(int count) => ZelqResult.Success;

    public SeasonPassUserData? UserData => null;
    public static int GetCurrentSeasonNumber() => -1;
    public static (DateTime start, DateTime end) GetCurrentSeasonPeriod() => default;
    public ZelqResult CheckTimer() => ZelqResult.Success;
}

public sealed class SeasonPassTable
{
    public string titleFontColor = "Blue";
}

public sealed record SeasonPassUserData(bool HasData, int seasonNumber);
