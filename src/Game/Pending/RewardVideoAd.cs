namespace Orbolo;

/// <summary>Videos with a reward; there are none.</summary>
public static class RewardVideoAd
{
    public static bool HasReachedUnlockAdLevel => PlayerInfo.HighestClearedLevelNumber > 99;

    public static bool IsPossibleToShowVideo(bool isContinueVideo = false) => false;
    public static int GetMultiPreCachingCount() => 1;
}
