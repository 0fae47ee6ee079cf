namespace Orbolo;

/// <summary>A dig for gems; closed.</summary>
public class GemDigManager : Singleton<GemDigManager>
{
    public bool IsEventAvailable => false;

    public ZelqResult OnLevelCleared(bool isHard, bool isSuperHard, int levelNumber, int rewardMultiplier) => ZelqResult.Success;
}
