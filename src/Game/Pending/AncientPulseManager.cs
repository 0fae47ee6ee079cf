namespace Orbolo;

/// <summary>Closed.</summary>
public class AncientPulseManager : Singleton<AncientPulseManager>
{
    public ZelqResult OnLevelCleared(Common.DifficultyType difficulty, bool hasDoubleBuff) => ZelqResult.Success;
}
