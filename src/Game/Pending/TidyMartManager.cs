namespace Orbolo;

/// <summary>A shop to tidy up; closed.</summary>
public class TidyMartManager : Singleton<TidyMartManager>
{
    public bool IsEventAvailable => false;

    public ZelqResult OnLevelCleared(bool isHard, bool isSuperHard, int levelNumber, int rewardMultiplier) => ZelqResult.Success;

    public TidyMartUserData? UserData => null;
    public DateTime LeftoverRoundEndUtc => default;
}

public sealed record TidyMartUserData(bool HasData);
