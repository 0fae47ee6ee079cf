/*
 * Answers questions about bundle offers with fixed values: the hard-level bundle is skipped, its
 * icon is hidden, and opening it finishes at once. Only the don't-give-up banner depends on its
 * input.
 */
namespace Orbolo;

/// <summary>No bundle is offered before a level.</summary>
public static class BundleABTest
{
    public static bool SkipsHardLevelBundleForce(int levelNumber) => true;
    public static ZelqResult MarkHardLevelBundlePurchased(int levelNumber) => ZelqResult.Success;
    public static bool ShowsContinueBannerWithAd => true;
    /// <summary>
    /// Follows the lack of coins alone; the number of continues plays no part.
    /// </summary>
    public static bool ShowsDontGiveUpBanner(bool lacksCoins, int continueCount) => lacksCoins;
    public static bool ShowsHardLevelBundleIcon(Data.Level level) => false;
    public static void ShowHardLevelBundleIcon(Transform icon, Data.Level level) => icon.gameObject.SetActive(false);
    public static Task OpenHardLevelBundleAsync(
        Data.Level level, ReadyBooster[] boosters, Transform playButton, Transform? origin, Transform? icon, string source) => Task.CompletedTask;
}
