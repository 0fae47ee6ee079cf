namespace Orbolo;

/// <summary>A game of merging; closed.</summary>
public class MergeManager : Singleton<MergeManager>
{
    public ZelqResult OnLevelCleared(bool isHard, bool isSuperHard, int levelNumber, int rewardMultiplier) => ZelqResult.Success;

    public MergeUserData? UserData => null;
    public ZelqResult CheckTimer() => ZelqResult.Success;
    public ZelqResult Initialize() => ZelqResult.Success;
}

public sealed record MergeUserData(bool HasData);
