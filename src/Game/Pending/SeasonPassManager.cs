namespace Orbolo;

/// <summary>No season pass runs.</summary>
public class SeasonPassManager : BaseEventManager
{
    public static SeasonPassManager Instance { get; } = new();

    public int CurRewardMultiplier { get; set; }
    public int CollectCountInGame => 0;
    public SeasonPassTable? Table => null;

    public ZelqResult OnClearStage() => ZelqResult.Success;
    public ZelqResult ApplyRestored(int count) => ZelqResult.Success;
}

public sealed class SeasonPassTable
{
    public string titleFontColor = "Blue";
}
