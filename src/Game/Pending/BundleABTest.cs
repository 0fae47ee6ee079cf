namespace Orbolo;

/// <summary>No bundle is offered before a level.</summary>
public static class BundleABTest
{
    public static bool SkipsHardLevelBundleForce(int levelNumber) => true;
    public static ZelqResult MarkHardLevelBundlePurchased(int levelNumber) => ZelqResult.Success;
}
