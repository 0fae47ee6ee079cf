namespace Orbolo;

/// <summary>A video in place of a bundle; there are none.</summary>
public static class HardLevelBundleAdState
{
    public static ZelqResult OnFirstShot(int difficulty, bool isUncleared) => ZelqResult.Success;
}
