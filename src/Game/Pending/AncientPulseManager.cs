namespace Orbolo;

/// <summary>Closed.</summary>
public class AncientPulseManager : Singleton<AncientPulseManager>
{
    public bool CanUseEnergyBall => false;

    public ZelqResult OnLevelCleared(Common.DifficultyType difficulty, bool hasDoubleBuff) => ZelqResult.Success;
    public ZelqResult CheckTimer() => ZelqResult.Success;
    public ZelqResult Initialize() => ZelqResult.Success;
}
